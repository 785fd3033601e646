import { conflict } from '@/core/errors/conflicts';
import { strings } from '@/core/localisation/strings';
import { answered, noneIfRefused, type Result } from '@/core/network/result';
import type { Product } from './Product';
import { WarehouseApiClient } from './WarehouseApiClient';

/**
 * Fails where a product can't become tracked yet. The serials or batches of its stock are recorded in its own warehouse, so what
 * lies in another would have none: it could be neither sold nor moved, and tracking can't be switched off again.
 */
export async function checkTrackableStock({ productId }: Product, warehouseCode?: string | null): Promise<Result<unknown>> {
  const answer = noneIfRefused(await new WarehouseApiClient().getWarehousesByProducts([productId]), null);
  if (!answer.success) return answer;
  const warehouses = answer.data?.warehouses ?? [];
  const own = warehouses.find(({ code, primary }) => (warehouseCode ? code === warehouseCode : primary));
  const others = warehouses.filter((warehouse) => warehouse !== own && warehouse.productAvailableQuantity?.[productId]);
  if (!others.length) return answered(undefined);
  if (!own) return conflict(strings('warehouse_deactivated'));
  return conflict(strings('tracking_needs_one_warehouse', { warehouse: own.name, others: others.map(({ name }) => name).join(', ') }));
}
