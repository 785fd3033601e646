import { useState } from 'react';
import { strings } from '@/core/localisation/strings';
import { EmailPage } from './EmailPage';
import { SignInPresenter } from './SignInPresenter';

/** Has the server send a code with which a new password can be set. */
export function ForgotPasswordComponent({ gotoSignIn, gotoResetPassword }: { gotoSignIn(): void; gotoResetPassword(email: string): void }) {
  const [presenter] = useState(() => new SignInPresenter());
  return (
    <EmailPage
      title={strings('forgot_password')}
      message={strings('forgot_password_message')}
      submitText={strings('send_verification_code')}
      onBack={gotoSignIn}
      send={(...request) => presenter.forgotPassword(...request)}
      onSent={gotoResetPassword}
    />
  );
}
