/*
 * Answers the simulated Google account, or null as if the user had turned back; Apple's is always
 * null.
 */
import type { signInServices as phone } from './signInServices';
import { simulatedDevice } from './simulatedDevice';

export type { AppleAccount, GoogleAccount, GoogleSettings } from './signInServices';

export const signInServices: typeof phone = {
  google: async () => simulatedDevice().googleAccount ?? null,
  apple: async () => null,
};
