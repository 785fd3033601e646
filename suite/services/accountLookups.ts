/*
 * Answers questions about a tenant's accounts: a search by name or code, a filter by nature, and a
 * check of amounts against budgets. Each request reads the rows of the caller's tenant from the
 * store and writes nothing back. The budget check joins two collections, matching a budget's
 * accountCode with an account's code.
 */
import { bodyOf, type Service } from '../api';
import { pageOf, readConditions, select } from '../engines/query';
import type { Store } from '../engines/store';

/** What a single record may draw on an account. */
export const budgetsOf = (records: Store, tenantId: number) => records.collection<{ accountCode: string; limit: number }>('budgets', tenantId);

/** What forms ask about the chart of accounts. */
export const accountLookupsService: Service = (api, { records }) => {
  const chart = (tenantId: number) => records.collection('accounts', tenantId);

  api.get('/v1/account', (c) => {
    const question = c.req.query();
    // A query without conditions is what somebody typed: part of a name, or of a code.
    const typed = readConditions(question.query).length ? '' : (question.query ?? '').trim().toLowerCase();
    // An empty text is part of every string, so a query with conditions drops no row here and
    // leaves the narrowing to select.
    const named = chart(c.var.caller.tenantId).rows.filter(({ name, code, accountCode }) => `${name}\n${accountCode ?? code}`.toLowerCase().includes(typed));
    return c.json(pageOf(select(named, question), question));
  });

  api.get('/v1/account/accountnature/:nature', (c) =>
    c.json(chart(c.var.caller.tenantId).rows.filter(({ accountNature }) => accountNature === c.req.param('nature'))),
  );

  api.post('/v1/account/budgeting/check-budget-limit-exceed', (c) => {
    const { tenantId } = c.var.caller;
    const { data: lines = [] } = bodyOf<{ data?: { accountCode?: string; amount: number }[] }>(c);
    const data = budgetsOf(records, tenantId).rows.flatMap(({ accountCode, limit }) => {
      // With a limit of 100 and lines of 60 and 45.5, drawn is 105.5 and the message says 5.5.
      // Drawing exactly 100 passes.
      const drawn = lines.filter((line) => line.accountCode === accountCode).reduce((sum, { amount }) => sum + Number(amount), 0);
      const name = chart(tenantId).rows.find(({ code }) => code === accountCode)?.name;
      return drawn > limit ? [{ message: `The budget of ${limit} for ${name} is exceeded by ${Math.round((drawn - limit) * 100) / 100}.` }] : [];
    });
    return c.json({ limitCrossed: data.length > 0, data });
  });
};
