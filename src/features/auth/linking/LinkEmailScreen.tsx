import { useState } from 'react';
import { MixPanelAnalyticsConstant } from '@/core/analytics/events';
import type { BaseException } from '@/core/errors/BaseException';
import { showApiError } from '@/core/errors/showErrors';
import { isEmptyWithTrim } from '@/core/format/text';
import { isValidEmail } from '@/core/format/validation';
import { strings } from '@/core/localisation/strings';
import { openHome } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { useScreenState } from '@/core/screen/useScreenState';
import { TokenManager } from '@/core/session/TokenManager';
import { askToSignOut } from '../data/askToSignOut';
import { MobileNumberRow } from '../mobile/MobileNumberRow';
import { useCountry } from '../places/useCountry';
import { FormPage } from '../signIn/FormPage';
import { InputRow } from '../signIn/InputRow';
import { LinkText } from '../signIn/LinkText';
import { useForm } from '../signIn/useForm';
import { LinkEmailPresenter } from './LinkEmailPresenter';
import { LinkFrame } from './LinkFrame';
import { reportLink } from './reportLink';
import { VerifyEmailPage } from './VerifyEmailPage';

type Stage = 'EmailInput' | 'MobileInput' | 'EmailVerify';

/** Adds the way of signing in that the account lacks: an e-mail address or a mobile number. */
export function LinkEmailScreen({ navigation, route }: ScreenProps<'LinkEmailScreen'>) {
  const { emailLinkRequired, contactLinkRequired, from401 = false } = route.params;
  const [presenter] = useState(() => new LinkEmailPresenter());
  const [{ stage, signingOut }, update] = useScreenState(() => ({
    stage: (contactLinkRequired && !emailLinkRequired ? 'MobileInput' : 'EmailInput') as Stage,
    signingOut: false,
  }));
  const [country, selectCountry] = useCountry();

  const emailForm = useForm({
    checks: { email: (text) => (isValidEmail(text) ? { isValid: true } : { isValid: false, error: strings('invalid_email') }) },
    send({ email }, end) {
      presenter.getEmailOtpVerification(email, (success, error) => {
        end();
        if (success) update({ stage: 'EmailVerify' });
        else showFailure(error);
      });
    },
  });

  const mobileForm = useForm({
    checks: { mobile: (text) => (isEmptyWithTrim(text) ? { isValid: false, error: strings('mobile_error') } : { isValid: true }) },
    send({ mobile }, end) {
      if (!country) return end();
      const phoneNumber = country.dial_code + mobile;
      presenter.getContactOtpVerification(phoneNumber, (success, error) => {
        end();
        if (!success) return showFailure(error);
        const { firstName, lastName, userName } = TokenManager.shared().getZelkUser() ?? {};
        navigation.reset({
          index: 0,
          routes: [{ name: 'VerifyMobileOTPScreen', params: { phoneNumber, sessionCode: '', firstName, lastName, userName, from401 } }],
        });
      });
    },
  });

  const { email } = emailForm.values;

  function finish() {
    const user = TokenManager.shared().getZelkUser();
    reportLink(MixPanelAnalyticsConstant.EmailLink, email, { email: user?.email ?? email, phone: user?.contact, countryName: country?.name });
    openHome();
  }

  const signOut = () => askToSignOut(() => update({ signingOut: true }), [strings('sign_out_alert_message')]);

  useOwnBack(emailForm.loading || mobileForm.loading || signingOut, () => {});

  const page = {
    onBack: navigation.canGoBack() ? navigation.goBack : undefined,
    message: strings('add_address_message'),
    submitText: strings('send_verification_code'),
    footer: { question: strings('not_your_account'), text: strings('sign_out'), onPress: signOut, testID: 'signOut' },
  };
  const canSwitch = emailLinkRequired && contactLinkRequired;

  return (
    <LinkFrame loading={signingOut}>
      {stage === 'EmailInput' && (
        <FormPage {...page} title={strings('add_email')} form={emailForm}>
          <InputRow kind="email" {...emailForm.field('email')} />
          {canSwitch && <LinkText text={strings('ma_use_mobile_ins')} onPress={() => update({ stage: 'MobileInput' })} testID="useMobile" />}
        </FormPage>
      )}
      {stage === 'MobileInput' && (
        <FormPage {...page} title={strings('add_mobile')} form={mobileForm}>
          <MobileNumberRow {...mobileForm.field('mobile')} country={country} selectCountry={selectCountry} />
          {canSwitch && <LinkText text={strings('ma_use_email_ins')} onPress={() => update({ stage: 'EmailInput' })} testID="useEmail" />}
        </FormPage>
      )}
      {stage === 'EmailVerify' && (
        <VerifyEmailPage email={email} presenter={presenter} changeEmail={() => update({ stage: 'EmailInput' })} onVerified={finish} />
      )}
    </LinkFrame>
  );
}

function showFailure(error: BaseException | null) {
  showApiError(error?.title ?? '', error?.message);
}
