import { CacheConstants } from '@/core/cache/CacheConstants';
import type { Amount } from '@/core/format/money';
import { nameOfCode } from '@/features/settings/data/codeNames';

/** A credit note goes to a customer, a debit note to a vendor. */
export type NoteType = 'SALES' | 'PURCHASE';

export interface NoteLine {
  id?: number;
  accountCode?: string;
  /** A number, or the text that was typed. */
  amount?: Amount;
  taxCode?: string | null;
  taxAmount?: Amount;
}

export interface Note {
  id?: number;
  code?: string;
  contactCode?: string;
  contact?: { name?: string; address?: string | null } | null;
  /** "DD-MM-YYYY": a credit note has the first, a debit note the second. */
  cnDate?: string;
  dnDate?: string;
  type?: NoteType;
  currency?: string;
  /** Units of the note's currency for one of the organisation's own. */
  currencyExchangeRate?: number;
  lineItems?: NoteLine[] | null;
  memo?: string | null;
  amount?: number;
  /** What has not been applied yet. */
  amountDue?: number;
  linkedDocuments?: unknown[] | null;
  unitPriceGstInclusive?: boolean;
}

/** A note as the list shows it, and hands it on to the view and the editor. */
export interface NoteListRow extends Pick<Note, 'id' | 'code' | 'contactCode' | 'contact' | 'amount' | 'lineItems' | 'memo' | 'currency'> {
  codeSequenceCode?: string;
  contactName?: string;
  documentDate?: string;
  dueAmount?: number;
  /** The text of the row's chip. */
  expiryDate?: string;
  hideExpiry: false;
  exchangeRate?: number;
}

/** So much of a note is set off against an invoice or a bill. */
export interface NoteKnockOff {
  noteCode?: string;
  noteSeqCode?: string;
  paymentCode?: string;
  amount: string;
  currency?: string;
  exchangeRate?: number;
  documentCode?: string;
  documentType: string;
  knockOffDate: string;
}

export const noteDesigns = {
  SALES: {
    type: 'SALES',
    path: 'notes/credit',
    cachedList: CacheConstants.CreditDebitNote.CreditNote,
    dateKey: 'cnDate',
    settles: { codeKey: 'salesInvoiceCode', documentType: 'SALES_INVOICE' },
    list: { title: 'credit_notes', first: 'first_credit_note', invitation: 'credit_note_para_message', create: 'create_new_credit_note_button' },
    texts: { create: 'create_credit_note', edit: 'edit_credit_note', deleteQuestion: 'delete_credit_note' },
    applying: { title: 'apply_credit_note', number: 'credit_note_no', none: 'no_credit_no_found' },
  },
  PURCHASE: {
    type: 'PURCHASE',
    path: 'notes/debit',
    cachedList: CacheConstants.CreditDebitNote.DebitNote,
    dateKey: 'dnDate',
    settles: { codeKey: 'purchaseInvoiceCode', documentType: 'PURCHASE_INVOICE' },
    list: { title: 'debit_notes', first: 'first_debit_note', invitation: 'debit_note_para_message', create: 'create_new_debit_note_button' },
    texts: { create: 'create_debit_note', edit: 'edit_debit_note', deleteQuestion: 'delete_debit_note' },
    applying: { title: 'apply_debit_note', number: 'debit_note_no', none: 'no_debit_no_found' },
  },
} as const;

export type NoteDesign = (typeof noteDesigns)[NoteType];

export const toRow = (note: Note, { dateKey }: NoteDesign): NoteListRow => ({
  id: note.id,
  code: note.code,
  codeSequenceCode: note.code,
  contactCode: note.contactCode,
  contactName: note.contact?.name,
  contact: note.contact,
  documentDate: note[dateKey],
  amount: note.amount,
  dueAmount: note.amountDue,
  expiryDate: nameOfCode(note.type),
  hideExpiry: false,
  lineItems: note.lineItems,
  memo: note.memo,
  currency: note.currency,
  exchangeRate: note.currencyExchangeRate,
});
