/*
 * Shows a sheet with a heading above the list of taxes. It keeps the properties that concern the
 * sheet and passes the rest on to `TaxListView`, which reports the taps. Choosing a tax therefore
 * does not hide the sheet by itself; the owner does so through `visibility`.
 */
import { StyleSheet, useWindowDimensions } from 'react-native';
import { AppDivider } from '@/component/frame/AppDivider';
import { Sheet } from '@/component/sheet/Sheet';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import { TaxListView, type TaxListViewProps, type TaxRow } from './TaxListView';

interface TaxListPopupProps<Row extends TaxRow> extends TaxListViewProps<Row> {
  visibility: boolean;
  isSell?: boolean;
  /** The tax serves sales and purchases alike. */
  isBoth?: boolean;
  onPickerClosed(): void;
}

/** The sheet from which a tax is chosen. */
export function TaxListPopup<Row extends TaxRow>({ visibility, isSell, isBoth, onPickerClosed, ...list }: TaxListPopupProps<Row>) {
  // The sheet takes two fifths of the window but at least 240: a height of 800 gives 320, while
  // 500 would give 200 and is raised to 240.
  const { height } = useWindowDimensions();
  // `isBoth` outweighs `isSell`, and with neither set the heading is that of a purchase tax.
  const title = strings(isBoth ? 'Select Tax' : isSell ? 'sales_tax' : 'purchase_tax');
  return (
    <Sheet visibility={visibility} onClose={onPickerClosed} label={title} style={{ height: Math.max(height * 0.4, 240) }} testID="taxListCancelOutsideAction">
      <AppText kind="heading" role="heading" style={styles.title}>
        {title}
      </AppText>
      <AppDivider />
      <TaxListView {...list} />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  title: { padding: dimension.verticalDefault, textAlign: 'center' },
});
