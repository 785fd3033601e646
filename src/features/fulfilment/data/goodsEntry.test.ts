/*
 * Follows goods entry from a document and its history, through typed, split or scanned quantities,
 * to the faults shown and the body sent. The helpers build a sales invoice or a purchase order
 * with defaults that each test overrides, and the tests then lay entered fields over the resulting
 * lines. Most expected figures rest on the shared stock, the box of twelve and the default
 * quantity of 5.
 */
import { expect, test } from 'vitest';
import { AppModules } from '@/core/constants/AppModules';
import { roundQuantity } from '@/core/format/quantity';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { GoodsRecord } from '@/features/documents/data/GoodsSide';
import { faultsOf, goodsBody, isShort, type Movement, usualWarehouse, withBuilt } from './goodsEntry';
import { assignedEntries, cleanQuantity, directions, type GoodsLine, inBothUnits, mergeScanned, overPending, splitOver, typedQuantity } from './goodsLine';
import { type FulfillmentRequest, getFulfilmentDetails, getGoodsReceiptDetails, isAllMoved, linkedTo, movedIn } from './goodsRequest';

const out: Movement = { ...directions.sales, isDropShip: false };
const into: Movement = { ...directions.purchase, isDropShip: false };
/**
 * Product P has 3 in stock: 1 + 2, with the negative figure counted as 0. B is the usual warehouse
 * because it is primary, though it isn't first.
 */
const warehouses = [
  { id: 1, code: 'A', name: 'A', productAvailableQuantity: { P: 1 } },
  { id: 2, code: 'B', name: 'B', primary: 1, productAvailableQuantity: { P: 2 } },
  { id: 3, code: 'C', name: 'C', productAvailableQuantity: { P: -4 } },
];
/**
 * 24 base units are 2 boxes, as 24 * 1 / 12 = 2.
 */
const boxes = { productQuantity: 24, uomQuantity: 2, documentUOMSchemaDefinition: { name: 'Box', sourceConversionFactor: 12, sinkConversionFactor: 1 } };
const numbered = (...numbers: string[]) => numbers.map((serialBatchNumber) => ({ serialBatchNumber, batchSize: 1, qtyToFulfil: 1 }));

/**
 * Codes follow the place, L0, L1 and so on, and a test's own fields come last so that they win
 * over the defaults.
 */
const coded = (lines: DocumentLine[], key: string) =>
  lines.map((line, place) => ({ productCode: 'P', productType: 'TRACKED', advancedTracking: 'NONE', productQuantity: 5, [key]: `L${place}`, ...line }));
const invoice = (lines: DocumentLine[], history: GoodsRecord[] = []) =>
  getFulfilmentDetails(history, { code: 'SI', type: 'SALES_INVOICE', documentType: AppModules.SalesInvoice, items: coded(lines, 'salesInvoiceItemCode') });
const order = (lines: DocumentLine[], history: GoodsRecord[] = []) =>
  getGoodsReceiptDetails(history, { code: 'PO', documentType: AppModules.PurchaseOrder, items: coded(lines, 'purchaseOrderItemCode') });
const lineOf = (line: DocumentLine, movement = out) => (movement.isFulfillment ? invoice([line]).fulfillmentItems : order([line]).items)[0] as GoodsLine;
/**
 * Months count from 0, so this is 5 March.
 */
const entryOf = (lines: GoodsLine[]) => ({ date: new Date(2025, 2, 5), lines, warehouses });

