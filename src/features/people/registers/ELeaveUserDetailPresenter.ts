/*
 * Supplies the employee form with roles, teams and states, and saves what it returns. Opening
 * loads the roles and teams as one answer and, for a stored employee with a country, that
 * country's states. Saving is two steps: the email address is looked up first, and the write
 * starts only if it isn't taken.
 */
import { displayError, showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { noneIfRefused, type Result } from '@/core/network/result';
import type { PeopleTeam } from '@/core/session/records';
import type { SelectableState } from '@/features/auth/data/places';
import { USTaxApiClient } from '@/features/organisation/data/USTaxApiClient';
import type { Employee } from '../data/peopleRecords';
import { isEmailTaken } from './employeeValues';
import { RegisterFormPresenter, type RegisterFormView } from './RegisterFormPresenter';

export interface RolesAndTeams {
  roles: { name: string }[];
  teams: PeopleTeam[];
}

interface ELeaveUserDetailView extends RegisterFormView {
  showRolesAndTeams(offered: RolesAndTeams): void;
  showStates(states: SelectableState[]): void;
}

export class ELeaveUserDetailPresenter extends RegisterFormPresenter<ELeaveUserDetailView> {
  private readonly places = new USTaxApiClient();

  open(stored?: Employee) {
    this.load(() => this.getRolesAndTeams(), this.view.showRolesAndTeams, { onError: displayError });
    if (stored?.address?.country) this.getStatesForCountry(stored.address.country);
  }

  /** Where none arrive, the state is typed. */
  getStatesForCountry(countryCode: string) {
    // Clears the former country's states at once, so they can't be chosen while the new ones load
    // or if the request fails.
    this.view.showStates([]);
    this.load(
      () => this.places.getStatesForCountry(countryCode),
      (states) => this.view.showStates(Array.isArray(states) ? states : []),
      { key: 'states', loader: 'never', onError: 'silent' },
    );
  }

  save(body: Partial<Employee>, stored: Employee | undefined, reloadList: () => void) {
    const email = body.emailId ?? '';
    const told = { onError: displayError };
    // Whether `stored` is given decides between changing and adding, here and in `creates` below.
    const save = () => (stored ? this.repository.updateUser(body) : this.repository.addUser(body));
    const write = () => this.write(save, reloadList, { ...told, key: 'employee', creates: !stored });
    // The lookup falls back to `users: null` through `noneIfRefused`. A taken address shows a
    // message and writes nothing.
    return this.send(
      async () => noneIfRefused(await this.repository.verifyEmail(email), { users: null }),
      ({ users }) => (isEmailTaken(users, email, stored) ? showMessage(strings('email_exist')) : write()),
      told,
    );
  }

  private async getRolesAndTeams(): Promise<Result<RolesAndTeams>> {
    // The two requests run side by side, and both finish before either is judged. If both fail,
    // the roles' failure is the one returned.
    const [roles, teams] = await Promise.all([this.repository.getUserRoles(), this.repository.getTeams()]);
    if (!roles.success) return roles;
    if (!teams.success) return teams;
    // Keeps the teams' successful result and replaces its data with both lists; a missing list
    // becomes an empty one.
    return { ...teams, data: { roles: roles.data.roles ?? [], teams: teams.data.teams ?? [] } };
  }
}
