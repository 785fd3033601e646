/*
 * Draws the three kinds of row in an item search: a result, a section heading and the offer to
 * create an item. A result takes its title from the presenter's row, while the kind's optional
 * functions supply the rest and choose the layout. A tap hands the untouched record back through
 * `onPick`, so what a pick does is decided by the caller.
 */
import { StyleSheet, View } from 'react-native';
import { DocProductItemView } from '@/component/list/DocProductItemView';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { getProductTypeText } from '@/features/product/data/productChoices';
import type { ItemKind } from './ItemKind';
import type { ItemRow } from './SearchItemPresenter';

interface ItemRowViewProps {
  row: ItemRow;
  kind?: ItemKind;
  onPick(item: unknown): void;
}

/**
 * The test id is the kind's prefix followed by the title, such as `docProductItemNameTouchableGift
 * Carton`. A kind without a prefix leaves the bare title, as with `Fort Kochi Bakery`.
 */
export function ItemRowView({ row: { item, title }, kind, onPick }: ItemRowViewProps) {
  // Both the kind and its functions may be absent. Without a product the row falls back to plain
  // texts.
  const product = kind?.product?.(item);
  const description = kind?.description?.(item);
  return (
    <ListRow onPress={() => onPick(item)} style={styles.row} testID={`${kind?.testID ?? ''}${title}`}>
      {product ? (
        <DocProductItemView itemId={product.id} name={title} number={description} type={getProductTypeText(product.type)} />
      ) : (
        <View style={styles.texts}>
          <AppText kind={kind?.description ? 'record' : 'choice'}>{title}</AppText>
          {!!description && (
            <AppText kind="detail" tone="secondary">
              {description}
            </AppText>
          )}
        </View>
      )}
    </ListRow>
  );
}

/**
 * Called as a plain function, so its result can end the `&&` chain in the list's `heading`.
 */
export function getSectionHeader(title: string) {
  return (
    <AppText kind="label" weight="bold" role="heading" style={styles.section} testID={`searchItemSection${title}`}>
      {title}
    </AppText>
  );
}

export function AddRow({ text, onPress }: { text: string; onPress(): void }) {
  return (
    <ListRow onPress={onPress} style={styles.addRow} testID="searchItemCreateNewAction">
      <Icon name="add-circle" color={ApplicationTheme.secondary} />
      <AppText kind="label" tone="brand">
        {text}
      </AppText>
    </ListRow>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 48 },
  addRow: { minHeight: 48, gap: dimension.horizontalSmall },
  texts: { flex: 1, gap: 2 },
  section: { paddingVertical: dimension.verticalSmall, paddingHorizontal: dimension.horizontalDefault, backgroundColor: colors.background },
});
