/*
 * Starts the suite's server once on a free port and talks to it over real HTTP, so routing, tokens
 * and records are tested together. `asking` binds a token to a small request function. `signIn`
 * goes through the API itself and hands back the tokens with such a function. Steps that change
 * the organisation or the rights answer new tokens, and the tests carry on with those. Between
 * tests the records go back to the demo, while server and port stay.
 */
import { Secret, TOTP } from 'otpauth';
import { afterAll, afterEach, beforeAll, describe, expect, test } from 'vitest';
import { type DemoPersonName, demoPassword, people } from './demo/demo';
import { anyCode } from './engines/outbox';
import { type Suite, startSuite } from './suite';

/**
 * Set in `beforeAll`, so it can be read inside tests and hooks, but not while the file is being
 * read.
 */
let suite: Suite;
beforeAll(async () => {
  suite = await startSuite();
});
// Drops all records; the next request builds them again from the demo. That is why tests can
// change or delete the same person's organisation without caring about their order.
afterEach(() => suite.reset());
afterAll(() => suite.close());

/** `ask('GET v1/users/roles')` answers status and body. */
function asking(token = '') {
  // The request is split at its space, so a second space would cut off the rest of the path: write
  // it encoded. Without a body `JSON.stringify` gives undefined, and a GET goes out with none.
  return async (request: string, body?: unknown) => {
    const [method, path] = request.split(' ');
    const answer = await fetch(`${suite.url}/api/${path}`, { method, headers: { 'x-access-token': token }, body: JSON.stringify(body) });
    // Refusals are read as JSON too and come back as values. It rejects only if no answer comes or
    // the body isn't JSON.
    return { status: answer.status, data: await answer.json() };
  };
}

/**
 * For somebody with a second factor the answer holds no `idToken`. The default of `asking` then
 * applies, and `ask` works as a caller who isn't signed in.
 */
async function signIn(name: DemoPersonName) {
  const body = { userName: people[name].email, password: demoPassword };
  const { data } = await asking()('POST v1/iam/auth/sign-in/web/sign-in', body);
  return { tokens: data, ask: asking(data.idToken) };
}

