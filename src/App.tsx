/*
 * Wires the core's root to the features: screens to sign in with, a loader for those behind the
 * sign-in, overlays and a few callbacks, all inside `HomePages`. The maps and the loader sit at
 * module level, so each render passes the same objects.
 */
import { BrokenScreen } from '@/component/feedback/BrokenScreen';
import { NoInternetAlert } from '@/component/feedback/NoInternetAlert';
import { loadedWhenOpened } from '@/core/navigation/loadedWhenOpened';
import { AppRoot } from '@/core/start/AppRoot';
import { onboardingScreens } from '@/features/auth/routes';
import { BiometricLockScreen } from '@/features/landing/biometricLock/BiometricLockScreen';
import { RemoteConfigUtils } from '@/features/landing/forceUpdate/RemoteConfigUtils';
import { HomePages } from '@/features/landing/homePages';
import { publicScreens } from '@/features/landing/routes';
import { ShopTabPage } from '@/features/shop/routes';

/**
 * The import starts only when this is called, so the signed-in screens needn't load for the
 * onboarding.
 */
const loadLanding = () => import('./signedInScreens').then((file) => file.signedInScreens);
/**
 * `publicScreens` is spread last, so its entry wins where both have the same name.
 */
const onboarding = { ...onboardingScreens, ...publicScreens };
const homePages = {
  shop: ShopTabPage,
  profile: loadedWhenOpened(() => import('@/features/auth/profile/ProfileScreen')),
};

/** Puts the app together: with `signedInScreens.ts`, the only file that knows both the core and the features. */
export function App() {
  return (
    <HomePages value={homePages}>
      <AppRoot
        onboarding={onboarding}
        loadLanding={loadLanding}
        overlays={[NoInternetAlert, BiometricLockScreen]}
        brokenScreen={BrokenScreen}
        fetchRemoteConfiguration={() => RemoteConfigUtils.shared().configure()}
        lock={() => BiometricLockScreen.lockScreen(true)}
      />
    </HomePages>
  );
}
