/*
 * Shows the camera view for a barcode and gives the trimmed text to the callback in the route's
 * params.
 */
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BarcodeScannerView } from '@/component/scanning/BarcodeScannerView';
import { useOneRead } from '@/component/scanning/useOneRead';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';

/** Reads one code, hands it over and closes. */
export function JobCardScannerScreen({ route }: ScreenProps<'JobCardScannerScreen'>) {
  const close = useCloseScreen();
  const reads = useOneRead();

  function read(code: string) {
    // Blank reads are turned away first, so they never reach admits().
    if (!code.trim() || !reads.admits()) return;
    // The code is handed over before the screen closes.
    route.params.onBarcodeRead(code.trim());
    close();
  }

  return (
    <ScreenFrame title={strings('scan_barcode')}>
      <BarcodeScannerView vibrate maskVisible onBarcodeRead={read} />
    </ScreenFrame>
  );
}
