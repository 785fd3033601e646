/*
 * Sorts people by their highest role in an organisation and compares its admins and members before
 * and after a change. The comparisons rest on `minus`, which uses `includes`, so objects match by
 * identity and ids by value. Only `processRoles` changes what it is given.
 */
import { strings } from '@/core/localisation/strings';
import type { User } from '@/core/session/records';
import { hasAdminRole, hasOrgMemberRole, hasOwnerRole, nameOfRole } from './roles';

/** The people of an organisation by what they are there. */
export interface ZelkOrgMembers {
  owner: User[];
  admin: User[];
  member: User[];
}

export function getOrgMembers(users: User[]): ZelkOrgMembers {
  const members: ZelkOrgMembers = { owner: [], admin: [], member: [] };
  for (const user of users) {
    // The first match wins, so an owner who is also an admin is listed once. Whoever has none of
    // the three roles is left out.
    if (hasOwnerRole(user)) members.owner.push(user);
    else if (hasAdminRole(user)) members.admin.push(user);
    else if (hasOrgMemberRole(user)) members.member.push(user);
  }
  return members;
}

const guestRoles = ['user', 'nonpaid_business', 'auditor'];

/** Says in the name of a role that it is one for guests. Changes the given roles. */
export function processRoles<Role extends { shortCode?: string; name?: string }>(roles?: Role[]): Role[] | undefined {
  for (const role of roles ?? []) {
    if (guestRoles.includes(role.shortCode ?? '')) role.name = strings('guest_user_role', { role: nameOfRole(role.name ?? '') });
  }
  return roles;
}

/**
 * With nothing to take away, the given list itself comes back, not a copy.
 */
export const minus = <Item>(list: Item[], other: Item[]): Item[] => (other.length ? list.filter((item) => !other.includes(item)) : list);

/**
 * Moving between the two groups is no removal: admins [1, 2] and members [3] becoming admins [3]
 * and members [1] gives [2].
 */
export const getRemovedUser = <Id>(oldAdmins: Id[], oldMembers: Id[], newAdmins: Id[], newMembers: Id[]) =>
  minus([...oldAdmins, ...oldMembers], [...newAdmins, ...newMembers]);
export const getAddedUser = <Id>(oldAdmins: Id[], oldMembers: Id[], newAdmins: Id[], newMembers: Id[]) =>
  getRemovedUser(newAdmins, newMembers, oldAdmins, oldMembers);
/**
 * Here a promotion does count: admins [1] becoming [1, 3] gives [3], even if 3 was a member
 * before.
 */
export const getAdminUser = <Id>(oldAdmins: Id[], newAdmins: Id[]) => minus(newAdmins, oldAdmins);
export const getMemberUser = <Id>(oldMembers: Id[], newMembers: Id[]) => minus(newMembers, oldMembers);
