/*
 * Takes leave through application, approval and balance by switching between employee and manager
 * within one walk, and checks that an attached picture comes back unchanged. Dates are worked out
 * from today, so the first test does not age.
 */
import { readFile } from 'node:fs/promises';
import { expect, type Page } from '@playwright/test';
import { logo } from '../../suite/demo/pictures';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

test('leave over a weekend with a half day is applied for and approved, and totals and balance move', async ({ guide }) => {
  // The second Friday of the month after the next lies behind the demo's leave.
  const now = new Date();
  // `Date.UTC` carries months over the end of the year: in November, month 10 + 2 gives January of
  // the next.
  const first = new Date(Date.UTC(now.getFullYear(), now.getMonth() + 2, 1));
  // Counts from the first of the month to its second Friday, then `after` days on. If the first is
  // a Friday (5), (12 - 5) % 7 + 7 = 7 days lead to the 8th; if it is a Saturday (6), 13 days lead
  // to the 14th.
  const day = (after: number) => new Date(first.getTime() + (((12 - first.getUTCDay()) % 7) + 7 + after) * 86_400_000).toISOString().slice(0, 10);
  // Holidays are cleared first, since one within the leave could change its length. 'Next month'
  // is tapped twice to match the two months added above. Friday to Monday with a half last day
  // makes 1.5 days, as the weekend does not count.
  const { page, demo } = await guide.walk(
    signedIn('employee')
      .given(({ records, tenantId }) => void records.collection('holidays', tenantId).rows.splice(0))
      .open('EleavesDashboard')
      .tap('eleavesDashboardScreenActionsHeaderRightButtonAction', 'leaveTypeIdSelectTextAction', 'bottomActionsItemAction_Casual Leave')
      .tap('fromDateSelectTextAction', 'Next month', 'Next month', `calendarDay_${day(0)}`, `calendarDay_${day(3)}`, 'toDateHalfMultiTextSwitch')
      .type('textInputViewLeaveReason', 'A long weekend')
      .tap('Save')
      .do((dashboard) => expect(dashboard.getByTestId('leaveDashboardTile_1')).toContainText('5 days'))
      .as('manager')
      .open('EleavesDashboard')
      .tap('approveLeavesAction', 'Duration: 1.5 Days', 'leaveApprove')
      .as('employee')
      .open('EleavesDashboard')
      .tap('eleavesDashboardScreenActionsHeaderRightButtonAction', 'leaveTypeIdSelectTextAction'),
  );
  expect(demo.suite.sent('POST v1/eleave/applications').map(({ body }) => body)).toMatchObject([{ duration: 1.5, toDateHalf: true, toDateAmPmID: 1 }]);
  await expect(page.getByTestId('leaveDashboardTile_2')).toContainText('5 days');
  // The option's name and its number of days run together in the text.
  await expect(page.getByTestId('bottomActionsItemAction_Casual Leave')).toHaveText('Casual Leave8');
});

test('a picture is attached, and opens again from the form and from the list', async ({ guide }) => {
  const picture = { name: 'ticket.png', mimeType: 'image/png', buffer: Buffer.from(logo('leaf').bytes) };
  const attach = async (page: Page) => {
    // The wait for the chooser starts together with the click, so the event cannot slip by between
    // them.
    const [chooser] = await Promise.all([page.waitForEvent('filechooser'), page.getByTestId('documentsSelectTextAction').click()]);
    await chooser.setFiles(picture);
  };
  const open = async (page: Page) => {
    const [download] = await Promise.all([page.waitForEvent('download'), page.getByTestId('documents_0').click()]);
    // Compares the name and the bytes, so a damaged or different file would fail too.
    expect([download.suggestedFilename(), await readFile(await download.path())]).toEqual([picture.name, picture.buffer]);
  };
  await guide.walk(
    signedIn('employee')
      .open('EleavesDashboard')
      .tap('leaveDashboardTile_1', 'Earned Leave', 'leaveEdit')
      .do(attach)
      .do(open)
      .tap('Save', 'Earned Leave')
      .do(open),
  );
});
