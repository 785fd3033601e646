/*
 * Creates or updates a team through the inherited `write`, which reloads the list and closes the
 * form after a success. An update first fetches the employees and drops members who are no longer
 * among them; a new team is sent as it is.
 */
import { displayError } from '@/core/errors/showErrors';
import { mapped, noneIfRefused } from '@/core/network/result';
import type { PeopleTeam, PeopleTeamMember } from '@/core/session/records';
import type { TeamRequest } from '../data/peopleRecords';
import { RegisterFormPresenter } from './RegisterFormPresenter';

export class TeamDetailPresenter extends RegisterFormPresenter {
  save(team: TeamRequest, stored: PeopleTeam | undefined, reloadList: () => void) {
    const told = { onError: displayError };
    if (!stored) return this.write(() => this.repository.createTeam(team), reloadList, { ...told, creates: true });
    const update = async () => {
      const members = await this.withoutLeavers(team.members);
      // If the employees couldn't be fetched, that failure is the outcome and the team isn't
      // updated.
      return members.success ? this.repository.updateTeam({ ...team, members: members.data, teamId: stored.teamId }) : members;
    };
    return this.write(update, reloadList, { ...told, creates: false });
  }

  /** The form may have been open for long. Whoever isn't among the employees has left. */
  private async withoutLeavers(members: PeopleTeamMember[]) {
    return mapped(noneIfRefused(await this.repository.getMemberList(), undefined), (answer) => {
      const ids = answer?.users?.map(({ userId }) => String(userId)) ?? [];
      // With members 3 and 5 and employees 3 and 8, only 3 stays. An answer without employees says
      // nothing about who left, so the members are kept rather than all removed.
      return ids.length ? members.filter(({ userId }) => ids.includes(String(userId))) : members;
    });
  }
}
