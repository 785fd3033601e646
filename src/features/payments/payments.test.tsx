/*
 * Drives the payment, open-item and attachment screens through `open` and the shared steps,
 * against a simulated server whose records live in `suite`. A typical case calls `books` to sign
 * in and pick documents, sets what is due, opens a route with a snapshot, then types and taps like
 * a user. Changing the records after the form is open plays the colleague, since the form still
 * holds the old figures. Requests that are to fail or wait are registered before the tap that
 * sends them. Results are read from three sides: what the screen shows, what was sent, and the
 * live record.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { currenciesOf } from '@/../suite/engines/currencies';
import { paymentsOf } from '@/../suite/engines/payments';
import { Settlement } from '@/../suite/engines/settlement';
import { ownerOf } from '@/../suite/services/core';
import { answer, back, comesToShow, goOffline, isAt, opener, returnsTo, rightButton, shown, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { TokenManager } from '@/core/session/TokenManager';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import type { BusinessDocument, PaymentEntry } from '@/features/documents/data/BusinessDocument';
import { paymentScreens } from './routes';

const { suite } = useSuite();
const { SearchItemScreen, CurrencyChooser } = documentEditorScreens;
/**
 * The chooser screens belong to another feature and are registered beside the payment routes,
 * because the payment form goes there to pick a currency. They are added as a pair: if either is
 * undefined, the spread adds nothing.
 */
const open = await opener({ ...paymentScreens, ...(SearchItemScreen && CurrencyChooser && { SearchItemScreen, CurrencyChooser }) });
const amount = 'textInputViewPaymentAmount';
const bin = 'actionsHeaderRightButton2Action';
/**
 * Positions count from 0, so `row(0)` is the first open item on the screen.
 */
const row = (position: number) => `textInputViewOpenItem${position}`;

/** A form reads what is due before it saves, and again after it has stayed open. */
const caughtUp = (reads: number) => waitFor(() => expect(suite.sent(/^GET v1.invoices.sales.code/)).toHaveLength(reads));

/** The newest invoice, and the bill of the same contact, who has two advances. */
async function books() {
  // Signing in comes first, as the tenant is read from the session it sets up; without a selected
  // tenant the id would be NaN and the records below would be looked up for nobody.
  await signIn(suite, 'india');
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  // Works on the same records that the simulated server answers from, so a settlement made here is
  // what the next request of a screen finds.
  const settlement = new Settlement(suite.records, tenantId);
  const { documents } = settlement;
  const [invoice, bill] = [
    documents.get('SALES_INVOICE', documents.of('SALES_INVOICE')[0]?.id),
    documents.get('PURCHASE_INVOICE', documents.of('PURCHASE_INVOICE')[0]?.id),
  ];
  // The copy cuts the tie to the live record. A later `leaveDue` therefore does not change what
  // the form was opened with, and the form has to ask the server to learn of it.
  const viewed = (document: typeof invoice) => structuredClone(documents.details(document)) as BusinessDocument;
  // Brings the due amount down to `due` by settling the difference with a credit note: from 500,
  // `leaveDue(invoice, 400)` books 100. It reckons from the due amount at the moment of the call,
  // and adds an entry to the document's `knockoffInfo`, which matters where entries are picked by
  // index.
  const leaveDue = (document: typeof invoice, due: number) =>
    settlement.settle(document, { documentCode: 'CN-1', documentType: 'CREDIT_NOTE', documentDate: '2026-03-05', amount: Number(document.dueAmount) - due });
  return { tenantId, settlement, invoice, bill, viewed, leaveDue };
}

test.each([
  ['ReceivePaymentScreen', 'invoice', 'receive', 'Deposited to', 'deposited to'],
  ['MakePaymentScreen', 'bill', 'make', 'Paid from', 'paid from'],
] as const)('%s refuses what is wrong, outlasts a refusal, and settles a part', async (route, which, side, accountRow, missing) => {
  // The computed key takes either the invoice or the bill out of the books, so one body serves
  // both directions of payment.
  const { viewed, leaveDue, [which]: document } = await books();
  leaveDue(document, 500);
  const callbackPayment = vi.fn();
  open(route, { invoiceData: viewed(document), callbackPayment });
  await comesToShow(amount, '500');
  // No account is chosen during these three tries, yet the first two complain of the amount: it is
  // checked before the account. 500.01 is a hundredth above the 500 due, an empty field does not
  // count as greater than 0, and 200.5 passes and so reaches the account check.
  for (const [typed, said] of [
    ['500.01', 'Due amount: ₹ 500.00'],
    ['', 'greater than 0'],
    ['200.5', `Please select ${missing} account`],
  ] as const) {
    await type(amount, typed);
    await tapAgain(rightButton);
    await answer(said);
  }
  fireEvent.click(screen.getByText(new RegExp(`^${accountRow}`)));
  await tap('Current Account');
  await returnsTo(route);
  // Registered before the tap, so that the save itself meets the refusal. The tap after it goes
  // through, as one failure was asked for.
  suite.failNext(`POST v1/payments/${side}`, { status: 400, body: { message: 'The period is closed.' } });
  await tapAgain(rightButton);
  await answer('The period is closed.');
  // A refusal leaves the typed amount in place and does not tell the caller of any payment.
  expect([shown(amount), callbackPayment.mock.calls]).toEqual(['200.5', []]);
  await tapAgain(rightButton);
  await returnsTo('Home');
  // 500 less 200.5 leaves 299.5, on the record and as the argument of the single callback.
  expect([document.dueAmount, callbackPayment.mock.calls]).toEqual([299.5, [[299.5]]]);
});

