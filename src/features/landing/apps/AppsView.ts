import type { BaseException } from '@/core/errors/BaseException';
import type { Tenant } from '@/core/session/records';
import type { OrganisationEntry } from '../data/records';
import type { AppTiles } from './appTiles';

/** What the presenter of the home tells the screen. A web page in its place shows the rest by itself, and leaves it out. */
export interface AppsView {
  /** Loads that fail together are told of once, and `retry` repeats them all. */
  showError(error: BaseException, retry: () => void): void;
  showTenantDetails?(tenant: Tenant): void;
  /** The session has moved to another organisation, and nothing of the one before may stay on view. */
  forgetTenant?(): void;
  /** Own organisations first, then those of a bookkeeper's clients. Never empty. */
  showAllTenants?(tenants: OrganisationEntry[]): void;
  /** The user has no organisation at all. */
  showCreateTenant?(): void;
  showApps?(tiles: AppTiles): void;
  /** Colleagues have changed the organisation or the user's rights, which leads the user nowhere else. */
  renewApps?(tiles: AppTiles, tenant?: Tenant): void;
}
