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
  /** What user management says of them. */
  inactive?: boolean;
  /** The secret of the authenticator app; a person who has one is asked for a second factor. */
  secondFactor?: string;
  /** In the order of joining. The first one opens after a sign-in. */
  memberships: Membership[];
}

export interface Membership {
  tenantId: number;
  roles: Role[];
  /** The organisation is a client, whose books the person keeps. */
  client?: boolean;
  /** In place of the rights that come with the roles. */
  codes?: Record<string, string[]>;
}

/** Everybody with an account, whatever they belong to. */
export const peopleIn = (records: Store) => records.collection<Person>('people', undefined, 501);

export function membershipOf(person: Person, tenantId: number) {
  return person.memberships.find((membership) => membership.tenantId === tenantId);
}

/** All but the clients of a bookkeeper. */
export function ownMemberships(person: Person) {
  return person.memberships.filter(({ client }) => !client);
}

export function withoutOrganisation(person: Person, tenantId: number) {
  return person.memberships.filter((membership) => membership.tenantId !== tenantId);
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
