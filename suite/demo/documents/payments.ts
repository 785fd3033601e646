/*
 * Fills the lists of expenses and deposits with small everyday entries, and leaves some advances
 * and a bill open for settling. Everything is booked through book, which turns a multiple of petty
 * cash into a line with tax and passes it to record. The entries of writeEverydayMoney depend on
 * today's date. Invoices and bills must already exist when writeOpenItems runs, since it looks up
 * the contacts of the newest ones.
 */
import { currenciesOf } from '../../engines/currencies';
import { daysAgo } from '../../engines/days';
import type { Files } from '../../engines/files';
import { pdfOf } from '../../engines/pdf';
import { found } from '../../engines/refusal';
import type { Payable } from '../../engines/settlement';
import type { Fields } from '../../engines/store';
import { budgetsOf } from '../../services/accounting';
import { ownerOf } from '../../services/core';
import { inTurn } from '../inTurn';
import type { Clerk } from './Clerk';
import { record } from './money';

/** The amount is so many times the business's petty cash. */
type Everyday = [account: string, times: number, memo: string, taxed?: true];

const expenses: Everyday[] = [
  ['Travel', 0.6, 'Fuel for the deliveries'],
  ['Office Supplies', 1.4, 'Packing material', true],
  ['Bank Charges', 0.2, 'Transfer fees'],
  ['Travel', 1.8, 'Visit to a supplier'],
  ['Office Supplies', 0.7, 'Printer ink', true],
];

const deposits: Everyday[] = [
  ['Service Income', 2.5, 'Workshop fees', true],
  ['Service Income', 1.2, 'Takings of the stall'],
  ['Interest Received', 0.3, 'Interest on savings'],
  ['Service Income', 3, 'Subscription instalment'],
];

const paymentTypes = ['CASH', 'BANK_TRANSFER', 'CHEQUE'];

/**
 * Foreign entries bring currency and exchangeRate in "more". The rate is used here for the amounts
 * and then passed on, where it replaces record's default of 1.
 */
function book(clerk: Clerk, documentType: string, age: number, [accountName, times, memo, taxed]: Everyday, more: Fields = {}) {
  const { round } = clerk.documents;
  const side = documentType.startsWith('DEPOSIT') ? 'receive' : 'make';
  // Undefined both for untaxed entries and for a trade without a usual tax; the percentage below
  // then counts as 0.
  const tax = taxed && clerk.usualTax;
  const exchangeRate = Number(more.exchangeRate ?? 1);
  // Petty cash is in the organisation's own currency: 50 times 8 at a rate of 0.5 gives 200 in the
  // foreign one.
  const paymentAmount = round(clerk.trade.pettyCash * times * exchangeRate);
  const taxAmount = round((paymentAmount * (tax?.percent ?? 0)) / 100);
  const totalAmount = round(paymentAmount + taxAmount);
  const described = side === 'receive' ? { description: accountName } : { paymentDescription: accountName, totalAmount };
  const line = { documentType, documentCode: clerk.accountCode(accountName), accountName, exchangeRate, taxCode: tax?.code, taxAmount, paymentAmount };
  return record(clerk, side, age, totalAmount, { ...line, ...described }, { memo, ...more });
}

/**
 * Without a name the result is falsy, and spreading it adds no contact fields.
 */
const party = (clerk: Clerk, name?: string) => name && { contactCode: clerk.contact(name).code, contactName: name };

