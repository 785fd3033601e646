import { randomUUID } from 'node:crypto';
import { sumOf } from './amounts';
import { turned } from './days';
import { contactCodeOf, type Settled } from './documentKinds';
import { type Document, Documents } from './documents';
import { type Payment, type PaymentLine, type PaymentSide, paymentSides, paymentsOf, savePayment } from './payments';
import { found, Refusal } from './refusal';
import type { Row, Store } from './store';

export type Payable = 'SALES_INVOICE' | 'PURCHASE_INVOICE';

/** What settles a document: its code, kind and number, the day as "YYYY-MM-DD", and so much in the document's currency. */
export interface Settling {
  documentCode: string;
  documentType: string;
  linkedDocumentSequence?: string;
  documentDate: string;
  amount: number;
  /** Left out, the entry gets one of its own. */
  uid?: string | null;
}

export interface KnockOff {
  amount?: string;
  documentCode?: string;
  paymentCode?: string;
  /** "DD-MM-YYYY". */
  knockOffDate?: string;
}

const paymentKinds = { receive: 'RECEIVE_PAYMENT', make: 'MAKE_PAYMENT' };

/** The rule of open amounts: nothing settles more than is left of either side, and what is refused changes nothing. */
export class Settlement {
  readonly documents: Documents;

  constructor(
    private readonly records: Store,
    private readonly tenantId: number,
  ) {
    this.documents = new Documents(records, tenantId);
  }

  /** Refuses more than is due. Ask for all of a request's amounts before settling the first. */
  check(document: Document, amount: number, due = document.dueAmount ?? 0) {
    if (!(amount >= 0)) throw new Refusal(400, 'An amount must be a number, and not below 0.');
    if (this.documents.round(amount) > due) throw new Refusal(400, `Only ${due} is due on ${document.documentSequenceCode}.`);
  }

  settle(document: Document, { amount, uid = randomUUID(), ...source }: Settling) {
    this.check(document, amount);
    const entry = { linkedDocumentSequence: source.documentCode, ...source, uid, amount: this.documents.round(amount) };
    this.documents.setSettled(document, [...(document.knockoffInfo ?? []), { ...entry, currency: document.currency }]);
  }

  unsettle(document: Document, entry: Settled) {
    this.documents.setSettled(
      document,
      (document.knockoffInfo ?? []).filter((other) => other !== entry),
    );
  }

  /** All that the record with this code has settled. */
  settledBy(kind: Payable, code?: string) {
    return this.documents
      .of(kind)
      .flatMap((document) => (document.knockoffInfo ?? []).filter(({ documentCode }) => documentCode === code).map((entry) => ({ document, entry })));
  }

  /** A payment, a deposit or an expense. One with an `id` first gives back what the stored one has paid; an advance stays applied. */
  savePayment(side: PaymentSide, sent: Payment): Row<Payment> {
    const { linesKey, settles, advance } = paymentSides[side];
    const lines = (sent[linesKey] ?? []) as PaymentLine[];
    const before = sent.id ? this.settledBy(settles, found(this.payments(side).find(sent.id)).code) : [];
    const paid = before.filter(({ entry }) => entry.documentType !== advance);
    const applied = this.documents.round(sumOf(before.map(({ entry }) => (entry.documentType === advance ? entry.amount : 0))));
    const isAdvance = lines.some(({ documentType }) => documentType === advance);
    if (applied > (isAdvance ? Number(sent.amount) : 0)) throw new Refusal(400, `${applied} of this has been applied already.`);

    const dues = new Map<Document, number>();
    const allocations = lines
      .filter(({ documentType }) => documentType === settles)
      .map((line) => {
        const document = this.documents.get(settles, String(line.documentCode));
        const givenBack = sumOf(paid.map((old) => (old.document === document ? old.entry.amount : 0)));
        const due = this.documents.round(dues.get(document) ?? (document.dueAmount ?? 0) + givenBack);
        const amount = this.worthOf(line, document, due);
        if (!(amount > 0)) throw new Refusal(400, 'A payment needs an amount.');
        this.check(document, amount, due);
        dues.set(document, due - amount);
        return { document, amount };
      });

    const payment = savePayment(this.records, this.tenantId, side, sent);
    if (isAdvance) payment.amountDue = this.documents.round(Number(sent.amount) - applied);
    for (const { document, entry } of paid) this.unsettle(document, entry);
    const source = { documentCode: payment.code, documentType: paymentKinds[side], documentDate: String(payment.documentDate).slice(0, 10) };
    // An edited payment stays the same entry of its document.
    const uidOn = (document: Document) => paid.find((old) => old.document === document)?.entry.uid;
    for (const { document, amount } of allocations) this.settle(document, { ...source, amount, uid: uidOn(document) });
    return payment;
  }

