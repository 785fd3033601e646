/*
 * Searches the products while the user types. The field hands its text to the presenter, which
 * waits for a pause in typing before it asks the service, and the list shows the pages that come
 * back. An empty field is answered on the spot without a request.
 */
import { StyleSheet, View } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { ListSearchField } from '@/component/list/ListSearchField';
import { RecordList } from '@/component/list/RecordList';
import { AppConstants } from '@/core/constants/AppConstants';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { Page, PageQuery } from '@/core/lists/PagedList';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import { answered, type Result } from '@/core/network/result';
import { colors } from '@/core/theme/ThemeConstants';
import { PAGE_LIMIT } from '../data/getSearchRequestData';
import type { ShopProduct } from '../data/records';
import { ShopProductRepository } from '../data/ShopRepositories';
import { ProductCell } from '../pieces/ProductCell';
import { ShopHeader } from '../pieces/ShopHeader';
import { pageStyles, ShopPage } from '../pieces/ShopPage';
import { useRetryOnScroll } from '../pieces/useRetryOnScroll';
import { useShopNavigation } from '../pieces/useShopNavigation';

/**
 * Has the search text as its whole question. It is private to this page, which creates it through
 * `usePagedList`.
 */
class ProductSearchScreenPresenter extends ListPresenter<ShopProduct> {
  /**
   * `keepsRows` goes with what the shop's tests expect: after a failed search the rows of the one
   * before are still there. `searchDelay` spares the service a request for each letter.
   */
  protected readonly options: ListOptions = { limit: PAGE_LIMIT, fixedLimit: true, searchDelay: AppConstants.DebounceTimeout, keepsRows: true };

  async getPage({ search, page }: { search: string } & PageQuery): Promise<Result<Page<ShopProduct>>> {
    // Nothing typed means nothing to look for. The answer is a complete, empty page, so the list
    // does not ask for a second one.
    if (!search) return answered({ content: [], last: true });
    return new ShopProductRepository().getProductListData({ by: { phrase: search }, page });
  }

  /** An emptied field waits for nothing, and drops the answer that is under way. */
  readonly onSearchQueryChanged = (text: string) => (text ? this.search(text) : this.ask({ search: '' }));
}

export function ProductSearchPage() {
  const close = useCloseScreen();
  const { openDetails } = useShopNavigation();
  // Starts with an empty search, so opening the page sends no product request.
  const list = usePagedList(ProductSearchScreenPresenter, { search: '' });
  // Handed to the list as its scroll handler, so scrolling can ask again after a page has failed.
  const retryOnScroll = useRetryOnScroll(list);
  // The field gets a small object instead of the whole list, so that its typing runs through
  // `onSearchQueryChanged`. That is an arrow property and can be passed without binding. `empty`
  // invites the user to type, while `notFound` tells of a search without a hit.
  return (
    <ShopPage>
      <ShopHeader title={strings('search_products')} onBack={close} />
      <View style={[pageStyles.fill, pageStyles.column]}>
        <ListSearchField
          list={{ typed: list.typed, search: list.presenter.onSearchQueryChanged }}
          placeholder={strings('type_product_name_category_merchant')}
          autoFocus
          style={styles.field}
        />
        <RecordList
          list={list}
          keyOf={({ id }) => id}
          row={(product) => {
            // The picture and the text open the same details. `list.refresh` is called back when
            // the product has been deleted there, so it leaves the results.
            const open = () => openDetails(product, list.refresh);
            return <ProductCell product={product} onPicture={open} onDetails={open} />;
          }}
          empty={<EmptyView icon="search" message={strings('type_to_search')} />}
          notFound={<EmptyView message={strings('no_data_found')} />}
          keyboardDismissMode="on-drag"
          onScroll={retryOnScroll}
          refreshable
        />
      </View>
    </ShopPage>
  );
}

const styles = StyleSheet.create({
  field: { marginHorizontal: 16, marginBottom: 8, borderWidth: 1, borderColor: colors.grey4, borderRadius: 22 },
});
