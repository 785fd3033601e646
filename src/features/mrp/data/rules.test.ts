/*
 * Checks the work order rules on plain objects: totals, reservations, free stock, tracking
 * numbers, dependencies between job cards and time units. Small builders fill in a few fields, and
 * casts cover the rest of the larger types. The tests for free stock and for scanned batches share
 * `batches`, so a changed figure there moves the expected results of both.
 */
import { expect, test } from 'vitest';
import { isCyclicDependency, isSingularCyclicDependency } from './dependencies';
import { getWOItemWithSubstituteQuantityDetails, getWOQuantityDetails } from './quantities';
import type { JobCard, Material, StockReservation, WorkOrder } from './records';
import { getReservedQtyObj, getUpdatedWorkOrderAdvanceTrackingObj, stockFor } from './reservations';
import { calculateTimeInMinutes, convertMinutesInFormat } from './time';
import { checkValidAdvTrackingReserveQty, getDefaultBatchData, getTrackingData } from './tracking';

const orderOf = (...workOrderItems: Material[]) => ({ workOrderItems }) as WorkOrder;
const from = (warehouseCode: string, quantity: number | string, number?: string) => ({
  warehouseCode,
  quantity,
  advancedTrackingData: number ? [{ serialBatchNumber: number, qtyToFulfil: quantity }] : [],
});
/**
 * The tracking entry carries no quantity of its own: what is held of a number is summed from
 * `reservedQuantity`.
 */
const held = (warehouseCode: string, reservedQuantity: number, number?: string): StockReservation => ({
  productCode: 'P',
  warehouseCode,
  reservedQuantity,
  advancedTrackingMetaDtos: number ? [{ serialBatchNumber: number }] : [],
});
const batches = [
  {
    code: 'A',
    name: 'Main',
    advancedTrackingMeta: [
      { serialBatchNumber: 'B1', batchSize: 10, reservedQuantity: 10, acquiredCost: 50, warehouseCode: 'A' },
      { serialBatchNumber: 'B2', batchSize: 10, reservedQuantity: 4, warehouseCode: 'A' },
    ],
  },
];

test('totals count substitutes and typed texts, and 0.1 and 0.2 make 0.3', () => {
  const item = {
    productCode: 'P',
    plannedQuantity: 0.3,
    warehouseInventoryData: [from('A', '0.1')],
    productSubstitutesDetails: [{ productCode: 'S', warehouseInventoryData: [from('A', 0.2)] }],
  };
  // Binary addition makes 0.30000000000000004 of 0.1 and 0.2, and toEqual compares numbers
  // exactly, so an unrounded sum would fail here.
  expect(getWOQuantityDetails(orderOf(item, { productCode: 'Q' }))).toEqual({ totalRequiredQuantity: 0.3, totalAllocatedQuantity: 0.3 });
  expect(getWOItemWithSubstituteQuantityDetails(item)).toEqual({ totalRequiredQuantity: 0.1, totalAllocatedQuantity: 0.1 });
});

// The last two columns are the quantity to reserve and the number of tracking entries. The first
// row leaves out what warehouse B holds, 10 - 4 = 6; the second would be -2 and stops at 0; the
// fourth adds two reservations of one batch, 2 + 3, which leaves nothing of 5.
test.each([
  ['NONE', [held('A', 4), held('B', 1)], from('A', 10), 6, 0],
  ['NONE', [held('A', 12)], from('A', 10), 0, 0],
  ['BATCH', [], from('A', 5, 'B1'), 5, 1],
  ['BATCH', [held('A', 2, 'B1'), held('A', 3, 'B1')], from('A', 5, 'B1'), 0, 0],
  ['BATCH', [held('A', 3, 'B1'), held('B', 2, 'B1')], from('A', 4, 'B1'), 1, 1],
])('only what is new is reserved: %s, case %#', (advancedTracking, earlier, allocation, quantity, entries) => {
  const { reservedQuantity, advancedTrackingMetaDtos } = getReservedQtyObj(earlier, allocation, { pid: 'P', advancedTracking });
  expect([reservedQuantity, advancedTrackingMetaDtos?.length]).toEqual([quantity, entries]);
});

