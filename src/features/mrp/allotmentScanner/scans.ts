/*
 * Decides what a scanned code does to a work order: it takes one piece on a line, asks for a
 * choice on that line's screen, or is refused. The function prepared gives the lines entries to
 * count in, outcomeOf picks the line, and allotOne checks stock and plan. The work order itself is
 * not changed here: the new entries travel in selectedItems, and the caller has to apply them
 * before the next scan, or that scan counts from the old amounts.
 */
import { roundQuantity } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import type { WarehouseStock } from '@/features/product/data/Warehouse';
import { type Offer, offerFor } from '../data/offers';
import { getWarehouseInfo, getWOItemQuantityDetails, hasWOItemsInventoryData, lineTotal } from '../data/quantities';
import { type Material, type StockData, type TrackingEntry, type WarehouseAllocation, WOItemClickType, type WorkOrder } from '../data/records';
import { findFreeNumber, getTrackingObjData } from '../data/tracking';

/** A code is refused, or changes the entries of the line at `position`, or needs a choice on that line's own screen. */
export type Outcome = { refusal: string } | { position: number; offer: Offer; selectedItems?: WarehouseAllocation[] };

/** Gives each material that has none an empty entry, and an empty reservation, in its source warehouse. */
export function prepared(workOrder: WorkOrder, warehouses: WarehouseStock[]): WorkOrder {
  // An order whose items all have entries comes back as the same object. One item without any is
  // enough to rebuild the list, and entries that exist are kept.
  if (hasWOItemsInventoryData(workOrder)) return workOrder;
  const workOrderItems = workOrder.workOrderItems?.map((item) => {
    const { productCode, warehouseInventoryData: entries, reservedQuantitiesData: reservations } = item;
    const source = getWarehouseInfo(item.sourceWarehouseCode, warehouses);
    // Without an active source warehouse, a line that has no entries keeps an empty list. For an
    // untracked product offerFor then answers MULTIPLE_WAREHOUSE, as there is no single entry to
    // count in.
    if (!source) return { ...item, warehouseInventoryData: entries ?? [] };
    const { code: warehouseCode, name: warehouseName } = source;
    return {
      ...item,
      warehouseInventoryData: entries?.length ? entries : [{ warehouseCode, warehouseName, quantity: 0, advancedTrackingData: [] }],
      reservedQuantitiesData: reservations?.length
        ? reservations
        : [{ productCode, advancedTrackingType: 'NONE', warehouseCode, reservedQuantity: 0, advancedTrackingMetaDtos: [] }],
    };
  });
  return { ...workOrder, workOrderItems };
}

/**
 * The position is the index among all items of the order, not among the matches, so that the
 * caller can write to the right line.
 */
const linesOf = (workOrder: WorkOrder, productCode: string, stock: StockData) =>
  (workOrder.workOrderItems ?? []).flatMap((item, position) => (item.productCode === productCode ? { position, offer: offerFor(workOrder, item, stock) } : []));

const freeSerial = ({ advanceTrackingData }: Offer, code: string) => findFreeNumber(false, advanceTrackingData, code);

/** The codes of the materials that can take a serial number or a batch of this name. */
export const productsWithNumber = (workOrder: WorkOrder, stock: StockData, code: string) =>
  [...new Set(stock.advanceTrackingData.map(({ productCode }) => productCode))].filter((productCode) =>
    linesOf(workOrder, productCode, stock).some(({ offer }) => freeSerial(offer, code)),
  );

/**
 * Substitutes use up the plan too. The result is negative where more is allotted than planned.
 */
function roomIn(material: Material) {
  const { totalRequiredQuantity, totalAllocatedQuantity } = getWOItemQuantityDetails(material);
  return roundQuantity(totalRequiredQuantity - totalAllocatedQuantity);
}

/** What reading `code` for this product leads to. Of two lines with the product, the first with room is filled. */
export function outcomeOf(workOrder: WorkOrder, stock: StockData, productCode: string, code: string): Outcome {
  const lines = linesOf(workOrder, productCode, stock);
  // Room for a whole piece goes first: with 0.5 left on one line and 2 on the next, the next is
  // taken. If all are full, the first line stands in, so that a refusal can still be worked out.
  const line = lines.find(({ offer }) => roomIn(offer.material) >= 1) ?? lines.find(({ offer }) => roomIn(offer.material) > 0) ?? lines[0];
  if (!line) return { refusal: strings('msg_wo_product_not_found') };
  const { offer } = line;
  // Without stock there is nothing to choose from, so allotOne gets the line and refuses it,
  // because even one piece is more than 0.
  if (offer.opens !== WOItemClickType.SCANNER) return offer.opens && offer.availableQuantity > 0 ? line : allotOne(line);

  const isBatch = offer.productData?.advancedTracking === 'BATCH';
  if (!offer.advanceTrackingData.some(({ advancedTrackingMeta }) => advancedTrackingMeta.length))
    return { refusal: strings(isBatch ? 'msg_no_batches_found' : 'msg_no_serials_found') };
  // No piece is counted for a batch: the line goes back without selectedItems, which asks for a
  // choice.
  if (isBatch) return line;
  const serial = freeSerial(offer, code);
  if (serial) return allotOne(line, serial);
  // What is free only for another line, that line has taken.
  return lines.some((other) => freeSerial(other.offer, code)) ? { refusal: strings('msg_duplicate_serial_number') } : line;
}

function allotOne(line: { position: number; offer: Offer }, serial?: TrackingEntry): Outcome {
  const { material, availableQuantity } = line.offer;
  const entries = material.warehouseInventoryData ?? [];
  const own = lineTotal(entries);
  const next = roundQuantity(own + 1);
  // Stock is checked before the plan, so its message wins when both are used up. With 2.5 allotted
  // and 3 available, one more makes 3.5 and is refused.
  if (next > availableQuantity) return { refusal: strings('msg_alloted_qty_exceeds') };
  if (roomIn(material) < 1) return { refusal: strings('msg_alloted_qty_err', { count: material.plannedQuantity ?? 0 }) };
  // An untracked line that gets this far has exactly one entry, since offerFor opens the others.
  // Its quantity is replaced by the new total.
  if (!serial) return { ...line, selectedItems: [{ ...entries[0], quantity: next }] };

  const holdsIt = ({ warehouseCode, advancedTrackingData }: WarehouseAllocation) =>
    warehouseCode === serial.warehouseCode && advancedTrackingData?.some(({ serialBatchNumber }) => serialBatchNumber === serial.serialBatchNumber);
  if (entries.some(holdsIt)) return { refusal: strings('msg_duplicate_serial_number') };
  // At a total of 0 the entries are mere placeholders, such as prepared makes, and the serial's
  // entry replaces them. Otherwise it is added after them.
  return { ...line, selectedItems: [...(own ? entries : []), getTrackingObjData(serial)] };
}
