/*
 * Opens the right page for a list of products: a merchant's own page, or a plain catalogue for the
 * other kinds. The kind comes with the route and is handed on as the question of
 * `ProductListPresenter`, which decides where the products come from. The catalogue adds a title,
 * a count and a switch between grid and rows.
 */
import { useState } from 'react';
import { IconButton } from '@/component/button/IconButton';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { colors } from '@/core/theme/ThemeConstants';
import type { ShopList } from '../data/records';
import { ProductCell } from '../pieces/ProductCell';
import { ShopHeader } from '../pieces/ShopHeader';
import { ShopPage } from '../pieces/ShopPage';
import { useShopNavigation } from '../pieces/useShopNavigation';
import { MerchantPage } from './MerchantPage';
import { ProductListPresenter } from './ProductListPresenter';
import { ShopProducts } from './ShopProducts';

export function ProductListPage({ route }: ScreenProps<'ProductListPage'>) {
  const { list } = route.params;
  // The key makes a new page for another merchant. Without it `MerchantPage` would keep the former
  // one in its state, as that reads `opened` only once.
  if (list.type === 'MERCHANT_PAGE') return <MerchantPage key={list.merchant.id} opened={list.merchant} />;
  // Categories share a type, so their code is the key; a change of list then starts with fresh
  // state, the grid included.
  return <Catalogue key={list.type === 'CATEGORY' ? list.category.categoryCode : list.type} shown={list} />;
}

/**
 * The cart, the wishlist and the chat get no title of their own here.
 */
function titleOf(list: ShopList) {
  if (list.type === 'CATEGORY') return list.category.categoryDesc;
  if (list.type === 'FEATURED_ITEM') return strings('featured_items');
  return list.type === 'NEWLY_ADDED' ? strings('newly_added') : '';
}

function Catalogue({ shown }: { shown: ShopList }) {
  const close = useCloseScreen();
  const { openDetails, toShopOf } = useShopNavigation();
  const list = usePagedList(ProductListPresenter, { list: shown });
  const [grid, setGrid] = useState(true);
  // The answer's total covers pages that are not loaded yet: with 30 rows of 45 the header says
  // 45. An answer without a total leaves the number of loaded rows.
  const total = list.answer?.totalElements ?? list.rows.length;
  // The button shows the layout it leads to, not the present one, and its test id and label change
  // with it.
  return (
    <ShopPage>
      <ShopHeader dark title={titleOf(shown)} subtitle={list.rows.length ? strings('items_available_for_you', { count: total }) : ''} onBack={close}>
        <IconButton
          name={grid ? 'view-list' : 'grid-view'}
          testID={grid ? 'md-list' : 'grid-outline'}
          label={strings(grid ? 'shop_show_rows' : 'shop_show_grid')}
          color={colors.white}
          onPress={() => setGrid(!grid)}
        />
      </ShopHeader>
      <ShopProducts
        list={list}
        grid={grid}
        cell={(product, side) => (
          <ProductCell product={product} side={side} onPicture={() => openDetails(product, list.reloadCovered)} onDetails={toShopOf(product)} />
        )}
      />
    </ShopPage>
  );
}