test("what is due in another currency goes by today's rate, which a colleague has set since the app was opened", async () => {
  const { tenantId } = await books();
  const dollar = currenciesOf(suite.records, tenantId).rows.find(({ currencyCode }) => currencyCode === 'USD');
  // Set in the server's records after signing in. The rate counts dollars per rupee, so 0.0125
  // means 80 rupees to the dollar.
  Object.assign(dollar ?? {}, { currencyExchangeRate: 0.0125 });
  open('ReceivePaymentScreen', { invoiceData: { currency: 'USD', exchangeRate: 0.02, dueAmount: 100 }, callbackPayment() {} });
  await comesToShow(amount, '100');
  await tap('currencySelectTextAction');
  await tap('currencyChooserList_INR');
  await tapAgain(rightButton);
  // 100 / 0.0125 = 8000. The rate of 0.02 stored with the invoice would have given 5000.
  await comesToShow(amount, '8000');
});

test("a payment in dollars is booked at today's rate, which has changed while the form was open", async () => {
  const { tenantId, invoice, viewed, leaveDue } = await books();
  const dollar = currenciesOf(suite.records, tenantId).rows.find(({ currencyCode }) => currencyCode === 'USD');
  Object.assign(dollar ?? {}, { currencyExchangeRate: 0.0125 });
  // Invoice and payment are both in dollars here, so a change of rate must leave the amount of 100
  // alone and show up in the booked rate.
  Object.assign(invoice, { currency: 'USD', exchangeRate: 0.0125 });
  leaveDue(invoice, 100);
  open('ReceivePaymentScreen', { invoiceData: viewed(invoice), callbackPayment() {} });
  await comesToShow(amount, '100');
  fireEvent.click(screen.getByText(/^Deposited to/));
  await tap('Export Dollar Account');
  await returnsTo('ReceivePaymentScreen');
  // Comes after the form has filled itself in, so the rate it started with is out of date at the
  // save.
  Object.assign(dollar ?? {}, { currencyExchangeRate: 0.01 });
  await tapAgain(rightButton);
  await returnsTo('Home');
  // The request carries the inverse of the stored rate: 1 / 0.01 = 100 rupees to the dollar. The
  // rate at opening would have been sent as 80.
  expect(suite.sent('POST v1/payments/receive')).toMatchObject([{ body: { amount: 100, exchangeRate: 100 } }]);
});

test('a payment is not saved before the user knows what a colleague has received meanwhile', async () => {
  const { invoice, viewed, leaveDue } = await books();
  leaveDue(invoice, 500);
  open('ReceivePaymentScreen', { invoiceData: viewed(invoice), callbackPayment() {} });
  await comesToShow(amount, '500');
  fireEvent.click(screen.getByText(/^Deposited to/));
  await tap('Current Account');
  await returnsTo('ReceivePaymentScreen');
  // The form still believes in 500, so the save has to stop and name both figures.
  leaveDue(invoice, 400);
  await tapAgain(rightButton);
  await answer(/₹ 400\.00 \(was ₹ 500\.00\)/);
  // Nobody had typed the 500, so the field follows the new due amount. Once 100 is typed below,
  // the field is the user's and stays as it is.
  await comesToShow(amount, '400');
  await type(amount, '100');
  // Waits for the second read before the books change again. Were that read answered after the
  // change, the form could know the 300 already, and the message with "was ₹ 400.00" would not
  // come.
  await caughtUp(2);
  leaveDue(invoice, 300);
  await tapAgain(rightButton);
  await answer(/₹ 300\.00 \(was ₹ 400\.00\)/);
  // Two taps on save have so far sent no payment; both ended in a message about the changed due
  // amount.
  expect([shown(amount), suite.sent('POST v1/payments/receive')]).toEqual(['100', []]);
  await tapAgain(rightButton);
  await returnsTo('Home');
  // The third try is sent, as nothing changed since the last message: 300 less 100 leaves 200.
  expect(invoice.dueAmount).toBe(200);
});

