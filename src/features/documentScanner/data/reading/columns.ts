import { pointOfPrices, readAmount } from './amounts';
import type { Row, Table } from './records';
import { withoutTaxRemark } from './sumNames';

const begins = (words: string) => new RegExp(`(?<!\\p{L})(?:${words})`, 'iu');

/** What a column holds, by its title: the first that fits. */
const titles = {
  discount: begins('disc|disk|remise'),
  hsnOrSacCode: begins('hsn|sac'),
  cgst: begins('cgst'),
  sgst: begins('sgst|utgst'),
  igst: begins('igst'),
  cess: begins('cess'),
  itemTax: begins('(?:tax|gst|vat|sst|ppn)(?!\\p{L})'),
  unitPrice: begins('u(?:nit)?[ ./]*(?:price|cost|rate)|.*price|rate|harga|prix|mrp|p\\.?u|each'),
  other: begins('batch|exp\\b|mfg|uom|per$|s[rl]?\\.? ?no|sl|sn\\b|s/n|\\p{L}* ?code$|class|weight|credit|units?$|satuan|part #|date'),
  quantity: begins('qty|quan|qté|pcs|pieces|hrs|hours|nos\\b|mtrs|duties|kuantiti|banyaknya|no\\.? of|weeks|days|nights'),
  productName: begins(
    'desc|particular|item|product|goods(?! value)|activity|nama|article|quality|designation|service|equipment|details|produit|désignation|work',
  ),
  amount: begins('amount|amt|(?:\\p{L}+ )?total|value|jumlah|charge|montant|netto|net|ext|debit'),
};
export type Field = keyof typeof titles;
const fields = Object.keys(titles) as Field[];

export const textIn = (row: Row | null | undefined, column?: number) => String((column === undefined ? undefined : row?.[column]?.label) ?? '');
const fieldOf = (title: string) => fields.find((field) => titles[field].test(withoutTaxRemark(title)));
/** Other than a rate, as in "GST 18%". */
const holdsNumber = (row: Row) => row.some((cell) => /\d(?![\d.]* ?%)/.test(String(cell?.label)) && !/\p{L}{4}/u.test(String(cell?.label)));
export const isTitles = (row: Row | null | undefined) => !!row && row.filter((_, column) => fieldOf(textIn(row, column))).length >= 2 && !holdsNumber(row);

/** A table of goods: its rows below the titles, and which column holds what. */
export interface Goods {
  rows: Row[];
  columns: Partial<Record<Field, number>>;
  /** Of the first rows, those whose quantity and price make their amount. */
  proven: number;
  amountIn(row: Row, field: Field): number;
}

type ValueIn = (row: Row, column?: number) => number;
type Way = Record<'quantity' | 'unitPrice' | 'amount', number>;

/** The rows in which quantity times price is the amount, if these are most. */
function countProven(rows: Row[], valueIn: ValueIn, { quantity, unitPrice, amount }: Way) {
  const products = rows.map((row) => [valueIn(row, quantity) * valueIn(row, unitPrice), valueIn(row, amount)] as const).filter((pair) => pair.every(Boolean));
  const proven = products.filter(([product, printed]) => Math.abs(product - printed) < 0.02 + printed / 1000).length;
  return proven > products.length / 2 ? proven : 0;
}

/** Goes by the titles. Where one is missing or can mean two things, quantity times price must be the amount. */
export function findGoods(table: Table): Goods {
  const titled = table.findIndex(isTitles);
  const rows = table.slice(titled + 1).filter((row): row is Row => !!row);
  const all = Array.from({ length: Math.max(0, ...rows.map((row) => row.length)) }, (_, column) => column);
  const named = all.map((column) => (titled < 0 ? undefined : fieldOf(textIn(table[titled], column))));
  const titledAs = (field: Field) => all.filter((column) => named[column] === field);
  const letters = (column: number) => rows.reduce((sum, row) => sum + textIn(row, column).replace(/[^\p{L}]/gu, '').length, 0);
  const wordiest = (columns: number[]) => [...columns].sort((one, other) => letters(other) - letters(one))[0];

  const productName = wordiest(titledAs('productName')) ?? wordiest(all.filter((column) => !named[column]));
  const others = all.filter((column) => column !== productName);
  const among = (field: Field) => (titledAs(field).length ? titledAs(field) : others);
  const point = pointOfPrices(rows.flatMap((row) => [...among('unitPrice'), ...among('amount')].map((column) => row[column]?.label)));
  // A rate is no amount.
  const numberIn = (row: Row, column: number) => (textIn(row, column).includes('%') ? 0 : readAmount(textIn(row, column), point));
  const numbers = new Map(rows.map((row) => [row, all.map((column) => numberIn(row, column))]));
  const valueIn: ValueIn = (row, column = -1) => numbers.get(row)?.[column] ?? 0;

  // Of a long table, the first rows tell.
  const first = rows.slice(0, 40);
  const [best] = among('quantity')
    .flatMap((quantity) => among('unitPrice').flatMap((unitPrice) => among('amount').map((amount) => ({ quantity, unitPrice, amount }))))
    .filter(({ quantity, unitPrice, amount }) => unitPrice !== amount && (quantity < unitPrice || (named[quantity] === 'quantity' && quantity !== amount)))
    .map((way) => ({ ...way, proven: countProven(first, valueIn, way) }))
    .sort((one, other) => other.proven - one.proven);
  const untitled = others.filter((column) => !named[column]);
  const byTitles = {
    quantity: titledAs('quantity')[0] ?? (titled < 0 && untitled.length > 1 ? untitled[0] : undefined),
    unitPrice: titledAs('unitPrice').at(-1),
    amount: titledAs('amount').at(-1) ?? (titledAs('unitPrice').length ? undefined : untitled.at(-1)),
  };
  const { proven, ...found } = best?.proven ? best : { ...byTitles, proven: 0 };
  const columns: Goods['columns'] = { ...Object.fromEntries(fields.map((field) => [field, titledAs(field)[0]])), ...found, productName };
  return { rows, columns, proven, amountIn: (row, field) => valueIn(row, columns[field]) };
}
