import { expect } from '@playwright/test';
import { people } from '../../suite/demo/demo';
import { Leave } from '../../suite/engines/leave';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

test('leave over a weekend with a half day is applied for and approved, and totals and balance move', async ({ guide }) => {
  // The second Friday of the month after the next lies behind the demo's leave.
  const now = new Date();
  const first = new Date(Date.UTC(now.getFullYear(), now.getMonth() + 2, 1));
  const day = (after: number) => new Date(first.getTime() + (((12 - first.getUTCDay()) % 7) + 7 + after) * 86_400_000).toISOString().slice(0, 10);
  const { page, demo } = await guide.walk(
    signedIn('employee')
      .given(({ records, tenantId }) => void records.collection('holidays', tenantId).rows.splice(0))
      .open('EleavesDashboard')
      .tap('eleavesDashboardScreenActionsHeaderRightButtonAction', 'leaveTypeIdSelectTextAction', 'bottomActionsItemAction_Casual Leave')
      .tap('fromDateSelectTextAction', 'Next month', 'Next month', `calendarDay_${day(0)}`, `calendarDay_${day(3)}`, 'toDateHalfMultiTextSwitch')
      .type('textInputViewLeaveReason', 'A long weekend')
      .tap('Save')
      .do(async (dashboard, { records, tenantId, suite }) => {
        await expect(dashboard.getByTestId('leaveDashboardTile_1')).toContainText('5 days');
        const body = JSON.stringify({ application_ids: [new Leave(records, tenantId).applications.rows[0]?.code], status: 'approved' });
        const headers = { 'x-access-token': suite.sessions.open(suite.sessions.called(people.manager.email)).idToken };
        await fetch(`${suite.url}/api/v1/eleave/applications/requests`, { method: 'PATCH', headers, body });
      })
      .tap('actionsHeaderLeftButtonAction')
      .open('EleavesDashboard')
      .tap('eleavesDashboardScreenActionsHeaderRightButtonAction', 'leaveTypeIdSelectTextAction'),
  );
  expect(demo.suite.sent('POST v1/eleave/applications').map(({ body }) => body)).toMatchObject([{ duration: 1.5, toDateHalf: true, toDateAmPmID: 1 }]);
  await expect(page.getByTestId('leaveDashboardTile_2')).toContainText('5 days');
  await expect(page.getByTestId('bottomActionsItemAction_Casual Leave')).toHaveText('Casual Leave8');
});
