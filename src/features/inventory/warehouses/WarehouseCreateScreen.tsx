/*
 * Opens the warehouse form empty and reports a successful save to the route's onCreated.
 */
import type { ScreenProps } from '@/core/navigation/routes';
import { WarehouseCreateScreenView } from './WarehouseCreateScreenView';

export function WarehouseCreateScreen({ route: { params } }: ScreenProps<'WarehouseCreateScreen'>) {
  return <WarehouseCreateScreenView onSaved={params.onCreated} />;
}
