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
  await expect(page.getByTestId('bottomActionsItemAction_Volunteering Day')).toHaveText('Volunteering Day3');
});
