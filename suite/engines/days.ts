/** A day of this machine's calendar as "YYYY-MM-DD": today, or so many days before it. */
export function daysAgo(days = 0) {
  const date = new Date();
  date.setDate(date.getDate() - days);
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()].map((part) => String(part).padStart(2, '0')).join('-');
}

export const today = () => daysAgo(0);

/** "DD-MM-YYYY" of a day written "YYYY-MM-DD", and back. */
export const turned = (day: string) => day.split('-').reverse().join('-');
