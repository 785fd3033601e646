import type { CustomFieldInput } from '@/component/customFields/data/records';
import type { DocumentAttachment } from './BusinessDocument';

/** Where a part of the money went to or came from: an account, or a document that it settles. */
export interface PaymentLine {
  id?: number;
  documentType?: string;
  /** The code of that account or document. */
  documentCode?: string;
  accountName?: string;
  /** A deposit's lines have the first, an expense's the second. */
  description?: string;
  paymentDescription?: string;
  exchangeRate?: number;
  paymentAmount?: number;
  taxCode?: string | null;
  /** The details look these two up, for the editor. */
  taxName?: string;
  taxRate?: number;
  taxAmount?: number;
  totalAmount?: number;
}

/** Money that came in or went out: a payment, a deposit or an expense. Its dates begin with "YYYY-MM-DD". */
export interface PaymentRecord {
  id?: number;
  code?: string;
  jeCode?: string;
  tenantId?: number;
  contactCode?: string;
  contactName?: string;
  documentDate?: string;
  amount?: number;
  /** What has not been applied yet of an advance or a prepayment. */
  amountDue?: number;
  currency?: string;
  exchangeRate?: number;
  unitPriceGstInclusive?: boolean;
  paymentType?: string;
  referenceNumber?: string;
  referenceDate?: string;
  memo?: string;
  whtApplicable?: boolean;
  accountName?: string;
  accountCodePayTo?: string;
  accountNamePayTo?: string;
  receivePaymentItemDtoList?: PaymentLine[];
  accountCodePayFrom?: string;
  accountNamePayFrom?: string;
  makePaymentItemDtoList?: PaymentLine[];
  customField?: CustomFieldInput[];
  attachments?: DocumentAttachment[] | null;
}

/** How much of an advance or a prepayment is applied to a document. */
export interface KnockOff {
  amount: string;
  currency?: string;
  documentCode: string;
  documentType: 'SALES_INVOICE' | 'PURCHASE_INVOICE';
  knockOffDate: string;
  paymentCode: string;
  exchangeRate?: number;
}
