/** A day of this machine's calendar as "YYYY-MM-DD": today, or so many days before it. */
export function daysAgo(days = 0) {
  const date = new Date();
  date.setDate(date.getDate() - days);
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()].map((part) => String(part).padStart(2, '0')).join('-');
}

export const today = () => daysAgo(0);

/** Today where the clocks show a time such as "UTC+04:00". */
export function todayAt(timezone: unknown) {
  const [, sign, hours, minutes] = /^UTC([+-])(\d\d):(\d\d)$/.exec(String(timezone)) ?? [];
  const ahead = Number(`${sign}1`) * (Number(hours) * 60 + Number(minutes));
  return ahead ? new Date(Date.now() + ahead * 60_000).toISOString().slice(0, 10) : today();
}

/** "DD-MM-YYYY" of a day written "YYYY-MM-DD", and back. */
export const turned = (day: string) => day.split('-').reverse().join('-');
