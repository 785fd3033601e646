/*
 * Loads the roles on offer and sends the creation, change or deletion of a user, reporting back
 * through `onSaved`. A change is not sent straight from the form: the user is read again first, so
 * that only what was edited is laid over the present roles. `getRoleGroups` has to succeed before
 * a change is saved, because the comparison relies on the `offered` roles it stores.
 */
import { displayError } from '@/core/errors/showErrors';
import { mapped, type Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { requireInitialPassword } from '../data/initialPassword';
import type { AppRoles, ManagedUser } from '../data/records';
import { UserManagementRepository } from '../data/UserManagementRepository';
import { createUserRequest, type EditedUser, editedUser, rolesHeld, startValues, type UserValues, updateUserReq } from './userApps';

/** Every failure is an alert, also that of the connection. */
const alerting = { onError: displayError };

export class AddUserPresenter extends Presenter<{ showRoleGroups(metadata: AppRoles[]): void; onSaved(): void }> {
  private readonly repository = new UserManagementRepository();
  private offered: AppRoles[] = [];

  getRoleGroups() {
    const show = (offered: AppRoles[]) => {
      this.offered = offered;
      this.view.showRoleGroups(offered);
    };
    this.load(() => this.repository.getRolesMetaData(), show, { ...alerting, key: 'roles', loader: 'always' });
  }

  save(values: UserValues, user?: ManagedUser) {
    if (user?.id != null) return this.update(values, user);
    // Without a configured initial password nothing is sent and the form stays open.
    const password = requireInitialPassword('USER_MANAGEMENT_INITIAL_PASSWORD');
    if (password) return this.send(() => this.repository.createUser(createUserRequest(values, password)), this.view.onSaved, { ...alerting, creates: true });
  }

  /** Roles that a colleague has given or taken meanwhile stay so. */
  private update(values: UserValues, stored: ManagedUser) {
    const { user, roles } = editedUser(values, stored);
    // Puts a stored user through the same steps as the form, so the two sides differ only by what
    // was edited. A role no longer on offer becomes `null` here just as it does in the untouched
    // form.
    const unchanged = (held: ManagedUser) => editedUser({ ...startValues(held), ...rolesHeld(held, this.offered) }, held).roles;
    // Goes no further than the user's page: later ones may be refused. A server that doesn't count pages sends the first one again.
    const read = async (page = 0, before?: number): Promise<Result<ManagedUser | undefined>> => {
      const answer = await this.repository.getUsersList(100, page, 'firstName', 'ASC', '');
      const { content, last } = answer.data ?? {};
      const found = content?.find(({ id }) => id === stored.id);
      // Stops when the user is found, when `last` is anything but false (so also on a failed
      // answer), or when a page begins with the same id as the one before. If page 0 and page 1
      // both begin with id 1, it ends at page 1 with `undefined`.
      return found || last !== false || content?.[0]?.id === before ? mapped(answer, () => found) : read(page + 1, content?.[0]?.id);
    };
    const update = (merged: EditedUser['roles']) => this.repository.updateUser(updateUserReq({ user, roles: merged }));
    return this.sendChange({ stored, unchanged, changed: roles, read, update }, this.view.onSaved, alerting);
  }

  deleteContact(request: { userId: number }) {
    return this.send(() => this.repository.deleteTenantUserInfo(request), this.view.onSaved, alerting);
  }
}
