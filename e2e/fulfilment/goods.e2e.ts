import { expect, type Page } from '@playwright/test';
import { AppModules } from '../../src/core/constants/AppModules';
import { Clerk } from '../../suite/demo/documents/Clerk';
import { write } from '../../suite/demo/documents/rarities';
import { trades } from '../../suite/demo/documents/trades';
import { productNamed } from '../../suite/demo/products';
import type { DocumentKindName } from '../../suite/engines/documentKinds';
import { Ledger } from '../../suite/engines/ledger';
import { viewing } from '../documentViewer/viewing';
import type { Demo } from '../guide/Demo';
import { test } from '../guide/test';
import { signedIn, type Way } from '../guide/way';

const done = 'actionsHeaderRightButtonAction';
const [boiler, cardamom, jaggery] = ['Electric Chai Boiler 5 l', 'Green Cardamom 50 g', 'Marayoor Jaggery 500 g'];

function writeDocuments({ records, tenantId }: Demo) {
  const clerk = new Clerk(records, tenantId, trades.india);
  const document = (number: string, kind: DocumentKindName, contact: string, quantities: Record<string, number>) =>
    write(clerk, number, [kind, contact, 0], (deal) => Object.entries(quantities).map(([name, quantity]) => clerk.productLine(deal, name, quantity)), {});
  document('IN-1', 'PURCHASE_ORDER', 'Wayanad Spice Growers', { [boiler]: 2, [cardamom]: 10, [jaggery]: 5 });
  document('OUT-1', 'SALES_INVOICE', 'Fort Kochi Bakery', { [boiler]: 2, [cardamom]: 10, [jaggery]: 8 });
}

function stockOf({ records, tenantId }: Demo) {
  return [boiler, cardamom, jaggery].map((name) => new Ledger(records, tenantId).quantity(productNamed(records, tenantId, name).productId));
}

const lineOf = (page: Page, name: string) => page.getByTestId(/^fulfilmentLine_/).filter({ hasText: name });

function scanning(way: Way, name: string, ...codes: string[]) {
  const holdUp = (scans: string[]) => {
    window.simulatedDevice = { ...window.simulatedDevice, scans };
  };
  return way
    .do((page) => page.evaluate(holdUp, codes))
    .do((page) => lineOf(page, name).getByTestId('scan').click())
    .do((page) => expect.poll(() => page.evaluate(() => window.simulatedDevice?.scans)).toEqual([]));
}

const withSerials = (way: Way, ...serials: string[]) => scanning(way, boiler, ...serials).tap(done, done);
const withBatch = (way: Way, quantity: string) => scanning(way, cardamom, 'CRD-NEW').type('quantity', quantity).tap(done);

function fromWarehouse(way: Way, row: number, code: string, quantity: string) {
  const inRow = (page: Page, id: string) => page.getByTestId(`splitRow_${row}`).getByTestId(id);
  return way
    .do((page) => inRow(page, 'warehouseToggle').click())
    .tap(`warehouse_${code}`)
    .do((page) => inRow(page, 'quantity').fill(quantity));
}

test('goods are received with serials and a new batch, and delivered in two parts', async ({ guide }) => {
  test.slow();
  let before: number[] = [];
  const stockIs = (change: number[]) => async (_: Page, demo: Demo) => expect(stockOf(demo)).toEqual(before.map((held, place) => held + Number(change[place])));
  const start = signedIn().given((demo) => {
    writeDocuments(demo);
    before = stockOf(demo);
  });

  let way = viewing(start, AppModules.PurchaseOrder, { documentSequenceCode: 'IN-1' }).tap('purchaseOrderViewFRG');
  way = withSerials(way, 'CB5-7001', 'CB5-7002');
  way = scanning(way, cardamom, 'CRD-NEW')
    .tap('warehouse', /^bottomActionsItemAction_/)
    .type('batchSize', '10')
    .type('quantity', '10')
    .tap(done);
  way = way
    .tap(done)
    .do(stockIs([2, 10, 5]))
    .tap('actionsHeaderLeftButtonAction');

  way = viewing(way, AppModules.SalesInvoice, { documentSequenceCode: 'OUT-1' }).tap('invoiceViewFRG');
  way = withBatch(withSerials(way, 'CB5-7002'), '4').tap('split');
  way = fromWarehouse(fromWarehouse(way, 0, 'WH-1', '3').tap('addWarehouse'), 1, 'WH-2', '3').tap(done, done);
  way = way.do(stockIs([1, 6, -1])).do((page) => expect(page.getByTestId('invoiceViewFRGStatusText')).toHaveText('Partly fulfilled'));

  way = withBatch(withSerials(way.tap('invoiceViewFRG'), 'CB5-7001'), '6').tap(done);
  const { page, demo } = await guide.walk(way.do(stockIs([0, 0, -3])));
  await expect(page.getByTestId('invoiceViewFRG')).toHaveCount(0);
  expect(demo.first('documents', { documentSequenceCode: 'OUT-1' })).toMatchObject({ fulfillmentStatus: 'FULLY_FULFILLED' });
  expect(demo.first('serialsAndBatches', { serialBatchNumber: 'CRD-NEW' })).toMatchObject({ batchSize: 10, batchSizeFulfilled: 10 });
});
