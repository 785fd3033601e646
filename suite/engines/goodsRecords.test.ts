/*
 * Tests how goods move in and out for orders, invoices, bills and returns. It works in the demo's
 * Indian organisation, which has a history, so the tests that look at stock note it first and
 * compare the difference. Documents made from one another share their movements: what an order has
 * delivered counts for its invoice too, and the other way round. Stock, status and pending
 * quantity have to agree on this.
 */
import { expect, test } from 'vitest';
import { TokenManager } from '@/core/session/TokenManager';
import { productNamed } from '../demo/products';
import { signIn, useSuite } from '../testing';
import { documentKinds, linesOf } from './documentKinds';
import { Documents } from './documents';
import { goodsSideOf } from './goodsShares';
import { Ledger } from './ledger';
import { found } from './refusal';
import { Returns } from './returns';

const { suite } = useSuite();

/**
 * signIn has to come first, because the tenant is read from the session that it opens.
 */
async function inIndia() {
  await signIn(suite, 'india');
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  const documents = new Documents(suite.records, tenantId);
  const ledger = new Ledger(suite.records, tenantId);
  const numbered = (number: string) =>
    found([...documents.of('SALES_INVOICE'), ...documents.of('PURCHASE_INVOICE')].find((row) => row.documentSequenceCode === number));
  // The order of the names matters: tests compare by place, and place 0 is the boiler, whose
  // pieces have serial numbers.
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
  // This receipt brought in a piece that a delivery has taken out since, so it can't be undone
  // yet.
  expect(() => goods.remove(bill, goods.of(bill)[0]?.code)).toThrow('CB5-1901 has left');
  // Taking back the second delivery returns 1, 4 and 3 pieces, after which the receipt can go.
  goods.remove(invoice, goods.of(invoice)[1]?.code);
  expect(stock()).toEqual([1, 4, 3].map((back, place) => back + Number(before[place])));
  goods.remove(bill, goods.of(bill)[0]?.code);
  // The receipt had brought in the same 1, 4 and 3, so the stock is back where it began.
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
  // One piece has already left on this order, so its full quantity is one too many.
  expect(() => goods.add(order, { fulfillmentItems: [goods.lineFor(order, serials, Number(productQuantity))] })).toThrow('can still be moved');

  const invoiceOf = (lines: object[]) => {
    const linkedDocuments = [{ documentType: 'SALES_ORDER', documentCode: order.code }];
    return documents.create('SALES_INVOICE', { contactCode, salesInvoiceItems: lines, linkedDocuments, fulfillmentComplete: true });
  };
  const line = { ...serials, linkedQuoteItem: serials.id };
  // The first line alone could be delivered. The 999 on the second make the whole invoice fail,
  // and the next check shows that neither a movement nor the document was kept.
  expect(() => invoiceOf([line, { ...linesOf(order)[2], productQuantity: 999 }])).toThrow('does not hold enough');
  expect([stock(), documents.madeFrom(order.code)]).toEqual([before, []]);

  // The invoice lists the order's delivery first and then its own, which moved the one piece that
  // remained.
  const delivered = goods.linesOf(invoiceOf([line])).map((moved) => moved.advancedTrackingFulfilmentData);
  expect(delivered).toMatchObject([[{ serialBatchNumber: 'CB5-1902' }], [{ qtyToFulfil: 1 }]]);
  // The stock was noted after the order's delivery, so just the second piece is missing from it.
  expect(stock()[0]).toBe(Number(before[0]) - 1);
});

test('the last piece of a box of 250 is still to be delivered', async () => {
  const { documents, goods } = await inIndia();
  const { productId: productCode } = productNamed(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id), 'Banana Chips 200 g');
  const documentUOMSchemaDefinition = { name: 'Piece', sourceConversionFactor: 1, sinkConversionFactor: 250 };
  const lines = [{ productCode, productQuantity: 1, uomQuantity: 250, documentUOMSchemaDefinition }];
  const order = documents.create('SALES_ORDER', { contactCode: documents.of('SALES_INVOICE')[0]?.contactCode, salesOrderItems: lines });
  // Quantities count in boxes: 0.996 is 249 of the 250 pieces, and 0.004 is the last one. Rounded
  // to two places they would be 1 and 0, and the order would look complete too early.
  const statuses = [0.996, 0.004].map((quantity) => {
    goods.add(order, { fulfillmentItems: [goods.lineFor(order, found(linesOf(order)[0]), quantity)] });
    return order.fulfillmentStatus;
  });
  expect(statuses).toEqual(['PARTIAL_FULFILLED', 'FULLY_FULFILLED']);
});

