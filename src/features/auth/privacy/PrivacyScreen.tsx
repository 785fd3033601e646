/*
 * Shows a single switch for the biometric lock. `read` fetches what the device can do and what is
 * stored, and puts both into the state that the switch is drawn from. A tap goes through `change`,
 * which writes the setting and reads again, so the switch follows the store and not the finger.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { SingleTextSwitchView } from '@/component/form/SingleTextSwitchView';
import { AppDivider } from '@/component/frame/AppDivider';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { pageColumn } from '@/component/styles/baseStyles';
import { strings } from '@/core/localisation/strings';
import { useScreenState } from '@/core/screen/useScreenState';
import { canEnableBiometricLogin, isBioMetricLoginEnabled, setZelkBiometricStatus } from '@/core/session/biometrics';
import { dimension } from '@/core/theme/ThemeConstants';

/** Whether the app locks itself until the device has recognised its owner. */
export function PrivacyScreen() {
  // Starts off and disabled, so nothing can be switched before the first `read` has answered.
  const [{ available, label, switchedOn }, update] = useScreenState(() => ({ available: false, label: '', switchedOn: false }));

  async function read() {
    const { status, hardware } = await canEnableBiometricLogin();
    // Without a usable sensor the stored setting isn't even asked for: a stored "Enabled" then
    // shows as off. All three values go in one update, so the label never belongs to another state
    // than the switch.
    update({ available: status, label: hardware, switchedOn: status && (await isBioMetricLoginEnabled()) });
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: read once, and after each change
  useEffect(() => {
    void read();
  }, []);

  /** The switch then shows what is stored, also when that could not be changed. */
  async function change(enabled: boolean) {
    // The failure is swallowed so that the reading below still takes place.
    await setZelkBiometricStatus(enabled).catch(() => {});
    void read();
  }

  return (
    <ScreenFrame title={strings('biometric_privacy')} testIdPrefix="biometric_privacy">
      <View style={styles.row}>
        <SingleTextSwitchView text={label} isSwitched={switchedOn} onValueChange={change} disabled={!available} hideDivider testIdPrefix="Biometric" />
      </View>
      <AppDivider />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  row: { ...pageColumn, paddingHorizontal: dimension.horizontalDefault, paddingVertical: dimension.verticalSmall },
});
