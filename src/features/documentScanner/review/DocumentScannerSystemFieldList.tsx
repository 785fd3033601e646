/*
 * Shows the scanned page as a list of rows and lets the user give each line a product. The
 * presenter holds the lines and starts looking for their products as soon as it opens; each change
 * in its store draws the rows anew. A product comes back from the search or the creation screen
 * through a callback bound to the line's index. The check button has the presenter build the
 * document, which opens in the editor.
 */
import { FlatList } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppModules } from '@/core/constants/AppModules';
import { getCurrencyCode, roundingOff } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { useCloseStack } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { useRight } from '@/core/permissions/useRight';
import { useStore } from '@/core/screen/Store';
import { usePresenter } from '@/core/screen/usePresenter';
import type { LineProduct } from '@/features/documents/data/embeddedRecords';
import { chargedRate } from './chargedRate';
import { itemOf, taxWay } from './purchaseDocument';
import { ReviewPresenter, type ReviewView } from './ReviewPresenter';
import { ReviewRow } from './ReviewRow';
import { buildRows } from './reviewRows';

/** Shows what was read on a page, finds each line its product, and hands the document to the editor. */
export function DocumentScannerSystemFieldList({ navigation, route: { params } }: ScreenProps<'DocumentScannerSystemFieldList'>) {
  const closeScanner = useCloseStack();
  const mayCreate = useRight(PERMISSIONS_BY_MODULE.PRODUCTS.CREATE);
  const [presenter, work] = usePresenter(
    { create: (view: ReviewView) => new ReviewPresenter(view, params) },
    {
      openEditor: (editor) => navigation.push('AddDocumentStack', editor),
      // Nobody is taken away from what they have begun, such as the bill's payment.
      leave: (hasGoneOn) => (hasGoneOn && !navigation.isFocused() ? closeScanner() : navigation.navigate('LandingScreen')),
    },
    (opened) => opened.matchProducts(),
  );
  const { lines, changed, attaching } = useStore(presenter.state);
  const items = lines.map(itemOf);
  // Only a product applied by the user sets this; what the automatic search finds leaves it false.
  useUnsaved(() => changed);
  // While the picture is being attached, going back is answered by a handler that does nothing.
  useOwnBack(attaching, () => {});

  // Binds the index now and takes the product later, so that the other screens needn't know which
  // line they were opened for.
  const applyTo = (index: number) => (product: LineProduct) => presenter.applyProduct(index, product);

  /** What a product starts with that is made for a line. */
  const startOf = (index: number) => {
    // Taken from the scanned lines and not from items, whose names may already read "scanned →
    // product". A new product should start with the page's own wording.
    const read = lines.map(({ scanned }) => scanned);
    const item = read[index];
    if (!item) return undefined;
    const { productName, unitPrice, hsnOrSacCode } = item;
    const { currency = getCurrencyCode() } = presenter.paper;
    // Abroad, neither prices nor taxes are the organisation's.
    if (currency !== getCurrencyCode()) return { productName, hsnSACValue: hsnOrSacCode };
    // Called with the rates to choose from, and answers undefined where none can be settled on.
    // The price it gives is without tax: at 18 % a printed 118 that includes the tax becomes 118 /
    // 1.18 = 100, while a price that the tax comes on top of stays as it is.
    const findCharge = (rates: number[]) => {
      const rate = chargedRate(rates, item, read, presenter.header);
      if (rate === undefined) return undefined;
      const isInclusive = taxWay(presenter.header, lines) === 'included';
      return { rate, price: isInclusive ? roundingOff(unitPrice / (1 + rate / 100), 4) : unitPrice };
    };
    return { productName, salePriceVal: unitPrice, purchasePriceVal: unitPrice, hsnSACValue: hsnOrSacCode, findCharge };
  };

  const selectProduct = (index: number) =>
    navigation.push('SearchItemScreen', {
      type: AppModules.Product,
      searchPlaceHolder: strings('search_product'),
      addNewBtnText: strings('add_new_product'),
      alwaysDisplayAddOption: true,
      newProduct: startOf(index),
      callback: applyTo(index),
    });

  // The start values are spread straight into the parameters. Where startOf answers undefined, the
  // spread adds nothing and the form opens without them.
  const addProduct = (index: number) =>
    navigation.push('ProductDetailScreen', { viewType: 'CREATE', document: '', ...startOf(index), onAddProduct: applyTo(index) });

  return (
    <ScreenFrame
      title={strings('scan_fields_title')}
      rightButtonIconName="check"
      onRightButtonClick={() => presenter.create()}
      loading={work.sending || attaching}
    >
      <FlatList
        data={buildRows(params.scannedResult, presenter.header, items)}
        keyExtractor={({ id }) => String(id)}
        initialNumToRender={12}
        maxToRenderPerBatch={5}
        windowSize={7}
        contentContainerStyle={pageColumn}
        renderItem={({ item }) => <ReviewRow cell={item} onSelectProduct={selectProduct} onAddProduct={mayCreate ? addProduct : undefined} />}
      />
    </ScreenFrame>
  );
}
