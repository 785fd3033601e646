/*
 * Drives the claim screens as a user would, by typing, tapping and answering alerts, against a
 * simulated server whose records the tests can read and change. Failures and delays are queued
 * before the action that should meet them. The outcome is then judged by the stored claims and by
 * the requests that were sent, which shows whether something was filed twice. The tests cover
 * entering and completing claims, the lists and decisions, categories, receipt downloads and the
 * scanner.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { people } from '@/../suite/demo/demo';
import { planPage } from '@/../suite/engines/analysis';
import { ExpenseClaims } from '@/../suite/engines/expenseClaims';
import {
  answer,
  back,
  comesToShow,
  goOffline,
  isAt,
  leaveAndReturn,
  opener,
  pause,
  readAlert,
  returnsTo,
  rightButton,
  tap,
  tapAgain,
  type,
} from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { parseHttpError } from '@/core/errors/httpErrors';
import { raise } from '@/core/events';
import { strings } from '@/core/localisation/strings';
import { openRoute } from '@/core/navigation/navigation';
import { TokenManager } from '@/core/session/TokenManager';
import { getUserRoleDetails } from './data/claims';
import { ExpenseClaimsApiClient } from './data/ExpenseClaimsApiClient';
import { ExpenseClaimsRepository } from './data/ExpenseClaimsRepository';
import { claimScreens } from './routes';

const { suite } = useSuite();
const open = await opener(claimScreens);

const upload = 'POST v1/attachment/upload';
const refusal = { status: 500, body: { message: 'Out of order.' } };
const picture = (name: string) => ({ uri: `data:text/plain,${name}`, fileName: `${name}.jpg`, fileSize: 10, width: 640, height: 480 });
/**
 * The total is text, as read from a receipt; the stored claims are compared with the number 120.5.
 */
const receipt = (name: string) => ({
  docExpenseContactName: name,
  docExpenseTotalAmount: '120.50',
  documentDate: '2026-01-15',
  documentImageObject: picture(name),
});
/**
 * Refused requests are counted too, so the body of a second try is at index 1.
 */
const bodies = (request: Parameters<typeof suite.sent>[0]) => suite.sent(request).map(({ body }) => body);
/**
 * Newest claims come first, which the tests use when they slice from the front. A failed read
 * gives an empty list, so waiting assertions simply try again.
 */
const ownClaims = async () => (await new ExpenseClaimsRepository().getExpensesByClaimType('EMPLOYEE')).data?.content ?? [];
const rows = () => screen.queryAllByTestId(/^claims_\d/);

// The third case is the telling one: ADMIN stands in the second group and gives no rights. The
// first shows that ADMIN outranks MANAGER within one group.
test.each([
  [[['MANAGER', 'ADMIN']], { name: 'admin', isAdmin: true }],
  [[['MANAGER']], { name: 'manager', isAdmin: false }],
  [[['EMPLOYEE'], ['ADMIN']], { name: 'employee', isAdmin: false }],
])('only the first group of %j tells the role', (groups, details) => {
  expect(getUserRoleDetails({ groupRolesList: groups.map((roles) => ({ roles })) })).toEqual(details);
});

test('typed claims are checked in order, outlast a refusal, and are filed without a group name', async () => {
  await signIn(suite, 'employee');
  const submitted = vi.fn();
  open('MultipleManualEntryScreen', { isAdmin: false, submitted });
  // Blanks are trimmed by the check, so they count as no name, and the name is asked for before
  // the missing amount.
  await type('textInputViewClaimMerchant0', '  ');
  await tap(rightButton);
  await answer('Enter the name of the merchant.');
  await tap('claimAdd');
  await type('textInputViewClaimMerchant1', 'Cabs');
  // The remaining entry moves up to index 0, so its fields are now found under 0 although its row
  // key is still 1.
  await tap('claimRemove0');
  await tapAgain(rightButton);
  await answer('Enter the amount of the claim.');
  await type('textInputViewClaimAmount0', '12.34');
  await type('claimCategory0', 'AVE');
  await tap('claimCategory0_1');
  suite.failNext('POST v1/expenses/multi', refusal);
  await tapAgain(rightButton);
  await answer('Out of order.');
  await tapAgain(rightButton);
  await returnsTo('Home');
  const entry = { merchant: 'Cabs', totalAmount: '12.34', categoryId: 1, currency: 'INR', status: 'PENDING', attachmentImageArray: [] };
  // The second body is compared, as the first was refused. It has no group name, and the status is
  // PENDING at once because there is no picture to wait for.
  expect(bodies('POST v1/expenses/multi')[1]).toEqual({ expneses: [{ ...entry, spendDate: expect.stringMatching(/^\d{4}-\d\d-\d\d$/) }] });
  // One call with undefined: no entry of the body was a draft.
  expect(submitted.mock.calls).toEqual([[undefined]]);
});

