import { expect, test } from 'vitest';
import { answer, isAt, opener, returnsTo, rightButton, shown, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import type { JournalEntry } from './data/journals/JournalEntry';
import { JournalEntryRepository } from './data/journals/JournalEntryRepository';
import { journalStackScreens } from './routes';

const { suite } = useSuite();
const open = await opener({ ...journalStackScreens, ...documentEditorScreens });

test('a search is sent encoded; a journal found is read and deleted, and a refusal leaves it on view', async () => {
  await signIn(suite, 'india');
  open('JournalDashboardScreen');
  await isAt('JournalDashboardScreen');
  await type('searchBar', 'JE#1');
  await expect.poll(() => JSON.stringify(suite.sent('GET v1/journal').at(-1))).toMatch(/JE(#|%23)1.*sortDir/);
  await type('searchBar', 'JE-00001');
  await tap('journal_JE-00001');
  await isAt('ViewJournalScreen');

  suite.failNext('DELETE v1/journal/1', { status: 400, body: { message: 'The year is closed.' } });
  await tap('actionsHeaderRightButton2Action');
  await answer('The year is closed.');
  await isAt('ViewJournalScreen');
  await tapAgain('actionsHeaderRightButton2Action');
  await isAt('JournalDashboardScreen');
  expect(suite.sent('DELETE v1/journal/1')).toHaveLength(2);
});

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
  const lineItems = [
    { cdType: 'CREDIT', amount: 0.3 },
    { accountName: 'Rent', amount: 0.1 },
    { accountName: 'Travel', amount: 0.2 },
  ];
  expect(suite.sent('POST v1/journal')).toMatchObject([{ body: { type: 'NORMAL_JE', lineItems } }]);
});

test('cash is transferred to a bank', async () => {
  await signIn(suite, 'india');
  open('CreateJournalFundTransferScreen');
  await isAt('CreateJournalFundTransferScreen');
  await pick('fromAccountSelectTextAction', 'Cash in Hand', 'CreateJournalFundTransferScreen');
  await pick('toAccountSelectTextAction', 'Current Account', 'CreateJournalFundTransferScreen');
  await type('textInputViewTransferAmount', '250');
  await tapAgain(rightButton);
  await isAt('Home');
  expect(suite.sent('POST v1/journal_bank_transfer')).toMatchObject([{ body: { transferType: 'CASH', amount: '250', currency: 'INR' } }]);
});

test('editing a foreign journal twice changes no amount', async () => {
  await signIn(suite, 'india');
  const { content } = (await new JournalEntryRepository().getAllJournalEntries(0, 'jeCode~JE-00001', 'desc', () => {})).data ?? {};
  const stored = content?.[0] as JournalEntry;
  const lineItems = stored.lineItems?.slice(0, 2).map((line, place) => ({ ...line, cdType: place ? 'CREDIT' : 'DEBIT', amount: 50 }));
  open('ViewJournalScreen', { journalEntryToDisplay: { ...stored, currency: 'USD', currencyExchangeRate: 2, lineItems } });
  for (let edit = 0; edit < 2; edit++) {
    await isAt('ViewJournalScreen');
    await tapAgain(rightButton);
    await isAt('CreateJournalScreen');
    expect(shown('textInputViewDebitAmount0')).toBe('100');
    await tapAgain(rightButton);
  }
  await isAt('ViewJournalScreen');
  expect(suite.sent('PUT v1/journal/1')).toHaveLength(2);
});
