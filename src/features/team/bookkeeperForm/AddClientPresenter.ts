import { isMissing } from '@/core/errors/BaseException';
import { parseHttpError } from '@/core/errors/httpErrors';
import { strings } from '@/core/localisation/strings';
import { answered, type Result } from '@/core/network/result';
import { TokenManager } from '@/core/session/TokenManager';
import { AuthRepository } from '@/features/auth/data/AuthRepository';
import type { ClientOrganisation, ClientRequest, PersonRequest } from '../data/bookKeeperRecords';
import { requireInitialPassword } from '../data/initialPassword';
import { PersonFormPresenter, type Verdict } from './PersonFormPresenter';

export class AddClientPresenter extends PersonFormPresenter {
  protected readonly emailDelay = 1000;
  private readonly authRepository = new AuthRepository();

  saveClient(person: PersonRequest, organisation: ClientOrganisation) {
    return this.withGoodEmail(() => {
      const password = requireInitialPassword('BOOKKEEPER_CLIENT_INITIAL_PASSWORD');
      if (!password) return;
      const { user, repository } = this;
      const { records: team = [] } = this.access.get();
      const body: ClientRequest = {
        teamInfo: team.map(({ bkTeamId, tenantId, id }) => ({ bkTeamId, tenantId, id })),
        webSignupRequest: { ...person, organizationName: organisation.tenantName, password, isBookkeeper: true, isTeam: false, shouldSendEmail: false },
      };
      if (user)
        return this.save(() =>
          repository.updateBookKeeperClient({ ...body, id: user.id, clientDefaultUserId: user.userId, clientTenantId: user.clientTenantId }),
        );
      const userId = TokenManager.shared().getLoggedInUserId();
      return this.save(() => repository.addBookKeeperClient({ ...body, orgSignUpRequest: { ...organisation, userId, isBookkeeper: false } }));
    });
  }

  /** A new client starts with the firm's owner. */
  protected async readAccess() {
    const { user, repository } = this;
    if (user) return this.named('TEAM', 'bkTeamId', repository.getClientTeamMembers(user.userId, user.clientTenantId));
    const team = await repository.getWholeList('TEAM');
    return team.success ? answered(team.data.filter(({ isDefaultUser }) => isDefaultUser)) : team;
  }

  protected async judge(email: string): Promise<Result<Verdict>> {
    if (email === this.user?.email) return answered({ email });
    const answer = await this.authRepository.verifyEmail(email);
    if (!answer.success) return isMissing(answer.error) ? answered({ email }) : answer;
    return answer.data ? answered({ email, fault: strings('msg_client_email_exists') }) : parseHttpError();
  }
}
