/*
 * Serves the chart of accounts with balances, checks amounts against budgets, and keeps the
 * schedules of recurring documents. Handlers build chart and books anew for the caller's tenant,
 * so no tenant's data is held between requests. Creating and replacing an account both go through
 * checked, which merges the request with the old values and refuses bad input before anything is
 * stored. An account has two codes: accountCode is the one a user may choose, while code is
 * derived from the id and is what ledgers and budgets refer to.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { type Account, accountsOf, blankAccount, sideOf } from '../engines/accounts';
import { Books, journalsOf } from '../engines/books';
import { documentsOf } from '../engines/documents';
import { pageOf, readConditions, select } from '../engines/query';
import { found, Refusal } from '../engines/refusal';
import { type Schedule, scheduleOf, schedulesOf } from '../engines/schedules';
import type { Fields, Row, Store } from '../engines/store';
import { accountGroups } from '../reference/accounts';

/** What a single record may draw on an account. */
export const budgetsOf = (records: Store, tenantId: number) => records.collection<{ accountCode: string; limit: number }>('budgets', tenantId);

/** The chart of accounts, the ledger of each, and the schedules of what recurs. */
export const accountingService: Service = (api, { records, organisations }) => {
  const chart = (c: ApiContext) => accountsOf(records, c.var.caller.tenantId);
  const books = (c: ApiContext) => new Books(records, c.var.caller.tenantId);
  const shown = (c: ApiContext, wanted: (account: Row<Account>) => boolean) => books(c).withBalances(chart(c).rows.filter(wanted));
  // The key is the id in the path unless a caller passes one, as the activate request does for its
  // list.
  const named = (c: ApiContext, key = c.req.param('id')) => found(chart(c).find(key), 'This account does not exist.');

  api.get('/v1/account', (c) => {
    const question = c.req.query();
    // A query without conditions is what somebody typed: part of a name, or of a code.
    const typed = readConditions(question.query).length ? '' : (question.query ?? '').trim().toLowerCase();
    // When the query holds conditions, typed is empty and matches every account, so that select
    // alone does the narrowing.
    const hits = shown(c, ({ name, accountCode }) => `${name}\n${accountCode}`.toLowerCase().includes(typed));
    return c.json(pageOf(select(hits, question), question));
  });

  api.get('/v1/account/group', (c) => c.json(pageOf(select(accountGroups, c.req.query()), c.req.query())));

  api.get('/v1/account/bankaccounts', (c) => {
    const banks = shown(c, ({ accountGroup }) => accountGroup === 'Bank');
    return c.json(pageOf(select(banks, c.req.query()), c.req.query()));
  });

  api.get('/v1/account/accountnature/:nature', (c) => c.json(shown(c, ({ accountNature }) => accountNature === c.req.param('nature'))));

  api.post('/v1/account/sequencecodes', (c) => c.json(chart(c).rows.filter(({ code }) => bodyOf<string[]>(c).includes(code))));

  api.post('/v1/account/accountgroup/names', (c) => {
    const wanted = c.req.query('currencyCode');
    // Without a currencyCode in the query the accounts of all currencies in the wanted groups are
    // returned.
    return c.json(shown(c, ({ accountGroup, currency }) => bodyOf<string[]>(c).includes(accountGroup) && (!wanted || currency === wanted)));
  });

  api.post('/v1/account/budgeting/check-budget-limit-exceed', (c) => {
    const { data: lines = [] } = bodyOf<{ data?: { accountCode?: string; amount: number }[] }>(c);
    const data = budgetsOf(records, c.var.caller.tenantId).rows.flatMap(({ accountCode, limit }) => {
      // Lines for other accounts are left out of the sum. With a limit of 200 and lines of 150 and
      // 75.25, drawn is 225.25 and the excess shown is 25.25; the rounding affects the message,
      // not the comparison.
      const drawn = lines.filter((line) => line.accountCode === accountCode).reduce((sum, { amount }) => sum + Number(amount), 0);
      const name = chart(c).rows.find(({ code }) => code === accountCode)?.name;
      return drawn > limit ? [{ message: `The budget of ${limit} for ${name} is exceeded by ${Math.round((drawn - limit) * 100) / 100}.` }] : [];
    });
    return c.json({ limitCrossed: data.length > 0, data });
  });

  /** The account as the request wants it; a null keeps what it had. */
  const checked = (c: ApiContext, before?: Row<Account>): Account => {
    // The id and code are taken out so that a request cannot change them. The exchangerate is
    // taken out because the account stores it under another spelling.
    const { id: _id, code: _code, exchangerate, ...sent }: Fields = Object.fromEntries(Object.entries(bodyOf(c)).filter(([, value]) => value !== null));
    // A group sent wins over the one the account had. With neither, Number gives NaN, which equals
    // no id, and the request is refused.
    const group = accountGroups.find(({ id }) => id === Number(sent.accountGroupId ?? before?.accountGroupId));
    if (!group) throw new Refusal(400, 'An account needs a group.');
    const { id: accountGroupId, name: accountGroup, accountNature } = group;
    const old = before ?? blankAccount(accountNature, String(organisations.get(c.var.caller.tenantId).currency));
    // The order matters: sent values override old ones, and the group's own name and nature come
    // last, so that they cannot disagree with accountGroupId.
    const account = { ...old, ...sent, accountGroupId, accountGroup, accountNature } as Account;
    if (!account.name?.trim()) throw new Refusal(400, 'An account needs a name.');
    if (!account.accountCode) throw new Refusal(400, 'An account needs a code.');
    // The account being replaced is left out by identity, so it may keep its own accountCode. This
    // needs before to be the very object that the chart holds.
    if (chart(c).rows.some((other) => other !== before && other.accountCode === account.accountCode)) {
      throw new Refusal(400, `The code ${account.accountCode} is already in use.`);
    }
    const opening = { openingBalance: Number(account.openingBalance), openingBalanceCdType: sideOf(account.openingBalanceCdType) };
    // Only exchangerate from the request counts here. A value sent as exchangeRate is overwritten
    // by the old rate.
    return { ...account, ...opening, exchangeRate: Number(exchangerate ?? old.exchangeRate) };
  };

  api.post('/v1/account', (c) => {
    const account = chart(c).add(checked(c));
    // The id is known only after add, so the code is set on the row it returns. Id 42 gives
    // AC-0000042; an id of more than seven digits is not cut.
    account.code = `AC-${String(account.id).padStart(7, '0')}`;
    return c.json(account);
  });

  api.patch('/v1/account/add-opening-balance', (c) => {
    for (const { accountCode, openingBalance, cdType, exchangerate } of bodyOf<Fields[]>(c)) {
      // The accountCode of a line is compared with the account's code, not with the accountCode
      // that users choose.
      const account = found(chart(c).rows.find(({ code }) => code === accountCode));
      const exchangeRate = Number(exchangerate ?? account.exchangeRate);
      Object.assign(account, { openingBalance: Number(openingBalance), openingBalanceCdType: sideOf(cdType), exchangeRate });
    }
    return c.json({});
  });

  api.put('/v1/account/activate', (c) => {
    // The body may be one key or a list of them; wrapping it and calling flat gives a list in both
    // cases.
    for (const key of [bodyOf<string[]>(c)].flat()) named(c, key).status = c.req.query('status') ?? 'ACTIVE';
    return c.json({});
  });

  api.get('/v1/account/:id{[0-9]+}', (c) => c.json(books(c).withBalances([named(c)])[0]));

  // The code survives a replacement because checked starts from the existing account and ignores
  // the code that was sent.
  api.put('/v1/account/:id{[0-9]+}', (c) => c.json(chart(c).replace(named(c).id, checked(c, named(c)))));

  api.delete('/v1/account/:id{[0-9]+}', (c) => {
    const account = named(c);
    // Ledger entries point to an account by its code, so deleting an account that has some would
    // leave them without one.
    if (books(c).ledger(account.code).length) throw new Refusal(400, `"${account.name}" has entries and cannot be deleted.`);
    chart(c).remove(account.id);
    return c.json(account);
  });

  api.get('/v1/journal/journal_entry/account/:code', (c) => c.json(books(c).ledger(c.req.param('code'))));

  api.post('/v1/recur/schedule', (c) => {
    const { tenantId } = c.var.caller;
    const sent = bodyOf<Schedule>(c);
    const { documentType, documentCode, active } = sent;
    const document = documentsOf(records, tenantId).rows.find((one) => one.documentType === documentType && one.code === documentCode);
    // Journal entries are looked up among the journals, other types among the documents. This is
    // why document can still be undefined below.
    found(documentType === 'JOURNAL_ENTRY' ? journalsOf(records, tenantId).find(documentCode) : document);
    // An active schedule needs an interval, a first date and either infinite or an ending date. An
    // inactive one may be stored incomplete.
    if (active && !(sent.interval && sent.firstDocumentDate && (sent.infinite || sent.endingDate))) throw new Refusal(400, 'This schedule is incomplete.');
    if (document) document.recurringActivated = !!active;
    const schedules = schedulesOf(records, tenantId);
    // The earlier schedule goes before the new one is added, so that scheduleOf does not meet two
    // for the same document.
    schedules.remove(scheduleOf(records, tenantId, documentType, documentCode)?.id ?? '');
    // Spreading false adds nothing, so customPeriod is turned into a number only when it was sent
    // and does not appear otherwise.
    return c.json(schedules.add({ ...sent, ...(sent.customPeriod !== undefined && { customPeriod: Number(sent.customPeriod) }) }));
  });

  api.post('/v1/recur/schedule-details', (c) => {
    const { documentCodes = [], documentType } = bodyOf<{ documentCodes?: string[]; documentType?: string }>(c);
    // Codes without a schedule are dropped, so the answer can be shorter than the list of codes
    // and cannot be matched to it by position.
    return c.json(documentCodes.flatMap((code) => scheduleOf(records, c.var.caller.tenantId, documentType, code) ?? []));
  });
};
