import { Keyboard, StyleSheet, Text } from 'react-native';
import { CodeCells } from '@/component/CodeCells';
import { FieldError } from '@/component/FieldError';
import { IconButton } from '@/component/IconButton';
import { handleError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { openHome } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { usePresenter } from '@/core/screen/usePresenter';
import { useScreenState } from '@/core/screen/useScreenState';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import { SignInFrame } from '../signIn/SignInFrame';
import { SubmitButton } from '../signIn/SubmitButton';
import { TitleRow } from '../signIn/TitleRow';
import { CountDownTimer } from './CountDownTimer';
import { codeStyles } from './codeStyles';
import { FaqModal } from './FaqModal';
import { reportMobileSignIn, reportStep } from './mobileEvents';
import { SuccessAnimation } from './SuccessAnimation';
import { useResendDelay } from './useResendDelay';
import { VerifyOtpPresenter } from './VerifyOtpPresenter';

/** The second step of a sign-in with a mobile number: the code that was sent to it. */
export function VerifyOTPScreen({ navigation, route }: ScreenProps<'VerifyOTPScreen'>) {
  const { phoneNumber, firstName, lastName, organizationName } = route.params;
  const [state, update] = useScreenState(() => ({
    sessionCode: route.params.sessionCode,
    code: '',
    error: undefined as string | undefined,
    showResend: false,
    resendLoading: false,
    verifyLoading: false,
    faqVisible: false,
    showSuccessAnim: false,
  }));
  const { code, error, showResend, resendLoading, verifyLoading, faqVisible, showSuccessAnim } = state;
  const showResendAfterDelay = useResendDelay(() => update({ showResend: true }));

  const presenter = usePresenter(VerifyOtpPresenter, {
    onOtpGenerated(sessionCode) {
      update({ sessionCode, showResend: false, resendLoading: false });
      showResendAfterDelay();
    },
    onOtpFailed(failure) {
      update({ resendLoading: false });
      handleError(failure, resendOTP);
    },
    onSuccess() {
      reportMobileSignIn(phoneNumber, { firstName, lastName, organizationName });
      update({ showSuccessAnim: true, verifyLoading: false });
    },
    onError(failure, retry) {
      update({ code: '', showResend: true, verifyLoading: false });
      handleError(failure, () => {
        update({ showResend: false, verifyLoading: true });
        retry();
      });
    },
  });

  function verifyOtp(typed: string) {
    if (update({}).verifyLoading) return;
    if (typed.length !== 6) return update({ error: 'Enter valid OTP' });
    reportStep('submitOTPStart');
    const { sessionCode } = update({ code: typed, verifyLoading: true, showResend: false });
    Keyboard.dismiss();
    presenter.verifyOTP(firstName, lastName, phoneNumber, sessionCode, typed);
  }

  function resendOTP() {
    update({ resendLoading: true });
    presenter.singIn(firstName, lastName, phoneNumber);
  }

  // Whoever left now would be signed in without knowing.
  useOwnBack(verifyLoading || showSuccessAnim, () => {});

  return (
    <SignInFrame bandHeight={0.35} loading={verifyLoading}>
      {showSuccessAnim ? (
        <SuccessAnimation onEnd={openHome} />
      ) : (
        <>
          <TitleRow title={strings('confirm_your_number')} onBack={() => navigation.goBack()}>
            <IconButton
              set="feather"
              name="help-circle"
              color={ThemeConstants.colors.white}
              label="Help"
              onPress={() => update({ faqVisible: true })}
              style={styles.help}
            />
          </TitleRow>
          <Text style={codeStyles.address}>{phoneNumber}</Text>
          <CodeCells onDark value={code} onChange={(typed) => update({ code: typed, error: undefined })} onSubmit={verifyOtp} style={codeStyles.cells} />
          <FieldError error={error} style={codeStyles.error} testID="codeError" />
          <SubmitButton title={strings('resend_otp')} onPress={resendOTP} disabled={!showResend} loading={resendLoading} testID="resendOtp" />
          {!showResend && <CountDownTimer hoursMinSecs={{ hours: 0, minutes: 1, seconds: 0 }} style={styles.countDown} />}
        </>
      )}
      <FaqModal visibility={faqVisible} onClose={() => update({ faqVisible: false })} />
    </SignInFrame>
  );
}

const styles = StyleSheet.create({
  help: { marginRight: -10 },
  countDown: {
    marginTop: ThemeConstants.dimension.verticalLarge,
    textAlign: 'center',
    fontVariant: ['tabular-nums'],
    fontSize: ThemeConstants.fontSizes.regular,
    color: ThemeConstants.colors.white,
  },
});
