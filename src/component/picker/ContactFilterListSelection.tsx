import type { ReactNode } from 'react';
import { Platform, StyleSheet, useWindowDimensions } from 'react-native';
import { renderIconView } from '@/component/picture/renderIconView';
import { colors, fontSizes } from '@/core/theme/ThemeConstants';
import { FilterSelectionMode, type SelectableRow, SelectionSheet } from './SelectionSheet';

export { FilterSelectionMode };

export interface ContactFilterListData extends SelectableRow {
  title: string;
  /** Colour of the dot before titles that have no icon of their own. */
  iconColor?: string;
  /** By which the icon is found, where that isn't the title; "All" has none. */
  iconName?: string;
}

interface ContactFilterListSelectionProps<Row extends ContactFilterListData> {
  visibility: boolean;
  title: string;
  /** Label of the button that ends a choice of several. */
  actionText?: string;
  dataSource: Row[];
  /** Stands in place of rows that have not arrived. */
  awaited?: ReactNode;
  selectionMode: FilterSelectionMode;
  delegate: {
    /** The row that was tapped, or the ticked ones in the list's order. */
    onDoneClicked(rows: Row[]): void;
    onFilterPickerClosed(): void;
  };
}

/** Room for a text and its button. */
const awaitedHeight = 180;

/** A sheet as high as its rows, each with the icon of its label, from which one or several are chosen. */
export function ContactFilterListSelection<Row extends ContactFilterListData>(props: ContactFilterListSelectionProps<Row>) {
  const { visibility, title, actionText, dataSource, awaited, selectionMode, delegate } = props;
  const { height } = useWindowDimensions();
  return (
    <SelectionSheet
      visibility={visibility}
      title={title}
      titleStyle={styles.text}
      actionText={actionText}
      rows={dataSource}
      text={(row) => row.title}
      textStyle={styles.text}
      icon={(row) => renderIconView(row.iconName ?? row.title, row.iconColor ?? colors.grey3, 20)}
      checkBox={{ size: 20, ticked: 'rgb(46, 121, 247)', unticked: 'rgb(196,196,196)' }}
      selectionMode={selectionMode}
      empty={awaited}
      // A strip stays free for the tap that closes it: an iPhone has no other way out.
      height={Math.min(height * 0.85, (awaited ? awaitedHeight : dataSource.length * 55) + (Platform.OS === 'ios' ? 100 : 70))}
      showsScrollIndicator
      onDone={(rows) => delegate.onDoneClicked(rows)}
      onClose={() => delegate.onFilterPickerClosed()}
      testIDs={{
        layer: 'contactFilterPickerClosedTouchable',
        title: 'contactFilterTitleText',
        action: 'contactFilterDoneTextTouchable',
        actionText: 'contactFilterActionText',
        list: 'contactFilterList',
        row: (_, place) => ({
          touchable: `contactFilterItemSelectTouchable${place}`,
          checkBox: `contactFilterCheckBoxView${place}`,
          icon: `contactFilterIconView${place}`,
          text: `contactFilterItemText${place}`,
        }),
      }}
    />
  );
}

const styles = StyleSheet.create({
  text: { fontSize: fontSizes.regular },
});
