import { act } from '@testing-library/react';
import { expect, test } from 'vitest';
import type { DemoPersonName } from '@/../suite/demo/demo';
import { requestsEnd } from '@/../suite/openRequests';
import { isAt, opener, pause, returnsTo, rightButton, tap, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { TokenManager } from '@/core/session/TokenManager';
import { contactScreens } from '@/features/contacts/routes';
import { ProductRepository } from '@/features/product/data/ProductRepository';
import { productFormScreens } from '@/features/product/routes';

const { suite } = useSuite();
const open = await opener({ ...contactScreens, ...productFormScreens });
const tenantId = () => Number(TokenManager.shared().getSelectedTenant()?.id);
type Stored = Record<string, unknown>;

/** The record of a collection in which this field has this value. */
const stored = (collection: string, field: string, value: unknown) => () =>
  suite.records.collection<Stored>(collection, tenantId()).rows.find((row) => row[field] === value) ?? {};

interface Case {
  as?: DemoPersonName;
  /** As the server holds it. */
  record(): Stored;
  /** Opens its form. */
  fill(record: Stored): Promise<unknown>;
  /** What the user changes: a field, what is typed into it, and how it is stored. */
  own: [field: string, value: string, stored: Stored];
  /** What a colleague has changed meanwhile. */
  others: Stored;
  save?: string;
}

const editOrSave = 'productDetailScreenActionsHeaderRightButtonAction';

const cases: Record<string, Case> = {
  'a product': {
    record: stored('products', 'name', 'Banana Chips 200 g'),
    async fill({ productId }) {
      const { data } = await new ProductRepository().getProductsWithTaxAndAccount(String(productId));
      open('ProductDetailScreen', { viewType: 'VIEW', product: data ?? undefined });
      await tap(editOrSave);
    },
    own: ['textInputViewSalesPrice', '81.50', { salesPrice: 81.5 }],
    others: { purchasePrice: 77, barcode: '4006381333931' },
    save: editOrSave,
  },
  'a contact': {
    record: stored('contacts', 'name', 'Fort Kochi Bakery'),
    async fill({ code }) {
      open('ContactForm', { contactCode: String(code) });
      await isAt('ContactForm');
    },
    own: ['Email', 'bake@kochi.example', { emailId: 'bake@kochi.example' }],
    others: { contactNumber: '9895044120', shippingAddress: [{ address1: '5 Mill Street', city: 'Kochi', state: 'Kerala', preferred: true }] },
  },
};

test.each(Object.entries(cases))('%s is saved with what a colleague has changed meanwhile', async (_, { as = 'india', record, fill, own, others, save }) => {
  await signIn(suite, as);
  await fill(record());
  await act(() => requestsEnd());
  const [field, value, changed] = own;
  await type(field, value);
  Object.assign(record(), others);
  await pause();
  await tap(save ?? rightButton);
  await returnsTo('Home');
  expect(record()).toMatchObject({ ...others, ...changed });
});
