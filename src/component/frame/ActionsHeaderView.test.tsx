/*
 * Draws the title bar by itself and checks what screens rely on: properties left out after they
 * were set keep their last value, the buttons come in a fixed order with names for screen readers,
 * and a quick second tap counts only for going back.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { ActionsHeaderView } from './ActionsHeaderView';

test('what a screen once said about buttons and search stays until it says otherwise', () => {
  const { rerender } = render(<ActionsHeaderView rightButtonIconName="add" shouldShowRightButton={false} shouldShowSearchInput searchText="bolt" />);
  const searched = () => screen.getByTestId<HTMLInputElement>('searchBar').value;
  expect(screen.queryByTestId('actionsHeaderRightButtonAction')).toBeNull();

  // The search and the right button's visibility arrive as undefined here, so the bar keeps what
  // it was last given: false, true and 'bolt'.
  rerender(<ActionsHeaderView rightButtonIconName="add" />);
  expect(screen.queryByTestId('actionsHeaderRightButtonAction')).toBeNull();
  expect(searched()).toBe('bolt');

  // An empty text counts as given, unlike undefined, and so it replaces 'bolt'.
  rerender(<ActionsHeaderView rightButtonIconName="add" shouldShowRightButton searchText="" />);
  expect(screen.getByTestId('actionsHeaderRightButtonAction')).toBeTruthy();
  expect(searched()).toBe('');
});

test('buttons stand from the third to the first, and those without anything to show are not there', () => {
  const save = vi.fn();
  render(
    <ActionsHeaderView
      testIdPrefix="bill"
      title="Bill"
      leftButtonIconName="arrow-back"
      rightButtonTextName="Save"
      onRightButtonClick={save}
      rightButton3IconName="attachment"
      onRightButton2Click={() => {}}
    />,
  );
  // The second button has a handler but no icon, text or picture, so it is not drawn at all.
  expect(screen.getAllByRole('button').map((button) => button.getAttribute('aria-label'))).toEqual(['Back', 'Attachments', 'Save']);
  fireEvent.click(screen.getByTestId('billActionsHeaderRightButtonAction'));
  // The handler gets no arguments: `HeaderButton` keeps the press event to itself.
  expect(save).toHaveBeenCalledWith();
});

test('the second of a double tap, which may have closed the screen above, saves nothing here but still goes back', () => {
  const [save, back] = [vi.fn(), vi.fn()];
  render(<ActionsHeaderView leftButtonIconName="arrow-back" onLeftButtonClick={back} rightButtonTextName="Save" onRightButtonClick={save} />);
  // In browsers `detail` counts the clicks in quick succession, so 2 makes each of these a second
  // tap. The left button is drawn with `repeats` and lets it through.
  for (const button of screen.getAllByRole('button')) fireEvent.click(button, { detail: 2 });
  expect([save, back].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
});
