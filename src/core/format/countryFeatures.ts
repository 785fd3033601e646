import { strings, type TextKey } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';

/** What the app offers only in some countries, by the organisation's `country`. */
const offered = {
  taxComponent: ['US', 'IN', 'ID', 'MY', 'AE', 'PH', 'SG', 'CA', 'AU', 'NZ', 'UK'],
  hiring: ['US', 'IN'],
  shifts: ['US'],
};
const offers = (feature: keyof typeof offered) => (country?: string) => offered[feature].includes(country ?? '');

/** Whether the organisation form has a section for the tax registration there. */
export const hasTaxComponent = offers('taxComponent');
export const hasHiringCountry = offers('hiring');
export const hasShiftsCountry = offers('shifts');

/** Whether withholding tax is offered. */
export const hasWHTOption = () => ['id', 'ph'].includes(TokenManager.shared().getTaxComplianceCode());

const paymentTerms: Record<string, TextKey> = { Bank: 'pay_bank', Cash: 'pay_cash', 'Current Liabilities': 'pay_liabilities' };

/** The payment method in the user's language, and in English as the organisation's country spells it. */
export function getPaymentTermName(name: string) {
  if (name === 'Cheque') return strings(TokenManager.shared().getSelectedTenantCountry() === 'US' ? 'pay_check' : 'pay_cheque');
  const term = paymentTerms[name];
  return term ? strings(term) : name;
}
