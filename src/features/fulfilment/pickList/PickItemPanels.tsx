/*
 * Draws the two panels around the item being picked: its progress at the top, and the quantity
 * entry with the action button at the bottom. The counted quantity belongs to the parent, and the
 * bottom panel keeps only the typed text. Each entry is checked against the cap and then reported
 * as a new item through onItemChange, after which the parent's state flows back into both panels.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WideButton } from '@/component/button/WideButton';
import { QuantityStepper } from '@/component/form/QuantityStepper';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { toAmount } from '@/core/format/quantity';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { alert } from '@/platform/alert';
import { type PPSDocumentItem, productNumber } from '../data/PickPackShip';
import { capOf, cleanPicked } from './pickRules';
import { ItemName, pickStyles } from './pickViews';

/**
 * A status other than the two named ones, a missing one included, is shown as ready to pick.
 */
function StatusChip({ status }: Pick<PPSDocumentItem, 'status'>) {
  if (status === 'PICKED') return <Chip colour="green" text={strings('Picked')} />;
  return status === 'PICKING_IN_PROGRESS' ? (
    <Chip colour="yellow" text={strings('Picking In Progress')} />
  ) : (
    <Chip colour="blue" text={strings('Ready To Pick')} />
  );
}

/**
 * Shows the item as the parent holds it, so each accepted entry below is seen here at once. A
 * quantity not yet picked counts as 0.
 */
export function PickItemTopView({ data }: { data: PPSDocumentItem }) {
  return (
    <View style={styles.panel}>
      <View style={[pageColumn, pickStyles.line]}>
        <View style={pickStyles.item}>
          <ItemName item={data} />
          <View style={pickStyles.line}>
            <AppText kind="label">{`${strings('qty_')}${withOwnPoint(data.quantity)}`}</AppText>
            <Chip colour={data.availableQuantity < data.quantity ? 'red' : 'green'} text={strings('available_count', { count: data.availableQuantity ?? 0 })} />
          </View>
        </View>
        <View style={styles.progress}>
          <AppText kind="display" testID="pickedOfAll">{`${withOwnPoint(data.pickedQuantity ?? 0)}/${withOwnPoint(data.quantity)}`}</AppText>
          <StatusChip status={data.status} />
        </View>
      </View>
    </View>
  );
}

interface BottomProps {
  data: PPSDocumentItem;
  /**
   * Chooses the wording of the button; what the button does is decided by the parent through
   * onAction.
   */
  isManual: boolean;
  /**
   * Gets a copy with the new quantity, never the same object changed in place. PickItemScreen
   * relies on this to see whether anything was entered.
   */
  onItemChange(item: PPSDocumentItem): void;
  onAction(): void;
}

/** Drawn anew for each item that is shown. */
export function PickItemBottomView({ data, isManual, onItemChange, onAction }: BottomProps) {
  // Kept as text, since an unfinished entry such as "1." would lose its point as a number. The
  // initial value is read only on mounting, so the parent has to mount the panel anew for another
  // item; it does so with a key.
  const [text, setText] = useState(String(data.pickedQuantity));
  // The one upper limit, shared by the stepper, its cleaning of typed text and the check below, so
  // that they agree.
  const cap = capOf(data);

  // Both ends of the range are allowed. With a cap of 2, an entry of 2 is kept, while 3 raises the
  // alert and sets both the text and the item to 0, not to the earlier quantity.
  const updatePickedQuantity = (entered: string) => {
    const isValid = toAmount(entered) >= 0 && toAmount(entered) <= cap;
    if (!isValid) alert(strings('alert'), strings('err_picked_qty'));
    setText(isValid ? entered : '0');
    // Reported for a rejected entry as well; otherwise the field would show 0 while the parent
    // still held the old count.
    onItemChange({ ...data, pickedQuantity: isValid ? toAmount(entered) : 0 });
  };

  // Stepping down from 0 yields undefined instead of -1, so there is no lower value to go to. The
  // text, not the number, is given to the stepper, which keeps a half-typed decimal on display.
  return (
    <View style={[styles.panel, styles.bottom]}>
      <View style={styles.content}>
        <View style={pickStyles.line}>
          <View style={pickStyles.item}>
            <AppText kind="heading">{data.itemName}</AppText>
            <AppText kind="detail" tone="secondary" numberOfLines={3}>{`${productNumber(data)} · ${data.documentCode}`}</AppText>
          </View>
          <StatusChip status={data.status} />
        </View>
        <View style={[pickStyles.line, styles.apart]}>
          <AppText>{strings('add_quantity')}</AppText>
          <QuantityStepper
            value={text}
            label={strings('add_quantity')}
            clean={(typed) => cleanPicked(typed, cap)}
            places={2}
            most={cap}
            decrease={(quantity) => (quantity ? quantity - 1 : undefined)}
            onChange={updatePickedQuantity}
          />
        </View>
        <WideButton text={strings(isManual ? 'Done' : 'scan_another')} onPress={onAction} testID="pickAction" />
      </View>
    </View>
  );
}

/**
 * The automatic top margin pushes the entry panel to the bottom of the page, which leaves the
 * middle free for the camera picture.
 */
const styles = StyleSheet.create({
  panel: { padding: dimension.horizontalDefault, backgroundColor: ApplicationTheme.primary },
  progress: { alignItems: 'flex-end', gap: dimension.verticalExtraSmall },
  bottom: { marginTop: 'auto', borderTopWidth: dimension.dividerHeight, borderTopColor: ApplicationTheme.navigationColor },
  content: { ...pageColumn, gap: dimension.verticalDefault },
  apart: { justifyContent: 'space-between' },
});
