import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { expect } from 'vitest';
import { textOf } from '@/component/TaxForm/taxValues';
import { strings } from '@/core/localisation/strings';
import { openHome } from '@/core/navigation/navigation';
import type { Address } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import type { TaxRegistration } from '../data/TaxRegistration';
import { taxLayouts } from '../tax/taxLayouts';

// For tests: the organisation form as a user goes through it, in the whole app.

export type TaxCountry = keyof typeof taxLayouts;

/** Screens below stay drawn, so the last element of a name is the one on top. */
export const last = async (id: string) => (await screen.findAllByTestId(id)).at(-1) as HTMLElement;
export const tap = async (id: string) => void fireEvent.click(await last(id));
export const tapText = async (text: string) => void fireEvent.click((await screen.findAllByText(text)).at(-1) as HTMLElement);
export const type = async (field: string, value: string) => void fireEvent.change(await last(field), { target: { value } });
export const save = () => tap('actionsHeaderRightButtonAction');
export const selected = () => TokenManager.shared().getSelectedTenant();

export async function flip(field: string) {
  const toggle = await last(`${field}SingleTextSwitch`);
  act(() => toggle.querySelector('input')?.click());
}

export async function pickDay(field: string, day: string) {
  await tap(`${field}SelectTextAction`);
  await type('datePickerInput', day);
  await tap('datePickerConfirm');
}

export async function pick(field: string, row: string) {
  await tap(`${field}SelectTextAction`);
  await tapText(row);
}

/** From the splash, which the caller has drawn, to the home of whoever is signed in. */
export async function goHome() {
  await screen.findByTestId('splash');
  act(openHome);
  await screen.findByText(selected()?.name as string);
}

/** Opens the form of a new organisation and fills in what every country asks for. */
export async function startOrganisation(country: string, open: () => Promise<unknown> = () => tap('appsAddAction')) {
  window.simulatedDevice = { ...window.simulatedDevice, country };
  await open();
  await type('tenantName', 'Round & Trip');
  await pickDay('financialStartDate', '2026-04-01');
  await pickDay('bookBeginningStartDate', '2026-05-02');
}

/** Fills in the tax registration, each field in its own way. */
export async function enterTaxes(country: TaxCountry, values: TaxRegistration) {
  for (const [key, value] of Object.entries(values)) {
    const field = taxLayouts[country].fields.find((one) => one.key === key);
    const option = field?.options?.find((one) => one.value === value);
    if (option) await pick(key, option.row ?? textOf(option));
    else if (field?.kind === 'text') await type(`textInputView${key}`, value);
    else if (field?.kind === 'date') await pickDay(key, value.split('-').reverse().join('-'));
    else if (field?.kind === 'switch' && value) await flip(key);
    else if (field?.kind === 'states') await pickStates(key, value.split(','));
  }
}

async function pickStates(field: string, names: string[]) {
  await tap(`${field}SelectTextAction`);
  for (const name of names) {
    await type('searchBar', name);
    await tap(`state_${name}`);
  }
  await save();
}

/** Fills in the page of a new address. `uses` are further ticks below it. */
export async function enterAddress({ state = '', ...texts }: Address, ...uses: string[]) {
  for (const [field, text] of Object.entries(texts)) await type(`textInputView${field}`, text as string);
  if (screen.queryByTestId('stateSelectTextAction')) await pick('state', state);
  else await type('textInputViewstate', state);
  for (const use of uses) await tap(use);
  await save();
  await waitFor(() => expect(screen.queryByText(strings('use_as'))).toBeNull());
}
