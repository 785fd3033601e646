import { BaseApiClient } from '@/core/network/BaseApiClient';
import { buildQueryParam, typed } from '@/core/network/requests';
import type { Address } from '@/core/session/records';

export interface State {
  code: string;
  name: string;
}

/** What the service says instead of a list when it knows nothing of a country, or nothing of a calculation. */
export interface NotKnown {
  code: 404;
}

/** An address that the search has found, in one line and in its parts. */
export interface AddressSuggestion extends Address {
  label: string;
  zip: string;
}

export interface TaxCalculation {
  shipTo: Address;
  shipFrom: Address;
  exemptionNo?: string;
  /** YYYY-MM-DD */
  docDate: string;
  lines: { itemDescription: string; taxCode: string; amount: number; discount: number; taxAmount?: number; quantity: number }[];
}

export interface CalculatedTax {
  /** The line's place in the request, from "1". */
  lines: { lineNumber: string; tax: number; lineAmount: number }[];
}

/** The suite's tax service. It also knows states and addresses. */
export class USTaxApiClient extends BaseApiClient {
  getPath() {
    return 'tax-calc';
  }

  getStatesForCountry(countryCode: string) {
    return this.get<State[] | NotKnown>(`/lookup/state/${countryCode}`, { answersNotFound: true });
  }

  calculateUSTax(request: TaxCalculation) {
    return this.post<CalculatedTax | NotKnown>('/tax/calculate', request, { answersNotFound: true, looksUp: true });
  }

  searchAddress(searchText: string) {
    return this.get<AddressSuggestion[]>(`/address/search${buildQueryParam([{ key: 'searchText', value: typed(searchText) }])}`, { list: true });
  }
}

/** The states of a country, none for one that the service doesn't know; nothing at all when they could not be loaded. */
export async function loadStates(countryCode: string): Promise<State[] | undefined> {
  const { success, data } = await new USTaxApiClient().getStatesForCountry(countryCode);
  if (success) return Array.isArray(data) ? data : [];
}
