/*
 * Opens the camera in one of two modes, chosen by the route's type. The product search compares
 * each read with the products it was given and hands one back; the other mode is left to
 * NumberScanner. In the search, useOneRead holds the camera after a read until the user has
 * answered, and handing back also closes the screen.
 */
import { useState } from 'react';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BarcodeScannerView } from '@/component/scanning/BarcodeScannerView';
import { ProductChoice } from '@/component/scanning/ProductChoice';
import { useOneRead } from '@/component/scanning/useOneRead';
import { showAlertDialog } from '@/core/errors/showErrors';
import { isSameBarcode } from '@/core/format/barcodes';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import type { WarehouseProduct } from '../data/StockProductEntry';
import type { ProductSearchParams } from '../routes';
import { NumberScanner } from './NumberScanner';

/** The camera of a stock form's line: it finds the line's product, or collects its serials or batches. */
export function InventoryAuditScannerScreen({ route: { params } }: ScreenProps<'InventoryAuditScannerScreen'>) {
  return params.type === 'PRODUCT_SEARCH' ? <ProductFinder params={params} /> : <NumberScanner params={params} />;
}

function ProductFinder({ params }: { params: ProductSearchParams }) {
  const close = useCloseScreen();
  const reads = useOneRead();
  const [choices, setChoices] = useState<WarehouseProduct[]>([]);
  // Without a product it still calls onBarcodeRead, with undefined, so the form learns that
  // nothing was found.
  const handBack = (product?: WarehouseProduct) => {
    params.onBarcodeRead(product);
    close();
  };
  const read = (text: string) => {
    // Drops reads that arrive while an earlier one is still being dealt with.
    if (!reads.admits()) return;
    const found = params.allProducts.filter(({ barcode }) => isSameBarcode(barcode, text));
    // Several products may share a barcode: with two matches the user chooses, with one it goes
    // straight back, with none an alert asks whether to scan on.
    if (found.length > 1) setChoices(found);
    else if (found.length) handBack(found[0]);
    else showAlertDialog(strings('alert'), strings('scanned_product_not_exists'), strings('yes'), strings('no'), reads.resume, () => handBack());
  };
  return (
    <ScreenFrame title={strings('scan_barcode')}>
      <BarcodeScannerView vibrate maskVisible paused={reads.paused} onBarcodeRead={read} />
      <ProductChoice
        products={choices}
        onChoose={(product) => handBack(product)}
        onDismiss={() => {
          // Emptying the choices comes with resuming the reads; without the latter the camera
          // would stay paused.
          setChoices([]);
          reads.resume();
        }}
      />
    </ScreenFrame>
  );
}
