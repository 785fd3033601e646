/*
 * Drives the forms for deals and activities, with their pickers and the activity list, through the
 * screens as a user would, and then compares the bodies that reached the suite's server. Some
 * tests call the functions between stored records and form values directly. Failures and delays
 * are arranged ahead of the step that sends the request: `failNext` refuses the next one that
 * matches, and `holdNext` keeps it back until `release`.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { answer, comesToShow, isAt, opener, returnsTo, rightButton, shown, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { activityBody, activityValues } from './activityForm/activityValues';
import { durationOf } from './data/activityTypes';
import { CRMRepository } from './data/CRMRepository';
import { dealBody, phoneOf, storedDealValues } from './dealForm/dealValues';
import { dealScreens, formScreens } from './routes';

const { suite } = useSuite();
const open = await opener({ ...dealScreens, ...formScreens });
/**
 * Its message is the text that `answer('Not now.')` looks for after a refused request.
 */
const refusal = { status: 422, body: { message: 'Not now.' } };
const bodies = (request: string | RegExp) => suite.sent(request).map(({ body }) => body);
/**
 * Counts the elements whose test ID is the prefix, an underscore and anything after it.
 */
const count = (prefix: string) => screen.queryAllByTestId(new RegExp(`^${prefix}_`)).length;

// The rupees and the +91 expected below follow from this sign-in.
beforeEach(() => signIn(suite, 'india'));

test('a new deal needs a name and a person, keeps its stage when another pipeline fails, and outlasts a refusal', async () => {
  const onDealUpdate = vi.fn();
  open('CreateNewDeal', { onDealUpdate });
  await comesToShow('pipelineStageValue', 'Lead in');
  // Spaces alone count as no name, and the field is empty after the attempt.
  await type('dealName', '  ');
  await tap(rightButton);
  await screen.findByText('* Please enter deal name');
  await screen.findByText('* Please select contact name');
  expect(shown('dealName')).toBe('');

  await type('dealName', 'Tea van');
  await tap('person', 'Divya Rao');
  await comesToShow('phoneNumber', '9847055511');
  // The digit at the end limits the refusal to the request for a single pipeline and leaves the
  // one for their list alone.
  suite.failNext(/^GET v1\/crm\/deals\/pipelines\/\d/, refusal);
  await tap('pipeline', 'Events');
  await answer('Not now.');
  // The choice falls back to the earlier pipeline, whose stages can still be picked in the next
  // step.
  expect(shown('pipelineValue')).toBe('Wholesale');
  await tap('pipelineStage', 'Won');
  // This attempt must send nothing: only two bodies are found at the end, both with 12.5.
  await type('dealAmount', '-5');
  await tapAgain(rightButton);
  await type('dealAmount', '12.5');
  suite.failNext('POST v1/crm/deals', refusal);
  await tapAgain(rightButton);
  await answer('Not now.');
  await tapAgain(rightButton);
  await returnsTo('Home');
  const sent = { name: 'Tea van', contact_name: 'Divya Rao', mobile: '+919847055511', amount: 12.5, currency_code: 'INR', status: 1, visibility_type: 'team' };
  // The refused attempt and its repetition carry the same values, so the refusal cost the user
  // nothing. The number typed as 9847055511 goes out with +91 before it, and the stage "Won" gives
  // status 1.
  expect(bodies('POST v1/crm/deals')).toMatchObject([sent, sent]);
  // Called for the attempt that succeeded and not for the refused one.
  expect(onDealUpdate).toHaveBeenCalledExactlyOnceWith(true);
});

test('a new deal whose pipelines failed to load still finds its place on the board', async () => {
  // Without a digit in the pattern, the first request for pipelines of any kind fails.
  suite.failNext(/^GET v1\/crm\/deals\/pipelines/, { ...refusal, status: 500 });
  open('CreateNewDeal', { onDealUpdate() {} });
  await answer('Not now.');
  await type('dealName', 'Tea van');
  await tap('person', 'Divya Rao');
  await tapAgain(rightButton);
  await returnsTo('Home');
  expect(bodies('POST v1/crm/deals')).toMatchObject([{ name: 'Tea van', pipeline_id: 2, stage_id: 1 }]);
});

