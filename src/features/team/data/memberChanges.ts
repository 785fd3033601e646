import { getAddedUser, getAdminUser, getMemberUser, getRemovedUser } from '@/core/permissions/members';

/** The ids of an organisation's admins and members, as decimal text. */
export interface MemberIds {
  admins: string[];
  members: string[];
}

/** Who leaves, who joins, and who is given which role, to get from one to the other. */
export const memberChanges = (before: MemberIds, after: MemberIds) => ({
  removed: getRemovedUser(before.admins, before.members, after.admins, after.members),
  added: getAddedUser(before.admins, before.members, after.admins, after.members),
  admins: getAdminUser(before.admins, after.admins),
  members: getMemberUser(before.members, after.members),
});
