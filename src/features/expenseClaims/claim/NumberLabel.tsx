/*
 * Draws a currency and an amount side by side on one baseline.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { currencyFormat } from '@/core/format/money';

/** A large amount behind its currency, which is drawn as it is given. */
export function NumberLabel({ currency, value }: { currency: string; value?: number | null }) {
  return (
    <View style={styles.row} testID="claimTotal">
      <AppText kind="label">{currency}</AppText>
      <AppText kind="display" numberOfLines={1} style={styles.amount}>
        {currencyFormat(value)}
      </AppText>
    </View>
  );
}

/**
 * Row and amount may both shrink, so a long figure is cut to the width there is and doesn't push
 * out its neighbours, such as the buttons of the approval bar.
 */
const styles = StyleSheet.create({
  row: { flexShrink: 1, flexDirection: 'row', alignItems: 'baseline', justifyContent: 'center', gap: 5 },
  amount: { flexShrink: 1 },
});
