/*
 * Mounts the hook beside a two-screen stack and releases Escape twice, showing that the key goes
 * back only while there is a screen to go back to.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { expect, test } from 'vitest';
import { navigationRef, openRoute } from './navigation';
import { ScreenStack } from './ScreenStack';
import { useBackKey } from './useBackKey';

const screens = { LandingScreen: () => <Text>home</Text>, LanguageScreen: () => <Text>languages</Text> };

function App() {
  useBackKey();
  return (
    <NavigationContainer ref={navigationRef}>
      <ScreenStack screens={screens} first="LandingScreen" />
    </NavigationContainer>
  );
}

test('the back key closes the newest screen and stops at the first', async () => {
  render(<App />);
  await screen.findByText('home');
  act(() => openRoute('LanguageScreen'));
  await screen.findByText('languages');
  // The first round pops `LanguageScreen`. In the second `canGoBack()` is false, so the hook's
  // handler returns false without navigating, and `LandingScreen` stays.
  for (const _ of ['closes', 'stays']) {
    fireEvent.keyUp(document.body, { key: 'Escape' });
    expect(navigationRef.getCurrentRoute()?.name).toBe('LandingScreen');
  }
});
