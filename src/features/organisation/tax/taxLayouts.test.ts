/*
 * Runs the country layouts through the functions that read, check, filter and send tax values,
 * without drawing a form. The first table covers saving without edits, the second the faults of
 * given values, and the last two tests cover visibility and locks. Whether accounts and excise
 * show depends on the shared `TokenManager`, so its set-up state is put in place before each test
 * and the user is forgotten afterwards.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import type { Stored } from '@/component/TaxForm/TaxLayout';
import { check, read, result, visibleFields } from '@/component/TaxForm/taxValues';
import { strings, type TextKey } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';
import type { TaxRegistration } from '../data/TaxRegistration';
import { taxLayouts } from './taxLayouts';

type Country = keyof typeof taxLayouts;
type Organisation = Stored<TaxRegistration>;

// Without this, even organisations with an ID would count as not set up and their excise switch
// would stay hidden.
beforeEach(() => TokenManager.shared().setTenantSetupState(true));
afterEach(() => TokenManager.shared().forgetUser());

/**
 * Has just the length that the GSTIN and the Emirati and Indonesian numbers need; `slice(1)` makes
 * it one character too short.
 */
const fifteen = '123456789012345';
const missingAccount = { title: strings('missing_field'), message: strings('account_undefined') };

describe('an organisation that is saved as it was opened', () => {
  // Leaves out the registration date on purpose: rows that don't add one expect the null from the
  // layout's `start`.
  const india = { tcsEnabled: true, gstRegistered: true, gstin: fifteen, sezOrImportExport: false, registeredToCompositionScheme: false };
  const malaysia = { businessRegistrationNo: 'B1', salesTaxRegistrationNo: 'S1' };
  // Serves as record and as expected result. The record also gets an ID, which the layout doesn't
  // send.
  const emirates = { vatNoUAE: fifteen, isDesignatedZone: true, outsideContact: true, rcmAccount: 'A1', exciseApplicable: true, exciseAccount: 'A2' };
  // Expected for a new organisation and for one whose stored accounts belong to switches that are
  // off.
  const noEmirates = { vatNoUAE: '', isDesignatedZone: false, outsideContact: false, rcmAccount: '', exciseApplicable: false, exciseAccount: '' };
  // The scheme is written out instead of taken from `VATSchemeType`, so a change to the stored
  // name makes these rows fail.
  const britain = { businessRegistrationNoUK: 'B1', vatIdentificationNumberUK: 'V1', vatSchemeUK: 'Flat Rate Scheme', marketingTaxDigitalUK: true };
  // Both numbers must survive the way to text and back. 10.125 has three decimals: cut to two it
  // would come back as 10.13.
  const rates = [
    { flatRatePercentage: 12.5, applyFrom: '01-04-2024' },
    { flatRatePercentage: 10.125, applyFrom: '01-04-2025' },
  ];

  // The columns are the country, a name for the case, the stored record and what is sent. The new
  // Indian organisation shows the effect of hidden fields: `start` sets four values, but only
  // `gstRegistered` is sent because the other three depend on it.
  it.each<[Country, string, Organisation, TaxRegistration]>([
    ['IN', 'new', {}, { gstRegistered: false }],
    ['IN', 'registered', { ...india, gstRegistrationDate: '01-07-2017' }, { ...india, gstRegistrationDate: '01-07-2017' }],
    ['IN', 'registered without a date', { ...india, gstRegistrationDate: null }, { ...india, gstRegistrationDate: null }],
    ['IN', 'no longer registered', { ...india, gstRegistered: false }, { gstRegistered: false, tcsEnabled: true }],
    [
      'IN',
      'on the composition scheme',
      { ...india, registeredToCompositionScheme: true, compositionSchemeType: 'FIVE_PERCENT' },
      { ...india, gstRegistrationDate: null, registeredToCompositionScheme: true, compositionSchemeType: 'FIVE_PERCENT' },
    ],
    ['IN', 'with an old type', { ...india, compositionSchemeType: 'ONE_PERCENT' }, { ...india, gstRegistrationDate: null }],
    ['US', 'new', {}, { gstNo: '', nexus: '' }],
    ['US', 'collecting', { gstNo: '123456789', nexusStates: 'CA,NY' }, { gstNo: '123456789', nexus: 'CA,NY' }],
    ['US', 'with states but no EIN', { gstNo: null, nexusStates: 'CA' }, { gstNo: '', nexus: 'CA' }],
    ['MY', 'without the exemption flag', { ...malaysia, exemption: null }, { ...malaysia, exemption: false }],
    [
      'MY',
      'exempt',
      { ...malaysia, exemption: true, exemptionNo: 'E1', expiryDate: '31-12-2030', exemptionCerificate: false, exemptionCriteria: '2' },
      { ...malaysia, exemption: true, isMalaysiaExemptionCertificate: true, exemptionNo: 'E1', expiryDate: '31-12-2030', exemptionCerificate: false },
    ],
    [
      'MY',
      'exempt with a certificate',
      { ...malaysia, exemption: true, exemptionNo: 'E1', expiryDate: '31-12-2030', exemptionCerificate: true, exemptionCriteria: '2' },
      {
        ...malaysia,
        exemption: true,
        isMalaysiaExemptionCertificate: true,
        exemptionNo: 'E1',
        expiryDate: '31-12-2030',
        exemptionCerificate: true,
        exemptionCriteria: '2',
      },
    ],
    ['AE', 'new', {}, noEmirates],
    ['AE', 'existing', { id: 7, ...emirates }, emirates],
    ['AE', 'with accounts of switches that are off', { id: 7, rcmAccount: 'A1', exciseAccount: 'A2' }, noEmirates],
    ['ID', 'new', {}, { npwpNo: '', exciseApplicable: false }],
    [
      'ID',
      'existing',
      { id: 7, npwpNo: fifteen, exciseApplicable: true, exciseAccount: 'A1' },
      { npwpNo: fifteen, exciseApplicable: true, exciseAccount: 'A1' },
    ],
    ['ID', 'with the account of a switch that is off', { id: 7, exciseAccount: 'A1' }, { npwpNo: '', exciseApplicable: false }],
    ['PH', 'new', {}, {}],
    ['PH', 'existing', { vatNoPhilippines: 'V1' }, { vatNoPhilippines: 'V1' }],
    ['SG', 'new', {}, { peppolOptIn: false, peppolId: '', vendorId: '' }],
    [
      'SG',
      'not opted in',
      { gstNo: 'G1', uenNo: 'U1', peppolId: '0195:sguenU1', vendorId: 'V1' },
      { gstNo: 'G1', uenNo: 'U1', peppolOptIn: false, peppolId: '0195:sguenU1', vendorId: 'V1' },
    ],
    ['CA', 'half filled', { gstNumber: 'G1', canadianBusinessNo: null }, { gstNumber: 'G1' }],
    ['AU', 'new', {}, { basReportingMethod: 'SIMPLER' }],
    ['AU', 'existing', { taxFileNumber: 'T1', basReportingMethod: 'FULL' }, { taxFileNumber: 'T1', basReportingMethod: 'FULL' }],
    ['AU', 'with an unknown method', { basReportingMethod: 'OTHER' }, { basReportingMethod: 'SIMPLER' }],
    ['NZ', 'existing', { irdNo: 'I1', gstNoNZ: 'G1' }, { irdNo: 'I1', gstNoNZ: 'G1' }],
    ['UK', 'new', {}, { marketingTaxDigitalUK: false, flatRatePercentageListUK: [] }],
    ['UK', 'at a flat rate', { ...britain, flatRatePercentageListUK: rates }, { ...britain, flatRatePercentageListUK: rates }],
    [
      'UK',
      'on the standard scheme',
      { ...britain, vatSchemeUK: 'Standard Scheme', flatRatePercentageListUK: rates },
      { ...britain, vatSchemeUK: 'Standard Scheme', flatRatePercentageListUK: [] },
    ],
  ])('%s %s', (country, _, organisation, sent) => {
    // Reading and sending follow each other with no edit and no check between them. So a record
    // that would not pass the checks can be tested too, such as the US one with states but no EIN.
    const layout = taxLayouts[country];
    // `toEqual` treats a key with the value undefined like a missing one, but tells null from
    // both. The null date for India therefore has to be listed, and the null business number for
    // Canada must not come through.
    expect(result(layout, read(layout, organisation), organisation)).toEqual(sent);
  });
});

