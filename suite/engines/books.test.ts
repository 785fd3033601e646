/*
 * Checks the accounting rules end to end on the sample businesses: sign in, change documents,
 * payments or journals, and compare account balances before and after. Books and Documents read
 * the same store as the suite, and balances are worked out anew at each call, so a change shows at
 * once without a refresh. The expected figures are differences, which keeps the tests independent
 * of the sample data's totals.
 */
import { expect, test } from 'vitest';
import { TokenManager } from '@/core/session/TokenManager';
import { signIn, useSuite } from '../testing';
import { Books } from './books';
import { today, turned } from './days';
import { Documents } from './documents';
import { found } from './refusal';
import { Settlement } from './settlement';

const { suite } = useSuite();

async function booksOf(business: 'india' | 'unitedStates' | 'unitedKingdom') {
  await signIn(suite, business);
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  const books = new Books(suite.records, tenantId);
  // Computes all balances on each call and returns a copy, so a result kept from earlier still
  // shows the state before a change.
  const account = (wanted: string) => books.withBalances().find(({ name }) => name === wanted) as ReturnType<Books['withBalances']>[number];
  return { books, account, documents: new Documents(suite.records, tenantId) };
}

test.each(['india', 'unitedStates', 'unitedKingdom'] as const)('the books of %s balance, and no money account is overdrawn', async (business) => {
  const { books, account, documents } = await booksOf(business);
  const chart = books.withBalances();
  // Assets and expenses count as plus, the other natures as minus. When each journal has equal
  // sides, the total comes to zero whatever the number of accounts.
  const debits = chart.reduce((sum, one) => sum + (['Asset', 'Expenses'].includes(one.accountNature) ? 1 : -1) * one.totalCOABalance, 0);
  // Fern & Field's opening balances differ on purpose.
  expect(debits).toBeCloseTo(business === 'unitedKingdom' ? 250 : 0, 1);
  expect(chart.filter(({ accountGroup, totalCOABalance }) => ['Bank', 'Cash'].includes(accountGroup) && totalCOABalance < 0)).toEqual([]);
  // Guards against a pass on nearly empty books, which would balance too.
  expect(books.journals().length).toBeGreaterThan(40);
  expect(books.bookings().filter(({ day }) => day > today())).toEqual([]);

  const before = account('Accounts Receivable').totalCOABalance;
  // An invoice with settlements has already lost part of its amount from the receivables, so its
  // removal would not lower them by the full total.
  const unpaid = documents.of('SALES_INVOICE').find(({ knockoffInfo, draft }) => !knockoffInfo && !draft);
  const { totalAmountInBaseCurrency } = documents.remove('SALES_INVOICE', unpaid?.id ?? 0);
  // The invoice's journal is read off the document, so removing the document is enough to take it
  // out of the balance.
  expect(account('Accounts Receivable').totalCOABalance).toBeCloseTo(before - Number(totalAmountInBaseCurrency), 1);
});

test('what a customer no longer owes, since a bill or an advance was set off, leaves the accounts too', async () => {
  const { account, documents } = await booksOf('india');
  const settlement = new Settlement(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id));
  const named = (kind: 'SALES_INVOICE' | 'PURCHASE_INVOICE', number: string) => found(documents.of(kind).find((one) => one.documentSequenceCode === number));
  const [invoice, bill] = [named('SALES_INVOICE', 'S-0031'), named('PURCHASE_INVOICE', 'B-2041')];
  // Makes the vendor's bill one of the customer's, so that the two can be set off within one
  // contact.
  bill.contactCode = invoice.contactCode;
  const balances = () => ['Accounts Receivable', 'Accounts Payable', 'Customer Advances', 'Current Account'].map((name) => account(name).totalCOABalance);
  const before = balances();

  settlement.offset(invoice, [{ document: bill, amount: 300 }], today());
  // An advance pays no document, so `documentCode` names the account on which the money waits.
  const line = { documentType: 'DEPOSIT_ADVPAYMENT', documentCode: account('Customer Advances').code, paymentAmount: 500 };
  // Dated today, because payments dated ahead are left out of the journals until their day.
  const received = { contactCode: invoice.contactCode, currency: 'INR', amount: 500, documentDate: today(), accountCodePayTo: account('Current Account').code };
  const { code: paymentCode } = settlement.savePayment('receive', { ...received, receivePaymentItemDtoList: [line] });
  settlement.knockOff('receive', [{ amount: '200', documentCode: invoice.code, paymentCode, knockOffDate: turned(today()) }]);
  // Receivables fall by 300 for the offset and 200 for the advance used, payables by 300. Advances
  // gain 500 and give up 200, and the bank takes in 500.
  expect(balances().map((balance, place) => Math.round(balance - Number(before[place])))).toEqual([-500, -300, 300, 500]);
});

test('an invoice that is paid in dollars lowers what the customer owes by what the bank takes in', async () => {
  const { account, documents } = await booksOf('india');
  const settlement = new Settlement(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id));
  const invoice = found(documents.of('SALES_INVOICE').find(({ documentSequenceCode }) => documentSequenceCode === 'S-0031'));
  const balances = () => ['Accounts Receivable', 'Current Account'].map((name) => account(name).totalCOABalance);
  const before = balances();
  const line = { documentType: 'SALES_INVOICE', documentCode: invoice.code, paymentAmount: 5, exchangeRate: 80 };
  const received = { contactCode: invoice.contactCode, currency: 'USD', exchangeRate: 80, amount: 5, documentDate: today() };
  settlement.savePayment('receive', { ...received, accountCodePayTo: account('Current Account').code, receivePaymentItemDtoList: [line] });
  // Five dollars at 80 are 400 rupees. A payment of documents names its rate as rupees per dollar,
  // the inverse of a journal's rate.
  expect(balances().map((balance, place) => Math.round(balance - Number(before[place])))).toEqual([-400, 400]);
});

test('a transfer into a foreign account moves each account in its own currency, and a journal that is a cent out is refused', async () => {
  const { books, account } = await booksOf('india');
  const [from, to] = [account('Savings Account'), account('Export Dollar Account')];
  // The sides are the wrong way round on purpose: a transfer goes by `fromAccount` and
  // `toAccount`, so the savings must still fall.
  const lineItems = [
    { cdType: 'CREDIT', accountCode: to.code, amount: '8000' },
    { cdType: 'DEBIT', accountCode: from.code, amount: '8000' },
  ];
  const journal = { jeDate: '01-06-2026', currency: 'INR', lineItems };
  books.book({ ...journal, type: 'BANK_TRANSFER', amount: '8000', fromAccount: from.id, toAccount: to.id, toBankCurrency: 'USD', toExchangeRate: 0.0125 });
  expect(account('Savings Account').totalCOABalance).toBe(from.totalCOABalance - 8000);
  // 8000 rupees at 0.0125 dollars each add 100 dollars.
  expect(account('Export Dollar Account').totalCOABalanceInAccountCurrency).toBeCloseTo(to.totalCOABalanceInAccountCurrency + 100);

  const extra = { cdType: 'debit', accountCode: from.code, amount: 0.01 };
  // The type matters: the lines of a transfer are not what gets booked, so the extra cent would go
  // unnoticed there. In a plain journal, 0.01 exceeds the tolerance of 0.005.
  expect(() => books.book({ ...journal, type: 'NORMAL_JE', lineItems: [...lineItems, extra] })).toThrow('must be equal');
});
