import { AppConstants } from '@/core/constants/AppConstants';
import type { Country } from '@/core/constants/countries';
import { NETWORK_NOT_AVAILABLE } from '@/core/errors/BaseException';
import { handleError, showApiError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { usePresenter } from '@/core/screen/usePresenter';
import { useScreenState } from '@/core/screen/useScreenState';
import { type ValidationResult, validateOrganizationName, validateUserName } from '../data/validators';
import { useCountry } from '../places/useCountry';
import { InputRow } from '../signIn/InputRow';
import { SignInFrame } from '../signIn/SignInFrame';
import { SubmitButton } from '../signIn/SubmitButton';
import { TitleRow } from '../signIn/TitleRow';
import { useForm } from '../signIn/useForm';
import { LoginPresenter } from './LoginPresenter';
import { MobileNumberRow } from './MobileNumberRow';
import { reportMobileSignUp, reportStep } from './mobileEvents';

const LoginPageType = { MOBILE_OTP_VIEW: 0, MOBILE_SIGNUP_VIEW: 1 } as const;
type LoginPage = (typeof LoginPageType)[keyof typeof LoginPageType];

const { MOBILE_OTP_VIEW, MOBILE_SIGNUP_VIEW } = LoginPageType;

/** Signs in with a mobile number. Whose number isn't known gets a second page, to sign up. */
export function LoginScreen({ navigation }: ScreenProps<'LoginScreen'>) {
  const [{ viewType, phoneNumber, registered }, update] = useScreenState(() => ({
    viewType: MOBILE_OTP_VIEW as LoginPage,
    /** The full number that a code was last asked for. */
    phoneNumber: '',
    /** The full number that has just been signed up. */
    registered: '',
  }));
  const [country, selectCountry] = useCountry(() => number.change('phoneNumber', number.values.phoneNumber));

  const [presenter] = usePresenter(LoginPresenter, {
    onOtpGenerated(sessionCode) {
      number.end();
      navigation.navigate('VerifyOTPScreen', { phoneNumber, sessionCode, ...names.values });
    },
    onOtpTryAgain({ title, message }) {
      number.end();
      showApiError(title, message);
    },
    onSigninFailed(error) {
      number.end();
      // Neither a missing connection nor a new account is a reason to sign up.
      if (error.code === NETWORK_NOT_AVAILABLE || registered === phoneNumber) handleError(error, number.submit);
      else update({ viewType: MOBILE_SIGNUP_VIEW });
    },
  });

  const number = useForm({
    checks: { phoneNumber: (text) => isValidMobileNumber(text, country) },
    send(typed, end) {
      if (!country) return end();
      reportStep('registerButtonTapped');
      const asked = update({ phoneNumber: country.dial_code + typed.phoneNumber });
      presenter.singIn(names.values.firstName, names.values.lastName, asked.phoneNumber);
    },
  });

  const names = useForm({
    checks: {
      firstName: (text) => validateUserName(text, strings('first_name_required')),
      lastName: (text) => validateUserName(text, strings('last_name_required')),
      organizationName: validateOrganizationName,
    },
    send(typed, end) {
      const done = () => {
        end();
        reportMobileSignUp(phoneNumber, typed);
        update({ viewType: MOBILE_OTP_VIEW, registered: phoneNumber });
        number.submit();
      };
      presenter.signUp({ ...typed, contact: phoneNumber }, done, ({ title, message }) => {
        end();
        showApiError(title, message);
      });
    },
  });

  const loading = number.loading || names.loading;
  const signingUp = viewType === MOBILE_SIGNUP_VIEW;

  function onBackBtnTapped() {
    if (loading) return;
    if (!signingUp) return navigation.goBack();
    number.change('phoneNumber', '');
    update({ viewType: MOBILE_OTP_VIEW });
  }
  useOwnBack(loading || signingUp, onBackBtnTapped);

  return (
    <SignInFrame>
      <TitleRow title={strings('sign_in_with_mobile')} onBack={onBackBtnTapped} />
      {signingUp ? (
        <>
          <InputRow kind="firstName" {...names.field('firstName')} />
          <InputRow kind="lastName" {...names.field('lastName')} />
          <InputRow kind="organizationName" {...names.field('organizationName')} />
          <SubmitButton title={strings('sign_up')} onPress={names.submit} loading={loading} />
        </>
      ) : (
        <>
          <MobileNumberRow {...number.field('phoneNumber')} country={country} selectCountry={gotoCountrySelection} />
          <SubmitButton title={strings('sign_in')} onPress={number.submit} loading={loading} />
        </>
      )}
    </SignInFrame>
  );

  function gotoCountrySelection() {
    reportStep('changeCountryButtonTapped');
    selectCountry();
  }
}

/** Only the length of Indian numbers is known. */
function isValidMobileNumber(text: string, country?: Country): ValidationResult {
  if (!text) return { isValid: false, error: strings('enter_mobile_number_error') };
  const wrong = country?.code.toUpperCase() === 'IN' && text.length !== AppConstants.AllowedMobileNumberDigits;
  return wrong ? { isValid: false, error: strings('enter_valid_mob_no') } : { isValid: true };
}
