/*
 * Checks the arithmetic of the counters with fixed times in place of the real clock.
 */
import { expect, test } from 'vitest';
import type { JobCard } from '../data/records';
import { asCounter, elapsedMinutes, secondsOf } from './counters';

test('the counter of the status runs with the clock, unless it is paused or nothing is tracked', () => {
  const card = { status: 'IN_PROGRESS', iptime: 61, holdTime: 5, trackingHistory: [] } as JobCard;
  const hour = 3_600_000;
  // 61 stored seconds and 3600 on the clock make 3661.
  expect(asCounter(secondsOf(card, { since: 0 }, hour).inProgress)).toBe('01:01:01');
  // The pause ends the count after 2 seconds: 5 + 2 = 7.
  expect(secondsOf({ ...card, status: 'ON_HOLD' }, { since: 0, pausedAt: 2000 }, hour)).toEqual({ inProgress: 61, onHold: 7 });
  expect(secondsOf({ ...card, trackingHistory: null }, { since: 0 }, hour).inProgress).toBe(61);
});

test('half a minute is rounded down', () => {
  // 150 seconds are two and a half minutes and give 2.
  expect([30, 31, 150, 151].map(elapsedMinutes)).toEqual([0, 1, 2, 3]);
});
