/*
 * Lays out Malaysia's tax details, where the rows depend on one another: the certificate switch
 * shows the exemption criteria, and known criteria show the customer and vendor types. The
 * criteria also decide which customer types are offered.
 */
import type { ContactTax } from '../data/Contact';
import {
  CustomerTypesExemptedMalaysia,
  CustomerTypeZeroRatedMalaysia,
  ExemptionCriteriaMalaysia,
  ExemptionTypeMalaysia,
  VendorTypesMalaysia,
} from '../data/taxClassifications';
import { choice, contactLayout } from './contactLayout';

/**
 * Criteria that are missing or not in the list hide both type rows.
 */
const hasCriteria = ({ exemptionCriterialMalaysia }: ContactTax) => ExemptionCriteriaMalaysia.some(({ value }) => value === exemptionCriterialMalaysia);

const customerTypes = ({ exemptionCriterialMalaysia }: ContactTax) =>
  exemptionCriterialMalaysia === ExemptionTypeMalaysia.ZERO_RATED ? CustomerTypeZeroRatedMalaysia : CustomerTypesExemptedMalaysia;

export const ContactTaxLayoutMalaysia = contactLayout({
  title: 'tax_details',
  dropsEmptyTexts: true,
  // A missing flag becomes false, so the switch has a definite state.
  read: ({ exemptionCertificateMalaysia }) => ({ exemptionCertificateMalaysia: !!exemptionCertificateMalaysia }),
  fields: [
    { key: 'businessRegNo', kind: 'text', label: 'business_registration_no' },
    { key: 'serviceTaxRegNo', kind: 'text', label: 'service_tax_registration_no' },
    { key: 'salesTaxRegNo', kind: 'text', label: 'sales_tax_registration_no' },
    { key: 'exemptionCertificateMalaysia', kind: 'switch', label: 'exemption_certificate' },
    {
      ...choice('exemptionCriterialMalaysia', 'exemption_criteria', ExemptionCriteriaMalaysia),
      when: ({ exemptionCertificateMalaysia }) => !!exemptionCertificateMalaysia,
      // The customer types differ by criteria, so an earlier choice might not be on offer any
      // more. The vendor type stays, as its list is the same for all criteria.
      derive: () => ({ customerTypeMalaysia: undefined }),
    },
    { ...choice('customerTypeMalaysia', 'customer_tax_type', customerTypes), when: hasCriteria },
    { ...choice('vendorTypeMalaysia', 'vendor_tax_type', VendorTypesMalaysia), when: hasCriteria },
  ],
});
