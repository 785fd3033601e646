/*
 * Draws the product list with its two segments, its search and its selection mode. The presenter
 * owns the state, and the page subscribes to it and to the lists inside it, so taps go to the
 * presenter and come back as new state. One list is on view at a time: the hits while a search is
 * open, otherwise the chosen segment. Both segments are watched all the same, since only together
 * do they tell whether there are any products. Rights decide which actions are offered.
 */
import { StyleSheet, View } from 'react-native';
import { DialogButton } from '@/component/button/DialogButton';
import { Segments } from '@/component/button/Segments';
import { WideButton } from '@/component/button/WideButton';
import { EmptyView } from '@/component/feedback/EmptyView';
import { InScreenLoader } from '@/component/feedback/InScreenLoader';
import { NoDataView } from '@/component/feedback/NoDataView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { RecordList } from '@/component/list/RecordList';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { SalesEventsAnalyticsConstants as Sales } from '@/core/analytics/SalesEventsAnalyticsConstants';
import { checkForCameraPermission } from '@/core/files/devicePermissions';
import { useListOnView } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { RouteParams, ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { useRight } from '@/core/permissions/useRight';
import { useStore } from '@/core/screen/Store';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { ProductAnalytics } from '../data/ProductAnalytics';
import { ViewType } from '../data/productEnums';
import { ProductDashboardPresenter, ProductSectionType } from './ProductDashboardPresenter';
import { ProductRow } from './ProductRow';
import { ProductSearchBar } from './ProductSearchBar';

/**
 * Keys of the texts for each segment. The title names what is shown, while the two actions name
 * the way out of it: listed products can be de-listed, and the reverse.
 */
const wording = {
  listed: { title: 'listed_products', select: 'delist', move: 'de_list_products' },
  deListed: { title: 'de_listed_products', select: 'list', move: 'list_products' },
} as const;

/** The organisation's products: those that are listed, those that are not, and the search in either. */
export function ProductDashboardPage({ navigation }: ScreenProps<'ProductDashboardPage'>) {
  const close = useCloseScreen();
  const openForm = (params: RouteParams<'ProductDetailScreen'>) => navigation.push('ProductDetailScreen', params);
  // Opening calls showSection() without an argument, which keeps the initial section, the listed
  // one, and asks for its first page.
  const [presenter, work] = usePresenter(ProductDashboardPresenter, { openForm }, (opened) => opened.showSection());
  const state = useStore(presenter.state);
  const { section, hits, selected, changed } = state;
  const segment = section === ProductSectionType.LISTED ? 'listed' : 'deListed';
  // An open search takes precedence over the segment, whose rows are kept for when the search
  // closes.
  const list = useListOnView(hits ?? state[segment]);
  // Both are read here whichever is on view, because the offer of a first product below depends on
  // the two answers.
  const listed = useStore(state.listed.list);
  const deListed = useStore(state.deListed.list);

  const [mayCreate, mayEdit] = [useRight(PERMISSIONS_BY_MODULE.PRODUCTS.CREATE), useRight(PERMISSIONS_BY_MODULE.PRODUCTS.EDIT)];

  const back = () => {
    ProductAnalytics.track('navBackButtonTapped');
    close();
  };
  // While a search or a selection is open, going back ends that and leaves the screen open.
  // Opening a search drops the selection, so one step back is enough.
  useOwnBack(!!hits || !!selected, () => (hits ? presenter.showSection() : presenter.toggleSelecting()));
  // The callback passes no product: a new one has no row yet whose picture would need renewing,
  // and loading the rows again is enough.
  const create = useSingleTap(() => {
    ProductAnalytics.track('navAddButtonTapped');
    openForm({ viewType: ViewType.CREATE, callback: () => presenter.productChanged() });
  });
  // The scanner opens only from the permission callback. Its text goes to the presenter, which
  // fills the open search.
  const scan = useSingleTap(() => {
    FirebaseAnalyticsUtil.trackActionEvent(Sales.Name.productDetailScanBarcodeTapped, Sales.Action.productDetailScanBarcodeTapped);
    void checkForCameraPermission(() => navigation.push('BarcodeScannerScreen', { onBarcodeRead: (text) => presenter.getProductDetailsByBarcode(text) }));
  });
  const chooseSection = (chosen: number) => {
    ProductAnalytics.listDelistProduct(chosen);
    presenter.showSection(chosen);
  };
  // Ticks are dropped before loading again, but selection mode itself stays on if it was on.
  const refresh = () => {
    presenter.clearSelection();
    list.refresh();
  };

  // True only once the listed segment has answered with no rows. A search without hits, or an
  // empty de-listed segment, doesn't count.
  const noneListed = !hits && segment === 'listed' && !!listed.answer && !listed.rows.length;
  // Holds back the decision while either answer is still due, so that the offer doesn't flash up
  // and vanish. With 0 listed and 25 de-listed the normal list follows, and the segments stay
  // within reach. With 0 and 0 the offer appears. If the de-listed rows couldn't be loaded, the
  // list is shown too, as nothing proves that there are no products.
  const unsure = noneListed && (listed.waiting || (deListed.waiting && !deListed.answer));
  if (unsure || (noneListed && deListed.answer && !deListed.rows.length)) {
    return (
      <ScreenFrame title={strings('products')} onBack={back}>
        {unsure ? (
          <InScreenLoader />
        ) : (
          <NoDataView
            mainMessage={strings('first Product')}
            paraMessage={strings('productParaMessage')}
            buttonMessage={strings('createNewProductButton')}
            callbackNoDataAction={create}
          />
        )}
      </ScreenFrame>
    );
  }

  const words = wording[segment];
  // A segment shows the server's total, which may be more than the rows loaded so far. Hits are
  // counted by their rows, because the answer made from a scan carries no total.
  const count = hits ? list.rows.length : (list.answer?.totalElements ?? 0);
  // Some may have gone from the list since they were ticked: by a colleague, or by a move whose answer was lost.
  const ticked = selected?.filter((id) => list.rows.some(({ productId }) => productId === id)) ?? [];
  // Selecting is for a segment only, never for hits, and needs a row to tick and the right to
  // edit.
  const canSelect = !hits && list.rows.length > 0 && mayEdit;

  // The list's key differs for the hits and each segment, so a switch starts a new list, while a
  // reload keeps the old one and its place. A row gets a key of its own only when the form has
  // changed its product. The counter in it rises with each change, so that row is built anew and
  // its picture with it. Outside selection mode `selected` is undefined, not false, and the row
  // relies on that difference.
  return (
    <ScreenFrame
      title={strings('products')}
      onBack={back}
      work={work}
      rightButtonIconName={mayCreate ? 'add' : undefined}
      onRightButtonClick={create}
      rightButton2IconName="search"
      onRightButton2Click={() => presenter.startSearch()}
      rightButton3IconName="insert-chart"
      onRightButton3Click={() => navigation.navigate('ProductReportScreen')}
    >
      <View style={styles.top}>
        {hits ? (
          <ProductSearchBar hits={hits} onScan={scan} onClose={() => presenter.showSection()} />
        ) : (
          <Segments labels={[strings('listed'), strings('de_listed')]} selectedIndex={section} onSelect={chooseSection} />
        )}
      </View>
      <View style={styles.heading}>
        <AppText kind="label" tone="secondary" role="heading" style={styles.title} testID="productListTitle">
          {strings(hits ? 'search_results' : words.title) + (list.answer ? ` (${count})` : '')}
        </AppText>
        {canSelect && (
          <DialogButton
            text={strings(selected ? 'cancel' : words.select)}
            onPress={() => presenter.toggleSelecting()}
            style={styles.select}
            testID="productListEditAction"
          />
        )}
      </View>
      <RecordList
        key={hits ? 'hits' : segment}
        list={{ ...list, refresh }}
        keyOf={({ productId }) => productId}
        row={(product) => (
          <ProductRow
            key={product.productId === changed?.productId ? changed?.key : undefined}
            product={product}
            selected={selected?.includes(product.productId)}
            onPress={presenter.rowTapped}
          />
        )}
        empty={hits ? <EmptyView icon="search" message={strings('type_to_search')} /> : <EmptyView icon="package" message={strings('no_products_found')} />}
        notFound={<EmptyView icon="package" message={strings('no_products_search')} />}
        notLoadedMessage={strings('products_not_loaded')}
        keyboardDismissMode="on-drag"
        refreshable
        // Each row asks for its picture, and each page that arrives goes through all rows that are held.
        windowSize={7}
        testID="productList"
      />
      {!!ticked.length && (
        <View style={styles.move}>
          <AppText kind="detail" tone="secondary" style={styles.count}>
            {strings('products_selected', { count: ticked.length })}
          </AppText>
          <WideButton text={strings(words.move)} onPress={() => presenter.move(ticked)} testID="productListBottomAction" />
        </View>
      )}
    </ScreenFrame>
  );
}

/**
 * The bands above and below the list share the page column and so line up. The heading's minimum
 * height keeps the list from jumping when the select button comes or goes.
 */
const styles = StyleSheet.create({
  top: { ...pageColumn, paddingHorizontal: dimension.horizontalDefault, paddingTop: dimension.verticalLarge },
  heading: {
    ...pageColumn,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    borderBottomWidth: dimension.dividerHeight,
    borderBottomColor: colors.navigationColor,
  },
  title: { flex: 1, marginLeft: dimension.horizontalDefault },
  select: { alignItems: 'flex-end', paddingHorizontal: dimension.horizontalDefault },
  move: { ...pageColumn, paddingHorizontal: dimension.horizontalDefault, paddingVertical: dimension.verticalSmall },
  count: { textAlign: 'center', paddingBottom: dimension.verticalSmall },
});
