/*
 * Drives the pick list screens as a user would, against a simulated server whose records the tests
 * can read and change. Answers can be replaced, lost or held back for the next matching request,
 * which makes failures and double presses repeatable. The checks look at the screen, at the
 * requests sent and at the stored records. Most of them guard one promise: a pick list is created
 * once, and nobody's picks are lost.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { type DocumentKindName, linesOf } from '@/../suite/engines/documentKinds';
import { Documents, documentsOf } from '@/../suite/engines/documents';
import { type PickedDocument, PickPackShip } from '@/../suite/engines/pickPackShip';
import { found } from '@/../suite/engines/refusal';
import { warehouseIn } from '@/../suite/engines/warehouses';
import { requestsEnd } from '@/../suite/openRequests';
import { answer, back, goOffline, isAt, opener, returnsTo, shown, tap, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { getDateInDDMMYYYYFormat } from '@/core/format/dates';
import { TokenManager } from '@/core/session/TokenManager';
import type { PendingSalesDocument, PickList, PPSDocumentItem } from '../data/PickPackShip';
import { PickPackShipRepo } from '../data/PickPackShipRepo';
import { pickingScreens } from '../routes';

const { suite } = useSuite();
const open = await opener(pickingScreens);
/**
 * An answer that says no, in contrast to 'lost', where the request may have done its work.
 */
const refused = { status: 500, body: { message: 'Not now.' } };
/**
 * The closing anchor keeps the request for pick-list/sales-orders, which only reads, out of the
 * count.
 */
const generate = /^POST v1\/inventories\/pick-list$/;

// Scans set up for one test must not reach the camera of the next.
afterEach(() => {
  window.simulatedDevice = undefined;
});

/**
 * Signs in first, as the pending list is asked for in that session, and takes the first sale whose
 * stock flag fits. The callback is a spy, so a test can see how often the list behind was
 * refreshed.
 */
async function pending(enough: boolean) {
  await signIn(suite, 'india');
  const { data } = await new PickPackShipRepo().getPendingList(0, '');
  const pickPendingItemReceived = data?.content.find(({ quantityAvailable }) => quantityAvailable === enough) as PendingSalesDocument;
  return { pickPendingItemReceived, refreshPendingPickListCallback: vi.fn() };
}

test('a pick list is generated once for the primary warehouse, also after a failed load and a failed save', async () => {
  const params = await pending(true);
  // Lets the first load fail at its second request; answering the dialog then starts the retry.
  suite.failNext('POST v1/inventories/warehouses/warehouse-products', refused);
  open('GeneratePickList', params);
  await answer('Something went wrong');
  suite.failNext(generate, refused);
  await tap('save');
  await answer('could not be created');
  // Holding the answer leaves time for a second press while the first save is still under way.
  const held = suite.holdNext(generate);
  await tap('save', 'save');
  held.release();
  await returnsTo('Home');
  expect(params.refreshPendingPickListCallback).toHaveBeenCalledOnce();
  // One refused and one held request make two. The second press of the double tap must add none.
  expect(suite.sent(generate)).toHaveLength(2);
  const { code: documentCode, documentSequenceCode: sequenceNumber } = params.pickPendingItemReceived;
  const ppsDocuments = [{ documentCode, status: 'READY_TO_PICK', shipByDate: getDateInDDMMYYYYFormat(new Date()) }];
  expect(suite.sent(generate)[1]?.body).toMatchObject({ sequenceNumber, picklistStatus: 'READY_TO_PICK', warehouse: { primary: true }, ppsDocuments });
});

test('a pick list whose answer was lost is found, and the form closes', async () => {
  const params = await pending(true);
  open('GeneratePickList', params);
  await screen.findByTestId('warehouse');
  // The answer is lost after the server has acted, so the presenter asks for the sale again and
  // learns from it that the pick list exists.
  suite.failNext(generate, 'lost');
  await tap('save');
  await returnsTo('Home');
  expect(params.refreshPendingPickListCallback).toHaveBeenCalledOnce();
  // Finding the pick list must not take a second creation.
  expect(suite.sent(generate)).toHaveLength(1);
});

