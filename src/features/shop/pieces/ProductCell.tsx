import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { AppText } from '@/component/text/AppText';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { colors } from '@/core/theme/ThemeConstants';
import { priceText } from '../data/productTexts';
import type { ShopProduct } from '../data/records';
import { ShopPicture } from './ShopPicture';

interface ProductCellProps {
  product: ShopProduct;
  /** The side of its picture as a cell of a grid; without it, it is a row. */
  side?: number;
  onPicture(): void;
  /** A tap on name, price and merchant. */
  onDetails?(): void;
  /** Its test id is this, "_" and the product's id. */
  listName?: string;
  /** Stands below the details. */
  children?: ReactNode;
}

/** Pages make their handlers anew whenever rows arrive. The guarded ones stay the same, so the cells on view aren't drawn again. */
export function ProductCell({ onPicture, onDetails, ...cell }: ProductCellProps) {
  const tapPicture = useSingleTap(() => onPicture());
  const tapDetails = useSingleTap(() => onDetails?.());
  return <DrawnCell {...cell} onPicture={tapPicture} onDetails={onDetails && tapDetails} />;
}

const DrawnCell = memo(function DrawnCell({ product, side, onPicture, onDetails, listName = 'products', children }: ProductCellProps) {
  const Details = onDetails ? Touchable : View;
  const merchant = product.merchantDetails;
  return (
    <View testID={`${listName}_${product.id}`} style={side ? [styles.cell, { width: side + 16 }] : styles.row}>
      <Touchable onPress={onPicture} testID="picture" aria-label={product.name}>
        <ShopPicture uri={product.images?.[0]?.downloadURL} of="product" size={side ?? 80} />
      </Touchable>
      <View style={!side && styles.beside}>
        <Details {...(onDetails && { onPress: onDetails })} style={styles.details}>
          <AppText kind="detail" numberOfLines={2}>
            {product.name}
          </AppText>
          <AppText weight="bold" numberOfLines={1}>
            {priceText(product)}
          </AppText>
          {merchant && (
            <View style={styles.merchant}>
              <ShopPicture uri={merchant.icon} of="shop" size={17} />
              <AppText kind="caption" tone="secondary" numberOfLines={2} style={styles.beside}>
                {merchant.name}
              </AppText>
            </View>
          )}
        </Details>
        {children}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  cell: { gap: 6, paddingHorizontal: 8, paddingBottom: 16 },
  row: { flexDirection: 'row', gap: 14, marginHorizontal: 16, paddingVertical: 12, borderBottomWidth: 1, borderColor: colors.line },
  beside: { flex: 1, justifyContent: 'center' },
  details: { gap: 3 },
  merchant: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
