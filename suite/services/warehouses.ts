/*
 * Keeps the warehouses of the caller's organisation and reports what they hold. The warehouses are
 * rows in the records, while quantities are asked of a Ledger built for the call and are not
 * stored on the warehouse. withStock adds quantities by product, and withPlaces adds those by row,
 * rack and bin on top. Changes and deletions keep the primary warehouse active and in place.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { Ledger, leftIn } from '../engines/ledger';
import { productsOf } from '../engines/products';
import { pageOf, readConditions, select } from '../engines/query';
import { Refusal } from '../engines/refusal';
import type { Row } from '../engines/store';
import { saveWarehouse, type Warehouse, warehouseIn, warehousesOf } from '../engines/warehouses';

interface StockQuestion {
  productCodes?: string[];
  warehouseCodes?: string[];
  page?: number;
  limit?: number;
}

/** The warehouses, and what the ledger says that they hold. */
export const warehousesService: Service = (api, { records }) => {
  const root = '/v1/inventories/warehouses';
  const ledgerFor = (c: ApiContext) => new Ledger(records, c.var.caller.tenantId);
  // toReversed makes a new array, so the order of the stored rows is left alone; reverse would
  // turn them round at each call.
  const oldestFirst = (c: ApiContext) => warehousesOf(records, c.var.caller.tenantId).rows.toReversed();
  const active = (c: ApiContext) => oldestFirst(c).filter((warehouse) => warehouse.active);
  const named = (c: ApiContext) => warehouseIn(records, c.var.caller.tenantId, c.req.param('id'));
  // flatMap filters and maps in one step: an empty list adds nothing, so the codes of products
  // without inventory drop out.
  const stocked = (c: ApiContext) => productsOf(records, c.var.caller.tenantId).rows.flatMap(({ inventory, productId }) => (inventory ? productId : []));

  const withStock = (ledger: Ledger, warehouse: Row<Warehouse>, productCodes: string[]) => ({
    ...warehouse,
    productAvailableQuantity: Object.fromEntries(productCodes.map((code) => [code, ledger.quantity(code, warehouse.code)])),
    productReservedQuantity: Object.fromEntries(productCodes.map((code) => [code, ledger.reserved(code, warehouse.code)])),
  });

  // Holdings of the given products are added up by place, whatever the product: 4 of one and 3 of
  // another in the same bin give one entry of 7.
  const withPlaces = (ledger: Ledger, warehouse: Row<Warehouse>, productCodes: string[]) => {
    const places = [warehouse.warehouseRowInfos, warehouse.warehouseRackInfos, warehouse.warehouseBinInfos].flatMap((level) => level ?? []);
    // Rows, racks and bins are searched as one list, and the first place with the code gives the
    // name. A missing or unknown code gives null.
    const nameOf = (code?: string | null) => places.find((place) => place.code === code)?.name ?? null;
    const stockedAt = new Map<string, { availableQuantity: number }>();
    for (const { rowCode, rackCode, binCode, quantity } of productCodes.flatMap((code) => ledger.holdingsOf(code, warehouse.code))) {
      // join writes null and undefined as nothing, so stock without a row, rack or bin gets an
      // empty key. It is left out of the places below but still counts in the warehouse's
      // quantities.
      const key = [rowCode, rackCode, binCode].join('');
      const place = { rowCode, rackCode, binCode, rowName: nameOf(rowCode), rackName: nameOf(rackCode), binName: nameOf(binCode) };
      if (key) stockedAt.set(key, { ...place, availableQuantity: quantity + (stockedAt.get(key)?.availableQuantity ?? 0) });
    }
    return { ...withStock(ledger, warehouse, productCodes), rowRackBinProductAvailableQuantityDtos: [...stockedAt.values()] };
  };

  api.get(root, (c) => c.json(oldestFirst(c)));

  api.get(`${root}/search`, (c) => c.json(pageOf(select(oldestFirst(c), c.req.query()), c.req.query())));

  api.post(root, (c) => c.json(saveWarehouse(records, c.var.caller.tenantId, bodyOf<Warehouse>(c))));

  api.put(`${root}/:id`, (c) => c.json(saveWarehouse(records, c.var.caller.tenantId, bodyOf<Warehouse>(c), c.req.param('id'))));

  api.patch(`${root}/:id`, (c) => {
    const warehouse = named(c);
    const { active, primary } = c.req.query();
    // A warehouse must already be active to become the primary one, and the primary one cannot be
    // switched off; another has to take its place first.
    if (primary === 'true' ? !warehouse.active : active === 'false' && warehouse.primary) throw new Refusal(400, 'The primary warehouse must be active.');
    // The query holds text, in which 'false' is truthy, so the value is compared and not used as
    // it is. Without the parameter the state stays.
    if (active) warehouse.active = active === 'true';
    // Making one warehouse primary clears the mark on the others in the same pass. The test is for
    // the same object, so it relies on named giving the very row that is in the list.
    if (primary === 'true') for (const other of oldestFirst(c)) other.primary = other === warehouse;
    return c.json(warehouse);
  });

  api.delete(`${root}/:id`, (c) => {
    const { id, code, primary } = named(c);
    if (primary) throw new Refusal(400, 'The primary warehouse cannot be deleted.');
    // A quantity below zero counts as stock here too, since anything but zero stops the deletion.
    if (stocked(c).some((product) => ledgerFor(c).quantity(product, code))) throw new Refusal(400, 'This warehouse still holds stock.');
    warehousesOf(records, c.var.caller.tenantId).remove(id);
    return c.json({ status: 200 });
  });

  api.get(`${root}/warehouse-products`, (c) => c.json({ warehouses: active(c).map((warehouse) => withPlaces(ledgerFor(c), warehouse, stocked(c))) }));

  api.post(`${root}/warehouse-products`, (c) => {
    // Filtering the stocked codes by the body, and not the other way round, drops codes that are
    // unknown or not kept in stock.
    const productCodes = stocked(c).filter((code) => bodyOf<string[]>(c).includes(code));
    return c.json({ warehouses: active(c).map((warehouse) => withPlaces(ledgerFor(c), warehouse, productCodes)) });
  });

  api.post('/v1/products/inventories/warehouses/warehouse-products/search', (c) => {
    const { productCodes, warehouseCodes, page, limit } = bodyOf<StockQuestion>(c);
    const ledger = ledgerFor(c);
    // An empty or missing list of codes means no limit, for warehouses and products alike.
    // Inactive warehouses stay out even when asked for by code.
    const holding = active(c)
      .filter(({ code }) => !warehouseCodes?.length || warehouseCodes.includes(code))
      .flatMap((warehouse) => {
        // A warehouse is listed with just the products of which it has a quantity other than zero,
        // and is dropped when none is left.
        const held = (productCodes?.length ? productCodes : stocked(c)).filter((code) => ledger.quantity(code, warehouse.code));
        return held.length ? withStock(ledger, warehouse, held) : [];
      });
    return c.json(pageOf(holding, { page: String(page), limit: String(limit) }));
  });

  api.get(`${root}/warehouse-products-code-advanced-track`, (c) =>
    c.json(
      active(c).map(({ code, name }) => {
        const entries = ledgerFor(c).entriesOf(c.req.query('productCode') ?? '', code);
        // Entries with nothing left are filtered out, and batchSize tells what is left of an
        // entry, not what first came in.
        return { code, name, advancedTrackingMeta: entries.filter(leftIn).map((entry) => ({ ...entry, batchSize: leftIn(entry), batchSizeFulfilled: 0 })) };
      }),
    ),
  );

  api.get('/v1/inventories/advanced-tracking/search', (c) => {
    // The product code is not a parameter of its own but a condition inside the query text, so it
    // has to be read out of there.
    const productCode = readConditions(c.req.query('query')).find(({ name }) => name === 'productVariantCode')?.value ?? '';
    const entries = ledgerFor(c).entriesOf(productCode);
    return c.json(pageOf(entries, c.req.query()));
  });
};
