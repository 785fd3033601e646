import { cleanData, roundQuantity, sumQuantities, toAmount } from '@/core/format/quantity';
import { wholeWords } from '@/core/format/text';
import { readAmount, readAmountText } from './amounts';
import { findGoods, type Goods, type GoodsRow, isNear, textIn } from './columns';
import type { Table } from './records';
import { isSumName, kindOfSum } from './sumNames';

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
  /** Where the page tells it, or a GST rate. */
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

/** Beside the names of sums. */
const sumWords = /^(?:add|output|nilai|lain)$/i;

/** Nothing but what a sum is called, or a tax, which ends so: "Occupancy tax 5%", but not "Tax return". */
function isBare(label: string) {
  const words = label.match(/\p{L}{3,}/gu) ?? [];
  return words.every((word) => kindOfSum(word) || sumWords.test(word)) || /(?<!\p{L})tax(?:es)?\P{L}*$/iu.test(label);
}

const factors = /(rp\.? ?|\p{Sc} ?)?(\d[\d.,]*) ?[x×@] ?(?:rp\.? ?|\p{Sc} ?)?(\d[\d.,]*)/iu;
/** "Coffee 2 x 3.50" and "Pump Rp 525.000 x 4" tell quantity and price, if these make the amount. */
function splitName(name: string, amount: number) {
  const [whole = '', sign, one = '', other = ''] = factors.exec(name) ?? [];
  const [quantity, unitPrice] = sign ? [readAmount(other), readAmount(one)] : [readAmount(one), readAmount(other)];
  return whole && isNear(quantity * unitPrice, amount) ? { productName: name.replace(whole, '').trim(), quantity, unitPrice } : undefined;
}

function readItem({ cells, ...read }: GoodsRow, columns: Goods['columns']): ScannedLineItem {
  const text = (field: keyof Goods['columns']) => textIn(cells, columns[field]);
  const rate = sumQuantities((['cgst', 'sgst', 'igst'] as const).map((name) => readRate(text(name)))) / 100;
  const net = roundQuantity(read.amount - read.tax);
  // The column of amounts may include the tax.
  const isWithin = isNear(net * rate, read.tax) && Math.abs(net * rate - read.tax) < Math.abs(read.amount * rate - read.tax);
  const amounts = isWithin ? { ...read, amount: net } : read;
  const productName = text('productName');
  const split = amounts.quantity ? undefined : splitName(productName, amounts.amount || amounts.unitPrice);
  const item: ScannedLineItem = { productName, productDescription: text('productDescription'), ...split, ...completed({ ...amounts, ...split }) };
  if (columns.hsnOrSacCode !== undefined) item.hsnOrSacCode = text('hsnOrSacCode').replace('-', '');
  if (columns.itemTax !== undefined) item.itemTax = text('itemTax');
  for (const rate of ['cgst', 'sgst', 'igst', 'cess'] as const) if (columns[rate] !== undefined) item[rate] = readRate(text(rate));
  if (amounts.tax) item.taxAmount = amounts.tax;
  return item;
}

/** Works out what the page leaves out. A discount of the line comes off its price. */
function completed({ quantity, unitPrice, amount }: Omit<GoodsRow, 'cells' | 'tax'>) {
  if (!quantity) return { quantity: 1, unitPrice: amount || unitPrice, amount: amount || unitPrice };
  const product = quantity * unitPrice;
  const isLess = amount > 0 && (!unitPrice || (amount < product && !isNear(product, amount)));
  return { quantity, unitPrice: roundQuantity(isLess ? amount / quantity : unitPrice), amount: amount || roundQuantity(product) };
}

/** What a page charges besides its goods. */
const charges = wholeWords('(?:sur)?charges?|freight|shipping|delivery|ongkos');

