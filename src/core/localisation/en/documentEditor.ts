/** The editor of documents, and the pickers that it lends to other features. */
export const documentEditor = {
  add: 'Add',
  show_suggestions: 'Show suggestions',
  hide_suggestions: 'Hide suggestions',

  // Taxes
  'Select Tax': 'Select a tax',
  sales_tax: 'Sales tax',
  purchase_tax: 'Purchase tax',
  // A colleague has changed it while the document was being written
  contact_taxed_otherwise: 'The tax details of {contact} have changed. The totals are now up to date: check them, then save again.',
  new_custom_tax: 'New custom tax',
  tax_name: 'Tax name',
  'Tax Rate': 'Tax rate',

  // Discounts
  add_discount: 'Add a discount',
  flat_amount: 'Flat amount',
  percentage: 'Percentage',
  msg_discount_error: 'The discount cannot be more than the amount of the line.',

  // Drop shipping: a vendor delivers a sale's goods straight to the customer
  already_drop_shipped:
    'The purchase order for {document} has already been created, by a colleague or by your last try. Look for it among the purchase orders.',
  already_fulfilled_otherwise: 'The goods of {document} are already going out from your own stock, so no vendor needs to deliver them.',
  vendor_delivers_already: 'A vendor already delivers the goods of {document}. Continue anyway?',

  // Searching items
  'Search Contact': 'Search contacts',
  'Add New Contact': 'Add a new contact',
  add_new_product: 'Add a new product',
  no_access_add_contact: 'You do not have access to these records. Ask your administrator for it.',
  document_exchange_rate: 'Exchange rate',

  // India's tax collected at source
  tcs: 'TCS',
  tcs_setup: 'TCS setup',
  manage_tcs: 'Manage TCS',
  remove_tcs: 'Remove TCS',
  name_of_collection: 'Nature of collection',
  tcs_payable_account: 'TCS payable account',
  tcs_receivable_account: 'TCS receivable account',
  name_is_empty_error: 'Please enter a name.',
  rate_is_empty_error: 'Enter the tax rate as a number.',
  noc_is_empty_error: 'Choose the nature of collection.',
  account_payable_is_empty_error: 'Choose the TCS payable account.',
  account_receivable_is_empty_error: 'Choose the TCS receivable account.',

  // India's tax deducted at source
  tds_calculation: 'TDS calculation',
  add_tds_rates: 'Add TDS rate',
  edit_tds_rates: 'Edit TDS rate',
  deductee_type: 'Deductee type',
  add_deductee_type: 'Add deductee type',
  line_amount: 'Line amount',
  tds_assessable_amount: 'Assessable amount',
  tds_rate: 'TDS rate',
  tds_amount: 'TDS amount',
  tds_payable_account: 'TDS payable account',
  tds_nature_payment: 'Nature of payment',
  tds_applicable_from: 'Applicable from',
  residential_status: 'Residential status',
  basic_exemption_per_annum: 'Basic exemption per year',
  Remarks: 'Remarks',
  add_new: 'Add new',
  tds_taken_away: 'There is no TDS rate for {contact}, so TDS is no longer deducted from:\n{lines}',
  msg_tds_rate_not_found: 'There is no TDS rate for this vendor and nature of payment.',
  assessable_amnt_error: 'The assessable amount cannot be more than the line amount.',
  missing_assessable_amount: 'Enter the assessable amount.',
  missing_tds_rate: 'Enter the TDS rate.',
  missing_deductee_type: 'Choose the deductee type.',
  nop_is_empty_error: 'Choose the nature of payment.',
  basic_exemption_empty_error: 'Enter the basic exemption, or 0 if there is none.',
  payable_account_empty_error: 'Choose the TDS payable account.',
  tds_applicable_date_empty_error: 'Choose the day from which the rate applies.',

  // The chooser of a document’s currency
  set_currency: 'Set Currency',
  rate_document_currency: 'DOCUMENT CURRENCY',
  rate_base_currency: 'BASE CURRENCY',

  // In the empty field of the document’s number
  document_code_hint: 'Document Code',

  // In the list of TCS rates, each before its value
  tcs_row_nature: 'Nature of Collection',
  tcs_row_name: 'Tax Name',
  tcs_row_rate: 'Tax Rate',
} as const;
