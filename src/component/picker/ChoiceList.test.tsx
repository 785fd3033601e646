/*
 * Opens a `ChoiceList` as a second screen above an opener and checks what its callback receives.
 * The list closes by navigating, so `open` builds a real container and stack around it. The first
 * test takes the way of a single choice, the second that of several. Each ends in one `onChoose`
 * call.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import type { ReactElement } from 'react';
import { Text } from 'react-native';
import { expect, it, vi } from 'vitest';
import { navigationRef, openRoute } from '@/core/navigation/navigation';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { ChoiceList } from './ChoiceList';

/**
 * Texas is ticked from the start. Both "New York" and "Newark" contain "ew", so a search for it
 * must find one match inside a longer text too.
 */
const states = [{ name: 'New York' }, { name: 'Texas', isSelected: true }, { name: 'Newark' }, { name: 'Ohio' }];
/**
 * The list's own id is `states`, without the underscore, so only rows match.
 */
const rows = () => [...document.querySelectorAll('[data-testid^="states_"]')].map((row) => row.getAttribute('data-testid')?.slice('states_'.length));
const tap = (name: string) => fireEvent.click(screen.getByTestId(`states_${name}`));
const search = (text: string) => fireEvent.change(screen.getByTestId('searchBar'), { target: { value: text } });

async function open(list: ReactElement) {
  const screens = { LandingScreen: () => <Text>opener</Text>, SelectStatesScreen: () => list };
  render(
    <NavigationContainer ref={navigationRef}>
      <ScreenStack screens={screens} first="LandingScreen" />
    </NavigationContainer>,
  );
  await screen.findByText('opener');
  // The container has to be mounted first, since `openRoute` works on the navigation that
  // `navigationRef` holds.
  act(() => openRoute('SelectStatesScreen', {} as never));
  await screen.findByTestId('states');
}

it('finds rows by any part of their text, answers the first tap and closes', async () => {
  const onChoose = vi.fn();
  await open(<ChoiceList title="States" rows={states} text={({ name }) => name} onChoose={onChoose} testID="states" />);
  search('EW');
  expect(rows()).toEqual(['New York', 'Newark']);
  search('');
  expect(rows()).toEqual(states.map(({ name }) => name));
  const row = screen.getByTestId('states_Ohio');
  fireEvent.click(row);
  // The same element is tapped again, as a hasty double tap would do; `onChoose` may still be
  // called only once.
  fireEvent.click(row);
  expect(onChoose.mock.calls).toEqual([[states[3]]]);
  expect(navigationRef.getCurrentRoute()?.name).toBe('LandingScreen');
});

it('hands back all ticked rows, also those that a search hides, and leaves the opener its own as they were', async () => {
  const onChoose = vi.fn();
  await open(<ChoiceList several title="States" rows={states} text={({ name }) => name} onChoose={onChoose} testID="states" />);
  tap('Ohio');
  tap('New York');
  tap('New York');
  search('zz');
  expect(rows()).toEqual([]);
  fireEvent.click(screen.getByTestId('actionsHeaderRightButtonAction'));
  // Texas comes from its own `isSelected`, Ohio from a tap, New York was ticked and unticked. They
  // come in the order of `states`, not of the taps.
  expect(onChoose.mock.calls).toEqual([[[states[1], { name: 'Ohio', isSelected: true }]]]);
  expect(states[3]).toEqual({ name: 'Ohio' });
});
