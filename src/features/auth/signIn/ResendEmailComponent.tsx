/*
 * Reuses the e-mail page to ask for another verification mail, and returns to the sign-in page
 * once the user has confirmed the notice.
 */
import { showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { usePresenter } from '@/core/screen/usePresenter';
import { EmailPage } from './EmailPage';
import { SignInPresenter } from './SignInPresenter';

/** Has the server send the e-mail again that verifies a new account's address. */
export function ResendEmailComponent({ gotoSignIn }: { gotoSignIn(): void }) {
  const [presenter] = usePresenter(SignInPresenter, {});
  // Runs as the presenter's `done` callback. The message is the one that registration shows too,
  // so a change to that text alters both.
  const tellSent = () => showSingleActionAlertDialog(strings('verify_email'), strings('registration_success_message'), strings('ok'), gotoSignIn);
  return (
    <EmailPage
      title={strings('resend_email_verification')}
      message={strings('resend_email_message')}
      submitText={strings('send_verification_email')}
      onBack={gotoSignIn}
      send={(email) => presenter.regenerateEmailCode(email, tellSent)}
    />
  );
}
