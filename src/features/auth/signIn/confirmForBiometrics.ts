import { strings } from '@/core/localisation/strings';
import { openHome } from '@/core/navigation/navigation';
import { canEnableBiometricLogin, setZelkBiometricStatus, verifyBiometric } from '@/core/session/biometrics';
import { alert } from '@/platform/alert';

/** The last step of a sign-in: where the device can recognise its owner, offers to lock the app with that. Then the home opens, whatever the answer. */
export async function confirmForBiometrics() {
  const offer = await canEnableBiometricLogin().catch(() => undefined);
  if (!offer?.status) return openHome();
  const buttons = [
    { text: strings('biometric_later'), style: 'cancel' as const, onPress: openHome },
    { text: strings('biometric_enable'), onPress: enable },
  ];
  alert('', offer.message, buttons);
}

async function enable() {
  if (await verifyBiometric().catch(() => false)) setZelkBiometricStatus(true).catch(() => {});
  openHome();
}
