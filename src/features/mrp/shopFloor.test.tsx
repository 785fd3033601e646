/*
 * Tests the menu, the job cards and the work orders against the suite's simulated server, through
 * the screens or by driving a presenter directly. A test signs in, opens what it needs, and may
 * then write straight into the server's records through stored or plant, which plays a colleague
 * at work while the card is open here. suite.failNext and suite.holdNext act on a request still to
 * come, so they stand before the step that sends it. Results are read from the screen, the
 * presenter's list and the stored records.
 */
import { screen, waitFor } from '@testing-library/react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { strings } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';
import { device } from '@/platform/device';
import { Manufacturing } from '../../../suite/engines/manufacturing';
import { answer, back, choice, comesToShow, isAt, opener, returnsTo, rightButton, shown, tap, tapAgain, type } from '../../../suite/steps';
import { signIn, useSuite } from '../../../suite/testing';
import type { JobCard, WorkOrder } from './data/records';
import { JobCardsPresenter } from './jobCards/JobCardsPresenter';
import { shopFloorScreens } from './routes';
import { WorkOrdersPresenter } from './workOrders/WorkOrdersPresenter';

const { suite } = useSuite();
const open = await opener(shopFloorScreens);
const status = 'statusSelectTextValueText';

/**
 * Built anew on each call, because the tenant is read from the token of whoever is signed in. Call
 * it only after signIn.
 */
const plant = () => new Manufacturing(suite.records, Number(TokenManager.shared().getIdTokenDecoded().tenantId));
/**
 * Returns the server's own record, not a copy: assigning to it changes what the next request
 * reads. An unknown number throws, so a mistyped card fails at once.
 */
function stored(number: string) {
  const card = plant().jobCards.rows.find(({ documentSequenceCode }) => documentSequenceCode === number);
  if (!card) throw new Error(`There is no card ${number}.`);
  return card;
}

/**
 * The changes are written after signing in and before the list opens, so the app reads the card
 * with them. Waiting for a single search result makes sure that the list has been narrowed before
 * the card is tapped.
 */
async function openCard(number: string, changes: Partial<ReturnType<typeof stored>> = {}) {
  await signIn(suite, 'unitedStates');
  Object.assign(stored(number), changes);
  open('JobCardListScreen');
  await type('mrpSearchItemBar', number);
  await waitFor(() => expect(screen.getAllByTestId(/^jobCard_/)).toHaveLength(1));
  await tap(`jobCard_${number}`);
  await isAt('JobCardEditScreen');
}

test('without the right to see them the job cards stay shut', async () => {
  await signIn(suite, 'auditor');
  open('MRPLandingScreen');
  await tap('MRPItemJOB_CARDS');
  await answer(/may not see job cards/);
});

// The tap comes while the roles request is still held, so the list can open only through the wait
// in whenRightsKnown. The hold is set before the screen opens, since opening it on a tablet sends
// that request.
test('on a tablet they open as soon as the right has come', async () => {
  const tablet = vi.spyOn(device, 'tablet', 'get').mockReturnValue(true);
  onTestFinished(() => tablet.mockRestore());
  await signIn(suite, 'planner');
  TokenManager.shared().setUserRolesPermission();
  const rights = suite.holdNext('GET v1/users/roles');
  open('MRPLandingScreen');
  await tap('MRPItemJOB_CARDS');
  rights.release();
  await isAt('JobCardListScreen');
});

// The number is how many times JC-1039, a card of somebody else, should be found: 0 for the
// mechanic, 1 for the planner. The rows with /none/ run without a refusal. JC-1038 is awaited
// first, because a card is also absent while the list is still loading.
test.each([
  ['mechanic', 'only his own cards', 0, /none/],
  ['mechanic', 'them also where the server keeps the operations to itself', 0, /mrp.operation/],
  ['planner', 'all cards', 1, /none/],
  ['planner', 'them also where the server keeps the operators to itself', 1, /mrp.operator/],
] as const)('the %s sees %s', async (person, _, others, refused) => {
  await signIn(suite, person);
  suite.failNext(refused, { status: 403, body: { message: 'Not for you.' } }, 9);
  open('JobCardListScreen');
  await screen.findByTestId('jobCard_JC-1038');
  expect(screen.queryAllByTestId('jobCard_JC-1039')).toHaveLength(others);
});

