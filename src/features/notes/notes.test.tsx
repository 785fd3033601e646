/*
 * Runs the note screens, and the screens for applying notes and for opening bills and invoices,
 * against a simulated server whose records the tests can read and change. A test signs in, opens a
 * route, taps and types by test id or text, and then checks what is shown, what was sent and what
 * the records hold. Failed, held or lost replies are arranged before the step that triggers the
 * request, as they apply to requests still to come.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { currenciesOf } from '@/../suite/engines/currencies';
import { Documents } from '@/../suite/engines/documents';
import { type NoteKind, Notes } from '@/../suite/engines/notes';
import { requestsEnd } from '@/../suite/openRequests';
import { answer, back, choice, comesToShow, goOffline, isAt, opener, returnsTo, rightButton, shown, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, signInFrom, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { toServerFormat } from '@/core/format/dates';
import { openRoute } from '@/core/navigation/navigation';
import { TokenManager } from '@/core/session/TokenManager';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { NoteRepository } from './data/NoteRepository';
import { type Note, noteDesigns, toRow } from './data/notes';
import { noteScreens, noteStackScreens } from './routes';

const { suite } = useSuite();
const { SearchItemScreen, CurrencyChooser } = documentEditorScreens;
/**
 * The search and currency screens are added only if both exist; spreading undefined would
 * otherwise add nothing.
 */
const open = await opener({ ...noteScreens, ...noteStackScreens, ...(SearchItemScreen && CurrencyChooser && { SearchItemScreen, CurrencyChooser }) });
const today = toServerFormat(new Date());
const deleteButton = 'actionsHeaderRightButton2Action';
const lookUpRate = 'GET v1/multicurrency/getCurrencyConfig';

/**
 * Must be called after signing in, because the records are looked up under the tenant selected at
 * that moment.
 */
function books() {
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  const codeOf = (collection: string, name: string) => String(suite.records.collection(collection, tenantId).rows.find((row) => row.name === name)?.code);
  const notes = (kind: NoteKind) => new Notes(suite.records, tenantId, kind);
  return { tenantId, codeOf, notes, documents: new Documents(suite.records, tenantId) };
}

/**
 * Chooses an entry on the search screen and waits until the form named by `from` is back.
 */
async function pick(row: string, name: string, from: string) {
  // The form beneath may already show the name, as when the same contact is picked twice. Counting
  // it first makes the wait below end at the search result and not at that older text.
  const below = screen.queryAllByText(name).length;
  await tap(row);
  await returnsTo('SearchItemScreen');
  await type('searchItemSearchBar', name);
  await waitFor(() => expect(screen.queryAllByText(name).length).toBeGreaterThan(below));
  await tap(name);
  await isAt(from);
}

const bodies = (request: string) => suite.sent(request).map(({ body }) => body);

test('the list is sorted by what is open, and offline shows its plain first page, not that of another question', async () => {
  await signIn(suite, 'india');
  open('CreditDebitNoteStack', { type: 'SALES' });
  await comesToShow('noteCount', 'All (14)');
  await tap('leftAction', 'Largest first', 'Smallest first');
  await screen.findByText('CN-0000001');
  // The two paths are the whole list of requests: passing over "Largest first" sends no descending
  // one.
  expect(suite.sent('GET v1/notes/credit').map(({ path }) => path)).toEqual([
    'v1/notes/credit/?limit=10&page=0',
    'v1/notes/credit/?limit=10&page=0&sort=amountDue&sortDir=asc',
  ]);

  await tap(back);
  goOffline();
  act(() => openRoute('CreditDebitNoteStack', { type: 'SALES' }));
  // CN-0000001 was on the sorted page seen last. Its absence offline shows that the cached answer
  // belongs to the plain question, whose first 10 of 14 notes do not reach it.
  await screen.findByText('CN-0000014');
  expect(screen.queryByText('CN-0000001')).toBeNull();
});

