import type { TaxComplianceCode } from '@/core/constants/AppConstants';
import type { Tenant } from '@/core/session/records';
import type { TaxRegistration } from '@/features/organisation/data/TaxRegistration';

/** The number that an invoice has to bear, as the organisation's form keeps it. In the United States there is none. */
const numbers: Record<TaxComplianceCode, keyof TaxRegistration | undefined> = {
  in: 'gstin',
  us: undefined,
  ae: 'vatNoUAE',
  my: 'salesTaxRegistrationNo',
  id: 'npwpNo',
  ph: 'vatNoPhilippines',
  sg: 'gstNo',
  ca: 'gstNumber',
  au: 'australianBusinessNo',
  nz: 'gstNoNZ',
  uk: 'vatIdentificationNumberUK',
};

export function taxNumberOf(organisation: Tenant & Omit<TaxRegistration, keyof Tenant>): string | undefined {
  const key = (numbers as Record<string, keyof TaxRegistration | undefined>)[organisation.country?.toLowerCase() ?? ''];
  const number = key && organisation[key];
  return typeof number === 'string' ? number : undefined;
}
