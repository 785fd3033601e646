import { sumQuantities } from '@/core/format/quantity';
import { isContainNumberInRow, numbersIn, pointOfPrices, readAmount } from './amounts';
import type { Row, Table } from './records';
import { withoutTaxRemark } from './sumNames';

const begins = (words: string) => new RegExp(`(?<!\\p{L})(?:${words})`, 'iu');

/** What a column holds, by its title: the first that fits. */
const titles = {
  hsnOrSacCode: begins('hsn|sac'),
  cgst: begins('cgst'),
  sgst: begins('sgst|utgst'),
  igst: begins('igst'),
  cess: begins('cess'),
  itemTax: begins('(?:tax|gst|vat|sst|ppn)(?!\\p{L})'),
  other: begins('disc|date'),
  unitPrice: begins('.*price|unit cost|rate|harga|prix'),
  quantity: begins('qty|units|nos(?!\\p{L})|pcs|quan|qté|kuantiti|banyaknya|pieces|hours|days'),
  productName: begins('desc|details|particular|item|product|service|labou?r|material|parts|désignation|article|nama|uraian|butir|jasa'),
  amount: begins('amount|amt|(?:\\p{L}+ )?total|value|charge|net|ext|debit|montant|jumlah|amaun|biaya'),
};
export type Field = keyof typeof titles;
const taxFields = ['cgst', 'sgst', 'igst', 'cess', 'itemTax'] as const;
const fields = Object.keys(titles) as Field[];

export const textIn = (row: Row | null | undefined, column?: number) => String((column === undefined ? undefined : row?.[column]?.label) ?? '');
export function fieldOf(title: string) {
  const name = withoutTaxRemark(title);
  return fields.find((field) => titles[field].test(name));
}
/** Other than a rate, as in "GST 18%". */
const holdsNumber = (row: Row) => row.some((cell) => /\d(?![\d.]* ?%)/.test(String(cell?.label)) && !/\p{L}{4}/u.test(String(cell?.label)));
export const isTitles = (row: Row | null | undefined) => !!row && !holdsNumber(row) && row.filter((_, column) => fieldOf(textIn(row, column))).length >= 2;

interface Section {
  titles?: Row;
  rows: Row[];
}

const isTaxTitle = (title: string) => taxFields.some((tax) => tax === fieldOf(title));

/** Titles may stand in two rows. Only those of taxes have others below them. */
const areOver = (above: Row, below: Row) => below.every((_, column) => !textIn(above, column) || !textIn(below, column) || isTaxTitle(textIn(above, column)));

/** A table may have titles for each kind of goods. */
function sectionsOf(table: Table) {
  const sections: Section[] = [{ rows: [] }];
  for (const row of table) {
    const last = sections.at(-1);
    if (!row) continue;
    if (last?.titles && !last.rows.length && !holdsNumber(row) && areOver(last.titles, row)) last.titles = joined(last.titles, row);
    else if (isTitles(row)) sections.push({ titles: row, rows: [] });
    else last?.rows.push(row);
  }
  return sections;
}

/** "CGST" may stand over both "Rate" and "Amount". */
const joined = (above: Row, below: Row): Row =>
  Array.from({ length: Math.max(above.length, below.length) }, (_, column) => {
    const [own, before] = [textIn(below, column), textIn(above, column - 1)];
    return { label: `${textIn(above, column) || (own && isTaxTitle(before) ? before : '')} ${own}`.trim() };
  });

export interface GoodsRow extends Record<'quantity' | 'unitPrice' | 'amount' | 'tax', number> {
  cells: Row;
}

/** What may be a list of goods. */
export interface Goods {
  rows: GoodsRow[];
  columns: Partial<Record<Field | 'productDescription', number>>;
  /** Quantity times price is the amount in most rows. */
  isProven: boolean;
  /** Its titles tell of goods. */
  isNamed: boolean;
}

export const isNear = (one: number, other: number) => Math.abs(one - other) < 0.02 + Math.abs(other) / 1000;

type Way = readonly [quantity: number, unitPrice: number, amount: number];

/** Quantity times price is the amount, or differs by what another figure of the row explains: a discount, a tax or a charge. */
function proofIn(amounts: number[], figures: number[], way: Way) {
  const [quantity = 0, unitPrice = 0, amount = 0] = way.map((column) => amounts[column]);
  if (!quantity || !unitPrice || !amount) return 0;
  const product = quantity * unitPrice;
  if (isNear(product, amount)) return 2;
  const rest = Math.abs(product - amount);
  // CGST and SGST are equal.
  const explains = (figure: number, column: number) =>
    figure > 0 && [figure, 2 * figure, (product * figure) / 100].some((each) => isNear(each, rest)) && !way.includes(column);
  return figures.some(explains) ? 1 : -1;
}

/** The columns with the most proof; where these leave a choice, those that look like it. */
function findWay(columns: number[], proofOf: (way: Way) => number, likenessOf: (way: Way) => number) {
  const [best] = columns
    .flatMap((quantity) => columns.flatMap((unitPrice) => columns.map((amount): Way => [quantity, unitPrice, amount])))
    .filter((way) => new Set(way).size === way.length)
    .map((way) => ({ way, proof: proofOf(way) }))
    .filter(({ proof }) => proof > 0)
    .sort((one, other) => other.proof - one.proof || likenessOf(other.way) - likenessOf(one.way));
  return best?.way;
}

