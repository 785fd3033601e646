/*
 * Drives the inventory screens against a simulated service: a test opens a route, taps and types
 * as a user would, then checks what is stored, what was sent or what a callback received. Each
 * test starts signed in to 'india', and one signs in again as an auditor. Failures, held answers
 * and scans are arranged before the step that meets them, because they apply to what comes next.
 * Two short tests call the shipment functions directly, without a screen.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { productNamed } from '@/../suite/demo/products';
import { Ledger } from '@/../suite/engines/ledger';
import { StockRecords } from '@/../suite/engines/stockRecords';
import { warehouseIn } from '@/../suite/engines/warehouses';
import { answer, back, choice, comesToShow, goOffline, isAt, opener, returnsTo, rightButton, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { flyTo } from '@/../suite/timeZone';
import { openRoute } from '@/core/navigation/navigation';
import { TokenManager } from '@/core/session/TokenManager';
import { ProductApiClient } from '@/features/product/data/ProductApiClient';
import { device } from '@/platform/device';
import { links } from '@/platform/links';
import { ShipmentTrackingRepository } from './data/ShipmentTrackingRepository';
import { currentEntry, trackingRequest } from './data/shipments';
import { WarehouseRepository } from './data/WarehouseRepository';
import { stockFormScreens, warehouseScreens } from './routes';
import { StockManagementListPresenter } from './stockList/StockManagementListPresenter';

const { suite } = useSuite();
const open = await opener({ ...stockFormScreens, ...warehouseScreens });
const warehouses = new WarehouseRepository();
/**
 * Asks through the app's own repository and not the suite's records, so the checks see what the
 * service would answer. An unknown code gives undefined.
 */
const stored = async (code: string) => (await warehouses.getList()).data?.find((warehouse) => warehouse.code === code);

// Vitest takes a function that a hook resolves to as its cleanup, so the result of signing in is
// dropped here.
beforeEach(() => signIn(suite, 'india').then(() => {}));

function showCodes(...scans: string[]) {
  // Replaces the whole simulated device, so a later call in the same test discards the scans of
  // the earlier one.
  window.simulatedDevice = { scans };
  onTestFinished(() => {
    window.simulatedDevice = undefined;
  });
}

/**
 * Every product made here gets the same barcode, so two calls in one test make a scan of 4711 find
 * two products.
 */
const withBarcode = async (name: string, type: 'TRACKED' | 'NONTRACKED' = 'TRACKED') =>
  (await new ProductApiClient().createProduct({ name, type, barcode: '4711' })).data;

test('a date range is asked for on every page, and never passes for the whole list offline', async () => {
  // Months count from zero in a Date: 2 is March, which is why the request is expected to hold
  // 05-03-2024 and 09-03-2024.
  const range: [Date, Date] = [new Date(2024, 2, 5), new Date(2024, 2, 9)];
  open('StockManagementList', { moduleName: 'STOCK_ADJUSTMENT' });
  await screen.findAllByTestId(/^stockRow_/);
  // The first visit has read the list without a range while online. The ranged pages are read
  // after it, so they would be the ones to displace it.
  await tap(back);
  const presenter = new StockManagementListPresenter({});
  for (const page of [0, 1]) await presenter.getPage({ moduleName: 'STOCK_ADJUSTMENT', range, page, limit: 10 }, () => {});
  // The last request is the one for page 1, so this proves that the range is not confined to the
  // first page.
  expect(JSON.stringify(suite.sent('GET v1/stock/stockAdjustments/search').at(-1))).toMatch(/05-03-2024.*09-03-2024/);

  goOffline();
  act(() => openRoute('StockManagementList', { moduleName: 'STOCK_ADJUSTMENT' }));
  // With no connection the rows can only be those kept from the first visit, not the ranged pages
  // that were read later.
  expect(await screen.findAllByTestId(/^stockRow_/)).toHaveLength(10);
});

test('a record shows the day with which its date begins, in America too', async () => {
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  // Midnight in UTC is still 19:00 on 4 March five hours to the west, so a date converted to local
  // time would show 04-03-2024.
  for (const adjustment of new StockRecords(suite.records, tenantId).adjustments.rows) adjustment.adjustmentDate = '2024-03-05T00:00:00.000+0000';
  flyTo(-5);
  open('StockManagementList', { moduleName: 'STOCK_ADJUSTMENT' });
  const [row] = await screen.findAllByTestId(/^stockRow_/);
  expect(row?.textContent).toMatch(/^05-03-2024/);
});

