/*
 * Puts the search field beside the buttons for scanning and closing; typing goes straight to the
 * search it is given, while the two buttons are left to the page.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { ListSearchField } from '@/component/list/ListSearchField';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { ProductSearch } from './ProductPages';

interface ProductSearchBarProps {
  /**
   * Holds the typed text itself, so a text set from outside, such as a scanned code, can show in
   * the field.
   */
  hits: ProductSearch;
  onScan(): void;
  onClose(): void;
}

export function ProductSearchBar({ hits, onScan, onClose }: ProductSearchBarProps) {
  const round = { color: ApplicationTheme.secondary, style: styles.round };
  // Passing `type` as the field's search makes an emptied field clear the hits at once, where
  // other texts wait for the typing to rest.
  return (
    <View style={styles.bar}>
      <ListSearchField list={{ typed: hits.typed, search: hits.type }} placeholder={strings('type_product_name')} autoFocus style={styles.field} />
      <IconButton {...round} name="qr-code-scanner" label={strings('scan_barcode')} onPress={onScan} testID="productListScanAction" />
      <IconButton {...round} name="close" label={strings('icon_close')} onPress={onClose} testID="productListSearchCloseAction" />
    </View>
  );
}

/**
 * The field takes the width that the two buttons leave.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: dimension.horizontalSmall },
  field: { flex: 1, backgroundColor: colors.background },
  round: { borderRadius: 22, backgroundColor: colors.background },
});
