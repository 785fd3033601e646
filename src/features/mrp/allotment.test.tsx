/*
 * Drives the allotment screens through the DOM against a simulated server, and judges a save by
 * what the stored work order then holds. Many tests open the scanner, skip to the list of
 * materials, press a row's controls and save. `colleagueAllots`, `failNext` and `goOffline` step
 * in before the save, where the screen must merge, refuse or retry. Reservations are compared as
 * one list for each line of the work order, in its order.
 */
import '@/component/dragged/dragged';
import { fireEvent, screen, waitFor, within } from '@testing-library/react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { TokenManager } from '@/core/session/TokenManager';
import type { WarehouseStock } from '@/features/product/data/Warehouse';
import { Ledger } from '../../../suite/engines/ledger';
import { Manufacturing, type WorkOrder as StoredWorkOrder } from '../../../suite/engines/manufacturing';
import { productsOf } from '../../../suite/engines/products';
import { answer, choice, goOffline, isAt, opener, returnsTo, rightButton, shown, tap, tapAgain, type } from '../../../suite/steps';
import { signIn, useSuite } from '../../../suite/testing';
import { sumOf } from './data/quantities';
import type { WorkOrder, WorkOrderItem } from './data/records';
import { allotmentScreens } from './routes';

const { suite } = useSuite();
const open = await opener(allotmentScreens);

/** Two bicycles, of which one has its frame, motor, grease and bolts reserved. */
const plant = () => new Manufacturing(suite.records, Number(TokenManager.shared().getIdTokenDecoded().tenantId));
/**
 * Reads the current record at each call and clones it, so that a screen or test which alters its
 * copy can't alter the stored one.
 */
function stored() {
  return structuredClone(plant().workOrders.rows.find(({ documentSequenceCode }) => documentSequenceCode === 'WO-1011')) as unknown as WorkOrder;
}
/**
 * The plant starts at [[1], [1], [1], [4], []], the last line being the saddle with nothing
 * reserved. A new reservation shows as an entry of its own, not as a higher number.
 */
const reserved = () => stored().workOrderItems?.map((item) => item.reservedQuantitiesData?.map(({ reservedQuantity }) => reservedQuantity));
/**
 * The last match in the document wins, so a row that is drawn later is preferred to one of the
 * same name before it.
 */
const row = (name: string) => within(screen.getAllByTestId(/^(material|substitute)_/).findLast((found) => found.textContent?.includes(name)) as HTMLElement);
/**
 * Looks the row up again for each click, as the click before may have drawn it anew.
 */
const press = (name: string, ...controls: string[]) => controls.map((control) => fireEvent.click(row(name).getByTestId(control)));
const allotted = (name: string) => row(name).getByTestId('allotted').textContent;

/**
 * Signs in before anything else, since `stored` takes the tenant from the token. The returned mock
 * counts the completed saves.
 */
async function openScanner() {
  await signIn(suite, 'unitedStates');
  const onSave = vi.fn();
  open('MaterialAllotmentScannerScreen', { data: stored(), onSave });
  await isAt('MaterialAllotmentScannerScreen');
  return onSave;
}

async function openMaterials() {
  const onSave = await openScanner();
  await tap('Skip');
  await isAt('MaterialAllotmentsScreen');
  return onSave;
}

