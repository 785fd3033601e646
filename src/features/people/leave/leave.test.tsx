/*
 * Runs the leave dashboard and the leave list against the suite's simulated server, mostly through
 * taps and the texts they lead to. Tests sign in as an employee or a manager, then make the server
 * fail, hold or lose an answer, or change its records behind the app's back. What was sent is
 * checked along with what is shown, since several rules are about a request that must not go out.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { requestsEnd } from '@/../suite/openRequests';
import { answer, back, choice, comesToShow, goOffline, isAt, opener, returnsTo, rightButton, tap, tapAgain, topRoute, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { strings } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';
import { ELeavesRepository } from '../data/ELeavesRepository';
import { peopleScreens } from '../routes';

const { suite } = useSuite();
const open = await opener(peopleScreens);
/**
 * Any kind of white space in the tile is turned into a plain space, so that '3 days' matches
 * however the number and the word are separated.
 */
const totalComesTo = (statusId: number, text: string) =>
  waitFor(() => expect(screen.getByTestId(`leaveDashboardTile_${statusId}`).textContent?.replace(/\s/g, ' ')).toContain(text));

/** Somebody else changes the leave with this reason. */
function changed(reason: string, fields: object) {
  // Writes straight into the simulated server's records, so the app learns of it with its next
  // request. If no leave has this reason, nothing is changed and no error is raised.
  const { rows } = suite.records.collection('leaveApplications', TokenManager.shared().getSelectedTenant()?.id ?? 0);
  Object.assign(rows.find(({ leaveReason }) => leaveReason === reason) ?? {}, fields);
}
const decided = (reason: string) => changed(reason, { status: 'approved' });

// The count falls from 4 to 2: one request is approved here, the other by a colleague while the
// list is open. Going back must therefore show a fresh count, not the old one less one.
test("a manager approves a request, which leaves the list, the banner's count and the manager's own list alone", async () => {
  await signIn(suite, 'manager');
  open('EleavesDashboard');
  await comesToShow('requestCount', '4');
  expect(suite.sent(/module=applications/)).toHaveLength(1);
  await tap('approveLeavesAction', 'Jose Mathew', 'leaveApprove');
  await waitFor(() => expect(screen.queryByText('Jose Mathew')).toBeNull());
  // The reload that follows the approval has to be over, or it might pick up the colleague's
  // decision.
  await act(() => requestsEnd());
  // A colleague decides on another one.
  decided('Examinations');
  await tap(back);
  await comesToShow('requestCount', '2');

  // Offline, the two lookups together may yield a single cached answer.
  goOffline();
  const onCached = vi.fn();
  await new ELeavesRepository().getLeavesList('applications', 1, 'pending', onCached);
  await new ELeavesRepository().getLeavesList('requests', 1, 'pending', onCached);
  await waitFor(() => expect(onCached).toHaveBeenCalledOnce());
});

// The part that failed is the manager's requests, while the totals still arrive. The missing count
// has to stay absent, as showing 0 would claim that nobody waits.
test('while a part of the dashboard has failed it leads nowhere, says so, and counts no requests', async () => {
  await signIn(suite, 'india');
  suite.failNext(/module=requests/, { status: 500, body: { message: 'Down' } });
  open('EleavesDashboard');
  await answer('Down');
  await totalComesTo(2, '3 days');
  expect(screen.queryByTestId('requestCount')).toBeNull();
  // Three controls that would otherwise lead to another screen. The route is checked after the
  // last tap, so none of them may have led away.
  await tap('eleavesDashboardScreenActionsHeaderRightButtonAction', 'approveLeavesAction', 'leaveDashboardTile_2');
  expect(topRoute()).toBe('EleavesDashboard');
  await tap('tryAgain');
  await screen.findByTestId('requestCount');
  expect(screen.queryByTestId('tryAgain')).toBeNull();
  await tap('approveLeavesAction');
  await returnsTo('LeavesScreen');
});

// Nothing was loaded before the connection went, so the dashboard has no earlier totals to fall
// back on and has to offer another try.
test('a dashboard that was opened offline works once it has been loaded', async () => {
  await signIn(suite, 'employee');
  const goOnline = goOffline();
  open('EleavesDashboard');
  await screen.findByText('Try Again');
  screen.getByText(strings('not_all_loaded'));
  goOnline();
  await tap('Try Again');
  await totalComesTo(2, '3.5 days');
  expect(screen.queryByText(strings('not_all_loaded'))).toBeNull();
  await tap('eleavesDashboardScreenActionsHeaderRightButtonAction');
  await returnsTo('CreateLeaveScreen');
});