test.each(['ReceivePaymentScreen', 'ApplyPaymentScreen', 'DocumentOffsetScreen'] as const)(
  '%s says that a colleague has deleted the invoice',
  async (route) => {
    const { settlement, invoice, viewed } = await books();
    const data = { document: viewed(invoice), documentType: AppModules.SalesInvoice };
    // One object carries the parameters of both kinds of screen, `invoiceData` for the payment
    // form and `data` for the open items. It fits neither type exactly, hence the cast.
    open(route, { invoiceData: data.document, callbackPayment() {}, data, callbackOffsetData() {} } as never);
    // Each form is first filled in far enough to pass its own checks; otherwise the save would end
    // at a missing account or amount and never learn of the deletion.
    if (route === 'ReceivePaymentScreen') {
      fireEvent.click(await screen.findByText(/^Deposited to/));
      await tap('Current Account');
      await returnsTo(route);
    } else await type(row(0), '1');
    const invoices = settlement.documents.of('SALES_INVOICE');
    // Removes the first sales invoice, the same one that `books` picked, after the form has been
    // opened and filled in.
    settlement.documents.remove('SALES_INVOICE', invoices[0]?.id ?? 0);
    await tapAgain(rightButton);
    await answer('a colleague has deleted it');
  },
);

test('a payment in another currency, whose amount the form has filled in, offers the rest in that currency', async () => {
  const { tenantId, invoice, viewed, leaveDue } = await books();
  const dollar = currenciesOf(suite.records, tenantId).rows.find(({ currencyCode }) => currencyCode === 'USD');
  Object.assign(dollar ?? {}, { currencyExchangeRate: 0.0125 });
  leaveDue(invoice, 800);
  open('ReceivePaymentScreen', { invoiceData: viewed(invoice), callbackPayment() {} });
  await comesToShow(amount, '800');
  await tap('currencySelectTextAction');
  await tap('currencyChooserList_USD');
  await tapAgain(rightButton);
  // 800 rupees at 0.0125 are 10 dollars. After 400 is left, the untouched field follows to 5.
  await comesToShow(amount, '10');
  fireEvent.click(screen.getByText(/^Deposited to/));
  await tap('Current Account');
  await returnsTo('ReceivePaymentScreen');
  leaveDue(invoice, 400);
  await tapAgain(rightButton);
  await answer('Check the amount');
  await comesToShow(amount, '5');
  // From here on the amount is typed, so the next change moves the outstanding figure but not the
  // field.
  await type(amount, '4');
  await caughtUp(2);
  leaveDue(invoice, 240);
  await tapAgain(rightButton);
  await answer('Check the amount');
  // 240 × 0.0125 = 3.00 dollars, which is now less than the 4 that stays in the field.
  await waitFor(() => expect(shown('paymentOutstanding')).toContain('3.00'));
  expect(shown(amount)).toBe('4');
});

test('a payment whose answer was lost leaves nothing outstanding, which the next try says', async () => {
  const { invoice, viewed } = await books();
  open('ReceivePaymentScreen', { invoiceData: viewed(invoice), callbackPayment() {} });
  fireEvent.click(await screen.findByText(/^Deposited to/));
  await tap('Current Account');
  await returnsTo('ReceivePaymentScreen');
  // With `'lost'` the server books the payment but its answer does not arrive, so the form can't
  // tell success from failure and has to read the invoice again.
  suite.failNext('POST v1/payments/receive', 'lost');
  await tapAgain(rightButton);
  await answer('look whether it was saved');
  // The leading `\D` demands that no digit stands before the zero, so that 500.00 or 10.00 does
  // not pass for 0.00.
  await waitFor(() => expect(shown('paymentOutstanding')).toMatch(/\D0\.00/));
  await tapAgain(rightButton);
  await answer('Nothing is outstanding any more');
  // The second tap was stopped before sending; the one request is the first, which had been
  // booked.
  expect(suite.sent('POST v1/payments/receive')).toHaveLength(1);
  await tap(back);
  await returnsTo('Home');
});

