/*
 * Lists, adds and deletes deductee types and TDS rates for the caller's organisation, replaces
 * rates, and finds the rate that applies to a document. Both lists go through page, which searches
 * and then cuts. The calls that change or delete carry their keys in the body and not in the path:
 * type names for deductees, ids for rates.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { deducteeTypesOf, type TdsRate, tdsRatesOf } from '../engines/contacts';
import { pageOf, select } from '../engines/query';
import { found, Refusal } from '../engines/refusal';

/** India's tax deducted at source: the types of deductees and the rates. Both are always active. */
export const tdsService: Service = (api, { records }) => {
  const types = (c: ApiContext) => deducteeTypesOf(records, c.var.caller.tenantId);
  const rates = (c: ApiContext) => tdsRatesOf(records, c.var.caller.tenantId);
  // Just the search goes to select; the whole query goes to pageOf for the paging.
  const page = (c: ApiContext, rows: object[]) => c.json(pageOf(select(rows, { search: c.req.query('search') }), c.req.query()));

  api.get('/v1/contacts/tds-deductee', (c) => page(c, types(c).rows));

  api.post('/v1/contacts/tds-deductee', (c) => {
    const { code, type } = bodyOf<{ code?: string; type?: string }>(c);
    if (!code?.trim() || !type?.trim()) throw new Refusal(400, 'A deductee type needs a name and a code.');
    // Either match is enough, so a new name with a code in use is refused, and so is a new code
    // with a name in use.
    if (types(c).rows.some((other) => other.code === code || other.type === type))
      throw new Refusal(400, 'A deductee type with this name or code exists already.');
    return c.json(types(c).add({ code, type }));
  });

  api.delete('/v1/contacts/tds-deductee', (c) => {
    // The body lists type names, not codes or ids. The rows are replaced by a filtered list, and a
    // name that matches nothing is passed over.
    types(c).rows = types(c).rows.filter(({ type }) => !bodyOf<string[]>(c).includes(type));
    return c.json({});
  });

  api.get('/v1/contacts/tds-rate', (c) => page(c, rates(c).rows));

  api.post('/v1/contacts/tds-rate', (c) => c.json(rates(c).add(bodyOf<TdsRate>(c))));

  api.put('/v1/contacts/tds-rate', (c) => {
    const rate = bodyOf<TdsRate & { id: number }>(c);
    return c.json(found(rates(c).replace(rate.id, rate), 'This rate does not exist.'));
  });

  api.delete('/v1/contacts/tds-rate', (c) => {
    for (const id of bodyOf<number[]>(c)) rates(c).remove(id);
    return c.json({});
  });

  api.get('/v1/contacts/tds-rate-detail', (c) => {
    const { natureOfPayment, deducteeType, resident, documentDate } = c.req.query();
    // Query values are strings, so the rate's resident is turned into one before it is compared;
    // true then equals 'true'.
    const alike = rates(c).rows.filter(
      (rate) => rate.natureOfPayment === natureOfPayment && rate.deducteeType === deducteeType && String(rate.resident) === resident,
    );
    // Keeps the rates that had begun by the document's date and takes the latest. With rates from
    // 2023-04-01 and 2024-04-01, a document of 2023-09-15 gets the first. Without a date there is
    // no such limit and the latest of them all is taken.
    const [newest] = select(alike, { query: documentDate && `applicableFromDate<=${documentDate}`, sort: 'applicableFromDate', sortDir: 'desc' });
    // No fitting rate is answered with an empty object, not with a refusal.
    return c.json(newest ?? {});
  });
};
