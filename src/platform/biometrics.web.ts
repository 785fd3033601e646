/*
 * Answers from the settings of the simulated device instead of a real sensor.
 */
import type { Sensor } from './biometricAnswers';
import { simulatedDevice } from './simulatedDevice';

export async function sensor(): Promise<Sensor> {
  const { biometrics } = simulatedDevice();
  if (!biometrics) return { available: false };
  // Only an explicit false means not enrolled; a device that leaves the setting out counts as
  // available.
  return biometrics.enrolled === false ? { available: false, notEnrolled: true } : { available: true, kind: biometrics.kind };
}

export async function prompt(_text: string, _fallback: string): Promise<boolean> {
  return simulatedDevice().biometrics?.recognised ?? false;
}
