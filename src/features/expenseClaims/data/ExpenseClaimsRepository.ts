import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheConstants } from '@/core/cache/CacheConstants';
import { TaxApiClient } from '@/features/documents/data/tax/TaxApiClient';
import type { ClaimAttachment, ClaimStatusSummary, ClaimsPage, ClaimType, ExpenseClaimAction, GroupClaimBody, NewCategory, RolesAnswer } from './claims';
import { ExpenseClaimsApiClient } from './ExpenseClaimsApiClient';

const cached = CacheConstants.ExpenseClaimsClient;

export class ExpenseClaimsRepository extends BaseRepository {
  private readonly client = new ExpenseClaimsApiClient();
  private readonly taxApiClient = new TaxApiClient();

  getStatusByClaimType(view: ClaimType, showCached?: (summary: ClaimStatusSummary[]) => void) {
    this.loadCache(cached.getStatusByClaimType + view, showCached);
    return this.client.getExpenseStatusByClaimType(view);
  }

  getExpensesByClaimType(view: ClaimType, showCached?: (page: ClaimsPage) => void) {
    this.loadCache(cached.getExpensesByClaimType + view, showCached);
    return this.client.getExpensesByClaimType(view);
  }

  getUserRoles(showCached?: (roles: RolesAnswer) => void) {
    this.loadCache(cached.getRoles, showCached);
    return this.client.getExpensesUserRoles();
  }

  getExpensesGroups() {
    return this.client.getExpensesGroups();
  }

  getCategories(isAdmin: boolean) {
    return this.client.getExpensesCategories(isAdmin);
  }

  getTaxes(date: string) {
    return this.taxApiClient.getAllTaxes(date);
  }

  createCategory(body: NewCategory) {
    return this.client.createCategory(body);
  }

  createExpenseClaim(record: object) {
    return this.client.createExpenseClaim(record);
  }

  createMultipleExpenseClaim(body: GroupClaimBody) {
    return this.client.createMultipleExpenseClaim(body);
  }

  updateExpense(id: number, record: object) {
    return this.client.updateExpense(id, record);
  }

  updateExpenses(ids: number[], action: ExpenseClaimAction) {
    return this.client.updateExpenses(ids, action);
  }

  downloadFile(attachment: ClaimAttachment, callback: (address: string | null) => void) {
    return this.client.downloadFile(attachment, callback);
  }
}