test('a record without a date is shown with the others', async () => {
  // With status 200 this is no failure: it swaps the next answer for one whose record has nothing
  // but a code.
  suite.failNext('GET v1/stock/stockAdjustments/search', { status: 200, body: { content: [{ code: 'SA-9' }] } });
  open('StockManagementList', { moduleName: 'STOCK_ADJUSTMENT' });
  await screen.findByTestId('stockRow_SA-9');
});

test('an auditor reads a stored transfer, and can neither change it nor make one', async () => {
  await signIn(suite, 'auditor');
  open('StockManagementList', { moduleName: 'STOCK_TRANSFER' });
  const [row] = await screen.findAllByTestId(/^stockRow_/);
  // The right button of the list adds a record and that of the form saves it; an auditor must find
  // neither.
  expect(screen.queryByTestId(rightButton)).toBeNull();
  await tap(row?.dataset.testid ?? '');
  await isAt('SaveStockTransfer');
  expect(screen.queryByTestId(rightButton)).toBeNull();
});

test('a stored adjustment that was just edited cannot be opened as it had been', async () => {
  open('StockManagementList', { moduleName: 'STOCK_ADJUSTMENT' });
  const [row] = await screen.findAllByTestId(/^stockRow_/);
  const edited = row?.dataset.testid ?? '';
  await tap(edited);
  await isAt('SaveStockAdjustment');
  await type('textInputViewStockNotes', 'Counted a third time');
  // Holding the reload keeps open the moment between saving and the new list, in which the old row
  // could still be tapped.
  const list = suite.holdNext('GET v1/stock/stockAdjustments/search');
  await tapAgain(rightButton);
  await list.arrived;
  // The row has to go before the fresh list is there, since opening it now would show the old
  // notes.
  await waitFor(() => expect(screen.queryByTestId(edited)).toBeNull());
  list.release();
  await tapAgain(edited);
  await comesToShow('textInputViewStockNotes', 'Counted a third time');
});

test('the scanner reads on after a failure, a cancel and a "No", and gives way to the form', async () => {
  // Both share one barcode, so each scan of 4711 leads to a choice between them. The first keeps
  // no stock, the second does.
  const [service, second] = [await withBarcode('Repair', 'NONTRACKED'), await withBarcode('Mug')];
  showCodes('4711');
  // Only the next lookup fails. The scan after it succeeds, which shows that reading went on once
  // the alert was closed.
  suite.failNext('GET v1/products/in/barcode-generate', { status: 422, body: { message: 'Not now.' } });
  open('GlobalBarcodeScannerScreen');
  await answer('Not now.');
  showCodes('4711');
  await tap(`productChoice_${service?.id}`);
  await answer('No stock is kept of Repair.');
  showCodes('4711');
  await tap(`productChoice_${second?.id}`, choice('Cancel'));
  showCodes('none');
  await answer('No product has this barcode.', 'No');
  showCodes('4711');
  await tap(`productChoice_${second?.id}`, choice('Create Inventory audit'));
  await isAt('InventoryAudit');
  await tap(back);
  // Going back from the form skips the scanner, because the form took its place instead of opening
  // above it.
  await returnsTo('Home');
});

// The first row is a known code, whose product goes back to the page; the second is unknown, so
// the barcode itself goes back.
test.each([
  ['4711', choice('Create Stock transfer'), { type: 'STOCK_TRANSFER', data: { name: 'Kettle' } }],
  ['none', 'Yes', { type: 'PRODUCT', data: 'none' }],
])('a tablet answers the web page for the code %s', async (code, button, result) => {
  await withBarcode('Kettle');
  const tablet = vi.spyOn(device, 'tablet', 'get').mockReturnValue(true);
  onTestFinished(() => tablet.mockRestore());
  const onBarcodeRead = vi.fn();
  showCodes(code);
  open('GlobalBarcodeScannerScreen', { onBarcodeRead });
  await tap(button);
  await returnsTo('Home');
  // The outer list holds the calls and the inner one the arguments, so this also proves that the
  // page is answered exactly once.
  expect(onBarcodeRead.mock.calls).toMatchObject([[result]]);
});

