import type { Engines } from '../engines/engines';
import type { Person } from '../engines/people';
import { rolesOf } from '../engines/roles';
import { ownerOf } from '../services/core';
import { type Business, businesses } from './businesses';
import { logo, portrait } from './pictures';

export const demoPassword = 'Demo@1234';

interface DemoPerson extends Partial<Person> {
  /** What there is to see when signed in as this person. */
  about: string;
  owns?: Business;
  /** Role groups by app, in organisations of others. */
  worksFor?: Partial<Record<Business, Record<string, string>>>;
  keepsBooksOf?: Business[];
  colours: Parameters<typeof portrait>[1];
}

/** Who can sign in. The first three own the demo businesses. */
export const people = {
  india: {
    about: 'owns Malabar Chai House (India), and does the accounts of Fern & Field Ltd',
    email: 'asha@chai.example',
    contact: '+919876543210',
    firstName: 'Asha',
    lastName: 'Nair',
    owns: 'india',
    worksFor: { unitedKingdom: { ORGANISATION: 'Organisation User', ERP: 'Accounting' } },
    colours: [
      [255, 224, 178],
      [194, 64, 64],
      [48, 30, 24],
      [176, 118, 82],
    ],
  },
  unitedStates: {
    about: 'owns Harbor Bikes (United States)',
    email: 'maya@harborbikes.example',
    contact: '+14155550123',
    firstName: 'Maya',
    lastName: 'Brooks',
    owns: 'unitedStates',
    colours: [
      [200, 230, 240],
      [255, 183, 77],
      [92, 51, 23],
      [224, 172, 136],
    ],
  },
  unitedKingdom: {
    about: 'owns Fern & Field Ltd (United Kingdom)',
    email: 'tom@fernandfield.example',
    contact: '+447700900123',
    firstName: 'Tom',
    lastName: 'Ashworth',
    owns: 'unitedKingdom',
    colours: [
      [214, 236, 178],
      [47, 107, 58],
      [201, 148, 74],
      [243, 205, 175],
    ],
  },
  secondFactor: {
    about: 'administers Harbor Bikes, with a second factor: its secret is JBSWY3DPEHPK3PXP',
    email: 'sam@harborbikes.example',
    firstName: 'Sam',
    lastName: 'Okafor',
    secondFactor: 'JBSWY3DPEHPK3PXP',
    worksFor: { unitedStates: { ORGANISATION: 'Organisation Admin', ERP: 'Admin' } },
    colours: [
      [221, 214, 254],
      [59, 53, 97],
      [24, 18, 16],
      [122, 78, 52],
    ],
  },
  employee: {
    about: 'works for Malabar Chai House: attendance, leave and expense claims only',
    email: 'ravi@chai.example',
    contact: '+919812345678',
    firstName: 'Ravi',
    lastName: 'Menon',
    worksFor: { india: { ORGANISATION: 'Organisation User', PEOPLE: 'User', ATTENDANCE: 'Attendance User', EXPENSE: 'Expense User' } },
    colours: [
      [207, 226, 255],
      [46, 121, 247],
      [20, 16, 14],
      [150, 98, 66],
    ],
  },
  auditor: {
    about: 'audits the books of Malabar Chai House: sees much, changes nothing',
    email: 'leela@audit.example',
    firstName: 'Leela',
    lastName: 'Iyer',
    worksFor: { india: { ORGANISATION: 'Organisation User', ERP: 'Auditor' } },
    colours: [
      [252, 214, 220],
      [120, 40, 90],
      [90, 84, 82],
      [190, 134, 98],
    ],
  },
  bookkeeper: {
    about: 'owns Ledger Lane Bookkeeping, and keeps the books of Harbor Bikes and Fern & Field Ltd',
    email: 'nina@ledgerlane.example',
    contact: '+447700900456',
    firstName: 'Nina',
    lastName: 'Clarke',
    owns: 'bookkeeper',
    keepsBooksOf: ['unitedStates', 'unitedKingdom'],
    colours: [
      [230, 224, 250],
      [59, 53, 97],
      [150, 60, 34],
      [246, 212, 186],
    ],
  },
  unverified: {
    about: 'has not verified the address yet: ask for the mail again, then sign in; belongs to no organisation',
    email: 'lena@new.example',
    firstName: 'Lena',
    lastName: 'Vogel',
    emailVerified: false,
    colours: [
      [236, 236, 236],
      [0, 130, 130],
      [214, 176, 96],
      [248, 216, 192],
    ],
  },
} satisfies Record<string, DemoPerson>;

export type DemoPersonName = keyof typeof people;

const logos = Object.fromEntries(Object.values(businesses).map(({ logo: name }) => [name, logo(name)]));
const portraits = Object.fromEntries(
  Object.entries(people).map(([name, { firstName, colours }]) => [name, portrait(firstName.toLowerCase(), colours as never)]),
);

export function fillWithDemo({ sessions, organisations, files }: Engines) {
  const tenantIds = {} as Record<Business, number>;
  const known: [DemoPerson, ReturnType<typeof sessions.register>][] = Object.entries(people).map(([name, demo]: [string, DemoPerson]) => {
    const { about: _about, owns, worksFor: _worksFor, keepsBooksOf: _keepsBooksOf, colours: _colours, ...fields } = demo;
    const person = sessions.register({ password: demoPassword, ...fields });
    const picture = portraits[name];
    if (picture) files.attach(ownerOf('PROFILE', String(person.id)), picture);
    if (owns) {
      const { form, logo: mark } = businesses[owns];
      const file = logos[mark];
      tenantIds[owns] = organisations.create(person, { ...form, logoUrl: file && files.keep(file) }).id;
    }
    return [demo, person];
  });
  for (const [{ worksFor = {}, keepsBooksOf = [] }, person] of known) {
    for (const [business, groups] of Object.entries(worksFor)) {
      person.memberships.push({ tenantId: tenantIds[business as Business], roles: Object.entries(groups).flatMap(([app, group]) => rolesOf(app, group)) });
    }
    for (const business of keepsBooksOf) person.memberships.push({ tenantId: tenantIds[business], client: true, roles: rolesOf('ERP', 'Accounting') });
  }
}
