import { reloadAppAsync } from 'expo';
import { nativeApplicationVersion, nativeBuildVersion } from 'expo-application';
import { DeviceType, deviceType } from 'expo-device';
import { getCalendars, getLocales } from 'expo-localization';
import { BackHandler, Platform, Vibration } from 'react-native';

export const device = {
  system: Platform.OS as 'android' | 'ios',
  tablet: deviceType === DeviceType.TABLET,
  version: nativeApplicationVersion ?? '',
  buildNumber: nativeBuildVersion ?? '',
  /** The region set on the phone, two letters as ISO 3166 has them: the United Kingdom is "GB". */
  country: (): string | null => getLocales()[0].regionCode,
  /** The IANA name, such as "Asia/Kolkata". */
  timeZone: (): string => getCalendars()[0].timeZone ?? 'UTC',
  /** Half a second, on Android only. */
  vibrate() {
    if (Platform.OS === 'android') Vibration.vibrate(500);
  },
  restart(): void {
    void reloadAppAsync();
  },
  /** The back key asks the newest handler first; one that returns true has dealt with it, and no other is asked. */
  onBack: (handler: () => boolean): { remove(): void } => BackHandler.addEventListener('hardwareBackPress', handler),
};
