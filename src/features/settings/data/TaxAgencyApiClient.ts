import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { typed } from '@/core/network/requests';

/** A state of the United States to which the organisation files its taxes. */
export interface TaxAgencyBody {
  name: string;
  code: string;
  /** "MONTHLY", "QUARTERLY" or "YEARLY" */
  filingFrequency: string;
  /** 1 for January. */
  periodStartMonth: number;
  /** DD-MM-YYYY */
  startDate: string;
  /** The reporting method: "ACCRUAL" or "CASH". */
  basisType: string;
  active: boolean;
}

export type TaxAgency = TaxAgencyBody & { id: number };

export class TaxAgencyApiClient extends BaseApiClient {
  getPath() {
    return 'tax-calc/tax-agency';
  }

  getTaxAgencies(search: string, page: number) {
    return this.get<Page<TaxAgency>>(`?limit=10&page=${page}&search=${typed(search)}&sort=name`);
  }

  addTaxAgency(agency: TaxAgencyBody) {
    return this.post('', agency, { mayBeEmpty: true });
  }

  updateTaxAgency(agency: TaxAgency) {
    return this.put(`/${agency.id}`, agency, { mayBeEmpty: true });
  }

  changeStatus(id: number, active: boolean) {
    return this.put(`/activation/${id}`, active, { mayBeEmpty: true });
  }
}
