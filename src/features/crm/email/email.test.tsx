/*
 * Tests the mail feature against a simulated server, some of it through the repository and the
 * plain functions, the rest through the drawn screens. The suite records the requests and can fail
 * or hold the next one of a kind; the step helpers tap, type and wait. What a test wants to go
 * wrong has to be arranged before the step that sends the request. Most expectations look at what
 * is on the screen or at the bodies that were sent.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { requestsEnd } from '@/../suite/openRequests';
import { answer, back, comesToShow, isAt, opener, returnsTo, rightButton, shown, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { dealScreens, emailScreens } from '../routes';
import { withAddresses } from './composer/addresses';
import { modeOf } from './composer/modes';
import { CRMEmailRepository } from './data/CRMEmailRepository';
import { EmailActionType, EmailType } from './data/records';

const { suite } = useSuite();
const open = await opener({ ...dealScreens, ...emailScreens });
const repository = new CRMEmailRepository();
/**
 * Tests look for this message to tell which failure reached the user.
 */
const refusal = { status: 422, body: { message: 'Not now.' } };
const bodies = (request: string) => suite.sent(request).map(({ body }) => body);

// A Google account left by one test would otherwise let the sign-in of the next one succeed.
afterEach(() => {
  window.simulatedDevice = undefined;
});

/**
 * The businesses differ in their mailbox: `india` has one connected and `unitedStates` has none.
 * Waiting for the count makes sure that the list is loaded before a test goes on.
 */
async function openTab(business: 'india' | 'unitedStates') {
  await signIn(suite, business);
  open('DealDetailsScreen', { pipeLineDeal: { id: 1 }, onDealUpdate() {} });
  await tap('tab_2');
  await comesToShow('emailCount_offer-1', '3');
}

test('threads and logged mails are one list, the newest first, which fails only when both do', async () => {
  await signIn(suite, 'india');
  // The logged mail stands between two threads, which shows that both lists are sorted together
  // and not just put one after the other.
  expect((await repository.getDealEmails(1)).data).toMatchObject([{ thread_id: 'offer-1' }, { type: EmailType.LOG }, { thread_id: 'visit-1' }]);
  suite.failNext('GET v1/crm/emails', refusal);
  expect((await repository.getDealEmails(1)).data).toMatchObject([{ type: EmailType.LOG }]);
  suite.failNext('GET v1/crm/emails', refusal);
  // The two failures have different messages, so the expectation can tell that the threads' error
  // is the one passed on.
  suite.failNext('GET v1/crm/emails/log', { status: 422, body: { message: 'Nor this.' } });
  expect((await repository.getDealEmails(1)).error?.message).toBe('Not now.');
});

test('a thread is found whatever signs its id holds', async () => {
  await signIn(suite, 'india');
  // Sent bare, the `&` in this id would end the query. The mail is sent first so that the thread
  // has a message to find.
  await repository.sendEmail({ recipient_emails: ['a@mail.example'], cc_emails: [], subject: 'Hi', body: 'SGk=', deal_id: 1, thread_id: 'a+b&c' });
  expect((await repository.getThreadDetails(1, 'a+b&c')).data?.data).toMatchObject([{ body: 'Hi' }]);
});

// The second column is the mailbox's own address. `B` matches the sender `b` in spite of its case,
// so that reply goes to a and c, who got the mail. The forward expects undefined recipients, which
// toEqual also accepts when the key is absent.
test.each([
  [EmailActionType.Reply, undefined, 'Re: Re: Tea', ['b']],
  [EmailActionType.Reply, 'B', 'Re: Re: Tea', ['a', 'c']],
  [EmailActionType.ReplyAll, undefined, 'Re: Re: Tea', ['a', 'c', 'b']],
  [EmailActionType.Forward, undefined, 'Fw: Re: Tea', undefined],
] as const)('answer %s of the mailbox %s starts with "%s" and its recipients', (actionType, email, subject, recipients) => {
  const message = [{ message_id: 'm', thread_id: 't', subject: 'Re: Tea', body: 'Hi', sender_email: 'b', recipient_emails: ['a', 'c'] }];
  expect(modeOf({ type: EmailType.COMPOSE, actionType, deal: { id: 1 }, emailSetup: { email }, message }).start).toEqual({ subject, body: 'Hi', recipients });
});

