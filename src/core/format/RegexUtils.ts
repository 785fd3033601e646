const oneOf = (...patterns: string[]) => `(?:${patterns.join('|')})`;

const separator = '[-./]';
const joined = (...parts: string[]) => parts.map((part) => oneOf(part)).join(separator);

const upTo28 = String.raw`0?[1-9]|1\d|2[0-8]`;
const year = String.raw`(?!0000)\d{4}|00(?:0[1-9]|[1-3]\d|4[0-5]) BC`;
const leapYear = oneOf(
  String.raw`(?!0004)\d\d(?:0[48]|[2468][048]|[13579][26])`,
  // Up to 1600 every century began with a leap year.
  '(?:0[1-9]|1[0-6]|[2468][048]|[3579][26])00',
  '00(?:09|12|15|18|21|24|27|30|33|36|39|42) BC',
);

const monthFirst = oneOf(
  joined('0?[1-9]|1[0-2]', upTo28, year),
  joined('0?[13-9]|1[0-2]', '29|30', year),
  joined('0?[13578]|1[02]', '31', year),
  joined('0?2', '29', leapYear),
);
/** The days that were left out when the Gregorian calendar came. */
const skipped = oneOf(joined('10', '0?[5-9]|1[0-4]', '1582'), joined('0?9', '0?[3-9]|1[0-3]', '1752'));
const sameSeparators = String.raw`(?=\d+(${separator})\d+\1)`;

const time = oneOf(String.raw`(?:0?[1-9]|1[0-2])(?::[0-5]\d){0,2} [aApP][mM]`, String.raw`(?:[01]\d|2[0-3])(?::[0-5]\d){1,2}`);

const looseSeparator = oneOf(separator, String.raw`\s+`);
const loosely = (between: string, ...parts: string[]) => parts.map((part) => oneOf(part)).join(between);
const dayFirstOf = (...parts: string[]) => loosely(`${looseSeparator}?`, ...parts);
const dayFirst = oneOf(
  dayFirstOf(String.raw`0[1-9]|1\d|2[0-8]`, '0[1-9]|1[0-2]', String.raw`\d{4}`),
  dayFirstOf('29|30', '0[13-9]|1[0-2]', String.raw`\d{4}`),
  dayFirstOf('31', '0[13578]|1[02]', String.raw`\d{4}`),
  dayFirstOf('29', '02', String.raw`\d\d(?:0[48]|[2468][048]|[13579][26])|(?:0\d|1[0-6]|[2468][048]|[3579][26])00`),
);
const yearFirst = loosely(looseSeparator, String.raw`\d{4}`, String.raw`\d\d`, String.raw`\d\d`);
const withMonthName = loosely(looseSeparator, String.raw`0?[1-9]|[12]\d|3[01]`, 'Jan|Feb|Mar|Apr|May|Jun|Jul|Aug|Sep|Oct|Nov|Dec', String.raw`\d{4}`);

export const RegexUtils = {
  getWhiteSpacesRegex: () => /^\s*$/,
  /** A day-first date that exists, with two digits for day and month; the separators may be left out. */
  getDateddmmyyyyRegex: () => new RegExp(`^${dayFirst}$`),
  /** Whether the day exists is not looked at. */
  getDateyyyymmddRegex: () => new RegExp(`^${yearFirst}$`),
  getDateddmonyyRegex: () => new RegExp(`^${withMonthName}$`),
  /** A month-first date that exists, a time, or both with a space between them. */
  getDatemmddyyyyRegex: () => new RegExp(`^${oneOf(`${sameSeparators}(?!${skipped})${monthFirst}(?: ${time})?`, time)}$`),
};
