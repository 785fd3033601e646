/*
 * Answers the HTTP calls about stock for the organisation of the caller. Handlers build a new
 * StockRecords for the caller's tenant and pass the body to its adjust, transfer or audit, so
 * whatever lasts between calls is in the shared records. The three searches go through listed,
 * which filters rows by day and then cuts out a page. The product, warehouse and valuation calls
 * read the products, the ledger and the unit costs.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { turned } from '../engines/days';
import { productsOf } from '../engines/products';
import { Purchases } from '../engines/purchases';
import { pageOf, select } from '../engines/query';
import { found } from '../engines/refusal';
import { type Adjustment, type Audit, StockRecords, type Transfer } from '../engines/stockRecords';
import { UnitCosts } from '../engines/stockValues';
import { warehousesOf } from '../engines/warehouses';

/** The stock service: adjustments, transfers and audits, and what their forms ask. */
export const stockService: Service = (api, { records }) => {
  const root = '/v1/stock';
  const stockFor = (c: ApiContext) => new StockRecords(records, c.var.caller.tenantId);
  const products = (c: ApiContext) => productsOf(records, c.var.caller.tenantId).rows;
  // Products without the inventory flag are left out of the warehouse quantities and the
  // valuation, while the brief list has them too.
  const stocked = (c: ApiContext) => products(c).filter(({ inventory }) => inventory);

  api.get(`${root}/stockAdjustments/search`, (c) => c.json(listed(c, stockFor(c).adjustments.rows, (row) => row.adjustmentDate)));

  api.get(`${root}/stockTransfers/search`, (c) => c.json(listed(c, stockFor(c).transfers.rows, (row) => row.transferDate)));

  api.get(`${root}/stockAdjustmentsAudit/search`, (c) => {
    // The fields are renamed before listed runs, so its date function has to read adjustment_date
    // and not adjustmentDate.
    const rows = stockFor(c).audits.rows.map(({ code, adjustmentDate }) => ({ audit_code: code, adjustment_date: adjustmentDate }));
    return c.json(listed(c, rows, (row) => row.adjustment_date));
  });

  api.get(`${root}/stockAdjustmentsAudit/:code`, (c) => c.json(found(stockFor(c).audits.find(c.req.param('code')), 'This audit does not exist.')));

  api.get(`${root}/products/brief`, (c) => {
    const briefs = products(c).map(({ id, productId, name, type, barcode, advancedTracking, documentSequenceCode }) => {
      return { id, pid: productId, name, type, barcode, advancedTracking, documentSequenceCode };
    });
    return c.json(select(briefs, { search: c.req.query('search') }));
  });

  api.get(`${root}/warehouse-products`, (c) => {
    const { ledger } = stockFor(c);
    const active = warehousesOf(records, c.var.caller.tenantId).rows.filter((warehouse) => warehouse.active);
    // Gives one warehouse's quantities keyed by product code, so a stocked product has an entry
    // even when its quantity is zero.
    const held = (code: string) => Object.fromEntries(stocked(c).map(({ productId }) => [productId, ledger.quantity(productId, code)]));
    return c.json({ warehouses: active.toReversed().map(({ id, code }) => ({ id, code, productAvailableQuantity: held(code) })) });
  });

  api.get(`${root}/valuation`, (c) => {
    const { tenantId } = c.var.caller;
    // As the books value what leaves.
    const costs = new UnitCosts(records, tenantId, new Purchases(records, tenantId));
    // toFixed gives a string and Number turns it back, so a cost of 12.346 is sent as the number
    // 12.35.
    return c.json(stocked(c).map(({ productId }) => ({ productCode: productId, unitPrice: Number(costs.of(productId).toFixed(2)) })));
  });

  api.post(`${root}/stockAdjustments`, (c) => c.json(stockFor(c).adjust(bodyOf<Adjustment>(c))));

  api.put(`${root}/stockAdjustments`, (c) => {
    const { code, reason, notes } = bodyOf<Record<string, string>>(c);
    // Of the body, the reason and the notes alone are written; what was moved and when stays as
    // booked. Both are assigned, so one left out of the body becomes undefined.
    return c.json(Object.assign(found(stockFor(c).adjustments.find(code), 'This adjustment does not exist.'), { adjustmentReason: reason, notes }));
  });

  api.post(`${root}/stockTransfers`, (c) => c.json(stockFor(c).transfer(bodyOf<Transfer>(c))));

  api.put(`${root}/stockTransfers`, (c) => {
    const { code, notes } = bodyOf<Record<string, string>>(c);
    return c.json(Object.assign(found(stockFor(c).transfers.find(code), 'This transfer does not exist.'), { notes }));
  });

  api.post(`${root}/stockAdjustmentsAudit`, (c) => c.json(stockFor(c).audit(bodyOf<Audit>(c))));
};

/** A range includes both of its ends. */
function listed<Row>(c: ApiContext, rows: Row[], dateOf: (row: Row) => string) {
  const { fromDate, toDate } = c.req.query();
  // Days are compared as strings, so turned must bring the asked dates into the same form as the
  // rows' dates. A missing bound leaves that side open. Rows are cut to their first ten characters
  // beforehand, or a time after the last day would put that row beyond toDate.
  const isWithin = (day: string) => (!fromDate || day >= turned(fromDate)) && (!toDate || day <= turned(toDate));
  return pageOf(
    rows.filter((row) => isWithin(dateOf(row).slice(0, 10))),
    c.req.query(),
  );
}