test('another day of a logged mail keeps its time, and another time its day', async () => {
  await signIn(suite, 'india');
  open('NewEmailComponent', { type: EmailType.LOG, deal: { id: 1 } });
  const when = () => ['emailDate', 'emailTime'].map((name) => screen.getByTestId(name).textContent);
  await tap('emailTime');
  await type('timePickerInput', '20:00');
  await tap('datePickerConfirm', 'emailDate');
  // The time was set to 20:00 before, and picking the day must not reset it; the second half turns
  // this round.
  await type('datePickerInput', '2025-12-30');
  await tap('datePickerConfirm');
  expect(when()).toEqual(['Date: 30-12-2025', 'Time: 08:00 PM']);
  await tap('emailTime');
  await type('timePickerInput', '21:00');
  await tap('datePickerConfirm');
  expect(when()).toEqual(['Date: 30-12-2025', 'Time: 09:00 PM']);
});

test('a cancelled Google sign-in is told, and a finished one connects the mailbox', async () => {
  await openTab('unitedStates');
  await tap('createEmail', 'connectGmail');
  // No account is simulated yet, so the first sign-in ends as cancelled.
  await answer('User Cancelled the Login Flow');
  window.simulatedDevice = { googleAccount: { serverAuthCode: 'once' } };
  await tapAgain('createEmail');
  await tap('connectGmail');
  // One read came before the linking, and the other is made by setUpGmail once the code is
  // accepted.
  await waitFor(() => expect(suite.sent('GET v1/crm/emails/setup')).toHaveLength(2));
  expect(bodies('POST v1/crm/emails/setup/oauth')).toEqual([{ app_name: 'GOOGLE', code: 'once', state: '10000', realm_id: 'GoogleEmailRealm' }]);
  await tapAgain('createEmail');
  await isAt('NewEmailComponent');
});

test('a mailbox needs no outgoing server of its own where it is the same', async () => {
  await openTab('unitedStates');
  await tap('createEmail', 'connectImap');
  await isAt('SetupEmailComponent');
  const typed = { email: 'sam@mail.example', username: ' sam ', password: 'secret', incomingServer: 'in.example', incomingPort: '143' };
  for (const [field, text] of Object.entries(typed)) await type(field, text);
  // Only the incoming server is filled in, so the first attempt is turned down.
  await tap(rightButton);
  await answer('Enter the server for outgoing mail');
  await tap('Use the same server and port for outgoing mail', 'Allow a connection that is not secure');
  await tapAgain(rightButton);
  await returnsTo('DealDetailsScreen');
  // Server and port for outgoing mail repeat the incoming ones. The port typed as text is sent as
  // a number, and the spaces around the username are kept.
  expect(bodies('POST v1/crm/emails/setup')).toMatchObject([
    { type: 'SMTP', username: ' sam ', imap_port: 143, is_secure_connection: true, smtp_Server: 'in.example', smtp_port: 143 },
  ]);
});

test('without a mailbox nobody writes a reply: it is connected first, and the deal knows it too', async () => {
  await openTab('unitedStates');
  await tap('emails_offer-1');
  await screen.findAllByTestId('threadMessage');
  window.simulatedDevice = { googleAccount: { serverAuthCode: 'once' } };
  await tap('Reply', 'connectGmail');
  await waitFor(() => expect(suite.sent('GET v1/crm/emails/setup')).toHaveLength(4));
  await tapAgain('Reply');
  await isAt('NewEmailComponent');
  await tapAgain(back);
  await tapAgain(back);
  await returnsTo('DealDetailsScreen');
  // The mailbox was connected from the thread's screen, so the composer opening here shows that
  // the deal's screen has learned of it.
  await tapAgain('createEmail');
  await isAt('NewEmailComponent');
});