/** Orders, and what is made from them. */
const trades = {
  sale: { order: 'SALES_ORDER', next: 'SALES_INVOICE', link: 'linkedQuoteItem', complete: 'fulfillmentComplete', state: 'fulfillmentStatus', sign: -1 },
  purchase: { order: 'PURCHASE_ORDER', next: 'PURCHASE_INVOICE', link: 'linkedOrderItem', complete: 'receivedComplete', state: 'receiptStatus', sign: 1 },
} as const;

/** "o4" moves four on the order, "i4" on its invoice or bill; "i" makes that one, and "I" makes it with everything. */
test.each([
  ['o4 I', 10],
  ['i o10', 10],
  ['o4 i i2', 6],
  ['i i4 o3', 7],
  ['I', 10],
])('ten pieces are ordered, and after "%s" stock, order and invoice or bill tell that %d have moved', async (steps, moved) => {
  const { documents, goods } = await inIndia();
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  const { productId: productCode } = productNamed(suite.records, tenantId, 'Banana Chips 200 g');
  const held = () => new Ledger(suite.records, tenantId).quantity(productCode);
  // Both trades run in one test; sign turns the pieces moved into the change of stock, such as −10
  // for a sale and 10 for a purchase.
  for (const { order: kind, next, link, complete, state, sign } of Object.values(trades)) {
    const { contactKey, linesKey } = documentKinds[next];
    const contact = { contactCode: documents.of('SALES_INVOICE')[0]?.contactCode, vendorCode: documents.of('PURCHASE_ORDER')[0]?.vendorCode };
    const line = { productCode, productQuantity: 10 };
    const before = held();
    const order = documents.create(kind, { ...contact, [documentKinds[kind].linesKey]: [line] });
    const make = (isComplete: boolean) => {
      const linkedDocuments = [{ documentType: kind, documentCode: order.code }];
      const lines = [{ ...line, [link]: found(linesOf(order)[0]).id }];
      return documents.create(next, { ...contact, [contactKey]: Object.values(contact)[0], [linesKey]: lines, linkedDocuments, [complete]: isComplete });
    };
    let made = order;
    for (const step of steps.split(' ')) {
      const document = step.startsWith('o') ? order : made;
      // With "o4 i i2" the order moves 4, the invoice is made without moving anything and then
      // moves 2, so 6 have moved and 4 are pending on both. With "o4 I" the invoice moves the 6
      // that are left.
      if (step.length === 1) made = make(step === 'I');
      else goods.add(document, { [goodsSideOf(document).linesKey]: [goods.lineFor(document, found(linesOf(document)[0]), Number(step.slice(1)))] });
    }
    expect([held() - before, ...[order, made].map((one) => 10 - goods.pending(one, found(linesOf(one)[0])))]).toEqual([moved * sign, moved, moved]);
    expect([order[state], made[state]]).toEqual(Array(2).fill(expect.stringMatching(moved === 10 ? /^FULLY/ : /^PARTIAL/)));
    // At least 6 of the 10 have moved in each case, so 10 more must be refused.
    expect(() => goods.add(made, { [goodsSideOf(made).linesKey]: [goods.lineFor(made, found(linesOf(made)[0]), 10)] })).toThrow('can still be moved');
  }
});

test('an invoice whose goods came back is not deleted, also when its order has delivered them', async () => {
  const { documents, goods } = await inIndia();
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  const { productId: productCode } = productNamed(suite.records, tenantId, 'Banana Chips 200 g');
  const { contactCode } = found(documents.of('SALES_INVOICE')[0]);
  const line = { productCode, productQuantity: 2 };
  // The order delivers the goods here. The invoice made from it moves nothing itself, so its
  // return rests on a delivery that belongs to the order.
  const order = documents.create('SALES_ORDER', { contactCode, salesOrderItems: [line], fulfillmentComplete: true });
  const linkedDocuments = [{ documentType: 'SALES_ORDER', documentCode: order.code }];
  const salesInvoiceItems = [{ ...line, linkedQuoteItem: found(linesOf(order)[0]).id }];
  const invoice = documents.create('SALES_INVOICE', { contactCode, salesInvoiceItems, linkedDocuments });
  const returns = new Returns(suite.records, tenantId, 'sales');
  const { code } = returns.add(invoice, { salesReturnItems: [{ productCode, quantityToReturn: 2 }] });
  const refusal = 'Delete the return first';
  expect(() => documents.remove('SALES_INVOICE', invoice.id)).toThrow(refusal);
  // The return was entered on the invoice, yet it holds the order's delivery in place as well.
  expect(() => goods.remove(order, goods.own(order)[0]?.code)).toThrow(refusal);
  // With the return gone, the same removal of the invoice that was refused above goes through.
  returns.remove(code);
  documents.remove('SALES_INVOICE', invoice.id);
  expect(documents.madeFrom(order.code)).toEqual([]);
});
