import { useEffect, useState } from 'react';
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { checkForCameraPermission } from '@/core/files/devicePermissions';
import { isNotEmptyWithTrim } from '@/core/format/text';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { Camera } from '@/platform/camera';
import { device } from '@/platform/device';

interface BarcodeScannerViewProps {
  /** Gets each text as it was read, blanks included. A code that stays in view is read again and again. */
  onBarcodeRead(text: string): void;
  /** Holds the picture still and reads nothing, for instance while a read is dealt with. */
  paused?: boolean;
  vibrate?: boolean;
  maskVisible?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Opening the camera while the screen is still sliding in would make both stutter. */
const startDelay = Platform.OS === 'ios' ? 400 : 1000;

/** The camera that reads barcodes and QR codes. It stays away until it may be used. */
export function BarcodeScannerView({ onBarcodeRead, paused, vibrate, maskVisible, style }: BarcodeScannerViewProps) {
  const [loadCamera, setLoadCamera] = useState(false);

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let closed = false;
    void checkForCameraPermission(() => {
      if (!closed) timer = setTimeout(() => setLoadCamera(true), startDelay);
    });
    return () => {
      closed = true;
      clearTimeout(timer);
    };
  }, []);

  function read(text: string) {
    if (!isNotEmptyWithTrim(text)) return;
    onBarcodeRead(text);
    if (vibrate) device.vibrate();
  }

  return (
    <View style={[styles.place, style]}>
      {loadCamera && <Camera style={StyleSheet.absoluteFill} onCode={read} paused={paused} />}
      {loadCamera && maskVisible && (
        <View style={[StyleSheet.absoluteFill, styles.mask]} pointerEvents="none">
          <View style={styles.tint} />
          <View style={styles.row}>
            <View style={styles.tint} />
            <View style={styles.window} testID="scanWindow" />
            <View style={styles.tint} />
          </View>
          <View style={styles.tint} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, overflow: 'hidden' },
  mask: { alignItems: 'stretch' },
  tint: { flex: 1, backgroundColor: '#00000030' },
  row: { flexDirection: 'row' },
  window: { width: 300, height: 240, borderWidth: 2, borderColor: ApplicationTheme.secondary },
});
