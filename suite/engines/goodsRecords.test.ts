import { expect, test } from 'vitest';
import { TokenManager } from '@/core/session/TokenManager';
import { productNamed } from '../demo/products';
import { signIn, useSuite } from '../testing';
import { linesOf } from './documentKinds';
import { Documents } from './documents';
import { Ledger } from './ledger';
import { found } from './refusal';

const { suite } = useSuite();

async function inIndia() {
  await signIn(suite, 'india');
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  const documents = new Documents(suite.records, tenantId);
  const ledger = new Ledger(suite.records, tenantId);
  const numbered = (number: string) =>
    found([...documents.of('SALES_INVOICE'), ...documents.of('PURCHASE_INVOICE')].find((row) => row.documentSequenceCode === number));
  const stock = () =>
    ['Electric Chai Boiler 5 l', 'Munnar Green Tea 100 g', 'Banana Chips 200 g'].map((name) =>
      ledger.quantity(productNamed(suite.records, tenantId, name).productId),
    );
  return { documents, goods: documents.goods, numbered, stock };
}

test('a receipt can be deleted only once its serial is back, and deleting undoes stock and status', async () => {
  const { goods, numbered, stock } = await inIndia();
  const [bill, invoice] = [numbered('SPLIT-IN'), numbered('SPLIT-OUT')];
  const before = stock();
  expect(() => goods.remove(bill, goods.of(bill)[0]?.code)).toThrow('CB5-1901 has left');
  goods.remove(invoice, goods.of(invoice)[1]?.code);
  expect(stock()).toEqual([1, 4, 3].map((back, place) => back + Number(before[place])));
  goods.remove(bill, goods.of(bill)[0]?.code);
  expect([stock(), invoice.fulfillmentStatus, bill.receiptStatus]).toEqual([before, 'PARTIAL_FULFILLED', 'PARTIAL_RECEIVED']);
});

test('a complete invoice moves only what its source has not, and a refused one is not kept', async () => {
  const { documents, goods, numbered, stock } = await inIndia();
  const { contactCode, salesInvoiceItems } = numbered('SPLIT-OUT');
  const order = documents.create('SALES_ORDER', { contactCode, salesOrderItems: salesInvoiceItems });
  const serials = found(linesOf(order)[0]);
  const advancedTrackingFulfilmentData = [{ serialBatchNumber: 'CB5-1902', qtyToFulfil: 1 }];
  goods.add(order, { fulfillmentItems: [{ ...goods.lineFor(order, serials, 1), advancedTrackingFulfilmentData }] });
  const before = stock();
  const { productQuantity } = serials;
  expect(() => goods.add(order, { fulfillmentItems: [goods.lineFor(order, serials, Number(productQuantity))] })).toThrow('can still be moved');

  const invoiceOf = (lines: object[]) => {
    const linkedDocuments = [{ documentType: 'SALES_ORDER', documentCode: order.code }];
    return documents.create('SALES_INVOICE', { contactCode, salesInvoiceItems: lines, linkedDocuments, fulfillmentComplete: true });
  };
  const line = { ...serials, linkedQuoteItem: serials.id };
  expect(() => invoiceOf([line, { ...linesOf(order)[2], productQuantity: 999 }])).toThrow('does not hold enough');
  expect([stock(), documents.madeFrom(order.code)]).toEqual([before, []]);

  const [delivered] = goods.linesOf(invoiceOf([line]));
  expect(delivered?.advancedTrackingFulfilmentData).toMatchObject([{ serialBatchNumber: 'CB5-1902' }, { qtyToFulfil: 1 }]);
  expect(stock()[0]).toBe(Number(before[0]) - 1);
});
