/*
 * Runs the attendance screens, and at the end the pay slips, against a simulated server and a
 * simulated device position. Most tests sign in, set the position, open a stack and then act
 * through the screen, while a few call the clocking functions, the report presenter or the
 * camera's callback directly. What the server was sent is the proof of what was booked. Tests
 * about evenings and nights set the date themselves and move it while the screen stays open.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { positions } from '@/../suite/demo/staff';
import { attendancesOf } from '@/../suite/engines/attendance';
import { requestsEnd } from '@/../suite/openRequests';
import { answer, comesToShow, goOffline, leaveAndReturn, opener, pause, tap, type } from '@/../suite/steps';
import { signIn, signInFrom, useSuite } from '@/../suite/testing';
import { getDateInYYYYMMDDFormat, getTodayPlusDays } from '@/core/format/dates';
import { navigationRef } from '@/core/navigation/navigation';
import type { RouteParams } from '@/core/navigation/routes';
import { HttpClientManager } from '@/core/network/HttpClientManager';
import { TokenManager } from '@/core/session/TokenManager';
import { files } from '@/platform/files';
import { links } from '@/platform/links';
import { preferences } from '@/platform/preferences';
import { AttendanceRepository } from '../data/AttendanceRepository';
import type { Punch } from '../data/attendanceRecords';
import { peopleScreens } from '../routes';
import { AttendanceReportPresenter } from './AttendanceReportPresenter';
import { hoursText, shiftOf, standing } from './clocking';

const { suite } = useSuite();
const open = await opener(peopleScreens);
/**
 * Its message is what the alert shows, so waiting for "Down" also proves that the server's own
 * words reach the user.
 */
const down = { status: 500, body: { message: 'Down' } };
/**
 * Counts every punch that was posted: those a test posts itself to prepare a record, and those the
 * server refused, are among them.
 */
const punches = () => suite.sent('POST v1/people/attendance').map(({ body }) => body as Punch);
/**
 * Throws if the button isn't on the screen, so a result of false means a button that is there and
 * enabled.
 */
const isDead = () => screen.getByTestId('clockAction').getAttribute('aria-disabled') === 'true';

test('places, shifts and hours are read rightly', () => {
  // A thousandth of a degree of latitude is 111.2 m.
  const here = { latitude: 60.001, longitude: 10 };
  // The user is 111.2 m from latitude 60, so a radius of 111 is too small and one of 112 is
  // enough. The place with the latitude "x" is passed over in spite of its 500 m, and of the two
  // that fit the first in the list wins, not the larger.
  const place = (name: string, radius: number, latitude: number | string = '60') => ({ name, radius, latitude, longitude: 10 });
  expect(standing(here, [place('small', 111), place('broken', 500, 'x'), place('first', 112), place('second', 500)]).place?.name).toBe('first');
  // At latitude 60 a degree of longitude is half as long as one of latitude, so 0.002 degrees are
  // again about 111.2 m.
  expect(standing({ latitude: 60, longitude: 10.002 }, [place('east', 112)]).allowed).toBe(true);
  expect(standing(here, [place('small', 111)])).toMatchObject({ allowed: false, outside: true });
  // An empty list of places lets the user clock in anywhere, but still needs a position. A list
  // that hasn't been loaded allows nothing, which keeps the button disabled until the answer is
  // there.
  expect([standing(here, []), standing(undefined, []), standing(here)].map(({ allowed }) => allowed)).toEqual([true, false, false]);

  const shifts = [{ name: 'all', applicableTo: 'ALL' }, { name: 'own', employeeDetails: [{ userId: 7 }] }, { name: 'nobody' }];
  // A shift that names the user goes before one for all, even if it comes later in the list.
  expect([shiftOf(shifts, 7)?.name, shiftOf(shifts, 8)?.name]).toEqual(['own', 'all']);
  expect([hoursText('00:15', '12:00'), hoursText('9:00', '18:30:00'), hoursText()]).toEqual(['12:15 AM - 12:00 PM', '9:00 - 6:30:00 PM', '-']);
});