test('a part whose payment was taken without an answer leaves the form, so that nobody pays it twice', async () => {
  const { invoice, viewed, leaveDue } = await books();
  leaveDue(invoice, 500);
  open('ReceivePaymentScreen', { invoiceData: viewed(invoice), callbackPayment() {} });
  fireEvent.click(await screen.findByText(/^Deposited to/));
  await tap('Current Account');
  await returnsTo('ReceivePaymentScreen');
  await type(amount, '200');
  suite.failNext('POST v1/payments/receive', 'lost');
  await tapAgain(rightButton);
  await answer('look whether it was saved');
  // 500 less 200 leaves 300. The field is emptied along with it, since a 200 left standing would
  // still fit into the rest and could be sent again by another tap.
  await waitFor(() => expect(shown('paymentOutstanding')).toContain('300.00'));
  expect(shown(amount)).toBe('');
});

// The first value repeats the amount that the server has already taken and is cleared; the second
// differs from it, so it counts as a new wish and stays.
test.each([
  ['4', ''],
  ['7', '7'],
])('so does a part in dollars, at the next try where what is due could not be read before, then %s is typed', async (next, left) => {
  const { tenantId, invoice, viewed, leaveDue } = await books();
  Object.assign(currenciesOf(suite.records, tenantId).rows.find(({ currencyCode }) => currencyCode === 'USD') ?? {}, { currencyExchangeRate: 0.0125 });
  leaveDue(invoice, 1001);
  open('ReceivePaymentScreen', { invoiceData: viewed(invoice), callbackPayment() {} });
  await tap('currencySelectTextAction', 'currencyChooserList_USD');
  await tapAgain(rightButton);
  await returnsTo('ReceivePaymentScreen');
  fireEvent.click(await screen.findByText(/^Deposited to/));
  await tap('Current Account');
  await returnsTo('ReceivePaymentScreen');
  await type(amount, '4');
  // Holding the payment gives the test a point in time between its arrival and its answer, which
  // the failing read below needs.
  const held = suite.holdNext('POST v1/payments/receive');
  suite.failNext('POST v1/payments/receive', 'lost');
  await tapAgain(rightButton);
  await held.arrived;
  // Set up only once the payment has arrived. Any earlier, the read that precedes the save would
  // use up the failure, instead of the read that follows the lost answer.
  suite.failNext(/^GET v1.invoices.sales.code/, 'none');
  held.release();
  await answer('look whether it was saved');
  await type(amount, next);
  await tapAgain(rightButton);
  // The form could not find out whether the payment was booked, so it asks first. Even after a yes
  // it reads the invoice again and stops when the due amount has moved.
  await answer('Save again?', 'Yes');
  await answer('Check the amount');
  // 4 dollars at 0.0125 are 320 rupees, and 1001 less 320 leaves 681. That figure is the same in
  // both runs, so the second try booked nothing. The rest is about 8.51 dollars, so 7 would fit.
  expect([shown(amount), invoice.dueAmount]).toEqual([left, 681]);
});

test('an amount above what was due is measured by what is due now', async () => {
  const { invoice, viewed, leaveDue } = await books();
  leaveDue(invoice, 500);
  open('ReceivePaymentScreen', { invoiceData: viewed(invoice), callbackPayment() {} });
  await comesToShow(amount, '500');
  await type(amount, '600');
  // The typed 600 is too much for the old 500 as well. The message must still name the fresh
  // figure, or the user would correct the amount to 500 and be refused once more.
  leaveDue(invoice, 0);
  await tapAgain(rightButton);
  await answer(/₹ 0\.00 \(was ₹ 500\.00\)/);
  expect(shown('paymentOutstanding')).toMatch(/\D0\.00/);
});

test('an edited payment that a colleague has deleted tells what is due without it', async () => {
  const { settlement, invoice, viewed, leaveDue } = await books();
  leaveDue(invoice, 200);
  const receivePaymentItemDtoList = [{ documentType: 'SALES_INVOICE', documentCode: invoice.code, paymentAmount: 200 }];
  const paid = { amount: 200, currency: 'INR', paymentType: 'BANK_TRANSFER', documentDate: '2026-03-05', accountCodePayTo: '1010' };
  // Uses up the 200 that was left, so the invoice stands at 0 when the form opens. The returned
  // code is what the form loads the payment by.
  const { code: paymentId } = settlement.savePayment('receive', { ...paid, receivePaymentItemDtoList });
  open('ReceivePaymentScreen', { invoiceData: viewed(invoice), callbackPayment() {}, isEdit: true, paymentId });
  await comesToShow(amount, '200');
  // The account comes from the saved payment; waiting for it makes sure the form is filled in
  // before anything is typed or removed.
  await screen.findByText('Current Account');
  await type('textInputViewPaymentReference', 'UTR 7');
  // Gives the 200 back to the invoice behind the open form, which is the figure expected as
  // outstanding below.
  settlement.removePayment('receive', String(paymentId));
  await tapAgain(rightButton);
  await answer('a colleague has deleted it');
  await waitFor(() => expect(shown('paymentOutstanding')).toContain('200.00'));
  expect(shown('textInputViewPaymentReference')).toBe('UTR 7');
});

