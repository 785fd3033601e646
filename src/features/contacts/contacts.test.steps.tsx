import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { Text } from 'react-native';
import { expect, onTestFinished, vi } from 'vitest';
import type { DemoPersonName } from '@/../suite/demo/demo';
import { addContact, contactsOf } from '@/../suite/engines/contacts';
import type { Suite } from '@/../suite/suite';
import { signIn, signInFrom } from '@/../suite/testing';
import { NoInternetAlert } from '@/component/feedback/NoInternetAlert';
import { navigationRef, openRoute } from '@/core/navigation/navigation';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import { ScreenStack } from '@/core/navigation/ScreenStack';
import { TokenManager } from '@/core/session/TokenManager';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import { addressScreens } from '@/features/organisation/routes';
import { AlertHost } from '@/platform/alert';
import { contactScreens } from './routes';

// The contacts' screens as a user goes through them.

const screens = { Home: () => <Text>Home</Text>, ...contactScreens, ...documentEditorScreens, ...addressScreens };

export function open<Name extends RouteName>(name: Name, params?: RouteParams<Name>) {
  render(
    <NavigationContainer ref={navigationRef}>
      <ScreenStack first="Home" screens={screens} />
      <NoInternetAlert />
      <AlertHost />
    </NavigationContainer>,
  );
  act(() => openRoute(name, params));
}

export const topRoute = () => navigationRef.getCurrentRoute()?.name;
export const returnsTo = (name: string) => waitFor(() => expect(topRoute()).toBe(name));

export async function loaded() {
  await screen.findByPlaceholderText('Name*');
  await waitFor(() => expect(screen.queryByTestId('loaderView')).toBeNull());
}

const last = async (found: Promise<HTMLElement[]>) => (await found).at(-1) as HTMLElement;
export const tap = async (testID: string) => fireEvent.click(await last(screen.findAllByTestId(testID)));
export const tapText = async (text: string) => fireEvent.click(await last(screen.findAllByText(text)));
export const flip = async (name: string) => fireEvent.click(await screen.findByRole('switch', { name }));
export const type = async (placeholder: string, value: string) =>
  fireEvent.change(await last(screen.findAllByPlaceholderText(placeholder)), { target: { value } });
export const save = () => tapText('Save');

export async function pick(row: string, choice: string) {
  await tap(row);
  await screen.findAllByText(choice);
  await tapText(choice);
  await returnsTo('ContactForm');
}

/** Expects one alert with this text, and answers it. */
export async function alerted(text: string | RegExp, button = 'OK') {
  const alert = await screen.findByRole('alertdialog');
  expect(alert.textContent).toMatch(text);
  fireEvent.click(within(alert).getByText(button));
}

export function goOffline() {
  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  onTestFinished(() => online.mockRestore());
  return () => online.mockRestore();
}

export const address = { address1: '5 Mill Street', city: 'Kochi', state: 'Kerala', postalCode: '682001', country: 'India', preferred: true };
const usual = { name: 'Acme', currencyCode: 'USD', paymentTermCode: '3', billingAddress: [address], shippingAddress: [address] };

export function stepsOn(suite: Suite) {
  const tenantId = () => TokenManager.shared().getSelectedTenant()?.id ?? 0;

  return {
    signInTo: (country: string, settings?: object) => signInFrom(suite, country, settings),
    signInAs: (person: DemoPersonName) => signIn(suite, person),
    contacts: () => contactsOf(suite.records, tenantId()),
    store: (fields: object = {}) => addContact(suite.records, tenantId(), { ...usual, ...fields }),
    async openStored(fields: object = {}) {
      const contact = addContact(suite.records, tenantId(), { ...usual, ...fields });
      open('ContactForm', { contactCode: contact.code });
      await loaded();
      return contact;
    },
    async openNew() {
      open('ContactForm', { preFillName: 'Acme' });
      await loaded();
    },
    writes: () => suite.seen.filter(({ method, path }) => method !== 'GET' && path.startsWith('v1/contacts')),
    /** Saves, and answers what was sent. */
    async saved() {
      await save();
      await returnsTo('Home');
      return suite.seen.findLast(({ method, path }) => method !== 'GET' && path.startsWith('v1/contacts'))?.body as Record<string, unknown>;
    },
  };
}
