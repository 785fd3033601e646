/*
 * Loads the roles a bookkeeping team member can have and saves the member, new or changed. A save
 * passes in turn the address test of withGoodEmail, the role and the initial password, and the
 * first that fails ends it. The body made by memberOf then goes out through save for a new person
 * or saveChange for a stored one. The clients served are read from the access store of the base
 * class, so what was chosen there is what gets sent.
 */
import { processRoles } from '@/core/permissions/members';
import type { BookKeeperRecord, PersonRequest } from '../data/bookKeeperRecords';
import { requireInitialPassword } from '../data/initialPassword';
import { type Membership, PersonFormPresenter, personOf } from './PersonFormPresenter';

export interface Role {
  /** As it is shown: a guest's role says that it is one. */
  name: string;
  /**
   * The name as the server gave it. It is what is saved and compared, so a name altered for
   * display can't reach the request.
   */
  ownName: string;
}

/**
 * Without a list of clients the infos are null, while an empty list stays an empty list. The role
 * 'Admin' goes out as 'admin'.
 */
const memberOf = (person: PersonRequest, role: string, manageClient: boolean, clients?: BookKeeperRecord[]) => ({
  ...person,
  roleGroup: role.toLowerCase(),
  bookkeeperTeamInfos: clients?.map(({ clientTenantId, userId }) => ({ tenantId: clientTenantId, id: userId })) ?? null,
  manageClient,
});

export class AddTeamPresenter extends PersonFormPresenter<{ showRoles(roles: Role[]): void }> {
  protected readonly emailDelay = 500;

  getRoleGroups() {
    this.load(
      () => this.repository.getRoleGroup(),
      (groups) => {
        const roles = groups.filter(({ appName }) => appName === 'ERP').map(({ name, shortCode }) => ({ name, shortCode, ownName: name }));
        this.view.showRoles(processRoles(roles) ?? []);
      },
      { key: 'roles', loader: 'always' },
    );
  }

  /** The role is asked for only once the address is good: before that its row isn't on view. */
  saveTeammate(person: PersonRequest, requireRole: () => Role | undefined, manageClient: boolean) {
    return this.withGoodEmail(() => {
      const role = requireRole();
      const password = role && requireInitialPassword('BOOKKEEPER_TEAM_INITIAL_PASSWORD');
      if (!role || !password) return;
      const { user, repository } = this;
      const fixed = { appName: 'ERP', password, isBookkeeper: true, isGoUser: true, shouldSendEmail: false } as const;
      const member = memberOf(person, role.ownName, manageClient, this.access.get().records);
      // Takes manageClient out of the body, since the repository wants it as a separate argument.
      // It stays in the member so that it is part of both bodies given to saveChange.
      const send = ({ manageClient: manages, ...request }: typeof member) =>
        user
          ? repository.updateBookKeeperTeam({ ...request, ...fixed, id: user.id, bkTeamId: user.bkTeamId, tenantId: user.tenantId }, manages)
          : repository.addBookKeeperTeam({ ...request, ...fixed }, manages);
      if (!user) return this.save(() => send(member));
      // Made by the same memberOf as the member, so the two bodies differ just where a value does.
      const unchanged = ({ record, access }: Membership) => memberOf(personOf(record), record.roleNames?.[0] ?? '', !!record.manageClient, access);
      return this.saveChange('TEAM', unchanged, member, send);
    });
  }

  protected readAccess() {
    return this.named('CLIENT', 'userId', this.repository.getTeamClients(this.user?.bkTeamId));
  }
}
