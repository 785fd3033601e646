import { act, fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { Documents } from '@/../suite/engines/documents';
import { answer, back, comesToShow, isAt, opener, returnsTo, rightButton, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, signInFrom, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { openRoute } from '@/core/navigation/navigation';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import { TokenManager } from '@/core/session/TokenManager';
import { accountingScreens, journalStackScreens } from '@/features/accounting/routes';
import { contactScreens } from '@/features/contacts/routes';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import { documentViewerScreens } from '@/features/documentViewer/routes';
import { paymentScreens } from '@/features/payments/routes';

const { suite } = useSuite();
const open = await opener({
  ...contactScreens,
  ...journalStackScreens,
  ...accountingScreens,
  ...paymentScreens,
  ...documentEditorScreens,
  ...documentViewerScreens,
});

/** Opens a form that tells nobody of its save. */
async function form<Name extends RouteName>(name: Name, params?: RouteParams<Name>) {
  act(() => openRoute(name, params));
  await isAt(name);
}

async function pickAccount(row: string, account: string) {
  await tapAgain(row);
  await type('searchItemSearchBar', account);
  await tap(`resultItem${account}`);
}

async function suggest(field: string, name: string) {
  await type(field, name);
  await tap((await screen.findAllByTestId(new RegExp(`^${field}_`)))[0]?.dataset.testid ?? '');
}

test.each<[string, string, () => Promise<() => unknown>]>([
  [
    'payment',
    'POST v1/payments/receive',
    async () => {
      await signIn(suite, 'india');
      const documents = new Documents(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id));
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
      await pickAccount('fromAccountSelectTextAction', 'Cash in Hand');
      await pickAccount('toAccountSelectTextAction', 'Current Account');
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
      await suggest('ownAccount', 'Current Account');
      await suggest('lineAccount0', 'Rent');
      await type('lineAmount0', '321.25');
      return () => screen.findByText(/321\.25/);
    },
  ],
])('a %s whose answer was lost shows behind its form, so that nobody enters it twice', async (_, request, fill) => {
  const isShown = await fill();
  suite.failNext(request, 'lost');
  await tapAgain(rightButton);
  await answer('look whether it was saved');
  await tapAgain(rightButton);
  await answer('may have been saved', 'No');
  await tap(back);
  await answer('discard your changes', 'Yes');
  await isShown();
  expect(suite.sent(request)).toHaveLength(1);
});