// The rights are cut down to viewing after signing in. Starting still works with them, while
// completing is answered with a refusal, as the request for the operations, and with it the rates,
// has failed.
test('without the right to edit, an operator neither scans, saves nor chooses a status, but starts his job; without the rates he books no free work', async () => {
  await signIn(suite, 'mechanic');
  suite.failNext(/mrp.operation/, { status: 403 }, 9);
  TokenManager.shared().setUserRolesPermission({ MRP: ['mrp_job_cards_view'] });
  open('JobCardListScreen');
  await screen.findByTestId('jobCard_JC-1037');
  expect(screen.queryByText('Job Card No')).toBeNull();
  await tap('jobCard_JC-1037');
  await isAt('JobCardEditScreen');
  expect([screen.queryByText('Save'), screen.queryByTestId('operatorClear')]).toEqual([null, null]);
  await tap('statusSelectTextAction');
  await answer(strings('no_edit_job_card_access'));
  await tap('Start Job');
  await waitFor(() => expect(stored('JC-1037').status).toBe('IN_PROGRESS'));
  await tapAgain('Complete Job');
  await answer(/not have access/);
});

// The first drop is not awaited at once, so that the state in between can be seen: the row says
// ON_HOLD straight away and goes back to OPEN when the refusal arrives.
test('a card whose drop is refused goes back to its column, and a drop keeps what a colleague has booked', async () => {
  await signIn(suite, 'unitedStates');
  const presenter = new JobCardsPresenter({ openEditor() {} }).prepare({ search: '' });
  presenter.ask();
  await waitFor(() => expect(presenter.list.get().rows).toHaveLength(40));
  const newest = () => presenter.list.get().rows[0] as JobCard;
  suite.failNext('PUT v1/mrp/jobcard/40', { status: 400, body: { message: 'Not now.' } });
  const dropped = presenter.changeStatus({ ...newest(), status: 'ON_HOLD' });
  expect(newest().status).toBe('ON_HOLD');
  await dropped;
  expect(newest().status).toBe('OPEN');

  // The list still holds the row from before these 90 minutes. The drop must change the status
  // without writing the row's older time over them.
  stored(newest().documentSequenceCode).actualTime = 90;
  await presenter.changeStatus({ ...newest(), status: 'ON_HOLD' });
  expect(stored(newest().documentSequenceCode)).toMatchObject({ status: 'ON_HOLD', actualTime: 90 });
});

// After the refusal the form has to show Open again and the button has to work a second time. The
// list is checked too, as it must show the new status after the back key.
test('a refused start does not look started', async () => {
  await openCard('JC-1037');
  expect(shown('instructions')).toContain('Grease 100% of them.');
  suite.failNext('PUT v1/mrp/jobcard/37', { status: 400, body: { message: 'The bench is closed.' } });
  await tap('Start Job');
  await answer('The bench is closed.');
  await comesToShow(status, 'Open');
  await tapAgain('Start Job');
  await waitFor(() => expect(stored('JC-1037').status).toBe('IN_PROGRESS'));
  await tap(back);
  await waitFor(() => expect(screen.getByTestId('jobCard_JC-1037').textContent).toContain('In-Progress'));
});

// The 11 * 60 + 31 are 691 seconds, just over 11.5 minutes. Rounded to the nearest minute that
// gives 12, and it stays 12 until 12.5 minutes, so the test has almost a minute to reach the
// question.
test("completing with the proposed time books both costs, and leaves a colleague's card as it is now", async () => {
  // The card's clock runs, and from here it reads 12 minutes for the longest while.
  await openCard('JC-1033', { iptime: 11 * 60 + 31, trackingHistory: [{ status: 'IN_PROGRESS', at: Date.now() }] });
  // Set only after the card was opened. A completion that wrote back the work order's cards as
  // first read would undo this.
  stored('JC-1036').status = 'COMPLETED';
  await type('textInputViewOperatorAdditionalCost', '3');
  await tap('Complete Job');
  await answer(/12 min/, 'Yes');
  await returnsTo('JobCardListScreen');
  expect(stored('JC-1033')).toMatchObject({
    status: 'COMPLETED',
    actualTime: 12,
    operationCostDetails: { plannedCost: 35, actualCost: 17 },
    operatorCostDetails: { plannedCost: 17, additionalCost: 3, actualCost: 11 },
  });
  expect(stored('JC-1036').status).toBe('COMPLETED');
});

