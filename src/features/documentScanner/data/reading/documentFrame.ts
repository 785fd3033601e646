import { getCurrencySymbol } from '@/core/format/money';
import { withPlainAmounts } from './amounts';
import { buildLabel, buildLineData, getKeyValuesList, getLineDetailsList, getTablesList } from './blocks';
import { isTitles } from './columns';
import { timeOfDay } from './dates';
import { isOfHead } from './documentFields';
import { alignLineData, buildLineDetailLst } from './geometry';
import { isSumName, lastTotal } from './names';
import type { AnalysisBlock, DataFrame, KeyValueItem, Label, LineData, Row, Table } from './records';
import { amountsIn } from './sums';

/** The server's pairs before those of the text lines; the table of the text lines before the server's. */
export function buildDataFrameDocument(blocks: AnalysisBlock[]): DataFrame {
  const lines = buildLineData(getLineDetailsList(blocks));
  const keyMapping = withLinePairs(getKeyValuesList(blocks), lines);
  const tillTable = getTableDataFromLineDetail(lines);
  const tables = getTablesList(blocks);
  // Of goods, such a table may tell a price as its total, and "No" counts its rows.
  const head = tables.flatMap(transformTableToKeyValue).filter(({ key, value }) => !/^no\W*$/i.test(key) && isOfHead({ key, value: String(value ?? '') }));
  return { keyMapping: [...keyMapping, ...head], tableMapping: [tableBelowTitles(alignLineData(lines)) ?? tillTable, ...tables] };
}

const validExpenseClaimHeaderRow = (row: Row) => row.every((cell) => typeof cell?.label === 'string' && /^[a-z]/i.test(cell.label));

/** A row of titles over a row of values. */
export function transformTableToKeyValue(table: Table): KeyValueItem[] {
  const [titles, values] = table;
  if (table.length !== 2 || !titles || !validExpenseClaimHeaderRow(titles)) return [];
  return titles.map((cell, column) => ({ key: String(cell?.label), value: values?.[column]?.label }));
}

/** The text lines tell sums once more that the analysis has found as pairs, but may cut their names. */
export function withLinePairs(pairs: KeyValueItem[], lines: LineData[]) {
  const read = ({ key, value }: KeyValueItem) => ({ name: key.toLowerCase().replace(/\P{L}/gu, ''), sum: amountsIn(value).at(-1) });
  const known = pairs.map(read);
  const isKnown = (pair: KeyValueItem) => {
    const { name, sum } = read(pair);
    return !!sum && known.some((other) => other.sum === sum && other.name.startsWith(name));
  };
  return [...pairs, ...getKeyValueFromLineDetails(lines).filter((pair) => !isKnown(pair))];
}

/** "Bill Date 10.12.2026", "Bill Date Oct 8, 2026", "Terms Net 30" or "Less: Tax 45.00" in one cell */
const named = /^(?=[^;\d]*\p{L})((?:less ?: )?[^:;\d]+?) (?=\p{L}+\.? \d\d?, \d{4}\b|net \d+(?! ?[\d.,])|[^:;\s]*\d[^:;]*$)/iu;

/** A rate in cells of its own: "9" and "%", or "@ 9.00 %" */
const rates = /;(?:@[ ;]?)?[\d.,]+[ ;]?%/g;

/** The last two texts of a row, where they tell something. */
function pairsIn(row: string): KeyValueItem[] {
  const cells = row
    .replace(timeOfDay, '')
    .replace(rates, '')
    .replace(named, '$1;')
    .split(/;|(?<!less ?):-?/i);
  const [first = '', ...others] = cells.map((cell) => cell.trim()).filter(Boolean);
  const value = others.pop();
  if (value === undefined) return [];
  const key = others.pop() ?? first;
  // In one cell, "Sale 1234" is a number, but "Total AED 312.50" a sum.
  const isSum = amountsIn(value).length > 0 && (/[;:]/.test(row) || (/\d[.,]\d|\p{Sc}/u.test(value) && isSumName(key)));
  // "Total", "INR" and "500.00", but not "Due date", "5 Jan", "Account" and "88"
  const isOfFirst = (!others.length || lastTotal.test(first)) && isSumName(first) && !isSumName(key);
  return isSum || isOfHead({ key, value }) ? [{ key: isOfFirst ? first : key, value }] : [];
}

