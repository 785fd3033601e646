/*
 * Drives the team and client lists of a bookkeeping firm, and the forms behind them, through the
 * rendered App against a simulated server, the suite. Most tests sign in and open a list with
 * openList, act on rows or fill in a form, and answer the resulting alert with confirm. They then
 * compare the requests sent, or the state held by Firm, with what the step should have caused.
 * Failures are queued with failNext ahead of the step that should meet them, so the order of those
 * lines matters. Two checks skip the screens and call the repository or the API client directly.
 */
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { beforeAll, describe, expect, it, test, vi } from 'vitest';
import type { DemoPersonName } from '@/../suite/demo/demo';
import { Firm } from '@/../suite/engines/bookkeeper';
import { signIn, useSuite } from '@/../suite/testing';
import { App } from '@/App';
import { readPhoneNumber } from '@/core/format/phoneNumber';
import { strings } from '@/core/localisation/strings';
import { openRoute } from '@/core/navigation/navigation';
import { settings } from '@/core/settings';
import {
  flip,
  goHome,
  last,
  pick,
  save,
  selected,
  startOrganisation,
  tap,
  tapText,
  type,
} from '@/features/organisation/saveTenant/organisationForm.test.steps';
import { BookKeeperApiClient } from './data/BookKeeperApiClient';
import { BookKeeperRepository } from './data/BookKeeperRepository';

const { suite } = useSuite();
const broken = { status: 500, body: { message: 'Out of order.' } };
// On a busy machine the number library takes longer to load than an alert is waited for.
beforeAll(() => readPhoneNumber('+447400654321'), 60_000);

/**
 * Builds a new Firm over the suite at each call, for the organisation selected at that moment. It
 * therefore needs a signed-in user, but not a rendered App: a prepare function may already use it.
 */
const firm = () => new Firm(suite, selected()?.id as number);
const teammate = (email: string) => firm().teammateWith(suite.sessions.called(email).id);

/**
 * The prepare function runs after sign-in, when firm() works, and before the App is rendered, so
 * its changes are there when the screens load their data. Waiting for the ticks at the end lets a
 * test touch rows at once.
 */
async function openList(listType: 'TEAM' | 'CLIENT', person: DemoPersonName = 'bookkeeper', prepare = () => {}) {
  await signIn(suite, person);
  prepare();
  render(<App />);
  await goHome();
  act(() => openRoute('BookKeeperNavigator', { listType }));
  await screen.findAllByTestId('tick');
}

/**
 * A name may match several elements, of which the last is taken. From there the search climbs to
 * the nearest ancestor with an underscore in its test id and clicks inside it, so the tick of
 * another row cannot be hit.
 */
const tapIn = async (name: string, id: string) => {
  const row = (await screen.findAllByText(name)).at(-1)?.closest('[data-testid*="_"]') as HTMLElement;
  fireEvent.click(within(row).getByTestId(id));
};
/**
 * Passes at once if no loader has appeared yet, so callers first wait for something else that the
 * step brings about, such as a request or a field.
 */
const settled = () => waitFor(() => expect(screen.queryAllByTestId('loaderView')).toEqual([]));
/**
 * Takes the newest matching request, which after a retry is the last attempt.
 */
const bodyOf = (request: string) => suite.sent(request).at(-1)?.body as Record<string, unknown>;

async function confirm(text: string) {
  expect((await screen.findByRole('alertdialog')).textContent).toContain(text);
  await tapText('OK');
}

/**
 * Without a name, the button that save taps on a list opens an empty form; with one, tapping the
 * name opens that person's form.
 */
async function openForm(name?: string) {
  await (name ? tapText(name) : save());
  await last('textInputViewemail');
  await settled();
}

async function enter(email: string) {
  await type('textInputViewfirstName', 'Ida');
  await type('textInputViewlastName', 'Lund');
  await type('textInputViewemail', email);
}

