/*
 * Draws the column titles, carton rows and product rows of the packing screen. The cartons stay
 * with the parent: a carton row sends up a patch, a product row an amount, and the accepted values
 * come back as props. The one thing kept here is the text typed for a product, because an amount
 * alone can not tell "1." from "1".
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { ChoiceMark } from '@/component/form/ChoiceMark';
import { TextInputView } from '@/component/form/TextInputView';
import { AppText, textKinds } from '@/component/text/AppText';
import { toAmount } from '@/core/format/quantity';
import { strings, type TextKey } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { Carton } from '../data/cartons';
import { type PPSDocumentItem, productNumber } from '../data/PickPackShip';

/**
 * The titles also serve as keys, so one row must not name the same title twice.
 */
export function ColumnTitles({ first, others }: { first: TextKey; others: TextKey[] }) {
  return (
    <View style={[styles.row, styles.titles]}>
      <AppText kind="caption" tone="secondary" style={styles.wide}>
        {strings(first)}
      </AppText>
      {others.map((title) => (
        <AppText key={title} kind="caption" tone="secondary" style={styles.column}>
          {strings(title)}
        </AppText>
      ))}
    </View>
  );
}

export function CartonRow({ carton, onChange }: { carton: Carton; onChange(patch: Partial<Carton>): void }) {
  // The test id counts from 0 while sequence numbers start at 1, so the first carton is carton_0.
  const { sequenceId, name, quantity, packed } = carton;
  return (
    <View style={styles.row} testID={`carton_${sequenceId - 1}`}>
      <TextInputView
        value={name}
        onChange={(typed) => onChange({ name: typed })}
        placeholder={strings('carton_name')}
        autoCapitalize="words"
        autoCorrect={false}
        isSingleLine
        wholeTestID="cartonName"
        style={styles.wide}
      />
      <AppText kind="label" style={styles.column} testID="cartonQuantity">
        {quantity}
      </AppText>
      <Touchable
        role="checkbox"
        aria-checked={packed}
        aria-label={`${strings('packed')}: ${name}`}
        onPress={() => onChange({ packed: !packed })}
        testID="packed"
        style={styles.tick}
      >
        <ChoiceMark shape="box" chosen={packed} />
      </Touchable>
    </View>
  );
}

interface PackListProductItemProps {
  productItem: PPSDocumentItem;
  /** What the selected carton holds of it. */
  packedQuantity: number;
  /** What is in no carton yet. */
  remaining: number;
  quantityEditable: boolean;
  callback(item: PPSDocumentItem, quantity: number): void;
}

export function PackListProductItem({ productItem, packedQuantity, remaining, quantityEditable, callback }: PackListProductItemProps) {
  const { productCode, itemName, quantity } = productItem;
  // "2." and "1.0" stay as typed, so that decimals can follow.
  const [typed, setTyped] = useState('');
  // Sends the amount at each keystroke, and the parent may accept less. The field shows the text
  // only while it equals the accepted amount: "1." stays because 1 was accepted, while "7" gives
  // way to 2 if only 2 were there. The screen's key contains the selected carton, so another
  // carton starts with no text; an amount of 0 then shows as an empty field with its hint.
  const onChange = (text: string) => {
    setTyped(text);
    callback(productItem, toAmount(text));
  };
  // What remains is rounded to one decimal, and Number drops a final zero: 28.799999999999997
  // shows as 28.8, and 2.0 as 2. The rounding is for display; the amounts themselves are not
  // changed.
  return (
    <View style={[styles.row, styles.product]} testID={`packItem_${productCode}`}>
      <View style={styles.wide}>
        <AppText kind="label">{productNumber(productItem)}</AppText>
        <AppText kind="caption" tone="secondary" numberOfLines={2}>
          {itemName}
        </AppText>
      </View>
      <AppText kind="label" style={styles.column}>
        {quantity}
      </AppText>
      <AppText kind="label" style={styles.column} testID="remaining">
        {Number(remaining.toFixed(1))}
      </AppText>
      <TextInputView
        value={toAmount(typed) === packedQuantity ? typed : packedQuantity}
        onChange={onChange}
        label={`${strings('in_carton')}: ${itemName}`}
        placeholder={strings('in_carton_hint')}
        keyboardType="decimal-pad"
        editable={quantityEditable}
        hideDivider={!quantityEditable}
        isSingleLine
        wholeTestID="quantity"
        style={styles.input}
        inputFieldStyle={[textKinds.label, styles.centred]}
      />
    </View>
  );
}

/**
 * Titles, amounts, input and tick share this width, so that they stand under each other in all the
 * rows.
 */
const columnWidth = 64;

/**
 * The minimum width of 0 lets the wide cell shrink below the length of its text; otherwise a long
 * name could push the fixed columns out of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  titles: { paddingTop: dimension.verticalSmall },
  product: { paddingVertical: dimension.verticalExtraSmall },
  wide: { flex: 1, minWidth: 0 },
  column: { width: columnWidth, textAlign: 'center' },
  input: { width: columnWidth },
  centred: { textAlign: 'center' },
  tick: { width: columnWidth, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});
