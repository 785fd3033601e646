/*
 * Serves the product catalogue: search, editing, deletion, price lists and assembly. Handlers
 * build a Products engine for the caller's tenant, and rows mostly pass through its shown method
 * before they are sent. Batch routes take a bare array of ids or codes as their body and pick the
 * matching rows from it. Prices and assembly go further, to the listPrices collection and to the
 * stock ledger that the Products engine carries.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { Documents } from '../engines/documents';
import { type Product, Products, type SentProduct } from '../engines/products';
import { pageOf, select } from '../engines/query';
import type { Row } from '../engines/store';
import { warehouseIn } from '../engines/warehouses';

/** A price of a list, for everybody or for one contact. A new organisation has none. */
export interface ListPrice {
  productId: string;
  type: 'BUY' | 'SELL';
  price: number;
  /**
   * Without it the price holds for every contact.
   */
  contactCode?: string;
  /** "YYYY-MM-DD", the last day. */
  validTill?: string;
}

interface PriceQuestion {
  contactCode?: string;
  type: string;
  /** "DD-MM-YYYY" */
  documentDate: string;
  /** Units of the document's currency for one of the organisation's, in which the lists are kept. */
  exchangeRate?: number;
  priceListPricingItems: { productId: string; quantity: number }[];
}

/** "SALES,BOTH" asks for what is sold. A product that names no side is traded on both. */
function tradedAs(c: ApiContext) {
  // With "SALES,BOTH" a product without a side counts as BOTH and passes; with "SALES" alone it
  // drops out. No parameter lets every product through.
  const sides = c.req.query('productTransactionType')?.split(',');
  return ({ productTransactionType }: Product) => !sides || sides.includes(productTransactionType ?? 'BOTH');
}

