/*
 * Takes one leave request and one expense claim from the employee who sends them to those who
 * decide, and back to him. Three people sign in one after the other on the same device, so each
 * part has to end at the home, where the next one signs out through the menu. The totals are
 * checked after sending and again after the approvals, which shows the amounts moving from pending
 * to approved.
 */
import { expect } from '@playwright/test';
import type { DemoPersonName } from '../../suite/demo/demo';
import { receipts } from '../../suite/demo/expenseClaims';
import { positions } from '../../suite/demo/staff';
import { planPage } from '../../suite/engines/analysis';
import { demoOf } from '../guide/Demo';
import { test } from '../guide/test';
import { signedOut, type Way } from '../guide/way';
import { back, expectNoFaults, inPeople, leaveDay, newLeave, right, shown, shows, signingIn } from './steps';

const picture = receipts.map(({ bytes }) => `data:image/png;base64,${Buffer.from(bytes).toString('base64')}`);
const [pendingLeave, approvedLeave] = ['leaveDashboardTile_1', 'leaveDashboardTile_2'];

/** All three use one phone. */
const handedTo = (home: Way, person: DemoPersonName) => inPeople(signingIn(home.tap('appsMenuAction', 'drawerSignOut', 'Yes'), person));

test("an employee's leave is approved by the manager and his claim by the owner, and he sees both before he clocks out", async ({ guide }) => {
  // Emptying the Indian business's holidays keeps them out of the days from Monday to Thursday, so
  // the request counts as 4 whole days whenever the test runs. The planned page gives the receipt
  // its total of 480.00, which the claims' sums build on.
  const start = signedOut()
    .device({ picture, position: positions.india })
    .given(({ records }) => planPage(records, { heading: ['Vembanad Ferries'], below: { Total: '480.00' } }))
    .given(({ records, suite }) => records.collection('holidays', demoOf(suite, 'india').tenantId).rows.splice(0));
  let way = inPeople(signingIn(start.tap('startButton'), 'employee')).tap('guidelineNext');
  way = way
    .tile('Attendance')
    .tap('Clock in')
    .do(shows({ clockAction: 'Clock out' }))
    .tap('arrow-back');

  // He has 3.5 days pending, 3.5 approved and 9.5 of casual leave left, and asks for Monday to Thursday.
  way = way
    .tile('Leave')
    .tap(newLeave, 'leaveTypeIdSelectTextAction', 'bottomActionsItemAction_Casual Leave')
    .tap('fromDateSelectTextAction', 'Next month', 'Next month', leaveDay(0), leaveDay(3))
    .type('textInputViewLeaveReason', 'A wedding')
    .tap(right)
    .do(shows({ [pendingLeave]: '7.5 days', [approvedLeave]: '3.5 days' }))
    .tap(back);

  // Two claims of 4,335 are pending and four of 3,322 approved; the receipt adds 480.
  way = way
    .tile('Expense claims')
    .tap('photo-camera', 'camera', 'claimCategory0Toggle', 'Travel', right)
    // The figures are asked for again once the receipt has had four seconds to arrive.
    .do((page) => page.evaluate(() => window.watcher.rest(4000)))
    .do(shows({ claimStatus_PENDING: /\b3\s+₹\s4,815\.00/, claimStatus_APPROVED: /\b4\s+₹\s3,322\.00/ }))
    .tap(back);

  // The request is found by its length, so a change of the days asked for must be made in this
  // text too.
  way = handedTo(way, 'manager').tile('Leave').tap('approveLeavesAction', 'Duration: 4 Days', 'leaveApprove', back, back);

  // The newest claim is the first to decide on.
  way = handedTo(way, 'india')
    .tile('Expense claims')
    .tap('review_now', 'start_approving')
    .do((page) => expect(shown(page, 'claimTotal').first()).toContainText('480.00'))
    .tap('check-circle', back, back, back);

  // Both decisions show as shifts. Leave goes from 7.5 pending to 3.5 and from 3.5 approved to
  // 7.5, and casual leave from 9.5 to 5.5. The claim leaves 4,815 − 480 = 4,335 pending and makes
  // 3,322 + 480 = 3,802 approved. The form for new leave is opened only to read what is left, and
  // is left again without being sent.
  way = handedTo(way, 'employee')
    .tile('Leave')
    .do(shows({ [pendingLeave]: '3.5 days', [approvedLeave]: '7.5 days' }))
    .tap(newLeave, 'leaveTypeIdSelectTextAction')
    .do(shows({ 'bottomActionsItemAction_Casual Leave': /Leave\s+5\.5$/ }))
    .tap('bottomActionsItemAction_Casual Leave', back, 'Yes', back)
    .tile('Expense claims')
    .do(shows({ claimStatus_PENDING: /\b2\s+₹\s4,335\.00/, claimStatus_APPROVED: /\b5\s+₹\s3,802\.00/ }))
    .tap('claimStatus_APPROVED', 'Vembanad Ferries')
    .do((page) => expect(shown(page, 'claimReceipt_0').locator('img')).toHaveCount(1))
    .tap(back, back, back)
    .tile('Attendance')
    .tap('Clock out')
    .do(shows({ clockAction: 'Clock in' }));

  expectNoFaults(await guide.walk(way));
});