/** Below the goods, the same table often tells charges, sums and taxes. */
function readItems({ rows, columns, isProven }: Goods) {
  const items: ScannedLineItem[] = [];
  const taxes: number[] = [];
  const hasQuantities = rows.some(({ quantity }) => quantity);
  let subTotal = 0;
  let areSums = false;
  for (const row of rows) {
    const item = readItem(row, columns);
    if (!item.amount && !row.quantity) continue;
    const isWhole = items.length > 0 && isNear(subTotal, item.amount);
    const isNamed = isSumName(item.productName) || charges.test(item.productName);
    if (!row.quantity || !row.unitPrice || (isWhole && isNamed && isBare(item.productName))) {
      // These lack what goods have: a quantity or a price, and the number, code or date with which a row begins.
      const begins = textIn(row.cells, 0) !== '';
      const lacks = isProven ? !row.unitPrice : hasQuantities && !row.quantity;
      const isSum = !item.productName.trim() || (isNamed && (lacks || isWhole || isBare(item.productName))) || (lacks && (isWhole || !begins));
      areSums ||= isSum;
      if (isSum || (areSums && !(begins && columns.productName))) {
        if (row.cells.some((cell) => kindOfSum(String(cell?.label ?? '')) === 'tax')) taxes.push(item.amount);
        continue;
      }
    }
    items.push(item);
    subTotal += item.amount;
  }
  return { items, taxes };
}

/** A cell may hold rate and amount, as in "9% 45.00". */
const readRate = (text: string) => readAmountText(/[\d.,]+ ?%/.exec(text)?.[0] ?? text.split(' ')[0] ?? '');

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
    const gst = sumQuantities([item.igst, item.sgst, item.cgst]) / 100;
    const rate = gst || toAmount(readRate(item.itemTax ?? '')) / 100;
    const net = item.quantity * item.unitPrice;
    // The column of amounts may include the tax.
    const isWithin = isNear(net * (1 + rate), item.amount);
    if (gst || (rate && isWithin)) item.taxAmount = roundQuantity(rate * (isWithin ? net : item.amount));
  }
  return items;
}

/** The percentage that the vendor charges on an item, printed or not; none where the page doesn't tell. The column of amounts may include the tax. */
export function rateOfItem({ igst, cgst, sgst, itemTax = '', taxAmount, quantity, unitPrice }: ScannedLineItem) {
  // "5.00" may be the tax itself.
  const isRate = !taxAmount && !/[.,]\d\d$/.test(itemTax);
  const printed = sumQuantities([igst, cgst, sgst]) || (isRate && toAmount(cleanData(itemTax)));
  return printed || Math.round((1000 * (taxAmount ?? 0)) / (quantity * unitPrice)) / 10 || undefined;
}

const sumOf = (items: ScannedLineItem[]) => sumQuantities(items.map(({ amount }) => amount));

/** What tables tell of the tax below or beside their goods. */
const otherTaxes = new WeakMap<ScannedLineItem[], number>();

export function buildDocumentItemListData(items: ScannedLineItem[]): ItemTotals {
  const subTotal = sumOf(items);
  const totalTaxAmount = sumQuantities(items.map(({ taxAmount }) => taxAmount ?? 0)) || otherTaxes.get(items) || 0;
  return { subTotal, totalTaxAmount, totalAmount: sumQuantities([subTotal, totalTaxAmount]) };
}

/** One of them may be the sum of the others. */
function allOf(taxes: number[]) {
  const [all, most] = [sumQuantities(taxes), Math.max(0, ...taxes)];
  return isNear(all, 2 * most) && taxes.length > 2 ? most : all;
}

/** The items of all tables that list goods. The first one is made of text lines, and counts only where the others list none. */
export function processTableMappingDocument([lineTable = [], ...serverTables]: Table[]): ScannedLineItem[] {
  const isSure = ({ isProven, isNamed }: Goods) => isProven || isNamed;
  const ofServer = findGoods(serverTables);
  const sure = ofServer.some(isSure) ? ofServer.filter(isSure) : findGoods([lineTable]).filter(isSure);
  const items: ScannedLineItem[] = [];
  const taxes: number[] = [];
  for (const goods of sure.length ? sure : ofServer) {
    const more = readItems(goods);
    taxes.push(...more.taxes);
    // What comes to the same again is a summary.
    if (goods.isProven || !isNear(sumOf(more.items), sumOf(items))) items.push(...more.items);
  }
  const summaries = ofServer.filter((goods) => !isSure(goods)).map(({ rows }) => allOf(rows.map(({ tax }) => tax)));
  otherTaxes.set(items, allOf(taxes) || Math.max(0, ...summaries));
  return applyTaxAmountAndRate(applyGSTDataFromTableMapping(items));
}
