/*
 * Sends the requests for adding an address or a number and for confirming its code. The methods
 * give the inherited `send` a repository call, what to do on success and an error handler, and
 * return its result to the caller.
 */
import { NETWORK_NOT_AVAILABLE } from '@/core/errors/BaseException';
import { displayError } from '@/core/errors/showErrors';
import { Presenter } from '@/core/screen/Presenter';
import { EmailLinkRepository } from '../data/EmailLinkRepository';
import type { CodeConfirmation } from '../data/MobileLoginApiClient';
import { MobileLoginRepository } from '../data/MobileLoginRepository';

/**
 * For the methods that only need to show the error; `confirmOtp` brings a handler of its own.
 */
const inAlert = { onError: displayError };

export class LinkEmailPresenter extends Presenter {
  private readonly links = new EmailLinkRepository();
  private readonly codes = new MobileLoginRepository();

  getOtpForVerification(body: object, done: () => void) {
    return this.send(() => this.links.getOtpVerification(body), done, inAlert);
  }

  sendForVerification(code: string, password: string, done: () => void) {
    return this.send(() => this.links.sendForVerification(code, password), done, inAlert);
  }

  getContactOtpVerification(phoneNumber: string, done: () => void) {
    return this.send(() => this.codes.getContactOtpVerification(phoneNumber), done, inAlert);
  }

  getEmailOtpVerification(email: string, done: () => void) {
    return this.send(() => this.codes.getEmailOtpVerification(email), done, inAlert);
  }

  /** A code that never arrived at the server is not `refused`. */
  confirmOtp(confirmation: CodeConfirmation, done: () => void, refused: () => void) {
    return this.send(() => this.codes.confirmOtp(confirmation), done, {
      onError(error) {
        // `refused` runs before the alert, so the page can react to the failed code first. The
        // alert follows in both cases, also without a network.
        if (error.code !== NETWORK_NOT_AVAILABLE) refused();
        displayError(error);
      },
    });
  }
}
