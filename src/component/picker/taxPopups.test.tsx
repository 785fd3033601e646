/*
 * Checks the two steps of choosing a tax: the list, which tells ordinary taxes from the row for a
 * custom one, and the form in which a custom tax is typed. Mock handlers record what each hands
 * over.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { CustomTaxInputView } from '@/component/sheet/CustomTaxInputView';
import { TaxListPopup } from './TaxListPopup';

const tap = (testID: string) => fireEvent.click(screen.getByTestId(testID));

test('only the row with neither code asks for a custom tax', () => {
  // The second row has a `code` but no `taxCode` and must still count as a tax; only the third has
  // neither.
  const rows = [
    { code: 'T1', taxCode: 'VAT', name: 'VAT', percent: 20 },
    { code: 'T2', taxCode: null, name: 'Own', percent: 3 },
    { taxCode: null, name: 'Custom' },
  ];
  const [onTaxSelected, onCustomTaxClick] = [vi.fn(), vi.fn()];
  render(<TaxListPopup visibility dataSource={rows} onPickerClosed={() => {}} {...{ onTaxSelected, onCustomTaxClick }} />);
  for (const { name } of rows) tap(`taxListItem${name}`);
  expect(onTaxSelected.mock.calls).toEqual([[rows[0]], [rows[1]]]);
  expect(onCustomTaxClick).toHaveBeenCalledOnce();
});

test('a custom tax is handed over as typed, and the next one starts empty', () => {
  const onAddTaxClicked = vi.fn();
  const form = (visibility: boolean) => <CustomTaxInputView visibility={visibility} onAddTaxClicked={onAddTaxClicked} onCancelTaxClicked={() => {}} />;
  const { rerender } = render(form(true));
  fireEvent.change(screen.getByTestId('textInputViewCustomTaxName'), { target: { value: 'Levy' } });
  fireEvent.change(screen.getByTestId('textInputViewCustomTaxRate'), { target: { value: '2.5' } });
  tap('customTaxAddTaxAction');
  // Hiding and showing the form again must clear it. The second tap therefore reports an empty
  // object, while the first reported the rate as the text `2.5`, not as a number.
  rerender(form(false));
  rerender(form(true));
  tap('customTaxAddTaxAction');
  expect(onAddTaxClicked.mock.calls).toEqual([[{ name: 'Levy', percent: '2.5' }], [{}]]);
});