test('a picture that fails after the group form has closed is told, and only it is sent again', async () => {
  await signIn(suite, 'employee');
  open('MultipleManualEntryScreen', { isAdmin: false, claimData: [receipt('Cabs'), receipt('Lodge')], submitted() {} });
  await type('textInputViewClaimGroup', 'Trip');
  // Fails one upload of the two; the other goes through.
  suite.failNext(upload, refusal);
  await tap(rightButton);
  await returnsTo('Home');
  await answer(/Still a draft/, 'Try again');
  const filed = { status: 'PENDING', expenseGroup: 'Trip', totalAmount: 120.5, attachments: [expect.any(Number)] };
  await waitFor(async () => expect((await ownClaims()).slice(0, 2)).toMatchObject([filed, filed]));
  // Two uploads at first and one repeated make three. A fourth would mean that the picture which
  // had arrived was sent again.
  expect(suite.sent(upload)).toHaveLength(3);
  expect(suite.sent('POST v1/expenses/multi')).toHaveLength(1);
});

test('claims that are completed late are in the figures at once', async () => {
  await signIn(suite, 'employee');
  open('ExpenseClaimsDashboardScreen');
  await waitFor(() => expect(screen.getByTestId('claimStatus_PENDING').textContent).toContain('4,335'));
  // The form opens on top of the dashboard, which therefore has to update its figures without
  // being opened anew.
  act(() => openRoute('MultipleManualEntryScreen', { isAdmin: false, claimData: [receipt('Cabs')], submitted() {} }));
  await isAt('MultipleManualEntryScreen');
  suite.failNext(upload, refusal);
  await tap(rightButton);
  await answer(/Still a draft/, 'Try again');
  // 4,335 plus the receipt's 120.50 gives 4,455.5.
  await waitFor(() => expect(screen.getByTestId('claimStatus_PENDING').textContent).toContain('4,455.5'));
});

test('a claim whose picture arrives after a change of organisation is still filed where it was made', async () => {
  await signIn(suite, 'india');
  open('MultipleManualEntryScreen', { isAdmin: false, claimData: [receipt('Cabs')], submitted() {} });
  // Has to be set before saving, so that the upload is still on its way when the organisation
  // changes.
  const arriving = suite.holdNext(upload);
  await tap(rightButton);
  await returnsTo('Home');
  // Without this wait the tokens could change before the upload had started, and the test would
  // show nothing about a request under way.
  await arriving.arrived;
  const asha = suite.sessions.called(people.india.email);
  const { idToken, accessToken, refreshToken } = suite.sessions.open(asha, asha.memberships[1]?.tenantId);
  TokenManager.shared().setTokens(idToken, accessToken, refreshToken);
  arriving.release();
  // The first membership is where the claim was made; the session has since moved to the second.
  // The claim must reach PENDING in the former.
  await waitFor(() =>
    expect(suite.records.collection('expenseClaims', asha.memberships[0]?.tenantId ?? 0).rows[0]).toMatchObject({ merchant: 'Cabs', status: 'PENDING' }),
  );
});

