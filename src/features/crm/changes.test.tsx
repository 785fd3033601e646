/*
 * These tests check what the CRM screens do when data change around them: an answer that comes
 * late, a lost connection, an edit by a colleague. Each opens a screen from the real routes, acts
 * through the step helpers and then looks at the screen and at the requests that the suite
 * recorded. Holding a request back fixes the order of events that would otherwise be a race. A
 * colleague is played by calling `CRMRepository` directly, so that request is counted among the
 * sent ones too.
 */
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { requestsEnd } from '@/../suite/openRequests';
import { answer, back, comesToShow, goOffline, isAt, opener, returnsTo, rightButton, shown, tap, tapAgain, topRoute, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { CRMRepository } from './data/CRMRepository';
import type { Deal } from './data/records';
import { dealBody, storedDealValues } from './dealForm/dealValues';
import { dealScreens, formScreens } from './routes';

const { suite } = useSuite();
const open = await opener({ ...dealScreens, ...formScreens });
/**
 * The underscore belongs to the pattern, so `activities_36` counts but an id such as
 * `activitiesList` does not.
 */
const count = (prefix: string) => screen.queryAllByTestId(new RegExp(`^${prefix}_`)).length;
const backKey = () => fireEvent.keyUp(document.body, { key: 'Escape' });
const markDone = 'PATCH v1/crm/activities/bulkUpdate';

/**
 * Opens the menu of one row and taps an entry in it. `getByRole` throws when it finds several
 * matches, so this relies on the row having a single button.
 */
async function rowAction(id: number, button: string) {
  fireEvent.click(within(await screen.findByTestId(`activities_${id}`)).getByRole('button'));
  await tap(button);
}

beforeEach(() => signIn(suite, 'india'));

test('the list of deals learns of a "done" that is taken after the deal was left', async () => {
  const onDealUpdate = vi.fn();
  open('DealDetailsScreen', { pipeLineDeal: { id: 1 }, onDealUpdate });
  await tap('tab_1');
  // The hold has to be in place before the tap, or the request could be answered before the screen
  // is left. It is released only when Home is back on top, so the callback must outlive the
  // screen.
  const held = suite.holdNext(markDone);
  await rowAction(1, 'done');
  await held.arrived;
  await tap(back);
  await returnsTo('Home');
  held.release();
  await waitFor(() => expect(onDealUpdate).toHaveBeenCalledExactlyOnceWith(true));
});

test('what was ticked off is no longer upcoming on the way back', async () => {
  open('CRMDashboard');
  await tap('upcoming_16');
  await tap('activityFilter', 'filterItemTouchable_Deadline');
  await rowAction(16, 'done');
  // Waits for the mark in the row itself, so that the screen isn't left before the tick has gone
  // through.
  await within(screen.getByTestId('activities_16')).findByTestId('activityDone');
  backKey();
  await returnsTo('CRMDashboard');
  await waitFor(() => expect(screen.queryByTestId('upcoming_16')).toBeNull());
});

test('offline, a filter does not show the rows of the one before', async () => {
  open('DealActivitiesScreen');
  await screen.findByTestId('activities_36');
  // The connection stays off until the end of the test. The meetings were not loaded before, so
  // they give a message and no rows, while row 36 must come back under "All" without the network.
  goOffline();
  await tap('activityFilter', 'filterItemTouchable_Meeting');
  await screen.findByText('This could not be loaded.');
  expect(count('activities')).toBe(0);
  await tap('activityFilter', 'filterItemTouchable_All');
  await screen.findByTestId('activities_36');
});

test('a deal for a typed person is added to a stage: "Try Again" sends it, and the back key waits for the answer', async () => {
  open('DealStageListScreen', { onDealUpdate() {} });
  // The deal is begun from stage 3, and that stage must turn up in the body of the request at the
  // end.
  fireEvent.click(within(await screen.findByTestId('stages_3')).getByTestId('add'));
  await isAt('CreateNewDeal');
  await type('dealName', 'Tea van');
  await tap('person');
  // The name is typed and confirmed without choosing a person from the list, which is why the body
  // may hold a `contact_name` but no `contact_id`.
  await type('searchBar', 'Sam Roy');
  await tap(rightButton);
  await returnsTo('CreateNewDeal');
  await type('dealAmount', '500');
  // `goOffline` returns the function that restores the connection. The first save thus fails and
  // brings up "Try Again".
  const goOnline = goOffline();
  await tapAgain(rightButton);
  await screen.findByText('Try Again');
  goOnline();
  const held = suite.holdNext('POST v1/crm/deals');
  await tap('Try Again');
  await held.arrived;
  // While the answer is held back, neither the back key nor another tap on save may have an
  // effect: the form stays on top and no second deal is sent.
  backKey();
  await tapAgain(rightButton);
  expect(topRoute()).toBe('CreateNewDeal');
  held.release();
  await waitFor(() => expect(shown('stages_3')).toContain('53,000.00Deals: 3'));
  const bodies = suite.sent('POST v1/crm/deals').map(({ body }) => body);
  // The array must match in length as well, so this also proves that one deal was sent after three
  // attempts to save.
  expect(bodies).toMatchObject([{ contact_name: 'Sam Roy', stage_id: 3, pipeline_id: 2 }]);
  expect(bodies[0]).not.toHaveProperty('contact_id');
});

test('after an edit the details show the new pipeline, and the deal is won in that one', async () => {
  open('DealDetailsScreen', { pipeLineDeal: { id: 1, pipeline_id: 2 }, onDealUpdate() {} });
  await screen.findByText('Referral');
  await tap(rightButton);
  // The stored pipeline has to be on show before another is chosen, or the loaded values could
  // overwrite the choice.
  await comesToShow('pipelineValue', 'Wholesale');
  await tap('pipeline', 'Events');
  // Choosing another pipeline also replaces the stage, as one of the old pipeline would not fit.
  await comesToShow('pipelineStageValue', 'Enquiry');
  await tap('Referral', 'Website');
  await tap(rightButton);
  await comesToShow('dealStage', 'Enquiry');
  await screen.findByText('Events');
  await screen.findByText('Website');
  await tap('Deal won', 'Yes');
  await comesToShow('dealOutcome', 'Deal won');
  // The screen was opened with `pipeline_id: 2`. Pipeline 1 and stage 10 can only come from the
  // edit, so the details must not fall back on what they were handed.
  expect(suite.sent('PATCH v1/crm/deals')[0]?.body).toEqual({ ids: [1], status: 1, pipeline_id: 1, stage_id: 10 });
});

// Each case is split in two: `begin` goes as far as the last step before sending, and `end` is the
// tap that would send. The colleague's win falls in between.
test.each<[string, begin: () => Promise<unknown>, end: string]>([
  ['edited', () => tap(rightButton).then(() => type('dealAmount', '4000')), rightButton],
  ['moved', () => tap('dealStage'), 'filterItemTouchable_Negotiation'],
  ['lost', () => tap('Deal lost').then(() => type('reasonInput', 'Too dear')), 'save'],
])('a deal that a colleague has won meanwhile is not %s', async (_, begin, end) => {
  open('DealDetailsScreen', { pipeLineDeal: { id: 1, pipeline_id: 2 }, onDealUpdate() {} });
  await comesToShow('dealStage', 'Lead in');
  await begin();
  // Lets open requests finish first, so that the screen surely holds the deal as it was before the
  // win.
  await act(() => requestsEnd());
  await new CRMRepository().updateDealWithData({ ids: [1], status: 1, pipeline_id: 2, stage_id: 5 });
  await tap(end);
  await answer('won or lost');
  // The one request is the colleague's own. A second would mean that the screen had sent its
  // change in spite of the win.
  expect(suite.sent(/^(PUT|PATCH) v1.crm.deals/)).toHaveLength(1);
});

// Here the colleague's change comes before the whole decision, since the deal is still open and
// has merely moved. The user is told to look again, and the screen then shows the new stage.
test.each<[string, decide: () => Promise<unknown>]>([
  ['moved', () => tap('dealStage').then(() => tap('filterItemTouchable_Negotiation'))],
  ['won', () => tap('Deal won', 'Yes')],
  ['deleted', () => tap('actionsHeaderRightButton2Action', 'Yes')],
])('a deal that a colleague has moved elsewhere meanwhile shows so, and is not %s', async (_, decide) => {
  open('DealDetailsScreen', { pipeLineDeal: { id: 1, pipeline_id: 2 }, onDealUpdate() {} });
  await comesToShow('dealStage', 'Lead in');
  await act(() => requestsEnd());
  await new CRMRepository().updatePipelineWithData({ ids: [1], pipeline_id: 1, stage_id: 7 });
  await decide();
  await answer('Look at it again');
  await comesToShow('dealStage', 'Enquiry');
  // Again only the colleague's request may be there, and deletions are counted as well.
  expect(suite.sent(/^(PUT|PATCH|DELETE) v1.crm.deals/)).toHaveLength(1);
});

test("a deal whose person a colleague has changed doesn't get the phone number of the former one unasked", async () => {
  open('CreateNewDeal', { dealIdToConsider: 1, onDealUpdate() {} });
  await comesToShow('pipelineValue', 'Wholesale');
  await type('email', 'new@lotus.example');
  const { data } = await new CRMRepository().getDealById(1);
  // Picks whichever of the two people the deal doesn't have, so the person changes whatever the
  // stored data say.
  const other = data?.contact_info?.id === 8 ? 9 : 8;
  // Everything but the person is sent back as it was stored. The question that follows can
  // therefore name the person as changed by someone else.
  await new CRMRepository().updateExistingDeal(1, { ...dealBody(storedDealValues(data as Deal), []), contact_id: other });
  await tap(rightButton);
  await answer(/also changed:\s+Person/, 'Yes');
  await returnsTo('Home');
  // The last PUT is the form's, as the colleague's came before it. After "Yes" it carries the
  // person whom the form was opened with, together with the new address.
  expect(suite.sent('PUT v1/crm/deals/1').at(-1)?.body).toMatchObject({ contact_id: data?.contact_info?.id, email: 'new@lotus.example' });
});

test('a mandatory custom field that is empty holds the save back', async () => {
  const custom_field = [{ code: 'budget', label: 'Budget', module: 'DEAL', value: '', mandatory: true }];
  // Prepares the deal through a real request. That is the single PUT counted at the end, so the
  // form itself must have sent none.
  await new CRMRepository().updateExistingDeal(1, { name: 'Tea van', contact_name: 'Sam', amount: 1, custom_field });
  open('CreateNewDeal', { dealIdToConsider: 1, onDealUpdate() {} });
  await comesToShow('dealName', 'Tea van');
  await tap(rightButton);
  await answer(/^Budget.*empty/);
  expect(suite.sent('PUT v1/crm/deals/1')).toHaveLength(1);
});

// The days on which the clocks change in America and in Europe; they count where the machine keeps such a time.
test.each([
  [2, 14],
  [2, 28],
  [9, 31],
  [10, 7],
])('a day is asked for from midnight to midnight, and a start keeps its time of day: %i %i', async (month, day) => {
  const onDateTimeSet = vi.fn();
  // Months count from 0, so `[2, 14]` means 14 March. The screen starts on the day before at
  // 10:30, and the tap on the calendar may change the day only.
  const date = new Date(2027, month, day - 1, 10, 30);
  open('SelectDateTime', { date, duration: { id: 1, value: '1 Hour' }, isEdit: true, onDateTimeSet });
  await tap(`calendarDay_2027-${String(month + 1).padStart(2, '0')}-${String(day).padStart(2, '0')}`);
  // Midnight is built from calendar parts instead of adding 24 hours, because a day on which the
  // clocks change has 23 or 25. Day 32 of October rolls over to 1 November.
  const midnight = (of: number) => new Date(2027, month, of).getTime() / 1000;
  const asked = () => suite.sent('GET v1/crm/activities').map(({ path }) => decodeURIComponent(path.split('?')[1] ?? ''));
  // Both bounds are exclusive. Taking one second off the first lets an activity at midnight sharp
  // count, while one at the next midnight belongs to the following day.
  await waitFor(() => expect(asked()).toContain(`query=date>${midnight(day) - 1},date<${midnight(day + 1)}`));
  await tap('duration', 'filterItemTouchable_3 Hour');
  expect(onDateTimeSet).toHaveBeenCalledExactlyOnceWith(new Date(2027, month, day, 10, 30), { id: 3, value: '3 Hour', isSelected: true });
});

test('another day alone is not lost on the way back, and is taken with the length that the activity had', async () => {
  const onDateTimeSet = vi.fn();
  open('SelectDateTime', { date: new Date(2027, 4, 5, 20), duration: { id: 1, value: '1 Hour' }, isEdit: false, onDateTimeSet });
  await isAt('SelectDateTime');
  // With nothing changed there is no button to save with. It is there once another day has been
  // tapped.
  expect(screen.queryByTestId(rightButton)).toBeNull();
  await tap('calendarDay_2027-05-07');
  await tap(back);
  // "No" keeps the screen and the chosen day, so the save that follows hands over 7 May at the old
  // time of 20:00.
  await answer('discard your changes', 'No');
  await tapAgain(rightButton);
  await returnsTo('Home');
  expect(onDateTimeSet).toHaveBeenCalledExactlyOnceWith(new Date(2027, 4, 7, 20), { id: 1, value: '1 Hour', isSelected: true });
});

test.each(['india', 'unitedStates', 'unitedKingdom'] as const)('the demo of %s has several users, and deals with custom fields', async (business) => {
  // Replaces the sign-in made before each test, so that the data of the given business are read.
  await signIn(suite, business);
  const { data } = await new CRMRepository().getCreateActivityFormResponse();
  expect(data?.userList?.length).toBeGreaterThan(2);
  expect(data?.dealList?.some(({ custom_field }) => custom_field?.length)).toBe(true);
});

test('an activity or a note that was just edited cannot be opened as it had been', async () => {
  // Saves an edit and stops twice on the way: first at the PUT, then at the reload of the list.
  // Between the two the old row must be gone, as a tap on it would open the text from before the
  // edit.
  const saveAs = async (text: string, field: string, list: string, row: string) => {
    await type(field, text);
    const saved = suite.holdNext(/^PUT/);
    await tapAgain(rightButton);
    await saved.arrived;
    // The reload is caught before the save is let go. The other way round, it could slip through
    // and the gap would never be seen.
    const held = suite.holdNext(list);
    saved.release();
    await held.arrived;
    await waitFor(() => expect(screen.queryByTestId(row)).toBeNull());
    held.release();
    await waitFor(() => expect(shown(row)).toContain(text));
  };
  open('DealActivitiesScreen');
  await rowAction(36, 'edit');
  await saveAs('Lunch at noon', 'activityName', 'GET v1/crm/activities', 'activities_36');

  open('DealDetailsScreen', { pipeLineDeal: { id: 1 }, onDealUpdate() {} });
  fireEvent.click(await screen.findByText(/^Would sign/));
  await saveAs('Signs on Monday', 'noteInput', 'GET v1/crm/notes', 'notes_2');
});
