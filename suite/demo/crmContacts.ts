/*
 * Completes the contacts that are already in each CRM, then adds eight firms and eighteen persons
 * to them. The order matters: the first loop runs over whatever rows exist, so addresses, logos
 * and shared owners go only to contacts made earlier. The new ones come after it and stay plainer.
 * Their dates start 100 days back, before those of the contacts with deals.
 */
import { Crm } from '../engines/crm';
import { customFieldsOf } from '../engines/customFields';
import { type Logo, logo } from './pictures';
import type { DemoRecords } from './records';

/** Older acquaintances, who have no deal yet. */
const acquaintances = {
  india: {
    phone: '+9198470555',
    street: 'Market Road, Kochi',
    firms: [
      'Alleppey Boat Club',
      'Coir Board Canteen',
      'Fort Art Cafe',
      'Kaloor Stadium',
      'Munnar Trails',
      'Route 66 Diner',
      'Spice Coast Tours',
      'Vyttila Clinic',
    ],
    given: ['Anand', 'Bhavna', 'Gopal', 'Kavya', 'Rohan', 'Sneha'],
    family: ['Pillai', 'Varma', 'Kurian'],
  },
  unitedStates: {
    phone: '+141555501',
    street: 'Valencia Street, San Francisco',
    firms: [
      'Castro Florists',
      'Dogpatch Brewing',
      'Embarcadero Gym',
      'Nob Hill Dental',
      'Pier 9 Studios',
      'Redwood Camps',
      'Twin Peaks Realty',
      'Union Bakery',
    ],
    given: ['Jordan', 'Kelly', 'Logan', 'Maya', 'Noah', 'Olivia'],
    family: ['Brooks', 'Nguyen', 'Sanders'],
  },
  unitedKingdom: {
    phone: '+4477009005',
    street: 'Park Street, Bristol',
    firms: [
      'Ashton Golf Club',
      'Cotham Nursery',
      'Downs Care Home',
      'Number 12 Guest House',
      'Quay Architects',
      'Severn Lettings',
      'Temple Studios',
      'Wells Dairy',
    ],
    given: ['Isla', 'Jack', 'Lucy', 'Owen', 'Poppy', 'Rhys'],
    family: ['Bennett', 'Fletcher', 'Hughes'],
  },
};

const visibilities = ['everyone', 'team', 'private'];
/**
 * Made once on loading, as data URLs that hold the whole picture, and used for all three
 * businesses.
 */
const logos = (['leaf', 'ledger'] satisfies Logo[]).map(logo).map(({ type, bytes }) => `data:${type};base64,${Buffer.from(bytes).toString('base64')}`);

/** Fills the CRM's list up to forty, and gives the contacts of the deals what their details show. */
export const demoCrmContacts: DemoRecords = (engines, tenantIds) => {
  for (const [business, { phone, street, firms, given, family }] of Object.entries(acquaintances)) {
    const crm = new Crm(engines, tenantIds[business as keyof typeof acquaintances]);
    const users = crm.users().map(({ id }) => id);
    const source = customFieldsOf(engines.records, crm.tenantId).find('leadSource');

    // Changes the rows in place, and has to come before the adding below, or the new contacts
    // would get these details too.
    for (const contact of crm.contacts.rows) {
      contact.address = `${contact.id * 7} ${street}`;
      // Odd ids are shared with up to two further users. The owner is left out, as he has the
      // contact already.
      contact.sub_owner_ids = contact.id % 2 ? users.filter((id) => id !== contact.owner_id).slice(0, 2) : [];
      // Only ids 1 and 2 have an entry in logos; a higher id reads undefined and leaves the firm
      // without a picture.
      if (contact.type === 'organization') contact.logo = logos[contact.id - 1];
      if (source && contact.id % 2) contact.custom_field = [{ id: source.id, code: source.code, label: source.label, module: 'CONTACT', value: 'Website' }];
    }

    // The index sets age and phone ending: index 3 gives 109 days and ending 53. Every fourth
    // index, from 0 on, has no phone. With no labels at all, the label stays undefined.
    const party = (name: string, index: number) => {
      const time = new Date(Date.now() - (100 + index * 3) * 86_400_000).toISOString();
      return {
        name,
        email: `${name.toLowerCase().replaceAll(' ', '.')}@mail.example`,
        phone: index % 4 ? `${phone}${50 + index}` : undefined,
        label_id: crm.labels.rows[index % crm.labels.rows.length]?.id,
        owner_id: users[index % users.length],
        visibility_type: visibilities[index % visibilities.length],
        created_at: time,
        updated_at: time,
      };
    };
    // Steps of three give the firms 0 to 21. Persons go on from 22 to 39, so phone endings run
    // from 50 to 89, stay at two digits and never meet.
    const firmIds = firms.map((name, index) => crm.contacts.add({ ...party(name, index * 3), type: 'organization' }).id);
    const persons = family.flatMap((last) => given.map((first) => `${first} ${last}`));
    // The last firm has nobody, and every third person no firm.
    for (const [index, name] of persons.entries()) {
      // The remainder by 7 reaches only the first seven of the eight firms. Person 8 gets the
      // second firm, person 9 none.
      crm.contacts.add({ ...party(name, index + 22), type: 'person', organization_id: index % 3 ? firmIds[index % 7] : undefined });
    }
  }
};