describe('an organisation', () => {
  // Dates go in with the day first: '02-01-2026' is 2 January and is read back as '2026-01-02'.
  // `refreshToken` and `userId` are sent to prove that they don't end up in the record.
  const form = {
    tenantName: 'Kedai Kopi',
    countryLookupCode: 'MY',
    currencyLookUpCode: 'MYR',
    timezoneLookUpCode: 'UTC+08:00',
    dateFormatLookUpCode: 'dd-mm-yyyy',
    financialStartDate: '01-01-2026',
    bookBeginningStartDate: '02-01-2026',
    decimalScale: 3,
    billingAddress: { address1: '3 Jalan Alor', country: 'Malaysia', preferred: true },
    multicurrencyEnabled: true,
    currencyCodesToActivate: ['MYR', 'SGD'],
    expiryDate: '31-12-2026',
    refreshToken: 'secret',
    userId: -2147483648,
  };

  test('is kept as its form was filled in, and the new tokens name it', async () => {
    const { ask } = await signIn('india');
    const created = await ask('POST v1/tenants/my/organisation', form);
    // From here on the token of the answer is used, as the one from signing in was issued before
    // this organisation existed.
    const inNew = asking(created.data.authenticationResultType.idToken);
    const { data: record } = await inNew('GET v1/tenants/my/details');
    expect(record).toMatchObject({
      id: created.data.tenantId,
      name: 'Kedai Kopi',
      country: 'MY',
      currency: 'MYR',
      timezone: 'UTC+08:00',
      dateFormat: 'dd-mm-yyyy',
      financialStartDate: '2026-01-01',
      bookBeginningStartDate: '2026-01-02',
      decimalScale: 3,
      billingAddresses: [form.billingAddress],
      shippingAddresses: [],
      expiryDate: '31-12-2026',
    });
    // Searches the whole record as text, so a value kept under another key or deeper down is found
    // as well.
    expect(JSON.stringify(record)).not.toMatch(/secret|2147483648/);
    const active = await inNew('GET v1/multicurrency/getCurrencyConfigurations?limit=1000&sort=currencyName&sortDir=asc&query=currencyStatus=ACTIVE');
    // `toEqual` also compares order and length: a third active currency would fail here.
    expect(active.data.content.map(({ currencyCode }: { currencyCode: string }) => currencyCode)).toEqual(['MYR', 'SGD']);
  });

  test('is merged on an update: what is not sent stays, and a list is replaced', async () => {
    const { ask } = await signIn('india');
    const { data: before } = await ask('GET v1/tenants/in/details');
    // One change of each kind: an object that is merged key by key, a list that is replaced (here
    // by an empty one), and a date, where '01-05-2025' means 1 May.
    const change = { additionalSettings: { ENABLE_SO: false }, billingAddresses: [], bookBeginningStartDate: '01-05-2025' };
    const { data: after } = await ask('PATCH v1/tenants/in', { id: before.id, ...change });
    // Built from `before`, so a change to any field that wasn't sent fails the test.
    expect(after).toEqual({
      ...before,
      billingAddresses: [],
      bookBeginningStartDate: '2025-05-01',
      additionalSettings: { ...before.additionalSettings, ENABLE_SO: false },
    });
  });

  test('starts with a name after a sign-up, and follows its tax rules once it is set up', async () => {
    const account = { emailId: 'wei@kopi.example', password: 'Kopi@1234', firstName: 'Wei', lastName: 'Tan', organizationName: 'Kedai' };
    await asking()('POST v1/iam/auth/sign-up/web', account);
    const { data: tokens } = await asking()('POST v1/iam/auth/sign-in/web/sign-in', { userName: account.emailId, password: account.password });
    const ask = asking(tokens.idToken);
    const { data: record } = await ask('GET v1/tenants/details');
    expect((await ask('GET v1/tenants/setup/status')).data).toEqual({ orgSetupCompleted: false, onboardingStatusInfo: { isComplianceSaved: false } });
    // The sign-up has already made an organisation. Its id goes along, and the claims below must
    // name the same one: setting up fills it in and doesn't found a second.
    const { data } = await ask('PUT v1/tenants/my/organisation', { ...form, id: record.id });
    expect(claimsOf(data.authenticationResultType)).toMatchObject({ tenantId: record.id, taxResidency: 'MY', complianceEnabled: true });
  });

  test('can be worked in as soon as it is founded: deals stand on the board, and leave is decided on', async () => {
    const founder = await signIn('india');
    const { data: founded } = await founder.ask('POST v1/tenants/my/organisation', form);
    const ask = asking(founded.authenticationResultType.idToken);
    expect((await ask('GET v1/tenants/my/details')).data.additionalSettings).toEqual({ ENABLE_SO: true });
    expect((await ask('GET v1/products/my/tariff?search=rice')).data.content.map(({ code }: { code: string }) => code)).toContain('1006.30.9900');

    await ask('POST v1/crm/deals', { name: 'Coffee for the office', contact_name: 'Siti Aminah' });
    const { data: pipelines } = await ask('GET v1/crm/deals/pipelines');
    // `toMatchObject` wants arrays of equal length, so this asks for exactly one pipeline with six
    // stages. The deal was sent without a stage and must be in the first. `{}` accepts any stage,
    // while the last two must have empty lists of deals.
    expect(pipelines).toMatchObject([{ stages: [{ deals: [{ name: 'Coffee for the office', status: 0 }] }, {}, {}, {}, { deals: [] }, { deals: [] }] }]);
    expect((await ask('GET v1/crm/contacts/labels')).data[0].name).toBe('No Label');

    const colleague = { firstName: 'Wei', lastName: 'Tan', emailId: 'wei@kopi.example', password: 'Kopi@1234' };
    await ask('POST v1/iam/users/tenants/module-roles', colleague);
    const { data: tokens } = await asking()('POST v1/iam/auth/sign-in/web/sign-in', { userName: colleague.emailId, password: colleague.password });
    const askAsColleague = asking(tokens.idToken);
    const { data: own } = await askAsColleague('GET v1/people/users/login/info');
    expect(own.user).toMatchObject({ firstName: 'Wei', roles: [{ appName: 'PEOPLE', name: 'USER' }], teams: [{ name: 'Everybody', type: 'default' }] });

    const { data: type } = await ask('POST v1/eleave/management/leaves', { leaveType: 'Annual Leave', daysPerYear: 12, leaveStatus: 'Active' });
    const leave = { leaveTypeId: type._id, fromDate: '2027-02-01', toDate: '2027-02-02', duration: 2 };
    // One after the other, the founder first: the list expected below has them in reverse, so
    // sending both at once would leave its order to chance.
    for (const applicant of [ask, askAsColleague]) await applicant('POST v1/eleave/applications', leave);
    const requests = 'GET v1/eleave/applications?module=requests&status=pending';
    // The colleague has only the role USER and sees no requests, not even their own. The founder
    // sees both, the founder's own included, as long as nobody else can decide.
    expect((await askAsColleague(requests)).data.data).toEqual([]);
    const { data: pending } = await ask(requests);
    expect(pending.data.map(({ user }: { user: { firstName: string } }) => user.firstName)).toEqual(['Wei', 'Asha']);
    const application_ids = pending.data.map(({ _id }: { _id: string }) => _id);
    expect(await ask('PATCH v1/eleave/applications/requests', { application_ids, status: 'approved' })).toMatchObject({ status: 200 });

    // From now on somebody else can decide on the owner's leave.
    await ask('POST v1/users/roles/assign', { appName: 'PEOPLE', roleGroup: ['people_admin'], userIds: [own.user.iamUserId - 700_000] });
    // The earlier requests are approved, so this is the only pending one. It must be gone from the
    // founder's list and stand in the colleague's.
    await ask('POST v1/eleave/applications', { ...leave, fromDate: '2027-03-01', toDate: '2027-03-02' });
    expect((await ask(requests)).data.data).toEqual([]);
    expect((await askAsColleague(requests)).data.data).toHaveLength(1);
  });

  test('is deleted by its owner with the password, who then lands in another one', async () => {
    const { tokens, ask } = await signIn('india');
    const { tenantId } = claimsOf(tokens);
    const password = Buffer.from(demoPassword).toString('base64');
    // The refusal must leave the organisation as it is: the same token deletes it right after,
    // with the correct password.
    expect(await ask(`DELETE v1/iam/users/tenant/${tenantId}?password=bm9wZQ==`)).toMatchObject({
      status: 400,
      data: { message: 'The password is not correct.' },
    });
    const { data } = await ask(`DELETE v1/iam/users/tenant/${tenantId}?password=${password}`);
    expect(claimsOf(data.authenticationResultType).taxResidency).toBe('UK');
    // The old token still names the deleted organisation. The answer is 404 and not 401, with the
    // code repeated in the body.
    expect(await ask('GET v1/tenants/in/details')).toMatchObject({ status: 404, data: { code: 404 } });
  });
});

