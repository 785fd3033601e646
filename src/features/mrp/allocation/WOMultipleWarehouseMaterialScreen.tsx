/*
 * Shows the shared allocation screen for warehouses, with the route's parameters passed on
 * unchanged.
 */
import type { ScreenProps } from '@/core/navigation/routes';
import { AllocationScreen } from './AllocationScreen';

export function WOMultipleWarehouseMaterialScreen({ route }: ScreenProps<'WOMultipleWarehouseMaterialScreen'>) {
  return <AllocationScreen kind="warehouse" params={route.params} />;
}
