import { LandingEventsAnalyticsConstants } from '@/core/analytics/events';
import { tapsOf } from '@/core/analytics/FirebaseAnalyticsUtil';

export type CountedTap = keyof typeof LandingEventsAnalyticsConstants.Action;

/** Reports what is opened from the home. */
export const countTap = tapsOf(LandingEventsAnalyticsConstants);
