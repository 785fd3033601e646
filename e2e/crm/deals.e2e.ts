/*
 * Follows deals and their activities through the CRM board, the deal screen, the calendar and the
 * activity list. The tests go back through the screens they came from, so that totals and lists
 * there have to show what was changed deeper down.
 */
import { expect } from '@playwright/test';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

const back = 'actionsHeaderLeftButtonAction';
const right = 'actionsHeaderRightButtonAction';
const board = signedIn().open('CrmStack').tap('count_won');

// The new deal starts under "Lead in", is moved to another stage and then won. Two steps back lead
// to the board, where 2,03,500.00 is 203,500 in Indian grouping; one more leads to the dashboard
// and its count.
test('a new deal moves on, gets a note and is won; the board and the counts follow', async ({ guide }) => {
  const { page } = await guide.walk(
    board
      .tap(right)
      .type('dealName', 'Tea van')
      .tap('person', 'Divya Rao')
      .type('dealAmount', '1000')
      .tap(right, 'Lead in', 'Tea van', 'dealStage', 'filterItemTouchable_Contact made', 'Add note')
      .type('noteInput', 'Signs on Monday')
      .tap(right)
      .do((page) => expect(page.getByText('Signs on Monday')).toBeVisible())
      .tap('Deal won', 'Yes', back, back)
      .do((page) => expect(page.getByTestId('stages_5')).toContainText('2,03,500.00Deals: 5'))
      .tap(back),
  );
  await expect(page.getByTestId('count_won')).toContainText('7');
});

test('a meeting is planned from a deal, found in the calendar, edited and marked done', async ({ guide }) => {
  // The Swedish locale writes a day as year-month-day, the form in the ids of the calendar's days.
  // Taking it from toISOString would give the UTC day, which can differ from the local one near
  // midnight.
  const today = new Date().toLocaleDateString('sv');
  const { page } = await guide.walk(
    board
      .tap('Lead in', 'deals_1', 'tab_1', 'Add activity', 'tag', 'filterItemTouchable_Meeting')
      .type('activityName', 'Tasting')
      .tap('schedule', `calendarDay_${today}`, 'startTime')
      .do((page) => page.getByTestId('timePickerInput').fill('16:15'))
      .tap('datePickerConfirm', 'duration', 'filterItemTouchable_2 Hour', right, back, back, back)
      .open('DealActivitiesScreen')
      .tap('calendar')
      .do((page) => expect(page.getByTestId(/^booking_/).filter({ hasText: 'Tasting' })).toContainText('04:15 PM, 2 Hr'))
      .tap('list', 'Tasting', 'edit')
      .type('activityName', ' with the chef')
      .tap(right, 'Tasting with the chef', 'done'),
  );
  // 16:15 and two hours are shown as "04:15 PM, 2 Hr". The later edit touches the name alone, so
  // time and length must come through it unchanged.
  const row = page.getByTestId(/^activities_/).filter({ hasText: 'Tasting with the chef' });
  await expect(row).toContainText('04:15 PM, 2 Hr');
  await expect(row.getByTestId('activityDone')).toBeVisible();
});

// The second page fails once. After the alert is closed and "tryAgain" tapped, that page must be
// loaded before the third is asked for.
test('the activities come page by page, and a page that failed is not skipped', async ({ guide }) => {
  const { page, demo } = await guide.walk(
    signedIn()
      .given(({ suite }) => suite.failNext(/^GET v1\/crm\/activities.*&page=2&/, { status: 422, body: { message: 'Not now.' } }))
      .allow('failure')
      .open('CrmStack')
      .open('DealActivitiesScreen')
      .scroll()
      .tap('OK', 'tryAgain')
      .scroll()
      .scroll(),
  );
  await expect(page.getByTestId('activities_1')).toBeVisible();
  // The limit in the pattern leaves out requests for activities that use another page size. A
  // skipped page would give 1, 2, 3 here.
  expect(demo.suite.sent(/^GET v1\/crm\/activities.*limit=15/).map(({ path }) => path.match(/&page=(\d)/)?.[1])).toEqual(['1', '2', '2', '3']);
});
