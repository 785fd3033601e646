import { sumQuantities } from '@/core/format/quantity';
import { isContainNumberInRow, isNear, numbersIn, pointOfPrices, readAmount } from './amounts';
import { type Field, fieldOf, fields } from './names';
import type { Row, Table } from './records';

const taxFields = ['cgst', 'sgst', 'igst', 'cess', 'itemTax'] as const;

export const textIn = (row: Row | null | undefined, column = -1) => String(row?.[column]?.label ?? '');
/** Other than in "GST 18%" or "Price per 100". */
const holdsNumber = (row: Row) => row.some((cell) => /^(?!.*\p{L}{4}).*\d(?![\d.]* ?%)/u.test(String(cell?.label)));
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
    const before = textIn(above, column - 1);
    return { label: `${textIn(above, column) || (isTaxTitle(before) ? before : '')} ${textIn(below, column)}`.trim() };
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

/** The column of their names. "Item" may hold codes or running numbers; "TV" and "WD-40" are names where no other is titled so. */
function findNames(row: Row | undefined, titles: (Field | undefined)[]) {
  const texts = titles.map((_, column) => textIn(row, column));
  const titled = texts.findIndex((text, column) => titles[column] === 'productName' && /\p{L}{3}/u.test(text) && !/^\S*\d\S*$/.test(text));
  const letters = texts.map((text, column) => text.replace(/\P{L}/gu, '').length * (titles[column] === 'productName' ? 99 : 1));
  return titled < 0 ? letters.indexOf(Math.max(...letters)) : titled;
}

type Way = readonly [quantity: number, unitPrice: number, amount: number];
const wayFields = ['quantity', 'unitPrice', 'amount'] as const;

/** Quantity times price is the amount, or differs by what another figure of the row explains: a discount, a tax or a charge. */
function proofIn(amounts: number[], figures: number[], way: Way) {
  const [quantity = 0, unitPrice = 0, amount = 0] = way.map((column) => amounts[column]);
  if (!quantity || !unitPrice || !amount) return 0;
  const product = quantity * unitPrice;
  if (isNear(product, amount)) return 2;
  const rest = Math.abs(product - amount);
  // CGST and SGST are equal. A price "per 100" is no discount of 100 %.
  const explains = (figure: number, column: number) =>
    [figure, 2 * figure, (product * figure) / 100].some((each) => each < product && isNear(each, rest)) && !way.includes(column);
  return figures.some(explains) ? 1 : -1;
}

/** The columns with the most proof; where these leave a choice, those that look like it. */
function findWay(columns: number[], proofOf: (way: Way) => number, likenessOf: (way: Way) => number) {
  const ways = columns.flatMap((quantity) => columns.flatMap((unitPrice) => columns.map((amount): Way => [quantity, unitPrice, amount])));
  const scored = ways.filter((way) => new Set(way).size === way.length).map((way) => ({ way, score: proofOf(way) + likenessOf(way) / 10 }));
  return scored.sort((one, other) => other.score - one.score).find(({ score }) => score >= 1)?.way;
}

