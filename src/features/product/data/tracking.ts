import type { Amount } from '@/core/format/money';
import { amountTextToNumber, roundQuantity } from '@/core/format/quantity';

/** Whether each unit of a product has a serial number, or belongs to a batch. */
export const AdvancedTrackingType = { SERIAL_TRACKING: 'SERIAL', BATCH_TRACKING: 'BATCH', NONE_TRACKING: 'NONE' } as const;
export type AdvancedTrackingType = (typeof AdvancedTrackingType)[keyof typeof AdvancedTrackingType];

/** The kinds of rows in a form for serials or batches. */
export enum BatchAssignItemType {
  BATCH_ITEM_TEXT,
  BATCH_ITEM_LABEL,
  BATCH_ITEM_DATE,
  BATCH_ITEM_QTY,
  BATCH_ITEM_INPUT,
  BATCH_ITEM_OPTIONS,
}

/** One serial number, or one batch. */
export interface TrackingEntry {
  serialBatchNumber: string;
  /** Its units: 1 for a serial number. */
  batchSize: number | string;
  /** "DD-MM-YYYY", or empty. */
  manufacturingDate?: string | null;
  expiryDate?: string | null;
  /** The cost of one unit. */
  acquiredCost?: number;
  warehouseCode?: string;
  /** Its units that the line in hand takes. */
  qtyToFulfil?: number | string;
  committingValue?: number;
  /** Its units that are used up. */
  batchSizeFulfilled?: number;
  reservedQuantity?: number;
  subSequence?: unknown;
  newBatchName?: string;
}

/** A batch can lie in two warehouses. */
export const batchKey = ({ serialBatchNumber, warehouseCode }: TrackingEntry) => JSON.stringify([serialBatchNumber, warehouseCode]);

/** What the checks read of a document's line. */
export interface TrackedLine {
  advancedTracking?: string | null;
  advancedTrackingMetaData?: Pick<TrackingEntry, 'qtyToFulfil'>[] | null;
  fulfilledQuantity?: Amount;
  receiptQuantity?: Amount;
  serialNumbers?: Pick<TrackingEntry, 'serialBatchNumber'>[] | null;
  actualSerialBatchData?: Pick<TrackingEntry, 'serialBatchNumber'>[] | null;
}

/** Whether the product's stock needs entries. */
export const isValidTrackingType = (value: unknown): value is 'SERIAL' | 'BATCH' => value === 'SERIAL' || value === 'BATCH';

export const isTrackingType = (value: unknown): value is AdvancedTrackingType => isValidTrackingType(value) || value === 'NONE';

/** Once serials or batches are stored for a product, its kind of tracking stays. */
export const isInDisableMode = (isEdit: boolean, storedTracking: unknown) => isEdit && isValidTrackingType(storedTracking);

/**
 * The entries that a read or typed number means. Blanks around it don't count, nor do capitals where none has exactly these: a
 * keyboard may have written "Nx5" for what the label calls "NX5".
 */
export function entriesNumbered<Entry extends Pick<TrackingEntry, 'serialBatchNumber'>>(entries: Entry[], number: string): Entry[] {
  const written = number.trim();
  const exact = entries.filter(({ serialBatchNumber }) => serialBatchNumber.trim() === written);
  return exact.length ? exact : entries.filter(({ serialBatchNumber }) => serialBatchNumber.trim().toLowerCase() === written.toLowerCase());
}

export function buildSerialBatchItem(
  _trackingType: AdvancedTrackingType,
  serialBatchNumber: string,
  warehouseCode: string,
  batchSize = 0,
  manufacturingDate?: string | null,
  expiryDate?: string | null,
  acquiredCost = 0,
): TrackingEntry {
  return { batchSize, serialBatchNumber, manufacturingDate: manufacturingDate ?? '', expiryDate: expiryDate ?? '', acquiredCost, warehouseCode };
}

export function buildSerialDataItem(number: string, warehouseCode: string | undefined, acquiredCost = 0): TrackingEntry {
  return { ...buildSerialBatchItem('SERIAL', number, '', 1, '', '', acquiredCost), warehouseCode, committingValue: 1, qtyToFulfil: 1 };
}

