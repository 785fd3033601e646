/*
 * Drives the journal screens through their routes and checks what the user sees against the
 * requests that were sent and the books that result. A test signs in first, since the tenant and
 * its records hang on that, then opens a screen, acts on test ids and waits for the next screen
 * before it goes on. Replies can be held, refused or lost through `suite`, which is how the tests
 * fix the order of events that would otherwise race. Expectations on request bodies name just the
 * fields that matter to the test.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { Books } from '@/../suite/engines/books';
import { currenciesOf } from '@/../suite/engines/currencies';
import { addCustomField } from '@/../suite/engines/customFields';
import { daysAgo, today, turned } from '@/../suite/engines/days';
import { answer, back, choice, comesToShow, goOffline, isAt, opener, returnsTo, rightButton, shown, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { openRoute } from '@/core/navigation/navigation';
import { CurrencyManager } from '@/core/session/CurrencyManager';
import { TokenManager } from '@/core/session/TokenManager';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import type { JournalEntry } from './data/journals/JournalEntry';
import { accountingScreens, journalStackScreens } from './routes';

const { suite } = useSuite();
const open = await opener({ ...journalStackScreens, ...accountingScreens, ...documentEditorScreens });

/**
 * Built anew on each call, because the tenant is known only after the sign-in; called earlier, the
 * id would be NaN.
 */
const books = () => new Books(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id));
/**
 * An account that is not found gives NaN rather than 0, so a misspelt name cannot pass for an
 * empty account.
 */
const balanceOf = (wanted: string) =>
  Number(
    books()
      .withBalances()
      .find(({ name }) => name === wanted)?.totalCOABalanceInAccountCurrency,
  );
/**
 * Takes the first entry of the type, so a test that looks for the journal it has just booked
 * relies on `journals()` listing newer ones first. The cast checks nothing: without a match the
 * result is undefined.
 */
const latest = (wanted: string) =>
  books()
    .journals()
    .find(({ type }) => type === wanted) as unknown as JournalEntry;
/**
 * Undefined when no such request was sent, which makes a following `toMatchObject` fail.
 */
const lastBody = (request: string) => suite.sent(request).at(-1)?.body;

