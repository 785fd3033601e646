/*
 * Keeps the employees, teams and HR settings of one organisation and decides who may approve
 * leave. Somebody who gets a role arrives through welcome(), which links an existing employee or
 * goes on to employ() and hire(); there the address is checked, a number taken and the teams
 * joined. Employees and sign-in accounts are separate records, tied by iamUserId, while teams
 * refer to the employee's own id. All state lies in the store's collections, except for the last
 * time stamp, which the whole module shares.
 */
import { iamUserId, membershipOf, type Person, peopleIn } from './people';
import { found, Refusal } from './refusal';
import { hasRole, rolesOf } from './roles';
import { Sequences } from './sequences';
import type { Fields, Row, Store } from './store';

export interface Employee extends Fields {
  /**
   * Links to the account that signs in. An employee hired without one gets a number made from
   * their own id.
   */
  iamUserId: number;
  employeeId: string;
  firstName: string;
  lastName: string;
  emailId: string | null;
  roles: { name: string }[];
  updatedAt: string;
}

export interface Team {
  name: string;
  type: 'default' | 'custom';
  /**
   * The userId is the employee's id, not the account's. The role "MANAGER" lets a member decide on
   * the leave of others in the team.
   */
  members: { userId: number; roles: string[] }[];
  updatedAt: string;
}

export interface Holiday extends Fields {
  holidayDate: string;
  holidayType: string;
}

export const weekdays = ['MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY', 'SUNDAY'];

let lastStamp = 0;

/** The time of a change. No two are alike, so that "the latest first" is one order. */
export function stamp() {
  // Two calls within millisecond 1000 give 1000 and 1001. Should the clock be set back, the stamps
  // still go on rising.
  lastStamp = Math.max(Date.now(), lastStamp + 1);
  return new Date(lastStamp).toISOString();
}

/** One organisation as the HR service knows it. Its employees are a directory of their own: not all of them can sign in. */
export class Staff {
  constructor(
    private readonly records: Store,
    private readonly tenantId: number,
  ) {}

  /** An employee's `id` is answered as `userId`. */
  get employees() {
    return this.records.collection<Employee>('employees', this.tenantId, 5001);
  }

  get teams() {
    return this.records.collection<Team>('teams', this.tenantId, 401);
  }

  get holidays() {
    return this.records.collection<Holiday>('holidays', this.tenantId);
  }

  get workweek() {
    return this.records.collection<{ day: string; isWorkingDay: boolean; startTime: string; endTime: string }>('workweek', this.tenantId);
  }

  get shifts() {
    return this.records.collection('shifts', this.tenantId);
  }

  get places() {
    return this.records.collection<{ name: string; latitude: number | string; longitude: number | string; radius: number }>('geolocations', this.tenantId);
  }

  get paystubs() {
    return this.records.collection<{ userId: number; workPeriod: { from: string; to: string }; netPay: number }>('paystubs', this.tenantId);
  }

  get settings() {
    const settings = this.records.collection<{ enableShiftManagement: boolean; isAttendanceAttachmentsEnabled: boolean }>('peopleSettings', this.tenantId);
    // Reading can write: the first access stores a row with both switches off, and later ones
    // return that row.
    return settings.rows[0] ?? settings.add({ enableShiftManagement: false, isAttendanceAttachmentsEnabled: false });
  }

  withIamId(id: unknown) {
    // Compared as text, so an id from a request matches whether it comes as a number or a string.
    return this.employees.rows.find((employee) => String(employee.iamUserId) === String(id));
  }

  employeeOf(person: { id: number }) {
    return this.withIamId(iamUserId(person));
  }

  get(userId: unknown) {
    return found(this.employees.find(String(userId)), 'This employee does not exist.');
  }

  isAdmin(employee?: Employee) {
    return !!employee?.roles.some(({ name }) => name === 'ADMIN' || name === 'OWNER');
  }