test('a note shows its amounts although the names fail; an applied one stays, an open one is deleted', async () => {
  await signIn(suite, 'india');
  open('CreditDebitNoteStack', { type: 'PURCHASE' });
  // Just the account names fail here; the total must still appear, since it is computed from the
  // note's lines.
  suite.failNext('POST v1/account/sequencecodes', { status: 500, body: { message: 'No names today.' } });
  await tap('DN-0000002');
  await answer('No names today.');
  expect(shown('documentTotal')).toContain('1,487.50');
  await tap(deleteButton);
  await answer('Delete this debit note?', 'Yes');
  await answer('has been applied');

  await tap(back);
  // The list looks again after the refusal.
  await act(() => requestsEnd());
  await tap('DN-0000004', deleteButton);
  // Holding the list's next request separates two effects: the row disappears at once, while the
  // count stays at 4 until the server's answer brings 3.
  suite.holdNext('GET v1/notes/debit');
  await answer('Delete this debit note?', 'Yes');
  await isAt('CreditDebitNotesListScreen');
  await waitFor(() => expect(screen.queryByText('DN-0000004')).toBeNull());
  expect(shown('noteCount')).toBe('All (4)');
  suite.releaseHeld();
  await comesToShow('noteCount', 'All (3)');

  await tap('DN-0000003', deleteButton);
  // The reply is lost although the delete takes effect, as the count going from 3 to 2 shows. The
  // screen closes because the note is missing after a delete was tried.
  suite.failNext(/^DELETE v1.notes/, 'lost');
  await answer('Delete this debit note?', 'Yes');
  await answer('look whether it was saved');
  await isAt('CreditDebitNotesListScreen');
  await comesToShow('noteCount', 'All (2)');
});

test('a note that cannot be read anew stays open behind an edit that failed', async () => {
  await signIn(suite, 'india');
  open('CreditDebitNoteStack', { type: 'PURCHASE' });
  await tap('DN-0000004', rightButton);
  await type('Memo', 'Mine');
  // Enough refusals for any number of re-reads during the test. A failed read is not an answer
  // without the note, and nothing was deleted, so the screen has to stay.
  suite.failNext(/^GET v1.notes/, { status: 403 }, 99);
  suite.failNext(/^PUT v1.notes/, { status: 500, body: { message: 'Closed for the night.' } });
  await tapAgain(rightButton);
  await answer('Closed for the night.');
  await tap(back);
  await answer('discard your changes', 'Yes');
  // Lets pending requests finish first; otherwise the check below could pass before a late answer
  // had closed the screen.
  await act(() => requestsEnd());
  await isAt('ViewCreditDebitNoteScreen');
});

test('a note is found among many of its day, many of its customer, and many of both', async () => {
  await signIn(suite, 'india');
  const { notes } = books();
  const { rows } = notes('credit').all;
  const [note] = rows;
  const contactCode = rows.find((other) => other.contactCode !== note?.contactCode)?.contactCode;
  // Adds 30 notes in ten rounds: one of another customer on the same day, one of the same customer
  // dated today, and one alike in both. Neither day nor customer is then enough to single out the
  // note.
  for (let count = 0; count < 10; count++) for (const other of [{ contactCode }, { cnDate: today }, {}]) notes('credit').create({ ...note, ...other });
  const read = () => new NoteRepository(noteDesigns.SALES).getNote(toRow(note as Note, noteDesigns.SALES));
  expect(await read()).toMatchObject({ data: { id: note?.id } });
  // The HTTP status is 200 but the body carries code 500, which must be reported as a failure and
  // not as a note that was not found.
  suite.failNext('GET v1/notes/credit', { status: 200, body: { code: 500 } });
  expect(await read()).toMatchObject({ success: false });
});

