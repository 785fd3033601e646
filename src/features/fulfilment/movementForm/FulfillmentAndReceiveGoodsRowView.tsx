/*
 * Draws one line of a goods form: the product on the left, the control for its quantity on the
 * right. That control takes one of three shapes, chosen in `Quantity`: a settled figure, a scan
 * button or a box to type in. The line and the movement come in through the props and every tap or
 * entry goes out through `actions`, so the quantity itself lives with the caller. Only the text of
 * the box is kept here.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TextButton } from '@/component/button/TextButton';
import { Touchable } from '@/component/button/Touchable';
import { QuantityStepper } from '@/component/form/QuantityStepper';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { calculateAssignedQty, isValidAdvancedTracking } from '@/features/product/data/tracking';
import type { Movement } from '../data/goodsEntry';
import {
  cleanQuantity,
  enteredOf,
  type GoodsLine,
  goesByEntries,
  inBothUnits,
  isStocked,
  isTracked,
  noQuantity,
  shownPending,
  toHundredths,
  typedQuantity,
} from '../data/goodsLine';
import type { LineActions } from './lineActions';

interface RowProps {
  /**
   * The row is memoised and props are compared by identity, so a changed line must arrive as a new
   * object. One altered in place would leave the row as it was drawn.
   */
  line: GoodsLine;
  /** All lines of its product together ask for more than there is. */
  isShort: boolean;
  /**
   * Its `isDropShip` hides the required quantity and turns the entry into a plain figure.
   */
  movement: Movement;
  /**
   * Must stay the same object from one draw to the next, or every row is drawn again on each
   * change.
   */
  actions: LineActions;
}

/** One line, and how much of it moves. A change of one row leaves the others undrawn, in browsers too. */
export const FulfillmentAndReceiveGoodsRowView = memo(function Row(props: RowProps) {
  const { line, movement, actions } = props;
  const unit = line.documentUOMSchemaDefinition?.name;
  // Serials and batches are assigned in base units.
  const required = goesByEntries(line, movement) ? inBothUnits(line.pendingQuantity, line.documentUOMSchemaDefinition) : withOwnPoint(shownPending(line));
  // `isShort` is about the product and not the line, so two lines of the same assembled product
  // both offer the build, even if the stock would do for one of them.
  const canBuild = line.productType === 'BILL_OF_MATERIALS' && props.isShort;
  return (
    <ListRow style={styles.row} testID={`fulfilmentLine_${line.documentItemCode}`}>
      <View style={styles.product}>
        <AppText kind="record">{unit ? `${line.productName} (\u00a0${unit}\u00a0)` : line.productName}</AppText>
        {!!line.productDescription && (
          <AppText kind="caption" tone="secondary" numberOfLines={2}>
            {line.productDescription}
          </AppText>
        )}
        {!movement.isDropShip && <Chip text={`${strings('required_colon')}${required}`} colour="blue" testID="required" />}
        {canBuild && <TextButton icon="build" text={strings('build')} onPress={() => actions.onAssembleClicked(line)} testID="build" />}
      </View>
      <View style={styles.quantity}>
        <Quantity {...props} />
        {isStocked(line) && !isTracked(line) && (
          <Touchable onPress={() => actions.onSplitClicked(line)} style={styles.link} testID="split">
            <AppText kind="caption" weight="semiBold" tone={line.warehouseInventoryData ? 'success' : 'brand'}>
              {strings('title_warehouse_arrangement')}
            </AppText>
          </Touchable>
        )}
      </View>
    </ListRow>
  );
});

/**
 * The order of the checks matters. A drop shipment or a split comes first, so a tracked line in a
 * drop shipment shows its figure and no scan button. What remains is tracked, and scanned, or
 * untracked, and typed.
 */
function Quantity(props: RowProps) {
  const { line, movement, actions } = props;
  if (movement.isDropShip || line.warehouseInventoryData) {
    return (
      <View style={styles.settled}>
        <AppText kind="heading" testID="quantity">
          {withOwnPoint(toHundredths(enteredOf(line, movement)))}
        </AppText>
        {!movement.isDropShip && (
          <AppText kind="caption" tone="secondary">
            {strings('multiple_warehouse')}
          </AppText>
        )}
      </View>
    );
  }
  // When the pending quantity falls from 4 to 2, the key changes and React mounts a new box, which
  // starts from the quantity as entered now. With a constant key the old text would stay.
  if (!isTracked(line)) return <QuantityBox key={shownPending(line)} {...props} />;

  // After goods have moved elsewhere it can be more than is still pending.
  const assigned = calculateAssignedQty(line.advancedTrackingMetaData);
  // The colour follows the validity and the text the count, so a line can read as assigned and
  // still be marked as an error.
  const color = isValidAdvancedTracking(line) ? colors.green : ApplicationTheme.error;
  return (
    <Touchable onPress={() => actions.onNavigateAdvancedTracking(line)} style={[styles.scan, { borderColor: color }]} testID="scan">
      <Icon set="material-community" name="barcode-scan" size={22} color={color} />
      <AppText kind="label" color={color}>
        {assigned ? strings('units_assigned', { count: toHundredths(assigned) }) : strings('scan')}
      </AppText>
    </Touchable>
  );
}

/** Keeps what is half typed, such as "2.". Its `key` is what is pending, since the entered quantity may be lowered with that. */
function QuantityBox({ line, movement, actions }: RowProps) {
  const entered = enteredOf(line, movement);
  // `noQuantity` gives an empty box, which keeps "nothing entered" apart from an entered 0. The
  // initial value counts only on mounting.
  const [commitQty, setCommitQty] = useState(entered === noQuantity ? '' : String(toHundredths(entered)));
  // The text is kept exactly as typed while the line gets the quantity read from it. Writing that
  // quantity back into the box would drop the point of "2." before its decimals are typed.
  const take = (text: string) => {
    setCommitQty(text);
    actions.change(line, typedQuantity(line, movement, text));
  };
  // Stepping down ends above zero: 1.5 gives 0.5, but 1 gives no next value. With 4 pending, 3
  // steps up to 4, and 4 gives none.
  return (
    <QuantityStepper
      value={commitQty}
      label={line.productName}
      clean={cleanQuantity}
      places={2}
      onChange={take}
      decrease={(quantity) => (quantity > 1 ? quantity - 1 : undefined)}
      increase={(quantity) => (quantity === shownPending(line) ? undefined : quantity + 1)}
    />
  );
}

/**
 * Fixes the width of the right column, while the product takes what is left. It is exported, so a
 * change also reaches whatever lines up with it.
 */
export const quantityColumn = 148;

const styles = StyleSheet.create({
  row: { alignItems: 'flex-start', paddingTop: dimension.verticalDefault },
  product: { flex: 1, alignItems: 'flex-start', gap: dimension.verticalExtraSmall, paddingBottom: dimension.verticalExtraSmall },
  quantity: { width: quantityColumn, alignItems: 'center' },
  link: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, minHeight: 40 },
  settled: { minHeight: 46, alignItems: 'center', justifyContent: 'center' },
  scan: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: dimension.horizontalSmall,
    minHeight: 46,
    borderWidth: 1,
    borderRadius: dimension.border.normal,
  },
});
