import type { Address } from '@/core/session/records';
import type { LinkedDocument } from '@/features/documents/data/BusinessDocument';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { DocumentContact } from '@/features/documents/data/embeddedRecords';

export type DocumentEditorLine = DocumentLine;

/** What the editor hands over for saving. Nothing of it is rounded or converted on its way. */
export interface DocumentEditorState {
  contact?: DocumentContact;
  /** The user has chosen "Draft". */
  draft?: boolean;
  /** On a sale `shipFrom` is the organisation's and the other two are the customer's; on a purchase it is the other way round. */
  shipFrom?: Address | null;
  shipTo?: Address | null;
  billTo?: Address | null;
  currency?: string;
  exchangeRate?: number;
  gstExchangeRate?: number;
  memo?: string;
  docDate?: Date;
  dueOrValidDate?: Date;
  documentInclusiveTax?: boolean;
  documentItems?: DocumentEditorLine[];
  /** `totalAmount` is without the round-off. */
  documentSummary?: { taxAmount?: number; totalAmount?: number; totalTdsAmount?: number };
  roundOffAmountInDocumentCurrency?: number;
  tcsAmount?: number;
  tcsRateId?: number;
  tcsPercentage?: number;
  /** The new document is fulfilled, or received, in full. */
  isAutoFulfilled?: boolean;
  isDropShipped?: boolean;
  /** The one document that this was made from. */
  linkedDocuments?: LinkedDocument;
  receiptDate?: string;
  /** Indonesia. */
  taxInvoiceNo?: string;
}