test('a new warehouse is edited without a warning, and keeps its country and places', async () => {
  open('WarehouseListScreen');
  await isAt('WarehouseListScreen');
  await tap(rightButton);
  await isAt('WarehouseCreateScreen');
  await type('textInputViewcity', 'Kannur');
  // A name made of blanks counts as none and must be refused.
  await type('textInputViewWarehouseName', '  ');
  await tap(rightButton);
  await screen.findByText('Give the warehouse a name.');
  await type('textInputViewWarehouseName', 'Depot');
  await tap('Manage Row Rack Bin', 'levelTick_row', 'levelAdd_row');
  // The second A is refused as a duplicate. The tap on B's entry then takes B out again, which
  // leaves A as the only row to be stored.
  for (const name of ['A', 'B', 'A']) {
    await type('levelName_row', name);
    await tap('levelAdd_row');
  }
  await screen.findByText('The value already present.');
  await tap('levelEntry_row_B', 'levelsDone');
  await tapAgain(rightButton);
  await returnsTo('WarehouseListScreen');
  const created = await stored('WH-5');
  expect(created).toMatchObject({ location: { address: [{ city: 'Kannur', country: 'India' }] }, warehouseRowInfos: [{ name: 'A' }] });

  await tap('warehouseRow_WH-5', 'Edit');
  await isAt('WarehouseEditScreen');
  await tap(rightButton);
  await returnsTo('WarehouseListScreen');
  // Saving without a change rewrites the country from 'India' to 'IN' and must leave everything
  // else equal, without a warning on the way.
  expect(await stored('WH-5')).toEqual({ ...created, location: { address: [{ city: 'Kannur', country: 'IN' }] } });

  await tap('warehouseRow_WH-5', 'Edit');
  await isAt('WarehouseEditScreen');
  await type('textInputViewcity', 'Kollam');
  await tap(rightButton);
  await answer('will change', 'Cancel');
  // The one request is that of the unchanged save above; cancelling the warning must not send a
  // second.
  expect(suite.sent('PUT v1/inventories/warehouses/5')).toHaveLength(1);
});

test('a new row of a warehouse is there once, also after a lost answer', async () => {
  const names = async () => (await stored('WH-2'))?.warehouseRowInfos?.map(({ name }) => name);
  const before = await names();
  open('WarehouseListScreen');
  await tap('warehouseRow_WH-2', 'Edit');
  await isAt('WarehouseEditScreen');
  await tap('Manage Row Rack Bin');
  // The name is typed but not added with its button, so finishing the panel has to take it along.
  await type('levelName_row', 'Mine');
  await tap('levelsDone');
  // After a lost answer the form cannot know whether the row was stored. The second save repeats
  // the request, yet 'Mine' may appear only once.
  suite.failNext('PUT v1/inventories/warehouses/2', 'lost');
  await tapAgain(rightButton);
  await answer(/./);
  await tapAgain(rightButton);
  await returnsTo('WarehouseListScreen');
  expect(await names()).toEqual([...(before ?? []), 'Mine']);
});

test('a row at which goods lie leaves its warehouse only after a question', async () => {
  const tenantId = Number(TokenManager.shared().getSelectedTenant()?.id);
  const [full, empty] = ['WH-2-ROW-1', 'WH-2-ROW-2'];
  // Gives the warehouse exactly two known rows, and the ledger then puts four pieces into the
  // first, so just that one should raise the question.
  warehouseIn(suite.records, tenantId, 'WH-2').warehouseRowInfos = [full, empty].map((code) => ({ code, name: code }));
  const chips = String(productNamed(suite.records, tenantId, 'Banana Chips 200 g').productId);
  new Ledger(suite.records, tenantId).put(chips, { warehouseCode: 'WH-2', rowCode: full }, 4);
  const rows = async () => (await stored('WH-2'))?.warehouseRowInfos?.map(({ code }) => code);
  open('WarehouseListScreen');
  const remove = async (code: string) => {
    await tap('warehouseRow_WH-2', 'Edit');
    await isAt('WarehouseEditScreen');
    await tap('Manage Row Rack Bin', `levelEntry_row_${code}`, 'levelsDone');
    await tapAgain(rightButton);
  };
  await remove(empty);
  await returnsTo('WarehouseListScreen');
  await remove(full);
  // 'No' leaves the form open with the removal still pending, so the next tap on save asks again.
  await answer(`still goods in ${full}.`, 'No');
  expect(await rows()).toEqual([full]);
  await tapAgain(rightButton);
  await answer('still goods in', 'Yes');
  await returnsTo('WarehouseListScreen');
  expect(await rows()).toEqual([]);
});

