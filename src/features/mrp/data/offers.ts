import { answered, noneIfRefused, type Result } from '@/core/network/result';
import type { MRPRepository } from './MRPRepository';
import { getProductInfoByCode } from './quantities';
import { type Material, type ProductShortInfo, type StockData, type TrackingRecord, WOItemClickType, type WorkOrder } from './records';
import { stockFor } from './reservations';
import { getProductAdvanceTrackingData } from './tracking';

/** An unknown product counts as tracked. */
export const isTracked = (product?: ProductShortInfo) => product?.advancedTracking !== 'NONE';

/** What a material or a substitute of this work order can be given, and how. Without `opens` it is counted in its one warehouse entry. */
export function offerFor(workOrder: WorkOrder, material: Material, { warehouseProducts, productShortInfo, advanceTrackingData }: StockData) {
  const productData = getProductInfoByCode(material.productCode, productShortInfo);
  const stock = stockFor(workOrder, material, warehouseProducts, getProductAdvanceTrackingData(material.productCode, advanceTrackingData)?.data);
  const entries = material.warehouseInventoryData ?? [];
  const liesAtItsEntry = entries.length === 1 && stock.availableWarehouses.every(({ code }) => code === entries[0]?.warehouseCode);
  const untracked = liesAtItsEntry ? undefined : WOItemClickType.MULTIPLE_WAREHOUSE;
  return { ...stock, material, productData, opens: isTracked(productData) ? WOItemClickType.SCANNER : untracked };
}

export type Offer = ReturnType<typeof offerFor>;

/** The serials and batches of those products that have any, or the first failure. One product's refusal holds up no other. */
export async function getTrackingRecords(repository: MRPRepository, products: ProductShortInfo[]): Promise<Result<TrackingRecord[]>> {
  const tracked = products.filter(isTracked);
  const answers = (await repository.getAllAdvanceTrackingData(tracked)).map((answer) => noneIfRefused(answer, []));
  const failed = answers.find((answer) => !answer.success);
  return failed ?? answered(tracked.map(({ pid }, place) => ({ productCode: pid, data: answers[place]?.data ?? [] })));
}
