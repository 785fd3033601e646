/*
 * Names ways through managing leave types. Most continue one chain: list, sorting, by days, Earned
 * Leave, editing; a change to an early step therefore reaches the later entries.
 */
import { signedIn } from '../guide/way';

const list = signedIn().open('LeaveManagementListScreen', { hasAdminAccess: true });
const sorting = list.tap('sortButton');
const byDays = sorting.tap('bottomActionsItemAction_Days per year');
const details = byDays.tap('Earned Leave');
const editing = details.tap('actionsHeaderRightButtonAction');
const form = signedIn().open('LeaveManagementCreateScreen', {});
/**
 * Stops at the question, which 'details, deactivated' answers with Yes.
 */
const deactivating = details.tap('actionsHeaderRightButton3Action');

export default {
  list,
  'list, sorting': sorting,
  'list, by days': byDays,
  details,
  'details, described': byDays.tap('Sick Leave'),
  'details, deactivated': deactivating.tap('Yes'),
  form,
  'form, accrual': form.tap('leaveAccrualSelectTextAction'),
  'form, editing': editing,
  'form, ranges': editing.scroll(),
  'form, a range': editing.scroll().tap('yosRange_1'),
  'form, saved': editing.type('textInputViewLeaveType', ' (staff)').tap('Save'),
};
