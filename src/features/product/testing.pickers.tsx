import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { Text } from 'react-native';
import { navigationRef, openRoute } from '@/core/navigation/navigation';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { AlertHost } from '@/platform/alert';
import { productFormScreens } from './routes';

// Ahead of the tests, whose time would otherwise run while the screens are compiled.
await Promise.all(Object.values(productFormScreens).map((picker) => picker.load?.()));

const Opener = () => <Text>Opener</Text>;

/** Opens one of the form's screens above an empty one. */
export function open<Name extends RouteName>(name: Name, params: RouteParams<Name>) {
  render(
    <NavigationContainer ref={navigationRef}>
      <ScreenStack screens={{ Opener, ...productFormScreens }} first="Opener" />
      <AlertHost />
    </NavigationContainer>,
  );
  act(() => openRoute(name, params));
}

export const topRoute = () => navigationRef.getCurrentRoute()?.name;
export const back = 'actionsHeaderLeftButtonAction';
export const rightButton = 'actionsHeaderRightButtonAction';

/** By test id or text; of several, that of the topmost screen. */
const find = (target: string) => (screen.queryAllByTestId(target).at(-1) ?? screen.getByText(target)) as HTMLInputElement;

export async function tap(...targets: string[]) {
  for (const target of targets) fireEvent.click(await waitFor(() => find(target)));
}
export const type = (target: string, value: string) => fireEvent.change(find(target), { target: { value } });
export const shown = (target: string) => find(target).value ?? find(target).textContent;

/** Answers what the alert says, and puts it away. */
export async function readAlert() {
  const alert = await screen.findByRole('alertdialog');
  fireEvent.click(within(alert).getByText('OK'));
  return alert.textContent;
}
