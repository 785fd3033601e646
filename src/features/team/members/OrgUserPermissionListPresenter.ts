/*
 * Builds one row for each app with the role that a member has in it. The rows need both the
 * catalogue of roles and the member, so a newly loaded member leads to the catalogue being asked
 * for again. The caller is handed that member too, ahead of the view.
 */
import { RoleModule } from '@/core/permissions/roles';
import { type LoadOptions, Presenter } from '@/core/screen/Presenter';
import type { User } from '@/core/session/records';
import { OrgUsersRepository } from '../data/OrgUsersRepository';
import type { PermissionResult, RoleGroup, RoleGroupUI } from '../data/records';

export interface PermissionListView {
  displayZelkRoleGroup(rows: RoleGroupUI[]): void;
  displayUpdatedUser(member: User): void;
}

export class OrgUserPermissionListPresenter extends Presenter<PermissionListView> {
  private readonly repository = new OrgUsersRepository();

  /** The caller also hears of new roles that arrive after the screen was left. */
  constructor(
    view: PermissionListView,
    private readonly onSelectedPermission: (result: PermissionResult) => void,
  ) {
    super(view);
  }

  getRoleGroup(member: User) {
    const show = (catalogue: RoleGroup[]) => this.view.displayZelkRoleGroup(this.rowsOf(catalogue, member));
    this.load(() => this.repository.getRoleGroup(), show, { key: 'apps', loader: 'never' });
  }

  /** The screen was handed the member. They are asked for once a change may have been made without an answer. */
  watchMember(member: User) {
    this.loadMember(member, 'only');
  }

  getUpdatedUser(member: User) {
    this.loadMember(member, true);
  }

  /**
   * Only the id is taken from the member passed in, so an outdated record will do. The caller is
   * told even when the screen has closed, but the rows are then left alone.
   */
  private loadMember({ id }: User, catchesUp: LoadOptions['catchesUp']) {
    const show = (zelkUser: User) => {
      this.onSelectedPermission({ zelkUser, isUserRemoved: false });
      this.view.displayUpdatedUser(zelkUser);
      if (this.isOpen) this.getRoleGroup(zelkUser);
    };
    this.load(() => this.repository.getUpdatedUser(String(id)), show, { key: 'member', loader: 'never', catchesUp });
  }

  /**
   * The catalogue has an entry per role, so its apps repeat: entries for A, A and B give the names
   * A and B, in order of first appearance. Apps that `check` turns down, and attendance, get no
   * row.
   */
  private rowsOf(catalogue: RoleGroup[], member: User): RoleGroupUI[] {
    return [...new Set(catalogue.map(({ appName }) => appName))]
      .filter((name) => this.repository.check(name) && name !== RoleModule.ATTENDANCE)
      .map((name) => ({ name, permissionIcon: this.repository.getListRoleIcon(name), assignedRole: this.repository.getSelectedRole(name, member) }));
  }
}
