/*
 * Answers requests for the CRM's contacts, where persons and organisations share one collection
 * and differ by their type. Contacts are read or saved through a Crm built for the caller's tenant
 * and mostly leave through contactView.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { Crm, type SentContact } from '../engines/crm';
import { crmPageOf, select } from '../engines/query';
import { found, Refusal } from '../engines/refusal';

/** The CRM's persons and organisations. */
export const crmContactsService: Service = (api, engines) => {
  const crmOf = (c: ApiContext) => new Crm(engines, c.var.caller.tenantId);
  // Without a type every contact passes, which is how the list shows both kinds.
  const ofType = (crm: Crm, type?: string) => crm.contacts.rows.filter((contact) => !type || contact.type === type);

  api.get('/v1/crm/contacts/dashboard/contact_counts', (c) =>
    c.json([{ organization: ofType(crmOf(c), 'organization').length, person: ofType(crmOf(c), 'person').length }]),
  );

  api.get('/v1/crm/contacts/labels', (c) => c.json(crmOf(c).labels.rows.toReversed()));

  api.get('/v1/crm/contacts', (c) => {
    const crm = crmOf(c);
    // The order is fixed to the latest change first; from the query just the type and the paging
    // are used.
    const page = crmPageOf(select(ofType(crm, c.req.query('type')), { sort: 'updated_at', sortDir: 'desc' }), c.req.query());
    return c.json({ ...page, data: page.data.map((contact) => crm.contactView(contact)) });
  });

  api.get('/v1/crm/contacts/:id', (c) => c.json(crmOf(c).contactView(found(crmOf(c).contacts.find(c.req.param('id')), 'This contact does not exist.'))));

  api.post('/v1/crm/contacts', (c) => c.json(crmOf(c).contactView(crmOf(c).saveContact(bodyOf<SentContact>(c)))));
  api.put('/v1/crm/contacts/:id', (c) => c.json(crmOf(c).contactView(crmOf(c).saveContact(bodyOf<SentContact>(c), c.req.param('id')))));
  api.delete('/v1/crm/contacts/:id', (c) => c.json(crmOf(c).removeContact(c.req.param('id'))));

  api.post('/v1/crm/contacts/import', (c) => {
    const entries = bodyOf<SentContact[]>(c);
    // The type given to bodyOf is not checked at run time, and map would fail on anything but an
    // array.
    if (!Array.isArray(entries)) throw new Refusal(400, 'A list of contacts is expected.');
    // Name and phone are picked out, so other fields of an entry are dropped.
    return c.json(entries.map(({ name, phone }) => crmOf(c).addPerson({ name, phone })));
  });
};
