import type { analytics as phone } from './analytics';

export type { EventProperties, ProductAnalytics } from './analytics';

/** Only phones report how the app is used. */
export const analytics: typeof phone = {
  log() {},
  openProductAnalytics: async () => undefined,
};
