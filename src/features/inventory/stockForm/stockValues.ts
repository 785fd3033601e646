/*
 * Holds the values of the stock forms and the steps that derive new ones from them. Most functions
 * return just the fields that change, to be spread over the present values, and they leave their
 * input untouched. Quantities come from the warehouse's own figures, looked up by product ID, so
 * items and lines must be rebuilt when the warehouse or its stock changes.
 */
import { asDay, fromDatePickerFormat } from '@/core/format/dates';
import { roundQuantity, toAmount } from '@/core/format/quantity';
import type { ChosenPlace } from '@/features/product/data/rowRackBin';
import type { WarehouseStock } from '@/features/product/data/Warehouse';
import type { PricedProduct, StockProductEntry, WarehouseProduct } from '../data/StockProductEntry';
import type { ScannedProduct, StoredItem } from '../data/stockRecords';
import type { Direction } from '../data/stockTypes';
import { type LinePatch, newLine } from '../stockLine/lineRules';

/** What the three forms hold; each uses a part of it. */
export interface StockValues {
  warehouses: WarehouseStock[];
  /**
   * The products on offer across warehouses; inWarehouse narrows them down to items.
   */
  products: PricedProduct[];
  /** The products of `warehouse`. */
  items: WarehouseProduct[];
  date: Date;
  /** A transfer's source. */
  warehouse?: WarehouseStock;
  /**
   * Belongs to warehouse, as destinationPlace belongs to destination, and has to be emptied when
   * that one changes.
   */
  place: ChosenPlace;
  destination?: WarehouseStock;
  destinationPlace: ChosenPlace;
  direction?: Direction;
  reason?: string;
  notes: string;
  lines: StockProductEntry[];
}

/**
 * A function and not a constant, so that the date is taken when a form starts and forms don't
 * share lists.
 */
export const emptyValues = (): StockValues => ({
  warehouses: [],
  products: [],
  items: [],
  date: asDay(),
  place: {},
  destinationPlace: {},
  notes: '',
  lines: [],
});

/**
 * Also a type guard: after it a caller can use the warehouse without a further check for
 * undefined.
 */
export const hasRows = (warehouse?: WarehouseStock): warehouse is WarehouseStock => !!warehouse?.warehouseRowInfos?.length;
export const withCode = (warehouses: WarehouseStock[], code?: string | null) => warehouses.find((warehouse) => warehouse.code === code);
/**
 * The first ten characters are the day, so 2026-01-31T08:00 is read as 2026-01-31 and its time is
 * dropped.
 */
export const storedDay = (text?: string) => fromDatePickerFormat(text?.slice(0, 10));
/**
 * The lookup allows for a missing warehouse, stock table or product, and the result goes through
 * toAmount and roundQuantity.
 */
const heldBy = (warehouse: WarehouseStock | undefined, pid = '') => roundQuantity(toAmount(warehouse?.productAvailableQuantity?.[pid]));

/** The form in this warehouse: with its products, without lines, and without the place of another one. */
export function inWarehouse({ products, place, warehouse: former }: StockValues, warehouse?: WarehouseStock): Partial<StockValues> {
  const held = warehouse?.productAvailableQuantity ?? {};
  // The test is for the key and not the amount, so a product with a quantity of 0 stays on offer
  // while one the warehouse does not list is left out.
  const items = products
    .filter(({ pid }) => pid in held)
    .map((product) => ({ ...product, id: product.pid, title: product.name, availableQuantity: heldBy(warehouse, product.pid) }));
  // Choosing the same warehouse again keeps the place, but the lines are emptied in either case.
  return { warehouse, items, lines: [], place: warehouse?.code === former?.code ? place : {} };
}

/** The same lines over what the warehouses hold now. */
export function overStock({ warehouse, destination, items, lines }: StockValues, warehouses: WarehouseStock[]): Partial<StockValues> {
  // A source that is gone from the new list is kept as it was, so the form doesn't lose it. A
  // destination that is gone becomes undefined.
  const source = withCode(warehouses, warehouse?.code) ?? warehouse;
  // Works for items and lines alike and replaces just the available quantity, so what was typed on
  // a line stays.
  const renewed = <Row extends { pid?: string; availableQuantity?: number }>(rows: Row[]) =>
    rows.map((row) => ({ ...row, availableQuantity: heldBy(source, row.pid) }));
  return { warehouses, warehouse: source, destination: withCode(warehouses, destination?.code), items: renewed(items), lines: renewed(lines) };
}

export const toDestination = (values: StockValues, destination?: WarehouseStock): Partial<StockValues> => ({
  destination,
  destinationPlace: destination?.code === values.destination?.code ? values.destinationPlace : {},
});

/** The warehouse of the last scanned product: the primary one, unless it names another. */
export function homeOf(warehouses: WarehouseStock[], scanned: ScannedProduct[]) {
  // If the products name different warehouses, the last one decides for them all.
  const code = scanned.at(-1)?.inventory?.warehouseCode;
  // A named warehouse that is not in the list gives undefined; the primary one stands in just when
  // no code is given.
  return code ? withCode(warehouses, code) : warehouses.find(({ primary }) => primary);
}

export function scannedLines(scanned: ScannedProduct[], products: PricedProduct[], warehouse?: WarehouseStock): StockProductEntry[] {
  // A unit value on the scanned product goes before its purchase price, even when it is 0.
  // Tracking is looked up in the loaded products and is NONE for one not found there.
  return scanned.map(({ productId, name, perUnitValue, purchasePrice }) =>
    newLine({
      pid: productId,
      name,
      availableQuantity: heldBy(warehouse, productId),
      unitPrice: toAmount(perUnitValue ?? purchasePrice),
      advancedTracking: products.find(({ pid }) => pid === productId)?.advancedTracking ?? 'NONE',
    }),
  );
}

/**
 * A quantity of 0 becomes an empty field, the same as a missing one.
 */
export const storedCount = (quantity?: number) => (quantity ? String(quantity) : '');

/**
 * The extra fields are spread last, so a caller can override quantity or count. Unlike the count,
 * a stored price of 0 is kept as "0".
 */
export function storedLine({ productVariantCode: pid, productName: name, quantity, perUnitValue }: StoredItem, warehouse?: WarehouseStock, more?: LinePatch) {
  return newLine({
    pid,
    name,
    availableQuantity: heldBy(warehouse, pid),
    physicalCount: storedCount(quantity),
    perUnitValue: String(perUnitValue ?? ''),
    ...more,
  });
}
