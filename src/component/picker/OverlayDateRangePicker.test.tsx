import { fireEvent, render, screen } from '@testing-library/react';
import dayjs from 'dayjs';
import { expect, it, vi } from 'vitest';
import { OverlayDateRangePicker } from './OverlayDateRangePicker';

const dayOfMonth = (day: number) => dayjs().startOf('month').date(day);
const cell = (day: number) => screen.getByTestId(`calendarDay_${dayOfMonth(day).format('YYYY-MM-DD')}`);
const marked = () => Array.from({ length: 28 }, (_, place) => place + 1).filter((day) => cell(day).getAttribute('aria-selected') === 'true');
const range = (from: number, to: number) => [dayOfMonth(from).toDate(), dayOfMonth(to).toDate()];

it('reports a range with its second day; an earlier day starts anew, and so does the day after a range', () => {
  const onSelect = vi.fn();
  const overlay = (isVisible: boolean) => <OverlayDateRangePicker isVisible={isVisible} onSelect={onSelect} didTapOnClose={() => {}} />;
  const { rerender } = render(overlay(true));

  fireEvent.click(cell(20));
  fireEvent.click(cell(10));
  expect(onSelect).not.toHaveBeenCalled();
  fireEvent.click(cell(13));
  expect(marked()).toEqual([10, 11, 12, 13]);

  fireEvent.click(cell(5));
  expect(marked()).toEqual([5]);
  fireEvent.click(cell(5));
  expect(onSelect.mock.calls).toEqual([range(10, 13), range(5, 5)]);

  rerender(overlay(false));
  rerender(overlay(true));
  expect(marked()).toEqual([]);
});
