import type { Engines } from '../engines/engines';
import { roleOf } from '../engines/roles';

export const demoPassword = 'Demo@1234';

/** The demo businesses and who owns them. */
export const demo = {
  india: { email: 'asha@chai.example', firstName: 'Asha', lastName: 'Nair', contact: '+919876543210' },
  unitedStates: { email: 'maya@harborbikes.example', firstName: 'Maya', lastName: 'Brooks', contact: '+14155550123' },
  unitedKingdom: { email: 'tom@fernandfield.example', firstName: 'Tom', lastName: 'Ashworth', contact: '+447700900123' },
};

export type DemoBusiness = keyof typeof demo;

export function fillWithDemo({ records, sessions }: Engines) {
  const organisations = records.collection('organisations', undefined, 1001);
  for (const [business, person] of Object.entries(demo)) {
    const country = { india: 'IN', unitedStates: 'US', unitedKingdom: 'UK' }[business];
    const { id: tenantId } = organisations.add({ name: business, country, complianceSaved: true });
    const owner = roleOf('ORGANISATION', 'Owner');
    sessions.people.add({ ...person, password: demoPassword, emailVerified: true, memberships: [{ tenantId, roles: owner ? [owner] : [] }] });
  }
}
