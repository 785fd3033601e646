/*
 * Registers routes for the codes that goods and services are taxed under and for the natures of
 * payment. The tariff and service lists come from the shared standard table and are read only
 * here. The hsn and sac lists put the organisation's own rows before the standard ones, and just
 * the own rows can be added, changed or deleted. Handlers look up the caller's rows by tenant on
 * each request, so no organisation's codes are held between calls.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { pageOf, select } from '../engines/query';
import { found, Refusal } from '../engines/refusal';
import { type NatureOfPayment, naturesOfPaymentOf, ownCodesOf, standardCodes, type TaxCode } from '../reference/productCodes';

/** What the tax offices of India and Malaysia sort products and payments by. */
export const productCodesService: Service = (api, { records }) => {
  const done = { status: 200 };

  const page = (c: ApiContext, codes: TaxCode[]) => {
    // A missing search becomes '', which every string includes, so all codes stay.
    const searched = c.req.query('search')?.toLowerCase() ?? '';
    const matching = codes.filter(({ code, description }) => `${code} ${description}`.toLowerCase().includes(searched));
    return c.json(pageOf(matching, c.req.query()));
  };

  for (const kind of ['tariff', 'service'] as const) api.get(`/v1/products/${kind}`, (c) => page(c, standardCodes[kind]));

  for (const kind of ['hsn', 'sac'] as const) {
    const own = (c: ApiContext) => ownCodesOf(records, c.var.caller.tenantId, kind);
    const all = (c: ApiContext) => [...own(c).rows, ...standardCodes[kind]];
    // Searches the own rows alone, so a standard code and an unknown one meet the same refusal.
    const named = (c: ApiContext) =>
      found(
        own(c).rows.find(({ code }) => code === c.req.param('code')),
        'Only your own codes can be changed.',
      );

    api.get(`/v1/products/${kind}`, (c) => page(c, all(c)));

    api.post(`/v1/products/${kind}`, (c) => {
      const { code, description, gstRate } = bodyOf<TaxCode>(c);
      if (!code || !description) throw new Refusal(400, 'A code needs its digits and a description.');
      // The check covers standard codes too, since page shows both sets as one list.
      if (all(c).some((known) => known.code === code)) throw new Refusal(400, `The code ${code} exists already.`);
      return c.json(own(c).add({ code, description, gstRate, tenantId: c.var.caller.tenantId }));
    });

    api.put(`/v1/products/${kind}/:code`, (c) => {
      const { description, gstRate } = bodyOf<TaxCode>(c);
      // Changes the stored row in place; a code sent in the body is ignored, because the path
      // names the row.
      return c.json(Object.assign(named(c), { description, gstRate }));
    });

    api.delete(`/v1/products/${kind}/:code`, (c) => {
      // Looked up first, so a code that isn't the caller's is refused before the rows are
      // replaced.
      const gone = named(c);
      own(c).rows = own(c).rows.filter((row) => row !== gone);
      return c.json(done);
    });
  }

  const natures = (c: ApiContext) => naturesOfPaymentOf(records, c.var.caller.tenantId);

  api.get('/v1/products/tds-nature-of-payment', (c) => c.json(pageOf(select(natures(c).rows, c.req.query()), c.req.query())));

  api.post('/v1/products/tds-nature-of-payment', (c) => {
    const { sectionCode, natureOfPayment } = bodyOf<NatureOfPayment>(c);
    if (!sectionCode || !natureOfPayment) throw new Refusal(400, 'A nature of payment needs its section and its name.');
    // The name alone must be unique; one section may hold several natures.
    if (natures(c).rows.some((known) => known.natureOfPayment === natureOfPayment)) throw new Refusal(400, 'This nature of payment exists already.');
    return c.json(natures(c).add({ sectionCode, natureOfPayment, status: 'ACTIVE' }));
  });

  api.delete('/v1/products/tds-nature-of-payment', (c) => {
    for (const id of bodyOf<number[]>(c)) natures(c).remove(id);
    return c.json(done);
  });
};