// With a time typed in, completing goes ahead without asking about a proposed one.
test('two people who finish cards of one work order at the same time both have them finished', async () => {
  await openCard('JC-1033');
  await screen.findByTestId('dependentOnToggle');
  await type('textInputViewActualTime', '12');
  // The colleague finishes after Complete Job has been tapped but before the app has the answer
  // about the work order's cards. That is the narrowest gap in which one completion could
  // overwrite the other.
  const { arrived, release } = suite.holdNext(/^GET v1\/mrp\/jobcard\/workorder/);
  await tap('Complete Job');
  await arrived;
  stored('JC-1036').status = 'COMPLETED';
  release();
  await returnsTo('JobCardListScreen');
  expect([stored('JC-1033').status, stored('JC-1036').status]).toEqual(['COMPLETED', 'COMPLETED']);
});

// Choosing "None" changes the form alone, so the start is still refused because of the saved
// predecessor. Saving then empties the stored list and leaves the status at OPEN.
test('only the saved predecessor counts, and "None" frees the card once it is saved', async () => {
  await openCard('JC-1038');
  await tap('dependentOnToggle', 'dependentOn_None', 'Start Job');
  await answer(/waits for "Frame preparation"/);
  await tap(rightButton);
  await returnsTo('JobCardListScreen');
  expect(stored('JC-1038')).toMatchObject({ status: 'OPEN', jobcardDependency: { jobcardDependencyList: [] } });
});

// The chosen predecessor already waits for JC-1037, directly or through others, so neither could
// ever start. The start is then tried twice: without an operator it is refused, with a new one it
// needs a "Yes" first.
test('a cycle is refused, and another operator is asked about before the start', async () => {
  await openCard('JC-1037');
  await tap('dependentOnToggle', 'dependentOn_JCC00039');
  await answer(/wait for each other/);
  await tap('operatorClear', 'Start Job');
  await answer('Choose an operator.');
  await tap('operatorToggle', 'operator_2');
  await tapAgain('Start Job');
  await answer('Assign this job to June Park?', 'Yes');
  await answer('The operator has been assigned.');
  expect(stored('JC-1037')).toMatchObject({ status: 'IN_PROGRESS', operatorDetails: { operatorName: 'June Park' }, operatorCostDetails: { plannedCost: 18 } });
});

// The typed 25 is dropped by Save and the stored time stays 0. getByText throws when the notice is
// missing, so that line is a check in itself.
test('a plain save keeps no actual time, which the form says beforehand', async () => {
  await openCard('JC-1037');
  await type('textInputViewActualTime', '25');
  screen.getByText(strings('jc_actual_time_kept'));
  await tap('Save');
  await returnsTo('JobCardListScreen');
  expect(stored('JC-1037')).toMatchObject({ status: 'OPEN', actualTime: 0 });
});

// Choosing the status is enough to store it, without a save. The 35 minutes and the cost of 40
// must survive the reopening.
test('a closed card has no "Save", and is reopened with its time and costs', async () => {
  await openCard('JC-1001');
  expect(screen.queryByText('Save')).toBeNull();
  await tap('statusSelectTextAction', choice('Open'));
  await waitFor(() => expect(stored('JC-1001')).toMatchObject({ status: 'OPEN', actualTime: 35, operationCostDetails: { actualCost: 40 } }));
});

