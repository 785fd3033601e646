import type { Amount } from '@/core/format/money';

/** What a row of a document list shows. A list makes it of its own record, whose other fields come back with a tap. */
export interface DocumentRow {
  /** The server's code, by which rows are told apart. Drafts have an `_id` in its place. */
  code?: string | null;
  _id?: string;
  /** The document's own type: sales documents are fulfilled, all others received. */
  type?: string;
  codeSequenceCode?: string | null;
  /** Only drafts have them. */
  cells?: { documentSequenceCode?: unknown };
  approvalStatus?: string | null;
  contactName?: string | null;
  amount?: Amount;
  dueAmount?: Amount;
  currencyCode?: string | null;
  currency?: string | null;
  /** "DD-MM-YYYY" */
  documentDate?: string | null;
  /** "DD-MM-YYYY"; in a cash list any text. */
  expiryDate?: string | null;
  hideExpiry?: boolean;
  recurringActivated?: boolean | null;
  /** How far the goods are fulfilled or received. */
  frgStatus?: string | null;
}

export interface DocumentRowOptions<Row> {
  clickListener: { onDocumentItemClick(row: Row): void };
  /** The chip shows `expiryDate` as it is. */
  cashType?: boolean;
  /** The list's document type, which decides whether an open amount is "due". */
  type?: string;
}

export const keyOfDocumentRow = ({ cells, _id, code, codeSequenceCode }: DocumentRow) => (cells && _id) || code || _id || codeSequenceCode || '';