test('an order that has changed since the form was opened shows anew, before it is picked', async () => {
  const params = await pending(true);
  const { code, type: kind } = params.pickPendingItemReceived;
  open('GeneratePickList', params);
  await isAt('GeneratePickList');
  await screen.findByTestId('warehouse');
  const tenantId = Number(TokenManager.shared().getIdTokenDecoded().tenantId);
  const order = new Documents(suite.records, tenantId).get(kind as DocumentKindName, code);
  const [line] = linesOf(order);
  // Makes sure that the change to 1 below really is a change, or the test would prove nothing.
  expect(line?.productQuantity).not.toBe(1);
  Object.assign(found(line), { productQuantity: 1 });
  // The first save finds other goods, sends nothing and loads the form anew; the second one then
  // sends what is shown.
  await tap('save');
  await answer('has changed since');
  expect(suite.sent(generate)).toEqual([]);
  await tap('save');
  await returnsTo('Home');
  const picked = new PickPackShip(suite.records, tenantId).pickLists.rows.flatMap(({ ppsDocuments }) => ppsDocuments);
  // Looks into the stored pick list, to show that the new quantity was used and not the one first
  // displayed.
  expect(picked.find(({ documentCode }) => documentCode === code)?.ppsDocumentItems[0]?.quantity).toBe(1);
});

test('what a vendor delivers is not picked too', async () => {
  const params = await pending(true);
  open('GeneratePickList', params);
  await screen.findByTestId('warehouse');
  const tenantId = Number(TokenManager.shared().getIdTokenDecoded().tenantId);
  const { code, type: kind } = params.pickPendingItemReceived;
  const documents = new Documents(suite.records, tenantId);
  // Takes another sales order to be the drop-shipped one, because the way of the goods is read
  // from the linked documents.
  const order = found(documentsOf(suite.records, tenantId).rows.find(({ documentType, code: other }) => documentType === 'SALES_ORDER' && other !== code));
  Object.assign(order, { fulfillmentType: 'DROP_SHIP' });
  // The link is added after the form was opened, so only the check made during the save can notice
  // it.
  documents.get(kind as DocumentKindName, code).linkedDocuments = [{ documentType: 'SALES_ORDER', documentCode: order.code }];
  await tap('save');
  await answer('another way');
  expect(suite.sent(generate)).toEqual([]);
});

test('without enough stock nothing is sent, until colleagues have brought some in and the warehouse is chosen again', async () => {
  const params = await pending(false);
  const { code: documentCode, type: documentType } = params.pickPendingItemReceived;
  open('GeneratePickList', params);
  await tap('save');
  await answer('does not hold enough');
  expect(suite.sent(generate)).toEqual([]);
  const tenantId = Number(TokenManager.shared().getIdTokenDecoded().tenantId);
  const engine = new PickPackShip(suite.records, tenantId);
  const { code: warehouseCode, name } = warehouseIn(suite.records, tenantId);
  // The stock is short, so choosing the warehouse loads again, and this load is refused. No error
  // may appear, since the form still has a draft to show.
  suite.failNext('POST v1/inventories/warehouses/warehouse-products', refused);
  await tap('warehouse', `filterItemTouchable_${name}`);
  await act(() => requestsEnd());
  expect(screen.queryByText(/Something went wrong/)).toBeNull();
  // Puts in what each line asks for, so the stock covers the whole order.
  for (const { productCode, quantity } of linesIn(engine.prepare([{ documentCode, documentType }]).ppsDocuments))
    engine.ledger.put(productCode, { warehouseCode }, quantity);
  // Choosing the same warehouse again is what fetches the new stock.
  await tap('warehouse', `filterItemTouchable_${name}`);
  await waitFor(() => expect(screen.queryByText(/^Not enough/)).toBeNull());
  await tap('save');
  await returnsTo('Home');
});