test('a foreign note is checked line by line, and saved only once its rate is known', async () => {
  await signIn(suite, 'india');
  const { codeOf } = books();
  const callBackCreateNew = vi.fn();
  open('AddCreditDebitNoteScreen', { type: 'SALES', callBackCreateNew });
  await tap(rightButton);
  await answer('Select a contact');
  expect(screen.queryByTestId('lineTax0')).toBeNull();

  // Two failures match the two times the contact is chosen, so the look-up made for the final save
  // succeeds.
  suite.failNext(lookUpRate, { status: 500, body: { message: 'No rates.' } }, 2);
  const chooseContact = async () => {
    await pick('inputItemClickableActionContact', 'Brooklyn Tea Traders', 'AddCreditDebitNoteScreen');
    await answer('No rates.');
  };
  // The contact is chosen before and after typing the amount. The saved 12.5 shows that neither
  // choice altered it while the rate was unknown.
  await chooseContact();
  await type('lineAmount0', '12.5');
  await chooseContact();
  await pick('lineAccount0', 'Sales Returns', 'AddCreditDebitNoteScreen');
  // The added line stays blank, so the save is refused with a message naming account 2; removing
  // it clears the way.
  await tap('addLine');
  await tapAgain(rightButton);
  await answer('Enter an amount for account 2');

  await tap('close');
  await tapAgain(rightButton);
  await waitFor(() => expect(callBackCreateNew).toHaveBeenCalledOnce());
  const [body] = bodies('POST v1/notes/credit') as Note[];
  // The line keeps the amount as the typed text '12.5', while the note's own totals are numbers.
  expect(body).toEqual({
    contact: { name: 'Brooklyn Tea Traders', address: 'N/A' },
    contactCode: codeOf('contacts', 'Brooklyn Tea Traders'),
    cnDate: today,
    type: 'SALES',
    currency: 'USD',
    currencyExchangeRate: expect.any(Number),
    lineItems: [{ accountCode: codeOf('accounts', 'Sales Returns'), amount: '12.5', taxAmount: 0 }],
    linkedDocuments: null,
    unitPriceGstInclusive: false,
    amount: 12.5,
    amountDue: 12.5,
  });
  // Checks the direction of the rate: dollars per rupee are far below 0.1, whereas rupees per
  // dollar would be well above it.
  expect(body?.currencyExchangeRate).toBeLessThan(0.1);
});

test('an edit recomputes only the line that was changed, and keeps the address and a refused save’s entries', async () => {
  const tenantId = await signInFrom(suite, 'IN', { currency: 'INR', gstRegistered: false });
  const { codeOf, notes } = books();
  const { code: contactCode } = suite.records.collection('contacts', tenantId).add({ name: 'Mill' });
  const taxCode = suite.records.collection('taxes', tenantId).add({ name: 'Levy', percent: 18, status: 'ACTIVE' }).code;
  // The tax of 7 deliberately differs from 18 percent of 100, so a line recomputed without cause
  // would show 18.
  const line = { accountCode: codeOf('accounts', 'Purchase Returns'), amount: 100, taxCode, taxAmount: 7 };
  const contact = { name: 'Mill', address: '1 River Road' };
  // Three lines of 107 make 321. The extra `lot` on the first one shows whether fields the form
  // does not edit survive a save.
  const note = notes('debit').create({ contactCode, contact, dnDate: '05-03-2026', currency: 'INR', lineItems: [{ ...line, lot: 'A' }, line, line] });
  open('AddCreditDebitNoteScreen', { type: 'PURCHASE', document: toRow(note as Note, noteDesigns.PURCHASE) });
  await screen.findAllByText('Levy');

  // 18 percent of 33.33 is 5.9994, displayed as 6 but sent unrounded.
  await type('lineAmount1', '33.33');
  expect(shown('lineTaxAmount1')).toBe('6');
  // The trailing point must stay while typing, or decimals could not be entered; it is saved as
  // the number 5.
  await type('lineTaxAmount2', '5.');
  expect(shown('lineTaxAmount2')).toBe('5.');
  suite.failNext(`PUT v1/notes/debit/${note.id}`, { status: 422, body: { message: 'The period is closed.' } });
  await tap(rightButton);
  await answer('The period is closed.');
  await tapAgain(rightButton);
  await isAt('Home');
  // Index 1 is the second attempt, sent without retyping after the refusal. Its `amount` is still
  // the 321 that the note had when opened.
  expect(bodies(`PUT v1/notes/debit/${note.id}`)[1]).toMatchObject({
    contact,
    dnDate: '05-03-2026',
    amount: 321,
    amountDue: 321,
    lineItems: [
      { id: 1, lot: 'A', amount: 100, taxAmount: 7 },
      { id: 2, amount: '33.33', taxAmount: expect.closeTo(5.9994, 8) },
      { id: 3, amount: 100, taxAmount: 5 },
    ],
  });
  // The record ends at the new sum: 233.33 for the lines plus 17.9994 tax is 251.3294, rounded to
  // 251.33.
  expect(notes('debit').all.find(note.id)).toMatchObject({ amount: 251.33, amountDue: 251.33 });
});

