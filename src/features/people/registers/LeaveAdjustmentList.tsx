/*
 * Shows the leave adjustments in the common register list, which is read-only unless the route's
 * `hasAdminAccess` is set.
 */
import type { ScreenProps } from '@/core/navigation/routes';
import { RegisterList } from './RegisterList';
import { adjustments } from './registers';

export default function LeaveAdjustmentList({ route }: ScreenProps<'LeaveAdjustmentList'>) {
  return <RegisterList register={adjustments} readOnly={!route.params.hasAdminAccess} />;
}
