/*
 * Drives the custom fields of a form against a suite that answers their requests, and checks what
 * the form is told. `draw` signs in and renders the component with spies; the helpers then act on
 * it by test IDs, which contain the field codes. The definitions arrive asynchronously, so a test
 * either waits for them with `loaded` or holds or fails the request before rendering, to see how
 * the form behaves without them. The last test draws saved values only, with no form.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { useEffect } from 'react';
import { describe, expect, test, vi } from 'vitest';
import { addCustomField } from '@/../suite/engines/customFields';
import { signIn, useSuite } from '@/../suite/testing';
import { type Form, useForm } from '@/component/form/useForm';
import { TokenManager } from '@/core/session/TokenManager';
import { CustomFieldIntegrationComponent, type CustomFieldIntegrationProps } from './CustomFieldIntegrationComponent';
import { CustomFieldShowComponentList } from './CustomFieldShowComponentList';
import { customFieldsOf } from './customFieldsOf';
import type { CustomFieldInput } from './data/records';

const { suite } = useSuite();

/**
 * Frozen, so that code which writes into a given record throws instead of changing it unnoticed.
 */
const saved = (code: string, value: string, label = code): CustomFieldInput => Object.freeze({ code, label, value, module: 'CONTACT' });
const tap = (testID: string) => fireEvent.click(screen.getByTestId(testID));
/**
 * Replaces the whole text in one change, not key by key.
 */
const type = (code: string, value: string) => fireEvent.change(screen.getByTestId(`textInputView${code}`), { target: { value } });
/**
 * `getAllByTestId` throws where it finds nothing, so this also proves that the options are open.
 */
const offered = () => screen.getAllByTestId(/^bottomActionsItemAction_/).map((row) => row.textContent);

/**
 * Signs in before it renders, as the component sends its request once it is drawn. `props`
 * override the defaults.
 */
async function draw(props: Partial<CustomFieldIntegrationProps> = {}) {
  await signIn(suite, 'unitedKingdom');
  const [onDataChanged, mainList] = [vi.fn<(list: CustomFieldInput[]) => void>(), vi.fn()];
  // `more` comes last, so that a later drawing can replace the list and keep all other props.
  const fields = (more?: typeof props) => {
    const all = { moduleName: 'CONTACT', appName: 'ERP', onDataChanged, mainList, ...props, ...more } as CustomFieldIntegrationProps;
    return <CustomFieldIntegrationComponent {...all} />;
  };
  const { rerender } = render(fields());
  return {
    onDataChanged,
    // Draws the same mounted component again with another list, so its state and the loaded
    // definitions survive.
    give: (inputList: CustomFieldInput[]) => rerender(fields({ inputList })),
    // A call of `mainList` is taken as the sign that the definitions are in. The empty `act` lets
    // the updates that follow from it settle.
    loaded: async () => {
      await waitFor(() => expect(mainList).toHaveBeenCalled());
      await act(async () => {});
    },
    // The last reported list as values by code, or an empty object if nothing was reported. The
    // order of the fields is lost here, so it has to be checked on the list itself.
    values: () => Object.fromEntries((onDataChanged.mock.lastCall?.[0] ?? []).map(({ code, value }) => [code, value])),
  };
}

interface ContactRecord {
  customField: CustomFieldInput[];
}

/**
 * The effect has no dependencies and runs after each drawing, so the last call of `onDrawn` holds
 * the current form. The `true` marks the record as new, which lets the component supplement it.
 */
function NewContact({ start, onDrawn }: { start: ContactRecord; onDrawn(form: Form<ContactRecord>): void }) {
  const form = useForm({ start });
  useEffect(() => onDrawn(form));
  return <CustomFieldIntegrationComponent moduleName="CONTACT" appName="ERP" {...customFieldsOf(form, 'customField', true)} />;
}

