/*
 * Checks the sums behind a return: which product lines are offered, how much of each may go back,
 * and what body is sent. The tests call the data functions directly with small literal records, so
 * no screen or server takes part. Most quantities are fractions, since the rules at stake are
 * rounding and the gap between the quantity shown and the exact one. The last test changes the
 * shared tenant, so its expectations depend on their order.
 */
import { expect, test } from 'vitest';
import { AppModules } from '@/core/constants/AppModules';
import { TokenManager } from '@/core/session/TokenManager';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { goodsSides } from '@/features/documents/data/GoodsSide';
import { withTypedQuantity } from '../../returns/entryChoice';
import { getDeleteRequest, getItemCountLabel } from '../goodsRecords';
import { returnSideOf } from './ReturnSide';
import { type CreationLine, creationLines, type ReturnDetails, returnBody, returnCompleted, typedQuantity } from './returns';

/**
 * The side is looked up from a document type, as `returnBody` does it, and decides which keys the
 * functions read.
 */
const sales = returnSideOf(AppModules.SalesInvoice);
/**
 * `moved` alone makes a line of which nothing has come back. `more` is spread last, so it can
 * replace the defaults too.
 */
const line = (productCode: string, moved: number, more: Partial<CreationLine> = {}): CreationLine => ({
  productCode,
  advTrackingData: [],
  fulfilledOrReceivedQuantity: moved,
  ...more,
});

// Moved: 3 + 2 + 1 + 0 = 6. Returned: 0.1 + 0.2, which plain addition would make
// 0.30000000000000004.
test('lines of one product are added up in its base unit, and none is offered while the products are unknown', () => {
  const twice = (key: string, first: number, second: number) => [first, second].map((quantity) => ({ productCode: 'A', [key]: quantity }));
  const details: ReturnDetails = {
    returns: [{ id: 1, salesReturnItems: twice('quantityToReturn', 0.1, 0.2) }],
    fulfilmentOrReceipts: [{ fulfillmentItems: twice('fulfilledQuantity', 3, 2) }, { fulfillmentItems: twice('fulfilledQuantity', 1, 0) }],
    products: [{ pid: 'A', uomSchemaDto: { id: 1, baseUOM: { id: 3, name: 'PCS' }, uomSchemaDefinitions: [] } }],
    warehouses: [],
  };
  // `toEqual` passes over keys that are undefined, so the absent product name and tracking type
  // need no mention.
  expect(creationLines(details, sales)).toEqual([line('A', 6, { returnedQuantity: 0.3, unit: 'PCS' })]);
  expect(creationLines({ ...details, products: undefined }, sales)).toEqual([]);
});

test('of a batch of 5 of which 2 came back, 3 are left to return', () => {
  const batch = { batchSizeFulfilled: 5, batchSizeReturned: '2' };
  // 5 - 2 = 3, so "3" is kept, while "4" leaves no quantity at all rather than being cut down to
  // 3.
  expect(['3', '4'].map((typed) => withTypedQuantity(batch, typed, sales).returnedQtyValue)).toEqual(['3', undefined]);
});

test('returned and moved are compared over the whole document', () => {
  expect(returnCompleted([line('A', 5, { returnedQuantity: 3 })])).toBe(false);
  // A has 5 - 3 = 2 left and B has 0 - 2 = -2, which add up to 0. Line by line, A would still be
  // open.
  expect(returnCompleted([line('A', 5, { returnedQuantity: 3 }), line('B', 0, { returnedQuantity: 2 })])).toBe(true);
});

// What is left is 4 - 1.5 = 2.5. "2." is kept so that decimals can still be typed after it, and
// "1e0" is refused by its form, although `Number` reads it as 1.
test.each([
  ['2.5', '2.5'],
  ['2.', '2.'],
  ['1.236', '1.24'],
  ['3', ''],
  ['-1', ''],
  ['1e0', ''],
])('with 2.5 left, "%s" becomes "%s"', (text, kept) => expect(typedQuantity(text, line('A', 4, { returnedQuantity: 1.5 }))).toBe(kept));

test('the body of an order’s return keeps the lines’ places, and is full only when all that is left goes back', () => {
  const order = { poCode: 'PO-1', documentSequenceCode: 'O-7', vendorCode: 'C-1', currencyCode: 'USD', exchangeRate: 2 } as BusinessDocument;
  const rest = line('B', 0.3, { returnedQuantity: 0.1, quantityToReturn: '0.2' });
  // Months count from 0 in `Date`, so this is the 5th of March.
  const body = (items: CreationLine[]) => returnBody({ items, date: new Date(2026, 2, 5) }, order, AppModules.PurchaseOrder);
  expect(body([rest]).quantity).toBe('FULL');
  // 0.166667 is shown as 0.17, more than there is. Since the typed figure equals the shown one,
  // the exact rest is sent in its place.
  const twoPiecesOfTwelve = line('B', 0.166667, { quantityToReturn: '0.17' });
  expect(body([twoPiecesOfTwelve])).toMatchObject({ quantity: 'FULL', purchaseReturnItems: [{ quantityToReturn: 0.166667 }] });
  // A has 5 left and nothing entered, which makes the return partial and drops its line. B still
  // has place 2, because places are given before the empty lines are filtered out.
  expect(body([line('A', 5), rest])).toEqual({
    returnType: 'RETURN_ONLY',
    currency: 'USD',
    exchangeRate: 2,
    contactCode: 'C-1',
    purchaseReturnDate: '05-03-2026',
    linkedDocuments: [{ documentCode: 'PO-1', documentSequenceCode: 'O-7', documentType: 'PURCHASE_ORDER' }],
    quantity: 'PARTIAL',
    purchaseReturnItems: [{ productCode: 'B', productOrder: 2, quantityToReturn: '0.2', quantityReceived: 0.3, value: 0, advancedTrackingMetaData: [] }],
  });
});

test('a fulfilment counts in its lines’ own units, and a quotation’s number reaches the deletion whole', () => {
  // In their own units 1 + 2 are done and 2 are pending, hence 3 of 5. The second line's 0 gives
  // way to its `fulfilledQuantity` of 2.
  const fulfillmentItems = [
    { pendingQuantity: 24, uomPendingQuantity: 2, fulfilledQuantity: 12, uomFulfilledQuantity: 1 },
    { pendingQuantity: 0, fulfilledQuantity: 2, uomFulfilledQuantity: 0 },
  ];
  const record = { documentType: 'QUOTATION' as const, documentCode: 'Q-1', fulfillment_code: 'F-1', fulfillmentItems };
  expect(getItemCountLabel(record, goodsSides.sales)).toBe('3.00 / 5.00');
  // The label is formatted anew on each call, so the same record now shows decimal commas.
  TokenManager.shared().setSelectedTenant({ numberFormat: 'es' });
  expect(getItemCountLabel(record, goodsSides.sales)).toBe('3,00 / 5,00');
  // A bare "#" would begin the fragment of the address and cut the number off after "Q".
  expect(getDeleteRequest(record, goodsSides.sales, 'Q#7')).toBe('?fulfillmentCode=F-1&quotationCode=Q-1&documentSequenceCode=Q%237');
});
