/*
 * Joins the camera, the presenter and the scanned list, and hands the lines to the opener when the
 * user ticks. Codes go from the camera to the presenter, whose store then decides what stands over
 * the picture: a choice of products, the quantity form, or the bar and the list. The product form
 * is a screen of its own, so the focus is watched to know when the user is back.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BarcodeScannerView } from '@/component/scanning/BarcodeScannerView';
import { ProductChoice } from '@/component/scanning/ProductChoice';
import { getCurrencySymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useEdited } from '@/core/navigation/useUnsaved';
import { useStore } from '@/core/screen/Store';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { sideOf } from '@/features/documents/data/lines/LineContext';
import { ViewType } from '@/features/product/data/productEnums';
import { productFacts } from '@/features/product/data/productFacts';
import { lineContextOf } from '../data/lineContextOf';
import { ChangeQuantityView } from './ChangeQuantityView';
import { DocBarcodeScannerPresenter, type ScanView } from './DocBarcodeScannerPresenter';
import { ScanBar } from './ScanBar';
import { ScannedList } from './ScannedList';

/** Fills a document's lines by scanning its products. */
export default function DocBarcodeScannerScreen({ navigation, route: { params } }: ScreenProps<'DocBarcodeScannerScreen'>) {
  const close = useCloseScreen();
  // Held here because the header's button and the camera's pause depend on it as well as the
  // sheet.
  const [expanded, setExpanded] = useState(false);
  const [presenter, work] = usePresenter(
    { create: (view: ScanView) => new DocBarcodeScannerPresenter(view, lineContextOf(params)) },
    {
      createProduct: (barcode, onCreated) =>
        navigation.push('ProductDetailScreen', {
          viewType: ViewType.CREATE,
          barcode,
          // A form that ends without a product id adds nothing.
          onAddProduct: (product) => product?.productId && onCreated(product.productId),
        }),
    },
  );
  const { lines, last, resting, asking, choices, editingQuantity } = useStore(presenter.state);
  const symbol = params.currencySymbol ?? getCurrencySymbol();

  const focused = useIsFocused();
  useEffect(() => {
    // Coming back from the product form, saved or not, must clear `asking`, or scanning would stay
    // paused: the presenter leaves it set after the user's yes.
    if (focused) presenter.resume();
  }, [focused, presenter]);

  useEdited(lines);
  // The opener gets the lines here and nowhere else on this screen; leaving in another way drops
  // them.
  const handOver = useSingleTap(() => {
    params.callback?.(lines);
    close();
  });

  // The presenter's own guard knows nothing of the focus, the open list or a running request, so
  // these are added here. The read handler tests this value again, for a code that still arrives
  // while the camera is being paused. With the list open the tick folds it, and a second tick
  // hands over.
  const paused = !focused || expanded || work.sending || resting || asking || editingQuantity;
  return (
    <ScreenFrame
      title={strings('scan_barcode')}
      work={work}
      rightButtonIconName="check"
      onRightButtonClick={() => (expanded ? setExpanded(false) : handOver())}
    >
      <BarcodeScannerView maskVisible paused={paused} onBarcodeRead={(barcode) => paused || presenter.getProductDetailsByBarcode(barcode)} />
      <ProductChoice
        products={choices}
        detailOf={(product) => productFacts(product, sideOf(params.documentType))}
        onChoose={presenter.choose}
        onDismiss={presenter.resume}
      />
      {last && editingQuantity ? (
        <ChangeQuantityView
          documentItem={last.line}
          symbol={symbol}
          onDoneClicked={(quantity) => presenter.updateDocumentWithQuantity(Number(quantity))}
          onClose={() => presenter.editQuantity(false)}
        />
      ) : (
        <>
          {last?.did === 'added' && (
            <ScanBar
              text={`${strings('item_added_colon')} ${last.line.productName}`}
              action={strings('change_quantity')}
              onPress={() => presenter.editQuantity(true)}
            />
          )}
          {last?.did === 'raised' && (
            <ScanBar text={strings('item_exists_incr_qty')} action={strings('add_new_item')} onPress={() => presenter.addAsNewDocument()} />
          )}
          {lines.length > 0 && <ScannedList lines={lines} symbol={symbol} expanded={expanded} onExpand={setExpanded} />}
        </>
      )}
    </ScreenFrame>
  );
}
