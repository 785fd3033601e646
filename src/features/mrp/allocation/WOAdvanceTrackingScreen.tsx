/*
 * Allocates batches if `type` is exactly 'BATCH', and serial numbers for everything else, a
 * missing type included.
 */
import type { ScreenProps } from '@/core/navigation/routes';
import { AllocationScreen } from './AllocationScreen';

export function WOAdvanceTrackingScreen({ route: { params } }: ScreenProps<'WOAdvanceTrackingScreen'>) {
  return <AllocationScreen kind={params.type === 'BATCH' ? 'batch' : 'serial'} params={params} />;
}
