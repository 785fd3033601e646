/*
 * Covers two forms in which a digit typed has much to redraw or search: an expense with 1,000
 * accounts to choose from, and an offset of an invoice against many open bills.
 */
import { signedIn } from '../e2e/guide/way';
import { AppModules } from '../src/core/constants/AppModules';
import type { BusinessDocument } from '../src/features/documents/data/BusinessDocument';

const offset = signedIn()
  .given(({ first, multiply }) => {
    // The id and code are left out so that the copies don't carry the bill's own. With the
    // original, 299 copies make 300.
    const { id: _id, code: _code, ...bill } = first('documents', { documentSequenceCode: 'B-2041' });
    multiply('documents', 299, (index) => ({ ...bill, documentSequenceCode: `B-${3000 + index}`, purchaseInvoiceCode: `PI-${3000 + index}` }));
  })
  .open('DocumentOffsetScreen', ({ first }) => ({
    data: { document: first<BusinessDocument>('documents', { documentType: 'SALES_INVOICE' }), documentType: AppModules.SalesInvoice },
    // The screen is opened directly, so nothing waits for its result.
    callbackOffsetData() {},
  }));

const editor = signedIn()
  .given(({ multiply }) => multiply('accounts', 1000, (index) => ({ name: `Account ${index}`, accountGroup: `Group ${index % 12}` })))
  .open('AddExpenseDepositStack', { type: AppModules.Expense, documentType: 'EXPENSE' });

export default {
  'opening the expense editor with 1,000 accounts': editor,
  'typing a digit of an expense’s amount': editor.type('lineAmount0', '7'),
  'typing a digit to find one of 1,000 accounts': editor.type('lineAccount0', '7'),
  'opening an offset with 300 open bills': offset,
  'typing a digit among 300 open bills': offset.type('textInputViewOpenItem0', '7'),
};
