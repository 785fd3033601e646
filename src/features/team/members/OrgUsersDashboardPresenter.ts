import { convertToDeviceContact, type DeviceContact } from '@/core/format/deviceContacts';
import { strings } from '@/core/localisation/strings';
import { answered, noneIfRefused, type Result } from '@/core/network/result';
import type { ZelkOrgMembers } from '@/core/permissions/members';
import { isSameInput } from '@/core/screen/isSameInput';
import { Presenter } from '@/core/screen/Presenter';
import { Store } from '@/core/screen/Store';
import type { User } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import { OrgUsersRepository } from '../data/OrgUsersRepository';
import type { PermissionResult, PickedContacts } from '../data/records';
import { loaded, picked, type Roster, userChanged, userRemoved, usersOf } from './roster';

const idsOf = (users: User[]) => users.map(({ id }) => String(id));

export class OrgUsersDashboardPresenter extends Presenter<{ popScreen(): void }> {
  private readonly repository = new OrgUsersRepository();
  /** The signed-in user stands for the owner until that is known. */
  readonly roster = new Store<Roster>({ owner: convertToDeviceContact(TokenManager.shared().getZelkUser() ?? {}), admins: [], members: [] });

  getUserList() {
    this.load(() => this.repository.getUserList(), this.displayZelkOrgMembers, { key: 'members', catchesUp: true });
  }

  /** `offered` is who the picker was opened with. Others may have come or gone since. */
  onSelectedContact({ type, memberSelected, adminSelected }: PickedContacts, offered: Roster) {
    const chosen = picked(offered, memberSelected, type === strings('add_admins') ? adminSelected : undefined);
    const { baseline } = this.roster.get();
    this.roster.set(baseline ? loaded(chosen, baseline) : chosen);
  }

  /** A role that was chosen for one person counts more than the member's role that they were refused before. */
  readonly onSelectedPermission = ({ zelkUser, isUserRemoved }: PermissionResult) => {
    const { admins, members } = this.roster.get();
    const before = usersOf([...admins, ...members]).find(({ id }) => id === zelkUser.id);
    const roleOf = (appName: string, user: User = {}) => this.repository.getSelectedRole(appName, user);
    this.repository.forgetRoles([String(zelkUser.id)], ({ appName }) => isUserRemoved || roleOf(appName, before) !== roleOf(appName, zelkUser));
    this.roster.set((isUserRemoved ? userRemoved : userChanged)(this.roster.get(), zelkUser));
  };

  /** Somebody was picked and isn't saved yet, or was refused a role. */
  readonly hasPicked = () => {
    const { baseline, admins, members } = this.roster.get();
    const isSame = (picked: DeviceContact[], held: User[]) => isSameInput(idsOf(usersOf(picked)).sort(), idsOf(held).sort());
    return !!baseline && !(isSame(admins, baseline.admin) && isSame(members, baseline.member) && !this.repository.lacksRoles);
  };

  updateOrgMembers() {
    return this.send(() => this.sendChanges(), this.view.popScreen);
  }

  private readonly displayZelkOrgMembers = (groups: ZelkOrgMembers) => this.roster.set(loaded(this.roster.get(), groups));

  /** Others may have changed the members since, and of a save that has failed a part may have been done: only what is still missing goes out. */
  private async sendChanges(): Promise<Result<unknown>> {
    const { baseline } = this.roster.get();
    if (!baseline) return answered(null);
    const newest = noneIfRefused(await this.repository.getUserList(), baseline);
    if (!newest.success) return newest;
    this.displayZelkOrgMembers(newest.data);
    const { admins, members } = this.roster.get();
    const { admin, member } = newest.data;
    return this.repository.updateOrgMembers(idsOf(admin), idsOf(member), idsOf(usersOf(admins)), idsOf(usersOf(members)));
  }
}
