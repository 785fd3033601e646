/*
 * Fits a list of rows with a `value` into the shared `SelectionSheet`: it fixes the height and the
 * check boxes, and chooses what stands there when no rows do. Ticks and taps are the sheet's
 * business; its results go on to the `delegate`. The owner controls `visibility`.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { BottomSheetState, type ValueOf } from '@/core/constants/AppModules';
import { strings, type TextKey } from '@/core/localisation/strings';
import { colors, dimension, fontSizes } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';
import { FilterSelectionMode, type SelectableRow, SelectionSheet } from './SelectionSheet';

/**
 * Passed on so that callers can take the mode from the same module as the view.
 */
export { FilterSelectionMode };

export interface FilterSelectionListData extends SelectableRow {
  /**
   * Serves as the row's label and as part of its test identifiers, so rows with equal values can't
   * be told apart by those.
   */
  value: string;
}

/**
 * Generic in the row, so `onDoneClicked` hands back the caller's own type with any further fields.
 */
interface FilterSelectionViewProps<Row extends FilterSelectionListData> {
  visibility: boolean;
  titleText: string;
  /** Label of the button that ends a choice of several. */
  actionButtonText?: string;
  listData: Row[];
  /** Stands in place of rows that have not arrived. */
  awaited?: ReactNode;
  selectionMode: FilterSelectionMode;
  /**
   * Affects only the text for an empty list, not which rows are shown.
   */
  filterType?: ValueOf<typeof BottomSheetState>;
  delegate: {
    /** The row that was tapped, or the ticked ones in the list's order. */
    onDoneClicked(rows: Row[]): void;
    /**
     * May be left out; closing the sheet then tells nobody.
     */
    onFilterPickerClosed?(): void;
  };
}

/**
 * Partial on purpose: a type without an entry gets the general text.
 */
const emptyTexts: { [Type in ValueOf<typeof BottomSheetState>]?: TextKey } = {
  [BottomSheetState.TAGS]: 'no_tags_found',
  [BottomSheetState.DEAL]: 'no_deals_found',
  [BottomSheetState.PERSON]: 'no_persons_found',
  [BottomSheetState.ORGANISATION]: 'no_organizations_found',
  [BottomSheetState.USER]: 'no_users_found',
};

/** A low sheet from which one row or several are chosen. */
export function FilterSelectionView<Row extends FilterSelectionListData>(props: FilterSelectionViewProps<Row>) {
  const { visibility, titleText, actionButtonText, listData, awaited, selectionMode, filterType, delegate } = props;
  // `TAGS` gives the text of `no_tags_found`; no type, or one that isn't in the table, gives that
  // of `no_information_found`. `INVISIBLE` is handled first, since it would otherwise fall through
  // to the general text too.
  const emptyText = filterType === BottomSheetState.INVISIBLE ? '' : strings((filterType && emptyTexts[filterType]) || 'no_information_found');
  // `awaited` goes before the empty text, so a list that is still loading isn't called empty. The
  // delegate's methods are called through arrows, which keeps their `this`.
  return (
    <SelectionSheet
      visibility={visibility}
      title={titleText}
      titleStyle={styles.text}
      actionText={actionButtonText}
      rows={listData}
      text={({ value }) => value}
      textStyle={styles.text}
      checkBox={{ size: 24, ticked: colors.black, unticked: colors.black }}
      selectionMode={selectionMode}
      empty={
        awaited ?? (
          <AppText kind="heading" style={styles.empty}>
            {emptyText}
          </AppText>
        )
      }
      height={250}
      onDone={(rows) => delegate.onDoneClicked(rows)}
      onClose={() => delegate.onFilterPickerClosed?.()}
      testIDs={{
        layer: 'rootViewTouchable',
        title: 'filterTitleText',
        action: 'doneButtonTouchable',
        list: 'filterList',
        row: ({ value }) => ({ touchable: `filterItemTouchable_${value}`, checkBox: `filterItemCheckBoxView_${value}`, text: `filterItemValueText_${value}` }),
      }}
    />
  );
}

const styles = StyleSheet.create({
  text: { fontSize: fontSizes.medium },
  empty: { marginVertical: dimension.horizontalDefault, textAlign: 'center' },
});