// The first visit, online, leaves behind what the second one shows.
test('offline one can look up the own leave of last time', async () => {
  await signIn(suite, 'employee');
  open('EleavesDashboard');
  await totalComesTo(2, '3.5 days');
  await tap('leaveDashboardTile_2');
  await returnsTo('LeavesScreen');
  await tap(back, back);
  await returnsTo('Home');
  // Answers still on their way would be cut off by going offline and be missing from what was
  // kept.
  await requestsEnd();

  goOffline();
  open('EleavesDashboard');
  await totalComesTo(2, '3.5 days');
  await tap('leaveDashboardTile_2');
  await returnsTo('LeavesScreen');
});

test('an edit counts its own days as free, and is saved only once the holidays are there', async () => {
  await signIn(suite, 'employee');
  const { data } = await new ELeavesRepository().getApplicationList('pending', 1, 10, 'applications');
  const callbackRefresh = vi.fn();
  // Fails just the next holiday request, the one made as the form opens. The later ones succeed.
  suite.failNext(/tenants\/holidays/, { status: 500, body: { message: 'Down' } });
  const leave = data?.find(({ duration }) => duration === 3);
  // The duration is passed as text, while the body that is sent must hold the number 3.
  open('CreateLeaveScreen', { initialData: leave && { ...leave, duration: '3' as never }, callbackRefresh });
  await answer('Down');
  await isAt('CreateLeaveScreen');
  await tap('leaveTypeIdSelectTextAction');
  // The 18 days on offer treat the 3 days of this request as free, since the edit replaces them.
  expect(screen.getByTestId(choice('Earned Leave')).textContent).toBe('Earned Leave18');
  await tap('pickerCloseClicked_BottomActionView', rightButton);
  await waitFor(() => expect(callbackRefresh).toHaveBeenCalledOnce());
  // The last time right before it is sent.
  expect(suite.sent(/tenants\/holidays/)).toHaveLength(3);
  expect(suite.sent(/^PUT v1\/eleave/).map(({ body }) => body)).toMatchObject([{ duration: 3, status: 'pending' }]);
});

test('leave that was just changed is not offered as it was', async () => {
  await signIn(suite, 'employee');
  open('LeavesScreen', { moduleName: 'applications', callbackRefresh: vi.fn() });
  await tap('Earned Leave', 'leaveEdit');
  await type('textInputViewLeaveReason', 'Munnar with my parents');
  // Holds back the reload that follows the save, which makes the moment between save and new list
  // long enough to look at. The old row must be gone during that time, and return with the new
  // reason after the release.
  const held = suite.holdNext(/status=pending/);
  await tap(rightButton);
  await held.arrived;
  await isAt('LeavesScreen');
  expect(screen.queryByText('Earned Leave')).toBeNull();
  held.release();
  await tapAgain('Earned Leave');
  await tap('leaveEdit');
  await comesToShow('textInputViewLeaveReason', 'Munnar with my parents');
});

// The form rereads the calendar and the balances before saving, but not the leave itself. The edit
// is therefore sent, and it is the server that refuses it.
test('leave that was approved while it was edited is no longer shown as pending', async () => {
  await signIn(suite, 'employee');
  open('LeavesScreen', { moduleName: 'applications', callbackRefresh: vi.fn() });
  await tap('Earned Leave', 'leaveEdit');
  await isAt('CreateLeaveScreen');
  decided('A few days in Munnar with the family');
  await tap(rightButton);
  await answer('Only your own pending leave can be changed.');
  await tap(back);
  await waitFor(() => expect(screen.queryByText('Earned Leave')).toBeNull());
});

// The record changes while the panel is open, so the decision would rest on an outdated end date
// and duration. No PATCH may go out for it. The second tap starts from the reloaded row and goes
// through.
test.each(['leaveApprove', 'leaveReject'])('a request that was edited after it was opened is shown again before %s is sent', async (decision) => {
  await signIn(suite, 'manager');
  open('LeavesScreen', { moduleName: 'requests', callbackRefresh: vi.fn() });
  await tap('Jose Mathew');
  changed('Moving house', { toDate: '2099-01-08', duration: 4 });
  await tap(decision);
  await answer(strings('decision_outdated'));
  expect(suite.sent(/^PATCH/)).toEqual([]);
  await screen.findByText('Duration: 4 Days');
  await tap('Jose Mathew', decision);
  await waitFor(() => expect(screen.queryByText('Jose Mathew')).toBeNull());
});

