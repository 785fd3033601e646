import { groupBy } from '@/core/format/collections';
import { getDateFromDDMMYYString, getDisplayDate } from '@/core/format/dates';
import { roundQuantity } from '@/core/format/quantity';
import { isEmptyWithTrim } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import {
  AdvancedTrackingType,
  batchKey,
  buildSerialBatchItem,
  buildSerialBatchSelectItem,
  calculateToAssignQty,
  calculateTotalQtyInBatch,
  findDuplicates,
  isTrackingType,
  type TrackingEntry,
  units,
} from '@/features/product/data/tracking';
import type { LineToTrack, TrackingParams } from '../routes';

/** One serial or batch: known to the server, assigned to a line, or both. */
export type AdvancedTrackingEntry = TrackingEntry;
export type NumberOption = ReturnType<typeof buildSerialBatchSelectItem> & { detail?: string };

export function trackingTypeOf({ advancedTrackingType, advancedTracking }: LineToTrack): AdvancedTrackingType {
  const kind = advancedTrackingType || advancedTracking;
  return isTrackingType(kind) ? kind : AdvancedTrackingType.NONE_TRACKING;
}

export const quantityToCommit = (line: LineToTrack) => line.fulfilledQuantity ?? line.receiptQuantity ?? 0;
export const unitsLeft = (entry: TrackingEntry) => roundQuantity(units(entry.batchSize) - units(entry.batchSizeFulfilled));

/** A work order or a pick list can have reserved some of what is left. */
const unitsFree = (entry: TrackingEntry) => roundQuantity(unitsLeft(entry) - units(entry.reservedQuantity));

/** Blanks around a number don't count. */
export const hasNumber = (entry: TrackingEntry, number: string) => entry.serialBatchNumber?.trim() === number.trim();

/** Without a required quantity there is no limit. */
export const isFull = (count: number, { quantityRequired }: LineToTrack) => quantityRequired != null && count >= quantityRequired;

function joined(one: TrackingEntry, other: TrackingEntry): TrackingEntry {
  const both = (key: 'batchSize' | 'batchSizeFulfilled' | 'reservedQuantity') => roundQuantity(units(one[key]) + units(other[key]));
  return {
    ...(unitsLeft(one) > 0 ? one : other),
    batchSize: both('batchSize'),
    batchSizeFulfilled: both('batchSizeFulfilled'),
    reservedQuantity: both('reservedQuantity'),
  };
}

/** A batch that was recorded in several parts can be taken whole. */
export const wholeBatches = (entries: TrackingEntry[]) => [...groupBy(entries, batchKey).values()].map((parts) => parts.reduce(joined));

/** A batch can lie in several warehouses: that of the row counts first. */
export function findKnown(known: TrackingEntry[], { serialBatchNumber, warehouseCode }: Pick<TrackingEntry, 'serialBatchNumber' | 'warehouseCode'>) {
  const named = known.filter((entry) => entry.serialBatchNumber === serialBatchNumber);
  return named.find((entry) => entry.warehouseCode === warehouseCode) ?? named.at(0);
}

/** Stock that leaves one warehouse can only be that warehouse's. */
export function entriesInReach(entries: TrackingEntry[], { isStockTransfer, isFromInventoryAudit, isTypeFulfill, selectedWarehouse }: TrackingParams) {
  const fromOne = isStockTransfer || (isFromInventoryAudit && isTypeFulfill);
  return fromOne ? entries.filter(({ warehouseCode }) => warehouseCode === selectedWarehouse?.code) : entries;
}

export const earlierRows = (line: LineToTrack) => (line.advancedTrackingMetaData ?? []).filter((row) => row.qtyToFulfil != null && row.serialBatchNumber);

/** What comes in can't go to a warehouse that has been deactivated meanwhile: it goes to the only one left, or another is to be chosen. */
export function boundForOffered(rows: TrackingEntry[], { isBuyModule, warehousesData: offered = [] }: Pick<TrackingParams, 'isBuyModule' | 'warehousesData'>) {
  if (!isBuyModule || !offered.length) return rows;
  const left = offered.length === 1 ? offered[0]?.code : undefined;
  return rows.map((row) => (offered.some(({ code }) => code === row.warehouseCode) ? row : { ...row, warehouseCode: left }));
}

