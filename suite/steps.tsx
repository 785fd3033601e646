import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { type ReactNode, useState } from 'react';
import { Text } from 'react-native';
import { expect, onTestFinished, vi } from 'vitest';
import { NoInternetAlert } from '@/component/feedback/NoInternetAlert';
import { navigationRef, openRoute } from '@/core/navigation/navigation';
import type { RouteName, RouteParams, ScreenTable } from '@/core/navigation/routes';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { AlertHost } from '@/platform/alert';
import { putForward } from './clock';

// What a user does, for the tests of screens.

export const back = 'actionsHeaderLeftButtonAction';
export const rightButton = 'actionsHeaderRightButtonAction';
/** A row of a sheet of actions. */
export const choice = (text: string) => `bottomActionsItemAction_${text}`;

const Home = () => <Text>Home</Text>;

/** Draws an app of these screens, and opens one of them above an empty "Home". */
export function openAmong<Name extends RouteName>(screens: ScreenTable, name: Name, params?: RouteParams<Name>) {
  render(
    <NavigationContainer ref={navigationRef}>
      <ScreenStack first="Home" screens={{ Home, ...screens }} />
      <NoInternetAlert />
      <AlertHost />
    </NavigationContainer>,
  );
  act(() => openRoute(name, params));
}

/** What a piece needs that is drawn without its screen: `render(<Piece />, { wrapper: InScreen })`. */
export function InScreen({ children }: { children: ReactNode }) {
  const [screens] = useState({ Home: () => children });
  return (
    <NavigationContainer>
      <ScreenStack first="Home" screens={screens} />
    </NavigationContainer>
  );
}

/** Answers a file's `open`. Awaited at its top, it compiles the screens before the time of any test runs. */
export async function opener(screens: ScreenTable) {
  await Promise.all(Object.values(screens).map((entry) => 'load' in entry && entry.load?.()));
  return <Name extends RouteName>(name: Name, params?: RouteParams<Name>) => openAmong(screens, name, params);
}

export const topRoute = () => navigationRef.getCurrentRoute()?.name;
export const returnsTo = (name: string) => waitFor(() => expect(topRoute()).toBe(name));

/** Waits for the screen's code and its loader too: each open screen has one title bar. */
export const isAt = (name: string) =>
  waitFor(() => {
    expect(topRoute()).toBe(name);
    const open = (navigationRef.getRootState()?.routes ?? []).flatMap((outer) => outer.state?.routes.map(({ key }) => key) ?? outer.key);
    expect(screen.queryAllByTestId('actionsHeaderTitleText')).toHaveLength(open.length - 1);
    expect(screen.queryByTestId('loaderView')).toBeNull();
  });

/** By test id, else by placeholder or text. Screens below stay drawn, so the last of a name is the one on top. */
const query = (target: string) =>
  screen.queryAllByTestId(target).at(-1) ?? screen.queryAllByPlaceholderText(target).at(-1) ?? screen.queryAllByText(target).at(-1);

function find(target: string) {
  const found = query(target);
  if (!found) throw new Error(`Nothing on the screen is called "${target}".`);
  return found as HTMLInputElement;
}

export async function tap(...targets: string[]) {
  for (const target of targets) {
    const element = await waitFor(() => find(target));
    // An answer that came meanwhile may have drawn it anew.
    await act(async () => fireEvent.click(query(target) ?? element));
  }
}

export async function type(target: string, value: string) {
  fireEvent.change(query(target) ?? (await waitFor(() => find(target))), { target: { value } });
}

export const flip = async (name: string) => fireEvent.click(await screen.findByRole('switch', { name }));

/** What a field holds, or a text says. */
export const shown = (target: string) => find(target).value ?? find(target).textContent;
export const comesToShow = (target: string, text: string) => waitFor(() => expect(shown(target)).toBe(text));

/** Lets the guard against double taps pass. */
export const pause = () => act(async () => (vi.isFakeTimers() ? void (await vi.advanceTimersByTimeAsync(820)) : putForward(820)));

/** Leaves the app for another one, and comes back. */
export async function leaveAndReturn(meanwhile = () => {}) {
  const visibility = vi.spyOn(document, 'visibilityState', 'get');
  for (const state of ['hidden', 'visible'] as const) {
    visibility.mockReturnValue(state);
    await act(async () => void document.dispatchEvent(new Event('visibilitychange')));
    if (state === 'hidden') act(meanwhile);
  }
  visibility.mockRestore();
}

/** The title bar's buttons take one tap at a time. */
export async function tapAgain(target: string) {
  await pause();
  await tap(target);
}

/** Answers what the alert says, and presses one of its buttons. */
export async function readAlert(button = 'OK') {
  const alert = await screen.findByRole('alertdialog');
  const said = alert.textContent;
  await act(async () => fireEvent.click(within(alert).getByText(button)));
  return said;
}

/** Expects an alert with this text, and presses one of its buttons. */
export async function answer(text: string | RegExp, button = 'OK') {
  expect((await screen.findByRole('alertdialog')).textContent).toMatch(text);
  await readAlert(button);
}

/** Until the test ends, or calls what this answers. */
export function goOffline() {
  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  onTestFinished(() => online.mockRestore());
  return () => online.mockRestore();
}
