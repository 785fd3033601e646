/*
 * Runs the whole app root with a screen that fails, once while drawing and once while loading, and
 * checks that the failure stays within that screen. The first opening is left through the back
 * button, the second is repaired with a retry. The flag `broken` decides whether the screen fails,
 * and both variants read it anew on each attempt.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Text, TextInput } from 'react-native';
import { expect, test } from 'vitest';
import { BrokenScreen } from '@/component/feedback/BrokenScreen';
import { AppRoot } from '@/core/start/AppRoot';
import { loadedWhenOpened } from './loadedWhenOpened';
import { openHome, openRoute } from './navigation';
import type { RouteName } from './routes';

test.each(['is drawn', 'is loaded'])('a screen that fails while it %s leaves the form below as it was, and can be tried again', async (when) => {
  let broken = true;
  // Parsing a lone brace throws while React is drawing, which is what the boundary has to catch.
  const Page = () => <Text>{broken ? JSON.parse('{') : 'the page'}</Text>;
  // A rejected load is thrown again by `loadedWhenOpened` during a state update, so it reaches the
  // same boundary as a drawing error.
  const Other = when === 'is drawn' ? Page : loadedWhenOpened(async () => (broken ? Promise.reject(new Error('No script')) : { Page }));
  const landing = { LandingScreen: () => <TextInput testID="form" />, Other };
  render(
    <AppRoot
      loadLanding={async () => landing}
      onboarding={{}}
      overlays={[]}
      brokenScreen={BrokenScreen}
      fetchRemoteConfiguration={() => {}}
      lock={async () => {}}
    />,
  );
  await screen.findByTestId('splash');
  act(openHome);
  // The field keeps its text only in the page itself, so the text would be lost if the form were
  // mounted again.
  fireEvent.change(await screen.findByTestId('form'), { target: { value: 'half filled' } });

  act(() => openRoute('Other' as RouteName));
  fireEvent.click(await screen.findByTestId('actionsHeaderLeftButtonAction'));
  await waitFor(() => expect(screen.queryByTestId('brokenScreen')).toBeNull());
  expect(screen.getByTestId<HTMLInputElement>('form').value).toBe('half filled');

  act(() => openRoute('Other' as RouteName));
  const tryAgain = await screen.findByTestId('tryAgain');
  // Must change before the click, since trying again draws or loads the screen at once.
  broken = false;
  fireEvent.click(tryAgain);
  expect(await screen.findByText('the page')).toBeTruthy();
});