// The wedding leave has begun, so the panel offers no cancelling. The server is asked directly as
// well, because the rule has to hold there too.
test('approved leave can be cancelled until it begins', async () => {
  await signIn(suite, 'employee');
  open('LeavesScreen', { moduleName: 'applications', filter: strings('approved'), callbackRefresh: vi.fn() });
  await tap('Casual Leave');
  await screen.findByText("My cousin's wedding in Thrissur");
  expect(screen.queryByTestId('leaveCancel')).toBeNull();
  const { data } = await new ELeavesRepository().getApplicationList('approved', 1, 10, 'applications');
  for (const { _id } of data ?? []) expect(await new ELeavesRepository().cancelLeaves(_id)).toMatchObject({ success: false });
});

test('cancelled leave goes from the list and the totals; when that is refused, the row stays', async () => {
  await signIn(suite, 'employee');
  // Moved far into the future, as leave that has begun can't be cancelled. The total later falls
  // from 3.5 to 2 days, so this leave accounts for 1.5.
  changed('Fever', { fromDate: '2099-01-05', toDate: '2099-01-06' });
  open('EleavesDashboard');
  await totalComesTo(2, '3.5 days');
  const cancel = async () => {
    await tap('Sick Leave', 'leaveCancel');
    await answer('Cancel this leave?', 'Yes');
  };
  await tap('leaveDashboardTile_2');
  suite.failNext('DELETE v1/eleave/applications', { status: 400, body: { message: 'Paid out already' } });
  await cancel();
  // A refused cancellation shows no message to wait for. The test waits instead until one DELETE
  // was sent and the loader has gone.
  await waitFor(() => expect([suite.sent(/^DELETE/).length, screen.queryByTestId('loaderView')]).toEqual([1, null]));
  await cancel();
  await waitFor(() => expect(screen.queryByText('Sick Leave')).toBeNull());
  await tap(back);
  await totalComesTo(2, '2 days');
});

test('a rejection that fails is told, also when somebody else was first, and one that is taken moves the request to the rejected ones', async () => {
  await signIn(suite, 'manager');
  open('LeavesScreen', { moduleName: 'requests', callbackRefresh: vi.fn() });
  await screen.findByText('Kavya Raj');
  // This is Kavya Raj's request. It is approved on the server while the list still shows it as
  // pending, so the rejection finds another decision in place and no PATCH is sent.
  decided('Examinations');
  await tap('Kavya Raj', 'leaveReject');
  await answer(strings('decision_too_late'));
  await waitFor(() => expect(screen.queryByText('Kavya Raj')).toBeNull());
  expect(suite.sent(/^PATCH/)).toEqual([]);
  // Here the lookup succeeds and the PATCH itself is refused. The message is shown and the row
  // stays, which is why the same name can be tapped again.
  suite.failNext(/^PATCH/, { status: 400, body: { message: 'Too late' } });
  await tap('Jose Mathew', 'leaveReject');
  await answer('Too late');
  await act(requestsEnd);
  // Where the request stands by now can't be found out.
  suite.failNext(/^GET v1.eleave.applications/, { status: 403 }, 3);
  await tap('Jose Mathew', 'leaveReject');
  await waitFor(() => expect(screen.queryByText('Jose Mathew')).toBeNull());
  await tap('leaveFilter_rejected');
  await screen.findByText('Jose Mathew');
  expect(suite.sent(/^GET v1\/eleave\/applications\?limit=10&page=1&status=rejected&sort_field=updatedAt&sort_order=desc&module=requests$/)).toHaveLength(1);
});

test('a decision whose answer was lost is done with the next try, where the list could not tell so before', async () => {
  await signIn(suite, 'manager');
  open('LeavesScreen', { moduleName: 'requests', callbackRefresh: vi.fn() });
  await screen.findByText('Jose Mathew');
  // The server takes the rejection, but its answer gets lost on the way back.
  const deciding = suite.holdNext(/^PATCH/);
  suite.failNext(/^PATCH/, 'lost');
  await tap('Jose Mathew', 'leaveReject');
  await deciding.arrived;
  // Set up only once the PATCH has arrived. Any earlier, it would hit the lookup that comes before
  // the decision.
  suite.failNext(/^GET v1.eleave.applications/, { status: 503, body: {} });
  deciding.release();
  await answer(strings('no_answer_came'));
  await act(requestsEnd);
  // The second try finds the request already rejected, which is what was wanted. It ends as a
  // success, with one PATCH in total and no word of being too late.
  await tap('Jose Mathew', 'leaveReject');
  await waitFor(() => expect(screen.queryByText('Jose Mathew')).toBeNull());
  expect(screen.queryByText(strings('decision_too_late'))).toBeNull();
  expect(suite.sent(/^PATCH/)).toHaveLength(1);
});
