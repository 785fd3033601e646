import type { BusinessDocument, DocumentAttachment, PaymentEntry } from '@/features/documents/data/BusinessDocument';
import type { MoneySide } from '@/features/documents/data/MoneySide';
import type { PaymentRecord } from '@/features/documents/data/PaymentRecord';

export interface PaymentParams {
  /** The invoice or the bill. */
  invoiceData: BusinessDocument;
  /** Told of a save, with what is due now in the document's currency. */
  callbackPayment(dueAmount: number): void;
  isEdit?: boolean;
  /** The code of the payment to edit. */
  paymentId?: string;
  /** Not read: what is due is that of `invoiceData`. */
  dueAmount?: number;
}

export interface PaymentItemDetailParams {
  invoiceData: BusinessDocument;
  paymentData: { item: PaymentEntry; can_write?: boolean; can_delete?: boolean };
  /** Told of a deletion, and on leaving after an edit. */
  callbackPayment(): void;
}

export interface AttachmentListParams {
  /** The record's `AppModules` code. */
  type: string;
  documentId?: number | string;
  attachments?: DocumentAttachment[] | null;
  /** Told on leaving. */
  callbackOffsetData?(): void;
}

export interface OpenItemsParams {
  /** An invoice or a bill, and its `AppModules` code. */
  data: { document: BusinessDocument; documentType: string };
  /** Told of a save. */
  callbackOffsetData(): void;
}

export interface ExpenseDepositDetailsParams {
  documentCode: string;
  /** Told just before the screen closes. */
  listCallBack?(): void;
}

export interface AddExpenseDepositParams {
  type: MoneySide['type'];
  /** One of `ExpenseListType` or `DepositListType`, or whatever the lines of a stored record have. */
  documentType: string;
  /** The record to edit. */
  document?: PaymentRecord;
  callBackCreateNew?(): void;
  callBack?(saved: { data: PaymentRecord; reqArgs: { request: PaymentRecord } }): void;
}
