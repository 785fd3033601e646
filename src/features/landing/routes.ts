import { screens } from '@/core/navigation/routes';

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    LandingScreen: undefined;
    WebScreen: { appType: string; onMenuClick?(): void };
    LanguageScreen: undefined;
    ForceUpdate: { optional: boolean; version?: string | number };
    PrivacyPolicyScreen: undefined;
  }
}

const ForceUpdate = () => import('./forceUpdate/ForceUpdate');

/** The home and what belongs to it. */
export const landingScreens = screens({
  LandingScreen: () => import('./landing/LandingScreen'),
  ForceUpdate,
  WebScreen: () => import('./webScreen/WebScreen'),
  LanguageScreen: () => import('./language/LanguageScreen'),
});

/** Those of them that somebody sees who is not signed in. */
export const publicScreens = screens({
  ForceUpdate,
  PrivacyPolicyScreen: () => import('./privacyPolicy/PrivacyPolicyScreen'),
});
