import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { expect } from 'vitest';
import { navigationRef, openRoute } from '@/core/navigation/navigation';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { AlertHost } from '@/platform/alert';
import { teamScreens } from './routes';

// The screens of members and users as a user goes through them.

const screens = { Home: () => null, ...teamScreens };

export async function open<Name extends RouteName>(name: Name, params?: RouteParams<Name>) {
  render(
    <NavigationContainer ref={navigationRef}>
      <ScreenStack first="Home" screens={screens} />
      <AlertHost />
    </NavigationContainer>,
  );
  act(() => openRoute(name, params));
  await isAt(name);
}

/** Waits for the screen's code and its loader too: each open screen has one title bar. */
export const isAt = (name: string) =>
  waitFor(() => {
    expect(navigationRef.getCurrentRoute()?.name).toBe(name);
    expect(screen.queryAllByTestId('actionsHeaderTitleText')).toHaveLength((navigationRef.getRootState()?.routes.length ?? 0) - 1);
    expect(screen.queryByTestId('loaderView')).toBeNull();
  });

const newest = async (testID: string) => (await screen.findAllByTestId(testID)).at(-1) as HTMLElement;

export async function tap(...testIDs: string[]) {
  for (const testID of testIDs) {
    const element = await newest(testID);
    await act(async () => fireEvent.click(element));
  }
}

export const type = async (testID: string, value: string) => fireEvent.change(await newest(testID), { target: { value } });

/** The title bar's buttons take one tap at a time. */
export async function tapAgain(testID: string) {
  await act(() => new Promise<void>((done) => setTimeout(done, 820)));
  await tap(testID);
}

export const [back, done] = ['actionsHeaderLeftButtonAction', 'actionsHeaderRightButtonAction'];

/** Expects an alert with this text, and presses one of its buttons. */
export async function answer(text: string, button = 'OK') {
  const alert = await screen.findByRole('alertdialog');
  expect(alert.textContent).toContain(text);
  await act(async () => fireEvent.click(within(alert).getByText(button)));
}

export const refusal = { status: 400, body: { message: 'Not now.' } };
