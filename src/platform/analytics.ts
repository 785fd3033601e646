import AsyncStorage from '@react-native-async-storage/async-storage';
import { hasFirebase } from './firebase';

export type EventProperties = Record<string, unknown>;

/** A service that follows users through the product: events, how long something took, and a profile. */
export interface ProductAnalytics {
  track(name: string, properties: EventProperties): void;
  /** The next event of this name tells how long ago this was. */
  startTimer(name: string): void;
  identify(id: string): void;
  /** Sets a property of the identified user's profile. */
  setProperty(name: string, value: unknown): void;
  /** Removes the user's name from the device. What follows belongs to somebody unknown. */
  forget(): void;
}

/** Both services are loaded with the first use, and silently off in a build made without their keys. */
export const analytics = {
  /** Counts an event in Firebase. */
  log(name: string, properties: Record<string, string>): void {
    logEvent(name, properties).catch(() => {});
  },
  /** Opens the Mixpanel project with this token. */
  async openProductAnalytics(token: string): Promise<ProductAnalytics | undefined> {
    if (!token) return undefined;
    const { Mixpanel } = await import('mixpanel-react-native');
    const client = new Mixpanel(token, false, false, AsyncStorage);
    await client.init();
    return {
      track: quietly((name, properties) => client.track(name, properties)),
      startTimer: quietly((name) => client.timeEvent(name)),
      identify: quietly((id) => client.identify(id)),
      setProperty: quietly((name, value) => client.getPeople().set(name, value)),
      forget: quietly(() => client.reset()),
    };
  },
};

/** The service throws at names and values that it doesn't like; that must never stop what the user does. */
function quietly<Values extends unknown[]>(report: (...values: Values) => unknown) {
  return (...values: Values): void => {
    const reporting = async () => report(...values);
    reporting().catch(() => {});
  };
}

async function logEvent(name: string, properties: Record<string, string>) {
  if (!(await hasFirebase())) return;
  const firebase = await import('@react-native-firebase/analytics');
  firebase.logEvent(firebase.getAnalytics(), name, properties);
}
