/*
 * Describes a tax agency and gives access to the collection that holds the agencies of one tenant.
 */
import type { Store } from './store';

export interface TaxAgency {
  name: string;
  /** That of its state. */
  code: string;
  filingFrequency: string;
  periodStartMonth: number;
  startDate: string;
  basisType: string;
  active: boolean;
}

export const taxAgenciesOf = (records: Store, tenantId: number) => records.collection<TaxAgency>('taxAgencies', tenantId);
