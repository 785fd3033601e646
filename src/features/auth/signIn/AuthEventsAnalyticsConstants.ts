/** The events of signing in and up. */
export const AuthEventsAnalyticsConstants = {
  Name: {
    appleSignIn: 'apple_sign_in',
    googleSignIn: 'google_sign_in',
    mobileSignIn: 'mobile_sign_in',
    mobileSignUp: 'mobile_sign_up',
    mobileNumberSignIn: 'mobile_number_sign_in',
    mobileNumberSignUp: 'mobile_number_sign_up',
    user_email: 'user_email',
    user_mobile: 'user_mobile',
  },
} as const;
