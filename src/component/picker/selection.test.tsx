/*
 * Checks the sheets that offer a list of actions or filters, by tapping elements found by test id
 * and comparing what the handlers received. The first group covers `BottomActionView`: which row
 * it hands back, what closes it and which texts it shows. The second covers the two filter lists,
 * in single and multiple mode, with no rows, and with icons.
 */
import { fireEvent, render, screen, within } from '@testing-library/react';
import { describe, expect, it, vi } from 'vitest';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { BottomSheetState } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import { ContactFilterListSelection } from './ContactFilterListSelection';
import { FilterSelectionMode, FilterSelectionView } from './FilterSelectionView';

/**
 * Throws when no element, or more than one, has the id, so each tap also proves that its target is
 * on the screen.
 */
const tap = (testID: string) => fireEvent.click(screen.getByTestId(testID));

describe('BottomActionView', () => {
  // The rows differ on purpose: one has a `customData` text beside its `data`, one has a number as
  // `data`, and one has neither.
  const rows = [
    { name: 'Edit', icon: 'edit', data: 'hidden', customData: 'Change' } as const,
    { name: 'Weight', data: 12 },
    { name: 'Cancel', isCancel: true },
  ];

  it('hands back the very row that was tapped, and closes on a tap anywhere else', () => {
    const onItemClicked = vi.fn();
    const onPickerClosed = vi.fn();
    render(<BottomActionView visibility title="Choose" dataSource={rows} onItemClicked={onItemClicked} onPickerClosed={onPickerClosed} testID="quote" />);
    tap('bottomActionsItemAction_Edit');
    expect(onItemClicked.mock.calls).toEqual([[rows[0]]]);
    // `toEqual` above would accept a copy with the same content; `toBe` demands the same object.
    expect(onItemClicked.mock.calls[0]?.[0]).toBe(rows[0]);
    expect(onPickerClosed).not.toHaveBeenCalled();
    // Three ways of closing follow, on the title, on the element for closing and with the Escape
    // key, and together they make up the three calls counted below.
    tap('bottomActionsTitleText_quote');
    tap('pickerCloseClicked_BottomActionView');
    fireEvent.keyUp(document, { key: 'Escape' });
    expect(onPickerClosed).toHaveBeenCalledTimes(3);
  });

  // Without a type a row shows one text, and `customData` takes the place of the name: Edit reads
  // `Change`, and the 12 of Weight is left out. With type 1 the name is followed by `data`, which
  // gives `Edithidden` and `Weight12`.
  it.each([
    ['one column', undefined, ['Change', 'Weight', 'Cancel']],
    ['two columns', 1, ['Edithidden', 'Weight12', 'Cancel']],
  ])('shows rows in %s', (_, type, texts) => {
    render(<BottomActionView visibility dataSource={rows} type={type} onItemClicked={() => {}} onPickerClosed={() => {}} />);
    // Icons are glyphs of a font in a private range.
    const shown = rows.map(({ name }) => screen.getByTestId(`bottomActionsItemAction_${name}`).textContent?.replace(/[^\x20-\x7e]/gu, ''));
    expect(shown).toEqual(texts);
  });
});

describe('the lists of filters', () => {
  // A function rather than a constant, because multiple mode writes ticks into the rows. Each call
  // builds new objects, so no test inherits the ticks of another.
  const warehouses = () => ['North', 'South', 'West'].map((value) => ({ value, title: value, isSelected: value === 'West' }));

  function draw(selectionMode: FilterSelectionMode, filterType?: 0 | 2 | 6, listData = warehouses()) {
    const onDoneClicked = vi.fn();
    render(
      <FilterSelectionView
        visibility
        titleText="Warehouse"
        actionButtonText="Done"
        {...{ listData, selectionMode, filterType }}
        delegate={{ onDoneClicked }}
      />,
    );
    return { listData, onDoneClicked };
  }

  it('answers a single choice at once and leaves the ticks alone', () => {
    const { listData, onDoneClicked } = draw(FilterSelectionMode.Single);
    tap('filterItemTouchable_South');
    // From the outside in, the brackets are the list of calls, the arguments of the one call, and
    // the array of chosen rows.
    expect(onDoneClicked.mock.calls).toEqual([[[listData[1]]]]);
    // Compared with a newly built list, in which only West is ticked: the tap on South has changed
    // nothing.
    expect(listData).toEqual(warehouses());
    expect(screen.queryByTestId('doneButtonTouchable')).toBeNull();
  });

  it('gathers several choices until the button is tapped', () => {
    const { listData, onDoneClicked } = draw(FilterSelectionMode.Multiple);
    // North is tapped twice and ends unticked, South once and ends ticked, and West was ticked
    // from the start. That leaves South and West, the second and third rows, for the button to
    // report.
    for (const name of ['North', 'South', 'North']) tap(`filterItemTouchable_${name}`);
    expect(screen.getByTestId('filterItemTouchable_South').getAttribute('aria-checked')).toBe('true');
    expect(screen.getByTestId('filterItemTouchable_North').getAttribute('aria-checked')).toBe('false');
    // A tap on the background must not count as an answer, and the ticks must outlast it for the
    // button that is tapped next.
    tap('rootViewTouchable');
    expect(onDoneClicked).not.toHaveBeenCalled();
    tap('doneButtonTouchable');
    expect(onDoneClicked.mock.calls).toEqual([[[listData[1], listData[2]]]]);
  });

  it.each([
    [BottomSheetState.DEAL, strings('no_deals_found')],
    [BottomSheetState.CONTACTS, strings('no_information_found')],
    [BottomSheetState.INVISIBLE, ''],
  ] as const)('says what an empty list of kind %i lacks', (kind, text) => {
    draw(FilterSelectionMode.Single, kind, []);
    // The text of the dialog is the title directly followed by the message, so the last kind,
    // which has no message, shows the title alone.
    expect(screen.getByRole('dialog').textContent).toBe(`Warehouse${text}`);
  });

  it('numbers the rows of the contact filter, whose labels have icons', () => {
    const dataSource = ['All', 'Hot Lead'].map((title) => ({ title, iconColor: 'blue' }));
    const onDoneClicked = vi.fn();
    render(
      <ContactFilterListSelection
        visibility
        title="Label"
        dataSource={dataSource}
        selectionMode={FilterSelectionMode.Single}
        delegate={{ onDoneClicked, onFilterPickerClosed() {} }}
      />,
    );
    // Both rows carry an `iconColor`, yet the one titled All gets no icon. The numbers in the ids
    // are places counted from 0.
    expect(screen.queryByTestId('contactFilterIconView0')).toBeNull();
    expect(within(screen.getByTestId('contactFilterItemSelectTouchable1')).getByTestId('contactFilterIconView1')).toBeTruthy();
    tap('contactFilterItemSelectTouchable1');
    expect(onDoneClicked.mock.calls).toEqual([[[dataSource[1]]]]);
  });
});
