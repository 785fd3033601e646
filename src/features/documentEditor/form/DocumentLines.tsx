/*
 * Lays out the document form as one scrolling list, with the fields above the lines as its header
 * and everything after them as its footer. On wide screens the totals move to a column of their
 * own beside the list. Each line is a memoised row that can be swiped to reveal a delete button
 * and tapped to be opened. Rows keep no data: taps and deletions go up through the two callbacks,
 * and the changed lines come back as props. The row for adding a line is exported separately and
 * comes in through `add`.
 */
import { memo, type ReactElement } from 'react';
import { FlatList, type ScrollViewProps, StyleSheet, useWindowDimensions, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { useOwnKeyboardRoom } from '@/component/frame/KeyboardRoom';
import { SwipeRow } from '@/component/list/SwipeRow';
import { Icon } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { ScrollAboveKeyboard } from '@/platform/keyboard';
import { DocumentItem, type LineLook } from './DocumentItem';
import { getDocumentItemKey } from './viewProviders';

/**
 * What every row gets unchanged. `DocumentLines` collects these props with a rest parameter and
 * spreads them into each row.
 */
interface RowProps extends LineLook {
  /** Both stay the same functions, or every line is drawn again at each key. */
  onSelectItem(line: DocumentLine): void;
  onRemoveItem(line: DocumentLine): void;
}

interface DocumentLinesProps extends RowProps {
  documentItems: DocumentLine[];
  /**
   * Asked for each line while the list draws. The row receives only the resulting boolean, so this
   * function may change at each render without redrawing the rows.
   */
  mayRemove(line: DocumentLine): boolean;
  above: ReactElement;
  /** Where one is after adding a line: under the last one. */
  add: ReactElement | false;
  /** Under the lines, or beside them and always in view where there is room. */
  totals: ReactElement;
  below: ReactElement;
  testID: string;
}

/**
 * The comparison includes the limit: a window 840 wide has the side column, one of 839 has the
 * totals in the footer.
 */
const twoColumnsFrom = 840;

/**
 * Stands outside the component so that the list is given the same function at each render.
 */
const keyboardScroll = (scroll: ScrollViewProps) => <ScrollAboveKeyboard {...scroll} />;

/** The whole page is the list of the lines, so that a long document draws only those in view. */
export function DocumentLines({ documentItems, mayRemove, above, add, totals, below, testID, ...row }: DocumentLinesProps) {
  // Follows the window, so turning or resizing the device can switch the layout. The totals then
  // move to another parent and are mounted anew, which loses any state held inside them. What the
  // user types there has to live above this component.
  const isWide = useWindowDimensions().width >= twoColumnsFrom;
  useOwnKeyboardRoom();
  // A window of 3 keeps about one screen of rows above and one below the visible part; rows
  // further away are unmounted, so nothing may be stored in them. Taps that a child handles work
  // while the keyboard is open, in the list and in the side column alike.
  return (
    <View style={styles.columns}>
      <FlatList
        data={documentItems}
        keyExtractor={(line) => String(getDocumentItemKey(line))}
        renderItem={({ item }) => <LineRow item={item} removable={mayRemove(item)} {...row} />}
        ListHeaderComponent={above}
        ListFooterComponent={
          <>
            {add}
            {!isWide && totals}
            {below}
          </>
        }
        renderScrollComponent={keyboardScroll}
        style={styles.main}
        initialNumToRender={6}
        maxToRenderPerBatch={4}
        windowSize={3}
        removeClippedSubviews={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.page}
        testID={testID}
      />
      {isWide && (
        <View style={styles.side}>
          <ScrollAboveKeyboard keyboardShouldPersistTaps="handled" contentContainerStyle={styles.totals}>
            {totals}
          </ScrollAboveKeyboard>
        </View>
      )}
    </View>
  );
}

/**
 * `renderItem` is a new function at each render, so this memo is what spares the unchanged rows.
 * It compares props one by one and by identity: a changed line must be a new object, as one
 * altered in place would keep its old picture.
 */
const LineRow = memo(function LineRow({ item, removable, onSelectItem, onRemoveItem, ...look }: RowProps & { item: DocumentLine; removable: boolean }) {
  // A function rather than an element, because `SwipeRow` takes what lies under the row in that
  // form. Making it anew here is harmless to the memo, since it is created inside the row.
  const deleteButton = () => (
    <Touchable onPress={() => onRemoveItem(item)} aria-label={strings('delete')} style={styles.delete} testID="deleteButtonAction">
      <Icon name="delete" color={colors.white} />
    </Touchable>
  );
  // A line that may not be removed can still be tapped and opened; only the swipe is switched off.
  return (
    <SwipeRow enabled={removable} hidden={deleteButton}>
      <DocumentItem item={item} onClick={() => onSelectItem(item)} {...look} />
    </SwipeRow>
  );
});

/**
 * Without `onScanItem` the scan button is left out. Both callbacks are wrapped so that the press
 * event does not reach them as an argument.
 */
export function AddItemRow({ displayText, onAddItem, onScanItem }: { displayText: string; onAddItem(): void; onScanItem?(): void }) {
  return (
    <View style={styles.addRow}>
      <Touchable onPress={() => onAddItem()} style={styles.add} testID="addItemButtonAction">
        <Icon name="add-circle" color={ApplicationTheme.secondary} />
        <AppText kind="label" tone="brand" style={styles.addText}>
          {displayText}
        </AppText>
      </Touchable>
      {onScanItem && (
        <IconButton
          name="barcode-scan"
          set="material-community"
          size={22}
          color={colors.white}
          label={strings('scan_barcode')}
          onPress={() => onScanItem()}
          style={styles.scan}
          testID="scanItemButtonAction"
        />
      )}
    </View>
  );
}

/**
 * `main` takes the width that is left after the fixed 360 of `side`: in a window 1000 wide the
 * list gets 640. The scan button is round because its radius of 21 is half of its size of 42.
 */
const styles = StyleSheet.create({
  columns: { flex: 1, flexDirection: 'row' },
  main: { flex: 1 },
  side: { width: 360, borderLeftWidth: dimension.verticalExtraSmall, borderLeftColor: colors.navigationColor },
  totals: { paddingVertical: dimension.verticalSmall },
  page: { ...pageColumn, paddingBottom: dimension.verticalExtraLarge },
  delete: {
    flex: 1,
    width: 84,
    margin: dimension.padding,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: dimension.border.normal,
    backgroundColor: colors.red,
  },
  addRow: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: dimension.horizontalDefault,
    marginVertical: dimension.verticalDefault,
    borderWidth: 1,
    borderRadius: dimension.border.normal,
    borderColor: colors.grey4,
  },
  add: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, minHeight: 54, paddingHorizontal: dimension.verticalDefault },
  addText: { flex: 1 },
  scan: { width: 42, height: 42, minWidth: 42, minHeight: 42, marginRight: 6, borderRadius: 21, backgroundColor: ApplicationTheme.secondary },
});
