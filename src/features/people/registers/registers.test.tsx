/*
 * Drives the people screens by taps and typing against the suite's service, and compares the
 * requests that are sent with what the lists show afterwards. A test signs in first and then opens
 * a screen by its route. Employees are looked up by first name, so no ids are written into the
 * tests. A failure is queued with failNext before the tap that is to meet it, and holdNext keeps a
 * request waiting so that the moment in between can be looked at.
 */
import { fireEvent, screen, waitFor, within } from '@testing-library/react';
import { describe, expect, test, vi } from 'vitest';
import { Leave } from '@/../suite/engines/leave';
import { requestsEnd } from '@/../suite/openRequests';
import { answer, back, choice, comesToShow, goOffline, isAt, opener, returnsTo, rightButton, shown, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { TokenManager } from '@/core/session/TokenManager';
import { accountScreens } from '@/features/auth/routes';
import { ELeavesRepository } from '../data/ELeavesRepository';
import { peopleScreens } from '../routes';

const { suite } = useSuite();
const open = await opener({ ...peopleScreens, ...accountScreens });

/**
 * The message is the text that the tests then wait for with answer('Down').
 */
const down = { status: 500, body: { message: 'Down' } };
/**
 * Gives the bodies in a list, so a comparison with a list of one also proves that the request went
 * out only once. Refused attempts are in it too.
 */
const bodies = (request: string) => suite.sent(request).map(({ body }) => body);
/**
 * A row's test id is the register's name, an underscore and the key. The query gives an empty list
 * where nothing matches, so waitFor can go on asking.
 */
const rows = (register: string) => screen.queryAllByTestId(new RegExp(`^${register}_`));
/**
 * Climbs from the text to the nearest element with a test id that isn't empty, then looks in its
 * parent, since the button stands beside that element and not inside it. The result is null where
 * no deletion is offered, which the test of the default team relies on.
 */
const deleteButtonOf = async (name: string | RegExp) => {
  const row = (await screen.findByText(name)).closest('[data-testid]:not([data-testid=""])') as HTMLElement;
  return within(row.parentElement as HTMLElement).queryByTestId('delete');
};

/**
 * Asks the service as the user who is signed in, so signIn has to come first. It throws for an
 * unknown name, which makes a wrong name fail here and not as an undefined id later on.
 */
async function employeeCalled(name: string) {
  const { data } = await new ELeavesRepository().getMemberList();
  const found = data?.users?.find(({ firstName }) => firstName === name);
  if (!found) throw new Error(`Nobody is called ${name}.`);
  return found;
}

/**
 * The row is the first part of the test id: 'holidayDate' opens the picker by
 * holidayDateSelectTextAction. Nothing is taken over until Confirm.
 */
async function pickDate(row: string, day: string) {
  await tap(`${row}SelectTextAction`);
  await type('datePickerInput', day);
  await tap('Confirm');
}

test('a manager is offered the adjustments only, and can add none', async () => {
  await signIn(suite, 'manager');
  open('EleavesSettingsScreen', { hasAdminAccess: false, hasManagerAccess: true });
  await isAt('EleavesSettingsScreen');
  expect([screen.queryByText('Leave types'), screen.queryByText('Holidays')]).toEqual([null, null]);
  await tap('LeaveAdjustment');
  await waitFor(() => expect(rows('adjustments')).toHaveLength(10));
  // The adjustments register does define `add`; without admin access the button must be absent all
  // the same.
  expect(screen.queryByTestId(rightButton)).toBeNull();
});

describe('adjustments', () => {
  test('days are taken off a balance, and the adjustment heads the list', async () => {
    await signIn(suite, 'india');
    // Both ids are kept for the end, where the request has to carry them.
    const { iamUserId, erpTenantId } = await employeeCalled('Jose');
    open('LeaveAdjustmentList', { hasAdminAccess: true });
    await tap(rightButton);
    await isAt('SaveLeaveAdjustment');
    // The leave types depend on the employee, so asking for them first brings a message and no
    // list.
    await tap('leaveTypeIdSelectTextAction');
    await answer('choose an employee');

    // Balances that failed to load are asked for again.
    suite.failNext(/leavebalance\/iam/, down);
    // The choice of the employee stands although the balances fail to load; the next tap on the
    // leave type loads them and the employee needn't be chosen again.
    await tap('userIdSelectTextAction', choice('Jose Mathew'));
    await answer('Down');
    await tap('leaveTypeIdSelectTextAction', choice('Casual Leave'));
    await type('textInputViewAdjustedLeaves', '4');
    // The balance is 12, and an adjustment adds at first: 12 + 4 = 16.
    expect(shown('balanceAfterAdjustmentSelectTextValueText')).toBe('16');
    // The switch turns adding into taking off and empties the amount, so the 4 typed for the one
    // can't be saved as the other.
    fireEvent.click(screen.getByRole('switch'));
    await comesToShow('textInputViewAdjustedLeaves', '');
    await type('textInputViewAdjustedLeaves', '11.9');
    // Plain floating point gives 0.09999999999999964 for 12 - 11.9, so the difference has to be
    // rounded.
    expect(shown('balanceAfterAdjustmentSelectTextValueText')).toBe('0.1');
    await tap('Save');

    await returnsTo('LeaveAdjustmentList');
    await waitFor(() => expect(rows('adjustments')[0]?.textContent).toMatch(/Jose MathewCasual Leave.*-11\.9 Days/));
    const figures = { totalLeaves: 12, leavesTaken: 0, balanceLeaves: 12, totalAdjustedLeaves: 12, adjustedLeaves: 11.9, balanceAfterAdjustment: 0.1 };
    // isAdded is what tells the service the direction, as adjustedLeaves is sent without a sign.
    expect(bodies('POST v1/eleave/management/leave-adjustment')).toMatchObject([{ ...figures, isAdded: false, userId: iamUserId, iamUserId, erpTenantId }]);
  });

  test('an adjustment rests on the balance that holds when it is saved', async () => {
    await signIn(suite, 'india');
    const { iamUserId } = await employeeCalled('Jose');
    open('SaveLeaveAdjustment');
    await tap('userIdSelectTextAction', choice('Jose Mathew'));
    // The form must have its balances before they are changed below; otherwise it would load the
    // new figure and have nothing to notice.
    await requestsEnd();
    await tap('leaveTypeIdSelectTextAction', choice('Casual Leave'));
    await type('textInputViewAdjustedLeaves', '3');
    // Works on the suite's records directly, so the open form isn't told of the change from 12 to
    // 11.
    const leave = new Leave(suite.records, Number(TokenManager.shared().getPeopleTenant()?.tenantId));
    const leaveTypeId = leave.types.rows.find(({ leaveType }) => leaveType === 'Casual Leave')?.code;
    leave.adjust({ iamUserId, leaveTypeId, balanceAfterAdjustment: 11 });

    await tap('Save');
    await answer(/This balance has changed/);
    // The first Save only brings the form up to date. The user has to see the new figures before
    // anything is sent.
    expect(bodies('POST v1/eleave/management/leave-adjustment')).toEqual([]);
    // The 3 days typed before are kept and added to the new balance: 11 + 3 = 14.
    expect([shown('balanceLeavesSelectTextValueText'), shown('balanceAfterAdjustmentSelectTextValueText')]).toEqual(['11', '14']);
    // Nothing has changed since the last answer, so this time the adjustment goes out, with the
    // figures just shown.
    await tapAgain('Save');
    await waitFor(() => expect(bodies('POST v1/eleave/management/leave-adjustment')).toMatchObject([{ balanceLeaves: 11, balanceAfterAdjustment: 14 }]));
  });

  test('an employee without leave types ends the form', async () => {
    await signIn(suite, 'india');
    open('SaveLeaveAdjustment');
    await isAt('SaveLeaveAdjustment');
    // A successful answer with an empty list, which is a different case from a failed request:
    // asking again wouldn't help, so the form closes.
    suite.failNext(/leavebalance\/iam/, { status: 200, body: { leaveDetails: [] } });
    await tap('userIdSelectTextAction', choice('Jose Mathew'));
    await answer('no type of leave');
    await returnsTo('Home');
  });
});

describe('holidays', () => {
  test('one is added after a refusal that keeps the form, and deleted again', async () => {
    await signIn(suite, 'india');
    open('HolidayListScreen', { editable: true });
    // Save comes straight after opening, while the name is still empty.
    await tap(rightButton, 'Save');
    await screen.findByText('Please enter holiday name');
    await type('textInputViewHolidayType', 'Founding day');
    await pickDate('holidayDate', '2020-03-08');
    suite.failNext('POST v1/people/tenants/holidays', down);
    // Nothing is typed between this Save and the next, so the second one succeeds only if the form
    // has kept the name and the day.
    await tapAgain('Save');
    await answer('Down');
    await tapAgain('Save');
    // The row's texts run together without spaces: the date, the weekday and the name, as
    // holidayRow draws them.
    await waitFor(() => expect(rows('holidays')[0]?.textContent).toBe('08 Mar 2020SundayFounding day'));
    const sent = {
      TenantId: null,
      dayName: 'Sunday',
      holidayDate: '2020-03-08',
      holidayDescription: '',
      holidayType: 'Founding day',
      recurringType: 'Recurring',
    };
    // The refused attempt was sent as well, hence the last body. It has no id, since the form was
    // opened without an item.
    expect(bodies('POST v1/people/tenants/holidays').at(-1)).toEqual(sent);

    await tap('Founding day', 'actionsHeaderRightButton2Action');
    await answer('Delete this holiday?');
    await returnsTo('HolidayListScreen');
    await waitFor(() => expect(screen.queryByText('Founding day')).toBeNull());
  });

  // As moments in UTC these fall on other days: midnight at +14:00 is 10:00 on 3 September, and
  // 23:59 at -12:00 is 11:59 on 5 September. The day has to be taken from the text as written.
  test.each(['T00:00:00+14:00', 'T23:59:00-12:00'])('an edit keeps the day of a date that ends in %s', async (time) => {
    await signIn(suite, 'india');
    const [stored] = suite.records.collection<object>('holidays', TokenManager.shared().getSelectedTenant()?.id).rows;
    // Object.assign changes the stored row itself, so the list fetched next already has the new
    // date.
    const { id } = Object.assign(stored ?? { id: 0 }, { holidayDate: `2026-09-04${time}`, recurringType: 'Onetime' });
    const item = (await new ELeavesRepository().getHolidayList()).data?.holidays?.find((holiday) => holiday.id === id);
    open('AddHolidayScreen', { item, callbackRefresh() {} });
    await tap('Save');
    await returnsTo('Home');
    // 'Onetime' goes through the form's own value and back, and must come out the same.
    expect(bodies('PUT v1/people/tenants/holidays')).toMatchObject([{ id, holidayDate: '2026-09-04', dayName: 'Friday', recurringType: 'Onetime' }]);
  });

  test('one that a colleague has deleted meanwhile cannot be saved, and the user reads why', async () => {
    await signIn(suite, 'india');
    const item = (await new ELeavesRepository().getHolidayList()).data?.holidays?.[0];
    open('AddHolidayScreen', { item, callbackRefresh() {} });
    await isAt('AddHolidayScreen');
    // Deleted behind the form's back: the screen is open already and still holds the item.
    await new ELeavesRepository().deleteHoliday({ holidayIds: [item?.id ?? 0] });
    await tap('Save');
    await answer('a colleague has deleted it');
  });

  test('they can only be read where they are not editable', async () => {
    await signIn(suite, 'employee');
    open('HolidayListScreen', { editable: false });
    // The row can be tapped, but the user stays on the list although the register defines `open`.
    await tap('Onam');
    await isAt('HolidayListScreen');
    expect(screen.queryByTestId(rightButton)).toBeNull();
  });
});

describe('employees', () => {
  // Fills in everything a newcomer needs except the team. The number, the city and the country are
  // left alone too, so that a test can add them or show what happens without them.
  async function fillNewcomer(email: string) {
    await isAt('ELeavesUserDetailScreen');
    await type('textInputViewFirstName', 'Tara');
    await type('textInputViewLastName', 'Das');
    await type('textInputViewEmailId', email);
    await pickDate('dateOfJoining', '2026-01-05');
    await pickDate('dateOfConfirmation', '2026-04-05');
    await tap('genderSelectTextAction', choice('Female'), 'maritalStatusSelectTextAction', choice('Divorced'));
    await tap('residentialStatusSelectTextAction', choice('Non-resident'), 'rolesSelectTextAction', choice('User'));
  }

  test('a newcomer needs a team and an address of their own, and gets the next number', async () => {
    await signIn(suite, 'india');
    const { emailId } = await employeeCalled('Ravi');
    open('EleavesUserMangementScreen');
    await tap(rightButton);
    // In capitals, to show that the comparison of addresses ignores case.
    await fillNewcomer(emailId?.toUpperCase() ?? '');
    // Read before saving: it is the number the form proposes, and the new row must show the same
    // one.
    const number = shown('textInputViewEmployeeId');
    await tap('Save');
    // The missing team is reported before the e-mail address, although both stand in the way of
    // saving.
    await answer('Select a team');
    await tap('teamsSelectTextAction', choice('Office'));
    await tapAgain('Save');
    await answer('has this email address already');
    await type('textInputViewEmailId', 'tara+tea@example.com');
    await tapAgain('Save');

    await waitFor(() => expect(rows('employees')[0]?.textContent).toBe(`Tara Das${number}`));
    const [sent] = bodies('POST v1/people/users');
    // The codes are sent and not the labels: 'Divorced' goes out as 'divorce' and 'Non-resident'
    // as 'non_resident'.
    expect(sent).toMatchObject({ gender: 'Female', maritalStatus: 'divorce', residentialStatus: 'non_resident', status: 'active', roles: [{ name: 'USER' }] });
    // The number wasn't typed, so newEmployeeBody sends the format it comes from in place of an
    // employeeId.
    expect(sent).toHaveProperty('documentSequenceId');
    // No country was chosen, and without one fieldsOf leaves the address out.
    expect(sent).not.toHaveProperty('address');
  });

  test('a typed number and an address are sent, and a refusal keeps them', async () => {
    await signIn(suite, 'india');
    const refreshList = vi.fn();
    open('ELeavesUserDetailScreen', { refreshList });
    await fillNewcomer('tara@example.com');
    // Typing makes the number's source 'typed', so it is sent as employeeId.
    await type('textInputViewEmployeeId', 'T-1');
    await type('textInputViewCity', 'Panaji');
    await tap('teamsSelectTextAction', choice('Office'), 'countrySelectTextAction');
    await type('searchBar', 'India');
    await tap('India', 'stateSelectTextAction', 'Goa');
    await returnsTo('ELeavesUserDetailScreen');
    suite.failNext('POST v1/people/users', down);
    await tap('Save');
    await answer('Down');
    // The list is to be fetched again only after a save that succeeded.
    expect(refreshList).not.toHaveBeenCalled();
    await tapAgain('Save');
    await returnsTo('Home');
    // The city is kept twice, on the record itself and in its address, because fieldsOf writes it
    // to both.
    expect(await employeeCalled('Tara')).toMatchObject({ employeeId: 'T-1', city: 'Panaji', address: { city: 'Panaji', country: 'IN', state: 'Goa' } });
    // Index 1 is the second attempt, the one that was accepted.
    expect(bodies('POST v1/people/users')[1]).not.toHaveProperty('documentSequenceId');
  });

  test('a new phone number leaves somebody in all their teams, and under their number', async () => {
    await signIn(suite, 'india');
    const userDetail = await employeeCalled('Kavya');
    open('ELeavesUserDetailScreen', { userDetail, refreshList() {} });
    await isAt('ELeavesUserDetailScreen');
    await type('textInputViewContact', '98450');
    await tap('Save');
    await returnsTo('Home');
    // The service replaces the whole record, so the body must equal the stored one but for the
    // contact. A team or role missing here would be lost.
    expect(bodies('PUT v1/people/users')).toEqual([{ ...userDetail, contact: '98450' }]);
    // Somebody who has a number already must not cause a request for a new one.
    expect(suite.sent(/sequence/i)).toEqual([]);
  });

  test('one who was just changed is not offered as they were', async () => {
    await signIn(suite, 'india');
    const { userId } = await employeeCalled('Kavya');
    open('EleavesUserMangementScreen');
    await tap(`employees_${userId}`);
    await type('textInputViewDesignation', 'Head clerk');
    // Holds back the list's next fetch, so that the time between saving and the new rows can be
    // looked at.
    const held = suite.holdNext(/^GET v1\/people\/users\?limit/);
    await tap('Save');
    await held.arrived;
    await isAt('EleavesUserMangementScreen');
    // While the list is being fetched the old row must be gone. Opened now, it would fill the form
    // with the old record, and saving that would undo the change.
    expect(screen.queryByTestId(`employees_${userId}`)).toBeNull();
    held.release();
    await tapAgain(`employees_${userId}`);
    await comesToShow('textInputViewDesignation', 'Head clerk');
  });

  test("an administrator's role is locked; their edit survives being offline, and two taps send it once", async () => {
    await signIn(suite, 'india');
    const userDetail = await employeeCalled('Asha');
    open('ELeavesUserDetailScreen', { userDetail, refreshList() {} });
    await isAt('ELeavesUserDetailScreen');
    await tap('rolesSelectTextAction');
    // The tap on the role opens no choices, so 'User' isn't there to be picked.
    expect(screen.queryByTestId(choice('User'))).toBeNull();
    await type('textInputViewDesignation', 'Founder');
    // goOffline gives back the function that ends it.
    const goOnline = goOffline();
    await tap('Save');
    await answer('Network Not available.');
    goOnline();

    const held = suite.holdNext('PUT v1/people/users');
    await tapAgain('Save');
    // The first request is still held, so this tap falls while it is under way and must not send
    // another.
    await tapAgain('Save');
    held.release();
    await returnsTo('Home');
    // One body in all: the attempt made offline isn't among those sent, and the designation typed
    // before it is.
    expect(bodies('PUT v1/people/users')).toEqual([{ ...userDetail, designation: 'Founder' }]);
  });

  test('one who is deleted leaves the list, which is filled up again', async () => {
    await signIn(suite, 'india');
    const { userId } = await employeeCalled('Omar');
    open('EleavesUserMangementScreen');
    fireEvent.click((await deleteButtonOf(/^Omar /)) as HTMLElement);
    await answer('Delete');
    await waitFor(() => expect(screen.queryByTestId(`employees_${userId}`)).toBeNull());
    // Ten rows again after one has gone, so the gap is filled with an employee who wasn't shown
    // before.
    await waitFor(() => expect(rows('employees')).toHaveLength(10));
    expect(suite.sent(`DELETE v1/people/users/${userId}`)).toHaveLength(1);
  });
});

describe('teams', () => {
  test('the default team offers no deletion; another stays when that is refused, and else goes', async () => {
    await signIn(suite, 'india');
    open('EleavesTeamMangementScreen');
    expect(await deleteButtonOf('Everybody')).toBeNull();
    // Only the next deletion is refused; the one after it goes through.
    suite.failNext(/teams\/delete/, down);
    // The first round is refused and leaves all 3 teams, the second leaves 2.
    for (const left of [3, 2]) {
      fireEvent.click((await deleteButtonOf('Office')) as HTMLElement);
      await answer('Delete this team?');
      await isAt('EleavesTeamMangementScreen');
      await waitFor(() => expect(rows('teams')).toHaveLength(left));
    }
  });

  test('members keep their roles through the picker, which saves nothing until the users are there', async () => {
    await signIn(suite, 'india');
    const [meera, ravi, anil] = await Promise.all([employeeCalled('Meera'), employeeCalled('Ravi'), employeeCalled('Anil')]);
    open('EleavesTeamMangementScreen');
    await tap('Tea Room');
    suite.failNext(/people\/users\?/, down);
    await tap('addMemberAction');
    await answer('Down');
    // The one Save belongs to the team's screen. The picker has none until its users have loaded,
    // as saving an empty choice would take the members out.
    expect(screen.getAllByText('Save')).toHaveLength(1);
    // A tap turns a choice round: the first of the two is a member and is taken out, the second
    // isn't and is added.
    await tap('Try again', `users_${ravi.userId}`, `users_${anil.userId}`, 'Save');
    await returnsTo('ELeaveTeamDetailScreen');
    // A member who is new to the team starts with the role of a user.
    expect(shown(`members_${anil.userId}`)).toContain('User');
    await tap(`memberRole_${anil.userId}`, choice('Manager'), 'Save');
    await returnsTo('EleavesTeamMangementScreen');

    const [{ members }] = bodies('PUT v1/people/tenants/teams') as [{ members: { userId: number; roles: string[] }[] }];
    // One went and one came, so the number is as before.
    expect(members).toHaveLength(6);
    expect(members.map(({ userId }) => userId)).not.toContain(ravi.userId);
    // The one manager was so before the picker was opened, the other was made one afterwards. Both
    // sides are sorted, as the order of the members doesn't matter.
    expect(
      members
        .filter(({ roles }) => roles[0] === 'MANAGER')
        .map(({ userId }) => userId)
        .sort(),
    ).toEqual([meera.userId, anil.userId].sort());
  });

  // The last column is how many members fewer are sent than the screen showed.
  test.each([
    ['without who has left', undefined, 1],
    ['as it stands where the server tells of nobody', { status: 403, body: { message: 'Not you.' } }, 0],
  ])('a team is saved %s', async (_, refusal, left) => {
    await signIn(suite, 'india');
    const { userId } = await employeeCalled('Omar');
    open('EleavesTeamMangementScreen');
    await tap('Tea Room');
    await type('Team Name', 'Tea House');
    const before = rows('members').length;
    // Deleted after the team's screen has read its members, so the screen still counts this one.
    await new ELeavesRepository().deleteUser(userId);
    // With the refusal the service can't say who is still there, and the members are then sent as
    // they stand rather than dropped.
    if (refusal) suite.failNext(/people\/users\?/, refusal);
    await tap('Save');
    await waitFor(() => expect(bodies('PUT v1/people/tenants/teams')).toHaveLength(1));
    const [team] = bodies('PUT v1/people/tenants/teams') as [{ members: object[] }];
    expect(team).toMatchObject({ name: 'Tea House' });
    expect(team.members).toHaveLength(before - left);
  });

  test('the picker offers the employees of all pages', async () => {
    await signIn(suite, 'india');
    const [ravi, anil] = await Promise.all([employeeCalled('Ravi'), employeeCalled('Anil')]);
    open('EleavesTeamMangementScreen');
    await tap('Tea Room');
    await screen.findByTestId('addMemberAction');
    // Two answers are queued, one for each page. The first user is on both and must count once;
    // the second is only on the last page, so the picker has to fetch that far.
    for (const users of [[ravi], [ravi, anil]]) suite.failNext(/people\/users\?/, { status: 200, body: { users, filterConfig: { totalPage: 2 } } });
    await tap('addMemberAction', `users_${anil.userId}`, 'Save');
    await returnsTo('ELeaveTeamDetailScreen');
    expect(rows('members')).toHaveLength(2);
  });

  test('a new team needs a name, then two members', async () => {
    await signIn(suite, 'india');
    const [meera, ravi] = await Promise.all([employeeCalled('Meera'), employeeCalled('Ravi')]);
    open('ELeaveTeamDetailScreen', { refreshList() {} });
    await tap('Save');
    await answer('a name');
    await type('Team Name', 'Kitchen');
    // The members are chosen but the picker is left by the back button, which asks before it drops
    // the choice.
    await tap('addMemberAction', `users_${meera.userId}`, `users_${ravi.userId}`, back);
    await answer('discard your changes', 'Yes');
    await tapAgain('Save');
    // Proves that the discarded choice didn't reach the team.
    await answer('two members');
    await tap('addMemberAction', `users_${meera.userId}`, `users_${ravi.userId}`, 'Save');
    await returnsTo('ELeaveTeamDetailScreen');
    await tapAgain('Save');
    await returnsTo('Home');
    // A new team is sent inside a list, under `teams`.
    expect(bodies('POST v1/people/tenants/teams')).toEqual([{ teams: [{ name: 'Kitchen', members: [expect.anything(), expect.anything()] }] }]);
  });
});
