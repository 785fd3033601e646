/*
 * Draws one line of an allotment and picks its control from `opens` of the offer: a scan button, a
 * warehouse button or, when `opens` is empty, a counter. The row keeps no quantity of its own: a
 * change goes out through `onAllocated`, and the new number comes back with the next `offer`.
 * Stock and reservation are checked in the counter, while the plan is checked by functions that
 * the caller supplies.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { getValidDecimalInputValues } from '@/component/form/getValidDecimalInputValues';
import { QuantityStepper } from '@/component/form/QuantityStepper';
import { ListRow } from '@/component/list/ListRow';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { getFormattedDecimalVal, roundQuantity } from '@/core/format/quantity';
import { quantityText } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { Offer } from '../data/offers';
import { getWOItemReservedQty, toQuantity } from '../data/quantities';
import { type AllocationResult, type Quantity, WOItemClickType } from '../data/records';

/**
 * The two ways out of a row: the counter reports through `onAllocated`, the scan and warehouse
 * buttons call `onOpen`.
 */
export interface RowActions {
  /** The quantity was changed in the row. */
  onAllocated(result: AllocationResult): void;
  /** Opens the line's batches, serials or warehouses. */
  onOpen(): void;
}

/** What the plan allows; the stock and the reservation bound every row alike. */
interface PlanBounds {
  /**
   * Asked with the whole typed quantity, not with the difference from the earlier one.
   */
  mayType(quantity: number): boolean;
  /**
   * Asked with the quantity that a press on plus would give, after the stock and the reservation
   * have let it through.
   */
  mayRaiseTo(quantity: number): boolean;
}

interface MaterialRowProps {
  offer: Offer;
  /**
   * Null or undefined is shown as 0.
   */
  allotted: Quantity;
  required: Quantity;
  /**
   * Colours the chip and the button. The caller decides what counts as green; the row doesn't
   * compare `allotted` with `required`.
   */
  green: boolean;
  /** Without it the row only tells. */
  control?: RowActions & PlanBounds;
  testID: string;
  /** Stands below the control. */
  children?: ReactNode;
}

/** A material or a substitute: its stock, how much is allotted, and the one control that fits it. */
export function MaterialRow({ offer, allotted, required, green, control, testID, children }: MaterialRowProps) {
  const { material, productData, availableWarehouses, availableQuantity, opens } = offer;
  return (
    <ListRow testID={testID} style={styles.row}>
      <View style={styles.facts}>
        <AppText kind="detail" tone="secondary">
          {material.productCode}
        </AppText>
        <AppText kind="record">{productData?.name}</AppText>
        <AppText kind="detail" tone="secondary">
          {availableWarehouses.length > 1 ? strings('multiple_warehouse') : material.warehouseInventoryData?.[0]?.warehouseName}
        </AppText>
        <Chip colour="green" text={strings('allotment_available', { quantity: quantityText(availableQuantity) })} />
      </View>
      <View style={styles.controls}>
        <Chip colour={green ? 'green' : 'red'} text={`${quantityText(allotted ?? 0)} / ${quantityText(toQuantity(required))}`} testID="allotted" />
        {control && opens === WOItemClickType.SCANNER && (
          <IconButton
            set="material-community"
            name="barcode-scan"
            color={green ? colors.green : colors.invoiceRed}
            label={`${strings('allotment_choose_numbers')}: ${productData?.name ?? material.productCode}`}
            onPress={control.onOpen}
          />
        )}
        {control && opens === WOItemClickType.MULTIPLE_WAREHOUSE && (
          <RowButton text={strings('title_warehouse_arrangement')} green={green} onPress={control.onOpen} />
        )}
        {control && !opens && <Counter offer={offer} {...control} />}
        {children}
      </View>
    </ListRow>
  );
}

const testIDs = { decrease: 'minus-circle', quantity: 'textInputViewQuantity', increase: 'plus-circle' };
/**
 * The step is rounded, formatted and read back as a number, so the bounds are compared with the
 * quantity as it is written.
 */
const stepped = (quantity: number) => Number(getFormattedDecimalVal(roundQuantity(quantity)));

/**
 * Counts on the first warehouse entry alone. A change sends that entry back with its other fields
 * kept and `quantity` replaced.
 */
function Counter({ offer: { material, productData, availableQuantity }, mayType, mayRaiseTo, onAllocated }: { offer: Offer } & RowActions & PlanBounds) {
  const entry = material.warehouseInventoryData?.[0];
  const reserved = getWOItemReservedQty(material, material.productCode, entry?.warehouseCode);
  // A quantity of 0 stays 0; only a missing one leaves the field empty.
  const value = entry?.quantity ?? '';
  return (
    <QuantityStepper
      value={value}
      label={productData?.name}
      placeholder="0.00"
      testIDs={testIDs}
      clean={(typed) => {
        const text = getValidDecimalInputValues(typed, 'decimal-pad', value);
        const quantity = toQuantity(text);
        // Empty text passes, so that the field can be cleared. With 5 in stock, "6" gives
        // undefined. A number below the reservation passes, as typing 12 goes through 1 first, so
        // the caller has to check that bound when it saves.
        return !text.trim() || (quantity <= availableQuantity && mayType(quantity)) ? text : undefined;
      }}
      decrease={(quantity) => {
        const next = stepped(quantity - 1);
        // With 2 reserved, 3 goes down to 2, but 2 would become 1 and gives undefined.
        return next >= reserved ? next : undefined;
      }}
      increase={(quantity) => {
        const next = stepped(quantity + 1);
        // The lower bound matters here too, since a smaller number can have been typed: with 5
        // reserved and 2 in the field, plus would give 3 and is refused.
        return next >= reserved && next <= availableQuantity && mayRaiseTo(next) ? next : undefined;
      }}
      onChange={(quantity) => onAllocated({ selectedItems: [{ ...entry, quantity }] })}
    />
  );
}

export function RowButton({ text, green, onPress }: { text: string; green: boolean; onPress?(): void }) {
  const face = (
    <AppText kind="label" tone={green ? 'primary' : 'inverse'} style={[styles.button, green && styles.green]}>
      {text}
    </AppText>
  );
  // Without a handler the face stands alone as a label that can't be pressed.
  if (!onPress) return face;
  return (
    <Touchable onPress={onPress} style={styles.area}>
      {face}
    </Touchable>
  );
}

/**
 * `green` has to follow `button` in the style list, because the later background wins.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'flex-start', paddingVertical: dimension.verticalDefault },
  facts: { flex: 1, alignItems: 'flex-start', gap: 4 },
  controls: { alignItems: 'flex-end', gap: 6 },
  area: { minHeight: 44, justifyContent: 'center' },
  button: {
    minWidth: 120,
    overflow: 'hidden',
    paddingHorizontal: dimension.horizontalSmall,
    lineHeight: 36,
    textAlign: 'center',
    borderRadius: dimension.border.normal,
    backgroundColor: ApplicationTheme.secondary,
  },
  green: { backgroundColor: colors.green },
});