test('beside a history, the lines that are pending come afresh, told apart by their codes', () => {
  const sent = { productCode: 'P', isQuickCommit: true, advancedTrackingFulfilmentData: numbered('S1'), warehouseInventoryData: [{ quantity: 1 }] };
  const history = [
    { fulfillmentItems: [1, 2, 3].map((place) => ({ ...sent, id: 70, documentItemCode: `L${place}`, pendingQuantity: 4 })) },
    { fulfillmentItems: [{ ...sent, id: 71, documentItemCode: 'L1', pendingQuantity: 1 }] },
  ];
  // Of 5 each, L0 has 5 pending and L1 has 1, while L2 and L3 have nothing left and must drop out.
  // L1 stands in both records and comes with the id of the later one; L0 has no history and
  // follows it.
  const { fulfillmentItems } = invoice([{}, { quantityFulfilled: 4 }, { quantityFulfilled: 5 }, { fulfilledQuantity: 7 }], history);
  expect(fulfillmentItems).toMatchObject([
    { id: 71, documentItemCode: 'L1', pendingQuantity: 1, fulfilledQuantity: 1, advancedTrackingMetaData: [], isQuickCommit: false },
    { documentItemCode: 'L0', pendingQuantity: 5 },
  ]);
  // The split of the earlier fulfilment must not count as one that the user has made now.
  expect(fulfillmentItems[0]).not.toHaveProperty('warehouseInventoryData');
});

test('without a history every line starts at what is pending, in both units', () => {
  const { items } = order([
    { receivedQuantityInOrder: 5, receivedQuantityInBills: 0 },
    { ...boxes, receivedQuantityInBills: 6 },
  ]);
  // The first line is fully received but stays, at 0. The second has 24 - 6 = 18 pending, which is
  // 18 / 12 = 1.5 boxes.
  expect(items).toMatchObject([{ receiptQuantity: 0 }, { receiptQuantity: 18, quantityRequired: 18, uomReceiptQuantity: 1.5, uomPendingQuantity: 1.5 }]);
  // One piece of a box of twelve goes as 0.083333.
  expect(isAllMoved(movedIn({ items: [{ productQuantity: 1 / 12, receivedQuantityInOrder: 0.083333 }] }))).toBe(true);
});

test('a line of a partial invoice keeps the source line that it names', () => {
  const sources = [{ productCode: 'P' }, { productCode: 'P', code: 'Q1' }, { productCode: 'P', code: 'Q2' }];
  const { fulfillmentItems } = linkedTo(invoice([{ linkedQuoteItemCode: 'Q2' }, {}]), sources);
  // The line that names Q2 gets it although Q1 comes earlier, and the line without a name gets Q1.
  // The source without a code is passed over.
  expect(fulfillmentItems.map((line) => line.linkedPIItemCode)).toEqual(['Q2', 'Q1']);
});

test('so does one that named it only in an earlier fulfilment', () => {
  const history = [{ fulfillmentItems: [{ productCode: 'P', documentItemCode: 'L0', linkedPIItemCode: 'Q2' }] }];
  // Q2 is kept even though the sources offer only Q1.
  expect(linkedTo(invoice([{}], history), [{ productCode: 'P', code: 'Q1' }]).fulfillmentItems).toMatchObject([{ linkedPIItemCode: 'Q2' }]);
});

test('what can be typed', () => {
  // The comma is dropped, not read as a decimal point, so 12,5 becomes 125. An unfinished number
  // stays as typed so that typing can go on, while a second point or a letter gives nothing.
  expect(['2.346', '12,5', '3.', '.', '1.2.3', '2a'].map(cleanQuantity)).toEqual(['2.35', '125', '3.', '.', undefined, undefined]);
});

test('a quantity in another unit goes with its base value', () => {
  const line = lineOf(boxes);
  expect(typedQuantity(line, out, '1')).toEqual({ uomFulfilledQuantity: 1, fulfilledQuantity: 12 });
  // A text without a digit counts as an emptied box, and the -1 must not be converted to base
  // units.
  expect(typedQuantity(line, out, '.')).toEqual({ uomFulfilledQuantity: -1, fulfilledQuantity: -1 });
  // 4 of 24 are pending, shown as 0.33 boxes. Typing just that takes all 4, where plain conversion
  // would give 0.33 * 12 = 3.96.
  expect(typedQuantity(lineOf({ ...boxes, quantityFulfilled: 20 }), out, '0.33')).toEqual({ uomFulfilledQuantity: 0.33, fulfilledQuantity: 4 });
  expect(splitOver(line, out, [{ quantity: 18 }, { quantity: 6 }])).toMatchObject({ uomFulfilledQuantity: 2, fulfilledQuantity: 24 });
});