describe('the lists', () => {
  it('change a status by the id of their kind, and keep the selection when that fails', async () => {
    await openList('TEAM');
    await tapIn('Derek Holt', 'tick');
    suite.failNext('team-status', broken);
    await tap('activate');
    await waitFor(() => expect(suite.sent('team-status')).toHaveLength(1));
    await settled();
    // Derek is not ticked again before this second tap, so it works only if the failed request
    // left him selected.
    await tap('activate');
    await confirm(strings('teammate_activate_success'));
    expect(teammate('derek@ledgerlane.example').status).toBe('ACTIVE');
    await waitFor(() => expect(screen.queryByText(strings('inactive'))).toBeNull());
    expect(screen.queryByTestId('activate')).toBeNull();

    await tap('actionsHeaderLeftButtonAction');
    // The client list opens in the same running App, so a kind or selection left over from the
    // team list would show up here.
    act(() => openRoute('BookKeeperNavigator', { listType: 'CLIENT' }));
    await tapIn('Maya Brooks', 'tick');
    await tap('deactivate');
    await confirm(strings('client_deactivate_success'));
    expect(firm().clients.rows[0]?.status).toBe('INACTIVE');
  });

  it('resend invitations in the order of selection', async () => {
    await openList('TEAM');
    // Awaiting each tap in turn fixes the order of selection, which the outbox must then repeat.
    for (const name of ['Joanna Whitfield-Featherstonehaugh', 'Callum Reid']) await tapIn(name, 'tick');
    await tap('resend_invite');
    await confirm(strings('invite_sent'));
    expect(suite.outbox.map(({ to }) => to)).toEqual(['joanna@ledgerlane.example', 'callum@ledgerlane.example']);
  });

  it('are read whole, the later pages side by side', async () => {
    await signIn(suite, 'bookkeeper');
    const { data } = await new BookKeeperRepository().getWholeList('CLIENT');
    expect(data).toHaveLength(firm().clients.rows.length);
    const pages = suite.sent(/type=CLIENT.*page=/).map(({ path }) => path.match(/page=(.*)/)?.[1]);
    // Sorting removes the order in which the pages were requested, which is not part of the
    // promise. It compares text, so it suits single digits only: '10' would land before '2'.
    expect(pages.sort()).toEqual(['0', '1', '2', '3', '4', '5']);
  });

  it('find a client of a later page', async () => {
    await openList('CLIENT');
    // Mixed case and half a surname: the search has to ignore case and match across first and last
    // name, and still leave exactly one row.
    await type('searchBar', 'AMELIA abb');
    await screen.findByText('Abbott Bakery');
    expect(screen.getAllByTestId('tick')).toHaveLength(1);
  });

  it('let somebody who may not manage clients only look', async () => {
    await openList('CLIENT', 'teammate');
    await waitFor(() => expect(suite.sent('team-user-detail')).toHaveLength(2));
    await type('searchBar', 'Amelia Abbott');
    await tapIn('Amelia Abbott', 'tick');
    // Ticking a row still works, but brings no action with it. Opening the client and adding a new
    // one both end in the same message below.
    expect(screen.queryByTestId('deactivate')).toBeNull();
    await tapText('Amelia Abbott');
    await confirm(strings('client_access_error_msg'));
    await save();
    await confirm(strings('client_access_error_msg'));
  });

  it('offer the firm to active teammates only, and keep the choice after a refusal', async () => {
    await openList('TEAM');
    await tapIn('Nina Clarke', 'tick');
    await tap('transfer_owner');
    await last('ownerSelectTextAction');
    await settled();
    await tap('ownerSelectTextAction');
    // The whole list is compared, so an inactive teammate or the present owner among the choices
    // would fail the test.
    expect((await screen.findAllByTestId(/^bottomActionsItemAction_/)).map((row) => row.textContent)).toEqual(['Omar Haddad', 'Priya Raman']);
    await tap('bottomActionsItemAction_Priya Raman');
    suite.failNext('transfer-ownership', broken);
    await save();
    await confirm('Out of order.');
    // Priya is not picked again, so this save succeeds only if the refusal left her chosen.
    await save();
    await confirm(strings('transfer_owner_success'));
    await waitFor(() => expect(screen.queryAllByTestId(/^(tick|ownerSelectTextAction)$/)).toEqual([]));
    expect(teammate('priya@ledgerlane.example').isDefaultUser).toBe(true);
  });
});

