/**
 * Serves the product pages: number formats for codes, the product list, the sales charts and the
 * places in a warehouse. De-listing is the way out when a product in use can't be deleted, and a
 * de-listed product has to be listed again before it opens, so these messages depend on each
 * other. An empty list and a search without a match have separate texts, because only the second
 * can be helped by other search words. The sales titles need {currency} since they show money,
 * while the volume titles count units and take none. With a {quantity} of 5, product_quantity
 * reads "QTY 5".
 */
export const product = {
  // Number formats
  custom_num_select: 'Choose a number format',
  custom_num_format: 'Add a number format',
  prefix: 'Prefix',
  suffix: 'Suffix',
  are_you_sure_you_want_to_delete_this_sequence_number: 'Delete this number format?',
  number_format_title: 'Custom Code Format',
  number_format_preview: 'Preview',
  number_format_separator: 'Separator',
  number_format_digits: 'Digits',
  number_format_default: 'Set as Default',
  delete_seq_code_failed: 'The format {code} is in use, so it can’t be deleted.',

  // The list
  listed: 'Listed',
  de_listed: 'De-listed',
  listed_products: 'Listed products',
  de_listed_products: 'De-listed products',
  // Verbs: put a product on offer, and take it off
  list: 'List',
  delist: 'De-list',
  list_products: 'List products',
  de_list_products: 'De-list products',
  type_product_name: 'Name or code',
  no_products_found: 'There are no products here.',
  no_products_search: 'No product matches your search.',
  msg_create_new_barcode_product: 'No product has this barcode. Create one with it?',
  msg_cannot_edit_delisted: 'A de-listed product can’t be opened. List it again first.',
  'first Product': 'Create your first product',
  productParaMessage: 'Add what you buy and sell once, with its prices and stock, and pick it in every quotation, invoice and bill.',
  createNewProductButton: 'Create a product',
  cannot_delete_product_message: 'This product is in use, so it can’t be deleted. You can de-list it instead.',
  product_quantity: 'QTY {quantity}',
  product_not_tracked: 'NON TRACKED',
  products_not_loaded: 'Something went wrong. Please try again later.',

  // What sells best
  product_report: 'Product Report',
  current_year: 'Current Year',
  current_month: 'Current Month',
  yearly_sales: 'Yearly Sales ({currency})',
  monthly_sales: 'Monthly Sales ({currency})',
  yearly_volume: 'Yearly Volume (Count)',
  monthly_volume: 'Monthly Volume (Count)',
  no_chart_data: 'No chart data available.',

  // Places in a warehouse, and India's units
  select_row: 'Select Row',
  select_rack: 'Select Rack',
  select_bin: 'Select Bin',
  places_missing: 'Please select all values for Row Rack Bin',
  uqc_list: 'UQC List',
} as const;
