/*
 * Creates an organisation in one country after another, with the taxes that country asks for, and
 * compares the stored record with what was entered. It then renames the same organisation through
 * the form and expects the rest of the record to be unchanged. Each row of the table is a test of
 * its own, so a country is added by adding a row.
 */
import { act, render, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { App } from '@/App';
import { type Country, getCountryInfo } from '@/core/constants/countries';
import { strings } from '@/core/localisation/strings';
import { openRoute } from '@/core/navigation/navigation';
import type { TaxRegistration } from '../data/TaxRegistration';
import { enterAddress, enterTaxes, goHome, save, selected, startOrganisation, type TaxCountry, tap, tapText, type } from './organisationForm.test.steps';

const { suite } = useSuite();

const malaysia = { businessRegistrationNo: '202001012345', exemption: true, exemptionNo: 'EX-1', expiryDate: '31-12-2027', exemptionCerificate: true };
const india = { tcsEnabled: true, gstRegistered: true, gstin: '32AABCM4821K1Z6', gstRegistrationDate: '14-08-2019', registeredToCompositionScheme: true };

/**
 * The last item is needed only where the record differs from the entries: in the US row the names
 * California,Oregon are stored as the codes CA,OR under another field.
 */
const countries: [country: TaxCountry, state: string, entered: TaxRegistration, stored?: TaxRegistration][] = [
  ['IN', 'Kerala', { ...india, compositionSchemeType: 'TWO_PERCENT' }],
  ['US', 'Oregon', { gstNo: '943217765', collectsTaxes: true, nexus: 'California,Oregon' }, { gstNo: '943217765', nexusStates: 'CA,OR' }],
  ['MY', 'Selangor', { ...malaysia, exemptionCriteria: '2' }],
  ['AE', 'Dubai', { vatNoUAE: '100123456700003', isDesignatedZone: true }],
  ['ID', 'Bali', { npwpNo: '012345678901234' }],
  ['PH', 'Cebu', { vatNoPhilippines: '123-456-789-000' }],
  ['SG', 'Singapore', { gstNo: 'M90312345A', peppolOptIn: true, uenNo: '201912345K', vendorId: 'V1' }],
  ['CA', 'Ontario', { gstNumber: '123456789RT0001', canadianBusinessNo: '123456789' }],
  ['AU', 'Victoria', { australianBusinessNo: '51824753556', taxFileNumber: '004085616' }],
  ['NZ', 'Otago', { irdNo: '49091850', gstNoNZ: '49-091-850' }],
  ['UK', 'Kent', { businessRegistrationNoUK: '09418862', vatIdentificationNumberUK: 'GB268114907' }],
];

test.each(countries)('an organization in %s comes back as it was entered, and an edit changes nothing else', async (...entries) => {
  // Without a fourth item, the entries themselves are what the record must contain.
  const [country, state, entered, stored = entered] = entries;
  await signIn(suite, 'unitedStates');
  render(<App />);
  await goHome();
  await startOrganisation(country);
  await enterTaxes(country, entered);
  const address = { address1: '1 Main Street', address2: 'Floor 2', city: 'Old Town', postalCode: '12345', state };
  await tap('billing_address');
  // The second argument makes the address serve for shipping too, so both lists are expected to
  // hold it.
  await enterAddress(address, 'shipping_address');
  await save();
  await tapText('OK');
  await screen.findByText('Round & Trip');

  const { id } = selected() as { id: number };
  // A deep copy, since the rename below changes the stored record.
  const created = structuredClone(suite.organisations.get(id));
  const { name, currencyCode, timezone } = getCountryInfo(country) as Country;
  // Not typed in this test: startOrganisation has entered them.
  const days = { financialStartDate: '2026-04-01', bookBeginningStartDate: '2026-05-02' };
  expect(created).toMatchObject({ country, currency: currencyCode, timezone, ...days, ...stored });
  // An address holds the name of its country, while the organisation holds the code.
  const preferred = { ...address, country: name, preferred: true };
  expect([created.billingAddresses, created.shippingAddresses]).toEqual([[preferred], [preferred]]);

  const saveTenantCallback = vi.fn();
  // With a tenantId the route opens the form on the organisation that exists, not an empty one.
  act(() => openRoute('SaveTenantStack', { tenantId: id, saveTenantCallback }));
  await screen.findByText(strings('save'));
  await type('tenantName', 'Trip & Round');
  await save();
  await tapText('OK');
  await waitFor(() => expect(saveTenantCallback).toHaveBeenCalled());
  // One PATCH in all: the creation needed no second request, and the rename took a single one.
  expect(suite.sent(/^PATCH v1.tenants/)).toHaveLength(1);
  // Equal as a whole, so a tax field that is lost or rewritten on its way through the form would
  // show.
  expect(suite.organisations.get(id)).toEqual({ ...created, name: 'Trip & Round' });
});