describe('a team member', () => {
  it('is checked step by step, and sent with a whole number and the role by its own name', async () => {
    await openList('TEAM');
    // The device's country decides how a national number is read: 07400654321, typed below, is
    // sent as +447400654321.
    window.simulatedDevice = { country: 'GB' };
    await openForm();
    await save();
    await confirm(strings('enter_first_name_msg'));
    // Email and phone are both wrong at the next save, yet the phone is complained about first.
    // The email's fault appears only once the phone is mended, and the missing role only after
    // that.
    await enter('ida@');
    await type('phoneNumber', '12');
    await save();
    await confirm(strings('enter_valid_phone'));
    await type('phoneNumber', '07400654321');
    await save();
    await screen.findByText(strings('msg_valid_email'));
    await type('textInputViewemail', 'ida@ledgerlane.example');
    await save();
    await confirm('Please select role');
    // What is picked differs from what is sent: 'Guest User - Auditor' becomes the roleGroup
    // 'auditor'. The manageClient switch travels in the request's query and not in its body.
    await pick('role', 'Guest User - Auditor');
    await flip('manageClient');
    await save();
    await confirm(strings('team_success'));
    expect(bodyOf('POST tenants/bookkeeper?manageClient=true')).toEqual({
      appName: 'ERP',
      firstName: 'Ida',
      lastName: 'Lund',
      emailId: 'ida@ledgerlane.example',
      contact: '+447400654321',
      roleGroup: 'auditor',
      bookkeeperTeamInfos: null,
      password: settings.BOOKKEEPER_TEAM_INITIAL_PASSWORD,
      isBookkeeper: true,
      isGoUser: true,
      shouldSendEmail: false,
    });
    await screen.findByText('Ida Lund');
  });

  it('loses neither unreadable number nor access, whatever fails to load', async () => {
    const priya = () => teammate('priya@ledgerlane.example');
    const served = () => firm().clients.rows.filter((client) => firm().serves(priya(), client));
    await openList('TEAM', 'bookkeeper', () => {
      // This cannot be read as a phone number. The save at the end has to send it back as it
      // stands instead of blanking it.
      firm().personOf(priya()).contact = 'ask at the desk';
    });
    const before = served();
    // Guards the test's own data: the last client Priya serves must stand at position 51 or later,
    // or a form that knew only the start of the list could pass unnoticed.
    expect(firm().clients.rows.indexOf(before.at(-1) as never)).toBeGreaterThan(49);
    suite.failNext('team-member/clients', broken, 2);
    await openForm('Priya Raman');
    await save();
    await confirm('Out of order.');
    await tap('addAccess');
    await waitFor(() => expect(screen.getAllByTestId(/^access_/)).toHaveLength(before.length));
    // The save above must have stopped before any PUT. Her clients had not been read by then, and
    // sending without them could have taken them from her.
    expect(suite.sent('PUT tenants/bookkeeper')).toEqual([]);
    await screen.findByText(strings('client'));
    await settled();
    await tap('actionsHeaderLeftButtonAction');
    await waitFor(() => expect(screen.queryByText(strings('client'))).toBeNull());
    // A tap so soon after the first would count as its double.
    await new Promise((done) => setTimeout(done, 800));

    // This time the list of clients to choose from fails. Saving there must not count as choosing
    // nobody, which is why served() is compared with before at the end.
    suite.failNext(/type=CLIENT/, broken);
    await tap('addAccess');
    await screen.findByText(strings('not_loaded'));
    await save();
    await waitFor(() => expect(screen.queryByText(strings('not_loaded'))).toBeNull());
    await save();
    await confirm(strings('team_success_update'));
    expect(served()).toEqual(before);
    expect(bodyOf('PUT tenants/bookkeeper')).toMatchObject({ contact: 'ask at the desk', roleGroup: 'admin' });
  });

  it('keeps the client and the role that a colleague has given them meanwhile', async () => {
    const callum = () => teammate('callum@ledgerlane.example');
    await openList('TEAM');
    await openForm('Callum Reid');
    await type('textInputViewlastName', 'Reed');
    // Picks a client Callum does not serve yet, then gives him that client and a new role on the
    // server while the form is open. The form still holds the older state, so a save that sent it
    // unaltered would undo both changes.
    const given = firm().clients.rows.find((client) => !firm().serves(callum(), client)) as ReturnType<Firm['client']>;
    firm().setServing(callum(), given, true);
    firm().setRole(callum(), 'Auditor');
    await save();
    await confirm(strings('team_success_update'));
    expect([firm().personOf(callum()).lastName, firm().serves(callum(), given)]).toEqual(['Reed', true]);
    expect(firm().rolesOf(firm().personOf(callum()))).toContainEqual(expect.objectContaining({ appName: 'ERP', roleGroup: 'Auditor' }));
  });

  it('has the initial password neither shown nor logged by a refusal that repeats it', async () => {
    await openList('TEAM');
    await openForm('Callum Reid');
    const password = settings.BOOKKEEPER_TEAM_INITIAL_PASSWORD;
    // The spy is in place before the request is made and records what would have been logged.
    const log = vi.spyOn(console, 'debug').mockImplementation(() => {});
    // The refusal repeats the password twice, in the message and in the nested errors. Masking
    // just the alert's text would still leave it in the log.
    suite.failNext(/manageClient=/, { status: 400, body: { message: `Rejected value [${password}].`, errors: [{ rejectedValue: password }] } });
    await save();
    await confirm('Rejected value [***].');
    expect(JSON.stringify(log.mock.calls)).not.toContain(password);
    log.mockRestore();
  });

  it('is not sent by a build without the initial password', async () => {
    await openList('TEAM');
    await openForm('Callum Reid');
    const password = vi.spyOn(settings, 'BOOKKEEPER_TEAM_INITIAL_PASSWORD', 'get').mockReturnValue('');
    await save();
    // The save ends in an alert that names the setting, and no PUT goes out.
    await confirm('BOOKKEEPER_TEAM_INITIAL_PASSWORD');
    password.mockRestore();
    expect(suite.sent('PUT tenants/bookkeeper')).toEqual([]);
  });
});

