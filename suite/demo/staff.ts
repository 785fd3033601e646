/*
 * Sets up staff management for three businesses. The Indian one gets employees with teams,
 * holidays, clocking places, leave types, applications, balance adjustments, a day of clockings
 * and paystubs; the American one gets shifts, a place, two leave types and paystubs, and the
 * British one just two leave types. The helpers work on one shared `Leave` and its staff, and
 * their order counts: employees come before whatever names them, holidays before the applications
 * that must avoid them, and leave types before applications and adjustments.
 */
import { attendancesOf, whose } from '../engines/attendance';
import { daysAgo } from '../engines/days';
import type { Engines } from '../engines/engines';
import { Leave } from '../engines/leave';
import { type Staff, stamp, weekdays } from '../engines/staff';
import { logo } from './pictures';
import type { DemoRecords } from './records';

/** Positions inside a clocking place. The British business has none, so its people clock anywhere. */
export const positions = {
  india: { latitude: 9.9816, longitude: 76.2756 },
  unitedStates: { latitude: 37.7955, longitude: -122.3937 },
};

const women = ['Asha', 'Meera', 'Deepa', 'Gita', 'Indu', 'Kavya', 'Nisha'];
/**
 * The first in each list becomes the manager of that team. Office also decides who is called a
 * clerk.
 */
const teams = { 'Tea Room': ['Meera', 'Ravi', 'Jose', 'Kavya', 'Manu', 'Omar'], Office: ['Deepa', 'Anil', 'Farhan', 'Gita', 'Indu', 'Kavya'] };

/** The first of them come back every year. */
const holidays = [
  ['01-26', 'Republic Day', 'Recurring'],
  ['05-01', 'May Day', 'Recurring'],
  ['08-15', 'Independence Day', 'Recurring'],
  ['10-02', 'Gandhi Jayanti', 'Recurring'],
  ['12-25', 'Christmas', 'Recurring'],
  ['04-14', 'Vishu', 'Onetime'],
  ['09-04', 'Onam', 'Onetime'],
] as const;

const byService = [
  { yosRange: '0-2', leaveCount: 12, carryForward: 3, index: 0 },
  { yosRange: '2-5', leaveCount: 15, carryForward: 5, index: 1 },
  { yosRange: '5-40', leaveCount: 18, carryForward: 8, index: 2 },
];

/**
 * The rules go over `usualRules`. The order matters: the first two types are also those of the
 * American and British businesses, and the adjustments take the third balance, meant for Earned
 * Leave.
 */
const leaveTypes: [name: string, days: number, rules?: object][] = [
  ['Casual Leave', 12, { maxConsecutiveDays: 5 }],
  ['Sick Leave', 10, { isAllowForUnpaidLeave: true, maxConsecutiveDays: 30, leaveDescription: 'Tell your manager before the shift begins.' }],
  [
    'Earned Leave',
    18,
    { isApplyBeforeConfirmation: false, isCarryForward: true, carryForwardDays: 8, maxLeaveBalance: 30, yosBaseEntitlement: true, yosRange: byService },
  ],
  ['Hospital Leave', 20, { isAttachmentMandatory: true }],
  ['Maternity Leave', 182, { gender: 'female', leaveAccrual: 'one_time', leaveAccrualOn: 'one_time', leaveProRate: 'disabled' }],
  ['Paternity Leave', 15, { gender: 'male', maritalStatus: 'married' }],
  ['Marriage Leave', 5, { maritalStatus: 'single' }],
  ['Bereavement Leave', 3],
  ['Study Leave', 6, { leaveAccrual: 'monthly', leaveAccrualOn: 'last_day_of_month', leaveProRate: 'number_of_months' }],
  ['Leave Without Pay', 30, { isPaid: false }],
  ['Volunteering Day', 1],
  ['Sabbatical', 60, { isPaid: false, leaveStatus: 'Inactive' }],
];

