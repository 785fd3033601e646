import { roundQuantity, sumQuantities, toAmount } from '@/core/format/quantity';
import type { PickList, PPSDocumentItem, UnsavedPickList, WarehouseInventoryPPSEntry, WarehouseProducts } from './PickPackShip';
import { lineStatus, picking, rollUp } from './rollUp';

/** How much of a product is picked over the whole list. */
export type PickedTotal = Pick<PPSDocumentItem, 'productCode' | 'pickedQuantity'>;

export const linesOf = ({ ppsDocuments }: UnsavedPickList) => (ppsDocuments ?? []).flatMap(({ ppsDocumentItems }) => ppsDocumentItems ?? []);

const pickedOf = (line: PPSDocumentItem) => toAmount(line.pickedQuantity);

/** One row per product: its first line, with the quantities and the documents of all. */
export function getListItems(pickList: UnsavedPickList): PPSDocumentItem[] {
  const rows = new Map<string, PPSDocumentItem>();
  for (const line of linesOf(pickList)) {
    const row = rows.get(line.productCode) ?? { ...line, quantity: 0, pickedQuantity: 0 };
    const isNamed = row.documentCode === line.documentCode || row.documentCode?.split(', ').includes(line.documentCode);
    rows.set(line.productCode, {
      ...row,
      quantity: sumQuantities([row.quantity, line.quantity]),
      pickedQuantity: sumQuantities([row.pickedQuantity, line.pickedQuantity]),
      documentCode: isNamed ? row.documentCode : `${row.documentCode}, ${line.documentCode}`,
    });
  }
  return [...rows.values()];
}

/** Spreads the totals over their products' lines. The earliest document is filled first, and emptied first too. */
export function updateData(totals: PickedTotal[], pickList: PickList): PickList {
  const before = new Map(getListItems(pickList).map((row) => [row.productCode, row.pickedQuantity]));
  const toMove = new Map(totals.map(({ productCode, pickedQuantity }) => [productCode, roundQuantity(pickedQuantity - (before.get(productCode) ?? 0))]));
  const spread = (line: PPSDocumentItem) => {
    const rest = toMove.get(line.productCode) ?? 0;
    const moved = rest > 0 ? Math.min(rest, Math.max(0, line.quantity - pickedOf(line))) : Math.max(rest, -pickedOf(line));
    toMove.set(line.productCode, roundQuantity(rest - moved));
    return withStockEntry({ ...line, pickedQuantity: roundQuantity(pickedOf(line) + moved) });
  };
  return withLines(pickList, spread);
}

/** What is picked of each line. */
export const pickedIn = (pickList: UnsavedPickList) => linesOf(pickList).map(pickedOf);

/** What the user has picked since the list was opened, on the list as it is now. `over` is the first product of which less is left. */
export function pickedOnto(newest: PickList, opened: PickList, changed: PickList) {
  const before = getListItems(opened);
  const added = getListItems(changed).flatMap(({ productCode, pickedQuantity }, place) => {
    const quantity = roundQuantity(pickedQuantity - (before[place]?.pickedQuantity ?? 0));
    return quantity ? [{ productCode, quantity }] : [];
  });
  if (!added.length) return { merged: newest };
  const rows = getListItems(newest).flatMap((row) => {
    const own = added.find(({ productCode }) => productCode === row.productCode);
    return own
      ? [{ ...row, left: Math.max(0, roundQuantity(row.quantity - row.pickedQuantity)), pickedQuantity: roundQuantity(row.pickedQuantity + own.quantity) }]
      : [];
  });
  return { merged: updateData(rows, newest), over: rows.find(({ pickedQuantity, quantity }) => pickedQuantity > quantity) };
}

function withLines(pickList: PickList, change: (line: PPSDocumentItem) => PPSDocumentItem) {
  const ppsDocuments = pickList.ppsDocuments?.map((document) => ({ ...document, ppsDocumentItems: document.ppsDocumentItems?.map(change) }));
  return updateStatus({ ...pickList, ppsDocuments });
}

