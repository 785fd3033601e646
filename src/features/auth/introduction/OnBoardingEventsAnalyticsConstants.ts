import { namedAsKeys } from '@/core/analytics/events';

const actions = {
  startAppButtonTapped: 'Show_Welcome_Screen',
  registerButtonTapped: 'Show_RegisterButtonTapped_Screen',
  changeCountryButtonTapped: 'Show_CountryList_Screen',
  submitOTPStart: 'Show_RequestPermission_Screen',
  otpVerification: 'Show_RequestPermission_Screen',
} as const;

/** What is counted from the first start to the first sign-in. */
export const OnBoardingEventsAnalyticsConstants = { Name: namedAsKeys(actions), Action: actions } as const;
