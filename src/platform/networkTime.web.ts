/*
 * Asks the server for the time, unless the simulated device has a `clockOffset` in milliseconds;
 * an offset of 0 counts as one too.
 */
import { timeOf } from './networkAnswer';
import type { networkTime as phone } from './networkTime';
import { simulatedDevice } from './simulatedDevice';

export const networkTime: typeof phone = {
  async now(address) {
    const { clockOffset } = simulatedDevice();
    return clockOffset === undefined ? timeOf(address) : Date.now() + clockOffset;
  },
};
