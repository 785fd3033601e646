/*
 * Converts the server's contacts into the form that the opening balance list draws, and restores
 * that form from the cache. `toContacts` joins a contact's invoices and bills into one list, marks
 * each with its type and reads the due days as dates. `fromCache` gets contacts converted before,
 * so it has only the dates to restore.
 */
import { getDateFromDDMMYYString } from '@/core/format/dates';

interface ListedDocument {
  currency?: string;
  documentSequenceCode?: string;
  /** "DD-MM-YYYY". */
  invoiceDueDate?: string | null;
  totalAmountInBaseCurrency?: number;
}

export interface ListedContact {
  name: string;
  code: string;
  currencyCode?: string;
  /**
   * Becomes `totalOpeningInvoices`, as `totalBillAmount` becomes `totalOpeningBills`; null or
   * missing counts as 0.
   */
  totalNetAmount?: number | null;
  totalBillAmount?: number | null;
  /**
   * The whole record or either of its lists may be null or missing, which yields no documents of
   * that type.
   */
  invoices?: Partial<Record<'SALES_INVOICE' | 'PURCHASE_INVOICE', ListedDocument[] | null>> | null;
}

export interface OpeningBalanceDocument extends Omit<ListedDocument, 'invoiceDueDate'> {
  type: 'sales_invoice' | 'purchase_invoice';
  /**
   * Always a Date, though maybe an invalid one. JSON writes an invalid date as null, and `new
   * Date(null)` would be the first day of 1970, so `fromCache` puts NaN in its place to keep the
   * date invalid.
   */
  invoiceDueDate: Date;
}

export interface OpeningBalanceContact {
  name: string;
  code: string;
  currency?: string;
  totalOpeningInvoices: number;
  totalOpeningBills: number;
  /** The invoices, then the bills. */
  invoices: OpeningBalanceDocument[];
}

const toDocuments = (listed: ListedDocument[] | null | undefined, type: OpeningBalanceDocument['type']) =>
  (listed ?? []).map(({ currency, documentSequenceCode, invoiceDueDate, totalAmountInBaseCurrency }) => ({
    currency,
    documentSequenceCode,
    totalAmountInBaseCurrency,
    type,
    invoiceDueDate: getDateFromDDMMYYString(invoiceDueDate),
  }));

export const toContacts = (content?: ListedContact[] | null): OpeningBalanceContact[] =>
  (content ?? []).map(({ name, code, currencyCode, totalNetAmount, totalBillAmount, invoices }) => ({
    name,
    code,
    currency: currencyCode,
    totalOpeningInvoices: totalNetAmount ?? 0,
    totalOpeningBills: totalBillAmount ?? 0,
    invoices: [...toDocuments(invoices?.SALES_INVOICE, 'sales_invoice'), ...toDocuments(invoices?.PURCHASE_INVOICE, 'purchase_invoice')],
  }));

/** The cache holds the days as texts, and one that couldn't be read as null. */
export const fromCache = (contacts: OpeningBalanceContact[]) =>
  contacts.map((contact) => ({
    ...contact,
    invoices: contact.invoices.map((document) => ({ ...document, invoiceDueDate: new Date(document.invoiceDueDate ?? Number.NaN) })),
  }));
