import { Refusal } from './refusal';
import { type Employee, stamp } from './staff';
import type { Fields, Row, Store } from './store';

export interface Punch {
  /** "YYYY-MM-DD HH:mm" in the time zone. */
  punchAt?: string;
  clockIn?: string;
  type?: string;
  latitude?: number;
  longitude?: number;
  timeZone?: string;
  attachments?: string[];
}

export interface Attendance extends Fields {
  userId: number;
  /** The clock-in as the employee's clock showed it. Days are asked for by this one. */
  localClockIn: string;
  clockIn: string;
  clockOut?: string;
  attachments?: string[];
}

export const attendancesOf = (records: Store, tenantId: number) => records.collection<Attendance>('attendances', tenantId);

/** The employee's records of the local day in which the time lies, the latest first. */
export const attendancesOn = (records: Store, tenantId: number, userId: number, time: string) =>
  attendancesOf(records, tenantId).rows.filter((row) => row.userId === userId && row.localClockIn.slice(0, 10) === time.slice(0, 10));

/** A clock-in opens a record; a clock-out closes the open one of the day that its `clockIn` names. */
export function punch(records: Store, tenantId: number, employee: Row<Employee>, sent: Punch) {
  const { type, latitude, longitude, timeZone, attachments = [], punchAt, clockIn = '' } = sent;
  const [at, since] = [momentOf(punchAt, timeZone), momentOf(clockIn, timeZone)];
  const open = attendancesOn(records, tenantId, employee.id, clockIn).find(({ clockOut }) => !clockOut);
  if (type === 'CLOCK_OUT') {
    if (!open) throw new Refusal(400, 'You have not clocked in.');
    return Object.assign(open, {
      clockOut: at,
      clockOutLatitude: latitude,
      clockOutLongitude: longitude,
      attachments: [...(open.attachments ?? []), ...attachments],
    });
  }
  if (type !== 'CLOCK_IN') throw new Refusal(400, 'A punch is a clock-in or a clock-out.');
  if (open) throw new Refusal(400, 'You have already clocked in.');
  const position = { clockInLatitude: latitude, clockInLongitude: longitude };
  return attendancesOf(records, tenantId).add({ ...whose(employee), localClockIn: clockIn, clockIn: since, ...position, attachments, createdOn: stamp() });
}

export const whose = ({ id, firstName, lastName, employeeId }: Row<Employee>) => ({ userId: id, employeeName: `${firstName} ${lastName}`, employeeId });

function momentOf(local = '', timeZone?: string) {
  if (!/^\d{4}-\d\d-\d\d \d\d:\d\d$/.test(local) || !timeZone) throw new Refusal(400, 'A punch needs its times as "YYYY-MM-DD HH:mm", and their time zone.');
  const asUtc = Date.parse(`${local.replace(' ', 'T')}Z`);
  const offsetAt = (time: number) => Date.parse(`${new Date(time).toLocaleString('sv', { timeZone }).replace(' ', 'T')}Z`) - time;
  // Twice, for the days on which the clocks are changed.
  return new Date(asUtc - offsetAt(asUtc - offsetAt(asUtc))).toISOString();
}
