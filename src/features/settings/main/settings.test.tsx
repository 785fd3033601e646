/*
 * Tests the settings through the rendered screens against a simulated service. They cover which
 * rows each country gets, the way a switch goes from question to saved value, and the separate
 * negative stock screen after a refusal and after a success. Requests are checked by their bodies,
 * and lasting values by the session and the stored preferences.
 */
import { act, cleanup, screen, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { answer, isAt } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { PreferenceKeys } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { preferences } from '@/platform/preferences';
import { openSettings } from '../settings.test.steps';

const { suite } = useSuite();

/**
 * Looks the switch up again on each call, so an assertion sees the element of the current render,
 * even after the screen has been opened anew.
 */
const switchOf = (name: string) => screen.getByRole<HTMLInputElement>('switch', { name });
const move = (name: string) => switchOf(name).click();
const [stock, filter] = ['Negative stock', 'Only card, cash and bank accounts'];
const updates = () => suite.sent('PATCH v1/tenants').map(({ body }) => body);

test.each([
  ['india', ['TCS', 'TDS']],
  ['unitedStates', ['TAX_AGENCY']],
  ['unitedKingdom', []],
] as const)('the rows of %s', async (person, own) => {
  await signIn(suite, person);
  await openSettings();
  const rows = screen.getAllByTestId(/^setting_/).map((row) => row.dataset.testid?.replace('setting_', ''));
  // Compares the full list, so an extra, missing or misplaced row fails. The country's own areas
  // belong between the common ones and the switches.
  expect(rows).toEqual(['CustomField', 'Currency', 'UOM', 'PaymentTerms', ...own, 'NEGATIVE_INVENTORY', 'FILTER_ACCOUNTING_SETTING']);
});

test('the switches ask first, take no tap while they are being saved, and keep their values', async () => {
  await signIn(suite, 'india');
  await openSettings();
  move(stock);
  await answer('Allow negative stock', 'Cancel');
  // The row moves only on confirmation, so after a cancel it must still be off.
  expect(switchOf(stock).checked).toBe(false);

  // Holds back the answer to the next update, which gives the test time to see the switch in its
  // saving state.
  const held = suite.holdNext('PATCH v1/tenants');
  move(filter);
  await answer('no longer offer the payment type', 'Confirm');
  // Waits until the request has reached the service; only then is the row sure to be locked by the
  // save.
  await held.arrived;
  expect(switchOf(filter)).toMatchObject({ checked: true, disabled: true });
  held.release();
  await waitFor(() => expect(switchOf(filter).disabled).toBe(false));

  move(stock);
  await answer('Allow negative stock', 'Confirm');
  await waitFor(() => expect(TokenManager.shared().getSelectedTenant()?.allowNegativeInventory).toBe(true));
  // Two bodies and no more, in the order of confirmation: the cancelled question at the start has
  // sent nothing.
  expect(updates()).toEqual([{ additionalSettings: { ACCOUNT: { showCardCashBankAccountsOnly: true } } }, { allowNegativeInventory: true }]);

  // Takes the screen down and opens it again, so that the values come from the session and not
  // from the state the rows held.
  cleanup();
  await openSettings();
  expect(switchOf(stock)).toMatchObject({ checked: true, disabled: true });
  expect(switchOf(filter)).toMatchObject({ checked: true, disabled: false });
});

test('the screen of negative stock stays after a refusal, and closes once the organisation is kept', async () => {
  await signIn(suite, 'india');
  await openSettings('NegativeInventoryScreen');
  const name = 'Allow negative stock';
  suite.failNext('PATCH v1/tenants', { status: 403, body: { message: 'Not for you.' } });
  move(name);
  await answer(name, 'Confirm');
  await answer('Not for you.');
  // The refusal doesn't move the switch back, so it has to be moved off before it can ask again.
  expect(switchOf(name).checked).toBe(true);

  // Moves the switch off, which asks nothing. Wrapping it in act applies the new state before the
  // next click, which then counts as switching on and brings the question back.
  act(() => move(name));
  move(name);
  await answer(name, 'Confirm');
  await isAt('SettingsMainScreen');
  // The refused update and the accepted one; moving the switch off added none.
  expect(updates()).toHaveLength(2);
  expect(await preferences.get(PreferenceKeys.SELECTED_TENANT)).toContain('"allowNegativeInventory":true');
});
