import { useRef } from 'react';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BarcodeScannerView } from '@/component/scanning/BarcodeScannerView';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';

/** Reads one code, hands it over and closes. */
export function JobCardScannerScreen({ route }: ScreenProps<'JobCardScannerScreen'>) {
  const close = useCloseScreen();
  const hasRead = useRef(false);

  function read(code: string) {
    if (hasRead.current || !code.trim()) return;
    hasRead.current = true;
    route.params.onBarcodeRead(code.trim());
    close();
  }

  return (
    <ScreenFrame title={strings('scan_barcode')} onBack={close}>
      <BarcodeScannerView vibrate maskVisible onBarcodeRead={read} />
    </ScreenFrame>
  );
}
