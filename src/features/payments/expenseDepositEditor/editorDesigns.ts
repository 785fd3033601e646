/*
 * Holds what differs between editing an expense and editing a deposit, as plain data: the side of
 * the money, text keys and the names of tracked events. editorDesignOf picks one of two constant
 * designs by the side's type, and the code that receives it reads the differences from there
 * instead of asking which kind it handles. Both designs are shared objects, so a caller must not
 * change them.
 */
import type { TextKey } from '@/core/localisation/strings';
import { type MoneySide, moneySides } from '@/features/documents/data/MoneySide';
import type { TapEvent } from '../data/expenseDeposits';

export interface EditorDesign {
  side: MoneySide;
  /** An expense: the own account stands before the lines, and the budgets are asked before it is saved. */
  spends?: true;
  titles: Record<'direct' | 'advance' | 'edit', TextKey>;
  /**
   * The tap events follow the direction of the money, not the role of the account:
   * fromAccountBankTCTapped belongs to the own account of an expense but to the lines of a
   * deposit, and toAccountBankTCTapped the other way round.
   */
  ownAccount: { title: TextKey; label: TextKey; missing: TextKey; event: TapEvent };
  lines: { title: TextKey; label: TextKey; event: TapEvent; firstGroups: string[] };
  events: {
    date: TapEvent;
    remove: TapEvent;
    save: 'navSaveExpenseButtonTapped' | 'navSaveDepositButtonTapped';
    created: 'createExpense' | 'createDeposit';
    updated: 'updateExpense' | 'updateDeposit';
  };
}

const expenseDesign: EditorDesign = {
  side: moneySides.out,
  spends: true,
  titles: { direct: 'create_direct_expense', advance: 'create_pre_payment', edit: 'Edit Expense' },
  ownAccount: { title: 'from_account', label: 'pay_from_account', missing: 'select_pay_from_account', event: 'fromAccountBankTCTapped' },
  lines: { title: 'to_account', label: 'pay_to_account', event: 'toAccountBankTCTapped', firstGroups: ['Expenses', 'Other Expenses'] },
  events: {
    date: 'expenseDateTCTapped',
    remove: 'removeExpenseTapped',
    save: 'navSaveExpenseButtonTapped',
    created: 'createExpense',
    updated: 'updateExpense',
  },
};

const depositDesign: EditorDesign = {
  side: moneySides.in,
  titles: { direct: 'create_direct_deposit', advance: 'create_advance_payment', edit: 'Edit Deposit' },
  ownAccount: { title: 'to_account', label: 'pay_to_account', missing: 'select_to_account', event: 'toAccountBankTCTapped' },
  lines: { title: 'from_account', label: 'receive_from_account', event: 'fromAccountBankTCTapped', firstGroups: ['Income', 'Other Income'] },
  events: {
    date: 'depositDateTCTapped',
    remove: 'removeDepositTapped',
    save: 'navSaveDepositButtonTapped',
    created: 'createDeposit',
    updated: 'updateDeposit',
  },
};

/**
 * A type that isn't the one of moneySides.out gets the deposit design.
 */
export const editorDesignOf = (type: MoneySide['type']) => (type === moneySides.out.type ? expenseDesign : depositDesign);
