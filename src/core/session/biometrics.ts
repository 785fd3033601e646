import { AppConstants } from '@/core/constants/AppConstants';
import { strings } from '@/core/localisation/strings';
import { prompt, sensor } from '@/platform/biometrics';
import { preferences } from '@/platform/preferences';

const { ZelkBiometricStatus } = AppConstants.LocalStorageKeys;

const texts = {
  touchId: { hardware: 'biometric_touch_id', message: 'biometric_enable_touch_id' },
  faceId: { hardware: 'biometric_face_id', message: 'biometric_enable_face_id' },
  fingerprint: { hardware: 'biometric_biometric', message: 'biometric_enable_fingerprint' },
} as const;

/** Whether the device can recognise its owner, with the name of its sensor and the text that offers to use it. */
export async function canEnableBiometricLogin() {
  const { available, kind } = await sensor();
  const known = kind && texts[kind];
  return {
    status: available && !!known,
    message: known ? strings(known.message) : '',
    hardware: strings(known ? known.hardware : 'biometric_unavailable'),
  };
}

/** Also true where the hardware is there and nothing is enrolled yet: the user can see what is missing. */
export async function canShowBiometricInSettings() {
  const { available, kind, notEnrolled } = await sensor();
  return (available && !!kind) || !!notEnrolled;
}

export async function isBioMetricLoginEnabled() {
  const { status } = await canEnableBiometricLogin();
  return status && (await preferences.get(ZelkBiometricStatus)) === 'Enabled';
}

export async function setZelkBiometricStatus(enabled: boolean) {
  await preferences.set(ZelkBiometricStatus, enabled ? 'Enabled' : 'Disabled');
}

export async function verifyBiometric() {
  return prompt(strings('biometric_login_header'), strings('biometric_fallback'));
}
