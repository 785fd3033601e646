/*
 * Books payments received and made, either against a document or straight to an account. Both pay
 * and writeExpensesAndDeposits end in record, which fills in what payments have in common and
 * saves them. The pay function then links the saved payment back to its document, while bookings
 * stand alone. Run sortPayments after the last payment is recorded, since it orders what is there
 * at that moment.
 */
import { daysAgo } from '../../engines/days';
import { contactCodeOf, documentKinds } from '../../engines/documentKinds';
import type { Document } from '../../engines/documents';
import { type PaymentLine, type PaymentSide, paymentSides, paymentsOf, savePayment } from '../../engines/payments';
import type { Fields } from '../../engines/store';
import type { Clerk } from './Clerk';

/**
 * Amounts are taken as given, so tax has to be included by the caller. Whatever is in "more" is
 * spread last and replaces the defaults, such as currency, exchangeRate and paymentType.
 */
export function record(clerk: Clerk, side: PaymentSide, age: number, amount: number, line: PaymentLine, more: Fields) {
  const { accountKey, linesKey } = paymentSides[side];
  // Read from "more" before the defaults apply, because it decides two fields: cash has no
  // reference number and goes to "Cash in Hand", and any other type goes to "Current Account". The
  // reference depends on age alone: an age of 10 gives TR482543, and two transfers of one day
  // share theirs.
  const inCash = more.paymentType === 'CASH';
  return savePayment(clerk.records, clerk.tenantId, side, {
    currency: clerk.organisation.currency,
    exchangeRate: 1,
    paymentType: 'BANK_TRANSFER',
    referenceNumber: inCash ? '' : `TR${482913 - age * 37}`,
    referenceDate: daysAgo(age),
    documentDate: daysAgo(age),
    amount,
    memo: '',
    unitPriceGstInclusive: false,
    [accountKey]: clerk.accountCode(inCash ? 'Cash in Hand' : 'Current Account'),
    [linesKey]: [{ exchangeRate: 1, ...line }],
    ...more,
  });
}

/** A payment of so much of an invoice or a bill: 1 is all. */
export function pay(clerk: Clerk, document: Document, share: number, age: number) {
  const { isSale } = documentKinds[document.documentType];
  // A full payment takes the exact total, so no cents stay open. A part is rounded to whole units:
  // 0.4 of 1234.56 is 493.82 and becomes 494.
  const amount = share === 1 ? document.totalAmount : Math.round(document.totalAmount * share);
  const line = { documentType: document.documentType, documentCode: document.code, paymentAmount: amount };
  const contact = { contactCode: contactCodeOf(document), contactName: clerk.documents.listed(document).contact.name };
  // Saved first, because the link set on the document needs the code and date that the payment
  // got.
  const { code, currency, documentDate } = record(clerk, isSale ? 'receive' : 'make', age, amount, line, contact);
  const documentType = isSale ? 'RECEIVE_PAYMENT' : 'MAKE_PAYMENT';
  clerk.documents.setSettled(document, [
    { documentCode: code, linkedDocumentSequence: code, documentType, documentDate, amount, currency, uid: `uid-${code}` },
  ]);
}

/** The amount is so many times the business's petty cash. */
type Booking = [age: number, kind: string, account: string, times: number, memo: string, how?: 'CASH' | 'CHEQUE'];

/**
 * With a petty cash of 50, 6.4 times is 320. Accounts are found by name, so each name here must
 * exist in the tenant's chart. A booking without a last entry is a bank transfer.
 */
const bookings: Booking[] = [
  [390, 'EXPENSE', 'Office Supplies', 6.4, 'Shelves for the store room'],
  [360, 'DEPOSIT', "Owner's Equity", 200, 'Capital put in by the owner', 'CHEQUE'],
  [148, 'EXPENSE', 'Travel', 5.2, 'Trade fair: train and hotel'],
  [93, 'DEPOSIT', 'Interest Received', 1.3, 'Interest for the quarter'],
  [85, 'EXPENSE', 'Rent', 40, 'Rent of the shop'],
  [55, 'EXPENSE', 'Rent', 40, 'Rent of the shop'],
  [41, 'EXPENSE', 'Bank Charges', 0.4, 'Card terminal fee'],
  [25, 'EXPENSE', 'Rent', 40, 'Rent of the shop'],
  [17, 'EXPENSE_PREPAYMENT', 'Prepaid Expenses', 5, 'Paid ahead for the next delivery', 'CHEQUE'],
  [10, 'DEPOSIT_ADVPAYMENT', 'Customer Advances', 4, 'Advance on the next order'],
  [8, 'EXPENSE', 'Travel', 0.8, 'Taxi to a customer', 'CASH'],
  [4, 'DEPOSIT', 'Service Income', 7.5, 'Takings of the weekend market', 'CASH'],
  [0, 'EXPENSE', 'Office Supplies', 1, 'Receipt rolls and labels', 'CASH'],
];

export function writeExpensesAndDeposits(clerk: Clerk) {
  const { customers, suppliers, landlord, pettyCash } = clerk.trade;
  const { round } = clerk.documents;
  // Accounts that involve a contact. Where the trade names none, the value is undefined and the
  // booking is saved without a contact.
  const parties: Record<string, string | undefined> = { Rent: landlord, 'Prepaid Expenses': suppliers[0]?.[0], 'Customer Advances': customers[0] };
  for (const [age, documentType, accountName, times, memo, paymentType = 'BANK_TRANSFER'] of bookings) {
    // The prefix also covers DEPOSIT_ADVPAYMENT; both kinds of EXPENSE are payments made.
    const side = documentType.startsWith('DEPOSIT') ? 'receive' : 'make';
    const tax = accountName === 'Office Supplies' ? clerk.usualTax : undefined;
    // The booking's amount is net, and tax comes on top: 320 at 20% has 64 of tax and a total of
    // 384. Without a usual tax the total equals the net amount.
    const paymentAmount = round(pettyCash * times);
    const taxAmount = round((paymentAmount * (tax?.percent ?? 0)) / 100);
    const totalAmount = round(paymentAmount + taxAmount);
    // The two sides name the description differently, and only payments made carry a total on the
    // line.
    const described = side === 'receive' ? { description: accountName } : { paymentDescription: accountName, totalAmount };
    const line = { documentType, documentCode: clerk.accountCode(accountName), accountName, taxCode: tax?.code, taxAmount, paymentAmount, ...described };
    const party = parties[accountName];
    record(clerk, side, age, totalAmount, line, { memo, paymentType, ...(party && { contactCode: clerk.contact(party).code, contactName: party }) });
  }
}

/** They were not entered in the order of their days, and lists show the newest first. */
export function sortPayments(clerk: Clerk) {
  for (const side of ['receive', 'make'] as const) {
    // Sorts the rows in place and drops the result, so it relies on rows being the stored list
    // itself. Comparing as text works because the dates begin with the year.
    paymentsOf(clerk.records, clerk.tenantId, side).rows.sort((one, other) => (String(one.documentDate) < String(other.documentDate) ? 1 : -1));
  }
}
