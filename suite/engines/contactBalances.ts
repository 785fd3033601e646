import { sumOf } from './amounts';
import type { Contact } from './contacts';
import { currenciesOf } from './currencies';
import { contactCodeOf, documentKinds, type StoredDocument } from './documentKinds';
import { Documents, documentsOf } from './documents';
import { type NoteKind, notesOf } from './notes';
import { paymentsOf } from './payments';
import type { Row, Store } from './store';

type Invoice = 'SALES_INVOICE' | 'PURCHASE_INVOICE';

interface Amount {
  amount: number;
  currency?: unknown;
  exchangeRate?: number;
}

/** What one organisation's documents say of a contact. Amounts are in the contact's currency. */
export class ContactBalances {
  constructor(
    private readonly records: Store,
    private readonly tenantId: number,
  ) {}

  isUsed({ code }: Row<Contact>) {
    const payments = (['receive', 'make'] as const).flatMap((side) => paymentsOf(this.records, this.tenantId, side).rows);
    const notes = (['credit', 'debit'] as const).flatMap((kind) => notesOf(this.records, this.tenantId, kind).rows);
    return this.documents(code).length > 0 || [...payments, ...notes].some(({ contactCode }) => contactCode === code);
  }

  /** What is open of the invoices less what is open of the credit notes; of bills and debit notes alike. */
  owed(contact: Row<Contact>) {
    const open = (kind: Invoice, noteKind: NoteKind) => {
      const notes = notesOf(this.records, this.tenantId, noteKind).rows.filter(({ contactCode }) => contactCode === contact.code);
      const deducted = notes.map(({ amountDue = 0, currency, currencyExchangeRate: exchangeRate }) => ({ amount: -amountDue, currency, exchangeRate }));
      return this.total(contact, [...this.amounts(this.booked(contact, kind), 'dueAmount'), ...deducted]);
    };
    return { theyOweYou: open('SALES_INVOICE', 'credit'), youOweThem: open('PURCHASE_INVOICE', 'debit') };
  }

  /** The invoices and bills that were still open when the books began. */
  opening(contact: Row<Contact>) {
    const opening = (kind: Invoice) => this.booked(contact, kind).filter(({ openingInvoice }) => openingInvoice);
    const listed = (document: StoredDocument) => ({
      documentSequenceCode: document.documentSequenceCode,
      currency: document.currency,
      invoiceDueDate: document[documentKinds[document.documentType].dueDateKey],
      totalAmountInBaseCurrency: document.totalAmount,
    });
    const [invoices, bills] = [opening('SALES_INVOICE'), opening('PURCHASE_INVOICE')];
    return {
      totalNetAmount: this.total(contact, this.amounts(invoices, 'totalAmount')),
      totalBillAmount: this.total(contact, this.amounts(bills, 'totalAmount')),
      invoices: { SALES_INVOICE: invoices.map(listed), PURCHASE_INVOICE: bills.map(listed) },
    };
  }

  private documents(code: string) {
    return documentsOf(this.records, this.tenantId).rows.filter((document) => contactCodeOf(document) === code);
  }

  private booked({ code }: Row<Contact>, kind: Invoice) {
    return this.documents(code).filter(({ documentType, draft }) => documentType === kind && !draft);
  }

  private amounts(documents: StoredDocument[], key: 'dueAmount' | 'totalAmount'): Amount[] {
    return documents.map(({ [key]: amount = 0, currency, exchangeRate }) => ({ amount, currency, exchangeRate }));
  }

  /** An amount in another currency goes into the organisation's at its own rate, and from there at today's. */
  private total({ currencyCode }: Row<Contact>, amounts: Amount[]) {
    const rate = currenciesOf(this.records, this.tenantId).find(currencyCode)?.currencyExchangeRate || 1;
    const converted = amounts.map(({ amount, currency, exchangeRate }) => (currency === currencyCode ? amount : (amount * rate) / (exchangeRate || 1)));
    return new Documents(this.records, this.tenantId).round(sumOf(converted));
  }
}
