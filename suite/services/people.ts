/*
 * Serves the staff side of an organisation: employees, teams, holidays, attendance and pay slips.
 * Most handlers build a Staff engine for the caller's tenant, while punches go through the
 * attendance functions. Changes to employees, teams and holidays pass `administered` first;
 * punching and reading one's own pay slips need only an employee record. The two access helpers at
 * the top are exported, and the leave service uses them too.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { attendancesOf, attendancesOn, type Punch, punch } from '../engines/attendance';
import { withId } from '../engines/leave';
import { pdfOf } from '../engines/pdf';
import { peoplePageOf, readConditions, select } from '../engines/query';
import { found, Refusal } from '../engines/refusal';
import { type Holiday, Staff, type Team, weekdays } from '../engines/staff';

/** The signed-in user's own record. */
export const employeeIn = (staff: Staff, c: ApiContext) => found(staff.employeeOf(c.var.caller.person), 'You are not an employee of this organisation.');

/**
 * Returns the staff it was given, so that a caller can check and go on in one expression, as in
 * `administered(c).hire(...)`.
 */
export function mustAdminister(staff: Staff, c: ApiContext) {
  if (!staff.isAdmin(staff.employeeOf(c.var.caller.person))) throw new Refusal(403, 'Only an administrator may do this.');
  return staff;
}

/**
 * The dots belong to the names of the query parameters; no nested object is read.
 */
const ordered = <Row extends object>(rows: Row[], c: ApiContext) => select(rows, { sort: c.req.query('orderBy.field'), sortDir: c.req.query('orderBy.order') });

