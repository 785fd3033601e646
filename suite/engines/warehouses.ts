import { found, Refusal } from './refusal';
import type { Fields, Row, Store } from './store';

interface StoragePlace {
  code?: string;
  name: string;
}

export interface Warehouse extends Fields {
  name: string;
  active?: boolean;
  primary?: boolean;
  warehouseRowInfos?: StoragePlace[];
  warehouseRackInfos?: StoragePlace[];
  warehouseBinInfos?: StoragePlace[];
}

const levels = { warehouseRowInfos: 'ROW', warehouseRackInfos: 'RACK', warehouseBinInfos: 'BIN' } as const;

export const warehousesOf = (records: Store, tenantId: number) => records.collection<Warehouse>('warehouses', tenantId);

/** The one with this code or id; without one, the primary warehouse. */
export function warehouseIn(records: Store, tenantId: number, key?: string | number | null): Row<Warehouse> {
  const warehouses = warehousesOf(records, tenantId);
  return found(key ? warehouses.find(key) : warehouses.rows.find(({ primary }) => primary), 'This warehouse does not exist.');
}

/** One that goods may come into: from an inactive one nobody could move them on. */
export function openWarehouseIn(...asked: Parameters<typeof warehouseIn>) {
  const warehouse = warehouseIn(...asked);
  if (!warehouse.active) throw new Refusal(400, `${warehouse.name} is not active.`);
  return warehouse;
}

/** Adds one, or changes the one with this id. The first is the primary one. Codes are "WH-1", and "WH-1-ROW-1" for its places. */
export function saveWarehouse(records: Store, tenantId: number, sent: Warehouse, id?: string): Row<Warehouse> {
  const warehouses = warehousesOf(records, tenantId);
  const stored = id ? warehouseIn(records, tenantId, id) : undefined;
  if (!sent.name?.trim()) throw new Refusal(400, 'A warehouse needs a name.');
  if (warehouses.rows.some((other) => other !== stored && other.name === sent.name)) throw new Refusal(400, 'There is a warehouse with this name already.');
  const warehouse = stored ?? warehouses.add({ name: sent.name, active: true, primary: !warehouses.rows.length });
  Object.assign(warehouse, { name: sent.name, location: sent.location, code: `WH-${warehouse.id}` });
  for (const list of Object.keys(levels) as (keyof typeof levels)[]) {
    const places = sent[list] ?? [];
    let last = Math.max(0, ...[...(warehouse[list] ?? []), ...places].map(({ code }) => Number(code?.split('-').pop()) || 0));
    warehouse[list] = places.map((place) => ({ ...place, code: place.code ?? `${warehouse.code}-${levels[list]}-${++last}` }));
  }
  return warehouse;
}
