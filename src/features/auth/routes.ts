import type { Country } from '@/core/constants/countries';
import { screens } from '@/core/navigation/routes';
import type { CountryListType, SelectableState } from './data/places';

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    IntroductionScreen: undefined;
    SignInScreen: { email?: string; from401?: boolean } | undefined;
    LoginScreen: undefined;
    VerifyOTPScreen: { phoneNumber: string; sessionCode: unknown; firstName?: string; lastName?: string; organizationName?: string };
    VerifyMobileOTPScreen: { phoneNumber: string };
    TwoFAOTPScreen: { email: string; password: string; token?: string };
    TwoFAScreen: { hasAddButton: boolean };
    LinkEmailScreen: { emailLinkRequired: boolean; contactLinkRequired: boolean; from401?: boolean };
    MergeAccountScreen: { source: 'EmailLink' | 'Profile' };
    ChangePasswordScreen: undefined;
    PrivacyScreen: undefined;
    TabletSettingsScreen: undefined;
    SelectCountryScreen: { countryCallback(country: Country): void; countryListType?: CountryListType };
    SelectStatesScreen: { states?: SelectableState[]; selectMultiple?: boolean; stateCallback(states: SelectableState[]): void };
  }
}

/** Screens of somebody who is not signed in. */
export const onboardingScreens = screens({
  IntroductionScreen: () => import('./introduction/IntroductionScreen'),
  SignInScreen: () => import('./signIn/SignInScreen'),
});

/** Screens that the signed-in app opens. */
export const accountScreens = screens({});