describe('a client', () => {
  it('is created with its organisation and team, and a lost connection loses nothing', async () => {
    await openList('CLIENT');
    await openForm();
    // A refused address check must not block the form. The judge method of AddClientPresenter
    // takes a refusal as no known user, so the save gets as far as asking for the organisation.
    suite.failNext('checkcontact', { status: 403, body: { message: 'Not you.' } }, 9);
    await enter('ida@lund.example');
    await save();
    await confirm(strings('setup_organisation'));
    await screen.findByTestId('addOrganization');
    await startOrganisation('DE', () => tap('addOrganization'));
    await save();
    await tap('addAccess');
    await tapText('Omar Haddad');
    await save();
    // There are two rows although only Omar was tapped, because readAccess has already put in
    // Nina, the firm's default user.
    await waitFor(() => expect(screen.getAllByTestId(/^access_/)).toHaveLength(2));
    // Saving offline offers Try Again, and the connection has to be back before that is tapped.
    // Nothing is entered a second time, so the body checked below shows that person and
    // organisation were kept.
    const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    await save();
    await screen.findByText('Try Again');
    online.mockRestore();
    await tapText('Try Again');
    await confirm(strings('client_success'));
    expect(bodyOf('POST tenants/bookkeeper/client')).toMatchObject({
      webSignupRequest: { emailId: 'ida@lund.example', contact: null, organizationName: 'Round & Trip', isBookkeeper: true, isTeam: false },
      orgSignUpRequest: { tenantName: 'Round & Trip', isBookkeeper: false, userId: suite.sessions.called('nina@ledgerlane.example').id },
    });
    const serving = firm().team.filter((one) => firm().serves(one, firm().clients.rows[0] as never));
    expect(serving.map((one) => firm().personOf(one).firstName)).toEqual(['Nina', 'Omar']);
  });

  it('is judged by its present address, not by the one before', async () => {
    await openList('CLIENT');
    await openForm('Maya Brooks');
    await last('clientOrganization');
    // The field shows the number without its country code. At the end +14155550123 is expected, so
    // a phone nobody touched must keep its +1.
    await waitFor(async () => expect(((await last('phoneNumber')) as HTMLInputElement).value).toBe('4155550123'));
    // The address the client already has is accepted without asking the server, so opening the
    // form sends no check.
    expect(suite.sent('checkcontact')).toEqual([]);
    await type('textInputViewemail', 'asha@chai.example');
    await save();
    await screen.findByText(strings('msg_client_email_exists'));
    // A taken address hides the organisation, which is shown only while the email is good.
    expect(screen.queryByTestId('clientOrganization')).toBeNull();

    await type('textInputViewemail', 'maya@new.example');
    // Changes the name on the server while the form still holds Brooks. That field is not edited
    // here, so saving the new address must leave Brook alone.
    suite.sessions.called('maya@harborbikes.example').lastName = 'Brook';
    // Unlike the 403 in the test before, a 500 gives no verdict: the save stops with an alert and
    // no PUT. The next save asks again and goes through.
    suite.failNext('checkcontact', broken);
    await save();
    await confirm('Out of order.');
    expect(suite.sent('PUT bookkeeper/client')).toEqual([]);
    await save();
    await confirm(strings('client_success_updated'));
    expect(suite.sessions.called('maya@new.example')).toMatchObject({ lastName: 'Brook', contact: '+14155550123' });
  });
});

// Of these codes only IN and PH lead to a path of their own. The match is case-sensitive: 'in'
// gets the plain path, as SG and US do.
test.each([
  ['IN', '/in'],
  ['PH', '/ph'],
  ['SG', ''],
  ['US', ''],
  ['in', ''],
])('a new client in %s goes to tenants%s/bookkeeper/client', async (countryLookupCode, prefix) => {
  await signIn(suite, 'bookkeeper');
  await new BookKeeperApiClient().addBookKeeperClient({ webSignupRequest: {}, orgSignUpRequest: { countryLookupCode } } as never);
  expect(suite.seen.at(-1)?.path).toBe(`v1/tenants${prefix}/bookkeeper/client`);
});