test('a set-up that failed to load is asked for again, and does not pass for a missing mailbox', async () => {
  const down = { status: 500, body: { message: 'Down.' } };
  // One failure is for opening the tab and one for the first tap; the read after the second tap
  // succeeds.
  suite.failNext('GET v1/crm/emails/setup', down, 2);
  await openTab('india');
  await answer('Down.');
  await tap('createEmail');
  await answer('Down.');
  expect(screen.queryByTestId('connectGmail')).toBeNull();
  await tapAgain('createEmail');
  await isAt('NewEmailComponent');
});

// Each row holds the steps that begin a mail and those that leave its screen while the set-up is
// still awaited.
test.each([
  ['mail', ['createEmail'], ['tab_0', 'tab_2']],
  ['reply', ['emails_offer-1', 'threadMessage', 'Reply'], [back]],
])('a %s that waited for its mailbox does not take the place of the one that is being logged', async (_, begin, leave) => {
  // The set-up fails on opening, so that beginning a mail has to ask again; that second request is
  // the one held back.
  suite.failNext('GET v1/crm/emails/setup', refusal);
  await openTab('india');
  await answer('Not now.');
  const held = suite.holdNext('GET v1/crm/emails/setup');
  await tap(...begin);
  await held.arrived;
  await tap(...leave);
  await tapAgain('logEmail');
  await isAt('NewEmailComponent');
  held.release();
  // Looking before the released answer has been dealt with would find no recipients' field in any
  // case. Only a mail has that field, so its absence means the log is still open.
  await act(() => requestsEnd());
  expect(screen.queryByTestId('emailRecipients')).toBeNull();
});

test('addresses become chips once and come back for editing, and a refused mail keeps them', async () => {
  await openTab('india');
  await tap('emails_offer-1');
  await screen.findAllByTestId('threadMessage');
  await tap('Forward');
  await isAt('NewEmailComponent');
  await tap(rightButton);
  await answer('Enter at least one recipient');

  await type('emailRecipients', 'one@mail.example,');
  // The comma ends no entry here, because the text isn't a plain address; it stays in the field
  // and the form names it.
  await type('emailRecipients', 'Bo <bo@mail.example>,');
  await tapAgain(rightButton);
  await answer('“Bo <bo@mail.example>” is not a valid email address.');
  expect(shown('emailRecipients')).toBe('Bo <bo@mail.example>,');
  await type('emailRecipients', 'two@mail.example');
  const field = screen.getByTestId('emailRecipients');
  // Enter and the loss of focus both end the entry, yet it must become one chip only. Backspace in
  // the empty field then takes that chip back as text, which leaves the first one.
  fireEvent.keyDown(field, { key: 'Enter' });
  fireEvent.blur(field);
  fireEvent.keyDown(field, { key: 'Backspace' });
  expect(shown('emailRecipients')).toBe('two@mail.example');
  expect(screen.getAllByTestId(/^emailChip_/)).toHaveLength(1);

  suite.failNext('POST v1/crm/emails', refusal);
  await tapAgain(rightButton);
  await answer('Not now.');
  await tapAgain(rightButton);
  await returnsTo('DealDetailsScreen');
  await screen.findByText('Fw: Re: Our offer');
  const [refused, sent] = bodies('POST v1/crm/emails');
  // The refused mail and the repeated one must be alike, so the draft outlived the failure. The
  // second address was typed text at that time and was sent all the same.
  expect(sent).toEqual(refused);
  expect(sent).toMatchObject({ recipient_emails: ['one@mail.example', 'two@mail.example'], subject: 'Fw: Re: Our offer' });
});

// Repeated addresses are kept once, at their first place. A single piece that is no address, like
// `bob`, makes the whole text add nothing.
test.each([
  ['ann@mail.example, bob@mail.example', ['one@mail.example', 'ann@mail.example', 'bob@mail.example']],
  ['ann@mail.example;one@mail.example  ann@mail.example;', ['one@mail.example', 'ann@mail.example']],
  ['ann@mail.example, bob', ['one@mail.example']],
])('the recipients after "%s"', (typed, recipients) => {
  expect(withAddresses(['one@mail.example'], typed)).toEqual(recipients);
});
