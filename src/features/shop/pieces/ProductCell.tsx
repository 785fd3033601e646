import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import { priceText } from '../data/productTexts';
import type { ShopProduct } from '../data/records';
import { ShopPicture } from './ShopPicture';
import { Tap } from './Tap';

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

export function ProductCell({ product, side, onPicture, onDetails, listName = 'products', children }: ProductCellProps) {
  const merchant = product.merchantDetails;
  return (
    <View testID={`${listName}_${product.id}`} style={side ? [styles.cell, { width: side + 16 }] : styles.row}>
      <Tap onPress={onPicture} testID="picture" aria-label={product.name}>
        <ShopPicture uri={product.images?.[0]?.downloadURL} of="product" size={side ?? 80} />
      </Tap>
      <View style={!side && styles.beside}>
        <Tap onPress={onDetails} style={styles.details}>
          <AppText kind="detail" numberOfLines={1}>
            {product.name}
          </AppText>
          <AppText weight="bold" numberOfLines={1}>
            {priceText(product)}
          </AppText>
          {merchant && (
            <View style={styles.merchant}>
              <ShopPicture uri={merchant.icon} of="shop" size={17} />
              <AppText kind="caption" tone="secondary" numberOfLines={1} style={styles.beside}>
                {merchant.name}
              </AppText>
            </View>
          )}
        </Tap>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { gap: 6, paddingHorizontal: 8, paddingBottom: 16 },
  row: { flexDirection: 'row', gap: 14, marginHorizontal: 16, paddingVertical: 12, borderBottomWidth: 1, borderColor: ThemeConstants.colors.line },
  beside: { flex: 1, justifyContent: 'center' },
  details: { gap: 3 },
  merchant: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
