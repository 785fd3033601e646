/*
 * Passes the typed address on twice: to the server, and then to `gotoResetPassword`, because the
 * reset request needs it again beside the code. The page changes in the presenter's `done`
 * callback, not on the tap.
 */
import { strings } from '@/core/localisation/strings';
import { usePresenter } from '@/core/screen/usePresenter';
import { EmailPage } from './EmailPage';
import { SignInPresenter } from './SignInPresenter';

/** Has the server send a code with which a new password can be set. */
export function ForgotPasswordComponent({ gotoSignIn, gotoResetPassword }: { gotoSignIn(): void; gotoResetPassword(email: string): void }) {
  const [presenter] = usePresenter(SignInPresenter, {});
  return (
    <EmailPage
      title={strings('forgot_password')}
      message={strings('forgot_password_message')}
      submitText={strings('send_verification_code')}
      onBack={gotoSignIn}
      send={(email) => presenter.forgotPassword(email, () => gotoResetPassword(email))}
    />
  );
}
