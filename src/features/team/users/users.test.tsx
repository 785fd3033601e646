/*
 * Runs the user list and the user form against the suite's simulated server, from sign-in to the
 * requests sent and the accounts that result. Most tests open the form through `openForm`, either
 * with the add button or with the row of one existing user, and then check what was sent or what
 * the server now holds. The last but one calls `rolesHeld` directly, for combinations of names and
 * roles that are easier to write down than to click together.
 */
import { screen, waitFor } from '@testing-library/react';
import { expect, onTestFinished, test } from 'vitest';
import { demoPassword } from '@/../suite/demo/demo';
import { rolesOf } from '@/../suite/engines/roles';
import { answer, isAt, rightButton, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { settings } from '@/core/settings';
import { open, refusal } from '../team.test.steps';
import { rolesHeld } from './userApps';

const { suite } = useSuite();
/**
 * Looked up afresh on each call, so an assertion sees the account as the latest request has left
 * it.
 */
const account = () => suite.sessions.called('farhan@chai.example');
const farhan = () => account().id;
const flip = (...apps: string[]) => {
  for (const app of apps) screen.getByTestId(`${app}SingleTextSwitch`).querySelector('input')?.click();
};

/**
 * `from` is a function because the row's test id contains the user's id, which is read only after
 * signing in.
 */
async function openForm(from: () => string) {
  await signIn(suite, 'india');
  await open('UserListScreen');
  await tap(from());
  await isAt('AddUserComponent');
}

test('each failed check has its alert and sends nothing; then the user is created and listed', async () => {
  await openForm(() => rightButton);
  // Two spaces, to show that a blank name is refused like an empty one.
  await type('textInputViewfirstName', '  ');
  await tap(rightButton);
  await answer('Enter the first name');
  await type('textInputViewfirstName', 'Bela');
  await type('textInputViewemail', 'bela@chai');
  await tapAgain(rightButton);
  await answer('not a valid email address');
  await type('textInputViewemail', 'bela@chai.example');
  // Both cards are switched on without a role. Only the first is asked about, and the console is
  // missing from the request expected below.
  flip('erp', 'console');
  await tapAgain(rightButton);
  await answer('Choose a role for Radoz');
  await tap('erpSelectTextAction', 'bottomActionsItemAction_Auditor (Guest)');

  settings.USER_MANAGEMENT_INITIAL_PASSWORD = '';
  const restore = () => void Object.assign(settings, { USER_MANAGEMENT_INITIAL_PASSWORD: demoPassword });
  // Registered as well as called below, so the password comes back even if an assertion fails in
  // between and later tests are not affected.
  onTestFinished(restore);
  await tapAgain(rightButton);
  await answer('USER_MANAGEMENT_INITIAL_PASSWORD');
  restore();

  await tapAgain(rightButton);
  await screen.findByText('Bela');
  const appUserCreateRequestList = [{ roleGroup: 'auditor', rgShortCode: 'auditor', appName: 'ERP' }];
  // Comparing the whole list of bodies proves that none of the refused attempts was sent.
  expect(suite.sent('module-roles').map(({ body }) => body)).toEqual([
    { firstName: 'Bela', lastName: '', emailId: 'bela@chai.example', password: demoPassword, appUserCreateRequestList },
  ]);
});

test('an edit takes no role away while the roles are unknown, and then assigns or unassigns each app', async () => {
  suite.failNext('permissions/metadata', refusal);
  await openForm(() => `users_${farhan()}`);
  await answer('Not now.');
  // The first tap on save only fetches the role groups again, now with success, which is why no
  // `info-role` request exists yet.
  await tap(rightButton);
  await screen.findByText('Sales Admin');
  expect(suite.sent('info-role')).toEqual([]);

  // Switches a held app off, so `ERP` has to appear among the unassigned ones while the untouched
  // Sales role is assigned again.
  flip('erp');
  await type('textInputViewlastName', 'Aziz');
  await tapAgain(rightButton);
  await screen.findByText('Farhan Aziz');
  expect(suite.sent('info-role')[0]?.body).toMatchObject({
    updateUserInfo: { id: farhan(), user: { lastName: 'Aziz', emailId: 'farhan@chai.example', contact: '+919847012303', status: 'active' } },
    assignUserRoleRequest: [{ roleGroup: 'crm_admin', rgShortCode: 'crm_admin', appName: 'CRM_VEXA', userIds: [farhan()] }],
    unAssignUserRoleRequest: { apps: ['ERP', 'PEOPLE', 'CONSOLE'] },
  });
});

test('a new name leaves the roles that a colleague has withdrawn meanwhile, however many users there are', async () => {
  await openForm(() => `users_${farhan()}`);
  const { memberships } = account();
  // Added after the form was opened. Sorted by first name, 100 users called Ann come before Farhan
  // and push him off the first page of 100, so the read before the save has to go on to the next.
  for (let index = 0; index < 100; index++) suite.sessions.register({ firstName: 'Ann', email: `ann${index}@chai.example`, memberships });
  const left = memberships.map((membership) => ({ ...membership, roles: rolesOf('CRM_VEXA', 'Sales User') }));
  // A copy, so that changes the server makes to the account can't alter the expected `left` too.
  account().memberships = structuredClone(left);
  await type('textInputViewlastName', 'Aziz');
  await tapAgain(rightButton);
  await waitFor(() => expect(account()).toMatchObject({ lastName: 'Aziz', memberships: left }));
});

test('a user is deleted after a question', async () => {
  await openForm(() => `users_${farhan()}`);
  await tap('actionsHeaderRightButton2Action');
  await answer('Remove this user', 'Yes');
  await isAt('UserListScreen');
  // The deleted user's row is gone, and one inactive user is left in the list.
  expect([screen.queryByText('Farhan Ali'), screen.getAllByText('Inactive').length]).toEqual([null, 1]);
});

test('whoever may not manage users has no add button, and rows that open nothing', async () => {
  await signIn(suite, 'auditor');
  await open('UserListScreen');
  await tap(`users_${farhan()}`);
  await isAt('UserListScreen');
  // The tap above must leave the list in place, and here the add button must be absent, not just
  // without effect.
  expect(screen.queryByTestId(rightButton)).toBeNull();
});

test('of the two names of Sales the later counts; a role that is no longer offered leaves its card on without one', () => {
  const role = { name: 'Sales User', shortCode: 'crm_user' };
  // `CRM` stands after `CRM_VEXA`, so `crm_user` is the role held. In the metadata the order is
  // reversed and the roles of `CRM_VEXA` count. `ERP` is offered with no roles, so `gone` matches
  // nothing and `erpRole` stays undefined, which `toEqual` treats as missing.
  const roleShortInfo = Object.entries({ CRM_VEXA: 'crm_admin', CRM: 'crm_user', ERP: 'gone' }).map(([appName, shortCode]) => ({ appName, shortCode }));
  const metadata = ['CRM', 'CRM_VEXA', 'ERP'].map((appName) => ({ appName, roleGroupDto: appName === 'CRM_VEXA' ? [role] : [] }));
  expect(rolesHeld({ id: 1, roleShortInfo }, metadata)).toEqual({ erpEnabled: true, salesEnabled: true, salesRole: role });
});

test('a user is saved also where the server sends the same page again and again', async () => {
  await openForm(() => `users_${farhan()}`);
  // Answers every further request for users with a page that begins with id 1 and claims not to be
  // the last. The search must end by page 1 at the latest, and the save must still go through.
  suite.failNext(/userinfo/, { status: 200, body: { content: [{ id: 1 }], last: false } }, 9999);
  await type('textInputViewlastName', 'Aziz');
  await tapAgain(rightButton);
  await waitFor(() => expect(account().lastName).toBe('Aziz'));
});
