/*
 * Plays a choice of language through the real screen and the real preferences, with only the
 * restart replaced by a spy.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { getLocale, setLocal } from '@/core/localisation/strings';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { device } from '@/platform/device';
import { preferences } from '@/platform/preferences';
import { LanguageScreen } from './LanguageScreen';

test('the chosen language is stored before the app starts anew; the one in force does nothing', async () => {
  const stored: unknown[] = [];
  // Reads the storage at the very moment of the restart, so a code written too late would show up
  // as a wrong entry in `stored`.
  const restart = vi.spyOn(device, 'restart').mockImplementation(() => void stored.push(localStorage.getItem('preferences/languageCode')));
  await preferences.set('languageCode', 'ar'); // known, but not offered
  render(
    <NavigationContainer>
      <ScreenStack screens={{ LanguageScreen }} first="LanguageScreen" />
    </NavigationContainer>,
  );
  const marked = () => screen.getAllByRole('radio', { checked: true }).map((row) => row.dataset.testid);
  const choose = (code: string) => act(async () => void fireEvent.click(screen.getByTestId(`languageItem_${code}`)));
  // 'ar' isn't in the list, so the search gives -1 and the screen falls back to index 0, English.
  expect(marked()).toEqual(['languageItem_en']);
  await choose('en');
  expect(restart).not.toHaveBeenCalled();

  await choose('en_UK');
  await waitFor(() => expect(stored).toEqual(['en_UK']));
  expect([marked(), getLocale()]).toEqual([['languageItem_en_UK'], 'en_UK']);
  restart.mockRestore();
  // The locale outlives the rendered screen, so it is put back.
  await setLocal('en');
});
