/*
 * Checks that a refused change to a document throws the right message and leaves no trace. Each
 * row of the table names a refusal, the message it expects and an action that provokes it. The
 * shared body builds an order of 10 and an invoice over 8 of them, runs the action, and then looks
 * at the order and its invoices again.
 */
import { expect, test } from 'vitest';
import { TokenManager } from '@/core/session/TokenManager';
import { signIn, useSuite } from '../testing';
import { linesOf, type SentDocument } from './documentKinds';
import { type Document, Documents } from './documents';

const { suite } = useSuite();

interface Parts {
  documents: Documents;
  order: Document;
  /** 8 of its 10. */
  invoice: Document;
  /**
   * Builds an invoice over this many of the order's 10, without saving it.
   */
  part(productQuantity: number): SentDocument;
  pay(amount: number): void;
}

test.each<[string, RegExp, (parts: Parts) => unknown]>([
  ['another part beyond the rest', /Only 2 of .* are left/, ({ documents, part }) => documents.create('SALES_INVOICE', part(3))],
  ['a part that is raised beyond it', /Only 10 of .* are left/, ({ documents, invoice, part }) => documents.update('SALES_INVOICE', invoice.id, part(11))],
  ['a change to an order that was invoiced', /was made from/, ({ documents, order }) => documents.update('SALES_ORDER', order.id, order)],
  [
    'a product that has been deleted',
    /Kettle doesn't exist any more/,
    ({ documents, part }) => documents.create('SALES_INVOICE', { ...part(1), salesInvoiceItems: [{ productCode: 'GONE', productName: 'Kettle' }] }),
  ],
  [
    'a change to a paid invoice',
    /has been paid/,
    ({ documents, invoice, part, pay }) => {
      // 8 at 100 each make 800, so nothing is due and the invoice is closed to changes.
      pay(800);
      documents.update('SALES_INVOICE', invoice.id, part(8));
    },
  ],
  [
    'less than was paid',
    /More than this has been paid/,
    ({ documents, invoice, part, pay }) => {
      // 300 is still due, so the invoice may be changed; but 4 are worth 400, which is less than
      // the 500 paid.
      pay(500);
      documents.update('SALES_INVOICE', invoice.id, part(4));
    },
  ],
])('documents refuse %s, and stay as they were', async (_, message, act) => {
  await signIn(suite, 'india');
  const documents = new Documents(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id));
  // Contact and product are borrowed from an invoice that is there already, since both must exist
  // for a document to be accepted.
  const { contactCode, salesInvoiceItems } = documents.of('SALES_INVOICE')[0] as { contactCode?: string; salesInvoiceItems?: { productCode: string }[] };
  const line = (productQuantity: number) => ({ productCode: salesInvoiceItems?.[0]?.productCode, productQuantity, totalAmount: productQuantity * 100 });
  const order = documents.create('SALES_ORDER', { contactCode, salesOrderItems: [line(10)] });
  const part = (quantity: number) => ({
    contactCode,
    linkedDocuments: [{ documentType: 'SALES_ORDER', documentCode: order.code }],
    salesInvoiceItems: [{ ...line(quantity), linkedQuoteItem: linesOf(order)[0]?.id, isPartialInvoice: true }],
  });
  const invoice = documents.create('SALES_INVOICE', part(8));
  const pay = (amount: number) => documents.setSettled(invoice, [{ documentCode: 'RP-1', documentType: 'RECEIVE_PAYMENT', amount, uid: '1' }]);

  expect(() => act({ documents, order, invoice, part, pay })).toThrow(message);
  // Still one invoice of 800, and 10 - 8 = 2 left on the order.
  expect(documents.madeFrom(order.code).map(({ totalAmount }) => totalAmount)).toEqual([800]);
  expect(linesOf(order)[0]?.pendingQuantity).toBe(2);
});
