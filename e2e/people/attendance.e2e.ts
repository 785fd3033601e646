/*
 * Covers punching in and out, the attendance report and the download of a pay slip. The device's
 * position is simulated, and a test may change it in the middle of a walk. Besides the screen, the
 * tests look at the requests that reached the demo suite, which shows how often and with what
 * something was sent.
 */
import { expect } from '@playwright/test';
import { positions } from '../../suite/demo/staff';
import { daysAgo } from '../../suite/engines/days';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

test('the clock opens inside a place only, and the punches stand in the report', async ({ guide }) => {
  const { page, demo } = await guide.walk(
    signedIn()
      .device({ position: { latitude: 10.5, longitude: 76.2 } })
      .open('AttendanceStack')
      .do(async (dashboard) => {
        await expect(dashboard.getByText(/not allowed to clocking/)).toBeVisible();
        await expect(dashboard.getByTestId('clockAction')).toBeDisabled();
        // The position is handed over as an argument, because the function runs in the page and
        // cannot see this module. `Object.assign` returns the window, and `&& undefined` keeps
        // `evaluate` from having to send that back.
        await dashboard.evaluate((position) => Object.assign(window, { simulatedDevice: { position } }) && undefined, positions.india);
      })
      .tap('near-me', 'Clock in')
      // The button takes no second tap for a moment.
      .do((dashboard) => dashboard.evaluate(() => window.watcher.rest(1500)))
      .tap('Clock out', 'insert-chart'),
  );
  // Exactly two punches, in this order: the refused attempt outside the place sent none.
  expect(demo.suite.sent('POST v1/people/attendance').map(({ body }) => body)).toMatchObject([{ type: 'CLOCK_IN' }, { type: 'CLOCK_OUT' }]);
  await expect(page.getByTestId('attendances_0')).toContainText(/Check In: \d\d:\d\d [AP]M.*Check Out: \d\d:\d\d [AP]M/);
});

test("the report goes on to a day's second page, and no further", async ({ guide }) => {
  const { page, demo } = await guide.walk(
    signedIn()
      .open('AttendanceStack')
      .tap('insert-chart', 'attendanceDate')
      .do((picker) => picker.getByTestId('datePickerInput').fill(daysAgo(1)))
      .tap('datePickerConfirm')
      .scroll()
      .scroll(),
  );
  // Rows count from 0, so this is the thirtieth.
  await expect(page.getByTestId('attendances_29')).toBeVisible();
  // Two scrolls and still two requests: a third would mean that the report asked for more after
  // its last page.
  expect(demo.suite.sent(new RegExp(`${daysAgo(2)}.*userType=all`))).toHaveLength(2);
});

test('a pay slip is downloaded as a PDF', async ({ guide }) => {
  const { page } = await guide.walk(signedIn('employee').open('PeopleStack'));
  const download = page.waitForEvent('download');
  await page
    .getByTestId(/^paystubs_/)
    .first()
    .click();
  expect((await download).suggestedFilename()).toMatch(/^Payslip_\w+_\w+\.pdf$/);
});

test('where a photo is required, the punch carries it', async ({ guide }) => {
  const { page, demo } = await guide.walk(signedIn('unitedStates').device({ position: positions.unitedStates }).open('AttendanceStack').tap('clockAction'));
  // The first tap leads to a second button of the same id. Waiting for both makes sure that `last`
  // means the new one.
  await expect(page.getByTestId('clockAction')).toHaveCount(2);
  await page.getByTestId('clockAction').last().click();
  await expect(page.getByText('Clock out')).toBeVisible();
  expect(demo.suite.sent('POST v1/people/attendance').map(({ body }) => body)).toMatchObject([{ attachments: [expect.any(String)] }]);
});
