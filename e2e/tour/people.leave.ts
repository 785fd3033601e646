/*
 * Names ways through leave as an employee sees it and as a manager approves it. Both start on the
 * same dashboard; the employee's branch leads to the form and own applications, the manager's to
 * requests.
 */
import { signedIn } from '../guide/way';

const own = signedIn('employee').open('EleavesDashboard');
const managing = signedIn('manager').open('EleavesDashboard');
const form = own.tap('eleavesDashboardScreenActionsHeaderRightButtonAction');
const pending = own.tap('leaveDashboardTile_1');
const panel = pending.tap('Earned Leave');
const requests = managing.tap('approveLeavesAction');
const request = requests.tap('Jose Mathew');
/**
 * The leave type is picked before the date, leaving the calendar open for 'form, a range'. That
 * entry goes two months ahead and taps days by their endings, -05 and -11, so it holds in
 * whichever month it runs.
 */
const calendar = form.tap('leaveTypeIdSelectTextAction', 'bottomActionsItemAction_Casual Leave', 'fromDateSelectTextAction');

/**
 * The 'Fever' application is set to pending so that it can be edited from the pending list.
 */
export default {
  dashboard: own,
  'dashboard of a manager': managing,
  form,
  'form, types': form.tap('leaveTypeIdSelectTextAction'),
  'form, calendar': calendar,
  'form, a range': calendar.tap('Next month', 'Next month', /^calendarDay_.*-05$/, /^calendarDay_.*-11$/),
  'form, editing': panel.tap('leaveEdit'),
  'form, a half day and a picture': pending
    .given(({ first }) => Object.assign(first('leaveApplications', { leaveReason: 'Fever' }), { status: 'pending' }))
    .tap('Sick Leave', 'leaveEdit'),
  'own leave': pending,
  'own leave, pending': panel,
  'own leave, cancelling': panel.tap('leaveCancel'),
  'own leave, approved': pending.tap('leaveFilter_approved', 'Sick Leave'),
  'own leave, none': managing.tap('leaveDashboardTile_0'),
  requests,
  'requests, one': request,
  'requests, approved': request.tap('leaveApprove'),
};