test("a typed phone number outlasts the choice of person and organisation, and the e-mail becomes the organisation's", async () => {
  open('CreateNewDeal', { onDealUpdate() {} });
  await comesToShow('pipelineStageValue', 'Lead in');
  await type('dealName', 'Tea van');
  await tap('countryCode', 'Singapore');
  await type('phoneNumber', '61234567');
  // The person brings an e-mail address, which the organisation chosen next replaces. The number
  // typed by hand must survive both choices.
  await tap('person', 'Divya Rao');
  await returnsTo('CreateNewDeal');
  await comesToShow('email', 'divya.rao@mail.example');
  await tap('organisation', 'Lotus Hospital');
  await comesToShow('email', 'lotus.hospital@mail.example');
  await tapAgain(rightButton);
  await returnsTo('Home');
  expect(bodies('POST v1/crm/deals')).toMatchObject([{ contact_name: 'Divya Rao', mobile: '+6561234567', email: 'lotus.hospital@mail.example' }]);
});

test('a picker that is open before its list shows it as soon as it is there, also after a failure', async () => {
  const persons = /^GET v1\/crm\/contacts\?.*person/;
  suite.failNext(persons, refusal);
  // Held back until the sub-owners' picker is open, to show that picker filling late as well.
  const users = suite.holdNext('GET v1/crm/users');
  open('CreateNewDeal', { onDealUpdate() {} });
  await comesToShow('pipelineStageValue', 'Lead in');
  await tap('person');
  await isAt('ContactListView');
  // Set up before the tap, or the repeated request would slip through and the loader might never
  // be seen.
  const late = suite.holdNext(persons);
  await tap('tryAgain');
  await late.arrived;
  await screen.findByTestId('inScreenLoader');
  // Typed while there are no rows yet, so the search has to hold for those that arrive later.
  await type('searchBar', 'divya');
  late.release();
  await tap('Divya Rao');
  await returnsTo('CreateNewDeal');
  await comesToShow('personValue', 'Divya Rao');

  await tap('subOwners');
  users.release();
  await tap('contactFilterItemSelectTouchable1', 'contactFilterDoneTextTouchable');
  // "Select" is what the row says while nobody is chosen.
  await waitFor(() => expect(shown('subOwnersValue')).not.toBe('Select'));
});

test("a phone number starts from the code of the organisation's country", async () => {
  expect(await phoneOf(undefined)).toEqual({ countryCode: '+91', mobile: '' });
  await signIn(suite, 'unitedKingdom');
  expect(await phoneOf('ask for Ann')).toEqual({ countryCode: '+44', mobile: '' });
  // The leading 0 gives way to the country code, and the space goes too. The text without digits
  // above leaves the number empty.
  expect(await phoneOf('07911 123456')).toEqual({ countryCode: '+44', mobile: '7911123456' });
});

test('an edit keeps the currency, outcome and phone that it did not touch', async () => {
  // The stored number has a space and no country code. Since the form's phone is the one made from
  // it, the body must carry the stored text unchanged.
  const values = storedDealValues({ id: 7, currency_code: 'EUR', status: '1', stage: { id: 3 }, mobile: '98470 555' }, await phoneOf('98470 555'));
  expect(dealBody(values, [])).toMatchObject({ id: 7, currency_code: 'EUR', status: 1, mobile: '98470 555' });
  const moved = { ...values, pipelineStage: { id: 4, title: '' } };
  // A move to another stage takes the outcome from that stage: "working" has no status, "won" is 1
  // and "lost" is 2.
  expect(['working', 'won', 'lost'].map((won_lost_status) => dealBody(moved, [{ id: 4, won_lost_status }]).status)).toEqual([undefined, 1, 2]);

  open('CreateNewDeal', { dealIdToConsider: 3, onDealUpdate() {} });
  await comesToShow('pipelineValue', 'Wholesale');
  await tap(rightButton);
  await returnsTo('Home');
  expect(bodies('PUT v1/crm/deals/3')).toMatchObject([{ currency_code: 'USD', amount: 37500, visibility_type: 'private' }]);
});

test.each([
  [{ end: '2026-03-05T11:30:00.000Z', duration: 1, notes: 'Q2Fmw6k=' }, '11:30', 'Café'],
  [{ duration: 3, notes: 'Call' }, '13:00', 'Call'],
  [{ notes: 'Ring twice' }, '11:00', 'Ring twice'],
])('a stored activity keeps its length and its note: %j', (stored, end, note) => {
  // A stored end wins over the duration: the first row ends at 11:30 despite its duration of 1.
  // Without an end, a duration of 3 leads from 10:00 to 13:00, and without either the activity
  // lasts one hour. Notes go out in base64 however they were stored.
  const values = activityValues({ isTypeCopy: false, activity: { id: 1, start: '2026-03-05T10:00:00.000Z', ...stored } });
  expect(values.notes).toBe(note);
  expect(activityBody(values)).toMatchObject({ end: `2026-03-05T${end}:00.000Z`, notes: Buffer.from(note).toString('base64') });
});

