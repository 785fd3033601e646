import { act, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { addCustomField } from '@/../suite/engines/customFields';
import { type PaymentSide, paymentsOf, savePayment } from '@/../suite/engines/payments';
import { answer, back, choice, comesToShow, flip, goOffline, isAt, opener, returnsTo, rightButton, shown, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, signInFrom, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { TokenManager } from '@/core/session/TokenManager';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import { paymentScreens } from './routes';

const { suite } = useSuite();
const { CurrencyChooser } = documentEditorScreens;
/**
 * The currency chooser belongs to the document editor's screens, so it is added here for the test
 * that goes there. It is spread only if it exists, because the map of screens mustn't hold an
 * undefined one.
 */
const open = await opener({ ...paymentScreens, ...(CurrencyChooser && { CurrencyChooser }) });
const saveExpense = 'POST v1/payments/make/expensetaxgroup';
const saveDeposit = 'POST v1/payments/receive/taxgroupdeposit';
const checkBudget = 'POST v1/account/budgeting/check-budget-limit-exceed';
const today = getDateInYYYYMMDDFormat(new Date());

/**
 * Signs in before anything else, because the tenant's id is read from the session and the helpers
 * look up rows by it.
 */
async function books() {
  await signIn(suite, 'india');
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  const rowsOf = (collection: string) => suite.records.collection(collection, tenantId).rows;
  const codeOf = (collection: string, name: string) => String(rowsOf(collection).find((row) => row.name === name)?.code);
  // The record with the highest id, thus the one saved last. reduce has no start value, so that
  // side needs at least one record.
  const newest = (side: PaymentSide) => paymentsOf(suite.records, tenantId, side).rows.reduce((one, other) => (other.id > one.id ? other : one));

  /** A deposit of two kinds of line, paid in a way that the form doesn't know; its tax was 10% then. */
  const oddDeposit = (more = {}) =>
    savePayment(suite.records, tenantId, 'receive', {
      documentDate: today,
      currency: 'INR',
      amount: 160,
      paymentType: 'CARD',
      accountCodePayTo: codeOf('accounts', 'Current Account'),
      receivePaymentItemDtoList: [
        {
          documentType: 'GENERAL_LEDGER',
          documentCode: codeOf('accounts', 'Service Income'),
          paymentAmount: 100,
          taxAmount: 10,
          taxCode: codeOf('taxes', 'GST 18%'),
        },
        { documentType: 'DEPOSIT', documentCode: codeOf('accounts', 'Interest Received'), paymentAmount: 50, taxAmount: 0 },
      ],
      ...more,
    } as never);
  return { tenantId, rowsOf, codeOf, newest, oddDeposit };
}

/**
 * Types a name into a suggestion field and taps the first suggestion. findAllByTestId waits for
 * suggestions to appear and fails the test if none do.
 */
async function pick(field: string, name: string) {
  await type(field, name);
  await tap((await screen.findAllByTestId(new RegExp(`^${field}_`)))[0]?.dataset.testid ?? '');
}

/**
 * Uses the query form, which gives an empty array instead of throwing, so that a test can also
 * expect no rows.
 */
const rows = () => screen.queryAllByTestId(/^documentItem_/);
/**
 * The body of the latest such request, or undefined if none was sent. Earlier attempts, such as
 * refused ones, are passed over.
 */
const bodyOf = (request: string) => suite.sent(request).at(-1)?.body;

test('a new prepayment says what it lacks, outlasts a refusal, and is booked once', async () => {
  const { codeOf, rowsOf } = await books();
  const callBackCreateNew = vi.fn();
  open('AddExpenseDepositStack', { type: AppModules.Expense, documentType: 'EXPENSE_PREPAYMENT', callBackCreateNew });
  await tap('addLine', rightButton);
  await answer('Choose the contact');
  const payee = rowsOf('contacts').find(({ currencyCode }) => currencyCode === 'INR');
  await pick('payee', String(payee?.name));
  await tapAgain(rightButton);
  await answer('account to pay from');
  await pick('ownAccount', 'Current Account');
  await pick('lineAccount0', 'Travel');
  await type('lineAmount0', '100');
  await type('lineAmount1', '100');
  await tapAgain(rightButton);
  await answer('Choose account 2');
  await pick('lineAccount1', 'Rent');
  await tap('lineTax0', 'taxListItemGST 18%', 'lineTax1', 'taxListItemGST 18%');
  // Two lines of 100 with 18% on top: 200 + 36 = 236.
  expect(shown('documentTotal')).toContain('236.00');
  await flip('Amounts include tax');
  // With tax included, each 100 holds 100 - 100 / 1.18 = 15.25 of tax, so 200 - 30.50 = 169.50
  // remains as the subtotal.
  expect(shown('DocumentSummaryItemValueTextSubTotal')).toContain('169.50');

  suite.failNext(saveExpense, { status: 400, body: { message: 'The period is closed.' } });
  await tapAgain(rightButton);
  await answer('The period is closed.');
  expect(callBackCreateNew).not.toHaveBeenCalled();
  // The answer is held back so that the second tap comes while the first save is still under way.
  const held = suite.holdNext(saveExpense);
  await tapAgain(rightButton);
  await tapAgain(rightButton);
  held.release();
  await waitFor(() => expect(callBackCreateNew).toHaveBeenCalledOnce());

  const line = {
    documentType: 'EXPENSE_PREPAYMENT',
    exchangeRate: 1,
    taxCode: codeOf('taxes', 'GST 18%'),
    taxAmount: 15.25,
    totalAmount: 100,
    paymentAmount: 100,
  };
  // One refused request and one accepted: the second quick tap sent nothing.
  expect(suite.sent(saveExpense)).toHaveLength(2);
  // Compares the whole body, so an unexpected field with a value fails the test. referenceDate is
  // today although none was chosen, as for any new record, and amount is 200 because the tax lies
  // within the lines.
  expect(bodyOf(saveExpense)).toEqual({
    contactCode: payee?.code,
    contactName: payee?.name,
    currency: 'INR',
    exchangeRate: 1,
    paymentType: 'CHEQUE',
    referenceNumber: '',
    referenceDate: today,
    amount: 200,
    documentDate: today,
    memo: '',
    tenantId: TokenManager.shared().getSelectedTenant()?.id,
    accountCodePayFrom: codeOf('accounts', 'Current Account'),
    accountName: 'Current Account',
    makePaymentItemDtoList: ['Travel', 'Rent'].map((name) => ({
      ...line,
      documentCode: codeOf('accounts', name),
      accountName: name,
      paymentDescription: name,
    })),
    unitPriceGstInclusive: true,
  });
});

test("an expense takes its payee's currency, and the budget is asked in the organisation's own", async () => {
  const { rowsOf, newest } = await books();
  open('AddExpenseDepositScreen', { type: AppModules.Expense, documentType: 'EXPENSE' });
  await pick('payee', String(rowsOf('contacts').find(({ currencyCode }) => currencyCode === 'USD')?.name));
  // The currency follows the payee with a delay, so the test waits for it before it goes on.
  await comesToShow('changeCurrencyCode', 'USD');
  await pick('ownAccount', 'Current Account');
  await pick('lineAccount0', 'Salaries');
  await type('lineAmount0', '120');
  await tap(rightButton);
  await answer(/1\. The budget.*Do you want to save this expense\?/s, 'No');
  // The budget question itself can fail. Trying again after the connection is back must lead to
  // the same warning and not straight to a save.
  const reconnect = goOffline();
  await tapAgain(rightButton);
  await screen.findByText('Try Again');
  reconnect();
  await tap('Try Again');
  await answer('Do you want to save this expense?', 'No');
  // Both warnings so far were answered with No, so no expense may have been sent.
  expect(suite.sent(saveExpense)).toHaveLength(0);
  await tapAgain(rightButton);
  await answer('Warning', 'Yes');
  await waitFor(() => expect(newest('make')).toMatchObject({ amount: 120, currency: 'USD' }));
  // The rate is in dollars for one rupee, hence far below 1. The budget is asked in rupees, so the
  // amount is divided by it: at a rate of 0.0125, 120 dollars would be 9,600 rupees.
  const rate = Number(newest('make').exchangeRate);
  expect(rate).toBeLessThan(0.1);
  expect(bodyOf(checkBudget)).toMatchObject({ data: [{ amount: expect.closeTo(120 / rate, 1) }] });
});

// A payee normally brings a currency along. Here something is entered first, once a currency and
// once an amount, and the payee's currency, the third value, must not replace the one in the
// second.
test.each([
  ['a chosen currency', 'USD', 'INR'],
  ['an amount', 'INR', 'USD'],
])('%s holds over a payee who is chosen later', async (entered, kept, theirs) => {
  const { rowsOf, newest } = await books();
  open('AddExpenseDepositScreen', { type: AppModules.Deposit, documentType: 'DEPOSIT' });
  if (entered === 'an amount') await type('lineAmount0', '800');
  else {
    await tap('changeCurrencyAction');
    await isAt('CurrencyChooser');
    await tap('currencyChooserList_USD', rightButton);
    await isAt('AddExpenseDepositScreen');
  }
  await pick('payee', String(rowsOf('contacts').find(({ currencyCode }) => currencyCode === theirs)?.name));
  await pick('ownAccount', 'Current Account');
  await pick('lineAccount0', 'Service Income');
  // The amount is typed here for both cases, since the one that starts with the currency has none
  // yet.
  await type('lineAmount0', '800');
  await tapAgain(rightButton);
  await waitFor(() => expect(newest('receive')).toMatchObject({ amount: 800, currency: kept }));
});

test('an advance that has paid an invoice stays with its contact', async () => {
  const { rowsOf, oddDeposit } = await books();
  // Both contacts use rupees, so changing from one to the other doesn't involve the currency.
  const [jazz, other] = rowsOf('contacts').filter(({ currencyCode }) => currencyCode === 'INR');
  const receivePaymentItemDtoList = [{ documentType: 'DEPOSIT_ADVPAYMENT', documentCode: '1200', paymentAmount: 500, taxAmount: 0 }];
  const advance = oddDeposit({ amount: 500, contactCode: jazz?.code, contactName: jazz?.name, receivePaymentItemDtoList });
  open('DepositDetailsScreen', { documentCode: advance.code });
  await tap(rightButton);
  await pick('payee', String(other?.name));
  // A colleague applies it meanwhile.
  advance.amountDue = 200;
  // The form was opened while the advance was still whole, so the refusal has to rest on the
  // amount due at the time of saving: 500 - 200 = 300 applied.
  await tapAgain(rightButton);
  await answer('300.00 of it has been applied.');
  expect(suite.sent(saveDeposit)).toHaveLength(0);
  // With its own contact back, the same advance can be saved although part of it is applied; other
  // fields, such as the description, remain open to change.
  await pick('payee', String(jazz?.name));
  await type('description', 'Festival');
  await tapAgain(rightButton);
  await waitFor(() => expect(bodyOf(saveDeposit)).toMatchObject({ contactCode: jazz?.code, memo: 'Festival' }));
});

// Singapore's GST was 8% until the end of 2023 and is 9% from 2024. The tax is picked under
// today's rate, and moving the date to December 2023 must turn 109 into 108. The books begin in
// January 2023, so that day lies within them.
test("an expense's tax has the rate of its date, also where that is chosen later", async () => {
  await signInFrom(suite, 'SG', { bookBeginningStartDate: '01-01-2023' });
  open('AddExpenseDepositScreen', { type: AppModules.Expense, documentType: 'EXPENSE' });
  await type('lineAmount0', '100');
  await tap('lineTax0', 'taxListItemTX 9%');
  await tap('inputItemClickableActionDate');
  await type('datePickerInput', '2023-12-20');
  await tap('datePickerConfirm');
  // Waits, because the total changes only after the new date has led to the other rate.
  await waitFor(() => expect(shown('documentTotal')).toContain('108.00'));
});

test('custom fields outlast an edit, and the budget is told those that are drop-downs', async () => {
  const { tenantId, rowsOf } = await books();
  const modules = ['EXPENSE'];
  addCustomField(suite.records, tenantId, { code: 'van', label: 'Van', fieldType: 'TEXT', modules });
  addCustomField(suite.records, tenantId, { code: 'branch', label: 'Branch', fieldType: 'DROPDOWN', modules, attributes: [{ value: 'Kochi' }] });
  const customField = [
    { code: 'van', label: 'Van', value: 'Blue', module: 'EXPENSE' },
    { code: 'branch', label: 'Branch', value: 'Kochi', module: 'EXPENSE' },
  ];
  // Writes the fields into the server's own row, so the details screen loads them with the
  // expense.
  const expense = Object.assign(rowsOf('payments/make').find(({ memo }) => memo === 'Printer ink') ?? { code: '' }, { customField });
  open('ExpenseDetailsScreen', { documentCode: String(expense.code) });
  await screen.findByText('Blue');
  await tap(rightButton);
  // A field is drawn as a drop-down once its definition has come.
  await screen.findByTestId('branchSelectTextAction');
  await type('textInputViewvan', 'Red');
  await tap(rightButton);
  await returnsTo('ExpenseDetailsScreen');
  await screen.findByText('Red');
  // The text field van is left out of the budget question, while the save below carries both
  // fields, the changed one and the untouched one.
  expect(bodyOf(checkBudget)).toHaveProperty('customField', { branch: 'Kochi' });
  expect(bodyOf(saveExpense)).toMatchObject({ customField: [{ value: 'Red' }, { value: 'Kochi' }] });
});

// The record is made of things the form can't reproduce: a contact that isn't in the books, the
// payment type CARD, two kinds of line and a tax of 10% under a code that now means 18%.
test('saving an untouched record changes none of its amounts, taxes or types', async () => {
  const { oddDeposit } = await books();
  const { code, id } = oddDeposit({ contactCode: 'gone', contactName: 'Old friend' });
  open('DepositDetailsScreen', { documentCode: code });
  await tap(rightButton);
  // Saving has to wait until the stored amounts are in the form.
  await comesToShow('lineAmount0', '100');
  await tap(rightButton);
  await returnsTo('DepositDetailsScreen');
  // Budgets are asked for expenses only.
  expect(suite.sent(checkBudget)).toHaveLength(0);
  expect(bodyOf(saveDeposit)).not.toHaveProperty('referenceDate');
  // The amount stays 100 + 10 + 50 = 160. Recalculating with 18% would give 168, so this also
  // shows that an untouched record isn't calculated anew.
  expect(bodyOf(saveDeposit)).toMatchObject({
    id,
    contactName: 'Old friend',
    amount: 160,
    paymentType: 'CARD',
    customField: [],
    receivePaymentItemDtoList: [
      { documentType: 'GENERAL_LEDGER', paymentAmount: 100, taxAmount: 10, description: 'Service Income' },
      { documentType: 'DEPOSIT', paymentAmount: 50, taxAmount: 0 },
    ],
  });
});

// The stored tax is 10 on 100. If the look-up succeeds, even late, the code's rate of 18% applies
// and 200 becomes 236; if it fails, the rate implied by the stored amounts, 10%, applies and 200
// becomes 220.
test.each([
  ['comes late', '236.00'],
  ['fails', '220.00'],
])('a changed line keeps its tax when the look-up %s', async (how, total) => {
  const { oddDeposit } = await books();
  const held = how === 'comes late' ? suite.holdNext('POST v1/taxes/codes') : undefined;
  if (!held) suite.failNext('POST v1/taxes/codes', { status: 400, body: { message: 'No taxes today.' } });
  open('DepositDetailsScreen', { documentCode: oddDeposit().code });
  if (!held) await answer('No taxes today.');
  await tap(rightButton);
  // Lets the late answer in after the editor has been opened. In the failing case held is
  // undefined and nothing happens here.
  await act(async () => held?.release());
  await type('lineAmount0', '200');
  expect(shown('lineTotal0Value')).toContain(total);
});

test('details that fail to load can be left, and a record that settles a document is only read', async () => {
  const { oddDeposit } = await books();
  // A line of the type SALES_INVOICE means that the payment settles an invoice, which takes the
  // edit button away.
  const { code } = oddDeposit({ receivePaymentItemDtoList: [{ documentType: 'SALES_INVOICE', documentCode: 'SI-1', paymentAmount: 160 }] });
  const listCallBack = vi.fn();
  // Only the first request fails, so trying again on the same screen succeeds.
  suite.failNext('GET v1/payments/receive/deposits', { status: 400, body: { message: 'Not now.' } });
  open('DepositDetailsScreen', { documentCode: code, listCallBack });
  await answer('Not now.');
  await isAt('DepositDetailsScreen');
  await act(async () => screen.getByRole('button', { name: /try again/i }).click());
  await waitFor(() => expect(shown('details_total')).toContain('160.00'));
  // The check comes after the total has appeared; before that, the button might be absent merely
  // because nothing is loaded.
  expect(screen.queryByTestId(rightButton)).toBeNull();
  await tap(back);
  expect(listCallBack).toHaveBeenCalledOnce();
});

// The same worth reached from two notations: a deposit's rate is divided by, 160 / 0.0125 =
// 12,800, and an invoice payment's is multiplied by, 160 * 80 = 12,800.
test.each([
  ['a deposit', 'DEPOSIT', 0.0125],
  ['a payment, which names its rate the other way round,', 'SALES_INVOICE', 80],
])("%s of 160 dollars shows its worth in the organisation's own currency", async (_, documentType, exchangeRate) => {
  const { oddDeposit } = await books();
  const { code } = oddDeposit({ currency: 'USD', exchangeRate, receivePaymentItemDtoList: [{ documentType, documentCode: 'X', paymentAmount: 160 }] });
  open('DepositDetailsScreen', { documentCode: code });
  await waitFor(() => expect(shown('details_totalInBase')).toContain('12,800.00'));
});

test("the list asks for this year, loses a deleted row, and offline shows no other type's rows", async () => {
  const { tenantId } = await books();
  const year = new Date().getFullYear();
  open('AllExpenses');
  // More than nine means that the first page of ten has arrived.
  await waitFor(() => expect(rows().length).toBeGreaterThan(9));
  // The path is decoded first, because the comparison signs of the query are escaped in a URL.
  expect(decodeURIComponent(suite.sent('GET v1/payments/make/expenses')[0]?.path ?? '').split('?')[1]).toBe(
    `limit=10&page=0&query=documentDate>=${year}-01-01,documentDate<=${year + 1}-01-01`,
  );
  // Nobody is named as the payee of these.
  expect(screen.getByText('Bank Charges')).toBeTruthy();

  await tap('leftAction', choice('Prepayment'));
  await waitFor(() => expect(rows().length).toBeLessThan(3));
  // Remembers which row is deleted, so that its absence can be checked after the return.
  const deleted = rows()[0]?.dataset.testid ?? '';
  // Leaves 12 of each prepayment applied, whichever of them stands first in the list, so the
  // warning must name 12.00.
  for (const prepayment of paymentsOf(suite.records, tenantId, 'make').rows) prepayment.amountDue = Number(prepayment.amount) - 12;
  await tap(deleted, 'actionsHeaderRightButton2Action');
  await answer(/Delete this expense\?.*12\.00 of it has been applied/s, 'Yes');
  await returnsTo('AllExpenses');
  await waitFor(() => expect(screen.queryByTestId(deleted)).toBeNull());

  // Direct expenses haven't been asked for yet in this test, so there is no earlier answer to show
  // offline. The prepayments on screen must go instead of standing under the wrong filter.
  goOffline();
  await tap('leftAction', choice('Direct expense'));
  await screen.findAllByText(/try again/i);
  expect(rows()).toHaveLength(0);
});
