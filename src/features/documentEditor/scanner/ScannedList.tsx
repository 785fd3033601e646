/*
 * Shows the scanned lines on a sheet that is either folded at the bottom or drawn over the whole
 * height. The parent owns that state: a tap on the header and a drag both report through
 * `onExpand`, and the new value comes back as `expanded`. The product part of a row is shared with
 * the quantity form.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { DraggedSheet } from '@/component/sheet/DraggedSheet';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { priceWithSymbol } from '@/core/format/money';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';

interface ScannedListProps {
  lines: DocumentLine[];
  symbol: string;
  expanded: boolean;
  onExpand(expanded: boolean): void;
}

/**
 * Exported for the bar, which stands on top of the folded sheet.
 */
export const collapsedHeight = '20%';
/**
 * The order matters: stop 0 is folded and stop 1 is open, and the list below translates `expanded`
 * to and from these positions.
 */
const snapPoints: `${number}%`[] = [collapsedHeight, '100%'];

/** What has been scanned, on a sheet over the camera. */
export function ScannedList({ lines, symbol, expanded, onExpand }: ScannedListProps) {
  const header = (
    <Touchable onPress={() => onExpand(!expanded)} aria-expanded={expanded} style={styles.header} testID="scanListToggle">
      <View style={styles.badge}>
        <Icon name="qr-code-scanner" size={18} color={ApplicationTheme.primary} />
      </View>
      <AppText kind="heading" style={styles.wide}>{`${strings('show_list')} (${lines.length})`}</AppText>
      <Icon name={expanded ? 'expand-more' : 'expand-less'} />
    </Touchable>
  );
  // A line without a quantity counts as 1, as it does when the presenter raises it.
  const row = (line: DocumentLine, index: number) => (
    <ListRow testID={`scannedLine${index}`}>
      <ScannedProduct line={line} symbol={symbol} />
      <AppText kind="detail">{`${strings('quantity_colon')} ${withOwnPoint(line.productQuantity ?? 1)}`}</AppText>
    </ListRow>
  );
  // New lines go in at the front, so the keys count from the end. Of 3 lines the first has key 3;
  // after another scan it stands at index 1 of 4, and 4 - 1 is 3 again. Keys by index would pass
  // each row's identity to its neighbour.
  return (
    <DraggedSheet
      snapPoints={snapPoints}
      stop={expanded ? 1 : 0}
      onStop={(stop) => onExpand(stop === 1)}
      header={header}
      list={{ rows: lines, keyOf: (_, index) => lines.length - index, row }}
      testID="scanList"
    />
  );
}

/**
 * Leaves the quantity out, because the list prints it and the form lets it be typed.
 */
export function ScannedProduct({ line, symbol }: { line: DocumentLine; symbol: string }) {
  return (
    <View style={styles.wide}>
      <AppText kind="label" weight="bold" numberOfLines={2}>
        {line.productName}
      </AppText>
      <AppText kind="detail" tone="secondary">{`${strings('unit_price_colon')} ${priceWithSymbol(line.unitPrice, symbol)}`}</AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    ...pageColumn,
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: dimension.horizontalSmall,
    paddingHorizontal: dimension.horizontalDefault,
  },
  badge: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center', borderRadius: 16, backgroundColor: ApplicationTheme.secondary },
  wide: { flex: 1 },
});
