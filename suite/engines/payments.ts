/*
 * Keeps the payments of one organisation in one collection per side, with the lines of each
 * payment inside its record. What differs between the sides is looked up in `paymentSides`, so
 * both go through the same functions. Saving checks the account and the lines first, stores the
 * record, and then writes the codes and line ids straight onto the stored row, because they depend
 * on its id.
 */
import { type Question, select } from './query';
import { found, Refusal } from './refusal';
import type { Fields, Row, Store } from './store';

export interface PaymentLine extends Fields {
  id?: number;
  documentType?: string;
}

export interface Payment extends Fields {
  id?: number;
  amount?: number;
}

/** Money that comes in, and money that goes out. A side keeps its payments and its deposits or expenses together. */
export const paymentSides = {
  receive: {
    linesKey: 'receivePaymentItemDtoList',
    accountKey: 'accountCodePayTo',
    advance: 'DEPOSIT_ADVPAYMENT',
    settles: 'SALES_INVOICE',
    prefixes: { payment: 'RP', other: 'DEP' },
  },
  make: {
    linesKey: 'makePaymentItemDtoList',
    accountKey: 'accountCodePayFrom',
    advance: 'EXPENSE_PREPAYMENT',
    settles: 'PURCHASE_INVOICE',
    prefixes: { payment: 'MP', other: 'EXP' },
  },
} as const;
export type PaymentSide = keyof typeof paymentSides;

export const paymentsOf = (records: Store, tenantId: number, side: PaymentSide) => records.collection<Payment>(`payments/${side}`, tenantId);

/**
 * A payment without lines reads as an empty list, so callers can loop over it without a check.
 */
const paymentLinesOf = (side: PaymentSide, payment: Payment) => (payment[paymentSides[side].linesKey] ?? []) as PaymentLine[];

/** One with an `id` replaces the stored record. It settles nothing by itself. */
export function savePayment(records: Store, tenantId: number, side: PaymentSide, sent: Payment): Row<Payment> {
  const { linesKey, accountKey, advance, settles, prefixes } = paymentSides[side];
  const payments = paymentsOf(records, tenantId, side);
  const account = records.collection('accounts', tenantId).rows.find(({ code }) => code === sent[accountKey]);
  const lines = paymentLinesOf(side, sent);
  if (!account) throw new Refusal(400, 'Choose the account that the money moves through.');
  if (!lines.length) throw new Refusal(400, 'Say what the money is for.');

  const { code: _code, attachments: _attachments, ...kept } = sent;
  // One advance line among the lines is enough to leave the whole amount due: 500 with a
  // `DEPOSIT_ADVPAYMENT` line gives 500, and without one gives 0.
  const fields = { ...kept, accountName: account.name, amountDue: lines.some(({ documentType }) => documentType === advance) ? sent.amount : 0 };
  const payment: Row<Payment> = sent.id ? found(payments.replace(sent.id, fields)) : payments.add(fields);
  // Only a new record gets its code here, and its first line alone decides the prefix. On the
  // receiving side, id 12 becomes RP-0000012 if that line is a `SALES_INVOICE`, and DEP-0000012
  // otherwise.
  if (!sent.id) payment.code = `${lines[0]?.documentType === settles ? prefixes.payment : prefixes.other}-${String(payment.id).padStart(7, '0')}`;
  payment.jeCode = `JE-${payment.code}`;
  // New line ids start above every id already in use, so they can't collide. In payment 12 the
  // first is 12001, but 12006 if a sent line already has 12005.
  let lastId = Math.max(payment.id * 1000, ...lines.map(({ id }) => id ?? 0));
  payment[linesKey] = lines.map((line) => ({ ...line, id: line.id ?? ++lastId }));
  return payment;
}

/** A search for a code finds that record alone. `docType` goes by the lines; an empty one means all. */
export function listPayments(records: Store, tenantId: number, side: PaymentSide, { search = '', docType, ...question }: Question & { docType?: string }) {
  const searched = search.trim().toLowerCase();
  const ofKind = (payment: Payment) => !docType || paymentLinesOf(side, payment).some(({ documentType }) => documentType === docType);
  const rows = select(paymentsOf(records, tenantId, side).rows.filter(ofKind), question);
  // This looks only at rows that passed the kind and the question, so a code outside them isn't
  // found.
  const named = rows.find(({ code }) => code.toLowerCase() === searched);
  // An empty search is part of any text, so it keeps every row through its code.
  const mentions = (text: unknown) => typeof text === 'string' && text.toLowerCase().includes(searched);
  return named ? [named] : rows.filter(({ code, contactName, memo, referenceNumber }) => [code, contactName, memo, referenceNumber].some(mentions));
}