test('a partly reserved work order reserves only what is new, and an offline save keeps it', async () => {
  const onSave = await openMaterials();
  // One frame of 2 is reserved already. The presses must end at 2, and the save must then add only
  // 1, which gives [1, 1].
  press('Frame', 'minus-circle', 'plus-circle', 'plus-circle');
  expect(allotted('Frame')).toBe('2 / 2');

  press('Hub Motor', 'barcode-scan');
  await isAt('WOAdvanceTrackingScreen');
  // The one motor listed so far is reserved, so its row must offer no button to remove it.
  expect(screen.queryByTestId('cancel')).toBeNull();
  // MOT-2013 is refused as a duplicate and the sheet stays open, which is why the next number can
  // be tapped without opening it again.
  await tap('allocationAdd', 'numberSelectTextAction', choice('MOT-2013'));
  await answer(/allocated already/);
  await tap(choice('MOT-2020'), rightButton);
  await returnsTo('MaterialAllotmentsScreen');

  // The connection is cut between the choice and the save. The allotment must still show 2 / 2
  // after the failure, and the retry must reserve once: one call of `onSave` and one new entry for
  // the frame and the motor each.
  const goOnline = goOffline();
  await tap(rightButton);
  await answer(/will be reserved/);
  await screen.findByText(/try again/i, { selector: '[role=button] *' });
  expect(allotted('Hub Motor')).toBe('2 / 2');
  goOnline();
  await tap(screen.getByText(/try again/i, { selector: '[role=button] *' }).textContent ?? '');
  await returnsTo('Home');
  expect(onSave).toHaveBeenCalledOnce();
  expect(reserved()).toEqual([[1, 1], [1, 1], [1], [4], []]);
});

/** Another planner, who allots this many of an untracked material in all. */
function colleagueAllots(position: number, quantity: number) {
  const workOrder = stored();
  const workOrderItems = workOrder.workOrderItems?.map((item, index) => {
    // The other lines send no reservations and still have theirs in the expected results, so a
    // save adds to what is held.
    if (index !== position) return { ...item, reservedQuantitiesData: [] };
    const { productCode, reservedQuantitiesData, sourceWarehouseCode: warehouseCode } = item;
    // Only the difference is new: for the frame, 2 in all with 1 held makes 1. For the saddle
    // nothing is held, so 2 stays 2.
    const reservedQuantity = quantity - sumOf(reservedQuantitiesData, (held) => held.reservedQuantity);
    return { ...item, warehouseInventoryData: [{ warehouseCode, quantity }], reservedQuantitiesData: [{ productCode, warehouseCode, reservedQuantity }] };
  });
  plant().saveWorkOrder(workOrder.id, { ...workOrder, workOrderItems } as unknown as StoredWorkOrder);
}

// The user allots 1 saddle in each case. A colleague's second frame ends up beside it. A
// colleague's 1 saddle equals the user's, so nothing remains to be sent and the save counts as
// done. A colleague's 2 saddles differ from the user's 1, so the save is refused, the message
// names the material and the 2 stay.
test.each<[string, [position: number, quantity: number], RegExp | undefined, unknown[]]>([
  ['another material is kept', [0, 2], undefined, [[1, 1], [1], [1], [4], [1]]],
  ['the same, as after a lost answer, is not reserved twice', [4, 1], undefined, [[1], [1], [1], [4], [1]]],
  ['the same material otherwise is told, and stays', [4, 2], /changed the allocation of: Touring Saddle/, [[1], [1], [1], [4], [2]]],
])('what a colleague has allotted meanwhile: %s', async (_, [position, quantity], told, held) => {
  const onSave = await openMaterials();
  press('Touring Saddle', 'plus-circle');
  colleagueAllots(position, quantity);
  await tap(rightButton);
  await answer(/will be reserved/);
  if (told) {
    await answer(told);
    expect(allotted('Touring Saddle')).toBe('2 / 2');
    // The row now holds the colleague's 2 saddles, so this second save has nothing new and just
    // closes. That is why `onSave` is expected 0 times here.
    await tapAgain(rightButton);
  }
  await returnsTo('Home');
  expect(onSave).toHaveBeenCalledTimes(told ? 0 : 1);
  expect(reserved()).toEqual(held);
});

test.each([
  ['the search doesn’t know its number, but the first page has it', { status: 200, body: { content: [] } }, 1, [[1, 1], [1], [1], [4], [1]]],
  ['nothing tells of it', { status: 403, body: { message: 'Not for you.' } }, 2, [[1], [1], [1], [4], [1]]],
])('a work order is saved also where %s', async (_, answered, times, held) => {
  const onSave = await openMaterials();
  press('Touring Saddle', 'plus-circle');
  // Only where the work order can still be found is there a colleague's frame to keep: 1 held and
  // 1 added give [1, 1] beside the user's saddle.
  if (times === 1) colleagueAllots(0, 2);
  suite.failNext('GET v1/mrp/workorder/search', answered, times);
  await tap(rightButton);
  await answer(/will be reserved/);
  await returnsTo('Home');
  expect(onSave).toHaveBeenCalledOnce();
  expect(reserved()).toEqual(held);
});