test('whoever closes the offline overlay hears that the claim is a draft, and can still complete it', async () => {
  await signIn(suite, 'employee');
  let goOnline = () => {};
  open('MultipleManualEntryScreen', { isAdmin: false, claimData: [receipt('Cabs')], submitted() {} });
  // Kept before the spy takes its place, so that the replacement can still call the real method.
  const create = ExpenseClaimsApiClient.prototype.createMultipleExpenseClaim;
  vi.spyOn(ExpenseClaimsApiClient.prototype, 'createMultipleExpenseClaim').mockImplementationOnce(async (body) => {
    const created = await create.call(new ExpenseClaimsApiClient(), body);
    // The connection goes after the claim exists on the server but before its picture is sent,
    // which leaves a draft behind.
    goOnline = goOffline();
    return created;
  });
  await tap(rightButton);
  await screen.findByTestId('noInternetAlert');
  // The connection returns before the overlay is closed, so that the later try can succeed.
  goOnline();
  await tap('noInternetAlert');
  await answer(/Still a draft.*Cabs/, 'Try again');
  await waitFor(async () => expect((await ownClaims())[0]).toMatchObject({ merchant: 'Cabs', status: 'PENDING' }));
});

test('figures and claims that were seen once are there offline', async () => {
  await signIn(suite, 'employee');
  const repository = new ExpenseClaimsRepository();
  // Asked while online, as is the list of claims below, so that both have been seen once before
  // the connection goes.
  await repository.getStatusByClaimType('EMPLOYEE');
  const pending = (await ownClaims()).filter(({ status }) => status === 'PENDING').length;
  goOffline();
  open('ExpenseClaimsDashboardScreen');
  // The figure has two places, so this expectation fits a count of one digit.
  await comesToShow('claimsPending', `0${pending}`);
  await tap('my_expense_claims');
  await waitFor(() => expect(rows()).toHaveLength(pending));
  // With no pending claims the row count would match an empty screen and prove nothing.
  expect(pending).toBeGreaterThan(0);
});

test('entries that the answer leaves out are told', async () => {
  await signIn(suite, 'employee');
  open('MultipleManualEntryScreen', { isAdmin: false, claimData: [receipt('Cabs')], submitted() {} });
  // The server reports success but lists no claim, so the entry cannot be matched to one and is
  // named to the user.
  suite.failNext('POST v1/expenses/multi', { status: 200, body: [] });
  await tap(rightButton);
  await answer(/not confirmed: Cabs/);
});

test('the single form stays after a failed update, and saving again completes the same claim with what it then holds', async () => {
  await signIn(suite, 'employee');
  const before = (await ownClaims()).length;
  open('ManualEntryScreen', { isAdmin: false, claimData: receipt('Cabs'), submitted() {} });
  // The first claim created here gets the id 31. Its creation and upload succeed, and the update
  // that would complete it is refused.
  suite.failNext('PUT v1/expenses/31', refusal);
  await tap(rightButton);
  // Cancelling the retry leaves the form open with its entry, so the amount can still be changed.
  await answer(/Still a draft/, 'Cancel');
  await type('textInputViewClaimAmount0', '99');
  await tapAgain(rightButton);
  await returnsTo('Home');
  const claims = await ownClaims();
  expect(claims).toHaveLength(before + 1);
  // The draft was created with 120.50 and ends with 99, so completing it sends the form's present
  // values and not those of the first try.
  expect(claims[0]).toMatchObject({ status: 'PENDING', totalAmount: 99, spendDate: '2026-01-15', attachments: [expect.any(Number)] });
  // The picture had arrived before the update failed, and the second save makes use of it.
  expect(suite.sent(upload)).toHaveLength(1);
});

test.each([
  ['MultipleManualEntryScreen', 'POST v1/expenses/multi', [receipt('Cabs'), receipt('Lodge')]],
  ['ManualEntryScreen', 'POST v1/expenses', receipt('Cabs')],
] as const)('%s: receipts whose first answer is lost make one claim each, and nobody has to look for them', async (form, request, claimData) => {
  await signIn(suite, 'employee');
  const before = (await ownClaims()).length;
  // The two routes take claimData in different shapes, a list and a single receipt; the casts let
  // one call serve both.
  open(form as 'ManualEntryScreen', { isAdmin: false, claimData: claimData as ReturnType<typeof receipt>, submitted() {} });
  await isAt(form);
  // The request is carried out and its answer is dropped, so the claims exist although the form
  // has not heard of them.
  suite.failNext(request, 'lost');
  await tap(rightButton);
  await returnsTo('Home');
  const count = Array.isArray(claimData) ? 2 : 1;
  const filed = { status: 'PENDING', attachments: [expect.any(Number)] };
  await waitFor(async () => expect((await ownClaims()).slice(0, count)).toMatchObject(Array(count).fill(filed)));
  // The total rises by two for the group and by one for the single form. A creation that was
  // blindly repeated would raise it further.
  expect(await ownClaims()).toHaveLength(before + count);
});

