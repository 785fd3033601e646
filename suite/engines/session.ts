import { createHmac, randomBytes } from 'node:crypto';
import { Refusal } from './refusal';
import { codesOf, type Role } from './roles';
import type { Row, Store } from './store';

export interface Person {
  email: string | null;
  contact: string | null;
  firstName: string;
  lastName: string;
  /** Absent for people who sign in through another service, or with their phone only. */
  password?: string;
  socialAuth?: 'GOOGLE' | 'APPLE';
  emailVerified: boolean;
  /** The secret of the authenticator app; a person who has one is asked for a second factor. */
  secondFactor?: string;
  /** In the order of joining. The first one opens after a sign-in. */
  memberships: Membership[];
}

export interface Membership {
  tenantId: number;
  roles: Role[];
  /** In place of those that come with the roles. */
  codes?: Record<string, string[]>;
}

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

export const noOrganisation = -1;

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

  constructor(private readonly store: Store) {}

  get people() {
    return this.store.collection<Person>('people', undefined, 501);
  }

  /** By e-mail address (in any case) or by mobile number. */
  personCalled(name: string | null | undefined) {
    const wanted = name?.trim().toLowerCase();
    return wanted ? this.people.rows.find(({ email, contact }) => email?.toLowerCase() === wanted || contact === wanted) : undefined;
  }

  membersOf(tenantId: number) {
    return this.people.rows.filter((person) => membershipOf(person, tenantId));
  }

  /** Signs the person in, to the organisation asked for or to the first one. */
  open(person: Row<Person>, tenantId = person.memberships[0]?.tenantId ?? noOrganisation, session = ++this.sessions): Tokens {
    if (tenantId !== noOrganisation && !membershipOf(person, tenantId)) throw new Refusal(403, 'You are not a member of this organisation.');
    const organisation = this.store.collection('organisations').find(tenantId);
    const idToken = this.sign({
      tenantId,
      userId: person.id,
      iamUserId: iamUserId(person),
      taxResidency: organisation?.country,
      complianceEnabled: organisation ? organisation.complianceSaved === true : undefined,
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

export function membershipOf(person: Person, tenantId: number) {
  return person.memberships.find((membership) => membership.tenantId === tenantId);
}

/** What the person's roles in the organisation allow, by app. */
export function grantedTo(person: Person, tenantId: number) {
  const membership = membershipOf(person, tenantId);
  return membership?.codes ?? codesOf(membership?.roles ?? []);
}

/** The identity service counts people on its own. */
export function iamUserId(person: { id: number }) {
  return person.id + 700_000;
}

/** A person as every service of the suite answers them. Outside the organisation asked for, people come without roles. */
export function userRecord(person: Row<Person>, tenantId: number) {
  const { id, email, contact, firstName, lastName } = person;
  return { id, iamUserId: iamUserId(person), email, contact, firstName, lastName, appUserRoleXrefs: membershipOf(person, tenantId)?.roles ?? [] };
}
