/*
 * Holds the analytics names and actions for expenses and deposits, built from three maps. The
 * first feeds both `Name` and `Action`, the second only `Action`, the third only `Name`. The keys
 * found on both sides make up the `TapEvent` type in `expenseDeposits.ts`, so the map an entry
 * stands in decides whether it can be tracked as a tap.
 */
import { namedAsKeys } from '@/core/analytics/events';

/**
 * The values are the texts reported as actions; renaming one starts a separate series in the
 * reports.
 */
const actions = {
  payToTCTapped: 'Show_Customer_Vendor_Screen',
  depositDateTCTapped: 'Show_DepositDate_Screen',
  expenseDateTCTapped: 'Show_ExpenseDate_Screen',
  alertCashTapped: 'Cash',
  alertBankTapped: 'Bank',
  alertChequeTapped: 'Cheque',
  fromAccountBankTCTapped: 'Show_Select_Bank_Screen',
  chequeRefNumberTCTapped: 'Enter_ChequeRefNumber_Tapped',
  toAccountBankTCTapped: 'Show_Select_Bank_Type_Screen',
  addAnotherPayToAccount: 'Show_Another_AccountForm_Tapped',
  removeDepositTapped: 'removeDeposit',
  removeExpenseTapped: 'removeExpense',
  navBackButtonTapped: 'Show_Landing_Screen',
  createNewExpenseButtonTapped: 'Show_NewExpense_Screen',
  createNewDepositButtonTapped: 'Show_NewDeposit_Screen',
  DepositTCTapped: 'Show_Deposit_Detail',
  ExpenseTCTapped: 'Show_Expense_Detail',
} as const;

/** These are sent under the name of another event. */
const furtherActions = {
  navExpenseBackButtonTapped: 'Show_ExpenseList_Screen',
  navDepositBackButtonTapped: 'Show_DepositList_Screen',
  navSaveDepositButtonTapped: 'SaveDeposit',
  navSaveExpenseButtonTapped: 'SaveExpense',
} as const;

/**
 * These have no action of the same key, which keeps them out of `TapEvent`.
 */
const furtherNames = {
  createExpense: 'createExpense',
  updateExpense: 'updateExpense',
  createDeposit: 'createDeposit',
  updateDeposit: 'updateDeposit',
  navSaveButtonTapped: 'navSaveButtonTapped',
} as const;

/** What is counted on the lists and the editor of expenses and deposits. */
export const ExpenseDepositEventsAnalyticsConstants = {
  Name: { ...namedAsKeys(actions), ...furtherNames },
  Action: { ...actions, ...furtherActions },
} as const;
