/*
 * Completes a mobile sign-in by checking the code that was sent to the number. The typed code goes
 * to the presenter together with the session code that belongs to it; the presenter opens the
 * session and calls onSuccess, which reports the sign-in and starts the animation, whose end opens
 * the home. A resend brings a new session code, which replaces the one from the route. Until
 * code.showResend is true, the resend button is disabled and a countdown from one minute is shown
 * under it.
 */
import { StyleSheet } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { CodeCells } from '@/component/form/CodeCells';
import { FieldError } from '@/component/form/FieldError';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { openHome, useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { usePresenter } from '@/core/screen/usePresenter';
import { useScreenState } from '@/core/screen/useScreenState';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { SignInFrame } from '../signIn/SignInFrame';
import { SubmitButton } from '../signIn/SubmitButton';
import { TitleRow } from '../signIn/TitleRow';
import { CountDownTimer } from './CountDownTimer';
import { codeStyles } from './codeStyles';
import { FaqModal } from './FaqModal';
import { reportMobileSignIn, reportStep } from './mobileEvents';
import { SuccessAnimation } from './SuccessAnimation';
import { useOneTimeCode } from './useOneTimeCode';
import { VerifyOtpPresenter } from './VerifyOtpPresenter';

/** The second step of a sign-in with a mobile number: the code that was sent to it. */
export function VerifyOTPScreen({ route }: ScreenProps<'VerifyOTPScreen'>) {
  // LoginScreen passes empty names unless the user has just signed up there; they go into the
  // saved user details and the reports.
  const { phoneNumber, firstName, lastName, organizationName } = route.params;
  const [state, update] = useScreenState(() => ({
    sessionCode: route.params.sessionCode,
    faqVisible: false,
    showSuccessAnim: false,
  }));
  const { sessionCode, faqVisible, showSuccessAnim } = state;

  const close = useCloseScreen();
  const [presenter, work] = usePresenter(VerifyOtpPresenter, {
    // Runs only once the user details are saved and the tenant switch, if there is a tenant, has
    // been awaited.
    onSuccess() {
      reportMobileSignIn(phoneNumber, { firstName, lastName, organizationName });
      update({ showSuccessAnim: true });
    },
  });

  const code = useOneTimeCode({
    incomplete: strings('otp_incomplete'),
    // The presenter calls refused before it shows the error, so the hook hears of the refusal
    // first.
    verify(typed, refused) {
      reportStep('submitOTPStart');
      return presenter.verifyOTP(firstName, lastName, phoneNumber, sessionCode, typed, refused);
    },
  });

  const resendOTP = () =>
    presenter.singIn(firstName, lastName, phoneNumber, (newest) => {
      // Stored before resent is called, because the next code has to go out with its own session
      // code; with the old one the two would not belong together. This runs only when a code was
      // sent, so a failed resend keeps the old session code.
      update({ sessionCode: newest });
      code.resent();
    });

  // Whoever left now would be signed in without knowing.
  useOwnBack(work.sending || showSuccessAnim, () => {});

  return (
    <SignInFrame bandHeight={0.35} loading={work.sending}>
      {showSuccessAnim ? (
        <SuccessAnimation onEnd={openHome} />
      ) : (
        <>
          <TitleRow title={strings('confirm_your_number')} onBack={close}>
            <IconButton
              set="feather"
              name="help-circle"
              color={colors.white}
              label={strings('no_code_help')}
              onPress={() => update({ faqVisible: true })}
              style={styles.help}
            />
          </TitleRow>
          <AppText kind="action" weight="bold" tone="inverse" style={codeStyles.address}>
            {phoneNumber}
          </AppText>
          <CodeCells onDark {...code.cells} style={codeStyles.cells} />
          <FieldError error={code.error} style={codeStyles.error} testID="codeError" />
          <SubmitButton
            title={strings('resend_otp')}
            onPress={resendOTP}
            disabled={!code.showResend}
            loading={work.sendingKeys.includes('resend')}
            testID="resendOtp"
          />
          {!code.showResend && <CountDownTimer hoursMinSecs={{ hours: 0, minutes: 1, seconds: 0 }} style={styles.countDown} />}
        </>
      )}
      <FaqModal visibility={faqVisible} onClose={() => update({ faqVisible: false })} />
    </SignInFrame>
  );
}

/**
 * Digits of equal width keep the centred time from shifting as it counts.
 */
const styles = StyleSheet.create({
  help: { marginRight: -10 },
  countDown: {
    marginTop: dimension.verticalLarge,
    textAlign: 'center',
    fontVariant: ['tabular-nums'],
  },
});
