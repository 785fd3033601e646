/*
 * Lays out money figures as rows, with the title on one side and the formatted amount on the
 * other.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { type Amount, convertCurrency } from '@/core/format/money';
import { dimension } from '@/core/theme/ThemeConstants';

/**
 * The title is also the React key of its row, so it has to be unique across the lines and the
 * totals together.
 */
type Line = [title: string, amount: Amount];

/** Amounts by their names, and below them the totals in bold. */
export function AmountLines({ lines, totals }: { lines: Line[]; totals: Line[] }) {
  return (
    <View style={styles.lines}>
      {[...lines, ...totals].map(([title, amount], place) => {
        // Both arrays are drawn as one, so only the place tells them apart: with 4 lines, places 0
        // to 3 are plain and places from 4 on are totals.
        const isTotal = place >= lines.length;
        return (
          <View key={title} style={styles.line}>
            <AppText kind={isTotal ? 'label' : 'detail'} tone={isTotal ? 'primary' : 'secondary'}>
              {title}
            </AppText>
            <AppText kind={isTotal ? 'label' : 'detail'}>{convertCurrency(amount)}</AppText>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  lines: { gap: 6, marginTop: dimension.verticalSmall },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: dimension.horizontalDefault },
});
