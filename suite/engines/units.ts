/*
 * Keeps the units of measure of each tenant, with ways to add one and to find one by name.
 */
import type { Store } from './store';

export interface Unit {
  name: string;
  description?: string;
  isSystemGenerated: boolean;
  isDefault: boolean;
  active: boolean;
  deleted: boolean;
}

/** The units that every organisation has, in the order of their ids. */
export const systemUnitIds = { HOUR: 1, UNIT: 2, KG: 3, PIECES: 4, NA: 5, BOX: 6, METER: 7, DEFAULT: 8 } as const;

export const unitsOf = (records: Store, tenantId: number) => records.collection<Unit>('units', tenantId);

/**
 * The given fields come last, so a caller can override each default, as for a system unit.
 */
export function addUnit(records: Store, tenantId: number, fields: Pick<Unit, 'name'> & Partial<Unit>) {
  return unitsOf(records, tenantId).add({ isSystemGenerated: false, isDefault: false, active: true, deleted: false, ...fields });
}

/**
 * Case and outer spaces do not matter: " kg " finds "KG". Of two equal names the newer wins, as
 * rows run newest first.
 */
export const unitCalled = (records: Store, tenantId: number, name: string) =>
  unitsOf(records, tenantId).rows.find((unit) => unit.name.trim().toLowerCase() === name.trim().toLowerCase());
