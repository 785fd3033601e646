/*
 * Ties this feature's screens to the navigation: the type part says which parameters a screen
 * takes, and the two tables say how its module is loaded. Each loader is a function, so a module
 * is imported only when its loader is called. A screen needs an entry in `AppRoutes` and in at
 * least one table; four of them stand in both, because they are reached with and without a
 * signed-in user.
 */
import type { Country } from '@/core/constants/countries';
import { screens } from '@/core/navigation/routes';
import type { User } from '@/core/session/records';
import type { CountryListType, SelectableState } from './data/places';

/**
 * This merges with the `AppRoutes` interface of the core, which thereby knows these screens
 * without importing the feature. It exists for the type checker only and leaves nothing at run
 * time.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes {
    IntroductionScreen: undefined;
    /**
     * The added `undefined` lets the screen be opened without parameters, so it has to cope with
     * their absence.
     */
    SignInScreen: { email?: string; from401?: boolean } | undefined;
    LoginScreen: undefined;
    VerifyOTPScreen: { phoneNumber: string; sessionCode: unknown; firstName?: string; lastName?: string; organizationName?: string };
    VerifyMobileOTPScreen: { phoneNumber: string; sessionCode?: string; from401?: boolean } & Pick<User, 'firstName' | 'lastName' | 'userName'>;
    TwoFAOTPScreen: { email: string; password: string; token?: string };
    TwoFAScreen: { hasAddButton: boolean };
    LinkEmailScreen: { emailLinkRequired: boolean; contactLinkRequired: boolean; from401?: boolean };
    MergeAccountScreen: { source: 'EmailLink' | 'Profile' };
    ChangePasswordScreen: undefined;
    PrivacyScreen: undefined;
    TabletSettingsScreen: undefined;
    /**
     * The choice goes back to the opener through a function in the parameters, which could not be
     * saved and restored as plain data.
     */
    SelectCountryScreen: { countryCallback(country: Country): void; countryListType?: CountryListType };
    SelectStatesScreen: { states?: SelectableState[]; selectMultiple?: boolean; stateCallback(states: SelectableState[]): void };
  }
}

const SelectCountryScreen = () => import('./places/SelectCountryScreen');
const LinkEmailScreen = () => import('./linking/LinkEmailScreen');
const VerifyMobileOTPScreen = () => import('./mobile/VerifyMobileOTPScreen');
const secondFactorScreens = () => import('./secondFactor/secondFactorScreens');
/**
 * The module holds more than one screen, so the one that is wanted is picked out under its route
 * name. `TwoFAOTPScreen` below does the same; a repeated `import()` yields the module already
 * loaded.
 */
const TwoFAScreen = async () => ({ TwoFAScreen: (await secondFactorScreens()).TwoFAScreen });

/** Screens of somebody who is not signed in. */
export const onboardingScreens = screens({
  SelectCountryScreen,
  LinkEmailScreen,
  VerifyMobileOTPScreen,
  TwoFAScreen,
  IntroductionScreen: () => import('./introduction/IntroductionScreen'),
  SignInScreen: () => import('./signIn/SignInScreen'),
  LoginScreen: () => import('./mobile/LoginScreen'),
  VerifyOTPScreen: () => import('./mobile/VerifyOTPScreen'),
  TwoFAOTPScreen: async () => ({ TwoFAOTPScreen: (await secondFactorScreens()).TwoFAOTPScreen }),
});

/** Screens that the signed-in app opens. */
export const accountScreens = screens({
  SelectCountryScreen,
  LinkEmailScreen,
  VerifyMobileOTPScreen,
  TwoFAScreen,
  PrivacyScreen: () => import('./privacy/PrivacyScreen'),
  ChangePasswordScreen: () => import('./password/ChangePasswordScreen'),
  MergeAccountScreen: () => import('./merge/MergeAccountScreen'),
  TabletSettingsScreen: () => import('./profile/TabletSettingsScreen'),
  SelectStatesScreen: () => import('./places/SelectStatesScreen'),
});
