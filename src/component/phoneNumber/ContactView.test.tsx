/*
 * Drives the phone number field and its country list as a user would, and checks what the delegate
 * was told. The props never change here, so code and number remain "+91" and "12".
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { InScreen } from '@/../suite/steps';
import { ContactView } from './ContactView';

test('it takes digits only, and answers a country that was searched for, or its own code after back', () => {
  const delegate = { onCountryCodeSelected: vi.fn(), onMobileNumberEntered: vi.fn() };
  render(<ContactView countryCode="+91" number="12" delegate={delegate} />, { wrapper: InScreen });
  // "+4412" has to arrive as "12", without its calling code, and clearing the field has to be
  // reported too.
  for (const value of ['12a', '+4412', '123', '']) fireEvent.change(screen.getByTestId('phoneNumber'), { target: { value } });
  expect(delegate.onMobileNumberEntered.mock.calls.flat()).toEqual(['12', '12', '123', '']);

  fireEvent.click(screen.getByTestId('countryCode'));
  fireEvent.change(screen.getByPlaceholderText('Search'), { target: { value: 'SING' } });
  fireEvent.click(screen.getByText('Singapore'));
  fireEvent.click(screen.getByTestId('countryCode'));
  // Finding this country shows that the earlier search was forgotten on reopening.
  expect(screen.queryByText('Afghanistan')).not.toBeNull();
  fireEvent.click(screen.getByTestId('actionsHeaderLeftButtonAction'));
  // Going back reports the code from the props, still "+91" because nothing here stored the chosen
  // "+65".
  expect(delegate.onCountryCodeSelected.mock.calls).toEqual([
    ['+65', '12'],
    ['+91', '12'],
  ]);
});
