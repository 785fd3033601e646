/*
 * Asks the phone for permissions and carries on according to the answer. Every request goes
 * through one helper that turns a failure into undefined. The camera and Bluetooth checks run the
 * caller's action on a grant, and may otherwise show a question that leads to the phone's
 * settings.
 */
import type { Rationale } from 'react-native';
import { strings } from '@/core/localisation/strings';
import { alert } from '@/platform/alert';
import { links } from '@/platform/links';
import { type Permission, type PermissionAnswer, permissions } from '@/platform/permissions';

/** Undefined when the phone couldn't even be asked. */
export const requestCameraPermission = () =>
  ask('camera', { title: strings('title_camera_perm'), message: strings('msg_camera_perm'), buttonPositive: strings('ok'), buttonNegative: strings('cancel') });
export const requestStoragePermission = () => ask('storage');

export async function getIsStoragePermissionGranted() {
  return (await requestStoragePermission()) === 'granted';
}

/** Starts what needs the camera, or leads to the settings where only they can allow it. */
export async function checkForCameraPermission(onGranted: () => void) {
  const answer = await requestCameraPermission();
  // Any answer other than granted or blocked ends here silently, as does undefined, so the caller
  // can't count on being called back.
  if (answer === 'granted') onGranted();
  if (answer === 'blocked') offerSettings(strings('msg_camera_settings'));
}

export async function checkForBluetoothPermission(onGranted: () => void) {
  const answer = await ask('bluetooth');
  // Unlike the camera, every answer short of a grant leads to the settings; only undefined, from a
  // request that failed, shows nothing.
  if (answer === 'granted') onGranted();
  else if (answer) offerSettings(strings('alert'), strings('msg_bluetooth_settings'));
}

async function ask(permission: Permission, reason?: Rationale): Promise<PermissionAnswer | undefined> {
  try {
    return await permissions.ask(permission, reason);
  } catch (failure) {
    // Falling through returns undefined, so callers need no catch of their own.
    console.warn(failure);
  }
}

function offerSettings(title: string, message?: string) {
  const buttons = [
    { text: strings('no'), style: 'cancel' as const },
    { text: strings('yes'), onPress: links.openSettings },
  ];
  alert(title, message, buttons);
}