/** Pages of both lists: expenses spread over this year so far, and deposits from today on, which is all that their list shows at first. */
export function writeEverydayMoney(clerk: Clerk, files: Files) {
  const { contractors, customers, abroad, pettyCash } = clerk.trade;
  // Whole days since the first of January, which is 0 on that day itself.
  const daysThisYear = Math.round((Date.parse(daysAgo()) - Date.parse(`${daysAgo().slice(0, 4)}-01-01`)) / 86_400_000);
  const attach = (entity: string, id: number, name: string, memo: unknown) =>
    files.attach(ownerOf(entity, String(id), clerk.tenantId), { name, type: 'application/pdf', bytes: pdfOf([name, String(memo)]) });

  // Counts down so that the oldest expense is booked first and the newest last.
  for (let turn = 21; turn >= 0; turn--) {
    const paymentType = inTurn(paymentTypes, turn);
    // Dividing by 24 keeps all 22 entries within this year. On day 240, turn 21 is 220 days ago
    // and turn 0 is 10 days ago; on the first of January they all fall on today.
    const age = Math.ceil((daysThisYear * (turn + 1)) / 24);
    // Every fourth expense, where turn % 4 is 3, has no contact.
    const expense = book(clerk, 'EXPENSE', age, inTurn(expenses, turn), { paymentType, ...(turn % 4 < 3 && party(clerk, inTurn(contractors, turn)[0])) });
    // Only the second newest expense gets attachments, and it gets two.
    if (turn !== 1) continue;
    attach('EXPENSE', expense.id, 'Receipt.pdf', expense.memo);
    attach('EXPENSE', expense.id, 'Delivery note.pdf', expense.memo);
  }
  for (let week = 0; week <= 21; week++) {
    const paymentType = inTurn(paymentTypes, week);
    // A negative age lies ahead: week 0 is today and week 21 is 147 days from now. Where week % 4
    // is 2 there is no contact.
    const deposit = book(clerk, 'DEPOSIT', -7 * week, inTurn(deposits, week), { paymentType, ...(week % 4 !== 2 && party(clerk, inTurn(customers, week))) });
    if (week === 1) attach('DEPOSIT', deposit.id, 'Pay-in slip.pdf', deposit.memo);
  }

  if (abroad) {
    const currency = clerk.contact(abroad).currencyCode;
    const exchangeRate = found(currenciesOf(clerk.records, clerk.tenantId).find(currency)).currencyExchangeRate;
    const foreign = { currency, exchangeRate, ...party(clerk, abroad) };
    // Capped so that early in January the expense does not slip into last year.
    book(clerk, 'EXPENSE', Math.min(3, daysThisYear), ['Travel', 8, 'Share of a stand at a fair abroad'], foreign);
    book(clerk, 'DEPOSIT', -2, ['Service Income', 12, 'Advice on a new range'], foreign);
  }
  budgetsOf(clerk.records, clerk.tenantId).add({ accountCode: clerk.accountCode('Salaries'), limit: pettyCash * 2 });
}

/** The customer of the newest invoice has paid ahead and has sent a bill; the vendor of the newest bill was paid ahead. */
export function writeOpenItems(clerk: Clerk) {
  const { documents } = clerk;
  const newest = (kind: Payable) => found(documents.listed(found(documents.of(kind)[0])).contact.name);
  // Both names are read before anything is booked, because the bill created at the end is itself a
  // purchase invoice and could become the newest.
  const [customer, vendor] = [newest('SALES_INVOICE'), newest('PURCHASE_INVOICE')];
  book(clerk, 'DEPOSIT_ADVPAYMENT', 6, ['Customer Advances', 2, 'Advance on the season’s orders'], { ...party(clerk, customer) });
  book(clerk, 'DEPOSIT_ADVPAYMENT', 0, ['Customer Advances', 1, 'Second advance'], { ...party(clerk, customer), paymentType: 'CHEQUE' });
  book(clerk, 'EXPENSE_PREPAYMENT', 0, ['Prepaid Expenses', 2, 'Paid ahead to reserve stock'], { ...party(clerk, vendor) });

  // The supplier on this bill is the customer found above, so one contact has both an invoice and
  // a bill.
  const deal = { kind: 'PURCHASE_INVOICE', contact: clerk.contact(customer), age: 2 } as const;
  // The third entry of a supplier is a product's name; productLine looks it up.
  const [, , product = ''] = found(clerk.trade.suppliers[0]);
  const bill = { purchaseInvoiceType: 'INVENTORY', documentSequenceCode: 'B-2041', memo: 'Surplus stock, bought back.' };
  // The bill's own fields come last, so that its memo replaces the empty one from body.
  documents.create(deal.kind, { ...clerk.body(deal, [clerk.productLine(deal, product, 4)]), ...bill });
}
