/*
 * Registers the people who can sign in, creates the businesses they own, connects the others to
 * them and then has the records written. It works in passes, because a person may work for a
 * business whose owner comes later in the table. The first pass registers everybody and collects
 * the tenant ids, the second uses these ids for memberships, and the last hands them to each
 * filler. People without a business or a job, such as the unverified one, come out of it with no
 * membership from here.
 */
import type { Engines } from '../engines/engines';
import type { Person } from '../engines/people';
import { rolesOf } from '../engines/roles';
import { ownerOf } from '../services/core';
import { type Business, businesses } from './businesses';
import { demoPassword } from './password';
import { type Look, logo, portrait } from './pictures';
import { demoRecords } from './records';

export { demoPassword };

/**
 * Mixes two kinds of fields: those of Person, which go to the registration as they are, and those
 * declared here, which only steer the filling or describe the person.
 */
interface DemoPerson extends Partial<Person> {
  /** What there is to see when signed in as this person. */
  about: string;
  /**
   * The organisation is created in this person's name, so each business should have one owner. Its
   * tenant id is known only after that.
   */
  owns?: Business;
  /** Role groups by app, in organisations of others. */
  worksFor?: Partial<Record<Business, Record<string, string>>>;
  /**
   * Leads to memberships marked as client, with the accounting roles, unlike those from worksFor.
   */
  keepsBooksOf?: Business[];
  look: Look;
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
    look: { background: [255, 224, 178], clothes: [194, 64, 64], hair: [48, 30, 24], skin: [176, 118, 82], longHair: true },
  },
  unitedStates: {
    about: 'owns Harbor Bikes (United States)',
    email: 'maya@harborbikes.example',
    contact: '+14155550123',
    firstName: 'Maya',
    lastName: 'Brooks',
    owns: 'unitedStates',
    look: { background: [200, 230, 240], clothes: [255, 183, 77], hair: [92, 51, 23], skin: [224, 172, 136], longHair: true },
  },
  unitedKingdom: {
    about: 'owns Fern & Field Ltd (United Kingdom)',
    email: 'tom@fernandfield.example',
    contact: '+447700900123',
    firstName: 'Tom',
    lastName: 'Ashworth',
    owns: 'unitedKingdom',
    look: { background: [214, 236, 178], clothes: [47, 107, 58], hair: [201, 148, 74], skin: [243, 205, 175] },
  },
  secondFactor: {
    about: 'administers Harbor Bikes, with a second factor: its secret is JBSWY3DPEHPK3PXP',
    email: 'sam@harborbikes.example',
    firstName: 'Sam',
    lastName: 'Okafor',
    secondFactor: 'JBSWY3DPEHPK3PXP',
    worksFor: { unitedStates: { ORGANISATION: 'Organisation Admin', ERP: 'Admin' } },
    look: { background: [221, 214, 254], clothes: [59, 53, 97], hair: [24, 18, 16], skin: [122, 78, 52] },
  },
  employee: {
    about: 'works for Malabar Chai House: attendance, leave and expense claims only',
    email: 'ravi@chai.example',
    contact: '+919812345678',
    firstName: 'Ravi',
    lastName: 'Menon',
    worksFor: { india: { ORGANISATION: 'Organisation User', PEOPLE: 'User', ATTENDANCE: 'Attendance User', EXPENSE: 'Expense User' } },
    look: { background: [207, 226, 255], clothes: [46, 121, 247], hair: [20, 16, 14], skin: [150, 98, 66] },
  },
  auditor: {
    about: 'audits the books of Malabar Chai House: sees much, changes nothing',
    email: 'leela@audit.example',
    firstName: 'Leela',
    lastName: 'Iyer',
    worksFor: { india: { ORGANISATION: 'Organisation User', ERP: 'Auditor' } },
    look: { background: [252, 214, 220], clothes: [120, 40, 90], hair: [90, 84, 82], skin: [190, 134, 98], longHair: true },
  },
  bookkeeper: {
    about: 'owns Ledger Lane Bookkeeping, keeps the books of Harbor Bikes and Fern & Field Ltd, and administers the shop',
    email: 'nina@ledgerlane.example',
    contact: '+447700900456',
    firstName: 'Nina',
    lastName: 'Clarke',
    owns: 'bookkeeper',
    keepsBooksOf: ['unitedStates', 'unitedKingdom'],
    look: { background: [230, 224, 250], clothes: [59, 53, 97], hair: [150, 60, 34], skin: [246, 212, 186], longHair: true },
  },
  teammate: {
    about: 'works for Ledger Lane Bookkeeping, and may not manage its clients',
    email: 'omar@ledgerlane.example',
    firstName: 'Omar',
    lastName: 'Haddad',
    worksFor: { bookkeeper: { ORGANISATION: 'Organisation User', ERP: 'Accounting' } },
    look: { background: [204, 240, 230], clothes: [90, 70, 160], hair: [30, 24, 20], skin: [200, 150, 110] },
  },
  unverified: {
    about: 'has not verified the address yet: ask for the mail again, then sign in; belongs to no organisation',
    email: 'lena@new.example',
    firstName: 'Lena',
    lastName: 'Vogel',
    emailVerified: false,
    look: { background: [236, 236, 236], clothes: [0, 130, 130], hair: [214, 176, 96], skin: [248, 216, 192], longHair: true },
  },
  manager: {
    about: 'manages the tea room of Malabar Chai House: approves its leave, and is no administrator',
    email: 'meera@chai.example',
    firstName: 'Meera',
    lastName: 'Krishnan',
    worksFor: { india: { ORGANISATION: 'Organisation User', PEOPLE: 'User', ATTENDANCE: 'Attendance User', EXPENSE: 'Expense User' } },
    look: { background: [255, 236, 179], clothes: [0, 121, 107], hair: [28, 20, 18], skin: [170, 114, 78], longHair: true },
  },
  mechanic: {
    about: 'assembles bicycles at Harbor Bikes: sees and works his own job cards',
    email: 'diego@harborbikes.example',
    firstName: 'Diego',
    lastName: 'Ramos',
    worksFor: { unitedStates: { ORGANISATION: 'Organisation User', MRP: 'MRP Operator' } },
    look: { background: [214, 228, 240], clothes: [40, 70, 110], hair: [34, 26, 22], skin: [196, 140, 102] },
  },
  planner: {
    about: 'administers the manufacturing of Harbor Bikes: sees all job cards, and nothing of the books',
    email: 'june@harborbikes.example',
    firstName: 'June',
    lastName: 'Park',
    worksFor: { unitedStates: { ORGANISATION: 'Organisation User', MRP: 'MRP Admin' } },
    look: { background: [226, 232, 214], clothes: [150, 70, 60], hair: [26, 22, 24], skin: [232, 190, 156], longHair: true },
  },
} satisfies Record<string, DemoPerson>;

