import { roundQuantity } from '@/core/format/quantity';
import type { WarehouseTracking } from '@/features/product/data/Warehouse';
import { sumOf, toQuantity } from './quantities';
import type { Material, StockReservation, TrackingEntry, TrackingRecord, WarehouseAllocation } from './records';

type List<Item> = readonly Item[] | null | undefined;
type Reserved = Pick<Material, 'reservedQuantitiesData'> | undefined;

export const getProductAdvanceTrackingData = (productCode: string, records: List<TrackingRecord>) =>
  records?.find((record) => record.productCode === productCode);

/** What can still be taken of a serial number or a batch. */
export const leftOf = ({ batchSize, reservedQuantity }: Pick<TrackingEntry, 'batchSize' | 'reservedQuantity'>) =>
  roundQuantity(toQuantity(batchSize) - toQuantity(reservedQuantity));

/** The serials or batches that can still be taken in a warehouse, for a picker. */
export function getTrackingData(warehouses: List<WarehouseTracking>, warehouseCode?: string) {
  return (warehouses ?? [])
    .flatMap(({ advancedTrackingMeta }) => advancedTrackingMeta ?? [])
    .filter((entry) => entry.warehouseCode === warehouseCode && leftOf(entry) > 0)
    .map((entry) => ({ ...entry, name: entry.serialBatchNumber }));
}

export const costPerUnitOf = ({ acquiredCost, batchSize }: { acquiredCost?: number; batchSize?: TrackingEntry['batchSize'] }) =>
  toQuantity(batchSize) ? (acquiredCost ?? 0) / toQuantity(batchSize) : 0;

/** The entry for a scanned number, whatever its letter case. Of several warehouses that hold it, the last one counts. */
export function getDefaultBatchData(isBatch: boolean, warehouses: List<WarehouseTracking>, number: string): TrackingEntry | null {
  const entries = (warehouses ?? []).flatMap(({ code, name, advancedTrackingMeta }) => {
    const held = advancedTrackingMeta?.find(({ serialBatchNumber }) => serialBatchNumber.toLowerCase() === number.toLowerCase());
    if (!held) return [];
    const { serialBatchNumber, manufacturingDate, expiryDate, batchSize, reservedQuantity } = held;
    const copied = { serialBatchNumber, manufacturingDate, expiryDate, batchSize, reservedQuantity };
    return { ...copied, qtyToFulfil: isBatch ? 0 : 1, costPerUnit: costPerUnitOf(held), warehouseCode: code, warehouseName: name };
  });
  return entries.at(-1) ?? null;
}

/** The same among the numbers of which something is left. */
export function findFreeNumber(isBatch: boolean, warehouses: List<WarehouseTracking>, number: string) {
  const free = warehouses?.map((warehouse) => ({ ...warehouse, advancedTrackingMeta: warehouse.advancedTrackingMeta?.filter((entry) => leftOf(entry) > 0) }));
  return getDefaultBatchData(isBatch, free, number);
}

export function getTrackingObj(entry: TrackingEntry): TrackingEntry {
  const { batchSize, serialBatchNumber, qtyToFulfil, manufacturingDate, expiryDate, costPerUnit, warehouseCode, warehouseName } = entry;
  return { batchSize, serialBatchNumber, qtyToFulfil, manufacturingDate, expiryDate, costPerUnit, warehouseCode, warehouseName };
}

export function getTrackingObjData(entry: TrackingEntry): WarehouseAllocation {
  const { qtyToFulfil, warehouseCode, warehouseName } = entry;
  return { quantity: qtyToFulfil, warehouseCode, warehouseName, advancedTrackingData: [getTrackingObj(entry)] };
}

const covering = (number: string, warehouseCode?: string) => (held: StockReservation) =>
  (!warehouseCode || held.warehouseCode === warehouseCode) && !!held.advancedTrackingMetaDtos?.some(({ serialBatchNumber }) => serialBatchNumber === number);

/** What earlier reservations hold of a number: in one warehouse, or in all. */
export const getTrackingDataReserveQty = (number: string, material: Reserved, warehouseCode?: string) =>
  sumOf(material?.reservedQuantitiesData?.filter(covering(number, warehouseCode)), ({ reservedQuantity }) => reservedQuantity);

export const isAdvTrackingDataInReserveQty = (number: string, material: Reserved, warehouseCode?: string) =>
  material?.reservedQuantitiesData?.find(covering(number, warehouseCode));

/** No entry takes less than is reserved of its number in its warehouse. */
export const checkValidAdvTrackingReserveQty = (material: Reserved, entries: List<TrackingEntry>) =>
  !entries?.some((entry) => toQuantity(entry.qtyToFulfil) < getTrackingDataReserveQty(entry.serialBatchNumber, material, entry.warehouseCode));
