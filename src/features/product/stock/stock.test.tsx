/*
 * Drives the screen that assigns serials and batches to a product's stock, and checks the row
 * helpers behind it and a warehouse place selector. The screen tests create a product on the
 * suite's server, open the screen with it, fill in rows by test id, save, and compare what the
 * server then holds. Failures are queued with failNext ahead of the step whose requests they
 * should hit, so their place in a test matters. Stock that changes while the screen is open is
 * simulated by writing to the server or its ledger behind the screen's back.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Ledger } from '@/../suite/engines/ledger';
import { requestsEnd } from '@/../suite/openRequests';
import { back, readAlert, rightButton, shown, tap, tapAgain, topRoute, type } from '@/../suite/steps';
import { TokenManager } from '@/core/session/TokenManager';
import { signIn, useSuite } from '../../../../suite/testing';
import { AdvancedTrackingRepo } from '../data/AdvancedTrackingRepo';
import type { Product } from '../data/Product';
import { ProductRepository } from '../data/ProductRepository';
import { leftInRows } from '../data/tracking';
import { open } from '../productPickers.test.steps';
import { newEntriesOf, newRow, unassignedOf, withChange } from './trackingRows';

const { suite } = useSuite();
const repository = new ProductRepository();
const add = 'addTrackingAction';
const refused = { status: 500, body: { message: 'Not now.' } };

/**
 * Returns the very params the screen is opened with. The product is the answer to its creation,
 * taken before the serials are recorded, so the screen has to learn of those from the server. The
 * valuation is fixed at 100, which makes the cost of one piece 100 / openingQuantity.
 */
async function stocked(advancedTracking: 'SERIAL' | 'BATCH', openingQuantity: number, serials: string[] = []) {
  await signIn(suite, 'india');
  const request = { name: 'Kettle', type: 'TRACKED', advancedTracking, inventory: { openingQuantity, openingValuation: 100 } } as const;
  const product = (await repository.createProduct({ request })).data as Product;
  const advancedTrackingMetaData = serials.map((serialBatchNumber) => ({ serialBatchNumber, batchSize: 1 }));
  if (serials.length) await repository.updateProduct({ id: product.id, request: { ...product, advancedTrackingMetaData } });
  return { product, advancedTracking, callBack: vi.fn() };
}

/**
 * Asks the server afresh instead of reading the screen, and gives "number size" texts in the order
 * of the answer. Without data it gives undefined, which equals none of the expected lists.
 */
async function recorded({ productId }: Product) {
  const { data } = await new AdvancedTrackingRepo().searchByProductCode(productId);
  return data?.content.map(({ serialBatchNumber, batchSize }) => `${serialBatchNumber} ${batchSize}`);
}

test('new serials join the recorded ones, which stay as they are, and the opener gets no entries to send again', async () => {
  const params = await stocked('SERIAL', 4, ['A', 'B']);
  open('AddAdvancedTrackingScreen', params);
  // The stock of 4 less A and B leaves 2, so the second tap uses up the rest and the button goes
  // away.
  await tap(add, add);
  expect(screen.queryByTestId(add)).toBeNull();
  expect(screen.queryByTestId('trackingRemove0')).toBeNull();
  expect(screen.getByTestId<HTMLInputElement>('textInputViewTrackingNumber0').readOnly).toBe(true);
  // The opening valuation of 100 spread over 4 pieces.
  expect(shown('acquiredCost3SelectTextValueText')).toBe('INR 25.00');

  await tap(rightButton);
  await waitFor(() => expect(topRoute()).toBe('Home'));
  // The two recorded rows push the count on, so the new names start at Serial3, not at Serial1.
  expect(await recorded(params.product)).toEqual(['A 1', 'B 1', 'Serial3 1', 'Serial4 1']);
  expect(params.callBack.mock.calls).toEqual([[expect.objectContaining({ advancedTracking: 'SERIAL', advancedTrackingMetaData: undefined })]]);
});

test('batches whose save was taken without an answer are not added again', async () => {
  const params = await stocked('BATCH', 2);
  open('AddAdvancedTrackingScreen', params);
  await tap(add);
  await type('textInputViewTrackingQuantity0', '1');
  await tap(add);
  await type('textInputViewTrackingQuantity1', '1');
  // The server keeps what this save brings, but the screen sees a failure and still holds both
  // rows as new ones.
  suite.failNext(/^PUT v1.products/, 'lost');
  await tap(rightButton);
  await readAlert();
  await tapAgain(rightButton);
  await waitFor(() => expect(topRoute()).toBe('Home'));
  // Arrays must match in length here, so there were exactly two saves. The second has nothing to
  // send, since both numbers are known as recorded by then and newEntriesOf drops them.
  expect(suite.sent(/^PUT v1.products/)).toMatchObject([{}, { body: { advancedTrackingMetaData: [] } }]);
  expect(await recorded(params.product)).toEqual(['Batch1 1', 'Batch2 1']);
});

