import { Presenter } from '@/core/screen/Presenter';
import { saveTokens } from '@/core/session/storedSession';
import { endSession } from '../data/endSession';
import { ChangePasswordRepo } from './ChangePasswordRepo';

export class ChangePasswordPresenter extends Presenter {
  private readonly repository = new ChangePasswordRepo();

  /** Whoever has a new password signs in with it. */
  changePassword(oldPassword: string, newPassword: string) {
    return this.send(
      () => this.repository.changePassword(oldPassword, newPassword),
      async (tokens) => {
        // The old tokens may be refused by now, also by the sign-out.
        await saveTokens(tokens);
        await endSession();
      },
    );
  }
}
