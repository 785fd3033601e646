/*
 * Registers the team of the Indian business and a few people who belong to none, with their roles
 * and portraits, and then puts the members of each business into its attendance group.
 * Registration has to come first, because the groups are filled from the members that the sessions
 * know by then. `demoStaff` looks for its employees among the same members, so it depends on this
 * having run.
 */
import { attendanceGroupOf, attendanceMembersOf } from '../engines/attendanceGroups';
import type { Person } from '../engines/people';
import { rolesOf } from '../engines/roles';
import { ownerOf } from '../services/core';
import { demoPassword } from './password';
import { type Look, portrait } from './pictures';
import type { DemoRecords } from './records';

const admin = { ORGANISATION: 'Organisation Admin' };
const member = { ORGANISATION: 'Organisation User', ATTENDANCE: 'Attendance User', EXPENSE: 'Expense User' };

const face = (background: Look['background'], clothes: Look['clothes'], longHair = false): Look => ({
  background,
  clothes,
  longHair,
  hair: [32, 24, 20],
  skin: longHair ? [190, 134, 98] : [160, 108, 74],
});

/** Who else works for Malabar Chai House. Those without roles are registered, and belong to no business. */
const staff: [name: string, roles?: Record<string, string>, look?: Look, more?: Partial<Person>][] = [
  ['Anil Kurian', { ...admin, ERP: 'Admin', CONSOLE: 'Console Admin' }, face([200, 230, 240], [0, 105, 120])],
  ['Deepa Pillai', { ...admin, ERP: 'Accounting', EXPENSE: 'Expense Admin' }, face([255, 236, 200], [200, 90, 30], true)],
  ['Farhan Ali', { ...admin, ERP: 'Business', CRM_VEXA: 'Sales Admin' }, face([214, 236, 178], [47, 107, 58])],
  ['Gita Thomas', { ...admin, PEOPLE: 'ADMIN', ATTENDANCE: 'Attendance Admin' }, face([252, 214, 220], [160, 40, 80], true)],
  ['Hari Das', admin],
  ['Indu Varma', { ...member, ERP: 'Business', CRM_VEXA: 'Sales User' }, face([230, 224, 250], [90, 70, 170], true)],
  ['Jose Mathew', { ...member, PEOPLE: 'User' }, face([255, 224, 178], [60, 60, 70])],
  ['Kavya Raj', member, face([207, 240, 226], [20, 130, 110], true)],
  ['Manu Joseph', member, undefined, { email: null }],
  ['Nisha George', member, undefined, { inactive: true }],
  ['Omar Haris', member],
  ['Venkatanarasimha Ramachandran Subramaniam Padmanabhan', member],
  ['Priya Shenoy', undefined, face([255, 214, 190], [220, 70, 60], true), { email: 'priya@mail.example' }],
  ['Rahul Bose', undefined, undefined, { email: 'rahul@mail.example' }],
  ['Sara Koshy', undefined, undefined, { email: 'sara@mail.example' }],
];

/**
 * Drawn once when the module loads, in step with `staff`, so that person and portrait share an
 * index; without a look the slot stays undefined.
 */
const portraits = staff.map(([name, , look]) => look && portrait(name.toLowerCase().replace(' ', '-'), look));

export const demoTeam: DemoRecords = ({ sessions, files, records }, tenantIds) => {
  staff.forEach(([name, groups, , more], place) => {
    // The first word is the first name, and whatever follows, even three words, becomes the last
    // name.
    const [firstName = '', ...rest] = name.split(' ');
    const roles = Object.entries(groups ?? {}).flatMap(([app, group]) => rolesOf(app, group));
    // The person's further fields are spread last and win, so a null there replaces the e-mail
    // made from the first name. Contacts end in the place plus 1, padded to two digits: 01 for the
    // first person and 15 for the last.
    const { id } = sessions.register({
      firstName,
      lastName: rest.join(' '),
      email: `${firstName.toLowerCase()}@chai.example`,
      contact: `+9198470123${String(place + 1).padStart(2, '0')}`,
      password: demoPassword,
      memberships: groups ? [{ tenantId: tenantIds.india, roles }] : [],
      ...more,
    });
    const picture = portraits[place];
    if (picture) files.attach(ownerOf('PROFILE', String(id)), picture);
  });
  for (const tenantId of Object.values(tenantIds)) {
    const attendance_group_id = attendanceGroupOf(records, tenantId).id;
    for (const { id } of sessions.membersOf(tenantId)) attendanceMembersOf(records, tenantId).add({ user_id: id, attendance_group_id });
  }
};
