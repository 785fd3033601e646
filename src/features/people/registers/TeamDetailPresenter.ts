import { displayError } from '@/core/errors/showErrors';
import { mapped } from '@/core/network/result';
import type { PeopleTeam } from '@/core/session/records';
import type { TeamRequest } from '../data/peopleRecords';
import { RegisterFormPresenter } from './RegisterFormPresenter';

export class TeamDetailPresenter extends RegisterFormPresenter {
  save(team: TeamRequest, stored: PeopleTeam | undefined, reloadList: () => void) {
    if (!stored) return this.write(() => this.repository.createTeam(team), reloadList, { onError: displayError, creates: true });
    const { teamId } = stored;
    const bodyOf = ({ name, members }: TeamRequest | PeopleTeam): TeamRequest => ({ name: name ?? '', members: members ?? [], teamId });
    const read = async () =>
      mapped(await this.repository.getTeams(), ({ teams }) => {
        const newest = teams?.find((other) => String(other.teamId) === String(teamId));
        return newest && bodyOf(newest);
      });
    const update = (body: TeamRequest) => this.repository.updateTeam(body);
    return this.writeChange({ opened: bodyOf(stored), changed: bodyOf(team), read, update, lists: ['members'] }, reloadList, { onError: displayError });
  }
}
