/*
 * Drives the lists and their forms through the rendered screens, while the suite answers the
 * requests. Each test signs in for a country, opens a screen, taps and types as a user would, then
 * checks the rows shown and the bodies sent. A failure or a delay has to be arranged before the
 * step that sends its request.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react';
import { describe, expect, test } from 'vitest';
import { answer, choice, isAt, pause, rightButton, tap, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { CacheConstants } from '@/core/cache/CacheConstants';
import { CacheManager } from '@/core/cache/CacheManager';
import { getTDSSetupItems } from '../data/settingItems';
import { openSettings, typed } from '../settings.test.steps';

const { suite } = useSuite();

/**
 * Waits for the text to appear, so it can directly follow a step that loads rows.
 */
const tapText = async (text: string) => fireEvent.click(await screen.findByText(text));
/**
 * Gives an empty array when no such request was sent, which lets a test prove that nothing went
 * out.
 */
const bodies = (request: string) => suite.sent(request).map(({ body }) => body);
/**
 * `queryByText` gives null for a missing text where `getByText` would throw.
 */
const isGone = (text: string) => waitFor(() => expect(screen.queryByText(text)).toBeNull());

describe('units and payment terms', () => {
  test('a unit is found by its description, changed and deleted; a built-in one is locked', async () => {
    await signIn(suite, 'india');
    await openSettings('UnitOfMeasurementListScreen');
    // Unit 2 is built in: the tap brings up the alert instead of the sheet.
    await tap('units_2');
    await answer('Built-in units');
    // The word stands in lower case in the unit's description and not in its name, so this covers
    // both the second text and the disregard of case.
    await type('searchBar', 'PLYWOOD');
    expect(screen.getAllByTestId(/^units_/)).toHaveLength(1);

    await tapText('Chest');
    await tap(choice('Edit'));
    await isAt('CreateUnitOfMeasurementScreen');
    await type('textInputViewname', ' Crate ');
    await tap(rightButton);
    await screen.findByText('Crate');
    // The spaces typed around the name are sent too. The search for 'Crate' above can't show this,
    // as Testing Library trims the texts it compares.
    expect(bodies('PUT products/uom/12')).toEqual([{ name: ' Crate ', description: 'A plywood tea chest of 20 kg' }]);

    await tap('units_12', choice('Delete'));
    // Units don't keep their sheet on "no", so the row has to be tapped again before the next
    // deletion.
    await answer('Delete this unit?', 'No');
    expect(screen.queryByTestId(choice('Delete'))).toBeNull();
    // Only the next deletion is refused. The unit stays in the list, and the second attempt
    // removes it.
    suite.failNext('DELETE products/uom/12', { status: 400, body: { message: 'It is in use.' } });
    await tap('units_12', choice('Delete'));
    await answer('Delete this unit?', 'Yes');
    await answer('It is in use.');
    await tap('units_12', choice('Delete'));
    await answer('Delete this unit?', 'Yes');
    await isGone('Crate');
  });

  test("the product form's cached units show while the list is on its way", async () => {
    await signIn(suite, 'india');
    // The cache must be filled before the list opens, or there would be nothing to show during the
    // wait.
    await CacheManager.shared().set(CacheConstants.UOM.UOM, JSON.stringify({ data: [{ id: 70, name: 'Bushel' }] }));
    // Holding the answer back makes sure that Bushel can only come from the cache. Once released,
    // the answer replaces it.
    const held = suite.holdNext('products/uom/search');
    await openSettings('UnitOfMeasurementListScreen');
    await screen.findByText('Bushel');
    held.release();
    await isGone('Bushel');
  });

  test('a term is checked, its days first, and a refused one stays in the form', async () => {
    await signIn(suite, 'india');
    await openSettings('PaymentTermListScreen');
    await tap(rightButton);
    await isAt('CreatePaymentTermsScreen');
    // Both fields are still untouched, yet the question is about the days, and no request goes
    // out.
    await tap(rightButton);
    await answer('number of days');
    expect(bodies('POST contacts/paymentTerms')).toEqual([]);

    await type('textInputViewtermName', 'Fortnight');
    await type('textInputViewtermDays', 'two weeks');
    await pause();
    await tap(rightButton);
    await answer('days');
    // The refusal leaves the other field as it was typed.
    expect(await typed('textInputViewtermName')).toBe('Fortnight');
    await type('textInputViewtermDays', '14');
    await pause();
    await tap(rightButton);
    await screen.findByText('14 Days');
    // The days are sent as the text '14', not as a number.
    expect(bodies('POST contacts/paymentTerms').at(-1)).toEqual({ termName: 'Fortnight', termDays: '14' });
  });
});

