/*
 * Draws the contents of a leave type's row and the strip from which the list is sorted. Neither
 * holds the list or its order: the row is a plain function of one leave type, and the strip gets
 * the order through `sort` and hands a new one to `onSort`. The strip's own state is just whether
 * its sheet is open.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon } from '@/component/picture/Icon';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { LeaveType, LeaveTypeSort } from '../data/leaveRecords';
import { getLTListSortOptions } from './ELeavesConstants';
import { getStatusView } from './leaveTypeViews';

/**
 * Returns two sibling views without a container, so the caller has to lay them out side by side.
 * The facts take the free width and the days keep a fixed one.
 */
export const leaveTypeRow = ({ leaveType, isPaid, leaveStatus, daysPerYear }: LeaveType) => (
  <>
    <View style={styles.facts}>
      <AppText kind="record" numberOfLines={2}>
        {leaveType}
      </AppText>
      <Chip text={strings(isPaid ? 'el_paid_leave' : 'el_unpaid_leave')} colour={isPaid ? 'green' : 'red'} />
      {getStatusView(leaveStatus)}
    </View>
    <View style={styles.days}>
      <AppText kind="title" weight="bold">
        {daysPerYear}
      </AppText>
      <AppText kind="caption" tone="secondary" style={styles.centred}>
        {strings('el_days_per_year')}
      </AppText>
    </View>
  </>
);

/** The strip above the list, and the sheet of orders that it opens. The order in force is not reported again. */
export function SortStrip({ sort, onSort }: { sort: LeaveTypeSort; onSort(sort: LeaveTypeSort): void }) {
  const [visible, show] = useState(false);
  // The options are built anew on each render and matched by `id.key`, not by object, so an equal
  // `sort` from elsewhere still marks its option.
  return (
    <>
      <View style={styles.strip}>
        <Touchable onPress={() => show(true)} style={styles.sort} testID="sortButton">
          <AppText kind="detail" tone="secondary">
            {strings('sort')}
          </AppText>
          <Icon name="keyboard-arrow-down" color="#A0A0A0" />
        </Touchable>
      </View>
      <AppDivider />
      <BottomActionView
        visibility={visible}
        title={strings('el_sort_by')}
        dataSource={getLTListSortOptions().map((option) => ({ ...option, isSelected: option.id.key === sort.key }))}
        onItemClicked={({ id, isSelected }) => {
          // Closing comes before the check, so a tap on the marked option still dismisses the
          // sheet.
          show(false);
          if (!isSelected) onSort(id);
        }}
        onPickerClosed={() => show(false)}
      />
    </>
  );
}

/**
 * The fixed width of `days` keeps the figures of different rows in one column, however long the
 * names beside them are.
 */
const styles = StyleSheet.create({
  facts: { flex: 1, alignItems: 'flex-start', gap: 6, paddingVertical: dimension.verticalExtraSmall },
  days: { width: 112, alignItems: 'center' },
  centred: { textAlign: 'center' },
  strip: { ...pageColumn, alignItems: 'flex-end' },
  sort: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingHorizontal: dimension.horizontalDefault },
});
