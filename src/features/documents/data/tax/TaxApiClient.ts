/*
 * Reads, creates and switches the status of the organisation's taxes over the network, and reads
 * withholding sections for its country. The lookups differ in how they filter: by codes in a
 * posted body, by a query expression, by an effective date or by search text. Creating a tax takes
 * two requests, since the account it is booked to has to be fetched first. Two of the lists are
 * also cached, each under a key of its own.
 */
import { CacheConstants } from '@/core/cache/CacheConstants';
import { getFallbackErrorMessageByCode, NETWORK_NOT_AVAILABLE } from '@/core/errors/BaseException';
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { buildQueryParam, isInternetAvailable, typed } from '@/core/network/requests';
import { failed, type Result } from '@/core/network/result';
import { TokenManager } from '@/core/session/TokenManager';
import { TenantApiClient } from '@/features/landing/data/TenantApiClient';
import type { NewTax, Tax, WithholdingSection } from './Tax';

/** The organisation's taxes, and the withholding sections of its country. */
export class TaxApiClient extends BaseApiClient {
  getPath() {
    return 'taxes';
  }

  getWHTIDCodes(search = '', page = 0, limit = 1000) {
    const query = buildQueryParam([
      { key: 'limit', value: String(limit) },
      { key: 'page', value: String(page) },
      { key: 'search', value: typed(search) },
      { key: 'active', value: 'true' },
    ]);
    return this.get<Page<WithholdingSection>>(`/${TokenManager.shared().getTaxComplianceCode()}/standardwht${query}`);
  }

  /**
   * Null, undefined and empty codes are left out, so lines without a tax can be passed as they
   * are.
   */
  getTaxByCode(codes: (string | null | undefined)[]) {
    return this.post<Tax[]>('/codes', { taxCodeList: codes.filter(Boolean) }, { list: true, looksUp: true });
  }

  /** The active taxes that meet a query such as "type!PURCHASE,taxEffectiveDate=2024-03-31". */
  getTaxesByType(query: string, page = 0, limit = 1000) {
    // The status joins the same comma-separated expression: "type!SALES" becomes
    // "type!SALES,status=active", and an empty query leaves just "status=active". encodeURI keeps
    // & and # as they are, so the query must not contain them.
    return this.get<Page<Tax>>(`?limit=${limit}&page=${page}&query=${query ? `${encodeURI(query)},` : ''}status=active`);
  }

  /** The active taxes that are in effect on a day, YYYY-MM-DD. */
  getAllTaxes(taxEffectiveDate: string) {
    return this.get<Page<Tax>>(`?limit=1000&page=0&status=active&query=taxEffectiveDate=${taxEffectiveDate}`, { cacheAs: CacheConstants.Taxes.Tax });
  }

  /** A new tax is booked to the tax account of the organisation's finance settings, so none is made without them. */
  async createTax(tax: NewTax): Promise<Result<Tax>> {
    const tenantId = TokenManager.shared().getSelectedTenant()?.id;
    if (!tenantId) return failed(getFallbackErrorMessageByCode(isInternetAvailable() ? 404 : NETWORK_NOT_AVAILABLE));
    const finance = await new TenantApiClient().getDefaultAccountsForFinance(tenantId);
    // A failed settings call is handed back as the result, so the caller sees its error and
    // nothing is posted. The account code comes after the spread and so wins over one already on
    // the tax.
    return finance.success ? this.post<Tax>('', { ...tax, accountCode: finance.data?.taxAccountSequenceCode }) : finance;
  }

  getTaxes(search: string, page: number) {
    return this.get<Page<Tax>>(`?limit=10&page=${page}&search=${typed(search)}&status=active`);
  }

  changeStatus(id: number, status: 'active' | 'inactive') {
    return this.patch<unknown>(`/${id}/status/${status}`, {}, { mayBeEmpty: true });
  }

  getAllActiveTaxes() {
    return this.get<Page<Tax>>('?limit=1000&page=0&query=status=active', { cacheAs: CacheConstants.Taxes.AllTax });
  }
}
