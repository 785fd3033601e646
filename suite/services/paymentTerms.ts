/*
 * Lists and edits the payment terms of the caller's organisation. Changing and deleting go through
 * `ownTerm`, which refuses unknown and standard terms before anything is written, and what is
 * written comes from `sentTerm`.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { contactsOf, type PaymentTerm, paymentTermsOf } from '../engines/contacts';
import { pageOf, select } from '../engines/query';
import { found, Refusal } from '../engines/refusal';

const path = '/v1/contacts/paymentTerms';

export const paymentTermsService: Service = (api, { records }) => {
  const terms = (c: ApiContext) => paymentTermsOf(records, c.var.caller.tenantId);

  /** The term that the request names, which must be one of the organisation's own making. */
  const ownTerm = (c: ApiContext) => {
    const term = found(terms(c).find(c.req.query('id')), 'This payment term does not exist.');
    if (term.systemGenerated) throw new Refusal(400, `"${term.termName}" is a standard term and has to stay as it is.`);
    return term;
  };

  api.get(path, (c) => {
    const { query, limit, pageNumber } = c.req.query();
    // The stored order is reversed before the query is applied, and the request's `pageNumber` is
    // handed on under the name `page`.
    return c.json(pageOf(select(terms(c).rows.toReversed(), { query }), { limit, page: pageNumber }));
  });

  api.post(path, (c) => c.json(terms(c).add(sentTerm(c))));

  api.put(path, (c) => c.json(terms(c).replace(ownTerm(c).id, sentTerm(c))));

  api.delete(path, (c) => {
    const term = ownTerm(c);
    // Contacts hold the term's id as text, so the id is converted before the strict comparison;
    // otherwise a number would match none.
    const isUsed = contactsOf(records, c.var.caller.tenantId).rows.some(({ paymentTermCode }) => paymentTermCode === String(term.id));
    if (isUsed) throw new Refusal(400, `"${term.termName}" is still the payment term of a contact.`);
    terms(c).remove(term.id);
    return c.json(term);
  });
};

/**
 * Only the two named fields are taken and `systemGenerated` is set here, so a request cannot
 * create a standard term. Days of 0, 30 or " 30 " pass; "-5", "1.5" and a missing value, which
 * turns into "undefined", are refused.
 */
function sentTerm(c: ApiContext): PaymentTerm {
  const { termName, termDays } = bodyOf<{ termName?: string; termDays?: number | string }>(c);
  if (!termName?.trim()) throw new Refusal(400, 'A payment term needs a name.');
  if (!/^\d+$/.test(String(termDays).trim())) throw new Refusal(400, 'The days of a payment term must be a whole number.');
  return { termName, termDays: Number(termDays), systemGenerated: false };
}
