/*
 * Checks the text of the countdown at the start, after one second and past zero, with fake timers
 * in place of real waiting.
 */
import { act, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { CountDownTimer } from './CountDownTimer';

afterEach(() => void vi.useRealTimers());

test.each([
  [{ hours: 1, minutes: 0, seconds: 0 }, '01:00:00', '00:59:59'],
  [undefined, '00:00:60', '00:00:59'],
  [{ hours: 0, minutes: 2, seconds: 0 }, '00:02:00', '00:01:59'],
  [{ hours: 0, minutes: 0, seconds: 0 }, '00:00:00', '00:00:00'],
])('%j starts at %s and goes on with %s', (start, first, next) => {
  // Comes before render, since the component sets its first timeout as it mounts and that one must
  // already be fake.
  vi.useFakeTimers();
  render(<CountDownTimer hoursMinSecs={start} />);
  const shown = () => screen.getByTestId('countDownTimer').textContent;
  expect(shown()).toBe(first);
  act(() => void vi.advanceTimersByTime(1000));
  expect(shown()).toBe(next);
});

test('after zero it starts again', () => {
  vi.useFakeTimers();
  render(<CountDownTimer hoursMinSecs={{ seconds: 1 }} />);
  // One second at a time, so that each tick renders and sets the next timeout before the clock
  // moves on.
  for (const expected of ['00:00:00', '00:00:01']) {
    act(() => void vi.advanceTimersByTime(1000));
    expect(screen.getByTestId('countDownTimer').textContent).toBe(expected);
  }
});