/** An invoice of 0.30, whose customer has notes of 0.10, 0.20 and 5. */
async function applying(amounts: string[]) {
  await signIn(suite, 'india');
  const { tenantId, codeOf, notes, documents } = books();
  const { code: contactCode } = suite.records.collection('contacts', tenantId).add({ name: 'Kiosk' });
  const accountCode = codeOf('accounts', 'Sales Returns');
  // Created in this order after the 14 existing credit notes, they become CN-0000015 for 5,
  // CN-0000016 for 0.2 and CN-0000017 for 0.1. The screen lists them in reverse, so place 0 is the
  // note of 0.1.
  for (const amount of [5, 0.2, 0.1]) notes('credit').create({ contactCode, cnDate: today, currency: 'INR', lineItems: [{ accountCode, amount }] });
  const invoice = documents.create('SALES_INVOICE', { contactCode, currency: 'INR', openingInvoice: true, totalAmount: 0.3 });
  const callbackPayment = vi.fn();
  open('ApplyNoteScreen', { type: AppModules.SalesInvoice, data: documents.details(invoice) as BusinessDocument, callbackPayment });
  await screen.findByTestId('openNote_CN-0000017');
  // An amount's position in the array is its place on the screen; an empty string leaves that note
  // unused.
  for (const [place, amount] of amounts.entries()) await type(`textInputViewOpenItem${place}`, amount);
  await tap(rightButton);
  return { invoice, callbackPayment };
}

// The second case exceeds both the note (0.11 of 0.10) and the invoice (4.11 of 0.30), and the
// note's message wins. In the third, each amount fits its note, but 0.1 and 0.21 make 0.31, one
// cent too much.
test.each([
  [['0'], 'Please enter an amount'],
  [['0.11', '', '4'], 'more than is left of CN-0000017'],
  [['0.1', '', '0.21'], /more than the \D*0\.30 that is due/],
])('applying %j is refused', async (amounts, message) => {
  await applying(amounts);
  await answer(message);
  // The refusal must come before any request goes out.
  expect(suite.sent('PUT v1/notes/credit/knock-off')).toEqual([]);
});

test('notes settle an invoice to the last cent', async () => {
  // In floating point 0.1 + 0.2 is slightly more than 0.3, so a plain comparison would refuse this
  // exact settlement.
  const { invoice, callbackPayment } = await applying(['0.10', '0.2']);
  await waitFor(() => expect(callbackPayment).toHaveBeenCalledOnce());
  const entry = { currency: 'INR', documentCode: invoice.code, documentType: 'SALES_INVOICE', knockOffDate: today };
  const naming = (code: string) => ({ noteCode: code, noteSeqCode: code, paymentCode: code });
  // Both notes travel in a single request, with the amounts as typed, '0.10' included.
  expect(bodies('PUT v1/notes/credit/knock-off')).toEqual([
    [
      { ...entry, ...naming('CN-0000017'), amount: '0.10' },
      { ...entry, ...naming('CN-0000016'), amount: '0.2' },
    ],
  ]);
  expect(invoice.dueAmount).toBe(0);
});

