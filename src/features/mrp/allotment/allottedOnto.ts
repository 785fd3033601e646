import { isSameInput } from '@/core/screen/isSameInput';
import { lineTotal, toQuantity } from '../data/quantities';
import type { Material, Versions, WorkOrder, WorkOrderItem } from '../data/records';

const taken = ({ warehouseInventoryData }: Material) =>
  (warehouseInventoryData ?? [])
    .filter(({ quantity }) => toQuantity(quantity) > 0)
    .map(({ warehouseCode, quantity, advancedTrackingData }) => {
      const numbers = (advancedTrackingData ?? []).map(({ serialBatchNumber, qtyToFulfil }) => [serialBatchNumber, toQuantity(qtyToFulfil)].join());
      return [warehouseCode, toQuantity(quantity), ...numbers].join();
    })
    .sort();

/** A material and its substitutes share one plan, so they count as one. */
function allotmentOf(item: WorkOrderItem) {
  const substitutes = (item.productSubstitutesDetails ?? []).filter(({ warehouseInventoryData }) => lineTotal(warehouseInventoryData));
  const covered = substitutes.map((substitute) => [substitute.productCode, ...taken(substitute)].join()).sort();
  return { planned: toQuantity(item.plannedQuantity), taken: taken(item), covered };
}

const isSame = (one: WorkOrderItem, other: WorkOrderItem) => isSameInput(allotmentOf(one), allotmentOf(other));

/** By product; of one that stands on several lines, by its place among them. */
function linesOf({ workOrderItems }: WorkOrder) {
  const items = workOrderItems ?? [];
  const placeOf = ({ productCode }: WorkOrderItem, position: number) => items.slice(0, position).filter((item) => item.productCode === productCode).length;
  return new Map(items.map((item, position) => [`${placeOf(item, position)} ${item.productCode}`, item]));
}

/** What is reserved is the server's to say. */
function withAllotment(newest: WorkOrderItem, { warehouseInventoryData, productSubstitutesDetails }: WorkOrderItem): WorkOrderItem {
  const reservedOf = (code: string) => newest.productSubstitutesDetails?.find(({ productCode }) => productCode === code)?.reservedQuantitiesData;
  const substitutes = productSubstitutesDetails?.map((own) => ({ ...own, reservedQuantitiesData: reservedOf(own.productCode) ?? [] }));
  return { ...newest, warehouseInventoryData, productSubstitutesDetails: substitutes };
}

/**
 * What the user has allotted, on the work order as it is now. A material that somebody else has allotted meanwhile stays as it
 * is now, since a reservation can't be taken back; if the user has changed it too, its code is among the `refused`.
 */
export function allottedOnto(newest: WorkOrder, { opened, changed }: Versions): { merged: WorkOrder; refused: string[] } {
  const [before, now] = [linesOf(opened), linesOf(newest)];
  const refused: string[] = [];
  for (const [line, own] of linesOf(changed)) {
    const [former, current] = [before.get(line), now.get(line)];
    if (former && isSame(own, former)) continue;
    if (current && former && isSame(current, former)) now.set(line, withAllotment(current, own));
    else if (!current || !isSame(current, own)) refused.push(own.productCode);
  }
  return { merged: { ...newest, workOrderItems: [...now.values()] }, refused };
}
