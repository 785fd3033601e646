/*
 * Shows work orders in a searchable list and offers actions on the row that was pressed. A press
 * keeps the row in `selected`, and the bottom sheet is visible just while that holds one. Choosing
 * to allocate material hands the row to the presenter, which comes back through `openAllotment` to
 * push the scanner screen.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { RecordList } from '@/component/list/RecordList';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { getMRPListActions, MRPActionType } from '../data/menus';
import type { WorkOrder } from '../data/records';
import { WorkOrdersListItem } from './WorkOrdersListItem';
import { WorkOrdersPresenter } from './WorkOrdersPresenter';

export function WorkOrdersScreen({ navigation }: ScreenProps<'WorkOrdersScreen'>) {
  const [selected, select] = useState<WorkOrder>();
  const list = usePagedList(
    WorkOrdersPresenter,
    { search: '' },
    { openAllotment: (data, onSave) => navigation.push('MaterialAllotmentScannerScreen', { data, onSave }) },
  );
  // One element serves both a list without records and a search without a match, so the two share
  // their text and test id.
  const noRecords = (
    <View style={{ flex: 1 }} testID="noDataText">
      <EmptyView message={strings('no_records_found')} />
    </View>
  );

  return (
    <ScreenFrame title={strings('title_work_orders')} work={list.work} testIdPrefix="WorkOrdersScreen">
      <RecordList
        list={list}
        keyOf={({ id }) => id}
        row={(workOrder, position) => <WorkOrdersListItem workOrder={workOrder} position={position} onPress={() => select(workOrder)} />}
        searchable={list.waiting !== 'first' && { placeholder: strings('type_here'), testID: 'mrpSearchItemBar' }}
        empty={noRecords}
        notFound={noRecords}
        onEndReachedThreshold={0.1}
        refreshable
      />
      <BottomActionView
        visibility={!!selected}
        title={strings('actions')}
        dataSource={getMRPListActions()}
        onItemClicked={({ action }) => {
          // This closes the sheet, yet the next line can still use the row: `selected` is a
          // constant of this render, and the setter only affects a later one.
          select(undefined);
          if (selected && action === MRPActionType.ALLOCATE_MATERIAL) void list.presenter.allocate(selected);
        }}
        onPickerClosed={() => select(undefined)}
        testID="MRPListActions"
      />
    </ScreenFrame>
  );
}
