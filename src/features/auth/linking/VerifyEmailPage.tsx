import { getLoader } from '@/component/getLoader';
import { showApiError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { useScreenState } from '@/core/screen/useScreenState';
import { alert } from '@/platform/alert';
import { CodePage } from '../mobile/CodePage';
import { useResendDelay } from '../mobile/useResendDelay';
import { SubmitButton } from '../signIn/SubmitButton';
import type { LinkEmailPresenter } from './LinkEmailPresenter';

interface VerifyEmailPageProps {
  email: string;
  presenter: LinkEmailPresenter;
  changeEmail(): void;
  onVerified(): void;
}

/** Takes the code that was mailed to the new address. */
export function VerifyEmailPage({ email, presenter, changeEmail, onVerified }: VerifyEmailPageProps) {
  const [{ code, error, loading, showResend }, update] = useScreenState(() => ({
    code: '',
    error: undefined as string | undefined,
    loading: false,
    showResend: false,
  }));
  const showResendAfterDelay = useResendDelay(() => update({ showResend: true }));

  function verify(typed: string) {
    if (update({}).loading) return;
    if (typed.length < 6) return update({ error: strings('invalid_verification_code') });
    update({ error: undefined, loading: true });
    presenter.confirmOtp({ confirmationCode: typed, isEmail: true, userName: email }, (success, failure) => {
      if (success) return onVerified();
      update({ loading: false });
      showApiError(failure?.title ?? '', failure?.message);
    });
  }

  function resend() {
    update({ loading: true });
    presenter.getEmailOtpVerification(email, (success, failure) => {
      update({ loading: false });
      if (!success) return showApiError(failure?.title ?? '', failure?.message);
      update({ code: '', showResend: false });
      showResendAfterDelay();
      alert(strings('success'), strings('otp_sent_success'));
    });
  }

  const back = () => {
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
        error={error}
        onChange={(typed) => update({ code: typed, error: undefined })}
        onSubmit={verify}
        change={{ text: strings('change_email'), onPress: back, testID: 'changeEmail' }}
        onResend={showResend ? resend : undefined}
      >
        <SubmitButton title={strings('send_confirmation_code')} onPress={() => verify(code)} />
      </CodePage>
      {loading && getLoader({ onDark: true })}
    </>
  );
}
