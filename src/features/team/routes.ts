/*
 * Registers the screens of this feature with the app's navigation. Their parameter types are
 * merged into the shared `AppRoutes`, and their components are given as imports that run when
 * called. Member and user screens stand side by side in `ownScreens`, while the bookkeeper screens
 * form a stack of their own, which `teamScreens` exposes as the one route `BookKeeperNavigator`. A
 * route needs both halves under the same name: its entry in `AppRoutes` and its loader here.
 */
import type { DeviceContact } from '@/core/format/deviceContacts';
import { screens } from '@/core/navigation/routes';
import { nestedStack } from '@/core/navigation/ScreenStack';
import type { User } from '@/core/session/records';
import type { BookKeeperCallbacks, BookKeeperListType, BookKeeperRecord } from './data/bookKeeperRecords';
import type { ManagedUser, PermissionResult, PickedContacts, RoleGroupUI } from './data/records';

interface ListParams extends BookKeeperCallbacks {
  listType: BookKeeperListType;
  /** The list is a picker. */
  isSearch?: boolean;
  initialSelectedItems?: BookKeeperRecord[];
  onSearchSelect?(records: BookKeeperRecord[]): void;
}

export interface BookKeeperFormParams {
  /** Absent for a new one. */
  user?: BookKeeperRecord;
  callback?(): void;
}

/**
 * Declaration merging adds these names to the navigation module's own interface, so
 * `ScreenProps<'UserListScreen'>` is typed without that module importing this feature. Where
 * `undefined` is allowed, the screen must cope with having no parameters.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes {
    OrgUserDashBoardScreen: undefined;
    /** With the title for admins it offers `contacts`; with any other, the phone's. */
    OrgMemberListScreen:
      | { title?: string; contacts?: DeviceContact[]; contactSelected?: DeviceContact[]; onSelectedContact?(result: PickedContacts): void }
      | undefined;
    OrgUserPermissionListScreen: { zelkUser: User; onSelectedPermission(result: PermissionResult): void };
    OrgUserSetPermissionScreen: { roleGroup: RoleGroupUI; zelkUser: User; onSelectedPermission(result: PermissionResult): void };

    UserListScreen: undefined;
    /**
     * Without a `user` the form creates one. `callback` runs after a save or a deletion, just
     * before the form closes.
     */
    AddUserComponent: { user?: ManagedUser; callback?(): void } | undefined;

    /**
     * The nested stack is built around the list, so whoever opens it must bring the list's
     * parameters, `listType` above all.
     */
    BookKeeperNavigator: ListParams;
    BookKeeperListScreen: ListParams;
    AddClientScreen: BookKeeperFormParams | undefined;
    AddTeamScreen: BookKeeperFormParams | undefined;
    TransferOwnerScreen: { callback?(): void } | undefined;
  }
}

const bookKeeperStack = screens({
  BookKeeperListScreen: () => import('./bookkeeperList/BookKeeperListScreen'),
  TransferOwnerScreen: () => import('./bookkeeperList/TransferOwnerScreen'),
  AddClientScreen: () => import('./bookkeeperForm/AddClientScreen'),
  AddTeamScreen: () => import('./bookkeeperForm/AddTeamScreen'),
});

const ownScreens = screens({
  OrgUserDashBoardScreen: () => import('./members/OrgUsersDashBoardScreen'),
  OrgMemberListScreen: () => import('./members/OrgUsersListScreen'),
  OrgUserPermissionListScreen: () => import('./members/OrgUserPermissionListScreen'),
  OrgUserSetPermissionScreen: () => import('./members/OrgUserSetPermissionScreen'),
  UserListScreen: () => import('./users/UserListScreen'),
  AddUserComponent: () => import('./users/AddUserComponent'),
});

export const teamScreens = { ...ownScreens, BookKeeperNavigator: nestedStack(bookKeeperStack, 'BookKeeperListScreen') };