test('whoever returns from lunch is booked from the tap, and a refused punch changes nothing', async () => {
  await signIn(suite, 'employee');
  // The first minute of today, so the prepared record belongs to today at whatever hour the test
  // runs.
  const morning = `${getDateInYYYYMMDDFormat(new Date())} 00:00`;
  const timeZone = Intl.DateTimeFormat().resolvedOptions().timeZone;
  for (const kind of ['CLOCK_IN', 'CLOCK_OUT'] as const)
    await new AttendanceRepository().postAttendance({ punchAt: morning, clockIn: morning, type: kind, timeZone, ...positions.india });
  window.simulatedDevice = { position: positions.india };
  open('AttendanceStack');
  await screen.findByText('Clocking location: Tea room, Marine Drive');
  // One is the clock-in and one the clock-out. The second line is drawn only while the next punch
  // is a clock-in, so this also tells that the pair counts as finished.
  expect(screen.getAllByText(morning)).toHaveLength(2);
  expect(screen.queryByTestId('insert-chart')).toBeNull();

  suite.failNext('POST v1/people/attendance', down);
  await tap('Clock in');
  await answer('Down');
  await pause();
  await pause();
  await tap('Clock in', 'clockAction');
  await screen.findByText('Clock out');
  // Two prepared ones, the refused one and the one that was accepted.
  expect(punches()).toHaveLength(4);
  const last = punches()[3];
  // A clock-in carries the same minute twice, since newPunch takes the time once, before it waits
  // for anything. A clock-out would carry the earlier clock-in instead.
  expect(last).toEqual({ type: 'CLOCK_IN', punchAt: last?.punchAt, clockIn: last?.punchAt, timeZone, ...positions.india });
});

test.each([
  ['is still at work past midnight', '22:00', 'Clock out'],
  ['has forgotten to clock out in the evening', '08:30', 'Clock in'],
])('whoever %s is offered the right punch', async (_, began, offered) => {
  // It is 01:30 on 11 March, as months count from 0. Only Date is replaced, so timers go on as
  // usual and waiting for the screen still works, while the time stands still until a test sets
  // it.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 2, 11, 1, 30) });
  onTestFinished(() => void vi.useRealTimers());
  await signIn(suite, 'employee');
  // There is no record of the 11th, so the presenter looks at the one of the 10th. Begun at 22:00
  // it is three and a half hours old and still to be closed; begun at 08:30 it is 17 hours old and
  // is left alone.
  const clockIn = `2026-03-10 ${began}`;
  const timeZone = Intl.DateTimeFormat().resolvedOptions().timeZone;
  await new AttendanceRepository().postAttendance({ punchAt: clockIn, clockIn, type: 'CLOCK_IN', timeZone, ...positions.india });
  window.simulatedDevice = { position: positions.india };
  open('AttendanceStack');
  await screen.findByText('Clocking location: Tea room, Marine Drive');
  await tap(offered, 'clockAction');
  await waitFor(() => expect(punches()).toHaveLength(2));
  // The first punch is the prepared one. The second has the minute of the tap, because the
  // replaced date doesn't move.
  expect(punches()[1]).toMatchObject({ type: offered === 'Clock out' ? 'CLOCK_OUT' : 'CLOCK_IN', punchAt: '2026-03-11 01:30' });
});

// The screen still offers "Clock out" from the evening before. In the first case the tap is
// refused without a question and the day is loaded again; in the second the return to the app
// loads it before anything is tapped.
test.each([
  ['refuses the tap', () => tap('Clock out').then(() => answer(/clocked in on 2026-03-10 09:00/))],
  ['shows the new day when the app is back in front', leaveAndReturn],
])('after a forgotten clock-out the screen that has stayed open does not book the night, but %s', async (_, nextMorning) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 2, 10, 17) });
  onTestFinished(() => void vi.useRealTimers());
  await signIn(suite, 'employee');
  const clockIn = '2026-03-10 09:00';
  const timeZone = Intl.DateTimeFormat().resolvedOptions().timeZone;
  await new AttendanceRepository().postAttendance({ punchAt: clockIn, clockIn, type: 'CLOCK_IN', timeZone, ...positions.india });
  window.simulatedDevice = { position: positions.india };
  open('AttendanceStack');
  await screen.findByText('Clocking location: Tea room, Marine Drive');
  await screen.findByText('Clock out');
  // Lets the evening's requests finish before the date changes, so that none of their answers
  // comes in on the next morning.
  await requestsEnd();

  // Two minutes short of 24 hours after the clock-in, which already counts as forgotten.
  vi.setSystemTime(new Date(2026, 2, 11, 8, 58));
  await nextMorning();
  await screen.findByText('Clock in');
  // The only punch is the prepared one, and yesterday's clock-in time is gone from the sheet.
  expect([punches().length, screen.queryByText('Clocked in')]).toEqual([1, null]);
});

