/*
 * Names ways through the registers behind leave: adjustments, holidays, employees and teams.
 * Adjustments and holidays are reached from the settings menu, while employees and teams open
 * directly. From each list the ways go on to a new or an existing record.
 */
import { signedIn } from '../guide/way';

const add = 'actionsHeaderRightButtonAction';

const menu = signedIn().open('EleavesSettingsScreen', { hasAdminAccess: true, hasManagerAccess: true });
const adjustments = menu.tap('LeaveAdjustment');
const adjustment = adjustments.tap(add);
const whom = adjustment.tap('userIdSelectTextAction');
/**
 * The employee is chosen before the leave type, and the way stops with the types open. The
 * 'adjustment' entry then picks Casual Leave and types 1.5, a fractional number of leaves.
 */
const whichType = whom.tap('bottomActionsItemAction_Jose Mathew').tap('leaveTypeIdSelectTextAction');
const holidays = menu.tap('YearlyHolidays');
const holiday = holidays.tap('Republic Day');
const employees = signedIn().open('EleavesUserMangementScreen');
const newcomer = employees.tap(add);
const formats = newcomer.tap('expand-more');
/**
 * Matches by the form of the code, such as EMP-12, so it depends on no particular employee's
 * number.
 */
const employee = employees.tap(/^EMP-\d+$/);
const teams = signedIn().open('EleavesTeamMangementScreen');
const team = teams.tap('Tea Room');

export default {
  menu,
  adjustments,
  'adjustment, employees': whom,
  'adjustment, leave types': whichType,
  adjustment: whichType.tap('bottomActionsItemAction_Casual Leave').type('textInputViewAdjustedLeaves', '1.5'),
  holidays,
  'holidays, read only': signedIn('employee').open('EleavesDashboard').tap('eleavesDashboardScreenActionsHeaderRightButton3Action'),
  'holiday, no name': holidays.tap(add).tap('Save'),
  holiday,
  employees,
  'employees, deleting': employees.tap('delete'),
  'employee, new': newcomer,
  'employee, number formats': formats,
  'employee, a new number format': formats.tap('Add a number format'),
  employee,
  'employee, end': employee.scroll(),
  'employee, marital status': employee.tap('maritalStatusSelectTextAction'),
  'employee, saved': employee.tap('Save'),
  teams,
  'team, new': teams.tap(add),
  team,
  'team, a role': team.tap('Jose Mathew'),
  'team, members': team.tap('addMemberAction'),
};