// The digit at the end of each test id is the row's position in the list, counted from 0.
test('the work orders show how far their materials are allotted', async () => {
  await signIn(suite, 'unitedStates');
  open('WorkOrdersScreen');
  for (const indicator of ['unallocated0', 'partialAllocated1', 'allocated6']) await screen.findByTestId(indicator);
  expect([shown('status0'), shown('status11')]).toEqual(['Pending', 'Completed']);
});

// The row in the list is older than the stored work order, which is on hold by now. The first
// attempt fails to fetch it and must open nothing rather than fall back on the row; the second
// hands over the fetched one.
test('allotting starts from the work order as it is by then, and not at all without it', async () => {
  await signIn(suite, 'unitedStates');
  const openAllotment = vi.fn();
  const presenter = new WorkOrdersPresenter({ openAllotment }).prepare({ search: '' });
  presenter.ask();
  await waitFor(() => expect(presenter.list.get().rows).toHaveLength(12));
  const [row] = presenter.list.get().rows as [WorkOrder];
  Object.assign(plant().workOrders.find(row.id) ?? {}, { status: 'ON_HOLD' });
  suite.failNext('GET v1/mrp/workorder/search', { status: 500 });
  await presenter.allocate(row);
  expect(openAllotment).not.toHaveBeenCalled();
  await presenter.allocate(row);
  expect(openAllotment.mock.calls[0]?.[0]).toMatchObject({ id: row.id, status: 'ON_HOLD' });
});

/** What a colleague books while the card is open here. */
const booked = { actualTime: 90, operationCostDetails: { plannedCost: 35, actualCost: 95 } };
const reassigned = { operatorDetails: { operatorId: 2, operatorName: 'June Park' } };

// The colleague's changes are written once the form has loaded, so the form holds older values.
// Afterwards the record must carry both sides: in the save, the new operator and booked time next
// to the emptied dependency list.
test.each([
  ['a start', booked, ['Start Job'], { status: 'IN_PROGRESS' }],
  [
    'a save',
    { ...booked, ...reassigned },
    ['dependentOnToggle', 'dependentOn_None', 'Save'],
    { status: 'OPEN', jobcardDependency: { jobcardDependencyList: [] } },
  ],
])('%s keeps what a colleague has booked meanwhile', async (_, meanwhile, steps, changed) => {
  await openCard('JC-1037');
  await screen.findByTestId('dependentOnToggle');
  Object.assign(stored('JC-1037'), meanwhile);
  await tap(...steps);
  await waitFor(() => expect(stored('JC-1037')).toMatchObject({ ...meanwhile, ...changed }));
});

// The first tap books nothing and only tells of the new operator. The second counts as informed
// consent and goes through, with the 25 minutes typed before and the colleague's operator kept.
test('work on a job that was assigned to a colleague meanwhile is booked only once the user has seen it', async () => {
  await openCard('JC-1033');
  await type('textInputViewActualTime', '25');
  Object.assign(stored('JC-1033'), reassigned);
  await tap('Complete Job');
  await answer(/changed the operator of job card JC-1033/);
  expect(stored('JC-1033').status).toBe('IN_PROGRESS');
  await tapAgain('Complete Job');
  await returnsTo('JobCardListScreen');
  expect(stored('JC-1033')).toMatchObject({ status: 'COMPLETED', actualTime: 25, ...reassigned });
});

// The predecessor is finished behind the open card's back. The second start succeeds only if its
// status is asked for again instead of being taken from what the form loaded.
test('a job starts as soon as the one before it is finished, also with its card open', async () => {
  await openCard('JC-1038');
  await screen.findByTestId('dependentOnToggle');
  await tap('Start Job');
  await answer(/waits for "Frame preparation"/);
  stored('JC-1037').status = 'COMPLETED';
  await tapAgain('Start Job');
  await waitFor(() => expect(stored('JC-1038').status).toBe('IN_PROGRESS'));
});

test.each([
  ['started', 'JC-1037', 'Start Job'],
  ['completed', 'JC-1033', 'Complete Job'],
])('a job that a colleague has put on hold is not %s, and shows as it is now', async (_, number, button) => {
  await openCard(number);
  await type('textInputViewActualTime', '25');
  stored(number).status = 'ON_HOLD';
  await tap(button);
  await answer(new RegExp(`colleague has set job card ${number} to "On-Hold"`));
  await comesToShow(status, 'On-Hold');
  expect(stored(number).status).toBe('ON_HOLD');
});

