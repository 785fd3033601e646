/*
 * Sends the requests for expense claims and hands back their results. Most methods only build a
 * path, a query and options, and leave the request to the inherited get, getByQuery, post and put.
 * Finding a claim goes through the list of a whole view, and fetching a receipt takes one of two
 * routes, depending on the kind of attachment the claim holds.
 */
import { CacheConstants } from '@/core/cache/CacheConstants';
import { showApiError } from '@/core/errors/showErrors';
import { AttachmentApiClient, AttachmentModule } from '@/core/files/AttachmentApiClient';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { isInternetAvailable, requestHeaderForGET, typed } from '@/core/network/requests';
import { mapped, noneIfRefused, type Result } from '@/core/network/result';
import { send } from '@/platform/http';
import {
  type ClaimAttachment,
  type ClaimStatusSummary,
  type ClaimsPage,
  ClaimType,
  type ExpenseCategory,
  type ExpenseClaim,
  type ExpenseClaimAction,
  type ExpenseGroup,
  type GroupClaimBody,
  type NewCategory,
  type RolesAnswer,
} from './claims';

const cached = CacheConstants.ExpenseClaimsClient;
const linkTimeout = 60_000;

export class ExpenseClaimsApiClient extends BaseApiClient {
  getPath() {
    return 'expenses';
  }

  getExpenseStatusByClaimType(view: ClaimType = ClaimType.PERSONAL) {
    // The view is part of the cache key, so the summaries of different views don't overwrite each
    // other. ExpenseClaimsRepository builds the same key to load the cached copy, so both must
    // change together.
    return this.get<ClaimStatusSummary[]>(`/status?view=${view}`, { list: true, cacheAs: cached.getStatusByClaimType + view });
  }

  getExpensesUserRoles() {
    return this.get<RolesAnswer>('/userroles', { cacheAs: cached.getRoles });
  }

  getExpensesCategories(isAdmin?: boolean) {
    return this.get<ExpenseCategory[]>(isAdmin ? 'admin/categories' : '/category', { list: true });
  }

  getExpensesByClaimType(view: ClaimType = ClaimType.PERSONAL) {
    // Newest first, and with a limit high enough to ask for the view in one page. findClaim
    // searches only this one answer, so a smaller limit could make it miss older claims.
    return this.getByQuery<ClaimsPage>(`?limit=10000&sort=createdAt&sortDir=desc&view=${view}`, { cacheAs: cached.getExpensesByClaimType + view });
  }

  /** As it is now. The view's claims come whole, so one that isn't among them is one that the server doesn't tell of. */
  async findClaim(id: number, view: ClaimType): Promise<Result<ExpenseClaim | undefined>> {
    const claims = noneIfRefused(await this.getExpensesByClaimType(view), undefined);
    // A page without content gives undefined, just as a page without the claim does.
    return mapped(claims, (page) => page?.content?.find((claim) => claim.id === id));
  }

  getExpensesGroups() {
    return this.get<{ content?: ExpenseGroup[] | null }>('/group');
  }

  createExpenseClaim(record: object) {
    return this.post<ExpenseClaim>('', record, { needs: 'id' });
  }

  createCategory(body: NewCategory) {
    return this.post<unknown>('/category', body, { mayBeEmpty: true });
  }

  /** Answers the claims in the order of the entries. */
  createMultipleExpenseClaim(body: GroupClaimBody) {
    // A place can hold null, so match answers to entries by index before dropping any.
    return this.post<(ExpenseClaim | null)[]>('/multi', body, { list: true });
  }

  fetchExpenseById(id: number) {
    return this.get<ExpenseClaim>(`/${id}`, { field: 'content' });
  }

  updateExpense(id: number, record: object) {
    return this.put<ExpenseClaim | undefined>(`/${id}`, record, { field: 'content', mayBeEmpty: true });
  }

  updateExpenses(ids: number[], action: ExpenseClaimAction) {
    // The action travels in the query, under the name view, and the body is the bare array of ids.
    return this.post<unknown>(`/update?view=${action}`, ids, { mayBeEmpty: true });
  }

  /** Hands over an address under which the receipt can be shown, or null. */
  async downloadFile(attachment: ClaimAttachment, callback: (address: string | null) => void) {
    if (!isInternetAvailable()) return callback(null);
    // A number, or a text such as "42", takes the new route by id; "2020/a.jpg" becomes NaN and
    // takes the old route by path.
    const id = Number(attachment);
    callback(await (Number.isNaN(id) ? this.oldVersionApiCall(String(attachment)) : this.newVersionApiCall(id)));
  }

  private async newVersionApiCall(attachmentId: number) {
    const { data } = await new AttachmentApiClient().downloadAttachment(attachmentId, AttachmentModule.EXPENSE);
    return typeof data === 'string' ? data : null;
  }

  private async oldVersionApiCall(relativePath: string) {
    // The old route needs two requests: this one answers with a link in its body, and the second
    // downloads what the link points to.
    const url = `${this.getBaseUrl()}v1/file/upload?relativeFilePath=${typed(relativePath)}`;
    const link = await send({ method: 'GET', url, headers: requestHeaderForGET(), timeout: linkTimeout }).catch((failure: Error) =>
      showApiError(`Something went wrong${failure}`),
    );
    if (!link || link.status < 200 || link.status >= 300) return null;
    // Slashes become dashes, so "2020/a.jpg" is passed on as "2020-a.jpg", with no folders in it.
    return (await this.download(link.body, relativePath.replaceAll('/', '-'))).data;
  }
}
