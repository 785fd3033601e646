import { roundQuantity, sumQuantities, toAmount } from '@/core/format/quantity';
import { readAmountText } from './amounts';
import { type Field, findGoods, type Goods, isTitles, textIn } from './columns';
import type { Row, Table } from './records';
import { isSumName } from './sumNames';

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

const sumWords =
  /(?<!\p{L})(?:sub|grand|goods|items?|gross|amt|net|nett|gross|add|less|total|amount|tax|taxes|[csiu]?gst|vat|sst|cess|discount|round(?:ing)?|off|due|payable|balance|output|value|advance|deposit|paid|inc\p{L}*|exc\p{L}*|before|after|rate|sales|service|central|state)(?!\p{L})/giu;
/** Nothing but what a sum is called. */
const isBare = (label: string) => !/\p{L}{3}/u.test(label.replace(sumWords, ''));

function readItem(row: Row, { columns, amountIn }: Goods): ScannedLineItem {
  const text = (field: Field) => textIn(row, columns[field]);
  const [quantity, unitPrice, amount] = [amountIn(row, 'quantity'), amountIn(row, 'unitPrice'), amountIn(row, 'amount')];
  // A discount of the line comes off its price.
  const price = columns.discount !== undefined && quantity && amount && amount < quantity * unitPrice ? amount / quantity : unitPrice;
  const item: ScannedLineItem = { productName: text('productName'), productDescription: '', ...completed(quantity, roundQuantity(price), amount) };
  if (columns.hsnOrSacCode !== undefined) item.hsnOrSacCode = text('hsnOrSacCode').replace('-', '');
  if (columns.itemTax !== undefined) item.itemTax = text('itemTax');
  for (const rate of ['cgst', 'sgst', 'igst', 'cess'] as const) if (columns[rate] !== undefined) item[rate] = readRate(text(rate));
  return item;
}

/** Below the goods, the same table often tells the sums and the taxes. */
function readItems(goods: Goods) {
  const items: ScannedLineItem[] = [];
  const hasQuantities = goods.rows.some((row) => goods.amountIn(row, 'quantity'));
  let areSums = false;
  for (const row of goods.rows) {
    const item = readItem(row, goods);
    const [quantity, unitPrice] = [goods.amountIn(row, 'quantity'), goods.amountIn(row, 'unitPrice')];
    const isGoods = quantity > 0 && unitPrice > 0;
    areSums ||= !isGoods && isSumOf(items, item, hasQuantities && !quantity);
    if (isGoods || (!areSums && (item.amount || quantity))) items.push(item);
  }
  return items;
}

/** Goods can be called like a sum, such as "GST return filing", and a sum like goods, such as "Hire charges", which alone lacks a quantity. */
function isSumOf(items: ScannedLineItem[], { productName, amount }: ScannedLineItem, lacksQuantity: boolean) {
  const isWhole = Math.abs(sumQuantities(items.map((item) => item.amount)) - amount) < 1;
  return !productName.trim() || (lacksQuantity && isWhole) || (isSumName(productName) && (isBare(productName) || !amount || isWhole));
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

/** The items of the table that is surest to list goods. The first one is made of text lines, and comes last. */
export function processTableMappingDocument([lineTable = [], ...serverTables]: Table[]): ScannedLineItem[] {
  const found = [...serverTables, lineTable].map(findGoods);
  // All texts of a page make such a table, too, but only some are goods.
  const mayList = (goods: Goods) => goods !== found.at(-1) || lineTable.some(isTitles);
  const lists = ({ columns }: Goods) => columns.productName !== undefined && (columns.amount ?? columns.unitPrice) !== undefined;
  const [goods] = found.filter((each) => each.proven > 0 || (mayList(each) && lists(each))).sort((one, other) => other.proven - one.proven);
  return goods ? applyTaxAmountAndRate(applyGSTDataFromTableMapping(readItems(goods))) : [];
}
