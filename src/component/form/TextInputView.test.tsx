/*
 * Checks how `TextInputView` turns keys and pasted text into the value it hands on, above all for
 * numbers, whose separators depend on the selected tenant's `numberFormat`. Most tests render it
 * inside `Owned`, which feeds each change back as the new value, so that errors which build up
 * from key to key come to light. The rest cover labels, errors, currency, selection and the end of
 * editing.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { TokenManager } from '@/core/session/TokenManager';
import { SelectTextInputView } from './SelectTextInputView';
import { TextInputView, type TextInputViewProps } from './TextInputView';

/**
 * `Owned` supplies `onChange` itself, so a table row can't set it.
 */
type Design = Omit<TextInputViewProps, 'onChange'>;

/**
 * Holds the text as a form would; `value` is just the start. The `output` element has the role
 * `status`, which lets a test read the value handed on apart from the text that the field shows.
 */
function Owned({ value, ...design }: Design) {
  const [text, setText] = useState(value);
  return (
    <>
      <TextInputView {...design} value={text} onChange={setText} />
      <output>{text}</output>
    </>
  );
}

const field = () => screen.getByTestId<HTMLInputElement>('textInputView');

/** A number's field shows the decimal point that the organisation writes, and hands on a point. */
function expectHeld(format: string, held: string) {
  // For 'es' a held '1033.50' must show as '1033,50', while 'us' and 'in' show it unchanged.
  // Replacing the first point is enough, as a held number has one at most.
  expect([screen.getByRole('status').textContent, field().value]).toEqual([held, format === 'es' || format === 'fr' ? held.replace('.', ',') : held]);
}

// The tenant is shared by the whole module, so a format left behind would change how the next test
// reads its separators.
afterEach(() => TokenManager.shared().setSelectedTenant(undefined));

// Without a tenant the rows expect two decimals unless they set a precision. Keys go in behind the
// starting value: 7 followed by '.255' becomes '7.25', its third decimal cut.
test.each<[string, Design, typed: string, shown: string]>([
  ['cuts decimals at the organisation’s scale', { keyboardType: 'decimal-pad' }, '12.345', '12.34'],
  ['cuts them at its own precision', { keyboardType: 'decimal-pad', decimalPrecision: 4 }, '12.34567', '12.3456'],
  ['starts with a zero for a lone point', { keyboardType: 'decimal-pad' }, '.5', '0.5'],
  ['refuses a second point', { keyboardType: 'decimal-pad' }, '1.2.3', '1.23'],
  ['drops a minus', { keyboardType: 'decimal-pad' }, '-5', '5'],
  ['keeps a leading minus where negatives are allowed, and no other', { keyboardType: 'decimal-pad', allowNegativeInput: true }, '-5-1', '-51'],
  ['goes on from a number', { keyboardType: 'decimal-pad', value: 7 }, '.255', '7.25'],
  ['takes digits only', { keyboardType: 'number-pad' }, '12a3', '123'],
  ['reads Arabic digits, with their point', { keyboardType: 'decimal-pad' }, '١٢٫٥', '12.5'],
  ['reads those of Hindi', { keyboardType: 'number-pad' }, '१०९', '109'],
  ['takes everything with an ordinary keyboard', {}, 'A-1.2.3', 'A-1.2.3'],
])('%s', async (_, design, typed, shown) => {
  render(<Owned {...design} />);
  await userEvent.type(field(), typed);
  expect(field().value).toBe(shown);
});

