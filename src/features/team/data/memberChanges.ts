import { getAddedUser, getAdminUser, getMemberUser, getRemovedUser } from '@/core/permissions/members';
import { RL_SC_ORG_ADMIN, RL_SC_ORG_USER } from '@/core/permissions/roles';

/** The ids of an organisation's admins and members, as decimal text. */
export interface MemberIds {
  admins: string[];
  members: string[];
}

/** One role in one app, for these people. */
export interface GivenRole {
  appName: string;
  role: string;
  ids: string[];
}

/**
 * Who leaves, who joins, and who is given which role, to get from one to the other. Of the roles that an earlier try was
 * refused, `missing` are those that are still wanted and don't come with the rest. Whoever lacks a role in the organisation
 * itself belongs to it all the same, though no group shows them.
 */
export function memberChanges(before: MemberIds, after: MemberIds, refused: GivenRole[] = []) {
  const lacking = (role: string) => refused.flatMap((given) => (given.role === role ? given.ids : []));
  const oldAdmins = [...before.admins, ...lacking(RL_SC_ORG_ADMIN)];
  const oldMembers = [...before.members, ...lacking(RL_SC_ORG_USER)];
  const changes = {
    removed: getRemovedUser(oldAdmins, oldMembers, after.admins, after.members),
    added: getAddedUser(oldAdmins, oldMembers, after.admins, after.members),
    admins: getAdminUser(oldAdmins, after.admins),
    members: getMemberUser(oldMembers, after.members),
  };

  const everybody = [...after.admins, ...after.members];
  // An admin who was given the member's role after all would lose the rights of one.
  const wanted: Record<string, string[]> = { [RL_SC_ORG_ADMIN]: after.admins, [RL_SC_ORG_USER]: after.members };
  const missing = refused
    .map((given) => ({ ...given, ids: given.ids.filter((id) => (wanted[given.role] ?? everybody).includes(id) && !changes.members.includes(id)) }))
    .filter(({ ids }) => ids.length);
  return { ...changes, missing };
}
