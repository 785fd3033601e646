/*
 * Records goods that leave on sales documents and arrive on purchase documents, and lists and
 * deletes those records. Each record belongs to a document, so handlers first find the document
 * and then let the engine's goods part act on it. The sale and purchase sides share their code,
 * with small tables supplying the paths and names that differ.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { type DocumentKindName, documentKinds } from '../engines/documentKinds';
import { type Document, Documents, documentsOf } from '../engines/documents';
import { Ledger } from '../engines/ledger';
import { found, Refusal } from '../engines/refusal';

/** Where a record of each kind of document is deleted, and what the query calls the record and the document. */
const deletions: [kind: DocumentKindName, path: string, record: string, document: string][] = [
  ['QUOTATION', 'products/fulfillment/quotation', 'fulfillmentCode', 'quotationCode'],
  ['SALES_ORDER', 'invoices/salesorder/fulfillments', 'fulfillmentCode', 'salesOrderCode'],
  ['SALES_INVOICE', 'invoices/sales/fulfillments', 'fulfillmentCode', 'salesInvoiceCode'],
  ['PURCHASE_ORDER', 'products/goodsreceipt/receipt/order', 'goodsReceiptCode', 'purchaseOrderCode'],
  ['PURCHASE_INVOICE', 'invoices/purchase/purchase/receipt', 'goodsReceiptCode', 'purchaseInvoiceCode'],
];

/** Fulfilments and goods receipts. */
export const goodsRecordsService: Service = (api, { records }) => {
  const documentsFor = (c: ApiContext) => new Documents(records, c.var.caller.tenantId);

  // Collects the goods records of all documents that isMeant accepts, and refuses when there are
  // none.
  function listed(c: ApiContext, isMeant: (document: Document) => boolean) {
    const { goods } = documentsFor(c);
    const rows = documentsOf(records, c.var.caller.tenantId)
      .rows.filter(isMeant)
      .flatMap((document) => goods.counted(document));
    // An empty array would count as found, so it is turned into undefined first. The method shown
    // is passed without its object and must therefore not rely on this.
    return c.json(found(rows.length ? rows : undefined, 'No goods of this document have moved.').map(goods.shown));
  }

  for (const [path, isSale] of [
    ['fulfillment', true],
    ['goodsreceipt', false],
  ] as const) {
    api.post(`/v1/products/${path}`, (c) => {
      const sent = bodyOf<{ documentType: DocumentKindName; documentCode: string }>(c);
      const documents = documentsFor(c);
      const document = documents.get(sent.documentType, sent.documentCode);
      // The path fixes the side: a bill sent to fulfillment is refused, as is a draft on either
      // path.
      if (documentKinds[document.documentType].isSale !== isSale || document.draft) throw new Refusal(400, 'The goods of this document cannot be moved.');
      // Tests the document's whole family before add, so a refusal comes before any goods are
      // recorded.
      documents.refuseOnPickList(...documents.goods.familyOf(document));
      return c.json(documents.goods.shown(documents.goods.add(document, sent)));
    });
  }

  // The key may be either of the document's two codes, and purchase documents are left out even if
  // a code matches.
  api.get('/v1/products/fulfillment/documentCode/:key', (c) =>
    listed(
      c,
      ({ code, documentSequenceCode, documentType }) => documentKinds[documentType].isSale && [code, documentSequenceCode].includes(c.req.param('key')),
    ),
  );

  // Code and type must both match; the type is compared with the query's text as it stands.
  api.get('/v1/orders/purchase/receipt', (c) =>
    listed(c, ({ code, documentType }) => code === c.req.query('documentCode') && documentType === c.req.query('documentType')),
  );

  api.get('/v1/products/goodsreceipt/:code', (c) => listed(c, ({ code, documentType }) => !documentKinds[documentType].isSale && code === c.req.param('code')));

  // The last two entries name the query parameters to read: for QUOTATION the document comes from
  // quotationCode and the record from fulfillmentCode.
  for (const [kind, path, record, document] of deletions) {
    api.delete(`/v1/${path}`, (c) => {
      const documents = documentsFor(c);
      documents.goods.remove(documents.get(kind, c.req.query(document)), c.req.query(record));
      return c.json({ status: 200 });
    });
  }

  // Answers with a bare number, the count of ledger entries for the variant.
  api.get('/v1/inventories/advanced-tracking/serial-batch-count', (c) =>
    c.json(new Ledger(records, c.var.caller.tenantId).entriesOf(c.req.query('productVariantCode') ?? '').length),
  );
};
