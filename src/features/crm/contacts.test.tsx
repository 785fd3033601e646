/*
 * Runs the contact screens against the suite's simulated server and follows whole tasks:
 * searching, deleting, editing, copying, creating and importing contacts, and moving between
 * contacts and deals. Each test opens a screen, taps and types as a user would, and then checks
 * what is shown, which requests went out or what the server has stored. Refusals and lost answers
 * are set up just before the step they are meant for, because they hit the next matching request.
 */
import { fireEvent, screen, waitFor, within } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { answer, back, comesToShow, flip, goOffline, isAt, opener, readAlert, returnsTo, rightButton, shown, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import { TokenManager } from '@/core/session/TokenManager';
import { CRMRepository } from './data/CRMRepository';
import type { CrmContact } from './data/CrmContact';
import type { Deal } from './data/records';
import { crmContactScreens, dealScreens, formScreens } from './routes';

const { suite } = useSuite();
const open = await opener({ ...dealScreens, ...formScreens, ...crmContactScreens });
/**
 * The message comes back in the alert, so the tests can recognise this refusal by its text.
 */
const refusal = { status: 422, body: { message: 'Not now.' } };
const secondButton = 'actionsHeaderRightButton2Action';
const searchButton = 'actionsHeaderRightButton3Action';
/**
 * Includes refused requests, in the order sent, so a repeated save shows up as two bodies.
 */
const bodies = (request: string | RegExp) => suite.sent(request).map(({ body }) => body);
/**
 * The prefix is anchored at the start, so test ids that merely contain it aren't counted. It
 * waits, since rows arrive and leave with the answers.
 */
const hasRows = (prefix: string, count: number) => waitFor(() => expect(screen.queryAllByTestId(new RegExp(`^${prefix}_`))).toHaveLength(count));
/**
 * Reads from the server rather than from the screen, which proves that a change was really saved.
 */
const stored = async (id: number) => (await new CRMRepository().getContactByContactIdNew(id)).data as CrmContact;

/**
 * Every row has a menu of its own, so the search for the buttons is confined to the row of this
 * contact.
 */
async function chooseAction(id: number, action: string) {
  const row = within(await screen.findByTestId(`contacts_${id}`));
  fireEvent.click(row.getByTestId('more-vert'));
  fireEvent.click(row.getByTestId(action));
}

/**
 * The returned function reads the calls when it is called, so it has to be called after the steps
 * under test. Only the names of the events are kept.
 */
function watchEvents() {
  const track = vi.spyOn(MixPanelManager.shared(), 'trackWithInfo');
  return () => track.mock.calls.map(([name]) => name);
}

beforeEach(() => signIn(suite, 'india'));
// The simulated device hangs on window and the spied manager is shared, so both would otherwise
// reach into the next test.
afterEach(() => {
  window.simulatedDevice = undefined;
  vi.restoreAllMocks();
});

test('the search stays in force when another type arrives, and a type that fails shows no rows of the last', async () => {
  const onDealUpdate = vi.fn();
  open('ContactListScreen', { onDealUpdate });
  await hasRows('contacts', 15);
  await tap(searchButton);
  await type('searchBar', 'ME');
  await hasRows('contacts', 3);
  await tap(secondButton, 'Organization');
  // Exactly one request for the type: the text typed before is still applied, which leaves 1 of
  // the organisations.
  await waitFor(() => expect(suite.sent(/^GET v1\/crm\/contacts\?type=organization/)).toHaveLength(1));
  await hasRows('contacts', 1);
  // Closing the search drops its text but not the type, so all 14 organisations show.
  await tapAgain(searchButton);
  await hasRows('contacts', 14);

  suite.failNext(/^GET v1\/crm\/contacts\?type=person/, refusal);
  await tap(secondButton, 'Person');
  await answer('Not now.');
  // The rows are emptied as soon as another type is chosen, so the refusal leaves none of the 14
  // organisations behind.
  await hasRows('contacts', 0);
  await tap(back);
  expect(onDealUpdate).toHaveBeenCalledExactlyOnceWith(true);
});

test('a contact is deleted only after a yes, and stays when that is refused', async () => {
  open('ContactListScreen');
  await chooseAction(7, 'delete');
  await answer('delete this contact', 'No');
  suite.failNext('DELETE v1/crm/contacts/7', refusal);
  await chooseAction(7, 'delete');
  await answer('delete this contact', 'Yes');
  // After the refusal the row must still be there, or the next chooseAction wouldn't find it.
  await answer('Not now.');
  await chooseAction(7, 'delete');
  await answer('delete this contact', 'Yes');
  await waitFor(() => expect(screen.queryByText('Arjun Menon')).toBeNull());
  // Still 15 although one is gone: the reload after the deletion fills the gap with the next
  // contact.
  await hasRows('contacts', 15);
  // The refused request and the one that succeeded; the "No" sent nothing.
  expect(suite.sent('DELETE v1/crm/contacts/7')).toHaveLength(2);
});

test('an edited contact stays where it stands in the list', async () => {
  open('ContactListScreen');
  await hasRows('contacts', 15);
  // Compares the ids of the rows and not their texts, since the name is what changes.
  const order = () => screen.getAllByTestId(/^contacts_/).map((row) => row.dataset.testid);
  const before = order();
  await chooseAction(7, 'edit');
  await type('contactName', 'Zara Khan');
  await tapAgain(rightButton);
  // Waits for the new name inside row 7, so the order is compared only after the row has been
  // renewed.
  await within(await screen.findByTestId('contacts_7')).findByText('Zara Khan');
  expect(order()).toEqual(before);
});

test('the copy of an organisation is a new one, and takes no person away from the first', async () => {
  const events = watchEvents();
  open('ContactListScreen');
  await chooseAction(1, 'content-copy');
  await comesToShow('contactName', 'Backwater Resorts');
  expect(shown('actionsHeaderTitleText')).toBe('Copy contact');
  await type('contactName', 'Backwater Spa');
  await tapAgain(rightButton);
  await returnsTo('ContactListScreen');
  await screen.findByText('Backwater Spa');
  // The copied persons have no ids, so only the name of the first one is sent.
  expect(bodies('POST v1/crm/contacts')).toMatchObject([{ type: 'organization', person_names: ['Arjun Menon'] }]);
  // Both persons are still linked to the organisation that was copied.
  expect((await stored(1)).persons).toHaveLength(2);
  // The finish is tracked for persons only, so an organisation leaves just the start.
  expect(events()).toEqual(['START_CONTACT_CREATION']);
});

test('a new person needs a name of letters, and outlasts a refusal', async () => {
  const events = watchEvents();
  const refreshContacts = vi.fn();
  open('CreateContactScreen', { refreshContacts });
  // The defaults come with the lists, so this also waits until those have loaded.
  await comesToShow('visibilityValue', 'Team');
  expect(shown('labelValue')).toBe('No Label');
  await tap(rightButton);
  await comesToShow('contactNameError', 'Enter a name.');
  // The digit is faulted while typing, before any save.
  await type('contactName', 'Acme 2');
  const letters = shown('contactNameError');
  // An organisation may have digits in its name, so the fault goes with the switch and returns
  // with the way back.
  await flip('Person / Organization');
  expect(screen.queryByText(letters)).toBeNull();
  await flip('Person / Organization');
  await tapAgain(rightButton);
  await answer(letters);

  // A full stop, an accent, an apostrophe and a hyphen all pass as parts of a name.
  await type('contactName', "R. José O'Brien-Lee");
  await tap('linkedContact');
  await isAt('ContactListView');
  // Nothing is picked from the list: the typed text itself becomes the organisation, and is sent
  // as organization_name without an id.
  await type('searchBar', 'New Co');
  await tapAgain(rightButton);
  await returnsTo('CreateContactScreen');
  await tap('visibility', 'Private');
  suite.failNext('POST v1/crm/contacts', refusal);
  await tapAgain(rightButton);
  await answer('Not now.');
  await tapAgain(rightButton);
  await returnsTo('Home');
  // The label and the owner were never touched, so these two are the defaults that came with the
  // lists.
  const sent = {
    name: "R. José O'Brien-Lee",
    type: 'person',
    organization_name: 'New Co',
    visibility_type: 'private',
    label_id: 1,
    owner_id: expect.any(Number),
  };
  // Both attempts carry the same values, so the form kept everything through the refusal.
  expect(bodies('POST v1/crm/contacts')).toMatchObject([sent, sent]);
  expect(refreshContacts).toHaveBeenCalledExactlyOnceWith(true);
  // The finish is tracked with each attempt, yet the opener is told only of the one that
  // succeeded.
  expect(events()).toEqual(['START_CONTACT_CREATION', 'FINISH_CONTACT_CREATION', 'FINISH_CONTACT_CREATION']);
});

// Neither record has an id, so both open as copies. The first lacks the visibility that the lists
// would have filled in; the second has one and fails at its empty custom field.
test.each<[string, CrmContact, string]>([
  ['a visibility', { name: 'Ann' }, 'Please select visibility'],
  ['a mandatory field', { name: 'Ann', visibility_type: 'team', custom_field: [{ id: 9, code: 'tier', label: 'Tier', mandatory: true, value: '' }] }, 'Tier'],
])('the form stays without its lists, and saves nothing without %s', async (_, contactDetails, said) => {
  // Refusing the labels alone is enough to keep the defaults from being filled in.
  suite.failNext('GET v1/crm/contacts/labels', refusal);
  open('CreateContactScreen', { contactDetails, isTypeCopy: true });
  await answer('Not now.');
  await comesToShow('contactName', 'Ann');
  await tap(rightButton);
  await answer(said);
  expect(bodies('POST v1/crm/contacts')).toEqual([]);
});

test('a sheet whose entries failed to load asks for them again, and stays open until they show', async () => {
  suite.failNext('GET v1/crm/users', refusal);
  open('CreateContactScreen');
  await answer('Not now.');
  // Three taps in a row: open the sheet, ask again inside it, and pick the entry that then appears
  // without opening the sheet anew.
  await tap('owner', 'tryAgain', 'Ravi');
  await comesToShow('ownerValue', 'Ravi');
});

test('an edit clears the phone and keeps persons and sub-owners; the details and their opener follow', async () => {
  const contactDetails = await stored(1);
  const refreshContacts = vi.fn();
  open('ContactDetailsScreen', { contactDetails, refreshContacts });
  await screen.findByText('+919847055530');
  // Who has left isn't offered any more.
  suite.failNext('GET v1/crm/users', { status: 200, body: { data: [{ user: null }] } });
  await tap(rightButton);
  await comesToShow('contactPhone', '+919847055530');
  await type('contactPhone', '');
  // Confirms the sub-owners without touching them. The list no longer offers them, yet they must
  // remain chosen.
  await tap('subOwners', 'contactFilterDoneTextTouchable');
  await tapAgain(rightButton);
  await returnsTo('ContactDetailsScreen');
  await waitFor(() => expect(screen.queryByText('+919847055530')).toBeNull());
  // Makes sure that the record has sub-owners at all; with none, the comparison below would prove
  // nothing.
  expect(contactDetails.sub_owner_details).not.toEqual([]);
  // Both persons survive because an edit names every stored person, not just the one that the form
  // holds.
  expect(await stored(1)).toMatchObject({ persons: [{ id: 7 }, { id: 13 }], sub_owner_details: contactDetails.sub_owner_details });
  // The details already show the change, but their opener hears of it only when they are left.
  expect(refreshContacts).not.toHaveBeenCalled();
  await tap(back);
  expect(refreshContacts).toHaveBeenCalledExactlyOnceWith(true);
});

test('an edit of an organisation takes nobody back whom a colleague has linked to another one', async () => {
  open('CreateContactScreen', { contactDetails: await stored(6) });
  await comesToShow('contactName', 'Marine Drive Books');
  // Happens while the form is open, so the form still holds person 12 as linked to the
  // organisation being edited.
  await new CRMRepository().createOrganisation({ name: 'Pier Books', type: 'organization', person_ids: [12] });
  await type('contactPhone', '123');
  await tap(rightButton);
  await returnsTo('Home');
  // Only the phone was changed, so the outdated link in the form must not win over the newer one.
  expect((await stored(12)).organization?.name).toBe('Pier Books');
});

test('an edit lets the stored name stand, whatever it holds', async () => {
  const tenantId = TokenManager.shared().getSelectedTenant()?.id;
  // Written straight into the suite's records, because the form refuses a digit in a person's
  // name.
  Object.assign(suite.records.collection<object>('crmContacts', tenantId).find(7) ?? {}, { name: 'Ravi (shop 2)' });
  open('CreateContactScreen', { contactDetails: await stored(7) });
  await comesToShow('contactPhone', '+919847055510');
  await type('contactPhone', '+919847055599');
  await tap(rightButton);
  await returnsTo('Home');
  // The phone is saved although the name would fail the check if it were typed anew.
  expect(await stored(7)).toMatchObject({ name: 'Ravi (shop 2)', phone: '+919847055599' });
});

test('notes and "done" are no change for the opener', async () => {
  const refreshContacts = vi.fn();
  open('ContactDetailsScreen', { contactDetails: await stored(7), refreshContacts });
  await tap('Add note');
  await type('noteInput', 'Best reached in the morning.');
  await tap(rightButton);
  await returnsTo('ContactDetailsScreen');
  await screen.findByText('Best reached in the morning.');
  // The returned function ends the offline state, so the same deletion can be tried a second time.
  const goOnline = goOffline();
  await tap('close');
  await answer('delete this note', 'Yes');
  await answer('Network Not available.');
  goOnline();
  // The note must still be there after the failed attempt, or there would be nothing to close.
  await tap('close');
  await answer('delete this note', 'Yes');
  await screen.findByText('There are no notes yet.');

  await tap('tab_1');
  // Bound to this one row, so the checks below look at the same activity before and after the
  // refusal.
  const activity = within(await screen.findByTestId('activities_1'));
  const flipDone = () => {
    fireEvent.click(activity.getByText('Call Arjun Menon'));
    return tap('done');
  };
  suite.failNext('PATCH v1/crm/activities/bulkUpdate', refusal);
  await flipDone();
  await answer('Not now.');
  // Throws if the mark is missing, so this proves that the refused change left the activity open.
  activity.getByTestId('activityOpen');
  await flipDone();
  await activity.findByTestId('activityDone');
  await tap(back);
  await returnsTo('Home');
  // Checked only after leaving, as that is when the details report a change.
  expect(refreshContacts).not.toHaveBeenCalled();
});

test('deals that cannot be read are asked for again, and a deletion closes the details', async () => {
  const refreshContactList = vi.fn();
  // The question mark in the pattern limits the failure to the request for the list of deals.
  suite.failNext(/^GET v1\/crm\/deals\?/, refusal);
  open('ContactDetailsScreen', { contactDetails: await stored(7), refreshContactList });
  await tap('tab_2');
  await tap('tryAgain');
  await screen.findByTestId('contactDeals');
  // On the details this button deletes the contact; on the list the same position opens the type
  // picker.
  await tap(secondButton);
  await answer('delete this contact', 'Yes');
  await returnsTo('Home');
  expect(refreshContactList).toHaveBeenCalledOnce();
});

test('the details of a contact that a colleague has deleted close once the user deletes it too, and a deal that was won is only looked at there', async () => {
  const contactDetails = await stored(7);
  const [deal] = (await new CRMRepository().getContactDealsNew(7, 1)).data?.data ?? [];
  const { id = 0, pipeline_id } = deal ?? {};
  // Changed through the repository before the details open, so they load the deal in its new
  // state.
  await new CRMRepository().updateDealWithData({ ids: [id], status: 1, pipeline_id, stage_id: 5 });
  open('ContactDetailsScreen', { contactDetails });
  await tap('tab_2', `deals_${id}`);
  await isAt('DealDetailsScreen');
  await tapAgain(back);
  await returnsTo('ContactDetailsScreen');

  // Deletes the contact behind the open screen, which still shows it and offers to delete it.
  await new CRMRepository().deleteContactNew(7);
  await tapAgain(secondButton);
  await answer('delete this contact', 'Yes');
  // The server no longer has the contact, but the wish is fulfilled, so the screen closes without
  // an alert.
  await returnsTo('Home');
});

test('a deal opens its own contact, and a contact its own deals, also above the details of others', async () => {
  const repository = new CRMRepository();
  const [first, second] = (await repository.getContactDealsNew(1, 1)).data?.data ?? [];
  for (const { id, pipeline_id } of [first, second] as Deal[]) await repository.updateDealWithData({ ids: [id], status: 1, pipeline_id, stage_id: 5 });
  open('ContactDetailsScreen', { contactDetails: await stored(1) });
  // Goes from contact 1 to its first deal and from there to the person of that deal, so a second
  // contact screen opens above the first.
  await tap('tab_2', `deals_${first?.id}`, 'Arjun Menon');
  await isAt('ContactDetailsScreen');
  expect(shown('contactHead')).toContain('Arjun Menon');
  // Opens another deal while the first one still lies below; the heading must be that of the
  // second.
  await tap('tab_2', `deals_${second?.id}`);
  await screen.findByRole('heading', { name: second?.name ?? '' });
});

test('"select all" takes the rows found, the import all that are ticked, and a refusal keeps the ticks', async () => {
  const contacts = [
    { name: 'Ann Lee', phone: '+1 (415) 555-0100' },
    { name: 'Bob', emails: ['b@mail.example'] },
    { name: 'Cy', phone: '3' },
  ];
  window.simulatedDevice = { contacts };
  open('CRMImportContactScreen');
  // Ticks Bob, who is then hidden by the search for "LEE", which finds Ann Lee whatever the case.
  await tap('phoneContacts_1');
  await type('searchBar', 'LEE');
  await hasRows('phoneContacts', 1);
  suite.failNext('POST v1/crm/contacts/import', refusal);
  // Ticks only the one row found. Bob keeps his tick and Cy never gets one, so two of the three
  // are imported.
  await tap(secondButton);
  await screen.findByRole('checkbox', { name: /Ann Lee/, checked: true });
  await tap(rightButton);
  await answer('Not now.');
  await tapAgain(rightButton);
  await returnsTo('Home');
  // The phone goes out without blanks, brackets and hyphens, and Bob, who has only an email
  // address, goes without a phone.
  const items = [
    { name: 'Ann Lee', phone: '+14155550100', type: 'person' },
    { name: 'Bob', type: 'person' },
  ];
  // The second attempt sends the same two, without anything being ticked again.
  expect(bodies('POST v1/crm/contacts/import')).toEqual([items, items]);
});

test('an import takes nobody twice: neither doubles, nor who is in the CRM, nor after an answer that was lost', async () => {
  const ann = { name: 'Ann Lee', phone: '+1 (415) 555-0100' };
  // Puts Cy into the CRM beforehand. The device writes the number as "+3 3", which must be
  // recognised as "+33".
  await new CRMRepository().importContacts([{ name: 'Cy', phone: '+33', type: 'person' }]);
  window.simulatedDevice = { contacts: [ann, { company: 'Acme Bolts', phone: '5' }, { phone: '7' }, ann, { name: 'Cy', phone: '+3 3' }] };
  // Holds back the contacts of the CRM so that "select all" comes first and ticks Cy before he is
  // known.
  const known = suite.holdNext(/^GET v1\/crm\/contacts/);
  open('CRMImportContactScreen');
  // Five entries give four rows, since Ann Lee is in the address book twice.
  await hasRows('phoneContacts', 4);
  await tap(secondButton);
  known.release();
  await screen.findByText('Already in Sales');
  // The app gets no answer here, so it can't tell from this request whether the import was carried
  // out.
  suite.failNext('POST v1/crm/contacts/import', 'lost');
  await tapAgain(rightButton);
  await readAlert();
  await tapAgain(rightButton);
  await returnsTo('Home');
  // An entry without a name takes that of its company, and one with neither takes its phone
  // number.
  const items = [
    { name: 'Ann Lee', phone: '+14155550100', type: 'person' },
    { name: 'Acme Bolts', phone: '5', type: 'person' },
    { name: '7', phone: '7', type: 'person' },
  ];
  // The first import is the one that prepared the test. Just one follows although the button was
  // tapped twice, so nobody was sent again after the lost answer.
  expect(bodies('POST v1/crm/contacts/import').slice(1)).toEqual([items]);
});

test('a refused permission is told, and the empty view reads the address book again', async () => {
  window.simulatedDevice = { permissions: { contacts: 'denied' } };
  open('CRMImportContactScreen');
  await answer('You need to grant permission from settings');
  // Replaces the whole device, and with it the denied permission, as if access had been granted in
  // the settings.
  window.simulatedDevice = { contacts: [{ name: 'Ann', phone: '1' }] };
  await tap('noDataViewCreateButton');
  await hasRows('phoneContacts', 1);
});