// The first completion is stored although its answer never arrives. The second tap then meets a
// card that is already completed and must not blame a colleague; both taps together leave one bulk
// save among the sent requests.
test('after a lost answer a job that is completed once more is no colleague’s', async () => {
  await openCard('JC-1033');
  await type('textInputViewActualTime', '25');
  const request = 'PUT v1/mrp/jobcard/bulk';
  suite.failNext(request, 'lost');
  await tap('Complete Job');
  await answer(strings('no_answer_came'));
  await tapAgain('Complete Job');
  await returnsTo('JobCardListScreen');
  expect(suite.sent(request)).toHaveLength(1);
});

// Three rows, three outcomes. A card completed meanwhile refuses the drop and its row turns to
// COMPLETED; one already in the target status counts as success; a reassigned one keeps its status
// and shows the new operator.
test('a card that a colleague has completed or reassigned is not dropped elsewhere, and shows as it is now', async () => {
  await signIn(suite, 'unitedStates');
  open('JobCardListScreen');
  const presenter = new JobCardsPresenter({ openEditor() {} }).prepare({ search: '' });
  presenter.ask();
  await waitFor(() => expect(presenter.list.get().rows).toHaveLength(40));
  const [card] = presenter.list.get().rows as [JobCard];
  stored(card.documentSequenceCode).status = 'COMPLETED';
  await presenter.changeStatus({ ...card, status: 'ON_HOLD' });
  await answer(/colleague has set job card/);
  expect([stored(card.documentSequenceCode).status, presenter.list.get().rows[0]?.status]).toEqual(['COMPLETED', 'COMPLETED']);

  const other = presenter.list.get().rows[1] as JobCard;
  stored(other.documentSequenceCode).status = 'ON_HOLD';
  expect(await presenter.changeStatus({ ...other, status: 'ON_HOLD' })).toBe(true);

  const [, , third] = presenter.list.get().rows as JobCard[];
  Object.assign(stored(third?.documentSequenceCode ?? ''), reassigned);
  await presenter.changeStatus({ ...(third as JobCard), status: 'COMPLETED' });
  await answer(/changed the operator of job card/);
  expect([stored(third?.documentSequenceCode ?? '').status, presenter.list.get().rows[2]]).toMatchObject([third?.status, reassigned]);
});

// Reading the card before a save guards against overwriting, but must not be a condition for
// saving. Only GET requests match the pattern, so the PUT still gets through.
test('a card moves on also where the server tells of no card before a save', async () => {
  const refuse = () => suite.failNext(/^GET v1.mrp.jobcard/, { status: 403, body: { message: 'Not for you.' } }, 9);
  await openCard('JC-1037');
  await screen.findByTestId('dependentOnToggle');
  refuse();
  await tap('Start Job');
  await waitFor(() => expect(stored('JC-1037').status).toBe('IN_PROGRESS'));
  const presenter = new JobCardsPresenter({ openEditor() {} });
  // This presenter has loaded no list, so the drop has to work from the card alone. The clone
  // keeps nested parts of the stored record from being shared with it.
  await presenter.changeStatus({ ...(structuredClone(stored('JC-1037')) as unknown as JobCard), status: 'ON_HOLD' });
  expect(stored('JC-1037').status).toBe('ON_HOLD');
});

// A hundred more workstations, on top of those already there, no longer fit into one page of a
// hundred. The name must be found all the same.
test('a workstation beyond the first hundred is known by its name', async () => {
  await signIn(suite, 'unitedStates');
  for (let number = 0; number < 100; number++)
    plant()
      .masters('workstations')
      .add({ workstationName: `Bench ${number}` });
  const presenter = new JobCardsPresenter({ openEditor() {} }).prepare({ search: '' });
  presenter.ask();
  await waitFor(() => expect(presenter.list.get().rows[0]?.workStationName).toBeDefined());
});
