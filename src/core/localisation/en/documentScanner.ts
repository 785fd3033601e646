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
} as const;