/** Known rows take the server's present figures. Goods that come in stay bound for the warehouse that was chosen for them. */
export function withKnownFigures(rows: TrackingEntry[], known: TrackingEntry[], isBuyModule?: boolean): TrackingEntry[] {
  return rows.map((row) => {
    const entry = findKnown(known, row);
    if (!entry) return row;
    const { qtyToFulfil, committingValue, newBatchName } = row;
    return { ...entry, qtyToFulfil, committingValue, newBatchName, warehouseCode: (isBuyModule && row.warehouseCode) || entry.warehouseCode };
  });
}

/** Why the rows can't become `candidate`, in which `row` has changed. `stock` is all that the product has, once that is known. */
export function refusalOf(candidate: TrackingEntry[], row: TrackingEntry, known: TrackingEntry[], stock: number | undefined, params: TrackingParams) {
  const { fulfillment, isBuyModule, isTypeFulfill } = params;
  const isSerial = trackingTypeOf(fulfillment) === 'SERIAL';
  const { serialBatchNumber: number } = row;
  const toCommit = quantityToCommit(fulfillment);
  if (calculateToAssignQty(toCommit, candidate) < 0) return strings('assigned_beyond_line', { count: toCommit });
  if (isBuyModule && !isSerial) return undefined;
  const isKnown = !!findKnown(known, row);
  if (isTypeFulfill && isKnown && unitsLeft(row) <= 0) return strings('number_is_gone', { number });
  if (units(row.qtyToFulfil) > unitsLeft(row)) return strings('assigned_beyond_number', { number, count: unitsLeft(row) });
  const namesUnnumberedStock = stock !== undefined && isTypeFulfill && number && !isKnown;
  if (namesUnnumberedStock && calculateTotalQtyInBatch([...known.filter((entry) => unitsLeft(entry) > 0), row]) > roundQuantity(stock))
    return strings('number_beyond_stock', { number });
  const numbered = candidate.filter(({ serialBatchNumber }) => serialBatchNumber);
  const places = numbered.map((entry) => (isSerial ? entry.serialBatchNumber : batchKey(entry)));
  return findDuplicates(places).length ? strings('number_repeats', { number }) : undefined;
}

/** What tells a number from the others in the picker: what is left of it, and until when it keeps. */
function detailOf(entry: TrackingEntry, kind: AdvancedTrackingType, isTypeFulfill?: boolean) {
  const free = unitsFree(entry);
  const onHand = free > 0 ? kind === 'BATCH' && strings('units_left', { count: free }) : isTypeFulfill && strings('all_reserved');
  const stock = unitsLeft(entry) > 0 ? onHand : isTypeFulfill && strings('no_longer_in_stock');
  const expiry = entry.expiryDate && strings('expires_on', { date: getDisplayDate(getDateFromDDMMYYString(entry.expiryDate)) });
  return [stock, expiry].filter(Boolean).join(' · ');
}

/** The scanner's list holds the rows that it was given too, but for the serials that were deleted there. */
export function withScanned(rows: TrackingEntry[], scanned: TrackingEntry[], kind: AdvancedTrackingType): TrackingEntry[] {
  const numbersOf = (entries: TrackingEntry[]) => new Set(entries.map(({ serialBatchNumber }) => serialBatchNumber));
  const [before, after] = [numbersOf(rows), numbersOf(scanned)];
  const isSerial = kind === 'SERIAL';
  const kept = isSerial ? rows.filter(({ serialBatchNumber }) => after.has(serialBatchNumber)) : rows;
  const added = scanned.filter(({ serialBatchNumber }) => !before.has(serialBatchNumber));
  return [...kept, ...added.map((row) => ({ ...row, qtyToFulfil: isSerial ? 1 : 0 }))];
}

/** What was typed leaves the screen as numbers. */
export const withNumbers = (row: TrackingEntry): TrackingEntry => ({
  ...row,
  batchSize: units(row.batchSize),
  ...(row.qtyToFulfil != null && { qtyToFulfil: units(row.qtyToFulfil) }),
});

