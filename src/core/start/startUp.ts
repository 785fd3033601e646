import { LogBox } from 'react-native';
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import { getCurrentAppLanguageCode, setLocal } from '@/core/localisation/strings';
import { openHome, openOnboarding } from '@/core/navigation/navigation';
import { loadScreen } from '@/core/navigation/routes';
import { isBioMetricLoginEnabled } from '@/core/session/biometrics';
import { readStoredTokens } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { settings } from '@/core/settings';
import { isOnline } from '@/platform/connectivity';
import { registerForPush } from '@/platform/push';
import { recordUncaughtErrors } from './uncaughtErrors';

/** What the start needs of features, which the core doesn't know. */
export interface StartServices {
  fetchRemoteConfiguration(): void;
  /** Covers the app until the device has recognised its owner. Ends when it is covered. */
  lock(): Promise<void>;
}

/** Runs while the splash plays: what the first screen will need is read and loaded meanwhile. */
export function prepare() {
  // Developers find warnings in the console, such as the one about functions in params, by which pickers answer.
  LogBox.ignoreAllLogs();
  // Whether there is a connection is asked now, so that the first request knows it.
  isOnline();
  const language = new Promise<void>((done) => getCurrentAppLanguageCode((code) => done(setLocal(code))));
  void MixPanelManager.shared().configMixpanel();
  const session = readStoredTokens();
  void session.then(([idToken]) => loadScreen(idToken ? 'LandingScreen' : 'IntroductionScreen'));
  // The first screen is drawn once, and would keep its English words.
  return language.then(() => session);
}

/** Nothing here waits for the network: the stored tokens alone decide where the app opens. */
export async function initApplication(session: ReturnType<typeof readStoredTokens>, { fetchRemoteConfiguration, lock }: StartServices) {
  // By its name, since the table of all events isn't for the first script.
  FirebaseAnalyticsUtil.trackEvent('openApp');
  fetchRemoteConfiguration();
  recordUncaughtErrors();
  const [idToken, accessToken, refreshToken] = await session;
  // Without an id token nobody is signed in, whatever else is stored.
  if (idToken) TokenManager.shared().setTokens(idToken, accessToken, refreshToken);
  registerForPush(settings.GOOGLE_MESSAGE_SENDER_ID);
  if (!idToken) return openOnboarding();
  // The lock comes first, or the home would be seen for a moment.
  if (await isBioMetricLoginEnabled().catch(() => false)) await lock();
  openHome();
}
