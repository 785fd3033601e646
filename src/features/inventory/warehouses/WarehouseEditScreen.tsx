/*
 * Opens the same form filled with the route's warehouse and reports a save to onUpdated.
 */
import type { ScreenProps } from '@/core/navigation/routes';
import { WarehouseCreateScreenView } from './WarehouseCreateScreenView';

export function WarehouseEditScreen({ route: { params } }: ScreenProps<'WarehouseEditScreen'>) {
  return <WarehouseCreateScreenView warehouse={params.warehouse} onSaved={params.onUpdated} />;
}