test('an edited payment that is refused since a colleague has received a part tells what is due now, also after a lost answer', async () => {
  const { settlement, invoice, viewed, leaveDue } = await books();
  leaveDue(invoice, 800);
  const receivePaymentItemDtoList = [{ documentType: 'SALES_INVOICE', documentCode: invoice.code, paymentAmount: 300 }];
  const paid = { amount: 300, currency: 'INR', paymentType: 'BANK_TRANSFER', documentDate: '2026-03-05', accountCodePayTo: '1010' };
  const { code: paymentId } = settlement.savePayment('receive', { ...paid, receivePaymentItemDtoList });
  open('ReceivePaymentScreen', { invoiceData: viewed(invoice), callbackPayment() {}, isEdit: true, paymentId });
  await comesToShow(amount, '300');
  await screen.findByText('Current Account');
  // 800 less the payment's own 300. An edit may go up to both together, so the form would at this
  // point accept 800.
  expect(shown('paymentOutstanding')).toContain('500.00');
  // A colleague takes 400 of the 500. The form does not know and lets 700 through, being below its
  // 800, while the server allows the remaining 100 plus the payment's own 300.
  leaveDue(invoice, 100);
  await type(amount, '700');
  await tap(rightButton);
  await answer('Only 400 is due');
  await waitFor(() => expect(shown('paymentOutstanding')).toContain('100.00'));
  expect(shown(amount)).toBe('700');

  const request = /PUT v1.payments.receive/;
  suite.failNext(request, 'lost');
  await type(amount, '350');
  await tapAgain(rightButton);
  await answer('look whether it was saved');
  // Shows that the lost change was booked: 100 + 300 - 350 = 50.
  await waitFor(() => expect(invoice.dueAmount).toBe(50));
  // The limit is now 50 plus the 350 booked without an answer, again 400. A form that still
  // reckoned with the old payment of 300 would stop at 350.
  await type(amount, '401');
  await tapAgain(rightButton);
  await answer('Due amount: ₹ 400.00');
  await type(amount, '400');
  await tapAgain(rightButton);
  await returnsTo('Home');
  expect(invoice.dueAmount).toBe(0);
});

test('a second edit knows what the first has left due, and a deletion gives it all back', async () => {
  const { settlement, invoice, viewed, leaveDue } = await books();
  leaveDue(invoice, 800);
  const receivePaymentItemDtoList = [{ documentType: 'SALES_INVOICE', documentCode: invoice.code, paymentAmount: 300 }];
  const paid = { amount: 300, currency: 'INR', paymentType: 'BANK_TRANSFER', documentDate: '2026-03-05', accountCodePayTo: '1010' };
  settlement.savePayment('receive', { ...paid, receivePaymentItemDtoList });
  const callbackPayment = vi.fn();
  // Index 0 is the credit note booked by `leaveDue`, index 1 the payment saved after it, so these
  // two calls must keep their order.
  const paymentData = { item: invoice.knockoffInfo?.[1] as PaymentEntry, can_write: true, can_delete: true };
  open('PaymentItemDetailScreen', { invoiceData: viewed(invoice), paymentData, callbackPayment });
  await comesToShow('paymentTypeValue', 'Bank Transfer');
  await tap(rightButton);
  await screen.findByText('Current Account');
  // The highest amount the edit may take: the 500 still due plus the 300 the payment already
  // holds.
  await type(amount, '800');
  await tap(rightButton);
  await returnsTo('PaymentItemDetailScreen');
  await waitFor(() => expect(shown('amountSettled')).toContain('800'));
  expect(invoice.paymentStatus).toBe('RECEIVED');

  await tapAgain(rightButton);
  await screen.findByText('Current Account');
  // One above the limit, which now rests on the 800 stored by the first edit with nothing else
  // due. The entry passed in at opening still says 300, so the detail screen must hand on fresh
  // figures.
  await type(amount, '801');
  await tap(rightButton);
  await answer('Due amount: ₹ 800.00');
  await tap(back);
  // The typed 801 counts as an unsaved change, so going back asks before the form closes.
  await answer('discard your changes', 'Yes');
  await returnsTo('PaymentItemDetailScreen');
  await tap(bin);
  await answer('Delete this payment?', 'Yes');
  await returnsTo('Home');
  // Deleting the payment frees its whole 800. The caller hears once, although the payment was both
  // edited and deleted while the detail screen was open.
  expect([invoice.dueAmount, callbackPayment.mock.calls.length]).toEqual([800, 1]);
});

