import type { DeviceContact } from '@/core/format/deviceContacts';
import { screens } from '@/core/navigation/routes';
import type { User } from '@/core/session/records';
import type { ManagedUser, PermissionResult, PickedContacts, RoleGroupUI } from './data/records';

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
    AddUserComponent: { user?: ManagedUser; callback?(): void } | undefined;
  }
}

export const teamScreens = screens({
  OrgUserDashBoardScreen: () => import('./members/OrgUsersDashBoardScreen'),
  OrgMemberListScreen: () => import('./members/OrgUsersListScreen'),
  OrgUserPermissionListScreen: () => import('./members/OrgUserPermissionListScreen'),
  OrgUserSetPermissionScreen: () => import('./members/OrgUserSetPermissionScreen'),
  UserListScreen: () => import('./users/UserListScreen'),
  AddUserComponent: () => import('./users/AddUserComponent'),
});