test('a batch that was recorded in two parts leaves no stock without a number', async () => {
  const { product } = await stocked('BATCH', 5);
  // Both parts carry the same number, and only together, 2 + 3, do they cover the stock of 5.
  // Merging them by number would lose one part.
  const advancedTrackingMetaData = [2, 3].map((batchSize) => ({ serialBatchNumber: 'B', batchSize }));
  await repository.updateProduct({ id: product.id, request: { ...product, advancedTrackingMetaData } });
  expect(await recorded(product)).toEqual(['B 2', 'B 3']);
});

test('stock that a colleague has recorded meanwhile is not recorded twice', async () => {
  const params = await stocked('BATCH', 9);
  open('AddAdvancedTrackingScreen', params);
  await tap(add);
  await type('textInputViewTrackingQuantity0', '9');
  const advancedTrackingMetaData = [{ serialBatchNumber: 'Theirs', batchSize: 9 }];
  // Goes past the open screen, whose rows now rest on an outdated view of the stock.
  await repository.updateProduct({ id: params.product.id, request: { ...params.product, advancedTrackingMetaData } });
  await tap(rightButton);
  // The 9 recorded meanwhile and the 9 typed here stand against a stock of 9, so 9 - 18 = -9.
  expect(await readAlert()).toContain('9 too many');
  // The recorded entry is put ahead of the typed one, which therefore moves from place 0 to place
  // 1 and is removed there.
  expect(shown('textInputViewTrackingNumber0')).toBe('Theirs');
  await tap('trackingRemove1', rightButton);
  await waitFor(() => expect(topRoute()).toBe('Home'));
  expect(await recorded(params.product)).toEqual(['Theirs 9']);
});

test('what has left or joined the stock meanwhile is taken out of the entries or added to them, and then they are saved', async () => {
  const params = await stocked('BATCH', 65);
  const ledger = new Ledger(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id));
  const [warehouse] = ledger.holdingsOf(params.product.productId);
  // Changes the quantity in the warehouse by the given amount, without any entry being recorded
  // for it.
  const move = (quantity: number) => ledger.put(params.product.productId, warehouse as Parameters<Ledger['put']>[1], quantity);
  open('AddAdvancedTrackingScreen', params);
  await tap(add);
  await type('textInputViewTrackingQuantity0', '30');
  await tap(add);
  await type('textInputViewTrackingQuantity1', '35');
  // 65 - 25 leaves 40, while the rows hold 30 + 35 = 65.
  move(-25);
  await tap(rightButton);
  expect(await readAlert()).toContain('25 too many');
  expect(shown('trackingAvailable')).toContain('40');
  // Still too much, as 30 + 34 = 64 against 40, but the excess shrinks from 25 to 24. Such a step
  // has to be accepted, or a batch could not be reduced bit by bit while typing.
  await type('textInputViewTrackingQuantity1', '34');
  await type('textInputViewTrackingQuantity1', '10');
  // The rows fit the 40 exactly with 30 + 10, and now the stock grows to 42, which leaves 2
  // without a number.
  move(2);
  await tap(rightButton);
  expect(await readAlert()).toContain('unassigned');
  expect(shown('trackingUnassigned')).toBe('Unassigned: 2');
  await type('textInputViewTrackingQuantity1', '12');
  await tap(rightButton);
  await waitFor(() => expect(topRoute()).toBe('Home'));
  expect(await recorded(params.product)).toEqual(['Batch1 30', 'Batch2 12']);
});

test('one batch in two warehouses is told apart by them', async () => {
  const params = await stocked('BATCH', 2);
  const ledger = new Ledger(suite.records, Number(TokenManager.shared().getSelectedTenant()?.id));
  // Both entries have the same number and size, so the warehouse is the one thing that differs
  // between the rows.
  for (const warehouse of ['WH-1', 'WH-2']) ledger.record(params.product.productId, warehouse, 'BATCH', [{ serialBatchNumber: 'A', batchSize: 1 }], 0);
  open('AddAdvancedTrackingScreen', params);
  await screen.findByTestId('warehouse1SelectTextValueText');
  expect(shown('warehouse0SelectTextValueText')).not.toBe(shown('warehouse1SelectTextValueText'));
});

