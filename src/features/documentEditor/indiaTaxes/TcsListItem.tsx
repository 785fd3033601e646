/*
 * Shows one TCS rate as a row of a list, with the name of its nature above the tax name and the
 * percentage. It keeps no state, and what a tap does is left to the caller.
 */
import { StyleSheet, View } from 'react-native';
import { getAmountBreakupItem } from '@/component/document/DocumentSummaryItem';
import { ListRow } from '@/component/list/ListRow';
import { AppText } from '@/component/text/AppText';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { TcsRate } from '../data/indiaTaxes';

export function TcsListItem({ rate, onPress }: { rate: TcsRate; onPress(): void }) {
  // The id in the test ID tells rows apart even when their names are alike. A rate whose nature
  // has no name shows a dash, and a missing percentage is shown as 0.
  return (
    <ListRow onPress={onPress} testID={`tcsList_${rate.id}`}>
      <View style={styles.card}>
        <AppText kind="caption" tone="secondary">
          {strings('tcs_row_nature')}
        </AppText>
        <AppText kind="heading" style={styles.nature}>
          {rate.tcsCollectionName ?? '-'}
        </AppText>
        {getAmountBreakupItem(strings('tcs_row_name'), rate.taxName, 'tcsTaxName')}
        {getAmountBreakupItem(strings('tcs_row_rate'), `${withOwnPoint(rate.ratePercentage ?? 0)}%`, 'tcsTaxRate')}
      </View>
    </ListRow>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1, paddingTop: dimension.verticalSmall },
  nature: { marginTop: 2, marginBottom: dimension.verticalExtraSmall },
});
