/*
 * Fills the bookkeeper tenant with a team and 54 generated clients, then links it to two demo
 * businesses. Teammates go in first, because the list of those who can serve clients is filtered
 * from the team once, before the client loop. The last step looks up owners among people already
 * in the sessions, so those accounts have to exist beforehand.
 */
import { Firm } from '../engines/bookkeeper';
import { hasRole, type Role } from '../engines/roles';
import type { DemoRecords } from './records';

const teammates = [
  ['Priya', 'Raman', 'Admin', 'ACTIVE', true, '+447400123456'],
  ['Callum', 'Reid', 'Business', 'INVITED', false, null],
  ['Joanna', 'Whitfield-Featherstonehaugh', 'Auditor', 'INVITED', false, null],
  ['Derek', 'Holt', 'Accounting', 'INACTIVE', false, null],
] as const;

const firstNames = ['Amelia', 'Ben', 'Chloe', 'Dev', 'Erin', 'Farid', 'Grace', 'Hugo', 'Isla'];
const families = ['Abbott', 'Baxter', 'Chowdhury', 'Doyle', 'Ellison', 'Fraser'];
const trades = ['Bakery', 'Joinery', 'Florists', 'Motors', 'Dental Care', 'Print Works', 'Brewing', 'Roofing', 'Studio'];
const statuses = ['ACTIVE', 'ACTIVE', 'INVITED', 'ACTIVE', 'INACTIVE', 'ACTIVE', 'ACTIVE'];

/** Ledger Lane's team, and more clients than a page holds. Only the two that are demo businesses have opened their books. */
export const demoBookkeeper: DemoRecords = (engines, tenantIds) => {
  const firm = new Firm(engines, tenantIds.bookkeeper);
  for (const [firstName, lastName, role, status, manageClient, contact] of teammates)
    firm.addTeammate({ firstName, lastName, contact, email: `${firstName.toLowerCase()}@ledgerlane.example` }, role, manageClient, status);
  const serving = firm.team.filter(({ status, isDefaultUser }) => status === 'ACTIVE' && !isDefaultUser);

  for (let index = 0; index < firstNames.length * families.length; index++) {
    // The first name changes with each step and the family every nine: index 10 gives
    // firstNames[1] and families[1]. Nine names by six families makes each pair, and so each
    // email, unique.
    const [firstName = '', lastName = ''] = [firstNames[index % firstNames.length], families[Math.floor(index / firstNames.length)]];
    const email = `${firstName}@${lastName}.example`.toLowerCase();
    const organisation = { name: `${lastName} ${trades[index % trades.length]}`, country: 'UK', currency: 'GBP' };
    const client = firm.addClient({ firstName, lastName, email }, organisation, statuses[index % statuses.length], false);
    // Remainders past the end of the list find nobody, so most clients stay unassigned. With one
    // teammate serving, only clients 0, 20 and 40 are set.
    const teammate = serving[index % 20];
    if (teammate) firm.setServing(teammate, client, true);
  }

  const owns = (roles: Role[]) => hasRole(roles, 'ORGANISATION', 'Owner');
  for (const clientTenantId of [tenantIds.unitedKingdom, tenantIds.unitedStates]) {
    const owner = engines.sessions.people.rows.find(({ memberships }) => memberships.some(({ tenantId, roles }) => tenantId === clientTenantId && owns(roles)));
    // Reuses the owner's existing user id instead of creating a person through addClient. A
    // business without an owner is skipped.
    if (owner) firm.clients.add({ userId: owner.id, clientTenantId, status: 'ACTIVE' });
  }
};
