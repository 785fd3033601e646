/*
 * Answers yes-or-no questions about which tax parts of a contact apply, and supplies the rows for
 * choosing a residency. The country's answers come from the session at each call, so they follow a
 * change of organisation.
 */
import { taxCountries } from '@/core/constants/countryRules';
import { strings } from '@/core/localisation/strings';
import { ownTaxes } from '@/core/session/ownTaxes';
import { TokenManager } from '@/core/session/TokenManager';

const complianceCode = () => TokenManager.shared().getTaxComplianceCode();

export const hasContactTaxComponent = () => complianceCode() !== '';

export const hasContactTDSComponent = () => ownTaxes().tdsAndTcs;

/** Whether the country's taxes do without a contact's addresses. */
export const ignoreAddressValidation = () => !taxCountries[complianceCode()].needsAddresses;

/**
 * A missing treatment is looked up as '', which is not listed, so the types stay hidden for it.
 */
export function shouldShowCustomerVendorType(gstTreatment?: string | null) {
  return ['OVERSEAS', 'SPECIAL_ECONOMIC_ZONE', 'CUSTOMER', 'REGISTERED_BUSINESS_REGULAR'].includes(gstTreatment ?? '');
}

/** The rows of a sheet that asks for the residency. */
export function getResidentialStatus(): { action?: boolean; name: string; isCancel: boolean }[] {
  // The cancel row carries no action: undefined must stay distinct from false, which means
  // non-resident.
  return [
    { action: true, name: strings('resident'), isCancel: false },
    { action: false, name: strings('non_resident'), isCancel: false },
    { name: strings('cancel'), isCancel: true },
  ];
}