describe('custom fields in a form', () => {
  test('chosen fields are filled in by their types, and the given records stay as they were', async () => {
    const form = await draw({ inputList: [saved('deliveryNote', 'Side gate'), saved('loyaltyCard', '4711')] });
    await form.loaded();
    expect(suite.seen[0]?.path).toContain('?query=module=CONTACT,status=ACTIVE,appName=ERP&limit=1000');
    tap('customFieldChooser_CONTACT');
    // A tap beside the sheet closes it, which applies the marks. None was moved here, so nothing
    // may be reported.
    tap('customFieldChooserOverlay');
    expect(form.onDataChanged, 'after a mere look').not.toHaveBeenCalled();
    type('deliveryNote', 'Back gate');
    expect(form.values()).toEqual({ deliveryNote: 'Back gate', loyaltyCard: '4711' });
    type('deliveryNote', 'Side gate');
    expect(form.onDataChanged, 'undone, they are as they came').toHaveBeenLastCalledWith([saved('deliveryNote', 'Side gate'), saved('loyaltyCard', '4711')]);
    type('deliveryNote', 'Back gate');

    tap('customFieldChooser_CONTACT');
    for (const name of ['Garden size (m²)', 'Customer since', 'Account manager']) fireEvent.click(screen.getByRole('checkbox', { name }));
    tap('customFieldChooserOverlay');
    type('gardenSize', '1.2345');
    // Typed here, while the next test, with the `NEXT_LINE` layout, picks the manager from a list.
    type('accountManager', 'Tom');
    tap('customerSinceSelectTextAction');
    // 5 March 2026 is stored month first, as '03/05/2026', and shown day first, as '05/03/2026',
    // to this organisation.
    fireEvent.change(screen.getByTestId('datePickerInput'), { target: { value: '2026-03-05' } });
    tap('datePickerConfirm');

    expect(form.values()).toEqual({ deliveryNote: 'Back gate', gardenSize: '1.23', customerSince: '03/05/2026', accountManager: 'Tom', loyaltyCard: '4711' });
    expect(screen.getByTestId('customerSinceSelectTextValueText').textContent).toBe('05/03/2026');
    // The loyalty card was at index 1 before. The chooser puts the chosen fields first and saved
    // fields without a definition last, so the garden size is there now, with the details of its
    // definition.
    expect(form.onDataChanged.mock.lastCall?.[0][1]).toMatchObject({ id: 2, module: 'CONTACT', fieldType: 'NUMBER', attributes: [], mandatory: false });
    tap('customerSinceSelectTextClear');
    expect(form.values()).toMatchObject({ customerSince: '', accountManager: 'Tom' });
  });

  test('a list that comes after the definitions offers their options, which follow the drop-down above; an empty list changes nothing', async () => {
    const form = await draw({ layoutType: 'NEXT_LINE' });
    await form.loaded();
    form.give([saved('region', ''), saved('county', ''), saved('accountManager', '')]);
    // If the empty list took the rows away, the next tap would find no county.
    form.give([]);

    tap('countySelectTextAction');
    expect(offered()).toHaveLength(4);
    tap('pickerCloseClicked_BottomActionView');
    tap('regionSelectTextAction');
    tap('bottomActionsItemAction_Wales');
    tap('regionSelectTextAction');
    tap('bottomActionsItemAction_Wales');
    expect(form.onDataChanged, 'the second choice is the same').toHaveBeenCalledTimes(2);
    // Picking Wales narrows the county from four options to two and fills in the first of them.
    expect(form.values()).toMatchObject({ region: 'Wales', county: 'Monmouthshire' });
    tap('countySelectTextAction');
    expect(offered()).toEqual(['Monmouthshire', 'Powys']);
    tap('bottomActionsItemAction_Powys');
    tap('accountManagerSelectTextAction');
    expect(offered()).toEqual(['Tom Ashworth', 'Asha Nair']);
  });

  test('show-all mode reports every active field with its saved value or default, and keeps what was typed meanwhile', async () => {
    // Has to come before `draw`, which sends the request. Until the release, the rows are drawn
    // from the saved list alone.
    const answer = suite.holdNext('GET v1/dimension');
    const stored = [saved('latinName', 'Acer'), saved('light', 'option-9'), saved('gone', 'x')];
    const form = await draw({ moduleName: 'PRODUCT', showDefault: true, inputList: stored, existingCFData: stored });
    type('latinName', 'Acer palmatum');
    answer.release();
    await form.loaded();

    // The typed name wins over the saved 'Acer', 'option-9' gives way to 'Full sun', and 'gone' is
    // dropped, as no active field has that code. A field with neither a saved value nor a default
    // is reported empty.
    expect(form.values()).toEqual({ latinName: 'Acer palmatum', potSize: '2.0', light: 'Full sun', plantingDate: '' });
    tap('customFieldChooser_PRODUCT');
    expect(screen.queryByRole('checkbox')).toBeNull();
    tap('lightSelectTextAction');
    expect(offered()).toEqual(['Full sun', 'Part shade', 'Shade']);
    tap('pickerCloseClicked_BottomActionView');
    tap('lightSelectTextClear');
    // A cleared field stays empty and doesn't fall back to 'Full sun'.
    expect(form.values()).toMatchObject({ light: '', potSize: '2.0' });
  });

  test('a new record gets its mandatory fields behind those that were typed into meanwhile, again with another list, and keeps them', async () => {
    // Comes first because the new field is added under the ID of the selected tenant, which is
    // read after signing in.
    await signIn(suite, 'unitedKingdom');
    const area = { code: 'area', label: 'Area', fieldType: 'DROPDOWN', defaultValue: 'North', attributes: [{ value: 'North' }, { value: 'South' }] };
    addCustomField(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id), { ...area, modules: ['CONTACT'], mandatory: true });
    const definitions = suite.holdNext('GET v1/dimension');
    const onDrawn = vi.fn<(form: Form<ContactRecord>) => void>();
    render(<NewContact start={{ customField: [saved('deliveryNote', 'Side gate')] }} onDrawn={onDrawn} />);
    // Read anew at each use, since a form kept from an earlier drawing would show old values.
    const form = () => onDrawn.mock.lastCall?.[0] as Form<ContactRecord>;
    const values = () => form().values.customField.map(({ value }) => value);
    type('deliveryNote', 'Back gate');
    definitions.release();
    await waitFor(() => expect(values()).toEqual(['Back gate', 'North']));
    expect(screen.queryByTestId('areaSelectTextClear')).toBeNull();
    tap('customFieldChooser_CONTACT');
    // Both rows are tapped, but the mandatory one is locked: only the delivery note is taken out.
    for (const name of ['Area', 'Delivery note']) fireEvent.click(screen.getByRole('checkbox', { name }));
    tap('customFieldChooserOverlay');
    expect(values()).toEqual(['North']);
    // Resetting brings a list without the mandatory field, which has to be added again behind the
    // new entries.
    act(() => form().reset({ customField: [saved('region', 'Wales')] }));
    expect(values()).toEqual(['Wales', 'North']);
    tap('regionSelectTextClear');
    expect(values()).toEqual(['', 'North']);
  });

  test('without the definitions a look into the chooser takes no value away', async () => {
    suite.failNext('GET v1/dimension', { status: 500 });
    const form = await draw({ inputList: [saved('deliveryNote', 'Side gate'), saved('region', 'Wales')] });
    // Waits for the request to be sent, not for `loaded`, as this request fails.
    await waitFor(() => expect(suite.sent('GET v1/dimension')).toHaveLength(1));
    tap('customFieldChooser_CONTACT');
    tap('customFieldChooserOverlay');
    expect(form.onDataChanged).not.toHaveBeenCalled();
    type('deliveryNote', 'Back gate');
    expect(form.values()).toEqual({ deliveryNote: 'Back gate', region: 'Wales' });
  });

  test('in view mode nothing can be changed', async () => {
    const form = await draw({
      isViewMode: true,
      inputList: [saved('deliveryNote', 'Side gate'), saved('region', 'Wales'), saved('customerSince', '03/05/2026')],
    });
    await form.loaded();
    for (const row of ['customFieldChooser_CONTACT', 'regionSelectTextAction', 'customerSinceSelectTextAction']) tap(row);
    // The chooser, the options and the date picker would each open a dialog, so one check covers
    // the three taps.
    expect(screen.queryByRole('dialog')).toBeNull();
    expect(screen.getByTestId<HTMLInputElement>('textInputViewdeliveryNote').readOnly).toBe(true);
  });
});

test("saved values are shown with dates in the organisation's format, and the location under its label", async () => {
  await signIn(suite, 'unitedKingdom');
  // Each saved value with the row's whole text, in which label and value are joined. Without a
  // field type, a text in month-first form counts as a date and loses its time; with `TEXT` it
  // stays as typed. '25-03-2026' doesn't fit that form, as there is no month 25, and is left
  // alone. The number 0 must not pass for an absent value.
  const rows = [
    [{ value: ' 03.05.2026 ', fieldType: 'DATE' }, '05/03/2026'],
    [{ value: '3/5/2026 9:15 am' }, '05/03/2026'],
    [{ value: '03/05/2026', fieldType: 'TEXT' }, '03/05/2026'],
    [{ value: '25-03-2026' }, '25-03-2026'],
    [{ value: '10:30' }, '10:30'],
    [{ value: 0 }, '0'],
    [{ label: 'LOCATION', value: null }, 'Department'],
  ] as const;
  render(<CustomFieldShowComponentList inputList={rows.map(([value]) => value)} />);
  expect(screen.getAllByTestId('customFieldValueRow').map((row) => row.textContent)).toEqual(rows.map(([, shown]) => shown));
});
