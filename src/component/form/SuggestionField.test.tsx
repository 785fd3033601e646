/*
 * Drives `SuggestionField` through its input and test ids, and checks what it offers and which
 * callbacks it calls. One test covers narrowing, leaving and choosing, the other the delayed
 * search.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { SuggestionField } from './SuggestionField';

const entries = [
  { id: 1, title: 'Masala Chai' },
  { id: 2, title: 'Green Tea', description: 'No masala' },
  { id: 3, title: 'Honey' },
];
const input = () => screen.getByTestId<HTMLInputElement>('item');
const type = (value: string) => fireEvent.change(input(), { target: { value } });
/**
 * The underscore picks the rows alone: `itemList`, `itemNoHits` and `itemClear` lack it.
 */
const offered = () => screen.queryAllByTestId(/^item_/).map((row) => row.dataset.testid);

// Fake timers would otherwise stay on for later tests, also after a failure halfway.
afterEach(() => void vi.useRealTimers());

test('typed text narrows the entries and outlasts new ones; without the focus the chosen one shows again', () => {
  const onSelect = vi.fn();
  const field = (given: typeof entries) => <SuggestionField entries={given} value="Honey" onSelect={onSelect} testID="item" />;
  const { rerender } = render(field(entries));
  act(() => input().focus());
  expect(offered()).toHaveLength(3);
  type('MASALA');
  // The same entries in a new array: a changed identity alone must not reset the typed text.
  rerender(field([...entries]));
  expect(input().value).toBe('MASALA');
  expect(offered()).toEqual(['item_1', 'item_2']);
  act(() => input().blur());
  expect([input().value, offered()]).toEqual(['Honey', []]);

  type('green');
  fireEvent.click(screen.getByTestId('item_2'));
  expect(onSelect.mock.calls).toEqual([[entries[1]]]);
  expect(offered()).toEqual([]);
});

test('one search starts when typing rests, and only then is a new record offered; once it is done, all are asked for again', () => {
  vi.useFakeTimers();
  const [onSearch, onNoHits, onClear] = [vi.fn(), vi.fn(), vi.fn()];
  render(<SuggestionField entries={entries} onSelect={() => {}} {...{ onSearch, onNoHits, onClear }} searchDelay={700} testID="item" />);
  type('Saf');
  type('Saffron');
  expect(screen.queryByTestId('itemNoHits')).toBeNull();
  act(() => void vi.advanceTimersByTime(700));
  fireEvent.click(screen.getByTestId('itemNoHits'));
  expect(onNoHits.mock.calls).toEqual([['Saffron']]);

  type('Clove');
  fireEvent.click(screen.getByTestId('itemClear'));
  // The clear button has cancelled the search for 'Clove', so these 700 ms pass without a call.
  act(() => void vi.advanceTimersByTime(700));
  // The '' was asked for when the tap on the no-hits row closed the list after the search for
  // 'Saffron'. Clearing adds no second one, as no search has run since.
  expect([input().value, onClear.mock.calls, onSearch.mock.calls]).toEqual(['', [[]], [['Saffron'], ['']]]);
});
