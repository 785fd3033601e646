/*
 * Lays job cards out as a board with one column per status, in the order of jobCardStatusOrder.
 * The columns are worked out from jobList on each render, and no card is kept here. A drop
 * therefore only reports the card with its new status; it stays in the new column once the caller
 * passes a list that says so.
 */
import { StyleSheet, View } from 'react-native';
import { Board } from '@/component/list/Board';
import { AppText } from '@/component/text/AppText';
import { getDisplayDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { JobCard } from '../data/records';
import { getStatusColorStyle, isClosed, jobCardStatuses, jobCardStatusOrder } from '../data/statuses';
import { StatusChip } from './StatusChip';

interface TabletKanbanViewProps {
  jobList: JobCard[];
  /** Cards can be picked up. */
  editable: boolean;
  clickListener(card: JobCard): void;
  /**
   * Gets a copy of the card that already carries the new status; the card in jobList is left as it
   * was.
   */
  onChangeStatus(card: JobCard): void;
}

const drawCard = (card: JobCard) => <BoardCard card={card} />;

export function TabletKanbanView({ jobList, editable, clickListener, onChangeStatus }: TabletKanbanViewProps) {
  // A status without cards still gets its column, with empty rows. A card whose status is not in
  // jobCardStatusOrder passes no filter and so shows in no column.
  const columns = jobCardStatusOrder.map((status) => ({
    id: status,
    rows: jobList.filter((card) => card.status === status),
    testID: `jobColumn_${status}`,
    header: (
      <AppText kind="label" weight="bold" role="heading" numberOfLines={1} style={[styles.header, getStatusColorStyle(status)]}>
        {strings(jobCardStatuses[status].heading)}
      </AppText>
    ),
  }));
  // A closed card can be pressed but not picked up, even when editable is true.
  return (
    <Board
      columns={columns}
      keyOf={({ id }) => id}
      testIDOf={(card) => `jobCard_${card.documentSequenceCode}`}
      card={drawCard}
      canDrag={({ status }) => editable && !isClosed(status)}
      onPress={clickListener}
      onDrop={(card, status) => onChangeStatus({ ...card, status })}
    />
  );
}

function BoardCard({ card }: { card: JobCard }) {
  // A missing or empty value still gets its row, filled with the jc_no_value text, so the cards
  // keep the same six facts in the same order.
  const facts = [
    ['jc_operation', card.operationName],
    ['jc_due_date', getDisplayDate(card.deliveryDate)],
    ['jc_sales_order', card.salesOrderSequenceCode],
    ['jc_order', card.workOrderSequenceCode],
    ['jc_bom_number', card.workOrderItemName],
    ['jc_operator', card.operatorDetails?.operatorName],
  ] as const;
  return (
    <View style={styles.card}>
      <AppText kind="record">{card.documentSequenceCode}</AppText>
      <StatusChip status={card.status} />
      {facts.map(([name, value]) => (
        <View key={name} style={styles.fact}>
          <AppText kind="caption" tone="secondary">
            {`${strings(name)}: `}
          </AppText>
          <AppText kind="caption" style={styles.value}>
            {value || strings('jc_no_value')}
          </AppText>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexShrink: 0, paddingVertical: dimension.horizontalSmall, paddingHorizontal: 2, textAlign: 'center', color: colors.white },
  card: {
    gap: dimension.verticalExtraSmall,
    padding: dimension.horizontalSmall,
    borderRadius: dimension.border.normal,
    borderWidth: 1,
    borderColor: colors.grey7,
    backgroundColor: colors.white,
  },
  // In a narrow column the value takes a line of its own.
  fact: { flexDirection: 'row', flexWrap: 'wrap' },
  value: { flexGrow: 1, flexShrink: 1, textAlign: 'right' },
});
