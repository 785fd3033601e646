import { waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { rolesOf } from '@/../suite/engines/roles';
import { returnsTo } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { TokenManager } from '@/core/session/TokenManager';
import { change, type StoredRecord, storedRecords } from './storedRecords.test.steps';

const { suite } = useSuite();
const { guarded } = await storedRecords(suite);
const address = { address1: '5 Mill Street', city: 'Kochi', state: 'Kerala', postalCode: '682001', country: 'IN', preferred: true };

/** What a colleague has changed meanwhile. */
const others: Partial<Record<keyof typeof guarded, () => object>> = {
  product: () => ({ purchasePrice: 77, barcode: '4006381333931' }),
  contact: () => ({ contactNumber: '9895044120', shippingAddress: [address] }),
  organisation: () => ({ shippingAddresses: [{ ...address, country: 'India' }] }),
  deal: () => ({ amount: 4711 }),
  'CRM contact': () => ({ address: '5 Mill Street' }),
  user: () => ({ memberships: [{ tenantId: Number(TokenManager.shared().getSelectedTenant()?.id), roles: rolesOf('ERP', 'Accounting') }] }),
};

test.each(Object.entries(others))('%s: a change is saved with what a colleague has changed meanwhile', async (name, changed) => {
  const stored: StoredRecord = guarded[name as keyof typeof guarded];
  await signIn(suite, 'india');
  const other = changed();
  await change(stored, () => void Object.assign(stored.record(), structuredClone(other)));
  await returnsTo('Home');
  expect(stored.record()).toMatchObject({ ...other, ...stored.own[2] });
});

const another = { id: 4711, name: 'Another', status: 1, productId: 'P0' };

test.each(Object.entries(guarded).map(([name, stored], place) => [name, place % 2 ? {} : { ...another, content: [another] }, stored] as const))(
  '%s: a change is saved as the form has it where every look at how it stands is answered with %j',
  async (_, body, stored: StoredRecord) => {
    await signIn(suite, stored.as ?? 'india');
    const { name } = stored.record();
    await change(stored, () => suite.failNext(/^GET/, { status: 200, body }, 99));
    await waitFor(() => expect(stored.record()).toMatchObject({ ...(!!name && { name }), ...stored.own[2] }));
  },
);
