/*
 * Draws the shop's first page as one vertical grid of newly added products, whose header holds the
 * search field, banners, categories and featured row. The region, the categories and the visitor's
 * own shop are read through useShop, while the two product lists are local state that the
 * presenter fills. Choosing a region goes to the presenter, which stores it and loads again. Where
 * a section has nothing to draw, its failed key and its list decide between retry, spinner and
 * empty text.
 */
import { useState } from 'react';
import { FlatList, ScrollView, StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { LoaderAnimation } from '@/component/feedback/LoaderAnimation';
import { TryAgain } from '@/component/feedback/TryAgain';
import { Icon } from '@/component/picture/Icon';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { colors } from '@/core/theme/ThemeConstants';
import { CountryListType } from '@/features/auth/data/places';
import type { ShopProduct } from '../data/records';
import { useShop } from '../data/useShop';
import { CategoryItem } from '../pieces/CategoryItem';
import { ProductCell } from '../pieces/ProductCell';
import { SectionHeader, ShopHeader } from '../pieces/ShopHeader';
import { pageStyles, ShopPage, useGrid } from '../pieces/ShopPage';
import { Tap } from '../pieces/Tap';
import { useShopNavigation } from '../pieces/useShopNavigation';
import { Banners } from './Banners';
import { ShopLandingPresenter } from './ShopLandingPresenter';

/**
 * Kept outside the component so that both lists get the same function on every render. Keys have
 * to be strings, while ids are numbers.
 */
const keyOf = ({ id }: ShopProduct) => String(id);

/** The shop's first page. As the home's tab it has no way back. */
export function StoreFront({ onBack }: { onBack?(): void }) {
  const { navigation, openList, openDetails, toShopOf } = useShopNavigation();
  const { columns, side } = useGrid();
  const myShop = useShop((shop) => shop.getMyShopDetails());
  // Undefined stands for all regions. The chip then says so, and a tap on it goes straight to the
  // choice of a country, without the sheet of options.
  const region = useShop((shop) => shop.countryCode);
  const categories = useShop((shop) => shop.getShopCategories());
  // Undefined means that there is no answer to show, an empty array that the search found nothing.
  // `Missing` tells the two apart, so don't start with an empty array here.
  const [featured, showFeatured] = useState<ShopProduct[]>();
  const [newlyAdded, showNewlyAdded] = useState<ShopProduct[]>();
  const [showRegionOptions, setShowRegionOptions] = useState(false);
  // The state setters themselves serve as the presenter's view, so what it shows lands directly in
  // this component's state.
  const [presenter, work] = usePresenter(ShopLandingPresenter, { showFeatured, showNewlyAdded }, (opened) => opened.open());

  // The country screen hands back the chosen entry, and only its code is passed on. The guard
  // keeps a double tap from pushing the screen twice.
  const selectCountry = useSingleTap(() =>
    navigation.push('SelectCountryScreen', { countryCallback: ({ code }) => presenter.setRegion(code), countryListType: CountryListType.COUNTRY }),
  );
  // The names must match the keys under which the presenter loads: "featured", "newlyAdded" and
  // "categories". A misspelt one would never be found, and a failed section would go on showing
  // its spinner.
  const failed = (part: string) => work.failedKeys.includes(part);
  // Retry runs the whole fetch, not just the failed section. Categories pass no list, so they show
  // a spinner or the retry, but never the text about missing products.
  const missing = (part: string, products?: ShopProduct[]) => <Missing arrived={!!products} retry={failed(part) ? presenter.fetchData : undefined} />;
  // Shared by the grid and the featured row. The list's name goes into the test id, which keeps a
  // product that appears in both apart.
  const cell = (product: ShopProduct, listName: string, size: number) => (
    <ProductCell product={product} listName={listName} side={size} onPicture={() => openDetails(product, presenter.fetchData)} onDetails={toShopOf(product)} />
  );

  // Built as an element, not as a component: a component function created in each render would be
  // a new type to React, which would remount the header and lose the banner's current page.
  // Featured cells take 85% of the grid's side, so 171 becomes 145.
  const top = (
    <>
      <View style={styles.dark}>
        <Tap onPress={() => navigation.push('ProductSearchPage')} testID="searchProducts" style={styles.search}>
          <Icon name="search" color={colors.secondaryColor} />
          <AppText tone="hint">{strings('search_products')}</AppText>
        </Tap>
        <Banners />
        <View style={styles.panelEdge} />
      </View>
      <SectionHeader title={strings('all_categories')} />
      {categories.length ? (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.categories}>
          {categories.map((category) => (
            <CategoryItem key={category.categoryCode} category={category} onPress={() => openList({ type: 'CATEGORY', category })} />
          ))}
        </ScrollView>
      ) : (
        (work.refreshing || failed('categories')) && missing('categories')
      )}
      <SectionHeader title={strings('featured_items')} onSeeAll={() => openList({ type: 'FEATURED_ITEM' })} testID="seeAll_featured" />
      {featured?.length ? (
        <FlatList
          horizontal
          data={featured}
          keyExtractor={keyOf}
          renderItem={({ item }) => cell(item, 'featured', Math.round(side * 0.85))}
          initialNumToRender={columns + 1}
          maxToRenderPerBatch={4}
          windowSize={5}
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={pageStyles.gridRow}
        />
      ) : (
        missing('featured', featured)
      )}
      <SectionHeader title={strings('newly_added')} onSeeAll={() => openList({ type: 'NEWLY_ADDED' })} testID="seeAll_newlyAdded" />
    </>
  );

  // The full-page loader covers only the time in which neither product list has arrived or failed;
  // after that, each section reports for itself. The grid is keyed by `columns` because FlatList
  // can't change numColumns while mounted, as a rotation may require.
  return (
    <ShopPage loading={!featured && !newlyAdded && !failed('featured') && !failed('newlyAdded')}>
      <ShopHeader dark title={strings('shop')} subtitle={strings('explore_and_sell_products_in_easy_way')} onBack={onBack}>
        {myShop && (
          <Tap onPress={() => openList({ type: 'MERCHANT_PAGE', merchant: myShop })} testID="myShop" hitSlop={6} style={styles.chip}>
            <AppText kind="label" tone="brand">
              {strings('my_shop')}
            </AppText>
          </Tap>
        )}
        <Touchable onPress={() => (region ? setShowRegionOptions(true) : selectCountry())} testID="edit-location" hitSlop={6} style={styles.chip}>
          <Icon name="edit-location" size={18} color={colors.secondaryColor} />
          <AppText kind="label" tone="brand">
            {region ?? strings('all_region')}
          </AppText>
        </Touchable>
      </ShopHeader>
      <FlatList
        key={columns}
        data={newlyAdded}
        numColumns={columns}
        keyExtractor={keyOf}
        renderItem={({ item }) => cell(item, 'newlyAdded', side)}
        columnWrapperStyle={pageStyles.gridRow}
        initialNumToRender={1}
        maxToRenderPerBatch={3}
        ListHeaderComponent={top}
        ListEmptyComponent={missing('newlyAdded', newlyAdded)}
      />
      <BottomActionView
        visibility={showRegionOptions}
        title={strings('select_option')}
        dataSource={[
          { name: strings('all_region'), choose: () => presenter.setRegion() },
          { name: strings('select_specific_country'), choose: selectCountry },
        ]}
        onItemClicked={({ choose }) => {
          // Closing comes first, so the sheet isn't left open over the country screen that the
          // choice may push.
          setShowRegionOptions(false);
          choose();
        }}
        onPickerClosed={() => setShowRegionOptions(false)}
      />
    </ShopPage>
  );
}

