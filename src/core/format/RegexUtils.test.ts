import { expect, test } from 'vitest';
import { RegexUtils } from './RegexUtils';

test.each([
  [true, ['3/5/2026', '03-31-2026', '12.30.2026', '02/29/2024', '02/29/2000', '02/29/1500', '02/29/0042 BC', '03/05/2026 14:30', '3/5/2026 9 AM', '10:30']],
  [false, ['', '13/05/2026', '04/31/2026', '02/30/2024', '02/29/2026', '02/29/1900', '03/05-2026', '03/05/26', '01/01/0000', '10/07/1582', '3/5/2026 24:00']],
])('month-first dates and times: %s', (matches, texts) => {
  expect(texts.filter((text) => RegexUtils.getDatemmddyyyyRegex().test(text) !== matches)).toEqual([]);
});
