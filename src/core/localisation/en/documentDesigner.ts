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

  // The buttons under the page, which are narrow
  designer_tab_image: 'Image',
  designer_tab_text: 'Text',
  designer_tab_signature: 'Signature',
  designer_tab_watermark: 'Watermark',
  designer_tab_banner: 'Banner',
  designer_tab_fields: 'Sys-Fields',

  // Read out by screen readers
  designer_banner: 'Banner {number}',

  // The button that changes the places of everything on the page
  designer_layout: 'Layout',
  designer_warning: 'Warning!',
  designer_field_fixed: 'System(#) fields are not editable',
} as const;
