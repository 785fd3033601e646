import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { describe, expect, it } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { App } from '@/App';
import { type Country, getCountryInfo } from '@/core/constants/countries';
import { strings } from '@/core/localisation/strings';
import { openHome, openRoute } from '@/core/navigation/navigation';
import type { Address } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import type { TaxRegistration } from '../data/TaxRegistration';
import { taxLayouts } from '../tax/taxLayouts';

const { suite } = useSuite();

const last = async (id: string) => (await screen.findAllByTestId(id)).at(-1) as HTMLElement;
const tap = async (id: string) => fireEvent.click(await last(id));
const tapText = async (text: string) => fireEvent.click((await screen.findAllByText(text)).at(-1) as HTMLElement);
const type = async (field: string, value: string) => fireEvent.change(await last(field), { target: { value } });
const typeIn = (field: string, value: string) => type(`textInputView${field}`, value);
const flip = async (field: string) => {
  const toggle = await last(`${field}SingleTextSwitch`);
  act(() => toggle.querySelector('input')?.click());
};
const pickDay = async (field: string, day: string) => {
  await tap(`${field}SelectTextAction`);
  await type('datePickerInput', day);
  await tap('datePickerConfirm');
};
const pick = async (field: string, row: string) => {
  await tap(`${field}SelectTextAction`);
  await tapText(row);
};
const save = () => tap('actionsHeaderRightButtonAction');
const selected = () => TokenManager.shared().getSelectedTenant();

async function openApp(person: Parameters<typeof signIn>[1]) {
  await signIn(suite, person);
  render(<App />);
  await screen.findByTestId('splash');
  act(openHome);
  await screen.findByTestId('homeTab_apps');
  await screen.findByText(selected()?.name as string);
}

async function addAddress(kind: string, address: Address, alsoShipping = false) {
  const { state = '', ...texts } = address;
  await tap(kind);
  for (const [field, text] of Object.entries(texts)) await typeIn(field, text as string);
  if (['US', 'IN', 'AE'].includes(window.simulatedDevice?.country ?? '')) await pick('state', state);
  else await typeIn('state', state);
  if (alsoShipping) await tap('shipping_address');
  await save();
  await waitFor(() => expect(screen.queryByText(strings('use_as'))).toBeNull());
}

/** Fills in the tax registration the way each of its fields wants it. */
async function enter(country: keyof typeof taxLayouts, values: TaxRegistration) {
  for (const [key, value] of Object.entries(values)) {
    const field = taxLayouts[country].fields.find((one) => one.key === key);
    const option = field?.options?.find((one) => one.value === value);
    if (option) await pick(key, option.row ?? strings(option.label));
    else if (field?.kind === 'text') await typeIn(key, value);
    else if (field?.kind === 'date') await pickDay(key, value.split('-').reverse().join('-'));
    else if (field?.kind === 'switch' && value) await flip(key);
  }
}

const countries: [country: keyof typeof taxLayouts, state: string, tax: TaxRegistration][] = [
  [
    'IN',
    'Kerala',
    {
      gstRegistered: true,
      gstin: '32AABCM4821K1Z6',
      gstRegistrationDate: '14-08-2019',
      registeredToCompositionScheme: true,
      compositionSchemeType: 'TWO_PERCENT',
    },
  ],
  ['US', 'Oregon', { gstNo: '943217765' }],
  [
    'MY',
    'Selangor',
    {
      businessRegistrationNo: '202001012345',
      exemption: true,
      exemptionNo: 'EX-1',
      expiryDate: '31-12-2027',
      exemptionCerificate: true,
      exemptionCriteria: '2',
    },
  ],
  ['AE', 'Dubai', { vatNoUAE: '100123456700003', isDesignatedZone: true }],
  ['ID', 'Bali', { npwpNo: '012345678901234' }],
  ['PH', 'Cebu', { vatNoPhilippines: '123-456-789-000' }],
  ['SG', 'Singapore', { gstNo: '201912345K', peppolOptIn: true, uenNo: '201912345K', peppolId: '0195:sguen201912345K', vendorId: 'V1' }],
  ['CA', 'Ontario', { gstNumber: '123456789RT0001', canadianBusinessNo: '123456789' }],
  ['AU', 'Victoria', { australianBusinessNo: '51824753556', taxFileNumber: '004085616', basReportingMethod: 'SIMPLER' }],
  ['NZ', 'Otago', { irdNo: '49091850', gstNoNZ: '49-091-850' }],
  ['UK', 'Kent', { businessRegistrationNoUK: '09418862', vatIdentificationNumberUK: 'GB268114907', vatSchemeUK: 'Standard Scheme' }],
];

describe('an organization', () => {
  it.each(countries)('of %s comes back as it was entered, and a save that changes nothing changes nothing', async (country, state, tax) => {
    await openApp('unitedStates');
    window.simulatedDevice = { country };
    await tap('appsAddAction');
    const address = { address1: '1 Main Street', address2: 'Floor 2', city: 'Old Town', postalCode: '12345', state };
    await type('tenantName', 'Round & Trip');
    await pickDay('financialStartDate', '2026-04-01');
    await pickDay('bookBeginningStartDate', '2026-05-02');
    await enter(country, tax);
    await addAddress('billing_address', address, true);
    await save();
    await tapText('OK');
    await screen.findByText('Round & Trip');

    const { id } = selected() as { id: number };
    const created = structuredClone(suite.organisations.get(id));
    const { name, currencyCode, timezone } = getCountryInfo(country) as Country;
    const stored = { ...address, country: name, preferred: true };
    expect(created).toMatchObject({
      country,
      currency: currencyCode,
      timezone,
      financialStartDate: '2026-04-01',
      bookBeginningStartDate: '2026-05-02',
      ...tax,
    });
    expect([created.billingAddresses, created.shippingAddresses]).toEqual([[stored], [stored]]);

    act(() => openRoute('SaveTenantStack', { tenantId: id, saveTenantCallback() {} }));
    await save();
    await tapText('OK');
    await waitFor(() => expect(suite.sent(/^PATCH v1.tenants/)).toHaveLength(1));
    expect(suite.organisations.get(id)).toEqual(created);
  });
});
