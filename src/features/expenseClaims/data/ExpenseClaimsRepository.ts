/*
 * Gives callers one place for claim data, taxes included. Most members pass straight through to a
 * client method; the reads with a showCached callback first load the last cached answer and then
 * return the result of a fresh request. The cache keys here have to match those under which
 * ExpenseClaimsApiClient stores its answers.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheConstants } from '@/core/cache/CacheConstants';
import { forwarded } from '@/core/network/forwarded';
import { TaxApiClient } from '@/features/documents/data/tax/TaxApiClient';
import { confirmPeopleTenant } from '@/features/people/data/peopleTenant';
import type { ClaimStatusSummary, ClaimsPage, ClaimType, RolesAnswer } from './claims';
import { ExpenseClaimsApiClient } from './ExpenseClaimsApiClient';

const cached = CacheConstants.ExpenseClaimsClient;

export class ExpenseClaimsRepository extends BaseRepository {
  /**
   * Fields are initialised from top to bottom, so both clients must stay above the forwarded
   * members, which read them at once.
   */
  private readonly client = new ExpenseClaimsApiClient();
  private readonly taxApiClient = new TaxApiClient();

  readonly getExpensesGroups = forwarded(this.client, 'getExpensesGroups');
  readonly getCategories = forwarded(this.client, 'getExpensesCategories');
  readonly getTaxes = forwarded(this.taxApiClient, 'getAllTaxes');
  readonly createCategory = forwarded(this.client, 'createCategory');
  readonly createExpenseClaim = forwarded(this.client, 'createExpenseClaim');
  readonly createMultipleExpenseClaim = forwarded(this.client, 'createMultipleExpenseClaim');
  readonly findClaim = forwarded(this.client, 'findClaim');
  readonly updateExpense = forwarded(this.client, 'updateExpense');
  readonly updateExpenses = forwarded(this.client, 'updateExpenses');
  readonly downloadFile = forwarded(this.client, 'downloadFile');

  /** Amounts are in the employer's currency, and the home may have failed to load the employer. If that fails again, the claims show all the same. */
  async getStatusByClaimType(view: ClaimType, showCached?: (summary: ClaimStatusSummary[]) => void) {
    this.loadCache(cached.getStatusByClaimType + view, showCached);
    await confirmPeopleTenant();
    return this.client.getExpenseStatusByClaimType(view);
  }

  async getExpensesByClaimType(view: ClaimType, showCached?: (page: ClaimsPage) => void) {
    // Comes before the wait below, so the cached page needn't wait for the employer to be
    // confirmed.
    this.loadCache(cached.getExpensesByClaimType + view, showCached);
    await confirmPeopleTenant();
    return this.client.getExpensesByClaimType(view);
  }

  getUserRoles(showCached?: (roles: RolesAnswer) => void) {
    // Roles carry no amounts, so unlike the two reads above this one doesn't wait for the
    // employer's currency.
    this.loadCache(cached.getRoles, showCached);
    return this.client.getExpensesUserRoles();
  }
}