test('a new reference number leaves a payment for two invoices with both, and its currency as it is', async () => {
  const { settlement, invoice, viewed, leaveDue } = await books();
  // Copied before `leaveDue` runs, so both invoices start from the same due amount and are then
  // brought to 400 and 100 separately.
  const other = settlement.documents.create('SALES_INVOICE', { ...structuredClone(invoice), documentSequenceCode: 'twin' });
  leaveDue(invoice, 400);
  leaveDue(other, 100);
  const allocations = [
    { documentType: 'SALES_INVOICE', documentCode: invoice.code, paymentAmount: 400, exchangeRate: 1 },
    { documentType: 'SALES_INVOICE', documentCode: other.code, paymentAmount: 100, exchangeRate: 1 },
  ];
  const paid = { amount: 500, currency: 'INR', exchangeRate: 1, paymentType: 'BANK_TRANSFER', documentDate: '2026-03-05', accountCodePayTo: '1010' };
  const { code: paymentId } = settlement.savePayment('receive', { ...paid, receivePaymentItemDtoList: allocations });
  // The form is opened from one invoice, while the payment it loads also settles the other; the
  // second allocation must come from the payment itself.
  const params = { invoiceData: viewed(invoice), callbackPayment() {}, isEdit: true, paymentId };
  open('ReceivePaymentScreen', params);
  await comesToShow(amount, '500');
  await screen.findByText('Current Account');
  // A payment that exists keeps its currency, so the element is not offered as a button.
  expect(screen.getByTestId('currencySelectTextAction').getAttribute('role')).not.toBe('button');
  // Of whatever is typed, 100 belongs to the other invoice. Typing 100 thus leaves 0 for this one,
  // which is refused as not greater than 0.
  await type(amount, '100');
  await tap(rightButton);
  await answer('greater than 0');
  await type(amount, '500');
  await type('textInputViewPaymentReference', 'UTR 7');
  await tapAgain(rightButton);
  await returnsTo('Home');
  expect([invoice.dueAmount, other.dueAmount]).toEqual([0, 0]);
  // Both allocations go back as they were, 400 and 100; sending just the opened invoice would drop
  // the payment's hold on the other.
  expect(suite.sent(/PUT v1.payments.receive/)).toMatchObject([{ body: { amount: 500, receivePaymentItemDtoList: allocations } }]);
});

test('a payment that is not found cannot be saved as a new one', async () => {
  const { invoice, viewed } = await books();
  open('ReceivePaymentScreen', { invoiceData: viewed(invoice), callbackPayment() {}, isEdit: true, paymentId: 'RP-404' });
  await screen.findByText('This payment could not be found.');
  // Without a save button, an edit that lost its payment has no way to end up as an additional
  // one.
  expect(screen.queryByText('Save')).toBeNull();
});

test('an entry that is no money shows itself, asks nothing and offers nothing', async () => {
  const { invoice, viewed, leaveDue } = await books();
  // Leaving all but 42 due makes the credit note exactly 42, the figure the screen has to show.
  leaveDue(invoice, Number(invoice.dueAmount) - 42);
  // Both rights are granted, so the missing edit and delete buttons follow from the kind of entry,
  // not from a lack of permission.
  const paymentData = { item: invoice.knockoffInfo?.[0] as PaymentEntry, can_write: true, can_delete: true };
  open('PaymentItemDetailScreen', { invoiceData: viewed(invoice), paymentData, callbackPayment() {} });
  await isAt('PaymentItemDetailScreen');
  expect(shown('amountSettled')).toContain('42');
  expect([suite.seen, screen.queryByTestId(rightButton), screen.queryByTestId(bin)]).toEqual([[], null, null]);
});

test('advances of 0.10 and 0.20 settle 0.30, and no more is sent', async () => {
  const { invoice, viewed, leaveDue } = await books();
  // In floating point 0.1 + 0.2 is 0.30000000000000004, a trace above 0.3. A plain sum compared
  // with the due amount would refuse the very advances that settle it.
  leaveDue(invoice, 0.3);
  const callbackOffsetData = vi.fn();
  open('ApplyPaymentScreen', { data: { document: viewed(invoice), documentType: AppModules.SalesInvoice }, callbackOffsetData });
  await type(row(0), '0.10');
  // 0.10 + 0.21 = 0.31 is one hundredth too much and must still be refused.
  await type(row(1), '0.21');
  await tap(rightButton);
  await answer('Total amount should be less than or equal to outstanding amount.');
  await type(row(1), '0.2');
  await tapAgain(rightButton);
  await returnsTo('Home');
  // The amounts travel as the text that was typed, so 0.10 keeps its trailing zero.
  expect(suite.sent('PUT v1/payments/receive/knock-off').map(({ body }) => body)).toMatchObject([[{ amount: '0.10' }, { amount: '0.2' }]]);
  expect([invoice.dueAmount, callbackOffsetData.mock.calls.length]).toEqual([0, 1]);
});

