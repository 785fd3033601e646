import type { Stored } from '@/component/TaxForm/TaxLayout';
import { getDateInDDMMYYYYFormat, getTodayOrBBDate } from '@/core/format/dates';
import { countDecimals } from '@/core/format/decimals';
import { TokenManager } from '@/core/session/TokenManager';
import type { FlatRate, TaxRegistration } from '../data/TaxRegistration';

/** With the organisation's decimals, and never fewer than the number has: what isn't edited must be sent as it was. */
function written(percentage: number | string): string {
  const number = Number(percentage);
  return number.toFixed(Math.max(TokenManager.shared().getDecimalScale(), countDecimals(number)));
}

/** The row that a list begins with. The rates of an existing organisation count from the beginning of its books. */
export const getDefaultTaxRateItem = (id?: number): FlatRate => ({
  flatRatePercentage: written(11),
  applyFrom: getDateInDDMMYYYYFormat(id ? getTodayOrBBDate() : new Date()),
});

/** The stored rates as they are edited; there is always one. */
export function ratesToEdit({ id, flatRatePercentageListUK: stored }: Stored<TaxRegistration>): FlatRate[] {
  if (!stored?.length) return [getDefaultTaxRateItem(id)];
  return stored.map((rate) => ({ ...rate, flatRatePercentage: written(rate.flatRatePercentage) }));
}

export const ratesToSend = (rates: FlatRate[] = []): FlatRate[] => rates.map((rate) => ({ ...rate, flatRatePercentage: Number(rate.flatRatePercentage) }));
