import { RoleModule } from '@/core/permissions/roles';
import { Presenter } from '@/core/screen/Presenter';
import type { User } from '@/core/session/records';
import { OrgUsersRepository } from '../data/OrgUsersRepository';
import type { RoleGroup, RoleGroupUI } from '../data/records';

export class OrgUserPermissionListPresenter extends Presenter<{ displayZelkRoleGroup(rows: RoleGroupUI[]): void; displayUpdatedUser(member: User): void }> {
  private readonly repository = new OrgUsersRepository();

  getRoleGroup(member: User) {
    const show = (catalogue: RoleGroup[]) => this.view.displayZelkRoleGroup(this.rowsOf(catalogue, member));
    this.load(() => this.repository.getRoleGroup(), show, { key: 'apps', loader: 'never' });
  }

  getUpdatedUser({ id }: User) {
    const show = (fresh: User) => {
      this.view.displayUpdatedUser(fresh);
      this.getRoleGroup(fresh);
    };
    this.load(() => this.repository.getUpdatedUser(String(id)), show, { key: 'member', loader: 'never' });
  }

  private rowsOf(catalogue: RoleGroup[], member: User): RoleGroupUI[] {
    return [...new Set(catalogue.map(({ appName }) => appName))]
      .filter((name) => this.repository.check(name) && name !== RoleModule.ATTENDANCE)
      .map((name) => ({ name, permissionIcon: this.repository.getListRoleIcon(name), assignedRole: this.repository.getSelectedRole(name, member) }));
  }
}
