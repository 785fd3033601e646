/*
 * Records, shows and removes returns of goods for the sales and the purchase side. A return starts
 * from an existing document: the handler fetches it by type and code, then passes it to a Returns
 * engine made for the tenant and the side.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import type { DocumentKindName } from '../engines/documentKinds';
import { Documents } from '../engines/documents';
import { type ReturnKind, Returns, returnKinds } from '../engines/returns';

/** Goods that come back from customers, and goods that go back to vendors. */
export const returnsService: Service = (api, { records }) => {
  const returns = (c: ApiContext, kind: ReturnKind) => new Returns(records, c.var.caller.tenantId, kind);
  const source = (c: ApiContext, type?: string, code?: string) => new Documents(records, c.var.caller.tenantId).get(type as DocumentKindName, code);
  const asked = (c: ApiContext) => source(c, c.req.query('documentType'), c.req.query('documentCode'));

  for (const kind of ['sales', 'purchase'] as const) {
    const path = `/v1/returns/${kind}`;

    api.get(`${path}/details`, (c) => c.json(returns(c, kind).of(asked(c))));

    api.post(path, (c) => {
      const sent = bodyOf<{ linkedDocuments?: { documentType?: string; documentCode?: string }[] }>(c);
      // Only the first linked document is used, even if several are sent.
      const [linked] = sent.linkedDocuments ?? [];
      const { id, code } = returns(c, kind).add(source(c, linked?.documentType, linked?.documentCode), sent);
      // The code goes out under the key that returnKinds sets for this side, the same key by which
      // the delete route reads it back.
      return c.json({ id, [returnKinds[kind].codeKey]: code });
    });

    api.delete(path, (c) => {
      returns(c, kind).remove(c.req.query(returnKinds[kind].codeKey));
      return c.json({ status: 200 });
    });
  }

  api.post('/v1/inventories/advanced-tracking/document/salesreturn', (c) =>
    c.json(returns(c, 'sales').tracking(source(c, c.req.query('document_type'), c.req.query('document_code')))),
  );

  api.get('/v1/inventories/purchase-return/details', (c) => c.json(returns(c, 'purchase').tracking(asked(c))));
};