test('after a refusal the stock shows as it is now', async () => {
  await openMaterials();
  press('Touring Saddle', 'plus-circle', 'plus-circle');
  const saddles = stored().workOrderItems?.[4];
  const [productCode, warehouseCode] = [String(saddles?.productCode), String(saddles?.sourceWarehouseCode)];
  const ledger = new Ledger(suite.records, Number(TokenManager.shared().getIdTokenDecoded().tenantId));
  // Leaves 1 free while the user has allotted 2, so the save is refused. The row must then load
  // its stock again to show 1, and still keep the user's 2.
  ledger.take(productCode, { warehouseCode }, ledger.free(productCode, warehouseCode) - 1);
  await tap(rightButton);
  await answer(/will be reserved/);
  await answer(/not enough free stock/);
  await waitFor(() => row('Touring Saddle').getByText(/: 1$/));
  expect(allotted('Touring Saddle')).toBe('2 / 2');
});

test('a warehouse keeps what is reserved in it, and a save with nothing new just closes', async () => {
  const onSave = await openMaterials();
  await tap('Choose warehouses');
  await isAt('WOMultipleWarehouseMaterialScreen');
  // A quantity over the limit doesn't stay in the field: after 9 it shows 4.
  await type('textInputViewQuantity', '9');
  expect(shown('textInputViewQuantity')).toBe('4');
  // 3 is accepted while typing, but 4 are reserved already, so it is Done that refuses and the
  // screen stays open.
  await type('textInputViewQuantity', '3');
  await tap(rightButton);
  await answer(/less than the previous quantity/);
  await type('textInputViewQuantity', '4');
  await tapAgain(rightButton);
  await returnsTo('MaterialAllotmentsScreen');
  // With 4 reserved and 4 allotted nothing is left to send, so the screen closes without calling
  // `onSave`.
  await tap(rightButton);
  await returnsTo('Home');
  expect(onSave).not.toHaveBeenCalled();
});

test('substitutes and the material share the plan', async () => {
  await openMaterials();
  press('Touring Saddle', 'plus-circle');
  await tap('Substitutes (0)');
  await isAt('SubstituteMaterialScreen');
  // Of 2 planned saddles the material has taken 1, which leaves 1 for the substitutes. The second
  // press must change nothing.
  press('Gel Saddle', 'plus-circle', 'plus-circle');
  expect(allotted('Gel Saddle')).toBe('1 / 1');
  await tap(rightButton);
  await returnsTo('MaterialAllotmentsScreen');
  // The plan is used up by now, and one more press must not take the line beyond 2.
  press('Touring Saddle', 'plus-circle');
  expect(allotted('Touring Saddle')).toBe('2 / 2');
});

