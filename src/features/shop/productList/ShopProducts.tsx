/*
 * Draws a paged list of products for the merchant's page and the catalogue, as a grid or as rows.
 * The caller supplies the cell, and may add a header and a scroll handler. It also shows the text
 * for an empty shelf, and passes each scroll to the retry hook before the caller sees it.
 */
import type { ReactElement, ReactNode } from 'react';
import { type FlatListProps, StyleSheet, View } from 'react-native';
import { RecordList } from '@/component/list/RecordList';
import { AppText } from '@/component/text/AppText';
import type { ListOnView } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import type { ShopProduct } from '../data/records';
import { Artwork } from '../pieces/Artwork';
import { pageStyles, useGrid } from '../pieces/ShopPage';
import { useRetryOnScroll } from '../pieces/useRetryOnScroll';

/**
 * Each pair is the title and then the subtitle, and is taken apart in that order below. `as const`
 * keeps the exact keys, which `shelf` is typed by.
 */
const emptyTexts = {
  listed: ['shop_empty_msg_title_1_listed', 'shop_empty_msg_sub_title_1_listed'],
  deListed: ['shop_empty_msg_title_1_delisted', 'shop_empty_msg_sub_title_1_delisted'],
  store: ['shop_empty_msg_title_2', 'shop_empty_msg_sub_title_2'],
} as const;

/**
 * The three omitted members would change the list, and this component just shows it, so lists with
 * different questions fit.
 */
interface ShopProductsProps {
  list: Omit<ListOnView<ShopProduct>, 'ask' | 'renew' | 'changeRows'>;
  grid: boolean;
  cell(product: ShopProduct, side?: number): ReactNode;
  shelf?: keyof typeof emptyTexts;
  header?: ReactElement;
  onScroll?: FlatListProps<ShopProduct>['onScroll'];
}

/** Products as a grid or as rows. */
export function ShopProducts({ list, grid, cell, shelf = 'store', header, onScroll }: ShopProductsProps) {
  const { columns, side } = useGrid();
  const retryOnScroll = useRetryOnScroll(list);
  const [title, subtitle] = emptyTexts[shelf];
  // A FlatList cannot change its number of columns while it is mounted, so the key makes a new one
  // when the layout or the column count changes. It also accepts a `columnWrapperStyle` only with
  // several columns, hence the undefined for rows. The grid's top padding is left out under a
  // header, which has to start at the very top.
  return (
    <RecordList
      key={grid ? columns : 1}
      list={list}
      keyOf={({ id }) => id}
      row={(product) => cell(product, grid ? side : undefined)}
      numColumns={grid ? columns : 1}
      columnWrapperStyle={grid ? pageStyles.gridRow : undefined}
      contentContainerStyle={grid ? !header && styles.grid : pageStyles.column}
      initialNumToRender={grid ? 4 : 10}
      maxToRenderPerBatch={grid ? 3 : 6}
      windowSize={7}
      ListHeaderComponent={header}
      onScroll={(scroll) => {
        // Both need the scroll: the hook for its retries, and the page for its own use, such as
        // the shrinking banner.
        retryOnScroll(scroll);
        onScroll?.(scroll);
      }}
      empty={
        <View style={[styles.empty, !header && styles.lower]}>
          <Artwork scene="empty" size={120} />
          <AppText kind="heading">{strings(title)}</AppText>
          <AppText kind="detail" tone="secondary" style={pageStyles.centred}>
            {strings(subtitle)}
          </AppText>
        </View>
      }
    />
  );
}

/**
 * `lower` moves the empty text down on a page without a header; its top padding goes before the 24
 * of `empty`.
 */
const styles = StyleSheet.create({
  grid: { paddingTop: 16 },
  empty: { alignItems: 'center', gap: 8, padding: 24 },
  lower: { paddingTop: 120 },
});