test('a search is sent encoded; a journal found is read and deleted, and a refusal leaves it on view', async () => {
  await signIn(suite, 'india');
  open('JournalDashboardScreen');
  await isAt('JournalDashboardScreen');
  await type('searchBar', 'JE#1');
  // A raw # would start the fragment of a URL and cut off what follows. The pattern therefore asks
  // for sortDir after the search term.
  await expect.poll(() => JSON.stringify(suite.sent('GET v1/journal').at(-1))).toMatch(/JE(#|%23)1.*sortDir/);
  await type('searchBar', 'JE-00001');
  await tap('journal_JE-00001');
  await isAt('ViewJournalScreen');

  // The refusal waits for the next DELETE. Answering No sends none, so it is still there for the
  // first Yes and used up by the second.
  suite.failNext('DELETE v1/journal/1', { status: 400, body: { message: 'The year is closed.' } });
  await tap('actionsHeaderRightButton2Action');
  await answer('Delete this journal entry?', 'No');
  expect(suite.sent('DELETE v1/journal/1')).toEqual([]);
  await tapAgain('actionsHeaderRightButton2Action');
  await answer('Delete this journal entry?', 'Yes');
  await answer('The year is closed.');
  await isAt('ViewJournalScreen');
  await tapAgain('actionsHeaderRightButton2Action');
  await answer('Delete this journal entry?', 'Yes');
  await isAt('JournalDashboardScreen');
  // One refused and one accepted request; the No added nothing.
  expect(suite.sent('DELETE v1/journal/1')).toHaveLength(2);

  await type('searchBar', 'JE-00002');
  await tap('journal_JE-00002');
  await isAt('ViewJournalScreen');
  // With a lost reply the app cannot tell whether the journal is gone, so it asks the user to look
  // and stays on the journal. A second delete must still lead back to the list.
  suite.failNext(/^DELETE v1.journal/, 'lost');
  await tapAgain('actionsHeaderRightButton2Action');
  await answer('Delete this journal entry?', 'Yes');
  await answer('look whether it was saved');
  await tapAgain('actionsHeaderRightButton2Action');
  await answer('Delete this journal entry?', 'Yes');
  await isAt('JournalDashboardScreen');
});

/**
 * Chooses an account for a row by way of the search screen. The name is also part of the result's
 * test id, so it has to be written exactly as in the books. The last wait keeps the next step from
 * acting while the search screen is still open.
 */
async function pick(row: string, account: string, form = 'CreateJournalScreen') {
  await tapAgain(row);
  await returnsTo('SearchItemScreen');
  await type('searchItemSearchBar', account);
  await tap(`resultItem${account}`);
  await isAt(form);
}

test('a journal is refused until it balances, to the cent, and goes out with its credit lines first', async () => {
  await signIn(suite, 'india');
  open('CreateJournalScreen');
  await isAt('CreateJournalScreen');
  await tap('debitAdd');
  // In floating point 0.1 + 0.2 is 0.30000000000000004, so comparing the bare sum with 0.3 would
  // refuse this journal even when it balances. The save below must succeed once 0.3 is entered as
  // credit.
  await type('textInputViewDebitAmount0', '0.1');
  await type('textInputViewDebitAmount1', '0.2');
  await tap(rightButton);
  await answer('Debit and credit must be equal');
  await type('textInputViewCreditAmount0', '0.3');
  await pick('debitAccount0', 'Rent');
  await pick('debitAccount1', 'Travel');
  await pick('creditAccount0', 'Cash in Hand');
  await tapAgain(rightButton);
  await isAt('Home');
  // The order counts here: the credit comes first although it was filled in last, and the debits
  // keep their order on the form.
  const lineItems = [
    { cdType: 'CREDIT', amount: 0.3 },
    { accountName: 'Rent', amount: 0.1 },
    { accountName: 'Travel', amount: 0.2 },
  ];
  expect(suite.sent('POST v1/journal')).toMatchObject([{ body: { type: 'NORMAL_JE', lineItems } }]);
});

test('a journal that is saved before its number formats have come gets the default one, and the next waits for none', async () => {
  await signIn(suite, 'india');
  for (const isKnown of [false, true]) {
    // In the first round the save is tapped while the formats are held, and Home is reached only
    // after their release. In the second they stay held until Home is reached, so the journal has
    // to use what the first round fetched.
    const formats = suite.holdNext('sequenceformat/fetchActive');
    open('CreateJournalScreen');
    for (const side of ['Debit', 'Credit']) await type(`textInputView${side}Amount0`, '10');
    await pick('debitAccount0', 'Rent');
    await pick('creditAccount0', 'Cash in Hand');
    await tapAgain(rightButton);
    if (!isKnown) formats.release();
    await isAt('Home');
    // Lets go of the request still held in the second round, so that it does not hang on after the
    // test.
    formats.release();
    expect(lastBody('POST v1/journal')).toMatchObject({ sequenceFormat: expect.any(Number) });
  }
});

test('cash is transferred to a bank, with a mandatory field that comes late', async () => {
  await signIn(suite, 'india');
  const branch = { label: 'Branch', fieldType: 'TEXT', defaultValue: 'Kochi', mandatory: true, modules: ['JOURNAL'] };
  addCustomField(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id), branch);
  // Holding the field definitions lets the save be tapped before the form knows that Branch is
  // mandatory.
  const fields = suite.holdNext(/module=JOURNAL/);
  open('CreateJournalFundTransferScreen');
  await isAt('CreateJournalFundTransferScreen');
  await pick('fromAccountSelectTextAction', 'Cash in Hand', 'CreateJournalFundTransferScreen');
  await pick('toAccountSelectTextAction', 'Current Account', 'CreateJournalFundTransferScreen');
  await type('textInputViewTransferAmount', '250');
  await tapAgain(rightButton);
  // Only now can the transfer go out. Its body must carry the default, Kochi, though nobody typed
  // it.
  fields.release();
  await isAt('Home');
  const body = { transferType: 'CASH', amount: '250', currency: 'INR', customField: [{ value: 'Kochi' }] };
  expect(suite.sent('POST v1/journal_bank_transfer')).toMatchObject([{ body }]);

  // The route is opened from outside a React event, so `act` is needed to have the resulting
  // updates applied before the next step.
  act(() => openRoute('ViewJournalScreen', { journalEntryToDisplay: latest('BANK_TRANSFER') }));
  await isAt('ViewJournalScreen');
  await tapAgain(rightButton);
  await comesToShow('textInputViewTransferAmount', '250');
  await type('textInputViewMemo', 'Takings');
  await tapAgain(rightButton);
  await isAt('ViewJournalScreen');
  // The edit changes the memo alone; the transfer must not lose its type on the way through the
  // form.
  expect(latest('BANK_TRANSFER')).toMatchObject({ memo: 'Takings', transferType: 'CASH' });
});

test('editing a foreign journal twice changes no amount', async () => {
  await signIn(suite, 'india');
  const books = new Books(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id));
  const { lineItems, ...head } = books.get(1);
  // Makes a balanced pair out of the first two lines: place 0 becomes the debit and place 1 the
  // credit, 100 each.
  const lines = lineItems.slice(0, 2).map((line, place) => ({ ...line, cdType: place ? 'CREDIT' : 'DEBIT', amount: 100 }));
  books.rebook(1, { ...head, currency: 'USD', currencyExchangeRate: 2, lineItems: lines });
  // The screen gets a copy, so it shares no object with the books that the edits change.
  open('ViewJournalScreen', { journalEntryToDisplay: structuredClone(books.get(1)) as unknown as JournalEntry });
  // The second pass starts from the entry that the first save handed back, which is where a rate
  // applied once too often would show: the form would then open with 200 or 50 instead of 100.
  for (let edit = 0; edit < 2; edit++) {
    await isAt('ViewJournalScreen');
    await tapAgain(rightButton);
    await isAt('CreateJournalScreen');
    expect(shown('textInputViewDebitAmount0')).toBe('100');
    await tapAgain(rightButton);
  }
  await isAt('ViewJournalScreen');
  expect(suite.sent('PUT v1/journal/1')).toHaveLength(2);
  // The books hold 50 where the form shows 100, the rate of 2 apart, and two saves must leave it
  // so.
  expect(books.get(1).lineItems).toMatchObject([{ amount: 50 }, { amount: 50 }]);
});

