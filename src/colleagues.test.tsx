import { act, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { people as demo } from '@/../suite/demo/demo';
import { rolesOf } from '@/../suite/engines/roles';
import { requestsEnd } from '@/../suite/openRequests';
import { opener, pause, returnsTo, rightButton, tap, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { TokenManager } from '@/core/session/TokenManager';
import { contactScreens } from '@/features/contacts/routes';
import { CRMRepository } from '@/features/crm/data/CRMRepository';
import { crmContactScreens, formScreens } from '@/features/crm/routes';
import { organisationScreens } from '@/features/organisation/routes';
import { ProductRepository } from '@/features/product/data/ProductRepository';
import { productFormScreens } from '@/features/product/routes';
import { UserManagementRepository } from '@/features/team/data/UserManagementRepository';
import { teamScreens } from '@/features/team/routes';

const { suite } = useSuite();
const open = await opener({
  ...contactScreens,
  ...crmContactScreens,
  ...formScreens,
  ...organisationScreens,
  ...productFormScreens,
  ...teamScreens,
});
const tenantId = () => Number(TokenManager.shared().getSelectedTenant()?.id);
type Stored = Record<string, unknown>;

const rowsOf = (collection: string) => suite.records.collection<Stored>(collection, tenantId()).rows;
const firstOf = (collection: string) => () => rowsOf(collection)[0] ?? {};
const named = (collection: string, name: string) => () => rowsOf(collection).find((row) => row.name === name) ?? {};
const told = () => {};

interface Case {
  /** As the server holds it. */
  record(): Stored;
  /** Opens its form. */
  fill(record: Stored): unknown;
  /** What the user changes: a field, what is typed into it, and how it is stored. */
  own: [field: string, value: string, stored: Stored];
  /** What a colleague has changed meanwhile. */
  others: Stored | (() => Stored);
  /** What is tapped to save it, one after the other. */
  save?: string[];
}

const editOrSave = 'productDetailScreenActionsHeaderRightButtonAction';
const address = { address1: '5 Mill Street', city: 'Kochi', state: 'Kerala', postalCode: '682001', country: 'IN', preferred: true };

const cases: Record<string, Case> = {
  'a product': {
    record: named('products', 'Banana Chips 200 g'),
    async fill({ productId }) {
      const { data } = await new ProductRepository().getProductsWithTaxAndAccount(String(productId));
      open('ProductDetailScreen', { viewType: 'VIEW', product: data ?? undefined });
      await tap(editOrSave);
    },
    own: ['textInputViewSalesPrice', '81.50', { salesPrice: 81.5 }],
    others: { purchasePrice: 77, barcode: '4006381333931' },
    save: [editOrSave],
  },
  'a contact': {
    record: named('contacts', 'Fort Kochi Bakery'),
    fill: ({ code }) => open('ContactForm', { contactCode: String(code) }),
    own: ['Email', 'bake@kochi.example', { emailId: 'bake@kochi.example' }],
    others: { contactNumber: '9895044120', shippingAddress: [address] },
  },
  'the organisation': {
    record: () => suite.organisations.get(tenantId()) as unknown as Stored,
    async fill() {
      open('SaveTenantStack', { tenantId: tenantId(), saveTenantCallback: told });
      await screen.findByTestId('tenantName');
    },
    own: ['tenantName', 'Malabar Tea', { name: 'Malabar Tea' }],
    others: { shippingAddresses: [{ ...address, country: 'India' }] },
    save: [rightButton, 'OK'],
  },
  'a deal': {
    record: firstOf('deals'),
    fill: ({ id }) => open('CreateNewDeal', { dealIdToConsider: Number(id), onDealUpdate: told }),
    own: ['dealName', 'Tea van', { name: 'Tea van' }],
    others: { amount: 4711 },
  },
  'a CRM contact': {
    record: firstOf('crmContacts'),
    async fill({ id }) {
      const { data } = await new CRMRepository().getContactByContactIdNew(Number(id));
      open('CreateContactScreen', { contactDetails: data ?? undefined });
    },
    own: ['contactName', 'Ravi', { name: 'Ravi' }],
    others: { address: '5 Mill Street' },
  },
  'a user with another role': {
    record: () => suite.sessions.called(demo.auditor.email) as unknown as Stored,
    async fill({ id }) {
      const { data } = await new UserManagementRepository().getUsersList(100, 0, 'firstName', 'ASC', '');
      open('AddUserComponent', { user: data?.content.find((user) => user.id === id) });
    },
    own: ['textInputViewfirstName', 'Tara', { firstName: 'Tara' }],
    others: () => ({ memberships: [{ tenantId: tenantId(), roles: rolesOf('ERP', 'Accounting') }] }),
  },
};

test.each(Object.entries(cases))('%s is saved with what a colleague has changed meanwhile', async (_, { record, fill, own, others, save }) => {
  await signIn(suite, 'india');
  await fill(record());
  await act(() => requestsEnd());
  const [field, value, changed] = own;
  await type(field, value);
  const other = typeof others === 'function' ? others() : others;
  Object.assign(record(), structuredClone(other));
  for (const target of save ?? [rightButton]) {
    await pause();
    await tap(target);
  }
  await returnsTo('Home');
  expect(record()).toMatchObject({ ...other, ...changed });
});
