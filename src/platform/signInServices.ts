import { GoogleSignin } from '@react-native-google-signin/google-signin';
import { AppleAuthenticationScope, signInAsync } from 'expo-apple-authentication';
import { Platform } from 'react-native';

export interface GoogleSettings {
  webClientId: string;
  iosClientId: string;
  /** What the app wants to do in the user's name, beyond knowing who it is. */
  scopes?: string[];
}

/** The codes are for the suite's server, which trades them for the account. */
export interface GoogleAccount {
  serverAuthCode: string;
  email?: string;
}

export interface AppleAccount {
  authorizationCode: string;
  email?: string;
  givenName: string;
  familyName: string;
}

/** Both answer null when the user turns back, and fail when the service does. */
export const signInServices = {
  async google({ webClientId, iosClientId, scopes = [] }: GoogleSettings): Promise<GoogleAccount | null> {
    // An iPhone takes its id from the Firebase project when it is given none; an empty one would end the app.
    const ownClient = iosClientId ? { iosClientId } : {};
    GoogleSignin.configure({ webClientId, ...ownClient, scopes, offlineAccess: true, forceCodeForRefreshToken: true });
    await GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: true });
    // Only the code is needed. An account that stayed on the phone would be taken the next time, whoever signs in then.
    const { data } = await GoogleSignin.signIn().finally(() => GoogleSignin.signOut().catch(() => {}));
    return data?.serverAuthCode ? { serverAuthCode: data.serverAuthCode, email: data.user.email || undefined } : null;
  },
  /** On Apple's own devices only. */
  async apple(): Promise<AppleAccount | null> {
    if (Platform.OS !== 'ios') return null;
    try {
      const { authorizationCode, email, fullName } = await signInAsync({
        requestedScopes: [AppleAuthenticationScope.EMAIL, AppleAuthenticationScope.FULL_NAME],
      });
      if (!authorizationCode) return null;
      return { authorizationCode, email: email ?? undefined, givenName: fullName?.givenName ?? '', familyName: fullName?.familyName ?? '' };
    } catch (failure) {
      if ((failure as { code?: string }).code === 'ERR_REQUEST_CANCELED') return null;
      throw failure;
    }
  },
};
