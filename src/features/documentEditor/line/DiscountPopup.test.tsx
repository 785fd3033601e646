/*
 * Tries the entry of a discount on one line, from the steps of a table to what the two callbacks
 * get. The line holds 450 after a discount of 50, so a flat amount may reach 500. Popup and alert
 * host are rendered side by side, as the refusal appears in the host and not in the popup.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { strings } from '@/core/localisation/strings';
import { AlertHost, closeAlerts } from '@/platform/alert.web';
import { DiscountPopup } from './DiscountPopup';

afterEach(() => act(closeAlerts));

const line = { subTotal: 450, totalDiscount: 50, discount: 10, discountInPercent: true };

test.each([
  [['100'], { discount: 100, discountInPercent: true }],
  [['100.5'], undefined],
  [['0'], { discount: 0, discountInPercent: true }],
  [['switch', '500'], { discount: 500, discountInPercent: false }],
  [['Flat amount', '500'], { discount: 500, discountInPercent: false }],
  [['switch', '500.01'], undefined],
  [['switch', '150', 'switch'], undefined],
])('a line of 500 less 10%% after %j has %j', (steps, discount) => {
  const [onDoneClicked, onPickerClosed] = [vi.fn(), vi.fn()];
  render(<DiscountPopup visibility documentItem={line} {...{ onDoneClicked, onPickerClosed }} />);
  render(<AlertHost />);
  for (const value of steps) {
    if (value === 'switch') fireEvent.click(screen.getByRole('switch', { hidden: true }));
    else if (value === 'Flat amount') fireEvent.click(screen.getByText(value));
    else fireEvent.change(screen.getByTestId('textInputViewDiscount'), { target: { value } });
  }
  // The whole expected object is tested here, not its number, so the row with a discount of 0
  // counts as accepted. A refused entry leaves the field empty, so "Done" then calls
  // onPickerClosed.
  expect(!!screen.queryByText(strings('msg_discount_error'))).toBe(!discount);
  fireEvent.click(screen.getByTestId('doneButtonTouchable'));
  expect(onDoneClicked.mock.calls).toEqual(discount ? [[{ ...line, ...discount }]] : []);
  expect(onPickerClosed).toHaveBeenCalledTimes(discount ? 0 : 1);
});