// Here the base unit is the box and the user counts pieces. A piece of twelve is 0.083333, and
// twelve of those make only 0.999996, so the last piece has to take whatever is pending. A piece
// of 250 is 0.004, which would vanish if it were sent with two decimals.
test.each([12, 250])('single pieces of a box of %i complete it, and one too many is told', (count) => {
  const pieces = { name: 'Piece', sourceConversionFactor: 1, sinkConversionFactor: count };
  const ofBox = (quantityFulfilled: number) => invoice([{ productQuantity: 1, uomQuantity: count, documentUOMSchemaDefinition: pieces, quantityFulfilled }]);
  let gone = 0;
  for (let piece = 0; piece < count; piece++) {
    const request = ofBox(gone);
    const entry = entryOf(request.fulfillmentItems.map((line) => ({ ...line, ...typedQuantity(line, out, '1') })));
    expect(faultsOf(entry, out)).toEqual([]);
    const [sent] = (goodsBody(request, entry, out) as FulfillmentRequest).fulfillmentItems;
    gone = roundQuantity(gone + Number(sent?.fulfilledQuantity));
  }
  expect(gone).toBe(1);
  // Two pieces are pending and three are typed. Of 250, that is 0.012 against 0.008, both 0.01 in
  // hundredths, so only the comparison in pieces can tell them apart.
  const [last] = ofBox(1 - 2 / count).fulfillmentItems as [GoodsLine];
  expect(faultsOf(entryOf([{ ...last, ...typedQuantity(last, out, '3') }]), out)).toMatchObject([{ text: 'quantity_should_not_be_more_than_required' }]);
});

test('when some have moved meanwhile, no more than what is left stays entered, and serials are assigned to that', () => {
  // Pending falls from 5 to 3 on both lines.
  const [before, now] = [0, 2].map((quantityFulfilled) => invoice([{ quantityFulfilled }, { quantityFulfilled, advancedTracking: 'SERIAL' }]).fulfillmentItems);
  const quantities = (movement: Movement, typed?: Partial<GoodsLine>) =>
    overPending((before ?? []).map((line) => ({ ...line, ...typed })) as GoodsLine[], now as GoodsLine[], movement).map((line) => line.fulfilledQuantity);
  expect(quantities(out)).toEqual([3, 3]);
  // In a drop shipment the serial line is typed like the plain one, so it is lowered by the other
  // branch to the same 3.
  expect(quantities({ ...out, isDropShip: true })).toEqual([3, 3]);
  // A typed 2 still fits into 3 and stays, but the serial line goes to all that is pending.
  expect(quantities(out, { fulfilledQuantity: 2 })).toEqual([2, 3]);
});

test('what an own try has moved leaves the entry, and the serials of such a line are assigned anew', () => {
  const lines = (done: number) =>
    invoice([{ quantityFulfilled: done }, { ...boxes, quantityFulfilled: done * 6 }, { quantityFulfilled: done, advancedTracking: 'SERIAL' }]).fulfillmentItems;
  const entered = (pieces: number, typed: string) => {
    const [plain, boxed, serials] = lines(0) as [GoodsLine, GoodsLine, GoodsLine];
    return [
      { ...plain, fulfilledQuantity: pieces, warehouseInventoryData: [{ quantity: pieces }] },
      { ...boxed, ...typedQuantity(boxed, out, typed) },
      { ...serials, advancedTrackingMetaData: numbered('1', '2') },
    ];
  };
  // The last argument marks the move as the user's own, so what has moved is subtracted from the
  // entry instead of merely capping it.
  const renewed = (pieces: number, typed: string) => overPending(entered(pieces, typed), lines(2), out, true);
  // Two pieces and one box have moved, just what was entered. Nothing is left to send, the split
  // goes too, and the serials are emptied because it isn't known which of them went.
  expect(renewed(2, '1')).toMatchObject([
    { fulfilledQuantity: 0, warehouseInventoryData: undefined },
    { uomFulfilledQuantity: 0, fulfilledQuantity: 0 },
    { advancedTrackingMetaData: [] },
  ]);
  // One piece of three remains, and the split shrinks with it; 1.5 boxes less 1 leave 0.5, which
  // is 6 pieces.
  expect(renewed(3, '1.5')).toMatchObject([
    { fulfilledQuantity: 1, warehouseInventoryData: [{ quantity: 1 }] },
    { uomFulfilledQuantity: 0.5, fulfilledQuantity: 6 },
    {},
  ]);
});

