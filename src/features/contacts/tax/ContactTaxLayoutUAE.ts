/*
 * Lays out the VAT details of the Emirates: a required tax treatment, and a registration number
 * that is shown and required for the registered treatments.
 */
import type { ContactTax } from '../data/Contact';
import { alertOf, choice, contactLayout, fixed } from './contactLayout';

/**
 * The registered mark alone decides whether a number is needed; a treatment without it counts as
 * unregistered, and so does a stored one that isn't listed.
 */
const treatments = [
  { value: 'VAT_Registered', label: 'VAT Registered', registered: true },
  { value: 'Non_VAT_Registered', label: 'Non VAT Registered' },
  { value: 'GCC_VAT_Registered', label: 'GCC VAT Registered', registered: true },
  { value: 'GCC_Non_VAT_Registered', label: 'GCC Non VAT Registered' },
  { value: 'Non_GCC', label: 'Non GCC' },
  { value: 'VAT_Registered_Designated_Zone', label: 'VAT Registered-Designated Zone', registered: true },
  { value: 'Non_VAT_Registered_Designated_Zone', label: 'Non VAT Registered-Designated Zone' },
];

const isRegistered = ({ taxTreatment }: ContactTax) => treatments.some(({ value, registered }) => registered && value === taxTreatment);

export const ContactTaxLayoutUAE = contactLayout({
  title: 'vat_details',
  fields: [
    {
      ...choice('taxTreatment', 'tax_treatment', fixed(treatments)),
      optionsTitle: 'tax_treatment',
      // A change between two registered treatments keeps the number. Any other change sends '',
      // since this layout doesn't drop empty texts.
      derive: (values) => (isRegistered(values) ? {} : { vatRegistrationNo: '' }),
      check: ({ taxTreatment }) => !taxTreatment && alertOf('tax_details_mandatory_error_message'),
    },
    {
      key: 'vatRegistrationNo',
      kind: 'text',
      label: 'vat_reg_no',
      keyboard: 'numeric',
      when: isRegistered,
      // The number may be stored as a number, which has no length, so it is made a string first:
      // 100234567800003 has 15 digits and passes.
      check: ({ vatRegistrationNo: number }) =>
        number ? String(number).length !== 15 && alertOf('please_enter_valid_vat_number') : alertOf('tax_details_mandatory_error_message'),
    },
  ],
});
