/*
 * Describes the Canadian tax fields, two optional text numbers of up to 20 characters, without
 * checks or conversions.
 */
import type { TaxLayout } from '@/component/TaxForm/TaxLayout';
import type { TaxRegistration } from '../data/TaxRegistration';

export const TaxLayoutCanada: TaxLayout<TaxRegistration> = {
  title: 'compliance_settings',
  fields: [
    { key: 'gstNumber', kind: 'text', label: 'gst_no', max: 20 },
    { key: 'canadianBusinessNo', kind: 'text', label: 'business_number', max: 20 },
  ],
};