test('an advance that is refused since a colleague has taken a part of the invoice tells the rest', async () => {
  const { invoice, viewed, leaveDue } = await books();
  leaveDue(invoice, 107);
  open('ApplyPaymentScreen', { data: { document: viewed(invoice), documentType: AppModules.SalesInvoice }, callbackOffsetData() {} });
  await type(row(0), '40');
  expect(screen.getByTestId('openItemsOutstandingValue').textContent).toContain('107');
  // The form still shows 107 and lets the 40 go; the refusal comes from the server, after which
  // the form reads the rest again but keeps the entry.
  leaveDue(invoice, 27);
  await tap(rightButton);
  await answer(/Only 27/);
  await waitFor(() => expect(screen.getByTestId('openItemsOutstandingValue').textContent).toContain('27'));
  expect(shown(row(0))).toBe('40');
});

test('an advance of which a colleague has taken a part tells its rest after the refusal, and what was typed stays', async () => {
  const { tenantId, invoice, viewed, leaveDue } = await books();
  leaveDue(invoice, 107);
  open('ApplyPaymentScreen', { data: { document: viewed(invoice), documentType: AppModules.SalesInvoice }, callbackOffsetData() {} });
  await type(row(1), '40');
  const advances = paymentsOf(suite.records, tenantId, 'receive');
  // Advances that are used up, with 0 due, are left alone. The others drop to 17, below the 40
  // already typed.
  for (const advance of advances.rows) if (advance.amountDue) advance.amountDue = 17;
  // A copy of an open advance, stripped of its code so that it counts as a different one. It makes
  // the list longer when the rests are read again.
  advances.add({ ...advances.rows.find(({ amountDue }) => amountDue), code: undefined });
  // Keeps the new rests from arriving, so that the second tap falls into the gap between the
  // refusal and the refreshed list.
  const rests = suite.holdNext(/^GET v1.payments.receive.*amountDue/);
  await tap(rightButton);
  await answer(/Only 17 is left/);
  // Saved once more while the rests are on their way, and with them a further advance.
  await tapAgain(rightButton);
  rests.release();
  await answer(/Only 17 is left/);
  await waitFor(() => expect(screen.getAllByText(/17\.00/)).toHaveLength(3));
  // The further advance is listed ahead of the one typed for, which moves from row 1 to row 2. The
  // 40 moves along: entries belong to an advance, not to a position.
  expect([shown(row(0)), shown(row(1)), shown(row(2))]).toEqual(['', '', '40']);
});

test.each([
  ['advance', 'ApplyPaymentScreen', 'PUT v1/payments/receive/knock-off'],
  ['offset', 'DocumentOffsetScreen', /^POST v1.invoices.sales.contrainvoice/],
] as const)('an %s whose answer was lost shows what is left, and is not sent again', async (_, name, request) => {
  const { invoice, bill, viewed, leaveDue } = await books();
  leaveDue(invoice, 107);
  leaveDue(bill, 100);
  open(name, { data: { document: viewed(invoice), documentType: AppModules.SalesInvoice }, callbackOffsetData() {} });
  await type(row(0), '40');
  suite.failNext(request, 'lost');
  await tap(rightButton);
  await answer('look whether it was saved');
  // 107 less 40 leaves 67. The row is emptied in the same refresh, and the next tap finds nothing
  // to send.
  await waitFor(() => expect([shown(row(0)), screen.getByTestId('openItemsOutstandingValue').textContent]).toEqual(['', expect.stringContaining('67')]));
  await tapAgain(rightButton);
  await answer('Enter an amount to');
  expect(invoice.dueAmount).toBe(67);
});

