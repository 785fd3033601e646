/*
 * Drives the account screens, and once the repository directly, against a suite that answers the
 * requests and keeps records. A test usually signs in to a business, opens a screen, acts on it by
 * test ids, then compares what was sent or what the records hold. `signIn` has to come before
 * `open` and before `stored`, which needs a selected tenant. Failures are planted with
 * `suite.failNext` ahead of the step that sends the request.
 */
import { screen, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { accountsOf } from '@/../suite/engines/accounts';
import { answer, choice, comesToShow, flip, isAt, opener, returnsTo, rightButton, shown, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { raise } from '@/core/events';
import { TokenManager } from '@/core/session/TokenManager';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import { productFormScreens } from '@/features/product/routes';
import { type Account, UpdateOrCreateAccountRequest } from './data/accounts';
import { chartKey } from './data/COAApiClient';
import { COARepository } from './data/COARepository';
import { accountingScreens, chartScreens } from './routes';

const { suite } = useSuite();
const open = await opener({ ...accountingScreens, ...chartScreens, ...documentEditorScreens, ...productFormScreens });

/**
 * Asked at each call, since the tenant is known only after `signIn`; without one this is NaN.
 */
const tenantId = () => Number(TokenManager.shared().getSelectedTenant()?.id);
/**
 * Gives every row of that name, so that a missing account and a doubled one both show.
 */
const stored = (wanted: string) => accountsOf(suite.records, tenantId()).rows.filter(({ name }) => name === wanted);
const refused = { status: 500, body: { message: 'Not now.' } };

/**
 * Leaves the form filled but unsaved, so that a test can still empty a field or plant a failure
 * before it taps the save button.
 */
async function fillNewAccount() {
  await signIn(suite, 'unitedKingdom');
  open('COAEntryFormScreen');
  await type('Account name*', 'Postage');
  await tap('groupSelectTextAction', 'accountGroup_Expenses');
  // The group is chosen on a screen of its own, so the form must be back before typing goes on.
  await returnsTo('COAEntryFormScreen');
  await type('textInputViewOpeningBalance', '120.5');
  await type('textInputViewAccountCode', '5900');
}

test('a new account is checked, then made with its opening balance', async () => {
  await fillNewAccount();
  await type('textInputViewAccountCode', '');
  await tap(rightButton);
  await answer('Enter a unique code');
  await type('textInputViewAccountCode', '5900');
  await tapAgain(rightButton);
  await returnsTo('Home');
  const [account] = stored('Postage');
  expect(account).toMatchObject({ accountNature: 'Expenses', accountCode: '5900', currency: 'GBP' });
  // The balance travels in a request of its own, which names the account by the `code` it was
  // given when made, not by the typed 5900.
  expect(suite.sent('PATCH v1/account/add-opening-balance')[0]?.body).toEqual([
    { accountCode: account?.code, openingBalance: 120.5, cdType: 'DEBIT', exchangerate: 1 },
  ]);
});

test('an opening balance that was refused is told, and the account stays made', async () => {
  await fillNewAccount();
  // Only the second request fails, when the account already exists. The single row at the end
  // shows that it was neither taken back nor made twice.
  suite.failNext('PATCH v1/account/add-opening-balance', refused);
  await tap(rightButton);
  await answer('The account is saved, but its opening balance isn’t.');
  await returnsTo('Home');
  expect(stored('Postage')).toHaveLength(1);
});

test('a create whose read-back has failed goes on as an edit', async () => {
  await signIn(suite, 'unitedKingdom');
  const repository = new COARepository();
  const request = { ...new UpdateOrCreateAccountRequest(), name: 'Postage', accountCode: '5900', accountGroupId: '1', openingBalance: 5 };
  // The new account is expected to get the highest id plus one. The test needs it beforehand, to
  // fail the read of exactly that account.
  const nextId = Math.max(...accountsOf(suite.records, tenantId()).rows.map(({ id }) => id)) + 1;
  suite.failNext(`GET v1/account/${nextId}`, refused);
  expect((await repository.createAccount(request)).success).toBe(false);
  // The same repository is asked again, with another name and balance, as a user would after
  // correcting the form.
  expect((await repository.createAccount({ ...request, name: 'Stamps', openingBalance: 7 })).success).toBe(true);
  // Nothing is left under the first name and one row stands under the second: the retry changed
  // the account already made and added no other.
  expect(stored('Postage')).toEqual([]);
  expect(stored('Stamps')).toMatchObject([{ openingBalance: 7 }]);
});

test('renaming an account whose balance stands on the unusual side changes nothing else', async () => {
  await signIn(suite, 'unitedKingdom');
  // Cloned, so that a change made to the stored row in place can't change the expectation with it.
  const before = structuredClone(stored('Retained Earnings')[0]);
  open('COADetailsScreen', { coaLineItem: before as Account });
  await waitFor(() => expect(shown('openingBalance')).toBe('£ -3,150.00'));
  await tap(rightButton);
  // The form must start from the signed number. Were the minus lost here, saving a new name would
  // turn the balance round.
  await comesToShow('textInputViewOpeningBalance', '-3150');
  await type('Account name*', 'Losses');
  await tap(rightButton);
  await returnsTo('COADetailsScreen');
  await comesToShow('actionsHeaderTitleText', 'Losses');
  // Apart from the name, only `natureOfIncomePayment` may differ, as an empty text; the balance
  // and its side must equal the clone.
  expect(stored('Losses')).toEqual([{ ...before, name: 'Losses', natureOfIncomePayment: '' }]);
});

test('a look at the currency of a dollar account changes nothing, and a refused code leaves the opening balance as it was', async () => {
  await signIn(suite, 'india');
  const before = structuredClone(stored('Export Dollar Account')[0]);
  open('COAEntryFormScreen', { coaLineItem: before as Account, openingBalanceToShow: before?.openingBalance });
  // The chooser is opened and confirmed with nothing picked, which must leave the account in its
  // own currency.
  await tap('currencySelectTextAction');
  await isAt('CurrencyChooser');
  await tap(rightButton);
  await returnsTo('COAEntryFormScreen');
  await type('Account name*', 'Exports');
  const { openingBalance } = before ?? {};
  await type('textInputViewOpeningBalance', '7');
  // The dots stand for the slashes, and the digit limits the match to the update of one account by
  // its id, so the balance request isn't caught.
  suite.failNext(/PUT v1.account.[0-9]/, { status: 400, body: { message: 'The code is taken.' } });
  await tapAgain(rightButton);
  await answer('The code is taken.');
  // Had the balance been sent ahead of the refused update, the row would now hold 7.
  expect(stored('Export Dollar Account')).toEqual([before]);

  await type('textInputViewOpeningBalance', String(openingBalance));
  // The update passes this time and the balance request gets no answer, although the amount typed
  // is the old one again.
  suite.failNext('PATCH v1/account/add-opening-balance', 'none');
  await tapAgain(rightButton);
  await answer('No answer came');
  // Saving once more is all the user needs to do, and the row must end up with nothing but its
  // name changed.
  await tapAgain(rightButton);
  await returnsTo('Home');
  expect(stored('Exports')).toEqual([{ ...before, name: 'Exports', natureOfIncomePayment: '' }]);
});

test('a deleted account leaves the chart, whose section stays open, and is not asked for again', async () => {
  await signIn(suite, 'unitedKingdom');
  // Read before the deletion, since afterwards no row of that name is left to take it from.
  const code = stored('Sales Returns')[0]?.code;
  open('COAScreen');
  await tap('expandableSectionHeaderIncome', 'account_Sales Returns', 'actionsHeaderRightButton2Action');
  await answer('delete this account', 'Yes');
  await returnsTo('COAScreen');
  await waitFor(() => expect(screen.queryByTestId('account_Sales Returns')).toBeNull());
  // A neighbour from the same section is still shown, so the section didn't close when the chart
  // was loaded again.
  expect(screen.getByTestId('account_Sales')).toBeTruthy();
  // The one request comes from opening the account. A second would ask for the entries of an
  // account that is gone.
  expect(suite.sent(`GET v1/journal/journal_entry/account/${code}`)).toHaveLength(1);
});

test('a locked account says so at every load, and offers neither edit nor delete', async () => {
  await signIn(suite, 'unitedKingdom');
  open('COADetailsScreen', { coaLineItem: stored('Accounts Receivable')[0] as Account });
  await answer('kept by the system');
  // The entries are awaited first; otherwise the missing buttons could just mean that the screen
  // is still loading.
  await screen.findAllByTestId('ledgerEntry');
  expect(screen.queryAllByTestId(/actionsHeaderRightButton/)).toEqual([]);
  // The event makes the open screen load again, and the notice has to come a second time.
  raise('RefreshCOA');
  await answer('kept by the system');
});

test('who may only read gets no button in the chart or on an account', async () => {
  await signIn(suite, 'auditor');
  open('COAScreen');
  await tap('expandableSectionHeaderAsset', 'account_Current Account');
  await screen.findAllByTestId('ledgerEntry');
  expect(screen.queryAllByTestId(/actionsHeaderRightButton/)).toEqual([]);
});

test('TDS wants its nature of payment', async () => {
  await signIn(suite, 'india');
  open('COAEntryFormScreen', { coaLineItem: stored('Travel')[0] as Account });
  await flip('Deduct TDS');
  await tap(rightButton);
  await answer('Nature of payment');
  // The check has to stop the save before any request leaves.
  expect(suite.sent(/PUT|PATCH/)).toEqual([]);
  await tap('natureSelectTextAction');
  const [nature] = await screen.findAllByTestId(/^natureOfPayments_/);
  await tap(String(nature?.dataset.testid));
  await returnsTo('COAEntryFormScreen');
  // Read while the form is still open and compared with the stored row later, so the test needn't
  // know which nature heads the list.
  const natureOfIncomePayment = shown('natureSelectTextValueText');
  await tapAgain(rightButton);
  await returnsTo('Home');
  expect(stored('Travel')).toMatchObject([{ isTdsApplicable: true, natureOfIncomePayment }]);
});

test('only the whole chart is kept under its key', () => {
  expect(chartKey('status=ACTIVE', 0, 1000)).toBe('getCOA');
  // Four different keys make a set of four. Two equal ones would let one list be shown in place of
  // another.
  expect(new Set([chartKey('status=ACTIVE', 0, 1000), chartKey('', 0, 1000), chartKey('', 0, 20), chartKey('rent', 0, 20)]).size).toBe(4);
  // A later page gets no key at all.
  expect(chartKey('', 2, 10)).toBeUndefined();
});

test('a till is made with the name that was searched for', async () => {
  await signIn(suite, 'unitedKingdom');
  // Counts the calls of `onUpdate`: the opener must be told exactly once.
  let told = 0;
  open('AddAccountScreen', { preFillName: 'Till', onUpdate: () => told++ });
  await tap('groupSelectTextAction', choice('Cash'));
  await type('textInputViewAccountCode', '1035');
  // The chooser is saved without a choice.
  await tap('currencySelectTextAction');
  await isAt('CurrencyChooser');
  await tap(rightButton);
  await returnsTo('AddAccountScreen');
  await tapAgain(rightButton);
  await returnsTo('Home');
  // The currency is still GBP after the empty choice, and CREDIT is what the presenter sends for
  // each account made here.
  expect([told, stored('Till')]).toMatchObject([1, [{ accountGroup: 'Cash', currency: 'GBP', openingBalanceCdType: 'CREDIT' }]]);
});

test.each([
  ['changed', { active: true, infinite: true, interval: 'CUSTOM', customInterval: 'DAYS', customPeriod: '10' }],
  ['switched off', { active: false }],
])('a stored schedule is %s', async (_, expected) => {
  await signIn(suite, 'india');
  const documentCode = String(
    suite.records.collection('schedules', tenantId()).rows.find(({ documentType }) => documentType === 'JOURNAL_ENTRY')?.documentCode,
  );
  open('DocumentRecurrenceScreen', { documentType: AppModules.JournalEntry, documentCode });
  await isAt('DocumentRecurrenceScreen');
  await comesToShow('intervalSelectTextValueText', 'Monthly');
  await tap('intervalSelectTextAction', choice('Custom'), rightButton);
  await answer('Please enter the number of days');
  // Custom without a number of days is refused in both cases. One then fills in 10; the other
  // switches the repetition off, after which the missing number no longer holds up the save.
  await (expected.active ? type('textInputViewRecurrenceCount', '10') : flip('Repeat this document'));
  await tapAgain(rightButton);
  await returnsTo('Home');
  expect(suite.sent('POST v1/recur/schedule').at(-1)?.body).toMatchObject({
    ...expected,
    documentCode,
    documentType: 'JOURNAL_ENTRY',
    timeZoneOffset: '+05:30',
  });
});