/** The stock of a number lies in its warehouse, so a row that takes it from another one starts afresh. What comes in can go anywhere. */
export function movedTo(row: TrackingEntry, warehouseCode: string, isBuyModule?: boolean): TrackingEntry {
  if (isBuyModule || isEmptyWithTrim(row.warehouseCode) || isEmptyWithTrim(row.serialBatchNumber)) return { ...row, warehouseCode };
  return { ...buildSerialBatchItem('BATCH', '', warehouseCode), newBatchName: row.newBatchName };
}

const expiryOf = ({ expiryDate }: TrackingEntry) => (expiryDate && getDateFromDDMMYYString(expiryDate).getTime()) || Number.MAX_VALUE;

/** What the picker offers for a row: first what expires first, and last what can't be taken. Only stock that comes in can get a number that nobody knows. */
export function numberOptions(row: TrackingEntry, known: TrackingEntry[], isTypeFulfill?: boolean, kind: AdvancedTrackingType = 'BATCH'): NumberOption[] {
  const place = row.warehouseCode?.trim() ?? '';
  const options = known
    .filter((entry) => entry.serialBatchNumber && (!place || entry.warehouseCode === place))
    .sort((one, other) => Number(unitsFree(one) <= 0) - Number(unitsFree(other) <= 0) || expiryOf(one) - expiryOf(other))
    .map((entry) => {
      const isSelected = entry.serialBatchNumber === row.serialBatchNumber;
      const option = buildSerialBatchSelectItem(entry.serialBatchNumber, entry.warehouseCode ?? '', isSelected, false, isSelected || unitsLeft(entry) >= 0);
      return { ...option, detail: detailOf(entry, kind, isTypeFulfill) };
    });
  const isCustom = !!row.serialBatchNumber && !options.some(({ isSelected }) => isSelected);
  if (isCustom) return [...options, buildSerialBatchSelectItem(row.serialBatchNumber, place, true, true, true)];
  return isTypeFulfill ? options : [...options, buildSerialBatchSelectItem('', place, false, true, true)];
}

/** The row of a picked number. Of goods that come in, `before` keeps its warehouse and quantity, and a known number brings only its dates. */
export function rowOfOption(option: NumberOption, known: TrackingEntry[], kind: AdvancedTrackingType, before?: TrackingEntry): TrackingEntry {
  const entry = findKnown(known, option);
  if (before) {
    const { serialBatchNumber } = option;
    const { qtyToFulfil, committingValue, warehouseCode } = before;
    if (!entry && !findKnown(known, before)) return { ...before, serialBatchNumber };
    return { ...(entry ?? buildSerialBatchItem(kind, serialBatchNumber, '')), qtyToFulfil, committingValue, warehouseCode };
  }
  // What the server tells as taken of a batch isn't what this line takes.
  if (entry) return { ...entry, qtyToFulfil: kind === 'SERIAL' ? Math.min(1, unitsLeft(entry)) : undefined };
  const row = buildSerialBatchItem(kind, option.serialBatchNumber, option.warehouseCode);
  return kind === 'SERIAL' ? { ...row, batchSize: 1, qtyToFulfil: 1 } : row;
}

/** The key of what keeps the rows from being handed back. */
export function faultOf(rows: TrackingEntry[], { fulfillment, warehousesData = [], isFromInventoryAudit, isStockTransfer }: TrackingParams) {
  const kind = trackingTypeOf(fulfillment);
  const numbered = rows.filter(({ serialBatchNumber }) => serialBatchNumber);
  if (warehousesData.length > 1 && rows.some((row) => isEmptyWithTrim(row.serialBatchNumber) || isEmptyWithTrim(row.warehouseCode))) return 'msg_empty_fields';
  if (isFromInventoryAudit && kind !== 'SERIAL' && calculateToAssignQty(quantityToCommit(fulfillment), numbered) > 0) return 'msg_err_enter_quantity';
  if (isStockTransfer && kind === 'BATCH' && rows.some(({ newBatchName }) => isEmptyWithTrim(newBatchName))) return 'missing_new_batch_name';
  return undefined;
}
