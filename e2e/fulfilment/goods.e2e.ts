/*
 * Walks purchase orders through the receipt of goods and sales invoices through delivery, and
 * checks after each part by how much the stock has moved. The helpers add steps to a way and hand
 * it on, so calls nest from the inside out, and the steps run when the guide walks the way. Both
 * tests start from the same pair of documents, IN-1 and OUT-1, written before the app is used.
 * Goods have to be received first, because the deliveries use the serials and the batch that the
 * receipt creates.
 */
import { expect, type Page } from '@playwright/test';
import { AppModules } from '../../src/core/constants/AppModules';
import { Clerk } from '../../suite/demo/documents/Clerk';
import { write } from '../../suite/demo/documents/rarities';
import { trades } from '../../suite/demo/documents/trades';
import { productNamed } from '../../suite/demo/products';
import type { DocumentKindName, Line } from '../../suite/engines/documentKinds';
import { Ledger } from '../../suite/engines/ledger';
import { viewing } from '../documentViewer/viewing';
import type { Demo } from '../guide/Demo';
import { test } from '../guide/test';
import { signedIn, type Way } from '../guide/way';

/**
 * Several screens share this test id, so two taps in a row confirm two screens, one after the
 * other.
 */
const done = 'actionsHeaderRightButtonAction';
const [boiler, cardamom, jaggery] = ['Electric Chai Boiler 5 l', 'Green Cardamom 50 g', 'Marayoor Jaggery 500 g'];

type Quantities = Record<string, number>;

/** `each` is added to every line. */
function writeDocuments({ records, tenantId }: Demo, bought: Quantities, sold: Quantities, each: Line = {}) {
  const clerk = new Clerk(records, tenantId, trades.india);
  const document = (number: string, kind: DocumentKindName, contact: string, quantities: Quantities) =>
    write(
      clerk,
      number,
      [kind, contact, 0],
      (deal) => Object.entries(quantities).map(([name, quantity]) => ({ ...clerk.productLine(deal, name, quantity), ...each })),
      {},
    );
  document('IN-1', 'PURCHASE_ORDER', 'Wayanad Spice Growers', bought);
  document('OUT-1', 'SALES_INVOICE', 'Fort Kochi Bakery', sold);
}

function stockOf({ records, tenantId }: Demo) {
  // The figures come in the order boiler, cardamom, jaggery, and every list given to `stockIs` has
  // to keep that order.
  return [boiler, cardamom, jaggery].map((name) => new Ledger(records, tenantId).quantity(productNamed(records, tenantId, name).productId));
}

/** With the purchase order IN-1 and the invoice OUT-1. `stockIs` checks by how much the stock has changed since. */
function trading(bought: Quantities, sold: Quantities, each?: Line) {
  // Filled when the walk prepares the demo. The checks share this variable and read it only when
  // their step runs, so they can be created earlier.
  let before: number[] = [];
  // Changes count from the start and not from the check before: after 10 packs came in and 4 went
  // out, the cardamom's entry is 6.
  const stockIs = (change: number[]) => async (_: Page, demo: Demo) => expect(stockOf(demo)).toEqual(before.map((held, place) => held + Number(change[place])));
  const start = signedIn().given((demo) => {
    writeDocuments(demo, bought, sold, each);
    // Read after the documents are written, so that only what is done in the app counts as a
    // change.
    before = stockOf(demo);
  });
  return { start, stockIs };
}

const lineOf = (page: Page, name: string) => page.getByTestId(/^fulfilmentLine_/).filter({ hasText: name });

/**
 * Hands the codes to the simulated device, opens the scanner from the product's line, and waits
 * until the device's list is empty. Without that wait the next tap could come before the last code
 * is read.
 */
function scanning(way: Way, name: string, ...codes: string[]) {
  // Runs in the page, so it can use nothing but its argument and the page's globals.
  const holdUp = (scans: string[]) => {
    window.simulatedDevice = { ...window.simulatedDevice, scans };
  };
  return way
    .do((page) => page.evaluate(holdUp, codes))
    .do((page) => lineOf(page, name).getByTestId('scan').click())
    .do((page) => expect.poll(() => page.evaluate(() => window.simulatedDevice?.scans)).toEqual([]));
}

const withSerials = (way: Way, ...serials: string[]) => scanning(way, boiler, ...serials).tap(done, done);
/**
 * Expects the batch to exist already; `withNewBatch` is the one that also gives a warehouse and a
 * size.
 */
const withBatch = (way: Way, quantity: string) => scanning(way, cardamom, 'CRD-NEW').type('quantity', quantity).tap(done);
const withNewBatch = (way: Way, size: string) =>
  scanning(way, cardamom, 'CRD-NEW')
    .tap('warehouse', /^bottomActionsItemAction_/)
    .type('batchSize', size)
    .type('quantity', size)
    .tap(done);

/**
 * Rows count from 0, and a row beyond the first has to be added before it is filled.
 */
function fromWarehouse(way: Way, row: number, code: string, quantity: string) {
  const inRow = (page: Page, id: string) => page.getByTestId(`splitRow_${row}`).getByTestId(id);
  return way
    .do((page) => inRow(page, 'warehouseToggle').click())
    .tap(`warehouse_${code}`)
    .do((page) => inRow(page, 'quantity').fill(quantity));
}

