import { type BaseException, getFallbackErrorMessageByCode } from '@/core/errors/BaseException';
import { saveUserDetails } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { DashboardRepository } from '@/features/landing/data/DashboardRepository';
import { AuthRepository } from '../data/AuthRepository';

type Failed = (error: BaseException, retry: () => void) => void;

export interface VerifyOtpView {
  onOtpGenerated(sessionCode: unknown): void;
  onOtpFailed: Failed;
  onSuccess(): void;
  onError: Failed;
}

export class VerifyOtpPresenter {
  private readonly repository = new AuthRepository();
  private readonly dashboard = new DashboardRepository();

  constructor(private readonly view: VerifyOtpView) {}

  /** Has another code sent to the number. */
  async singIn(firstName: string | undefined, lastName: string | undefined, phoneNumber: string) {
    const { success, data, error } = await this.repository.signIn(firstName, lastName, phoneNumber);
    if (success) this.view.onOtpGenerated(data);
    else this.view.onOtpFailed(error, () => this.singIn(firstName, lastName, phoneNumber));
  }

  /** Opens the session, in the organisation that the server signs the user in to. */
  async verifyOTP(firstName: string | undefined, lastName: string | undefined, phoneNumber: string, sessionCode: unknown, code: string) {
    const { data, error } = await this.repository.verifyOtp(phoneNumber, sessionCode, code);
    // An answer without tokens opens no session, whatever its status was.
    if (!data?.idToken) {
      const retry = () => this.verifyOTP(firstName, lastName, phoneNumber, sessionCode, code);
      return this.view.onError(error ?? getFallbackErrorMessageByCode(-1), retry);
    }
    await saveUserDetails(data, firstName, lastName, phoneNumber);
    const { tenantId } = TokenManager.shared().getIdTokenDecoded();
    // The home also opens where the switch fails: the tokens are good for it.
    if (tenantId !== undefined) await this.dashboard.switchTenant(tenantId);
    this.view.onSuccess();
  }
}
