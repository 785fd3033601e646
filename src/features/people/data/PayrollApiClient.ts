/*
 * Fetches an employee's pay slips and the details needed to print one of them.
 */
import { CacheConstants } from '@/core/cache/CacheConstants';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { queryOf } from '@/core/network/requests';
import type { PeopleId } from '@/core/session/records';
import type { PaystubPrintInfo, Paystubs } from './peopleRecords';

export class PayrollApiClient extends BaseApiClient {
  getPath() {
    return 'people-pay-run/';
  }

  getPaystubsByEmployee(employeeId: PeopleId) {
    // Asks for a single page of up to 100 slips, the latest created first; no further page is
    // requested.
    const query = queryOf({ limit: 100, currentPage: 1, field: 'payStubsDate', sortField: 'createdAt', sortOrder: 'desc' });
    return this.get<Paystubs>(`paystubs/employee/${employeeId}${query}`, { cacheAs: CacheConstants.PeopleClient.getStubSummary });
  }

  /** Under which code, and in which look, one pay slip is printed. */
  getUserPayStubList(employeeId: PeopleId, paystubId: string, tenantId?: PeopleId) {
    const body = { event: 'PRINT', documentType: 'PAYSLIP', employeeId, tenantId, paystubId };
    // The base is given here because the template path doesn't lie under people-pay-run/ like the
    // other call.
    return this.post<PaystubPrintInfo>('template/people-template-print-info', body, { base: this.getBaseUrl() + this.getApiVersion(), needs: 'code' });
  }
}
