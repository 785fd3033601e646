import { strings } from '@/core/localisation/strings';
import { canEnableBiometricLogin, isBioMetricLoginEnabled, verifyBiometric } from '@/core/session/biometrics';
import { lockGate } from '@/platform/lockGate';

/** How long the app stays open after an unlock, whatever the user does meanwhile. */
const grace = 60_000;

export interface BiometricLockView {
  /** Covers the app. `hardware` names the sensor. */
  showLock(hardware: string): void;
  hideLock(): void;
}

/** Decides when the app is locked. Only a prompt that succeeds opens it again. */
export class BiometricLock {
  private authState: 'None' | 'Waiting' = 'None';
  private lastAuthEndTime = 0;
  private covering = Promise.resolve();

  constructor(private readonly view: BiometricLockView) {}

  /** Ends when the app is covered, or stays open; also for who asks while that is still being found out. */
  async show(force = false) {
    if (force || (this.authState === 'None' && !this.isJustUnlocked())) this.covering = this.process();
    await this.covering;
  }

  async process() {
    const before = this.authState;
    // from now on, so that two returns to the app in quick succession don't ask twice
    this.authState = 'Waiting';
    if (!(await isBioMetricLoginEnabled().catch(() => false))) {
      this.authState = before;
      return;
    }
    const hardware = await canEnableBiometricLogin().then(
      (sensor) => sensor.hardware,
      () => strings('biometric_biometric'),
    );
    lockGate.close('lock');
    this.view.showLock(hardware);
    void this.authenticate();
  }

  async authenticate() {
    // A prompt that fails in whatever way leaves the lock up.
    if (!(await verifyBiometric().catch(() => false))) return;
    this.lastAuthEndTime = Date.now();
    this.authState = 'None';
    this.view.hideLock();
    lockGate.open('lock');
  }

  private isJustUnlocked() {
    const since = Date.now() - this.lastAuthEndTime;
    // less than nothing when the clock has been set back
    return since >= 0 && since < grace;
  }
}
