/*
 * Takes the position from the simulated device, so `timeout` and `maximumAge` have no effect here.
 */
import type { location as phone } from './location';
import { permissions } from './permissions';
import { simulatedDevice } from './simulatedDevice';

export const location: typeof phone = {
  async current() {
    const { position } = simulatedDevice();
    // Without a position the permission is not even asked for.
    if (!position || (await permissions.ask('location')) !== 'granted') throw new Error('There is no position.');
    return { ...position };
  },
};