/**
 * Signs in and fills a balanced journal without saving it. It waits for the proposed number first,
 * so that a test which types its own number replaces one that has already arrived.
 */
async function fillJournal(account: string, amount: string) {
  await signIn(suite, 'india');
  open('CreateJournalScreen');
  await comesToShow('textInputViewJournalNumber', 'J-0024');
  await type('textInputViewDebitAmount0', amount);
  await type('textInputViewCreditAmount0', amount);
  await pick('debitAccount0', account);
  await pick('creditAccount0', 'Cash in Hand');
}

test('dollars that cross a budget in rupees are booked only after a yes, under the number that was typed', async () => {
  await fillJournal('Salaries', '100');
  await type('textInputViewJournalNumber', 'PAY/7');
  await tap('currencySelectTextAction', 'currencyChooserList_USD');
  await tapAgain(rightButton);
  await isAt('CreateJournalScreen');
  await tapAgain(rightButton);
  // The s flag lets the dots match line breaks too, as the warning may run over several lines.
  expect((await screen.findByRole('alertdialog')).textContent).toMatch(/1\. The budget .* Salaries.*save this JE\?/s);
  // The loader has to be gone while the question is open, or it would cover a form that is waiting
  // for an answer.
  expect(screen.queryByTestId('loaderView')).toBeNull();
  await answer('Warning', 'No');
  expect(suite.sent('POST v1/journal')).toEqual([]);

  // The earlier No is not remembered as an answer: after the failed attempt, Try Again runs the
  // save from the budget question on, and only the Yes books the journal.
  const reconnect = goOffline();
  await tapAgain(rightButton);
  await screen.findByText('Try Again');
  reconnect();
  await tap('Try Again');
  await answer('Warning', 'Yes');
  await isAt('Home');
  expect(suite.sent('POST v1/journal')).toMatchObject([
    { body: { currency: 'USD', jeDocumentSequenceCode: 'PAY/7', lineItems: [{ amount: 100 }, { amount: 100 }] } },
  ]);
  // A typed number goes out as jeDocumentSequenceCode and takes the place of a number format;
  // sending both would leave open which one counts.
  expect(lastBody('POST v1/journal')).not.toHaveProperty('sequenceFormat');
});

