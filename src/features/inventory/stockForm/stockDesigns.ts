/*
 * Describes how the stock form works for an adjustment, a transfer or an audit, new or stored. A
 * design's load asks the presenter for warehouses and products and hands a partial set of values
 * to fill. Where a design has faultOf, it yields the message for incomplete values, and requestFor
 * turns the values into a function that sends them through the client. New designs may start from
 * scanned products, while stored ones rebuild their lines from the record. What leaves stock in an
 * adjustment, and what an audit books, is priced again just before sending, so those requests
 * depend on the valuation arriving first.
 */
import { showMessage } from '@/core/errors/showErrors';
import { getDateInDDMMYYYYFormat } from '@/core/format/dates';
import { roundQuantity, toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { mapped, type Result } from '@/core/network/result';
import type { WarehouseStock } from '@/features/product/data/Warehouse';
import { alert } from '@/platform/alert';
import type { StockManagementApiClient } from '../data/StockManagementApiClient';
import type { AuditRow, ScannedProduct, StockAdjustment, StockTransfer } from '../data/stockRecords';
import { AUDIT_REASON, type Direction, findReason, reasonsFor } from '../data/stockTypes';
import { newLine, turnedTo } from '../stockLine/lineRules';
import type { StockManagementPresenter } from './StockManagementPresenter';
import { adjustmentBody, auditBody, transferBody } from './stockBodies';
import { adjustmentFault, auditFault, notesFault, transferFault } from './stockFaults';
import { homeOf, inWarehouse, type StockValues, scannedLines, storedCount, storedDay, storedLine, toDestination, withCode } from './stockValues';
import type { ChangeValues, StockDesign } from './useStockForm';

/** Loads all warehouses with their stock, and fills the form from them. */
function fromAllStock(valuesOf: (values: StockValues) => Partial<StockValues>, warehousesNeeded = 0): StockDesign['load'] {
  // The two requests are nested because the second needs the warehouses from the first. valuesOf
  // is called with the fresh warehouses and products already merged in, so it can look up codes in
  // them, and what it returns is spread last and wins.
  return (presenter, fill, close) =>
    presenter.getWarehouses((active) =>
      presenter.getWarehouseAndProducts(active, ({ warehouses, known, products }) => {
        // With too few warehouses the form is not filled, and close goes along with the message.
        // The default of 0 can't trigger this; transfers pass 2, since they need a source and a
        // destination.
        if (known < warehousesNeeded) showMessage(strings('msg_add_more_warehouse'), close);
        else fill((values) => ({ warehouses, products, ...valuesOf({ ...values, warehouses, products }) }));
      }),
    );
}

/**
 * The values with what each product is worth by now: more may have come in at another price since the form was opened. What leaves is
 * never worth its purchase price, with which a scanned line begins; other prices stay.
 */
async function atNewestValue(values: StockValues, day: Date, client: StockManagementApiClient): Promise<Result<StockValues>> {
  // The price each product had when the form loaded its items. A line that still carries it has
  // not been given another price.
  const shown = new Map(values.items.map(({ pid, unitPrice }) => [pid, unitPrice]));
  return mapped(await client.getProductValuation(getDateInDDMMYYYYFormat(day)), (valuation) => {
    // A valuation without data gives an empty map, and the lines then keep the prices they have.
    const newest = new Map((valuation ?? []).map(({ productCode, unitPrice }) => [productCode, unitPrice]));
    const lines = values.lines.map((line) => {
      const { pid = '', unitPrice, stockType } = line;
      // If a product was shown at 10 and is now worth 15, a line going out gets 15 whatever it
      // carried, a line coming in at 10 also gets 15, and one coming in at 12 stays at 12. A
      // newest price that is missing or 0 leaves the line's own price.
      return stockType === 'STOCK_OUT' || unitPrice === shown.get(pid) ? { ...line, unitPrice: newest.get(pid) || unitPrice } : line;
    });
    return { ...values, lines };
  });
}

// Adjustments

export const inDirection = ({ lines }: StockValues, direction: Direction): Partial<StockValues> => ({
  direction,
  reason: reasonsFor(direction)[0].value,
  lines: lines.map((line) => turnedTo(line, direction)),
});

/**
 * Scanned products start as a stock-in adjustment in the warehouse that homeOf finds. Their price
 * is also written as text into the two price fields, where a price of 0 becomes an empty text.
 */
function returning(values: StockValues, scanned: ScannedProduct[]): Partial<StockValues> {
  const warehouse = homeOf(values.warehouses, scanned);
  const lines = scannedLines(scanned, values.products, warehouse).map((line) => ({
    ...line,
    stockType: 'STOCK_IN' as const,
    perUnitValue: storedCount(line.unitPrice),
    givenPrice: storedCount(line.unitPrice),
  }));
  // The order matters: inWarehouse empties the lines, so inDirection must be spread after it to
  // put the scanned ones back.
  return { ...inWarehouse(values, warehouse), ...inDirection({ ...values, lines }, 'STOCK_IN') };
}

export const newAdjustment = (scanned?: ScannedProduct[]): StockDesign => ({
  kind: 'STOCK_ADJUSTMENT',
  load: fromAllStock((values) => (scanned ? returning(values, scanned) : {})),
  faultOf: adjustmentFault,
  // Stock coming in is sent with the prices on the form. Stock going out is first valued for the
  // adjustment's own date, and if that fails, the failure is returned as the result and nothing is
  // booked.
  requestFor: (values) => async (client) => {
    if (values.direction === 'STOCK_IN') return client.createStockAdjustment(adjustmentBody(values));
    const valued = await atNewestValue(values, values.date, client);
    return valued.success ? client.createStockAdjustment(adjustmentBody(valued.data)) : valued;
  },
});

/**
 * The values in start don't depend on the load, so reason and notes are there even when the
 * warehouses can't be fetched. An update sends just those two with the code; date, direction and
 * lines stay as stored.
 */
export const storedAdjustment = (stock: StockAdjustment): StockDesign => ({
  kind: 'STOCK_ADJUSTMENT',
  start: { date: storedDay(stock.adjustmentDate), direction: stock.adjustmentType, reason: stock.adjustmentReason ?? undefined, notes: stock.notes ?? '' },
  load: fromAllStock(({ warehouses }) => {
    const warehouse = withCode(warehouses, stock.warehouseCode);
    // The direction is stored once on the adjustment, so it is copied to each line here.
    return { warehouse, lines: (stock.stockAdjustmentItems ?? []).map((item) => storedLine(item, warehouse, { stockType: stock.adjustmentType })) };
  }),
  requestFor:
    ({ reason, notes }) =>
    (client) =>
      client.updateStockAdjustment({ reason, notes, code: stock.code }),
});

// Transfers

/** A source with a single counterpart sets the destination. Scanned products stay at every source. */
export function fromSource(values: StockValues, source: WarehouseStock, scanned?: ScannedProduct[]): Partial<StockValues> {
  // With two warehouses, choosing one as the source leaves a single other, which becomes the
  // destination. With three, two are left and the destination is cleared.
  const others = values.warehouses.filter(({ code }) => code !== source.code);
  // The lines come last because inWarehouse resets them to an empty list. A source without stock
  // figures gets one blank line, even when products were scanned.
  return {
    ...inWarehouse(values, source),
    ...toDestination(values, others.length === 1 ? others[0] : undefined),
    lines: scanned && source.productAvailableQuantity ? scannedLines(scanned, values.products, source) : [newLine()],
  };
}

export const newTransfer = (scanned?: ScannedProduct[]): StockDesign => ({
  kind: 'STOCK_TRANSFER',
  load: fromAllStock((values) => {
    // Without scanned products, or when their warehouse is not in the list, no source is set and
    // the user chooses it.
    const source = scanned && homeOf(values.warehouses, scanned);
    return source ? fromSource(values, source, scanned) : {};
  }, 2),
  faultOf: transferFault,
  requestFor: (values) => (client) => client.createStockTransfer(transferBody(values)),
});

export const storedTransfer = (stock: StockTransfer): StockDesign => ({
  kind: 'STOCK_TRANSFER',
  start: { date: storedDay(stock.transferDate), notes: stock.notes ?? '' },
  load: fromAllStock(({ warehouses }) => {
    // A record without items gives no lines, and the lookup of its first item below then yields
    // undefined instead of throwing.
    const items = stock.stockTransferItems ?? [];
    // The warehouse codes are read from the transfer itself if it has at least one of them,
    // otherwise from its first item. Both ends come from the same place and are not mixed.
    const ends = stock.srcWarehouseCode || stock.destWarehouseCode ? stock : items[0]?.stockTransferWarehouseInventoryData;
    const warehouse = withCode(warehouses, ends?.srcWarehouseCode);
    return { warehouse, destination: withCode(warehouses, ends?.destWarehouseCode), lines: items.map((item) => storedLine(item, warehouse)) };
  }, 2),
  faultOf: notesFault,
  // A stored transfer sends back just its notes and code, which is why notesFault is enough as its
  // check.
  requestFor:
    ({ notes }) =>
    (client) =>
      client.updateStockTransfer({ notes, code: stock.code }),
});

// Audits

export function auditIn(warehouse: WarehouseStock, presenter: StockManagementPresenter, change: ChangeValues, scanned?: ScannedProduct[]) {
  // Items and lines are cleared before the request, so that products of the former warehouse can't
  // be counted under the new one while the answer is on its way.
  change({ warehouse, items: [], lines: [] });
  presenter.getWarehouseAndProductsCycleCount(warehouse, (stocked, products) => {
    // A missing warehouse is reported. One that comes without stock figures changes nothing
    // further, so the form stays without items and lines.
    if (!stocked) alert(strings('stock_empty_warehouse'));
    else if (stocked.productAvailableQuantity)
      change((values) => ({ ...inWarehouse({ ...values, products }, stocked), lines: scanned ? scannedLines(scanned, products, stocked) : [newLine()] }));
  });
}

export const newAudit = (scanned?: ScannedProduct[]): StockDesign => ({
  kind: 'INVENTORY_AUDIT',
  // close is not taken here, as an audit needs no minimum number of warehouses.
  load: (presenter, fill) =>
    presenter.getWarehouses((warehouses) => {
      // The list is filled in before the products are requested, so a warehouse can be chosen
      // while they load.
      fill({ warehouses });
      // The first warehouse in the list is used when nothing was scanned or when homeOf finds
      // none.
      const warehouse = (scanned && homeOf(warehouses, scanned)) ?? warehouses[0];
      if (warehouse) auditIn(warehouse, presenter, fill, scanned);
    }),
  faultOf: auditFault,
  requestFor: (values) => async (client) => {
    // One moment serves both the valuation and the body, so the prices and the booked date can't
    // fall on different days around midnight.
    const now = new Date();
    const valued = await atNewestValue(values, now, client);
    return valued.success ? client.createInventoryAudit(auditBody(valued.data, now)) : valued;
  },
});

export const storedAudit = (stock: AuditRow): StockDesign => ({
  kind: 'INVENTORY_AUDIT',
  // The details and the warehouses are fetched one after the other and filled in together. There
  // is no requestFor, so this design offers nothing to send.
  load: (presenter, fill) =>
    presenter.getAuditDetails(stock.audit_code, ({ warehouseCode, stockAdjustmentItems }) => {
      // No warehouse is passed, because the quantity to show is the one recorded at the audit and
      // not today's. The extra fields override what storedLine sets: a physical count of 0 stays
      // "0" here, where storedCount would make it empty.
      const lines = (stockAdjustmentItems ?? []).map((item) =>
        storedLine(item, undefined, {
          availableQuantity: roundQuantity(toAmount(item.actualSystemQty)),
          physicalCount: String(item.physicalQty ?? ''),
          stockType: item.adjustmentType,
          reason: findReason(item.adjustmentReason)?.value ?? AUDIT_REASON,
          notes: item.notes ?? '',
        }),
      );
      presenter.getWarehouses((warehouses) => fill({ warehouse: withCode(warehouses, warehouseCode), lines }));
    }),
});
