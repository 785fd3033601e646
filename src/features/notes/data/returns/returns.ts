import type { DocumentType } from '@/core/constants/AppModules';
import { getDateFromDDMMYYString, getDisplayDate, toServerFormat } from '@/core/format/dates';
import { countDecimals } from '@/core/format/decimals';
import type { Amount } from '@/core/format/money';
import { getFormattedDecimalVal, roundQuantity, sumQuantities, toAmount } from '@/core/format/quantity';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { documentDesigns } from '@/features/documents/data/DocumentDesign';
import type { GoodsRecord } from '@/features/documents/data/GoodsSide';
import { stillEntered } from '@/features/documents/data/lines/quantities';
import type { Product } from '@/features/product/data/Product';
import { isValidTrackingType } from '@/features/product/data/tracking';
import { type ReturnSide, returnSideOf } from './ReturnSide';

interface ReturnLine {
  productCode?: string;
  quantityToReturn?: Amount;
}

/** A sales or a purchase return. `ReturnSide` tells which of the keys it has. */
export interface ReturnRecord
  extends Partial<Record<ReturnSide['codeKey'] | ReturnSide['dateKey'], string>>,
    Partial<Record<ReturnSide['linesKey'], ReturnLine[] | null>> {
  id: number;
  documentSequenceCode?: string;
  warehouseCode?: string | null;
}

export type BatchQuantityKey = 'batchSizeFulfilled' | 'batchSizeReturned' | 'batchSizeReturnedPurchase' | 'batchSizeAvailableForReturn';

/** A serial or a batch that has moved. A chosen one goes back whole, with its marks. */
export interface ReturnEntry extends Partial<Record<BatchQuantityKey | 'batchSize', Amount>> {
  serialBatchNumber?: string | null;
  isSelected?: boolean;
  selected?: boolean;
  returnedQtyValue?: string;
}

/** Without `warehouseInventoryData` it is itself an entry. */
export interface TrackingRecord extends ReturnEntry {
  productCode?: string;
  productVariantCode?: string;
  warehouseInventoryData?: { advancedTrackingData?: ReturnEntry[] | null }[] | null;
}

export interface ReturnWarehouse {
  code?: string;
  name?: string;
}

/** The returns of a document, and what could be read beside them. */
export interface ReturnDetails {
  returns: ReturnRecord[];
  fulfilmentOrReceipts?: GoodsRecord[];
  products?: (Pick<Product, 'uomSchemaDto'> & { pid?: string; name?: string; advancedTracking?: string | null })[];
  advTrackingData?: TrackingRecord[];
  warehouses: ReturnWarehouse[];
}

/** A product that has moved or was returned, and how much of it is about to go back. */
export interface CreationLine {
  productCode: string;
  productName?: string;
  /** The product's base unit, which returns count in, where it is traded in others too. */
  unit?: string;
  advancedTracking?: string | null;
  advTrackingData: ReturnEntry[];
  fulfilledOrReceivedQuantity?: number;
  returnedQuantity?: number;
  quantityToReturn?: string | number;
  advancedTrackingMetaData?: ReturnEntry[];
}

export interface ReturnFormData {
  items: CreationLine[];
  warehouse?: ReturnWarehouse;
  date: Date;
}

export const remainingOf = (line: CreationLine) => roundQuantity(toAmount(line.fulfilledOrReceivedQuantity) - toAmount(line.returnedQuantity));

export type ReturnRow = ReturnType<typeof returnRows>[number];

export function returnRows({ returns, products, warehouses }: ReturnDetails, side: ReturnSide) {
  return returns.map((record) => {
    const lines = record[side.linesKey] ?? [];
    return {
      id: record.id,
      code: record[side.codeKey] ?? '',
      number: record.documentSequenceCode,
      displayDate: getDisplayDate(getDateFromDDMMYYString(record[side.dateKey])),
      warehouse: warehouses.find(({ code }) => code === record.warehouseCode)?.name ?? record.warehouseCode,
      itemCount: sumQuantities(lines.map((line) => line.quantityToReturn)),
      items: lines.map((line) => ({ ...line, productName: products?.find(({ pid }) => pid === line.productCode)?.name })),
    };
  });
}

function totalsByProduct<Line extends { productCode?: string }>(lines: Line[], quantityOf: (line: Line) => Amount) {
  const totals = new Map<string, number>();
  for (const line of lines) {
    if (line.productCode) totals.set(line.productCode, sumQuantities([totals.get(line.productCode), quantityOf(line)]));
  }
  return totals;
}

function entriesOf(productCode: string, tracking: TrackingRecord[]): ReturnEntry[] {
  const records = tracking.filter((record) => record.productVariantCode === productCode || record.productCode === productCode);
  const shares = records.flatMap((record) => record.warehouseInventoryData ?? []);
  if (!shares.length) return records;
  return shares.flatMap((share) => share.advancedTrackingData ?? []).filter((entry) => toAmount(entry.batchSizeAvailableForReturn) > 0);
}