describe('checks', () => {
  const text = (key: TextKey) => strings(key);
  // Percentages are strings here, as they are while being edited.
  const rate = (flatRatePercentage: string, applyFrom: string) => ({ flatRatePercentage, applyFrom });

  // The columns are the country, the current values and the expected faults by field key; an empty
  // object means that the form may be sent. Several rows show that hidden fields aren't checked: a
  // GSTIN of '1234' is no fault without registration, nor is an empty percentage under the
  // standard scheme. The UK row with '.' also repeats a date, which fixes the order of the two
  // tests. The Singapore row with 'UEN is required' compares literal text, so it depends on the
  // English strings.
  it.each<[Country, TaxRegistration, ReturnType<typeof check<TaxRegistration>>]>([
    ['IN', { gstin: '1234' }, {}],
    [
      'IN',
      { gstRegistered: true, gstin: fifteen.slice(1), registeredToCompositionScheme: true },
      { gstin: text('please_enter_valid_gstin'), compositionSchemeType: text('please_select') },
    ],
    ['US', { gstNo: '1234' }, {}],
    ['US', { gstNo: '12345678', nexus: '', collectsTaxes: true }, { gstNo: text('please_enter_valid_tax_id'), nexus: text('please_select') }],
    ['US', { gstNo: '12-345678', nexus: 'CA', collectsTaxes: true }, {}],
    ['MY', {}, { businessRegistrationNo: text('please_enter_valid_business_reg_no') }],
    [
      'MY',
      { businessRegistrationNo: 'B1', exemption: true },
      { exemptionNo: text('please_enter_valid_exemption_no'), expiryDate: text('please_select_expiry_date') },
    ],
    [
      'MY',
      { businessRegistrationNo: 'B1', exemption: true, exemptionNo: 'E1', expiryDate: '31-12-2030', exemptionCerificate: true },
      { exemptionCriteria: text('please_select_exemption_criteria') },
    ],
    ['AE', { vatNoUAE: '' }, {}],
    ['AE', { vatNoUAE: fifteen.slice(1) }, { vatNoUAE: text('please_enter_valid_vat_number') }],
    ['AE', { vatNoUAE: '', exciseApplicable: true, exciseAccount: 'A1' }, { vatNoUAE: text('please_enter_valid_vat_number') }],
    ['AE', { vatNoUAE: '', outsideContact: true, exciseApplicable: true }, { rcmAccount: missingAccount, exciseAccount: missingAccount }],
    ['ID', { npwpNo: fifteen.slice(1) }, { npwpNo: text('npwp_no_error_message') }],
    ['ID', { npwpNo: '', exciseApplicable: true }, { exciseAccount: text('please_select') }],
    ['SG', { peppolOptIn: false, peppolId: 'anything' }, {}],
    ['SG', { peppolOptIn: true }, { uenNo: 'UEN is required', peppolId: 'Peppol ID is required' }],
    ['SG', { peppolOptIn: true, uenNo: 'U1', peppolId: '0195:SGUENU1' }, { peppolId: text('peppolId_error_sg_start_with') }],
    ['SG', { peppolOptIn: true, uenNo: 'U1', peppolId: '0195:sguenU2' }, { peppolId: text('peppolId_error_sg_valid') }],
    ['UK', { vatSchemeUK: 'Standard Scheme', flatRatePercentageListUK: [rate('', '01-04-2024')] }, {}],
    [
      'UK',
      { vatSchemeUK: 'Flat Rate Scheme', flatRatePercentageListUK: [rate('.', '01-04-2024'), rate('1', '01-04-2024')] },
      { flatRatePercentageListUK: { title: 'Empty flat rate percentage is not allowed!' } },
    ],
    [
      'UK',
      { vatSchemeUK: 'Flat Rate Scheme', flatRatePercentageListUK: [rate('2', '01-04-2024'), rate('1', '01-04-2024')] },
      { flatRatePercentageListUK: { title: 'Duplicate apply from dates are not allowed!' } },
    ],
  ])('%s %j', (country, values, faults) => {
    // The ID makes this an existing organisation; without it the account fields would be hidden
    // and their faults would not appear.
    expect(check(taxLayouts[country], values, { id: 7 })).toEqual(faults);
  });
});

