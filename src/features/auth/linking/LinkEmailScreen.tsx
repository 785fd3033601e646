/*
 * Leads through adding an e-mail address or a mobile number, with `stage` choosing the page. Both
 * forms send through one presenter, but then part: the e-mail form goes on to `VerifyEmailPage`
 * inside this screen, while the mobile form leaves for `VerifyMobileOTPScreen`. The forms and the
 * country are kept here, so they outlast a change of page.
 */
import { required, useForm } from '@/component/form/useForm';
import { MixPanelAnalyticsConstant } from '@/core/analytics/events';
import { wholeNumber } from '@/core/format/phoneNumber';
import { isValidEmail } from '@/core/format/validation';
import { strings } from '@/core/localisation/strings';
import { openHome, useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { usePresenter } from '@/core/screen/usePresenter';
import { useScreenState } from '@/core/screen/useScreenState';
import { TokenManager } from '@/core/session/TokenManager';
import { askToSignOut } from '../data/askToSignOut';
import { MobileNumberRow } from '../mobile/MobileNumberRow';
import { useCountry } from '../places/useCountry';
import { FormPage } from '../signIn/FormPage';
import { InputRow } from '../signIn/InputRow';
import { LinkText } from '../signIn/LinkText';
import { LinkEmailPresenter } from './LinkEmailPresenter';
import { LinkFrame } from './LinkFrame';
import { reportLink } from './reportLink';
import { VerifyEmailPage } from './VerifyEmailPage';

type Stage = 'EmailInput' | 'MobileInput' | 'EmailVerify';

/** Adds the way of signing in that the account lacks: an e-mail address or a mobile number. */
export function LinkEmailScreen({ navigation, route }: ScreenProps<'LinkEmailScreen'>) {
  const { emailLinkRequired, contactLinkRequired, from401 = false } = route.params;
  const close = useCloseScreen();
  const [presenter, work] = usePresenter(LinkEmailPresenter, {});
  // The number comes first only if it alone is lacking; with both flags set, or neither, the
  // address does.
  const [{ stage, signingOut }, update] = useScreenState(() => ({
    stage: (contactLinkRequired && !emailLinkRequired ? 'MobileInput' : 'EmailInput') as Stage,
    signingOut: false,
  }));
  const [country, selectCountry] = useCountry();

  const emailForm = useForm({
    droppable: true,
    start: { email: '' },
    checks: { email: (text) => !isValidEmail(text) && strings('invalid_email') },
    // The stage changes in the callback, so a failed request leaves the form and the typed address
    // on screen.
    send: ({ email }) => presenter.getEmailOtpVerification(email, () => update({ stage: 'EmailVerify' })),
  });

  const mobileForm = useForm({
    droppable: true,
    start: { mobile: '' },
    checks: { mobile: required(strings('mobile_error')) },
    async send({ mobile }) {
      // Without a country there is no dial code to build the whole number from, so nothing is
      // sent.
      if (!country) return;
      const phoneNumber = await wholeNumber(country.dial_code, mobile);
      return presenter.getContactOtpVerification(phoneNumber, () => {
        // Without a stored user, the empty object leaves the three names undefined; destructuring
        // undefined itself would throw.
        const { firstName, lastName, userName } = TokenManager.shared().getZelkUser() ?? {};
        // This screen leaves the stack and the code page takes its place, so going back from there
        // does not lead here.
        navigation.reset({
          index: 0,
          routes: [{ name: 'VerifyMobileOTPScreen', params: { phoneNumber, sessionCode: '', firstName, lastName, userName, from401 } }],
        });
      });
    },
  });

  // The form's state outlives its page, so the code page and the report get the very address the
  // code was sent to.
  const { email } = emailForm.values;

  function finish() {
    const user = TokenManager.shared().getZelkUser();
    // The event carries the address just added, while the contact prefers the stored user's
    // address and uses the typed one only if that is null or undefined. Without a country,
    // `reportLink` puts in its default name.
    reportLink(MixPanelAnalyticsConstant.EmailLink, email, { email: user?.email ?? email, phone: user?.contact, countryName: country?.name });
    openHome();
  }

  // Nothing in this component sets `signingOut` back to false, so the frame goes on loading until
  // the screen is gone.
  const signOut = () => askToSignOut(() => update({ signingOut: true }), [strings('sign_out_alert_message')]);

  // Back does nothing during a request or a sign-out. `work` belongs to this screen's presenter
  // alone; `VerifyEmailPage` has its own and handles back itself.
  useOwnBack(work.sending || signingOut, () => {});

  // Shared by both forms. `onBack` is left undefined when there is no screen to go back to.
  const page = {
    onBack: navigation.canGoBack() ? close : undefined,
    message: strings('add_address_message'),
    submitText: strings('send_verification_code'),
    footer: { question: strings('not_your_account'), text: strings('sign_out'), onPress: signOut, testID: 'signOut' },
  };
  // Switching makes sense only while both ways are lacking; with one flag set, the link is not
  // rendered.
  const canSwitch = emailLinkRequired && contactLinkRequired;

  return (
    <LinkFrame loading={signingOut}>
      {stage === 'EmailInput' && (
        <FormPage {...page} title={strings('add_email')} form={emailForm}>
          <InputRow kind="email" {...emailForm.input('email')} />
          {canSwitch && <LinkText text={strings('ma_use_mobile_ins')} onPress={() => update({ stage: 'MobileInput' })} testID="useMobile" />}
        </FormPage>
      )}
      {stage === 'MobileInput' && (
        <FormPage {...page} title={strings('add_mobile')} form={mobileForm}>
          <MobileNumberRow {...mobileForm.input('mobile')} country={country} selectCountry={selectCountry} />
          {canSwitch && <LinkText text={strings('ma_use_email_ins')} onPress={() => update({ stage: 'EmailInput' })} testID="useEmail" />}
        </FormPage>
      )}
      {stage === 'EmailVerify' && <VerifyEmailPage email={email} changeEmail={() => update({ stage: 'EmailInput' })} onVerified={finish} />}
    </LinkFrame>
  );
}
