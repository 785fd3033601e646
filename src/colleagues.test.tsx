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
