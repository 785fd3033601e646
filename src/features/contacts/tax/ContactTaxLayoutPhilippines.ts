/*
 * Lays out the tax details of the Philippines, mostly as rows that choose from short fixed lists.
 * The lists are written as objects, and row turns them into options. Where a row has its own
 * shownAs, a stored value outside the list can still be read in the form.
 */
import type { TextKey } from '@/core/localisation/strings';
import { alertOf, type ContactTaxField, choice, contactLayout, fixed } from './contactLayout';

/** `options` are the labels by the values that are sent. */
function row(key: ContactTaxField['key'], label: TextKey, options: Record<string, string>): ContactTaxField {
  // The object's keys become the values and its values the labels: SALESANDSERVICE is sent, "Sales
  // and Service" is shown.
  const listed = fixed(Object.entries(options).map(([value, label]) => ({ value, label })));
  return { ...choice(key, label, listed), placeholder: 'Select', optionsTitle: label };
}

/**
 * LOCAL becomes "Local"; null, undefined and '' come back as they are.
 */
const mapCase = (text?: string | null) => text && text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();

export const ContactTaxLayoutPhilippines = contactLayout({
  dropsEmptyTexts: true,
  // The options are in capitals, so a type stored in another case has to be raised to match them.
  // A missing type stays undefined and is caught by the check.
  read: (record) => ({
    customerTypePhilippines: record.customerTypePhilippines?.toUpperCase(),
    vendorTypePhilippines: record.vendorTypePhilippines?.toUpperCase(),
  }),
  fields: [
    row('birClassPhilippines', 'bir_class', { NONE: 'None', MANUFACTURING: 'Manufacturing', SALESANDSERVICE: 'Sales and Service', SERVICE: 'Service' }),
    {
      ...row('whtBusinessPhilippines', 'wht_business', { Individual: 'Individual', Corporate: 'Corporate' }),
      // Shows the stored value itself, so one that isn't offered, such as "Trust", doesn't look
      // like an empty row.
      shownAs: ({ whtBusinessPhilippines }) => whtBusinessPhilippines,
    },
    {
      ...row('customerTypePhilippines', 'customer_type', { NORMAL: 'Normal', GOVERNMENT: 'Government' }),
      shownAs: ({ customerTypePhilippines }) => mapCase(customerTypePhilippines),
      check: ({ customerTypePhilippines }) => !customerTypePhilippines && alertOf('customer_type_alert_message'),
    },
    {
      ...row('vendorTypePhilippines', 'vendor_type', { NORMAL: 'Normal', IMPORT: 'Import' }),
      shownAs: ({ vendorTypePhilippines }) => mapCase(vendorTypePhilippines),
      check: ({ vendorTypePhilippines }) => !vendorTypePhilippines && alertOf('vendor_type_alert_message'),
    },
    row('vatStatusPhilippines', 'vat_status', { NONE: 'None', ZERO_RATED: 'Zero Rated 0%', EXEMPTED_ZERO: 'Exempted 0%' }),
    { key: 'vatNoPhilippines', kind: 'text', label: 'vat_no', keyboard: 'numeric', max: 15 },
  ],
});