/** A serial or batch to pick from a list. A custom one was typed, not taken from the stock. */
export function buildSerialBatchSelectItem(serialBatchNumber: string, warehouseCode: string, isSelected = false, isCustom = false, isValid = false) {
  return { serialBatchNumber, isSelected, isCustom, isValid, warehouseCode };
}

/** The entry without what a screen or the server has added to it. */
export function copyData(entry: TrackingEntry): TrackingEntry {
  const { batchSize, serialBatchNumber, manufacturingDate, expiryDate, subSequence, acquiredCost } = entry;
  const { batchSizeFulfilled, qtyToFulfil, committingValue, newBatchName, warehouseCode } = entry;
  const held = { batchSize, serialBatchNumber, manufacturingDate, expiryDate, subSequence, acquiredCost };
  return { ...held, batchSizeFulfilled, qtyToFulfil, committingValue, newBatchName, warehouseCode };
}

/** New entries as a product's update carries them. */
export function prepareCreatingData(trackingType: AdvancedTrackingType, entries: TrackingEntry[]): TrackingEntry[] {
  return entries.map(({ batchSize, expiryDate, manufacturingDate, serialBatchNumber }) =>
    trackingType === 'SERIAL' ? { batchSize, serialBatchNumber } : { batchSize, expiryDate, manufacturingDate, serialBatchNumber },
  );
}

/** Some services send quantities as texts. */
export const units = (quantity: Amount) => amountTextToNumber(quantity ?? 0);
const sum = (quantities: Amount[]) => roundQuantity(quantities.reduce<number>((total, quantity) => total + units(quantity), 0));

/** What was used of a batch. The server tells it as the one, the other, or both. */
export const usedOf = ({ qtyToFulfil, batchSizeFulfilled }: TrackingEntry) => Math.max(units(qtyToFulfil), units(batchSizeFulfilled));

/** What is left in the rows: what was used covers no stock. */
export const leftInRows = (rows: TrackingEntry[]) => sum(rows.map((row) => units(row.batchSize) - usedOf(row)));

export const calculateAssignedQty = (entries: Pick<TrackingEntry, 'qtyToFulfil'>[]) => sum(entries.map(({ qtyToFulfil }) => qtyToFulfil));

/** The units of a line that no entry covers yet. */
export function calculateToAssignQty(quantity: Amount, entries: Pick<TrackingEntry, 'qtyToFulfil'>[]) {
  return roundQuantity(units(quantity) - calculateAssignedQty(entries));
}

/** The units that are left in the entries. */
export function calculateTotalQtyInBatch(entries: Pick<TrackingEntry, 'batchSize' | 'qtyToFulfil'>[]) {
  return calculateToAssignQty(sum(entries.map(({ batchSize }) => batchSize)), entries);
}

export const getFulfilGoodReceiveQty = (line: TrackedLine) => units(line.fulfilledQuantity) || units(line.receiptQuantity);

/** Whether the entries take no more than the line moves. */
export function isValidAdvancedTrackingQty(line?: TrackedLine | null) {
  return !line?.advancedTrackingMetaData || calculateAssignedQty(line.advancedTrackingMetaData) <= getFulfilGoodReceiveQty(line);
}

/** Whether the entries take something, and no more than the line moves. */
export function isValidAdvancedTracking(line?: TrackedLine | null) {
  return calculateAssignedQty(line?.advancedTrackingMetaData ?? []) !== 0 && isValidAdvancedTrackingQty(line);
}

/** Every repetition, in the list's order. */
export function findDuplicates<Value>(values: Value[]): Value[] {
  return values.filter((value, place) => values.indexOf(value) < place);
}

/** The serial numbers that were recorded but not found, then those found but not recorded. */
export function getSerialDiffData({ advancedTracking, serialNumbers, actualSerialBatchData }: TrackedLine): string[] {
  if (advancedTracking !== 'SERIAL') return [];
  const [recorded = [], found = []] = [serialNumbers, actualSerialBatchData].map((entries) => entries?.map(({ serialBatchNumber }) => serialBatchNumber));
  return [...recorded.filter((number) => !found.includes(number)), ...found.filter((number) => !recorded.includes(number))];
}
