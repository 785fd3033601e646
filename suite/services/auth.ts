/*
 * Registers people and signs them in by phone code, by password with an optional second factor, or
 * through another service. The handlers hold no state of their own: sessions knows the people and
 * opens sessions, and outbox sends codes and takes them back. Flows in two steps therefore share
 * only what those two keep, and the client has to repeat the phone number or user name in the
 * second step. A code must be spent before a session is opened or a password is changed.
 */
import { Secret, TOTP } from 'otpauth';
import { bodyOf, type Service } from '../api';
import { userRecord } from '../engines/people';
import { Refusal } from '../engines/refusal';

type Texts = Record<string, string | undefined>;

/** Signing up and signing in. What whoever is signed in does with the account stands in account.ts. */
export const authService: Service = (api, { sessions, organisations, outbox }) => {
  api.post('/auth/mobilesignup', (c) => {
    const { firstName, lastName, organizationName, contact } = bodyOf<Texts>(c);
    const person = sessions.register({ firstName, lastName, contact });
    if (organizationName) organisations.create(person, { name: organizationName }, false);
    return c.json({ id: person.id });
  });

  api.post('/auth/mobilesignin', (c) => {
    const { phoneNumber = '' } = bodyOf<Texts>(c);
    // This runs before the code goes out and its result is not used, so it can stop the request
    // only by throwing.
    sessions.called(phoneNumber);
    return c.json(outbox.sendCode(phoneNumber, 'Your sign-in code is'));
  });

  api.post('/auth/mobileverifysignin', (c) => {
    const { phoneNumber = '', session, verificationCode } = bodyOf<Texts>(c);
    // The session names the sending that the code belongs to. It is compared before spendCode
    // runs, so a request that refers to an older sending does not use up the current code.
    if (session !== outbox.sendingTo(phoneNumber)) throw new Refusal(400, 'A newer code has been sent. Please use that one.');
    outbox.spendCode(phoneNumber, verificationCode);
    return c.json(sessions.open(sessions.called(phoneNumber)));
  });

  api.post('/auth/checkcontact', (c) => c.json(userRecord(sessions.called(bodyOf<Texts>(c).contact), 0)));

  api.post('/v1/iam/auth/sign-up/web', (c) => {
    // The flag is split off because Texts holds only strings. Below, only a real true makes a
    // bookkeeper; the text "true" does not.
    const { isBookkeeper, ...texts } = bodyOf<{ isBookkeeper?: boolean }>(c);
    const { emailId, firstName, lastName, password, organizationName } = texts as Texts;
    if (!emailId || !password) throw new Refusal(400, 'An e-mail address and a password are needed.');
    const person = sessions.register({ email: emailId, firstName, lastName, password });
    if (organizationName) organisations.create(person, { name: organizationName, isBookkeeper: isBookkeeper === true }, false);
    outbox.send({ to: emailId, text: 'Welcome! Your address is verified.' });
    return c.json({ id: person.id });
  });

  // Nobody reads these mails, so their link counts as opened.
  api.get('/v1/iam/auth/email/regenerate', (c) => {
    const person = sessions.called(c.req.query('email'));
    person.emailVerified = true;
    outbox.send({ to: person.email ?? '', text: 'Your address is verified.' });
    return c.json({ status: 200 });
  });

  api.post('/v1/iam/auth/sign-in/web/sign-in', (c) => {
    const { userName, password } = bodyOf<Texts>(c);
    const person = sessions.withPassword(userName, password);
    // With a second factor no session is opened yet. The client learns this from mfaenabled and
    // goes on to mfa-signin, which checks the password again because this step keeps nothing.
    return c.json(person.secondFactor ? { mfaenabled: true } : { mfaenabled: false, ...sessions.open(person) });
  });

  api.post('/v1/iam/auth/sign-in/web/mfa-signin', (c) => {
    const { userName, password, mfaCode = '' } = bodyOf<Texts>(c);
    const person = sessions.withPassword(userName, password);
    const authenticator = person.secondFactor && new TOTP({ secret: Secret.fromBase32(person.secondFactor), digits: 8 });
    // validate returns the distance in time steps, where 0 is a match, so the result must be
    // compared with null and not tested for truth. A window of 1 also accepts the step before and
    // the one after. If the authenticator does not match, or there is none, the code is tried as a
    // mailed one.
    if (!authenticator || authenticator.validate({ token: mfaCode, window: 1 }) === null) outbox.spendCode(person.email ?? '', mfaCode);
    return c.json(sessions.open(person));
  });

  api.post('/v1/iam/auth/send-otp-mail', (c) => {
    outbox.sendCode(sessions.called(bodyOf<Texts>(c).email).email ?? '', 'Your sign-in code is');
    return c.json({ status: 200 });
  });

  api.post('/v1/iam/auth/password/forgot', (c) => {
    outbox.sendCode(sessions.called(bodyOf<Texts>(c).userName).email ?? '', 'Your code for a new password is');
    return c.json({ status: 200 });
  });

  api.post('/v1/iam/auth/password/confirm', (c) => {
    const { userName, password, confirmationCode } = bodyOf<Texts>(c);
    const person = sessions.called(userName);
    // The result of spendCode is not looked at, so it has to throw on a wrong code to keep the new
    // password from being set.
    outbox.spendCode(person.email ?? '', confirmationCode);
    person.password = password;
    return c.json({ status: 200 });
  });

  api.get('/v1/iam/auth/logout', (c) => {
    sessions.end(c.var.caller.session);
    return c.json({ status: 200 });
  });

  // The other service's code stands for a person: it is their e-mail address, or the start of a new one.
  api.post('/v1/iam/auth/mobile/social', (c) => {
    const { appName, code, firstName, lastName } = bodyOf<Texts>(c);
    if (!code || (appName !== 'GOOGLE' && appName !== 'APPLE')) throw new Refusal(401, 'The other service did not confirm this sign-in.');
    // The same code gives the same address each time, so a later sign-in finds the person whom the
    // first one registered.
    const email = code.includes('@') ? code : `${code.replace(/\W+/g, '-').toLowerCase()}@${appName.toLowerCase()}.example`;
    return c.json(sessions.open(sessions.personCalled(email) ?? sessions.register({ email, firstName, lastName, socialAuth: appName })));
  });
};