/** In place of a section's content: it is still on its way, it couldn't be loaded, or there is none. */
function Missing({ arrived, retry }: { arrived: boolean; retry?: () => void }) {
  // Failure goes before `arrived`, so a section whose last answer was empty still offers a retry
  // when a later request fails.
  if (retry) return <TryAgain message={strings('not_loaded')} onPress={retry} />;
  return (
    <View style={styles.missing}>
      {arrived ? (
        <AppText kind="detail" tone="secondary" style={pageStyles.centred}>
          {strings('no_products_found')}
        </AppText>
      ) : (
        <LoaderAnimation size={28} />
      )}
    </View>
  );
}

/**
 * `panelEdge` draws the rounded top of the white panel. Its negative margin lets it reach 8 points
 * past the dark area, so the next section header starts that much higher.
 */
const styles = StyleSheet.create({
  dark: { backgroundColor: colors.secondaryColor },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 45,
    marginHorizontal: 16,
    marginBottom: 14,
    paddingHorizontal: 12,
    borderRadius: 16,
    backgroundColor: colors.white,
  },
  panelEdge: { height: 16, marginBottom: -8, borderTopLeftRadius: 16, borderTopRightRadius: 16, backgroundColor: colors.white },
  chip: { flexDirection: 'row', alignItems: 'center', gap: 4, height: 32, paddingHorizontal: 12, borderRadius: 16, backgroundColor: colors.white },
  categories: { gap: 8, paddingHorizontal: 16 },
  missing: { height: 85, justifyContent: 'center' },
});
