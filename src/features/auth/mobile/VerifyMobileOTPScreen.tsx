import { FullScreenLoader } from '@/component/feedback/FullScreenLoader';
import { MixPanelAnalyticsConstant } from '@/core/analytics/events';
import { handleError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { openHome } from '@/core/navigation/navigation';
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
  const [{ resendLoading, showSuccessAnim }, update] = useScreenState(() => ({
    resendLoading: false,
    showSuccessAnim: false,
    /** The number of the next resend. */
    resendClickAccount: 1,
  }));
  const [country] = useCountry();

  const [presenter] = usePresenter(VerifyMobileOTPPresenter, {
    onSuccess() {
      reportStep('otpVerification');
      reportLink(MixPanelAnalyticsConstant.MobileNumberLink, phoneNumber, {
        email: TokenManager.shared().getZelkUser()?.email,
        phone: phoneNumber,
        countryName: country?.name,
      });
      update({ showSuccessAnim: true });
      code.ended();
    },
    onError: (failure, retry) => handleError(failure, code.refused(retry)),
  });

  const code = useOneTimeCode({
    incomplete: strings('ma_invalid_otp'),
    verify(typed) {
      reportStep('submitOTPStart');
      presenter.confirmOtp({ req: { confirmationCode: typed, isEmail: false, userName: phoneNumber } });
    },
  });

  function resendOTP() {
    const { resendClickAccount } = update({});
    if (resendClickAccount > RESEND_OTP_COUNT) return alert(strings('Error'), strings('resend_otp_attempt_failed'));
    update({ resendLoading: true, resendClickAccount: resendClickAccount + 1 });
    presenter.getContactOtpVerification(phoneNumber, (success, failure) => {
      update({ resendLoading: false });
      if (success) alert(strings('success'), strings('otp_sent_success'));
      else alert(failure?.title ?? '', failure?.message);
    });
  }

  const goToLinkContactScreen = () =>
    navigation.reset({ index: 0, routes: [{ name: 'LinkEmailScreen', params: { emailLinkRequired: false, contactLinkRequired: true } }] });

  useOwnBack(code.verifyLoading || resendLoading || showSuccessAnim, () => {});

  return (
    <>
      <LinkFrame loading={code.verifyLoading}>
        {showSuccessAnim ? (
          <SuccessAnimation onEnd={openHome} />
        ) : (
          <CodePage
            title={strings('link_mobile')}
            onBack={navigation.canGoBack() ? navigation.goBack : undefined}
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
