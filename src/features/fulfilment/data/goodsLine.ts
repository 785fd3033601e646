import { roundQuantity, sumQuantities, toAmount } from '@/core/format/quantity';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import type { DocumentLine, LineUnit } from '@/features/documents/data/DocumentLine';
import { type GoodsRecordLine, type GoodsSide, goodsSides, type WarehouseShare } from '@/features/documents/data/GoodsSide';
import { stillEntered, toBaseUnits } from '@/features/documents/data/lines/quantities';
import { isValidTrackingType, type TrackingEntry } from '@/features/product/data/tracking';
import type { WarehouseProducts } from './PickPackShip';

/** A line of the fulfilment or goods receipt that is being entered. */
export interface GoodsLine extends GoodsRecordLine {
  documentItemCode: string;
  productCode: string;
  /** What is still to be moved. */
  pendingQuantity: number;
  quantityRequired: number;
  uomQuantityRequired?: number;
  advancedTracking?: string | null;
  advancedTrackingMetaData: TrackingEntry[];
  isQuickCommit: boolean;
  /** Only once the user has split it. */
  warehouseInventoryData?: WarehouseShare[];
  unitPrice?: number;
  availableQuantity?: number;
  /** What all warehouses hold. */
  availableProductQuantity?: number;
  linkedPIItemCode?: string;
}

/** What differs between sending goods out and taking them in. */
export interface Direction extends GoodsSide {
  isFulfillment: boolean;
  /** What a document's line has moved so far. */
  doneOf(line: DocumentLine): number;
}

export const directions = {
  sales: {
    ...goodsSides.sales,
    isFulfillment: true,
    doneOf: (line) => toAmount(line.quantityFulfilled) || toAmount(line.fulfilledQuantity),
  },
  purchase: {
    ...goodsSides.purchase,
    isFulfillment: false,
    doneOf: (line) => toAmount(line.receivedQuantityInOrder) || toAmount(line.receivedQuantityInBills),
  },
} satisfies Record<string, Direction>;

/** Stands for an emptied quantity box. */
export const noQuantity = -1;

/** Quantities are shown and compared with two decimals at most. */
export const toHundredths = (quantity: number) => Number(quantity.toFixed(2));

/** They are sent so too, unless the line has a unit of its own: of a box of 12, one piece is 0.083333, and twelve must make a box. */
export const sentQuantity = ({ documentUOMSchemaDefinition: unit }: Pick<GoodsLine, 'documentUOMSchemaDefinition'>, quantity: number) =>
  unit ? roundQuantity(quantity) : toHundredths(quantity);

export const toDocumentUnit = (quantity: number, unit?: LineUnit | null) =>
  roundQuantity((quantity * (unit?.sinkConversionFactor || 1)) / (unit?.sourceConversionFactor || 1));

/** A quantity in base units, and in the line's own unit where that is another one: "24 (2 Box)". */
export function inBothUnits(quantity: number, unit?: LineUnit | null) {
  const isOther = unit && toDocumentUnit(1, unit) !== 1;
  const text = (counted: number) => withOwnPoint(toHundredths(counted));
  return isOther ? `${text(quantity)} (${text(toDocumentUnit(quantity, unit))} ${unit.name})` : text(quantity);
}

export const isTracked = (line: GoodsLine) => isValidTrackingType(line.advancedTracking);

interface Shipping {
  isDropShip: boolean;
}

/** Serials or batches are assigned, and no quantity is typed. */
export const goesByEntries = (line: GoodsLine, { isDropShip }: Shipping) => isTracked(line) && !isDropShip;

export const isStocked = (line: GoodsLine) => line.productType !== 'NONTRACKED';

/** What is pending, in the unit in which the user counts. */
export const shownPending = (line: GoodsLine) => toHundredths(line.documentUOMSchemaDefinition ? toAmount(line.uomPendingQuantity) : line.pendingQuantity);

/** What the user has entered, in that unit. */
export const enteredOf = (line: GoodsLine, side: GoodsSide) => toAmount(line[line.documentUOMSchemaDefinition ? side.unitDoneKey : side.doneKey]);

/** All warehouses together, reserved units included. */
export function availableOf(productCode: string, warehouses: WarehouseProducts[]) {
  return roundQuantity(warehouses.reduce((total, warehouse) => total + Math.max(0, toAmount(warehouse.productAvailableQuantity?.[productCode])), 0));
}

