/*
 * Lays out Indonesia's tax details: a type for the contact as customer and as vendor, two identity
 * numbers and the residency, with emptied numbers taken off the contact.
 */
import { CustomerTaxTypeIndonesia, VendorTaxTypeIndonesia } from '../data/taxClassifications';
import { choice, contactLayout } from './contactLayout';

export const ContactTaxLayoutIndonesia = contactLayout({
  title: 'tax_details',
  dropsEmptyTexts: true,
  // The default holds for undefined alone: a new contact starts as resident, while a stored null
  // goes back as null.
  read: ({ residentStatusIndonesia = true }) => ({ residentStatusIndonesia }),
  fields: [
    choice('taxTypeCustomer', 'customer_tax_type', CustomerTaxTypeIndonesia),
    choice('taxTypeVendor', 'vendor_tax_type', VendorTaxTypeIndonesia),
    { key: 'npwpNumber', kind: 'text', label: 'npwp', placeholder: 'npwp_no', keyboard: 'number-pad', max: 15 },
    { key: 'nikNumber', kind: 'text', label: 'nik', placeholder: 'nik_no', keyboard: 'number-pad', max: 16 },
    { key: 'residentStatusIndonesia', kind: 'residency', label: 'residential_status' },
  ],
});
