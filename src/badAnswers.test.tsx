/*
 * Runs the whole app against the suite's server while a single request is answered with status 200
 * but a body that lacks what the app needs. A test sets up `answer` right before the step that
 * sends the request, then takes the step and has `expectToldWithoutLoader` check that the user is
 * told and can go on. Only missing roles are no failure: there the list must appear as usual.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { strings } from '@/core/localisation/strings';
import { openHome, openSignIn } from '@/core/navigation/navigation';
import { TokenManager } from '@/core/session/TokenManager';
import { goHome, last, save, tap, tapText, type } from '@/features/organisation/saveTenant/organisationForm.test.steps';
import { App } from './App';

const { suite } = useSuite();
/**
 * `failNext` gets status 200 here, so nothing but the body is wrong with the answer.
 */
const answer = (request: string | RegExp, body: unknown) => suite.failNext(request, { status: 200, body });

/**
 * The message is awaited first: a check for loaders made earlier could pass before any loader had
 * appeared.
 */
async function expectToldWithoutLoader() {
  await screen.findByText(strings('failed_for_once'));
  await tapText('OK');
  await waitFor(() => expect(screen.queryAllByTestId('loaderView')).toEqual([]));
}

/**
 * Signs in before rendering, so that the app finds a session when it starts.
 */
async function openApp() {
  await signIn(suite, 'india');
  render(<App />);
}

/** Opens the drawer, and answers the row of the other organisation. */
async function otherOrganisation() {
  await tap('appsMenuAction');
  await tap('drawerTenantsToggle');
  return screen.findByText('Fern & Field Ltd');
}

test.each([null, {}])('a sign-in that is answered with %j opens no session', async (body) => {
  render(<App />);
  await screen.findByTestId('splash');
  act(() => openSignIn({ email: 'asha@chai.example', from401: false }));
  await type('password', 'Demo@1234');
  answer('sign-in/web/sign-in', body);
  fireEvent.keyDown(await last('password'), { key: 'Enter' });
  await expectToldWithoutLoader();
  expect(TokenManager.shared().getToken()).toBeFalsy();
});

test.each([
  ['users/roles', null],
  [/GET v1\/users\/\d+$/, null],
  ['users/tenants', {}],
])('the home tells when %s answers %j', async (request, body) => {
  await openApp();
  await screen.findByTestId('splash');
  TokenManager.shared().forgetUser();
  answer(request, body);
  act(openHome);
  await expectToldWithoutLoader();
});

test('an organisation without roles is listed all the same', async () => {
  await openApp();
  answer('users/tenants', [{ tenantId: 99, tenantName: 'Fern & Field Ltd', roleGroups: null }]);
  await goHome();
  expect(await otherOrganisation()).toBeTruthy();
});

test.each([null, {}])('two quick taps ask for one switch, and the answer %j leaves the session as it was', async (body) => {
  await openApp();
  await goHome();
  const token = TokenManager.shared().getToken();
  const row = await otherOrganisation();
  answer('switchtenant', body);
  // Both clicks run in one synchronous block, so no answer can arrive between them and the second
  // meets a switch still under way.
  act(() => {
    row.click();
    row.click();
  });
  await expectToldWithoutLoader();
  expect([suite.sent('switchtenant').length, TokenManager.shared().getToken()]).toEqual([1, token]);
});

test('the back key still leaves an organisation whose save was answered with null', async () => {
  await openApp();
  await goHome();
  await tap('appsMenuAction');
  await tap('drawerTenantLogo');
  await screen.findByText('Save');
  answer(/PATCH v1\/tenants/, null);
  await save();
  // OK is pressed twice in all: here, and in `expectToldWithoutLoader` once the message has been
  // found.
  await tapText('OK');
  await expectToldWithoutLoader();
  fireEvent.keyUp(document.body, { key: 'Escape' });
  // `queryByTestId` gives null instead of throwing when nothing matches, so the wait ends once the
  // form has gone.
  await waitFor(() => expect(screen.queryByTestId('tenantName')).toBeNull());
});
