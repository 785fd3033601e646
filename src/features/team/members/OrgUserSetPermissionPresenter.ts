/*
 * Gives a member a role in one app, or takes it away. The roles on offer and the name of the role
 * held arrive by separate loads, and `selectGroup` joins them into the ticks that the view shows.
 * `getRoleGroups` has to come first, since it fills both. A change that succeeds ends in `finish`,
 * which tells the caller and then closes the screen.
 */
import { RL_ORG_OWNER, RoleModule } from '@/core/permissions/roles';
import { noteDoubt } from '@/core/screen/doubts';
import { Presenter } from '@/core/screen/Presenter';
import type { User } from '@/core/session/records';
import { OrgUsersRepository } from '../data/OrgUsersRepository';
import type { PermissionResult, RoleGroup } from '../data/records';

export type ShownRole = RoleGroup & { selectedPermission: boolean };

interface View {
  displayZelkRoleGroups(roles: ShownRole[]): void;
  /** After an answer that was lost. */
  showAssignedRole(name?: string): void;
  close(): void;
}

const bodyFor = ({ appName, shortCode }: RoleGroup, { id }: User) => ({ appName, roleGroup: [shortCode], userIds: [String(id)] });

export class OrgUserSetPermissionPresenter extends Presenter<View> {
  private readonly repository = new OrgUsersRepository();
  private roles: RoleGroup[] = [];
  /**
   * The name of the role held, read from a member record and not from a tap. A refused choice can
   * therefore fall back to it.
   */
  private saved?: string;

  /** The caller also hears of a change that is answered after the screen was left. */
  constructor(
    view: View,
    private readonly onSelectedPermission: (result: PermissionResult) => void,
  ) {
    super(view);
  }

  getRoleGroups(appName: string, member: User) {
    this.saved = this.repository.getSelectedRole(appName, member);
    const show = (roles: RoleGroup[]) => {
      // The owner's role is left out, so it can't be given here, and a member who holds it sees no
      // tick.
      this.roles = roles.filter(({ name }) => name !== RL_ORG_OWNER);
      // The field is read when the roles arrive, so a newer member who was answered first still
      // decides the tick.
      this.selectGroup(this.saved);
    };
    this.load(() => this.repository.getRoleGroups(appName), show, { key: 'roles', loader: 'never' });
    const showHeld = (newest: User) => {
      this.saved = this.repository.getSelectedRole(appName, newest);
      this.view.showAssignedRole(this.saved);
      this.selectGroup(this.saved);
    };
    this.load(() => this.repository.getUpdatedUser(String(member.id)), showHeld, { key: 'member', loader: 'never', catchesUp: 'only' });
  }

  /** The tick moves at once, and back when the role is refused. */
  updateRole(role: RoleGroup, member: User) {
    const assign = async () => {
      this.selectGroup(role.name);
      const result = await this.repository.assignNewRole(bodyFor(role, member));
      if (!result.success) this.selectGroup(this.saved);
      return result;
    };
    void this.send(assign, () => this.finish(member, false), { key: role.shortCode, loader: 'never' });
  }

  /** Out of the app; which for the organisation's own means out of the organisation. */
  removeUser(appName: string, member: User, shown: ShownRole[]) {
    const held = shown.find(({ selectedPermission }) => selectedPermission);
    const leaves = appName === RoleModule.ORGANISATION;
    // For member 7, leaving the organisation sends just the id "7", while leaving another app
    // sends that app, the short code of the ticked role and "7". With no role ticked there is
    // nothing to take away, `remove` is undefined and no request goes out.
    const remove = leaves ? () => this.repository.removeMembers([String(member.id)]) : held && (() => this.repository.unassignRole(bodyFor(held, member)));
    if (remove) void this.send(remove, () => this.finish(member, leaves), { loader: 'never' });
  }

  private selectGroup(selected?: string) {
    this.view.displayZelkRoleGroups(this.roles.map((role) => ({ ...role, selectedPermission: role.name === selected })));
  }

  private finish(zelkUser: User, isUserRemoved: boolean) {
    // The same roles may have been opened again meanwhile.
    if (!this.isOpen) noteDoubt();
    // This is the member as they were before the change; a caller that needs the new roles has to
    // load them.
    this.onSelectedPermission({ zelkUser, isUserRemoved });
    this.view.close();
  }
}