// These clock-ins are 15 hours 40 minutes and 20 hours 25 minutes old: too late to clock out
// without a word, but not yet forgotten, so the user is asked. "No" drops a clock-in of yesterday
// and begins a new day. One of today can't be dropped, so the user is told to clock out first, and
// no type is expected.
test.each([
  ['yesterday evening begins the new day', '2026-03-10 17:15', new Date(2026, 2, 11, 8, 55), 'No', 'CLOCK_IN'],
  ['yesterday evening, and has worked on, clocks out', '2026-03-10 17:15', new Date(2026, 2, 11, 8, 55), 'Yes', 'CLOCK_OUT'],
  ['last night clocks out before the next', '2026-03-11 01:30', new Date(2026, 2, 11, 21, 55), 'No', undefined],
])('whoever has not clocked out since a break of %s', async (_, clockIn, now, said, type) => {
  vi.useFakeTimers({ toFake: ['Date'], now });
  onTestFinished(() => void vi.useRealTimers());
  await signIn(suite, 'employee');
  const timeZone = Intl.DateTimeFormat().resolvedOptions().timeZone;
  await new AttendanceRepository().postAttendance({ punchAt: clockIn, clockIn, type: 'CLOCK_IN', timeZone, ...positions.india });
  window.simulatedDevice = { position: positions.india };
  open('AttendanceStack');
  await screen.findByText('Clocking location: Tea room, Marine Drive');
  await tap('Clock out');
  await answer(new RegExp(`leaving only now.*${clockIn}`), said);
  if (said === 'No') {
    await answer(type ? /clock in for today/ : /clock out first/);
    await screen.findByText(type ? 'Clock in' : 'Clock out');
    // After "Yes" the clock-out closes the old record, so it carries the clock-in of the evening
    // before.
    expect(punches()).toHaveLength(1);
  } else await waitFor(() => expect(punches()[1]).toMatchObject({ type, clockIn }));
});

// Both ways have to notice that the evening's position is out of date. The return to the app drops
// it at once, while the tap finds it older than a minute and asks the device again before a punch
// is made.
test.each([
  ['puts the phone away and takes it out', leaveAndReturn],
  ['has the screen before their eyes and taps', () => tap('clockAction')],
])('whoever %s at home with the screen open since the evening does not clock in at work', async (_, nextMorning) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 2, 10, 18) });
  onTestFinished(() => void vi.useRealTimers());
  await signIn(suite, 'employee');
  window.simulatedDevice = { position: positions.india };
  open('AttendanceStack');
  await screen.findByText('Clocking location: Tea room, Marine Drive');
  await requestsEnd();

  vi.setSystemTime(new Date(2026, 2, 11, 8));
  // The user is now away from every clocking place, while the screen still holds the position of
  // the evening.
  window.simulatedDevice = { position: { latitude: 9.5, longitude: 76.34 } };
  await nextMorning();
  await screen.findByText(/not allowed to clock/);
  expect([isDead(), punches()]).toEqual([true, []]);

  // Back at the place, the next return to the app has to enable the button again, so being refused
  // once isn't final.
  window.simulatedDevice = { position: positions.india };
  await leaveAndReturn();
  await screen.findByText('Clocking location: Tea room, Marine Drive');
  expect(isDead()).toBe(false);
});

test("yesterday's position opens no clock", async () => {
  await signIn(suite, 'employee');
  // This is what an earlier visit would have stored. No simulated position is set, so the stored
  // one centres the map but leaves the button disabled.
  await preferences.set('AttendanceLatitude', String(positions.india.latitude));
  await preferences.set('AttendanceLongitude', String(positions.india.longitude));
  open('AttendanceStack');
  await screen.findByText(/position is needed/);
  expect(isDead()).toBe(true);
});

