/*
 * Books stock in, moves it and counts it, down to single serial numbers and batches. The helpers
 * take a way and return a longer one, so nested calls read from the inside out, and nothing
 * happens in the app until guide.walk gets the finished way. The first test checks the outcome in
 * a ledger built from the demo's records, the second in the form of the following audit.
 */
import { expect } from '@playwright/test';
import { Ledger, leftIn } from '../../suite/engines/ledger';
import type { Demo } from '../guide/Demo';
import { test } from '../guide/test';
import { signedIn, type Way } from '../guide/way';

const rightButton = 'actionsHeaderRightButtonAction';
const back = 'actionsHeaderLeftButtonAction';
const boiler = 'Electric Chai Boiler 5 l';
const cardamom = 'Green Cardamom 50 g';
const honey = 'Wild Honey 250 g';

const product = ({ first }: Demo, name: string) => first<{ productId: string; name: string }>('products', { name });
const withProduct = (way: Way, line: number, name: string) => way.type(`stockLine${line}Product`, name).tap(name);
/** Where the cardamom lies. */
const atRowC = (way: Way, button: string) => way.tap(button, 'rowSelectTextAction', 'Row C', 'rackSelectTextAction', 'Rack 2', back);

/** The camera sees this code next. */
const showing = (way: Way, code: string) => way.do((page) => page.evaluate((text) => void window.simulatedDevice?.scans?.push(text), code));

/**
 * The code must be in the camera's list before the tap that opens the tracking. Waiting for the
 * serial's delete button makes sure that it was read before the right button confirms.
 */
const withSerial = (way: Way, line: number, serial: string) =>
  showing(way, serial)
    .tap(`stockLine${line}Tracking`)
    .do((page) => expect(page.getByTestId(`scannedDelete_${serial}`)).toBeAttached())
    .tap(rightButton);

/**
 * Unlike withSerial, this doesn't confirm, so that the caller can still name a new batch.
 */
const withBatch = (way: Way, line: number, batch: string, quantity: string) => showing(way, batch).tap(`stockLine${line}Tracking`).type('quantity', quantity);

/**
 * Builds a new ledger at each call, so it sees the records as they are now. Entries with nothing
 * left are dropped, as 0 is falsy; one piece left of NEW-2 reads 'NEW-2: 1'.
 */
function numbersIn(demo: Demo, name: string, warehouseCode: string) {
  const entries = new Ledger(demo.records, demo.tenantId).entriesOf(product(demo, name).productId, warehouseCode);
  return entries.filter(leftIn).map((entry) => `${entry.serialBatchNumber}: ${leftIn(entry)}`);
}

test('two serials are booked in, and one moves on with part of a batch', async ({ guide }) => {
  let way = signedIn()
    .given((demo) => Object.assign(product(demo, boiler), { barcode: '8901234500057' }))
    .device({ scans: ['8901234500057'] })
    .tap('appsScanAction', 'Scan to inventory', 'Create Stock adjustment');
  // The place is chosen first, then NEW-1 is scanned, and NEW-2 is typed by hand.
  way = withSerial(atRowC(way, 'stockPlace'), 0, 'NEW-1').type('newSerial', 'NEW-2').tap('assignSerial', rightButton).tap(rightButton);

  way = way.open('SaveStockTransfer').tap('stockSourceSelectTextAction', 'Primary Warehouse', 'stockDestinationSelectTextAction', 'Kozhikode Kiosk');
  way = atRowC(way, 'stockSourcePlace').type('textInputViewStockNotes', 'For the kiosk');
  way = withSerial(withProduct(way, 0, boiler), 0, 'NEW-2').tap(rightButton, 'stockAddLine');
  // The ten pieces leave batch CRD-11 and arrive under the name CRD-11-K, which is why the
  // destination is checked for that name.
  way = withBatch(withProduct(way, 1, cardamom).type('textInputViewStockQuantity1', '10'), 1, 'CRD-11', '10')
    .type('newBatchName', 'CRD-11-K')
    .tap(rightButton, rightButton);

  await guide.walk(
    way.do(async (_, demo) => {
      // The first warehouse may hold other numbers as well, while the kiosk must hold exactly what
      // was moved.
      expect(numbersIn(demo, boiler, 'WH-1')).toContain('NEW-1: 1');
      expect(numbersIn(demo, boiler, 'WH-3')).toEqual(['NEW-2: 1']);
      expect(numbersIn(demo, cardamom, 'WH-3')).toEqual(['CRD-11-K: 10']);
    }),
  );
});

test('the counts of an audit are the stock of the next one', async ({ guide }) => {
  // One count for each line, in order: honey, boiler, cardamom. The 1 is typed nowhere; it comes
  // from the one serial scanned for the boiler.
  const counts = ['0', '1', '90'];
  // The empty list is needed: without one, the optional call in showing would skip the push
  // silently, and no code would reach the camera.
  let way = withProduct(signedIn().device({ scans: [] }).open('InventoryAudit'), 0, honey).type('textInputViewStockQuantity0', '0');
  way = withSerial(withProduct(way.tap('stockAddLine'), 1, boiler), 1, 'CB5-1006').tap(rightButton, 'stockAddLine');
  way = withBatch(withProduct(way, 2, cardamom).type('textInputViewStockQuantity2', '90'), 2, 'CRD-11', '6').tap(rightButton, rightButton);

  await guide.walk(
    way
      .open('InventoryAudit', ({ first }) => ({ stock: { audit_code: first<{ code: string }>('stockAudits').code, adjustment_date: '' } }))
      .do(async (page) => {
        for (const [line, count] of counts.entries()) await expect(page.getByTestId(`textInputViewStockQuantity${line}`)).toHaveValue(count);
      })
      .tap(back)
      .open('InventoryAudit', (demo) => ({ items: [honey, boiler, cardamom].map((name) => product(demo, name)) }))
      .do((page) => expect(page.getByTestId(/^stockLine\dSystem$/)).toHaveText(counts)),
  );
});
