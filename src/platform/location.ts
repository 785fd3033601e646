import { Accuracy, getCurrentPositionAsync, getLastKnownPositionAsync } from 'expo-location';
import type { Position } from './mapTypes';
import { permissions } from './permissions';

export const location = {
  /** Where the device is, or was no more than `maximumAge` ms ago. Asks for the permission, and rejects where there is no position. */
  async current({ timeout, maximumAge }: { timeout: number; maximumAge: number }): Promise<Position> {
    if ((await permissions.ask('location')) !== 'granted') throw new Error('The position may not be read.');
    const known = await getLastKnownPositionAsync({ maxAge: maximumAge });
    const { coords } = known ?? (await within(timeout, getCurrentPositionAsync({ accuracy: Accuracy.Balanced })));
    return { latitude: coords.latitude, longitude: coords.longitude };
  },
};

function within<Answer>(timeout: number, asked: Promise<Answer>) {
  return new Promise<Answer>((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('No position came in time.')), timeout);
    asked.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}
