/**
 * Supplies the texts for a product's picture, its serial numbers and batches, and its HSN or SAC
 * code. In tracking_recorded_meanwhile, {count} is the surplus and not the number of entries: if
 * 10 were entered and only 7 units are still unrecorded, it is 3. remove_tracking_row needs the
 * {name} of the row so that similar buttons can be told apart. Goods use the HSN texts and
 * services the SAC texts, so a change to one set usually belongs in the other as well.
 */
export const productPickers = {
  // The picture
  add_product_img: 'Add a picture',
  remove_product_img: 'Remove the picture',
  image_picker_option: 'Add a picture from',
  Camera: 'Camera',
  Gallery: 'Gallery',

  // Serial numbers and batches
  batch_tracking: 'Batch tracking',
  serial_tracking: 'Serial tracking',
  opening_quantity: 'Opening quantity',
  unassigned_quantity: 'Unassigned',
  total_qty_in_batch: 'Total in batches',
  serial_number: 'Serial number',
  acquired_cost: 'Acquired cost',
  batch_number: 'Batch number',
  manufactured_date: 'Manufactured on',
  qty_in_batch: 'Quantity in batch',
  add_batch_number: 'Add a batch',
  add_serial_number: 'Add a serial number',
  remove_tracking_row: 'Remove {name}',
  no_tracking_available: 'No serial numbers or batches are recorded.',
  tracking_recorded_meanwhile:
    'Since you opened this, some of this stock has been recorded, so your entries are now {count} too many. Reduce them, then save again.',
  msg_serial_batch_mismatch_qty: 'Some stock is unassigned or lacks a number of its own.',

  // HSN and SAC codes
  select_hsn: 'HSN code',
  select_sac: 'SAC code',
  add_hsn: 'Add an HSN code',
  edit_hsn: 'Edit HSN code',
  add_sac: 'Add an SAC code',
  edit_sac: 'Edit SAC code',
  hsn_code: 'HSN code',
  sac_code: 'SAC code',
  title_hsn: 'HSN (goods)',
  title_sac: 'SAC (services)',
  msg_hsn_code_missing: 'Please enter the HSN code.',
  msg_sac_code_missing: 'Please enter the SAC code.',
  msg_description_missing: 'Please enter a description.',
} as const;
