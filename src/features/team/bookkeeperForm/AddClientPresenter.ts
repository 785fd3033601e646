/*
 * Saves a client of the firm, new or existing, and settles two things the shared form leaves to
 * it: who has access, and whether an email may be used. Once withGoodEmail lets it run, saveClient
 * joins the person, the organisation and the teammates held in access into one request. If user is
 * set, that client is updated through saveChange; otherwise a new one is added.
 */
import { strings } from '@/core/localisation/strings';
import { answered, mapped, noneIfRefused, type Result } from '@/core/network/result';
import { TokenManager } from '@/core/session/TokenManager';
import { AuthRepository } from '@/features/auth/data/AuthRepository';
import type { BookKeeperRecord, ClientOrganisation, ClientRequest, PersonRequest } from '../data/bookKeeperRecords';
import { requireInitialPassword } from '../data/initialPassword';
import { type Membership, PersonFormPresenter, personOf, type Verdict } from './PersonFormPresenter';

export class AddClientPresenter extends PersonFormPresenter {
  protected readonly emailDelay = 1000;
  private readonly authRepository = new AuthRepository();

  saveClient(person: PersonRequest, organisation: ClientOrganisation) {
    return this.withGoodEmail(() => {
      const password = requireInitialPassword('BOOKKEEPER_CLIENT_INITIAL_PASSWORD');
      if (!password) return;
      const { user, repository } = this;
      // Gives the edited and the stored client the same flat shape. Each teammate is cut down to
      // three ids, so nothing else from the team record is sent.
      const clientOf = (owner: PersonRequest, organizationName?: string | null, team: BookKeeperRecord[] = []) => ({
        ...owner,
        organizationName,
        teamInfo: team.map(({ bkTeamId, tenantId, id }) => ({ bkTeamId, tenantId, id })),
      });
      const client = clientOf(person, organisation.tenantName, this.access.get().records);
      const bodyOf = ({ teamInfo, ...owner }: typeof client): ClientRequest => ({
        teamInfo,
        webSignupRequest: { ...owner, password, isBookkeeper: true, isTeam: false, shouldSendEmail: false },
      });
      if (user) {
        const { id, userId: clientDefaultUserId, clientTenantId } = user;
        // Rebuilds the client from the stored record, so that saveChange can hold like against
        // like.
        const unchanged = ({ record, access }: Membership) => clientOf(personOf(record), record.organizationName, access);
        // The password and flags come in through bodyOf only when the request is built, so they
        // play no part in that comparison.
        const update = (changed: typeof client) => repository.updateBookKeeperClient({ ...bodyOf(changed), id, clientDefaultUserId, clientTenantId });
        return this.saveChange('CLIENT', unchanged, client, update);
      }
      const userId = TokenManager.shared().getLoggedInUserId();
      return this.save(() => repository.addBookKeeperClient({ ...bodyOf(client), orgSignUpRequest: { ...organisation, userId, isBookkeeper: false } }));
    });
  }

  /** A new client starts with the firm's owner. */
  protected async readAccess() {
    const { user, repository } = this;
    if (user) return this.named('TEAM', 'bkTeamId', repository.getClientTeamMembers(user.userId, user.clientTenantId));
    const team = await repository.getWholeList('TEAM');
    // A failed read is passed on as it is. Turned into an empty team, it would look as if nobody
    // served the client.
    return team.success ? answered(team.data.filter(({ isDefaultUser }) => isDefaultUser)) : team;
  }

  protected async judge(email: string): Promise<Result<Verdict>> {
    // The client's own address would be reported as taken, so it is accepted without asking.
    if (email === this.user?.email) return answered({ email });
    // A refusal becomes undefined, which counts as no known user and so no fault. Other failures
    // stay failures, so a save cannot go on without a verdict.
    const answer = noneIfRefused(await this.authRepository.verifyEmail(email), undefined);
    return mapped(answer, (known) => ({ email, fault: known ? strings('msg_client_email_exists') : undefined }));
  }
}
