import { getCurrencySymbol } from '@/core/format/money';
import { withPlainAmounts } from './amounts';
import { buildLabel, buildLineData, getKeyValuesList, getLineDetailsList, getTablesList } from './blocks';
import { alignLineData, buildLineDetailLst } from './geometry';
import { cleanProductLabel, findProductKeyword, hasWords, isSumLabel } from './keywords';
import type { AnalysisBlock, DataFrame, KeyValueItem, Label, LineData, Row, Table } from './records';

/** The server's pairs before those of the text lines; the table of the text lines before the server's. */
export function buildDataFrameDocument(blocks: AnalysisBlock[]): DataFrame {
  const lines = buildLineData(getLineDetailsList(blocks));
  const keyMapping = [...getKeyValuesList(blocks), ...getKeyValueFromLineDetails(lines)];
  const lineTable = isContainProductHeader(lines) ? formatLayerData(alignLineData(lines)) : getTableDataFromLineDetail(lines);
  return { keyMapping, tableMapping: [lineTable, ...getTablesList(blocks)] };
}

const timeOfDay = /(?:[01]\d|2[0-3]):[0-5]\d:[0-5]\d/;

export function getKeyValueFromLineDetails(lines: LineData[]): KeyValueItem[] {
  return buildLineDetailLst(lines).flatMap((text) => {
    const row = text.replace(timeOfDay, '');
    const parts = row.split(/[:;]/);
    const [key = '', value = ''] = parts.slice(-2);
    const isPair = row.includes(':') || (!hasWords(value) && /[\d.]/.test(value));
    if (!isPair || parts.length < 2 || parts.length > 3) return [];
    return [{ key: (isSumLabel(parts[0] ?? '') ? (parts[0] ?? '') : key).trim(), value: value.trim() }];
  });
}

function isContainProductHeader(lines: LineData[]) {
  return new Set(lines.flatMap(({ text }) => findProductKeyword(cleanProductLabel(text), []) ?? [])).size >= 2;
}

const formatLayerData = (layers: LineData[][]): Table => layers.map((layer) => layer.map(({ text }) => buildLabel(text)));

/** For a page without column titles, such as a till's slip. */
export function getTableDataFromLineDetail(lines: LineData[]): Table {
  const rows = buildLineDetailLst(lines);
  const items = rows.map(formatProductData).filter((cells) => cells.length);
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
