import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BarcodeScannerView } from '@/component/scanning/BarcodeScannerView';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { dimension } from '@/core/theme/ThemeConstants';

/** Reads one code, and hands its text over once the user has looked at it. */
export function BarcodeScannerScreen({ route }: ScreenProps<'BarcodeScannerScreen'>) {
  const [barcode, setBarcode] = useState<string>();
  const close = useCloseScreen();
  const sendBarcode = useSingleTap(() => {
    if (barcode !== undefined) route.params.onBarcodeRead(barcode);
    close();
  });

  return (
    <ScreenFrame title={strings('scan_barcode')} rightButtonIconName="check" onRightButtonClick={sendBarcode}>
      <BarcodeScannerView vibrate maskVisible paused={barcode !== undefined} onBarcodeRead={(text) => setBarcode((first) => first ?? text)} />
      {barcode !== undefined && (
        <AppText kind="action" weight="bold" testID="scannedBarcode" numberOfLines={4} style={styles.strip}>
          {withoutSecret(barcode)}
        </AppText>
      )}
    </ScreenFrame>
  );
}

/** Who sees the secret of an authenticator's account, on the screen or in a picture of it, has its codes for good. */
const withoutSecret = (text: string) => text.replace(/(secret(?:=|%3D)).*?(?=&|%26|$)/is, '$1…');

const styles = StyleSheet.create({
  strip: { padding: dimension.horizontalDefault, textAlign: 'center' },
});
