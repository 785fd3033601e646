import { loadedWhenOpened } from '@/core/navigation/loadedWhenOpened';
import type { ScreenProps } from '@/core/navigation/routes';
import { ScreenBoundary } from '@/core/navigation/ScreenBoundary';
import { device } from '@/platform/device';
import { PhoneHome } from './PhoneHome';
import { useNewestOrganisation } from './useNewestOrganisation';
import { useRelock } from './useRelock';
import { useSessionTimeout } from './useSessionTimeout';
import { useUpdates } from './useUpdates';

// A phone's home needs neither web pages nor printing. A tablet loads them with this file, under the splash.
const TabletHome = loadedWhenOpened(() => import('./TabletHome'));
if (device.tablet) TabletHome.load().catch(() => {});

/** The home. It lies below every other screen of the session, so it also watches over the session as a whole. */
export function LandingScreen({ navigation }: ScreenProps<'LandingScreen'>) {
  useSessionTimeout();
  useUpdates(navigation);
  useRelock();
  useNewestOrganisation();
  // A home that can't be drawn goes on watching.
  return <ScreenBoundary>{device.tablet ? <TabletHome navigation={navigation} /> : <PhoneHome navigation={navigation} />}</ScreenBoundary>;
}