test('a schedule follows its new journal; when the connection drops between them, "Try Again" sends the schedule alone', async () => {
  await fillJournal('Travel', '10');
  await tap('recurrenceSelectTextAction', 'intervalSelectTextAction', choice('Weekly'), 'firstSelectTextAction', 'datePickerConfirm', 'neverEnds');
  await tapAgain(rightButton);
  await comesToShow('recurrenceSelectTextValueText', 'Active');

  // The order of the next steps matters. The journal must have left before the connection drops,
  // or it would fail itself; its reply is let through afterwards, so that the schedule is the
  // first request to meet the dead connection.
  const create = suite.holdNext('POST v1/journal');
  await tapAgain(rightButton);
  await waitFor(() => expect(suite.sent('POST v1/journal')).toHaveLength(1));
  const reconnect = goOffline();
  create.release();
  // The journal is booked by now, so the form closes even though its schedule has not been sent.
  await returnsTo('Home');
  await screen.findByText('Try Again');
  reconnect();
  await tap('Try Again');

  await waitFor(() => expect(latest('NORMAL_JE').recurringJE).toBe(true));
  // Still one: repeating the journal together with its schedule would book it twice.
  expect(suite.sent('POST v1/journal')).toHaveLength(1);
  // The schedule names the journal by the code it was booked under, so it cannot be sent before
  // the journal's reply is in. Its first date is tomorrow, `daysAgo(-1)`, which the picker offers
  // when it is confirmed unchanged.
  expect(suite.sent('POST v1/recur/schedule').map(({ body }) => body)).toEqual([
    {
      active: true,
      infinite: true,
      interval: 'WEEKLY',
      firstDocumentDate: turned(daysAgo(-1)),
      timeZoneOffset: '+05:30',
      documentType: 'JOURNAL_ENTRY',
      documentCode: latest('NORMAL_JE').jeCode,
    },
  ]);
});

test('a removed line takes its amount with it, and a point stays while its decimals are erased', async () => {
  await signIn(suite, 'india');
  open('CreateJournalScreen');
  await tap('debitAdd', 'debitAdd');
  for (const [place, amount] of ['1', '2', '3.5'].entries()) await type(`textInputViewDebitAmount${place}`, amount);
  // The lines close up: 3.5 moves from place 2 to place 1, which is the field typed into next.
  await tap('debitRemove1');
  // Erasing the 5 leaves "3.", which must stay as text while it counts as 3. The total is then 1 +
  // 3 = 4; with the removed 2 it would be 6.
  await type('textInputViewDebitAmount1', '3.');
  expect([shown('textInputViewDebitAmount0'), shown('textInputViewDebitAmount1')]).toEqual(['1', '3.']);
  expect(screen.getAllByText('₹ 4.00')).toHaveLength(2);
});

test('a transfer of dollars carries its rates, and correcting its memo moves no money, whatever a dollar costs by then', async () => {
  const form = 'CreateJournalFundTransferScreen';
  await signIn(suite, 'india');
  // A colleague does, while the app is open.
  const { rows } = currenciesOf(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id));
  // Changes the row in the suite's records directly, so the app hears of the new rate only when it
  // asks again.
  const rateDollars = (currencyExchangeRate: number) => Object.assign(rows.find(({ currencyCode }) => currencyCode === 'USD') ?? {}, { currencyExchangeRate });
  rateDollars(0.0125);
  const balances = () => [balanceOf('Export Dollar Account'), balanceOf('Savings Account')] as const;
  // Taken before the transfer, so the end of the test can check differences and need not know the
  // opening balances.
  const [dollars, rupees] = balances();
  open(form);
  await isAt(form);
  await pick('fromAccountSelectTextAction', 'Export Dollar Account', form);
  await pick('toAccountSelectTextAction', 'Savings Account', form);
  await tap('paymentTypeSelectTextAction', choice('Bank Transfer'));
  await type('textInputViewTransferAmount', '100');
  await tapAgain(rightButton);
  // A bank transfer needs a reference number, so the first save is stopped with a message and
  // sends nothing.
  await answer('reference number');
  await type('textInputViewReferenceNumber', 'SWIFT 1');
  await tapAgain(rightButton);
  await isAt('Home');
  // The suite quotes dollars per rupee, 0.0125, and the body also carries the inverse, 1 / 0.0125
  // = 80 rupees per dollar. The receiving account is in rupees, hence its rates of 1.
  expect(lastBody('POST v1/journal_bank_transfer')).toMatchObject({
    currency: 'USD',
    transferType: 'BANK_TRANSFER',
    exchangeRate: 0.0125,
    currencyExchangeRate: 80,
    baseExchangeRate: 80,
    bankToBaseExchangeRate: 1,
    toExchangeRate: 1,
  });

  // At this rate 100 dollars would be 10,000 rupees. The booked transfer has to keep its 8,000
  // through both edits.
  rateDollars(0.01);
  const booked = latest('BANK_TRANSFER');
  act(() => openRoute('ViewJournalScreen', { journalEntryToDisplay: booked }));
  for (const memo of ['Export', 'Export takings']) {
    await isAt('ViewJournalScreen');
    await tapAgain(rightButton);
    await comesToShow('textInputViewTransferAmount', '100');
    await type('textInputViewMemo', memo);
    await tapAgain(rightButton);
  }
  await isAt('ViewJournalScreen');
  // Each side shows its single line and its total, so two sides make four.
  expect(screen.getAllByText('₹ 8,000.00')).toHaveLength(4);
  // What receives the money is debited, as in its ledger.
  expect(screen.getAllByText(/^(Savings|Export Dollar) Account$/).map(({ textContent }) => textContent)).toEqual(['Savings Account', 'Export Dollar Account']);
  expect(latest('BANK_TRANSFER')).toMatchObject({ memo: 'Export takings', documentSequenceCode: booked.documentSequenceCode });
  // Each account moves once and in its own currency, 100 dollars out and 8,000 rupees in, in spite
  // of the two saves that followed.
  expect(balances()[0]).toBeCloseTo(dollars - 100);
  expect(balances()[1]).toBeCloseTo(rupees + 8000);
});

