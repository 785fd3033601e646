import { getDateInYYYYMMDDFormat, getTodayDay, stringToDate } from '@/core/format/dates';
import { getSelectedDayName } from '@/core/format/weekdays';
import type { PeopleId } from '@/core/session/records';
import type { Position } from '@/platform/mapTypes';
import type { Attendance, ClockingPlace, Shift } from '../data/attendanceRecords';

type Degrees = number | string | null | undefined;

/** None where a coordinate can't be read. */
export function positionOf(place: { latitude: Degrees; longitude: Degrees }): Position | undefined {
  const latitude = Number.parseFloat(String(place.latitude));
  const longitude = Number.parseFloat(String(place.longitude));
  return Number.isFinite(latitude + longitude) ? { latitude, longitude } : undefined;
}

const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** In metres, as on a flat earth: exact enough within a town. */
function distance(from: Position, to: Position) {
  const x = radians(to.longitude - from.longitude) * Math.cos(radians(from.latitude + to.latitude) / 2);
  return 6_371_000 * Math.hypot(x, radians(to.latitude - from.latitude));
}

/** Where the employee stands. Nothing is known until both the position and the places are. */
export function standing(position?: Position, places?: ClockingPlace[]): { allowed: boolean; outside: boolean; place?: ClockingPlace } {
  if (!position || !places) return { allowed: false, outside: false };
  const place = places.find((one) => {
    const centre = positionOf(one);
    return centre && distance(position, centre) <= Number(one.radius);
  });
  const allowed = !!place || !places.length;
  return { allowed, outside: !allowed, place };
}

/** The last one that applies. */
export const shiftOf = (shifts: Shift[], userId?: PeopleId) =>
  shifts.filter(({ applicableTo, employeeDetails }) => applicableTo || employeeDetails?.some((member) => member.userId === userId)).at(-1);

const hour = 3_600_000;
const usualDay = 9 * hour;
const longestShift = 16 * hour;

const isRecent = (clockIn: string) => Date.now() - stringToDate(clockIn).getTime() < longestShift;

/** Whoever has only forgotten to clock out comes back for the next day's clock-in. */
export const isAtWork = (record?: Attendance) => !!record?.clockIn && !record.clockOut && isRecent(record.clockIn);

export const isOfToday = (clockIn: string) => getDateInYYYYMMDDFormat(clockIn) === getDateInYYYYMMDDFormat();

/** Too late for a clock-out: it would book the night too. */
export const isForgotten = (clockIn: string) => !isOfToday(clockIn) && !isRecent(clockIn);

/** How long work may last, in ms. */
export function workdayOf(start?: string | null, end?: string | null) {
  const [from, to] = [start, end].map((time) => Date.parse(`1970-01-01T${time?.slice(0, 5)}Z`));
  return Math.max(usualDay, ((to ?? 0) - (from ?? 0) + 24 * hour) % (24 * hour) || 0);
}

/** A clock-out was perhaps forgotten, and would now book the time at home too. */
export const isLate = (clockIn: string, workday = usualDay) => Date.now() - stringToDate(clockIn).getTime() > workday + 2 * hour;

export const todayIn = <Entry extends { day: string }>(week?: Entry[] | null) =>
  week?.find(({ day }) => day?.toUpperCase() === getSelectedDayName(getTodayDay()));

/** "18:30" reads "6:30 PM"; what is no such time stays as it is. */
function twelveHours(time: string) {
  const [, hour, rest] = /^([01]\d|2[0-3])(:[0-5]\d(?::[0-5]\d)?)$/.exec(time) ?? [];
  return hour ? `${Number(hour) % 12 || 12}${rest} ${Number(hour) < 12 ? 'AM' : 'PM'}` : time;
}

export const hoursText = (start?: string | null, end?: string | null) => (start && end ? `${twelveHours(start)} - ${twelveHours(end)}` : '-');
