/*
 * Walks through the inventory screens as a signed-in person: products found or created by barcode,
 * the lists and forms of stock adjustments, warehouses, parcels and a tablet's web pages. Each
 * test chains steps onto a way that starts with signedIn and hands it to guide.walk, which gives
 * back the page and the demo's records for the last checks. Codes for the camera come from the
 * scans of the simulated device, and refusals are arranged with suite.failNext before the step
 * that meets them.
 */
import { expect, type Page } from '@playwright/test';
import { daysAgo } from '../../suite/engines/days';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

const rightButton = 'actionsHeaderRightButtonAction';
const back = 'actionsHeaderLeftButtonAction';
const honey = 'Wild Honey 250 g';

/**
 * Object.assign writes the barcode into the product record that first finds, so a scan of 4711
 * leads to the honey.
 */
const withBarcode = signedIn().given(({ first }) => Object.assign(first('products', { name: honey }), { barcode: '4711' }));
/**
 * Hidden elements can hold the same text, so the filter comes before first(); the other way round,
 * a hidden match in front would fail the check.
 */
const shows = (text: string | RegExp) => (page: Page) => expect(page.getByText(text).filter({ visible: true }).first()).toBeVisible();
const rows = (page: Page) => page.getByTestId(/^stockRow_/);
const webPage = (page: Page) => page.frameLocator('[data-testid=webPage] >> visible=true');

/**
 * Two tests continue from here, so a step added to this chain changes both. The barcode 4712 comes
 * from the scan and is typed nowhere; the opening quantity of 2 is what the first test later reads
 * as the system quantity of the adjustment.
 */
const newProduct = signedIn('unitedKingdom')
  .device({ scans: ['4712'] })
  .tap('appsScanAction', 'Scan to inventory', 'Yes')
  .type('textInputViewProductName', 'Clay Pot')
  .type('textInputViewSalesPrice', '4')
  .type('textInputViewOpeningQuantity', '2')
  .type('textInputViewInventoryValuation', '3');
const saveProduct = 'productDetailScreenActionsHeaderRightButtonAction';

test('an unknown barcode becomes a product, and goes on into an adjustment', async ({ guide }) => {
  const { page, demo } = await guide.walk(
    newProduct
      .tap(saveProduct, 'Create Stock adjustment')
      .do((form) => expect(form.getByTestId('stockLine0Product')).toHaveValue('Clay Pot'))
      .do((form) => expect(form.getByTestId('stockLine0System')).toHaveText('2'))
      .tap(back),
  );
  expect(demo.first('products', { name: 'Clay Pot' })).toMatchObject({ barcode: '4712' });
  await expect(page.getByTestId('appsScanAction')).toBeVisible();
});

test('no code is read while the alert tells that the new product could not be fetched', async ({ guide }) => {
  await guide.walk(
    newProduct
      .allow('failure')
      .do(async (form, { suite }) => {
        // The refusal has to be in place before the tap on save, because it hits the request that
        // fetches the product after that tap.
        suite.failNext(/^GET .*products.*query=pid/, { status: 422, body: { message: 'Not now.' } });
        // This code is bait: a scanner still reading behind the alert would take it out of the
        // list. The check below therefore expects to find exactly ['4712'] while the message
        // shows.
        await form.evaluate(() => void window.simulatedDevice?.scans?.push('4712'));
      })
      .tap(saveProduct)
      .do(shows('Not now.'))
      .do(async (scanner) => expect(await scanner.evaluate(() => window.simulatedDevice?.scans)).toEqual(['4712']))
      .tap('OK')
      .do(shows('Create Stock adjustment')),
  );
});

test('the search stays open for an unlisted barcode, and closes with a listed one', async ({ guide }) => {
  // The scans are used in their order. 'none' belongs to no product and brings the alert, after
  // which the same two taps lead to 4711 and the search closes.
  const { page } = await guide.walk(
    withBarcode
      .device({ scans: ['none', '4711'] })
      .open('SearchStockProductScreen', {})
      .type('searchBar', 'honey')
      .tap(rightButton, rightButton)
      .do(shows('Product not found!'))
      .tap('OK', rightButton, rightButton),
  );
  await expect(page.getByTestId('actionsHeaderTitleText').filter({ visible: true })).toHaveCount(0);
  await expect(page.getByTestId('appsScanAction')).toBeVisible();
});

