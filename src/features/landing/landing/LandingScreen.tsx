import type { ScreenProps } from '@/core/navigation/routes';
import { device } from '@/platform/device';
import { AppsScreen } from '../apps/AppsScreen';
import { PhoneHome } from './PhoneHome';
import { TabletHome } from './TabletHome';
import { useRelock } from './useRelock';
import { useSessionTimeout } from './useSessionTimeout';
import { useUpdates } from './useUpdates';

/** The home. It lies below every other screen of the session, so it also watches over the session as a whole. */
export function LandingScreen({ navigation }: ScreenProps<'LandingScreen'>) {
  useSessionTimeout();
  useUpdates(navigation);
  useRelock();
  if (device.tablet) return <TabletHome navigation={navigation} />;
  return <PhoneHome navigation={navigation} renderHome={(home) => <AppsScreen navigation={navigation} {...home} />} />;
}