test('receipts whose claims were made without an answer complete those, and nothing is filed twice or left as a draft', async () => {
  await signIn(suite, 'employee');
  const before = (await ownClaims()).length;
  // Two receipts are identical on purpose: each must be matched with a claim of its own, and not
  // both with the same one.
  open('MultipleManualEntryScreen', { isAdmin: false, claimData: [receipt('Cabs'), receipt('Cabs'), receipt('Lodge')], submitted() {} });
  await tap('claimAdd');
  await type('textInputViewClaimMerchant3', 'Tips');
  await type('textInputViewClaimAmount3', '20');
  suite.failNext('POST v1/expenses/multi', 'lost');
  // The look-up after the lost answer fails as well, so the app cannot find out by itself and has
  // to tell the user.
  suite.failNext('GET v1/expenses', 'none');
  await tap(rightButton);
  await answer('look whether it was saved');
  // The amounts change after the claims were made. Saving again must still recognise the claims
  // and bring them to 99 and 25.
  await type('textInputViewClaimAmount2', '99');
  await type('textInputViewClaimAmount3', '25');
  await tapAgain(rightButton);
  await returnsTo('Home');
  await waitFor(async () => {
    // Cutting the older claims off the end leaves the new ones. This needs at least one older
    // claim, since slice(0, -0) returns an empty list.
    const made = (await ownClaims())
      .slice(0, -before)
      .map(({ merchant, totalAmount, status, attachments }) => [merchant, totalAmount, status, attachments?.length]);
    // Sorting compares the rows as text, so the order in which the claims were listed does not
    // matter. The entry without a picture is filed with no attachment.
    expect(made.sort()).toEqual([
      ['Cabs', 120.5, 'PENDING', 1],
      ['Cabs', 120.5, 'PENDING', 1],
      ['Lodge', 99, 'PENDING', 1],
      ['Tips', 25, 'PENDING', 0],
    ]);
  });
  expect(suite.sent('POST v1/expenses/multi')).toHaveLength(1);
});

test('receipts whose claim never reached the server are saved again without a question', async () => {
  await signIn(suite, 'employee');
  const before = (await ownClaims()).length;
  open('ManualEntryScreen', { isAdmin: false, claimData: receipt('Cabs'), submitted() {} });
  // Here the request itself does not arrive, so nothing is created, unlike a lost answer.
  suite.failNext('POST v1/expenses', 'none');
  await tap(rightButton);
  await answer('look whether it was saved');
  await tapAgain(rightButton);
  await returnsTo('Home');
  // One more claim after two saves: the first made nothing and the second made it.
  expect(await ownClaims()).toHaveLength(before + 1);
});

test('a filing whose answer is lost is looked up; what was approved before its form heard of it stays as it was filed', async () => {
  await signIn(suite, 'employee');
  const { claims } = new ExpenseClaims(suite.records, Number(TokenManager.shared().getIdTokenDecoded().tenantId));
  open('ManualEntryScreen', { isAdmin: false, claimData: receipt('Cabs'), submitted() {} });
  // The update takes effect but its answer is lost. The form closes all the same, once the claim
  // is found to be PENDING.
  suite.failNext('PUT v1/expenses/31', 'lost');
  await tap(rightButton);
  await returnsTo('Home');
  expect(claims.find(31)).toMatchObject({ status: 'PENDING' });

  act(() => openRoute('ManualEntryScreen', { isAdmin: false, claimData: receipt('Lodge'), submitted() {} }));
  await isAt('ManualEntryScreen');
  suite.failNext('PUT v1/expenses/32', 'lost');
  const read = ExpenseClaimsApiClient.prototype.findClaim;
  const reads = vi.spyOn(ExpenseClaimsApiClient.prototype, 'findClaim');
  // The first read reaches the server and the second fails, which leaves the lost filing
  // unconfirmed. The form then says so instead of closing.
  reads.mockImplementationOnce((...asked) => read.call(new ExpenseClaimsApiClient(), ...asked)).mockImplementationOnce(async () => parseHttpError());
  await tapAgain(rightButton);
  await answer(/not confirmed: Lodge/, 'Cancel');
  Object.assign(claims.find(32) ?? {}, { status: 'APPROVED' });
  // The approved claim holds 120.5, so saving 99 would change something already decided and is
  // turned down. With 120.50 entered again the form agrees with what was filed, and saving closes
  // it.
  await type('textInputViewClaimAmount0', '99');
  await tapAgain(rightButton);
  await answer(/already been filed/);
  await type('textInputViewClaimAmount0', '120.50');
  await tapAgain(rightButton);
  await returnsTo('Home');
  expect(claims.find(32)).toMatchObject({ status: 'APPROVED', totalAmount: 120.5 });
});

