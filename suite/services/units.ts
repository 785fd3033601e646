/*
 * Lists, adds, renames and deletes the units of measure of the caller's organisation. Writing is
 * guarded twice: changeable finds the unit and refuses built-in ones, and checkedForm demands a
 * name that no other unit has. A unit that a product is counted in cannot be deleted.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { pageOf, select } from '../engines/query';
import { found, Refusal } from '../engines/refusal';
import { addUnit, type Unit, unitCalled, unitsOf } from '../engines/units';

/** Units of measure. */
export const unitsService: Service = (api, { records }) => {
  const byName = (c: ApiContext) => select(unitsOf(records, c.var.caller.tenantId).rows, { search: c.req.query('search'), sort: 'name' });

  const changeable = (c: ApiContext) => {
    const unit = found(unitsOf(records, c.var.caller.tenantId).find(c.req.param('id')), 'This unit does not exist.');
    if (unit.isSystemGenerated) throw new Refusal(400, 'A built-in unit cannot be changed or deleted.');
    return unit;
  };

  // The id is that of the unit being edited, so it may keep its name while the description
  // changes. When adding, id is undefined and a namesake is refused.
  const checkedForm = (c: ApiContext, id?: number) => {
    const { name, description } = bodyOf<Partial<Unit>>(c);
    if (!name?.trim()) throw new Refusal(400, 'A unit needs a name.');
    const namesake = unitCalled(records, c.var.caller.tenantId, name);
    if (namesake && namesake.id !== id) throw new Refusal(400, 'There is a unit of this name already.');
    // Just these two fields are passed on, so a body cannot set others, such as isSystemGenerated.
    return { name, description };
  };

  api.get('/v1/products/uom/active', (c) => c.json(byName(c).filter(({ active }) => active)));

  // The client calls the page pageNumber, so the query is rebuilt with the names that pageOf is
  // given elsewhere.
  api.get('/v1/products/uom/search', (c) => c.json(pageOf(byName(c), { limit: c.req.query('limit'), page: c.req.query('pageNumber') })));

  api.post('/v1/products/uom', (c) => c.json(addUnit(records, c.var.caller.tenantId, checkedForm(c))));

  api.put('/v1/products/uom/:id', (c) => {
    const unit = changeable(c);
    // changeable has run before the form is checked, so a built-in unit is refused as such
    // whatever the form holds.
    return c.json(Object.assign(unit, checkedForm(c, unit.id)));
  });

  api.delete('/v1/products/uom/:id', (c) => {
    const { tenantId } = c.var.caller;
    const unit = changeable(c);
    // A product may hold its unit's id as text, hence Number. The first product found is enough to
    // refuse, and the refusal names it.
    const user = records.collection('products', tenantId).rows.find(({ stockUom }) => Number(stockUom) === unit.id);
    if (user) throw new Refusal(400, `The product "${user.name}" is counted in this unit.`);
    unitsOf(records, tenantId).remove(unit.id);
    return c.json(unit);
  });
};