function updateStatus(pickList: PickList): PickList {
  const statuses = (parts: { status?: string }[]) => parts.map(({ status }) => status);
  const ppsDocuments = (pickList.ppsDocuments ?? []).map((document) => {
    const ppsDocumentItems = (document.ppsDocumentItems ?? []).map((line) => ({ ...line, status: lineStatus(picking, line.pickedQuantity, line.quantity) }));
    return { ...document, ppsDocumentItems, status: rollUp(picking, statuses(ppsDocumentItems)) };
  });
  return { ...pickList, ppsDocuments, status: rollUp(picking, statuses(ppsDocuments)) };
}

const noPlace = { rowCode: null, rowName: null, rackCode: null, rackName: null, binCode: null, binName: null };
const namesPlace = ({ rowCode, rackCode, binCode }: WarehouseInventoryPPSEntry) => !!(rowCode || rackCode || binCode);
const namesNumberOrPlace = (entry: WarehouseInventoryPPSEntry) =>
  namesPlace(entry) || !!entry.advancedTrackingData?.some((tracked) => tracked.serialBatchNumber || namesPlace(tracked));

/** Says which warehouse the line is taken from. Numbers and places that were chosen elsewhere stay. */
function withStockEntry(line: PPSDocumentItem): PPSDocumentItem {
  if (!line.warehouse || line.warehouseInventoryPPSData?.some(namesNumberOrPlace)) return line;
  const place = { warehouseCode: line.warehouse.code, warehouseName: line.warehouse.name, ...noPlace };
  const advancedTrackingData = [{ ...place, serialBatchNumber: null, batchSize: null, qtyToFulfil: null }];
  return { ...line, warehouseInventoryPPSData: [{ id: line.warehouse.id, ...place, quantity: line.quantity, advancedTrackingData }] };
}

/** Lines are matched by their product alone, whichever document they stand in. */
export function isPickedQuantityChanged(received: PickList, current: PickList) {
  const lines = linesOf(current);
  return linesOf(received).some((old) => lines.some((line) => line.productCode === old.productCode && pickedOf(line) !== pickedOf(old)));
}

/** What the warehouse holds and hasn't reserved; nothing where it lacks one of the two figures. */
export function availableIn(warehouse: WarehouseProducts | undefined, productCode: string) {
  const [held, reserved] = [warehouse?.productAvailableQuantity?.[productCode], warehouse?.productReservedQuantity?.[productCode]];
  return held == null || reserved == null ? undefined : roundQuantity(held - reserved);
}

/** How much of each product the list asks for: its lines draw on the same stock. */
export const neededOf = (details: UnsavedPickList) => new Map(getListItems(details).map(({ productCode, quantity }) => [productCode, quantity]));

export const hasSufficientQuantities = (details: UnsavedPickList, warehouse: WarehouseProducts) =>
  [...neededOf(details)].every(([productCode, quantity]) => quantity <= (availableIn(warehouse, productCode) ?? Number.NEGATIVE_INFINITY));

export function newPickList(details: UnsavedPickList, warehouse: WarehouseProducts, sequenceNumber: string | undefined, shipByDate: string): UnsavedPickList {
  const status = picking.ready;
  const untouched = { status, insufficientQuantity: false, packedQuantity: 0, pickedQuantity: 0, picked: false, warehouse };
  const ppsDocuments = details.ppsDocuments?.map((document) => ({
    ...document,
    status,
    shipByDate,
    ppsDocumentItems: document.ppsDocumentItems?.map((line) => ({ ...line, ...untouched, availableQuantity: availableIn(warehouse, line.productCode) ?? 0 })),
  }));
  return { ...details, status, picklistStatus: status, sequenceNumber, barcodeScanner: false, warehouse, ppsDocuments };
}
