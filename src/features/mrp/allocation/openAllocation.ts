/*
 * Turns an offer into route parameters and pushes the screen that its `opens` value asks for, with
 * a callback through which the result comes back.
 */
import type { ScreenProps } from '@/core/navigation/routes';
import type { Offer } from '../data/offers';
import { type AllocationResult, WOItemClickType } from '../data/records';
import type { AllocationParams } from '../routes';

/** Opens a line's batches, serials or warehouses. `onAllocated` is told only of a result that has entries. */
export function openAllocation(
  navigation: Pick<ScreenProps<'MaterialAllotmentsScreen'>['navigation'], 'push'>,
  { material, productData, availableWarehouses, advanceTrackingData, opens }: Offer,
  onAllocated: (result: AllocationResult) => void,
  more?: Pick<AllocationParams, 'barcode' | 'quantityDetails'>,
) {
  const onDone = (result: AllocationResult) => result.selectedItems?.length && onAllocated(result);
  const params = { ...more, productData, workOrderItem: material, availableWarehouses, onDone };
  // Only this value leads to batch or serial rows; every other one gets the warehouse rows, which
  // are sent neither a type nor tracking records.
  if (opens === WOItemClickType.SCANNER) navigation.push('WOAdvanceTrackingScreen', { ...params, type: productData?.advancedTracking, advanceTrackingData });
  else navigation.push('WOMultipleWarehouseMaterialScreen', params);
}
