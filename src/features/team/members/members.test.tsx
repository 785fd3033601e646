/*
 * Plays the dashboard, the picker of people and the screens of roles through against the suite's
 * server records and a simulated phone. Most tests open the dashboard, choose people, let certain
 * requests fail and save; they then compare both the requests that were sent and the records that
 * resulted. Choosing changes only what the screen shows, and the save comes with the right button
 * on the dashboard. One test calls `memberChanges` directly, for cases about refused roles.
 */
import { fireEvent, screen, waitFor, within } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { attendanceMembersOf } from '@/../suite/engines/attendanceGroups';
import { requestsEnd } from '@/../suite/openRequests';
import { answer, back, isAt, rightButton, tap, tapAgain } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { strings } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';
import { memberChanges } from '../data/memberChanges';
import { open, refusal } from '../team.test.steps';

const { suite } = useSuite();
const dashboard = 'OrgUserDashBoardScreen';

/**
 * Looks into the suite's records on each call, so an expectation after a save sees the state of
 * that moment.
 */
const person = (name: string) => suite.sessions.people.rows.find(({ firstName }) => firstName === name);
const id = (name: string) => String(person(name)?.id);
const tenantId = () => TokenManager.shared().getSelectedTenant()?.id ?? 0;
/**
 * Undefined means that the person has no membership in the selected tenant, which is how the tests
 * recognise somebody removed. Each role group is named once and in sorted order, so whole lists
 * can be compared.
 */
const rolesOf = (name: string) => {
  const roles = person(name)?.memberships.find((membership) => membership.tenantId === tenantId())?.roles;
  return roles && [...new Set(roles.map(({ roleGroup }) => roleGroup))].sort();
};
/**
 * A count rather than a yes or no: an expected 1 also rules out that somebody was entered twice.
 */
const attending = (name: string) => attendanceMembersOf(suite.records, tenantId()).rows.filter(({ user_id }) => String(user_id) === id(name)).length;
/**
 * The bodies come in the order of sending, so a test can skip those of an earlier try with
 * `slice`.
 */
const bodies = (request: string) => suite.sent(request).map(({ body }) => body);

async function add(section: 'admins' | 'members') {
  fireEvent.click(within(screen.getByTestId(section)).getByTestId('add'));
  await isAt('OrgMemberListScreen');
}

/**
 * A tap toggles: a name that is already chosen is taken out. `pick('members', 'Priya', 'Omar')`
 * therefore adds Priya but removes Omar, who is a member from the start.
 */
async function pick(section: 'admins' | 'members', ...names: string[]) {
  await add(section);
  await tap(...names.map((name) => `contacts_${id(name)}`), rightButton);
  await isAt(dashboard);
}

beforeEach(async () => {
  await signIn(suite, 'india');
  // The entries differ in how they can be matched: by mail address, by a phone number with
  // brackets and hyphens, or without any name. The plumber belongs to no registered user, and "Me"
  // turns out to be Asha, the owner.
  window.simulatedDevice = {
    contacts: [
      { name: 'rahul', emails: ['rahul@mail.example'] },
      { name: 'The plumber', phone: '+919000000000' },
      { name: 'Priya', phone: '+91 (98470) 12-313' },
      { name: 'Me', phone: '+919876543210' },
      { name: '', emails: ['anil@chai.example'] },
      { name: 'Omar', emails: ['omar@chai.example'] },
    ],
  };
});

test('a new member who is missing in the attendance group is told of, and can be added again', async () => {
  await open(dashboard);
  await pick('members', 'Rahul');
  // Only the entry into the attendance group fails. Joining the organisation succeeds, so the
  // message has to tell of just the missing half.
  suite.failNext('attendance-group-member/create', refusal);
  await tap(rightButton);
  await screen.findByText(/not to its attendance group/);
  expect(attending('Rahul')).toBe(0);
  await tap('Try again');
  await waitFor(() => expect(attending('Rahul')).toBe(1));
});

