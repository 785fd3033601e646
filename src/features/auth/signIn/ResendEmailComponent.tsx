import { useState } from 'react';
import { showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { EmailPage } from './EmailPage';
import { SignInPresenter } from './SignInPresenter';

/** Has the server send the e-mail again that verifies a new account's address. */
export function ResendEmailComponent({ gotoSignIn }: { gotoSignIn(): void }) {
  const [presenter] = useState(() => new SignInPresenter());
  return (
    <EmailPage
      title={strings('resend_email_verification')}
      message={strings('resend_email_message')}
      submitText={strings('send_verification_email')}
      onBack={gotoSignIn}
      send={(...request) => presenter.regenerateEmailCode(...request)}
      onSent={() => showSingleActionAlertDialog(strings('verify_email'), strings('registration_success_message'), 'OK', gotoSignIn)}
    />
  );
}
