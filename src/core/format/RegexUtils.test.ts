/*
 * Tries each date pattern on texts it must accept and on texts it must refuse.
 */
import { expect, test } from 'vitest';
import { RegexUtils } from './RegexUtils';

// 1500 passes as a leap year and 1900 doesn't, since the century rule changes after 1600;
// 10/07/1582 falls among the skipped days.
test.each([
  [true, ['3/5/2026', '03-31-2026', '12.30.2026', '02/29/2024', '02/29/2000', '02/29/1500', '02/29/0042 BC', '03/05/2026 14:30', '3/5/2026 9 AM', '10:30']],
  [false, ['', '13/05/2026', '04/31/2026', '02/30/2024', '02/29/2026', '02/29/1900', '03/05-2026', '03/05/26', '01/01/0000', '10/07/1582', '3/5/2026 24:00']],
])('month-first dates and times: %s', (matches, texts) => {
  // Collects the texts that were judged wrongly, so a failure names them.
  expect(texts.filter((text) => RegexUtils.getDatemmddyyyyRegex().test(text) !== matches)).toEqual([]);
});

test.each([
  ['getDateddmmyyyyRegex', ['29/02/2020', '29-02-2000', '29.02.2400', '25122021', '01  02  2021'], ['29/02/2021', '29-02-1900', '31/04/2021', '1/2/2021']],
  ['getDateyyyymmddRegex', ['2021 03 05', '2021.03.05', '2021-03/05'], ['2021-3-5']],
  ['getDateddmonyyRegex', ['5-Jan-2021', '05 Jan 2021', '31/Dec/2021'], ['5-JAN-2021', '32-Jan-2021', '0-Jan-2021']],
] as const)('%s', (name, dates, others) => {
  // Accepted texts must come back complete and in order, with none of the others.
  expect([...dates, ...others].filter((text) => RegexUtils[name]().test(text))).toEqual(dates);
});