const getKeyValueFromLineDetails = (lines: LineData[]): KeyValueItem[] =>
  buildLineDetailLst(lines).flatMap((row) => {
    const cells = row.split(';');
    // Goods may be called "Invoice pad" or "Tax return".
    if (!lastTotal.test(row) && cells.slice(2).filter((cell) => amountsIn(cell).length).length > 1) return [];
    // A number and a date may stand side by side, also with their names in cells of their own.
    const beside = cells.flatMap((value, at) => (isOfHead({ key: cells[at - 1] ?? '', value }) ? `${cells[at - 1]};${value}` : []));
    return [...new Set([row, ...beside, ...cells])].flatMap(pairsIn);
  });

const toRow = (layer: LineData[]): Row => layer.map(({ text }) => buildLabel(text));

/** The texts of a row that leaves cells empty belong to the titles with which they are in line, on the left or on the right. */
function tableBelowTitles(layers: LineData[][]): Table | undefined {
  const titles = layers.find((layer) => isTitles(toRow(layer)));
  if (!titles) return undefined;
  const titleOf = (cell: LineData) => {
    const distances = titles.map((title) => Math.min(Math.abs(cell.left - title.left), Math.abs(cell.right - title.right)));
    return titles[distances.indexOf(Math.min(...distances))];
  };
  const textBelow = (title: LineData, layer: LineData[]) => layer.flatMap((cell) => (titleOf(cell) === title ? cell.text : [])).join(' ');
  return layers.map((layer) => (layer.length < titles.length ? titles.map((title) => buildLabel(textBelow(title, layer))) : toRow(layer)));
}

/** For a page without column titles, such as a till's slip. */
export function getTableDataFromLineDetail(lines: LineData[]): Table {
  const rows = buildLineDetailLst(lines);
  const items = rows.map(formatProductData).filter(([name]) => name && !/^(?:sub ?)?total$/i.test(String(name.label)));
  if (items.length) return [['product name', 'quantity', 'unit price', 'total'].map(buildLabel), ...items];
  return rows.map((row) => row.split(';').map(buildLabel)).filter((cells) => cells.length >= 3);
}

/** Each gives name, quantity, unit price and total. */
const itemPatterns: [RegExp, (...parts: string[]) => Label[]][] = [
  // 1. Coffee 2 X 3.50 7.00
  [/^\d?. ([a-zA-Z\d ]+) (\d)\s?X\s?(\d*\.?\d*) (\d*\.?\d*)$/, (...parts) => parts],
  // 2 Coffee 3.50 7.00
  [/^(\d?.) ([a-zA-Z\d ]+) \s?(\d*\.?\d*) (\d*\.?\d*)$/, (quantity, name, price, total) => [name, quantity, price, total]],
  // 3 Tea bags 9.00
  [/^(\d) ([a-zA-Z\d .*()+]+) (\d*\.?\d*)$/, (quantity, name, total) => [name, quantity, ifFinite(Number(total) / Number(quantity)), total]],
];

const ifFinite = (value: number) => (Number.isFinite(value) ? value : undefined);

export function formatProductData(row: string): Row {
  const text = withPlainAmounts(row).replaceAll('$', '').replaceAll(';', ' ').replace(getCurrencySymbol(), '');
  return extractProductData(text).map(buildLabel);
}

function extractProductData(text: string) {
  for (const [pattern, arrange] of itemPatterns) {
    const found = pattern.exec(text);
    if (found) return arrange(...found.slice(1));
  }
  return [];
}
