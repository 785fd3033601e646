/*
 * Draws one row of the work order list: a round indicator of how far the materials are allotted,
 * then number, date, product and status. The indicator compares the two totals from
 * getWOQuantityDetails and picks its look from the table of indicators. The position serves only
 * to make the test ids unique per row.
 */
import { StyleSheet, View } from 'react-native';
import { ListRow } from '@/component/list/ListRow';
import { AppText } from '@/component/text/AppText';
import { getDisplayDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { getWOQuantityDetails } from '../data/quantities';
import type { WorkOrder } from '../data/records';
import { getWorkOrderStatusContainerStyle, workOrderStatusOf } from '../data/statuses';

/**
 * The keys are what allocationOf returns and also begin the test ids. The width is a fixed step,
 * not the true share: 1 of 10 and 9 of 10 both fill half the circle.
 */
const indicators = {
  unallocated: { label: 'wo_unallocated', width: 0, borderColor: ApplicationTheme.navigationColor },
  partialAllocated: { label: 'wo_partly_allocated', width: '50%', borderColor: ApplicationTheme.secondary },
  allocated: { label: 'wo_allocated', width: '100%', borderColor: ApplicationTheme.secondary },
} as const;

/**
 * With 10 required, 0 gives unallocated, 4 partialAllocated, 10 allocated, and 12 undefined, as
 * more than the need has no indicator.
 */
function allocationOf(workOrder: WorkOrder) {
  const { totalAllocatedQuantity: allocated, totalRequiredQuantity: required } = getWOQuantityDetails(workOrder);
  // Comes first so that a work order that requires nothing and has nothing allotted counts as
  // unallocated, not as allocated through 0 === 0.
  if (allocated <= 0) return 'unallocated';
  if (allocated < required) return 'partialAllocated';
  return allocated === required ? 'allocated' : undefined;
}

function Indicator({ workOrder, position }: { workOrder: WorkOrder; position: number }) {
  const allocation = allocationOf(workOrder);
  // An empty box of the same size keeps the texts in line with those of the other rows.
  if (!allocation) return <View style={styles.room} />;
  const { label, width, borderColor } = indicators[allocation];
  return (
    <View role="img" aria-label={strings(label)} style={[styles.room, styles.circle, { borderColor }]} testID={`${allocation}${position}`}>
      <View style={[styles.filling, { width }]} />
    </View>
  );
}

export function WorkOrdersListItem({ workOrder, position, onPress }: { workOrder: WorkOrder; position: number; onPress(): void }) {
  const { documentSequenceCode, deliveryDate, productName, status } = workOrder;
  return (
    <ListRow onPress={onPress} testID="WorkOrdersListItem">
      <Indicator workOrder={workOrder} position={position} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <AppText kind="record" style={styles.grown} testID={`documentSequenceCode${position}`}>
            {documentSequenceCode}
          </AppText>
          <AppText kind="detail" tone="secondary" testID={`deliveryDate${position}`}>
            {getDisplayDate(deliveryDate)}
          </AppText>
        </View>
        <View style={styles.line}>
          <AppText kind="detail" tone="secondary" numberOfLines={2} style={styles.grown} testID={`productName${position}`}>
            {productName}
          </AppText>
          <View style={getWorkOrderStatusContainerStyle(status)}>
            <AppText kind="caption" testID={`status${position}`}>
              {strings(workOrderStatusOf(status).text)}
            </AppText>
          </View>
        </View>
      </View>
    </ListRow>
  );
}

/**
 * A radius of 10 on a box of 20 makes the circle, and overflow hidden cuts the square filling to
 * its shape.
 */
const styles = StyleSheet.create({
  room: { width: 20, height: 20 },
  circle: { borderRadius: 10, borderWidth: 2, overflow: 'hidden' },
  filling: { flex: 1, backgroundColor: ApplicationTheme.secondary },
  texts: { flex: 1, gap: dimension.verticalExtraSmall, paddingVertical: dimension.verticalExtraSmall },
  line: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall },
  grown: { flex: 1 },
});
