/*
 * Pairs each product with the substitute that the item already holds, matched by
 * `documentSequenceCode`, and keeps the order of the products; a held substitute without such a
 * product gets no row.
 */
import type { ProductShortInfo } from '@/features/product/data/productLookUps';
import type { WarehouseStock } from '@/features/product/data/Warehouse';
import { getWarehouseInfo } from '../data/quantities';
import type { SubstituteMaterial, WorkOrderItem } from '../data/records';

/** One record for each allowed product: the one that the item holds, or an empty one. */
export function substituteRows(item: WorkOrderItem, products: ProductShortInfo[], warehouses: WarehouseStock[], productQuantity: number) {
  return products.map(({ pid, documentSequenceCode, type, advancedTracking, inventoryPrice, warehouseCode }): SubstituteMaterial => {
    const held = item.productSubstitutesDetails?.find((substitute) => substitute.documentSequenceCode === documentSequenceCode);
    // An empty source warehouse code counts as missing and gives way to the product's.
    const warehouse = getWarehouseInfo(held?.sourceWarehouseCode || warehouseCode, warehouses);
    const current = { type, advancedTracking, warehouseName: warehouse?.name, productQuantity };
    // `current` comes after `held`, so fresh product data wins while quantities and reservations
    // stay.
    if (held) return { ...held, ...current, warehouseCode };
    // Without a known warehouse the new record has no entry at all.
    return {
      ...current,
      documentSequenceCode,
      productCode: pid,
      inventoryPrice: inventoryPrice ?? 0,
      warehouseInventoryData: warehouse ? [{ warehouseCode: warehouse.code, warehouseName: warehouse.name, quantity: 0, advancedTrackingData: [] }] : [],
      reservedQuantitiesData: [],
    };
  });
}