test('a range of days narrows the adjustments', async ({ guide }) => {
  // Going back a month puts both days in the past, whatever day the test runs, and the patterns
  // leave year and month open. From the 10th to the 16th are seven days, as both ends count.
  const { page } = await guide.walk(
    signedIn()
      .tile(/^Stock management$/i)
      .tap(/^Stock adjustment$/i)
      .do((list) => expect(rows(list)).not.toHaveCount(0))
      .tap('rightAction', 'Previous month', /^calendarDay_.*-10$/, /^calendarDay_.*-16$/),
  );
  // The demo has two adjustments in any seven days.
  await expect(rows(page)).toHaveCount(2);
});

test('an adjustment takes an earlier day only together with its prices', async ({ guide }) => {
  const pickYesterday = (page: Page) => page.getByTestId('datePickerInput').fill(daysAgo(1));
  const date = (page: Page) => page.getByTestId(/StockDate/).first();
  // Filled by the first step and compared by the later ones, so the steps depend on their order.
  let today = '';
  await guide.walk(
    signedIn()
      .allow('failure')
      .open('SaveStockAdjustment', ({ first }) => ({ items: [first('products', { name: honey })] }))
      .do(async (page, { suite }) => {
        today = await date(page).innerText();
        // Only the next request for prices is refused, which lets the second try with the same day
        // succeed.
        suite.failNext('GET v1/stock/valuation', { status: 422, body: { message: 'No prices.' } });
      })
      .tap(/StockDate/)
      .do(pickYesterday)
      .tap('datePickerConfirm', 'OK')
      .do(async (page) => {
        // After the refusal both the day and the line stay as they were, so no line stands under a
        // day whose prices are unknown.
        expect(await date(page).innerText()).toBe(today);
        await expect(page.getByTestId('stockLine0Product')).toHaveValue(honey);
      })
      .tap(/StockDate/)
      .do(pickYesterday)
      .tap('datePickerConfirm')
      .do(async (page) => {
        // With the prices there, the new day is taken and the line of the old day is gone.
        expect(await date(page).innerText()).not.toBe(today);
        await expect(page.getByTestId('stockLine0Product')).toHaveCount(0);
      }),
  );
});

test('a country picked while editing a warehouse is saved as its code', async ({ guide }) => {
  const { demo } = await guide.walk(signedIn().tile('Warehouses').tap('warehouseRow_WH-3', 'Edit', 'India', 'Albania', rightButton, 'OK'));
  // The address array must match in length too, so this also tells that editing the country added
  // no second address and left the city alone.
  expect(demo.first('warehouses', { code: 'WH-3' })).toMatchObject({ name: 'Kozhikode Kiosk', location: { address: [{ city: 'Kozhikode', country: 'AL' }] } });
});

test('an auditor can neither add nor change a warehouse', async ({ guide }) => {
  const { page } = await guide.walk(signedIn('auditor').open('WarehouseListScreen').tap('warehouseRow_WH-2'));
  // The missing button covers adding; the missing dialog after the tap on the row covers changing.
  await expect(page.getByTestId(rightButton)).toHaveCount(0);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('the home leads to the orders and their parcels', async ({ guide }) => {
  await guide.walk(
    signedIn()
      .tile('Shipment tracking')
      .tap('Direct orders', /^Fedex: /)
      .do(shows('Picked up from the sender')),
  );
});

test("a tablet's hub opens the web pages, and the scanner answers them", async ({ guide }) => {
  // The web page and the app take turns here: a click inside the frame opens the app's scanner,
  // and the scanned product comes back to the frame as a message. The s flag lets the pattern
  // reach across line breaks between the type and the product's name. The last click goes the
  // other way and opens a list of the app itself.
  await guide.walk(
    withBarcode
      .only('tablet')
      .device({ scans: ['4711'] })
      .open('StockManagementScreen')
      .tap(/^Stock transfer$/i)
      .do((page) => expect(webPage(page).getByRole('heading', { name: 'Stock transfer' })).toBeVisible())
      .do((page) => webPage(page).getByTestId('APP_BARCODE_SCANNER').click())
      .tap('Create Stock transfer')
      .do((page) => expect(webPage(page).getByTestId('received')).toContainText(/STOCK_TRANSFER.*Wild Honey/s))
      .do((page) => webPage(page).getByTestId('CYCLE_COUNT').click())
      .do((page) => expect(rows(page).first()).toContainText('IA-')),
    'tablet',
  );
});
