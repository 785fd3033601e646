/*
 * Draws one job card as a row of the list: number and status on top, the facts below, one to a
 * line. A tap anywhere on the row hands the whole card to onOpen. The row keeps no state and works
 * out its texts from the card on each render.
 */
import { StyleSheet, View } from 'react-native';
import { ListRow } from '@/component/list/ListRow';
import { AppText } from '@/component/text/AppText';
import { FactLine } from '@/component/text/FactLine';
import { getDisplayDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { JobCard } from '../data/records';
import { StatusChip } from './StatusChip';

function salesOrdersOf({ workOrderSourceDetails }: JobCard) {
  // A card without source details counts as having no sales orders.
  const orders = workOrderSourceDetails?.filter(({ workOrderSource }) => workOrderSource === 'SALES_ORDER') ?? [];
  // Empty numbers vanish, because flatMap flattens the empty array to nothing. " A1 ", "" and "B2"
  // give "A1, B2". The same number twice is shown twice.
  return orders.flatMap(({ salesOrderSequenceCode }) => salesOrderSequenceCode?.trim() || []).join(', ');
}

export function JobCardsListItem({ card, onOpen }: { card: JobCard; onOpen(card: JobCard): void }) {
  // Without a predecessor's name its line is left out, whereas other empty facts show a
  // placeholder.
  const predecessor = card.dependentOprData?.operationName;
  return (
    <ListRow onPress={() => onOpen(card)} testID={`jobCard_${card.documentSequenceCode}`}>
      <View style={styles.lines}>
        <View style={styles.head}>
          <AppText kind="record" style={styles.number}>
            {card.documentSequenceCode}
          </AppText>
          <StatusChip status={card.status} />
        </View>
        <FactLine name={strings('jc_operation')} value={card.operationName || strings('jc_no_value')} />
        <FactLine name={strings('jc_posting_date')} value={getDisplayDate(card.jobCardDate)} />
        <FactLine name={strings('jc_sales_order')} value={salesOrdersOf(card) || strings('jc_no_value')} />
        <FactLine name={strings('jc_order')} value={card.workOrderSequenceCode || strings('jc_no_value')} />
        <FactLine name={strings('jc_bom_name')} value={card.workOrderItemName || strings('jc_no_value')} />
        {!!predecessor && <FactLine name={strings('jc_dependant')} value={predecessor} />}
        <FactLine name={strings('jc_operator')} value={card.operatorDetails?.operatorName || strings('jc_no_value')} />
      </View>
    </ListRow>
  );
}

const styles = StyleSheet.create({
  lines: { flex: 1, gap: dimension.verticalExtraSmall, paddingVertical: dimension.verticalExtraSmall },
  head: { flexDirection: 'row', gap: dimension.horizontalSmall },
  number: { flex: 1 },
});
