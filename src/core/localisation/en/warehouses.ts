/** The stock hub, the product scanner, warehouses and shipments. */
export const warehouses = {
  'Stock Transfer': 'Stock transfer',
  'Stock Adjustment': 'Stock adjustment',
  title_scanned_prod: 'Scanned product',
  // {record} is Stock adjustment, Stock transfer or Inventory audit
  scanned_create: 'Create {record}',
  scanned_not_listed: 'Product not found!',

  warehouses_title: 'Warehouses',
  warehouse_item_primary: 'Primary',
  warehouse_add_title: 'New warehouse',
  warehouse_edit_title: 'Edit warehouse',
  warehouse_name_is_empty_error: 'Give the warehouse a name.',
  warehouse_change_address_warning: 'The address of this warehouse will change, which can affect the taxes on what is shipped from it. Save it?',
  warehouse_deactivated: 'The warehouse you chose has been deactivated, so no goods can go there. Choose another one.',
  places_manage: 'Manage Row Rack Bin',
  places_title: 'Row Rack Bin',
  // {level} is what the organization calls its rows, racks or bins
  places_add_level: 'Add {level}',
  places_enter_row: 'Enter row name and click add',
  places_enter_rack: 'Enter rack name and click add',
  places_enter_bin: 'Enter bin name and click add',
  places_duplicate: 'The value already present.',
  // {places} names rows, racks or bins that the form no longer has
  places_hold_goods: 'There are still goods in {places}. Once you save, you may no longer be able to transfer them. Save anyway?',

  direct_orders: 'Direct orders',
  pps_orders: 'Pick, pack and ship orders',
  shipment_order: 'Order',
  tracking_id: 'Tracking ID',
  tracking_number_is_required: 'Enter the tracking number.',
  carrier_is_required: 'Choose the carrier.',
  delivered_by: 'Shipped with {carrier}',
  summary: 'Summary',
  tracking_show_more: 'Show more',
} as const;
