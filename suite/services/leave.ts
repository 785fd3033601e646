/*
 * Maps the leave endpoints onto a Leave engine, built anew from the shared records and the
 * caller's tenant, so that a request works on one organisation's rows. Applications are filed,
 * changed and cancelled in the name of the employee behind the caller. Adding or changing leave
 * types and adjustments goes through `administered`, which refuses anyone but an administrator.
 * The sortable lists pass through `page`, which shapes rows into records as its last step.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { type Application, Leave, type LeaveType, withId } from '../engines/leave';
import { leavePageOf, select } from '../engines/query';
import { found, Refusal } from '../engines/refusal';
import { stamp } from '../engines/staff';
import { employeeIn, mustAdminister } from './people';

const applications = '/v1/eleave/applications';
const management = '/v1/eleave/management';

/**
 * `record` runs last, on the rows that leavePageOf kept. Sorting therefore sees the fields of the
 * raw rows, not those that `record` adds.
 */
function page<Row extends object>(c: ApiContext, rows: Row[], record: (row: Row) => object) {
  const answer = leavePageOf(select(rows, { sort: c.req.query('sort_field'), sortDir: c.req.query('sort_order') }), c.req.query());
  return c.json({ ...answer, data: answer.data.map(record) });
}

/** Applications, decisions, leave types and adjustments. */
export const leaveService: Service = (api, { records }) => {
  const leave = (c: ApiContext) => new Leave(records, c.var.caller.tenantId);
  const own = (c: ApiContext) => employeeIn(leave(c).staff, c);
  // mustAdminister throws for a caller who is not an administrator and otherwise returns the staff
  // object, which is truthy, so `&&` goes on to yield the engine.
  const administered = (c: ApiContext) => mustAdminister(leave(c).staff, c) && leave(c);
  // Without `application_ids` the list is empty, so the loops over it do nothing and the request
  // still answers `{}`.
  const sentIds = (c: ApiContext) => bodyOf<{ application_ids?: string[] }>(c).application_ids ?? [];

  api.get(applications, (c) => {
    const { module, status, id, fromDate, toDate = '' } = c.req.query();
    const all = leave(c);
    const user = all.staff.employeeOf(c.var.caller.person);
    // `module=requests` asks for the applications this user decides on; any other value asks for
    // the user's own. A caller who is no employee matches no row.
    const isAsked = ({ iamUserId }: Application) =>
      !!user && (module === 'requests' ? all.staff.decidesFor(user, all.staff.withIamId(iamUserId)) : iamUserId === user.iamUserId);
    // A `fromDate` switches to the caller's own applications in that range, and `module` then has
    // no effect. The status filter comes afterwards and applies to both paths.
    const rows = user && fromDate ? all.overlapping(user.iamUserId, fromDate, toDate, id) : all.applications.rows.filter(isAsked);
    return page(c, status ? rows.filter((row) => row.status === status) : rows, (row) => all.applicationRecord(row));
  });

  api.post(applications, (c) => c.json(withId(leave(c).apply(own(c), bodyOf(c)))));
  api.put(`${applications}/:id`, (c) => c.json(withId(leave(c).apply(own(c), bodyOf(c), c.req.param('id')))));

  api.patch(`${applications}/requests`, (c) => {
    for (const id of sentIds(c)) leave(c).decide(own(c), id, bodyOf(c).status);
    return c.json({});
  });

  api.delete(applications, (c) => {
    for (const id of sentIds(c)) leave(c).cancel(own(c), id);
    return c.json({});
  });

  api.get(`${applications}/leavebalance/list`, (c) => c.json({ leaveDetails: leave(c).balances(own(c).iamUserId) }));

  api.get(`${applications}/leavebalance/iam/:id`, (c) => {
    const { iamUserId } = found(leave(c).staff.withIamId(c.req.param('id')), 'This employee does not exist.');
    return c.json({ leaveDetails: leave(c).balances(iamUserId) });
  });

  api.post(`${management}/employee-compoff-filter`, (c) => {
    const { condition = [], userId = [] } = bodyOf<{ condition?: { key: 'from' | 'to'; opr: string; value: string }[]; userId?: number[] }>(c);
    // `gte` means at or after the value, and any other operator means at or before it. With from
    // gte 2024-03-01 and to lte 2024-03-31, a row from 2024-03-05 to 2024-03-06 passes, while one
    // that ends on 2024-04-01 does not. Without conditions the user ids alone decide.
    const data = leave(c).compOffs.rows.filter(
      (row) => userId.includes(row.iamUserId) && condition.every(({ key, opr, value }) => (opr === 'gte' ? row[key] >= value : row[key] <= value)),
    );
    return c.json(data.length ? { data } : {});
  });

  api.get(`${management}/leaves`, (c) => page(c, leave(c).types.rows, withId));
  api.get(`${management}/leaves/:id`, (c) => c.json(withId(leave(c).type(c.req.param('id')))));
  api.post(`${management}/leaves`, (c) => c.json(withId(administered(c).types.add(sentType(c)))));
  api.put(`${management}/leaves/:id`, (c) => c.json(withId(found(administered(c).types.replace(c.req.param('id'), sentType(c))))));

  api.patch(`${management}/leaves/:id`, (c) => {
    const leaveStatus = c.req.query('leaveStatus');
    if (leaveStatus !== 'Active' && leaveStatus !== 'Inactive') return c.text('A leave type is Active or Inactive', 400);
    // Object.assign changes the object that `type` returns in place, and nothing here writes it
    // back, so this relies on `type` handing out the stored row.
    return c.json(withId(Object.assign(administered(c).type(c.req.param('id')), { leaveStatus, updatedAt: stamp() })));
  });

  api.delete(`${management}/leaves`, (c) => {
    // All ids are resolved and checked for use before the first removal, so a single type in use
    // keeps the whole list.
    const types = (bodyOf<{ leave_ids?: string[] }>(c).leave_ids ?? []).map((id) => administered(c).type(id));
    if (types.some((type) => leave(c).isInUse(type))) return c.text('Leave type in use', 400);
    for (const { id } of types) leave(c).types.remove(id);
    return c.json({});
  });

  api.get(`${management}/leave-adjustment`, (c) => page(c, leave(c).adjustments.rows, (row) => leave(c).adjustmentRecord(row)));
  api.post(`${management}/leave-adjustment`, (c) => c.json(withId(administered(c).adjust(bodyOf(c)))));
};

/**
 * `_id` is dropped, so a sent id does not reach the stored type. Writing `!(daysPerYear > 0)` also
 * refuses a missing number, which `daysPerYear <= 0` would let through.
 */
function sentType(c: ApiContext): LeaveType {
  const { _id, ...type } = bodyOf<LeaveType>(c);
  if (!type.leaveType || !(type.daysPerYear > 0)) throw new Refusal(400, 'A leave type needs a name and its days per year.');
  return { ...type, updatedAt: stamp() };
}
