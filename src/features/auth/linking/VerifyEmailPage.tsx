/*
 * Asks for the code mailed to `email` and ends through `onVerified`, or through `changeEmail` when
 * the user goes back. `useOneTimeCode` supplies the code that `verify` sends. The page has its own
 * presenter, whose `sending` shows the loader and holds back the way out.
 */
import { getLoader } from '@/component/feedback/getLoader';
import { strings } from '@/core/localisation/strings';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { usePresenter } from '@/core/screen/usePresenter';
import { alert } from '@/platform/alert';
import { CodePage } from '../mobile/CodePage';
import { useOneTimeCode } from '../mobile/useOneTimeCode';
import { SubmitButton } from '../signIn/SubmitButton';
import { LinkEmailPresenter } from './LinkEmailPresenter';

interface VerifyEmailPageProps {
  email: string;
  changeEmail(): void;
  onVerified(): void;
}

/** Takes the code that was mailed to the new address. */
export function VerifyEmailPage({ email, changeEmail, onVerified }: VerifyEmailPageProps) {
  const [presenter, { sending: loading }] = usePresenter(LinkEmailPresenter, {});
  const code = useOneTimeCode({
    incomplete: strings('invalid_verification_code'),
    // `refused` is handed on to `confirmOtp`, which leaves it uncalled when the network is
    // missing.
    verify: (typed, refused) => presenter.confirmOtp({ confirmationCode: typed, isEmail: true, userName: email }, onVerified, refused),
  });

  const resend = () =>
    presenter.getEmailOtpVerification(email, () => {
      // Runs after a successful request only, so a failed resend neither resets the code nor
      // reports success.
      code.resent();
      alert(strings('success'), strings('otp_sent_success'));
    });

  const back = () => {
    // The page's back button, the link for changing the address and `useOwnBack` come through
    // here, so one check covers the three.
    if (!loading) changeEmail();
  };
  useOwnBack(true, back);

  return (
    <>
      <CodePage
        title={strings('verify_email')}
        onBack={back}
        sentTo={email}
        code={code}
        change={{ text: strings('change_email'), onPress: back, testID: 'changeEmail' }}
        onResend={resend}
      >
        <SubmitButton title={strings('send_confirmation_code')} onPress={code.submit} />
      </CodePage>
      {loading && getLoader({ onDark: true })}
    </>
  );
}