export const productsService: Service = (api, { records }) => {
  const productsFor = (c: ApiContext) => new Products(records, c.var.caller.tenantId);
  const shown = (c: ApiContext, rows: Row<Product>[]) => rows.map((row) => productsFor(c).shown(row));
  // Filters the stored rows by the body's list, so the answer keeps the store's order, and values
  // that match no row vanish without an error.
  const asked = (c: ApiContext, key: 'productId' | 'documentSequenceCode') => productsFor(c).rows.filter((row) => bodyOf<string[]>(c).includes(row[key]));

  api.get('/v1/products', (c) => {
    // Search and barcode are taken out here because they are handled below; the rest of the query
    // goes on to select and pageOf.
    const { search = '', barcode, ...question } = c.req.query();
    // One matching text is enough, whatever the case of its letters. An empty search matches any
    // text that is present.
    const mentions = (product: Product) =>
      [product.name, product.documentSequenceCode, product.description, product.barcode].some((text) => text?.toLowerCase().includes(search.toLowerCase()));
    const rows = select(productsFor(c).rows, question, { pid: 'productId' })
      .filter((product) => mentions(product) && (barcode === undefined || product.barcode === barcode))
      .filter(tradedAs(c));
    // Paging comes after all filters, so it works on the final matches, and shown runs for the
    // rows of one page only.
    const page = pageOf(rows, question);
    return c.json({ ...page, content: shown(c, page.content) });
  });

  api.get('/v1/products/barcode-generate', (c) => {
    // The whole barcode must match, not a part of it. Without a search value nothing is found,
    // because an empty barcode is ruled out first.
    const carrying = productsFor(c).rows.filter(({ active, barcode }) => active && barcode && barcode === c.req.query('search'));
    return c.json(shown(c, carrying.filter(tradedAs(c))));
  });

  api.post('/v1/products', (c) => c.json(productsFor(c).shown(productsFor(c).create(bodyOf<SentProduct>(c)))));

  // The id must be digits. Without that pattern, this earlier route would also catch the PUT to
  // "activate" below.
  api.put('/v1/products/:id{[0-9]+}', (c) => c.json(productsFor(c).shown(productsFor(c).update(c.req.param('id'), bodyOf<SentProduct>(c)))));

  api.delete('/v1/products', (c) => {
    const ids = bodyOf<number[]>(c);
    // Ids that remove turns down are reported, not raised: if 2 of [1, 2, 3] is turned down,
    // success is [1, 3] and failure is [2].
    const success = ids.filter((id) => productsFor(c).remove(id));
    return c.json({ success, failure: ids.filter((id) => !success.includes(id)) });
  });

  api.put('/v1/products/activate', (c) => {
    // Only the exact text "true" activates; any other status, or none, deactivates.
    for (const product of asked(c, 'productId')) product.active = c.req.query('status') === 'true';
    return c.json({ status: 200 });
  });

  api.get('/v1/products/is-used', (c) => c.json(productsFor(c).isUsed(productsFor(c).get(Number(c.req.query('productId'))))));

  for (const path of ['details', 'code/details']) {
    // Both paths give the same answer, with the product's id repeated as pid.
    api.post(`/v1/products/${path}`, (c) => c.json(shown(c, asked(c, 'productId')).map((product) => ({ ...product, pid: product.productId }))));
  }

  api.post('/v1/products/doc-seq-codes', (c) => c.json(shown(c, asked(c, 'documentSequenceCode'))));

  api.post('/v1/products/productshortinfo', (c) =>
    c.json(
      bodyOf<{ productCode: string }[]>(c).map(({ productCode }) => {
        const { productId: pid, name, documentSequenceCode, type, advancedTracking, purchasePrice, inventory } = productsFor(c).get(productCode);
        // The product's own warehouse code goes through warehouseIn, so the answer carries the
        // code of the row found there.
        const { code: warehouseCode } = warehouseIn(records, c.var.caller.tenantId, inventory?.warehouseCode);
        return { pid, name, documentSequenceCode, type, advancedTracking, inventoryPrice: purchasePrice ?? 0, warehouseCode };
      }),
    ),
  );

  api.post('/v1/products/price-list/document-prices', (c) => {
    const { contactCode, type, documentDate, exchangeRate, priceListPricingItems = [] } = bodyOf<PriceQuestion>(c);
    const documents = new Documents(records, c.var.caller.tenantId);
    // Turns "05-03-2025" into "2025-03-05". With the year first, comparing texts compares days, as
    // the validTill test below needs.
    const day = documentDate.split('-').reverse().join('-');
    // Keeps general prices and those of the asking contact, side by side; neither displaces the
    // other. A price still counts on its validTill day.
    const prices = records
      .collection<ListPrice>('listPrices', c.var.caller.tenantId)
      .rows.filter((listed) => listed.type === type && (!listed.contactCode || listed.contactCode === contactCode))
      .filter(({ validTill }) => !validTill || day <= validTill);
    // Each item asked for gets an entry, with an empty list where no price fits. A missing or zero
    // rate counts as 1; at a rate of 0.5, a listed 80 becomes 40 before rounding.
    return c.json(
      priceListPricingItems.map(({ productId, quantity }) => ({
        productId,
        quantity,
        priceListShortInfos: prices
          .filter((listed) => listed.productId === productId)
          .map(({ price }) => ({ price: documents.round(price * (exchangeRate || 1)) })),
      })),
    );
  });

  api.get('/v1/products/assemble/quantity', (c) => {
    const { productCode, warehouseCode } = c.req.query();
    const products = productsFor(c);
    return c.json(products.ledger.buildable(products.componentsOf(productCode), warehouseCode));
  });

  api.post('/v1/products/assemble', (c) => {
    // Query values arrive as text, so the quantity is turned into a number before the ledger gets
    // it.
    const { productCode = '', warehouseCode, quantity } = c.req.query();
    const products = productsFor(c);
    products.ledger.assemble(
      productCode,
      products.componentsOf(productCode),
      warehouseIn(records, c.var.caller.tenantId, warehouseCode).code,
      Number(quantity),
    );
    return c.json({ status: 200 });
  });
};
