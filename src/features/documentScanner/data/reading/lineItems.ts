import { cleanData, roundQuantity, sumQuantities, toAmount } from '@/core/format/quantity';
import { allTaxes, isNear, readAmount, readAmountText } from './amounts';
import { findGoods, type Goods, type GoodsRow, textIn } from './columns';
import { isOnlySum, isSumName, kindOfSum } from './names';
import type { Table } from './records';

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

const factors = /(rp\.? ?|\p{Sc} ?)?(\d[\d.,]*) ?[x×@] ?(?:rp\.? ?|\p{Sc} ?)?(\d[\d.,]*)/iu;
/** "Coffee 2 x 3.50" and "Pump Rp 525.000 x 4" tell quantity and price, if these make the amount. */
function splitName(name: string, amount: number) {
  const [whole = '', sign, one = '', other = ''] = factors.exec(name) ?? [];
  const [quantity, unitPrice] = sign ? [readAmount(other), readAmount(one)] : [readAmount(one), readAmount(other)];
  return whole && isNear(quantity * unitPrice, amount) ? { productName: name.replace(whole, '').trim(), quantity, unitPrice } : undefined;
}

function readItem({ cells, quantity, unitPrice, amount, tax }: GoodsRow, columns: Goods['columns']): ScannedLineItem {
  const text = (field: keyof Goods['columns']) => textIn(cells, columns[field]);
  const [cgst, sgst, igst, cess, other] = (['cgst', 'sgst', 'igst', 'cess', 'itemTax'] as const).map((name) => readRate(text(name)));
  const rate = sumQuantities([cgst, sgst, igst, other]) / 100;
  // The column of amounts may include the tax. Services have no quantity, but may tell both.
  const net = roundQuantity(amount - tax);
  const isIncluded = (isNear(net * rate, tax) && !isNear(amount * rate, tax)) || (!quantity && cells.some((cell) => readAmount(cell?.label) === net));
  const own = isIncluded ? net : amount;
  const split = quantity ? undefined : splitName(text('productName'), own || unitPrice);
  return {
    productName: text('productName'),
    productDescription: text('productDescription'),
    hsnOrSacCode: text('hsnOrSacCode').replace('-', ''),
    itemTax: text('itemTax'),
    ...{ cgst, sgst, igst, cess, taxAmount: tax || undefined },
    ...split,
    ...completed({ quantity, unitPrice, amount: own, ...split }),
  };
}

/** Works out what the page leaves out. A discount of the line comes off its price. */
function completed({ quantity, unitPrice, amount }: Omit<GoodsRow, 'cells' | 'tax'>) {
  if (!quantity) return { quantity: 1, unitPrice: amount || unitPrice, amount: amount || unitPrice };
  const product = quantity * unitPrice;
  const isLess = amount > 0 && (!unitPrice || (amount < product && !isNear(product, amount)));
  return { quantity, unitPrice: roundQuantity(isLess ? amount / quantity : unitPrice), amount: amount || roundQuantity(product) };
}

/**
 * Below the goods, the same table often tells charges, sums and taxes. These lack what goods have: a quantity or a price, and the number,
 * code or date with which a row begins.
 */
function readItems({ rows, columns, isProven }: Goods) {
  const items: ScannedLineItem[] = [];
  const taxes: number[] = [];
  const hasQuantities = rows.some(({ quantity }) => quantity);
  let subTotal = 0;
  let areSums = false;
  for (const row of rows) {
    const item = readItem(row, columns);
    if (!item.amount && !row.quantity) continue;
    const begins = textIn(row.cells, 0) !== '';
    const lacks = isProven ? !row.unitPrice : hasQuantities && !row.quantity;
    const isWhole = items.length > 0 && isNear(subTotal, item.amount);
    const isComplete = row.quantity > 0 && row.unitPrice > 0 && !(isWhole && isOnlySum(item.productName));
    const isNamed = isSumName(item.productName) && (lacks || isWhole || isOnlySum(item.productName));
    const isSum = !item.productName.trim() || isNamed || (lacks && (isWhole || !begins));
    areSums ||= isSum;
    if (isComplete || (!isSum && (!areSums || (begins && columns.productName)))) {
      items.push(item);
      subTotal += item.amount;
    } else if (row.cells.some((cell) => kindOfSum(String(cell?.label ?? '')) === 'tax')) taxes.push(item.amount);
  }
  return { items, taxes };
}

/** A cell may hold rate and amount, as in "9% 45.00". */
const readRate = (text: string) => readAmountText(/[\d.,]+ ?%/.exec(text)?.[0] ?? text.split(' ')[0] ?? '');

export function extractGSTData(text: string): GstExtract {
  const tight = text.replaceAll(' ', '');
  const rate = (name: string) => new RegExp(`${name}@?([\\d.]+)%`).exec(tight)?.[1];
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
    if (!item.itemTax) item.productName = item.productName.slice(0, extract.startPoint).trim();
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
  const printed = sumQuantities([igst, cgst, sgst]) || (!taxAmount && toAmount(cleanData(itemTax)));
  const rate = printed || Math.round((1000 * (taxAmount ?? 0)) / (quantity * unitPrice)) / 10;
  // A printed 0 is one, too.
  return rate || (/^[^1-9]*0[^1-9]*$/.test(`${igst}${cgst}${sgst}${itemTax}`) ? 0 : undefined);
}

const sumOf = (items: ScannedLineItem[]) => sumQuantities(items.map(({ amount }) => amount));

/** What tables tell of the tax below or beside their goods. */
const otherTaxes = new WeakMap<ScannedLineItem[], number>();

export function buildDocumentItemListData(items: ScannedLineItem[]): ItemTotals {
  const subTotal = sumOf(items);
  const totalTaxAmount = sumQuantities(items.map(({ taxAmount }) => taxAmount ?? 0)) || otherTaxes.get(items) || 0;
  return { subTotal, totalTaxAmount, totalAmount: sumQuantities([subTotal, totalTaxAmount]) };
}

/** What "S" or an HSN code beside the goods stands for in a summary, such as "20%". */
function ratesOfCodes(tables: Goods[]) {
  const rates = new Map<string, string>();
  for (const { rows, columns } of tables) {
    for (const row of rows) {
      const [code, next] = [textIn(row.cells, 0), textIn(row.cells, 1)];
      const rate = /^\d{4,8}$/.test(code) ? String(rateOfItem(readItem(row, columns)) ?? '') : /^[\d.,]+ ?%$/.test(next) ? next : '';
      // Cheap and expensive clothes have one code and two rates.
      if (code && rate) rates.set(code, (rates.get(code) ?? rate) === rate ? rate : '');
    }
  }
  return rates;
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
  const summaries = ofServer.map(({ rows }) => rows.find(({ cells }) => kindOfSum(textIn(cells, 0)) === 'total')?.tax || allTaxes(rows.map(({ tax }) => tax)));
  otherTaxes.set(items, allTaxes(taxes) || Math.max(0, ...summaries));
  applyTaxAmountAndRate(applyGSTDataFromTableMapping(items));
  const rates = ratesOfCodes(ofServer);
  for (const item of items) item.itemTax = rates.get(item.itemTax || item.hsnOrSacCode || '') || item.itemTax;
  return items;
}
