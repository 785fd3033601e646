/*
 * Describes the Australian tax fields: two numbers as free text and the reporting method, which
 * comes with a text to acknowledge.
 */
import type { TaxLayout } from '@/component/TaxForm/TaxLayout';
import { BAS_REPORTING } from '@/core/constants/AppModules';
import type { TaxRegistration } from '../data/TaxRegistration';

export const TaxLayoutAustralia: TaxLayout<TaxRegistration> = {
  title: 'compliance_settings',
  fields: [
    { key: 'australianBusinessNo', kind: 'text', label: 'australian_business_number', max: 20 },
    { key: 'taxFileNumber', kind: 'text', label: 'australian_company_number', max: 20 },
    {
      key: 'basReportingMethod',
      kind: 'option',
      label: 'bas_reporting_method',
      labelStays: true,
      optionsTitle: 'bas_reporting_method',
      options: [
        { value: 'SIMPLER', label: 'simple_reporting_method', row: BAS_REPORTING.SIMPLER },
        { value: 'FULL', label: 'full_reporting_method', row: BAS_REPORTING.FULL },
      ],
      acknowledgement: {
        title: 'header_reporting',
        text: 'reporting_pop_up_string',
        tick: 'bas_acknowledgement',
      },
    },
  ],
  // The option starts with one of its two values whatever is stored: 'FULL' stays, while a missing
  // or unknown method such as 'OTHER' becomes 'SIMPLER'. That value is also sent if the form is
  // saved untouched.
  read: ({ basReportingMethod }) => ({ basReportingMethod: basReportingMethod === 'FULL' ? 'FULL' : 'SIMPLER' }),
};