test('people are added, removed, promoted and demoted in one save; the owner and admins among the contacts keep their roles', async () => {
  await open(dashboard);
  await add('members');
  // Six contacts give five rows: the plumber is gone, the nameless entry appears as Anil, and the
  // rows are sorted by the users' names rather than by those in the phone.
  expect(screen.getAllByTestId(/^contacts_/).map((row) => row.dataset.testid)).toEqual(
    ['Anil', 'Asha', 'Omar', 'Priya', 'Rahul'].map((name) => `contacts_${id(name)}`),
  );
  // Priya is new and Omar, a member already, is deselected. Asha and Anil are ticked as members
  // too, but `picked` drops them because they stand as owner and admin.
  await tap(...['Priya', 'Asha', 'Anil', 'Omar'].map((name) => `contacts_${id(name)}`), rightButton);
  await isAt(dashboard);
  await add('admins');
  // Hari is an admin, so taking him out of the strip turns him into a member, while Kavya's tick
  // makes her an admin.
  fireEvent.click(within(screen.getByTestId(`chosen_${id('Hari')}`)).getByTestId('close'));
  await tap(`contacts_${id('Kavya')}`, rightButton);
  await isAt(dashboard);
  await tap(rightButton);
  await isAt('Home');

  // One request each, with one id each: a promotion or demotion must not make anybody leave and
  // join again.
  expect([bodies('DELETE tenants/users'), bodies('POST tenants/users')]).toEqual([[[id('Omar')]], [[id('Priya')]]]);
  // Hari, who was demoted, ends with the same four role groups as Priya, who has just joined.
  for (const name of ['Priya', 'Hari']) expect(rolesOf(name)).toEqual(['Attendance User', 'Expense User', 'Organisation User', 'User']);
  for (const name of ['Kavya', 'Anil']) expect(rolesOf(name)).toContain('Organisation Admin');
  expect(rolesOf('Asha')).toEqual(['ADMIN', 'Owner']);
  // Polled, since the attendance groups may still be changing when the home screen is already
  // shown.
  await expect.poll(() => ['Priya', 'Omar', 'Kavya'].map(attending)).toEqual([1, 0, 1]);
});

test('a refused change is told and stays; the next try sends only what is missing, and spares whoever has joined meanwhile', async () => {
  await open(dashboard);
  await pick('members', 'Priya', 'Omar');
  // Sara joins behind the back of the open dashboard. A save that took its own old list for the
  // whole truth would miss her or remove her.
  person('Sara')?.memberships.push({ tenantId: tenantId(), roles: person('Kavya')?.memberships[0]?.roles ?? [] });
  suite.failNext('POST tenants/users', refusal);
  await tap(rightButton);
  await answer('Not now.');
  await isAt(dashboard);
  // Priya has not joined, so no role and no attendance entry may be sent for her. Omar's removal
  // did go through and stands.
  expect([bodies('roles/assign'), bodies('attendance-group-member/create'), rolesOf('Omar')]).toEqual([[], [], undefined]);

  await tapAgain(rightButton);
  await isAt('Home');
  // Still the one request of the first try: a removal that succeeded isn't sent again, and Sara
  // isn't removed.
  expect(bodies('DELETE tenants/users')).toHaveLength(1);
  for (const name of ['Priya', 'Sara']) expect(rolesOf(name)).toContain('Organisation User');
});

test('a leaver, and rights that a colleague has withdrawn, do not come back with a save that needed a second try', async () => {
  await open(dashboard);
  await pick('members', 'Priya');
  const inTenant = (name: string) => person(name)?.memberships.find((membership) => membership.tenantId === tenantId());
  const memberRoles = inTenant('Kavya')?.roles ?? [];
  suite.failNext('POST tenants/users', refusal);
  await tap(rightButton);
  await answer('Not now.');
  // Waits until no request is under way, so that the colleague's changes below come after whatever
  // the failed save set off.
  await requestsEnd();

  // A colleague removes Omar, makes the admin Anil a member, and has just added Rahul as an admin.
  await add('members');
  const omar = person('Omar');
  if (omar) omar.memberships = omar.memberships.filter((membership) => membership.tenantId !== tenantId());
  const adminRoles = inTenant('Anil')?.roles ?? [];
  // Changes the membership in the suite's records in place. The empty object only satisfies the
  // type when nobody is found.
  Object.assign(inTenant('Anil') ?? {}, { roles: memberRoles });
  person('Rahul')?.memberships.push({ tenantId: tenantId(), roles: adminRoles });
  // Rahul is ticked as a member while the records already have him as an admin. `loaded` sees that
  // he was in no group before and is an admin now, and lets the admin win over the choice.
  await tap(`contacts_${id('Rahul')}`, rightButton);
  await isAt(dashboard);

  await tapAgain(rightButton);
  await isAt('Home');
  // Only Priya still has to join. Omar would be in this list if the old view of the dashboard were
  // sent as it was, and Rahul is in the organisation already.
  expect(bodies('POST tenants/users').at(-1)).toEqual([id('Priya')]);
  expect([rolesOf('Omar'), rolesOf('Anil')?.includes('Organisation Admin'), rolesOf('Rahul')?.includes('Organisation Admin')]).toEqual([
    undefined,
    false,
    true,
  ]);
  // Omar's leaving was the colleague's doing, so this save has nobody to remove.
  expect(bodies('DELETE tenants/users')).toEqual([]);
});