describe('signing in', () => {
  test('asks for a second factor: from the authenticator, or by mail', async () => {
    const { email, secondFactor } = people.secondFactor;
    const { tokens } = await signIn('secondFactor');
    expect(tokens).toEqual({ mfaenabled: true });
    // Each try sends name and password again along with the code; nothing is carried over from the
    // first step.
    const withCode = (mfaCode: string) => asking()('POST v1/iam/auth/sign-in/web/mfa-signin', { userName: email, password: demoPassword, mfaCode });
    // No mail has been sent yet, so this code is refused. The same code is accepted at the end,
    // after `send-otp-mail`.
    expect(await withCode(anyCode)).toMatchObject({ status: 400 });
    // The digits must be given, since the library makes codes of six by default. The code depends
    // on the current time, so it is made just before use.
    const generated = new TOTP({ secret: Secret.fromBase32(secondFactor), digits: 8 }).generate();
    expect(await withCode(generated)).toMatchObject({ status: 200 });
    await asking()('POST v1/iam/auth/send-otp-mail', { email });
    expect((await withCode(anyCode)).data.idToken).toBeTruthy();
  });

  test('with a mobile number takes the newest code only, and not more than five in a minute', async () => {
    const phoneNumber = people.india.contact;
    const send = () => asking()('POST auth/mobilesignin', { phoneNumber });
    const verify = (session: unknown) => asking()('POST auth/mobileverifysignin', { phoneNumber, session, verificationCode: anyCode });
    // Each sending answers a session of its own. The second one ends the first, though both are
    // tried with the same code.
    const first = await send();
    const second = await send();
    expect(await verify(first.data)).toMatchObject({ status: 400 });
    expect(claimsOf((await verify(second.data)).data).taxResidency).toBe('IN');
    // The answers in this loop aren't looked at: with the two codes above, the limit may be
    // reached before it ends. What counts is that the next one is refused.
    for (let sent = 0; sent < 5; sent++) await send();
    expect(await send()).toMatchObject({ status: 429 });
    expect(await asking()('POST auth/mobilesignin', { phoneNumber: '+10000' })).toMatchObject({ status: 404 });
  });

  test('is over after signing out, also for the refresh token', async () => {
    const { tokens, ask } = await signIn('unitedStates');
    await ask('GET v1/iam/auth/logout');
    // `ask` still sends the token from before signing out, which must no longer open anything.
    expect(await ask('GET v1/users/roles')).toMatchObject({ status: 401 });
    expect(await ask('POST auth/getrefreshtoken', { refreshToken: tokens.refreshToken, userName: people.unitedStates.email })).toMatchObject({ status: 401 });
  });
});