/** Each is typed key by key, "<" being the key that deletes, and then put in at once. */
test.each<[format: string, written: string, held: string, places?: number]>([
  ['us', '1,250', '1250'],
  ['us', '1,250,000', '1250000'],
  ['us', '1,00,000', '100000'],
  ['in', '12,34,567.89', '1234567.89'],
  ['us', '2,5', '2.5'],
  ['us', '2,50', '2.50'],
  ['us', '0,125', '0.12'],
  ['us', '1234,567', '1234.56'],
  ['us', '1.250', '1.25'],
  ['us', '1.033,50', '1033.50'],
  ['us', '1,250', '1250', 3],
  ['us', '1,0825', '1.0825', 4],
  ['es', '1.033,50', '1033.50'],
  ['es', '1.033', '1033'],
  ['es', '12.500,00', '12500.00'],
  ['es', '1.234.567,89', '1234567.89'],
  ['es', '1033,50', '1033.50'],
  ['es', '1033.50', '1033.50'],
  ['es', '1.5', '1.5'],
  ['es', '0.125', '0.12'],
  ['es', '1,250', '1.25'],
  ['es', '1,234.56', '1234.56'],
  ['es', '16.250', '16250', 6],
  ['es', '1.0825', '1.0825', 6],
  ['es', '1,250', '1.250', 3],
  ['fr', '1 033,50', '1033.50'],
  ['fr', '1.033,50', '1033.50'],
  ['fr', '1.033', '1.03'],
  ['fr', '1,250', '1.25'],
])('where amounts are written as in %s, %s is %s', async (numberFormat, written, held, decimalPrecision) => {
  // The same text can mean different numbers: at the default precision '1,250' is 1250 in 'us' but
  // 1.25 in 'es'. In 'us' a comma before three digits groups them, yet not in '0,125' or
  // '1234,567', where no group could stand before it.
  TokenManager.shared().setSelectedTenant({ numberFormat });
  render(<Owned keyboardType="decimal-pad" decimalPrecision={decimalPrecision} />);
  await userEvent.type(field(), written);
  expectHeld(numberFormat, held);
  // Text put in at once must give the same number whatever stood there before.
  for (const before of ['', '7', '9.75']) {
    // React ignores a change event that leaves the input's value as it was. For '1033,50' in 'es'
    // the field already shows just that text, so it has to hold something else first.
    fireEvent.change(field(), { target: { value: before } });
    fireEvent.change(field(), { target: { value: written } });
    expectHeld(numberFormat, held);
  }
});

test.each<[format: string, keys: string, held: string, design?: Design]>([
  ['us', '1,,5', '1.5'],
  ['us', '1,5,5', '1.55'],
  ['us', '1,2500.5', '12500.5'],
  ['us', '1,250<,5', '125.5'],
  ['us', '1,25<50', '1250'],
  ['es', '1..5', '1.5'],
  ['es', '1.033<4', '1034'],
  ['es', '1.033,50<<<,7', '1033.7'],
  ['es', '1.03<33,5', '1033.5'],
  ['es', '-1.033,5', '-1033.5', { allowNegativeInput: true }],
  ['es', '0', '1.25', { value: 1.25 }],
  ['es', '<', '1.234', { value: 1.2345, decimalPrecision: 4 }],
  ['es', '4', '1.234', { value: 1.23, decimalPrecision: 4 }],
])('where amounts are written as in %s, the keys %s make %s', async (numberFormat, keys, held, design) => {
  // These rows fix what a separator means while the number is still being written. '1,25<50'
  // passes through '1,2' and ends as 1250, so the comma may turn from decimal to grouping. In
  // '1,250<,5' the deletion leaves 125, and the second comma makes it 125.5.
  TokenManager.shared().setSelectedTenant({ numberFormat });
  render(<Owned keyboardType="decimal-pad" {...design} />);
  // user-event reads `{Backspace}` as the key; a bare '<' would be typed as a character.
  await userEvent.type(field(), keys.replaceAll('<', '{Backspace}'));
  expectHeld(numberFormat, held);
});

test('a comma that shows for the decimal point stays one when the digits around it change', () => {
  TokenManager.shared().setSelectedTenant({ numberFormat: 'es' });
  render(<Owned keyboardType="decimal-pad" value={9.75} placeholder="0.00" />);
  for (const [change, held] of [
    ['19,75', '19.75'],
    ['119,75', '119.75'],
    ['119,7', '119.7'],
    ['19,7', '19.7'],
    ['197', '197'],
  ] as const) {
    // Each change goes on from the one before, so the order counts. In the last step the comma
    // itself is deleted, which joins 19,7 to 197.
    fireEvent.change(field(), { target: { value: change } });
    expectHeld('es', held);
  }
  // The placeholder follows the tenant's decimal separator too.
  expect(field().placeholder).toBe('0,00');
});

