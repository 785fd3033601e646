/*
 * Lists the taxes of the caller's organisation, looks them up by code, adds them and switches
 * their status, and lists the withholding sections of its country. Lists are narrowed by select
 * and cut by pageOf, both from the same query. The main list does its own filtering by status and
 * text before that.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { type ConditionNames, pageOf, select } from '../engines/query';
import { found, Refusal } from '../engines/refusal';
import { type Tax, taxesOf, withholdingSections } from '../reference/taxes';

const names: ConditionNames = {
  // The condition tests a period made of two fields, so it needs a function of its own. A missing
  // start or end is open: a tax from 2024-04-01 without an end matches 2024-05-10. The comparison
  // is of strings, so the dates must be written year first.
  taxEffectiveDate: ({ effectiveStartDate, effectiveEndDate }, { value }) =>
    (!effectiveStartDate || String(effectiveStartDate) <= value) && (!effectiveEndDate || String(effectiveEndDate) >= value),
};

export const taxesService: Service = (api, { records, organisations }) => {
  const taxes = (c: ApiContext) => taxesOf(records, c.var.caller.tenantId);

  api.get('/v1/taxes', (c) => {
    // Status and search are taken out of the question here, so select does not apply them a second
    // time in its own way.
    const { status, search = '', ...question } = c.req.query();
    const wanted = (tax: Tax) => (!status || tax.status === status) && `${tax.name} ${tax.taxCode}`.toLowerCase().includes(search.trim().toLowerCase());
    return c.json(pageOf(select(taxes(c).rows.filter(wanted), question, names), question));
  });

  api.get('/v1/taxes/standardwht', (c) => {
    // An organisation without a country, or with one that has no sections, gets an empty page and
    // no error.
    const sections = withholdingSections[organisations.get(c.var.caller.tenantId).country ?? ''] ?? [];
    return c.json(pageOf(select(sections, c.req.query()), c.req.query()));
  });

  api.post('/v1/taxes/codes', (c) => {
    const { taxCodeList = [] } = bodyOf<{ taxCodeList?: string[] }>(c);
    // The match is on code, which is another field than the taxCode kept unique when a tax is
    // added.
    return c.json(taxes(c).rows.filter(({ code }) => taxCodeList.includes(code)));
  });

  api.post('/v1/taxes', (c) => {
    const tax = bodyOf<Tax>(c);
    // The rate is tested by type and not by truth, so a tax of 0 percent is accepted.
    if (!tax.name || !tax.taxCode || typeof tax.percent !== 'number') throw new Refusal(400, 'A tax needs a name, a code and a rate.');
    if (!tax.accountCode) throw new Refusal(400, 'A tax needs an account.');
    if (taxes(c).rows.some(({ taxCode }) => taxCode === tax.taxCode)) throw new Refusal(400, `There is a tax with the code ${tax.taxCode} already.`);
    return c.json(taxes(c).add(tax));
  });

  // The pattern in the path lets just these two words through, so the status needs no check in the
  // handler.
  api.patch('/v1/taxes/:id/status/:status{active|inactive}', (c) => {
    const tax = found(taxes(c).find(c.req.param('id')), 'This tax does not exist.');
    tax.status = c.req.param('status');
    return c.json(tax);
  });
};
