/*
 * Looks values up in the simulated device at each call, so there is nothing to fetch.
 */
import type { remoteConfiguration as phone } from './remoteConfiguration';
import { simulatedDevice } from './simulatedDevice';

export const remoteConfiguration: typeof phone = {
  async fetch() {},
  text: async (key) => simulatedDevice().remoteConfiguration?.[key] ?? '',
};