test('a split that takes all that is shown takes all that is pending, and shows both units', () => {
  const third = lineOf({
    productQuantity: 1,
    uomQuantity: 12,
    documentUOMSchemaDefinition: { name: 'Piece', sinkConversionFactor: 12 },
    quantityFulfilled: 7 / 12,
  });
  expect(third.pendingQuantity).toBe(0.416667);
  // The shares add up to 0.42, which is how 0.416667 is shown, so the split takes all. The
  // difference of -0.003333 goes to the largest share: 0.3 becomes 0.296667. In pieces that makes
  // 0.416667 * 12 = 5.000004.
  expect(splitOver(third, out, [{ quantity: 0.12 }, { quantity: 0.3 }])).toMatchObject({
    fulfilledQuantity: 0.416667,
    uomFulfilledQuantity: 5.000004,
    warehouseInventoryData: [{ quantity: 0.12 }, { quantity: 0.296667 }],
  });
  expect([inBothUnits(24, boxes.documentUOMSchemaDefinition), inBothUnits(24), inBothUnits(2.346)]).toEqual(['24 (2 Box)', '24', '2.35']);
});

const serial = { advancedTracking: 'SERIAL' };
// Each row gives a name, the movement, the document's line, the entered fields, the expected texts
// and whether negative stock is allowed. That permission covers untracked lines only, so four
// serials against a stock of 3 still fail. Without serials, a fulfilment keeps its line at 0,
// whereas a receipt drops it and has no lines left, hence the different texts.
test.each<[string, Movement, DocumentLine, Partial<GoodsLine>, string[], boolean?]>([
  ['an emptied box', out, {}, { fulfilledQuantity: -1 }, ['quantity_should_not_be_empty']],
  ['too much', out, {}, { fulfilledQuantity: 6 }, ['quantity_should_not_be_more_than_available', 'quantity_should_not_be_more_than_required']],
  ['negative stock allowed', out, {}, {}, [], true],
  ['a service', out, { productType: 'NONTRACKED' }, {}, []],
  ['the pending quantity as shown', out, { productQuantity: 2.346 }, { fulfilledQuantity: 2.35 }, []],
  ['3 of 5 serials', out, serial, { advancedTrackingMetaData: numbered('1', '2', '3') }, []],
  ['more serials than held', out, serial, { advancedTrackingMetaData: numbered('1', '2', '3', '4') }, ['quantity_should_not_be_more_than_available'], true],
  ['no serials', out, serial, {}, ['all_quantities_can_not_be_zero']],
  ['no serials on a receipt', into, serial, {}, ['quantity_should_not_be_empty']],
  ['no serials on a drop shipment', { ...out, isDropShip: true }, { ...serial, productQuantity: 3 }, {}, []],
])('checks: %s', (_, movement, line, entered, faults, allowNegative) => {
  expect(faultsOf(entryOf([{ ...lineOf(line, movement), ...entered }]), movement, allowNegative).map(({ text }) => text)).toEqual(faults);
});

test('two lines of one product share its stock', () => {
  const { fulfillmentItems } = invoice([{ productQuantity: 2 }, { productQuantity: 2 }]);
  // The first line takes 2 of 3 and leaves 1, so only the second is at fault.
  expect(faultsOf(entryOf(fulfillmentItems), out)).toEqual([{ text: 'quantity_should_not_be_more_than_available', productName: undefined }]);
  // Together the lines ask for 4 of 3; the second alone asks for 2, which suffices.
  expect([fulfillmentItems, fulfillmentItems.slice(1)].map((lines) => isShort(lines.at(-1) as GoodsLine, entryOf(lines)))).toEqual([true, false]);
});