const usualRules = {
  leaveAccrual: 'yearly',
  leaveAccrualOn: 'first_day_of_year',
  leaveProRate: 'number_of_days',
  isPaid: true,
  isCarryForward: false,
  carryForwardDays: 0,
  maxLeaveBalance: 0,
  isAllowForUnpaidLeave: false,
  isApplyBeforeConfirmation: true,
  isApplicableToAll: true,
  yosBaseEntitlement: false,
  yosRange: [],
  gender: 'all',
  maritalStatus: 'all',
  leaveStatus: 'Active',
};

/**
 * Used in turn by the place of the type, so the seventh type is green again. `addTypes` divides by
 * a written 6, which has to change with the length of this list.
 */
const colours = ['green', 'deep-orange', 'indigo', 'yellow', 'deep-purple', 'grey'];

/** `start` counts working days from today. */
const applications: [who: string, type: string, start: number, days: number, status: string, reason: string][] = [
  ['Ravi', 'Casual Leave', -18, 2, 'approved', "My cousin's wedding in Thrissur"],
  ['Ravi', 'Sick Leave', -9, 1.5, 'approved', 'Fever'],
  ['Ravi', 'Casual Leave', -4, 1, 'rejected', 'The boat race'],
  ['Ravi', 'Earned Leave', 5, 3, 'pending', 'A few days in Munnar with the family'],
  ['Ravi', 'Casual Leave', 2, 0.5, 'pending', 'An appointment at the bank'],
  ['Jose', 'Casual Leave', 3, 1, 'pending', 'Moving house'],
  ['Kavya', 'Study Leave', 6, 2, 'pending', 'Examinations'],
  ['Manu', 'Earned Leave', -6, 4, 'approved', 'Going home to Kottayam'],
  ['Omar', 'Casual Leave', 1, 1, 'rejected', 'A cricket match'],
  ['Indu', 'Earned Leave', 4, 5, 'pending', 'Holidays'],
  ['Meera', 'Casual Leave', 8, 1, 'pending', "Parents' day at school"],
  ['Asha', 'Earned Leave', -12, 3, 'approved', 'The tea auction in Coonoor'],
];

const certificate = { ...logo('leaf'), name: 'certificate.png' };

export const demoStaff: DemoRecords = (engines, tenantIds) => {
  const of = (tenantId: number) => new Leave(engines.records, tenantId);
  const india = of(tenantIds.india);
  employ(engines, india.staff, tenantIds.india);
  addHolidays(india.staff);
  india.staff.places.add({ name: 'Tea room, Marine Drive', ...positions.india, radius: 120 });
  india.staff.places.add({ name: 'Godown, Willingdon Island', latitude: '9.9553', longitude: '76.2705', radius: 200 });
  addTypes(india, leaveTypes);
  addApplications(engines, india);
  addAdjustments(india);
  addPunches(engines, india.staff, tenantIds.india);
  addPaystubs(india.staff, 28_500);

  const america = of(tenantIds.unitedStates);
  Object.assign(america.staff.settings, { enableShiftManagement: true, isAttendanceAttachmentsEnabled: true });
  america.staff.places.add({ name: 'Ferry Building', ...positions.unitedStates, radius: 150 });
  const week = (inTime: string, outTime: string) => weekdays.map((day) => ({ day, inTime, outTime }));
  america.staff.shifts.add({
    name: 'Early',
    employeeDetails: america.staff.employees.rows.map(({ id }) => ({ userId: id })),
    shiftWorkWeek: week('07:00', '15:30'),
  });
  america.staff.shifts.add({ name: 'Late', employeeDetails: [], shiftWorkWeek: week('12:00', '20:30') });
  addTypes(america, leaveTypes.slice(0, 2));
  addPaystubs(america.staff, 4200);
  addTypes(of(tenantIds.unitedKingdom), leaveTypes.slice(0, 2));
};

const named = (staff: Staff, name: string) => staff.get(staff.employees.rows.find(({ firstName }) => firstName === name)?.id);