test('after a lost answer the screens of roles and members show how it stands', async () => {
  await open(dashboard);
  await tap(`members_${id('Indu')}`, 'permissions_EXPENSE');
  await screen.findByTestId('roles_exp_admin');
  // With `lost` the change takes effect but its answer doesn't arrive, so the screen can learn the
  // outcome only by reading again.
  suite.failNext('roles/assign', 'lost');
  await tap('roles_exp_admin');
  await answer(strings('no_answer_came'));
  await waitFor(() => expect(within(screen.getByTestId('roles_exp_admin')).queryByTestId('check')).not.toBeNull());
  // Once in the card of the app and once in the row of the role itself, so both have followed the
  // new reading.
  expect(screen.getAllByText('Expense Admin')).toHaveLength(2);
  await tap(back);
  await waitFor(() => expect(screen.getByTestId('permissions_EXPENSE').textContent).toContain('Expense Admin'));

  await tap('permissions_ORGANISATION');
  suite.failNext('DELETE tenants/users', 'lost');
  await tap('removeUser');
  await answer('Remove this user from the organization?', 'Yes');
  await answer(strings('no_answer_came'));
  await tap(back);
  await waitFor(() => expect(screen.getByTestId('permissions_EXPENSE').textContent).toContain('No access'));
  await tap(back);
  await isAt(dashboard);
  // The removal whose answer was lost has reached the dashboard too, without a save there.
  await waitFor(() => expect(screen.queryByTestId(`members_${id('Indu')}`)).toBeNull());
});

test('who could not be removed stays on the time clock; refused roles are all that goes out again, once', async () => {
  await open(dashboard);
  await pick('members', 'Priya', 'Omar');
  suite.failNext('DELETE tenants/users', refusal);
  suite.failNext('roles/assign', refusal, 6);
  await tap(rightButton);
  await answer('Not now.');
  await requestsEnd();
  // His removal was refused, so he is still a member and must not lose his attendance entry.
  expect(attending('Omar')).toBe(1);

  // The second try runs into a failed reading of the users. The roles that Priya still lacks have
  // to survive that as well.
  suite.failNext('GET v1/users', { ...refusal, status: 500 });
  await tapAgain(rightButton);
  await answer('Not now.');
  await tapAgain(rightButton);
  await isAt('Home');
  // The first six bodies are those that were refused. What remains, over both later tries
  // together, is one request for each of three roles, all for Priya alone.
  const given = bodies('roles/assign').slice(6) as { roleGroup: string[]; userIds: string[] }[];
  expect(given.map(({ roleGroup, userIds }) => [...roleGroup, ...userIds])).toEqual(['org_user', 'atten_user', 'exp_user'].map((role) => [role, id('Priya')]));
  // Priya joined in the first save already, so the one request for joining is never repeated.
  expect([bodies('POST tenants/users').length, rolesOf('Omar')]).toEqual([1, undefined]);
});

