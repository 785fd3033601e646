/*
 * Describes the apps a user can have a role in and translates between server records, form values
 * and requests. `rolesOffered` and `rolesHeld` turn what the server sends into cards;
 * `createUserRequest` turns the values into a new user. An edit takes two steps, `editedUser` and
 * then `updateUserReq`, so that the roles can be merged with the stored ones in between.
 * Everything is derived from `userApps`, so an entry there adds its card, its form keys and its
 * part of the requests.
 */
import { colors } from '@/core/theme/ThemeConstants';
import type { UserInfoUpdate } from '@/features/landing/data/UserApiClient';
import type { AppRoles, ManagedUser, OfferedRole } from '../data/records';
import type { NewUser } from '../data/UserManagementRepository';

const red = { iconColor: colors.chipRedText, badgeColor: colors.chipRed };
const green = { iconColor: colors.chipGreenText, badgeColor: colors.chipGreen };
const blue = { iconColor: colors.chipBlueText, badgeColor: colors.chipBlue };

/** The cards of the user form. One without a message for its `missingRole` then counts as switched off. */
export const userApps = [
  { id: 'erp', label: 'zelkora_books', icon: 'business', ...red, read: ['ERP'], appName: 'ERP', missingRole: 'erp_role_error' },
  { id: 'sales', label: 'zelkora_sales', icon: 'person', ...green, read: ['CRM', 'CRM_VEXA'], appName: 'CRM_VEXA', missingRole: 'sales_role_error' },
  { id: 'people', label: 'zelkora_people', icon: 'people', ...blue, read: ['PEOPLE'], appName: 'PEOPLE', missingRole: 'people_role_error' },
  { id: 'console', label: 'console', icon: 'computer', ...blue, read: ['CONSOLE'], appName: 'CONSOLE', missingRole: undefined },
] as const;

export type UserApp = (typeof userApps)[number];

/**
 * The keys follow from the ids, for example `erpEnabled` and `erpRole`. They are optional, and a
 * missing switch counts as off.
 */
export type UserValues = { firstName: string; lastName: string; email: string } & {
  [Id in UserApp['id'] as `${Id}Enabled`]?: boolean;
} & { [Id in UserApp['id'] as `${Id}Role`]?: OfferedRole };

/** Of an app that goes by two names, the later entry counts. */
const entryFor = <Entry extends { appName: string }>({ read }: UserApp, entries?: Entry[] | null) =>
  entries?.findLast(({ appName }) => read.some((name) => name === appName));

export const rolesOffered = (app: UserApp, metadata?: AppRoles[]) => entryFor(app, metadata)?.roleGroupDto ?? [];

/** The cards as the user's present roles set them. */
export function rolesHeld(user: ManagedUser | undefined, metadata: AppRoles[]): Partial<UserValues> {
  const values: Partial<UserValues> = {};
  for (const app of userApps) {
    const held = entryFor(app, user?.roleShortInfo);
    // An app that the metadata doesn't mention stays off, even if the user holds a role in it.
    if (!held || !entryFor(app, metadata)) continue;
    values[`${app.id}Enabled`] = true;
    // With a held code that is not among the offered ones, `find` gives `undefined`: the card is
    // on but has no role, and for an app with a `missingRole` message the form then asks for one.
    values[`${app.id}Role`] = rolesOffered(app, metadata).find(({ shortCode }) => shortCode === held.shortCode);
  }
  return values;
}

/**
 * An app is listed only when it is switched on and has a role; the empty array makes `flatMap`
 * drop the others. The short code serves as both `roleGroup` and `rgShortCode`.
 */
const rolesChosen = (values: UserValues) =>
  userApps.flatMap(({ id, appName }) => {
    const role = values[`${id}Enabled`] && values[`${id}Role`];
    return role ? { roleGroup: role.shortCode, rgShortCode: role.shortCode, appName } : [];
  });

const namesOf = ({ firstName, lastName, email }: UserValues) => ({ firstName, lastName, emailId: email });

export const createUserRequest = (values: UserValues, password: string): NewUser => ({
  ...namesOf(values),
  password,
  appUserCreateRequestList: rolesChosen(values),
});

/** A user as an edit leaves them. */
export interface EditedUser {
  user: ManagedUser;
  /** By app; `null` for none. */
  roles: Partial<Record<string, string | null>>;
}

export const startValues = (user?: ManagedUser): UserValues => ({
  firstName: user?.firstName ?? '',
  lastName: user?.lastName ?? '',
  email: user?.email ?? '',
});

/**
 * Fields that the form doesn't show, such as the contact and the status, are carried over from the
 * stored user. Every app gets a key: switched off or without a role gives `null`, which later
 * means unassign and not "leave as it is".
 */
export const editedUser = (values: UserValues, user: ManagedUser): EditedUser => ({
  user: { ...user, ...namesOf(values) },
  roles: Object.fromEntries(userApps.map(({ id, appName }) => [appName, (values[`${id}Enabled`] && values[`${id}Role`]?.shortCode) || null])),
});

/** Each of the apps is either assigned or unassigned. */
export function updateUserReq({ user, roles }: EditedUser): UserInfoUpdate {
  const apps = userApps.map(({ appName }) => appName);
  return {
    updateUserInfo: { id: user.id, user },
    assignUserRoleRequest: apps.flatMap((appName) => {
      const role = roles[appName];
      return role ? { roleGroup: role, rgShortCode: role, appName, userIds: [user.id] } : [];
    }),
    unAssignUserRoleRequest: { apps: apps.filter((appName) => !roles[appName]) },
  };
}
