import { convertToDeviceContact, convertToDeviceContacts, type DeviceContact } from '@/core/format/deviceContacts';
import { getOrgMembers, type ZelkOrgMembers } from '@/core/permissions/members';
import { getOrgRoleName } from '@/core/permissions/roles';
import type { User } from '@/core/session/records';

/** Who the screen shows, and, once it has been read, who the server has: saving sends the difference. */
export interface Roster {
  baseline?: ZelkOrgMembers;
  owner: DeviceContact;
  admins: DeviceContact[];
  members: DeviceContact[];
}

const byId = (users: User[]) => new Map(users.map((user) => [user.id, user]));
const everybodyIn = (groups?: ZelkOrgMembers) => (groups ? [...groups.owner, ...groups.admin, ...groups.member] : []);
export const usersOf = (rows: DeviceContact[]) => rows.flatMap(({ user }) => user ?? []);

/** Each person once, and none of `others`. The phone's contacts know nothing of roles, so the baseline's records count. */
function rowsWithout(rows: DeviceContact[], others: User[], baseline?: ZelkOrgMembers) {
  const known = byId(everybodyIn(baseline));
  const seen = new Set(others.map(({ id }) => id));
  return rows.filter(({ user }) => user && !seen.has(user.id) && seen.add(user.id)).map((row) => ({ ...row, user: known.get(row.user?.id) ?? row.user }));
}

type Group = 'admin' | 'member';
const groupsOf = (admins: User[], members: User[]) =>
  new Map([...members.map(({ id }) => [id, 'member'] as const), ...admins.map(({ id }) => [id, 'admin'] as const)]);

/**
 * What the user has changed is put onto the newest baseline. Whoever was left alone stands where others have them by now,
 * or a save would let a leaver back in, and give withdrawn rights back.
 */
export function loaded(roster: Roster, baseline: ZelkOrgMembers): Roster {
  const before = groupsOf(roster.baseline?.admin ?? [], roster.baseline?.member ?? []);
  const shown = groupsOf(usersOf(roster.admins), usersOf(roster.members));
  const now = groupsOf(baseline.admin, baseline.member);
  const groupOf = ({ id }: User): Group | undefined => {
    const [was, is, chosen] = [before.get(id), now.get(id), shown.get(id)];
    if (was === chosen) return is;
    // Somebody was picked: if others were first, they keep the rights that they have been given.
    if (!was) return is === 'admin' ? is : chosen;
    return is && chosen;
  };
  const rows = [...roster.admins, ...roster.members, ...convertToDeviceContacts([...baseline.admin, ...baseline.member])];
  const rowsOf = (group: Group) =>
    rowsWithout(
      rows.filter(({ user }) => user && groupOf(user) === group),
      baseline.owner,
      baseline,
    );
  const [owner] = baseline.owner;
  return { baseline, owner: owner ? convertToDeviceContact(owner) : roster.owner, admins: rowsOf('admin'), members: rowsOf('member') };
}

/** The phone's contacts hold the owner and the admins too: as members they would lose their roles. */
export function picked(roster: Roster, members: DeviceContact[], admins = roster.admins): Roster {
  const owners = [...(roster.baseline?.owner ?? []), ...usersOf([roster.owner])];
  return { ...roster, admins, members: rowsWithout(members, [...owners, ...usersOf(admins)], roster.baseline) };
}

export function userRemoved({ baseline, owner, admins, members }: Roster, { id }: User): Roster {
  const stays = (user?: User) => user?.id !== id;
  return {
    baseline: baseline && { ...baseline, admin: baseline.admin.filter(stays), member: baseline.member.filter(stays) },
    owner,
    admins: admins.filter(({ user }) => stays(user)),
    members: members.filter(({ user }) => stays(user)),
  };
}

/** Somebody comes back from their roles. They move only when their role in the organisation was changed there. */
export function userChanged(roster: Roster, user: User): Roster {
  const before = byId(usersOf([...roster.admins, ...roster.members])).get(user.id);
  if (!before) return roster;
  const moved = getOrgRoleName(before) !== getOrgRoleName(user);
  const { baseline, owner, admins, members } = moved ? userRemoved(roster, user) : roster;
  const arrivals = getOrgMembers(moved ? [user] : []);
  const users = (group: keyof ZelkOrgMembers) => [...(baseline?.[group] ?? []).map((old) => (old.id === user.id ? user : old)), ...arrivals[group]];
  const rows = (old: DeviceContact[], group: keyof ZelkOrgMembers) => [
    ...old.map((row) => (row.user?.id === user.id ? { ...row, user } : row)),
    ...convertToDeviceContacts(arrivals[group]),
  ];
  return {
    baseline: baseline && { owner: users('owner'), admin: users('admin'), member: users('member') },
    owner,
    admins: rows(admins, 'admin'),
    members: rows(members, 'member'),
  };
}
