import { stringToDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import type { Activity } from './records';

const looks = new Map<unknown, { icon: string; colour: string }>([
  ['call', { icon: 'phone', colour: 'rgb(73,159,72)' }],
  ['meeting', { icon: 'users', colour: 'rgb(46, 121, 247)' }],
  ['task', { icon: 'trello', colour: 'orange' }],
  ['deadline', { icon: 'flag', colour: 'rgb(237,101,90)' }],
  ['email', { icon: 'mail', colour: 'rgb(195,175,151)' }],
  ['lunch', { icon: 'shopping-bag', colour: 'rgb(123,205,192)' }],
]);

/** In the order in which forms and filters offer them; filters begin with "all". */
export const activityTypes = [...looks.keys()] as string[];

export const getIcon = (type?: string | null) => looks.get(type)?.icon ?? 'supervisor-account';
export const getIconBg = (type?: string | null) => looks.get(type)?.colour ?? 'rgb(46, 121, 247)';

/** An invalid date where the activity has no start that can be read. */
export const startOf = ({ start }: Pick<Activity, 'start'>) => stringToDate(typeof start === 'number' ? start * 1000 : start);

export const getFilteredActivity = (activities: Activity[], type: string) =>
  type === 'all' ? activities : activities.filter(({ activity_type }) => activity_type === type);

export const HOUR = 3_600_000;

/** In milliseconds: up to its end; without one its whole hours, else one hour. */
export function lengthOf(activity: Pick<Activity, 'start' | 'end' | 'duration'>) {
  const length = stringToDate(activity.end).getTime() - startOf(activity).getTime();
  return length >= 0 ? length : (activity.duration ?? 1) * HOUR;
}

export const wholeHours = (length: number) => Math.trunc(length / HOUR);

export const durationOf = (hours: number) => ({ id: hours, value: strings('activity_duration', { hours }), isSelected: false });