test('an opening bill is checked, totalled without stray digits, and then stands under its contact, also offline', async () => {
  await signIn(suite, 'india');
  const { tenantId } = books();
  // The second address line is filled in to show that the bill's address is built without it,
  // giving '4 Quay Kochi India'.
  const billingAddress = [{ address1: '4 Quay', address2: 'Rear', city: 'Kochi', country: 'India' }];
  suite.records.collection('contacts', tenantId).add({ name: 'Kiosk', status: 'ACTIVE', currencyCode: 'INR', payableAccountCode: '2010', billingAddress });
  open('OBContactsScreen');
  await screen.findByText('Kiosk');
  await tap(rightButton, choice('Purchase bill'));
  await isAt('CreateOpeningBillScreen');
  // Saving the untouched form must report the missing contact and the missing number together.
  await tap(rightButton);
  await screen.findByText('Choose a contact.');
  screen.getByText('Enter the document’s number.');

  await pick('inputItemClickableActionContact', 'Kiosk', 'CreateOpeningBillScreen');
  await type('openingNumber', 'K-1');
  await type('openingReference', 'Theirs-9');
  await type('openingAmount', '0.1');
  await type('openingTax', '0.2');
  // Plain addition would show 0.30000000000000004.
  expect(shown('openingTotal')).toBe('0.3');
  await tapAgain(rightButton);
  await isAt('OBContactsScreen');
  expect(bodies('POST v1/invoices/purchase')).toMatchObject([
    {
      contact: { address: '4 Quay Kochi India', name: 'Kiosk', payableAccountCode: '2010' },
      exchangeRate: 1,
      excludingGstAmount: 0.1,
      totalAmount: 0.3,
      dueAmount: 0.3,
      supplierInvoiceNo: 'Theirs-9',
      purchaseInvoiceDate: today,
    },
  ]);
  await screen.findByText(/0\.30$/);

  await tap(back);
  goOffline();
  act(() => openRoute('OBContactsScreen'));
  await tap('Kiosk');
  // The bill was created moments ago and is found without a connection, so the contact's documents
  // must have been cached after the save.
  await screen.findByText('K-1');
});

test("what was typed before the contact came keeps its worth in the contact's currency", async () => {
  await signIn(suite, 'india');
  const dollar = currenciesOf(suite.records, books().tenantId).rows.find(({ currencyCode }) => currencyCode === 'USD');
  // A round rate makes the conversions easy to follow: 800 rupees become 10 dollars.
  Object.assign(dollar ?? {}, { currencyExchangeRate: 0.0125 });
  open('AddCreditDebitNoteScreen', { type: 'SALES' });
  await pick('lineAccount0', 'Sales Returns', 'AddCreditDebitNoteScreen');
  await type('lineAmount0', '800');
  await tap('addLine');
  // The rate is held back so that the second amount is typed after the contact is chosen but
  // before the rate is known. It already counts as dollars and must stay 5, while the earlier 800
  // becomes 10; together they make 15.00.
  const rate = suite.holdNext(lookUpRate);
  await pick('inputItemClickableActionContact', 'Brooklyn Tea Traders', 'AddCreditDebitNoteScreen');
  await type('lineAmount1', '5');
  rate.release();
  await comesToShow('lineAmount0', '10');
  expect([shown('lineAmount1'), shown('documentTotal')]).toEqual(['5', expect.stringContaining('15.00')]);
  await type('lineAmount0', '10.01');
  await pick('inputItemClickableActionContact', 'Fort Kochi Bakery', 'AddCreditDebitNoteScreen');
  // An amount edited in dollars is converted back from its new value: 10.01 / 0.0125 = 800.8.
  await comesToShow('lineAmount0', '800.8');

  act(() => openRoute('CreateOpeningBillScreen', { onCreated() {} }));
  await type('openingAmount', '1000.03');
  await pick('inputItemClickableActionContact', 'Brooklyn Tea Traders', 'CreateOpeningBillScreen');
  await comesToShow('openingAmount', '12.5');
  expect(shown('openingTotal')).toBe('12.5');
  // Another contact was meant.
  await pick('inputItemClickableActionContact', 'Fort Kochi Bakery', 'CreateOpeningBillScreen');
  // Converting 12.5 back would give 1000, as 12.500375 had been rounded. Getting 1000.03 again
  // requires the amount first typed to be remembered.
  await comesToShow('openingAmount', '1000.03');
});

