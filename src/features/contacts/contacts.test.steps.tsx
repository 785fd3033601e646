/*
 * Gives the contact tests their steps: opening screens, waiting until they are ready, tapping, and
 * reading back what was sent. `stepsOn` binds the steps to one suite, whose records it fills and
 * whose seen requests it filters. Sign in before storing or listing, since contacts are kept under
 * the selected tenant.
 */
import { screen, waitFor } from '@testing-library/react';
import { expect } from 'vitest';
import type { DemoPersonName } from '@/../suite/demo/demo';
import { addContact, contactsOf } from '@/../suite/engines/contacts';
import { opener, returnsTo, tap } from '@/../suite/steps';
import type { Suite } from '@/../suite/suite';
import { signIn, signInFrom } from '@/../suite/testing';
import { TokenManager } from '@/core/session/TokenManager';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import { addressScreens } from '@/features/organisation/routes';
import { contactScreens } from './routes';

// The contacts' screens as a user goes through them.

export const open = await opener({ ...contactScreens, ...documentEditorScreens, ...addressScreens });

/**
 * Waits for the form's field first: straight after opening, the loader may not be drawn yet, so
 * its absence alone would prove nothing.
 */
export async function loaded() {
  await screen.findByPlaceholderText('Name*');
  await waitFor(() => expect(screen.queryByTestId('loaderView')).toBeNull());
}

export const save = () => tap('Save');

export async function pick(row: string, choice: string) {
  await tap(row);
  await tap(choice);
  await returnsTo('ContactForm');
}

export const address = { address1: '5 Mill Street', city: 'Kochi', state: 'Kerala', postalCode: '682001', country: 'India', preferred: true };
const usual = { name: 'Acme', currencyCode: 'USD', paymentTermCode: '3', billingAddress: [address], shippingAddress: [address] };

export function stepsOn(suite: Suite) {
  // Worked out at each call, because signing in can come after `stepsOn` and change the tenant.
  const tenantId = () => TokenManager.shared().getSelectedTenant()?.id ?? 0;

  return {
    signInTo: (country: string, settings?: object) => signInFrom(suite, country, settings),
    signInAs: (person: DemoPersonName) => signIn(suite, person),
    contacts: () => contactsOf(suite.records, tenantId()),
    // `fields` replaces the usual values key by key, so a `billingAddress` given here replaces the
    // whole list.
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
    // The prefix also matches payment terms, whose path starts with `contacts` too.
    writes: () => suite.seen.filter(({ method, path }) => method !== 'GET' && path.startsWith('v1/contacts')),
    /** Saves, and answers what was sent. */
    async saved() {
      await save();
      await returnsTo('Home');
      return suite.seen.findLast(({ method, path }) => method !== 'GET' && path.startsWith('v1/contacts'))?.body as Record<string, unknown>;
    },
  };
}
