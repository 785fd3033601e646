import { StyleSheet, View } from 'react-native';
import { getAmountBreakupItem } from '@/component/document/DocumentSummaryItem';
import { ListRow } from '@/component/list/ListRow';
import { AppText } from '@/component/text/AppText';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import type { TcsRate } from '../data/indiaTaxes';

export function TcsListItem({ rate, onPress }: { rate: TcsRate; onPress(): void }) {
  return (
    <ListRow onPress={onPress} testID={`tcsList_${rate.id}`}>
      <View style={styles.card}>
        <AppText kind="caption" tone="secondary">
          Nature of Collection
        </AppText>
        <AppText kind="heading" style={styles.nature}>
          {rate.tcsCollectionName ?? '-'}
        </AppText>
        {getAmountBreakupItem('Tax Name', rate.taxName, 'tcsTaxName')}
        {getAmountBreakupItem('Tax Rate', `${rate.ratePercentage ?? 0}%`, 'tcsTaxRate')}
      </View>
    </ListRow>
  );
}

const { dimension } = ThemeConstants;

const styles = StyleSheet.create({
  card: { flex: 1, paddingTop: dimension.verticalSmall },
  nature: { marginTop: 2, marginBottom: dimension.verticalExtraSmall },
});