test('a draft that was filed on another phone keeps what it was filed with', async () => {
  await signIn(suite, 'employee');
  const draft = (await ownClaims()).find(({ status }) => status === 'DRAFT');
  const { claims } = new ExpenseClaims(suite.records, Number(TokenManager.shared().getIdTokenDecoded().tenantId));
  open('ManualEntryScreen', { isAdmin: false, draft, submitted() {} });
  await isAt('ManualEntryScreen');
  const filed = { status: 'PENDING', attachments: [7], otherDetails: 'To the fair' };
  // Written to the server's record after the form has opened, so the form still holds the older
  // draft.
  Object.assign(claims.find(draft?.id) ?? {}, filed);
  await tap(rightButton);
  await answer(/already been filed/);
  // The attachment and the details from the other phone would be gone if the older draft had been
  // written over them.
  expect(claims.find(draft?.id)).toMatchObject(filed);
});

test('an interrupted claim is filed from the home, as the same claim with its category, group and receipts', async () => {
  await signIn(suite, 'employee');
  suite.playLeast();
  const draft = (await ownClaims()).find(({ status }) => status === 'DRAFT');
  if (!draft) throw new Error('The employee has no draft.');
  const { claims } = new ExpenseClaims(suite.records, Number(TokenManager.shared().getIdTokenDecoded().tenantId));
  // Gives the draft a group and a receipt before the dashboard opens, so both are there to be lost
  // if filing sent too little.
  Object.assign(claims.find(draft.id) ?? {}, { expenseGroup: 'Trip', attachments: [7] });
  const count = claims.rows.length;
  open('ExpenseClaimsDashboardScreen');
  await tap('claimStatus_DRAFT', `claims_${draft.id}`);
  await isAt('ManualEntryScreen');
  await comesToShow('textInputViewClaimMerchant0', draft.merchant ?? '');
  await type('textInputViewClaimAmount0', '99');
  // The next read of the claims is refused, and the filing has to go through nonetheless.
  suite.failNext('GET v1/expenses', { status: 403 });
  await tap(rightButton);
  await returnsTo('ClaimsListScreen');
  const { merchant, category, spendDate, otherDetails } = draft;
  // The amount and the status differ from the draft. The category survives because the form finds
  // its id by the draft's category name.
  expect(claims.find(draft.id)).toMatchObject({
    merchant,
    category,
    spendDate,
    otherDetails,
    status: 'PENDING',
    totalAmount: 99,
    expenseGroup: 'Trip',
    attachments: [7],
  });
  // The same number of records shows that the draft was completed and no second claim was created.
  expect(claims.rows).toHaveLength(count);
});

