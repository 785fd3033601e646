/*
 * Runs AppsPresenter against the suite's simulated service, with a view made of mocks, and checks
 * which tiles, organisations and errors reach that view. Each test opens a session for a person,
 * lets the presenter load or switch, and waits for the mocks to be called. Failures and delays are
 * set up just before the request they are meant for. What the presenter stores is read back from
 * the shared TokenManager.
 */
import { waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { useSuite } from '@/../suite/testing';
import { NETWORK_NOT_AVAILABLE } from '@/core/errors/BaseException';
import { on } from '@/core/events';
import { hasPermissionFor } from '@/core/permissions/permissions';
import { getDefaultAccounts } from '@/core/session/defaultAccounts';
import { saveTokens } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { endSession } from '@/features/auth/data/endSession';
import { AppsPresenter } from './AppsPresenter';
import type { AppsView } from './AppsView';

const { suite } = useSuite();
/**
 * The shared instance, in which the tests also see what the presenter has stored.
 */
const session = TokenManager.shared();

async function open(email: string, tenantId?: number) {
  // The tokens must be stored before the presenter loads anything, as they say who is asking and
  // in which organisation.
  await saveTokens(suite.sessions.open(suite.sessions.called(email), tenantId));
  const view = {
    showError: vi.fn<Required<AppsView>['showError']>(),
    showTenantDetails: vi.fn<Required<AppsView>['showTenantDetails']>(),
    forgetTenant: vi.fn<() => void>(),
    showAllTenants: vi.fn<Required<AppsView>['showAllTenants']>(),
    showCreateTenant: vi.fn<Required<AppsView>['showCreateTenant']>(),
    showApps: vi.fn<Required<AppsView>['showApps']>(),
  };
  const presenter = new AppsPresenter(view);
  // The count is exact and runs from the creation of the mock or its last clearing, so 2 waits for
  // a second showing. Sections without tiles are dropped, which lets an expectation name only what
  // is visible.
  const tiles = async (times = 1) => {
    await waitFor(() => expect(view.showApps).toHaveBeenCalledTimes(times));
    const shown = Object.entries(view.showApps.mock.lastCall?.[0] ?? {}).filter(([, list]) => list.length);
    return Object.fromEntries(shown.map(([section, list]) => [section, list.map(({ id }) => id)]));
  };
  return { view, presenter, tiles };
}

/** Asha owns the first organisation and does the accounts of the second. */
const organisations = () => suite.sessions.called('asha@chai.example').memberships.map(({ tenantId }) => tenantId) as [own: number, other: number];

/** Everybody sees manufacturing. */
const least = { businessApps: [56] };
/**
 * The order matters here, since toEqual compares arrays position by position.
 */
const allBooks = [2, 3, 4, 9, 25, 6, 7, 8, 24, 5, 21, 20];
const finApps = [10, 12, 13, 14, 26, 11, 27, 28];

test.each([
  [
    'the owner in India',
    'asha@chai.example',
    {
      businessApps: [...allBooks, 23, 56, 29],
      peopleApps: [1, 31, 19, 30, 53, 51],
      crmApps: [42, 43, 44, 50],
      finApps: [...finApps, 17],
      apps: [35, 36, 37],
      orgApps: [15, 16],
    },
  ],
  [
    'the owner in the United States, without sales orders',
    'maya@harborbikes.example',
    {
      businessApps: [...allBooks.filter((id) => id !== 3), 23, 56, 29],
      peopleApps: [1, 31, 19, 30, 53, 51, 54],
      crmApps: [42, 43, 44, 50],
      finApps: [...finApps, 18],
      apps: [35, 36, 37],
      orgApps: [15, 16],
    },
  ],
  [
    'an administrator',
    'sam@harborbikes.example',
    { businessApps: [...allBooks.filter((id) => id !== 3), 23, 56, 29], finApps: [...finApps, 18], apps: [35, 36, 37], orgApps: [15, 16] },
  ],
  ['an employee', 'ravi@chai.example', { peopleApps: [1, 31, 19, 53] }],
  ['an auditor', 'leela@audit.example', { businessApps: [2, 3, 4, 9, 6, 7, 8, 5, 21, 56], finApps: [...finApps, 17], apps: [35, 36, 37] }],
  [
    'the owner of a bookkeeping firm',
    'nina@ledgerlane.example',
    {
      bookKeeperApps: [34, 33],
      businessApps: [...allBooks.filter((id) => id !== 3), 23, 56, 29],
      peopleApps: [1, 31, 19, 53],
      crmApps: [42, 43, 44, 50],
      finApps,
      apps: [35, 36, 37],
      orgApps: [15, 16],
    },
  ],
])('%s sees exactly the tiles allowed', async (_, email, expected) => {
  const { presenter, tiles } = await open(email);
  presenter.loadData();
  // A section in the row replaces the one in least and is not added to it, so rows with
  // businessApps list 56 themselves. The employee's row has none and falls back to [56]. A section
  // too many fails the test as well.
  expect(await tiles()).toEqual({ ...least, ...expected });
});

test('the tiles wait for user, organisation and rights, whichever comes last', async () => {
  const { presenter, view, tiles } = await open('leela@audit.example');
  // Each round holds back one answer, first the roles and then the organisation's details, so each
  // of them is once the last to arrive.
  for (const last of ['users/roles', /tenants\/\w*\/?details/]) {
    const { arrived, release } = suite.holdNext(last);
    presenter.loadData();
    await arrived;
    await waitFor(() => expect(session.getPeopleTenant()).toBeTruthy());
    // Wiped while the answer is still held, so the one call that tiles waits for must come after
    // the release.
    view.showApps.mockClear();
    release();
    expect((await tiles()).businessApps).toContain(4);
    // Keeps the second round from starting with the user of the first.
    session.forgetUser();
  }
});

test('after a switch the rights in the new organisation count, and its accounts are the default', async () => {
  const { presenter, view, tiles } = await open('asha@chai.example');
  presenter.loadData();
  await tiles();
  await waitFor(() => expect(view.showAllTenants).toHaveBeenCalled());
  await presenter.switchTenant(organisations()[1]);
  expect(hasPermissionFor('erp_coa_view')).toBe(false); // until the new rights are there
  // The second showing brings the narrower rights: the tiles for people, customers and the
  // organisation itself are gone, along with 23 and 29.
  expect(await tiles(2)).toEqual({ ...least, businessApps: [...allBooks, 56], finApps, apps: [35, 36, 37] });
  expect(view.showTenantDetails.mock.lastCall?.[0].name).toBe('Fern & Field Ltd');
  await waitFor(() => expect(session.getIamUser()).toBeTruthy());
  expect(await getDefaultAccounts()).toContain('Name');

  // When the settings can't be loaded, the default accounts must become null rather than stay
  // those of the organisation just left, and the failure is not shown.
  suite.failNext(/settings/, { status: 500 });
  await presenter.switchTenant(organisations()[0]);
  expect(await getDefaultAccounts()).toBeNull();
  expect(view.showError).not.toHaveBeenCalled();
});

test('a refresh that fails keeps what was known before; a refusal says that there is none', async () => {
  const { presenter } = await open('asha@chai.example');
  presenter.loadData();
  const known = () => [session.getIamUser(), session.getPeopleTenant(), session.getTableConfiguration()];
  await waitFor(() => expect(known().every(Boolean)).toBe(true));
  const before = known();
  const refresh = async (status: number) => {
    // Each call arms a failure for one of the three requests that follow, so every refresh needs
    // its own.
    for (const request of [/iam.users/, 'people/tenants', 'core/table']) suite.failNext(request, { status });
    await Promise.all([presenter.getIamUserDetails(), presenter.getPeopleTenant(), presenter.getTableConfig()]);
  };
  // A 503 says nothing about the data, so all three values stay. The 403 below is an answer and
  // clears them, the people tenant to null and the other two to undefined.
  await refresh(503);
  expect(known()).toEqual(before);
  await refresh(403);
  expect(known()).toEqual([undefined, null, undefined]);
});

test('a refused switch changes nothing and can be repeated', async () => {
  const { presenter, view, tiles } = await open('asha@chai.example');
  presenter.loadData();
  await tiles();
  // Only the next switch fails, so the repeated one further down gets through.
  suite.failNext('switchtenant', { status: 503, body: { message: 'Closed for maintenance' } });
  await presenter.switchTenant(organisations()[1]);
  expect(session.getSelectedTenant()?.name).toBe('Malabar Chai House');
  expect(view.showError.mock.lastCall?.[0].message).toBe('Closed for maintenance');
  // The second argument of showError is the retry. Calling it repeats the switch to the same
  // organisation, which brings the second showing of the tiles.
  view.showError.mock.lastCall?.[1]();
  await tiles(2);
  expect(session.getSelectedTenant()?.name).toBe('Fern & Field Ltd');
});

const notFound = { status: 400, body: { code: 404, message: 'This organisation is gone' } };

test("an organisation that isn't found gives way to the user's first one, but only once", async () => {
  const { presenter, view, tiles } = await open('asha@chai.example', organisations()[1]);
  // Here the code 404 comes in the body of an answer with status 200, and below with status 400;
  // both have to count as not found. The final 2 lets two matching requests fail.
  suite.failNext(/tenants\/(\w*\/?details|setup)/, { ...notFound, status: 200 }, 2);
  presenter.loadData();
  await tiles();
  expect(view.showTenantDetails.mock.calls.map(([tenant]) => tenant.name)).toEqual(['Malabar Chai House']);

  suite.failNext(/tenants\/\w*\/?details/, notFound, 2);
  presenter.loadData();
  await waitFor(() => expect(view.showError).toHaveBeenCalled());
  expect(view.showError.mock.lastCall?.[0].message).toBe('This organisation is gone');
  // Two over both loads: each may switch once. In the second load the first organisation isn't
  // found either, and the error is shown instead of another switch.
  expect(suite.sent('switchtenant')).toHaveLength(2);
  view.showError.mock.lastCall?.[1]();
  await tiles(2);
});

test('somebody without any organisation is offered to create one, and hears of no error', async () => {
  const { presenter, view } = await open('lena@new.example');
  presenter.loadData();
  await waitFor(() => expect(view.showCreateTenant).toHaveBeenCalled());
  // Waits until the user has loaded too, so that an error on the way there would be noticed by the
  // next check.
  await waitFor(() => expect(session.getZelkUser()).toBeTruthy());
  expect(view.showError).not.toHaveBeenCalled();
});

/**
 * A function because the test below replaces the memberships; each call reads the current ones.
 */
const nina = () => suite.sessions.called('nina@ledgerlane.example');
/**
 * Pairs of name and client flag, in the shape that listed returns. An organisation of one's own
 * has undefined there, not false.
 */
const firm = ['Ledger Lane Bookkeeping', undefined];
const clients = [
  ['Harbor Bikes', true],
  ['Fern & Field Ltd', true],
];

test("a bookkeeper's clients follow the organisations of their own, wherever the session stands", async () => {
  // The first membership is the firm itself, the other two are its clients. The session starts at
  // a client, and the firm must still head the list.
  const [own, first, second] = nina().memberships.map(({ tenantId }) => tenantId);
  const { presenter, view } = await open('nina@ledgerlane.example', first);
  const listed = async (times: number) => {
    await waitFor(() => expect(view.showAllTenants).toHaveBeenCalledTimes(times));
    return view.showAllTenants.mock.lastCall?.[0].map(({ tenantName, isBookKeeperClient }) => [tenantName, isBookKeeperClient]);
  };
  presenter.loadData();
  expect(await listed(1)).toEqual([firm, ...clients]);

  // Other organisations than the firm may know of no clients: they are listed once the session is back in the firm, and stay.
  suite.failNext('client-tenants', { status: 403 });
  await presenter.switchTenant(Number(second));
  // The refused request for clients must not empty the list: those known from before stay.
  expect(await listed(2)).toEqual([firm, ...clients]);
  await presenter.switchTenant(Number(own));
  expect(await listed(3)).toEqual([firm, ...clients]);

  // Meanwhile the first client has left.
  nina().memberships = nina().memberships.filter(({ tenantId }) => tenantId !== first);
  await presenter.switchTenant(Number(first));
  // Switching to the client that has left shows one error, and the list comes back without it.
  expect(await listed(4)).toEqual([firm, clients[1]]);
  expect(view.showError).toHaveBeenCalledOnce();

  // The firm has parted with the bookkeeper.
  nina().memberships = nina()
    .memberships.filter(({ tenantId }) => tenantId === second)
    .map((membership) => ({ ...membership, client: false }));
  suite.failNext('client-tenants', { status: 403 });
  await presenter.switchTenant(Number(second));
  // With the firm gone and the flag false, what used to be a client is listed as an organisation
  // of one's own. The clients remembered from the firm must not survive this.
  expect(await listed(5)).toEqual([['Fern & Field Ltd', undefined]]);
});

test('whoever keeps no books stays signed in, and hears nothing, where the service of bookkeepers knows nobody', async () => {
  // Listens for the event that would end the session, to prove that a 401 from this one service
  // doesn't raise it.
  const ended = vi.fn();
  const listener = on('Logout401', ended);
  for (const [email, answer] of [
    ['asha@chai.example', 'showAllTenants'],
    ['lena@new.example', 'showCreateTenant'],
  ] as const) {
    const { presenter, view } = await open(email);
    suite.failNext('client-tenants', { status: 401 }, 2);
    presenter.loadData();
    await waitFor(() => expect(view[answer]).toHaveBeenCalled());
    // More than one request shows that the 401 was met and the call repeated; the view must have
    // heard nothing of either.
    expect(suite.sent('client-tenants').length).toBeGreaterThan(1);
    expect(view.showError).not.toHaveBeenCalled();
  }
  expect(ended).not.toHaveBeenCalled();
  // Taken off again so that it doesn't outlive the test.
  listener.remove();
});

test('a start without a connection is told once, and one retry loads everything', async () => {
  const { presenter, view, tiles } = await open('asha@chai.example');
  // Makes the browser report that it is offline. The load's requests fail together, yet the view
  // may be told only once.
  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  presenter.loadData();
  await waitFor(() => expect(view.showError).toHaveBeenCalled());
  // The connection has to be back before the retry is called.
  online.mockRestore();
  expect(view.showError.mock.calls.map(([{ code }]) => code)).toEqual([NETWORK_NOT_AVAILABLE]);
  view.showError.mock.lastCall?.[1]();
  await tiles();
  await waitFor(() => expect(view.showAllTenants).toHaveBeenCalled());
  await waitFor(() => expect(session.getTableConfiguration()).toBeTruthy());
  // Still the one from the start: the retry loaded tiles, organisations and table settings without
  // a new error.
  expect(view.showError).toHaveBeenCalledTimes(1);
});

test('what arrives after the sign-out changes nothing', async () => {
  const { presenter, view, tiles } = await open('asha@chai.example');
  presenter.loadData();
  await tiles();
  const { arrived, release } = suite.holdNext('switchtenant');
  // Not awaited yet, because its answer is held back. The sign-out has to fall between the
  // request's arrival and its release.
  const switched = presenter.switchTenant(organisations()[1]);
  await arrived;
  await endSession();
  release();
  await switched;
  // The late answer must neither store a token nor bring the user back, and the view hears of no
  // error.
  expect([session.getToken(), session.getZelkUser(), view.showError.mock.calls]).toEqual([null, undefined, []]);
});