test('what a substitute has been allotted can be corrected, up to what the other substitutes leave', async () => {
  await signIn(suite, 'unitedStates');
  const products = productsOf(suite.records, Number(TokenManager.shared().getIdTokenDecoded().tenantId)).rows;
  const substitute = (name: string, quantity: number) => {
    const { productId: productCode = '', documentSequenceCode = '' } = products.find((product) => product.name === name) ?? {};
    const warehouseInventoryData = [{ warehouseCode: 'WH-2', warehouseName: 'Depot', quantity }];
    return { productCode, documentSequenceCode, warehouseInventoryData, reservedQuantitiesData: [] };
  };
  const productSubstitutesDetails = [substitute('Gel Saddle', 7), substitute('Touring Saddle', 1)];
  const item = { productCode: 'P-1', plannedQuantity: 10, productSubstitutesDetails } as unknown as WorkOrderItem;
  // 20 in each warehouse is more than the plan of 10, so the limits met below come from the plan
  // and not from the stock.
  const productAvailableQuantity = Object.fromEntries(products.map(({ productId }) => [productId, 20]));
  const warehouse = (id: number, code: string, name: string) => ({ id, code, name, active: true, productAvailableQuantity }) as unknown as WarehouseStock;
  open('SubstituteMaterialScreen', {
    data: {
      workOrder: { ...stored(), workOrderItems: [item] },
      item,
      quantityDetails: { totalRequiredQuantity: 10, totalAllocatedQuantity: 8 },
      productData: { pid: 'P-1', bomProductSubstitutesDetails: productSubstitutesDetails.map(({ productCode: productId }) => ({ productId })) },
      warehouseProducts: [warehouse(1, 'WH-1', 'Main'), warehouse(2, 'WH-2', 'Depot')],
    },
    onDone() {},
  });
  await screen.findByText('Gel Saddle');
  fireEvent.click(row('Gel Saddle').getByText('Choose warehouses'));
  await isAt('WOMultipleWarehouseMaterialScreen');
  // The plan of 10 less the 1 of Touring Saddle leaves 9 for Gel Saddle. So 10 is not taken and
  // the field stays at 7, while 5 is, and the row ends at 5 / 10.
  expect(shown('requiredSelectTextValueText')).toBe('9');
  await type('textInputViewQuantity', '10');
  expect(shown('textInputViewQuantity')).toBe('7');
  await type('textInputViewQuantity', '5');
  await tap(rightButton);
  await returnsTo('SubstituteMaterialScreen');
  expect(allotted('Gel Saddle')).toBe('5 / 10');
});

test('quantities are written with the point of the organisation', async () => {
  await signIn(suite, 'unitedStates');
  TokenManager.shared().setSelectedTenant({ ...TokenManager.shared().getSelectedTenant(), numberFormat: 'es' });
  const warehouseInventoryData = [{ warehouseCode: 'WH-1', warehouseName: 'Main', quantity: 2.125 }];
  const workOrderItem = { productCode: 'P-1', plannedQuantity: 11.875, warehouseInventoryData } as unknown as WorkOrderItem;
  const availableWarehouses = [{ wid: 1, code: 'WH-1', name: 'Main', availableQuantity: 20.375, primary: true }];
  open('WOMultipleWarehouseMaterialScreen', { workOrderItem, availableWarehouses });
  await isAt('WOMultipleWarehouseMaterialScreen');
  // Each value has a 5 as its third decimal, which must round up: 11.875 becomes 11,88. All are
  // whole eighths and thus exact in binary, so no hidden fraction decides the rounding.
  expect(['required', 'allocated', 'available'].map((fact) => shown(`${fact}SelectTextValueText`))).toEqual(['11,88', '2,13', '20,38']);
});

test.each([
  ['after an unknown code', /none/],
  ['where the server refuses the numbers of another material', /advanced-track/],
])('a material is scanned %s', async (_, refused) => {
  suite.failNext(refused, { status: 403, body: { message: 'Not for you.' } }, 9);
  // The first code belongs to no material, and its message must be answered before the second one
  // brings up the sheet.
  window.simulatedDevice = { scans: ['nothing', '0860943001013'] };
  // Runs after a failed test too, so the simulated device can't leak into the tests that follow.
  onTestFinished(() => {
    window.simulatedDevice = undefined;
  });
  await openScanner();
  await screen.findByRole('alertdialog');
  await answer(/has this barcode/);
  await waitFor(() => expect(shown('materialSheetTotal')).toBe('8 / 16'));
});

test('a work order is not called deleted when the server misses what it names', async () => {
  await openMaterials();
  press('Touring Saddle', 'plus-circle');
  // The 404 is about a warehouse, while the work order itself was read just before the save. The
  // user must therefore see the server's own text.
  suite.failNext(/^PUT .*workorder/, { status: 404, body: { message: 'Warehouse WH-7 was not found.' } });
  await tap(rightButton);
  await answer(/will be reserved/);
  await answer('WH-7');
});