test('a draft whose pictures are on their way opens its details, and its receipts are kept', async () => {
  await signIn(suite, 'employee');
  open('ClaimsListScreen', { data: { isAdmin: false, areClaimsTobeReviewed: false, status: 'DRAFT' } });
  act(() => openRoute('MultipleManualEntryScreen', { isAdmin: false, claimData: [receipt('Cabs')], submitted() {} }));
  await isAt('MultipleManualEntryScreen');
  // Holding the upload keeps the claim in the state between creation and filing, in which the list
  // shows it as a draft.
  const arriving = suite.holdNext(upload);
  await tap(rightButton);
  await returnsTo('ClaimsListScreen');
  await arriving.arrived;
  const [draft] = await ownClaims();
  expect(draft).toMatchObject({ merchant: 'Cabs', status: 'DRAFT' });
  // The list was opened before the claim existed and has to read again to show it.
  act(() => raise('RefreshClaims'));
  await tap(`claims_${draft?.id}`);
  // An interrupted draft opens the entry form instead. Here the upload is still running, and
  // editing the claim at the same time could compete with it.
  await isAt('ClaimDetailScreen');
  arriving.release();
  await waitFor(async () => expect((await ownClaims())[0]).toMatchObject({ status: 'PENDING', attachments: [expect.any(Number)] }));
});

test('whoever has lost the role is back at the own claims once the app is in front again', async () => {
  await signIn(suite, 'india');
  open('ClaimsListScreen', { data: { isAdmin: true, areClaimsTobeReviewed: true } });
  // Six are the user's own claims, so more than six shows that those of others are listed too.
  await waitFor(() => expect(rows().length).toBeGreaterThan(6));
  // The roles are taken away on the server; the open screen hears of it when the app comes back to
  // the front.
  for (const membership of suite.sessions.called('asha@chai.example')?.memberships ?? []) membership.roles = [];
  await leaveAndReturn();
  await waitFor(() => expect(rows()).toHaveLength(6));
  expect(screen.queryByTestId('segment_1')).toBeNull();
});

test('a category that is made while a claim is being entered can be chosen', async () => {
  await signIn(suite, 'employee');
  const { categories, groups } = new ExpenseClaims(suite.records, Number(TokenManager.shared().getIdTokenDecoded().tenantId));
  const groupIds = groups.rows.map(({ id }) => id);
  // Loops over a copy, because removing from the list being walked could skip entries.
  for (const { id } of [...categories.rows]) categories.remove(id);
  open('MultipleManualEntryScreen', { isAdmin: false, submitted() {} });
  await type('textInputViewClaimMerchant0', 'Cabs');
  // Opening the category list asks for the categories again. While that answer is held back, the
  // list must not yet say that there are none.
  const none = suite.holdNext('expenses/category');
  await tap('claimCategory0Toggle');
  await none.arrived;
  expect(screen.queryByText('No category found')).toBeNull();
  none.release();
  await screen.findByText('No category found');
  // Closes the list, so that the next tap opens it and asks once more, this time with the new
  // category on the server.
  await tap('claimCategory0Toggle');
  const { id } = categories.add({ name: 'Parking', groupIds });
  await tap('claimCategory0Toggle', `claimCategory0_${id}`);
  await comesToShow('claimCategory0', 'Parking');
  // Renewing the categories must leave what was typed before untouched.
  await comesToShow('textInputViewClaimMerchant0', 'Cabs');
});

test('an empty view of everybody does not keep the own claims', async () => {
  await signIn(suite, 'india');
  open('ClaimsListScreen', { data: { isAdmin: true, areClaimsTobeReviewed: false } });
  await waitFor(() => expect(rows()).toHaveLength(6));
  // An empty answer has to replace the six rows on the screen, not be taken for nothing new.
  suite.failNext('GET v1/expenses', { status: 200, body: { content: [] } });
  await tap('segment_1');
  await screen.findByText('No claims are waiting for you.');
  expect(screen.queryByTestId('start_approving')).toBeNull();
});

