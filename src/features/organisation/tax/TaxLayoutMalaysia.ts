/*
 * Describes the Malaysian registration numbers and the exemption from tax. The exemption switch
 * reveals its number, expiry date and certificate switch, and the certificate switch reveals the
 * criteria. What is hidden is not checked, so these fields are mandatory only while they show.
 */
import type { TaxLayout } from '@/component/TaxForm/TaxLayout';
import { strings } from '@/core/localisation/strings';
import type { TaxRegistration } from '../data/TaxRegistration';

/**
 * A stored null counts as not exempt, just like false.
 */
const isExempt = ({ exemption }: TaxRegistration) => exemption === true;

export const TaxLayoutMalaysia: TaxLayout<TaxRegistration> = {
  title: 'tax_details',
  start: { exemption: false, exemptionCerificate: false },
  fields: [
    {
      key: 'businessRegistrationNo',
      kind: 'text',
      label: 'business_registration_no',
      max: 15,
      // Needed whether or not the business is exempt, since this field has no condition.
      check: ({ businessRegistrationNo }) => !businessRegistrationNo && strings('please_enter_valid_business_reg_no'),
    },
    { key: 'salesTaxRegistrationNo', kind: 'text', label: 'sales_tax_registration_no', max: 15 },
    { key: 'serviceTaxRegistrationNo', kind: 'text', label: 'service_tax_registration_no', max: 15 },
    { key: 'exemption', kind: 'switch', label: 'is_your_business_registered_for_exemption' },
    {
      key: 'exemptionNo',
      kind: 'text',
      label: 'exemption_no',
      max: 15,
      when: isExempt,
      check: ({ exemptionNo }) => !exemptionNo && strings('please_enter_valid_exemption_no'),
    },
    {
      key: 'expiryDate',
      kind: 'date',
      label: 'expiry_date',
      when: isExempt,
      check: ({ expiryDate }) => !expiryDate && strings('please_select_expiry_date'),
    },
    { key: 'exemptionCerificate', kind: 'switch', label: 'is_exemption_certificate_available', when: isExempt },
    {
      key: 'exemptionCriteria',
      kind: 'option',
      label: 'select_exemption_criteria',
      options: [
        { value: '1', label: 'schedule_a' },
        { value: '2', label: 'schedule_b' },
        { value: '3', label: 'schedule_c3_c4_trader' },
      ],
      // Both switches have to be on: the certificate flag can remain true in the values after the
      // exemption is switched off.
      when: (values) => isExempt(values) && !!values.exemptionCerificate,
      check: ({ exemptionCriteria }) => !exemptionCriteria && strings('please_select_exemption_criteria'),
    },
  ],
  // The extra flag follows the exemption, not the certificate switch: an exempt organisation sends
  // it as true even with `exemptionCerificate` false. Without an exemption the key is left out.
  result: (shown) => (isExempt(shown) ? { ...shown, isMalaysiaExemptionCertificate: true } : shown),
};
