/*
 * Keeps the TCS rates of an organisation and lists the natures of collection. The organisation
 * comes from the path and not from the caller's current tenant, so rates and checked both go
 * through tenantOf, which tests membership. Adding and replacing share the checks in checked.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { membershipOf } from '../engines/people';
import { found, Refusal } from '../engines/refusal';
import { type TcsRate, tcsNatures, tcsRatesOf } from '../engines/tcs';

const path = '/v1/tenants/:tenantId/settings/tcs';
const missing = 'This TCS rate does not exist.';

/** India's tax collected at source. */
export const tcsService: Service = (api, { records }) => {
  // Someone who is not a member gets the same answer as for an organisation that does not exist. A
  // new handler that touches records should take its tenant from here, since the path alone proves
  // nothing.
  function tenantOf(c: ApiContext) {
    const tenantId = Number(c.req.param('tenantId'));
    found(membershipOf(c.var.caller.person, tenantId), 'This organisation does not exist.');
    return tenantId;
  }
  const rates = (c: ApiContext) => tcsRatesOf(records, tenantOf(c));

  function checked(c: ApiContext, id?: number) {
    const rate = bodyOf<TcsRate>(c);
    // The accounts of the same organisation; both accounts of a rate must be found among their
    // codes.
    const chart = records.collection('accounts', tenantOf(c)).rows;
    if (!rate.taxName || typeof rate.ratePercentage !== 'number') throw new Refusal(400, 'A TCS rate needs a name and a percentage.');
    // Number lets the form send the nature's id as text or as a number.
    if (!tcsNatures.some((nature) => nature.id === Number(rate.tcsCollectionNatureId))) throw new Refusal(400, 'This nature of collection does not exist.');
    if (![rate.accountPayable, rate.accountReceivable].every((wanted) => chart.some(({ code }) => code === wanted)))
      throw new Refusal(400, 'This account does not exist.');
    // A rate being replaced is left out by its id, so it can be saved under its own name.
    if (rates(c).rows.some((other) => other.taxName === rate.taxName && other.id !== id)) throw new Refusal(400, 'A TCS rate with this name exists already.');
    return rate;
  }

  api.get(path, (c) => c.json(rates(c).rows));
  api.post(path, (c) => c.json(rates(c).add(checked(c))));
  // Registered before the path with :id, which would otherwise take the word nature for an id.
  api.get(`${path}/nature`, (c) => c.json(tcsNatures));
  api.get(`${path}/:id`, (c) => c.json(found(rates(c).find(c.req.param('id')), missing)));
  api.put(`${path}/:id`, (c) => {
    const id = Number(c.req.param('id'));
    // The arguments are evaluated first, so a faulty form is refused before it matters whether the
    // rate exists.
    return c.json(found(rates(c).replace(id, checked(c, id)), missing));
  });
};
