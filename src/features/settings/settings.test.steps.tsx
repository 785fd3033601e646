import { act, screen, waitFor } from '@testing-library/react';
import { isAt, opener, shown } from '@/../suite/steps';
import { openRoute } from '@/core/navigation/navigation';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import { settingsScreens } from './routes';

const open = await opener(settingsScreens);

/** For tests: the list of settings, and above it one of the screens that it reaches. */
export async function openSettings<Name extends RouteName>(route?: Name, params?: RouteParams<Name>) {
  open('SettingsStack');
  await screen.findByTestId('settings');
  if (!route) return;
  act(() => openRoute(route, params));
  await isAt(route);
}

export const typed = (testID: string) => waitFor(() => shown(testID));
