import { StyleSheet, View } from 'react-native';
import { ListRow } from '@/component/list/ListRow';
import { AppText } from '@/component/text/AppText';
import { FactLine } from '@/component/text/FactLine';
import { getTenantSelectedDate } from '@/core/format/dates';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import type { JobCard } from '../data/records';
import { StatusChip } from './StatusChip';

function salesOrdersOf({ workOrderSourceDetails }: JobCard) {
  const orders = workOrderSourceDetails?.filter(({ workOrderSource }) => workOrderSource === 'SALES_ORDER') ?? [];
  return orders.flatMap(({ salesOrderSequenceCode }) => salesOrderSequenceCode?.trim() || []).join(', ');
}

export function JobCardsListItem({ card, onOpen }: { card: JobCard; onOpen(card: JobCard): void }) {
  const predecessor = card.dependentOprData?.operationName;
  return (
    <ListRow onPress={() => onOpen(card)} testID={`jobCard_${card.documentSequenceCode}`}>
      <View style={styles.lines}>
        <View style={styles.head}>
          <AppText weight="bold" style={styles.number}>
            {card.documentSequenceCode}
          </AppText>
          <StatusChip status={card.status} />
        </View>
        <FactLine name="Posting Date" value={getTenantSelectedDate(card.jobCardDate)} />
        <FactLine name="Sales Order" value={salesOrdersOf(card) || 'NA'} />
        <FactLine name="Work Order" value={card.workOrderSequenceCode || 'NA'} />
        <FactLine name="BOM Name" value={card.workOrderItemName || 'NA'} />
        {!!predecessor && <FactLine name="Dependant " value={predecessor} />}
        <FactLine name="Operator" value={card.operatorDetails?.operatorName || 'NA'} />
      </View>
    </ListRow>
  );
}

const { dimension } = ThemeConstants;

const styles = StyleSheet.create({
  lines: { flex: 1, gap: dimension.verticalExtraSmall, paddingVertical: dimension.verticalExtraSmall },
  head: { flexDirection: 'row', gap: dimension.horizontalSmall },
  number: { flex: 1 },
});