test('an advance whose answer was lost is not sent again while the server refuses to tell what is left of it', async () => {
  const { invoice, viewed, leaveDue } = await books();
  leaveDue(invoice, 107);
  open('ApplyPaymentScreen', { data: { document: viewed(invoice), documentType: AppModules.SalesInvoice }, callbackOffsetData() {} });
  await type(row(0), '40');
  suite.failNext('PUT v1/payments/receive/knock-off', 'lost');
  // Refused twice: once for the read after the lost answer, once for the read that the next save
  // makes first. Not knowing the rest, the form has to hold the 40 back.
  suite.failNext(/^GET v1.payments.receive.*amountDue/, { status: 403, body: { message: 'Not now.' } }, 2);
  await tap(rightButton);
  await answer('look whether it was saved');
  await tapAgain(rightButton);
  await answer('Not now.');
  // 40 was taken once; a second booking would have left 27.
  expect(invoice.dueAmount).toBe(67);
});

test('an offset keeps within both rests, and settles the typed one of two bills with one number', async () => {
  const { settlement, invoice, bill, viewed, leaveDue } = await books();
  const twin = settlement.documents.create('PURCHASE_INVOICE', { ...structuredClone(bill), documentSequenceCode: 'twin' });
  // Both bills now bear the same number, so the offset can't be matched by number and has to use
  // something that differs between them.
  twin.documentSequenceCode = bill.documentSequenceCode;
  leaveDue(invoice, 150);
  for (const one of [twin, bill]) leaveDue(one, 100);
  open('DocumentOffsetScreen', { data: { document: viewed(invoice), documentType: AppModules.SalesInvoice }, callbackOffsetData() {} });
  // More than this bill's rest of 100, though not more than the invoice's 150: the field does not
  // take the entry and stays empty.
  await type(row(0), '150');
  expect(shown(row(0))).toBe('');
  await tap(rightButton);
  await answer('Enter an amount to offset.');
  await type(row(0), '60');
  await type(row(1), '100');
  await tapAgain(rightButton);
  // Each row fits its own bill, but 60 + 100 = 160 is 10 above the 150 due on the invoice.
  await answer(/more than the amount due by \D*10\b/);
  await type(row(0), '');
  await tapAgain(rightButton);
  await returnsTo('Home');
  // With the first row emptied, the 100 of the second settles `bill` alone: 150 - 100 = 50 remains
  // on the invoice and the twin keeps its 100.
  expect([invoice.dueAmount, twin.dueAmount, bill.dueAmount]).toEqual([50, 100, 0]);
});

test('files stay when their deletion fails, and go when it is tried again', async () => {
  const { tenantId } = await books();
  const attachments = ['a.pdf', 'b.pdf'].map((name) => ({
    id: suite.files.attach(ownerOf('SALES_ORDER', '7', tenantId), { name, type: 'application/pdf', bytes: new Uint8Array(1) }).attachmentId,
    name,
  }));
  const callbackOffsetData = vi.fn();
  open('AttachmentListScreen', { type: AppModules.SalesOrder, documentId: 7, attachments, callbackOffsetData });
  // Returns the function that restores the connection, called below before the second try.
  const goOnline = goOffline();
  await tap(`deleteAttachment_${attachments[0]?.id}`);
  await answer('Delete “a.pdf”?', 'Yes');
  const again = await screen.findByText(/^try again$/i);
  // The pattern is anchored at the end, so it counts file names and not the question “a.pdf”?,
  // where more text follows.
  expect(screen.getAllByText(/\.pdf$/)).toHaveLength(2);
  goOnline();
  await tap(String(again.textContent));
  // After the deletion the list is read from the server, so what remains is its answer and not a
  // guess by the screen.
  await waitFor(() => expect(suite.sent('GET v1/attachment/getAttachments')).toHaveLength(1));
  await waitFor(() => expect(screen.getAllByText(/\.pdf$/).map(({ textContent }) => textContent)).toEqual(['b.pdf']));
  await tap(back);
  // The caller hears of the changed files on leaving, once, despite the failed first try.
  expect(callbackOffsetData).toHaveBeenCalledOnce();
});

test('a file that a colleague has removed leaves the list when it is opened', async () => {
  const { tenantId } = await books();
  const owner = ownerOf('SALES_ORDER', '7', tenantId);
  const attachments = ['a.pdf', 'b.pdf'].map((name) => ({
    id: suite.files.attach(owner, { name, type: 'application/pdf', bytes: new Uint8Array(1) }).attachmentId,
    name,
  }));
  open('AttachmentListScreen', { type: AppModules.SalesOrder, documentId: 7, attachments });
  // Detached after the list has been opened, so the screen still offers a file that the server no
  // longer has.
  suite.files.detach(attachments[0]?.id ?? 0);
  await tap(`attachment_${attachments[0]?.id}`);
  await answer('does not exist');
  await waitFor(() => expect(screen.getAllByText(/\.pdf$/).map(({ textContent }) => textContent)).toEqual(['b.pdf']));
});
