/*
 * Keeps the settings for closing the books, previews the closing entry for a period, and logs
 * closings. Dates may arrive in two notations, so they pass through dayOf before they are compared
 * or handed to Statements. The log accepts a new closing only if its period shares no day with an
 * earlier one.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { type Closing, closingSettingsOf, closingsOf } from '../engines/closings';
import { turned } from '../engines/days';
import { pageOf, select } from '../engines/query';
import { found, Refusal } from '../engines/refusal';
import { Statements } from '../engines/statements';

function dayOf(text: unknown) {
  // "31-12-2024" starts with two digits and a hyphen, so it is turned and must come out as
  // 2024-12-31 to pass the next check. In that form, comparing texts also compares days.
  const day = /^\d\d-/.test(String(text)) ? turned(String(text)) : String(text);
  if (!/^\d{4}-\d\d-\d\d$/.test(day)) throw new Refusal(400, 'A period needs its first and its last day.');
  return day;
}

/** The closing of the books: its settings, the preview of its journal, and its log. */
export const closingsService: Service = (api, { records }) => {
  const closings = (c: ApiContext) => closingsOf(records, c.var.caller.tenantId);
  const settings = (c: ApiContext) => closingSettingsOf(records, c.var.caller.tenantId);

  api.get('/v1/reports/closingsettings', (c) => c.json(settings(c).rows[0] ?? { id: null, retainedEarningAccount: null, closingPeriod: null }));

  api.put('/v1/reports/updateclosingsettings', (c) => {
    const { id, ...sent } = bodyOf(c);
    if (!sent.retainedEarningAccount || !sent.closingPeriod) throw new Refusal(400, 'The closing needs an account and a type of period.');
    return c.json(id == null ? settings(c).add(sent) : found(settings(c).replace(String(id), sent)));
  });

  api.post('/v1/reports/jedata', (c) =>
    c.json(new Statements(records, c.var.caller.tenantId).closingEntry({ from: dayOf(bodyOf(c).startDate), to: dayOf(bodyOf(c).endDate) })),
  );

  api.get('/v1/reports/fyclosinglog', (c) => {
    // Only the name is given to select, so a search cannot match a closing by its other fields.
    const named = closings(c).rows.filter(({ name }) => select([{ name }], { search: c.req.query('search') }).length);
    return c.json(pageOf(named, c.req.query()));
  });

  api.post('/v1/reports/fyclosinglog', (c) => {
    const sent = bodyOf<Closing>(c);
    if (!sent.name || dayOf(sent.fromDate) > dayOf(sent.toDate)) throw new Refusal(400, 'A closing needs a name and a period.');
    // Both ends count as closed. After a closing up to 2024-03-31, one from 2024-03-31 is refused
    // and one from 2024-04-01 is accepted.
    const closed = closings(c).rows.find((earlier) => dayOf(earlier.fromDate) <= dayOf(sent.toDate) && dayOf(earlier.toDate) >= dayOf(sent.fromDate));
    if (closed) throw new Refusal(400, `"${closed.name}" has closed some of these days already.`);
    return c.json(closings(c).add(sent));
  });

  api.delete('/v1/reports/fyclosinglog/:id', (c) => c.json(closings(c).remove(found(closings(c).find(c.req.param('id')), 'This closing does not exist.').id)));
};
