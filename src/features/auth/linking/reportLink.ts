import type { MixPanelAnalyticsConstant } from '@/core/analytics/events';
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import { sendFormDataForActiveCampaign } from '@/core/marketing';
import { settings } from '@/core/settings';

type LinkEvent = typeof MixPanelAnalyticsConstant.EmailLink | typeof MixPanelAnalyticsConstant.MobileNumberLink;

interface Contact {
  email?: string | null;
  phone?: string | null;
  countryName?: string;
}

/** Tells that an e-mail address or a mobile number has been added to the account. The marketing form is for real customers only. */
export function reportLink(event: LinkEvent, address: string, { email, phone, countryName = 'United States of America' }: Contact) {
  const reports = MixPanelManager.shared();
  reports.track(event, { [event]: address });
  reports.set(event, address);
  FirebaseAnalyticsUtil.trackValueEvent(event, address);
  if (settings.BUILD_ENVIRONMENT === 'production') void sendFormDataForActiveCampaign(email ?? '', phone ?? '', countryName);
}
