/*
 * Checks which actions a selection offers, how a tick is toggled, and how a loaded page merges
 * into the selection.
 */
import { expect, test } from 'vitest';
import { actionsFor, selectTypeOf, toggled, withLoaded } from './selection';

test.each([
  [[], []],
  [['INVITED'], ['deactivate', 'resend_invite']],
  [['INVITED', 'INVITED'], ['resend_invite']],
  [['ACTIVE'], ['deactivate']],
  [['ACTIVE', 'ACTIVE'], []],
  [['INACTIVE'], ['activate']],
  [['INVITED', 'ACTIVE'], []],
  [['active'], []],
  [['owner'], ['transfer_owner']],
  [['owner', 'ACTIVE'], []],
])('with %j selected one can %j', (rows, actions) => {
  // 'owner' is no status: it becomes an ACTIVE record with isDefaultUser set, which shows that
  // ownership outranks the status.
  const selected = rows.map((status, id) => (status === 'owner' ? { id, status: 'ACTIVE', isDefaultUser: true } : { id, status }));
  expect(actionsFor(selectTypeOf(selected), selected.length)).toEqual(actions);
});

test('the owner stays ticked in a picker only', () => {
  const owner = { id: 1, isDefaultUser: true };
  expect([toggled([owner], owner, true), toggled([owner], owner, false)]).toEqual([[owner], []]);
});

test('a picker keeps those whom its first page lacks, behind the others', () => {
  const page = [1, 2, 3].map((id) => ({ id, fullName: 'new' }));
  // The text id '3' matches the number 3, and the page's order puts 1 before it. Record 70 isn't
  // on the page, so it goes last.
  expect(withLoaded([{ id: 70 }, { id: '3' }, { id: 1 }], page, true)).toEqual([page[0], page[2], { id: 70 }]);
});
