/*
 * Checks two registers of the leave administration: an adjustment entered by the administrator has
 * to reach the employee's own choice of leave, and the paged list of leave types has to load on
 * scrolling and begin afresh after a save.
 */
import { expect } from '@playwright/test';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

test('days that the administrator adds to a balance are offered to the employee', async ({ guide }) => {
  const { page } = await guide.walk(
    signedIn()
      .open('EleavesDashboard')
      .tap('eleavesDashboardScreenActionsHeaderRightButton2Action', 'LeaveAdjustment', 'actionsHeaderRightButtonAction')
      .tap('userIdSelectTextAction', 'bottomActionsItemAction_Ravi Menon', 'leaveTypeIdSelectTextAction', 'bottomActionsItemAction_Volunteering Day')
      .type('textInputViewAdjustedLeaves', '2')
      .tap('Save')
      .as('employee')
      .open('EleavesDashboard')
      .tap('eleavesDashboardScreenActionsHeaderRightButtonAction', 'leaveTypeIdSelectTextAction'),
  );
  // Name and days stand together without a space; the 3 is the balance after the 2 days were
  // added.
  await expect(page.getByTestId('bottomActionsItemAction_Volunteering Day')).toHaveText('Volunteering Day3');
});

test('the leave types go on to their second page, and start again at the first after a save', async ({ guide }) => {
  const { page, demo } = await guide.walk(
    signedIn()
      .open('LeaveManagementListScreen', { hasAdminAccess: true })
      .scroll()
      .scroll()
      .do((list) => expect(list.getByText('Casual Leave')).toBeVisible())
      .tap('actionsHeaderRightButtonAction')
      .type('textInputViewLeaveType', 'Jury Duty')
      .type('textInputViewDaysPerYear', '3')
      .tap('Save'),
  );
  await expect(page.getByTestId(/^leaveTypes_/).first()).toContainText('Jury Duty');
  // The first page is asked for on opening and again after the save. The `&` behind the number
  // keeps pages such as 10 from being counted.
  expect(demo.suite.sent(/management\/leaves\?limit=10&page=1&/)).toHaveLength(2);
  // The second scroll came after the last page, so it must not ask for a third.
  expect(demo.suite.sent(/management\/leaves\?.*page=3&/)).toEqual([]);
});