test('a position that comes before the places counts once they are there', async () => {
  await signIn(suite, 'unitedStates');
  window.simulatedDevice = { position: positions.unitedStates };
  // Holds back the last answer of the day. The shift name and the own marker appear meanwhile,
  // which shows that each answer is drawn as it comes.
  const held = suite.holdNext(/geolocations/);
  open('AttendanceStack');
  await screen.findByText('(Early)');
  await screen.findByTitle('Current location');
  expect(isDead()).toBe(true);
  held.release();
  await screen.findByText('Clocking location: Ferry Building');
  // The position isn't asked for again: the render that gets the places works out the permission
  // from the position already in the store.
  expect(isDead()).toBe(false);
});

test('when the places fail to load, the clock comes with the next try', async () => {
  await signIn(suite, 'employee');
  window.simulatedDevice = { position: positions.india };
  suite.failNext(/geolocations/, down);
  open('AttendanceStack');
  await answer('Down');
  // The button is missing here and not just disabled, as the offer to try again takes its place.
  expect(screen.queryByTestId('clockAction')).toBeNull();
  await tap('tryAgain');
  await waitFor(() => expect(isDead()).toBe(false));
});

test('a photo that cannot be read makes no punch, and one whose upload fails is offered again', async () => {
  await signIn(suite, 'unitedStates');
  window.simulatedDevice = { position: positions.unitedStates };
  open('AttendanceStack');
  await screen.findByText('Clocking location: Ferry Building');
  await tap('clockAction');
  // The callback is taken from the route's parameters, so the test can hand over pictures itself
  // without working the camera.
  const camera = navigationRef.getCurrentRoute()?.params as RouteParams<'AttendanceCameraScreen'>;
  act(() => navigationRef.goBack());

  // A picture that can't be read ends before the upload, so the count of punches further down is
  // still zero.
  act(() => void camera.onCaptureImage({ uri: 'blob:gone', width: 900, height: 1200 }));
  await answer('Image processing failed');
  const goOnline = goOffline();
  act(() => void camera.onCaptureImage({ uri: 'data:image/jpeg,Face', width: 900, height: 1200, fileSize: 4 }));
  const again = await screen.findByText(/try again/i, { selector: '[role=button] *' });
  expect(punches()).toEqual([]);
  goOnline();
  // Only the upload runs again, with the punch made when the picture was handed over. The single
  // punch that follows has the stored file attached.
  await act(async () => again.click());
  await screen.findByText('Clock out');
  expect(punches()).toMatchObject([{ attachments: [expect.any(String)] }]);

  await HttpClientManager.getInstance().refreshToken(null);
  // Another user signs in while the upload is under way. The punch that follows it must still go
  // out with the token of the user who took the picture, which holds because newPunch makes the
  // repository that both steps use.
  const held = suite.holdNext('file-upload');
  act(() => void camera.onCaptureImage({ uri: 'data:image/jpeg,Face', width: 900, height: 1200, fileSize: 4 }));
  await held.arrived;
  const token = TokenManager.shared().getToken();
  await signIn(suite, 'unitedKingdom');
  held.release();
  await waitFor(() => expect(suite.sent('POST v1/people/attendance')).toMatchObject([{ token }]));
});

test('a camera that was left open in the evening does not book the night', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 2, 10, 17) });
  onTestFinished(() => void vi.useRealTimers());
  await signIn(suite, 'unitedStates');
  window.simulatedDevice = { position: positions.unitedStates };
  const clockIn = '2026-03-10 16:00';
  const timeZone = Intl.DateTimeFormat().resolvedOptions().timeZone;
  await new AttendanceRepository().postAttendance({
    punchAt: clockIn,
    clockIn,
    type: 'CLOCK_IN',
    timeZone,
    attachments: ['face.jpeg'],
    ...positions.unitedStates,
  });
  open('AttendanceStack');
  await screen.findByText('Clocking location: Ferry Building');
  await tap('Clock out');
  const camera = navigationRef.getCurrentRoute()?.params as RouteParams<'AttendanceCameraScreen'>;
  // The tap at 17:00 came an hour after the clock-in and went straight to the camera. The picture
  // comes 15 hours after it, so the check has to be made again at this point and asks the user.
  vi.setSystemTime(new Date(2026, 2, 11, 7));
  act(() => {
    camera.onCaptureImage({ uri: 'data:image/jpeg,Face', width: 900, height: 1200, fileSize: 4 });
    navigationRef.goBack();
  });
  await answer(/leaving only now/, 'No');
  await answer(/clock in for today/);
  await screen.findByText('Clock in');
  expect(punches()).toHaveLength(1);
});

