/*
 * Draws an item's name above its product number and document code, and a bar of two buttons that
 * hands each press straight to its caller. Nothing here holds state or checks input, so whether a
 * save makes sense is for the caller to decide.
 */
import { StyleSheet, View } from 'react-native';
import { WideButton } from '@/component/button/WideButton';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { type PPSDocumentItem, productNumber } from '../data/PickPackShip';

// What the screens of a pick list share.

export function ItemName({ item }: { item: PPSDocumentItem }) {
  // The fragment makes both texts direct children of the caller's container, so their spacing
  // comes from there. Empty parts are dropped before joining: without a product number, the code
  // D1 reads "D1", with no stray dot.
  return (
    <>
      <AppText kind="record">{item.itemName}</AppText>
      <AppText kind="detail" tone="secondary" numberOfLines={3}>
        {[productNumber(item), item.documentCode].filter(Boolean).join(' · ')}
      </AppText>
    </>
  );
}

export function SaveOrCancel({ onSave, onCancel }: { onSave(): void; onCancel(): void }) {
  return (
    <View style={styles.buttons}>
      <WideButton outlined text={strings('cancel')} onPress={onCancel} testID="cancel" style={styles.button} />
      <WideButton text={strings('save')} onPress={onSave} testID="save" style={styles.button} />
    </View>
  );
}

export const pickStyles = StyleSheet.create({
  head: { ...pageColumn, paddingHorizontal: dimension.horizontalDefault, paddingVertical: dimension.verticalSmall },
  row: { paddingVertical: dimension.verticalDefault },
  /** The wide left part of a row. */
  item: { flex: 1, alignItems: 'flex-start', gap: dimension.verticalExtraSmall },
  line: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall },
});

/**
 * The buttons share the width equally through `flex: 1`. On a wide screen each stops at 320 and
 * the pair stays centred.
 */
const styles = StyleSheet.create({
  buttons: {
    ...pageColumn,
    flexDirection: 'row',
    justifyContent: 'center',
    gap: dimension.horizontalDefault,
    padding: dimension.horizontalDefault,
    borderTopWidth: dimension.dividerHeight,
    borderTopColor: ApplicationTheme.navigationColor,
  },
  button: { flex: 1, maxWidth: 320 },
});