  /** Whose leave an employee decides on. Their own only as an administrator, and if nobody else could. */
  decidesFor(manager: Row<Employee>, other?: Row<Employee>) {
    // The two employees are compared by identity further down, so pass the stored rows and not
    // copies.
    if (!other) return false;
    const managersOf = (team: Team) => team.members.filter(({ roles }) => roles.includes('MANAGER')).map(({ userId }) => userId);
    const managers = new Set(this.teamsOf(other).flatMap(managersOf));
    const manages = (one: Row<Employee>) => this.isAdmin(one) || managers.has(one.id);
    if (other !== manager) return manages(manager);
    // An administrator whose team has a manager able to sign in may not decide on their own leave.
    // If that manager's account is inactive and there is no other administrator, they may.
    return this.isAdmin(manager) && !this.employees.rows.some((one) => one !== manager && manages(one) && this.canSignIn(one));
  }

  private canSignIn({ iamUserId: id }: Employee) {
    const person = peopleIn(this.records).rows.find((one) => iamUserId(one) === id);
    return !!person && !person.inactive && !!membershipOf(person, this.tenantId);
  }

  /** Whoever gets a role in the organisation works there: in the default team, and with the plain role of People unless they have another. */
  welcome(person: Row<Person>) {
    const membership = found(membershipOf(person, this.tenantId));
    // Assigns a fresh array instead of pushing, since the present one may be a shared list such as
    // ownerRoles.
    if (!membership.roles.some(({ appName }) => appName === 'PEOPLE')) membership.roles = [...membership.roles, ...rolesOf('PEOPLE', 'User')];
    const hasAddress = ({ emailId }: Employee) => !!emailId && emailId.toLowerCase() === person.email?.toLowerCase();
    // The account link goes first, then the address. This way an employee who was hired before
    // having an account is taken over instead of being entered twice.
    const known = this.employeeOf(person) ?? this.employees.rows.find(hasAddress);
    // Only the link and the roles are overwritten; name, number and teams stay as they are.
    if (known) Object.assign(known, { iamUserId: iamUserId(person), roles: [{ name: this.roleOf(person) }] });
    else this.employ(person, this.everybody);
  }

  /** Where an employee begins. */
  get everybody() {
    // Without a default team the id is undefined, which matches no team in join(), so the employee
    // begins in none.
    const teamId = this.teams.rows.find(({ type }) => type === 'default')?.id;
    return { teams: [{ teamId }], department: teamId };
  }

  private roleOf(person: Person) {
    return hasRole(membershipOf(person, this.tenantId)?.roles ?? [], 'PEOPLE', 'ADMIN') ? 'ADMIN' : 'USER';
  }

  /** Makes an employee of somebody who can sign in. */
  employ(person: Row<Person>, more: Fields = {}) {
    const { firstName, lastName, email: emailId, contact } = person;
    const roles = [{ name: this.roleOf(person) }];
    // The extra fields come last and so win over those taken from the account.
    return this.hire({ firstName, lastName, emailId, contact, roles, status: 'active', ...more }, iamUserId(person));
  }

  /** The number is the typed one, else the next of the format. */
  hire({ teams, ...sent }: Fields, iamId?: number) {
    // Comes before the number is taken, because take() moves the format's counter on and a refused
    // address would use up a number.
    this.check(sent);
    const numbering = { documentSequenceCode: sent.employeeId, sequenceFormat: sent.documentSequenceId };
    const isTaken = (number: string) => this.employees.rows.some(({ employeeId }) => employeeId === number);
    const employeeId = new Sequences(this.records, this.tenantId).take('PEOPLE_EMPLOYEE', numbering, isTaken);
    const employee = this.employees.add({ roles: [], ...sent, employeeId, updatedAt: stamp() } as unknown as Employee);
    // Can only be set now, as the id comes from adding the row: id 12 would give 900012.
    employee.iamUserId = iamId ?? employee.id + 900_000;
    this.join(employee, teams);
    return employee;
  }

