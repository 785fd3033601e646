import { processRoles } from '@/core/permissions/members';
import type { PersonRequest, TeamRequest } from '../data/bookKeeperRecords';
import { requireInitialPassword } from '../data/initialPassword';
import { PersonFormPresenter } from './PersonFormPresenter';

export interface Role {
  /** As it is shown: a guest's role says that it is one. */
  name: string;
  ownName: string;
}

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
      const body: TeamRequest = {
        ...person,
        appName: 'ERP',
        roleGroup: role.ownName.toLowerCase(),
        bookkeeperTeamInfos: this.access.get().records?.map(({ clientTenantId, userId }) => ({ tenantId: clientTenantId, id: userId })) ?? null,
        password,
        isBookkeeper: true,
        isGoUser: true,
        shouldSendEmail: false,
      };
      if (!user) return this.save(() => repository.addBookKeeperTeam(body, manageClient));
      return this.save(() => repository.updateBookKeeperTeam({ ...body, id: user.id, bkTeamId: user.bkTeamId, tenantId: user.tenantId }, manageClient));
    });
  }

  protected readAccess() {
    return this.named('CLIENT', 'userId', this.repository.getTeamClients(this.user?.bkTeamId));
  }
}
