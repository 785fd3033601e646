/*
 * Fetches the US sales tax report and turns the answer, a map of states that are themselves maps
 * of jurisdictions, into a list with one total per state. A failed request is passed on untouched;
 * a successful one goes through toUSTaxReport, which copes with missing parts.
 */
import { sumOf } from '@/core/format/quantity';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { answered } from '@/core/network/result';
import type { Members } from './FinanceReport';

export type TaxFigures = Members<'totalAmount' | 'totalExempt' | 'taxable' | 'taxAmount', number>;
export type JurisdictionTax = TaxFigures & Members<'jurisType' | 'jurisName' | 'jurisCode', string>;

export interface StateTax {
  stateName: string;
  /** The state itself, its counties and its cities. */
  taxes: JurisdictionTax[];
  /** The sales of the state, and the tax of all its jurisdictions. */
  totalTax: TaxFigures;
}

export interface USTaxReport {
  stateTaxes: StateTax[];
}

type States = Record<string, Record<string, JurisdictionTax> | null>;

export class USTaxReportApiClient extends BaseApiClient {
  getPath() {
    return 'invoices';
  }

  async getUSTaxReport() {
    const result = await this.get<States | null | undefined>('/sales/us/tax-report', { field: 'data' });
    return result.success ? answered(toUSTaxReport(result.data)) : result;
  }
}

export function toUSTaxReport(states?: States | null): USTaxReport {
  const stateTaxes = Object.values((typeof states === 'object' && states) || {}).flatMap((state) => {
    const taxes = Object.values(state ?? {}).filter(Boolean);
    // The sales figures come from this one entry, not from a sum over the jurisdictions.
    const own = taxes.find(({ jurisType }) => jurisType === 'State') ?? taxes[0];
    // A state without any entries gets no place in the report.
    if (!own) return [];
    const { jurisName, totalAmount, totalExempt, taxable } = own;
    // Tax does add up: 6 for the state, 1 for a county and 2 for a city make 9.
    const taxAmount = sumOf(taxes, (entry) => entry.taxAmount);
    return { stateName: jurisName ?? '', taxes, totalTax: { totalAmount, totalExempt, taxable, taxAmount } };
  });
  return { stateTaxes };
}
