/*
 * Takes one barcode at a time from the camera to a stock form, a new product or the waiting web
 * page. The presenter answers a read through the view callbacks, and the `products` state decides
 * what is on top: several open the choice, exactly one opens the actions, none leaves the camera
 * free. Paths that stay on this screen end in `resume`, which clears the products and the hold and
 * admits the next read.
 */
import { useState } from 'react';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BarcodeScannerView } from '@/component/scanning/BarcodeScannerView';
import { ProductChoice } from '@/component/scanning/ProductChoice';
import { useOneRead } from '@/component/scanning/useOneRead';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { showAlertDialog, showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import type { Product } from '@/features/product/data/Product';
import { ViewType } from '@/features/product/data/productEnums';
import { productFacts } from '@/features/product/data/productFacts';
import { device } from '@/platform/device';
import type { ScanForWebPage } from '../routes';
import { GlobalBarcodeScannerPresenter, type ScannerAction } from './GlobalBarcodeScannerPresenter';

/** Leads from a product's barcode into the stock forms, or from an unknown one to a new product. */
export function GlobalBarcodeScannerScreen({ navigation, route: { params } }: ScreenProps<'GlobalBarcodeScannerScreen'>) {
  const close = useCloseScreen();
  const reads = useOneRead();
  const [products, showProducts] = useState<Product[]>([]);
  const [held, setHeld] = useState(false);
  const product = products.length === 1 ? products[0] : undefined;

  const resume = () => {
    showProducts([]);
    setHeld(false);
    reads.resume();
  };
  /** Without stock there is nothing to adjust, transfer or count. */
  const choose = (chosen: Product) => {
    // Handles a single match and a pick from several alike: a tracked product becomes the only
    // entry, which opens the actions.
    if (chosen.type !== 'NONTRACKED') return showProducts([chosen]);
    showProducts([]);
    // Emptying the products would by itself end the pause, so the hold keeps the camera from
    // reading on behind the message.
    setHeld(true);
    showMessage(strings('scanned_without_stock', { product: chosen.name }), resume);
  };
  const answerWebPage = (result: ScanForWebPage) => {
    // Without a callback the result goes nowhere and the screen just closes.
    params?.onBarcodeRead?.(result);
    close();
  };
  const createProduct = (barcode: string, onAddProduct: (product: Product) => void) => {
    // The product form is pushed above the scanner, which has to stay alive to receive the new
    // product through `onAddProduct`.
    if (device.tablet) answerWebPage({ type: 'PRODUCT', data: barcode });
    else navigation.push('ProductDetailScreen', { viewType: ViewType.CREATE, barcode, onAddProduct });
  };
  const [presenter, work] = usePresenter(GlobalBarcodeScannerPresenter, {
    showProducts: (found) => (found.length === 1 && found[0] ? choose(found[0]) : showProducts(found)),
    hold: () => setHeld(true),
    resume,
    offerCreation: (barcode, onAddProduct) =>
      showAlertDialog(
        strings('alert'),
        strings('msg_create_new_barcode_product'),
        strings('yes'),
        strings('no'),
        () => createProduct(barcode, onAddProduct),
        resume,
      ),
  });

  const act = (row: ScannerAction) => {
    if (!row.action || !product) return resume();
    showProducts([]);
    // The audit has no `webType`, so it opens its form on a tablet too. The form replaces the
    // scanner, so going back does not return to the camera.
    if (device.tablet && row.webType) answerWebPage({ type: row.webType, data: product });
    else navigation.replace(row.form, { items: [product] });
  };

  // Coming back from the product form lets reads through, while the new product may still be on its way, on view or reported as failed.
  const paused = reads.paused || work.sending || held || products.length > 0;
  // `paused` reaches the camera only with the next render, so each read must also pass `admits()`
  // before it starts a lookup.
  return (
    <ScreenFrame title={strings('scan_barcode')} work={work}>
      <BarcodeScannerView vibrate maskVisible paused={paused} onBarcodeRead={(text) => reads.admits() && presenter.getProductWithBarcode(text)} />
      <ProductChoice products={product ? undefined : products} detailOf={(one) => productFacts(one)} onChoose={choose} onDismiss={resume} />
      <BottomActionView
        visibility={!!product}
        title={strings('title_scanned_prod')}
        dataSource={presenter.getGlobalBarcodeScannerActions()}
        onItemClicked={act}
        onPickerClosed={resume}
      />
    </ScreenFrame>
  );
}
