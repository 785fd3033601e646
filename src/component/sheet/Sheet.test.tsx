import { render, screen } from '@testing-library/react';
import { FlatList } from 'react-native';
import { expect, test } from 'vitest';
import { BottomActionView } from './BottomActionView';

test('the choices of a sheet scroll by themselves, also when a row of a list holds the sheet', () => {
  const sheet = <BottomActionView visibility dataSource={[{ name: 'Kiosk' }]} onItemClicked={() => {}} onPickerClosed={() => {}} />;
  render(<FlatList data={['row']} renderItem={() => sheet} />);
  expect(getComputedStyle(screen.getByTestId('bottomActionsList_')).overflowY).toBe('auto');
});
