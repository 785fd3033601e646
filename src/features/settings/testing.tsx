import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { expect } from 'vitest';
import { navigationRef, openRoute } from '@/core/navigation/navigation';
import type { RouteName, RouteParams, ScreenTable } from '@/core/navigation/routes';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { AlertHost } from '@/platform/alert';
import { settingsScreens } from './routes';

const pages: ScreenTable = { Home: () => null, ...settingsScreens };

/** For tests: the list of settings, and above it one of the screens that it reaches. */
export async function openSettings<Name extends RouteName>(route?: Name, params?: RouteParams<Name>) {
  render(
    <NavigationContainer ref={navigationRef}>
      <ScreenStack screens={pages} first="Home" />
      <AlertHost />
    </NavigationContainer>,
  );
  act(() => openRoute('SettingsStack'));
  await screen.findByTestId('settings');
  if (!route) return;
  act(() => openRoute(route, params));
  await isAt(route);
}

/** Waits for the screen's code too: each open screen has one title bar. */
export async function isAt(route: RouteName) {
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe(route));
  const open = (navigationRef.getRootState()?.routes ?? []).flatMap((outer) => outer.state?.routes.map(({ name }) => name) ?? outer.name);
  await waitFor(() => expect(screen.getAllByTestId('actionsHeaderTitleText')).toHaveLength(open.length - 1));
}

/** Screens below the newest stay drawn, so the last of a name is meant. */
const newest = async (testID: string) => (await screen.findAllByTestId(testID)).at(-1) as HTMLElement;

export async function tap(...testIDs: string[]) {
  for (const testID of testIDs) {
    const element = await newest(testID);
    await act(async () => fireEvent.click(element));
  }
}

export const type = async (testID: string, value: string) => fireEvent.change(await newest(testID), { target: { value } });
export const typed = async (testID: string) => ((await newest(testID)) as HTMLInputElement).value;
export const rightButton = 'actionsHeaderRightButtonAction';
export const choice = (text: string) => `bottomActionsItemAction_${text}`;

/** Expects an alert with this text, and presses one of its buttons. */
export async function answer(text: string, button = 'OK') {
  const alert = await screen.findByRole('alertdialog');
  expect(alert.textContent).toContain(text);
  await act(async () => fireEvent.click(within(alert).getByText(button)));
}

/** Lets the guard against double taps pass. */
export const pause = () => act(() => new Promise<void>((done) => setTimeout(done, 820)));
