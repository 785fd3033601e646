import type { IconName } from '@/component/picture/Icon';
import type { DeviceContact } from '@/core/format/deviceContacts';
import type { User } from '@/core/session/records';

/** A role that somebody can be given in one app. */
export interface RoleGroup {
  name: string;
  shortCode: string;
  appName: string;
}

/** What the screens of a member's roles hand back. */
export interface PermissionResult {
  zelkUser: User;
  /** The member has left the organisation. */
  isUserRemoved: boolean;
}

/** A user as user management lists them. What else the record holds travels back with an update. */
export interface ManagedUser extends User {
  id: number;
  /** Only "active" is. */
  status?: string | null;
  roleShortInfo?: { appName: string; shortCode: string }[] | null;
}

export interface OfferedRole {
  name: string;
  shortCode: string;
  guest?: boolean;
}

export interface AppRoles {
  appName: string;
  roleGroupDto?: OfferedRole[] | null;
}

/** What somebody is in one app, as a row shows it. */
export interface RoleGroupUI {
  name: string;
  permissionIcon: IconName;
  assignedRole?: string;
}

/** What the picker of people hands back. `type` is its title. */
export interface PickedContacts {
  type: string;
  adminSelected: DeviceContact[];
  memberSelected: DeviceContact[];
}
