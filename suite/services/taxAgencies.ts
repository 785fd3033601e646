/*
 * Lists, adds, changes and switches the tax agencies of the caller's organisation. Adding and
 * replacing both pass checkedForm, which demands a name and a code and keeps codes unique, while
 * the calls for a single agency find it through asked.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { pageOf, select } from '../engines/query';
import { found, Refusal } from '../engines/refusal';
import { type TaxAgency, taxAgenciesOf } from '../engines/taxAgencies';

/** The states to which an organisation of the United States files its taxes. */
export const taxAgenciesService: Service = (api, { records }) => {
  const agencies = (c: ApiContext) => taxAgenciesOf(records, c.var.caller.tenantId);
  const asked = (c: ApiContext) => found(agencies(c).find(c.req.param('id')), 'This agency does not exist.');

  // The id is that of the agency being replaced, which may keep its own code. When adding, id is
  // undefined and differs from the id of each row, so a row with the same code is enough for a
  // refusal.
  const checkedForm = (c: ApiContext, id?: number) => {
    const agency = bodyOf<TaxAgency>(c);
    if (!agency.name || !agency.code) throw new Refusal(400, 'An agency needs a state.');
    if (agencies(c).rows.some((other) => other.code === agency.code && other.id !== id)) throw new Refusal(400, `${agency.name} has an agency already.`);
    return agency;
  };

  // The sort stands after the spread query, so it wins over a sort that the client sends.
  api.get('/v1/tax-calc/tax-agency', (c) => c.json(pageOf(select(agencies(c).rows, { ...c.req.query(), sort: 'name' }), c.req.query())));

  api.post('/v1/tax-calc/tax-agency', (c) => c.json(agencies(c).add(checkedForm(c))));

  api.put('/v1/tax-calc/tax-agency/activation/:id', (c) => {
    // The body is a bare true or false and not an object. It is tested by type, because false is a
    // valid answer that a test for truth would refuse.
    const active = c.var.body;
    if (typeof active !== 'boolean') throw new Refusal(400, 'An agency is active or not.');
    return c.json(Object.assign(asked(c), { active }));
  });

  api.put('/v1/tax-calc/tax-agency/:id', (c) => {
    // Looking up the agency first means that an unknown id is refused before the form is checked.
    const { id } = asked(c);
    return c.json(agencies(c).replace(id, checkedForm(c, id)));
  });
};