test('an activity is planned for a contact, among the bookings of the day that was tapped last', async () => {
  open('SaveDealActivity', {
    isTypeCopy: false,
    isFromActivity: false,
    contact: { id: 1, name: 'Resorts', type: 'organization', persons: [{ id: 7 }, { id: 8 }] },
  });
  await isAt('SaveDealActivity');
  await tap(rightButton);
  await answer('please choose a tag');
  await tap('tag', 'filterItemTouchable_Lunch');
  await type('activityName', 'Thali');
  await tap('schedule');
  await waitFor(() => expect(count('booking')).toBe(3));

  const day = new Date();
  // Going to the first of the month comes before changing the month. From 31 December, two months
  // on would be 31 February, which rolls over into March.
  day.setDate(1);
  day.setMonth(day.getMonth() + 2);
  // Keeps back the bookings of today until the later day has been tapped. When they arrive at
  // last, they must not appear under that day, which has none.
  const held = suite.holdNext('GET v1/crm/activities');
  await tap(`calendarDay_${getDateInYYYYMMDDFormat()}`);
  await held.arrived;
  // Two steps forward, matching the two months added to `day`.
  fireEvent.click(screen.getByLabelText('Next month'));
  fireEvent.click(screen.getByLabelText('Next month'));
  await tap(`calendarDay_${getDateInYYYYMMDDFormat(day)}`);
  held.release();
  await screen.findByText('There are no activities.');
  await tap('startTime');
  await type('timePickerInput', '09:30');
  await tap('datePickerConfirm');
  await screen.findByText('09:30 AM');
  expect(count('booking')).toBe(0);
  await tap('duration', 'filterItemTouchable_3 Hour');
  await returnsTo('SaveDealActivity');
  await tapAgain(rightButton);
  await returnsTo('Home');
  // Changes `day` itself, which does no harm because each call sets the whole time anew. The start
  // at 09:30 and the three hours chosen make an end at 12:30.
  const at = (hour: number) => new Date(day.setHours(hour, 30, 0, 0)).toISOString();
  // Of the organisation's two persons, only the first is sent as a contact.
  expect(bodies('POST v1/crm/activities')).toMatchObject([{ activity_type: 'lunch', start: at(9), end: at(12), contact_ids: [7], organization_ids: [1] }]);
});

test('what begins at midnight stands among the bookings of its day, and not of the one before', async () => {
  // Midnight in local time, with months counted from 0, so this is 5 March. East of Greenwich the
  // same moment is still 4 March in UTC, which is how a booking could land on the wrong day.
  const date = new Date(2027, 2, 5);
  await new CRMRepository().createActivityNew(activityBody({ ...activityValues({ isTypeCopy: false }), activityName: 'Night call', startDateTime: date }));
  open('SelectDateTime', { date, duration: durationOf(1), isEdit: false, onDateTimeSet() {} });
  await screen.findByText('Night call');
  await tap('calendarDay_2027-03-04');
  await screen.findByText('There are no activities.');
});

test('the list marks done in place, copies, deletes and filters', async () => {
  const updateList = vi.fn();
  open('DealActivitiesScreen', { updateList });
  // Waits for the row, opens it by its expandable part and then waits for its actions to be there.
  const unfold = async (id: number) => {
    (await screen.findByTestId(`activities_${id}`)).querySelector<HTMLElement>('[aria-expanded]')?.click();
    await screen.findByTestId('done');
  };
  suite.failNext('PATCH v1/crm/activities/bulkUpdate', refusal);
  await unfold(36);
  await tap('done');
  await answer('Not now.');
  // After the refusal the row must not stay busy, and the same action has to work when tried
  // again.
  expect(screen.queryByTestId('activityBusy')).toBeNull();
  await unfold(36);
  await tap('done');
  await waitFor(() => expect(screen.getByTestId('activities_36').querySelector('[data-testid=activityDone]')).not.toBeNull());

  await unfold(35);
  await tap('copy');
  await isAt('SaveDealActivity');
  await tap(rightButton);
  // Saving the copy tells the caller once. The copied activity keeps its type, as the body below
  // shows.
  await waitFor(() => expect(updateList).toHaveBeenCalledOnce());
  expect(bodies('POST v1/crm/activities')).toMatchObject([{ activity_type: 'email' }]);

  await unfold(34);
  await tap('delete');
  await answer('Do you want to delete this activity?', 'Yes');
  await waitFor(() => expect(screen.queryByTestId('activities_34')).toBeNull());

  await tap('activityFilter', 'filterItemTouchable_Meeting');
  // The filter leaves only the meetings, six in the suite's data.
  await waitFor(() => expect(count('activities')).toBe(6));
});