test('lines of one product are short together, as saving them would be', async () => {
  const { pickPendingItemReceived } = await pending(true);
  const stock = { productAvailableQuantity: { TEA: 8 }, productReservedQuantity: { TEA: 0 } };
  // The lines need 5 + 3 + 1 = 9 of a stock of 8. Each would fit alone, so the three red chips
  // show that the need is added up by product.
  const ppsDocuments = [{ ppsDocumentItems: [item('TEA', 5), item('TEA', 3), item('TEA', 1)] }];
  suite.failNext('POST v1/inventories/pick-list/sales-orders', { status: 200, body: { ppsDocuments } });
  suite.failNext('POST v1/inventories/warehouses/warehouse-products', {
    status: 200,
    body: { warehouses: [{ code: 'W', name: 'Shop', primary: 1, ...stock }] },
  });
  open('GeneratePickList', { pickPendingItemReceived });
  expect(await screen.findAllByText('Not enough (8)')).toHaveLength(3);
});

/**
 * The barcode follows from the product code, which lets the scanning test name its reads directly.
 * The stock of 9 is above the quantities used, so it never is the reason for a refusal.
 */
const item = (productCode: string, quantity: number): PPSDocumentItem => ({
  productCode,
  itemName: productCode,
  barcode: `${productCode}-BAR`,
  documentCode: 'SO-1',
  quantity,
  pickedQuantity: 0,
  availableQuantity: 9,
});

/**
 * Flattens the lines across documents, since a pick list may cover more than one.
 */
const linesIn = (documents: PickedDocument[]) => documents.flatMap(({ ppsDocumentItems }) => ppsDocumentItems);

/**
 * Opens a made-up list with two of TEA and one of CUP. Its id of 1 is the one at the end of the
 * PUT address that the tests answer.
 */
async function detail() {
  await signIn(suite, 'india');
  const ppsDocuments = [{ documentCode: 'SO-1', documentType: 'SALES_ORDER', ppsDocumentItems: [item('TEA', 2), item('CUP', 1)] }];
  const params = { zelkPickDetails: { id: 1, code: 'PL-1', ppsDocuments } satisfies PickList, refreshData: vi.fn() };
  open('PickDetailScreen', params);
  await isAt('PickDetailScreen');
  return params;
}

test('a quantity is picked by hand within its cap, and outlasts a question and a lost connection', async () => {
  const { refreshData, zelkPickDetails } = await detail();
  await tap('pickItem_TEA');
  // Above the 2 that were ordered, so the alert comes and the count falls back to 0.
  await type('quantity', '3');
  await answer('must lie between');
  await type('quantity', '1.');
  // From 1 the first step leads to 2, the second stays there at the cap, and the step down gives
  // 1.
  await tap('increase', 'increase', 'decrease', 'pickAction');
  expect(shown('picked_TEA')).toBe('1 / 2');
  // Cancel must keep both the screen and the count, which the later save then sends.
  await tap(back);
  await answer('have not been saved', 'Cancel');

  suite.failNext(/^GET v1\/inventories\/pick-list/, { status: 200, body: { content: [zelkPickDetails] } });
  const goOnline = goOffline();
  await tap('save');
  const retry = await screen.findByText(/try again/i, { selector: 'button *' });
  goOnline();
  suite.failNext('PUT v1/inventories/pick-list/1', { status: 200, body: {} });
  await tap(retry.textContent);
  await returnsTo('Home');
  expect(refreshData).toHaveBeenCalledOnce();
  // With 1 of 2 TEA and no CUP picked, the list is begun but not finished. One request in the
  // record also shows that the offline try left no second save behind.
  expect(suite.sent('PUT v1/inventories/pick-list/1')).toMatchObject([{ body: { status: 'PICKING_IN_PROGRESS' } }]);
});

