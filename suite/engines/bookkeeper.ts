/*
 * Runs a bookkeeping firm on top of the suite's people and organisations. Rows for teammates and
 * clients hold ids, a status and flags, while roles and access to a client's books live in each
 * person's memberships, so inviting or handing on the firm touches both. Callers build a Firm for
 * a tenant, fetch rows through its lookups, and pass those same rows on to the methods that change
 * roles, service or ownership.
 */
import type { Engines } from './engines';
import { membershipOf, type Person } from './people';
import { found, Refusal } from './refusal';
import { hasRole, offeredRoleGroups, ownerRoles, rolesOf } from './roles';
import type { Fields, Row } from './store';

export interface Teammate {
  userId: number;
  status: string;
  isDefaultUser: boolean;
  /**
   * Starts out true for an owner alone; addTeammate then sets it as asked, and transfer gives it
   * to the heir.
   */
  manageClient: boolean;
}

export interface Client {
  userId: number;
  clientTenantId: number;
  status: string;
}

/** A membership in the team has a number of its own, which is neither its record's nor a client's. */
export const bkTeamIdOf = ({ id }: Row<Teammate>) => id + 100_000;

/** A firm that keeps books: its team and its clients. Who serves whom stands in the people's memberships alone, marked `client`. */
export class Firm {
  constructor(
    private readonly engines: Pick<Engines, 'sessions' | 'organisations' | 'records'>,
    readonly tenantId: number,
  ) {
    // Checked on construction, so the methods below can take it that the tenant is a bookkeeping
    // firm.
    if (!engines.organisations.get(tenantId).isBookkeeper) throw new Refusal(403, 'This organisation keeps no books for others.');
  }

  /** In the order of joining. Whoever has come into the firm by another way, as its founder has, is part of it. */
  get team() {
    // Reversed so that missing rows are added in the order of joining. Reading the team can
    // therefore write to the store.
    const members = this.engines.sessions.membersOf(this.tenantId).toReversed();
    for (const person of members) {
      if (this.teammates.rows.some(({ userId }) => userId === person.id)) continue;
      const owns = hasRole(this.rolesOf(person), 'ORGANISATION', 'Owner');
      this.teammates.add({ userId: person.id, status: 'ACTIVE', isDefaultUser: owns, manageClient: owns });
    }
    // Rows of people who have left stay stored but are filtered out. The filter makes a new array,
    // so reversing it leaves the stored order alone.
    return this.teammates.rows.filter(({ userId }) => members.some(({ id }) => id === userId)).reverse();
  }

  /** Newest first. */
  get clients() {
    return this.engines.records.collection<Client>('bookkeeper-clients', this.tenantId, 5001);
  }

  private get teammates() {
    return this.engines.records.collection<Teammate>('bookkeeper-team', this.tenantId, 2001);
  }

  /**
   * Takes the number from bkTeamIdOf, not the row's id: the row 2001 is asked for as 102001. An
   * undefined id becomes NaN, which equals nothing.
   */
  teammate(bkTeamId: unknown) {
    return found(
      this.team.find((one) => bkTeamIdOf(one) === Number(bkTeamId)),
      'This person is not in the team.',
    );
  }

  teammateWith(userId: unknown) {
    return found(
      this.team.find((one) => one.userId === Number(userId)),
      'This person is not in the team.',
    );
  }

  client(userId: unknown, clientTenantId: unknown) {
    return found(
      this.clients.rows.find((one) => one.userId === Number(userId) && one.clientTenantId === Number(clientTenantId)),
      'This is no client of the firm.',
    );
  }

  personOf({ userId }: { userId: number }) {
    return found(this.engines.sessions.people.find(userId), 'This user does not exist.');
  }

  rolesOf(person: Person) {
    return membershipOf(person, this.tenantId)?.roles ?? [];
  }

  addTeammate(fields: Partial<Person>, roleGroup: string, manageClient: boolean, status = 'INVITED') {
    // Resolved before anybody is registered, so an unknown role group leaves no half-made teammate
    // behind.
    const roles = [...rolesOf('ORGANISATION', 'Organisation User'), ...booksRoles(roleGroup)];
    const person = this.engines.sessions.register({ ...fields, memberships: [{ tenantId: this.tenantId, roles }] });
    // The lookup reads the team, which creates the row as ACTIVE; the wanted status and flag then
    // overwrite that.
    return Object.assign(this.teammateWith(person.id), { status, manageClient });
  }

  setRole(teammate: Teammate, roleGroup: string) {
    const membership = found(membershipOf(this.personOf(teammate), this.tenantId));
    // Replaces the ERP roles and keeps those of other apps. It assigns a new array because an
    // owner's roles may be the shared ownerRoles itself.
    membership.roles = [...membership.roles.filter(({ appName }) => appName !== 'ERP'), ...booksRoles(roleGroup)];
  }

  addClient(fields: Partial<Person>, organisation: Fields, status = 'INVITED', isSetUp = true) {
    const person = this.engines.sessions.register(fields);
    return this.clients.add({ userId: person.id, clientTenantId: this.engines.organisations.create(person, organisation, isSetUp).id, status });
  }

  serves(teammate: Teammate, { clientTenantId }: Client) {
    return this.personOf(teammate).memberships.some(({ tenantId, client }) => client && tenantId === clientTenantId);
  }

  setServing(teammate: Teammate, client: Client, serves: boolean) {
    // Without this, serving twice would push a second membership for the same client.
    if (this.serves(teammate, client) === serves) return;
    const person = this.personOf(teammate);
    // The mark `client` sets this apart from a membership of the person's own, which the removal
    // below leaves in place.
    if (serves) person.memberships.push({ tenantId: client.clientTenantId, client: true, roles: rolesOf('ERP', 'Accounting') });
    else person.memberships = person.memberships.filter((one) => !(one.client && one.tenantId === client.clientTenantId));
  }

  /** Whoever hands the firm on stays as one of its administrators. */
  transfer(owner: Teammate, heir: Teammate) {
    if (!owner.isDefaultUser) throw new Refusal(403, 'Only the owner can hand on the firm.');
    // The two are compared by identity, so both must be the stored rows and not copies.
    if (heir.status !== 'ACTIVE' || heir === owner) throw new Refusal(400, 'The firm can only go to an active teammate.');
    owner.isDefaultUser = false;
    Object.assign(heir, { isDefaultUser: true, manageClient: true });
    found(membershipOf(this.personOf(owner), this.tenantId)).roles = [...rolesOf('ORGANISATION', 'Organisation Admin'), ...rolesOf('ERP', 'Admin')];
    found(membershipOf(this.personOf(heir), this.tenantId)).roles = ownerRoles;
  }
}

/**
 * Ignores case in the wanted name, then looks the roles up by the group's own spelling.
 */
function booksRoles(roleGroup: string) {
  const group = offeredRoleGroups('ERP').find(({ name }) => name.toLowerCase() === roleGroup.toLowerCase());
  if (!group) throw new Refusal(400, 'There is no such role.');
  return rolesOf('ERP', group.name);
}