test('a role that was chosen for somebody is not taken back by the one that they were refused before', async () => {
  await open(dashboard);
  await pick('members', 'Priya');
  suite.failNext('roles/assign', refusal, 6);
  await tap(rightButton);
  await answer('Not now.');
  // Priya has joined but was refused her roles. Now one of them is set by hand, before the
  // dashboard tries again.
  await tap(`members_${id('Priya')}`, 'permissions_EXPENSE', 'roles_exp_admin');
  await isAt('OrgUserPermissionListScreen');
  await waitFor(() => expect(screen.getByTestId('permissions_EXPENSE').textContent).toContain('Expense Admin'));
  await tap(back);
  await isAt(dashboard);
  await tapAgain(rightButton);
  await isAt('Home');
  // Expense Admin is there without Expense User: the refused role of the same app was dropped,
  // while those of the other apps were made up for.
  expect(rolesOf('Priya')).toEqual(['Attendance User', 'Expense Admin', 'Organisation User', 'User']);
});

test('a role that was refused is given only to those who shall still have it', () => {
  const refused = (role: string, ...ids: string[]) => ({ appName: 'ORGANISATION', role, ids });
  const before = { admins: ['1'], members: ['2'] };
  const missing = (after: typeof before, ...roles: ReturnType<typeof refused>[]) => memberChanges(before, after, roles).missing.map(({ ids }) => ids);
  // Both were refused the role, but only 3 is among the members afterwards, so 4 is owed nothing
  // any more.
  expect(missing({ admins: ['1'], members: ['2', '3'] }, refused('org_user', '3', '4'))).toEqual([['3']]);
  // Person 3 has become an admin in the meantime, and of the two refused roles only one is still
  // owed.
  expect(missing({ admins: ['1', '3'], members: ['2'] }, refused('org_user', '3'), refused('atten_user', '3'))).toEqual([['3']]);
  // Person 1 moves from the admins to the members and is left out here, whereas 2 stays where they
  // were and still lacks the role.
  expect(missing({ admins: [], members: ['1', '2'] }, refused('atten_user', '1', '2'))).toEqual([['2']]);
  // They joined, though without a role in the organisation no group shows them.
  expect(memberChanges(before, before, [refused('org_user', '3')]).removed).toEqual(['3']);
  // Person 3 is missing in the old list but has a refused role, which shows that they did join:
  // they are neither added again nor counted as a change.
  expect(memberChanges(before, { ...before, members: ['2', '3'] }, [refused('org_user', '3')])).toMatchObject({ added: [], members: [] });
});

test('without the list "add" loads it again and opens no picker; "done" without a change sends nothing', async () => {
  suite.failNext('GET v1/users', refusal);
  await open(dashboard);
  await answer('Not now.');
  await tap('add');
  await screen.findByTestId(`admins_${id('Anil')}`);
  await isAt(dashboard);
  await tap(rightButton);
  await isAt('Home');
  // Neither the failed reading nor "done" may leave anything but reading requests behind.
  expect(suite.seen.filter(({ method }) => method !== 'GET')).toEqual([]);
});

test('roles are set and taken away; a refused one is told, and its tick goes back', async () => {
  await open(dashboard);
  await tap(`members_${id('Indu')}`, 'permissions_ERP');
  expect(screen.getAllByTestId(/^permissions_/).map((row) => row.dataset.testid)).toEqual(
    ['ORGANISATION', 'ERP', 'EXPENSE'].map((app) => `permissions_${app}`),
  );
  suite.failNext('roles/assign', refusal);
  await tap('roles_auditor');
  await answer('Not now.');
  // The tick had moved to the other role with the tap, and after the refusal it is back on the one
  // that the server still has.
  expect(within(screen.getByTestId('roles_business')).queryByTestId('check')).not.toBeNull();

  await tap('removeUser');
  await waitFor(() => expect(screen.getByTestId('permissions_ERP').textContent).toContain('No access'));
  // Taking somebody out of one app unassigns the role held there, and no question comes first,
  // unlike with the organisation.
  expect(bodies('roles/unassign')).toEqual([{ appName: 'ERP', roleGroup: ['business'], userIds: [id('Indu')] }]);
});

