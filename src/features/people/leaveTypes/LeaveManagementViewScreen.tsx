/*
 * Shows one leave type in two blocks, entitlement and applicability, with header buttons to edit,
 * delete and deactivate it. The record starts as the item from the route and is replaced whenever
 * the presenter has a newer one. The presenter also reports to the list through the route's
 * callback. Edits happen on the create screen, which calls back here for a reload, while deletion
 * and deactivation are first confirmed and then sent by the presenter.
 */
import { useState } from 'react';
import { RefreshControl, ScrollView, StyleSheet, View } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { pageColumn } from '@/component/styles/baseStyles';
import { titleDataRowView, titleDataView } from '@/component/text/titleDataView';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import type { LeaveType } from '../data/leaveRecords';
import { getOptionText, SelectType } from './ELeavesConstants';
import { LeaveManagementViewPresenter, type LeaveTypeView } from './LeaveManagementViewPresenter';
import { getStatusView, leaveApplicabilityView, leaveTypeLabelView, sectionDivider, sectionSeparator, sectionTitle } from './leaveTypeViews';
import { yosEntitlementView } from './rangeViews';

const ask = (message: string, onYes: () => void) => askToConfirm({ title: strings('alert'), message, onYes });
/**
 * Null and undefined read as no.
 */
const yesOrNo = (on?: boolean | null) => strings(on ? 'yes' : 'no');

/** One leave type with its rules, to be edited, deactivated or deleted. */
export default function LeaveManagementViewScreen({ navigation, route }: ScreenProps<'LeaveManagementViewScreen'>) {
  const { item, callback } = route.params;
  const close = useCloseScreen();
  // The page draws the list's own item from the first render, so it doesn't have to wait for a
  // request.
  const [record, showLeaveType] = useState(item);
  // The state setter itself serves as the view's showLeaveType, so a record from the presenter
  // redraws title, buttons and both blocks together. After a deletion onDeleted closes the screen.
  const [presenter, work] = usePresenter(
    { create: (view: LeaveTypeView) => new LeaveManagementViewPresenter(view, callback) },
    { showLeaveType, onDeleted: close },
  );
  // Pulling down leaves the loader at its default of never, as the RefreshControl already shows
  // that work is under way.
  const reload = () => presenter.getLeaveManagementDetails(record._id);
  /** Until the new record has come, the old one can't be edited again. */
  const reloadEdited = () => presenter.getLeaveManagementDetails(record._id, 'always');

  // The deactivate button has an icon only while leaveStatus is Active. After a confirmed
  // deactivation the presenter passes on a record with Inactive, the icon becomes undefined and
  // the button goes away.
  return (
    <ScreenFrame
      title={record.leaveType}
      work={work}
      rightButtonIconName="edit"
      onRightButtonClick={() => navigation.push('LeaveManagementCreateScreen', { item: record, callback: reloadEdited })}
      rightButton2IconName="delete"
      onRightButton2Click={() => ask(strings('el_delete_leave_type'), () => presenter.deleteLeaveType(record._id))}
      rightButton3IconName={record.leaveStatus === 'Active' ? 'block' : undefined}
      rightButton3Label={strings('el_deactivate')}
      onRightButton3Click={() => ask(strings('msg_pending_time_off_review'), () => presenter.leaveStatusChange(record, 'Inactive'))}
    >
      <ScrollView contentContainerStyle={styles.page} refreshControl={<RefreshControl refreshing={work.refreshing} onRefresh={reload} />}>
        <Entitlement record={record} />
        {sectionDivider()}
        <View style={styles.block}>
          {!!record.leaveDescription && (
            <>
              {titleDataView(strings('description'), record.leaveDescription, true)}
              {sectionSeparator()}
            </>
          )}
          {sectionTitle(strings('el_leave_applicability'))}
          {leaveApplicabilityView(record.isApplicableToAll, record.gender, record.maritalStatus, yesOrNo(record.isApplyBeforeConfirmation))}
          {yosEntitlementView(record.yosBaseEntitlement, record.yosRange)}
        </View>
      </ScrollView>
    </ScreenFrame>
  );
}

function Entitlement({ record }: { record: LeaveType }) {
  // isPaid may be null or undefined, and counts as unpaid then.
  const paid = getOptionText(SelectType.LeaveType, !!record.isPaid);
  const accrual = getOptionText(SelectType.LeaveAccural, record.leaveAccrual);
  // The accrual is passed as well, because the dates belong to it: monthly goes with
  // first_day_of_month, yearly with first_day_of_year.
  const accrualDate = getOptionText(SelectType.LeaveAccuralOn, record.leaveAccrualOn, record.leaveAccrual);
  const proration = getOptionText(SelectType.LeaveProrate, record.leaveProRate);
  return (
    <View style={styles.block}>
      <View style={styles.band}>
        {leaveTypeLabelView(record.leaveType, record.colorCode)}
        {getStatusView(record.leaveStatus, dimension.actionIconSmall)}
      </View>
      {titleDataRowView(strings('el_leave_type'), paid, strings('el_days_per_year'), record.daysPerYear)}
      {titleDataRowView(strings('el_leave_accural'), accrual, strings('el_leave_accural_date'), accrualDate)}
      {titleDataRowView(strings('el_leave_carry_forward'), yesOrNo(record.isCarryForward), strings('el_leave_carry_forward_days'), record.carryForwardDays)}
      {titleDataRowView(strings('el_maximum_balance'), record.maxLeaveBalance, strings('el_leave_prorate'), proration)}
    </View>
  );
}

const styles = StyleSheet.create({
  page: pageColumn,
  block: { paddingHorizontal: dimension.horizontalDefault, paddingVertical: dimension.verticalDefault },
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: dimension.horizontalSmall,
    paddingVertical: dimension.verticalSmall,
  },
});
