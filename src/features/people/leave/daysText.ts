import { strings } from '@/core/localisation/strings';

/** "1 day", "2.5 days". */
export const daysText = (days: number | string) => `${days} ${strings(Number(days) === 1 ? 'leave_day' : 'days')}`;
