/*
 * Holds the title, request and form of each kind of stock list, for the menu, the list screen and
 * its presenter to look up by StockKind, along with the row type and its key.
 */
import type { AuditRow, StockAdjustment, StockTransfer } from '../data/stockRecords';
import type { StockKind } from '../data/stockTypes';

export type StockRow = StockAdjustment | StockTransfer | AuditRow;

/** What differs between the three lists. */
export const listDesigns = {
  STOCK_TRANSFER: { title: 'Stock Transfer', request: 'getStockTransfersList', form: 'SaveStockTransfer' },
  STOCK_ADJUSTMENT: { title: 'Stock Adjustment', request: 'getStockAdjustmentsList', form: 'SaveStockAdjustment' },
  INVENTORY_AUDIT: { title: 'inventory_audit', request: 'getInventoryAuditList', form: 'InventoryAudit' },
} as const satisfies Record<StockKind, object>;

/**
 * Tests whether the field exists, not whether it has a value.
 */
export const codeOf = (row: StockRow) => ('audit_code' in row ? row.audit_code : row.code);
