/*
 * Works out what a save still has to reserve, writes chosen allotments into a work order, and
 * tells how much stock is free for one material. The updaters don't mutate: they return new lists
 * in which the matching lines are new objects. That matters to `stockFor`, which tells a material
 * from the other lines by object identity, so after an update the material has to be taken from
 * the new work order.
 */
import { roundQuantity } from '@/core/format/quantity';
import type { WarehouseStock, WarehouseTracking } from '@/features/product/data/Warehouse';
import { getAvailableWarehouses, getMultiWarehouseItemReserveQty, getWOItemReservedQty, lineTotal, sumOf, toQuantity } from './quantities';
import type { AllocationResult, Material, ProductShortInfo, Quantity, StockReservation, SubstituteMaterial, WarehouseAllocation, WorkOrder } from './records';
import { getTrackingDataReserveQty } from './tracking';

/**
 * Never negative: 10 needed with 4 reserved leaves 6, and with 12 reserved it leaves 0.
 */
const beyond = (quantity: Quantity, reserved: number) => Math.max(Number(roundQuantity(toQuantity(quantity) - reserved).toFixed(2)), 0);

/** What a save reserves for one warehouse entry: only what isn't reserved yet. An unknown product counts as tracked. */
export function getReservedQtyObj(
  reservedQuantitiesData: StockReservation[] | null | undefined,
  { quantity, warehouseCode, warehouseName, advancedTrackingData }: WarehouseAllocation,
  product?: ProductShortInfo,
): StockReservation {
  const earlier = { reservedQuantitiesData };
  const names = { productCode: product?.pid, warehouseCode, advancedTrackingType: product?.advancedTracking };
  if (product?.advancedTracking === 'NONE')
    return { ...names, reservedQuantity: beyond(quantity, getWOItemReservedQty(earlier, product.pid, warehouseCode)), advancedTrackingMetaDtos: [] };
  // A reservation that names the number counts with its whole quantity, and with a warehouse code
  // only those of that warehouse count: 4 wanted of a batch with 3 reserved here and 2 elsewhere
  // leaves 1.
  const entries = (advancedTrackingData ?? []).map((entry) => {
    const remaining = beyond(entry.qtyToFulfil, getTrackingDataReserveQty(entry.serialBatchNumber, earlier, warehouseCode));
    // Both quantities are overwritten with the remainder, so the entry no longer carries the full
    // amount that was allotted.
    return { ...entry, reservedQuantity: remaining, qtyToFulfil: remaining, warehouseCode, warehouseName };
  });
  // The total comes from the entries, not from `quantity`. An entry with nothing left stays in the
  // list as long as another one has something.
  const reservedQuantity = sumOf(entries, (entry) => entry.reservedQuantity);
  return { ...names, reservedQuantity, advancedTrackingMetaDtos: reservedQuantity > 0 ? entries : [] };
}

/** One product can stand on two lines: with a `position` only that line changes. */
function changed<Line extends Material>(lines: Line[], productCode: string, change: Partial<Material>, position?: number) {
  // Without a position the index is compared with itself, so all lines of the product change. With
  // one, the product must match too, or nothing changes.
  return lines.map((line, index) => (line.productCode === productCode && (position ?? index) === index ? { ...line, ...change } : line));
}

/**
 * A missing result still sets the key, to undefined, which clears the line's earlier allotment.
 */
const allotted = (result?: AllocationResult) => ({ warehouseInventoryData: result?.selectedItems && [...result.selectedItems] });

export function getUpdatedWorkOrderAdvanceTrackingObj(workOrder: WorkOrder, productCode: string, result?: AllocationResult, position?: number): WorkOrder {
  return { ...workOrder, workOrderItems: changed(workOrder.workOrderItems ?? [], productCode, allotted(result), position) };
}

export const getUpdatedWOMultiWarehouseMaterialObj = getUpdatedWorkOrderAdvanceTrackingObj;

export function getUpdatedSubstituteAdvanceTrackingObj(substitutes: SubstituteMaterial[], productCode: string, result?: AllocationResult) {
  return changed(substitutes, productCode, allotted(result));
}

export function getUpdatedWorkOrderWithSubstituteObj(
  workOrder: WorkOrder,
  productCode: string,
  substitutes: SubstituteMaterial[],
  position?: number,
): WorkOrder {
  return { ...workOrder, workOrderItems: changed(workOrder.workOrderItems ?? [], productCode, { productSubstitutesDetails: [...substitutes] }, position) };
}

/**
 * What is free for one material, which is the very object that stands in the work order, as an item or as a substitute. Its own
 * reservations are free for it; what the work order's other lines have newly taken of the product is not.
 */
export function stockFor(workOrder: WorkOrder, material: Material, warehouses: WarehouseStock[] = [], tracking: WarehouseTracking[] = []) {
  const { productCode } = material;
  // Compared by identity, since one product may stand on several lines. A copy of the material
  // would be counted as another line.
  const others = (workOrder.workOrderItems ?? [])
    .flatMap((item): Material[] => [item, ...(item.productSubstitutesDetails ?? [])])
    .filter((line) => line !== material && line.productCode === productCode);
  const entriesIn = (line: Material, code: string) => (line.warehouseInventoryData ?? []).filter(({ warehouseCode }) => warehouseCode === code);
  // The total reserved less the material's own share, plus what each other line takes beyond its
  // own reservations, which the total already contains. With 14 reserved, 6 of them its own, and
  // another line newly taking 1, 8 + 1 = 9 are held.
  const heldByOthers = (reserved: Quantity, reservedBy: (line: Material) => number, takenBy: (line: Material) => number) =>
    roundQuantity(Math.max(toQuantity(reserved) - reservedBy(material), 0) + sumOf(others, (line) => Math.max(takenBy(line) - reservedBy(line), 0)));

  const availableWarehouses = getAvailableWarehouses(
    productCode,
    warehouses.map((warehouse) => {
      const reserved = heldByOthers(
        warehouse.productReservedQuantity?.[productCode],
        (line) => getMultiWarehouseItemReserveQty(warehouse.code, line),
        (line) => lineTotal(entriesIn(line, warehouse.code)),
      );
      return { ...warehouse, productReservedQuantity: { [productCode]: reserved } };
    }),
  );
  const advanceTrackingData = tracking.map((warehouse) => ({
    ...warehouse,
    advancedTrackingMeta: (warehouse.advancedTrackingMeta ?? []).map((entry) => {
      // An entry without a warehouse code is taken to lie in the warehouse that lists it.
      const { serialBatchNumber: number, warehouseCode = warehouse.code } = entry;
      const reservedQuantity = heldByOthers(
        entry.reservedQuantity,
        (line) => getTrackingDataReserveQty(number, line, warehouseCode),
        (line) =>
          sumOf(
            entriesIn(line, warehouseCode).flatMap(({ advancedTrackingData }) => advancedTrackingData ?? []),
            (taken) => (taken.serialBatchNumber === number ? taken.qtyToFulfil : 0),
          ),
      );
      return { ...entry, reservedQuantity };
    }),
  }));
  return { availableWarehouses, availableQuantity: sumOf(availableWarehouses, ({ availableQuantity }) => availableQuantity), advanceTrackingData };
}
