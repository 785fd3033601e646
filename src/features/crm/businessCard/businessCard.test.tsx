/*
 * Plays the card scanner and the contact form as a user would, with simulated scans and a
 * simulated server, and judges them by the rows in the contact table and the requests sent. The
 * first test goes the whole way from the dashboard through the camera; the others open the form
 * with data in hand. Signing in comes before each test, as the table is found by the selected
 * tenant.
 */
import { screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { Table } from '@/../suite/engines/tables';
import { answer, goOffline, isAt, opener, returnsTo, rightButton, shown, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { TokenManager } from '@/core/session/TokenManager';
import { cardScreens, dealScreens } from '../routes';

const { suite } = useSuite();
const open = await opener({ ...cardScreens, ...dealScreens });
const refusal = { status: 422, body: { message: 'Not now.' } };
const card = 'Ann Lee\nDirector\n5 Mill Lane\nDover 4410\n+65 6123 4567\n+44 20 7946 0958\nann@acme.example\nsales@acme.example';

/**
 * A function, since the tenant is known only after signing in, which each test does anew.
 */
const contactTable = () => new Table(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id), 'CONTACT');
const saving = () => `POST v1/crm/core/table/${contactTable().configuration._id}/record`;

/** The table's records, with their cells by the codes of the columns. */
function saved() {
  // Cells are keyed by column id. A key that no column has stays as it is, so a stray cell would
  // show up in the comparison.
  const { rows, configuration } = contactTable();
  const codeOf = (key: string) => configuration.columnsMetaData.find(({ id }) => id === key)?.columnCode ?? key;
  return rows.map(({ cells }) => Object.fromEntries(Object.entries(cells).map(([key, value]) => [codeOf(key), value])));
}

async function openForm(data: object) {
  const contactCallback = vi.fn();
  open('AddContactScreen', { data, contactCallback });
  await isAt('AddContactScreen');
  return contactCallback;
}

beforeEach(() => signIn(suite, 'india'));
afterEach(() => {
  window.simulatedDevice = undefined;
});

test('unreadable cards get the alert, a readable one becomes a record and is counted, and no picture is kept', async () => {
  const [made, removed] = [vi.spyOn(URL, 'createObjectURL'), vi.spyOn(URL, 'revokeObjectURL')];
  onTestFinished(() => void vi.restoreAllMocks());
  // One text for each tap on capture: nothing at all, a firm's name alone, which fills no field of
  // the form, and a whole card.
  window.simulatedDevice = { scans: ['', 'Acme Pte Ltd', card] };
  open('CRMDashboard');
  const counted = () => suite.sent('GET v1/crm/contacts/dashboard/contact_counts');
  await waitFor(() => expect(counted()).toHaveLength(1));
  await tap('camera', 'flash');
  expect(screen.getByLabelText('Turn the light off')).toBeTruthy();
  await tap('capture');
  await answer('could not be read');
  await tap('capture');
  await answer('could not be read');
  await tap('capture');

  await isAt('AddContactScreen');
  expect(shown('textInputViewAddress')).toBe('5 Mill Lane\nDover 4410\n');
  expect(made).toHaveBeenCalledTimes(3);
  // Equal lists mean that each address made was given back once, and in the same order.
  expect(removed.mock.calls.flat()).toEqual(made.mock.results.map(({ value }) => value));
  await type('textInputViewPhone', '+65 6123 4568');
  await tap(rightButton, rightButton);
  await returnsTo('CRMDashboard');
  // The form showed a line break at the end of the address; the saved cell has none. Two taps on
  // the button made one row.
  expect(saved()).toEqual([{ name: 'Ann Lee', email: 'ann@acme.example', phone: '+65 6123 4568', address: '5 Mill Lane\nDover 4410', status: [1] }]);
  await waitFor(() => expect(counted()).toHaveLength(2));
});

test('one fault shows at a time; an emptied field is sent, an untouched empty one is not', async () => {
  // Both values are at fault, the name by being blank and the e-mail address by the space at its
  // end.
  await openForm({ name: '  ', email: 'ann@acme.example ' });
  await tap(rightButton);
  await screen.findByTestId('textInputViewErrorName');
  expect(screen.queryByTestId('textInputViewErrorEmail')).toBeNull();
  await type('textInputViewName', ' Ann ');
  await tapAgain(rightButton);
  await screen.findByTestId('textInputViewErrorEmail');
  await type('textInputViewEmail', '');
  await tapAgain(rightButton);
  await returnsTo('Home');
  // The name is trimmed, the emptied e-mail address is stored as an empty text, and phone and
  // address have no cell.
  expect(saved()).toEqual([{ name: 'Ann', email: '', status: [1] }]);
});

test('a refused or offline save keeps the form, and tells nobody of a contact', async () => {
  const contactCallback = await openForm({ name: 'Ann' });
  suite.failNext(saving(), refusal);
  await tap(rightButton);
  await answer('Not now.');
  const goOnline = goOffline();
  await tapAgain(rightButton);
  await screen.findByText('Try Again');
  expect(shown('textInputViewName')).toBe('Ann');
  expect(contactCallback).not.toHaveBeenCalled();
  goOnline();
  // Sends the form again from the offline notice. The two failed tries left no row, so the table
  // ends with one.
  await tap('Try Again');
  await waitFor(() => expect(contactCallback).toHaveBeenCalledOnce());
  expect(saved()).toHaveLength(1);
});

test('a save asks for the description that failed to load, and leaves out a cell without a column', async () => {
  const { configuration } = contactTable();
  suite.failNext('GET v1/crm/core/table', refusal);
  await openForm({ name: 'Ann', phone: '123' });
  await answer('Not now.');
  // Taken away after the failed load, so the save can learn of it only by asking again.
  configuration.columnsMetaData = configuration.columnsMetaData.filter(({ columnCode }) => columnCode !== 'phone');
  await tap(rightButton);
  await returnsTo('Home');
  expect(saved()).toEqual([{ name: 'Ann', status: [1] }]);
});

test('nothing is sent to a table without a column for the name', async () => {
  contactTable().configuration.columnsMetaData = [];
  await openForm({ name: 'Ann' });
  await tap(rightButton);
  await answer('Something went wrong');
  expect(suite.sent(saving())).toEqual([]);
});