test('the body of a fulfilment', () => {
  const request = invoice([{ productQuantity: 2.346 }, { ...serial, ...boxes }, serial]);
  // Only the middle line gets serials. Its three pieces are 3 / 12 = 0.25 of a box, and the last
  // line goes out with 0, since a fulfilment keeps lines without serials.
  const lines = request.fulfillmentItems.map((line, place) => ({ ...line, advancedTrackingMetaData: place === 1 ? numbered('1', '2', '3') : [] }));
  const body = goodsBody(request, entryOf(lines), out);
  expect(body).toMatchObject({
    fulfillmentDate: '05-03-2025',
    warehouseCode: 'B',
    fulfillmentItems: [
      { pendingQuantity: 2.35, quantityRequired: 2.35, availableProductQuantity: 3, warehouseInventoryData: [{ quantity: 2.35, warehouseCode: 'B' }] },
      { fulfilledQuantity: 3, uomFulfilledQuantity: 0.25, warehouseCode: null, warehouseInventoryData: [], advancedTrackingFulfilmentData: { length: 3 } },
      { fulfilledQuantity: 0 },
    ],
  });
  // A fulfilment sends the entries under another key, and the form's own key must not go along.
  expect(JSON.stringify(body)).not.toContain('advancedTrackingMetaData');
});

test('a receipt leaves out unassigned lines, and works without a warehouse', () => {
  const request = order([serial, {}]);
  // The serial line L0 has no entries and is left out. Without a warehouse there is no code to
  // send and no share to make from the quantity.
  const body = goodsBody(request, { ...entryOf(request.items), warehouses: [] }, into);
  expect(body).toMatchObject({ items: [{ documentItemCode: 'L1', receiptQuantity: 5, warehouseCode: undefined, warehouseInventoryData: [] }] });
});

test('scanned batches keep their quantities, and assigned ones get size, cost and warehouse', () => {
  const had = [{ serialBatchNumber: 'B1', batchSize: 9, qtyToFulfil: 4 }, ...numbered('gone')];
  const line = { ...lineOf({ advancedTracking: 'BATCH', unitPrice: 2.5 }, into), advancedTrackingMetaData: had };
  // The scanner's list decides which entries remain and in what order: B2 is new and starts at 0,
  // B1 keeps its 4, and the one that wasn't scanned goes.
  expect(mergeScanned(line, numbered('B2', 'B1')).map(({ qtyToFulfil }) => qtyToFulfil)).toEqual([0, 4]);
  // An empty scan hands back the very same array.
  expect(mergeScanned(line, [])).toBe(had);
  // One batch lies in two warehouses. Matched by number alone, both entries would get the quantity
  // of the first.
  const inTwo = ['A', 'B'].map((warehouseCode, place) => ({ serialBatchNumber: 'B1', batchSize: 9, qtyToFulfil: place + 1, warehouseCode }));
  expect(mergeScanned({ ...line, advancedTrackingMetaData: inTwo }, inTwo)).toMatchObject([{ qtyToFulfil: 1 }, { qtyToFulfil: 2 }]);
  // The unfinished text 3. counts as 3. On a receipt the batch size becomes what is received, not
  // the former 9, and the cost is 3 * 2.5 = 7.5.
  expect(assignedEntries(line, into, [{ serialBatchNumber: 'B1', batchSize: 9, qtyToFulfil: '3.' }], 'B')).toMatchObject([
    { qtyToFulfil: 3, committingValue: 3, batchSize: 3, acquiredCost: 7.5, warehouseCode: 'B' },
  ]);
});

test('built units count where the warehouse had no figure', () => {
  // KIT has no figure in B and counts from 0, while the stock of P stays as it was.
  expect(usualWarehouse(withBuilt(warehouses, 'B', 'KIT', 3))?.productAvailableQuantity).toEqual({ P: 2, KIT: 3 });
});