it('offers accounts and excise only to organisations that are set up', () => {
  // The values are empty, so fields that wait for a switch, such as the accounts, are absent in
  // all three cases.
  const shown = (country: Country, organisation: Organisation) => visibleFields(taxLayouts[country], {}, organisation).map(({ key }) => key);
  // Without an ID, trade outside the country and excise are both missing, although the session
  // says that the set-up is complete.
  expect(shown('AE', {})).toEqual(['vatNoUAE', 'isDesignatedZone']);
  expect(shown('AE', { id: 7 })).toEqual(['vatNoUAE', 'isDesignatedZone', 'outsideContact', 'exciseApplicable']);
  // The ID alone is not enough: the excise switch goes as soon as the set-up counts as incomplete.
  // The next `beforeEach` sets the state back to true.
  TokenManager.shared().setTenantSetupState(false);
  expect(shown('ID', { id: 7 })).toEqual(['npwpNo']);
});

it('never locks a switch that is on', () => {
  // Calls `lockedWhen` directly and ignores `when`, so the fields count although `gstRegistered`
  // is not set. A field without a lock gives undefined and is filtered out.
  const locked = (values: TaxRegistration) => taxLayouts.IN.fields.filter(({ lockedWhen }) => lockedWhen?.(values)).map(({ key }) => key);
  // The composition switch is off while the other is on, which locks it. The scheme type is locked
  // by `sezOrImportExport` alone.
  expect(locked({ sezOrImportExport: true })).toEqual(['registeredToCompositionScheme', 'compositionSchemeType']);
  expect(locked({ registeredToCompositionScheme: true })).toEqual(['sezOrImportExport']);
  // With both on, each switch stays free to be turned off, and only the scheme type remains
  // locked.
  expect(locked({ sezOrImportExport: true, registeredToCompositionScheme: true })).toEqual(['compositionSchemeType']);
});
