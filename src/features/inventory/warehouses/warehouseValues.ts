import { getCountryData, getCountryInfo } from '@/core/constants/countries';
import { withCountryName } from '@/core/format/address';
import { toAmount } from '@/core/format/quantity';
import type { Address } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import { storageLevels } from '@/features/product/data/rowRackBin';
import type { StoragePlace, Warehouse, WarehouseForm, WarehouseStock } from '@/features/product/data/Warehouse';

/** A new warehouse stores its country's name, an edited one the code. What is neither stays as it is. */
export function countryCodeOf(address: Address) {
  const { country } = withCountryName(address, '');
  return getCountryData().find(({ name }) => name === country)?.code ?? country;
}

export function hasAddressChanged(stored: Address | undefined, typed: Address) {
  if (!stored || stored.postalCode !== typed.postalCode || countryCodeOf(stored) !== countryCodeOf(typed)) return true;
  return (['address1', 'address2', 'state', 'city'] as const).some((field) => (stored[field] ?? '') !== (typed[field] ?? ''));
}

/** The address is what its fields show at first: the country by its name, and that of the organisation where none is stored. */
export function startValues(warehouse?: Warehouse): WarehouseForm {
  const { name = '', location, warehouseRowInfos, warehouseRackInfos, warehouseBinInfos } = warehouse ?? {};
  const home = getCountryInfo(TokenManager.shared().getSelectedTenantCountry())?.name ?? '';
  return { name, address: withCountryName(location?.address?.[0] ?? {}, home), warehouseRowInfos, warehouseRackInfos, warehouseBinInfos };
}

/** What an edit sends. What the form doesn't show of the stored address goes back as it came. */
export const warehouseBody = ({ location }: Warehouse, form: WarehouseForm): WarehouseForm => ({
  ...form,
  address: { ...location?.address?.[0], ...form.address, country: countryCodeOf(form.address) },
});

/** The rows, racks and bins that an edit takes out of the warehouse. */
export const removedPlaces = (stored: Warehouse, form: WarehouseForm) =>
  storageLevels.flatMap(({ list }) => (stored[list] ?? []).filter(({ code }) => !form[list]?.some((kept) => kept.code === code)));

/** Those at which some of the stock lies. */
export function placesWithGoods(places: StoragePlace[], warehouses: WarehouseStock[]) {
  const stocked = warehouses.flatMap((warehouse) => warehouse.rowRackBinProductAvailableQuantityDtos ?? []);
  const codes = stocked.flatMap(({ availableQuantity, rowCode, rackCode, binCode }) => (toAmount(availableQuantity) > 0 ? [rowCode, rackCode, binCode] : []));
  return places.filter(({ code }) => codes.includes(code));
}
