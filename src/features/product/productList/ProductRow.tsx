/*
 * Draws one product as a row with its picture, code, kind, name, description, price and stock. The
 * row keeps no state: a tap hands the product back, and the page decides whether that opens or
 * ticks it. It is drawn again only when one of its props changes, so the caller has to pass the
 * same function each time.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChoiceMark } from '@/component/form/ChoiceMark';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { ImageShape, NetworkImage } from '@/component/picture/NetworkImage';
import { AppText } from '@/component/text/AppText';
import { AttachmentModule } from '@/core/files/AttachmentApiClient';
import { convertCurrency } from '@/core/format/money';
import { roundQuantity, toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { Product } from '../data/Product';
import { getProductTransactionTypeText } from '../data/productChoices';

interface ProductRowProps {
  /**
   * Compared by identity: a changed product has to come as a new object, or the row keeps its old
   * texts.
   */
  product: Product;
  /** Set in selection mode only. */
  selected?: boolean;
  /**
   * An inline function here would be new at each draw and undo the memo. The page passes a fixed
   * member of its presenter.
   */
  onPress(product: Product): void;
}

/** Every page that arrives draws the list anew; the rows that it has already must not follow. */
export const ProductRow = memo(function ProductRow({ product, selected, onPress }: ProductRowProps) {
  const { id, documentSequenceCode, name, description, productTransactionType: usage, salesPrice, inventory } = product;
  // Matters only where there is an inventory. A tracked product with 0 or less is shown in the
  // error tone, whereas one without inventory reads as not tracked, in the normal tone.
  const quantity = roundQuantity(toAmount(inventory?.availableQuantity));
  // The box is drawn for false as well as true. Only undefined, outside selection mode, leaves it
  // out.
  return (
    <ListRow onPress={() => onPress(product)} aria-selected={selected} style={styles.row} testID={`productList_${documentSequenceCode}`}>
      {selected !== undefined && <ChoiceMark shape="box" chosen={selected} />}
      <NetworkImage
        entityId={id}
        entityName={AttachmentModule.PRODUCT}
        default={<Icon name="inventory-2" color={colors.grey4} />}
        height={dimension.avatarMedium}
        width={dimension.avatarMedium}
        imageShape={ImageShape.ROUNDED_CORNER}
        style={styles.picture}
      />
      <View style={styles.texts}>
        <View style={styles.line}>
          <AppText kind="caption" tone="secondary" style={styles.left}>
            {documentSequenceCode}
          </AppText>
          {!!usage?.trim() && (
            <AppText kind="caption" style={[styles.chip, { backgroundColor: chipColours[usage] ?? colors.chipColor }]}>
              {getProductTransactionTypeText(usage)}
            </AppText>
          )}
        </View>
        <AppText kind="record">{name}</AppText>
        {!!description && (
          <AppText kind="detail" tone="secondary" numberOfLines={3}>
            {description}
          </AppText>
        )}
        <View style={styles.line}>
          <AppText kind="detail" style={styles.left}>
            {convertCurrency(salesPrice)}
          </AppText>
          <AppText kind="caption" weight="semiBold" tone={inventory && quantity <= 0 ? 'error' : 'secondary'}>
            {inventory ? strings('product_quantity', { quantity }) : strings('product_not_tracked')}
          </AppText>
        </View>
      </View>
    </ListRow>
  );
});

/**
 * Other kinds take the general chip colour. The table stands below the component but is read only
 * when a row is drawn, by which time it is set.
 */
const chipColours: Record<string, string> = { SALES: colors.chipGreen, PURCHASE: colors.chipOrange };

/**
 * `left` takes the free width and so pushes the chip and the stock to the right edge. The chip
 * hides its overflow so that the background follows the rounded corners.
 */
const styles = StyleSheet.create({
  row: { gap: dimension.verticalDefault, paddingVertical: dimension.verticalDefault },
  picture: { borderWidth: 0.5, borderColor: colors.grey4 },
  texts: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall },
  left: { flex: 1 },
  chip: { overflow: 'hidden', paddingVertical: 2, paddingHorizontal: dimension.horizontalSmall, borderRadius: dimension.border.normal },
});