test('a refused decision keeps its page; the list follows one that is taken, in the currency of the employer', async () => {
  await signIn(suite, 'india');
  const session = TokenManager.shared();
  // Cleared together with the change to USD, before the list opens, so that the currency has to
  // come from the employer afresh.
  session.setPeopleTenant(undefined);
  suite.organisations.get(Number(session.getSelectedTenant()?.id)).currency = 'USD';
  open('ClaimsListScreen', { data: { isAdmin: true, status: 'PENDING', areClaimsTobeReviewed: true } });
  await screen.findByText('Start approving (6)');
  expect(screen.getByTestId('claims_30').textContent).toContain('$');
  await tap('start_approving');
  await screen.findByText('Approving 1/6');
  expect(screen.getAllByTestId('claimTotal')[0]?.textContent).toBe('USD525.50');
  // Six claims wait but three totals are present, so the pages are not built all at once.
  expect(screen.getAllByTestId('claimTotal')).toHaveLength(3);
  const reject = () => act(() => screen.getAllByTestId('cancel')[0]?.click());
  suite.failNext('POST v1/expenses/update', refusal);
  reject();
  await answer('Out of order.');
  await pause();
  // Reading the list again fails after the decision is taken, yet the list must go from six to
  // five rows.
  suite.failNext('GET v1/expenses', { status: 403 });
  reject();
  await screen.findByText('Approving 1/5');
  await waitFor(() => expect(rows()).toHaveLength(5));
  // Both requests name claim 30: the refusal left it on its page, and the second try decided the
  // same claim.
  expect(bodies('POST v1/expenses/update?view=REJECT')).toEqual([[30], [30]]);
});

test('a claim that has changed since it was opened is shown again, and one that somebody else has decided leaves', async () => {
  await signIn(suite, 'india');
  const claims = suite.records.collection<{ status: string; totalAmount: number }>('expenseClaims', TokenManager.shared().getSelectedTenant()?.id ?? 0);
  open('ClaimsListScreen', { data: { isAdmin: true, status: 'PENDING', areClaimsTobeReviewed: true } });
  await tap('start_approving');
  await screen.findByText('Approving 1/6');
  const approve = () => act(() => screen.getAllByTestId('check-circle')[0]?.click());
  // Changes the total on the server behind the open page, which still shows the earlier amount.
  Object.assign(claims.find(30) ?? {}, { totalAmount: 5255 });
  approve();
  await answer(strings('decision_outdated'));
  await waitFor(() => expect(screen.getAllByTestId('claimTotal')[0]?.textContent).toContain('5,255.00'));
  await pause();
  // Decided elsewhere in the meantime, so there is nothing left to approve and the count falls
  // from 6 to 5.
  Object.assign(claims.find(30) ?? {}, { status: 'REJECTED' });
  approve();
  await answer(strings('decision_too_late'));
  await screen.findByText('Approving 1/5');
  // The pattern covers both approving and rejecting. Neither try sent a decision, so the claim is
  // compared with the server's state beforehand.
  expect(bodies(/expenses\/update/)).toEqual([]);
});

test('a decision whose answer was lost is done with the next try, which sends nothing', async () => {
  await signIn(suite, 'india');
  open('ClaimsListScreen', { data: { isAdmin: true, status: 'PENDING', areClaimsTobeReviewed: true } });
  await tap('start_approving');
  await screen.findByText('Approving 1/6');
  const approve = () => act(() => screen.getAllByTestId('check-circle')[0]?.click());
  // The approval takes effect on the server, but the app does not learn of it.
  suite.failNext('POST v1/expenses/update', 'lost');
  approve();
  await answer(strings('no_answer_came'));
  await pause();
  approve();
  await screen.findByText('Approving 1/5');
  // The claim is found already decided, as in the test before, but with the user's own decision,
  // so it counts as done and not as too late.
  expect(screen.queryByText(strings('decision_too_late'))).toBeNull();
  expect(bodies('POST v1/expenses/update?view=APPROVE')).toEqual([[30]]);
});

test('a category needs a group, and is sent trimmed with the groups in their order', async () => {
  await signIn(suite, 'india');
  open('AdminSettingsScreen');
  await tap('new_category');
  await isAt('CreateCategoryScreen');
  await type('categoryName', ' Parking ');
  // Both groups start out chosen, so one tap on each clears them, and saving must then be refused.
  await tap('expenseGroup_1', 'expenseGroup_2', rightButton);
  await answer('Choose at least one group.');
  // Chosen as 2 and then 1, but sent as [1, 2]: the order of the groups counts, not that of the
  // taps.
  await tap('expenseGroup_2', 'expenseGroup_1');
  await tapAgain(rightButton);
  await screen.findByText('Parking');
  expect(bodies('POST v1/expenses/category')).toEqual([{ name: 'Parking', groupIds: [1, 2] }]);
});

