/*
 * Sends, answers, forwards and logs mails from the e-mail tab of a deal. The tests drive the rich
 * text editor as a user would, then compare what the thread shows with what the server received or
 * stored. Bodies travel in base64 and are decoded before they are compared.
 */
import { expect, type Page } from '@playwright/test';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

const done = 'actionsHeaderRightButtonAction';
/**
 * The default is a fresh signed-in way; a test passes its own for another account. The deal screen
 * gets just an id and a callback that does nothing.
 */
const mailsOf = (id: number, who = signedIn()) =>
  who
    .open('CrmStack')
    .open('DealDetailsScreen', { pipeLineDeal: { id }, onDealUpdate() {} })
    .tap('tab_2');
/**
 * Buffer reads the bytes as UTF-8, so the € typed below comes out whole only if the app encoded it
 * that way before base64.
 */
const decoded = (body: unknown) => Buffer.from((body as { body: string }).body, 'base64').toString();

test('a mailbox is connected by IMAP, a mail is sent from a deal, and answered in its thread', async ({ guide }) => {
  const connected = mailsOf(4, signedIn('unitedStates'))
    .tap('createEmail', 'connectImap')
    .type('email', 'sam@bikes.example')
    .type('username', 'Sam')
    .type('password', 'secret')
    .type('incomingServer', 'mail.bikes.example')
    .type('incomingPort', '993')
    .tap(/^Use the same server/, done);
  // The comma after the address ends the entry and turns it into a recipient; the address is sent
  // without it.
  const written = connected
    .tap('createEmail')
    .type('emailRecipients', 'dana@mail.example,')
    .type('emailSubject', 'Prices')
    .do(async (page) => {
      const editor = page.getByTestId('richTextEditor').locator('[contenteditable]');
      await editor.click();
      await page.keyboard.type('Only 5 € ');
      await page.getByLabel('Bold').click();
      // The keyboard types into whatever has the focus. If the Bold button kept it, "today" would
      // not reach the editor.
      await expect(editor).toBeFocused();
      await page.keyboard.type('today');
    })
    .tap('Add link')
    .type('Web address', 'bikes.example')
    .tap('positiveButton', done);
  const { page, demo } = await guide.walk(written.tap('Prices', 'Reply', done));

  await expect(page.getByTestId('threadMessage')).toHaveCount(2);
  await expect(page.getByTestId('threadMessage').first()).toContainText('Subject: Re: Prices');
  // The requests are listed in the order they were sent: the mail, then the reply.
  const [mail, reply] = demo.suite.sent('POST v1/crm/emails').map(({ body }) => body);
  expect(mail).toMatchObject({ recipient_emails: ['dana@mail.example'], sender_email: 'sam@bikes.example', sender_name: 'Sam', deal_id: 4 });
  expect(decoded(mail)).toMatch(/^<p>Only 5 € <b>today.*<a href="https:\/\/bikes.example">/);
  expect(reply).toMatchObject({ reply_to_message_id: 'message-13', thread_id: 'thread-13' });
});

test('no script of a received mail runs, and an untouched body is forwarded as it came', async ({ guide }) => {
  // The script element and the onerror handler, which fires as the image cannot load, would set
  // window.hacked as soon as the body was rendered as it stands.
  const body = '<p>Hello<img src=x onerror="window.hacked=1"><script>window.hacked=1</script> <a href="javascript:window.hacked=1">here</a></p>';
  const { page, demo } = await guide.walk(
    mailsOf(1)
      .given(({ first }) => void Object.assign(first('mailMessages', { thread_id: 'visit-1' }), { body }))
      .tap('emails_visit-1', 'Forward', 'richTextEditor')
      .type('emailRecipients', 'boss@mail.example')
      .tap(done),
  );

  await expect(page.getByText('Fw: Visit on Thursday')).toBeVisible();
  await expect(page.getByTestId('threadMessage')).toHaveCount(0);
  // Asked after the forwarded mail is on show, so the received body has been through the editor by
  // then.
  expect(await page.evaluate(() => 'hacked' in window)).toBe(false);
  const [sent] = demo.suite.sent('POST v1/crm/emails');
  // Opening the editor without typing must not rewrite the body, so it is compared as a whole,
  // markup included. A forward also starts outside the old thread and therefore carries no thread
  // id.
  expect(decoded(sent?.body)).toBe(body);
  expect(sent?.body).not.toHaveProperty('thread_id');
});

test('a mail is logged, and its comment shows at once', async ({ guide }) => {
  // Makes a step for the walk that types key by key, as the editor works on input events; used for
  // the log and for its comment.
  const write = (text: string) => (page: Page) => page.getByTestId('richTextEditor').locator('[contenteditable]').pressSequentially(text);
  const logged = mailsOf(4).tap('logEmail').do(write('Sent the price list')).tap(done);
  const { page, demo } = await guide.walk(logged.tap('Logged email', 'Add comment').do(write('No answer yet')).tap(done));

  await expect(page.getByRole('heading', { name: 'Comments' })).toBeVisible();
  await expect(page.getByText('No answer yet')).toBeVisible();
  // Plain typed text is stored as a paragraph, in the log as well as in the comment.
  expect(demo.first('mailLogs', { deal_id: 4 })).toMatchObject({
    contact_name: 'meera.iyer@mail.example',
    body: '<p>Sent the price list</p>',
    email_log_comments: [{ comment: '<p>No answer yet</p>' }],
  });
});