/** What the quantity box holds after a text was typed; nothing for a text that is no number. */
export function cleanQuantity(typed: string) {
  const text = typed.replace(/[-\s#*;,<>{}[\]\\/]/g, '');
  if (!/^\d*\.?\d*$/.test(text)) return undefined;
  return /\.\d{3}/.test(text) ? String(toHundredths(Number(text))) : text;
}

/** The line's fields for the text of its box. All that is shown as pending is all that is pending, however the unit rounds. */
export function typedQuantity(line: GoodsLine, side: GoodsSide, text: string): Partial<GoodsLine> {
  const quantity = /\d/.test(text) ? Number(text) : noQuantity;
  const unit = line.documentUOMSchemaDefinition;
  if (!unit) return { [side.doneKey]: quantity };
  const base = quantity === shownPending(line) ? line.pendingQuantity : roundQuantity(toBaseUnits(quantity, unit));
  return { [side.unitDoneKey]: quantity, [side.doneKey]: quantity === noQuantity ? noQuantity : base };
}

/** The line's fields for so many base units. */
export function baseQuantity({ documentUOMSchemaDefinition: unit }: GoodsLine, side: GoodsSide, quantity: number): Partial<GoodsLine> {
  return { [side.doneKey]: quantity, ...(unit && { [side.unitDoneKey]: toDocumentUnit(quantity, unit) }) };
}

/** As with a typed quantity, all that is shown as pending is all that is pending: the largest share then takes the rest. */
export function splitOver(line: GoodsLine, side: GoodsSide, shares: WarehouseShare[]): Partial<GoodsLine> {
  const entered = sumQuantities(shares.map(({ quantity }) => quantity));
  const takesAll = !!line.documentUOMSchemaDefinition && entered === toHundredths(line.pendingQuantity);
  const rest = takesAll ? line.pendingQuantity - entered : 0;
  const largest = shares.reduce<WarehouseShare | undefined>((most, share) => (toAmount(share.quantity) > toAmount(most?.quantity) ? share : most), undefined);
  const warehouseInventoryData = rest
    ? shares.map((share) => (share === largest ? { ...share, quantity: roundQuantity(toAmount(share.quantity) + rest) } : share))
    : shares;
  return { ...baseQuantity(line, side, roundQuantity(entered + rest)), warehouseInventoryData };
}

/** The line's entries after a scan: those of the scanner's list, with the quantities that they had. */
export function mergeScanned({ advancedTracking, advancedTrackingMetaData: had }: GoodsLine, scanned?: TrackingEntry[]) {
  if (!scanned?.length) return had;
  const usual = advancedTracking === 'SERIAL' ? 1 : 0;
  // A batch can lie in several warehouses.
  const liesElsewhere = (one: TrackingEntry, other: TrackingEntry) =>
    advancedTracking !== 'SERIAL' && !!one.warehouseCode && !!other.warehouseCode && one.warehouseCode !== other.warehouseCode;
  return scanned.map((entry) => {
    const before = had.find((held) => held.serialBatchNumber === entry.serialBatchNumber && !liesElsewhere(held, entry));
    return { ...(before ?? entry), qtyToFulfil: toAmount(before?.qtyToFulfil) || usual, committingValue: before?.committingValue || usual };
  });
}

/**
 * The entered lines, over what is pending of the document now: no more than that stays entered, and nothing that an own try has
 * moved. Where serials or batches are assigned, all of it is what they are assigned to, and the user says which ones go.
 * The lines are those that the document has now.
 */
export function overPending(lines: GoodsLine[], latest: GoodsLine[], movement: GoodsSide & Shipping, isOwn = false): GoodsLine[] {
  return latest.map((newest) => {
    const line = lines.find(({ documentItemCode }) => documentItemCode === newest.documentItemCode);
    if (!line) return newest;
    const { pendingQuantity, quantityRequired, uomPendingQuantity = 0, uomQuantityRequired = 0 } = newest;
    const renewed = {
      ...line,
      pendingQuantity,
      quantityRequired,
      ...(line.documentUOMSchemaDefinition && { uomPendingQuantity, uomQuantityRequired }),
    };
    const since = roundQuantity(line.pendingQuantity - pendingQuantity);
    if (goesByEntries(line, movement)) {
      const advancedTrackingMetaData = isOwn && since > 0 ? [] : line.advancedTrackingMetaData;
      return {
        ...renewed,
        advancedTrackingMetaData,
        [movement.doneKey]: pendingQuantity,
        [movement.unitDoneKey]: line.documentUOMSchemaDefinition && uomPendingQuantity,
      };
    }
    const entered = enteredOf(line, movement);
    const sinceInUnit = line.documentUOMSchemaDefinition ? toAmount(line.uomPendingQuantity) - toAmount(uomPendingQuantity) : since;
    const still = toHundredths(stillEntered(entered, { since: sinceInUnit, left: shownPending(renewed), isOwn }));
    if (entered <= 0 || still >= toHundredths(entered)) return renewed;
    const lowered = typedQuantity(renewed, movement, String(Math.max(0, still)));
    const shares = line.warehouseInventoryData && withinPending(line.warehouseInventoryData, toHundredths(toAmount(lowered[movement.doneKey])));
    return { ...renewed, ...(shares?.length ? splitOver(renewed, movement, shares) : { ...lowered, warehouseInventoryData: undefined }) };
  });
}

/** The first warehouses keep their shares, as far as they go. */
function withinPending(shares: WarehouseShare[], pending: number) {
  let left = pending;
  return shares.flatMap((share) => {
    const quantity = Math.min(toAmount(share.quantity), left);
    left = roundQuantity(left - quantity);
    return quantity > 0 ? [{ ...share, quantity }] : [];
  });
}

/** The entries as the line keeps them once they are assigned. */
export function assignedEntries(line: GoodsLine, direction: Direction, entries: TrackingEntry[], warehouseCode?: string): TrackingEntry[] {
  return entries.map((entry) => {
    const quantity = toAmount(entry.qtyToFulfil);
    const received = !direction.isFulfillment && { batchSize: quantity, acquiredCost: roundQuantity(quantity * toAmount(line.unitPrice)) };
    return { ...entry, qtyToFulfil: quantity, committingValue: quantity, warehouseCode: entry.warehouseCode || warehouseCode, ...received };
  });
}
