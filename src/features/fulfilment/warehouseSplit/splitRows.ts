import { roundQuantity, sumQuantities, toAmount } from '@/core/format/quantity';
import type { WarehouseShare } from '@/features/documents/data/GoodsSide';
import type { ChosenPlace } from '@/features/product/data/rowRackBin';
import type { WarehouseProducts } from '../data/PickPackShip';

/** What one warehouse gives or takes. */
export interface SplitRow {
  /** Stays for the row's life. */
  key: number;
  warehouseCode?: string;
  /** As typed; an empty text is 0. Absent once the warehouse was cleared, until a quantity is typed again. */
  quantity?: string;
  places: ChosenPlace;
}

export interface WarehouseOption {
  id: string;
  title: string;
}

/** What the warehouse holds of a product and hasn't set aside. */
export const freeQuantity = (warehouse: WarehouseProducts | undefined, productCode: string) =>
  roundQuantity(toAmount(warehouse?.productAvailableQuantity?.[productCode]) - toAmount(warehouse?.productReservedQuantity?.[productCode]));

/** Goods can arrive anywhere, but leave only where some are free. */
export function warehouseOptions(warehouses: WarehouseProducts[], productCode: string, isTypeFulfill?: boolean): WarehouseOption[] {
  return warehouses.filter((warehouse) => !isTypeFulfill || freeQuantity(warehouse, productCode) > 0).map(({ code, name }) => ({ id: code, title: name }));
}

export function newRow(rows: SplitRow[], options: WarehouseOption[]): SplitRow {
  const key = Math.max(-1, ...rows.map((row) => row.key)) + 1;
  return { key, warehouseCode: options.length === 1 ? options[0]?.id : undefined, quantity: '', places: {} };
}

export const allocatedIn = (rows: SplitRow[]) => sumQuantities(rows.map(({ quantity }) => quantity));

export function restoredRows(shares: (WarehouseShare & ChosenPlace)[]): SplitRow[] {
  return shares.map(({ warehouseCode, quantity, row, rack, bin }, key) => ({
    key,
    warehouseCode,
    quantity: String(quantity || ''),
    places: { row, rack, bin },
  }));
}

export function shareOf({ warehouseCode, quantity, places }: SplitRow): WarehouseShare & ChosenPlace {
  const { row, rack, bin } = places;
  const named = { rowCode: row?.code, rowName: row?.name, rackCode: rack?.code, rackName: rack?.name, binCode: bin?.code, binName: bin?.name };
  return { ...places, ...named, warehouseCode, quantity: toAmount(quantity) };
}

/** The rows, racks and bins at which the warehouse holds something; nothing where there is none. */
export function placesIn(warehouse?: WarehouseProducts) {
  const stocked = (warehouse?.rowRackBinProductAvailableQuantityDtos ?? []).filter(({ availableQuantity }) => toAmount(availableQuantity) > 0);
  const level = (name: keyof ChosenPlace) =>
    stocked.flatMap(({ [`${name}Code` as const]: code, [`${name}Name` as const]: title }) =>
      code && title ? { code, name: title, customData: `${title} (${code})` } : [],
    );
  const places = { warehouseRowInfos: level('row'), warehouseRackInfos: level('rack'), warehouseBinInfos: level('bin') };
  return Object.values(places).some((list) => list.length) ? places : undefined;
}
