/*
 * Checks the contact list from the outside: what a row tells, which pages are requested while
 * searching, and what is seen offline, with no contacts or without the right to edit. The tests
 * sign in, open the list and wait for a known text before they act, so the first page is there by
 * then.
 */
import { act, cleanup, fireEvent, screen, waitFor, within } from '@testing-library/react';
import { expect, test } from 'vitest';
import { goOffline, returnsTo, tap, topRoute, type } from '@/../suite/steps';
import { useSuite } from '@/../suite/testing';
import { loaded, open, save, stepsOn } from '../contacts.test.steps';

const { suite } = useSuite();
const { signInAs, signInTo, store } = stepsOn(suite);
/**
 * Gives the query of each list request up to `&query=`, for instance 'limit=10&page=0&search=xy'.
 * The two letters after `contacts/` are optional. Other requests yield an empty array, which
 * `flatMap` drops.
 */
const pagesAsked = () => suite.seen.flatMap(({ method, path }) => (method === 'GET' && path.match(/^v1\/contacts(?:\/\w\w)?\/\?(.*)&query=/)?.[1]) || []);
const addButton = () => screen.queryByTestId('actionsHeaderRightButtonAction');

test('a row tells the number, the roles and what is owed, in the currency of the contact', async () => {
  await signInAs('india');
  const content = [
    { code: 'a', name: 'Both', documentSequenceCode: 'C-1', customer: true, vendor: true, theyOweYou: 1250.5, youOweThem: 0, currencyCode: 'USD' },
    { code: 'b', name: 'Neither' },
  ];
  // Answers the next list request with these two rows, though its name says fail. The second has
  // no roles or amounts, to show what a bare contact looks like.
  suite.failNext('GET v1/contacts/in', { status: 200, body: { content, last: true } });
  open('ContactsStack');
  const both = within(await screen.findByTestId('contactList_a'));
  for (const text of ['C-1', 'Customer, Vendor', /^Owe You: \$ ?1,250\.50$/, 'Owe Them: 0']) expect(both.getByText(text)).toBeTruthy();
  expect(screen.getByTestId('contactList_b').textContent).toMatch(/NeitherOwe You: 0Owe Them: 0$/);
});

test('typing asks once, for the final text; a search without hits keeps its field, and clearing it asks at once', async () => {
  await signInAs('india');
  open('ContactsStack');
  await screen.findByText('Fort Kochi Bakery');
  await type('Search', 'x');
  await type('Search', 'xy');
  await screen.findByText('Nothing found');
  // A search without hits is not an empty list, so the button to add stays.
  expect(addButton()).toBeTruthy();
  await tap('searchBarClear');
  expect(screen.queryByText('Nothing found')).toBeNull();
  await screen.findByText('Fort Kochi Bakery');
  // One request for the opening, one for 'xy' and one after clearing. None for 'x', which was
  // typed over in time.
  await waitFor(() => expect(pagesAsked()).toEqual(['limit=10&page=0', 'limit=10&page=0&search=xy', 'limit=10&page=0']));
});

test('offline it shows the page of last time', async () => {
  await signInAs('india');
  open('ContactsStack');
  await screen.findByText('Fort Kochi Bakery');
  // Takes the first list off the screen, so the name found below must come from the second
  // opening.
  cleanup();
  goOffline();
  open('ContactsStack');
  await screen.findByTestId('noInternetAlert');
  expect(await screen.findByText('Fort Kochi Bakery')).toBeTruthy();
});

test('the first contact is made from the empty view, and one request brings it into the list', async () => {
  await signInTo('AU');
  open('ContactsStack');
  await screen.findByText('Create your first contact');
  expect([addButton(), screen.queryByTestId('searchBar')]).toEqual([null, null]);
  await tap('Create a contact');
  await loaded();
  await type('Name*', 'Acme');
  await save();
  await returnsTo('ContactsListScreen');
  await screen.findByText('Acme');
  // One request on opening and one after the save. A third would mean that the new contact had
  // reloaded the list twice.
  expect(pagesAsked()).toEqual(['limit=10&page=0', 'limit=10&page=0']);
});

test('somebody who may only look can neither add nor open', async () => {
  await signInAs('auditor');
  store();
  open('ContactsStack');
  const name = await screen.findByText('Acme');
  // The asynchronous `act` lets a navigation finish if the tap had started one.
  await act(async () => fireEvent.click(name));
  expect([addButton(), topRoute()]).toEqual([null, 'ContactsListScreen']);
});
