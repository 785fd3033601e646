import { getDateInDDMMYYYYFormat } from '@/core/format/dates';
import { sumQuantities, toAmount } from '@/core/format/quantity';
import type { TextKey } from '@/core/localisation/strings';
import { calculateAssignedQty } from '@/features/product/data/tracking';
import {
  availableOf,
  baseQuantity,
  type Direction,
  type GoodsLine,
  goesByEntries,
  isStocked,
  isTracked,
  sentQuantity,
  shownPending,
  toDocumentUnit,
  toHundredths,
} from './goodsLine';
import { type GoodsRequest, linesIn } from './goodsRequest';
import type { WarehouseProducts } from './PickPackShip';

/** What the form holds. */
export interface GoodsEntry {
  date: Date;
  lines: GoodsLine[];
  warehouses: WarehouseProducts[];
}

/** Which way the goods go. Those of a drop shipment get no serials or batches. */
export interface Movement extends Direction {
  isDropShip: boolean;
}

export interface GoodsFault {
  text: TextKey;
  /** The line at fault, if it is one. */
  productName?: string;
}

/** The stock of the line's product doesn't suffice for all lines that ask for it. */
export const isShort = ({ productCode }: GoodsLine, { lines, warehouses }: GoodsEntry) =>
  sumQuantities(lines.map((line) => (line.productCode === productCode ? line.quantityRequired : 0))) > availableOf(productCode, warehouses);

/** Where goods come from or go to, unless a line says otherwise. */
export const usualWarehouse = (warehouses: WarehouseProducts[]) => warehouses.find(({ primary }) => Number(primary) === 1) ?? warehouses[0];

/** In base units. */
const quantityOf = (line: GoodsLine, movement: Movement) =>
  goesByEntries(line, movement) ? calculateAssignedQty(line.advancedTrackingMetaData) : sentQuantity(line, toAmount(line[movement.doneKey]));

/** A receipt leaves out the lines whose serials or batches weren't entered. */
const linesToSend = (lines: GoodsLine[], movement: Movement) =>
  lines.filter((line) => movement.isFulfillment || !isTracked(line) || line.advancedTrackingMetaData.length > 0);

/** All that the user is told before the entry can be saved. */
export function faultsOf(entry: GoodsEntry, movement: Movement, allowNegativeInventory = false): GoodsFault[] {
  const lines = linesToSend(entry.lines, movement);
  const emptied = lines.find((line) => quantityOf(line, movement) < 0);
  if (emptied || (!lines.length && !movement.isFulfillment)) return [{ text: 'quantity_should_not_be_empty', productName: emptied?.productName }];
  if (lines.every((line) => !quantityOf(line, movement))) return [{ text: 'all_quantities_can_not_be_zero' }];
  const stock = new Map(lines.map(({ productCode }) => [productCode, availableOf(productCode, entry.warehouses)]));
  return lines.flatMap((line) => {
    const { productName, productCode, advancedTracking, pendingQuantity } = line;
    const moved = quantityOf(line, movement);
    const quantity = toHundredths(moved);
    const needsStock = movement.isFulfillment && isStocked(line) && !(allowNegativeInventory && advancedTracking === 'NONE');
    const faults: GoodsFault[] = [];
    // What one line takes is gone for the product's next one.
    const available = stock.get(productCode) ?? 0;
    stock.set(productCode, Math.max(0, available - moved));
    if (needsStock && quantity > toHundredths(available)) faults.push({ text: 'quantity_should_not_be_more_than_available', productName });
    // Of a box of 250, a piece too much shows only in pieces.
    const isBeyond = toHundredths(toDocumentUnit(moved, line.documentUOMSchemaDefinition)) > shownPending(line);
    if (quantity > toHundredths(pendingQuantity) || isBeyond) faults.push({ text: 'quantity_should_not_be_more_than_required', productName });
    return faults;
  });
}

/** The request that was loaded, with what the user has entered. */
export function goodsBody(request: GoodsRequest, entry: GoodsEntry, movement: Movement) {
  const date = { [movement.dateKey]: getDateInDDMMYYYYFormat(entry.date) };
  const warehouseCode = usualWarehouse(entry.warehouses)?.code;
  const lines = linesToSend(entry.lines, movement).map((line) => {
    const { advancedTrackingMetaData: entries, warehouseInventoryData: split, ...fields } = line;
    const quantity = quantityOf(line, movement);
    const pendingQuantity = sentQuantity(line, line.pendingQuantity);
    const usualShare = warehouseCode && !isTracked(line) ? [{ quantity, warehouseCode }] : [];
    return {
      ...fields,
      ...date,
      pendingQuantity,
      quantityRequired: pendingQuantity,
      ...(goesByEntries(line, movement) ? baseQuantity(line, movement, quantity) : { [movement.doneKey]: quantity }),
      availableProductQuantity: isStocked(line) ? availableOf(line.productCode, entry.warehouses) : undefined,
      warehouseCode: isTracked(line) || split?.length ? null : warehouseCode,
      warehouseInventoryData: split?.length ? split : usualShare,
      [movement.isFulfillment ? 'advancedTrackingFulfilmentData' : 'advancedTrackingMetaData']: entries,
    };
  });
  const ofFulfilments = movement.isFulfillment && { warehouseCode, fulfillmentType: movement.isDropShip ? ('DROP_SHIP' as const) : ('DEFAULT' as const) };
  return { ...request, ...date, ...ofFulfilments, [movement.linesKey]: lines };
}

export type GoodsBody = ReturnType<typeof goodsBody>;

/** Where the goods of a receipt come to. */
export const warehousesIn = (body: GoodsBody) =>
  linesIn(body).flatMap(({ warehouseCode, warehouseInventoryData, advancedTrackingMetaData }) => [
    warehouseCode,
    ...[...(warehouseInventoryData ?? []), ...(advancedTrackingMetaData ?? [])].map((share) => share.warehouseCode),
  ]);

/** The warehouses after so many units were built in one of them. */
export function withBuilt(warehouses: WarehouseProducts[], warehouseCode: string, productCode: string, quantity: number) {
  return warehouses.map((warehouse) => {
    if (warehouse.code !== warehouseCode) return warehouse;
    const held = warehouse.productAvailableQuantity;
    return { ...warehouse, productAvailableQuantity: { ...held, [productCode]: toAmount(held?.[productCode]) + quantity } };
  });
}
