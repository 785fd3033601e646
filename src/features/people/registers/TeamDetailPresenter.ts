import { displayError } from '@/core/errors/showErrors';
import type { TeamRequest } from '../data/peopleRecords';
import { RegisterFormPresenter } from './RegisterFormPresenter';

export class TeamDetailPresenter extends RegisterFormPresenter {
  save(team: TeamRequest, reloadList: () => void) {
    return this.write(() => (team.teamId === undefined ? this.repository.createTeam(team) : this.repository.updateTeam(team)), reloadList, displayError);
  }
}