/** There are none while the products are unknown: goods with serials would go back without them. */
export function creationLines({ returns, fulfilmentOrReceipts = [], products, advTrackingData = [] }: ReturnDetails, side: ReturnSide): CreationLine[] {
  if (!products) return [];
  const movedLines = fulfilmentOrReceipts.flatMap((record) => record[side.goods.linesKey] ?? []);
  const returnedLines = returns.flatMap((record) => record[side.linesKey] ?? []);
  const moved = totalsByProduct(movedLines, (line) => line[side.goods.doneKey]);
  const returned = totalsByProduct(returnedLines, (line) => line.quantityToReturn);
  return [...new Set([...moved.keys(), ...returned.keys()])].map((productCode) => {
    const product = products.find(({ pid }) => pid === productCode);
    return {
      productCode,
      productName: product?.name,
      unit: product?.uomSchemaDto?.baseUOM?.name,
      advancedTracking: product?.advancedTracking,
      advTrackingData: entriesOf(productCode, advTrackingData),
      fulfilledOrReceivedQuantity: moved.get(productCode),
      returnedQuantity: returned.get(productCode),
    };
  });
}

const returnedIn = (returns: ReturnRecord[], side: ReturnSide) =>
  totalsByProduct(
    returns.flatMap((record) => record[side.linesKey] ?? []),
    (line) => line.quantityToReturn,
  );

/** Whether nothing has been returned since the lines were made. */
export function isCurrent(lines: CreationLine[], returns: ReturnRecord[], side: ReturnSide) {
  const returned = returnedIn(returns, side);
  return lines.every((line) => toAmount(line.returnedQuantity) === toAmount(returned.get(line.productCode)));
}

/** Whether just what was entered has been returned since the lines were made. */
export function isReturned(lines: CreationLine[], returns: ReturnRecord[], side: ReturnSide) {
  const returned = returnedIn(returns, side);
  return lines.every((line) => sumQuantities([line.returnedQuantity, exactQuantity(line)]) === sumQuantities([returned.get(line.productCode)]));
}

/**
 * The entered lines over what has been returned by now. What an own try may have returned is no longer to go back; beside a
 * colleague's return the typed quantity stays, as far as so much is left. Serials and batches of such a line are chosen anew.
 */
export function overReturns(lines: CreationLine[], newest: CreationLine[], isOwn: boolean) {
  return lines.map((line): CreationLine => {
    const { returnedQuantity, advTrackingData } = newest.find(({ productCode }) => productCode === line.productCode) ?? line;
    const since = toAmount(returnedQuantity) - toAmount(line.returnedQuantity);
    if (!since) return line;
    const renewed = { ...line, returnedQuantity, advTrackingData };
    if (isValidTrackingType(line.advancedTracking)) return { ...renewed, quantityToReturn: undefined, advancedTrackingMetaData: undefined };
    const entered = toAmount(exactQuantity(line));
    const still = stillEntered(entered, { since, left: remainingOf(renewed), isOwn });
    if (still === entered) return renewed;
    return { ...renewed, quantityToReturn: still > 0 ? String(Number(getFormattedDecimalVal(still))) : '' };
  });
}

/** Over the whole document, not line by line. */
export const returnCompleted = (lines: CreationLine[]) => sumQuantities(lines.map(remainingOf)) <= 0;

/** Digits, and at most one point. */
export const isQuantityText = (text: string) => /^(\d+\.?\d*|\.\d+)$/.test(text);

/** What the field of an untracked line holds after a change: what is refused clears it. */
export function typedQuantity(text: string, line: CreationLine) {
  const quantity = Number(text);
  if (!isQuantityText(text) || quantity > Number(getFormattedDecimalVal(remainingOf(line)))) return '';
  return countDecimals(quantity) > 2 ? String(Number(quantity.toFixed(2))) : text;
}

/** All that is shown as left is all that is left: of a box of 12, two pieces are 0.166667, and show as 0.17. */
function exactQuantity(line: CreationLine) {
  const typed = toAmount(line.quantityToReturn);
  const rest = remainingOf(line);
  return typed && countDecimals(rest) > 2 && typed === Number(getFormattedDecimalVal(rest)) ? rest : line.quantityToReturn;
}

export function returnBody({ items: entered, warehouse, date }: ReturnFormData, document: BusinessDocument, type: DocumentType) {
  const items = entered.map((line) => ({ ...line, quantityToReturn: exactQuantity(line) }));
  const side = returnSideOf(type);
  const { codeKey, contactKey, currencyKey, serverType } = documentDesigns[type];
  const lines = items.map((line, place) => ({
    productCode: line.productCode,
    productOrder: place + 1,
    quantityToReturn: line.quantityToReturn,
    ...side.movedFields(line.fulfilledOrReceivedQuantity),
    advancedTrackingType: line.advancedTracking,
    advancedTrackingMetaData: line.advancedTrackingMetaData ?? [],
  }));
  return {
    returnType: 'RETURN_ONLY',
    currency: document[currencyKey],
    exchangeRate: document.exchangeRate,
    warehouseCode: warehouse?.code,
    contactCode: document[contactKey],
    contactInfo: document.contact,
    [side.dateKey]: toServerFormat(date),
    linkedDocuments: [{ documentCode: document[codeKey], documentSequenceCode: document.documentSequenceCode, documentType: serverType }],
    quantity: items.every((line) => remainingOf(line) === roundQuantity(toAmount(line.quantityToReturn))) ? 'FULL' : 'PARTIAL',
    [side.linesKey]: lines.filter((line) => line.quantityToReturn),
  };
}
