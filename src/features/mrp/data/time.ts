/**
 * Converts durations between minutes and other units through one table of ratios, and lists the
 * units as label and value pairs.
 */
export const TIME_TYPES_CONSTANT = { SECONDS: 'seconds', MINUTES: 'minutes', HOURS: 'hours', DAYS: 'days' } as const;
export const TIME_TYPES = Object.entries(TIME_TYPES_CONSTANT).map(([label, value]) => ({ label, value }));

/** So many of the unit are so many minutes. */
const ratios: Record<string, { units: number; minutes: number } | undefined> = {
  seconds: { units: 60, minutes: 1 },
  minutes: { units: 1, minutes: 1 },
  hours: { units: 1, minutes: 60 },
  days: { units: 1, minutes: 1440 },
};

export const calculateMinutesInHours = (minutes: number) => minutes / 60;

/**
 * 90 seconds give 90 * 1 / 60 = 1.5; an unknown unit gives undefined.
 */
export function calculateTimeInMinutes(value: number, unit: string) {
  const ratio = ratios[unit];
  return ratio && (value * ratio.minutes) / ratio.units;
}

/**
 * 2880 minutes in days give 2880 * 1 / 1440 = 2; an unknown unit gives 0 here, not undefined.
 */
export function convertMinutesInFormat(minutes: number, unit: string) {
  const ratio = ratios[unit];
  return ratio ? (minutes * ratio.units) / ratio.minutes : 0;
}
