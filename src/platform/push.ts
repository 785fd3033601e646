import { Platform } from 'react-native';

/**
 * Asks to show notifications and registers the phone with the push service of the project that the sender belongs to.
 * Nothing depends on the outcome, so a refusal or a build without a project ends here.
 */
export function registerForPush(sender: string): void {
  register(sender).catch(() => {});
}

async function register(sender: string) {
  const notifications = await import('expo-notifications');
  // Android asks the user only once there is a channel to ask for.
  if (Platform.OS === 'android') {
    await notifications.setNotificationChannelAsync('default', { name: 'Zelkora', importance: notifications.AndroidImportance.DEFAULT });
  }
  await notifications.requestPermissionsAsync({ ios: { allowAlert: true, allowBadge: true, allowSound: true } });
  if (sender) await notifications.getDevicePushTokenAsync();
}
