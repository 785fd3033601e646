/*
 * Manages the definitions of a tenant's custom fields and tells which types and modules they can
 * have. Creating and replacing pass the same form check before the engine numbers the options and
 * stores the field. Changing the status is separate and touches nothing else of the definition.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { addCustomField, type CustomField, customFieldsOf, locationsOf, withNumberedOptions } from '../engines/customFields';
import { pageOf, select } from '../engines/query';
import { found, Refusal } from '../engines/refusal';

const fieldTypes = ['TEXT', 'NUMBER', 'DROPDOWN', 'DATE', 'USER'];

/**
 * The key is the upper-cased name without separators, so JobWorkOutOrder gives JOBWORKOUTORDER.
 * Bill is the exception, with the key PURCHASE_INVOICE.
 */
const named = (...names: string[]) => names.map((value) => ({ key: value === 'Bill' ? 'PURCHASE_INVOICE' : value.toUpperCase(), value }));

const supportedModules: Record<string, object> = {
  ERP: {
    General: named('Contact', 'Product', 'Account', 'Journal', 'JobWorkOutOrder', 'JobWorkOutStockTransfer'),
    Buy: named('Order', 'Bill', 'Expense'),
    Sell: named('Quotation', 'SalesOrder', 'Invoice', 'Deposit'),
  },
  CRM: { General: named('Contact', 'Deal') },
};

/** The definitions of custom fields. Their values are kept with the records that they belong to. */
export const customFieldsService: Service = (api, { records }) => {
  const fields = (c: ApiContext) => customFieldsOf(records, c.var.caller.tenantId);
  const asked = (c: ApiContext) => found(fields(c).find(c.req.param('id')), 'This field does not exist.');

  // Returns the body once it has a label that is not blank, a known type and at least one module;
  // the first failed test decides the message.
  const checkedForm = (c: ApiContext) => {
    const field = bodyOf<CustomField>(c);
    if (!field.label?.trim()) throw new Refusal(400, 'A field needs a name.');
    if (!fieldTypes.includes(field.fieldType)) throw new Refusal(400, 'We know no such type of field.');
    if (!field.modules?.length) throw new Refusal(400, 'A field needs a module.');
    return field;
  };

  // A condition on module is tested against the field's modules. toReversed copies, so the stored
  // order stays.
  api.get('/v1/dimension', (c) => c.json(pageOf(select(fields(c).rows.toReversed(), c.req.query(), { module: 'modules' }), c.req.query())));

  // Without an appName the ERP modules are given; an unknown name gives an empty object.
  api.get('/v1/dimension/supported-modules', (c) => c.json(supportedModules[c.req.query('appName') ?? 'ERP'] ?? {}));

  api.get('/v1/dimension/supported-fields', (c) => c.json(fieldTypes));

  api.get('/v1/dimension/location', (c) => c.json(locationsOf(records, c.var.caller.tenantId).rows.toReversed()));

  api.post('/v1/dimension', (c) => c.json(addCustomField(records, c.var.caller.tenantId, checkedForm(c))));

  // The id is looked up before the form is checked, so an unknown field is refused first.
  api.put('/v1/dimension/:id', (c) => c.json({ content: fields(c).replace(asked(c).id, withNumberedOptions(records, c.var.caller.tenantId, checkedForm(c))) }));

  api.patch('/v1/dimension/:id', (c) => {
    const { status } = bodyOf(c);
    if (status !== 'ACTIVE' && status !== 'INACTIVE') throw new Refusal(400, 'A field is active or inactive.');
    return c.json(Object.assign(asked(c), { status }));
  });

  api.delete('/v1/dimension/:id', (c) => {
    // Fetched before the removal, because the removed definition is the answer.
    const content = asked(c);
    fields(c).remove(content.id);
    return c.json({ content });
  });
};
