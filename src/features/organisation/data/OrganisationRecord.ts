import type { Stored } from '@/component/TaxForm/TaxLayout';
import type { Tenant } from '@/core/session/records';
import type { TaxRegistration } from './TaxRegistration';

/** An organisation with all that its form shows and changes. Its days are texts as YYYY-MM-DD. */
export type OrganisationRecord = Tenant &
  Stored<TaxRegistration> & {
    timezone?: string | null;
    financialStartDate?: string | null;
  };
