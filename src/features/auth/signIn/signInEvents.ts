/*
 * Reports sign-ins and sign-ups to Mixpanel and Firebase. Each exported function sets the Mixpanel
 * identity first, so that the events after it belong to that user, and then sends its event
 * through `report`.
 */
import { MixPanelAnalyticsConstant } from '@/core/analytics/events';
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import { device } from '@/platform/device';
import type { WebSignUpRequest } from '../data/AuthApiClient';
import { AuthEventsAnalyticsConstants } from './AuthEventsAnalyticsConstants';

const { Name } = AuthEventsAnalyticsConstants;

/**
 * `more` is spread before `type` and `platform`, so it cannot replace those two.
 */
function report(event: string, email: string, more?: object) {
  const platform = device.system === 'ios' ? 'IOS' : 'Android';
  MixPanelManager.shared().track(event, { 'User email ID': email, email, ...more, type: 'Free', platform });
  FirebaseAnalyticsUtil.trackValueEvent(event, email);
}

export function reportSocialSignIn(event: typeof Name.googleSignIn | typeof Name.appleSignIn, email?: string) {
  // Apple shares the address only at the first authorisation, so a later sign-in can arrive
  // without one and is then not reported.
  if (!email) return;
  MixPanelManager.shared().setIdentity(email);
  report(event, email);
}

export function reportSignUp({ emailId, organizationName, firstName, lastName }: WebSignUpRequest) {
  MixPanelManager.shared().setIdentity(emailId);
  report(Name.mobileSignUp, emailId, { company: organizationName, firstName, lastName });
}

export function reportEmailSignIn(email: string) {
  const reports = MixPanelManager.shared();
  reports.setIdentity(email);
  reports.trackWithSessionTime(MixPanelAnalyticsConstant.Login);
  report(Name.mobileSignIn, email);
  reports.track(Name.user_email, { user_email: email });
  reports.set(Name.user_email, email);
  FirebaseAnalyticsUtil.trackValueEvent(Name.user_email, email);
}
