/*
 * Checks the arithmetic of picking without a screen: how lines merge into one row, how a picked
 * total is spread over them and sets the statuses, and which typed or scanned input counts. The
 * builders give lines one product code by default, so a total for P reaches all the lines of a
 * list.
 */
import { expect, test } from 'vitest';
import type { PickList, PPSDocumentItem } from '../data/PickPackShip';
import { getListItems, hasSufficientQuantities, isPickedQuantityChanged, linesOf, updateData } from '../data/picking';
import { cleanPicked, getScannedItemData } from './pickRules';

const warehouse = { id: 1, code: 'W', name: 'Shop' };
const line = (documentCode: string, quantity: number, more?: Partial<PPSDocumentItem>): PPSDocumentItem => ({
  ...{ productCode: 'P', itemName: 'Tea', pickedQuantity: 0, availableQuantity: 9, warehouse },
  documentCode,
  quantity,
  ...more,
});
/**
 * Each line gets a document of its own, so two lines with the code D1 make two documents with that
 * code.
 */
const listOf = (...lines: PPSDocumentItem[]): PickList => ({
  id: 1,
  code: 'PL',
  ppsDocuments: lines.map((one) => ({ documentCode: one.documentCode, documentType: 'SALES_ORDER', ppsDocumentItems: [one] })),
});
const pick = (pickedQuantity: number, list: PickList) => updateData([{ productCode: 'P', pickedQuantity }], list);
const figures = (list: PickList) => [...linesOf(list).map(({ pickedQuantity }) => pickedQuantity), list.status];

test('a product has one row, which names each of its documents once, and adds up quantities that come as texts', () => {
  // The cast lets a text stand where the type wants a number. Plain `+` would join 5 and "3" to
  // "53" instead of reaching 5 + 3 + 1 = 9.
  const text = (quantity: number) => String(quantity) as never;
  expect(getListItems(listOf(line('D12', 5, { pickedQuantity: 2 }), line('D1', text(3), { pickedQuantity: text(1) }), line('D1', 1)))).toMatchObject([
    { documentCode: 'D12, D1', quantity: 9, pickedQuantity: 3 },
  ]);
});

test('a total fills the earliest document first, and empties it first', () => {
  const received = listOf(line('D1', 5), line('D2', 3));
  const six = pick(6, received);
  expect(figures(six)).toEqual([5, 1, 'PICKING_IN_PROGRESS']);
  expect(six.ppsDocuments?.map(({ status }) => status)).toEqual(['PICKED', 'PICKING_IN_PROGRESS']);
  // Going from 6 to 2 takes 4 away, all from the first line: 5 - 4 = 1, and the second keeps its
  // 1. Filling afresh would give 2 and 0.
  expect(figures(pick(2, six))).toEqual([1, 1, 'PICKING_IN_PROGRESS']);
  expect(figures(pick(0, six))).toEqual([0, 0, 'READY_TO_PICK']);
  // Only quantities count as a change: the emptied list has gained a status that `received` lacks,
  // yet equals it here.
  expect([six, pick(0, six)].map((list) => isPickedQuantityChanged(received, list))).toEqual([true, false]);
  // In floating point 0.3 - 0.1 falls just short of 0.2, so an unrounded remainder would fail this
  // exact comparison.
  expect(figures(pick(0.3, listOf(line('D1', 0.1), line('D2', 0.2))))).toEqual([0.1, 0.2, 'PICKED']);
});

test('lines name their warehouse, but keep the numbers and places that were chosen', () => {
  // A bin alone or a serial alone is enough to count as chosen.
  const chosen = [[{ binCode: 'B1' }], [{ advancedTrackingData: [{ serialBatchNumber: 'S1' }] }]];
  const lines = linesOf(pick(1, listOf(line('D1', 5), ...chosen.map((warehouseInventoryPPSData) => line('D2', 1, { warehouseInventoryPPSData })))));
  const [fresh, ...kept] = lines.map(({ warehouseInventoryPPSData }) => warehouseInventoryPPSData);
  expect(fresh).toMatchObject([
    { id: 1, warehouseCode: 'W', quantity: 5, binCode: null, advancedTrackingData: [{ warehouseName: 'Shop', serialBatchNumber: null }] },
  ]);
  expect(kept).toEqual(chosen);
});

test.each([
  [12, { P: 2 }, true],
  [10, { P: 2 }, false],
  [12, {}, false],
])('two lines of 5 with %d held and %j reserved', (held, productReservedQuantity, enough) => {
  // Both lines draw on the same stock and need 10 together: 12 - 2 is enough, 10 - 2 is not. A
  // product without a reserved figure fails, even with 12 held.
  const stock = { ...warehouse, productAvailableQuantity: { P: held }, productReservedQuantity };
  expect(hasSufficientQuantities(listOf(line('D1', 5), line('D1', 5)), stock)).toBe(enough);
});

test.each([
  ['', '0'],
  ['.', '0'],
  ['05', '5'],
  ['.5', '5'],
  ['2,5', '25'],
  ['2.', '2.'],
  ['1.0', '1.0'],
  ['1.005', '1.01'],
  ['2.346', '2.346'],
  ['1.2.', undefined],
  ['1a', undefined],
])('typing "%s" under a cap of 2.346 leaves %s', (typed, text) => {
  expect(cleanPicked(typed, 2.346)).toBe(text);
});

test('a scan adds nothing beyond the stock', () => {
  expect(getScannedItemData('1', [line('D1', 5, { barcode: '1', availableQuantity: 3, pickedQuantity: 3 })])?.pickedQuantity).toBe(3);
});
