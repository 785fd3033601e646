/** The kinds of payment that settle an invoice or a bill; also the `documentType` of such an entry on the server. */
export const ERPPaymentType = {
  RECEIVE_PAYMENT: 'RECEIVE_PAYMENT',
  /** A customer's advance, recorded as a deposit and applied to an invoice. */
  DEPOSIT_ADVPAYMENT: 'DEPOSIT_ADVPAYMENT',
  /** A prepayment, recorded as an expense and applied to a bill. */
  EXPENSE_PREPAYMENT: 'EXPENSE_PREPAYMENT',
  MAKE_PAYMENT: 'MAKE_PAYMENT',
} as const;
export type ERPPaymentType = keyof typeof ERPPaymentType;
