/*
 * Describes the New Zealand tax fields, two optional text numbers of up to 20 characters, without
 * checks.
 */
import type { TaxLayout } from '@/component/TaxForm/TaxLayout';
import type { TaxRegistration } from '../data/TaxRegistration';

export const TaxLayoutNewZealand: TaxLayout<TaxRegistration> = {
  title: 'compliance_settings',
  fields: [
    { key: 'irdNo', kind: 'text', label: 'ird_number', max: 20 },
    { key: 'gstNoNZ', kind: 'text', label: 'gst_number', max: 20 },
  ],
};
