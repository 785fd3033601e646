/*
 * Confirms a new mobile number for the account. A typed code goes from useOneTimeCode through
 * verify to the presenter; a refusal returns to the hook by the refused callback, while success
 * reports the link and swaps the code page for the animation, whose end opens the home. A resend
 * runs under its own key and has its own full-screen loader. While a request runs or the animation
 * plays, the handler given to useOwnBack is empty, so going back does nothing.
 */
import { FullScreenLoader } from '@/component/feedback/FullScreenLoader';
import { MixPanelAnalyticsConstant } from '@/core/analytics/events';
import { strings } from '@/core/localisation/strings';
import { openHome, useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { usePresenter } from '@/core/screen/usePresenter';
import { useScreenState } from '@/core/screen/useScreenState';
import { TokenManager } from '@/core/session/TokenManager';
import { alert } from '@/platform/alert';
import { LinkFrame } from '../linking/LinkFrame';
import { reportLink } from '../linking/reportLink';
import { useCountry } from '../places/useCountry';
import { CodePage } from './CodePage';
import { reportStep } from './mobileEvents';
import { SuccessAnimation } from './SuccessAnimation';
import { useOneTimeCode } from './useOneTimeCode';
import { VerifyMobileOTPPresenter } from './VerifyMobileOTPPresenter';

const RESEND_OTP_COUNT = 3;

/** Adds a mobile number to the account, once the code that was sent to it has been typed. */
export function VerifyMobileOTPScreen({ navigation, route }: ScreenProps<'VerifyMobileOTPScreen'>) {
  const { phoneNumber } = route.params;
  const [{ showSuccessAnim }, update] = useScreenState(() => ({
    showSuccessAnim: false,
    /** The number of the next resend. */
    resendClickAccount: 1,
  }));
  const [country] = useCountry();

  const close = useCloseScreen();
  const [presenter, work] = usePresenter(VerifyMobileOTPPresenter, {
    onSuccess() {
      reportStep('otpVerification');
      reportLink(MixPanelAnalyticsConstant.MobileNumberLink, phoneNumber, {
        email: TokenManager.shared().getZelkUser()?.email,
        phone: phoneNumber,
        countryName: country?.name,
      });
      update({ showSuccessAnim: true });
    },
  });
  // The frame's loader follows work.sending, so the resend is looked up by its key to get a loader
  // of its own.
  const resendLoading = work.sendingKeys.includes('resend');

  const code = useOneTimeCode({
    incomplete: strings('ma_invalid_otp'),
    verify(typed, refused) {
      reportStep('submitOTPStart');
      return presenter.confirmOtp({ req: { confirmationCode: typed, isEmail: false, userName: phoneNumber } }, refused);
    },
  });

  // The count starts at 1 and is raised before sending, so a failed resend uses up a turn too: the
  // presses at 1, 2 and 3 send, and the fourth, at 4, gets the alert.
  function resendOTP() {
    // An empty update reads the current state, so two quick presses don't both see the same count.
    const { resendClickAccount } = update({});
    if (resendClickAccount > RESEND_OTP_COUNT) return alert(strings('Error'), strings('resend_otp_attempt_failed'));
    update({ resendClickAccount: resendClickAccount + 1 });
    void presenter.getContactOtpVerification(phoneNumber, () => alert(strings('success'), strings('otp_sent_success')));
  }

  // Replaces the whole stack with one screen, so going back can't return to this code page.
  const goToLinkContactScreen = () =>
    navigation.reset({ index: 0, routes: [{ name: 'LinkEmailScreen', params: { emailLinkRequired: false, contactLinkRequired: true } }] });

  useOwnBack(work.sending || resendLoading || showSuccessAnim, () => {});

  return (
    <>
      <LinkFrame loading={work.sending}>
        {showSuccessAnim ? (
          <SuccessAnimation onEnd={openHome} />
        ) : (
          <CodePage
            title={strings('link_mobile')}
            onBack={navigation.canGoBack() ? close : undefined}
            sentTo={phoneNumber}
            code={code}
            change={{ text: strings('change_mobile'), onPress: goToLinkContactScreen, testID: 'changeMobile' }}
            onResend={resendOTP}
          />
        )}
      </LinkFrame>
      {resendLoading && <FullScreenLoader />}
    </>
  );
}
