/*
 * Holds the organisation forms of the four demo tenants, each paired with the name of its logo.
 * The forms share a core of name, country, currency, formats and addresses, and add the tax fields
 * of their own country. Start and registration dates are written day first with dashes, whatever
 * the form's own dateFormat says; the British form shows dates with slashes and still sends
 * dashes. Other demo code reads from here too: the contacts take their default currency from
 * form.currency, so changing a currency changes the contacts of that business as well.
 */
import type { Fields } from '../engines/store';
import type { Logo } from './pictures';

/**
 * The three trading businesses build on this object, while the bookkeeper writes its own shorter
 * settings. India spreads it and adds racks, and the United States spreads it and then sets
 * ENABLE_SO to false, which works only because the override comes after the spread. The United
 * Kingdom uses this very object, so code that changed its settings in place would change the
 * constant too.
 */
const usualSettings = { ENABLE_SO: true, ROUND_OFF: { autoRoundOff: true, roundingMethod: 'ROUND_OFF' }, LOCATION: { locationLabel: 'Department' } };

/**
 * Only the Indian form uses these. The bin level is listed with enable set to false rather than
 * left out, so the form still carries all three levels.
 */
const rowsAndRacks = [
  { label: 'Row', enable: true },
  { label: 'Rack', enable: true },
  { label: 'Bin', enable: false },
];

/** Organisations as their form would send them. */
export const businesses = {
  india: {
    logo: 'cup',
    form: {
      name: 'Malabar Chai House',
      country: 'IN',
      currency: 'INR',
      timezone: 'UTC+05:30',
      numberFormat: 'in',
      dateFormat: 'dd-mm-yyyy',
      decimalScale: 2,
      financialStartDate: '01-04-2025',
      bookBeginningStartDate: '01-04-2025',
      multicurrencyEnabled: true,
      currencyCodesToActivate: ['INR', 'USD', 'GBP', 'AED'],
      gstRegistered: true,
      gstin: '32AABCM4821K1Z6',
      gstRegistrationDate: '14-08-2019',
      tcsEnabled: false,
      sezOrImportExport: false,
      registeredToCompositionScheme: false,
      billingAddresses: [
        { address1: '14 Marine Drive', address2: 'Ernakulam', city: 'Kochi', state: 'Kerala', postalCode: '682031', country: 'India', preferred: true },
        { address1: '221 MG Road', address2: '', city: 'Bengaluru', state: 'Karnataka', postalCode: '560001', country: 'India', preferred: false },
      ],
      shippingAddresses: [
        { address1: 'Godown 7, Willingdon Island', address2: '', city: 'Kochi', state: 'Kerala', postalCode: '682003', country: 'India', preferred: true },
      ],
      additionalSettings: { ...usualSettings, ROW_RACK_BIN: rowsAndRacks },
    },
  },
  unitedStates: {
    logo: 'bicycle',
    form: {
      name: 'Harbor Bikes',
      country: 'US',
      currency: 'USD',
      timezone: 'UTC-08:00',
      numberFormat: 'us',
      dateFormat: 'mm-dd-yyyy',
      decimalScale: 2,
      financialStartDate: '01-01-2025',
      bookBeginningStartDate: '01-01-2025',
      multicurrencyEnabled: false,
      gstNo: '943217765',
      nexusStates: 'CA,NY',
      billingAddresses: [
        {
          address1: '1 Ferry Building',
          address2: 'Suite 12',
          city: 'San Francisco',
          state: 'California',
          postalCode: '94111',
          country: 'United States of America',
          preferred: true,
        },
      ],
      shippingAddresses: [
        {
          address1: '880 Harrison Street',
          address2: '',
          city: 'San Francisco',
          state: 'California',
          postalCode: '94107',
          country: 'United States of America',
          preferred: true,
        },
      ],
      additionalSettings: { ...usualSettings, ENABLE_SO: false },
    },
  },
  unitedKingdom: {
    logo: 'leaf',
    form: {
      name: 'Fern & Field Ltd',
      country: 'UK',
      currency: 'GBP',
      timezone: 'UTC+00:00',
      numberFormat: 'us',
      dateFormat: 'dd/mm/yyyy',
      decimalScale: 2,
      financialStartDate: '06-04-2025',
      bookBeginningStartDate: '06-04-2025',
      multicurrencyEnabled: true,
      currencyCodesToActivate: ['GBP', 'EUR', 'INR'],
      businessRegistrationNoUK: '09418862',
      vatIdentificationNumberUK: 'GB268114907',
      vatSchemeUK: 'Standard Scheme',
      flatRatePercentageListUK: [],
      marketingTaxDigitalUK: true,
      billingAddresses: [
        { address1: '27 Corn Street', address2: '', city: 'Bristol', state: 'Bristol', postalCode: 'BS1 1HT', country: 'United Kingdom', preferred: true },
      ],
      shippingAddresses: [
        {
          address1: 'Unit 4, Paintworks',
          address2: 'Bath Road',
          city: 'Bristol',
          state: 'Bristol',
          postalCode: 'BS4 3EH',
          country: 'United Kingdom',
          preferred: true,
        },
      ],
      additionalSettings: usualSettings,
    },
  },
  bookkeeper: {
    logo: 'ledger',
    form: {
      name: 'Ledger Lane Bookkeeping',
      country: 'UK',
      currency: 'GBP',
      timezone: 'UTC+00:00',
      numberFormat: 'us',
      dateFormat: 'dd-mm-yyyy',
      decimalScale: 2,
      financialStartDate: '06-04-2025',
      bookBeginningStartDate: '06-04-2025',
      isBookkeeper: true,
      additionalSettings: { ENABLE_SO: false },
      billingAddresses: [
        {
          address1: '10 Deansgate',
          address2: '',
          city: 'Manchester',
          state: 'Greater Manchester',
          postalCode: 'M3 1AZ',
          country: 'United Kingdom',
          preferred: true,
        },
      ],
    },
  },
} satisfies Record<string, { logo: Logo; form: Fields }>;

/**
 * Because the object is checked with satisfies instead of being annotated as a Record, its keys
 * stay literal and this is a union of the four names, not plain string. A business added above
 * joins the union by itself, and a misspelt key fails to compile.
 */
export type Business = keyof typeof businesses;
