import * as LocalAuthentication from 'expo-local-authentication';
import { Platform } from 'react-native';
import type { Sensor } from './biometricAnswers';

const { FACIAL_RECOGNITION } = LocalAuthentication.AuthenticationType;

/** What the phone can recognise its owner by. Android names no kind: it is all "biometrics" there. */
export async function sensor(): Promise<Sensor> {
  if (!(await LocalAuthentication.hasHardwareAsync())) return { available: false };
  if (!(await LocalAuthentication.isEnrolledAsync())) return { available: false, notEnrolled: true };
  if (Platform.OS !== 'ios') return { available: true, kind: 'fingerprint' };
  const kinds = await LocalAuthentication.supportedAuthenticationTypesAsync();
  return { available: true, kind: kinds.includes(FACIAL_RECOGNITION) ? 'faceId' : 'touchId' };
}

/** The system's own dialog; the phone's PIN does not count instead. */
export async function prompt(text: string, fallback: string): Promise<boolean> {
  // Each system has one button of its own beside the sensor, and another name for its label.
  const label = Platform.OS === 'ios' ? { fallbackLabel: fallback } : { cancelLabel: fallback };
  const { success } = await LocalAuthentication.authenticateAsync({ promptMessage: text, ...label, disableDeviceFallback: true });
  return success;
}
