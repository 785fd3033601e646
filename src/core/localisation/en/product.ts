export const product = {
  // Number formats
  custom_num_select: 'Choose a number format',
  custom_num_format: 'Add a number format',
  prefix: 'Prefix',
  suffix: 'Suffix',
  are_you_sure_you_want_to_delete_this_sequence_number: 'Delete this number format?',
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
  type_product_name: 'Name, code or barcode',
  no_products_found: 'There are no products here.',
  no_products_search: 'No product matches your search.',
  msg_create_new_barcode_product: 'No product has this barcode. Create one with it?',
  msg_cannot_edit_delisted: 'A de-listed product can’t be opened. List it again first.',
  'first Product': 'Create your first product',
  productParaMessage: 'Add what you buy and sell once, with its prices and stock, and pick it in every quotation, invoice and bill.',
  createNewProductButton: 'Create a product',
  cannot_delete_product_message: 'This product is in use, so it can’t be deleted. You can de-list it instead.',
} as const;
