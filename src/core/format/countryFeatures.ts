import { TaxComplianceSupported } from '@/core/constants/AppConstants';
import { offersIn, taxCountries } from '@/core/constants/countryRules';
import { strings, type TextKey } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';

/** Whether the organisation form has a section for the tax registration there. */
export const hasTaxComponent = (country = '') => (TaxComplianceSupported as readonly string[]).includes(country.toLowerCase());
export const hasHiringCountry = (country?: string) => offersIn(country).hiring;
export const hasShiftsCountry = (country?: string) => offersIn(country).shifts;

/** Whether withholding tax is offered. */
export const hasWHTOption = () => taxCountries[TokenManager.shared().getTaxComplianceCode()].withholding;

const paymentTerms: Record<string, TextKey> = { Bank: 'pay_bank', Cash: 'pay_cash', 'Current Liabilities': 'pay_liabilities' };

/** The payment method in the user's language, and in English as the organisation's country spells it. */
export function getPaymentTermName(name: string) {
  if (name === 'Cheque') return strings(TokenManager.shared().getSelectedTenantCountry() === 'US' ? 'pay_check' : 'pay_cheque');
  const term = paymentTerms[name];
  return term ? strings(term) : name;
}
