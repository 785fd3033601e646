/** What the server calls each kind of document. */
export const ZelkDocumentType = {
  QUOTATION: 'QUOTATION',
  PURCHASE_ORDER: 'PURCHASE_ORDER',
  SALES_ORDER: 'SALES_ORDER',
  PURCHASE_INVOICE: 'PURCHASE_INVOICE',
  SALES_INVOICE: 'SALES_INVOICE',
  MAKE_PAYMENT: 'MAKE_PAYMENT',
  RECEIVE_PAYMENT: 'RECEIVE_PAYMENT',
  JOURNAL_ENTRY: 'JOURNAL_ENTRY',
  CREDIT_NOTE: 'CREDIT_NOTE',
  DEBIT_NOTE: 'DEBIT_NOTE',
} as const;
/**
 * The union is made from the keys, not the values, so each key must equal its value, which is what
 * the server gets.
 */
export type ZelkDocumentType = keyof typeof ZelkDocumentType;
