/*
 * Shows a paged list of leave by status, either the user's own or the requests that wait for a
 * decision. The route's module name picks between the two and decides the title and the actions on
 * offer. Pressing a row opens a panel with that leave, and the panel's actions go to the
 * presenter, which changes the list. The status filter lives in the list's question, so the
 * segments and the empty text both follow it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Segments } from '@/component/button/Segments';
import { EmptyView } from '@/component/feedback/EmptyView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { RecordList } from '@/component/list/RecordList';
import { pageColumn } from '@/component/styles/baseStyles';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { dimension } from '@/core/theme/ThemeConstants';
import type { LeaveApplication } from '../data/leaveRecords';
import { dayOf } from '../data/workCalendar';
import { LeavesScreenPresenter } from './LeavesScreenPresenter';
import { leaveStatuses } from './leaveStatuses';
import { type LeaveAction, LeavePanel, LeaveRow } from './leaveViews';

/**
 * Same order as the labels built in the component, so one index fits both lists.
 */
const statuses = leaveStatuses.map(({ status }) => status);

export default function LeavesScreen({ navigation, route }: ScreenProps<'LeavesScreen'>) {
  const { moduleName, filter, callbackRefresh } = route.params;
  const isOwn = moduleName === 'applications';
  const labels = leaveStatuses.map(({ label }) => strings(label));
  // The filter arrives as a translated label, not as a status. A label that isn't found gives
  // index -1, hence undefined, and the list falls back to pending.
  const list = usePagedList(LeavesScreenPresenter, { moduleName, status: statuses[labels.indexOf(filter ?? '')] ?? 'pending' }, { callbackRefresh });
  const { presenter } = list;
  // The leave as it was when its row was pressed. The presenter compares this very object with the
  // server's before a decision is sent.
  const [selected, select] = useState<LeaveApplication>();

  // Closes the panel before acting, so that it doesn't go on showing a leave that is about to
  // change. It returns a handler and runs nothing by itself.
  const leaving = (act: () => unknown) => () => {
    select(undefined);
    act();
  };

  const actionsFor = (leave: LeaveApplication): LeaveAction[] => {
    const { _id, status, fromDate = '' } = leave;
    // The panel stays open behind the question and closes on a yes.
    const confirmCancelLeave = () => askToConfirm({ title: strings('delete_leave_alert_message'), onYes: leaving(() => presenter.cancelLeaves(_id)) });
    const edit = leaving(() => navigation.push('CreateLeaveScreen', { initialData: leave, callbackRefresh: () => presenter.onEdited(_id) }));
    const cancel = { text: strings('leave_cancel'), testID: 'leaveCancel', onPress: confirmCancelLeave };
    // Days that have been taken don't come back.
    if (status !== 'pending') return isOwn && status === 'approved' && fromDate > dayOf(new Date()) ? [cancel] : [];
    if (isOwn) return [cancel, { text: strings('icon_edit'), testID: 'leaveEdit', onPress: edit }];
    return [
      { text: strings('leave_reject'), testID: 'leaveReject', onPress: leaving(() => presenter.updateLeaves(leave, 'rejected')) },
      { text: strings('leave_approve'), testID: 'leaveApprove', onPress: leaving(() => presenter.updateLeaves(leave, 'approved')) },
    ];
  };

  // The highlighted segment is derived from `list.question`, not kept in a state of its own, so it
  // can't differ from what the list asked for. `onOpen` has to call the result of `leaving`
  // itself, since the document is known only at that point.
  return (
    <ScreenFrame title={strings(isOwn ? 'eleaves' : 'Approve Pending Leaves')} work={list.work}>
      <View style={styles.filter}>
        <Segments
          labels={labels}
          selectedIndex={statuses.indexOf(list.question.status)}
          onSelect={(index) => list.ask({ status: statuses[index] })}
          testID="leaveFilter"
          ids={statuses}
        />
      </View>
      <RecordList
        list={list}
        keyOf={({ _id }) => _id}
        row={(leave) => <LeaveRow leave={leave} onPress={() => select(leave)} />}
        empty={<EmptyView icon="calendar" message={strings(`no_${list.question.status}_leave`)} />}
        refreshable
      />
      {selected && (
        <LeavePanel
          leave={selected}
          actions={actionsFor(selected)}
          onOpen={(document) => leaving(() => presenter.openFile(document))()}
          onClose={() => select(undefined)}
        />
      )}
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  filter: { ...pageColumn, padding: dimension.verticalDefault },
});
