/*
 * Lists, finds, stores and deletes a tenant's contacts, on request with their balances. Contacts
 * come in through sentContact and go out through answer, a pair that carries two long numbers
 * through JSON without loss. A new route that takes or returns contacts needs the same pair,
 * because the usual c.json would send those numbers as texts. Deleting asks the balances first
 * whether the contact is in use.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { ContactBalances } from '../engines/contactBalances';
import { addContact, businessUnitsOf, type Contact, contactsOf, replaceContact } from '../engines/contacts';
import { pageOf, select } from '../engines/query';
import { found, Refusal } from '../engines/refusal';
import { exemptionReasons } from '../reference/contacts';
import { paymentTermsService } from './paymentTerms';
import { tdsService } from './tds';

/** Customers and vendors: one set for each organisation, whatever the country in the path. */
export const contactsService: Service = (api, engines) => {
  const { records } = engines;
  const contacts = (c: ApiContext) => contactsOf(records, c.var.caller.tenantId);
  const balances = (c: ApiContext) => new ContactBalances(records, c.var.caller.tenantId);
  const named = (c: ApiContext, key: string) => found(contacts(c).find(key), 'This contact does not exist.');

  // Before the requests that name a contact by its id, which their paths would fit too.
  paymentTermsService(api, engines);
  tdsService(api, engines);

  api.get('/v1/contacts', (c) => {
    const { search = '', query, includeOweAmounts, includeOpeningAmounts } = c.req.query();
    const searched = search.trim().toLowerCase();
    // Only the query goes to select; the search is done here on three fields. An empty search
    // matches any contact that has at least one of them.
    const matching = select(contacts(c).rows, { query }).filter(({ name, emailId, documentSequenceCode }) =>
      [name, emailId, documentSequenceCode].some((text) => text?.toLowerCase().includes(searched)),
    );
    const page = pageOf(matching, c.req.query());
    // Balances are worked out after paging, so only for the contacts on this page. A flag other
    // than "true" spreads false, which adds no fields.
    const content = page.content.map((contact) => ({
      ...contact,
      ...(includeOweAmounts === 'true' && balances(c).owed(contact)),
      ...(includeOpeningAmounts === 'true' && balances(c).opening(contact)),
    }));
    return answer(c, { ...page, content });
  });

  api.get('/v1/contacts/businessunits', (c) => c.json(pageOf(select(businessUnitsOf(records, c.var.caller.tenantId).rows, c.req.query()), c.req.query())));

  api.get('/v1/contacts/code/:code', (c) => answer(c, named(c, c.req.param('code'))));

  api.post('/v1/contacts/codes', (c) =>
    answer(
      c,
      contacts(c).rows.filter(({ code }) => bodyOf<string[]>(c).includes(code)),
    ),
  );

  api.post('/v1/contacts', async (c) => answer(c, addContact(records, c.var.caller.tenantId, await sentContact(c))));

  api.put('/v1/contacts/:id', async (c) => answer(c, replaceContact(records, c.var.caller.tenantId, c.req.param('id'), await sentContact(c))));

  api.delete('/v1/contacts/:id', (c) => {
    const contact = named(c, c.req.param('id'));
    if (balances(c).isUsed(contact)) throw new Refusal(400, `${contact.name} can't be deleted, because there are documents or payments in this name.`);
    contacts(c).remove(contact.id);
    return answer(c, { content: contact });
  });

  api.get('/v1/tax-calc/lookup/exemption-reasons', (c) => c.json(exemptionReasons));
};

// Indonesia's two numbers are JSON numbers too long for JavaScript's own, so they are kept as texts.

async function sentContact(c: ApiContext): Promise<Contact> {
  // The quotes must be added before parsing: JSON.parse would turn 9007199254740993 into
  // 9007199254740992. Numbers already in quotes do not match and stay as they are, and an empty
  // body becomes an empty object.
  return JSON.parse((await c.req.text()).replace(/("(?:nik|npwp)Number"\s*:\s*)(\d+)/g, '$1"$2"') || '{}');
}

function answer(c: ApiContext, body: object) {
  // The way back: the quotes are removed from the finished text. The pattern allows no space after
  // the colon because JSON.stringify writes none here, so indenting the output would break it.
  return c.body(JSON.stringify(body).replace(/("(?:nik|npwp)Number":)"(\d+)"/g, '$1$2'), 200, { 'content-type': 'application/json' });
}
