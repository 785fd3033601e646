/*
 * Drives the contact picker through its route, once for a typed name and once for ticking several
 * rows. Both tests read the same store, which is filled from the start, so no loading has to be
 * played out.
 */
import { screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { opener, rightButton, tap, tapAgain, type } from '@/../suite/steps';
import { useSuite } from '@/../suite/testing';
import { Store } from '@/core/screen/Store';
import type { CrmContact } from '../data/CrmContact';
import type { Offered } from '../form/useOffered';
import { formScreens } from '../routes';

useSuite();
const open = await opener(formScreens);
const rows = [
  { id: 1, name: 'Acme' },
  { id: 2, name: 'Bolt' },
];
const list = new Store<Offered<CrmContact>>({ rows });

test('a typed name is an answer, unless it holds what a person’s name cannot', async () => {
  const onContactSelected = vi.fn();
  open('ContactListView', { list, number: 1, isContact: true, onContactSelected });
  await type('searchBar', 'acme 2');
  // The digit in "acme 2" makes the name refused. The tap on the done button that follows must
  // report nothing, which the exact list of calls at the end proves.
  await screen.findByText('A name can hold only letters, spaces, apostrophes, hyphens and periods.');
  await tap(rightButton);
  await type('searchBar', 'acme');
  expect(screen.queryByText('Acme')).not.toBeNull();
  expect(screen.queryByText('Bolt')).toBeNull();
  await tapAgain(rightButton);
  expect(onContactSelected.mock.calls).toEqual([[1, { name: 'acme' }]]);
});

test('several come back in the order of the list, also those that the search hides or the list lacks', async () => {
  const onMultipleContactsSelected = vi.fn();
  // Id 1001 is not among the store's rows, so the picker has to add this contact itself.
  const chosen = [{ id: 1001, name: 'Far' }];
  open('ContactListView', { list, number: 1, multiSelect: true, chosen, onMultipleContactsSelected });
  // Bolt is tapped before Acme, yet Acme must come first in the answer. The search for "Bo" then
  // hides Acme, which must still be returned.
  await tap('Bolt', 'Acme');
  await type('searchBar', 'Bo');
  await tap(rightButton);
  expect(onMultipleContactsSelected.mock.lastCall).toEqual([1, [...chosen, ...rows]]);
});