function employ({ sessions }: Engines, staff: Staff, tenantId: number) {
  // Leaves out the members with an audit address. A member without an e-mail stays, since `?.`
  // then gives undefined and its negation is true.
  const members = sessions.membersOf(tenantId).filter(({ email }) => !email?.endsWith('@audit.example'));
  members.toReversed().forEach((person, place) => {
    const employee = staff.employeeOf(person) ?? staff.employ(person, staff.everybody);
    // Each place joined 80 days after the one before: place 0, the owner, 1500 days ago and place
    // 10 only 700. Confirmation follows 90 days after joining, for place 0 thus 1410 days ago.
    const joined = 1500 - place * 80;
    Object.assign(employee, {
      designation: ['Owner', 'Tea maker', 'Tea room manager'][place] ?? (teams.Office.includes(person.firstName) ? 'Clerk' : 'Server'),
      dateOfJoining: `${daysAgo(joined)}T06:30:00.000Z`,
      dateOfConfirmation: `${daysAgo(joined - 90)}T06:30:00.000Z`,
      gender: women.includes(person.firstName) ? 'Female' : 'Male',
      maritalStatus: place % 3 ? 'single' : 'married',
      residentialStatus: 'resident',
      nationality: 'Indian',
      city: 'Kochi',
      address: { addressLine1: `${place + 3} Market Road`, addressLine2: '', city: 'Kochi', country: 'IN', state: 'Kerala', zipCode: '682011' },
      employeeType: 1,
      yearOfServiceInCompany: `${joined} Days`,
      status: person.inactive ? 'inactive' : 'active',
    });
  });
  for (const [name, names] of Object.entries(teams)) {
    staff.saveTeam({ name, members: names.map((member, place) => ({ userId: named(staff, member).id, roles: [place ? 'USER' : 'MANAGER'] })) });
  }
}

function addHolidays(staff: Staff) {
  const year = new Date().getFullYear();
  for (const [day, holidayType, recurringType] of holidays) {
    // A recurring holiday is stored for this year and the next, a single one for this year alone,
    // which makes 5 × 2 + 2 = 12 rows.
    for (const holidayDate of recurringType === 'Recurring' ? [`${year}-${day}`, `${year + 1}-${day}`] : [`${year}-${day}`]) {
      // `getUTCDay` gives 0 for Sunday, and -1 then picks the last name, so `weekdays` has to run
      // from Monday to Sunday. UTC fits because a plain date is read as midnight UTC.
      const weekday = weekdays.at(new Date(holidayDate).getUTCDay() - 1) ?? '';
      staff.holidays.add({ holidayDate, holidayType, recurringType, dayName: weekday[0] + weekday.slice(1).toLowerCase(), holidayDescription: '' });
    }
  }
}

function addTypes(leave: Leave, types: typeof leaveTypes) {
  types.forEach(([leaveType, daysPerYear, rules], place) => {
    // The type's own rules come last and win: Casual Leave allows 5 of its 12 days in a row, while
    // Bereavement Leave, which has no rules, allows all 3.
    leave.types.add({ ...usualRules, leaveType, daysPerYear, maxConsecutiveDays: daysPerYear, colorCode: colours[place % 6], updatedAt: stamp(), ...rules });
  });
}

function addApplications({ files }: Engines, leave: Leave) {
  // Sunday is 0 and Saturday 6, so both leave no remainder when divided by 6. Holidays are
  // compared as text, which needs both days written in the same form.
  const isWorkingDay = (day: string) => new Date(day).getUTCDay() % 6 !== 0 && !leave.staff.holidays.rows.some(({ holidayDate }) => holidayDate === day);
  // Lists working days outward from today, which is in neither list: -1 starts with yesterday, 1
  // with tomorrow. 40 days hold at least 28 weekdays, which leaves room for holidays before the
  // farthest start, 18 back.
  const workingDays = (direction: number) => Array.from({ length: 40 }, (_, days) => daysAgo(-direction * (days + 1))).filter(isWorkingDay);
  const [before, after] = [workingDays(-1), workingDays(1)];
  // Place -1 is the last working day before today, `before[0]`; place 0 is the first one after it,
  // `after[0]`.
  const dayAt = (place: number) => (place < 0 ? before[-place - 1] : after[place]);
  for (const [who, type, start, duration, status, leaveReason] of applications) {
    const half = duration % 1 > 0;
    const single = duration <= 1;
    const { name, type: fileType, bytes } = certificate;
    const documents = type === 'Sick Leave' ? [{ name, relativePath: files.keep(certificate), fileSize: bytes.length, fileType }] : [];
    const from = { fromDate: dayAt(start), fromDateHalf: half && single, fromDateAmPmID: Number(half && single) };
    // Part days are rounded up: 1.5 days from -9 end at -9 + 2 - 1 = -8, and the half is marked on
    // that last day. A leave of 0.5 begins and ends on one day, and its half is marked on the from
    // side.
    const to = { toDate: dayAt(start + Math.ceil(duration) - 1), toDateHalf: half && !single, toDateAmPmID: Number(half) };
    const leaveTypeId = leave.types.rows.find(({ leaveType }) => leaveType === type)?.code;
    leave.apply(named(leave.staff, who), { ...from, ...to, ampmId: 0, duration, leaveTypeId, leaveReason, documents }).status = status;
  }
}