/** Employees, teams, holidays, attendance and pay slips. */
export const peopleService: Service = (api, { records, organisations }) => {
  const staff = (c: ApiContext) => new Staff(records, c.var.caller.tenantId);
  const administered = (c: ApiContext) => mustAdminister(staff(c), c);

  api.get('/v1/people/tenants', (c) => {
    const { id: tenantId, country: countryCode, currency } = organisations.get(c.var.caller.tenantId);
    const { enableShiftManagement, isAttendanceAttachmentsEnabled } = staff(c).settings;
    return c.json({ tenant: { tenantId, countryCode, currency, enableShiftManagement, isAttendanceAttachmentsEnabled } });
  });

  api.get('/v1/people/users/login/info', (c) => {
    const own = staff(c).employeeOf(c.var.caller.person);
    // A signed-in person who is not an employee gets an empty list and no `user` key, rather than
    // a refusal.
    return c.json(own ? { user: staff(c).record(own, true), users: [{ userId: own.id, iamUserId: own.iamUserId }] } : { users: [] });
  });

  api.get('/v1/people/users', (c) => {
    const { searchString = '', searchField = 'firstName' } = c.req.query();
    // The request chooses the field to search, `firstName` by default. A missing value counts as
    // empty text, so it matches only an empty search.
    const rows = staff(c).employees.rows.filter((row) => `${row[searchField] ?? ''}`.toLowerCase().includes(searchString.toLowerCase()));
    // Sorting comes before `record`, so it works on the stored fields, and paging comes after it.
    const users = ordered(rows, c).map((row) => staff(c).record(row));
    return c.json(peoplePageOf('users', users, c.req.query()));
  });

  api.get('/v1/people/users/geolocations/iam/:id', (c) => c.json({ geolocations: staff(c).places.rows.toReversed() }));
  api.get('/v1/people/users/:id', (c) => c.json({ user: staff(c).record(staff(c).get(c.req.param('id'))) }));
  api.post('/v1/people/users', (c) => c.json({ user: staff(c).record(administered(c).hire(bodyOf(c))) }));
  api.put('/v1/people/users', (c) => c.json({ user: staff(c).record(administered(c).change(bodyOf(c))) }));

  api.delete('/v1/people/users/:id', (c) => {
    administered(c).dismiss(c.req.param('id'));
    return c.json({});
  });

  api.get('/v1/people/tenants/roles/details', (c) => c.json({ roles: [{ name: 'ADMIN' }, { name: 'USER' }] }));

  api.get('/v1/people/tenants/teams/list', (c) => {
    const teams = ordered(staff(c).teams.rows, c).map((team) => staff(c).teamRecord(team));
    return c.json(peoplePageOf('teams', teams, c.req.query()));
  });

  api.post('/v1/people/tenants/teams', (c) => {
    const { teams = [] } = bodyOf<{ teams?: Team[] }>(c);
    if (!teams.length) throw new Refusal(400, 'There is no team to save.');
    // Only the name and members are taken over, so a `teamId` in the request does not turn a new
    // team into a change of an existing one.
    return c.json({ teams: teams.map(({ name, members }) => staff(c).teamRecord(administered(c).saveTeam({ name, members }))) });
  });

  api.put('/v1/people/tenants/teams', (c) => {
    const sent = bodyOf<Team & { teamId?: number }>(c);
    // `found` refuses a request without a `teamId`, which would otherwise reach `saveTeam` looking
    // like a new team.
    return c.json(staff(c).teamRecord(administered(c).saveTeam({ ...sent, teamId: found(sent.teamId) })));
  });

  api.post('/v1/people/tenants/teams/delete', (c) => {
    const { teams } = administered(c);
    for (const id of bodyOf<{ teamIds: number[] }>(c).teamIds) {
      // The default team is recognised by its type, so renaming it does not make it deletable.
      if (found(teams.find(id)).type === 'default') throw new Refusal(400, 'The default team cannot be deleted.');
      teams.remove(id);
    }
    return c.json({});
  });

  api.get('/v1/people/tenants/holidays', (c) => c.json(peoplePageOf('holidays', ordered(staff(c).holidays.rows, c), c.req.query())));
  api.post('/v1/people/tenants/holidays', (c) => c.json(administered(c).holidays.add(sentHoliday(c))));
  api.put('/v1/people/tenants/holidays', (c) => c.json(found(administered(c).holidays.replace(String(bodyOf(c).id), sentHoliday(c)))));

  api.post('/v1/people/tenants/holidays/delete', (c) => {
    const { holidays } = administered(c);
    // Looking the holiday up first means that an unknown id is refused, not passed over.
    for (const id of bodyOf<{ holidayIds: number[] }>(c).holidayIds) holidays.remove(found(holidays.find(id)).id);
    return c.json({});
  });

  api.get('/v1/people/tenants/workweek', (c) => c.json({ workweek: staff(c).workweek.rows }));
  api.get('/v1/people/tenants/shifts', (c) => c.json({ data: staff(c).shifts.rows }));

  api.get('/v1/people/attendance/self', (c) => {
    // Of the whole query only the `clockIn` condition is used; without one the time is empty text.
    const time = readConditions(c.req.query('query')).find(({ name }) => name === 'clockIn')?.value ?? '';
    const own = staff(c).employeeOf(c.var.caller.person);
    // The answer is a list of at most one attendance, and an empty list for someone who is not an
    // employee.
    return c.json({ content: own ? attendancesOn(records, c.var.caller.tenantId, own.id, time).slice(0, 1) : [] });
  });

  // Unlike the other lists of the service, this one counts from 0.
  api.get('/v1/people/attendance', (c) => {
    // Called only for its refusal; the rows below are read without the staff object.
    administered(c);
    const { query, sort, sortDir, page, limit } = c.req.query();
    // Conditions and sorting on `clockIn` are pointed at the field `localClockIn`.
    const rows = select(attendancesOf(records, c.var.caller.tenantId).rows, { query, sort, sortDir }, { clockIn: 'localClockIn' });
    // Shifts the page by one for `peoplePageOf`: a missing page or 0 becomes "1", and 2 becomes
    // "3".
    return c.json(peoplePageOf('attendances', rows, { limit, currentPage: String(Number(page ?? 0) + 1) }));
  });

  api.post('/v1/people/attendance', (c) => {
    const sent = bodyOf<Punch>(c);
    // This stands before `punch`, so a punch without its required photo is not recorded.
    if (staff(c).settings.isAttendanceAttachmentsEnabled && !sent.attachments?.length) throw new Refusal(400, 'A punch needs a photo.');
    const record = punch(records, c.var.caller.tenantId, employeeIn(staff(c), c), sent);
    // A bare date is parsed as UTC, so getUTCDay gives its weekday whatever the server's time
    // zone. Sunday is 0 there, and subtracting 1 suits a list that starts on Monday: Monday
    // 2024-03-04 gives 0, the first entry, and Sunday 2024-03-03 gives -1, which `at` reads as the
    // last.
    const weekday = weekdays.at(new Date(record.localClockIn.slice(0, 10)).getUTCDay() - 1);
    const hours = staff(c).workweek.rows.find(({ day }) => day === weekday);
    // A weekday without a row in the work week leaves both times undefined, and JSON then omits
    // them.
    return c.json({ ...record, workPeriodStartTime: hours?.startTime, workPeriodEndTime: hours?.endTime });
  });

  // Employees may read their own pay slips, and anyone else's need an administrator. Ids are
  // compared as text because they arrive from a path or a body, where 7 and "7" must mean the same
  // employee.
  const paystubsOf = (c: ApiContext, userId: unknown) => {
    if (String(userId) !== String(employeeIn(staff(c), c).id)) administered(c);
    return staff(c).paystubs.rows.filter((stub) => String(stub.userId) === String(userId));
  };

  api.get('/v1/people-pay-run/paystubs/employee/:id', (c) => c.json({ paystubs: paystubsOf(c, c.req.param('id')).map(withId) }));

  api.post('/v1/template/people-template-print-info', (c) => {
    const { employeeId, paystubId } = bodyOf(c);
    // Searching within `paystubsOf` applies its access rule here too, and a slip of another
    // employee is not found under this one.
    const { code } = found(paystubsOf(c, employeeId).find((stub) => stub.code === paystubId));
    return c.json({ code, defaultTemplateMapping: { templateId: 21 } });
  });

  // Every other code is a document's.
  api.get('/v1/template/print-info/print-design-doc-by-uid/*', (c, next) => {
    // The slash makes the whole last segment count: a path that ends in `/112` does not match the
    // code 12.
    const stub = staff(c).paystubs.rows.find(({ code }) => c.req.path.endsWith(`/${code}`));
    if (!stub) return next();
    const { name, currency } = organisations.get(c.var.caller.tenantId);
    const { firstName, lastName } = staff(c).get(stub.userId);
    const lines = [name, `Pay slip of ${firstName} ${lastName}`, `${stub.workPeriod.from} to ${stub.workPeriod.to}`, `Net pay: ${currency} ${stub.netPay}`];
    // The response is wrapped in a promise so that both ways out of the handler return one, as
    // `next()` does.
    return Promise.resolve(new Response(pdfOf(lines), { headers: { 'content-type': 'application/pdf' } }));
  });
};

/**
 * `TenantId` is taken out so that the request cannot set it on the stored holiday. The day must be
 * written like 2024-03-04; "4/3/2024" or a missing day is refused.
 */
function sentHoliday(c: ApiContext): Holiday {
  const { TenantId: _tenant, ...holiday } = bodyOf<Holiday>(c);
  if (!holiday.holidayType || !/^\d{4}-\d\d-\d\d$/.test(holiday.holidayDate)) throw new Refusal(400, 'A holiday needs a name and a day.');
  return holiday;
}
