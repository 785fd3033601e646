/*
 * Shows one sign-in page at a time inside a shared frame and keeps the current page and the e-mail
 * address in one state. The pages never navigate to one another themselves: they call the
 * callbacks given here, which change that state, and the next render picks the matching component.
 * Registration and the forgotten-password page hand back an address, which the sign-in and reset
 * pages then receive as a property. Sign-in by mobile number is the exception, as it leaves for a
 * route of its own.
 */
import { useEffect } from 'react';
import { loadScreen, type ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { useScreenState } from '@/core/screen/useScreenState';
import { ForgotPasswordComponent } from './ForgotPasswordComponent';
import { LoginComponent } from './LoginComponent';
import { LoginLandingComponent } from './LoginLandingComponent';
import { RegistrationComponent } from './RegistrationComponent';
import { ResendEmailComponent } from './ResendEmailComponent';
import { ResetPasswordComponent } from './ResetPasswordComponent';
import { SignInFrame } from './SignInFrame';

/** The pages that replace one another on this screen. */
const SignInPageType = { SignInLanding: 0, SignUp: 1, SignIn: 2, ForgotPassword: 3, ResetPassword: 4, ResendEmail: 5 } as const;
type SignInPage = (typeof SignInPageType)[keyof typeof SignInPageType];

const { SignInLanding, SignUp, SignIn, ForgotPassword, ResetPassword, ResendEmail } = SignInPageType;

/** Where the device's back key leads, as the pages' titles do. */
const previous: Record<SignInPage, SignInPage> = {
  [SignInLanding]: SignInLanding,
  [SignUp]: SignInLanding,
  [SignIn]: SignInLanding,
  [ForgotPassword]: SignIn,
  [ResendEmail]: SignIn,
  [ResetPassword]: ForgotPassword,
};

/** Where somebody chooses how to sign in. The pages hand the e-mail address to one another. */
export function SignInScreen({ navigation, route }: ScreenProps<'SignInScreen'>) {
  // An address in the route's parameters opens the sign-in page with it filled in; without one the
  // landing page comes first.
  const [{ page, email }, update] = useScreenState(() => {
    const given = route.params?.email ?? '';
    return { page: (given ? SignIn : SignInLanding) as SignInPage, email: given };
  });

  // The home then opens as soon as the user is signed in.
  useEffect(() => loadScreen('LandingScreen'), []);

  // Returns a handler instead of changing the page, so it can be called while rendering. The
  // change names only the page, which leaves the address as it was.
  const show = (next: SignInPage) => () => update({ page: next });
  const gotoSignInLanding = show(SignInLanding);
  const gotoSignIn = show(SignIn);
  const gotoSignUp = show(SignUp);
  const gotoForgotPassword = show(ForgotPassword);

  // Off on the landing page, which has no page before it. From ResetPassword, repeated presses
  // lead to ForgotPassword, then SignIn, then SignInLanding.
  useOwnBack(page !== SignInLanding, show(previous[page]));

  return (
    <SignInFrame>
      {page === SignInLanding && (
        <LoginLandingComponent gotoSignIn={gotoSignIn} gotoSignInMobile={() => navigation.navigate('LoginScreen')} gotoSignUp={gotoSignUp} />
      )}
      {page === SignUp && (
        <RegistrationComponent
          gotoSignIn={(address) => update((latest) => ({ page: SignIn, email: address ?? latest.email }))}
          gotoSignInLanding={gotoSignInLanding}
        />
      )}
      {page === SignIn && (
        <LoginComponent
          email={email}
          gotoForgotPassword={gotoForgotPassword}
          gotoResendEmail={show(ResendEmail)}
          gotoSignUp={gotoSignUp}
          gotoSignInLanding={gotoSignInLanding}
        />
      )}
      {page === ForgotPassword && (
        <ForgotPasswordComponent gotoSignIn={gotoSignIn} gotoResetPassword={(address) => update({ page: ResetPassword, email: address })} />
      )}
      {page === ResetPassword && <ResetPasswordComponent email={email} gotoForgotPassword={gotoForgotPassword} gotoSignIn={gotoSignIn} />}
      {page === ResendEmail && <ResendEmailComponent gotoSignIn={gotoSignIn} />}
    </SignInFrame>
  );
}