test('a member’s roles show as they are, however late or broken the answers', async () => {
  await open(dashboard);
  await tap(`members_${id('Indu')}`);
  // Holds back the app's role groups, so that the screen can be looked at before it knows which
  // role there is to remove.
  const roles = suite.holdNext(/rolegroups.*EXPENSE/);
  await tap('permissions_EXPENSE');
  await roles.arrived;
  expect(screen.queryByTestId('removeUser'), 'it would do nothing yet').toBeNull();
  roles.release();
  await screen.findByTestId('roles_exp_user');
  expect(screen.queryByTestId('roles_exp_grp_mgmt')).toBeNull();
  const newest = `GET v1/users/${id('Indu')}`;
  suite.failNext(newest, refusal);
  await tap('roles_exp_admin');
  await answer('Not now.');
  // The role was assigned but the new reading failed. The rows are hidden rather than shown with a
  // role that may be out of date, and they stay hidden until the retry is answered.
  expect(screen.queryByTestId('permissions_EXPENSE')).toBeNull();
  const held = suite.holdNext(newest);
  await tap('tryAgain');
  await held.arrived;
  expect(screen.queryByTestId('permissions_EXPENSE')).toBeNull();
  held.release();
  await waitFor(() => expect(screen.getByTestId('permissions_EXPENSE').textContent).toContain('Expense Admin'));

  // The screen is left and opened again while the assignment is under way, so the answer has to
  // reach the newly opened one.
  const assigned = suite.holdNext('roles/assign');
  await tap('permissions_EXPENSE', 'roles_exp_user');
  await assigned.arrived;
  await tap(back, 'permissions_EXPENSE');
  await screen.findByTestId('roles_exp_user');
  assigned.release();
  await waitFor(() => expect(within(screen.getByTestId('roles_exp_user')).queryByTestId('check')).not.toBeNull());
});

test('whoever comes back from their roles is the only one who changes, and is not saved a second time', async () => {
  await open(dashboard);
  await pick('admins', 'Kavya');
  // Kavya's place among the admins is not saved yet. Her role in the organisation isn't touched
  // here, so `userChanged` leaves her where she was picked.
  await tap(`admins_${id('Kavya')}`, 'permissions_ERP', 'roles_auditor');
  await waitFor(() => expect(screen.getByTestId('permissions_ERP').textContent).toContain('Auditor'));
  await tap(back);
  await isAt(dashboard);

  const held = suite.holdNext(`GET v1/users/${id('Indu')}`);
  await tap(`members_${id('Indu')}`, 'permissions_ORGANISATION', 'roles_org_admin');
  await held.arrived;
  // Leaves the roles while the user is still being read; the move to the admins has to arrive on
  // the dashboard afterwards.
  fireEvent.keyUp(document, { key: 'Escape' });
  await isAt(dashboard);
  held.release();
  await screen.findByTestId(`admins_${id('Indu')}`);

  await tap(`members_${id('Jose')}`, 'permissions_ORGANISATION', 'removeUser');
  await answer('Remove this user from the organization?', 'Yes');
  await isAt(dashboard);
  expect(screen.queryByTestId(`members_${id('Jose')}`)).toBeNull();

  await tap(rightButton);
  await isAt('Home');
  // The first two requests came from the screens of roles, for Kavya's Auditor and for Indu. The
  // save itself sends only Kavya's promotion.
  expect(bodies('roles/assign').slice(2)).toEqual([{ appName: 'ORGANISATION', roleGroup: ['org_admin'], userIds: [id('Kavya')] }]);
  // Jose's removal was sent from his roles, and the save doesn't repeat it.
  expect(bodies('DELETE tenants/users')).toEqual([[id('Jose')]]);
});

test('a refused permission gives the empty view; a failed matching keeps the rows of last time', async () => {
  const { contacts } = window.simulatedDevice ?? {};
  await open(dashboard);
  // This first matching succeeds, and its result is what the failed one at the end falls back on.
  await pick('members', 'Priya');
  window.simulatedDevice = { contacts, permissions: { contacts: 'denied' } };
  await add('members');
  await screen.findByText('Nobody to choose');
  expect(screen.queryByRole('alertdialog')).toBeNull();

  window.simulatedDevice = { contacts };
  suite.failNext('registered/contacts', refusal);
  // The button opens the phone's form and then loads the contacts again, this time with the
  // permission but with a refused matching.
  await tap('noDataViewCreateButton');
  await answer('Not now.');
  await screen.findByTestId(`contacts_${id('Rahul')}`);
});
