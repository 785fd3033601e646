import { Keyboard } from 'react-native';
import { FullScreenLoader } from '@/component/FullScreenLoader';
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
import { useResendDelay } from './useResendDelay';
import { VerifyMobileOTPPresenter } from './VerifyMobileOTPPresenter';

const RESEND_OTP_COUNT = 3;

/** Adds a mobile number to the account, once the code that was sent to it has been typed. */
export function VerifyMobileOTPScreen({ navigation, route }: ScreenProps<'VerifyMobileOTPScreen'>) {
  const { phoneNumber } = route.params;
  const [{ code, error, showResend, resendLoading, verifyLoading, showSuccessAnim }, update] = useScreenState(() => ({
    code: '',
    error: undefined as string | undefined,
    showResend: false,
    resendLoading: false,
    verifyLoading: false,
    showSuccessAnim: false,
    /** The number of the next resend. */
    resendClickAccount: 1,
  }));
  const [country] = useCountry();
  useResendDelay(() => update({ showResend: true }));

  const presenter = usePresenter(VerifyMobileOTPPresenter, {
    onSuccess() {
      reportStep('otpVerification');
      reportLink(MixPanelAnalyticsConstant.MobileNumberLink, phoneNumber, {
        email: TokenManager.shared().getZelkUser()?.email,
        phone: phoneNumber,
        countryName: country?.name,
      });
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

  function confirmOtp(typed: string) {
    if (update({}).verifyLoading) return;
    if (typed.length !== 6) return update({ error: strings('ma_invalid_otp') });
    reportStep('submitOTPStart');
    update({ verifyLoading: true, showResend: false });
    Keyboard.dismiss();
    presenter.confirmOtp({ req: { confirmationCode: typed, isEmail: false, userName: phoneNumber } });
  }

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

  useOwnBack(verifyLoading || resendLoading || showSuccessAnim, () => {});

  return (
    <>
      <LinkFrame loading={verifyLoading}>
        {showSuccessAnim ? (
          <SuccessAnimation onEnd={openHome} />
        ) : (
          <CodePage
            title={strings('link_mobile')}
            onBack={navigation.canGoBack() ? navigation.goBack : undefined}
            sentTo={phoneNumber}
            code={code}
            error={error}
            onChange={(typed) => update({ code: typed, error: undefined })}
            onSubmit={confirmOtp}
            change={{ text: strings('change_mobile'), onPress: goToLinkContactScreen, testID: 'changeMobile' }}
            onResend={showResend ? resendOTP : undefined}
          />
        )}
      </LinkFrame>
      {resendLoading && <FullScreenLoader />}
    </>
  );
}
