import { useState } from 'react';
import { getLoader } from '@/component/feedback/getLoader';
import { NETWORK_NOT_AVAILABLE } from '@/core/errors/BaseException';
import { showApiError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { alert } from '@/platform/alert';
import { CodePage } from '../mobile/CodePage';
import { useOneTimeCode } from '../mobile/useOneTimeCode';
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
  const [resending, setResending] = useState(false);
  const code = useOneTimeCode({
    incomplete: strings('invalid_verification_code'),
    verify(typed) {
      presenter.confirmOtp({ confirmationCode: typed, isEmail: true, userName: email }, (success, failure) => {
        if (success) return onVerified();
        if (failure?.code === NETWORK_NOT_AVAILABLE) code.ended();
        else code.refused();
        showApiError(failure?.title ?? '', failure?.message);
      });
    },
  });
  const loading = code.verifyLoading || resending;

  function resend() {
    setResending(true);
    presenter.getEmailOtpVerification(email, (success, failure) => {
      setResending(false);
      if (!success) return showApiError(failure?.title ?? '', failure?.message);
      code.resent();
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
        change={{ text: strings('change_email'), onPress: back, testID: 'changeEmail' }}
        onResend={resend}
      >
        <SubmitButton title={strings('send_confirmation_code')} onPress={() => code.cells.onSubmit(code.cells.value)} />
      </CodePage>
      {loading && getLoader({ onDark: true })}
    </>
  );
}