test('a warehouse is activated, made primary, and then offers no edit', async () => {
  open('WarehouseListScreen');
  await tap('warehouseRow_WH-4', 'Activate');
  // The match is case-sensitive and tied to the end of the row, so a text ending in 'Inactive'
  // would not pass.
  await waitFor(() => expect(screen.getByTestId('warehouseRow_WH-4').textContent).toMatch(/Active$/));
  await tap('warehouseRow_WH-4', 'Primary');
  await waitFor(() => expect(screen.getByTestId('warehouseRow_WH-4').textContent).toMatch(/Primary$/));
  await tap('warehouseRow_WH-4');
  // Waits until the menu is open; before that, the missing 'Edit' would prove nothing.
  await screen.findByText('Activate');
  expect(screen.queryByText('Edit')).toBeNull();
});

test('an order keeps its tracking number, and events show oldest first', async () => {
  const orders = async () => (await new ShipmentTrackingRepository().getAllOrders('DIRECT_ORDER')).data ?? [];
  // Relies on the second order having no tracking entry in the suite's data; the same position is
  // read again after saving.
  const untracked = (await orders())[1]?.documentNumber;
  open('ShipmentOrderScreen', { shipmentType: 'DIRECT_ORDER' });
  await tap(`shipmentEdit_${untracked}`);
  await isAt('ShipmentTrackingActionScreen');
  // The blanks around the number must be gone from what is stored, as the expected 'EA1' shows.
  await type('Tracking number', ' EA1 ');
  await tap(rightButton);
  await screen.findByText('Choose the carrier.');
  await tap('carrierSelectTextAction', choice('USPS'));
  await tapAgain(rightButton);
  await screen.findByText('USPS: EA1');
  expect((await orders())[1]?.trackingDetailsDtos).toEqual([{ carrier: 'USPS', trackingId: 'EA1' }]);

  // Stands in for the platform, so the carrier's page is not opened and only its address is
  // checked.
  const opened = vi.spyOn(links, 'open').mockImplementation(() => {});
  onTestFinished(() => opened.mockRestore());
  await tap('Fedex: 771234509812', 'Show more');
  expect(screen.getAllByTestId('trackingEvent').map((row) => row.textContent?.match(/Picked|Arrived|On its way/)?.[0])).toEqual([
    'Picked',
    'Arrived',
    'On its way',
  ]);
  expect(opened).toHaveBeenCalledWith(expect.stringContaining('/outside/carrier?number=771234509812'));
});

test('an unknown carrier is asked nothing', () => {
  expect(trackingRequest({ carrier: 'DHL', trackingId: '1' })).toEqual({});
});

test('an order shows the tracking number that was added last', () => {
  expect(currentEntry(['1', '2', '3'].map((trackingId) => ({ trackingId })))).toEqual({ trackingId: '3' });
});

test('the search keeps the newest answer, and hands back the product', async () => {
  const onSelect = vi.fn();
  open('SearchStockProductScreen', { onSelect });
  const late = suite.holdNext('GET v1/stock/products/brief');
  await type('searchBar', 'cardamom');
  // The first request must be under way before the text changes, or the hold could catch the
  // search for honey instead.
  await waitFor(() => expect(suite.sent('GET v1/stock/products/brief')).toHaveLength(1));
  await type('searchBar', 'honey');
  await screen.findByText('Wild Honey 250 g');
  // The older answer arrives last. If it replaced the list, the honey would be gone before the
  // tap.
  late.release();
  await tapAgain('Wild Honey 250 g');
  await returnsTo('Home');
  expect(onSelect.mock.calls).toMatchObject([[{ name: 'Wild Honey 250 g' }]]);
});
