import { screen, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { Notes } from '@/../suite/engines/notes';
import { type Payment, paymentsOf } from '@/../suite/engines/payments';
import { found } from '@/../suite/engines/refusal';
import { Settlement } from '@/../suite/engines/settlement';
import { answer, isAt, opener, rightButton, shown, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { TokenManager } from '@/core/session/TokenManager';
import { type Note, noteDesigns, toRow } from '@/features/notes/data/notes';
import { noteScreens, noteStackScreens } from '@/features/notes/routes';
import { paymentScreens } from '@/features/payments/routes';

const { suite } = useSuite();
const open = await opener({ ...paymentScreens, ...noteScreens, ...noteStackScreens });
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
  open('ExpenseDetailsScreen', { documentCode: expense.code });
  await screen.findByText('Printer ink');
  await tap(rightButton);
  return {
    memo: 'description',
    doubled: () => new Settlement(suite.records, tenantId()).savePayment('make', { ...expense, ...twice }),
    remove: () => expenses.remove(expense.id),
    stored: () => expenses.find(expense.id),
    both: { memo: 'Mine', amount, makePaymentItemDtoList: [{ id: line?.id }, {}] },
  };
}

async function openNote(): Promise<Shared> {
  const notes = new Notes(suite.records, tenantId(), 'credit');
  const note = found(notes.all.rows.find(({ amountDue }) => amountDue));
  const amount = Number(note.amount);
  open('AddCreditDebitNoteScreen', { type: 'SALES', document: toRow(structuredClone(note) as Note, noteDesigns.SALES) });
  return {
    memo: 'Memo',
    doubled: () => notes.update(String(note.id), { lineItems: [...(note.lineItems ?? []), { accountCode: note.lineItems?.[0]?.accountCode, amount }] }),
    stored: () => notes.all.find(note.id),
    both: { memo: 'Mine', amount: amount * 2 },
  };
}

test.each([
  ['an expense', openExpense],
  ['a note', openNote],
])("a new memo leaves %s with a colleague's amounts", async (_, opened) => {
  await signIn(suite, 'india');
  const { memo, doubled, stored, both } = await opened();
  await type(memo, 'Mine');
  doubled();
  await tapAgain(rightButton);
  await waitFor(() => expect(stored()).toMatchObject(both));
});

test('of two amounts for one expense the user chooses, and a deleted one is told', async () => {
  await signIn(suite, 'india');
  const { doubled, stored, remove, both } = await openExpense();
  await type('lineAmount0', '7');
  doubled();
  await tapAgain(rightButton);
  await answer('a colleague has changed the same', 'No');
  expect(stored()).toMatchObject({ ...both, memo: 'Printer ink' });
  expect(shown('lineAmount0')).toBe('7');
  await tapAgain(rightButton);
  await answer('a colleague has changed the same', 'Yes');
  await isAt('ExpenseDetailsScreen');
  expect(stored()).toMatchObject({ makePaymentItemDtoList: [{ paymentAmount: 7 }] });

  await tapAgain(rightButton);
  await type('description', 'Mine');
  remove();
  await tapAgain(rightButton);
  await answer('a colleague has deleted it');
  expect(shown('description')).toBe('Mine');
});
