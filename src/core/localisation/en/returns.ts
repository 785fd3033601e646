/**
 * Words the records of delivered and received goods, and the returns made from them. r_item and
 * r_items are captions without a number, so the caller shows the number itself and picks the form,
 * while item_count carries its {count} and works for any number. Batches are returned by quantity
 * and serials by selection, which is why their missing-entry messages differ. r_returned_meanwhile
 * asks for the remainder only, because repeating the first quantities would return goods twice.
 * The two success texts end in a question about the money, so they need choices beside them, with
 * r_do_it_later for postponing.
 */
export const returns = {
  // Fulfilments and goods receipts
  delete_frg_record_confirmation: 'Delete this record? Its stock is put back as it was.',
  bill_to: 'Bill to',
  // The quantity that was delivered or received
  committed: 'Committed',
  item_count: 'Items: {count}',

  // Returns
  r_create_sale_return: 'New sales return',
  r_create_purchase_return: 'New purchase return',
  r_fulfilled_quantity: 'Fulfilled',
  r_received_quantity: 'Received',
  r_returned_quantity: 'Returned',
  r_available_quantity: 'Available',
  r_returning_quantity: 'Returning',
  r_returned_meanwhile:
    'Some of these goods have already been returned, by a colleague or by your last try. The returned quantities are now up to date: save again only what is still to go back.',
  r_return_Date: 'Return date',
  // Captions under a number: for 1, and for every other
  r_item: 'Item',
  r_items: 'Items',
  r_error_empty_returning_quantity: 'Enter how much of at least one product goes back.',
  r_delete_sales_return: 'Delete this sales return?',
  r_delete_purchase_return: 'Delete this purchase return?',
  r_create_sale_return_success: 'The return is saved. How is the customer paid back?',
  r_create_purchase_return_success: 'The return is saved. How does the vendor pay you back?',
  r_direct_expense: 'Direct expense',
  r_direct_deposit: 'Direct deposit',
  r_do_it_later: 'Decide later',

  // Their serials and batches
  title_return_batch_pro: 'Return batches',
  title_return_serial_pro: 'Return serials',
  r_no_batches_found: 'No batch of this product can be returned.',
  r_no_serials_found: 'No serial number of this product can be returned.',
  msg_missing_serial_number: 'Select at least one serial number.',
  r_missing_batch_quantity: 'Enter how much of at least one batch goes back.',
} as const;
