/*
 * Drives the currency chooser as a user would and checks what a save hands to `onSetCurrency`. The
 * tests start with `open`, which signs in to an Indian organisation, prepares the list of
 * currencies and opens the chooser on US dollars. It returns `saved`, which saves and reads the
 * result, and `release`, which lets a held list through.
 */
import { screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { answer, comesToShow, pause, shown, tap, topRoute, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { openPicker } from '../picker.test.steps';

const { suite } = useSuite();
const list = 'getCurrencyConfigurations';
const rateField = 'textInputViewExchangeRate';
const currency = (currencyCode: string, currencyName: string, currencyExchangeRate: number) => ({ currencyCode, currencyName, currencyExchangeRate });
/**
 * The rates count units of the currency for one rupee, while the field shows the inverse: 0.0125
 * appears as 80.00, and 3 as 0.33. Gold's 0 means that nobody has set a rate.
 */
const content = [currency('INR', 'Indian Rupee', 1), currency('USD', 'US Dollar', 0.0125), currency('LKR', 'Sri Lankan Rupee', 3), currency('XAU', 'Gold', 0)];

async function open(late = false, exchangeRate?: number) {
  await signIn(suite, 'india');
  suite.failNext(list, { status: 200, body: { content, last: true } });
  // The hold must be in place before the chooser opens and asks for the list. Awaiting `arrived`
  // then makes sure that the test acts while the answer is still pending.
  const held = late ? suite.holdNext(list) : undefined;
  const onSetCurrency = vi.fn();
  openPicker('CurrencyChooser', { docCurrency: 'USD', exchangeRate, onSetCurrency });
  await held?.arrived;
  // Gives undefined if the callback was never called, which is how the tests below see that
  // nothing was chosen. Being back at Home shows that the chooser has closed.
  const saved = async () => {
    await tap('actionsHeaderRightButtonAction');
    expect(topRoute()).toBe('Home');
    return onSetCurrency.mock.lastCall?.[0];
  };
  return { saved, release: () => held?.release() };
}

// Without a usable typed rate the listed 3 is saved exactly, not 1 / 0.33, which would be about
// 3.03. A typed 0.33 does give that inverse, and 0.008 gives 125.
test.each([
  [undefined, '0.33', 3],
  ['0.33', '0.33', 1 / 0.33],
  ['0.5', '0.5', 2],
  ['0.008', '0.008', 125],
  ['0', '0.33', 3],
  ['', '0.33', 3],
])('a chosen currency with %j typed is saved as %j at the rate %d', async (typed, currencyAmount, exchangeRate) => {
  const { saved } = await open();
  await comesToShow(rateField, '80.00');
  // Typed for the dollar, and discarded when the rupee row is tapped. If it survived, the first
  // case would save 79.
  await type(rateField, '79');
  await tap('currencyChooserList_LKR');
  // One digit at first, since the same text again would be no change.
  for (const text of typed === undefined ? [] : ['7', typed]) await type(rateField, text);
  expect(await saved()).toEqual({ currencyCode: 'LKR', currencyAmount, exchangeRate });
});

test('a currency without a rate is chosen with a typed one only', async () => {
  const { saved } = await open();
  await tap('currencyChooserList_XAU');
  expect(shown(rateField)).toBe('');
  await tap('actionsHeaderRightButtonAction');
  await answer('exchange rate above 0');
  await type(rateField, '4');
  // The save was tapped just before and its handler is wrapped in `useSingleTap`, so the next tap
  // waits.
  await pause();
  expect(await saved()).toEqual({ currencyCode: 'XAU', currencyAmount: '4', exchangeRate: 0.25 });
});

test("the organisation's own currency has no rate to type", async () => {
  await open();
  expect(await screen.findByTestId(rateField)).toHaveProperty('readOnly', false);
  await tap('currencyChooserList_INR');
  expect(screen.getByTestId(rateField)).toHaveProperty('readOnly', true);
});

// '0.00' is a text with content but its number is 0, so it counts as little as an empty field. No
// row was picked, so the save only closes.
test.each([undefined, '', '0', '0.00'])('nothing is chosen by a save with %j typed, so that the record keeps its rate', async (typed) => {
  const { saved } = await open();
  await comesToShow(rateField, '80.00');
  if (typed !== undefined) await type(rateField, typed);
  expect(await saved()).toBeUndefined();
});

// The list is never released here. The chooser works with a rate of 1 until it comes, and this
// must not reach the record.
test('before the list has come, a save chooses nothing either, least of all a rate of 1', async () => {
  const { saved } = await open(true);
  expect(await saved()).toBeUndefined();
});

// The form's rate differs from the listed 80.00, so the field shows which one is used. Waiting for
// the dollar's row proves that the list has come without replacing it. A tap on that row counts as
// a choice, although the currency stays the same.
test.each([true, false])("the form's own rate shows with all its decimals, and stays until another is chosen (%s)", async (stays) => {
  const { saved } = await open(false, 1 / 79.0625);
  await comesToShow(rateField, '79.0625');
  await screen.findByTestId('currencyChooserList_USD');
  expect(shown(rateField)).toBe('79.0625');
  if (!stays) await tap('currencyChooserList_USD');
  expect(await saved()).toEqual(stays ? undefined : { currencyCode: 'USD', currencyAmount: '80.00', exchangeRate: 0.0125 });
});

// The search finds the rupees by name and hides the dollar, which remains chosen all the same: 50
// is saved for it as 1 / 50 = 0.02.
test('a list that comes late is searched, and leaves the typed rate alone', async () => {
  const { saved, release } = await open(true);
  await type('searchBar', 'RUP');
  await type(rateField, '50');
  release();
  await screen.findByTestId('currencyChooserList_LKR');
  expect(screen.queryByTestId('currencyChooserList_USD')).toBeNull();
  expect(shown(rateField)).toBe('50');
  expect(await saved()).toEqual({ currencyCode: 'USD', currencyAmount: '50', exchangeRate: 0.02 });
});
