import { convertToDeviceContact, type DeviceContact } from '@/core/format/deviceContacts';
import { strings } from '@/core/localisation/strings';
import { answered, type Result } from '@/core/network/result';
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
  /** A save has failed since the baseline was read. */
  private isOutdated = false;

  getUserList() {
    this.load(() => this.repository.getUserList(), this.displayZelkOrgMembers, { key: 'members' });
  }

  readonly onSelectedContact = ({ type, memberSelected, adminSelected }: PickedContacts) =>
    this.roster.set(picked(this.roster.get(), memberSelected, type === strings('add_admins') ? adminSelected : undefined));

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

  /** After a failure a part may have been saved. The baseline is read again, so that the next try sends only what is missing. */
  private async sendChanges(): Promise<Result<unknown>> {
    const fresh = this.isOutdated ? await this.readBaseline() : undefined;
    if (fresh?.success === false) return fresh;
    const { baseline, admins, members } = this.roster.get();
    if (!baseline) return answered(null);
    const result = await this.repository.updateOrgMembers(idsOf(baseline.admin), idsOf(baseline.member), idsOf(usersOf(admins)), idsOf(usersOf(members)));
    if (!result.success) await this.readBaseline();
    return result;
  }

  private async readBaseline() {
    const fresh = await this.repository.getUserList();
    this.isOutdated = !fresh.success;
    if (fresh.success) this.displayZelkOrgMembers(fresh.data);
    return fresh;
  }
}
