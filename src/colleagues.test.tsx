/*
 * Checks what a save leaves on the server when the record was changed meanwhile, or when the
 * server's answers are of no help. Each test signs in, takes a record from `guarded` and gives
 * `change` a callback that plays the colleague or sets up the answers. `others` holds the
 * colleague's changes, `stored.own[2]` the values the user's own change must leave behind.
 */
import { waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { found } from '@/../suite/engines/refusal';
import { rolesOf } from '@/../suite/engines/roles';
import { answer, returnsTo } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { TokenManager } from '@/core/session/TokenManager';
import { change, type StoredRecord, storedRecords } from './storedRecords.test.steps';

const { suite } = useSuite();
/**
 * Awaited at the top level because `test.each` below needs the entries of `guarded` while the
 * tests are still being listed.
 */
const { guarded } = await storedRecords(suite);
const address = { address1: '5 Mill Street', city: 'Kochi', state: 'Kerala', postalCode: '682001', country: 'IN', preferred: true };

/** What a colleague has changed meanwhile. */
const others: Partial<Record<keyof typeof guarded, () => object>> = {
  product: () => ({ purchasePrice: 77, barcode: '4006381333931' }),
  contact: () => ({ contactNumber: '9895044120', shippingAddress: [address] }),
  organisation: () => ({ shippingAddresses: [{ ...address, country: 'India' }] }),
  deal: () => ({ amount: 4711 }),
  'CRM contact': () => ({ address: '5 Mill Street', phone: '' }),
  // The selected tenant is read when the function is called, after `signIn`; this is why the table
  // holds functions and not plain objects.
  user: () => ({ memberships: [{ tenantId: Number(TokenManager.shared().getSelectedTenant()?.id), roles: rolesOf('ERP', 'Accounting') }] }),
  account: () => ({ status: 'INACTIVE', accountCode: '5999' }),
  'planned activity': () => ({ start: '2026-01-05T09:00:00.000Z', end: '2026-01-05T10:00:00.000Z', is_status: true }),
};

test.each(Object.entries(others))('%s: a change is saved with what a colleague has changed meanwhile', async (name, changed) => {
  const stored: StoredRecord = guarded[name as keyof typeof guarded];
  await signIn(suite, 'india');
  const other = changed();
  // The record gets a copy, so that later changes to its nested lists can't alter `other`, which
  // the last check compares with.
  await change(stored, () => void Object.assign(stored.record(), structuredClone(other)));
  await returnsTo('Home');
  // The user's values are spread last: they win where both changed a field, and the colleague's
  // must survive elsewhere.
  expect(stored.record()).toMatchObject({ ...other, ...stored.own[2] });
});

test('a note that a colleague has changed meanwhile is replaced only if the user says so', async () => {
  const stored = guarded['CRM note'];
  await signIn(suite, 'india');
  await change(stored, () => void Object.assign(stored.record(), { note: '<p>At most 5%</p>' }));
  await answer('Notes: At most 5%', 'No');
  expect(stored.record()).toMatchObject({ note: '<p>At most 5%</p>' });
});

test.each(['deal', 'organisation'])('an activity of a %s keeps the day that a colleague has given it, however many others were changed since', async (of) => {
  const stored = guarded['planned activity'];
  await signIn(suite, 'india');
  // Ties the activity to organisation 1 alone, before the form is opened, by taking away its other
  // links.
  if (of === 'organisation') Object.assign(stored.record(), { linked_to: undefined, contact_ids: [], organization_ids: [1] });
  const { rows } = suite.records.collection('activities', Number(TokenManager.shared().getSelectedTenant()?.id));
  const moved = { start: '2026-01-05T09:00:00.000Z', end: '2026-01-05T10:00:00.000Z' };
  await change(stored, () => {
    Object.assign(stored.record(), moved);
    // Adds 15 activities, 7001 to 7015, with a change date far ahead. In a list sorted by latest
    // change they would push the edited one down, so a look at the first few rows would miss it.
    for (let id = 7001; id < 7016; id++) rows.push({ ...found(rows[0]), id, updated_at: '2126-01-01' } as never);
  });
  await returnsTo('Home');
  expect(stored.record()).toMatchObject({ name: 'Tasting', ...moved });
});

test.each(['invoice', 'payment', 'packed order', 'deal'] as const)('%s: it is not called deleted when the server misses what it names', async (name) => {
  await signIn(suite, 'india');
  const missing = { status: 404, body: { message: 'Warehouse WH-7 was not found.' } };
  // The lookahead spares requests that have `paged-record` or `details` in their text, though they
  // may be POSTs too; the 404 is meant for the save.
  await change(guarded[name], () => suite.failNext(/^(PUT|POST) (?!.*(paged-record|details))/, missing));
  await answer('WH-7');
});

const another = { id: 4711, name: 'Another', status: 1, productId: 'P0' };

// The bodies alternate by place: the first, third and so on get a different record, which also
// lists itself in `content`; the second, fourth and so on get `{}`.
test.each(Object.entries(guarded).map(([name, stored], place) => [name, place % 2 ? {} : { ...another, content: [another] }, stored] as const))(
  '%s: a change is saved as the form has it where every look at how it stands is answered with %j',
  async (_, body, stored: StoredRecord) => {
    await signIn(suite, stored.as ?? 'india');
    const { name } = stored.record();
    await change(stored, () => suite.failNext(/^GET/, { status: 200, body }, 99));
    // Spreading `false` adds nothing, so a record without a name is not compared on it. With one,
    // the check shows that `Another` has not slipped in.
    await waitFor(() => expect(stored.record()).toMatchObject({ ...(!!name && { name }), ...stored.own[2] }));
  },
);
