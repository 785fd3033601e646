/*
 * Manages the members of organisations, their roles, and what the apps show them. People are
 * shared by all tenants and hold a list of memberships, each with the roles for one tenant, so
 * joining, leaving and changing roles all edit that list. Role changes meet in setRoles, which
 * replaces a person's roles in one app and may also register the person with the staff. Read
 * routes turn people into records for the caller's tenant.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { grantedTo, membershipOf, type Person, userRecord } from '../engines/people';
import { pageOf, select } from '../engines/query';
import { found, Refusal } from '../engines/refusal';
import { offeredRoleGroups, rolesOf } from '../engines/roles';
import { Staff } from '../engines/staff';
import type { Row } from '../engines/store';

type Ids = (number | string)[];

/** Users, their roles and the organisations that they belong to. */
export const landingService: Service = (api, { sessions, organisations, records }) => {
  const personWith = (id: unknown) => found(sessions.people.find(Number(id)), 'This user does not exist.');

  // Describes one organisation as the person sees it. Several roles of one group give that group
  // once, and a person without a membership gets no groups.
  const entryOf = (person: Row<Person>, tenantId: number) => {
    const { name, country, logoUrl = null } = organisations.get(tenantId);
    const roles = membershipOf(person, tenantId)?.roles ?? [];
    return {
      tenantId,
      tenantName: name,
      countryLookUpCode: country,
      logoUrl,
      memberCount: sessions.membersOf(tenantId).length,
      roleGroups: [...new Set(roles.map(({ roleGroup }) => roleGroup))],
    };
  };

  // Splits memberships into the person's own organisations and those of clients; a membership
  // without the client mark counts as an own one.
  const entriesOf = (person: Row<Person>, clients: boolean) =>
    person.memberships.filter(({ client = false }) => client === clients).map(({ tenantId }) => entryOf(person, tenantId));

  api.get('/v1/users/roles', (c) => c.json({ permissions: grantedTo(c.var.caller.person, c.var.caller.tenantId) }));
  api.get('/v1/users/tenants', (c) => c.json(entriesOf(c.var.caller.person, false)));
  api.get('/v1/tenants/bookkeeper/client-tenants', (c) => c.json(entriesOf(c.var.caller.person, true)));

  api.post('/v1/users/switchtenant', (c) => {
    const { refreshToken, userName, tenantId } = bodyOf<{ refreshToken: string; userName?: string; tenantId: number | string }>(c);
    // The result is dropped. The lookup comes before the renewal, so a failure here leaves the
    // session as it was.
    organisations.get(tenantId);
    return c.json(sessions.renew(refreshToken, userName, Number(tenantId)));
  });

  api.get('/v1/users', (c) => {
    const { tenantId } = c.var.caller;
    const rows = sessions.membersOf(tenantId).map((person) => userRecord(person, tenantId));
    return c.json(pageOf(select(rows, c.req.query()), c.req.query()));
  });

  /** People anywhere in the suite, by any text that a body holds: an address, a number or an id. */
  const named = (c: ApiContext) => {
    // Takes the values of the body whatever their keys, single or in lists, as text: { ids: [4, 5]
    // } gives "4" and "5". A missing body gives nothing and so finds nobody.
    const wanted = [Object.values(c.var.body ?? {})].flat(2).map(String);
    // The test for name skips a missing address or number, which would otherwise become the text
    // "undefined" and could match.
    const people = sessions.people.rows.filter(({ id, email, contact }) => [id, email, contact].some((name) => name && wanted.includes(String(name))));
    return c.json(people.map((person) => userRecord(person, 0)));
  };
  for (const path of ['registered/id', 'registered/contacts', 'info']) api.post(`/v1/users/${path}`, named);

  /** The person's roles in one app are those given, and no others. */
  const setRoles = (person: Row<Person>, tenantId: number, appName: string, groups: string[]) => {
    const membership = membershipOf(person, tenantId);
    if (!membership) throw new Refusal(400, 'This person is not a member of the organisation.');
    // Setting CRM_VEXA also ends the roles of CRM, but setting CRM leaves those of CRM_VEXA.
    const ended = appName === 'CRM_VEXA' ? [appName, 'CRM'] : [appName];
    // Roles in other apps are kept. With no groups the app's roles just go, which is how
    // unassigning works.
    membership.roles = [...membership.roles.filter((role) => !ended.includes(role.appName)), ...groups.flatMap((group) => rolesOf(appName, group))];
    // Runs when groups are given, so taking roles away does not welcome anyone.
    if (['ORGANISATION', 'PEOPLE'].includes(appName) && groups.length) new Staff(records, tenantId).welcome(person);
  };

  for (const change of ['assign', 'unassign']) {
    api.post(`/v1/users/roles/${change}`, (c) => {
      const { appName, roleGroup = [], userIds } = bodyOf<{ appName: string; roleGroup?: string[]; userIds: Ids }>(c);
      // Unassigning passes an empty list, so all roles in the app end, whichever groups the body
      // names.
      for (const id of userIds) setRoles(personWith(id), c.var.caller.tenantId, appName, change === 'assign' ? roleGroup : []);
      return c.json({ status: 200 });
    });
  }

  api.post('/v1/users/update/info-role', (c) => {
    const { updateUserInfo, assignUserRoleRequest = [], unAssignUserRoleRequest } = bodyOf<RoleUpdate>(c);
    const person = personWith(updateUserInfo.id);
    const { tenantId } = c.var.caller;
    const { firstName, lastName } = updateUserInfo.user;
    Object.assign(person, { firstName, lastName });
    // Removal goes before assignment, so an app named in both ends up with the new role. As
    // setRoles replaces, the last of several assignments for one app is the one that stays.
    for (const appName of unAssignUserRoleRequest?.apps ?? []) setRoles(person, tenantId, appName, []);
    for (const { appName, rgShortCode } of assignUserRoleRequest) setRoles(person, tenantId, appName, [rgShortCode]);
    return c.json(userRecord(person, tenantId));
  });

  // The map finds all people before the loop starts, so an unknown id is refused while every
  // membership is still intact. Just this tenant's membership goes; the person and the others
  // remain.
  const leave = (ids: Ids, tenantId: number) => {
    for (const person of ids.map(personWith)) person.memberships = person.memberships.filter((membership) => membership.tenantId !== tenantId);
  };

  api.delete('/v1/users/tenants-roles', (c) => {
    leave([bodyOf<{ userId: number }>(c).userId], c.var.caller.tenantId);
    return c.json({ status: 200 });
  });

  api.delete('/v1/tenants/users', (c) => {
    leave(bodyOf<Ids>(c), c.var.caller.tenantId);
    return c.json({ status: 200 });
  });

  api.post('/v1/tenants/users', (c) => {
    const { tenantId } = c.var.caller;
    // Existing members are skipped, which keeps their roles and avoids a second membership. New
    // ones start without roles.
    for (const person of bodyOf<Ids>(c).map(personWith)) if (!membershipOf(person, tenantId)) person.memberships.push({ tenantId, roles: [] });
    return c.json({ status: 200 });
  });

  // Stands after the fixed paths such as /v1/users/roles, which this pattern would match as well.
  api.get('/v1/users/:id', (c) => c.json(userRecord(personWith(c.req.param('id')), c.var.caller.tenantId)));

  api.get('/v1/iam/token/firebase', (c) => c.json({ token: `firebase-${c.var.caller.person.id}` }));

  // What the organisation's apps show and allow

  api.post('/v1/tenants/permissions/users', (c) => {
    const { tenantId } = c.var.caller;
    return c.json(bodyOf<Ids>(c).map((userId) => ({ userId, apps: appsOf(personWith(userId), tenantId) })));
  });

  api.post('/v1/tenants/permissions/metadata', (c) => c.json(bodyOf<string[]>(c).map((appName) => ({ appName, roleGroupDto: offeredRoleGroups(appName) }))));

  api.get('/v1/tenants/apps-customization', (c) => c.json(records.collection('apps-customization', c.var.caller.tenantId).rows[0] ?? {}));

  api.get('/v1/crm/core/table', (c) => {
    const types = c.req.query('objectTypes')?.split(',');
    // Without objectTypes the lookup is undefined and becomes true, so all tables are returned.
    // With it, a false stays false, because ?? replaces just null and undefined.
    return c.json({ data: records.collection('tables', c.var.caller.tenantId).rows.filter(({ objectType }) => types?.includes(String(objectType)) ?? true) });
  });
};

/**
 * Both lists of role changes may be absent, in which case just the names are updated.
 */
interface RoleUpdate {
  updateUserInfo: { id: number; user: { firstName: string; lastName: string } };
  assignUserRoleRequest?: { appName: string; rgShortCode: string }[];
  unAssignUserRoleRequest?: { apps: string[] };
}

/**
 * The two apps express a lack of rights differently: someone who is not an owner gets no
 * ORGANISATION module at all, while the ERP contact module is listed but inactive without the
 * right to create contacts.
 */
function appsOf(person: Person, tenantId: number) {
  const owner = membershipOf(person, tenantId)?.roles.some(({ roleGroup }) => roleGroup === 'Owner');
  const books = grantedTo(person, tenantId).ERP ?? [];
  return [
    { appName: 'ORGANISATION', modules: owner ? [{ code: 'm_organisation_owner', active: true }] : [] },
    { appName: 'ERP', modules: [{ code: 'm_erp_contact', active: books.includes('erp_contact_create') }] },
  ];
}
