/*
 * Checks that a form begun in one time zone and saved in another sends the day on which it was
 * begun. The clock stands at 20:00 UTC while the zone moves from offset 0 to 5.5, where it is
 * already 01:30 on the next day.
 */
import { act, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import type { DemoPersonName } from '@/../suite/demo/demo';
import { requestsEnd } from '@/../suite/openRequests';
import { opener, returnsTo, rightButton, tapAgain } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { flyTo } from '@/../suite/timeZone';
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import type { RouteParams } from '@/core/navigation/routes';
import { type NewRecord, newRecordScreens, newRecords } from './newRecords.test.steps';

const { suite } = useSuite();
const open = await opener(newRecordScreens);

// Begun in London at 20:00, and saved in Kochi, where it is tomorrow.
test.each(['deal', 'journal entry', 'fund transfer', 'expense'])('%s: the form keeps its day', async (name) => {
  const { as = 'india', form, params, fill, sends } = newRecords[name] as NewRecord;
  const now = new Date(new Date().setUTCHours(20, 0, 0, 0));
  // Only `Date` is faked; real timers keep running, as `waitFor` and the requests need them.
  vi.useFakeTimers({ toFake: ['Date'], now });
  flyTo(0);
  // Must be taken before the second flight, while the zone still gives the day of departure.
  const today = getDateInYYYYMMDDFormat(now);
  await signIn(suite, as as DemoPersonName);
  open(form, params as RouteParams<typeof form>);
  await returnsTo(form);
  // Lets the opening requests finish before the form is filled in.
  await act(() => requestsEnd());
  await fill();
  flyTo(5.5);
  await tapAgain(rightButton);
  const { documentDate, jeDate, closing_date } = await waitFor(() => {
    const [sent] = suite.sent(sends);
    expect(sent).toBeDefined();
    return sent?.body as Record<string, string>;
  });
  // The forms name their date differently, so the first one present is used. It is formatted in
  // the zone of arrival, where a day that had shifted would show.
  expect(getDateInYYYYMMDDFormat(documentDate ?? jeDate ?? closing_date)).toBe(today);
});
