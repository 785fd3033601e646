/*
 * Drives the tracking screen, its number picker and its scanner against the suite's server.
 * `assign` signs in, creates a product with two numbers and opens the screen for a line; the
 * function that it returns waits for the way back and gives the rows handed to the callback as
 * pairs of number and quantity. In between, a test acts on the screen, often after arranging a
 * failed or special reply. Several tests then check which product updates the screen itself has
 * sent.
 */
import { screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import '@/component/dragged/dragged';
import { answer, choice, comesToShow, isAt, opener, returnsTo, rightButton, shown, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import type { Product } from '@/features/product/data/Product';
import { ProductRepository } from '@/features/product/data/ProductRepository';
import type { TrackingEntry } from '@/features/product/data/tracking';
import { type LineToTrack, type TrackingParams, trackingScreens } from '../routes';

const { suite } = useSuite();
const open = await opener(trackingScreens);
const toAssign = 'toAssignSelectTextValueText';
const search = 'GET v1/inventories/advanced-tracking/search';
const update = /^PUT v1\/products/;
/**
 * The first product update is the one by which `assign` records A and B, so it is cut off and the
 * rest are the screen's.
 */
const updates = () => suite.sent(update).slice(1);

afterEach(() => {
  // The device hangs on the window and would otherwise carry its scans into the next test.
  window.simulatedDevice = undefined;
});

/** A product with the numbers A and B, and a line of three. */
async function assign(advancedTracking: 'SERIAL' | 'BATCH', params: Partial<TrackingParams>, line?: Partial<LineToTrack>, before?: () => void) {
  await signIn(suite, 'india');
  const repository = new ProductRepository();
  // A serial is one unit and a batch here two, so the opening quantity is 2 or 4 and matches the
  // two numbers.
  const batchSize = advancedTracking === 'SERIAL' ? 1 : 2;
  const request = { name: 'Kettle', type: 'TRACKED', advancedTracking, inventory: { openingQuantity: 2 * batchSize, openingValuation: 100 } } as const;
  const product = (await repository.createProduct({ request })).data as Product;
  const advancedTrackingMetaData = ['A', 'B'].map((serialBatchNumber) => ({ serialBatchNumber, batchSize }));
  await repository.updateProduct({ id: product.id, request: { ...product, advancedTrackingMetaData } });
  // Runs when the product exists but before the screen opens, so an arranged reply meets the
  // screen's request and not the preparation.
  before?.();
  const callBack = vi.fn<TrackingParams['callBack']>();
  // `line` comes last and can replace the 3 that is required and committed.
  const fulfillment = { productCode: product.productId, advancedTracking, quantityRequired: 3, fulfilledQuantity: 3, ...line };
  open('FulfillAdvancedTrackingScreen', { fulfillment, callBack, ...params });
  await isAt('FulfillAdvancedTrackingScreen');
  return async () => {
    await returnsTo('Home');
    expect(callBack).toHaveBeenCalledOnce();
    // Quantities are passed on as they come, so a typed text that was never turned into a number
    // fails the comparison.
    return callBack.mock.calls[0]?.[0].map(({ serialBatchNumber, qtyToFulfil }) => [serialBatchNumber, qtyToFulfil]);
  };
}

test('a delivery takes from two batches, no more than each holds, and hands back numbers', async () => {
  const handedBack = await assign('BATCH', { isTypeFulfill: true });
  await tap('addTrackingRow', 'number', 'numberOption_A', 'numberPickerDone');
  // 3 is within the line's limit but beyond the 2 that A holds, so the field stays empty and the
  // reason appears.
  await type('quantity', '3');
  expect(shown('quantity')).toBe('');
  await screen.findByText('Only 2 left of A.');
  // While the refusal stands, the button repeats it and the screen stays open.
  await tap(rightButton);
  await answer('Only 2 left of A.');
  // The trailing point checks that unfinished typing is handed back as the number 2.
  await type('quantity', '2.');
  await tap('addTrackingRow', 'number', 'numberOption_B', 'numberPickerDone');
  await type('quantity', '1');
  // 2 of A and 1 of B use up the 3 of the line, so no further row can be added.
  expect(shown(toAssign)).toBe('0');
  expect(screen.queryByTestId('addTrackingRow')).toBeNull();
  await tap(rightButton);
  expect(await handedBack()).toEqual([
    ['A', 2],
    ['B', 1],
  ]);
  expect(updates()).toEqual([]);
});

test('what is left of a batch that was recorded in two parts can be delivered whole', async () => {
  // The parts have sizes 5 and 6 with 4 taken from each, which leaves 1 and 2. Joined they are 11
  // less 8, enough for the 3 typed below. The quantity of 4 in the reply is the server's and must
  // not turn up as this line's.
  const content = [1, 2].map((left) => ({ serialBatchNumber: 'A', warehouseCode: 'WH-1', batchSize: left + 4, batchSizeFulfilled: 4, qtyToFulfil: 4 }));
  const handedBack = await assign('BATCH', { isTypeFulfill: true }, {}, () => suite.failNext(search, { status: 200, body: { content } }));
  await tap('addTrackingRow', 'number', 'numberOption_A', 'numberPickerDone');
  await type('quantity', '3');
  await tap(rightButton);
  expect(await handedBack()).toEqual([['A', 3]]);
});

test('a new batch is made known to the product, also when that loads late, and a refusal holds nothing up', async () => {
  const handedBack = await assign('BATCH', { isBuyModule: true }, {}, () => suite.failNext('GET v1/products/in?query=pid', { status: 500, body: {} }));
  await tap('addTrackingRow', 'number', 'customNumberOption');
  await screen.findByPlaceholderText('Type');
  // A is a number that the product has already, and the field is still there after Done, so C can
  // be typed in its place.
  await type('customNumber', 'A');
  await tap('numberPickerDone');
  await type('customNumber', 'C');
  await tap('numberPickerDone');
  await type('batchSize', '3.5');
  await type('quantity', '3');
  // The update that makes C known is refused, yet the rows are handed back all the same.
  suite.failNext(update, { status: 500, body: { message: 'Not now.' } });
  await tapAgain(rightButton);
  expect(await handedBack()).toEqual([['C', 3]]);
  expect(updates()).toMatchObject([{ body: { advancedTrackingMetaData: [{ serialBatchNumber: 'C', batchSize: 3.5 }] } }]);
});

test('after a failed search the rows stay, and none passes for new', async () => {
  // A quantity of 0 is still a quantity, so the row is kept as an earlier one.
  const advancedTrackingMetaData: TrackingEntry[] = [{ serialBatchNumber: 'A', batchSize: 0, qtyToFulfil: 0 }];
  const fail = () => suite.failNext(search, { status: 500, body: { message: 'Not now.' } });
  const handedBack = await assign('BATCH', { isBuyModule: true }, { advancedTrackingMetaData }, fail);
  await answer('Not now.');
  // Arranged anew for the retry, so that the second search fails as well.
  fail();
  await tap('tryAgain');
  await answer('Not now.');
  await tapAgain(rightButton);
  expect(await handedBack()).toEqual([['A', 0]]);
  // Without a search result nobody can tell whether A is new, so it must not be sent as new.
  expect(updates()).toEqual([]);
});

test('where the server tells only some of the batches, none passes for new, nor does one of which nothing is left', async () => {
  const line = { advancedTrackingMetaData: [{ serialBatchNumber: 'A', batchSize: 2, qtyToFulfil: 3 }] };
  const handedBack = await assign('BATCH', { isBuyModule: true }, line, () => {
    // The list is empty, but `last` says that more would follow: A's absence from it proves
    // nothing, and no update may go out.
    suite.failNext(search, { status: 200, body: { content: [], last: false } });
    suite.failNext('warehouse-products-code-advanced-track', { status: 200, body: [] });
  });
  await tap(rightButton);
  expect(await handedBack()).toEqual([['A', 3]]);
  expect(updates()).toEqual([]);
});

test('typed serials need a warehouse and a new number, up to the required quantity', async () => {
  const warehousesData = ['Shop', 'Shed'].map((name) => ({ code: name.toUpperCase(), name }));
  // With one required, a single serial fills the line, and the second attempt further down is
  // turned away.
  const handedBack = await assign('SERIAL', { isBuyModule: true, warehousesData }, { quantityRequired: 1 });
  // The warehouse is asked for before the number: this first tap lacks both and names the
  // warehouse.
  await tap('assignSerial');
  await answer('Choose a warehouse first.');
  await tap('newSerialWarehouse', choice('Shed'), 'assignSerial');
  await answer('Type a serial number first.');
  // The blanks around A don't make it a new number.
  await type('newSerial', ' A ');
  await tap('assignSerial');
  await answer('exists already');
  await type('newSerial', 'C');
  await tap('assignSerial');
  expect(shown('number')).toBe('C  (Shed)  ');
  // Goods that come in keep their number when they move, so only the warehouse changes.
  await tap('move', choice('Shop'));
  expect(shown('number')).toBe('C  (Shop)  ');
  await tap('assignSerial');
  await answer('has its numbers already');
  await tap(rightButton);
  expect(await handedBack()).toEqual([['C', 1]]);
});

test('scanned serials go to the warehouse that was chosen', async () => {
  const warehousesData = ['Shop', 'Shed'].map((name) => ({ code: name.toUpperCase(), name }));
  window.simulatedDevice = { scans: ['C'] };
  await assign('SERIAL', { isBuyModule: true, warehousesData, selectedWarehouse: warehousesData[0] });
  // The screen opened with Shop. Choosing Shed before the scanner opens has to win, both on the
  // scanner and in the row that comes back.
  await tap('newSerialWarehouse', choice('Shed'), 'scanAction');
  await screen.findByText('Records (1)');
  expect(screen.getByTestId('scannedWarehouse').textContent).toContain('Shed');
  await tap(rightButton);
  await returnsTo('FulfillAdvancedTrackingScreen');
  await comesToShow('number', 'C  (Shed)  ');
});

test('serials bound for a warehouse that was deactivated meanwhile go to the one that is left', async () => {
  // SHED isn't among the warehouses offered, and with a single one on offer the row is bound for
  // that.
  const advancedTrackingMetaData = [{ serialBatchNumber: 'C', batchSize: 1, qtyToFulfil: 1, warehouseCode: 'SHED' }];
  await assign('SERIAL', { isBuyModule: true, warehousesData: [{ code: 'SHOP', name: 'Shop' }] }, { advancedTrackingMetaData });
  await comesToShow('number', 'C  (Shop)  ');
});

test('the scanner refuses a known serial, reads on, and its serials join the rows', async () => {
  // A is known already and refused, and the scanner still goes on to C and D.
  window.simulatedDevice = { scans: ['A', 'C', 'D'] };
  const handedBack = await assign('SERIAL', { isBuyModule: true }, { productName: 'Kettle' });
  await tap('scanAction');
  await screen.findByRole('alertdialog');
  await answer('exists already');
  await screen.findByText('Records (2)');
  expect([shown('scannedProduct'), shown('scannedOfAll')]).toEqual(['Kettle', '2 / 3']);
  // Deleting C leaves D alone, so 2 of the 3 remain to be assigned.
  await tap('scannedDelete_C', rightButton);
  await returnsTo('FulfillAdvancedTrackingScreen');
  await comesToShow(toAssign, '2');
  await tap(rightButton);
  expect(await handedBack()).toEqual([['D', 1]]);
});
