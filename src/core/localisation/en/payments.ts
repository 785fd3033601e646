/**
 * Words the payment form, a payment's details and the setting off of earlier payments against an
 * invoice or bill. Money coming in and money going out have separate labels, such as 'Date
 * Received' and 'Date Sent', so the form must choose by direction. In
 * warn_amount_exceeds_due_amount the caller has to subtract first: offsetting 120 against 100 due
 * passes 20, which reads "by 20". Customers have advance payments and vendors have prepayments,
 * and both empty messages are limited to the document's currency.
 */
export const payments = {
  // The form of a payment
  'Receive Payment': 'Receive payment',
  'Make Payment': 'Make payment',
  'Invoice code': 'Number',
  Outstanding: 'Outstanding',
  'Payments Details': 'Payment',
  'Amount Received': 'Amount received',
  'Amount Sent': 'Amount sent',
  payment_type: 'Payment type',
  'Date Received': 'Date received',
  'Date Sent': 'Date sent',
  'Deposited To': 'Deposited to',
  'Paid From': 'Paid from',
  is_wht_applicable: 'Withholding tax applies',
  'Ref Date': 'Reference date',
  'Ref Number': 'Reference number',
  outstanding_error: 'The amount is more than what is outstanding.',
  payment_value_error: 'Enter an amount greater than 0.',
  payment_not_found: 'This payment could not be found.',

  // Its details
  amount_settled: 'Amount settled',
  payment_date: 'Payment date',
  reference_date: 'Reference date',
  reference_number: 'Reference number',
  delete_payment_alert_message: 'Delete this payment?',

  // Setting off
  bill_no: 'Bill number',
  bill_date: 'Bill date',
  bill_outstanding_amount: 'Outstanding on the bill',
  invoice_no: 'Invoice number',
  invoice_outstanding_amount: 'Outstanding on the invoice',
  offset_amount: 'Amount to offset',
  enter_amount: 'Enter an amount',
  total_offset_amount: 'Total to offset',
  // {amount} is the excess
  warn_amount_exceeds_due_amount: 'The total is more than the amount due by {amount}',
  missing_offset_amount: 'Enter an amount to offset.',
  amount_due: 'Amount due',
  no_advance_payment_found: 'This customer has no unused advance payments in this currency.',
  no_pre_payment_found: 'This vendor has no unused prepayments in this currency.',
} as const;
