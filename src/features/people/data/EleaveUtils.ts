/*
 * Derives a user's leave rights from roles and team membership; a missing user, role list or team
 * list counts as no right.
 */
import type { PeopleUser } from '@/core/session/records';

/** Who administers leave, and who decides on it. */
export const EleaveUtils = {
  checkAdminOrOwner: (user?: PeopleUser | null) => !!user?.roles?.some(({ appName, name }) => appName === 'PEOPLE' && (name === 'ADMIN' || name === 'OWNER')),

  checkManagerInAnyTeam: (user?: PeopleUser | null) =>
    !!user?.teams?.some(({ members }) => members?.some(({ userId, roles }) => userId === user.userId && roles?.includes('MANAGER'))),
};
