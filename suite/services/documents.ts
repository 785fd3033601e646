/*
 * Gives every kind of document in documentKinds the same routes for listing, reporting, reading,
 * creating, updating and deleting. The Documents engine, built per request for the caller's
 * tenant, does the work, and the kind held by the loop tells it what to handle. A few reports on
 * invoices follow after the loop. The shape of an answer varies by kind and route: some are
 * wrapped in content, others are bare.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { type DocumentKindName, documentKinds, type SentDocument } from '../engines/documentKinds';
import { listDocuments, summarise, topProducts } from '../engines/documentReports';
import { linksTo } from '../engines/documentStates';
import { Documents } from '../engines/documents';
import { productsOf } from '../engines/products';
import { pageOf } from '../engines/query';

/** Quotations, sales orders, invoices, purchase orders and bills. */
export const documentsService: Service = (api, { records }) => {
  const documentsFor = (c: ApiContext) => new Documents(records, c.var.caller.tenantId);

  for (const kind of Object.keys(documentKinds) as DocumentKindName[]) {
    const path = `/v1/${documentKinds[kind].path}`;
    // The id must be digits, so a path with a word in its place does not match.
    const one = `${path}/:id{[0-9]+}` as const;

    api.get(path, (c) => c.json(pageOf(listDocuments(documentsFor(c), kind, c.req.query()), c.req.query())));

    api.get(`${path}/report/overview`, (c) => {
      const { interval, contactCode } = c.req.query();
      // A contactCode that arrives as the text "null" means no contact, so the summary is not
      // narrowed to one.
      return c.json(summarise(documentsFor(c), kind, interval === 'DAY', contactCode === 'null' ? undefined : contactCode));
    });

    api.get(`${path}/code/:code/details`, (c) => {
      const documents = documentsFor(c);
      return c.json(documents.details(documents.get(kind, c.req.param('code'))));
    });

    api.post(path, (c) => {
      const documents = documentsFor(c);
      const created = documents.details(documents.create(kind, bodyOf<SentDocument>(c)));
      // The wrapping depends on the request: a body with openingInvoice set gets its document
      // inside content.
      return c.json(bodyOf(c).openingInvoice ? { content: created } : created);
    });

    api.put(one, (c) => {
      const documents = documentsFor(c);
      const updated = documents.details(documents.update(kind, c.req.param('id'), bodyOf<SentDocument>(c)));
      // Sales documents go back bare and purchase documents inside content, so a caller must know
      // the side.
      return c.json(documentKinds[kind].isSale ? updated : { content: updated });
    });

    api.delete(one, (c) => {
      const documents = documentsFor(c);
      return c.json({ content: documents.listed(documents.remove(kind, c.req.param('id'))) });
    });
  }

  // Both linked routes answer with an empty list when linksTo yields nothing.
  api.get('/v1/invoices/sales/linked-quotation/:code', (c) => c.json(linksTo(documentsFor(c).madeFrom(c.req.param('code')), 'SALES_INVOICE') ?? []));

  api.get('/v1/invoices/purchase/linked-order/:code', (c) => c.json(linksTo(documentsFor(c).madeFrom(c.req.param('code')), 'PURCHASE_INVOICE') ?? []));

  api.get('/v1/invoices/sales/report/top-products', (c) => {
    const { measure, tenure } = c.req.query();
    const nameOf = (productCode: string) => productsOf(records, c.var.caller.tenantId).find(productCode)?.name;
    // A measure other than VOLUME ranks by sale. The name comes through a callback and is
    // undefined for a product that is no longer found.
    return c.json(topProducts(documentsFor(c), measure === 'VOLUME' ? 'volume' : 'sale', tenure === 'MONTH', nameOf));
  });
};