describe('a request can', () => {
  test('fail as often as planned, or get no answer', async () => {
    const { ask } = await signIn('india');
    // Plans for the same request are used up in the order they were made: two answers of 503, then
    // none at all, then the real one. The name can be given with or without its method.
    suite.failNext('GET users/roles', { status: 503, body: { message: 'Later' } }, 2);
    suite.failNext('users/roles', 'none');
    expect(await ask('GET v1/users/roles')).toEqual({ status: 503, data: { message: 'Later' } });
    // Another request in between gets its real answer and uses up none of the plans.
    expect((await ask('GET v1/users/tenants')).status).toBe(200);
    expect((await ask('GET v1/users/roles')).status).toBe(503);
    await expect(ask('GET v1/users/roles')).rejects.toThrow();
    expect((await ask('GET v1/users/roles')).status).toBe(200);
    // Counts the request that got no answer too, but not the one to `users/tenants`.
    expect(suite.sent('GET users/roles')).toHaveLength(4);
  });

  test('have its answer held back, with what was true when it was asked', async () => {
    const { ask } = await signIn('unitedStates');
    const held = suite.holdNext('GET v1/tenants/details');
    // Not awaited on purpose: it can't finish before `release`, so waiting here would hang.
    const late = ask('GET v1/tenants/details');
    // Without this the PATCH could overtake the request, and the late answer would hold the new
    // name.
    await held.arrived;
    await ask('PATCH v1/tenants', { name: 'Harbor Cycles' });
    // Only one request is held, so the same one asked again passes at once.
    expect((await ask('GET v1/tenants/details')).data.name).toBe('Harbor Cycles');
    held.release();
    expect((await late).data.name).toBe('Harbor Bikes');
  });
});

/**
 * Reads the middle part of the token, its claims, without checking the signature. An answer
 * without an `idToken` makes it throw, which fails the test.
 */
function claimsOf({ idToken }: { idToken: string }) {
  return JSON.parse(Buffer.from(idToken.split('.')[1] ?? '', 'base64url').toString());
}
