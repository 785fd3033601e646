/** Photographing a page, and the review of what was read. */
export const documentScanner = {
  gallery: 'Gallery',
  gallery_photo: 'Photo {number}',
  gallery_empty: 'There are no photos, or Zelkora is not allowed to see them.',
  camera_not_allowed: 'Zelkora is not allowed to use the camera. Allow it in the phone’s settings, or choose a photo from the gallery.',
  flash_turn_on: 'Turn the flash on',
  flash_turn_off: 'Turn the flash off',
  single_claim: 'One claim',
  multiple_claims: 'Several claims',
  unable_to_scan: 'The picture could not be read. Photograph the whole page in good light, and try again.',
  change_product: 'Change the product',
  document_date: 'Document date',
  scan_previous_field: 'Previous field',
  scan_next_field: 'Next field',
  scan_camera_not_allowed: 'Zelkora is not allowed to use the camera. Allow it in the phone’s settings.',

  // The review of what was read on a page
  scan_fields_title: 'Fields to be imported',
  scan_fields_link: 'Fields to be Imported',
  scan_header_fields: 'Header Fields',
  scan_system_fields: 'System Fields',
  scan_line_items: 'Line Items',
  scan_line_left_out: 'The document will leave this line out until it has a product.',
  scan_picture_missing: 'The picture is missing',
  scan_saved_without_picture: 'The document is saved. Only its picture could not be attached.',

  // The country of the own address, and of the other party’s
  scan_own_country: 'Tenant Country',
  scan_contact_country: 'Contact Country',

  // The facts of a line, each before its value
  scan_item_name: 'Product Name : ',
  scan_item_description: 'Product Description : ',
  scan_item_quantity: 'Product Quantity : ',
  scan_item_price: 'Unit Price : ',
  scan_item_tax: 'Tax Amount : ',
  scan_item_total: 'Total Amount :',
  scan_item_code: 'HSN/SAC Code : ',

  // The page with the boxes of what the phone has read
  scan_mapping_title: 'System Field Mapping',
  scan_review_title: 'Reviewing Fields',
  scan_mapped_field: 'MAPPED FIELD',
  scan_not_read: 'Sorry, seems some issue in processing image so please scan the valid document again.',
  scan_override_title: 'Override Value',
  // The text is what was typed
  scan_override_question: 'The currently mapped value for {label} is \n{text}',
  scan_total_differs: 'The paper says {paper}, but these lines come to {total}. Check prices, taxes and missing lines before you save.',
  scan_total_unread: 'No total was found on the paper. Compare the paper with the total of these lines before you save.',
  scan_credit_note: 'This looks like a vendor’s credit note. Record it as a debit note: as a bill, you would owe the money.',
  scan_currency_differs: 'The paper is in {paper}, but this document is in {currency}. Check “Currency” below the lines before you save.',
  scan_currency_inactive:
    'The paper is in {paper}, but this document is in {currency}. To change that, save a draft, activate {paper} in the settings under “Currency”, then choose it in the draft.',
  scan_gst_differs: 'The paper has {paper}, but this document has {gst}. The vendor’s shipping address decides this: check it in the contact before you save.',
  scan_override: 'Override',
} as const;
