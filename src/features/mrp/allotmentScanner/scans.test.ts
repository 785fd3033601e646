/*
 * Runs sequences of scanned codes through outcomeOf, against a small fixed stock, and checks what
 * each code leads to. The helper scan feeds each accepted piece back into the work order, so a
 * later code meets the lines as the earlier ones left them, and the order of the codes matters. A
 * separate test drives Allocation directly for the limits of a batch.
 */
import { expect, test } from 'vitest';
import { strings } from '@/core/localisation/strings';
import { Allocation } from '../allocation/Allocation';
import type { Material, StockData, WorkOrder } from '../data/records';
import { getUpdatedWorkOrderAdvanceTrackingObj } from '../data/reservations';
import { outcomeOf, prepared } from './scans';

/**
 * One warehouse, A, with a serial or batch for each key: { B1: 4 } gives batch B1 with 4 pieces.
 */
const numbers = (sizes: Record<string, number>) => [
  {
    code: 'A',
    name: 'Main',
    advancedTrackingMeta: Object.entries(sizes).map(([serialBatchNumber, batchSize]) => ({ serialBatchNumber, batchSize, warehouseCode: 'A' })),
  },
];
/**
 * The cases below depend on these amounts: A has 3 pieces each of bolt and motor, nut lies only in
 * B, and gone is a known product without stock.
 */
const stock: StockData = {
  warehouseProducts: [
    { id: 1, code: 'A', name: 'Main', productAvailableQuantity: { bolt: 3, motor: 3 } },
    { id: 2, code: 'B', name: 'Annex', productAvailableQuantity: { nut: 9 } },
  ],
  productShortInfo: [...['bolt', 'nut', 'gone'].map((pid) => ({ pid, advancedTracking: 'NONE' })), { pid: 'motor', advancedTracking: 'SERIAL' }],
  advanceTrackingData: [{ productCode: 'motor', data: numbers({ S1: 1, S2: 1, S3: 1 }) }],
};
const line = (productCode: string, plannedQuantity: number, more?: Partial<Material>) => ({ productCode, plannedQuantity, sourceWarehouseCode: 'A', ...more });
const substituted = (quantity: number) => ({ productSubstitutesDetails: [{ productCode: 'other', warehouseInventoryData: [{ quantity }] }] });

/** For each code: the line that took a piece, that a screen opens, or the refusal. */
function scan(workOrderItems: Material[], codes: string[]) {
  let order = prepared({ workOrderItems } as WorkOrder, stock.warehouseProducts);
  // The first line names the product for all codes, so the lines of one case must share it.
  const productCode = workOrderItems[0]?.productCode ?? '';
  return codes.map((code) => {
    const outcome = outcomeOf(order, stock, productCode, code);
    if ('refusal' in outcome) return outcome.refusal;
    if (!outcome.selectedItems) return 'opens';
    order = getUpdatedWorkOrderAdvanceTrackingObj(order, productCode, outcome, outcome.position);
    return outcome.position;
  });
}

const noStock = expect.stringMatching(/No more of this product/);
const duplicate = expect.stringMatching(/allocated already/);

// In the first case three pieces use up the 3 in stock, although the plan still has room for 10 -
// 5 - 3 = 2. In the second, 1 from a substitute and 1 scanned fill the plan of 2, so the refusal
// names that number.
test.each([
  ['substitutes count towards the plan, not the stock', [line('bolt', 10, substituted(5))], ['', '', '', ''], [0, 0, 0, noStock]],
  ['the plan ends it', [line('bolt', 2, substituted(1))], ['', ''], [0, expect.stringMatching(/\(2\)/)]],
  ['two lines share the stock', [line('bolt', 1), line('bolt', 5)], ['', '', '', ''], [0, 1, 1, noStock]],
  ['stock in another warehouse needs a choice', [line('nut', 2)], [''], ['opens']],
  ['no stock at all', [line('gone', 2, { sourceWarehouseCode: null })], [''], [noStock]],
  [
    'a serial counts once, on whichever line',
    [line('motor', 1), line('motor', 2)],
    ['s1', 'S1', 'S2', 'S2', 'its barcode'],
    [0, duplicate, 1, duplicate, 'opens'],
  ],
])('%s', (_, lines, codes, outcomes) => expect(scan(lines, codes)).toEqual(outcomes));

test('a scanned batch takes no more than it has, and another batch empties a quantity that it cannot give', () => {
  const allocation = new Allocation('batch', { workOrderItem: line('grease', 6), advanceTrackingData: numbers({ B1: 4, B2: 2 }), barcode: 'b1' });
  const row = () => allocation.state.get().rows[0] ?? expect.fail('There is no row.');
  allocation.type(row(), '4');
  // B1 holds 4, so typing 5 must leave the 4 in place.
  allocation.type(row(), '5');
  expect(row()).toMatchObject({ serialBatchNumber: 'B1', qtyToFulfil: '4' });
  // B2 holds 2 and can't give the 4 typed before: the quantity becomes 0, and adding then reports
  // an empty field.
  allocation.chooseNumber(row(), allocation.numbersFor(row())[1] ?? expect.fail('There is no second batch.'));
  expect(allocation.result().selectedItems).toMatchObject([{ quantity: 0, advancedTrackingData: [{ serialBatchNumber: 'B2' }] }]);
  allocation.add();
  expect(allocation.fault()).toBe(strings('msg_empty_fields'));
});
