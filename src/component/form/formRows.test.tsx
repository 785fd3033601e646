/*
 * Checks how form rows answer taps and typing: which handler a tap reaches, how a switch keeps to
 * its owner's value, what a date picker confirms and what a typed quantity becomes. Handlers are
 * mocks whose calls are looked at, except in the last test, where a small owner holds the quantity
 * in state and the number format comes from the shared `TokenManager`.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { DatePicker } from '@/component/picker/DatePicker';
import { asDay } from '@/core/format/dates';
import { TokenManager } from '@/core/session/TokenManager';
import { getValidDecimalInputValues } from './getValidDecimalInputValues';
import { QuantityStepper } from './QuantityStepper';
import { SelectTextView } from './SelectTextView';
import { SingleTextSwitchView } from './SingleTextSwitchView';

test('a row opens its choice wherever it is tapped, except on the cross that takes its value back', () => {
  const open = vi.fn();
  const clear = vi.fn();
  // Zero counts as a value here: it is shown as "0" and has its cross.
  const { rerender } = render(<SelectTextView label="Terms" value={0} onClick={open} onClear={clear} />);
  expect(screen.getByTestId('selectTextValueText').textContent).toBe('0');
  fireEvent.click(screen.getByTestId('selectTextClear'));
  expect([open, clear].map((handler) => handler.mock.calls.length)).toEqual([0, 1]);

  rerender(<SelectTextView label="Terms" onClick={open} />);
  fireEvent.click(screen.getByTestId('selectTextAction'));
  expect(open).toHaveBeenCalledTimes(1);

  // The count of calls runs on from the step before, so a tap on the disabled row must leave it at
  // 1.
  rerender(<SelectTextView label="Terms" onClick={open} disabled />);
  fireEvent.click(screen.getByTestId('selectTextAction'));
  expect(open).toHaveBeenCalledTimes(1);
});

test('a switch that its owner does not accept goes back', () => {
  const change = vi.fn();
  // Makes a new element at each call, since React may skip a render that is given the same element
  // again.
  const row = () => <SingleTextSwitchView text="Track stock" isSwitched={false} onValueChange={change} />;
  const { rerender } = render(row());
  const toggle = screen.getByRole<HTMLInputElement>('switch');
  fireEvent.click(toggle);
  expect(change).toHaveBeenCalledWith(true);
  expect(toggle.checked).toBe(true);
  rerender(row());
  expect(toggle.checked).toBe(false);
});

// The picker starts on 31 January at 23:30. Were only its month set to February, the day would run
// over to 2 March, so day and month have to change together; a new time must leave the 31st alone.
test.each([
  ['date', '2024-02-29', asDay(new Date(2024, 1, 29))],
  ['time', '08:05', new Date(2024, 0, 31, 8, 5)],
] as const)('a chosen %s changes nothing else', (mode, typed, chosen) => {
  const confirm = vi.fn();
  render(<DatePicker mode={mode} date={new Date(2024, 0, 31, 23, 30)} onConfirm={confirm} onCancel={() => {}} />);
  fireEvent.change(screen.getByTestId(`${mode}PickerInput`), { target: { value: typed } });
  fireEvent.click(screen.getByTestId('datePickerConfirm'));
  expect(confirm).toHaveBeenCalledWith(chosen);
});

test('a day out of bounds can’t be confirmed', () => {
  const confirm = vi.fn();
  render(<DatePicker date={new Date(2024, 0, 31)} maxDate={new Date(2024, 11, 31)} onConfirm={confirm} onCancel={() => {}} />);
  // An emptied input is no day either, so it is refused like the day after `maxDate`.
  for (const typed of ['2025-01-01', '']) {
    fireEvent.change(screen.getByTestId('datePickerInput'), { target: { value: typed } });
    fireEvent.click(screen.getByTestId('datePickerConfirm'));
  }
  expect(confirm).not.toHaveBeenCalled();
});

// A first comma is open to both readings until more follows: "12,5" ends as a decimal, "1,250" as
// a thousand. A leading zero can't begin a group, so "0,125" is a decimal and is cut to two
// places.
test.each([
  ['12,5', '12.5'],
  ['1,250', '1250'],
  ['1,00,000', '100000'],
  ['0,125', '0.12'],
  ['1.250,5', '1250,5', 'es'],
])('%s, typed into a quantity box, is %s as in every other field', async (keys, quantity, numberFormat = 'us') => {
  TokenManager.shared().setSelectedTenant({ numberFormat });
  // The tenant is shared by all tests, so its format must not outlast this one.
  onTestFinished(() => TokenManager.shared().setSelectedTenant(undefined));
  function Box() {
    const [value, change] = useState('');
    return <QuantityStepper value={value} clean={(typed) => getValidDecimalInputValues(typed, 'decimal-pad', value)} onChange={change} />;
  }
  render(<Box />);
  // Keys arrive one by one, so each text on the way is cleaned against the value before it.
  await userEvent.type(screen.getByTestId('quantity'), keys);
  expect(screen.getByTestId<HTMLInputElement>('quantity').value).toBe(quantity);
});