/** Titles of taxes stand over rates, amounts or both, as in "9% 45.00". */
function readTaxColumns(rows: Row[], columns: number[], titleOf: (column: number) => string, isAdded: (column: number) => boolean, point?: string) {
  const taxIn = (row: Row, column: number) => sumQuantities(numbersIn(textIn(row, column).replace(/[\d.,]+ ?%/g, ''), point));
  const showsRate = (row: Row, column: number) => textIn(row, column).includes('%');
  const isRate = (row: Row, column: number) => {
    const tax = taxIn(row, column);
    const looksSo = Number.isInteger(2 * tax) ? !/am(?:oun)?t/i.test(titleOf(column)) : /%|rate/i.test(titleOf(column));
    return !tax || (tax <= 28 && !showsRate(row, column) && looksSo);
  };
  const told = columns.filter((column) => isAdded(column) || !rows.every((row) => isRate(row, column)));
  return {
    /** Without rates. */
    amounts: told.filter((column) => !rows.some((row) => showsRate(row, column))),
    /** The whole tax may stand beside its parts. */
    taxOf(row: Row, isWhole: (column: number) => boolean) {
      const parts = told.flatMap((column) => (isWhole(column) ? [] : taxIn(row, column)));
      return Math.max(sumQuantities(parts), ...told.filter(isWhole).map((column) => taxIn(row, column)));
    },
  };
}

/** Titles mislead, or are missing, so they count only where arithmetic doesn't tell. */
function readColumns({ titles: titleRow, rows }: Section): Goods {
  // Of a long table, the first rows tell.
  const first = rows.filter(isContainNumberInRow).slice(0, 20);
  const all = Array.from({ length: Math.max(0, ...first.map((row) => row.length)) }, (_, column) => column);
  const named = all.map((column) => fieldOf(textIn(titleRow, column)));
  const titledAs = (...those: Field[]) => all.filter((column) => those.some((field) => field === named[column]));

  const letters = (column: number) => textIn(first[0], column).replace(/\P{L}/gu, '').length;
  const wordiest = (columns: number[]) => columns.filter((column) => letters(column)).sort((one, other) => letters(other) - letters(one))[0];
  // "Item" may hold codes or running numbers. Else the name stands before its description.
  const isName = (column: number) => /\p{L}{3}/u.test(textIn(first[0], column)) && !/^\S*\d\S*$/.test(textIn(first[0], column));
  const productName = titledAs('productName').find(isName) ?? wordiest(titledAs('productName')) ?? wordiest(all) ?? 0;
  const others = all.filter((column) => column !== productName);

  const point = pointOfPrices(first.flatMap((row) => others.map((column) => row[column]?.label)));
  // A rate is no amount, nor is a date, and a credit is none that is owed.
  const amountIn = (row: Row, column?: number) =>
    /%|\d[/-]\d|[.,]\d\d ?cr\W*$/i.test(textIn(row, column)) ? 0 : readAmount(textIn(row, column).replace(/\p{L}+\d$/u, ''), point);
  const amounts = first.map((row) => all.map((column) => amountIn(row, column)));
  const figures = first.map((row) => all.map((column) => readAmount(textIn(row, column).replace('-', ''), point)));

  const neverAmounts = titledAs('hsnOrSacCode', 'other', ...taxFields);
  const isTitled = (column: number, field: Field) => Number(named[column] === field);
  const hasCents = (column: number) => Number(first.some((row) => /[.,]\d\d(?!\d)/.test(textIn(row, column))));
  const proven = findWay(
    others.filter((column) => !neverAmounts.includes(column) && amounts.some((row) => row[column])),
    (way) => amounts.reduce((sum, row, place) => sum + proofIn(row, figures[place] ?? [], way), 0),
    ([quantity, unitPrice, amount]) =>
      isTitled(quantity, 'quantity') + isTitled(unitPrice, 'unitPrice') + isTitled(amount, 'amount') + (hasCents(unitPrice) - hasCents(quantity)) / 2,
  );

  /** With it, or with CGST and SGST alike, each row comes to another of its figures. */
  const isAdded = (column: number) =>
    !!proven &&
    figures.every((row) => {
      const [net, tax] = [(row[proven[0]] ?? 0) * (row[proven[1]] ?? 0), row[column] ?? 0];
      return tax > 0 && row.some((figure) => [tax, 2 * tax].some((each) => Math.abs(net + each - figure) < 0.02));
    });
  const taxes = readTaxColumns(first, titledAs(...taxFields), (column) => textIn(titleRow, column), isAdded, point);
  const taxOf = (row: Row) => taxes.taxOf(row, (column) => named[column] === 'itemTax');

  const untitled = others.filter((column) => !named[column]);
  const isCount = (column: number) => first.every((row) => /^(?:\d{1,3}(?: ?\p{L}+\.?)?)?$/u.test(textIn(row, column)));
  const price = titledAs('unitPrice').at(-1);
  const total = titledAs('amount').at(-1) ?? (price === undefined ? untitled.at(-1) : undefined);
  const count = titledAs('quantity')[0] ?? untitled.find((column) => column > productName && column !== total && isCount(column));
  const [quantity, unitPrice, amount] = proven ?? [count, price, total];
  return {
    rows: rows.map((cells) => ({
      cells,
      quantity: amountIn(cells, quantity),
      unitPrice: amountIn(cells, unitPrice),
      amount: amountIn(cells, amount),
      tax: taxOf(cells),
    })),
    columns: {
      ...Object.fromEntries(fields.map((field) => [field, titledAs(field).find((column) => !taxes.amounts.includes(column))])),
      productName,
      productDescription: titledAs('productName').find((column) => column > productName && isName(column)),
    },
    isProven: !!proven,
    isNamed: titledAs('productName').includes(productName) && titledAs('amount', 'unitPrice').length > 0,
  };
}

export const findGoods = (tables: Table[]) => tables.flatMap(sectionsOf).map(readColumns);