test('dollars are never transferred without their rate, also when the home could not load the currencies', async () => {
  const form = 'CreateJournalFundTransferScreen';
  await signIn(suite, 'india');
  // Empties what the sign-in may have loaded, so the form has to fetch the currencies itself, and
  // the next two attempts fail.
  CurrencyManager.getCurrencyInstance().setCurrencyConfig([]);
  suite.failNext('multicurrency/getCurrencyConfigurations', { status: 503, body: { message: 'Busy.' } }, 2);
  open(form);
  await isAt(form);
  await pick('fromAccountSelectTextAction', 'Export Dollar Account', form);
  await pick('toAccountSelectTextAction', 'Cash in Hand', form);
  await type('textInputViewTransferAmount', '100');
  await type('textInputViewReferenceNumber', 'SWIFT 1');
  await tapAgain(rightButton);
  await answer('Busy.');
  // The failed load must stop the transfer, not let it go out without rates. The next save fetches
  // them again and succeeds.
  expect(suite.sent('POST v1/journal_bank_transfer')).toEqual([]);
  await tapAgain(rightButton);
  await isAt('Home');
  expect(lastBody('POST v1/journal_bank_transfer')).toMatchObject({ currency: 'USD', exchangeRate: expect.any(Number), baseExchangeRate: expect.any(Number) });
});

test('a range of days narrows the list until its chip is closed; offline the list opens with its copy', async () => {
  await signIn(suite, 'india');
  const rows = async () => (await screen.findAllByTestId(/^journal_/)).length;
  // Decoded, so the expected query can be written as it reads.
  const asked = () => decodeURIComponent(suite.sent('GET v1/journal').at(-1)?.path ?? '');
  open('JournalDashboardScreen');
  const all = await rows();
  // Keeps the year and month of today and sets the day. The first and second exist in every month,
  // so the test does not depend on the date it runs on.
  const first = `${today().slice(0, 8)}01`;
  const second = `${today().slice(0, 8)}02`;
  await tap('rightAction', `calendarDay_${first}`, `calendarDay_${second}`);
  await waitFor(() => expect(asked()).toContain(`?limit=20&query=jeDate>=${first},jeDate<=${second}&page=0&sortDir=desc`));
  await tap('titleCloseChipClose');
  // Closing the chip has to drop the whole query parameter, not leave an empty one behind.
  await waitFor(() => expect(asked()).toContain('?limit=20&page=0&sortDir=desc'));

  await tap(back);
  await returnsTo('Home');
  // Goes offline only after the unfiltered list has been loaded, since that is the copy the
  // reopened screen must show.
  goOffline();
  act(() => openRoute('JournalDashboardScreen'));
  expect(await rows()).toBe(all);
});

// A normal journal can be edited, deleted and repeated. A transfer lacks the repeat button, a
// journal of an invoice belongs to no type that can be changed here, and the auditor has none of
// the rights.
test.each([
  ['india', 'NORMAL_JE', 3],
  ['india', 'BANK_TRANSFER', 2],
  ['india', 'SALES_INVOICE', 0],
  ['auditor', 'NORMAL_JE', 0],
] as const)('%s has, on a journal of the type %s, %i buttons', async (person, kind, buttons) => {
  await signIn(suite, person);
  open('ViewJournalScreen', { journalEntryToDisplay: latest(kind) });
  await isAt('ViewJournalScreen');
  expect(screen.queryAllByTestId(/^actionsHeaderRightButton\d?Action$/)).toHaveLength(buttons);
});
