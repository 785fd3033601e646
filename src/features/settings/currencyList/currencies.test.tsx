/*
 * Drives the currency list and the rate screen against a simulated service, and checks three
 * places: what the screen shows, which requests were sent, and what the session's currency
 * configuration holds afterwards. The tests sign in as an Indian organisation, so rates are worth
 * in rupees. Answers are refused or held back where the order of events matters.
 */
import { screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { currenciesOf } from '@/../suite/engines/currencies';
import { found } from '@/../suite/engines/refusal';
import { answer, choice, isAt, pause, rightButton, tap, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { CurrencyManager } from '@/core/session/CurrencyManager';
import { TokenManager } from '@/core/session/TokenManager';
import { CurrencyListSelectionType } from '../data/CurrencyListSelectionType';
import { openSettings, typed } from '../settings.test.steps';

const { suite } = useSuite();
const { SINGLE_SELECTION, MULTI_SELECTION, MULTI_SELECTION_NOCALLBACK } = CurrencyListSelectionType;

/**
 * Looks the code up anew at each call, so a test sees the configuration as it is after a change.
 */
const inSession = (code: string) =>
  CurrencyManager.getCurrencyInstance()
    .currencyConfig()
    .find(({ currencyCode }) => currencyCode === code);
const tenantId = () => TokenManager.shared().getSelectedTenant()?.id ?? 0;
/** As the server holds it. */
const rated = (code: string, currencyExchangeRate: number) =>
  Object.assign(found(currenciesOf(suite.records, tenantId()).find(code)), { currencyExchangeRate });
/**
 * The bodies in the order they were sent, refused requests included.
 */
const bodies = (request: string) => suite.sent(`PUT ${request}`).map(({ body }) => body);
/**
 * Sees only the boxes on the screen: a ticked currency that the search hides is missing here,
 * though it is still selected.
 */
const ticked = () => screen.queryAllByRole('checkbox', { checked: true }).map((box) => box.getAttribute('aria-label'));

async function manage(search: string) {
  await openSettings('CurrencyListScreen', { isCallbackType: MULTI_SELECTION_NOCALLBACK });
  // Waits for a row of the full list before typing, so that the search runs on loaded rows.
  await screen.findByTestId('currency_AFN');
  await type('searchBar', search);
}

beforeEach(() => signIn(suite, 'india'));

test('ticked currencies of one status change together; a refusal keeps the ticks; the session follows', async () => {
  await manage('DOLLAR');
  // The button appears only once something is ticked.
  expect(screen.queryByTestId(rightButton)).toBeNull();
  await tap('currencyCheck_CAD', 'currencyCheck_AUD');
  await type('searchBar', 'usd');
  // USD is active while the hidden CAD and AUD are not, so the tick is refused even though no
  // other tick is in sight.
  await tap('currencyCheck_USD');
  expect(ticked()).toEqual([]);
  await type('searchBar', 'dollar');

  suite.failNext('bulkUpdateCurrencyStatus', { status: 400, body: { message: 'Not now.' } });
  await tap(rightButton);
  await answer('Not now.');
  // Ticks are listed in the order of the rows, while the request below has them in the order they
  // were tapped, CAD first.
  expect(ticked()).toEqual(['Australian Dollar', 'Canadian Dollar']);

  await tap(rightButton);
  await waitFor(() => expect(inSession('CAD')?.currencySymbol).toBe('CA$'));
  // Index 1 is the second attempt, as the refused one was recorded too.
  expect(bodies('bulkUpdateCurrencyStatus')[1]).toEqual(['CAD', 'AUD'].map((currencyCode) => ({ currencyCode, currencyStatus: 'ACTIVE' })));
  expect(inSession('AFN')).toBeUndefined();
  expect(ticked()).toEqual([]);
});

test('a rate is typed as what the currency is worth, and holds in the whole app at once', async () => {
  await manage('usd');
  // The check box and the row are separate targets: the first ticks USD, the second opens its
  // rate.
  await tap('currencyCheck_USD', 'currency_USD');
  await isAt('ExchangeRateScreen');
  expect(await typed('textInputViewExchangeRate')).toBe('85.4');
  // Zero has no inverse to store, so it is refused before any request is made.
  await type('textInputViewExchangeRate', '0.00');
  await tap(rightButton);
  await answer('above 0');
  expect(bodies('updateExchangeRate')).toEqual([]);

  await type('textInputViewExchangeRate', '82.51234');
  await pause();
  await tap(rightButton);
  await isAt('CurrencyListScreen');
  await screen.findByText('1 USD = 82.51');
  // The user types rupees for one dollar, but dollars for one rupee are stored. The list rounds to
  // 82.51, while the stored rate keeps all the typed digits.
  expect(inSession('USD')?.currencyExchangeRate).toBe(1 / 82.51234);
  // Coming back from the rate screen renews the row without losing the tick set before.
  expect(ticked()).toEqual(['US Dollar']);
});

test('a weak currency is edited with all the digits that were typed, so a rounder rate is a change', async () => {
  // The stored rate is the inverse, about 19500.78 rupiah for a rupee, and must come back as the
  // 0.00005128 it was made from. Were the field rounded to 0.00005, typing that value would look
  // like no change and nothing would be sent.
  await openSettings('ExchangeRateScreen', { currencyData: { ...rated('IDR', 1 / 0.00005128) }, callback: vi.fn() });
  expect(await typed('textInputViewExchangeRate')).toBe('0.00005128');
  await type('textInputViewExchangeRate', '0.00005');
  await tap(rightButton);
  await waitFor(() => expect(bodies('updateExchangeRate')).toEqual([{ currencyCode: 'IDR', exchangeRate: 1 / 0.00005 }]));
});

test('a currency without a rate starts empty, and a refused rate stays as typed', async () => {
  // A stored 0 means that there is no rate. Inverting it would give Infinity, so the field has to
  // start empty, as does the date.
  await openSettings('ExchangeRateScreen', { currencyData: { ...rated('INR', 0), exchangeRateDate: undefined }, callback: vi.fn() });
  expect(await typed('textInputViewExchangeRate')).toBe('');
  expect(screen.getByTestId('exchange_rate_dateSelectTextValueText').textContent).toBe('');
  await type('textInputViewExchangeRate', '2');
  await tap(rightButton);
  await answer('always 1');
  expect(await typed('textInputViewExchangeRate')).toBe('2');
});

test('the automatic update takes no tap before its setting is there, and keeps an unknown frequency', async () => {
  // HOURLY is not among the options offered, which shows whether an unknown value survives.
  suite.records.collection('currencyUpdates', tenantId()).add({ isActive: false, updateFrequency: 'HOURLY' });
  const held = suite.holdNext('getCurrencySyncConfig');
  await manage('');
  const toggle = () => screen.getByRole<HTMLInputElement>('switch', { name: 'Update exchange rates automatically' });
  // While the setting is held back, the tap must not open the choice, or a default could be sent
  // over the stored setting.
  await tap('updateFrequencySelectTextAction');
  expect(screen.queryByTestId(choice('Weekly'))).toBeNull();
  expect(toggle().disabled).toBe(true);

  held.release();
  await screen.findByText('HOURLY');
  // Only the switch changes, from false to true; the first body below must still carry HOURLY.
  toggle().click();
  await waitFor(() => expect(bodies('updateCurrencySyncConfig')).toHaveLength(1));
  // Waits until the first change is through, so that the second is made on a screen at rest.
  await waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull());
  await tap('updateFrequencySelectTextAction', choice('Weekly'));
  await waitFor(() =>
    expect(bodies('updateCurrencySyncConfig')).toEqual([
      { autoUpdate: true, updateFrequency: 'HOURLY' },
      { autoUpdate: true, updateFrequency: 'WEEKLY' },
    ]),
  );
});

// USD and ALL are ticked at the start and ZZZ is dropped as unknown. AFN is then added at the end
// and ALL is removed, which leaves USD, AFN.
test('multiple choice hands back the known codes in the order of their ticks', async () => {
  const callbackData = vi.fn();
  await openSettings('CurrencyListScreen', { isCallbackType: MULTI_SELECTION, selectedItems: ['USD', 'ZZZ', 'ALL'], callbackData });
  await tap('currency_AFN', 'currency_ALL', rightButton);
  expect(callbackData).toHaveBeenCalledExactlyOnceWith(['USD', 'AFN']);
});

test("single choice hands back one of the session's currencies without a request", async () => {
  const callbackData = vi.fn();
  await openSettings('CurrencyListScreen', { isCallbackType: SINGLE_SELECTION, callbackData });
  await tap('currency_GBP');
  expect(callbackData).toHaveBeenCalledExactlyOnceWith(inSession('GBP'));
  // The rows come from the session's configuration, so even opening the list asks the service for
  // nothing.
  expect(suite.seen).toEqual([]);
  await isAt('SettingsMainScreen');
});