test('after a failed look-up an opening invoice takes the typed rate, but neither none nor 0', async () => {
  await signIn(suite, 'india');
  open('CreateOpeningInvoiceScreen', { onCreated() {} });
  await type('openingAmount', '8452.5');
  suite.failNext(lookUpRate, { status: 500, body: { message: 'No rates.' } });
  await pick('inputItemClickableActionContact', 'Brooklyn Tea Traders', 'CreateOpeningInvoiceScreen');
  await answer('No rates.');
  await type('openingNumber', 'B-1');
  await type('openingReference', 'PO-7');
  await type('openingTax', '8050');
  // An empty rate and 0 are both refused, so no invoice goes out without a usable rate.
  for (const typed of ['', '0']) {
    await type('openingRate', typed);
    await tapAgain(rightButton);
    await screen.findByText('Please enter an exchange rate above 0.');
  }
  // The comma is taken as a decimal point. The amount typed before the contact is converted,
  // 8452.5 / 80.5 = 105; the tax typed afterwards is already in dollars and stays 8050.
  await type('openingRate', '80,5');
  expect([shown('openingRate'), shown('openingAmount'), shown('openingTax')]).toEqual(['80.5', '105', '8050']);
  await tapAgain(rightButton);
  await isAt('Home');
  // Saving with a typed rate must not ask the server for one again.
  expect(suite.sent(lookUpRate)).toHaveLength(1);
  // The rate is typed as rupees per dollar but sent as its inverse, and the total is 105 + 8050 =
  // 8155.
  expect(bodies('POST v1/invoices/sales')).toMatchObject([
    { currency: 'USD', exchangeRate: 1 / 80.5, customerPoRefNo: 'PO-7', purchaseOrderRefNo: 'PO-7', totalAmount: 8155 },
  ]);
});

test('a date range narrows the list, and a note written in a chosen currency leaves range and order as they were', async () => {
  await signIn(suite, 'india');
  open('CreditDebitNoteStack', { type: 'SALES' });
  await comesToShow('noteCount', 'All (14)');
  // Turns a day-first date into the month prefix used by the calendar and the query: '05-03-2026'
  // gives '2026-03'.
  const month = today.split('-').reverse().slice(0, 2).join('-');
  await tap('leftAction', 'Largest first', 'Smallest first', 'rightAction', `calendarDay_${month}-01`, `calendarDay_${month}-20`);
  // Works out the expected notes from the records: the same month and year, and a day before 21.
  // The text comparison is enough because the day comes first with two digits.
  const inRange = books()
    .notes('credit')
    .all.rows.filter(({ cnDate }) => String(cnDate).slice(2) === today.slice(2) && String(cnDate) < '21');
  await comesToShow('noteCount', `All (${inRange.length})`);
  const narrowed = suite.sent('GET v1/notes/credit').at(-1)?.path ?? '';
  expect(decodeURIComponent(narrowed)).toContain(`sort=amountDue&sortDir=asc&query=cnDate>=${month}-01,cnDate<=${month}-20`);

  await tap(rightButton);
  await isAt('AddCreditDebitNoteScreen');
  await pick('inputItemClickableActionContact', 'Fort Kochi Bakery', 'AddCreditDebitNoteScreen');
  await pick('lineAccount0', 'Sales Returns', 'AddCreditDebitNoteScreen');
  await type('lineAmount0', '10');
  await tap('changeCurrencyAction');
  await isAt('CurrencyChooser');
  await tap('currencyChooserList_USD');
  // The typed 80 shows 10 dollars as 800.00 in the home currency, and is saved as 1 / 80 = 0.0125.
  await type('textInputViewExchangeRate', '80');
  await tap(rightButton);
  await isAt('AddCreditDebitNoteScreen');
  await screen.findByText(/800\.00/);
  // Counted before saving, so that the check at the end sees just the list requests that the new
  // note causes.
  const asked = suite.sent('GET v1/notes/credit').length;
  await tapAgain(rightButton);
  await isAt('CreditDebitNotesListScreen');
  expect(bodies('POST v1/notes/credit')).toMatchObject([{ currency: 'USD', currencyExchangeRate: 0.0125 }]);
  // Exactly one request is expected, with the same path as before, which means the same range,
  // order and page.
  await waitFor(() => expect(suite.sent('GET v1/notes/credit').slice(asked)).toMatchObject([{ path: narrowed }]));
});

test('an auditor reads notes, and can neither add, edit nor delete one', async () => {
  await signIn(suite, 'auditor');
  open('CreditDebitNoteStack', { type: 'SALES' });
  await tap('CN-0000014');
  await isAt('ViewCreditDebitNoteScreen');
  // The screen has been reached before this check, so the missing edit and delete buttons are not
  // simply still to come. `queryAll` is used because it returns an empty array where a `get` query
  // would throw.
  expect([...screen.queryAllByTestId(rightButton), ...screen.queryAllByTestId(deleteButton)]).toEqual([]);
});