test('goods are received with serials and a new batch, and delivered in two parts', async ({ guide }) => {
  // More jaggery is sold than bought, 8 against 5, so its change ends at -3: the delivery is
  // expected to go through even so.
  const { start, stockIs } = trading({ [boiler]: 2, [cardamom]: 10, [jaggery]: 5 }, { [boiler]: 2, [cardamom]: 10, [jaggery]: 8 });

  let way = viewing(start, AppModules.PurchaseOrder, { documentSequenceCode: 'IN-1' }).tap('purchaseOrderViewFRG');
  way = withSerials(way, 'CB5-7001', 'CB5-7002');
  way = withNewBatch(way, '10')
    .tap(done)
    .do(stockIs([2, 10, 5]))
    .tap('actionsHeaderLeftButtonAction');

  way = viewing(way, AppModules.SalesInvoice, { documentSequenceCode: 'OUT-1' }).tap('invoiceViewFRG');
  // The first part takes one boiler of two, 4 packs of cardamom of 10, and 3 + 3 jaggery from two
  // warehouses. From [2, 10, 5] that leaves [1, 6, -1].
  way = withBatch(withSerials(way, 'CB5-7002'), '4').tap('split');
  way = fromWarehouse(fromWarehouse(way, 0, 'WH-1', '3').tap('addWarehouse'), 1, 'WH-2', '3').tap(done, done);
  way = way.do(stockIs([1, 6, -1])).do((page) => expect(page.getByTestId('invoiceViewFRGStatusText')).toHaveText('Partly fulfilled'));

  // The second part takes what is open: the other boiler, 6 packs of cardamom and the last 2
  // jaggery, which gives [0, 0, -3].
  way = withBatch(withSerials(way.tap('invoiceViewFRG'), 'CB5-7001'), '6').tap(done);
  const { page, demo } = await guide.walk(way.do(stockIs([0, 0, -3])));
  // Nothing is left to deliver, so the button must be gone.
  await expect(page.getByTestId('invoiceViewFRG')).toHaveCount(0);
  expect(demo.first('documents', { documentSequenceCode: 'OUT-1' })).toMatchObject({ fulfillmentStatus: 'FULLY_FULFILLED' });
  expect(demo.first('serialsAndBatches', { serialBatchNumber: 'CRD-NEW' })).toMatchObject({ batchSize: 10, batchSizeFulfilled: 10 });
});

test('lines in cartons are counted in cartons, and move the stock in packs', async ({ guide }) => {
  // One carton holds 12 packs, so the 24 packs of each line are the 2 cartons that `uomQuantity`
  // states. These numbers have to be changed together.
  const documentUOMSchemaDefinition = { uid: 'c', name: 'Carton', sourceUOM: 2, sinkUOM: 9001, sourceConversionFactor: 12, sinkConversionFactor: 1 };
  const packs = { [cardamom]: 24, [jaggery]: 24 };
  const { start, stockIs } = trading(packs, packs, { uomQuantity: 2, documentUom: 9001, documentUOMSchemaDefinition });
  const shows = (name: string, id: string, text: RegExp) => (page: Page) => expect(lineOf(page, `${name} ( Carton )`).getByTestId(id)).toHaveText(text);

  let way = viewing(start, AppModules.PurchaseOrder, { documentSequenceCode: 'IN-1' }).tap('purchaseOrderViewFRG');
  // The batch is sized in packs, 24, while `decrease` takes one whole carton off the jaggery. So
  // 24 and 12 packs arrive, and one carton stays open for the second receipt.
  way = withNewBatch(way.do(shows(jaggery, 'required', / 2$/)), '24').tap('decrease', done);
  way = way
    .do(stockIs([0, 24, 12]))
    .tap('purchaseOrderViewFRG')
    .do(shows(jaggery, 'required', / 1$/))
    .tap(done);
  way = way.do(stockIs([0, 24, 24])).tap('actionsHeaderLeftButtonAction');

  way = viewing(way, AppModules.SalesInvoice, { documentSequenceCode: 'OUT-1' }).tap('invoiceViewFRG');
  // 18 packs of jaggery are 18 / 12 = 1.5 cartons. With 6 packs of cardamom also gone, the stock
  // falls from [0, 24, 24] to [0, 18, 6].
  way = fromWarehouse(withBatch(way, '6').tap('split'), 0, 'WH-1', '18')
    .tap(done)
    .do(shows(jaggery, 'quantity', /^1\.5$/))
    .tap(done);
  // Open are 24 - 6 = 18 packs of cardamom, or 1.5 cartons, and 2 - 1.5 = 0.5 cartons of jaggery.
  way = way
    .do(stockIs([0, 18, 6]))
    .tap('invoiceViewFRG')
    .do(shows(cardamom, 'required', / 18 \(1\.5 Carton\)$/))
    .do(shows(jaggery, 'required', / 0\.5$/));
  const { demo } = await guide.walk(
    withBatch(way, '18')
      .tap(done)
      .do(stockIs([0, 0, 0])),
  );

  expect(demo.first('documents', { documentSequenceCode: 'IN-1' })).toMatchObject({ receiveGoodsStatus: 'FULLY_RECEIVED' });
  expect(demo.first('documents', { documentSequenceCode: 'OUT-1' })).toMatchObject({ fulfillmentStatus: 'FULLY_FULFILLED' });
  // The newest record is that of the second delivery, so it has only the 18 and 6 packs of that
  // part, each also in cartons.
  expect(demo.first('goodsRecords')).toMatchObject({
    fulfillmentItems: [
      { fulfilledQuantity: 18, uomFulfilledQuantity: 1.5 },
      { fulfilledQuantity: 6, uomFulfilledQuantity: 0.5 },
    ],
  });
});