test("the report has the day's first minute and its last, and none of its neighbours'", async () => {
  await signIn(suite, 'india');
  // Two minutes inside the day and one on either side of it. The filter for 5 March is "later than
  // 23:59 on the 4th and earlier than 00:00 on the 6th", which leaves the two in the middle.
  const minutes = ['2024-03-04 23:59', '2024-03-05 00:00', '2024-03-05 23:59', '2024-03-06 00:00'];
  const { rows } = attendancesOf(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id));
  for (const [index, localClockIn] of minutes.entries()) Object.assign(rows[index] ?? {}, { localClockIn });
  const presenter = new AttendanceReportPresenter({});
  // Asks the presenter for the page without a screen, as only the filter is tested.
  const page = await presenter.getPage({ day: '2024-03-05', page: 0, limit: 20 });
  expect(page.data?.attendances?.map((record) => (record as { localClockIn?: string }).localClockIn).sort()).toEqual(minutes.slice(1, 3));
});

test("the report links to where a punch was made, and doesn't keep one day's rows under another date", async () => {
  await signIn(suite, 'india');
  const yesterday = getDateInYYYYMMDDFormat(getTodayPlusDays(-1));
  const { rows } = attendancesOf(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id));
  // Gives one record of yesterday a clock-out of today. It is the only one on the page whose
  // clock-out is shown with a date, hence the single match below.
  Object.assign(rows.find(({ localClockIn }) => localClockIn.startsWith(yesterday)) ?? {}, { clockOut: new Date().toISOString() });
  open('AttendanceStack');
  const choose = async (days: number) => {
    await tap('attendanceDate');
    await type('datePickerInput', getDateInYYYYMMDDFormat(getTodayPlusDays(days)));
    await tap('datePickerConfirm');
  };
  await tap('insert-chart');
  await choose(-1);
  // The last row of a full page of 20.
  await screen.findByTestId('attendances_19');
  expect(screen.getAllByText(/Check Out: \d\d \w+ \d{4} /)).toHaveLength(1);
  // Replaced so that no map opens and the address can be looked at.
  const linked = vi.spyOn(links, 'open').mockResolvedValue();
  onTestFinished(() => linked.mockRestore());
  await tap('checkIn');
  expect(linked).toHaveBeenCalledExactlyOnceWith(expect.stringMatching(/\/outside\/map\?q=9\.9816,76\.2756$/));
  suite.failNext(/userType=all/, down);
  await choose(-2);
  await answer('Down');
  // Choosing the day had emptied the list, so the failure leaves no rows of the day before.
  expect(screen.queryByTestId('attendances_0')).toBeNull();
});

test('a pay slip whose employer or transfer fails gets an alert, and no file', async () => {
  await signIn(suite, 'employee');
  // Without a tenant in the session the employer has to be asked for, which gives the first round
  // of the loop a request that can fail.
  TokenManager.shared().setPeopleTenant(undefined);
  const opened = vi.spyOn(files, 'open').mockResolvedValue();
  onTestFinished(() => opened.mockRestore());
  open('PeopleStack');
  await comesToShow('actionsHeaderTitleText', 'Pay stubs');
  const row = (await screen.findAllByTestId(/^paystubs_/))[0]?.dataset.testid ?? '';
  // The first round ends at the employer. The second gets past it and ends at the transfer of the
  // document.
  for (const request of ['GET people/tenants', /print-design-doc-by-uid/]) {
    suite.failNext(request, down);
    await tap(row);
    await answer(/./);
  }
  expect(opened).not.toHaveBeenCalled();
  // With nothing failing the same row opens its file, so the earlier failures have not blocked it.
  await tap(row);
  await waitFor(() => expect(opened).toHaveBeenCalledOnce());
});

test.each([
  ['SG', 1],
  ['MY', 0],
])('pay slips in %s ask %d times for the details of the employee', async (country, times) => {
  await signInFrom(suite, country);
  open('PeopleStack');
  // Waits for the list before counting. For "MY" an expected count of 0 would otherwise be met
  // before any request had been sent.
  await screen.findByText('There is nothing to show yet.');
  await waitFor(() => expect(suite.sent(/getCompliance=true/)).toHaveLength(times));
});