// Own 10 and a colleague's 10 fill the 20 exactly. In the second case 18 and 15 would make 33;
// after the colleague's 15 only 5 are left, so the own share is cut to 5 and the sum is 20 again.
test.each([
  ['10', 10, 20],
  ['18', 15, 20],
])('two people pick one list, and their pieces add up, up to what was ordered: %s and %s', async (own, other, sum) => {
  await signIn(suite, 'india');
  const { pickLists } = new PickPackShip(suite.records, Number(TokenManager.shared().getIdTokenDecoded().tenantId));
  // A second line is needed, so that the colleague can also pick something the user never touched.
  const list = found(pickLists.rows.find(({ status, ppsDocuments }) => status === 'READY_TO_PICK' && linesIn(ppsDocuments).length > 1));
  const [first, second] = linesIn(list.ppsDocuments);
  // The stock is set well above the 20 ordered, which leaves the ordered quantity as the limit.
  Object.assign(second ?? {}, { quantity: 20, availableQuantity: 99 });
  const row = `picked_${second?.productCode}`;
  const refreshData = vi.fn();
  // The clone keeps the list as it was on opening. Without it, the changes made to the records
  // below would reach the screen too, and there would be no difference to merge.
  open('PickDetailScreen', { zelkPickDetails: structuredClone(list) as unknown as PickList, refreshData });
  await tap(`pickItem_${second?.productCode}`);
  await type('quantity', own);
  await tap('pickAction');
  // The colleague's picks are stored after the user has entered a count and before the save.
  Object.assign(first ?? {}, { pickedQuantity: 1 });
  Object.assign(second ?? {}, { pickedQuantity: other });
  // Puts a thousand other lists in front, so the save has to find the right one and cannot rely on
  // its being near the start.
  pickLists.rows.unshift(...Array(1000).fill({ ...list, id: 0, code: '', createdAt: '2020-01-01' }));
  if (Number(own) + other > sum) {
    // This first save is stopped by the excess and leaves the merged count on screen, ready to be
    // saved by the next press.
    await tap('save');
    await answer(`Only 5 of ${second?.itemName} are left`);
    expect(shown(row)).toBe('20 / 20');
  }
  suite.failNext(/^PUT v1\/inventories\/pick-list/, 'lost');
  await tap('save');
  await answer('look whether it was saved');
  expect(refreshData).toHaveBeenCalledOnce();
  // The colleague's 1 on the first line must survive, which it would not if the opened copy were
  // sent as it was.
  expect(linesIn(list.ppsDocuments).map(({ pickedQuantity }) => pickedQuantity)).toEqual([1, sum]);
  // Whether the own pieces are among them, only the user knows.
  await tap('save');
  await answer('may have arrived');
  expect(shown(row)).toBe('20 / 20');
});

test('a pick list that a colleague has voided meanwhile is told of, and closes', async () => {
  const { refreshData } = await detail();
  await tap('pickItem_TEA', 'increase', 'pickAction');
  // The 404 comes with the save itself, after the user has already counted a piece.
  suite.failNext('PUT v1/inventories/pick-list/1', { status: 404, body: {} });
  await tap('save');
  await answer('has voided this');
  await returnsTo('Home');
  expect(refreshData).toHaveBeenCalledOnce();
});

test('scans count unit by unit, an unknown code is refused, and the last unit ends the picking', async () => {
  // One read follows each time the camera goes on: at the start, after each of the three presses,
  // and after the message about the unknown code. CUP needs one piece, so its second read must not
  // raise the count above 1.
  window.simulatedDevice = { scans: ['TEA-BAR', 'OTHER', 'CUP-BAR', 'CUP-BAR', 'TEA-BAR'] };
  await detail();
  await tap('scanAction');
  await screen.findByText('1/2');
  await tap('pickAction');
  await answer('No item on this list');
  await tap('pickAction', 'pickAction');
  // Answering this message hands the counts back and closes the scanner, without a press on Done.
  await answer('Everything on this list');
  await returnsTo('PickDetailScreen');
  expect([shown('picked_TEA'), shown('picked_CUP')]).toEqual(['2 / 2', '1 / 1']);
});
