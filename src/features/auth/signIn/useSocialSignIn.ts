import { useState } from 'react';
import { showApiError } from '@/core/errors/showErrors';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { settings } from '@/core/settings';
import { signInServices } from '@/platform/signInServices';
import { AuthEventsAnalyticsConstants } from './AuthEventsAnalyticsConstants';
import { confirmForBiometrics } from './confirmForBiometrics';
import { SignInPresenter } from './SignInPresenter';
import { reportSocialSignIn } from './signInEvents';

const { Name } = AuthEventsAnalyticsConstants;

/** Signs in through Google or Apple. Whoever turns back in their dialogs finds the page as it was. */
export function useSocialSignIn() {
  const [presenter] = useState(() => new SignInPresenter());
  const [loading, setLoading] = useState(false);
  const end = () => setLoading(false);
  const failed = ({ title, message }: { title: string; message: string }) => {
    end();
    showApiError(title, message);
  };

  const signInWithGoogle = useSingleTap(async () => {
    const account = await signInServices
      .google({ webClientId: settings.GOOGLE_WEB_CLIENT_ID, iosClientId: settings.GOOGLE_IOS_CLIENT_ID })
      .catch(tellDeveloper);
    if (!account) return;
    setLoading(true);
    const signedIn = () => {
      confirmForBiometrics().then(end);
      reportSocialSignIn(Name.googleSignIn, account.email);
    };
    presenter.signInSocialLogin(account.serverAuthCode, 'GOOGLE', 'GoogleRealm', '', '', signedIn, failed);
  });

  const signInWithApple = useSingleTap(async () => {
    setLoading(true);
    const account = await signInServices.apple().catch(tellDeveloper);
    if (!account) return end();
    const signedIn = () => {
      confirmForBiometrics().then(end);
      reportSocialSignIn(Name.appleSignIn, account.email);
    };
    presenter.signInSocialLogin(account.authorizationCode, 'APPLE', 'AppleRealm', account.givenName, account.familyName, signedIn, failed);
  });

  return { loading, signInWithGoogle, signInWithApple };
}

function tellDeveloper(failure: Error) {
  if (__DEV__) console.debug('Sign-in service', failure.message);
  return null;
}
