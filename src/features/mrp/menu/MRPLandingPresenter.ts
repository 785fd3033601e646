import { Presenter } from '@/core/screen/Presenter';
import { rememberSession } from '@/core/session/rememberSession';
import { TokenManager } from '@/core/session/TokenManager';
import { allowViewJobCard } from '../data/access';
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
      { key: 'roles', loader: 'never', needed: true },
    );
  }

  /** A right that seems to be missing may still be on its way. */
  whenRightsKnown(then: () => void) {
    return allowViewJobCard() ? then() : this.whenLoaded(['roles'], then);
  }
}