test('a receipt kept by its path is fetched; a refusal is no link, and offline nothing is asked', async () => {
  await signIn(suite, 'employee');
  // Attachments can be numbers or paths; the first path is taken.
  const path = (await ownClaims()).flatMap(({ attachments }) => attachments ?? []).find((attachment) => typeof attachment === 'string') ?? '';
  const fetched = (attachment: string | number) => new Promise((done) => new ExpenseClaimsRepository().downloadFile(attachment, done));
  expect(await fetched(path)).toEqual(expect.any(String));
  expect(await fetched('gone/a.jpg')).toBeNull();
  goOffline();
  expect(await fetched(path)).toBeNull();
  // Three downloads were tried, but two requests went out, as the offline one ended without
  // asking.
  expect(suite.sent('GET v1/file/upload')).toHaveLength(2);
});

test('of three receipts, the one in another currency is filed only with the amount that the user has entered', async () => {
  await signIn(suite, 'employee');
  window.simulatedDevice = { picture: 'data:text/plain,640x480' };
  // Registered as a clean-up so that the device is reset even if the test fails, and later tests
  // do not inherit it.
  onTestFinished(() => {
    window.simulatedDevice = undefined;
  });
  // Three cases: the claim's own currency, a foreign one, and an amount without a currency, which
  // is accepted as it stands.
  for (const [merchant, Total] of Object.entries({ Cabs: 'INR 250.00', Lodge: 'USD 420.00', Cafe: '88.50' })) {
    planPage(suite.records, { heading: [merchant], below: { Total } });
  }
  open('MultipleClaimsScannerScreen', { isAdmin: false, submitted() {} });
  await tap('multiple_claims', 'camera', 'camera', 'camera');
  await isAt('MultipleManualEntryScreen');
  const told = 'This receipt is in USD. Enter what it comes to in INR.';
  const note = screen.getByText(told);
  await tap(rightButton);
  // The alert has the merchant as its title, which tells the user which of the three receipts is
  // meant.
  expect(await readAlert()).toBe(`Lodge${told}OK`);
  // The note's test id is that of its amount field with Error added. Deriving the field from it
  // spares the test from assuming where the receipt stands.
  await type(`${note.dataset.testid}`.replace('Error', ''), '35000');
  expect(screen.queryByText(told)).toBeNull();
  await tapAgain(rightButton);
  await returnsTo('Home');
  // The amounts that were read are sent as numbers, the typed one as text.
  const claims = Object.entries({ Cabs: 250, Lodge: '35000', Cafe: 88.5 }).map(([merchant, totalAmount]) => ({ merchant, totalAmount, currency: 'INR' }));
  // Compared without regard to order, and each claim by these three fields.
  expect(bodies('POST v1/expenses/multi')).toEqual([{ expneses: expect.arrayContaining(claims.map((claim) => expect.objectContaining(claim))) }]);
});

test('a failed analysis keeps the three receipts, a fourth is dropped, and leaving the form leaves the scanner too', async () => {
  await signIn(suite, 'employee');
  window.simulatedDevice = { picture: 'data:text/plain,640x480' };
  onTestFinished(() => {
    window.simulatedDevice = undefined;
  });
  const analysis = 'POST v1/invoices/analyze-document';
  open('MultipleClaimsScannerScreen', { isAdmin: false, submitted() {} });
  await tap('multiple_claims');
  // One analysis is refused, yet the count still reaches three: the picture is kept even if it
  // could not be read.
  suite.failNext(analysis, refusal);
  for (const count of [1, 2, 3]) {
    await tap('camera');
    await screen.findByText(`Several claims (${count})`);
  }
  await answer(/Something went wrong/);
  // The fourth picture brings up the limit, and agreeing goes on to the form with the first three.
  await tap('camera');
  await answer(/Three receipts/, 'Yes');
  await isAt('MultipleManualEntryScreen');
  expect(screen.getAllByTestId(/^claimRemove\d/)).toHaveLength(3);
  expect(suite.sent(analysis)).toHaveLength(6);
  await tap(back);
  // Nothing was typed, but the photographed receipts alone make the form ask before it closes.
  await answer('discard your changes', 'Yes');
  // Ends at the home and not at the scanner, from which the form was opened.
  await returnsTo('Home');
});
