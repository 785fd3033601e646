import { Presenter } from '@/core/screen/Presenter';
import { rememberSession } from '@/core/session/rememberSession';
import { TokenManager } from '@/core/session/TokenManager';
import { MRPRepository } from '../data/MRPRepository';

/** Brings the user's rights up to date, where no home has done so. */
export class MRPLandingPresenter extends Presenter {
  private readonly repository = new MRPRepository();

  getUserDetails() {
    // The client keeps the user by itself.
    this.load(
      () => this.repository.getUserDetails(),
      () => {},
      { key: 'user', loader: 'never' },
    );
  }

  getUsersRole() {
    const isSameSession = rememberSession();
    this.load(
      () => this.repository.getUsersRole(),
      ({ permissions }) => permissions && isSameSession() && TokenManager.shared().setUserRolesPermission(permissions),
      { key: 'roles', loader: 'never' },
    );
  }
}
