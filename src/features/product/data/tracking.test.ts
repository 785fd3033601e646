/*
 * Checks the arithmetic and the list comparisons behind serial and batch tracking. Two small
 * builders make entries that hold only the field under test, either a quantity taken or a number.
 * The cases mix numbers, texts and missing values, because the functions accept all of these.
 */
import { expect, test } from 'vitest';
import * as tracking from './tracking';

const taking = (...quantities: (number | string | undefined)[]) => quantities.map((qtyToFulfil) => ({ qtyToFulfil }));
const numbered = (...numbers: string[]) => numbers.map((serialBatchNumber) => ({ serialBatchNumber }));

test('quantities are summed as they were typed, without stray digits', () => {
  expect(tracking.calculateAssignedQty(taking(2, undefined, '3'))).toBe(5);
  expect(tracking.calculateToAssignQty('12 (pcs)', taking(4))).toBe(8);
  // In floating point 0.1 + 0.2 comes to slightly more than 0.3, so without rounding this would be
  // a tiny negative number.
  expect(tracking.calculateToAssignQty(0.3, taking(0.1, 0.2))).toBe(0);
  // The sizes give 10 + 7 = 17, and the 4 taken leave 13; a missing `qtyToFulfil` counts as zero.
  expect(tracking.calculateTotalQtyInBatch([{ batchSize: 10, qtyToFulfil: 4 }, { batchSize: '7' }])).toBe(13);
});

// The receipt's fulfilled quantity of 0 falls through to its 5 received units, so the 5 assigned
// fit exactly.
test.each([
  ['no entries', { fulfilledQuantity: 2 }, false, true],
  ['nothing assigned', { fulfilledQuantity: 2, advancedTrackingMetaData: taking(0) }, false, true],
  ['all assigned', { fulfilledQuantity: 0.3, advancedTrackingMetaData: taking(0.1, 0.2) }, true, true],
  ['too much assigned', { fulfilledQuantity: 2, advancedTrackingMetaData: taking(3) }, false, false],
  ['a receipt', { fulfilledQuantity: 0, receiptQuantity: 5, advancedTrackingMetaData: taking(5) }, true, true],
])('a line with %s', (_, line, complete, withinQuantity) => {
  expect([tracking.isValidAdvancedTracking(line), tracking.isValidAdvancedTrackingQty(line)]).toEqual([complete, withinQuantity]);
});

test('repeated numbers and the differences of a count are found', () => {
  const counted = { serialNumbers: numbered('S1', 'S2'), actualSerialBatchData: numbered('S2', 'S3') };
  // The first 'A' isn't a repetition; those at places 2 and 3 are.
  expect(tracking.findDuplicates(['A', 'B', 'A', 'A'])).toEqual(['A', 'A']);
  expect(tracking.getSerialDiffData({ ...counted, advancedTracking: 'SERIAL' })).toEqual(['S1', 'S3']);
  expect(tracking.getSerialDiffData({ ...counted, advancedTracking: 'BATCH' })).toEqual([]);
});

test('only batches are sent with their dates', () => {
  const entry = tracking.buildSerialBatchItem('BATCH', 'B1', 'WH', 3, undefined, '01-02-2027', 9);
  expect(tracking.prepareCreatingData('SERIAL', [entry])).toEqual([{ batchSize: 3, serialBatchNumber: 'B1' }]);
  expect(tracking.prepareCreatingData('BATCH', [entry])).toEqual([{ batchSize: 3, serialBatchNumber: 'B1', manufacturingDate: '', expiryDate: '01-02-2027' }]);
});
