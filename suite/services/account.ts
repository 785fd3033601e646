/*
 * Answers the requests by which signed-in people manage their own account and add members to their
 * organisation. Handlers take the person, `tenantId` and session from the caller, change the
 * shared records directly and report trouble by throwing a `Refusal`. Proving an address takes two
 * requests: one sends a code through the outbox, a later one spends it and then makes the change.
 * Handlers that alter where or how somebody is signed in reply with a newly opened session.
 */
import { bodyOf, type Service } from '../api';
import { iamUserId, membershipOf, ownMemberships, type Person, userRecord } from '../engines/people';
import { found, Refusal } from '../engines/refusal';
import { hasRole, rolesOf } from '../engines/roles';
import { Staff } from '../engines/staff';

type Texts = Record<string, string | undefined>;

interface NewMember {
  firstName: string;
  lastName: string;
  emailId: string;
  password: string;
  /**
   * Roles in single applications, on top of the one that each new member gets.
   */
  appUserCreateRequestList?: { appName: string; rgShortCode: string }[];
}

/** The identity service for whoever is signed in: addresses, password, merging and deleting. */
export const accountService: Service = (api, { sessions, organisations, outbox, records }) => {
  const done = { status: 200 };

  api.delete('/v1/iam/users/account', (c) => {
    const { person } = c.var.caller;
    confirmPassword(person, c.req.query('password'));
    // Organisations with no other member go with the account; those with more members stay for
    // them. The list is complete before the first removal, so removing cannot disturb the count.
    const alone = ownMemberships(person).filter(({ tenantId }) => sessions.membersOf(tenantId).length === 1);
    for (const { tenantId } of alone) organisations.remove(tenantId, [person]);
    sessions.people.remove(person.id);
    return c.json(done);
  });

  api.delete('/v1/iam/users/tenant/:id', (c) => {
    const { person, session } = c.var.caller;
    const id = Number(c.req.param('id'));
    // Somebody who is no member has no roles, and so gets the same 403 as a member who is not the
    // owner.
    if (!hasRole(membershipOf(person, id)?.roles ?? [], 'ORGANISATION', 'Owner')) throw new Refusal(403, 'Only its owner can delete an organisation.');
    confirmPassword(person, c.req.query('password'));
    organisations.remove(id, sessions.membersOf(id));
    // Opened without a `tenantId`, since the caller may have been working in the organisation that
    // is now gone.
    return c.json({ authenticationResultType: sessions.open(person, undefined, session) });
  });

  // Both routes run the same handler, and both read the address or number from the query field
  // `email`.
  for (const kind of ['contact', 'email']) {
    api.get(`/v1/iam/users/generateverify${kind}otp`, (c) => {
      const address = c.req.query('email') ?? '';
      const holder = sessions.personCalled(address);
      // The caller may be the holder, so people can confirm an address that they already have.
      if (holder && holder !== c.var.caller.person) throw new Refusal(400, 'This address or number already belongs to another account.');
      outbox.sendCode(address, 'Your code is');
      return c.json(done);
    });
  }

  api.post('/v1/iam/users/confirmotp', (c) => {
    const { confirmationCode, isEmail, userName } = bodyOf<{ confirmationCode: string; isEmail: boolean; userName: string }>(c);
    // Spent before the change, so that an error thrown here leaves the person as before.
    outbox.spendCode(userName, confirmationCode);
    c.var.caller.person[isEmail ? 'email' : 'contact'] = userName;
    return c.json(done);
  });

  // The address that each person has asked to link, by person id. It lives in memory and ties the
  // three routes below together: link sets it, regenerate and verify read it. A second request to
  // link replaces the first.
  const linking = new Map<number, string>();
  const addressOf = (person: { id: number }) => found(linking.get(person.id), 'No address waits for a code.');

  api.post('/v1/iam/users/email/link', (c) => {
    const { email = '' } = bodyOf<Texts>(c);
    if (sessions.personCalled(email)) throw new Refusal(400, 'This address already belongs to an account.');
    linking.set(c.var.caller.person.id, email);
    outbox.sendCode(email, 'Your code is');
    return c.json(done);
  });

  api.post('/v1/iam/users/email/regenerate', (c) => {
    outbox.sendCode(addressOf(c.var.caller.person), 'Your code is');
    return c.json(done);
  });

  api.post('/v1/iam/users/email/verify', (c) => {
    const { confirmationCode, password } = bodyOf<Texts>(c);
    // The address comes from the earlier request and not from this body, so the code is checked
    // against the address it was sent to.
    const email = addressOf(c.var.caller.person);
    outbox.spendCode(email, confirmationCode);
    Object.assign(c.var.caller.person, { email, password });
    return c.json(done);
  });

  api.post('/v1/iam/users/email/merge', (c) => {
    const { email, contact = '' } = bodyOf<Texts>(c);
    // The email counts first, and the number only when no email is given. The second step has to
    // choose in the same way, or it would look for the code under another address.
    if (sessions.called(email ?? contact) === c.var.caller.person) throw new Refusal(400, 'This is the account that you are signed in to.');
    outbox.sendCode(email ?? contact, 'Your code to merge two accounts is');
    return c.json(done);
  });

  api.post('/v1/iam/users/email/merge/process', (c) => {
    const { email, contact = '', otp, makePrimary } = bodyOf<{ email?: string; contact?: string; otp: string; makePrimary: boolean }>(c);
    const { person, tenantId, session } = c.var.caller;
    const other = sessions.called(email ?? contact);
    // Comes before the merge, so an error over the code leaves both accounts apart.
    outbox.spendCode(email ?? contact, otp);
    sessions.merge(person, other, makePrimary);
    // A `tenantId` that is not above 0 stands for no organisation and is passed on as undefined.
    return c.json(sessions.open(person, tenantId > 0 ? tenantId : undefined, session));
  });

  api.post('/v1/iam/users/tenants/module-roles', (c) => {
    const { firstName, lastName, emailId, password, appUserCreateRequestList = [] } = bodyOf<NewMember>(c);
    const { tenantId } = c.var.caller;
    // An account that already has this address is used as it is; the names and the password of the
    // form then have no effect.
    const person = sessions.personCalled(emailId) ?? sessions.register({ email: emailId, firstName, lastName, password });
    if (membershipOf(person, tenantId)) throw new Refusal(400, 'This person is already a member of the organisation.');
    const chosen = appUserCreateRequestList.flatMap(({ appName, rgShortCode }) => rolesOf(appName, rgShortCode));
    // Each choice can yield several roles, hence the flat list. Without choices the member has
    // just the roles of an Organisation User.
    person.memberships.push({ tenantId, roles: [...rolesOf('ORGANISATION', 'Organisation User'), ...chosen] });
    // Runs after the membership is added, so the staff records meet a person who already belongs
    // to the organisation.
    new Staff(records, tenantId).welcome(person);
    return c.json(userRecord(person, tenantId));
  });

  api.post('/v1/iam/users/change-password', (c) => {
    const { oldPassword, newPassword } = bodyOf<Texts>(c);
    const { person, tenantId } = c.var.caller;
    if (person.password !== oldPassword) throw new Refusal(400, 'The old password is not correct.');
    person.password = newPassword;
    // Has to come before the new session is opened, which would otherwise end together with the
    // old ones.
    sessions.endAllOf(person);
    return c.json(sessions.open(person, tenantId > 0 ? tenantId : undefined));
  });

  api.get('/v1/iam/users/:id', (c) => {
    // The path holds the id from `iamUserId`, not the `id` of the record. Both sides are compared
    // as text, because a path parameter is a string.
    const person = found(
      sessions.people.rows.find((one) => String(iamUserId(one)) === c.req.param('id')),
      'This user does not exist.',
    );
    // Picks the fields one by one, so the password and memberships stay out of the reply.
    const { email, contact, firstName, lastName, socialAuth = null } = person;
    return c.json({ id: iamUserId(person), email, contact, firstName, lastName, socialAuth });
  });
};

/** It comes in base64. People of other sign-in services have none. */
function confirmPassword(person: Person, encoded = '') {
  // The query value YWJj, for example, decodes to abc, which is what has to match.
  if (person.password && Buffer.from(encoded, 'base64').toString() !== person.password) throw new Refusal(400, 'The password is not correct.');
}
