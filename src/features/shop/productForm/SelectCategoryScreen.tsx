/*
 * Lets the user search the shop's categories and pick one. The presenter fetches them only if the
 * shared ShopDataManager has none, and the screen reads them from there through useShop, not from
 * the presenter. A pick goes to the callback in the route's params, and the screen closes.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { SearchField } from '@/component/list/SearchField';
import { findRows } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { Presenter } from '@/core/screen/Presenter';
import { usePresenter } from '@/core/screen/usePresenter';
import { ShopDataManager } from '../data/ShopDataManager';
import { CategoryRepository } from '../data/ShopRepositories';
import { useShop } from '../data/useShop';
import { CategoryItem } from '../pieces/CategoryItem';
import { pageStyles } from '../pieces/ShopPage';

class CategoriesPresenter extends Presenter {
  open() {
    // Categories that are already there are used as they are, without a new request.
    if (ShopDataManager.getInstance().getShopCategories().length) return;
    this.load(
      () => new CategoryRepository().confirmCategories(),
      () => {},
      { key: 'categories' },
    );
  }
}

export function SelectCategoryScreen({ route }: ScreenProps<'SelectCategoryScreen'>) {
  const close = useCloseScreen();
  const [, work] = usePresenter(CategoriesPresenter, {}, (opened) => opened.open());
  // Three tiles to a row: 56 is the grid's padding of 16 on both sides plus two gaps of 12. A
  // window 400 wide gives (392 - 56) / 3 = 112. Rounding down keeps the third tile from wrapping.
  const width = Math.floor((Math.min(useWindowDimensions().width - 8, 720) - 56) / 3);
  const [search, setSearch] = useState('');
  // Matches on the description alone. An empty category list and a search without a hit both end
  // in the same empty view.
  const found = findRows(
    useShop((shop) => shop.getShopCategories()),
    search,
    ({ categoryDesc }) => [categoryDesc],
  );
  return (
    <ScreenFrame title={strings('category')} work={work} inScreenLoader>
      <SearchField value={search} onChange={setSearch} placeholder={strings('search_category')} aboveRows />
      {found.length ? (
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={[pageStyles.column, styles.grid]}>
          {found.map((category) => (
            <CategoryItem
              key={category.categoryCode}
              category={category}
              width={width}
              pictureSize={50}
              onPress={() => {
                // The choice is reported before closing; without a callback, a tap merely closes
                // the screen.
                route.params?.categoryCallback?.(category);
                close();
              }}
            />
          ))}
        </ScrollView>
      ) : (
        <EmptyView message={strings('no_data_found')} />
      )}
    </ScreenFrame>
  );
}

/**
 * The gap and padding are part of the tile width computed above, so they must change together with
 * its 56.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, padding: 16 },
});
