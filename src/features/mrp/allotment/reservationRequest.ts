import { getProductInfoByCode, lineTotal, sumOf, toQuantity } from '../data/quantities';
import type { Material, ProductShortInfo, SubstituteMaterial, WorkOrder } from '../data/records';
import { getReservedQtyObj } from '../data/reservations';

function withNewReservations<Line extends Material>(line: Line, product?: ProductShortInfo) {
  const entries = lineTotal(line.warehouseInventoryData) ? (line.warehouseInventoryData ?? []) : [];
  return {
    ...line,
    warehouseInventoryData: entries,
    reservedQuantitiesData: entries.map((entry) => getReservedQtyObj(line.reservedQuantitiesData, entry, product)),
  };
}

/** A substitute's record carries what a reservation needs of its product. */
function substituteRequest(substitute: SubstituteMaterial) {
  const line = withNewReservations(substitute, { pid: substitute.productCode, advancedTracking: substitute.advancedTracking });
  return { ...line, reservedQuantitiesData: line.reservedQuantitiesData.filter(({ reservedQuantity }) => toQuantity(reservedQuantity) > 0) };
}

/** The work order as it is saved, with the new reservations in place of the earlier ones, and how much these are in all. */
export function reservationRequest(workOrder: WorkOrder, products: ProductShortInfo[]) {
  const workOrderItems = (workOrder.workOrderItems ?? []).map((item) => ({
    ...withNewReservations(item, getProductInfoByCode(item.productCode, products)),
    productSubstitutesDetails: item.productSubstitutesDetails?.map(substituteRequest),
    reservedStock: true,
  }));
  const reservations = workOrderItems.flatMap((item) => [item, ...(item.productSubstitutesDetails ?? [])].flatMap((line) => line.reservedQuantitiesData));
  return { request: { ...workOrder, workOrderItems, reservedStock: true }, remaining: sumOf(reservations, ({ reservedQuantity }) => reservedQuantity) };
}
