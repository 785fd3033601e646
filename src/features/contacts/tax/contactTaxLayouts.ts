/*
 * Ties every tax compliance code to the layout of tax fields a contact gets under it. Seven of the
 * layouts are imported; the other four are built here by passing field lists, made with two small
 * helpers, to contactLayout. The table is a Record over TaxComplianceCode, so a code added to that
 * type without an entry here fails to compile.
 */
import type { TaxComplianceCode } from '@/core/constants/AppConstants';
import type { TextKey } from '@/core/localisation/strings';
import { ContactTaxLayoutIndia } from './ContactTaxLayoutIndia';
import { ContactTaxLayoutIndonesia } from './ContactTaxLayoutIndonesia';
import { ContactTaxLayoutMalaysia } from './ContactTaxLayoutMalaysia';
import { ContactTaxLayoutPhilippines } from './ContactTaxLayoutPhilippines';
import { ContactTaxLayoutSingapore } from './ContactTaxLayoutSingapore';
import { ContactTaxLayoutUAE } from './ContactTaxLayoutUAE';
import { ContactTaxLayoutUSA } from './ContactTaxLayoutUSA';
import { type ContactLayout, type ContactTaxField, contactLayout } from './contactLayout';

type Key = ContactTaxField['key'];

/**
 * Despite the name, the field is free text, so letters and spaces can be typed; it carries a max
 * of 20. For example, number('irdNo', 'ird_number') gives { key: 'irdNo', kind: 'text', label:
 * 'ird_number', max: 20 }.
 */
const number = (key: Key, label: TextKey): ContactTaxField => ({ key, kind: 'text', label, max: 20 });

/**
 * Gives the sales field before the purchase field, as an array to be spread into a layout's list.
 * The labels are shared, while the keys are passed in because each country stores its rates under
 * its own.
 */
const defaultTaxes = (sales: Key, purchase: Key): ContactTaxField[] => [
  { key: sales, kind: 'defaultTax', label: 'default_sales_tax' },
  { key: purchase, kind: 'defaultTax', label: 'default_purchase_tax' },
];

const ContactTaxLayoutAustralia = contactLayout({
  fields: [number('australianBusinessNo', 'australian_business_number'), number('australianCompanyNo', 'australian_company_number')],
});

const ContactTaxLayoutNewZealand = contactLayout({ fields: [number('irdNo', 'ird_number'), number('gstNo', 'gst_number')] });

const ContactTaxLayoutCanada = contactLayout({
  fields: [
    number('canadianGstNo', 'gst_no'),
    number('canadianBusinessNo', 'business_number'),
    ...defaultTaxes('canadianDefaultSalesTaxRate', 'canadianDefaultPurchaseTaxRate'),
  ],
});

const ContactTaxLayoutUK = contactLayout({
  fields: [
    number('ukBusinessRegistrationNo', 'business_reg_no'),
    number('ukVatIdentificationNo', 'var_identify_number'),
    ...defaultTaxes('ukDefaultSalesTaxRate', 'ukDefaultPurchaseTaxRate'),
  ],
});

/** What each country asks of a contact, by the organisation's compliance code. */
export const contactTaxLayouts: Record<TaxComplianceCode, ContactLayout> = {
  in: ContactTaxLayoutIndia,
  us: ContactTaxLayoutUSA,
  ae: ContactTaxLayoutUAE,
  id: ContactTaxLayoutIndonesia,
  my: ContactTaxLayoutMalaysia,
  ph: ContactTaxLayoutPhilippines,
  sg: ContactTaxLayoutSingapore,
  au: ContactTaxLayoutAustralia,
  nz: ContactTaxLayoutNewZealand,
  ca: ContactTaxLayoutCanada,
  uk: ContactTaxLayoutUK,
};
