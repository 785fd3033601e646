import type { BaseException } from '@/core/errors/BaseException';
import type { Tenant } from '@/core/session/records';
import type { AppItem, OrganisationEntry } from '../data/records';

/** What the presenter of the home tells the screen. */
export interface AppsView {
  /** Loads that fail together are told of once, and `retry` repeats them all. */
  showError(error: BaseException, retry: () => void): void;
  showTenantDetails(tenant: Tenant): void;
  /** Own organisations first, then those of a bookkeeper's clients. Never empty. */
  showAllTenants(tenants: OrganisationEntry[]): void;
  /** The user has no organisation at all. */
  showCreateTenant(): void;
  showApps(
    bookKeeperApps: AppItem[],
    businessApps: AppItem[],
    peopleApps: AppItem[],
    crmApps: AppItem[],
    finApps: AppItem[],
    apps: AppItem[],
    orgApps: AppItem[],
    booksApps: AppItem[],
    finShortApps: AppItem[],
    peopleShortApps: AppItem[],
  ): void;
}
