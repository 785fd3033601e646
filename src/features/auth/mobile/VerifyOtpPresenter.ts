import { handleError } from '@/core/errors/showErrors';
import { Presenter } from '@/core/screen/Presenter';
import { saveUserDetails } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { DashboardRepository } from '@/features/landing/data/DashboardRepository';
import { AuthRepository } from '../data/AuthRepository';

export class VerifyOtpPresenter extends Presenter<{ onSuccess(): void }> {
  private readonly repository = new AuthRepository();
  private readonly dashboard = new DashboardRepository();

  /** Has another code sent to the number. */
  singIn(firstName: string | undefined, lastName: string | undefined, phoneNumber: string, onOtpGenerated: (sessionCode: unknown) => void) {
    return this.send(() => this.repository.signIn(firstName, lastName, phoneNumber), onOtpGenerated, { key: 'resend', loader: 'never' });
  }

  /** Opens the session, in the organisation that the server signs the user in to. */
  verifyOTP(firstName: string | undefined, lastName: string | undefined, phoneNumber: string, sessionCode: unknown, code: string, refused: () => void) {
    return this.send(
      () => this.repository.verifyOtp(phoneNumber, sessionCode, code),
      async (answer) => {
        await saveUserDetails(answer, firstName, lastName, phoneNumber);
        const { tenantId } = TokenManager.shared().getIdTokenDecoded();
        // The home also opens where the switch fails: the tokens are good for it.
        if (tenantId !== undefined) await this.dashboard.switchTenant(tenantId);
        this.view.onSuccess();
      },
      {
        onError(error, retry) {
          refused();
          handleError(error, retry);
        },
      },
    );
  }
}
