/*
 * Drives the popup through its test IDs and checks when the two callbacks run, what they receive
 * and what a new showing resets. The callbacks are mocks shared by the tests, so earlier calls
 * have to be reckoned with.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { TextInputPopup, type TextInputPopupProps } from './TextInputPopup';

const onPositiveBtnClicked = vi.fn();
const onNegativeBtnClicked = vi.fn();
const popup = (more: Partial<TextInputPopupProps> = {}) => (
  <TextInputPopup
    visibility
    title="Name of the folder"
    input="Taxes"
    isSingleLine
    emptyErrorMessage="Enter a name"
    positiveButtonText="Continue"
    onNegativeBtnClicked={onNegativeBtnClicked}
    onPositiveBtnClicked={onPositiveBtnClicked}
    testID="Folder"
    {...more}
  />
);
const field = () => screen.getByTestId<HTMLInputElement>('textInputViewFolder');
const type = (text: string) => fireEvent.change(field(), { target: { value: text } });
const press = (button: string) => fireEvent.click(screen.getByTestId(`Folder${button}Button`));
/**
 * Undefined when no error is drawn.
 */
const error = () => screen.queryByTestId('textInputErrorViewFolder')?.textContent;

it('refuses blanks until something is typed, answers the text as typed, and starts afresh each time', () => {
  const { rerender } = render(popup());
  type('  ');
  press('positive');
  expect(error()).toBe('Enter a name');
  type(' Sales ');
  expect(error()).toBeUndefined();
  press('positive');
  expect(onPositiveBtnClicked.mock.calls).toEqual([[' Sales ']]);

  // Leaves an emptied field and an error behind, so that the hiding and showing below has
  // something to reset.
  type('');
  press('positive');
  rerender(popup({ visibility: false }));
  rerender(popup());
  expect([field().value, error()]).toEqual(['Taxes', undefined]);
});

it('takes no taps while a request runs', () => {
  render(popup({ clickDisabled: true }));
  // The first test has called this mock; it never pressed the negative button, so the other needs
  // no clearing.
  onPositiveBtnClicked.mockClear();
  press('positive');
  press('negative');
  fireEvent.click(screen.getByTestId('textInputPopupView'));
  expect([onPositiveBtnClicked, onNegativeBtnClicked].flatMap(({ mock }) => mock.calls)).toEqual([]);
});

it('shows a password in the same field that hides it', () => {
  // Takes back isSingleLine, so that secureTextEntry alone has to make this a field of one line.
  render(popup({ secureTextEntry: true, isSingleLine: undefined }));
  const hidden = field();
  fireEvent.click(screen.getByTestId('eye-slash'));
  // Compares the element itself: a field that was replaced would lose its focus and cursor.
  expect(field()).toBe(hidden);
  expect(hidden.type).not.toBe('password');
});