  /** What it has settled is due again. */
  removePayment(side: PaymentSide, key: string) {
    const payment = found(this.payments(side).find(key));
    for (const { document, entry } of this.settledBy(paymentSides[side].settles, payment.code)) this.unsettle(document, entry);
    this.payments(side).remove(payment.id);
    return payment;
  }

  /** Takes a payment off its document, and the payment is gone; an advance has that much to give again. */
  removeEntry(side: PaymentSide, documentCode?: string, paymentCode?: string, uid?: string) {
    const { settles, advance } = paymentSides[side];
    const document = this.documents.get(settles, documentCode);
    const entry = found(document.knockoffInfo?.find((other) => other.documentCode === paymentCode && (!uid || other.uid === uid)));
    this.unsettle(document, entry);
    const payment = this.payments(side).find(paymentCode);
    if (payment && entry.documentType === advance) payment.amountDue = this.documents.round(Number(payment.amountDue) + entry.amount);
    else if (payment) this.removePayment(side, payment.code);
  }

  /** Applies advances or prepayments. */
  knockOff(side: PaymentSide, sent: KnockOff[]) {
    const { settles, advance } = paymentSides[side];
    const items = sent
      .filter(({ amount }) => Number(amount) !== 0)
      .map(({ amount, documentCode, paymentCode, knockOffDate = '' }) => ({
        amount: Number(amount),
        document: this.documents.get(settles, documentCode),
        payment: found(this.payments(side).find(paymentCode)),
        documentDate: turned(knockOffDate),
      }));
    if (!items.length) throw new Refusal(400, 'Enter an amount to apply.');
    for (const { amount, document, payment } of items) {
      if (payment.contactCode !== contactCodeOf(document) || payment.currency !== document.currency)
        throw new Refusal(400, `${payment.code} has another contact or currency.`);
      this.check(document, amount);
      this.check(document, sumOf(items.map((item) => (item.document === document ? item.amount : 0))));
      if (this.documents.round(sumOf(items.map((item) => (item.payment === payment ? item.amount : 0)))) > Number(payment.amountDue))
        throw new Refusal(400, `Only ${payment.amountDue} is left of ${payment.code}.`);
    }
    for (const { amount, document, payment, documentDate } of items) {
      this.settle(document, { documentCode: payment.code, documentType: advance, documentDate, amount });
      payment.amountDue = this.documents.round(Number(payment.amountDue) - amount);
    }
  }

  /** Sets an invoice off against the same contact's bills, or a bill against invoices. */
  offset(document: Document, items: { document: Document; amount: number }[], documentDate: string) {
    if (!items.length) throw new Refusal(400, 'Enter an amount to offset.');
    this.check(document, sumOf(items.map(({ amount }) => amount)));
    for (const { document: other, amount } of items) {
      if (contactCodeOf(other) !== contactCodeOf(document) || other.currency !== document.currency)
        throw new Refusal(400, `${other.documentSequenceCode} has another contact or currency.`);
      this.check(other, amount);
      this.check(other, sumOf(items.map((item) => (item.document === other ? item.amount : 0))));
    }
    const naming = ({ code, documentType, documentSequenceCode }: Document) => ({
      documentCode: code,
      documentType,
      linkedDocumentSequence: documentSequenceCode,
      documentDate,
      uid: null,
    });
    for (const { document: other, amount } of items) {
      this.settle(document, { ...naming(other), amount });
      this.settle(other, { ...naming(document), amount });
    }
  }

  private payments(side: PaymentSide) {
    return paymentsOf(this.records, this.tenantId, side);
  }

  /** A conversion rounds twice, by half a cent of the organisation's currency and of the payment's. That much over or short is all that is due. */
  private worthOf({ paymentAmount, exchangeRate }: PaymentLine, document: Document, due: number) {
    const rate = Number(exchangeRate ?? 1);
    const worth = Number(paymentAmount) * rate;
    const slack = rate === 1 ? 0 : (this.documents.smallestAmount / 2) * (1 + rate + (document.exchangeRate || 1));
    return Math.abs(worth - due) <= slack ? due : this.documents.round(worth);
  }
}
