/*
 * Runs the Google and Apple sign-ins for a page. Each opens the service's dialog, passes the code
 * it gets to the presenter, and reports the event only if the presenter's sign-in succeeds. A
 * dialog that fails or is cancelled yields null, which ends the flow before anything is sent.
 */
import { useState } from 'react';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { settings } from '@/core/settings';
import { signInServices } from '@/platform/signInServices';
import { AuthEventsAnalyticsConstants } from './AuthEventsAnalyticsConstants';
import { SignInPresenter } from './SignInPresenter';
import { reportSocialSignIn } from './signInEvents';

const { Name } = AuthEventsAnalyticsConstants;

/** Signs in through Google or Apple. Whoever turns back in their dialogs finds the page as it was. */
export function useSocialSignIn() {
  const [presenter, work] = usePresenter(SignInPresenter, {});
  const [askingApple, setAskingApple] = useState(false);

  const signInWithGoogle = useSingleTap(async () => {
    const account = await signInServices
      .google({ webClientId: settings.GOOGLE_WEB_CLIENT_ID, iosClientId: settings.GOOGLE_IOS_CLIENT_ID })
      .catch(tellDeveloper);
    if (account && (await presenter.signInSocialLogin(account.serverAuthCode, 'GOOGLE', 'GoogleRealm', '', '')))
      reportSocialSignIn(Name.googleSignIn, account.email);
  });

  const signInWithApple = useSingleTap(async () => {
    // Covers the time the Apple dialog is open, before the presenter has anything to send. A
    // rejection becomes null, so the flag is cleared in that case too.
    setAskingApple(true);
    const account = await signInServices.apple().catch(tellDeveloper);
    setAskingApple(false);
    if (!account) return;
    const { authorizationCode, givenName, familyName, email } = account;
    if (await presenter.signInSocialLogin(authorizationCode, 'APPLE', 'AppleRealm', givenName, familyName)) reportSocialSignIn(Name.appleSignIn, email);
  });

  return { loading: askingApple || work.sending, signInWithGoogle, signInWithApple };
}

/**
 * Returning null lets both callers treat a failure as "no account" without a try block.
 */
function tellDeveloper(failure: Error) {
  if (__DEV__) console.debug('Sign-in service', failure.message);
  return null;
}
