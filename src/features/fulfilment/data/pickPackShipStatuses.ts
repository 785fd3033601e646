/** Of a line, of a document in a pick list, and of a pick list. */
export const ZelkPickItemStatus = { READY_TO_PICK: 'READY_TO_PICK', PICKING_IN_PROGRESS: 'PICKING_IN_PROGRESS', PICKED: 'PICKED' } as const;
/**
 * A union of the object's keys, which matches its values only as long as each key equals its
 * value.
 */
export type ZelkPickItemStatus = keyof typeof ZelkPickItemStatus;

export const ZelkPackItemStatus = { READY_TO_PACK: 'READY_TO_PACK', PACKING_IN_PROGRESS: 'PACKING_IN_PROGRESS', PACKED: 'PACKED' } as const;
export type ZelkPackItemStatus = keyof typeof ZelkPackItemStatus;

export const ZelkShipItemStatus = {
  PARTIAL_SHIPPED: 'PARTIAL_SHIPPED',
  SHIPPING_IN_PROGRESS: 'SHIPPING_IN_PROGRESS',
  READY_TO_SHIP: 'READY_TO_SHIP',
  SHIPPED: 'SHIPPED',
} as const;
export type ZelkShipItemStatus = keyof typeof ZelkShipItemStatus;

/**
 * No status name occurs in two of the steps, so a status alone tells which step it belongs to.
 */
export type PickPackShipStatus = ZelkPickItemStatus | ZelkPackItemStatus | ZelkShipItemStatus;
