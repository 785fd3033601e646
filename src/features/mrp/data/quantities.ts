/*
 * Does the arithmetic on materials, warehouses and reservations that the rest of MRP builds on.
 * Amounts may be numbers, typed texts or missing, so sums go through toQuantity and are rounded by
 * sumOf, which also takes a missing list as 0. A material's allotted amount has two parts, its own
 * warehouse entries and those of its substitutes, and the functions differ mainly in which part
 * they count. The functions keep no state and leave their arguments unchanged.
 */
import { getFormattedDecimalVal, roundQuantity } from '@/core/format/quantity';
import type { WarehouseStock } from '@/features/product/data/Warehouse';
import type { AvailableWarehouse, Material, ProductShortInfo, Quantity, QuantityDetails, WarehouseAllocation, WorkOrder } from './records';

type List<Item> = readonly Item[] | null | undefined;

/** Nothing counts as 0, and a text as the number that it begins with. */
export const toQuantity = (value: Quantity) => (typeof value === 'number' ? value : Number.parseFloat(value || '0') || 0);

/**
 * The rounding comes once, after adding: '2.5', null and 1 are added up to 3.5 first.
 */
export const sumOf = <Item>(items: List<Item>, quantityOf: (item: Item) => Quantity) =>
  roundQuantity((items ?? []).reduce((total, item) => total + toQuantity(quantityOf(item)), 0));

export const lineTotal = (entries: List<WarehouseAllocation>) => sumOf(entries, ({ quantity }) => quantity);
const ownTotal = (item?: Material) => lineTotal(item?.warehouseInventoryData);
/**
 * Goes one level deep: a substitute counts with its own entries, not with substitutes of its own.
 */
const substitutesTotal = (item?: Material) => sumOf(item?.productSubstitutesDetails, ownTotal);
const total = (item?: Material) => roundQuantity(ownTotal(item) + substitutesTotal(item));

export const getProductInfoByCode = <Info extends ProductShortInfo>(code: string, products: List<Info>) => products?.find(({ pid }) => pid === code);
export const getProductTrackingType = (code: string, products: List<ProductShortInfo>) => getProductInfoByCode(code, products)?.advancedTracking;

/**
 * Only an explicit false makes a warehouse inactive; a missing flag counts as active.
 */
const isActive = ({ active }: WarehouseStock) => active !== false;
export const getWarehouseInfo = (code: string | null | undefined, warehouses: List<WarehouseStock>) =>
  warehouses?.find((warehouse) => warehouse.code === code && isActive(warehouse));

/**
 * With 10 planned, 3 allotted and 5 from substitutes this gives 10 required and 8 allotted, where
 * the variant below gives 5 and 3. The difference is 2 either way, so the two must not be mixed in
 * one comparison.
 */
export const getWOItemQuantityDetails = (item?: Material): QuantityDetails => ({
  totalRequiredQuantity: toQuantity(item?.plannedQuantity),
  totalAllocatedQuantity: total(item),
});

/** The material alone: what its substitutes cover is no longer required. */
export const getWOItemWithSubstituteQuantityDetails = (item?: Material): QuantityDetails => ({
  totalRequiredQuantity: roundQuantity(toQuantity(item?.plannedQuantity) - substitutesTotal(item)),
  totalAllocatedQuantity: ownTotal(item),
});

/**
 * Adds up amounts of different products, so equal totals don't prove that each line is covered: 1
 * too many on one line hides 1 missing on another.
 */
export const getWOQuantityDetails = (workOrder?: WorkOrder): QuantityDetails => ({
  totalRequiredQuantity: sumOf(workOrder?.workOrderItems, ({ plannedQuantity }) => plannedQuantity),
  totalAllocatedQuantity: sumOf(workOrder?.workOrderItems, total),
});

export const getWOItemWarehouseInvOnlyQty = (item?: Material) => getFormattedDecimalVal(ownTotal(item));
export const getWOItemSubstituteQty = (item?: Material) => getFormattedDecimalVal(substitutesTotal(item));
export const getWOItemWarehouseInvQty = (item?: Material) => getFormattedDecimalVal(total(item));

/**
 * Product and warehouse must both match, whereas the next function counts all that the material
 * has reserved in the warehouse, whatever the product.
 */
export const getWOItemReservedQty = (item: Pick<Material, 'reservedQuantitiesData'> | undefined, productCode?: string, warehouseCode?: string) =>
  sumOf(item?.reservedQuantitiesData, (held) => (held.productCode === productCode && held.warehouseCode === warehouseCode ? held.reservedQuantity : 0));

export const getMultiWarehouseItemReserveQty = (warehouseCode: string | undefined, item?: Material) =>
  sumOf(item?.reservedQuantitiesData, (held) => (held.warehouseCode === warehouseCode ? held.reservedQuantity : 0));

/** A reservation of 0 holds nothing, and doesn't count. */
export const isMultiWarehouseItemDataInReserveQty = (warehouseCode: string | undefined, item?: Material) =>
  item?.reservedQuantitiesData?.find((held) => held.warehouseCode === warehouseCode && toQuantity(held.reservedQuantity) > 0);

/**
 * A row may not go below what is reserved in its warehouse: with 4 reserved, '3' fails and '4'
 * passes. Rows are compared one by one, not added up by warehouse, and a missing list passes.
 */
export const checkValidMultiWarehouseItemReserveQty = (item: Material | undefined, rows: List<WarehouseAllocation>) =>
  !rows?.some(({ warehouseCode, quantity }) => toQuantity(quantity) < getMultiWarehouseItemReserveQty(warehouseCode, item));

export function getAvailableWarehouses(productCode: string, warehouses: List<WarehouseStock>): AvailableWarehouse[] {
  return (warehouses ?? []).filter(isActive).flatMap(({ id, name, primary, code, productAvailableQuantity, productReservedQuantity }) => {
    // Reserved pieces are taken off first: 9 less 2 reserved leaves 7. A warehouse left with 0 or
    // less is dropped, so the callers see positive amounts only.
    const availableQuantity = roundQuantity((productAvailableQuantity?.[productCode] ?? 0) - (productReservedQuantity?.[productCode] ?? 0));
    return availableQuantity > 0 ? { wid: id, availableQuantity, name, primary, code } : [];
  });
}

export const getWarehouseAvailableProdQty = (productCode: string, warehouses: List<WarehouseStock>) =>
  sumOf(getAvailableWarehouses(productCode, warehouses), ({ availableQuantity }) => availableQuantity);

/**
 * An order with an empty list of items gives true, as there is none without entries, but a missing
 * list gives false.
 */
export const hasWOItemsInventoryData = (workOrder?: WorkOrder) => !!workOrder?.workOrderItems?.every((item) => item.warehouseInventoryData?.length);

/**
 * Makes a new entry and empties its tracking data, so that no serials or batches are carried over.
 */
export const getMultipleWarehouseProductObjData = ({ quantity, warehouseCode, warehouseName }: WarehouseAllocation): WarehouseAllocation => ({
  quantity,
  warehouseCode,
  warehouseName,
  advancedTrackingData: [],
});
