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

/** The payment method as the organisation's country spells it. */
export function getPaymentTermName(name: string) {
  return name === 'Cheque' && TokenManager.shared().getSelectedTenantCountry() === 'US' ? 'Check' : name;
}
