/*
 * Looks up a barcode shortly after typing stops and shows a warning if a product other than the
 * edited one has it. The presenter returns the products together with the barcode asked for, which
 * lets the component discard an answer that no longer fits the field.
 */
import { useEffect, useState } from 'react';
import { AppText } from '@/component/text/AppText';
import { useAnnouncement } from '@/component/text/useAnnouncement';
import { strings } from '@/core/localisation/strings';
import { mapped } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { usePresenter } from '@/core/screen/usePresenter';
import { DocBarcodeScannerRepo } from '../data/DocBarcodeScannerRepo';
import type { Product } from '../data/Product';

interface Found {
  barcode: string;
  products: Product[];
}

/**
 * Milliseconds without a change before the search starts.
 */
const afterTyping = 300;

class BarcodePresenter extends Presenter<{ showFound(found: Found): void }> {
  private readonly repository = new DocBarcodeScannerRepo();

  find(barcode: string) {
    // The answer carries its barcode along, since the products alone don't tell which search they
    // belong to.
    const request = async () => mapped(await this.repository.getAllWithBarcode(barcode), (products) => ({ barcode, products }));
    this.load(request, this.view.showFound, { loader: 'never', onError: 'silent' });
  }
}

/** Warns of a barcode that another product has: whoever scans it has to choose. */
export function BarcodeInUse({ barcode, productId }: { barcode?: string; productId?: string }) {
  const [found, showFound] = useState<Found>();
  const [presenter] = usePresenter(BarcodePresenter, { showFound });
  useEffect(() => {
    // Each change clears the waiting timer, so quick typing leads to one search. An empty field
    // starts none.
    const timer = barcode ? setTimeout(() => presenter.find(barcode), afterTyping) : undefined;
    return () => clearTimeout(timer);
  }, [barcode, presenter]);

  // The edited product may hold its own barcode. A new product has no id yet, so any stored one
  // counts as another.
  const other = found && found.barcode === barcode ? found.products.find((product) => product.productId !== productId) : undefined;
  const warning = other && strings('barcode_in_use', { number: other.documentSequenceCode ?? '', product: other.name });
  // Has to stay above the early return, because hooks must run in the same order on every render.
  useAnnouncement(warning);
  if (!warning) return null;
  return (
    <AppText kind="caption" tone="error" aria-live="polite" testID="barcodeInUse">
      {warning}
    </AppText>
  );
}
