/**
 * Words the forms that move goods: delivering or receiving them, building a product from
 * components, and splitting a quantity over warehouses. The quantity errors name different limits,
 * so the stock limit, the required quantity and an empty field each have their own text. One
 * product may stay at 0 as long as another is above it, as all_quantities_can_not_be_zero says.
 * required_colon ends in a space because its value follows directly, so trimming it would join the
 * two. goods_moved_meanwhile asks for the remainder only, since repeating the first quantities
 * would move goods twice.
 */
export const goodsForm = {
  fulfill_date: 'Fulfillment date',
  receipt_date: 'Receipt date',
  ship_to: 'Ship to',
  vendor_delivers: 'The vendor delivers these goods to the customer. They do not come from your stock.',
  commit_qty: 'To deliver',
  required_colon: 'Required: ',
  units_assigned: '{count} assigned',
  multiple_warehouse: 'Split by warehouse',
  quantity_should_not_be_empty: 'Enter a quantity, or assign the serial or batch numbers.',
  all_quantities_can_not_be_zero: 'At least one product needs a quantity above 0.',
  quantity_should_not_be_more_than_available: 'The quantity is more than you have in stock',
  quantity_should_not_be_more_than_required: 'The quantity is more than is required',
  Retry: 'Retry',

  // A verb: assemble a product from its components
  build: 'Build',
  build_products: 'Build products',
  max_number_of_assemblies_you_can_build: 'The most you can build from the components in stock',
  quantity_to_build: 'Quantity to build',
  unable_to_build_the_assemble_quantity: 'This quantity can’t be built from the components in stock.',

  title_warehouse_arrangement: 'Choose warehouses',
  required_qty: 'Required quantity',
  qty_allocated: 'Allocated quantity',
  used_qty: 'Quantity',
  msg_select_one_warehouse: 'Add at least one warehouse.',
  warehouse_quantity_missing: 'Enter a quantity for each warehouse.',
  msg_warehouse_not_found: 'No warehouse found',
  duplicate_warehouse: 'This warehouse is in the list already.',
  goods_moved_meanwhile:
    'Some of these goods have already been moved, by a colleague or by your last try. The pending quantities are now up to date: save again only what is still to move.',
  goods_invalid: 'Invalid Data',
} as const;
