import { render, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { contactsOf } from '@/../suite/engines/contacts';
import { Documents, documentsOf } from '@/../suite/engines/documents';
import { productsOf } from '@/../suite/engines/products';
import { readAlert } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import { TokenManager } from '@/core/session/TokenManager';
import type { Contact } from '@/features/contacts/data/Contact';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { getAddDocumentRepository } from '@/features/documents/data/services/documentRepositories';
import { AlertHost } from '@/platform/alert';
import { AddDocumentPresenter } from './AddDocumentPresenter';

const { suite } = useSuite();
const { SalesInvoice, PurchaseInvoiceProduct: Bill } = AppModules;

const tenantId = () => TokenManager.shared().getSelectedTenant()?.id ?? 0;
const stored = () => documentsOf(suite.records, tenantId()).rows[0];
const save = (presenter: AddDocumentPresenter) => presenter.save(false, () => ({ code: '', source: 'default' }));

/** A document of two lines at 100, without tax, and a phone on which somebody opens it. */
async function shared(type: DocumentType) {
  await signIn(suite, 'india');
  render(<AlertHost />);
  const contact = structuredClone(contactsOf(suite.records, tenantId()).rows[0]) as Contact;
  const products = productsOf(suite.records, tenantId()).rows.slice(0, 2) as DocumentLine['product'][];
  const maker = new AddDocumentPresenter({ onSaved() {} }, { type });
  maker.setContact(contact);
  maker.addLines(products.map((product) => ({ product, productCode: product?.productId, productQuantity: 1, unitPrice: 100 })));
  await save(maker);
  const code = String(stored()?.code);

  return async function phone() {
    const document = (await getAddDocumentRepository(type).getDocumentData(code)).data ?? undefined;
    const onSaved = vi.fn();
    const callBackCreateNew = vi.fn();
    const presenter = new AddDocumentPresenter({ onSaved }, { type, document, callBackCreateNew });
    presenter.open();
    await waitFor(() => expect(presenter.work.get().refreshing).toBe(false));
    const setQuantity = (place: number, productQuantity: number) => presenter.putLine({ ...presenter.state.get().lines[place], productQuantity });
    return { presenter, setQuantity, onSaved, callBackCreateNew, save: () => save(presenter) };
  };
}

type Phone = Awaited<ReturnType<Awaited<ReturnType<typeof shared>>>>;
type Step = (phone: Phone) => void;

const memo =
  (text: string): Step =>
  ({ presenter }) =>
    presenter.change({ memo: text });
const due =
  (day: number): Step =>
  ({ presenter }) =>
    presenter.setDueDate(new Date(2031, 4, day));
const quantity =
  (place: number, amount: number): Step =>
  ({ setQuantity }) =>
    setQuantity(place, amount);

/** What the stored document holds after a colleague has saved `theirs`, and then the user `own`. */
test.each<[string, own: Step[], theirs: Step[], answer: 'Yes' | 'No' | undefined, result: object]>([
  ['a memo and lines', [memo('Mine')], [quantity(0, 5)], undefined, { memo: 'Mine', totalAmount: 600 }],
  ['lines and a memo', [quantity(0, 5)], [memo('Theirs')], undefined, { memo: 'Theirs', totalAmount: 600 }],
  ['two fields of the header', [memo('Mine')], [due(3)], undefined, { memo: 'Mine', salesInvoiceDueDate: '03-05-2031', totalAmount: 200 }],
  ['the same memo', [memo('Both')], [memo('Both'), quantity(1, 2)], undefined, { memo: 'Both', totalAmount: 300 }],
  [
    'lines on both sides, replaced',
    [quantity(0, 5), memo('Mine')],
    [quantity(1, 2), due(3)],
    'Yes',
    { memo: 'Mine', salesInvoiceDueDate: '03-05-2031', totalAmount: 600 },
  ],
  ['lines on both sides, left', [quantity(0, 5), memo('Mine')], [quantity(1, 2)], 'No', { memo: '', totalAmount: 300 }],
])('two people change an invoice at once: %s', async (_, own, theirs, answer, result) => {
  const phone = await shared(SalesInvoice);
  const [user, colleague] = [await phone(), await phone()];
  for (const step of theirs) step(colleague);
  for (const step of own) step(user);
  expect(await colleague.save()).toBe(true);

  const saved = user.save();
  if (answer) expect(await readAlert(answer)).toMatch('Changed by a colleague');
  await saved;
  expect(stored()).toMatchObject(result);
  expect(user.onSaved).toHaveBeenCalledTimes(answer === 'No' ? 0 : 1);
});

test('a bill that was paid meanwhile is not changed any more: the user is told, what was typed stays, and the viewer loads it again', async () => {
  const phone = await shared(Bill);
  const user = await phone();
  user.setQuantity(0, 0.5);
  const documents = new Documents(suite.records, tenantId());
  documents.setSettled(documents.get('PURCHASE_INVOICE', stored()?.id), [{ documentCode: 'MP-1', documentType: 'MAKE_PAYMENT', amount: 200, uid: '1' }]);

  const saved = user.save();
  expect(await readAlert()).toMatch('can no longer be changed');
  await saved;
  expect(suite.sent(/^PUT/)).toEqual([]);
  expect([user.onSaved, user.callBackCreateNew].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
  expect(user.presenter.state.get().lines[0]?.productQuantity).toBe(0.5);
});
