import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { Text } from 'react-native';
import { expect } from 'vitest';
import { navigationRef, openRoute } from '@/core/navigation/navigation';
import type { RouteName, RouteParams, ScreenTable } from '@/core/navigation/routes';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { AlertHost } from '@/platform/alert';
import { documentEditorScreens } from './routes';

// Ahead of the tests, whose time would otherwise run while the screens are compiled.
await Promise.all(Object.values(documentEditorScreens).map((picker) => picker.load?.()));

const Opener = () => <Text>Opener</Text>;

/** Opens one of the editor's screens above an empty one. */
export function openPicker<Name extends RouteName>(name: Name, params: RouteParams<Name>, others: ScreenTable = {}) {
  render(
    <NavigationContainer ref={navigationRef}>
      <ScreenStack screens={{ Opener, ...documentEditorScreens, ...others }} first="Opener" />
      <AlertHost />
    </NavigationContainer>,
  );
  act(() => openRoute(name, params));
}

export const topRoute = () => navigationRef.getCurrentRoute() as { name: string; params: Record<string, (...values: unknown[]) => void> };

/** Of several with one id, that of the topmost screen. */
const last = (testID: string) => screen.getAllByTestId(testID).at(-1) as HTMLInputElement;

export async function tap(testID: string) {
  await screen.findAllByTestId(testID);
  fireEvent.click(last(testID));
}
export const type = (testID: string, value: string) => fireEvent.change(last(testID), { target: { value } });
export const shown = (testID: string) => last(testID).value ?? last(testID).textContent;
export const comesToShow = (testID: string, text: string) => waitFor(() => expect(shown(testID)).toBe(text));

/** Answers what the alert says, and puts it away. */
export async function readAlert() {
  const alert = await screen.findByRole('alertdialog');
  fireEvent.click(within(alert).getByText('OK'));
  return alert.textContent;
}
