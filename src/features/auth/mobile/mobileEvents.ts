/*
 * Reports mobile sign-ups and sign-ins to two analytics services, with the number as the user's
 * identity. Both functions set the identity before they track, so that the events are filed under
 * this number. The names go only into the event that trackPerson builds.
 */
import { FirebaseAnalyticsUtil, tapsOf } from '@/core/analytics/FirebaseAnalyticsUtil';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import { device } from '@/platform/device';
import { OnBoardingEventsAnalyticsConstants } from '../introduction/OnBoardingEventsAnalyticsConstants';
import { AuthEventsAnalyticsConstants } from '../signIn/AuthEventsAnalyticsConstants';

/**
 * All are optional: a sign-in may come without them, and the event then carries undefined.
 */
interface Names {
  firstName?: string;
  lastName?: string;
  organizationName?: string;
}

const { mobileNumberSignIn, mobileNumberSignUp, user_mobile } = AuthEventsAnalyticsConstants.Name;

export const reportStep = tapsOf(OnBoardingEventsAnalyticsConstants);

export function reportMobileSignUp(phoneNumber: string, names: Names) {
  MixPanelManager.shared().setIdentity(phoneNumber);
  trackPerson(mobileNumberSignUp, phoneNumber, names);
  FirebaseAnalyticsUtil.trackValueEvent(mobileNumberSignUp, phoneNumber);
}

/**
 * Tracks two events in each service, the sign-in itself and user_mobile. The number is also set as
 * a property under user_mobile, and the code step is reported last.
 */
export function reportMobileSignIn(phoneNumber: string, names: Names) {
  const reports = MixPanelManager.shared();
  reports.setIdentity(phoneNumber);
  trackPerson(mobileNumberSignIn, phoneNumber, names);
  reports.track(user_mobile, { user_mobile: phoneNumber });
  for (const event of [mobileNumberSignIn, user_mobile]) FirebaseAnalyticsUtil.trackValueEvent(event, phoneNumber);
  reports.set(user_mobile, phoneNumber);
  reportStep('otpVerification');
}

function trackPerson(event: string, phoneNumber: string, { firstName, lastName, organizationName }: Names) {
  const platform = device.system === 'ios' ? 'IOS' : 'Android';
  MixPanelManager.shared().track(event, { 'User phone Number': phoneNumber, company: organizationName, firstName, lastName, type: 'Free', platform });
}
