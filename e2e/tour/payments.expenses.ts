/*
 * Names ways through expenses and deposits: the lists, a recorded payment's details and the
 * editor. Details are opened by a document code looked up in the demo, while the editor starts
 * from a type and document type. Longer ways grow from shared ones, so changing a base changes the
 * entries built on it.
 */
import { AppModules } from '../../src/core/constants/AppModules';
import type { Demo } from '../guide/Demo';
import { signedIn } from '../guide/way';

/**
 * The outer call fixes the collection and memo; the inner one looks up the code when handed a
 * demo. With 'make' it searches payments/make, with 'receive' payments/receive.
 */
const coded =
  (side: 'make' | 'receive', values: { memo: string }) =>
  ({ first }: Demo) => ({ documentCode: first<{ code: string; memo: string }>(`payments/${side}`, values).code });

const rightButton = 'actionsHeaderRightButtonAction';
const expenses = signedIn().open('AllExpenses');
const expense = signedIn().open('ExpenseDetailsScreen', coded('make', { memo: 'Packing material' }));
const editor = signedIn().open('AddExpenseDepositStack', { type: AppModules.Expense, documentType: 'EXPENSE' });
/**
 * The account is typed before one is tapped. The trailing underscore in the pattern keeps it from
 * matching the lineAccount0 field itself.
 */
const salaries = editor
  .tap('ownAccountToggle', 'Current Account')
  .type('lineAccount0', 'Sala')
  .tap(/^lineAccount0_/)
  .type('lineAmount0', '90000');

export default {
  expenses,
  'expenses, types': expenses.tap('leftAction'),
  'expenses, range': expenses.tap('rightAction'),
  'expenses, none found': expenses.type('searchBar', 'xyz'),
  'deposits, creating': signedIn().open('AllDeposits').tap(rightButton),
  expense,
  'expense, photo': expense.tap('actionsHeaderRightButton3Action'),
  'expense, deleting': expense.tap('actionsHeaderRightButton2Action'),
  'expense, editing': expense.tap(rightButton),
  'deposit, in dollars': signedIn().open('DepositDetailsScreen', coded('receive', { memo: 'Advice on a new range' })),
  editor,
  'editor, payees': editor.tap('payeeToggle'),
  'editor, date': editor.tap(/^Date /),
  'editor, payment type': editor.tap('Payment type'),
  'editor, taxes': salaries.tap('lineTax0'),
  'editor, two lines': salaries.tap('lineTax0', 'GST 18%', 'addLine').scroll(),
  'editor, over the budget': salaries.tap(rightButton),
  'editor, an advance': signedIn().open('AddExpenseDepositScreen', { type: AppModules.Deposit, documentType: 'DEPOSIT_ADVPAYMENT' }),
};
