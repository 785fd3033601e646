import { LandingEventsAnalyticsConstants } from '@/core/analytics/events';
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';

const { Name, Action } = LandingEventsAnalyticsConstants;

export type CountedTap = keyof typeof Action;

/** Reports what is opened from the home. */
export const countTap = (event: CountedTap) => FirebaseAnalyticsUtil.trackActionEvent(Name[event], Action[event]);