test("a line's own reservations are free for it, and what another line has newly taken is not", () => {
  const first = { productCode: 'P', warehouseInventoryData: [from('A', 8, 'B1')], reservedQuantitiesData: [held('A', 6, 'B1')] };
  const second = { productCode: 'P', warehouseInventoryData: [from('A', 1, 'B2')] };
  const warehouses = [{ id: 1, code: 'A', name: 'Main', productAvailableQuantity: { P: 20 }, productReservedQuantity: { P: 14 } }];
  // `stockFor` has to get the very objects that stand in the order, or a line would be counted
  // against itself.
  const free = [first, second].map((line) => stockFor(orderOf(first, second), line, warehouses, batches));
  // Of 20, the first line sees 14 - 6 + 1 = 9 as held, and the second 14 + (8 - 6) = 16.
  expect(free.map(({ availableQuantity }) => availableQuantity)).toEqual([11, 4]);
  expect(free.map(({ advanceTrackingData }) => getTrackingData(advanceTrackingData, 'A').map(({ name }) => name))).toEqual([['B1', 'B2'], ['B2']]);
});

test('an allotment goes to one line of a product, in a new work order', () => {
  const order = orderOf({ productCode: 'P' }, { productCode: 'P' });
  const changed = getUpdatedWorkOrderAdvanceTrackingObj(order, 'P', { selectedItems: [from('A', 2)] }, 1);
  expect([order, changed].map(({ workOrderItems }) => workOrderItems?.map((item) => item.warehouseInventoryData?.length))).toEqual([
    [undefined, undefined],
    [undefined, 1],
  ]);
});

test('a scanned batch is found in any letter case, and may not go below what its own warehouse has reserved', () => {
  expect(getDefaultBatchData(true, batches, 'b1')).toMatchObject({ serialBatchNumber: 'B1', qtyToFulfil: 0, costPerUnit: 5, warehouseName: 'Main' });
  const material = { reservedQuantitiesData: [held('A', 3, 'B1'), held('B', 2, 'B1')] };
  // Exactly the 3 reserved in A are allowed. Were B's 2 added, 3 would fail as well.
  expect([3, 2].map((qtyToFulfil) => checkValidAdvTrackingReserveQty(material, [{ serialBatchNumber: 'B1', warehouseCode: 'A', qtyToFulfil }]))).toEqual([
    true,
    false,
  ]);
});

test('a cycle is found along the chain, and a ring that is there already ends the search', () => {
  const card = (id: string, waitsFor?: string) =>
    ({ id, jobCardCode: id, jobcardDependency: { jobcardDependencyList: waitsFor ? [waitsFor] : [] } }) as JobCard;
  const cut = card('cut');
  const cards = [cut, card('weld', 'cut'), card('paint', 'weld'), card('pack'), card('x', 'y'), card('y', 'x')];
  // Cut can't wait for weld or paint, as both lead back to it. The ring of x and y never reaches
  // cut, so a search that didn't notice cards it had already met would not end.
  expect(['weld', 'paint', 'pack', 'x'].map((oprId) => isCyclicDependency(cut, cards, { oprId }))).toEqual([true, true, false, false]);
  expect([cards, cards.slice(0, 3)].map((all) => isSingularCyclicDependency(cut, all))).toEqual([false, true]);
});

test('times are converted to minutes and back', () => {
  expect([calculateTimeInMinutes(2, 'hours'), calculateTimeInMinutes(90, 'seconds'), calculateTimeInMinutes(1, 'weeks')]).toEqual([120, 1.5, undefined]);
  expect([convertMinutesInFormat(2880, 'days'), convertMinutesInFormat(1, 'weeks')]).toEqual([2, 0]);
});