/**
 * Comes from the table itself: satisfies checks the entries but keeps their keys, so a new person
 * becomes a valid name without further change.
 */
export type DemoPersonName = keyof typeof people;

/**
 * Keyed by the name of the logo, not of the business, which is how fillWithDemo looks them up.
 */
const logos = Object.fromEntries(Object.values(businesses).map(({ logo: name }) => [name, logo(name)]));
/**
 * Drawn once on loading and keyed like people, so that the first pass can find the portrait by the
 * entry's name.
 */
const portraits = Object.fromEntries(Object.entries(people).map(([name, { firstName, look }]) => [name, portrait(firstName.toLowerCase(), look)]));

/**
 * Expects engines that don't have these people yet, since it registers and creates without looking
 * for existing ones.
 */
export function fillWithDemo(engines: Engines) {
  const { sessions, organisations, files } = engines;
  // Starts empty in spite of its type. An id is there only once the owner has been registered, so
  // nothing may read it before the first pass is over.
  const tenantIds = {} as Record<Business, number>;
  // Keeps each entry together with the registered person, as the second pass needs both.
  const known: [DemoPerson, ReturnType<typeof sessions.register>][] = Object.entries(people).map(([name, demo]: [string, DemoPerson]) => {
    // Takes out what isn't part of a Person; the rest, such as secondFactor or emailVerified, goes
    // on to the registration. A new field in DemoPerson that only the demo uses must be taken out
    // here as well.
    const { about: _about, owns, worksFor: _worksFor, keepsBooksOf: _keepsBooksOf, look: _look, ...fields } = demo;
    // The shared password comes first, so an entry with one of its own would keep it.
    const person = sessions.register({ password: demoPassword, ...fields });
    const picture = portraits[name];
    // The picture is attached under the person's id, so it can only follow the registration.
    if (picture) files.attach(ownerOf('PROFILE', String(person.id)), picture);
    if (owns) {
      const { form, logo: mark } = businesses[owns];
      const file = logos[mark];
      // The logo is stored first because the organisation is created with its URL; without a
      // picture the URL stays undefined.
      tenantIds[owns] = organisations.create(person, { ...form, logoUrl: file && files.keep(file) }).id;
    }
    return [demo, person];
  });
  // Needs all tenant ids. Asha works for the business of Tom, who stands after her in the table,
  // so a single pass would find no id for it.
  for (const [{ worksFor = {}, keepsBooksOf = [] }, person] of known) {
    for (const [business, groups] of Object.entries(worksFor)) {
      // One membership for each business, with the roles of all its apps in one list: Ravi gets a
      // single membership that covers four apps.
      person.memberships.push({ tenantId: tenantIds[business as Business], roles: Object.entries(groups).flatMap(([app, group]) => rolesOf(app, group)) });
    }
    // The bookkeeper's clients: two memberships here, besides the business she owns.
    for (const business of keepsBooksOf) person.memberships.push({ tenantId: tenantIds[business], client: true, roles: rolesOf('ERP', 'Accounting') });
  }
  // Comes last, as the fillers take tenant ids and some pick owners from the users. They run in
  // the order of the list, and some build on rows of earlier ones: the CRM contacts complete what
  // the deals brought along.
  for (const fill of demoRecords) fill(engines, tenantIds);
}
