/*
 * Taps days in the overlay's calendar and checks which ones are marked and which ranges are
 * reported. Days are found by their date in the test identifiers, so the tests run in whatever
 * month it is.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import dayjs from 'dayjs';
import { expect, it, vi } from 'vitest';
import { asDay } from '@/core/format/dates';
import { OverlayDateRangePicker } from './OverlayDateRangePicker';

const dayOfMonth = (day: number) => dayjs().startOf('month').date(day);
const cell = (day: number) => screen.getByTestId(`calendarDay_${dayOfMonth(day).format('YYYY-MM-DD')}`);
/**
 * Stops at 28, the last day that every month has.
 */
const marked = () => Array.from({ length: 28 }, (_, place) => place + 1).filter((day) => cell(day).getAttribute('aria-selected') === 'true');
const range = (from: number, to: number) => [from, to].map((day) => asDay(dayOfMonth(day).toDate()));

it('reports a range with its second day; an earlier day starts anew, and so does the day after a range', () => {
  const onSelect = vi.fn();
  const overlay = (isVisible: boolean) => <OverlayDateRangePicker isVisible={isVisible} onSelect={onSelect} didTapOnClose={() => {}} />;
  const { rerender } = render(overlay(true));

  fireEvent.click(cell(20));
  // Earlier than 20, so it replaces the start instead of ending a range.
  fireEvent.click(cell(10));
  expect(onSelect).not.toHaveBeenCalled();
  fireEvent.click(cell(13));
  expect(marked()).toEqual([10, 11, 12, 13]);

  // The range 10 to 13 is complete, so this tap begins another; the same day again makes a range
  // of one day.
  fireEvent.click(cell(5));
  expect(marked()).toEqual([5]);
  fireEvent.click(cell(5));
  expect(onSelect.mock.calls).toEqual([range(10, 13), range(5, 5)]);

  // Without `chosen`, an overlay that was hidden comes back unmarked.
  rerender(overlay(false));
  rerender(overlay(true));
  expect(marked()).toEqual([]);
});

it('opens at the days that are chosen already, and the next tap starts anew', () => {
  // Three months ahead, so the cells exist only if the calendar opens at the chosen month, not
  // today's.
  const from = dayjs().add(3, 'month').date(18);
  const day = (number: number) => screen.getByTestId(`calendarDay_${from.date(number).format('YYYY-MM-DD')}`);
  const isMarked = (number: number) => day(number).getAttribute('aria-selected') === 'true';
  render(<OverlayDateRangePicker isVisible chosen={{ from: from.toDate(), to: from.date(19).toDate() }} onSelect={() => {}} didTapOnClose={() => {}} />);
  expect([17, 18, 19, 20].map(isMarked)).toEqual([false, true, true, false]);
  // Though later than 18, it doesn't stretch the finished range.
  fireEvent.click(day(20));
  expect([18, 19, 20].map(isMarked)).toEqual([false, false, true]);
});