// An empty number, a blank one that is empty once trimmed, and one that is already recorded:
// newEntriesOf would send none of them. A covers 1 of the 2 pieces, so the save has to be stopped.
test.each(['', ' ', 'A'])('a row numbered "%s" covers no stock', async (number) => {
  const params = await stocked('SERIAL', 2, ['A']);
  open('AddAdvancedTrackingScreen', params);
  await tap(add);
  await type('textInputViewTrackingNumber1', number);
  await tap(rightButton);
  expect(await readAlert()).toContain('unassigned');
  expect(params.callBack).not.toHaveBeenCalled();
});

test('batches take no more than the stock, fractions add up, and a refused save keeps them', async () => {
  const params = await stocked('BATCH', 0.3);
  open('AddAdvancedTrackingScreen', params);
  await tap(add, add);
  // In floating point 0.1 + 0.2 is slightly more than 0.3. Without the rounding in unassignedOf
  // the last quantity typed below would count as too much.
  await type('textInputViewTrackingQuantity0', '0.1');
  await type('textInputViewTrackingQuantity1', '0.3');
  // 0.1 + 0.3 exceeds the stock of 0.3, so the second field stays empty and 0.3 - 0.1 = 0.2 is
  // left.
  expect([shown('textInputViewTrackingQuantity1'), shown('trackingUnassigned')]).toEqual(['', 'Unassigned: 0.2']);
  await type('textInputViewTrackingQuantity1', '0.2');

  suite.failNext(`PUT v1/products/in/${params.product.id}`, refused);
  await tap(rightButton);
  expect(await readAlert()).toContain('Not now.');
  expect(shown('textInputViewTrackingQuantity1')).toBe('0.2');
  // One save was sent, with the typed texts turned into numbers.
  expect(suite.sent(`PUT v1/products/in/${params.product.id}`)).toMatchObject([
    { body: { advancedTrackingMetaData: [{ batchSize: 0.1 }, { batchSize: 0.2 }] } },
  ]);
});

test('serials are recorded also where the server refuses to tell the recorded ones', async () => {
  const params = await stocked('SERIAL', 1);
  // A 403 lets the screen carry on as if nothing were recorded, unlike the 500 of `refused`. The 2
  // is the number of requests that fail this way.
  suite.failNext('GET v1/inventories/advanced-tracking/search', { status: 403, body: { message: 'Not for you.' } }, 2);
  open('AddAdvancedTrackingScreen', params);
  await tap(add, rightButton);
  await waitFor(() => expect(topRoute()).toBe('Home'));
  expect(await recorded(params.product)).toEqual(['Serial1 1']);
});

test.each([
  ['and says that there are more', 'Unassigned: 1'],
  ['and says nothing of more', 'Unassigned: 1'],
  ['and refuses to tell those in stock', undefined],
])('where the server tells only the first hundred serials %s, the others pass for no stock without a number', async (says, unassigned) => {
  // S0 to S100 are 101 serials in a stock of 102, so one piece is truly without a number. Counting
  // just the hundred that are told would make it 2.
  const numbers = Array.from({ length: 101 }, (_, place) => `S${place}`);
  const params = await stocked('SERIAL', 102, numbers);
  const content = numbers.slice(0, 100).map((serialBatchNumber) => ({ serialBatchNumber, warehouseCode: 'WH-1', batchSize: 1 }));
  if (says === 'and says nothing of more') suite.failNext('GET v1/inventories/advanced-tracking/search', { status: 200, body: { content } }, 6);
  else suite.playLeast();
  // With this request refused too, the rest can't be worked out. No unassigned quantity is shown
  // then, and neither adding nor saving is offered.
  if (!unassigned) suite.failNext('warehouse-products-code-advanced-track', { status: 403, body: {} });
  open('AddAdvancedTrackingScreen', params);
  await screen.findByTestId('textInputViewTrackingNumber0');
  expect(screen.queryByTestId('trackingUnassigned')?.textContent).toBe(unassigned);
  expect([add, rightButton].map((id) => !!screen.queryByTestId(id))).toEqual([!!unassigned, !!unassigned]);
});

