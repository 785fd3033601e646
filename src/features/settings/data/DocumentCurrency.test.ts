/*
 * Takes a form's currency from a contact to a confirmed rate, while the look-up is made to fail,
 * wait or answer a given rate. followContact takes over the contact's currency first, but it
 * counts as rated only when a look-up succeeds or the user gives a rate; until then confirmRate
 * asks again. Answers given to failNext must be in place before the call that uses them.
 */
import { expect, test, vi } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { TokenManager } from '@/core/session/TokenManager';
import { type ConvertTyped, DocumentCurrency } from './DocumentCurrency';

const { suite } = useSuite();
const lookUp = 'multicurrency/getCurrencyConfig';
const rate = (currencyExchangeRate?: number) => ({ status: 200, body: { currencyCode: 'USD', currencyExchangeRate } });

test("a contact's currency isn't confirmed at the rate of the one before", async () => {
  await signIn(suite, 'india');
  const onChange = vi.fn();
  const currency = new DocumentCurrency(onChange);
  // One failure is for followContact, the other for the first confirmRate.
  suite.failNext(lookUp, { status: 500 }, 2);
  expect((await currency.followContact({ currencyCode: 'USD' })).success).toBe(false);
  expect((await currency.confirmRate()).success).toBe(false);

  suite.failNext(lookUp, rate(0.0125));
  const dollars = { currencyCode: 'USD', currencySymbol: '$', exchangeRate: 0.0125 };
  expect((await currency.confirmRate()).data).toEqual(dollars);
  // The form's amounts stood in rupees while the look-ups failed, so the currency before is INR,
  // not dollars at the old rate of 1.
  expect(onChange).toHaveBeenLastCalledWith(dollars, { currencyCode: 'INR', currencySymbol: '₹', exchangeRate: 1 });
  await currency.confirmRate();
  // Two failures and one success: once rated, confirmRate answers without a look-up.
  expect(suite.sent(lookUp)).toHaveLength(3);
});

test.each([0, undefined])('a currency whose rate is %j is told, and never taken at 1 to 1', async (unset) => {
  await signIn(suite, 'india');
  const currency = new DocumentCurrency(() => {});
  suite.failNext(lookUp, rate(unset), 2);
  expect((await currency.followContact({ currencyCode: 'USD' })).error?.title).toBe('No exchange rate is set for USD');
  expect([currency.isRated, (await currency.confirmRate()).success]).toEqual([false, false]);
  // A rate without a code applies to the currency already taken from the contact, USD.
  currency.choose({ exchangeRate: 0.0125 });
  expect((await currency.confirmRate()).data).toMatchObject({ currencyCode: 'USD', exchangeRate: 0.0125 });
});

test("the user's choice holds over a look-up that answers later", async () => {
  await signIn(suite, 'india');
  const currency = new DocumentCurrency(() => {});
  const { arrived, release } = suite.holdNext(lookUp);
  const following = currency.followContact({ currencyCode: 'USD' });
  await arrived;
  // The choice clears what the look-up was for, so the late answer is dropped and the waiting call
  // resolves with GBP.
  currency.chooserParams().onSetCurrency({ currencyCode: 'GBP', currencyAmount: '100', exchangeRate: 0.01 });
  release();
  expect((await following).data).toMatchObject({ currencyCode: 'GBP', exchangeRate: 0.01 });
});

test("what was typed before the contact came is converted by each digit of a rate that comes before the contact's", async () => {
  await signIn(suite, 'india');
  const currency = new DocumentCurrency(() => {});
  const convertTyped = vi.fn((convert: ConvertTyped) => convert('8400'));
  suite.failNext(lookUp, { status: 500 }, 2);
  await currency.followContact({ currencyCode: 'INR' }, { convertTyped: () => {} });
  await currency.followContact({ currencyCode: 'USD' }, { convertTyped });
  // Both rates convert the 8400 rupees as typed: 8400 / 8 = 1050, then 8400 / 84 = 100. After
  // leaveRate the amounts count as dollars, so 85 adds no third result.
  for (const typed of [8, 84]) currency.choose({ exchangeRate: 1 / typed });
  currency.leaveRate();
  currency.choose({ exchangeRate: 1 / 85 });
  expect(convertTyped.mock.results.map(({ value }) => value)).toEqual(['1050', '100']);
});

test('an organisation with one currency keeps it for every contact, unless a colleague has switched on others meanwhile', async () => {
  await signIn(suite, 'unitedStates');
  const follow = () => new DocumentCurrency(() => {}).followContact({ currencyCode: 'GBP' });
  expect((await follow()).data).toMatchObject({ currencyCode: 'USD', exchangeRate: 1 });

  const { id } = TokenManager.shared().getSelectedTenant() ?? {};
  for (const organisation of suite.records.collection('organisations').rows)
    if (organisation.id === id) Object.assign(organisation, { multicurrencyEnabled: true });
  // With the settings unreadable, the contact stays unrated instead of being billed in dollars.
  // The retry reads them, finds the other currencies switched on, and only then looks up the rate.
  suite.failNext('tenants/details', { status: 503 });
  suite.failNext(lookUp, { status: 200, body: { currencyCode: 'GBP', currencyExchangeRate: 0.8 } });
  const currency = new DocumentCurrency(() => {});
  expect([(await currency.followContact({ currencyCode: 'GBP' })).success, currency.isRated]).toEqual([false, false]);
  expect((await currency.confirmRate()).data).toMatchObject({ currencyCode: 'GBP', exchangeRate: 0.8 });
});
