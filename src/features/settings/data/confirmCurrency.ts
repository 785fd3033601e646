import { getCurrencyCode, isMultiCurrencyEnabled } from '@/core/format/money';
import { answered, type Result } from '@/core/network/result';
import { DashboardRepository } from '@/features/landing/data/DashboardRepository';
import { TenantApiClient } from '@/features/landing/data/TenantApiClient';

export const isForeign = (currencyCode?: string | null) => !!currencyCode && currencyCode !== getCurrencyCode();

/**
 * For a contact or a document in another currency: where the organisation seems to have one only, a colleague may have switched
 * the others on since, so its settings are read anew before anything is billed or paid in the wrong one.
 */
export async function confirmCurrency(currencyCode?: string | null): Promise<Result<unknown>> {
  if (!isForeign(currencyCode) || isMultiCurrencyEnabled()) return answered(undefined);
  const newest = await new TenantApiClient().readSelectedTenant();
  return newest.data?.multicurrencyEnabled ? new DashboardRepository().renewOrganisation() : newest;
}