describe('the masters of TDS', () => {
  // Each case gives the place among the setup items, a row's text, the path and the body expected.
  // Rates and natures are deleted by a number, deductee types by their text.
  test.each([
    [0, 'Purchase of goods', 'contacts/in/tds-rate', [expect.any(Number)]],
    [1, 'Dividends', 'products/in/tds-nature-of-payment', [expect.any(Number)]],
    [2, 'Partnership Firm', 'contacts/in/tds-deductee', ['Partnership Firm']],
  ])('list %i deletes "%s", and "no" leaves its sheet open', async (place, text, path, body) => {
    await signIn(suite, 'india');
    await openSettings('TDSSetupDetailScreen', { data: getTDSSetupItems()[place] as never });
    await tapText(text);
    await tap(choice('Delete'));
    // The sheet is still open after "no", so Delete can be tapped again without the row.
    await answer('Delete this entry?', 'No');
    await tap(choice('Delete'));
    await answer('Delete this entry?', 'Yes');
    await isGone(text);
    expect(bodies(`DELETE ${path}`)).toEqual([body]);
    // The first page is asked for twice: when the list opens and when it is renewed after the
    // deletion.
    await waitFor(() => expect(suite.sent(`GET ${path}?limit=15&page=0&query=status=ACTIVE`)).toHaveLength(2));
  });

  test('a nature of payment is added, and found by the server by a text with an "&"', async () => {
    await signIn(suite, 'india');
    await openSettings('TDSSetupDetailScreen', { data: getTDSSetupItems()[1] as never });
    await tap(rightButton);
    await isAt('AddNatureOfIncomePaymentScreen');
    await type('textInputViewnatureOfPayment', 'Lottery & games');
    await tap(rightButton);
    await answer('section code');
    await type('textInputViewsectionCode', '194B');
    await pause();
    await tap(rightButton);
    await isAt('TDSSetupDetailScreen');
    // An "&" that wasn't encoded would end the query's value early, and the text after it would be
    // lost.
    await type('searchBar', 'y & g');
    // `textContent` joins the title '194B' and the detail without a gap.
    await waitFor(() => expect(screen.getAllByTestId(/^naturesOfPayment_/).map((row) => row.textContent)).toEqual(['194BLottery & games']));
  });
});

describe('taxes and agencies', () => {
  test('a tax needs a name, a code and a number; without the finance settings its form stays; deactivated, it leaves the list', async () => {
    await signIn(suite, 'unitedKingdom');
    await openSettings('TaxListScreen');
    await tap(rightButton);
    await isAt('AddTaxScreen');
    await type('textInputViewpercent', 'many');
    await tap(rightButton);
    // The name and the code are empty and 'many' is no number, which makes three errors.
    expect(screen.getAllByTestId(/^textInputViewError/)).toHaveLength(3);

    await type('textInputViewname', 'Levy');
    await type('textInputViewtaxCode', 'LV');
    await type('textInputViewpercent', '8.625');
    await tap('taxTypeSelectTextAction', choice('Both'));
    // Fails one request for the settings: the first save ends in the message with the form still
    // open, and the second succeeds.
    suite.failNext(/settings\?section=FINANCE/, { status: 500, body: { message: 'No settings.' } });
    await tap(rightButton);
    await answer('No settings.');
    await tap(rightButton);
    await screen.findByText('8.625%');
    // The array holds one body, so the failed attempt sent no tax. The percentage typed as text
    // goes out as a number.
    expect(bodies('POST v1/taxes')).toMatchObject([{ name: 'Levy', description: '', percent: 8.625, taxCode: 'LV', type: 'BOTH', category: 'CUSTOM' }]);

    await tapText('Levy');
    await tap(choice('Deactivate'));
    await isGone('Levy');
  });

  test('an agency is added once all its choices are made', async () => {
    await signIn(suite, 'unitedStates');
    await openSettings('TaxAgencyListScreen');
    await tap(rightButton);
    await isAt('AddTaxAgencyScreen');
    await tap(rightButton);
    await answer('state of the agency');
    await type('agency', 'alas');
    // Choosing the state settles the first complaint, so the next save asks for the start date.
    await tap('agency_AK', rightButton);
    await answer('start date');
    await tap('startDateSelectTextAction');
    await type('datePickerInput', '2026-03-05');
    await tap('datePickerConfirm', 'filingFrequencyToggle', 'filingFrequency_yearly', 'basisTypeToggle', 'basisType_cash', rightButton);

    await isAt('TaxAgencyListScreen');
    // The row's texts run together in the order drawn: name, frequency, chip, basis. `toContain`
    // on an array needs one whole element to be equal.
    await waitFor(() => expect(screen.getAllByTestId(/^agencies_/).map((row) => row.textContent)).toContain('AlaskaYearlyActiveCash'));
    // The date typed as 2026-03-05 is sent with its day first, as 05-03-2026.
    expect(bodies('POST tax-calc/tax-agency')).toEqual([
      { name: 'Alaska', code: 'AK', filingFrequency: 'YEARLY', periodStartMonth: 1, startDate: '05-03-2026', basisType: 'CASH', active: true },
    ]);
  });

  test('an inactive agency is saved as inactive, also without the states, and activated from the list', async () => {
    await signIn(suite, 'unitedStates');
    await openSettings('TaxAgencyListScreen');
    // The lookup of states fails before the form opens, and the agency can still be saved.
    suite.failNext('lookup/state/US', { status: 500 });
    await tap('agencies_4', choice('Edit'));
    await isAt('AddTaxAgencyScreen');
    await tap(rightButton);
    await isAt('TaxAgencyListScreen');
    expect(bodies('PUT tax-agency/4')).toMatchObject([{ id: 4, name: 'Florida', active: false }]);

    await tap('agencies_4', choice('Activate'));
    // The capital matters: 'Inactive' doesn't contain 'Active'.
    await waitFor(() => expect(screen.getByTestId('agencies_4').textContent).toContain('Active'));
    // The body is the bare boolean, not an object.
    expect(bodies('PUT tax-agency/activation/4')).toEqual([true]);
  });
});
