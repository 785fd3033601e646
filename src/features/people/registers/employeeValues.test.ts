/*
 * Checks that an edit in the form leaves the rest of a stored employee as it was, and that an
 * e-mail address counts as taken only when it is somebody else's. Both tables run against the one
 * record below.
 */
import { expect, test } from 'vitest';
import type { Employee } from '../data/peopleRecords';
import { changedEmployeeBody, employeeValues, isEmailTaken } from './employeeValues';

/**
 * The department is 2, so the form shows the second team and not the first. An edit of teamId to
 * '2' is therefore no change: the values are compared as text, and both teams stay.
 */
const stored: Employee = {
  userId: 7,
  emailId: 'Kavya@tea.example',
  status: 'inactive',
  userImagePath: 'kavya.png',
  designation: null,
  roles: [{ name: 'USER' }, { name: 'PAYROLL' }],
  teams: [{ teamId: 1 }, { teamId: 2 }],
  department: 2,
  address: { addressLine1: '3 Market Road', addressLine2: null, city: 'Kochi', country: 'IN' },
};

test.each([
  [{}, {}],
  [{ contact: '98450' }, { contact: '98450' }],
  [{ teamId: '2' }, {}],
  [{ teamId: 3 }, { teams: [{ teamId: 3 }], department: 3 }],
  [{ role: 'ADMIN' }, { roles: [{ name: 'ADMIN' }] }],
  [{ city: 'Kollam' }, { city: 'Kollam', address: { ...stored.address, city: 'Kollam' } }],
  [{ addressLine1: '' }, { address: { ...stored.address, addressLine1: '' } }],
])('an edit of %j changes nothing else', (edit, changed) => {
  expect(changedEmployeeBody({ ...employeeValues(stored), ...edit }, stored)).toEqual({ ...stored, ...changed });
});

// A bare count can't say whose address was found, so only the comparison with the stored address
// decides.
test.each([
  ['the own record', [stored], 'kavya@tea.example', false],
  ["another's, in other letters", [{ userId: 8, emailId: 'RAVI@tea.example' }], 'ravi@tea.example', true],
  ['an address that only contains it', [{ userId: 8, emailId: 'gravi@tea.example' }], 'ravi@tea.example', false],
  ['a count, for the unchanged address', 1, 'Kavya@tea.example', false],
  ['a count, for a new address', 1, 'ravi@tea.example', true],
  ['nothing', undefined, 'ravi@tea.example', false],
])('the e-mail check answers %s', (_, found, email, taken) => {
  expect(isEmailTaken(found, email, stored)).toBe(taken);
});
