/**
 * Holds the wording for expenses, deposits and the payments made ahead of a bill or invoice,
 * grouped by list, details and editor. Two messages open alike but differ in effect:
 * applied_delete_message warns what a deletion will undo, while applied_payee_message asks for the
 * applied payment to be deleted before the contact changes. Both need {amount}, the part already
 * applied. The account messages take a {number} so that the user can find the line: with 2,
 * select_account_at reads "Choose account 2". Keys that contain spaces, such as 'first Expense',
 * are quoted and must be looked up with exactly that spelling and case.
 */
export const expenses = {
  // The lists of expenses and deposits
  direct_expense: 'Direct expense',
  pre_payment: 'Prepayment',
  direct_payment: 'Direct deposit',
  advance_payment: 'Advance payment',
  'first Expense': 'Create your first expense',
  'first Deposit': 'Create your first deposit',
  expenseParaMessage: 'Record what you spend, and keep the receipt with it.',
  depositParaMessage: 'Record the money that comes in without an invoice.',
  createNewExpenseButton: 'New expense',
  createNewDepositButton: 'New deposit',

  // Their details
  to_account_title: 'To',
  payment_type_title: 'Payment type',
  pay_from_account_title: 'Paid from',
  total_amount_title: 'Total',
  expense_delete_message: 'Delete this expense?',
  deposit_delete_message: 'Delete this deposit?',
  applied_delete_message: '{amount} of it has been applied. What it has paid will be due again.',

  // Their editor
  applied_payee_message: '{amount} of it has been applied. Delete that payment from its document before you choose another contact.',
  create_direct_expense: 'New expense',
  create_pre_payment: 'New prepayment',
  create_direct_deposit: 'New deposit',
  create_advance_payment: 'New advance payment',
  'Edit Expense': 'Edit expense',
  'Edit Deposit': 'Edit deposit',
  'Select Payee': 'Choose a contact',
  select_payee: 'Choose the contact that this payment belongs to.',
  from_account: 'From',
  pay_from_account: 'Pay from account',
  pay_to_account: 'Pay to account',
  receive_from_account: 'Receive from account',
  chq_ref_num: 'Reference number',
  chq_ref_num_hint: 'Enter the number',
  bank_ref_num: 'Bank reference',
  bank_ref_num_hint: 'Enter the reference',

  // Lines that book an amount on an account.
  account_total: 'Line total',
  add_another_account: 'Add another account',
  total_amount: 'Total',
  enter_amount_at: 'Enter an amount for account {number}',
  select_account_at: 'Choose account {number}',
} as const;
