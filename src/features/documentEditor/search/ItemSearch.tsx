/*
 * Joins the search field, the result list and the ways to create an item for both search routes. A
 * presenter built from the route's params loads the rows, and a tapped row goes through `choose`
 * to the opener's callback. Creating pushes a form above this screen, which later reports back
 * through `onCreated` or `onProduct`. A typed tracking number skips the form and goes straight to
 * the opener.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListSearchField } from '@/component/list/ListSearchField';
import { RecordList } from '@/component/list/RecordList';
import { AppModules } from '@/core/constants/AppModules';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import { useSingleTap } from '@/core/screen/useSingleTap';
import type { Product } from '@/features/product/data/Product';
import { isValidTrackingType } from '@/features/product/data/tracking';
import type { SearchItemParams } from '../data/itemSearch';
import { creationOf } from './creations';
import { AddRow, getSectionHeader, ItemRowView } from './ItemRowView';
import { NoItemsView } from './NoItemsView';
import { SearchItemPresenter } from './SearchItemPresenter';

/** Searches the items of one kind, hands the chosen one to its opener and closes. */
export function ItemSearch({ params: given, paged }: { params?: SearchItemParams; paged: boolean }) {
  // Keeps the params of the first render, the same object the presenter is built with. Without
  // params there is no type, hence no kind and an empty list.
  const [params] = useState(given ?? ({} as SearchItemParams));
  const { type, callback, alwaysDisplayAddOption, displayAddOption } = params;
  const navigation = useNavigation();
  const close = useCloseScreen();
  const list = usePagedList({ create: () => new SearchItemPresenter(params, paged) }, { search: params.query ?? '' });
  const { kind, onCreated } = list.presenter;

  // Without a callback a tap does nothing and the search stays open.
  function choose(item: unknown, stays?: boolean) {
    if (!callback) return;
    callback(item as never);
    if (!stays) close();
  }
  const pick = useSingleTap((item: unknown) => choose(item));
  // An assembly may take several products in a row, so the search stays. The exception is a paged
  // search whose new product is tracked: `SERIAL` closes it, `NONE` doesn't.
  const onProduct = (product: Product) => choose(product, params.addProductFromBom && !(paged && isValidTrackingType(product.advancedTracking)));

  const creation = creationOf(type);
  const create = useSingleTap(() => {
    const { text } = list.typed.get();
    if (creation) return navigation.dispatch(StackActions.push(creation.screen, creation.params({ text, params, onCreated, onProduct })));
    // A serial or batch number needs no form: it is the text itself.
    params.addTrackingCallback?.(text);
    close();
  });
  // A fulfillment number has no form but can still be created from its text.
  const canCreate = !!creation || type === AppModules.Fulfillment;
  // A first load or a new search doesn't count as empty, so the add row doesn't flash up; a pull
  // to refresh does.
  const isEmpty = !list.rows.length && !list.failed && (!list.waiting || list.waiting === 'refresh');
  const showsAddRow = canCreate && (alwaysDisplayAddOption || (displayAddOption && isEmpty));

  const invites = type === (paged ? AppModules.Product : AppModules.Customer);
  const offersCreation = invites && canCreate && (paged || displayAddOption || alwaysDisplayAddOption);
  const nothing = (text: string) => (
    <NoItemsView
      text={text}
      withPicture={invites}
      action={offersCreation ? { text: strings(paged ? 'add_new_product' : 'Add New Contact'), onPress: create } : undefined}
    />
  );

  // A heading appears where the group differs from the row before, so rows of one group must be
  // adjacent.
  return (
    <ScreenFrame title={params.searchPlaceHolder ?? strings('Search Contact')} testIdPrefix="SearchItemScreen">
      <ListSearchField list={list} aboveRows testID="searchItemSearchBar" />
      {showsAddRow && <AddRow text={params.addNewBtnText ?? strings('Add New Contact')} onPress={create} />}
      <RecordList
        list={list}
        keyOf={({ key }) => key}
        heading={({ group }, before) => group !== undefined && group !== before?.group && getSectionHeader(group)}
        row={(row) => <ItemRowView row={row} kind={kind} onPick={pick} />}
        empty={nothing(params.noDataText ?? strings('no_records_found'))}
        notFound={nothing(strings('no_records_found'))}
        refreshable={!params.disableRefreshControl}
        testID={params.useSectionList ? 'searchItemSectionList' : 'searchItemList'}
      />
    </ScreenFrame>
  );
}
