import { displayError } from '@/core/errors/showErrors';
import { Presenter } from '@/core/screen/Presenter';
import { requireInitialPassword } from '../data/initialPassword';
import type { AppRoles, ManagedUser } from '../data/records';
import { UserManagementRepository } from '../data/UserManagementRepository';
import { createUserRequest, type UserValues, updateUserReq } from './userApps';

/** Every failure is an alert, also that of the connection. */
const alerting = { onError: displayError };

export class AddUserPresenter extends Presenter<{ showRoleGroups(metadata: AppRoles[]): void; onSaved(): void }> {
  private readonly repository = new UserManagementRepository();

  getRoleGroups() {
    this.load(() => this.repository.getRolesMetaData(), this.view.showRoleGroups, { ...alerting, loader: 'always' });
  }

  save(values: UserValues, user?: ManagedUser) {
    if (user?.id != null) return this.send(() => this.repository.updateUser(updateUserReq(values, user)), this.view.onSaved, alerting);
    const password = requireInitialPassword('USER_MANAGEMENT_INITIAL_PASSWORD');
    if (password) return this.send(() => this.repository.createUser(createUserRequest(values, password)), this.view.onSaved, alerting);
  }

  deleteContact(request: { userId: number }) {
    return this.send(() => this.repository.deleteTenantUserInfo(request), this.view.onSaved, alerting);
  }
}
