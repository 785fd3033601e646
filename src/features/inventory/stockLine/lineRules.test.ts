/*
 * Checks the line rules on plain objects, without a screen or a repository. Small builders make
 * lines of a product with 5 in stock, and each case overrides just what it is about. The cases
 * centre on the limits: decimal quantities, an empty count against a typed 0, serials exchanged
 * one for another, and stock that moves during an audit.
 */
import { expect, test } from 'vitest';
import type { WarehouseProduct } from '../data/StockProductEntry';
import { emptyValues, overStock } from '../stockForm/stockValues';
import { type LinePatch, lineFault, mayCount, newLine, offersTracking, recounted, turnedTo, withProduct, withScanned } from './lineRules';

test('all that a warehouse holds can leave it: 6 planks of 4.8 m', () => {
  const warehouse = { id: 1, code: 'W', name: 'Yard', productAvailableQuantity: { P: 6 * 4.8 } };
  // In floating point 6 * 4.8 gives 28.799999999999997, so a typed 28.8 would be refused if the
  // held quantity reached the line unrounded. Should no line come back, the spare one has 0
  // available and the test fails.
  const [held] = overStock({ ...emptyValues(), warehouse, lines: [newLine({ pid: 'P' })] }, [warehouse]).lines ?? [];
  expect(mayCount(held ?? newLine(), '28.8', 'STOCK_ADJUSTMENT')).toBe(true);
});

// A price equal to the given one was not typed by hand and goes with its product; 75 differs from
// the given 80 and stays.
test.each([
  ['80', ''],
  ['75', '75'],
])('of a scanned price of 80, %s in the field is "%s" after another product was chosen', (perUnitValue, kept) => {
  const paint = { pid: 'Q', id: 'Q', name: 'Paint', title: 'Paint', availableQuantity: 2, unitPrice: 250 } as WarehouseProduct;
  const changed = withProduct(newLine({ unitPrice: 80, perUnitValue, givenPrice: '80' }), paint, 'STOCK_ADJUSTMENT');
  expect(changed).toMatchObject({ unitPrice: 250, perUnitValue: kept });
});

/**
 * One serial per character: "AB" makes the two serials A and B.
 */
const serials = (numbers: string) => [...numbers].map((serialBatchNumber) => ({ serialBatchNumber, batchSize: 1, qtyToFulfil: 1 }));
const batches = (...quantities: string[]) => quantities.map((qtyToFulfil) => ({ serialBatchNumber: 'B', batchSize: 9, qtyToFulfil }));
const line = (given: LinePatch) => newLine({ pid: 'P', name: 'Tea', availableQuantity: 5, ...given });
/**
 * The record holds the serials A, B and C; the argument names those that were found.
 */
const counted = (numbers: string): LinePatch => ({
  advancedTracking: 'SERIAL',
  availableQuantity: 3,
  physicalCount: String(numbers.length),
  serialNumbers: serials(numbers),
  actualSerialBatchData: serials('ABC'),
});

// Against 5 in stock a count of 4.7 leaves 0.3, which batches of 0.1 and 0.2 must meet although
// their plain sum is 0.30000000000000004. A count of 3 leaves 2, so batches of 3 fail. With X for
// C the count still equals the 3 in stock, yet the serials differ, and that must not pass.
test.each<[string, LinePatch, boolean]>([
  ['a typed 0', { physicalCount: '0' }, true],
  ['no count', {}, false],
  ['batches that make up the difference', { advancedTracking: 'BATCH', physicalCount: '4.7', batchDetails: batches('0.1', '0.2') }, true],
  ['batches that make up the count', { advancedTracking: 'BATCH', physicalCount: '3', batchDetails: batches('3') }, false],
  ['a serial missing', counted('AB'), true],
  ['a serial more', counted('ABCD'), true],
  ['one serial for another', counted('ABX'), false],
])('an audit line with %s', (_, given, passes) => {
  expect(lineFault(line(given), 'INVENTORY_AUDIT') === undefined).toBe(passes);
});

// Scanning nothing in an audit makes a count of 0 with three serials missing, which agrees with a
// variance of 3. For the batch line a count of 0 moves 5 in an audit but nothing in an adjustment,
// so only the audit has batches to assign.
test('only an audit can record that a tracked product is gone', () => {
  const nothing = { scannedData: [], actualData: serials('ABC') };
  const serial = line({ advancedTracking: 'SERIAL', availableQuantity: 3 });
  expect(lineFault({ ...serial, ...withScanned(serial, nothing, 'INVENTORY_AUDIT') }, 'INVENTORY_AUDIT')).toBeUndefined();
  expect(withScanned(serial, nothing, 'STOCK_TRANSFER')).toEqual({});

  const batch = line({ advancedTracking: 'BATCH', physicalCount: '0' });
  expect([offersTracking(batch, 'INVENTORY_AUDIT'), offersTracking(batch, 'STOCK_ADJUSTMENT')]).toEqual([true, false]);
});

// With 5 available a count of 5 may stay and 6 may not. A serial count goes even when it would
// fit, because its serials are cleared; a batch count stays without its batches.
test.each<[LinePatch, string]>([
  [{ physicalCount: '5' }, '5'],
  [{ physicalCount: '6' }, ''],
  [counted('X'), ''],
  [{ advancedTracking: 'BATCH', physicalCount: '2', batchDetails: batches('2') }, '2'],
])('a line that turns to stock out loses what held for stock in (%#)', (given, physicalCount) => {
  const turned = turnedTo(line({ ...given, stockType: 'STOCK_IN', perUnitValue: '7' }), 'STOCK_OUT');
  expect(turned).toMatchObject({ physicalCount, perUnitValue: '', serialNumbers: [], batchDetails: [] });
});

// In the second case 4 was one less than 5 and is one more than 3, so the direction turns and the
// batch of 1 no longer applies. In the third the quantity is equal and only the serials tell that
// something moved.
test.each<[string, LinePatch, number, string, LinePatch]>([
  ['nothing moved', { physicalCount: '4' }, 5, '', { stockType: 'STOCK_OUT', batchDetails: [] }],
  [
    'a loss is a gain by now',
    { physicalCount: '4', advancedTracking: 'BATCH', batchDetails: batches('1') },
    3,
    '',
    { stockType: 'STOCK_IN', batchDetails: [] },
  ],
  ['a serial was exchanged', counted('AB'), 3, 'ABX', { physicalCount: '2', actualSerialBatchData: serials('ABX') }],
  ['a serial was sold', counted('AB'), 2, 'AB', { availableQuantity: 2, physicalCount: '2', serialNumbers: serials('AB') }],
])('a count over what is held by now: %s', (_, given, quantity, held, expected) => {
  const before = line(given);
  const after = recounted(before, { quantities: { P: quantity }, serials: held ? { P: serials(held) } : {} });
  // Identity matters, not just equal content: the first case, the only one with a quantity of 5,
  // must return the very same object.
  expect(after === before).toBe(quantity === 5);
  expect(after).toMatchObject(expected);
});
