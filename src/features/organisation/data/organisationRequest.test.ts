/*
 * Pins down how form entries become the requests that create and update an organisation, and what
 * a create request has to leave out. The builders are called directly on small records, so no
 * server or form is needed. The create case compares one full request, while the update cases run
 * from tables that each vary one thing.
 */
import { expect, test } from 'vitest';
import { type Country, getCountryInfo } from '@/core/constants/countries';
import type { OrganisationRecord } from './OrganisationRecord';
import { getCreateRequest, getLeftOut, getUpdateRequest } from './organisationRequest';

const country = getCountryInfo('IN') as Country;
/**
 * It names no country, so the expected requests show the organisation's country being filled in;
 * the other address keeps its own.
 */
const kochi = { address1: '14 Marine Drive', state: 'Kerala' };
const austin = { address1: '1 Congress Avenue', state: 'Texas', country: 'US' };
const days = { financialStartDate: '2026-04-01', bookBeginningStartDate: '2026-05-02' };

test('the request that creates an organization holds one address of each kind, and no date format but the usual one', () => {
  // No billing address is preferred, so the first is expected; among the shipping addresses the
  // second is marked and wins.
  const tenant = { name: 'Chai', ...days, billingAddresses: [kochi, austin], shippingAddresses: [kochi, { ...austin, preferred: true }], logoUrl: null };
  // The null date must survive, because the tax entries are spread in after `present` has dropped
  // nulls; the tenant's null `logoUrl` disappears.
  const entries = { tenant, country, dateFormat: 'yyyy-mm-dd', taxResult: { gstRegistered: false, gstRegistrationDate: null } };
  expect(getCreateRequest(entries)).toEqual({
    tenantName: 'Chai',
    countryLookupCode: 'IN',
    currencyLookUpCode: 'INR',
    timezoneLookUpCode: 'UTC+05:30',
    dateFormatLookUpCode: 'dd-mm-yyyy',
    financialStartDate: '01-04-2026',
    bookBeginningStartDate: '02-05-2026',
    billingAddress: { ...kochi, country: 'India' },
    shippingAddress: { ...austin, country: 'United States of America', preferred: true },
    gstRegistered: false,
    gstRegistrationDate: null,
  });
  // Two addresses of a kind are one more than the request can hold, and the format differs from
  // the usual one.
  expect(getLeftOut(entries)).toEqual({ addresses: true, dateFormat: true });
  expect(getLeftOut({ tenant: { billingAddresses: [kochi] }, country, dateFormat: 'dd-mm-yyyy' })).toEqual({ addresses: false, dateFormat: false });
});

// The tenant has no lists in these cases, so an empty list is sent only where the stored record
// still holds addresses. Stored currency and time zone count only while the stored country is the
// chosen one: with US stored and IN chosen, USD gives way to INR.
test.each<[what: string, stored: OrganisationRecord, sent: object]>([
  ['a list that was emptied', { country: 'IN', shippingAddresses: [kochi] }, { shippingAddresses: [] }],
  ['no list that was never there', { country: 'IN', shippingAddresses: [] }, {}],
  ['the currency and time zone of the books', { country: 'IN', currency: 'USD', timezone: 'UTC+04:00' }, { currency: 'USD', timezone: 'UTC+04:00' }],
  ['the usual ones of another country', { country: 'US', currency: 'USD', timezone: 'UTC-08:00' }, {}],
])('an update sends %s', (_, stored, sent) => {
  const common = { id: 7, country: 'IN', currency: 'INR', timezone: 'UTC+05:30' };
  // `sent` is spread last, so a row can replace the common currency and time zone.
  expect(getUpdateRequest({ tenant: { id: 7 }, country, stored })).toEqual({ ...common, ...sent });
});

// Codes are sent only when the switch is on and there are at least two; a single currency
// activates nothing.
test.each([
  [true, ['INR', 'USD'], ['INR', 'USD']],
  [true, ['INR'], undefined],
  [false, ['INR', 'USD'], undefined],
])('with several currencies (%s), %o makes %o active', (multicurrencyEnabled, currencyCodes, active) => {
  expect(getUpdateRequest({ tenant: { id: 7, multicurrencyEnabled }, country, currencyCodes }).currencyCodesToActivate).toEqual(active);
});

test('the states of an American organization are sent under both of their names', () => {
  const request = getUpdateRequest({ tenant: { id: 7 }, country: getCountryInfo('US') as Country, taxResult: { nexus: 'CA,NY' } });
  expect(request).toMatchObject({ nexus: 'CA,NY', nexusStates: 'CA,NY' });
});
