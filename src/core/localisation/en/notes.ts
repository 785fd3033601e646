/**
 * Covers credit notes for customers, debit notes for vendors, and the invoices and bills that were
 * open when the books began. Most texts come in such pairs, so a change to one side usually needs
 * its counterpart changed too. When a note is applied, {code} names the note whose remainder is
 * too small, whereas {amount} in total_amount_greater_than_due_amount is the sum due and not the
 * excess: with 100 due and 120 entered, it is 100. The two messages for no open note mention the
 * currency because notes in another currency may still exist.
 */
export const notes = {
  // Credit and debit notes
  first_credit_note: 'Create your first credit note',
  first_debit_note: 'Create your first debit note',
  credit_note_para_message: 'Credit a customer for what came back or was overcharged, and set it off against an invoice.',
  debit_note_para_message: 'Record what a vendor owes you back, and set it off against a bill.',
  create_new_credit_note_button: 'New credit note',
  create_new_debit_note_button: 'New debit note',
  create_credit_note: 'New credit note',
  create_debit_note: 'New debit note',
  edit_credit_note: 'Edit credit note',
  edit_debit_note: 'Edit debit note',
  delete_credit_note: 'Delete this credit note?',
  delete_debit_note: 'Delete this debit note?',
  tax_amount: 'Tax amount',
  amount_in_base: 'In your currency',

  // Applying them
  credit_note_no: 'Credit note',
  debit_note_no: 'Debit note',
  no_credit_no_found: 'This customer has no open credit note in this currency.',
  no_debit_no_found: 'This vendor has no open debit note in this currency.',
  amount_greater_than_due_amount: 'The amount is more than is left of {code}.',
  total_amount_greater_than_due_amount: 'The total is more than the {amount} that is due.',

  // Opening balances
  opening_invoice: 'Opening invoices',
  opening_bills: 'Opening bills',
  sales_invoice_title: 'Sales invoice',
  opening_balance_empty_view_subtitle: 'Then enter what they owed you, and you them, when your books began.',
  create_opening_sales_invoice_title: 'Opening invoice',
  create_opening_bill_title: 'Opening bill',
  create_opening_sales_invoice_order_reference_placeholder: 'Order reference',
  create_opening_bill_invoice_num_placeholder: 'Vendor’s invoice number',
  create_opening_document_doc_num_placeholder: 'Document number',
  create_opening_document_ex_rate_placeholder: 'Exchange rate',
  create_opening_document_contact_required_error: 'Choose a contact.',
  create_opening_document_number_required_error: 'Enter the document’s number.',
} as const;
