/*
 * Names the states of the screens for members and users, and gives for each the steps that lead to
 * it. Shared beginnings such as `members` and `roles` are built once and continued, so a change to
 * one of them moves the entries that start from it.
 */
import { signedIn } from '../guide/way';

/**
 * Only `members` and what continues it have these contacts; 'picker, nobody registered' signs in
 * without them.
 */
const contacts = [
  { name: 'Priya Shenoy', phone: '+91 98470 12313' },
  { name: 'Rahul from the bakery', emails: ['rahul@mail.example'] },
  { name: 'Ravi Menon', phone: '+919812345678' },
  { name: 'The plumber', phone: '+919000000000' },
];

const members = signedIn().device({ contacts }).open('OrgUserDashBoardScreen');
const picker = members.tap('Add members');
const access = members.do((page) => page.getByRole('button', { name: 'Farhan Ali' }).click());
const roles = access.tap('permissions_ERP');
const users = signedIn().open('UserListScreen');
const user = users.tap('Farhan Ali');

export default {
  members,
  'members, none': signedIn('unitedStates').open('OrgUserDashBoardScreen'),
  picker,
  'picker, somebody chosen': picker.tap('Priya Shenoy'),
  'picker, nobody registered': signedIn().open('OrgMemberListScreen'),
  'picker of admins': members.tap('Choose admins'),
  access,
  roles,
  'access, after a new role': roles.tap('roles_auditor'),
  users,
  'user, new': users.tap('Add'),
  user,
  'user, roles': user.tap('Business'),
  'user, deleting': user.tap('Delete'),
};
