import { createHmac, randomBytes } from 'node:crypto';
import { isCompliant, organisationsIn } from './organisations';
import { iamUserId, membershipOf, ownMemberships, type Person, peopleIn } from './people';
import { found, Refusal } from './refusal';
import type { Row, Store } from './store';

/** Who sent a request, and for which organisation. */
export interface Caller {
  person: Row<Person>;
  /** -1 while the person belongs to no organisation. */
  tenantId: number;
  session: number;
}

export interface Tokens {
  idToken: string;
  accessToken: string;
  refreshToken: string;
}

interface Claims {
  tenantId: number;
  userId: number;
  session: number;
  exp: number;
  jti: number;
}

const noOrganisation = -1;

/** People, what they may do, and the tokens that say who they are. */
export class Sessions {
  /** How long an id token is good for, in milliseconds. */
  lifetime = 60 * 60 * 1000;
  private readonly secret = randomBytes(32);
  private readonly refreshTokens = new Map<string, { userId: number; session: number }>();
  private readonly endedSessions = new Set<number>();
  private sessions = 0;
  private issued = 0;
  private lastRevoked = 0;

  constructor(private readonly records: Store) {}

  get people() {
    return peopleIn(this.records);
  }

  /** By e-mail address (in any case) or by mobile number. */
  personCalled(name: string | null | undefined) {
    const wanted = name?.trim().toLowerCase();
    return wanted ? this.people.rows.find(({ email, contact }) => email?.toLowerCase() === wanted || contact === wanted) : undefined;
  }

  called(name: string | null | undefined) {
    return found(this.personCalled(name), 'We know no account with this address or number.');
  }

  register(fields: Partial<Person>): Row<Person> {
    const { email = null, contact = null } = fields;
    if (this.personCalled(email) || this.personCalled(contact)) throw new Refusal(400, 'This address or number already belongs to an account.');
    return this.people.add({ firstName: '', lastName: '', emailVerified: true, memberships: [], ...fields, email, contact });
  }

  withPassword(userName: string | undefined, password: string | undefined) {
    const person = this.personCalled(userName);
    if (!person?.password || person.password !== password) throw new Refusal(401, 'The e-mail address or the password is not correct.');
    if (!person.emailVerified) throw new Refusal(403, 'Please verify your e-mail address first. We have sent you a mail with a link.');
    return person;
  }

  /** The other account's organisations and missing addresses come over; then it is gone. */
  merge(person: Row<Person>, other: Row<Person>, makePrimary: boolean) {
    const [first, second] = makePrimary ? [other, person] : [person, other];
    const added = other.memberships.filter(({ tenantId }) => !membershipOf(person, tenantId));
    this.people.remove(other.id);
    person.email = first.email ?? second.email;
    person.contact = first.contact ?? second.contact;
    person.memberships = [...person.memberships, ...added];
  }

  membersOf(tenantId: number) {
    return this.people.rows.filter((person) => membershipOf(person, tenantId));
  }

  /** Signs the person in, to the organisation asked for or to the first one. */
  open(person: Row<Person>, tenantId = ownMemberships(person)[0]?.tenantId ?? noOrganisation, session = ++this.sessions): Tokens {
    if (tenantId !== noOrganisation && !membershipOf(person, tenantId)) throw new Refusal(403, 'You are not a member of this organisation.');
    const organisation = organisationsIn(this.records).find(tenantId);
    const idToken = this.sign({
      tenantId,
      userId: person.id,
      iamUserId: iamUserId(person),
      taxResidency: organisation?.country,
      complianceEnabled: !!organisation && isCompliant(organisation),
      book_keeper: organisation?.isBookkeeper === true,
      session,
      exp: (Date.now() + this.lifetime) / 1000,
    });
    const refreshToken = randomBytes(24).toString('base64url');
    this.refreshTokens.set(refreshToken, { userId: person.id, session });
    return { idToken, accessToken: this.sign({ use: 'access', session }), refreshToken };
  }

  /** New tokens for the holder of a refresh token. The old ones stay good, since requests sent at the same time may each renew them. */
  renew(refreshToken: string, userName: string | undefined, tenantId: number | undefined): Tokens {
    const known = this.refreshTokens.get(refreshToken);
    const person = known && this.people.find(known.userId);
    if (!person || (userName && this.personCalled(userName) !== person)) throw new Refusal(401, 'Your session has ended. Please sign in again.');
    return this.open(person, tenantId && tenantId > 0 ? tenantId : undefined, known.session);
  }

  /** Nobody, when this copy never issued the token, or it has run out or was revoked. */
  holderOf(idToken: string | undefined): Caller | undefined {
    const claims = this.read(idToken);
    if (!claims?.userId || claims.exp * 1000 <= Date.now() || claims.jti <= this.lastRevoked || this.endedSessions.has(claims.session)) return undefined;
    const person = this.people.find(claims.userId);
    return person && { person, tenantId: claims.tenantId, session: claims.session };
  }

  /** Ends one sign-in: its id tokens and its refresh tokens. */
  end(session: number) {
    this.endedSessions.add(session);
    for (const [token, known] of this.refreshTokens) if (known.session === session) this.refreshTokens.delete(token);
  }

  endAllOf(person: Row<Person>) {
    for (const { userId, session } of [...this.refreshTokens.values()]) if (userId === person.id) this.end(session);
  }

  /** Every id token issued so far is refused from now on; refreshing still works. */
  revokeIdTokens() {
    this.lastRevoked = this.issued;
  }

  /** Refreshing is refused from now on; the id tokens stay good until they run out. */
  revokeRefreshTokens() {
    this.refreshTokens.clear();
  }

  private sign(claims: object) {
    this.issued += 1;
    const content = [
      { alg: 'HS256', typ: 'JWT' },
      { ...claims, jti: this.issued },
    ]
      .map((part) => Buffer.from(JSON.stringify(part)).toString('base64url'))
      .join('.');
    return `${content}.${this.signatureOf(content)}`;
  }

  private read(token = ''): Claims | undefined {
    const end = token.lastIndexOf('.');
    const content = token.slice(0, end);
    if (end < 0 || token.slice(end + 1) !== this.signatureOf(content)) return undefined;
    return JSON.parse(Buffer.from(content.split('.')[1] ?? '', 'base64url').toString());
  }

  private signatureOf(content: string) {
    return createHmac('sha256', this.secret).update(content).digest('base64url');
  }
}
