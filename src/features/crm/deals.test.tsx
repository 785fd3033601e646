/*
 * Runs the deal screens and the CRM repository against a simulated server. The tests act through
 * taps and typing, then check both what the screen shows and which requests went out. Requests can
 * be refused, held back or answered with a chosen body, which brings about failures and late
 * answers at a known moment. The record ids, such as pipeline 2 with its stages 5 and 6, come from
 * the suite's data, so the expected bodies depend on it.
 */
import { fireEvent, screen, waitFor, within } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { found } from '@/../suite/engines/refusal';
import { answer, back, comesToShow, goOffline, opener, returnsTo, rightButton, shown, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { CacheManager } from '@/core/cache/CacheManager';
import { TokenManager } from '@/core/session/TokenManager';
import { CRMRepository } from './data/CRMRepository';

import { dealScreens, formScreens } from './routes';

const { suite } = useSuite();
const open = await opener({ ...dealScreens, ...formScreens });
const repository = new CRMRepository();
const refusal = { status: 422, body: { message: 'Not now.' } };
/**
 * Refused requests are listed too, so after one refusal the repeated attempt is at index 1.
 */
const patches = () => suite.sent('PATCH v1/crm/deals').map(({ body }) => body);

beforeEach(() => signIn(suite, 'india'));

/**
 * Waits for the stage to show, so that a test starts with the deal loaded. The returned mock tells
 * whether the opener was told of a change.
 */
async function openDeal() {
  const onDealUpdate = vi.fn();
  open('DealDetailsScreen', { pipeLineDeal: { id: 1 }, onDealUpdate });
  await comesToShow('dealStage', 'Lead in');
  return onDealUpdate;
}

test('a won deal shows on the way back, in the list, the board and the counts', async () => {
  open('CRMDashboard');
  await comesToShow('count_won', '6');
  await tap('count_won', 'Lead in', 'deals_1');
  await screen.findByText('Current pipeline');
  await tap('Deal won', 'Yes');
  await comesToShow('dealOutcome', 'Deal won');
  // Winning a deal sends the status together with the won stage and its pipeline, in one request.
  expect(patches()).toEqual([{ ids: [1], status: 1, pipeline_id: 2, stage_id: 5 }]);
  expect(screen.queryByText('Add note')).toBeNull();

  await tap(back);
  // The list was opened for the stage 'Lead in', which the deal has left.
  await waitFor(() => expect(screen.queryByTestId('deals_1')).toBeNull());
  await tap(back);
  await waitFor(() => expect(shown('stages_5')).toContain('Deals: 5'));
  await tap(back);
  await comesToShow('count_won', '7');
});

test('a refused move takes the stage back; one to the lost stage follows the server', async () => {
  const onDealUpdate = await openDeal();
  suite.failNext('PATCH v1/crm/deals', refusal);
  await tap('dealStage', 'filterItemTouchable_Negotiation');
  await answer('Not now.');
  await comesToShow('dealStage', 'Lead in');

  await tap('dealStage', 'filterItemTouchable_Lost');
  await comesToShow('dealOutcome', 'Deal lost');
  // No status is sent with a plain move; that the screen shows 'Deal lost' comes from the server's
  // answer.
  expect(patches()[1]).toEqual({ ids: [1], stage_id: 6, pipeline_id: 2 });
  await tap(back);
  // Two moves were tried, but the opener is told once, and the refused one adds no call.
  expect(onDealUpdate).toHaveBeenCalledExactlyOnceWith(true);
});

/** On the web. */
function removeNegotiation() {
  // Stages are kept per tenant, so this works only after the sign-in that runs before each test.
  const stages = suite.records.collection<{ name: string; pipeline_id: number }>('stages', Number(TokenManager.shared().getSelectedTenant()?.id));
  stages.remove(found(stages.rows.find(({ name, pipeline_id }) => name === 'Negotiation' && pipeline_id === 2)).id);
}

test('a deal moves only to the stages that its pipeline has now', async () => {
  await openDeal();
  // Negotiation is taken away only after the details have asked for the pipeline once, so the
  // screen has to notice a later change.
  await waitFor(() => expect(suite.sent('GET v1/crm/deals/pipelines/2')).toHaveLength(1));
  removeNegotiation();
  await tap('dealStage');
  // Wait for a stage that remains: in a sheet not yet drawn, the check for the missing one would
  // pass for nothing.
  await screen.findByTestId('filterItemTouchable_Lost');
  expect(screen.queryByTestId('filterItemTouchable_Negotiation')).toBeNull();
});

test('a new deal goes into no stage that was removed since its form was opened', async () => {
  open('CreateNewDeal', { onDealUpdate() {} });
  // The preset has to be in place first, or it could arrive after the stage that the test picks.
  await comesToShow('pipelineStageValue', 'Lead in');
  await type('dealName', 'Tea van');
  await tap('person', 'Divya Rao', 'pipelineStage', 'Negotiation');
  removeNegotiation();
  await tapAgain(rightButton);
  await answer('The stage “Negotiation” no longer exists.');
  expect(suite.sent('POST v1/crm/deals')).toEqual([]);
  // The refused save has also refreshed the stages, so another can be picked and saved without
  // opening the form again.
  await tap('pipelineStage', 'Won');
  await tapAgain(rightButton);
  await returnsTo('Home');
});

test('a deal is lost with its reason before the stages have arrived, and a refusal leaves the reason', async () => {
  // Holding the answer back lets the reason be typed while the stages are still unknown.
  suite.holdNext('GET v1/crm/deals/pipelines/2');
  await openDeal();
  await waitFor(() => expect(suite.sent('GET v1/crm/deals/pipelines/2')).toHaveLength(1));
  await tap('Deal lost');
  await type('reasonInput', 'Too dear');
  suite.failNext('PATCH v1/crm/deals', refusal);
  await tap('save');
  await answer('Not now.');
  // Opening the sheet again shows that the reason outlasted the refusal.
  await tap('Deal lost');
  await comesToShow('reasonInput', 'Too dear');
  await tap('save');
  await comesToShow('dealOutcome', 'Deal lost');
  expect(patches()[1]).toEqual({ ids: [1], status: 2, pipeline_id: 2, stage_id: 6, reason: 'Too dear' });
});

test('a pipeline without a stage for lost deals says so, and the reason stays', async () => {
  const pipeline = { id: 2, stages: [{ id: 1, won_lost_status: 'working' }] };
  // Despite its name, `failNext` here serves a successful answer with a body of the test's own,
  // for the next two requests.
  suite.failNext('GET v1/crm/deals/pipelines/2', { status: 200, body: pipeline }, 2);
  await openDeal();
  await tap('Deal lost');
  await type('reasonInput', 'Too dear');
  await tap('save');
  await answer('The pipeline of this deal has no stage for lost deals.');
  await tap('Deal lost');
  await comesToShow('reasonInput', 'Too dear');
  // Without a stage to move to, the loss must not be sent at all.
  expect(patches()).toEqual([]);
});

test('a note needs a text, outlasts a refusal, and is no change for the list', async () => {
  const onDealUpdate = await openDeal();
  await tap('Add note');
  await screen.findByTestId('noteInput');
  await tap(rightButton);
  await answer('The note cannot be empty.');
  await type('noteInput', 'Call on Monday');
  suite.failNext('POST v1/crm/notes', refusal);
  await tapAgain(rightButton);
  await answer('Not now.');
  await tapAgain(rightButton);
  await returnsTo('DealDetailsScreen');
  await waitFor(() => expect(shown('notes_13')).toContain('Call on Monday'));
  // Index 1 is the repeated attempt, after the refused one.
  expect(suite.sent('POST v1/crm/notes')[1]?.body).toEqual({ component_id: 1, component_name: 'deal', note: 'Call on Monday', attachments: [] });
  await tap(back);
  expect(onDealUpdate).not.toHaveBeenCalled();
});

// Each row gives the tab, the request to refuse, how often, and the rows expected after trying
// again. The e-mail pattern matches two addresses, with and without `log`, so two refusals are
// needed for the tab to fail as a whole.
test.each([
  ['tab_0', /^GET v1\/crm\/notes/, 1, /^notes_/],
  ['tab_1', /^GET v1\/crm\/activities/, 1, /^activities_/],
  ['tab_2', /^GET v1\/crm\/emails\/(log)?\?/, 2, /^emails_/],
])("what can't be loaded in a deal's %s can be asked for again, and doesn't look like none", async (tab, request, failures, rows) => {
  suite.failNext(request, refusal, failures);
  await openDeal();
  await tap(tab);
  if (tab === 'tab_2') await answer('Not now.');
  await tap('tryAgain');
  await screen.findAllByTestId(rows);
});

test('an answer without a deal closes the details after its alert', async () => {
  // The request itself succeeds; what is missing is the deal in its body.
  suite.failNext('GET v1/crm/deals/1', { status: 200, body: {} });
  open('DealDetailsScreen', { pipeLineDeal: { id: 1 }, onDealUpdate() {} });
  await answer(/./);
  await returnsTo('Home');
});

test("first pages are kept by their type, and apart from the books' contacts", async () => {
  await Promise.all([repository.getContactListNew(1), repository.getActivityList(1, 'all')]);
  // Loaded after the first batch on purpose: if types or pages shared a key, these answers would
  // replace the earlier ones.
  await Promise.all([repository.getContactListNew(1, 'organization'), repository.getActivityList(1, 'call'), repository.getActivityList(2, 'all')]);
  goOffline();
  const totals = await Promise.all([
    new Promise((done) => repository.getContactListNew(1, undefined, ({ data }) => done(data?.some(({ type }) => type === 'person')))),
    new Promise((done) => repository.getActivityList(1, 'all', ({ paginationInfo }) => done(paginationInfo))),
    new Promise((done) => repository.getActivityList(1, 'call', ({ data }) => done(data?.length))),
  ]);
  // A person is still among the contacts after the organisations were loaded, and the activities
  // are still page 1 after page 2 was.
  expect(totals).toEqual([true, { page: 1, totalRecords: 36 }, 6]);
  expect(await CacheManager.shared().get('getContacts')).toBeNull();
});

test('a pick list that fails is that of last time', async () => {
  const first = await repository.getCreateActivityFormResponse();
  expect(first.data?.dealList).toHaveLength(30);
  goOffline();
  // The first offline call is there to show that a failure doesn't overwrite the kept lists; the
  // second one is compared.
  await repository.getCreateActivityFormResponse();
  expect(await repository.getCreateActivityFormResponse()).toEqual(first);
});

test('a note is deleted, and then its deal after a refusal', async () => {
  const onDealUpdate = await openDeal();
  await tap('Add note');
  await type('noteInput', 'Call on Monday');
  await tap(rightButton);
  await returnsTo('DealDetailsScreen');
  const note = await screen.findByTestId('notes_13');
  // Counted before the deletion, less the note itself, so the test doesn't depend on how many
  // notes the deal has.
  const others = screen.getAllByTestId(/^notes_/).length - 1;
  // Searched within the note, since other notes may have a close button of the same id.
  fireEvent.click(within(note).getByTestId('close'));
  await answer(/delete this note/, 'Yes');
  await waitFor(() => expect(suite.sent('DELETE v1/crm/notes/13')).toHaveLength(1));
  await waitFor(() => expect(screen.queryAllByTestId(/^notes_/)).toHaveLength(others));
  expect(screen.queryByTestId('notes_13')).toBeNull();

  suite.failNext('DELETE v1/crm/deals/1', refusal);
  await tap('actionsHeaderRightButton2Action');
  await answer(/delete this deal/, 'Yes');
  await answer('Not now.');
  await tapAgain('actionsHeaderRightButton2Action');
  await answer(/delete this deal/, 'Yes');
  await returnsTo('Home');
  // One call in all: adding and deleting the note didn't count as a change, deleting the deal did.
  expect(onDealUpdate).toHaveBeenCalledExactlyOnceWith(true);
});
