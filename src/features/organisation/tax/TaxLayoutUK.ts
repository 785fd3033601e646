/*
 * Describes the British registration numbers, the VAT scheme and the flat rates that belong to one
 * of the schemes. The rates are text while they are edited and numbers when they are sent;
 * `ratesToEdit` and `ratesToSend` convert between the two. The switch for digital tax is locked
 * for any values.
 */
import type { TaxLayout } from '@/component/TaxForm/TaxLayout';
import type { TaxRegistration } from '../data/TaxRegistration';
import { ratesToEdit, ratesToSend } from './flatRates';

/** The schemes under their stored names. */
export const VATSchemeType = { STANDARD: 'Standard Scheme', FLAT_RATE: 'Flat Rate Scheme' } as const;

const hasFlatRate = ({ vatSchemeUK }: TaxRegistration) => vatSchemeUK === VATSchemeType.FLAT_RATE;

export const TaxLayoutUK: TaxLayout<TaxRegistration> = {
  title: 'compliance_settings',
  start: { marketingTaxDigitalUK: false },
  fields: [
    { key: 'businessRegistrationNoUK', kind: 'text', label: 'business_reg_no', max: 20 },
    { key: 'vatIdentificationNumberUK', kind: 'text', label: 'var_identify_number', max: 20 },
    {
      key: 'vatSchemeUK',
      kind: 'option',
      label: 'vat_scheme',
      captioned: true,
      optionsTitle: 'vat_scheme',
      options: [
        { value: VATSchemeType.STANDARD, label: 'standard_scheme' },
        { value: VATSchemeType.FLAT_RATE, label: 'flat_rate_scheme' },
      ],
      // whoever comes back to the flat rate starts again from the stored rates
      derive: (_, organisation) => ({ flatRatePercentageListUK: ratesToEdit(organisation) }),
    },
    {
      key: 'flatRatePercentageListUK',
      kind: 'rows',
      label: 'flat_rate',
      when: hasFlatRate,
      // A percentage needs at least one digit: '' and '.' fail, '0' passes. This test comes first,
      // so a list with both faults reports the empty percentage.
      check({ flatRatePercentageListUK: rates = [] }) {
        // What is left when the digits of a number are deleted can be a lone point.
        if (rates.some(({ flatRatePercentage }) => !/\d/.test(String(flatRatePercentage)))) return { title: 'Empty flat rate percentage is not allowed!' };
        // Dates are compared as text. Two rows from '01-04-2024' leave one entry in the set, and 1
        // < 2 reports the duplicate.
        const days = new Set(rates.map(({ applyFrom }) => applyFrom));
        return days.size < rates.length && { title: 'Duplicate apply from dates are not allowed!' };
      },
    },
    { key: 'marketingTaxDigitalUK', kind: 'switch', label: 'making_tax_digital', description: 'mtd_description', lockedWhen: () => true },
  ],
  // Gives even a new organisation one default row, so the list isn't empty when the flat rate is
  // chosen.
  read: (organisation) => ({ flatRatePercentageListUK: ratesToEdit(organisation) }),
  // Under another scheme an empty list is sent. Without this the default row from `read` or old
  // stored rates could go out with it.
  result: (shown, values) => ({ ...shown, flatRatePercentageListUK: hasFlatRate(values) ? ratesToSend(values.flatRatePercentageListUK) : [] }),
};
