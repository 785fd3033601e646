/*
 * Checks how sheets behave inside and beside other things: that their choices keep their own
 * scrolling within a list, and that a repeated connection alert ends up above a sheet opened in
 * the meantime.
 */
import { act, render, screen } from '@testing-library/react';
import { FlatList, Text } from 'react-native';
import { expect, test } from 'vitest';
import { NoInternetAlert } from '../feedback/NoInternetAlert';
import { BottomActionView } from './BottomActionView';
import { Sheet } from './Sheet';

test('the choices of a sheet scroll by themselves, also when a row of a list holds the sheet', () => {
  const sheet = <BottomActionView visibility dataSource={[{ name: 'Kiosk' }]} onItemClicked={() => {}} onPickerClosed={() => {}} />;
  render(<FlatList data={['row']} renderItem={() => sheet} />);
  expect(getComputedStyle(screen.getByTestId('bottomActionsList_')).overflowY).toBe('auto');
});

test('a missing connection is told above what has opened since it was last told', () => {
  render(<NoInternetAlert />);
  act(() => NoInternetAlert.alert());
  render(
    <Sheet visibility onClose={() => {}}>
      <Text>a sheet</Text>
    </Sheet>,
  );
  // The matches come in document order, so the title listed last belongs to the layer that was
  // attached last.
  const titles = () => screen.getAllByText(/a sheet|No Internet Connection/).map(({ textContent }) => textContent);
  expect(titles()).toEqual(['No Internet Connection', 'a sheet']);
  // The alert is still showing from the first call; this one has to move it past the sheet.
  act(() => NoInternetAlert.alert());
  expect(titles()).toEqual(['a sheet', 'No Internet Connection']);
});
