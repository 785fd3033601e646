import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { TokenManager } from '@/core/session/TokenManager';
import { SelectTextInputView } from './SelectTextInputView';
import { TextInputView, type TextInputViewProps } from './TextInputView';

type Design = Omit<TextInputViewProps, 'onChange'>;

function Owned({ value, ...design }: Design) {
  const [text, setText] = useState(value);
  return <TextInputView {...design} value={text} onChange={setText} />;
}

const field = () => screen.getByTestId<HTMLInputElement>('textInputView');

afterEach(() => TokenManager.shared().setSelectedTenant(undefined));

test.each<[string, Design, typed: string, shown: string]>([
  ['cuts decimals at the organisation’s scale', { keyboardType: 'decimal-pad' }, '12.345', '12.34'],
  ['cuts them at its own precision', { keyboardType: 'decimal-pad', decimalPrecision: 4 }, '12.34567', '12.3456'],
  ['starts with a zero for a lone point', { keyboardType: 'decimal-pad' }, '.5', '0.5'],
  ['refuses a second point', { keyboardType: 'decimal-pad' }, '1.2.3', '1.23'],
  ['drops a minus', { keyboardType: 'decimal-pad' }, '-5', '5'],
  ['keeps a leading minus where negatives are allowed, and no other', { keyboardType: 'decimal-pad', allowNegativeInput: true }, '-5-1', '-51'],
  ['goes on from a number', { keyboardType: 'decimal-pad', value: 7 }, '.255', '7.25'],
  ['takes digits only', { keyboardType: 'number-pad' }, '12a3', '123'],
  ['takes everything with an ordinary keyboard', {}, 'A-1.2.3', 'A-1.2.3'],
])('%s', async (_, design, typed, shown) => {
  render(<Owned {...design} />);
  await userEvent.type(field(), typed);
  expect(field().value).toBe(shown);
});

test.each([
  ['1,250', '1250'],
  ['1,250,000', '1250000'],
  ['1,00,000', '100000'],
  ['12,34,567.89', '1234567.89'],
  ['2,5', '2.5'],
  ['2,50', '2.50'],
  ['0,125', '0.12'],
  ['1234,567', '1234.56'],
  ['1.250', '1.25'],
  ['1,,5', '1.5'],
  ['1,250{Backspace},5', '125.5'],
  ['1,25{Backspace}50', '1250'],
  ['1,250', '1.250', { decimalPrecision: 3 }],
  ['1,250', '1.25', {}, 'es'],
])('where commas group digits, a typed %s is %s', async (typed, text, design = {}, numberFormat = 'us') => {
  TokenManager.shared().setSelectedTenant({ numberFormat });
  render(<Owned keyboardType="decimal-pad" {...design} />);
  await userEvent.type(field(), typed);
  expect(field().value).toBe(text);
});

test('a required field keeps its name in view, and an error only shows while there is one', () => {
  const { rerender } = render(<TextInputView required placeholder="Name" value="" error="Enter a name" onChange={() => {}} />);
  expect(field().placeholder).toBe('Name*');
  expect(screen.queryByText('Name')).toBeNull();
  expect(screen.getByTestId('textInputViewError').textContent).toBe('Enter a name');

  rerender(<TextInputView required placeholder="Name" value="A" onChange={() => {}} />);
  expect(screen.getByText('Name').textContent).toBe('Name*');
  expect(screen.queryByTestId('textInputViewError')).toBeNull();
});

test('an amount shows its own currency, else that of the organisation', () => {
  TokenManager.shared().setSelectedTenant({ currency: 'GBP' } as never);
  const { rerender } = render(<SelectTextInputView label="Price" enableCurrency currencyCode="INR" onChange={() => {}} />);
  expect(screen.getByText('INR')).toBeTruthy();
  rerender(<SelectTextInputView label="Price" enableCurrency onChange={() => {}} />);
  expect(screen.getByText('GBP')).toBeTruthy();
});

test('the last decimal can be taken away again', () => {
  render(<Owned keyboardType="decimal-pad" value="0.5" />);
  fireEvent.change(field(), { target: { value: '0.' } });
  expect(field().value).toBe('0.');
  fireEvent.change(field(), { target: { value: '' } });
  expect(field().value).toBe('');
});

test('a tap into an amount that reads zero selects it, so that the next key begins a number', async () => {
  render(<Owned keyboardType="decimal-pad" value="0.00" />);
  await userEvent.click(field());
  await waitFor(() => expect(field().selectionStart).toBe(0));
  await userEvent.keyboard('15');
  expect(field().value).toBe('15');
});

test('the end of editing is told with the text, as on phones', async () => {
  const ended = vi.fn();
  render(<Owned onEndEditing={({ nativeEvent }) => ended(nativeEvent.text)} />);
  await userEvent.type(field(), '12');
  await userEvent.tab();
  expect(ended.mock.calls).toEqual([['12']]);
});
