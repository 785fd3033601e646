export const documentDesigner = {
  orders: 'Orders',
  // {documents} is Orders, Invoices or Quotations
  document_designer_title: '{documents} designer',
  information: 'Information',
  this_document_designer_template_is_saved: 'Your form is saved. It is used when you print or share with the document designer.',
  designer_empty_label: 'Empty text',
  designer_smaller: 'Smaller',
  designer_larger: 'Larger',
  designer_bold: 'Bold',
  designer_italic: 'Italic',
  designer_type: 'Change the text',
  designer_choose_picture: 'Choose a picture',
  looking_for_printers: 'Looking for printers…',
  no_receipt_printer: 'No printer was found. Pair it or plug it in, then pick its type again.',
} as const;