test.each(['5.555', '5,555'])('a number that was begun before the organisation wrote its numbers otherwise goes on as %s', async (change) => {
  TokenManager.shared().setSelectedTenant({ numberFormat: 'us' });
  render(<Owned keyboardType="decimal-pad" decimalPrecision={3} />);
  // Three decimals are allowed here, since the fourth 5 would otherwise be cut and the test could
  // not tell the readings apart.
  await userEvent.type(field(), '5.55');
  TokenManager.shared().setSelectedTenant({ numberFormat: 'es' });
  // On its own, a point before three digits groups them in 'es', as '1.033' does above. Here the
  // text continues 5.55, so it must become 5.555 and not 5555.
  fireEvent.change(field(), { target: { value: change } });
  expectHeld('es', '5.555');
});

test('a required field keeps its name in view, and an error only shows while there is one', () => {
  const { rerender } = render(<TextInputView required placeholder="Name" value="" error="Enter a name" onChange={() => {}} />);
  // While the field is empty the placeholder carries the name and its star, and no label repeats
  // it.
  expect(field().placeholder).toBe('Name*');
  expect(screen.queryByText('Name')).toBeNull();
  expect(screen.getByTestId('textInputViewError').textContent).toBe('Enter a name');

  rerender(<TextInputView required placeholder="Name" value="A" onChange={() => {}} />);
  // The query compares an element's own text, without that of its children. Finding 'Name' with
  // the content 'Name*' therefore means that the star sits in a nested element.
  expect(screen.getByText('Name').textContent).toBe('Name*');
  expect(screen.queryByTestId('textInputViewError')).toBeNull();
});

test('an amount shows its own currency, else that of the organisation', () => {
  // `as never` switches off the type check for this argument.
  TokenManager.shared().setSelectedTenant({ currency: 'GBP' } as never);
  const { rerender } = render(<SelectTextInputView label="Price" enableCurrency currencyCode="INR" onChange={() => {}} />);
  expect(screen.getByText('INR')).toBeTruthy();
  rerender(<SelectTextInputView label="Price" enableCurrency onChange={() => {}} />);
  expect(screen.getByText('GBP')).toBeTruthy();
});

test('the last decimal can be taken away again', () => {
  render(<Owned keyboardType="decimal-pad" value="0.5" />);
  // The point has to stay although no digit follows it, or deleting key by key would jump.
  fireEvent.change(field(), { target: { value: '0.' } });
  expect(field().value).toBe('0.');
  fireEvent.change(field(), { target: { value: '' } });
  expect(field().value).toBe('');
});

test('a tap into an amount that reads zero selects it, so that the next key begins a number', async () => {
  render(<Owned keyboardType="decimal-pad" value="0.00" />);
  await userEvent.click(field());
  // The selection may come after the click has been handled, hence the wait. A caret behind the
  // text would give 4.
  await waitFor(() => expect(field().selectionStart).toBe(0));
  // Without the selection these keys would land behind '0.00' as surplus decimals.
  await userEvent.keyboard('15');
  expect(field().value).toBe('15');
});

test('the end of editing is told with the text, as on phones', async () => {
  const ended = vi.fn();
  // The handler gets an event in React Native's shape, with the text under `nativeEvent`, in the
  // browser as well.
  render(<Owned onEndEditing={({ nativeEvent }) => ended(nativeEvent.text)} />);
  await userEvent.type(field(), '12');
  // Tab takes the focus away, which ends the editing; the handler must be called just once.
  await userEvent.tab();
  expect(ended.mock.calls).toEqual([['12']]);
});
