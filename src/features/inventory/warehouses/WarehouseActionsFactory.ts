/*
 * Turns a warehouse's state and the user's rights into sections for SectionsOptionsAlert. The
 * state picks the actions, titles gives their texts, and each option calls the handler of the same
 * name with the warehouse.
 */
import { strings } from '@/core/localisation/strings';
import { hasPermissionFor, PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import type { Warehouse } from '@/features/product/data/Warehouse';
import type { OptionsSection } from './SectionsOptionsAlert';

/**
 * The values are keys for strings(). The action type comes from the names on the left, so a new
 * action here also demands a handler from the callers of getOptions.
 */
const titles = { markAsPrimary: 'warehouse_item_primary', edit: 'Edit', activate: 'activate', deactivate: 'deactivate', delete: 'delete' } as const;
export type WarehouseActionType = keyof typeof titles;

function getSections({ active, primary }: Warehouse): { title: 'select_option' | 'mark_as'; actions: WarehouseActionType[] }[] {
  if (primary || !active) return [{ title: 'select_option', actions: ['activate'] }];
  return [
    { title: 'select_option', actions: ['edit', 'deactivate'] },
    { title: 'mark_as', actions: ['markAsPrimary'] },
  ];
}

/** What the sheet offers for a warehouse in its state. Without the right to edit, its sections are empty. */
export function getOptions(warehouse: Warehouse, handlers: Record<WarehouseActionType, (warehouse: Warehouse) => void>): OptionsSection[] {
  // Read on each call, not once at start. Without the right the sections keep their titles and
  // lose only their options.
  const mayEdit = hasPermissionFor(PERMISSIONS_BY_MODULE.WAREHOUSE.EDIT);
  return getSections(warehouse).map(({ title, actions }) => ({
    title: strings(title),
    options: mayEdit ? actions.map((action) => ({ title: strings(titles[action]), action: () => handlers[action](warehouse) })) : [],
  }));
}
