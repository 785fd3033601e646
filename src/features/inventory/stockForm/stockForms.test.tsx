/*
 * Drives the stock adjustment, transfer and audit forms through their screens against the suite's
 * simulated server, then compares the requests sent and the stock held afterwards. Products are
 * created through the real API clients, forms are opened by route name, and the steps helpers tap,
 * type and wait for messages. The tests share one client and one suite, and a fresh sign-in runs
 * before each of them. Answers can be held back or replaced to test late, failing and refused
 * requests.
 */
import '@/component/dragged/dragged';
import { act, screen } from '@testing-library/react';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { today } from '@/../suite/engines/days';
import { Ledger } from '@/../suite/engines/ledger';
import { productionsOf } from '@/../suite/engines/manufacturing';
import { answer, back, choice, comesToShow, isAt, opener, returnsTo, rightButton, shown, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { TokenManager } from '@/core/session/TokenManager';
import { fulfilmentScreens } from '@/features/fulfilment/routes';
import type { NewProduct, Product } from '@/features/product/data/Product';
import { ProductApiClient } from '@/features/product/data/ProductApiClient';
import { productFormScreens } from '@/features/product/routes';
import { StockManagementApiClient } from '../data/StockManagementApiClient';
import type { InventoryAuditRequest, StockAdjustment, StockAdjustmentRequest, StockTransferRequest } from '../data/stockRecords';
import { stockFormScreens } from '../routes';

const { suite } = useSuite();
/**
 * The place selector and the tracking screen are registered too, because the transfer test
 * navigates to both of them from the form.
 */
const open = await opener({
  ...stockFormScreens,
  ...pick(productFormScreens, 'WarehouseRRBOptionSelectorComponent'),
  ...pick(fulfilmentScreens, 'FulfillAdvancedTrackingScreen'),
});
const client = new StockManagementApiClient();
/**
 * Builds the test ID of a line's quantity field; lines count from 0.
 */
const quantity = (line: number) => `textInputViewStockQuantity${line}`;
const second = 'Bengaluru Store Room';

/**
 * Keeps one route of a table, so that the other screens of that feature are not registered. The
 * cast keeps the table's type for the opener although the rest is gone.
 */
function pick<Table extends object>(table: Table, name: string) {
  return Object.fromEntries(Object.entries(table).filter(([key]) => key === name)) as Table;
}

/** Five of them, in the second warehouse, which has no places. */
async function stocked(name: string, more: Partial<NewProduct> = {}) {
  // Five worth 50 in total are valued at 10 each, which differs from the purchase price of 12. The
  // expected amounts below thus reveal which of the two prices was used.
  const inventory = { openingQuantity: 5, openingValuation: 50, warehouseCode: 'WH-2' };
  return (await new ProductApiClient().createProduct({ name, type: 'TRACKED', purchasePrice: 12, inventory, ...more })).data as Product;
}

/**
 * Reads the quantity afresh from the server, so it shows what was booked and not what the form
 * displays.
 */
const heldIn = async (code: string, { productId = '' }: Product) =>
  (await client.getWarehouseList()).data?.warehouses.find((warehouse) => warehouse.code === code)?.productAvailableQuantity?.[productId];
/**
 * Opens a select row and taps one of its options.
 */
const choose = (row: string, option: string) => tap(`${row}SelectTextAction`, choice(option));
/**
 * Opens the product list of a line and taps the product by its ID, so equal names could not be
 * confused.
 */
const chooseProduct = (line: number, { productId }: Product) => tap(`stockLine${line}ProductToggle`, `stockLine${line}Product_${productId}`);

// The sign-in result is dropped because Vitest would run a function returned from beforeEach as a
// cleanup.
beforeEach(() => signIn(suite, 'india').then(() => {}));

test('what was made leaves the stock at what its materials and the work on it have cost', async () => {
  // With no purchase price and no opening stock, a price can come just from the production added
  // below.
  const kettle = await stocked('Kettle', { purchasePrice: 0, inventory: { openingQuantity: 0, openingValuation: 0, warehouseCode: 'WH-2' } });
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  productionsOf(suite.records, tenantId).add({
    workOrderCode: 'W',
    day: today(),
    made: { productCode: kettle.productId, warehouseCode: 'WH-2', quantity: 4 },
    used: [],
    workCost: 80,
  });
  const { data } = await client.getProductValuation('31-12-2026');
  // No materials were used, so the work cost of 80 over 4 pieces gives 20 each.
  expect(data?.find(({ productCode }) => productCode === kettle.productId)?.unitPrice).toBe(20);
});

test('stock comes in at its purchase price or the typed one, and a refusal keeps the lines', async () => {
  // The products are created one after the other, before the form opens and loads its stock.
  const [kettle, mug] = [await stocked('Kettle'), await stocked('Mug')];
  const saveStockCallback = vi.fn();
  open('SaveStockAdjustment', { saveStockCallback });
  await isAt('SaveStockAdjustment');
  // Saving an untouched form asks for the reason before the warehouse, in the order of
  // adjustmentFault.
  await tap(rightButton);
  await answer('Choose a type and a reason.');
  await tap('stockAddLine', 'stockLine0Scan');
  await answer('Choose a warehouse first.');

  await choose('stockWarehouse', second);
  await choose('stockType', 'Stock in');
  await tap('stockAddLine');
  // Holds back the answer that choosing a product waits for, so the state in between can be
  // examined.
  const price = suite.holdNext('doc-seq-codes');
  await chooseProduct(0, kettle);
  await price.arrived;
  expect(screen.getByTestId<HTMLInputElement>(quantity(0)).readOnly, 'nothing can be typed that the product would empty').toBe(true);
  // The field has the focus when the product arrives. It must lose it, or typing would carry on
  // into a line that has just been replaced.
  act(() => screen.getByTestId(quantity(0)).focus());
  price.release();
  await comesToShow('stockLine0System', '5');
  expect(document.activeElement, 'nor the rest of it once the product has come').toBe(document.body);
  await type(quantity(0), '12.5');
  await tap('stockAddLine');
  // A product may be on the form once, so choosing the kettle for a second line is refused.
  await chooseProduct(1, kettle);
  await answer('on the form already');
  await chooseProduct(1, mug);
  await comesToShow('stockLine1System', '5');
  await type(quantity(1), '2');
  // A typed price of 0 is a real price and must not fall back to the purchase price of 12.
  await type('textInputViewStockPrice1', '0');
  // Choosing the warehouse that is already set must not discard the lines; choosing another one
  // asks first, and answering No keeps them.
  await choose('stockWarehouse', second);
  await choose('stockWarehouse', 'Primary Warehouse');
  await answer('discards the lines', 'No');
  expect(shown(quantity(0))).toBe('12.5');

  // The first request is refused. The second tap must send the same lines again, which is why the
  // second recorded body is compared below.
  suite.failNext('POST v1/stock/stockAdjustments', { status: 400, body: { message: 'The books are closed.' } });
  await tapAgain(rightButton);
  await answer('The books are closed.');
  await tapAgain(rightButton);
  await returnsTo('Home');

  // The line as the server expects it. Quantity and price appear twice, once plain and once for
  // the unit of measure, with equal amounts here.
  const item = (product: Product, count: number, price: number) => ({
    productVariantCode: product.productId,
    quantity: count,
    perUnitValue: price,
    productName: product.name,
    uomQuantity: count,
    uomUnitPrice: price,
    batchDetails: [],
    serialNumbers: [],
  });
  // The total is 12.5 at 12 plus 2 at 0, which makes 150. The place codes are null since the
  // second warehouse has no rows.
  expect(suite.sent('POST v1/stock/stockAdjustments')[1]?.body).toEqual({
    warehouseCode: 'WH-2',
    adjustmentDate: getDateInYYYYMMDDFormat(new Date()),
    adjustmentType: 'STOCK_IN',
    adjustmentReason: 'RETURNED',
    notes: '',
    rowCode: null,
    rackCode: null,
    binCode: null,
    stockAdjustmentItems: [item(kettle, 12.5, 12), item(mug, 2, 0)],
    totalValue: 150,
  });
  // The 5 in stock and the 12.5 booked make 17.5, so the refused request added nothing, and the
  // callback ran once.
  expect([await heldIn('WH-2', kettle), saveStockCallback.mock.calls.length]).toEqual([17.5, 1]);
});

test.each([
  ['SaveStockAdjustment', 'chosen'],
  ['SaveStockAdjustment', 'scanned'],
  ['InventoryAudit', 'chosen'],
  ['InventoryAudit', 'scanned'],
] as const)('%s books what leaves of a %s product at its value after more has come in at another price', async (route, way) => {
  const kettle = await stocked('Kettle');
  // The scanned way passes the product on opening, which fills warehouse and line; the chosen way
  // does this by hand in the steps below.
  open(route, way === 'scanned' ? { items: [kettle] } : undefined);
  await isAt(route);
  if (way === 'chosen') await choose('stockWarehouse', second);
  // An audit has no type to choose, and a scanned adjustment begins as stock in, so the type is
  // set here in both ways.
  if (route === 'SaveStockAdjustment') await choose('stockType', 'Stock out');
  if (route === 'SaveStockAdjustment' && way === 'chosen') await tap('stockAddLine');
  if (way === 'chosen') await chooseProduct(0, kettle);
  await comesToShow('stockLine0System', '5');
  // For an adjustment, 2 leave the stock. For an audit, 2 are counted of 5, so 3 leave it. Both go
  // out at the same unit value.
  await type(quantity(0), '2');
  const item = { productVariantCode: kettle.productId, productName: 'Kettle', quantity: 5, perUnitValue: 20 };
  const purchase = { warehouseCode: 'WH-1', adjustmentType: 'STOCK_IN', adjustmentReason: 'OTHER', stockAdjustmentItems: [item] };
  // Booked past the open form, whose loaded price of 10 is out of date from here on. It goes to
  // the first warehouse, yet changes the product's value for both.
  await client.createStockAdjustment(purchase as StockAdjustmentRequest);
  await tapAgain(rightButton);
  await returnsTo('Home');
  // Five at 10 and five at 20.
  const sent = suite.sent(/^POST v1.stock.stockAdjustments/).at(-1)?.body;
  // The value is 50 plus 100 over 10 pieces, so 15 each. The last matching request is taken
  // because the purchase above may match the pattern too.
  expect(sent).toMatchObject({ adjustmentType: 'STOCK_OUT', stockAdjustmentItems: [{ perUnitValue: 15 }] });
});

test('a product scanned on a line comes in at its purchase price while it has no valuation', async () => {
  await stocked('Kettle', { barcode: '4711' });
  // Replaces the next valuation with a successful but empty one, so the product has no value to
  // start from.
  suite.failNext('GET v1/stock/valuation', { status: 200, body: [] });
  // The simulated scanner reads this barcode. It sits on the window, so it is removed when the
  // test ends and can't reach the next one.
  window.simulatedDevice = { scans: ['4711'] };
  onTestFinished(() => void Reflect.deleteProperty(window, 'simulatedDevice'));
  open('SaveStockAdjustment');
  await isAt('SaveStockAdjustment');
  await choose('stockWarehouse', second);
  await choose('stockType', 'Stock in');
  await tap('stockAddLine', 'stockLine0Scan');
  await comesToShow('stockLine0System', '5');
  await type(quantity(0), '2');
  await tapAgain(rightButton);
  await returnsTo('Home');
  // Two at the purchase price of 12 make 24; at the opening value of 10 they would make 20.
  expect(suite.sent('POST v1/stock/stockAdjustments')[0]?.body).toMatchObject({ totalValue: 24 });
});

test('a line whose new product has no price yet is not saved with its former one', async () => {
  const [kettle, mug] = [await stocked('Kettle'), await stocked('Mug')];
  open('SaveStockAdjustment');
  await isAt('SaveStockAdjustment');
  await choose('stockWarehouse', second);
  await choose('stockType', 'Stock in');
  await tap('stockAddLine');
  await chooseProduct(0, kettle);
  await comesToShow('stockLine0System', '5');
  await type(quantity(0), '3');
  // Fails twice, to cover both the choice of the mug and the first attempt to save.
  suite.failNext('doc-seq-codes', { status: 500, body: { message: 'No price.' } }, 2);
  await chooseProduct(0, mug);
  await answer('No price.');
  await tapAgain(rightButton);
  await answer('No price.');
  await tapAgain(rightButton);
  // The message now names the mug, so the line has taken the new product without keeping the
  // kettle's price.
  await answer(/Mug/);
  // None of the attempts may have reached the server.
  expect(suite.sent('POST v1/stock/stockAdjustments')).toEqual([]);
});

test('a stored adjustment whose stock fails to load keeps its reason and notes', async () => {
  // Takes the first adjustment in the suite's own records, which has the reason and notes expected
  // below.
  const stock = (await client.getStockAdjustmentsList(10, 0)).data?.content?.[0] as StockAdjustment;
  // The stock request fails, so load never fills the form and what it shows comes from the
  // design's start values.
  suite.failNext('GET v1/stock/warehouse-products', { status: 500, body: { message: 'Not now.' } });
  open('SaveStockAdjustment', { stock });
  await answer('Not now.');
  await tap(rightButton);
  await returnsTo('Home');
  // Just reason, notes and code are sent, which is what storedAdjustment puts into an update.
  expect(suite.sent('PUT v1/stock/stockAdjustments')[0]?.body).toEqual({ reason: 'PHYSICAL_INVENTORY_AUDIT', notes: 'Counted again', code: stock.code });
});

test('a scanned serial product moves with its serial to a row and rack', async () => {
  // Five serials of one piece each match the opening quantity of five.
  const advancedTrackingMetaData = ['K1', 'K2', 'K3', 'K4', 'K5'].map((serialBatchNumber) => ({ serialBatchNumber, batchSize: 1 }));
  const kettle = await stocked('Kettle', { advancedTracking: 'SERIAL', advancedTrackingMetaData });
  // The first serial scanned does not belong to the product and must be refused; the second one is
  // in stock.
  window.simulatedDevice = { scans: ['K9', 'K2'] };
  onTestFinished(() => void Reflect.deleteProperty(window, 'simulatedDevice'));
  open('SaveStockTransfer', { items: [kettle] });
  await isAt('SaveStockTransfer');
  // The scanned product sets the source, so just the destination is chosen here.
  await choose('stockDestination', 'Primary Warehouse');
  await type('textInputViewStockNotes', 'For the shop');
  // The first warehouse has rows, so saving without a place there is refused.
  await tap(rightButton);
  await answer('that the stock goes to');
  await tap('stockDestinationPlace');
  await choose('row', 'Row B');
  await choose('rack', 'Rack 1');
  // The place is chosen on a screen of its own, and going back must bring it to the form.
  await tap(back);

  await isAt('SaveStockTransfer');
  await tap('stockLine0Tracking');
  await screen.findByRole('alertdialog');
  await answer('does not hold this serial number');
  // The held serial is taken although the refused one was scanned before it.
  await screen.findByTestId('scannedDelete_K2');
  await tap(rightButton);
  await isAt('FulfillAdvancedTrackingScreen');
  await tap(rightButton);
  await isAt('SaveStockTransfer');
  // The quantity follows from the one serial selected and is not typed.
  expect(shown(quantity(0))).toBe('1');
  await tapAgain(rightButton);
  await returnsTo('Home');

  const sent = suite.sent('POST v1/stock/stockTransfers')[0]?.body as StockTransferRequest;
  // Row and rack were chosen but no bin, so the bin code is null. The source codes are null
  // because that warehouse has no rows.
  expect(sent.stockTransferItems[0]?.stockTransferWarehouseInventoryData).toEqual({
    srcWarehouseCode: 'WH-2',
    destWarehouseCode: 'WH-1',
    quantity: 1,
    advancedTrackingData: [{ qtyToTransfer: 1, sourceSerialBatchNumber: 'K2', destSerialBatchNumber: 'K2' }],
    advancedTrackingType: 'SERIAL',
    destBinCode: null,
    destRackCode: 'WH-1-RACK-1',
    destRowCode: 'WH-1-ROW-2',
    srcBinCode: null,
    srcRackCode: null,
    srcRowCode: null,
  });
  // One of the five has moved, so the total over both warehouses is unchanged.
  expect([await heldIn('WH-1', kettle), await heldIn('WH-2', kettle)]).toEqual([1, 4]);
});

test('an audit is booked on the warehouse that was chosen last, and removing a line takes that one', async () => {
  const kettle = await stocked('Kettle');
  const search = 'POST v1/products/inventories/warehouses/warehouse-products/search';
  // Holds the product answer of the warehouse the audit opens in, so that it arrives after another
  // warehouse was chosen.
  const { arrived, release } = suite.holdNext(search);
  open('InventoryAudit');
  await arrived;
  await choose('stockWarehouse', second);
  await chooseProduct(0, kettle);
  await comesToShow('stockLine0System', '5');
  // The late answer belongs to the former warehouse and must not replace the items or lines of the
  // chosen one.
  await act(async () => release());
  await type(quantity(0), '4.7');
  // 5 less 4.7 is slightly off 0.3 in floating point, so this also checks the rounding.
  expect(shown('stockLine0Variance')).toBe('0.3');

  // A blank line blocks saving until it is removed, and the removal must leave the kettle's line
  // in place.
  await tap('stockAddLine');
  await tap(rightButton);
  await answer('A line has no product');
  await tap('stockLine1Remove');
  await tapAgain(rightButton);
  await returnsTo('Home');

  // Counting 4.7 of 5 books 0.3 as leaving the stock, and 0.3 at a value of 10 gives the total of
  // 3. The date is matched by shape since it holds the moment of saving.
  expect(suite.sent('POST v1/stock/stockAdjustmentsAudit')[0]?.body).toEqual({
    adjustmentDate: expect.stringMatching(/T.*\.\d{3}Z$/),
    warehouseCode: 'WH-2',
    adjustmentType: 'STOCK_OUT',
    adjustmentReason: 'PHYSICAL_INVENTORY_AUDIT',
    totalValue: 3,
    stockAdjustmentItems: [
      {
        productVariantCode: kettle.productId,
        quantity: 0.3,
        perUnitValue: 10,
        productName: 'Kettle',
        actualSystemQty: 5,
        physicalQty: 4.7,
        adjustmentType: 'STOCK_OUT',
        adjustmentReason: 'PHYSICAL_INVENTORY_AUDIT',
        uomUnitPrice: 0,
        batchDetails: [],
        serialNumbers: [],
      },
    ],
  });
  // The stock held now equals the count.
  expect(await heldIn('WH-2', kettle)).toBe(4.7);
});

test('a count that stock has moved under is told, and booked against what is held by then', async () => {
  const kettle = await stocked('Kettle');
  open('InventoryAudit');
  await isAt('InventoryAudit');
  await choose('stockWarehouse', second);
  await chooseProduct(0, kettle);
  await comesToShow('stockLine0System', '5');
  await type(quantity(0), '4');
  const item = { productVariantCode: kettle.productId, productName: 'Kettle', quantity: 2 };
  const sale = { warehouseCode: 'WH-2', adjustmentType: 'STOCK_OUT', adjustmentReason: 'OTHER', stockAdjustmentItems: [item] };
  // Two are sold past the open form, so the 5 it shows are really 3.
  await client.createStockAdjustment(sale as StockAdjustmentRequest);

  await tap(rightButton);
  await answer(/has changed since you opened this form, .*: Kettle/);
  // The count typed by the user is kept, while system quantity and variance are renewed: 4 counted
  // against 3 held differ by 1.
  expect([shown('stockLine0System'), shown('stockLine0Variance'), shown(quantity(0))]).toEqual(['3', '1', '4']);
  // The first attempt just tells of the change; the user has to save again.
  expect(suite.sent('POST v1/stock/stockAdjustmentsAudit')).toEqual([]);
  await tapAgain(rightButton);
  await returnsTo('Home');
  const sent = suite.sent('POST v1/stock/stockAdjustmentsAudit')[0]?.body as InventoryAuditRequest;
  // More was counted than is held by now, so one piece comes in. Against the 5 shown at first, one
  // would have gone out.
  expect(sent.stockAdjustmentItems[0]).toMatchObject({ quantity: 1, actualSystemQty: 3, physicalQty: 4, adjustmentType: 'STOCK_IN' });
});

// The kettle is held in the second warehouse alone, so the quantity shown tells which warehouse
// was opened: 5 there, 0 in the primary one.
test.each([
  ['its own warehouse', {}, '5'],
  ['the primary one, if it names none', { inventory: null }, '0'],
])('the audit of a scanned product opens in %s', async (_, more, held) => {
  const kettle = await stocked('Kettle');
  // The override drops the inventory from the scanned product, not from the one on the server.
  open('InventoryAudit', { items: [{ ...kettle, ...more }] });
  await comesToShow('stockLine0System', held);
});

// Transfers and adjustments show 2, which is 5 less the 3 reserved. An audit counts what lies on
// the shelf, so it shows 5.
test.each([
  ['SaveStockTransfer', 'stockSource', '2', 0],
  ['SaveStockAdjustment', 'stockWarehouse', '2', 0],
  ['SaveStockAdjustment', 'stockWarehouse', '5', 1],
  ['InventoryAudit', 'stockWarehouse', '5', 0],
] as const)('with 3 of 5 reserved, %s (%s) shows %s that it can move or count after %d refusals to tell of them', async (route, warehouse, held, refusals) => {
  const kettle = await stocked('Kettle');
  // In the row with one refusal the reservations can't be read, and the form then shows the full 5
  // instead of failing.
  suite.failNext('GET v1/inventories/warehouses/warehouse-products', { status: 403 }, refusals);
  new Ledger(suite.records, Number(TokenManager.shared().getIdTokenDecoded().tenantId)).reserve(kettle.productId ?? '', 'WH-2', 3);
  open(route);
  await isAt(route);
  await choose(warehouse, second);
  // The destination is chosen before the product, and an adjustment needs a line added first.
  if (route === 'SaveStockTransfer') await choose('stockDestination', 'Primary Warehouse');
  if (route === 'SaveStockAdjustment') await tap('stockAddLine');
  await chooseProduct(0, kettle);
  await comesToShow('stockLine0System', held);
});

test('a transfer with one refused line books none', async () => {
  const kettle = await stocked('Kettle');
  const item = (count: number) => ({ productVariantCode: kettle.productId, productName: 'Kettle', quantity: count });
  // Either line would fit into the 5 held, but together they ask for 6.
  const body = { srcWarehouseCode: 'WH-2', destWarehouseCode: 'WH-1', stockTransferItems: [item(3), item(3)] } as StockTransferRequest;
  expect((await client.createStockTransfer(body)).error?.message).toMatch('does not hold enough');
  // Still 5, so the first line was not booked ahead of the refused second one.
  expect(await heldIn('WH-2', kettle)).toBe(5);
});
