import { roundQuantity, sumQuantities, toAmount } from '@/core/format/quantity';
import { pointOfPrices, readAmount, readAmountText } from './amounts';
import { cleanProductLabel, findProductKeyword, isSumLabel, type ProductField } from './keywords';
import type { Label, Row, Table } from './records';

export interface ProductColumn {
  index: number;
  data: ProductField;
  optional: boolean;
}

export interface ScannedLineItem {
  productName: string;
  productDescription: string;
  quantity: number;
  unitPrice: number;
  amount: number;
  hsnOrSacCode?: string;
  /** Rates are percentages without their sign. */
  cgst?: string;
  sgst?: string;
  igst?: string;
  cess?: string;
  itemTax?: string;
  /** Only of an item with a GST rate. */
  taxAmount?: number;
  /** Once the item has a product of the organisation. */
  productCode?: string;
}

export interface ItemTotals {
  subTotal: number;
  totalTaxAmount: number;
  totalAmount: number;
}

interface GstExtract {
  hsnOrSacCode?: string;
  sgst?: string;
  cgst?: string;
  /** Where "HSN" stands in the text. */
  startPoint?: number;
}

export function findProductHeader(row: Row): ProductColumn[] {
  const columns: ProductColumn[] = [];
  for (const [index, cell] of row.entries()) {
    if (typeof cell?.label !== 'string') continue;
    const taken = columns.map((column) => column.data);
    const data = findProductKeyword(cleanProductLabel(cell.label), taken);
    if (data) columns.push({ index, data, optional: data === 'productDescription' });
  }
  if (columns.some(({ data }) => data === 'productName')) return columns;
  return columns.map((column) => (column.data === 'productDescription' ? { ...column, data: 'productName', optional: false } : column));
}

export function findValidTableAndRowIndex(tables: Table[]) {
  for (const [tableIndex, table] of tables.entries()) {
    const rowIndex = table.findIndex((row) => row && findProductHeader(row).length >= 3);
    if (rowIndex >= 0) return { tableIndex, rowIndex };
  }
}

export const isValidProductRow = (row: Row, columns: ProductColumn[]) => columns.every(({ index, optional }) => optional || row[index]?.label != null);

/** The first text of a row tells whether it is one of the sums below the goods. What has a quantity and a price is none, whatever it is called. */
function isSumRow(row: Row, columns: ProductColumn[]) {
  const isNumber = (label: Label) => !String(label).includes('%') && readAmount(label) > 0;
  const isFilled = (field: ProductField) => columns.some(({ data, index }) => data === field && isNumber(row[index]?.label));
  if (isFilled('quantity') && isFilled('unitPrice')) return false;
  const texts = row.map((cell) => String(cell?.label ?? ''));
  return isSumLabel(texts.find((text) => text.toLowerCase() !== text.toUpperCase()) ?? '');
}

export function buildProductRecord(row: Row, columns: ProductColumn[], point?: string): ScannedLineItem {
  const labels: Partial<Record<ProductField, Label>> = Object.fromEntries(columns.map(({ data, index }) => [data, row[index]?.label]));
  const text = (field: ProductField) => String(labels[field] ?? '');
  const amount = (field: ProductField) => readAmount(labels[field], point);
  const item: ScannedLineItem = {
    productName: text('productName'),
    productDescription: text('productDescription'),
    ...completed(amount('quantity'), amount('unitPrice'), amount('amount')),
  };
  if ('hsnOrSacCode' in labels) item.hsnOrSacCode = text('hsnOrSacCode').replace('-', '');
  if ('itemTax' in labels) item.itemTax = text('itemTax');
  for (const rate of ['cgst', 'sgst', 'igst', 'cess'] as const) if (rate in labels) item[rate] = readRate(text(rate));
  return item;
}

/** Works out what the page leaves out. */
function completed(quantity: number, unitPrice: number, amount: number) {
  if (!quantity) return { quantity: 1, unitPrice: amount || unitPrice, amount: amount || unitPrice };
  return { quantity, unitPrice: roundQuantity(unitPrice || amount / quantity), amount: amount || roundQuantity(unitPrice * quantity) };
}

/** A cell may hold rate and amount, as in "9% 45.00". */
function readRate(text: string) {
  const pieces = text.split(' ');
  return readAmountText(pieces.find((piece) => piece.includes('%')) ?? pieces[0] ?? '');
}

export function extractGSTData(text: string): GstExtract {
  const tight = text.replaceAll(' ', '');
  const rate = (name: string) => (new RegExp(`${name}(\\d+)%`).exec(tight) ?? new RegExp(`${name}@(\\d+)%`).exec(tight))?.[1];
  return {
    hsnOrSacCode: /HSN:(\d*)/.exec(tight)?.[1],
    sgst: rate('SGST'),
    cgst: rate('CGST'),
    startPoint: text.includes('HSN') ? text.indexOf('HSN') : undefined,
  };
}

/** Takes code and rates out of an item's tax text, or else its name, where they have no columns. */
export function applyGSTDataFromTableMapping(items: ScannedLineItem[]) {
  for (const item of items) {
    const extract = extractGSTData(item.itemTax || item.productName);
    if (!item.itemTax && extract.startPoint !== undefined) item.productName = item.productName.slice(0, extract.startPoint).trim();
    for (const field of ['hsnOrSacCode', 'sgst', 'cgst'] as const) if (extract[field]) item[field] ||= extract[field];
  }
  return items;
}

export function applyTaxAmountAndRate(items: ScannedLineItem[]) {
  for (const item of items) {
    const rates = [item.igst, item.sgst, item.cgst].filter(Boolean);
    if (rates.length) item.taxAmount = sumQuantities(rates.map((rate) => item.amount * (toAmount(rate) / 100)));
  }
  return items;
}

export function buildDocumentItemListData(items: ScannedLineItem[]): ItemTotals {
  const subTotal = sumQuantities(items.map(({ amount }) => amount));
  const totalTaxAmount = sumQuantities(items.map(({ taxAmount }) => taxAmount ?? 0));
  return { subTotal, totalTaxAmount, totalAmount: sumQuantities([subTotal, totalTaxAmount]) };
}

/** The items of the widest table that has column titles. Of equally wide ones the first, which is made of text lines, comes last. */
export function processTableMappingDocument([lineTable = [], ...serverTables]: Table[]): ScannedLineItem[] {
  const widthOf = (table: Table) => table[0]?.length ?? -1;
  const tables = [...serverTables, lineTable].sort((one, other) => widthOf(other) - widthOf(one));
  const found = findValidTableAndRowIndex(tables);
  if (!found) return [];
  const [header, ...rows] = tables[found.tableIndex]?.slice(found.rowIndex) ?? [];
  const columns = findProductHeader(header ?? []);
  const goods = rows.filter((row): row is Row => !!row && isValidProductRow(row, columns) && !isSumRow(row, columns));
  const prices = columns.filter(({ data }) => data === 'unitPrice' || data === 'amount');
  const point = pointOfPrices(goods.flatMap((row) => prices.map(({ index }) => row[index]?.label)));
  const items = goods.map((row) => buildProductRecord(row, columns, point));
  return applyTaxAmountAndRate(applyGSTDataFromTableMapping(items));
}
