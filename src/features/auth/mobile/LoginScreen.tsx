/*
 * Runs the first step of a mobile sign-in as two pages of one screen. The number form adds the
 * dial code and asks LoginPresenter for a one-time code; success opens VerifyOTPScreen, while an
 * unknown number is kept in the state and turns the screen to the sign-up form. After a sign-up
 * the screen goes back to the number page and signs in again by itself with the same number. The
 * names are kept in the state too, since they have to be passed on when the code has been sent.
 */
import { useEffect } from 'react';
import { useForm } from '@/component/form/useForm';
import { AppConstants } from '@/core/constants/AppConstants';
import type { Country } from '@/core/constants/countries';
import { wholeNumber } from '@/core/format/phoneNumber';
import { ungroupedNumber } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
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
import { LoginPresenter } from './LoginPresenter';
import { MobileNumberRow } from './MobileNumberRow';
import { reportMobileSignUp, reportStep } from './mobileEvents';

const LoginPageType = { MOBILE_OTP_VIEW: 0, MOBILE_SIGNUP_VIEW: 1 } as const;
type LoginPage = (typeof LoginPageType)[keyof typeof LoginPageType];

const { MOBILE_OTP_VIEW, MOBILE_SIGNUP_VIEW } = LoginPageType;

/**
 * Stands for a user who has not signed up here: the sign-in then carries empty names.
 */
const noNames = { firstName: '', lastName: '', organizationName: '' };

/** Signs in with a mobile number. Whose number isn't known gets a second page, to sign up. */
export function LoginScreen({ navigation }: ScreenProps<'LoginScreen'>) {
  const close = useCloseScreen();
  const [{ viewType, unknownNumber, signedUp }, update] = useScreenState(() => ({
    viewType: MOBILE_OTP_VIEW as LoginPage,
    unknownNumber: '',
    signedUp: noNames,
  }));
  const [country, selectCountry] = useCountry();

  const [presenter, { sending: loading }] = usePresenter(LoginPresenter, {
    // The empty update changes nothing and returns the state as it is now, so the names of a
    // sign-up made a moment ago are passed on, not those of an older render.
    onOtpGenerated: (phoneNumber, sessionCode) => navigation.navigate('VerifyOTPScreen', { phoneNumber, sessionCode, ...update({}).signedUp }),
    onSigninFailed: (phoneNumber) => update({ viewType: MOBILE_SIGNUP_VIEW, unknownNumber: phoneNumber }),
  });

  const signIn = (phoneNumber: string, { firstName, lastName }: typeof noNames) => {
    reportStep('registerButtonTapped');
    return presenter.singIn(firstName, lastName, phoneNumber);
  };

  const number = useForm({
    droppable: true,
    start: { phoneNumber: '' },
    checks: { phoneNumber: (text) => isValidMobileNumber(text, country) },
    // Without a country there is no dial code, so nothing is sent.
    send: async ({ phoneNumber }) => country && signIn(await wholeNumber(country.dial_code, phoneNumber), signedUp),
  });

  // What was wrong with a number may be right in another country.
  const { clearErrors } = number;
  useEffect(() => country && clearErrors(), [country, clearErrors]);

  const names = useForm({
    droppable: true,
    start: noNames,
    checks: {
      firstName: (text) => validateUserName(text, strings('first_name_required')),
      lastName: (text) => validateUserName(text, strings('last_name_required')),
      organizationName: validateOrganizationName,
    },
    async send(typed) {
      // A failed sign-up ends here: the sign-up page stays, and nothing is reported.
      if (!(await presenter.signUp({ ...typed, contact: unknownNumber }))) return;
      reportMobileSignUp(unknownNumber, typed);
      update({ viewType: MOBILE_OTP_VIEW, signedUp: typed });
      // Takes the names from typed, because signedUp in this closure is still the value from
      // before the update.
      void signIn(unknownNumber, typed);
    },
  });

  const gotoCountrySelection = () => {
    reportStep('changeCountryButtonTapped');
    selectCountry();
  };

  const signingUp = viewType === MOBILE_SIGNUP_VIEW;

  // Does nothing while a request runs. From the sign-up page it leads to an emptied number page;
  // from the number page it closes the screen.
  function onBackBtnTapped() {
    if (loading) return;
    if (!signingUp) return close();
    number.change({ phoneNumber: '' });
    update({ viewType: MOBILE_OTP_VIEW });
  }
  useOwnBack(loading || signingUp, onBackBtnTapped);

  return (
    <SignInFrame>
      <TitleRow title={strings('sign_in_with_mobile')} onBack={onBackBtnTapped} />
      {signingUp ? (
        <>
          <InputRow kind="firstName" {...names.input('firstName')} />
          <InputRow kind="lastName" {...names.input('lastName')} />
          <InputRow kind="organizationName" {...names.input('organizationName')} />
          <SubmitButton title={strings('sign_up')} onPress={names.submit} loading={loading} />
        </>
      ) : (
        <>
          <MobileNumberRow {...number.input('phoneNumber')} country={country} selectCountry={gotoCountrySelection} />
          <SubmitButton title={strings('sign_in')} onPress={number.submit} loading={loading} />
        </>
      )}
    </SignInFrame>
  );
}

/** Only the length of Indian numbers is known. */
function isValidMobileNumber(text: string, country?: Country): ValidationResult {
  // Empty input fails whatever the country, before the length is looked at.
  if (!text) return { isValid: false, error: strings('enter_mobile_number_error') };
  // The country code is compared in upper case, so 'in' counts as 'IN'. With no country, or with
  // 'FR', wrong is false and any length passes.
  const wrong = country?.code.toUpperCase() === 'IN' && ungroupedNumber(text, country.code).length !== AppConstants.AllowedMobileNumberDigits;
  return wrong ? { isValid: false, error: strings('enter_valid_mob_no') } : { isValid: true };
}
