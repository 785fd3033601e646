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

/** The home and what belongs to it. */
export const landingScreens = screens({});

/** Those of them that somebody sees who is not signed in. */
export const publicScreens = screens({});