  /** The record is replaced by what was sent. */
  change({ teams, userId, ...sent }: Fields) {
    const old = this.get(userId);
    this.check(sent, old);
    // Fields that were not sent are lost, and roles become empty. The account link and the number
    // come after the sent fields, so a request cannot change them.
    this.employees.replace(old.id, { roles: [], ...sent, iamUserId: old.iamUserId, employeeId: old.employeeId, updatedAt: stamp() } as unknown as Employee);
    this.join(old, teams);
    return this.get(old.id);
  }

  dismiss(userId: unknown) {
    const employee = this.get(userId);
    if (this.isAdmin(employee)) throw new Refusal(400, 'An administrator cannot be deleted.');
    // Must happen before the removal: teamRecord() looks up each member with get(), which would
    // fail on one who is gone.
    this.join(employee, []);
    this.employees.remove(employee.id);
  }

  saveTeam({ teamId, name, members = [] }: { teamId?: number; name?: string; members?: Team['members'] }) {
    const old = teamId === undefined ? undefined : found(this.teams.find(teamId), 'This team does not exist.');
    if (!name?.trim()) throw new Refusal(400, 'A team needs a name.');
    if (this.teams.rows.some((team) => team !== old && team.name === name)) throw new Refusal(400, 'A team of this name exists already.');
    // Looking each member up refuses unknown ones and turns an id sent as text into the stored
    // one, which the strict comparisons in teamsOf() and join() need. The list replaces the old
    // one whole, so leaving members out empties the team.
    const team = { name, members: members.map(({ userId, roles }) => ({ userId: this.get(userId).id, roles })), updatedAt: stamp() };
    // Assigning onto the old row keeps its id and type, so a default team stays the default.
    return old ? Object.assign(old, team) : this.teams.add({ ...team, type: 'custom' });
  }

  /** An employee as the services answer them. Only the signed-in user is told who else is in their teams. */
  record(employee: Row<Employee>, withMembers = false) {
    const { id: userId, code: _code, roles, ...fields } = employee;
    const teams = this.teamsOf(employee).map((team) => (withMembers ? this.teamRecord(team) : { teamId: team.id, name: team.name }));
    return { ...fields, userId, tenantId: this.tenantId, erpTenantId: this.tenantId, roles: roles.map(({ name }) => ({ appName: 'PEOPLE', name })), teams };
  }

  teamRecord({ id: teamId, name, type, members, updatedAt }: Row<Team>) {
    const named = members.map(({ userId, roles }) => {
      // Names are read afresh for each answer, so a renamed employee shows up in their teams at
      // once.
      const { firstName, lastName } = this.get(userId);
      return { userId, firstName, lastName, roles };
    });
    return { teamId, name, type, members: named, updatedAt };
  }

  private teamsOf({ id }: Row<Employee>) {
    return this.teams.rows.filter(({ members }) => members.some(({ userId }) => userId === id));
  }

  /** Leaves all other teams. Who stays in one keeps their role. */
  private join({ id }: Row<Employee>, teams: unknown) {
    // No list means no change, while an empty list means leaving every team. With teams 1 and 2
    // and a list naming only 2, the employee leaves 1 and keeps their role in 2.
    if (!Array.isArray(teams)) return;
    for (const team of this.teams.rows) {
      const wanted = teams.some(({ teamId }) => String(teamId) === String(team.id));
      if (!wanted) team.members = team.members.filter(({ userId }) => userId !== id);
      else if (!team.members.some(({ userId }) => userId === id)) team.members.push({ userId: id, roles: ['USER'] });
    }
  }

  private check({ emailId }: Fields, old?: Employee) {
    const address = String(emailId ?? '').toLowerCase();
    // Several employees may be without an address, as a blank one is never compared. Passing the
    // old record lets somebody keep their own address in change().
    if (address && this.employees.rows.some((other) => other !== old && other.emailId?.toLowerCase() === address))
      throw new Refusal(400, 'Another employee has this e-mail address.');
  }
}
