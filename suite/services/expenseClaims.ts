/*
 * Files, lists, changes and decides expense claims, and serves their groups and categories. What a
 * caller may see or do rests on isAdmin, which reads the roles of the caller's membership in the
 * current tenant. The list and the totals per status both start from onView, so they cover the
 * same claims. Decisions are for administrators and apply to claims that are still pending.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { ExpenseClaims, type SentClaim } from '../engines/expenseClaims';
import { membershipOf } from '../engines/people';
import { pageOf } from '../engines/query';
import { found, Refusal } from '../engines/refusal';
import { hasRole } from '../engines/roles';
import { addressOf } from './core';

const expenses = '/v1/expenses';

/**
 * Either role is enough. Without a membership the list of roles is empty and the answer is false.
 */
function isAdmin({ var: { caller } }: ApiContext) {
  const roles = membershipOf(caller.person, caller.tenantId)?.roles ?? [];
  return hasRole(roles, 'ORGANISATION', 'Owner') || hasRole(roles, 'EXPENSE', 'Expense Admin');
}

/**
 * Throws instead of returning a flag, so a handler must call it before it reads or changes claims.
 */
function mustAdminister(c: ApiContext) {
  if (!isAdmin(c)) throw new Refusal(400, 'Only an expense administrator can do this.');
}

/**
 * Cuts rows down to id and name, last added first. The map creates a new array, so reversing it
 * leaves the stored rows alone.
 */
const named = (rows: { id: number; name: string }[]) => rows.map(({ id, name }) => ({ id, name })).reverse();

export const expenseClaimsService: Service = (api, { records, files }) => {
  const of = (c: ApiContext) => new ExpenseClaims(records, c.var.caller.tenantId);
  const claimOf = (c: ApiContext, id?: number | string) => found(of(c).claims.find(id), 'This claim does not exist.');

  // Gives the caller's own claims unless the ADMIN view is asked for. That view is refused to
  // others, not silently narrowed.
  function onView(c: ApiContext) {
    const { rows } = of(c).claims;
    if (c.req.query('view') !== 'ADMIN') return rows.filter(({ userId }) => userId === c.var.caller.person.id);
    mustAdminister(c);
    return rows;
  }

  api.get(`${expenses}/userroles`, (c) => c.json({ groupRolesList: [{ roles: [isAdmin(c) ? 'ADMIN' : 'EMPLOYEE'] }] }));

  api.get(`${expenses}/status`, (c) => {
    const claims = onView(c);
    // Statuses come in the order of their first claim, and one without claims is absent instead of
    // having a count of 0.
    const summary = [...new Set(claims.map(({ status }) => status))].map((status) => {
      const counted = claims.filter((claim) => claim.status === status);
      // Rounds to cents after summing, to remove floating-point residue: 0.1 + 0.2 adds up to
      // 0.30000000000000004 and is returned as 0.3.
      return { status, count: counted.length, totalAmount: Math.round(counted.reduce((sum, { totalAmount }) => sum + totalAmount, 0) * 100) / 100 };
    });
    return c.json(summary);
  });

  api.get(`${expenses}/group`, (c) => c.json(pageOf(named(of(c).groups.rows), {})));
  api.get(`${expenses}/category`, (c) => c.json(named(of(c).categoriesOf(c.var.caller.person.id))));
  api.get(`${expenses}/admin/categories`, (c) => c.json(named(of(c).categories.rows)));

  api.post(`${expenses}/category`, (c) => {
    const { name, groupIds } = bodyOf<{ name?: string; groupIds?: number[] }>(c);
    if (!name?.trim() || !groupIds?.length) throw new Refusal(400, 'A category needs a name and a group.');
    return c.json(of(c).categories.add({ name, groupIds }));
  });

  api.get(expenses, (c) => c.json(pageOf(onView(c), c.req.query())));
  api.get(`${expenses}/:id{[0-9]+}`, (c) => c.json({ content: claimOf(c, c.req.param('id')) }));
  api.post(expenses, (c) => c.json(of(c).file(c.var.caller.person, bodyOf<SentClaim>(c))));
  api.put(`${expenses}/:id{[0-9]+}`, (c) => c.json({ content: of(c).change(claimOf(c, c.req.param('id')), bodyOf<SentClaim>(c)) }));

  api.post(`${expenses}/multi`, (c) => {
    // The odd spelling is that of the request's keys; with other names here, nothing would be read
    // from the body.
    const { expneseGroupName, expneses = [] } = bodyOf<{ expneseGroupName?: string; expneses?: SentClaim[] }>(c);
    // The group's name comes after the spread, so it replaces an expenseGroup in the entry itself.
    return c.json(expneses.map((entry) => of(c).file(c.var.caller.person, { ...entry, expenseGroup: expneseGroupName })));
  });

  api.post(`${expenses}/update`, (c) => {
    mustAdminister(c);
    // All claims are found and tested before the first status is set, so one unknown or already
    // decided claim leaves the whole batch untouched.
    const claims = bodyOf<number[]>(c).map((id) => claimOf(c, id));
    if (claims.some(({ status }) => status !== 'PENDING')) throw new Refusal(400, 'This claim is not waiting for a decision.');
    // A view other than APPROVE, or none, rejects the claims.
    for (const claim of claims) claim.status = c.req.query('view') === 'APPROVE' ? 'APPROVED' : 'REJECTED';
    return c.json({});
  });

  // Answers with the file's address as plain text, not with its content, after checking that the
  // file is kept.
  api.get('/v1/file/upload', (c) => {
    const path = c.req.query('relativeFilePath') ?? '';
    found(files.at(path), 'This file does not exist.');
    return c.text(addressOf(c, path));
  });
};
