/*
 * Lists an organisation's users with their role groups, hands out the role catalogue, and keeps
 * the members of the attendance group. Users come from the sessions, while attendance members are
 * rows in the records. An organisation has one attendance group here, and a user must be a member
 * of the organisation before joining it.
 */
import { bodyOf, type Service } from '../api';
import { attendanceGroupOf, attendanceMembersOf } from '../engines/attendanceGroups';
import { userRecord } from '../engines/people';
import { pageOf, select } from '../engines/query';
import { Refusal } from '../engines/refusal';
import { groupCodeOf, roleCatalogue } from '../engines/roles';

/** User management, the catalogue of roles, and who belongs to the attendance group. Members and their roles are the landing service's. */
export const teamService: Service = (api, { sessions, records }) => {
  api.get('/v1/users/userinfo', (c) => {
    const { tenantId } = c.var.caller;
    const rows = sessions.membersOf(tenantId).map((person) => {
      // The full roles are taken out of the user, and the short form built below is sent in their
      // place.
      const { appUserRoleXrefs, ...user } = userRecord(person, tenantId);
      // The map is keyed by app, so the list has one entry for each; if a person has two roles in
      // the same app, the later one counts.
      const groups = new Map(appUserRoleXrefs.map((role) => [role.appName, groupCodeOf(role)]));
      return { ...user, status: person.inactive ? 'inactive' : 'active', roleShortInfo: [...groups].map(([appName, shortCode]) => ({ appName, shortCode })) };
    });
    return c.json(pageOf(select(rows, c.req.query()), c.req.query()));
  });

  api.get('/v1/rolegroups', (c) => c.json(pageOf(roleCatalogue, c.req.query())));
  api.get('/v1/rolegroups/get/roles', (c) => c.json(roleCatalogue));
  api.get('/v1/rolegroups/:app', (c) => c.json(roleCatalogue.filter(({ appName }) => appName === c.req.param('app'))));

  api.post('/v1/attendance/attendance-group/get-attendance-group-by-tenant-id', (c) => {
    const { tenantId } = c.var.caller;
    // The asked ids are strings, hence String. Asking for other organisations alone gives an empty
    // list and no refusal.
    const isOwn = bodyOf<{ tenant_id?: string[] }>(c).tenant_id?.includes(String(tenantId));
    return c.json({ data: isOwn ? [attendanceGroupOf(records, tenantId)] : [] });
  });

  const members = '/v1/attendance/attendance-group-member';

  api.post(`${members}/get-attendance-group-member-by-attendance-group-id`, (c) => {
    const { attendance_group_id: groups = [] } = bodyOf<{ attendance_group_id?: string[] }>(c);
    // The group ids come as strings too, so the stored id is turned into one. Without ids in the
    // body, nothing matches and the list is empty.
    return c.json({ data: attendanceMembersOf(records, c.var.caller.tenantId).rows.filter((row) => groups.includes(String(row.attendance_group_id))) });
  });

  api.post(`${members}/create`, (c) => {
    const { tenantId } = c.var.caller;
    const sent = bodyOf<{ user_id: string; attendance_group_id: number }>(c);
    // The id arrives as text but is compared and stored as a number. In the row below, user_id
    // stands after the spread so that the number replaces the text.
    const user_id = Number(sent.user_id);
    // The comparison is strict, so the group's id must be sent as a number, unlike in the search
    // above.
    if (sent.attendance_group_id !== attendanceGroupOf(records, tenantId).id) throw new Refusal(400, 'This attendance group does not exist.');
    if (!sessions.membersOf(tenantId).some(({ id }) => id === user_id)) throw new Refusal(400, 'This person is not a member of the organisation.');
    return c.json({ data: attendanceMembersOf(records, tenantId).add({ ...sent, user_id }) });
  });

  api.post(`${members}/delete`, (c) => {
    const { attendance_group_member_id: ids = [] } = bodyOf<{ attendance_group_member_id?: number[] }>(c);
    // The ids are those of the memberships, not of the users.
    for (const id of ids) attendanceMembersOf(records, c.var.caller.tenantId).remove(id);
    return c.json({ status: 200 });
  });
};
