/*
 * Lets a request be sent and its answer get lost, then looks at what the user is told and can do
 * next. The first table leaves the form and expects the new record on the screen behind it, after
 * a single request. The second stays on the form and saves again, which must bring up a question
 * before another request goes out. In both, the loss is set up after the form is filled and right
 * before the save.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { type DemoPersonName, people } from '@/../suite/demo/demo';
import { Documents } from '@/../suite/engines/documents';
import { requestsEnd } from '@/../suite/openRequests';
import { answer, back, comesToShow, isAt, opener, pause, returnsTo, rightButton, shown, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, signInFrom, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { openRoute } from '@/core/navigation/navigation';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import { TokenManager } from '@/core/session/TokenManager';
import { documentViewerScreens } from '@/features/documentViewer/routes';
import { claimScreens } from '@/features/expenseClaims/routes';
import { noteScreens, noteStackScreens } from '@/features/notes/routes';
import { type NewRecord, newRecordScreens, newRecords, pick, pickAccount } from './newRecords.test.steps';

const { suite } = useSuite();
const open = await opener({
  ...newRecordScreens,
  ...noteScreens,
  ...noteStackScreens,
  ...claimScreens,
  ...documentViewerScreens,
});

/** Opens a form that tells nobody of its save. */
async function form<Name extends RouteName>(name: Name, params?: RouteParams<Name>) {
  // Puts the form on top of the screen already open, so going back leads to the list where the
  // record should appear.
  act(() => openRoute(name, params));
  await isAt(name);
}

// Each row holds a name, the request to lose, a function that fills the form, and sometimes a
// check that nothing is left to enter. The fill function returns a second function, which is run
// after leaving the form to look for the record.
test.each<[string, string, () => Promise<() => unknown>, nothingLeft?: () => Promise<unknown>]>([
  [
    'payment',
    'POST v1/payments/receive',
    async () => {
      await signIn(suite, 'india');
      const documents = new Documents(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id));
      // Takes an invoice that is not a draft and still has an amount due, because the payment form
      // is reached from it and the payment must turn it to 'Paid'.
      open('ViewDocumentScreen', {
        type: AppModules.SalesInvoice,
        code: documents.of('SALES_INVOICE').find(({ draft, dueAmount }) => !draft && dueAmount)?.code ?? '',
      });
      await tap('invoiceViewDocumentAction');
      await returnsTo('ReceivePaymentScreen');
      fireEvent.click(screen.getByText(/^Deposited to/));
      await tap('Current Account');
      await returnsTo('ReceivePaymentScreen');
      return () => comesToShow('invoiceViewStatusText', 'Paid');
    },
    () => waitFor(() => expect(shown('paymentOutstanding')).toMatch(/\D0\.00/)),
  ],
  [
    'contact',
    'POST v1/contacts',
    async () => {
      await signInFrom(suite, 'DE');
      open('ContactsStack');
      await isAt('ContactsListScreen');
      await form('ContactForm');
      await type('Name*', 'Acme');
      return () => screen.findByText('Acme');
    },
  ],
  [
    'fund transfer',
    'POST v1/journal_bank_transfer',
    async () => {
      await signIn(suite, 'india');
      open('JournalDashboardScreen');
      await isAt('JournalDashboardScreen');
      await form('CreateJournalFundTransferScreen');
      // Bound to this form's name, as both accounts are picked for the same screen.
      const choose = pickAccount('CreateJournalFundTransferScreen');
      await choose('fromAccountSelectTextAction', 'Cash in Hand');
      await choose('toAccountSelectTextAction', 'Current Account');
      // An unusual amount, so that finding it in the list later points to this transfer.
      await type('textInputViewTransferAmount', '250.25');
      return () => screen.findAllByText(/250\.25/);
    },
  ],
  [
    'expense',
    'POST v1/payments/make/expensetaxgroup',
    async () => {
      await signIn(suite, 'india');
      open('AllExpenses');
      await isAt('AllExpenses');
      await form('AddExpenseDepositScreen', { type: AppModules.Expense, documentType: 'EXPENSE' });
      await pick('ownAccount', 'Current Account');
      await pick('lineAccount0', 'Rent');
      await type('lineAmount0', '321.25');
      return () => screen.findByText(/321\.25/);
    },
  ],
])('a %s whose answer was lost shows behind its form, so that nobody enters it twice', async (_, request, fill, nothingLeft) => {
  const isShown = await fill();
  suite.failNext(request, 'lost');
  await tapAgain(rightButton);
  await answer('look whether it was saved');
  // The payment form shows an outstanding amount of 0.00 after the lost answer, so leaving it
  // raises no question. The other forms still hold what was typed and ask before discarding it.
  await nothingLeft?.();
  await tap(back);
  if (!nothingLeft) await answer('discard your changes', 'Yes');
  await isShown();
  // The record shown behind the form must stem from the one request, not from a second save along
  // the way.
  expect(suite.sent(request)).toHaveLength(1);
});

/**
 * Extends the shared creations by two more. Their `module` is left out of the type, as it plays no
 * part here.
 */
const creations: Record<string, Omit<NewRecord, 'module'>> = {
  ...newRecords,
  'credit note': {
    form: 'AddCreditDebitNoteScreen',
    params: { type: 'SALES' },
    async fill() {
      await tap('inputItemClickableActionContact');
      await returnsTo('SearchItemScreen');
      await tap('Fort Kochi Bakery');
      await returnsTo('AddCreditDebitNoteScreen');
      await pause();
      await pickAccount('AddCreditDebitNoteScreen')('lineAccount0', 'Sales Returns');
      await type('lineAmount0', '10');
    },
    sends: 'POST v1/notes/credit',
  },
  claim: {
    as: 'employee',
    form: 'MultipleManualEntryScreen',
    params: { isAdmin: false, submitted() {} },
    async fill() {
      await type('textInputViewClaimMerchant0', 'Cabs');
      await type('textInputViewClaimAmount0', '12.34');
      await type('claimCategory0', 'AVE');
      await tap('claimCategory0_1');
    },
    sends: 'POST v1/expenses/multi',
  },
};

// Two equal ones can be meant, so nothing is refused for good.
test.each(Object.entries(creations))(
  '%s: after a lost answer it is made once more only if the user says so',
  async (_, { as = 'india', form, params, ...given }) => {
    const { fill, bar, sends } = given;
    await (as in people ? signIn(suite, as as DemoPersonName) : signInFrom(suite, as));
    // Some forms save with a button in their own bar, whose id begins with the bar's name. The
    // others use the common right button.
    const save = () => tapAgain(bar ? `${bar}ActionsHeaderRightButtonAction` : rightButton);
    const count = () => suite.sent(sends).length;
    open(form, params as RouteParams<typeof form>);
    await returnsTo(form);
    // Requests made while opening end first, so the form is filled after it has loaded.
    await act(() => requestsEnd());
    await fill();
    suite.failNext(sends, 'lost');
    await save();
    await answer('look whether it was saved');
    await save();
    // Declining must leave the count at 1. The form still remembers the doubtful save, so the next
    // attempt asks again, and a yes then brings the count to 2.
    await answer('may have been saved', 'No');
    expect(count()).toBe(1);
    await save();
    await answer('may have been saved', 'Yes');
    await waitFor(() => expect(count()).toBe(2));
  },
);
