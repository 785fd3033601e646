import { screen, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { accountsOf } from '@/../suite/engines/accounts';
import { Books, type JournalLine, journalsOf } from '@/../suite/engines/books';
import { Notes } from '@/../suite/engines/notes';
import { type Payment, paymentsOf } from '@/../suite/engines/payments';
import { found } from '@/../suite/engines/refusal';
import { Settlement } from '@/../suite/engines/settlement';
import { answer, isAt, returnsTo, rightButton, shown, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { TokenManager } from '@/core/session/TokenManager';
import type { JournalType } from '@/features/accounting/data/journals/JournalEntryRepository';
import { storedRecords } from './storedRecords.test.steps';

const { suite } = useSuite();
const { guarded } = await storedRecords(suite);
const tenantId = () => Number(TokenManager.shared().getSelectedTenant()?.id);

interface Shared {
  /** The field that the user changes, on the form that has just opened. */
  memo: string;
  /** A colleague pays or books twice as much, with all that hangs together with it. */
  doubled(): void;
  stored(): object | undefined;
  /** Both changes. */
  both: object;
}

async function openExpense(): Promise<Shared & { remove(): void }> {
  const expenses = paymentsOf(suite.records, tenantId(), 'make');
  const expense = found(expenses.rows.find(({ memo }) => memo === 'Printer ink'));
  const [line] = expense.makePaymentItemDtoList as Payment[];
  const amount = Number(expense.amount) * 2;
  const twice = { amount, makePaymentItemDtoList: [line, { ...line, id: undefined }] };
  await guarded.expense.fill(expense);
  return {
    memo: 'description',
    doubled: () => new Settlement(suite.records, tenantId()).savePayment('make', { ...expense, ...twice }),
    remove: () => expenses.remove(expense.id),
    stored: () => expenses.find(expense.id),
    both: { memo: 'Mine', amount, makePaymentItemDtoList: [{ id: line?.id }, {}] },
  };
}

async function openNote(): Promise<Shared & { id: string }> {
  const notes = new Notes(suite.records, tenantId(), 'credit');
  const note = found(notes.all.rows.find(({ amountDue }) => amountDue));
  const amount = Number(note.amount);
  await guarded['credit note'].fill({ ...note });
  return {
    memo: 'Memo',
    // On another day, under which the list doesn't have it any more.
    doubled: () =>
      notes.update(String(note.id), {
        cnDate: '05-03-2026',
        lineItems: [...(note.lineItems ?? []), { accountCode: note.lineItems?.[0]?.accountCode, amount }],
      }),
    id: String(note.id),
    stored: () => notes.all.find(note.id),
    both: { memo: 'Mine', cnDate: '05-03-2026', amount: amount * 2 },
  };
}

async function openPayment(): Promise<Shared> {
  const settlement = new Settlement(suite.records, tenantId());
  const invoice = found(settlement.documents.of('SALES_INVOICE').find(({ dueAmount }) => Number(dueAmount) >= 200));
  const line = { documentType: 'SALES_INVOICE', documentCode: invoice.code, exchangeRate: 1 };
  const paying = (paymentAmount: number) => ({ amount: paymentAmount, receivePaymentItemDtoList: [{ ...line, paymentAmount }] });
  const head = { currency: 'INR', exchangeRate: 1, paymentType: 'BANK_TRANSFER', documentDate: '2026-03-05', accountCodePayTo: '1010' };
  const payment = settlement.savePayment('receive', { ...head, ...paying(100) });
  await guarded.payment.fill(payment);
  return {
    memo: 'textInputViewPaymentReference',
    doubled: () => settlement.savePayment('receive', { ...payment, ...paying(200) }),
    stored: () => paymentsOf(suite.records, tenantId(), 'receive').find(payment.id),
    both: { referenceNumber: 'Mine', ...paying(200) },
  };
}

/** A journal entry, or a transfer. */
const openJournal = (type: JournalType) => async (): Promise<Shared> => {
  const books = new Books(suite.records, tenantId());
  const journal = found(journalsOf(suite.records, tenantId()).rows.find((one) => one.type === type));
  const twice = ({ amount, ...line }: JournalLine) => ({ ...line, amount: Number(amount) * 2 });
  const lineItems = journal.lineItems.map(twice);
  const doubled = { ...structuredClone(journal), lineItems, ...(journal.amount != null && { amount: Number(journal.amount) * 2 }) };
  await guarded.journal.fill({ ...journal });
  return {
    memo: 'Memo',
    doubled: () => books.rebook(journal.id, doubled),
    stored: () => books.get(journal.id),
    both: { memo: 'Mine', lineItems: lineItems.map(({ amount }) => ({ amount })) },
  };
};

async function openAccount(): Promise<Shared> {
  const accounts = accountsOf(suite.records, tenantId());
  const account = found(accounts.rows.find(({ name }) => name === 'Travel'));
  await guarded.account.fill({ ...account });
  return {
    memo: 'Account description',
    doubled: () => void Object.assign(account, { openingBalance: 70, accountCode: '5999' }),
    stored: () => accounts.find(account.id),
    both: { description: 'Mine', openingBalance: 70, accountCode: '5999' },
  };
}

const forms: [string, () => Promise<Shared>][] = [
  ['an expense', openExpense],
  ['a payment', openPayment],
  ['a note', openNote],
  ['a journal', openJournal('NORMAL_JE')],
  ['a transfer', openJournal('BANK_TRANSFER')],
  ['an account', openAccount],
];

test.each(forms)("a new memo leaves %s with a colleague's amounts", async (_, opened) => {
  await signIn(suite, 'india');
  const { memo, doubled, stored, both } = await opened();
  await type(memo, 'Mine');
  doubled();
  await tapAgain(rightButton);
  await waitFor(() => expect(stored()).toMatchObject(both));
});

test.each(forms)('the memo of %s that is set back after a lost answer is stored as it was', async (_, opened) => {
  await signIn(suite, 'india');
  const { memo, stored } = await opened();
  const text = await waitFor(() => shown(memo));
  await type(memo, 'Not this');
  // Not what the forms ask for by such requests.
  suite.failNext(/^(PUT|POST|PATCH) (?!.*(budget|sequencecodes))/, 'lost');
  await tapAgain(rightButton);
  await answer('No answer came');
  expect(JSON.stringify(stored())).toContain('Not this');
  await type(memo, text);
  await tapAgain(rightButton);
  await waitFor(() => expect(JSON.stringify(stored())).not.toContain('Not this'));
});

test('of two amounts for one expense the user chooses, and a deleted one is told', async () => {
  await signIn(suite, 'india');
  const { doubled, stored, remove, both } = await openExpense();
  await type('lineAmount0', '7');
  doubled();
  await tapAgain(rightButton);
  await answer(/also changed:\s+Amount: 1,?404\.20?\s+Line Items\s/, 'No');
  expect(stored()).toMatchObject({ ...both, memo: 'Printer ink' });
  expect(shown('lineAmount0')).toBe('7');
  await tapAgain(rightButton);
  await answer('Changed by a colleague', 'Yes');
  await isAt('ExpenseDetailsScreen');
  expect(stored()).toMatchObject({ makePaymentItemDtoList: [{ paymentAmount: 7 }] });

  await tapAgain(rightButton);
  await type('description', 'Mine');
  remove();
  await tapAgain(rightButton);
  await answer('a colleague has deleted it');
  expect(shown('description')).toBe('Mine');
});

test("of two amounts for one note the user's stands in the currency that it was typed in", async () => {
  await signIn(suite, 'india');
  const { stored, id } = await openNote();
  await type('lineAmount0', '1785');
  new Notes(suite.records, tenantId(), 'credit').update(id, {
    currency: 'USD',
    currencyExchangeRate: 0.0125,
    lineItems: [{ accountCode: '4010', amount: 20 }],
  });
  await tapAgain(rightButton);
  await answer('Changed by a colleague', 'Yes');
  await returnsTo('Home');
  expect(stored()).toMatchObject({ currency: 'INR', lineItems: [{ amount: 1785 }, {}] });
});

test('a line whose save was taken without an answer is neither doubled nor asked about', async () => {
  await signIn(suite, 'india');
  const { stored } = await openExpense();
  await tap('addLine');
  await type('lineAccount1', 'Rent');
  await tap((await screen.findAllByTestId(/^lineAccount1_/))[0]?.dataset.testid ?? '');
  await type('lineAmount1', '7');
  suite.failNext('POST v1/payments/make/expensetaxgroup', 'lost');
  await tapAgain(rightButton);
  await answer('No answer came');
  await tapAgain(rightButton);
  await isAt('ExpenseDetailsScreen');
  expect(stored()).toMatchObject({ makePaymentItemDtoList: [{}, { paymentAmount: 7 }] });
});