test('a new serial is not named like one that was sold, of which the server tells no more', async () => {
  const { product, ...params } = await stocked(
    'SERIAL',
    102,
    Array.from({ length: 101 }, (_, place) => `Serial${place + 1}`),
  );
  // The last entry is Serial101, the one beyond the first hundred. It is changed in place, so the
  // server answers from then on as if it had been sold.
  const sold = new Ledger(suite.records, TokenManager.shared().getSelectedTenant()?.id ?? 0).entriesOf(product.productId).at(-1);
  Object.assign(sold ?? {}, { batchSizeFulfilled: 1 });
  suite.playLeast();
  open('AddAdvancedTrackingScreen', { ...params, product });
  await screen.findByTestId('textInputViewTrackingNumber0');
  // Their count comes after them.
  await act(() => requestsEnd());
  await tap(add);
  // The hundred rows told take the places 0 to 99. From them alone newRow would offer Serial101,
  // which is taken; the recorded count of 101 leads to Serial102.
  expect((await screen.findByTestId<HTMLInputElement>('textInputViewTrackingNumber100')).value).toBe('Serial102');
});

test('nothing can be entered while the recorded entries are unknown, and back still answers', async () => {
  const params = await stocked('SERIAL', 2);
  suite.failNext('GET v1/inventories/advanced-tracking/search', refused);
  open('AddAdvancedTrackingScreen', params);
  expect(await readAlert()).toContain('Not now.');
  expect([screen.queryByTestId(add), screen.queryByTestId(rightButton)]).toEqual([null, null]);
  await tap(back);
  // Going back hands the opener its product unchanged, once.
  expect(params.callBack.mock.calls).toEqual([[params.product]]);
});

// The sold quantity may come under either name, as a number or as text. Where both are given they
// mean the same 6 and must not be subtracted twice.
test.each([{ batchSizeFulfilled: 6 }, { qtyToFulfil: '6' }, { batchSizeFulfilled: 6, qtyToFulfil: 6 }])(
  'of a batch of 10 with 6 sold, 4 cover the stock (%j)',
  (sold) => {
    const rows = [{ key: 1, recorded: true, serialBatchNumber: 'B', batchSize: 10, ...sold }];
    const product = { inventory: { availableQuantity: 7 } } as Product;
    // 10 - 6 = 4 are left in the batch, and 7 - 4 = 3 of the stock are uncovered.
    expect([leftInRows(rows), unassignedOf(product, rows)]).toEqual([4, 3]);
    const added = [...rows, { key: 2, serialBatchNumber: 'C', batchSize: '' }];
    // 3 fills the gap exactly. With 4 the rows would hold 8 against 7, so withChange gives back
    // the old rows and the field stays empty.
    expect(['3', '4'].map((batchSize) => withChange(product, added, 2, { batchSize })[1]?.batchSize)).toEqual(['3', '']);
  },
);

test('an offered name is unused, also after a removal, and costs nothing without an opening quantity', () => {
  const product = { inventory: { openingValuation: 100 } } as Product;
  // Made beside one existing row, so it is Serial2. Below it stands alone, as if the first had
  // been removed, and the next name must still be Serial3, which the row count alone would not
  // give.
  const second = newRow(product, 'SERIAL', [newRow(product, 'SERIAL', [])]);
  expect(newRow(product, 'SERIAL', [{ ...second, serialBatchNumber: 'Serial300' }]).serialBatchNumber).toBe('Serial301');
  expect(newEntriesOf([second, newRow(product, 'SERIAL', [second])])).toMatchObject([
    { serialBatchNumber: 'Serial2', acquiredCost: 0 },
    { serialBatchNumber: 'Serial3' },
  ]);
});

test('only the levels that are used and that the warehouse has places for are demanded', async () => {
  await signIn(suite, 'india');
  const row = { code: 'R1', name: 'Front' };
  const callbackRefresh = vi.fn();
  // There are no racks to choose from. A bin exists, yet it isn't asked for either, so having
  // places is not enough for a level to be demanded.
  const warehouse = { warehouseRowInfos: [row], warehouseRackInfos: [], warehouseBinInfos: [{ code: 'B1', name: 'Top' }] };
  open('WarehouseRRBOptionSelectorComponent', { warehouse, callbackRefresh });
  await screen.findByText('Select Row');
  expect([screen.queryByText('Select Rack'), screen.queryByText('Select Bin')]).toEqual([null, null]);
  await tap(back);
  expect(await readAlert()).toContain('Please select all values');
  await tap('Select Row', 'Front', back);
  // The arguments are row, rack and bin in this order, with undefined for a level that wasn't
  // asked for.
  expect(callbackRefresh.mock.calls).toEqual([[row, undefined, undefined]]);
});
