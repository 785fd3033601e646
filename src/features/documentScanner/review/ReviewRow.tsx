/*
 * Draws one cell of the review list in one of three shapes: a section's title, a field that was
 * read, or an item line with its links. The cell's type picks the shape, and its status picks
 * colours and links. The row keeps no state; a press only reports the line's index to the screen.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { ScanCell } from '../data/ScanCell';

/**
 * Keyed by the cell's status, where the empty string is a status of its own. The unmapped colour
 * also serves the note on item lines without a product.
 */
const labelColors = { mapped: colors.chipGreenText, unmapped: '#d81b60', '': colors.chipYellowText };

interface ReviewRowProps {
  cell: ScanCell;
  /**
   * The index is the cell's id turned back into a number, which works because item cells get their
   * position in the list as id.
   */
  onSelectProduct(index: number): void;
  /** None where the user may create no products. */
  onAddProduct?(index: number): void;
}

export function ReviewRow({ cell: { id, value, subValue, status, cellType }, onSelectProduct, onAddProduct }: ReviewRowProps) {
  if (cellType === 'HEADER')
    return (
      <AppText role="heading" kind="label" tone="secondary" style={styles.band}>
        {value}
      </AppText>
    );

  // Takes both remaining field types. CELL has its label on the left and the value on the right;
  // any other, such as CELL_TYPE_1, shows the value alone.
  if (cellType !== 'CELL_TYPE_2')
    return (
      <View style={[styles.row, styles.ends, styles.field]}>
        {cellType === 'CELL' && <AppText color={labelColors[status]}>{subValue}</AppText>}
        <AppText style={[styles.value, cellType === 'CELL' && styles.right]}>{value.trim()}</AppText>
      </View>
    );

  // A line with a product offers only to change it. One without carries the note and offers to
  // select a product, or to add one if the screen has passed a handler for that.
  const isMapped = status === 'mapped';
  return (
    <View style={styles.row} testID={`scanItem_${id}`}>
      <AppText kind="detail" weight={isMapped ? 'bold' : 'normal'} style={styles.facts}>
        {value}
      </AppText>
      {!isMapped && (
        <AppText kind="caption" color={labelColors.unmapped}>
          {strings('scan_line_left_out')}
        </AppText>
      )}
      <View style={styles.ends}>
        <Link name={isMapped ? 'change_product' : 'select_product'} onPress={() => onSelectProduct(Number(id))} />
        {!isMapped && onAddProduct && <Link name="add_product" onPress={() => onAddProduct(Number(id))} />}
      </View>
    </View>
  );
}

/**
 * The name is both the key of the text and the test ID, so renaming one changes the other.
 */
function Link({ name, onPress }: { name: 'change_product' | 'select_product' | 'add_product'; onPress(): void }) {
  return (
    <Touchable onPress={onPress} style={styles.link} testID={name}>
      <AppText kind="label" color={colors.blue}>
        {strings(name)}
      </AppText>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  band: { paddingHorizontal: dimension.horizontalDefault, paddingVertical: dimension.verticalDefault, backgroundColor: colors.surface },
  row: { marginHorizontal: dimension.horizontalDefault, borderBottomWidth: dimension.dividerHeight, borderBottomColor: colors.navigationColor },
  ends: { flexDirection: 'row', justifyContent: 'space-between', gap: dimension.horizontalDefault },
  field: { paddingVertical: dimension.verticalDefault },
  value: { flex: 1 },
  right: { textAlign: 'right' },
  facts: { paddingTop: dimension.verticalDefault, lineHeight: 26 },
  link: { minHeight: 44, justifyContent: 'center' },
});
