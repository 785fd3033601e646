import { strings } from '@/core/localisation/strings';

/** "1 day", "2.5 days". */
export const daysText = (days: number | string) => (Number(days) === 1 ? strings('leave_day') : strings('leave_days', { count: days }));
