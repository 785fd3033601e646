import type { StockManagement } from '@/core/permissions/roles';

/** The three kinds of stock work, each with its list and its form. */
export type StockKind = keyof typeof StockManagement;

/** The two directions of a change of stock; and the scanner's mode that looks for a product. */
export const InventoryAuditType = { PRODUCT_SEARCH: 'PRODUCT_SEARCH', STOCK_IN: 'STOCK_IN', STOCK_OUT: 'STOCK_OUT' } as const;
export type InventoryAuditType = (typeof InventoryAuditType)[keyof typeof InventoryAuditType];
export type Direction = Exclude<InventoryAuditType, 'PRODUCT_SEARCH'>;

/** The keys of the directions' texts. */
export const StockType = { StockIn: 'stock_in', StockOut: 'stock_out' } as const;

export const AUDIT_REASON = 'PHYSICAL_INVENTORY_AUDIT';

const eitherWay = [
  { name: 'stock_take', value: 'STOCKTAKE' },
  { name: 'inventory_audit', value: AUDIT_REASON },
  { name: 'other', value: 'OTHER' },
] as const;

/** A reason's `name` is the key of its text. An adjustment starts with the first of its direction. */
export const StockInReasons = [{ name: 'returned', value: 'RETURNED' }, { name: 'promotion', value: 'PROMOTION' }, ...eitherWay] as const;
export const StockOutReasons = [{ name: 'damaged', value: 'DAMAGED' }, { name: 'shrinkage', value: 'SHRINKAGE' }, ...eitherWay] as const;
export type StockReason = (typeof StockInReasons)[number] | (typeof StockOutReasons)[number];

export const reasonsFor = (direction?: Direction): readonly [StockReason, ...StockReason[]] => (direction === 'STOCK_IN' ? StockInReasons : StockOutReasons);

/** In both lists: an audit's line keeps its reason when its direction turns. */
export const findReason = (value?: string | null): StockReason | undefined => [...StockInReasons, ...StockOutReasons].find((reason) => reason.value === value);
