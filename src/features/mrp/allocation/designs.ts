/** Batches, serials and warehouses are allocated on one screen, and differ in these texts. */
export const designs = {
  batch: {
    title: 'title_batch_allocation',
    row: 'batch_count',
    add: 'add_batch',
    number: { label: 'allocation_batch', sheet: 'select_batch' },
    duplicate: 'msg_duplicate_batch_number',
    blank: 'msg_empty_fields',
    belowReserved: 'msg_prev_qty_error',
  },
  serial: {
    title: 'title_serial_allocation',
    row: 'serial_count',
    add: 'add_serial',
    number: { label: 'allocation_serial', sheet: 'select_serial' },
    duplicate: 'msg_duplicate_serial_number',
    blank: 'msg_empty_fields',
    belowReserved: 'msg_prev_qty_error',
  },
  warehouse: {
    title: 'title_allocate_material',
    row: 'warehouse_count',
    add: 'allocation_add_warehouse',
    number: undefined,
    duplicate: 'duplicate_warehouse',
    blank: 'allocation_empty_records',
    belowReserved: 'allocation_below_previous',
  },
} as const;

/**
 * Derived from the keys of `designs`, so a kind added there is at once accepted here. `as const`
 * keeps the texts as literals, and the undefined `number` of warehouse is what AllocationRowView
 * tests before it shows the choice of a batch or serial number.
 */
export type AllocationKind = keyof typeof designs;