/** Of earned leave, for all but the first three. */
function addAdjustments(leave: Leave) {
  leave.staff.employees.rows.slice(0, -3).forEach(({ iamUserId }, place) => {
    const { _id: leaveTypeId, balanceLeaves = 0 } = leave.balances(iamUserId)[2] ?? {};
    // Runs through 0.5, 1, 1.5 and 2 days, and takes away at every third place: place 0 loses 0.5,
    // place 1 gains 1, place 3 loses 2.
    const [adjustedLeaves, isAdded] = [((place % 4) + 1) / 2, place % 3 > 0];
    const balanceAfterAdjustment = balanceLeaves + (isAdded ? adjustedLeaves : -adjustedLeaves);
    leave.adjust({ iamUserId, leaveTypeId, adjustedLeaves, isAdded, balanceAfterAdjustment, createdOn: `${daysAgo(70 - place * 5)}T06:30:00.000Z` });
  });
}

/** Yesterday everybody went out for lunch, and one forgot to clock out in the evening. */
function addPunches({ records }: Engines, staff: Staff, tenantId: number) {
  const { latitude, longitude } = positions.india;
  const day = daysAgo(1);
  for (const [from, to] of [
    ['09', '13'],
    ['14', '18'],
  ]) {
    staff.employees.rows.forEach((employee, place) => {
      // Sets the employees 2 minutes apart, place 10 at 20 past the hour. Minutes end at 59, so
      // this holds for up to 30 employees.
      const minute = String(place * 2).padStart(2, '0');
      // Without a zone the text is read as local time and then turned into UTC, so `clockIn` is
      // the same moment as `localClockIn`.
      const at = (hour?: string) => new Date(`${day}T${hour}:${minute}`).toISOString();
      const start = {
        localClockIn: `${day} ${from}:${minute}`,
        clockIn: at(from),
        createdOn: at(from),
        clockInLatitude: latitude,
        clockInLongitude: longitude,
      };
      const end = to === '18' && place === 10 ? {} : { clockOut: at(to), clockOutLatitude: latitude, clockOutLongitude: longitude };
      attendancesOf(records, tenantId).add({ ...whose(employee), ...start, ...end });
    });
  }
}

/** A year of them, for the first three employees. */
function addPaystubs(staff: Staff, pay: number) {
  const now = new Date();
  // `Date.UTC` carries a month below 0 into the year before, and day 0 is the last day of the
  // previous month. So `from` and `to` below span one whole calendar month.
  const dayOf = (monthsAgo: number, day: number) => new Date(Date.UTC(now.getFullYear(), now.getMonth() - monthsAgo, day)).toISOString().slice(0, 10);
  for (const { id: userId } of staff.employees.rows.slice(-3)) {
    for (let month = 12; month > 0; month--) {
      // Varies the pay by 0 to 3 percent: with 28,500, month 12 gives 28,500 and month 3 gives
      // 28,500 + 285 × 3 = 29,355.
      staff.paystubs.add({ userId, workPeriod: { from: dayOf(month, 1), to: dayOf(month - 1, 0) }, netPay: pay + (pay / 100) * (month % 4) });
    }
  }
}
