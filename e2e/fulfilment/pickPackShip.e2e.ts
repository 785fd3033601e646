/*
 * Takes an order from the pending list through picking, packing and shipping, and checks the
 * packages, the document's status and the stock at the end. A second test reaches the same
 * dashboard from the viewer of a quotation. Rows are found by codes that only the demo knows, so
 * most helpers look them up inside a step, when the records exist. Each stage works on what the
 * one before has saved, so the order of the steps matters.
 */
import { expect, type Page } from '@playwright/test';
import { AppModules } from '../../src/core/constants/AppModules';
import { productNamed } from '../../suite/demo/products';
import { Ledger } from '../../suite/engines/ledger';
import { viewing } from '../documentViewer/viewing';
import type { Demo } from '../guide/Demo';
import { test } from '../guide/test';
import { signedIn, type Way } from '../guide/way';

const done = 'actionsHeaderRightButtonAction';
const order = { documentSequenceCode: 'WEB-110' };

/** The order is for two of the first and one of the second. */
const productsOf = ({ records, tenantId }: Demo) => ['Tellicherry Pepper 100 g', 'Wild Honey 250 g'].map((name) => productNamed(records, tenantId, name));
const stockOf = (demo: Demo) => productsOf(demo).map(({ productId }) => new Ledger(demo.records, demo.tenantId).quantity(productId));

/**
 * A row's test id ends in the document's code, not in the sequence code that the screen shows,
 * hence the lookup.
 */
const rowOf = (page: Page, demo: Demo, list: string) => page.getByTestId(`${list}_${demo.first<{ code: string }>('documents', order).code}`);
const tapInRow = (way: Way, list: string, button: string) => way.do((page, demo) => rowOf(page, demo, list).getByTestId(button).click());

function holdUpBarcodes(page: Page, demo: Demo) {
  const [pepper, honey] = productsOf(demo).map(({ barcode }) => String(barcode));
  // The pepper is held up twice because two are ordered. `void` keeps the page from sending the
  // whole window back as the result.
  return page.evaluate((scans) => void Object.assign(window, { simulatedDevice: { ...window.simulatedDevice, scans } }), [pepper, honey, pepper]);
}

const scanned = (way: Way, count: string) => way.do((page) => expect(page.getByText(count, { exact: true })).toBeVisible());

/**
 * Quantities go to the product rows by position, and rows beyond the list keep what they have.
 * Cartons count from 0, so place 1 is "Carton 2".
 */
function fillCarton(way: Way, place: number, quantities: string[]) {
  return way.do(async (page) => {
    const inputs = page.getByTestId(/^packItem_/).getByTestId('quantity');
    for (const [row, quantity] of quantities.entries()) await inputs.nth(row).fill(quantity);
    await page.getByTestId(`carton_${place}`).getByTestId('packed').click();
  });
}

test('a pending order is picked by scan, packed in two cartons and shipped, and its packing slip is printed', async ({ guide }) => {
  let before: number[] = [];
  let way = signedIn()
    .given((demo) => {
      before = stockOf(demo);
    })
    .tile('Pick, pack and ship')
    .tap(order.documentSequenceCode, 'save', 'tab_1')
    .do((page, demo) => {
      // The pick list exists only after the save above, so its code can't be known before this
      // step runs.
      const { code } = demo.first<{ code: string }>('pickLists', { sequenceNumber: order.documentSequenceCode });
      return page.getByTestId(`pickList_${code}`).getByTestId('pick').click();
    })
    .do(holdUpBarcodes)
    .tap('scanAction');
  way = scanned(way, '1/2').tap('pickAction');
  way = scanned(way, '1/1').tap('pickAction', 'OK', 'save', 'tab_2');

  // The first carton gets one pepper, the second the other pepper and the honey. That is why the
  // consignment must show packages of 1 and 2 pieces.
  way = fillCarton(tapInRow(way, 'pack', 'pack'), 0, ['1']).tap('addCarton', 'cartonAction', 'filterItemTouchable_Carton 2');
  way = fillCarton(way, 1, ['1', '1']).tap(done);
  way = tapInRow(way, 'pack', 'more').tap('Ready to ship', 'tab_3');

  const markAsShipped = (page: Page) => page.getByRole('switch', { name: 'Mark as shipped' }).click();
  // The tracking number is typed while the first carton is selected, and is expected on that
  // package. The second one is only marked as shipped.
  way = tapInRow(way, 'ship', 'more').tap('Ship', 'delivery', 'Courier', 'carrier', 'Swift Parcel').type('tracking_number', 'SP-1').do(markAsShipped);
  way = way.tap('select_carton', 'Carton 2').do(markAsShipped).tap(done);

  const { page, demo } = await guide.walk(tapInRow(way, 'ship', 'more').tap('Print packing slip'));
  await expect(page.frameLocator('[data-testid=printedPage]').locator('img')).toHaveCount(1);
  await expect(rowOf(page, demo, 'ship')).toContainText('Shipped');
  expect(demo.first('consignments', order)).toMatchObject({ shipmentPackages: [{ packedQuantity: 1, trackingNumber: 'SP-1' }, { packedQuantity: 2 }] });
  expect(demo.first('documents', order)).toMatchObject({ fulfillmentStatus: 'FULLY_FULFILLED' });
  // Counted as stock before minus stock now, so goods that left are positive: two peppers and one
  // honey.
  expect(stockOf(demo).map((held, place) => Number(before[place]) - held)).toEqual([2, 1]);
});

test('the viewer leads to the dashboard, and afterwards knows that its document is on a pick list', async ({ guide }) => {
  const quotation = viewing(signedIn('unitedStates'), AppModules.Quotation, order);
  const onPickList = quotation
    .tap('quotationViewFRG', 'Pick, pack, ship')
    .do((page, demo) => rowOf(page, demo, 'pending').click())
    .tap('save');
  // The same button is pressed again once the quotation is on a pick list, and this time it has to
  // lead straight to the tabs.
  const { page } = await guide.walk(onPickList.tap('tab_1', 'actionsHeaderLeftButtonAction', 'quotationViewFRG'));
  await expect(page.getByTestId('tab_0')).toBeVisible();
});
