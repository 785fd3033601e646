/*
 * Lists the products in a centred sheet whose visibility follows from the list itself, so there is
 * no separate flag to keep in step. A tap hands the product to `onChoose` and closing goes to
 * `onDismiss`; neither hides the sheet from here, so the owner has to empty `products` after both.
 */
import { StyleSheet } from 'react-native';
import { AppDivider } from '@/component/frame/AppDivider';
import { ListRow } from '@/component/list/ListRow';
import { Sheet } from '@/component/sheet/Sheet';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';

interface ProductChoiceProps<Product> {
  /** It shows while there are any. */
  products?: readonly Product[];
  /** What tells them apart besides number and name. */
  detailOf?(product: Product): string;
  /**
   * Gets the very object from `products`, with the keys that this sheet does not read.
   */
  onChoose(product: Product): void;
  onDismiss(): void;
}

/** Asks which of the products that share a barcode is meant. */
export function ProductChoice<Product extends { id?: number | string; documentSequenceCode?: string | null; name?: string | null }>(
  props: ProductChoiceProps<Product>,
) {
  // The number shown is the documentSequenceCode or, where that is null or empty, the id: a blank
  // code with id P-2 shows P-2. Without an id the row's place in the list serves as its key.
  const { products, detailOf, onChoose, onDismiss } = props;
  const title = strings('product_choice_title');
  return (
    <Sheet visibility={!!products?.length} onClose={onDismiss} place="centre" label={title} testID="productChoiceLayer" style={styles.card}>
      <AppText kind="title" role="heading" style={styles.title}>
        {title}
      </AppText>
      <AppDivider />
      {products?.map((product, place) => (
        <ListRow key={product.id ?? place} onPress={() => onChoose(product)} testID={`productChoice_${product.id}`} style={styles.row}>
          <AppText kind="choice" tone="secondary">
            {strings('product_choice_id', { id: product.documentSequenceCode || (product.id ?? '') })}
          </AppText>
          <AppText kind="choice">{strings('product_choice_name', { name: product.name ?? '' })}</AppText>
          {detailOf && (
            <AppText kind="detail" tone="secondary">
              {detailOf(product)}
            </AppText>
          )}
        </ListRow>
      ))}
    </Sheet>
  );
}

/**
 * In a parent 400 wide the card is 352 wide; from about 478 on it stays at 420.
 */
const styles = StyleSheet.create({
  card: { width: '88%', maxWidth: 420 },
  title: { padding: dimension.horizontalDefault },
  row: { flexDirection: 'column', alignItems: 'stretch', gap: 2, paddingVertical: dimension.verticalDefault },
});
