/*
 * Drives the goods form through its screens against a simulated server. `openForm` signs in, finds
 * a demo document and opens the form on it. The tests then play the colleagues by changing the
 * server's records directly, and the network by queueing refusals, lost answers or held requests.
 * Such a queue has to be set up before the tap whose request it is meant for. The outcome is read
 * from the screen, the requests sent, the stock ledger and the document's own record.
 */
import { fireEvent, screen, waitFor, within } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { productNamed } from '@/../suite/demo/products';
import { linesOf } from '@/../suite/engines/documentKinds';
import { documentsOf } from '@/../suite/engines/documents';
import { Ledger } from '@/../suite/engines/ledger';
import { organisationsIn } from '@/../suite/engines/organisations';
import { productsOf } from '@/../suite/engines/products';
import { found } from '@/../suite/engines/refusal';
import { warehouseIn } from '@/../suite/engines/warehouses';
import { answer, back, choice, comesToShow, goOffline, isAt, opener, returnsTo, rightButton, shown, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import type { DocumentType } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { getDesignByServerType } from '@/features/documents/data/DocumentDesign';
import { getViewDocumentRepository } from '@/features/documents/data/services/documentRepositories';
import { getViewDataProvider } from '@/features/documentViewer/data/ViewDataProvider';
import { productFormScreens } from '@/features/product/routes';
import { goodsFormScreens } from '../routes';

const { suite } = useSuite();
const { WarehouseRRBOptionSelectorComponent } = productFormScreens;
/**
 * The form's screens are joined by one from the product routes. The cast keeps the type at the
 * goods form's own screens.
 */
const open = await opener({ ...goodsFormScreens, WarehouseRRBOptionSelectorComponent } as typeof goodsFormScreens);

/**
 * This and the next two are functions because the tenant is known only after signing in, and
 * because the ledger has to be read as it stands at the moment of asking.
 */
const tenantId = () => Number(TokenManager.shared().getSelectedTenant()?.id);
const ledger = () => new Ledger(suite.records, tenantId());
const codeOf = (name: string) => productNamed(suite.records, tenantId(), name).productId;
const fulfilments = 'POST v1/products/fulfillment';
const chips = 'Banana Chips 200 g';

/**
 * Opens the form on the first document that has all the given values. The returned `document` is
 * the server's own row: tests change it to play a colleague, and find in it what a save has done.
 */
async function openForm(values: object, prepare?: (code: string) => unknown) {
  await signIn(suite, 'india');
  const document = documentsOf(suite.records, tenantId()).rows.find((row) => Object.entries(values).every(([key, value]) => row[key] === value));
  if (!document) throw new Error('The demo has no such document.');
  const kind = getDesignByServerType(document.documentType)?.type as DocumentType;
  const { data } = await getViewDocumentRepository(kind).getDocumentData(document.code);
  const callbackPayment = vi.fn();
  // Runs after the document has been read but before the form opens, so that what is queued here
  // meets the form's own requests and not the read above.
  prepare?.(document.code);
  open('FRGEntryForm', {
    isTypeFulfill: !document.documentType.startsWith('PURCHASE'),
    isDropShipFulfillment: document.fulfillmentType === 'DROP_SHIP',
    receivedFRGRequest: getViewDataProvider(kind).getFRGRequestDetails(data as BusinessDocument),
    callbackPayment,
  });
  return { document, callbackPayment };
}

const kits = { documentSequenceCode: 'KITS-1' };

// Boxes lack until some are built. Afterwards the same entry has to survive a refusal and a lost
// connection, and go out once.
test('missing kits are built, and a refusal and a lost connection leave what was entered', async () => {
  const { document, callbackPayment } = await openForm(kits);
  await type('quantity', '');
  await tap(rightButton);
  await answer(/Banana Chips.*Enter a quantity/);
  await type('quantity', '1');
  await tapAgain(rightButton);
  await answer(/Gift Box.*more than you have in stock/);

  // The button in the row and the one in the dialog share the id "build": the first tap opens the
  // dialog, the second confirms it.
  await tap('build');
  await type('buildQuantity', '3');
  await tap('build');
  // Waits for both to go: the dialog has closed, and the row no longer lacks stock.
  await waitFor(() => expect(screen.queryByTestId('build')).toBeNull());

  suite.failNext(fulfilments, { status: 400, body: { message: 'The period is closed.' } });
  await tapAgain(rightButton);
  await answer('The period is closed.');
  expect(shown('quantity')).toBe('1');
  const goOnline = goOffline();
  await tapAgain(rightButton);
  // The alert has to be there before the connection returns, or the try might not have failed yet.
  // Its wording is of no matter, hence the pattern that fits any text.
  await screen.findByRole('alertdialog');
  goOnline();
  await answer(/./, 'Retry');

  await returnsTo('Home');
  expect(callbackPayment).toHaveBeenCalledOnce();
  // The boxes are the 17, which the 3 built ones complete, so none are left. One pack of chips
  // goes out, which takes 210 to 209 and leaves the document partly fulfilled.
  expect(document).toMatchObject({ fulfillmentStatus: 'PARTIAL_FULFILLED', salesInvoiceItems: [{ quantityFulfilled: 17 }, { quantityFulfilled: 1 }] });
  expect([ledger().quantity(codeOf('Chai Lover’s Gift Box')), ledger().quantity(codeOf(chips))]).toEqual([0, 209]);
});

test.each([
  ['bring some in', () => ledger().put(codeOf('Chai Lover’s Gift Box'), { warehouseCode: 'WH-1' }, 50)],
  ['allow negative stock', () => Object.assign(organisationsIn(suite.records).find(tenantId()) ?? {}, { allowNegativeInventory: true })],
])('stock no longer lacks once colleagues %s, and after a refusal nothing counts as typed', async (_, change) => {
  await openForm(kits);
  await screen.findAllByTestId('quantity');
  await tap(rightButton);
  await answer(/Gift Box.*more than you have in stock/);
  // Comes only after the form has reported the shortage, so it has to look at the stock or the
  // setting again to let the save through.
  change();
  suite.failNext(fulfilments, { status: 400, body: { message: 'The last piece is gone.' } }, 2);
  // Both saves are refused. Before the second one a colleague also takes a pack of chips, so the
  // form is renewed once with the same stock and once with less.
  for (const take of [0, 1]) {
    if (take) ledger().take(codeOf(chips), { warehouseCode: 'WH-1' }, take);
    await tapAgain(rightButton);
    await answer('The last piece is gone.');
  }
  // Going back is tried only once the fifth read of the stock has gone out. It must then lead
  // straight home: a question about unsaved changes would mean that the renewal was taken for
  // typing.
  await waitFor(() => expect(suite.sent(/warehouse-products/)).toHaveLength(5));
  await tapAgain(back);
  await returnsTo('Home');
});

test('"Choose warehouses" offers the stock as colleagues have moved it since the form was opened', async () => {
  await openForm(kits);
  await screen.findAllByTestId('quantity');
  // Put in after the form has loaded, so the 40 on the next screen can only come from a new read.
  ledger().put(codeOf(chips), { warehouseCode: 'WH-2' }, 40);
  await tap('split');
  await isAt('WarehouseArrangementScreen');
  await tap('warehouseToggle', 'warehouse_WH-2');
  await screen.findByText(/40/);
});

test('a drop shipment is saved once, and moves no stock', async () => {
  const { document } = await openForm({ documentSequenceCode: 'DROP-1' });
  await comesToShow('quantity', '4');
  // The first save is kept waiting, so that the second tap falls while it is still under way. The
  // single request below shows that this tap sent nothing.
  const held = suite.holdNext(fulfilments);
  await tap(rightButton);
  await tapAgain(rightButton);
  held.release();
  await returnsTo('Home');
  expect(suite.sent(fulfilments)).toHaveLength(1);
  expect([document.fulfillmentStatus, ledger().quantity(codeOf(chips))]).toEqual(['FULLY_FULFILLED', 210]);
});

/**
 * One document to fulfil and one to receive, each with part of its goods moved already. With no
 * refusal, 403 and 404 they make six cases.
 */
const partly = [{ fulfillmentStatus: 'PARTIAL_FULFILLED' }, { receiveGoodsStatus: 'PARTIAL_RECEIVED' }];

test.each(partly.flatMap((values) => [undefined, 403, 404].map((refusal) => ({ values, refusal }))))(
  'the rest completes a document, also where nothing tells of its earlier goods, nor of what has changed since: %j',
  async ({ values, refusal }) => {
    // Does nothing in the cases without a refusal. The count of 99 stands for "from now on".
    const refuse = (request: RegExp) => refusal && suite.failNext(request, { status: refusal, body: { message: 'No.' } }, 99);
    const { document } = await openForm(values, () => refuse(/^GET v1.(products.fulfillment|orders.purchase.receipt)/));
    await screen.findAllByTestId('quantity');
    // From here the look at the document before saving is refused as well. The presenter then goes
    // by what it knew on opening and saves all the same.
    refuse(/^GET/);
    await tap(rightButton);
    await returnsTo('Home');
    expect(document.fulfillmentStatus ?? document.receiptStatus).toMatch(/^FULLY/);
  },
);

test('what is assigned to a line stays in sight when a colleague has received some of it meanwhile', async () => {
  // The product has to become a tracked one before the form opens, and its records can be reached
  // only when signed in. `openForm` signs in once more.
  await signIn(suite, 'india');
  const order = found(documentsOf(suite.records, tenantId()).rows.find(({ documentSequenceCode }) => documentSequenceCode === 'DROP-1-PO'));
  const line = found(linesOf(order)[0]);
  found(productsOf(suite.records, tenantId()).find(line.productCode)).advancedTracking = 'BATCH';
  window.simulatedDevice = { scans: ['LOT-1'] };
  await openForm({ documentSequenceCode: 'DROP-1-PO' });
  await tap('scan');
  await isAt('FulfillAdvancedTrackingScreen');
  await tap('warehouse', choice(warehouseIn(suite.records, tenantId()).name));
  await type('quantity', '4');
  await tap(rightButton);
  await screen.findByText('4 assigned');
  // Three of the four have been received by someone else, so the save is stopped and only 1 is
  // still required.
  line.receivedQuantityInOrder = 3;
  await tap(rightButton);
  await answer('moved');
  await comesToShow('required', 'Required: 1');
  // All four stay assigned although one is pending. The user can go back to the scanned goods and
  // choose which of them to take off.
  await tap('4 assigned');
  await isAt('FulfillAdvancedTrackingScreen');
});

// Both ways enter 4, the whole quantity: once as typed, once as 3 and 1 from two warehouses.
test.each([
  ['typed', async () => type('quantity', '4')],
  [
    'split over warehouses',
    async () => {
      await tap('split', 'warehouseToggle', 'warehouse_WH-1');
      await type('quantity', '3');
      await tap('addWarehouse', 'warehouseToggle', 'warehouse_WH-2');
      // Both rows of the split have a field with this id, so the second is looked up within its
      // own row.
      fireEvent.change(within(screen.getByTestId('splitRow_1')).getByTestId('quantity'), { target: { value: '1' } });
      await tap(rightButton);
      await returnsTo('FRGEntryForm');
    },
  ],
])('a quantity that was %s is lowered to what colleagues have left, so that the next save goes out', async (_, enter) => {
  const { document } = await openForm({ documentSequenceCode: 'DROP-1-PO' });
  await screen.findByTestId('quantity');
  await enter();
  // Of the 4, a colleague has taken 2. The first save sends nothing, tells of it and lowers the
  // entry to 2.
  found(linesOf(document)[0]).receivedQuantityInOrder = 2;
  await tapAgain(rightButton);
  await answer('moved');
  await comesToShow('required', 'Required: 2');
  expect(shown('quantity')).toBe('2');
  await tapAgain(rightButton);
  await returnsTo('Home');
  // A single warehouse is left in both cases: lowering the split from 4 to 2 takes away the 1 of
  // the second warehouse and then 1 of the first one's 3.
  expect(suite.sent('POST v1/products/goodsreceipt')[0]?.body).toMatchObject({ items: [{ warehouseInventoryData: [{ warehouseCode: 'WH-1', quantity: 2 }] }] });
});

test('a document whose quantity has changed meanwhile is told of as that, not as moved goods, and the next save waits for it', async () => {
  const { document } = await openForm({ documentSequenceCode: 'DROP-1-PO' });
  await screen.findByTestId('quantity');
  // The order now asks for 3 instead of 4 and nothing has been received, which is why the message
  // speaks of a change and not of a movement.
  found(linesOf(document)[0]).productQuantity = 3;
  // The renewal after that message needs the stock. Its request is held, and refused once
  // released.
  suite.failNext(/warehouse-products/, { status: 403, body: { message: 'Not now.' } });
  const renewed = suite.holdNext(/warehouse-products/);
  await tapAgain(rightButton);
  await answer(strings('goods_changed_meanwhile'));
  // Tapped while the form still counts on 4. The save has to wait for the renewal, and as that is
  // refused, the refusal is shown and nothing is sent.
  await tapAgain(rightButton);
  renewed.release();
  await answer('Not now.');
  await tapAgain(rightButton);
  await returnsTo('Home');
  // The first request to go out at all already has the 3, so neither of the earlier taps has sent
  // the old quantity.
  expect(suite.sent('POST v1/products/goodsreceipt')[0]?.body).toMatchObject({ items: [{ receiptQuantity: 3 }] });
});

test('a line that a colleague has put in place of another joins the form, and goes out with the next save', async () => {
  const added = 'Masala Chai Blend 250 g';
  // The boxes are brought in only so that no shortage stops the save.
  const { document } = await openForm(kits, () => ledger().put(codeOf('Chai Lover’s Gift Box'), { warehouseCode: 'WH-1' }, 50));
  await screen.findAllByTestId('quantity');
  const line = { ...linesOf(document)[1], id: 99, salesInvoiceItemCode: 'added', productCode: codeOf(added), productName: added };
  // The number of lines is the same afterwards, so the form has to notice the exchange by more
  // than a count.
  linesOf(document).push(line);
  linesOf(document).shift();
  await tapAgain(rightButton);
  await answer(strings('goods_changed_meanwhile'));
  await screen.findByText(added);
  await tapAgain(rightButton);
  await returnsTo('Home');
  expect(linesOf(document).at(-1)).toMatchObject({ productName: added, quantityFulfilled: line.productQuantity });
});

test('after a lost answer the dialog tells how many can still be built', async () => {
  await openForm(kits);
  await tap('build');
  const count = Number((await screen.findByTestId('buildCount')).textContent);
  await type('buildQuantity', '2');
  // The server does the build, but its answer never arrives.
  suite.failNext(/^POST v1.*assembl/i, 'lost');
  await tap('build');
  await answer(strings('no_answer_came'), 'Cancel');
  // The maximum has fallen by the 2 that were built after all, while the entered quantity stays
  // for the user to decide on.
  await comesToShow('buildCount', String(count - 2));
  expect(shown('buildQuantity')).toBe('2');
});

test('after a lost answer what has moved leaves the form, which is no change by the user', async () => {
  const { document } = await openForm({ documentSequenceCode: 'DROP-1-PO' });
  await tap('split', 'warehouseToggle', 'warehouse_WH-1');
  // Three of the four are entered. The save reaches the server and its answer is lost, so 1 is
  // still required and the entry falls to 0.
  await type('quantity', '3');
  await tap(rightButton);
  await returnsTo('FRGEntryForm');
  suite.failNext('POST v1/products/goodsreceipt', 'lost');
  await tap(rightButton);
  await answer(strings('no_answer_came'), 'Cancel');
  await comesToShow('required', 'Required: 1');
  expect(shown('quantity')).toBe('0');
  // Leads home without a question, because the entry was lowered by the form and not by the user.
  await tapAgain(back);
  await returnsTo('Home');
  expect(linesOf(document)[0]).toMatchObject({ receivedQuantityInOrder: 3 });
});

// "Cancel" leaves it to the renewal to find that everything has moved. "Retry" finds it in the
// look before saving, and ends as a success without sending the goods again.
test.each([
  ['is known', 'Cancel', kits],
  ['is refused', 'Cancel', { documentSequenceCode: 'DROP-1-PO' }],
  ['is known', 'Retry', kits],
])('a try that nobody heard of ends the form if it has moved all, where the history %s, on "%s"', async (history, button, values) => {
  const { callbackPayment } = await openForm(values, () => ledger().put(codeOf('Chai Lover’s Gift Box'), { warehouseCode: 'WH-1' }, 50));
  await screen.findAllByTestId('quantity');
  // Queued after the form has loaded, so only the renewal meets it. Whether all has moved is read
  // from the document and not from the history.
  if (history === 'is refused') suite.failNext(/^GET v1.orders.purchase.receipt/, { status: 403, body: { message: 'No.' } });
  suite.failNext(/^POST v1.products.(fulfillment|goodsreceipt)/, 'lost');
  await tapAgain(rightButton);
  await answer(strings('no_answer_came'), button);
  await returnsTo('Home');
  // Counts the lost try and what followed it as one success.
  expect(callbackPayment).toHaveBeenCalledOnce();
  expect(screen.queryByRole('alertdialog')).toBeNull();
});

test('"Retry" repeats what the form needs, and "Cancel" closes it', async () => {
  // The warehouses are read before the history, so their failure shows first. "Retry" then repeats
  // the whole load, which gets as far as the history, and that fails twice: once for "Retry", once
  // for "Cancel".
  await openForm(kits, (code) => {
    suite.failNext('POST v1/inventories/warehouses/warehouse-products', { status: 500, body: { message: 'No warehouses.' } });
    suite.failNext(`GET v1/products/fulfillment/documentCode/${code}`, { status: 500, body: { message: 'No history.' } }, 2);
  });
  await answer('No warehouses.', 'Retry');
  await answer('No history.', 'Retry');
  await answer('No history.', 'Cancel');
  await returnsTo('Home');
});

test('each warehouse of a split keeps its own quantity and place', async () => {
  await openForm({ documentSequenceCode: 'DROP-1-PO' });
  await tap('split', 'warehouseToggle', 'warehouse_WH-1');
  await type('quantity', '5');
  // The 5 is not taken up, so the field stays empty until the 3.
  expect(shown('quantity')).toBe('');
  await type('quantity', '3');
  await tap('places', 'rowSelectTextAction', 'Row B', 'rackSelectTextAction', 'Rack 2', back);
  await isAt('WarehouseArrangementScreen');
  await tap('addWarehouse', 'warehouseToggle', 'warehouse_WH-1');
  await answer('in the list already');
  await tap('warehouseToggle', 'warehouse_WH-2');
  // With the 3 from the first warehouse this makes 5 of the 4 required. Each row is accepted by
  // itself; the sum is refused on leaving. The 0.5 below brings it to 3.5.
  await type('quantity', '2');
  await tap(rightButton);
  await answer('more than is required (4)');
  fireEvent.change(within(screen.getByTestId('splitRow_1')).getByTestId('quantity'), { target: { value: '0.5' } });
  await tapAgain(rightButton);
  await isAt('FRGEntryForm');
  expect(shown('quantity')).toBe('3.5');

  // Opened again, the split still has its place, and leaving it unchanged must not lose it.
  await tap('split');
  await screen.findByText('Row B, Rack 2');
  await tap(rightButton);
  await isAt('FRGEntryForm');
  await tap(rightButton);
  await returnsTo('Home');
  const body = suite.sent('POST v1/products/goodsreceipt')[0]?.body as { items: { warehouseInventoryData: object[] }[] };
  // The second warehouse goes out with nothing but its code and quantity: the row and rack chosen
  // for the first must not spread to it.
  expect(body.items[0]?.warehouseInventoryData).toEqual([
    expect.objectContaining({ warehouseCode: 'WH-1', quantity: 3, rowName: 'Row B', rackCode: 'WH-1-RACK-2' }),
    { warehouseCode: 'WH-2', quantity: 0.5 },
  ]);
});