/** Titles mislead, or are missing, so they count only where arithmetic doesn't tell. */
function readColumns({ titles: titleRow, rows }: Section): Goods {
  // Of a long table, the first rows tell.
  const first = rows.filter(isContainNumberInRow).slice(0, 20);
  const titles = Array.from({ length: Math.max(0, ...first.map((row) => row.length)) }, (_, column) => fieldOf(textIn(titleRow, column)));
  const titledAs = (...those: (Field | undefined)[]) => [...titles.keys()].filter((column) => those.includes(titles[column]));
  const some = (column: number, test: RegExp) => first.some((row) => test.test(textIn(row, column)));

  const productName = findNames(first[0], titles);
  const point = pointOfPrices(first.flatMap((row) => row.map((cell) => cell?.label)));
  // A rate is no amount, nor is a date, and a credit is none that is owed. "14 m3" is 14, and "10+1" are 10 and a free one.
  const amountIn = (row: Row, column?: number) =>
    /%|\d[/-]\d|[.,]\d\d ?cr\W*$/i.test(textIn(row, column)) ? 0 : readAmount(textIn(row, column).replace(/(?<=\d) ?\+.*|\p{L}+\d$/u, ''), point);
  const amounts = first.map((row) => titles.map((_, column) => amountIn(row, column)));
  const figures = first.map((row) => titles.map((_, column) => readAmount(textIn(row, column).replace('-', ''), point)));

  const numeric = titledAs('quantity', 'unitPrice', 'amount', 'productName', undefined).filter(
    (column) => column !== productName && amounts.some((row) => row[column]),
  );
  const hasCents = (column: number) => some(column, /[.,]\d\d(?!\d)/);
  const proven = findWay(
    numeric,
    (way) => amounts.reduce((sum, row, place) => sum + proofIn(row, figures[place] ?? [], way), 0),
    (way) => way.filter((column, place) => titles[column] === wayFields[place]).length + Number(hasCents(way[1]) && !hasCents(way[0])) / 2,
  );

  const untitled = titledAs(undefined);
  const isCount = (column: number) => first.every((row) => /^(?:\d{1,3}(?: ?\p{L}+\.?)?)?$/u.test(textIn(row, column)));
  const price = titledAs('unitPrice').at(-1);
  const total = titledAs('amount').at(-1) ?? (price === undefined ? untitled.at(-1) : undefined);
  const count = titledAs('quantity')[0] ?? untitled.find((column) => column > productName && column !== total && isCount(column));
  const [quantity, unitPrice, amount] = proven ?? [count, price, total];

  // Titles of taxes stand over rates, amounts or both, as in "9% 45.00".
  const taxIn = (row: Row, column: number) => sumQuantities(numbersIn(textIn(row, column).replace(/[\d.,]+ ?%/g, ''), point));
  /** "9" is one, and under "CGST" so is "9.00", unless the title, the cell or the row's amount tells otherwise. */
  const isRate = (row: Row, column: number) => {
    const [title, text, tax] = [textIn(titleRow, column), textIn(row, column), taxIn(row, column)];
    if (!tax || tax > 28 || /(?<!\d ?)%|rate/i.test(title)) return tax <= 28;
    const added = amountIn(row, amount) - amountIn(row, quantity) * amountIn(row, unitPrice);
    const isAdded = [tax, 2 * tax].some((each) => Math.abs(each - added) < 0.02);
    const isAmount = /%|am(?:oun)?t|total/i.test(title + text) || (titles[column] === 'itemTax' && /[.,]\d\d/.test(text));
    return Number.isInteger(2 * tax) && !isAdded && !isAmount;
  };
  const taxes = titledAs(...taxFields).filter((column) => column !== productName && !first.every((row) => isRate(row, column)));
  const whole = taxes.filter((column) => titles[column] === 'itemTax');
  const sumIn = (row: Row, columns: number[]) => sumQuantities(columns.map((column) => taxIn(row, column)));
  const showsRate = (column: number) => !taxes.includes(column) || some(column, /%/);
  return {
    rows: rows.map((cells) => ({
      cells,
      quantity: amountIn(cells, quantity),
      unitPrice: amountIn(cells, unitPrice),
      amount: amountIn(cells, amount),
      // The whole tax may stand beside its parts.
      tax: sumIn(cells, whole) || sumIn(cells, taxes),
    })),
    columns: {
      ...Object.fromEntries(fields.map((field) => [field, titledAs(field).find(showsRate)])),
      productName,
      productDescription: titledAs('productName').find((column) => column > productName && some(column, /\p{L}{3}/u)),
    },
    isProven: !!proven,
    isNamed: titledAs('productName').includes(productName) && titledAs('amount', 'unitPrice').length > 0,
  };
}

export const findGoods = (tables: Table[]) => tables.flatMap(sectionsOf).map(readColumns);
