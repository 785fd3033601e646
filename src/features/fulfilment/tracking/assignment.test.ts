/*
 * Checks the rules for rows, picker options and scans on plain entries, without a screen or a
 * server. The tests share one list of known numbers and one line that commits 5, seen once as
 * stock going out and once as goods coming in. The tables change one circumstance per case, so a
 * failing title names the rule that broke. The shared entries are also used as expected results,
 * so the rules under test must return copies and not alter what they are given.
 */
import { expect, test } from 'vitest';
import { buildSerialBatchSelectItem, type TrackingEntry } from '@/features/product/data/tracking';
import type { TrackingParams } from '../routes';
import { earlierRows, entriesInReach, faultOf, movedTo, numberOptions, refusalOf, rowOfOption, withKnownFigures, withScanned } from './assignment';
import { readBatch, readSerial } from './scanRules';

/**
 * `more` is spread last, so it can replace the warehouse as well as add figures.
 */
const entry = (serialBatchNumber: string, batchSize: number, more: Partial<TrackingEntry> = {}) => ({
  serialBatchNumber,
  batchSize,
  warehouseCode: 'W1',
  ...more,
});
/**
 * A has 4 left in W1 and 3 in W2, and GONE has nothing left. The order counts: where no warehouse
 * matches, `findKnown` falls back to the first entry with the number, here W1's.
 */
const known = [entry('A', 10, { batchSizeFulfilled: 6 }), entry('A', 3, { warehouseCode: 'W2' }), entry('GONE', 1, { batchSizeFulfilled: 1 })];
const line = { productCode: 'P', advancedTracking: 'BATCH', fulfilledQuantity: 5 };
/**
 * `isTypeFulfill` switches on the checks against stock; `isBuyModule` in the next line skips them
 * for batches.
 */
const out: TrackingParams = { fulfillment: line, isTypeFulfill: true, callBack() {} };
const coming: TrackingParams = { fulfillment: line, isBuyModule: true, callBack() {} };
/** 13, with the stray digits of its receipts. */
const stock = 0.1 + 11.2 + 1.7;
const numbers = (rows: Pick<TrackingEntry, 'serialBatchNumber'>[]) => rows.map(({ serialBatchNumber }) => serialBatchNumber);

// 4.5 stays within the line's 5 but not within the 4 left of A, while 2 and 4 together make 6 and
// break the line's limit. The sizes of the known batches that have something left, 10 and 3,
// already equal the rounded stock of 13, so a new number of size 0 fits and one of size 1 makes
// 14. A committed 0 stands and doesn't give way to the receipt's 5.
test.each([
  ['all that is left of a batch', out, [], { ...known[0], qtyToFulfil: '4' }, true],
  ['more than is left of it', out, [], { ...known[0], qtyToFulfil: '4.5' }, false],
  ['more than the line moves', out, [entry('B', 9, { qtyToFulfil: 2 })], { ...known[0], qtyToFulfil: 4 }, false],
  ['a batch that is used up', out, [], known[2], false],
  ['a batch twice', out, [known[0]], known[0], false],
  ['a batch from two warehouses', out, [known[1]], known[0], true],
  ['a serial from two warehouses', { ...out, fulfillment: { ...line, advancedTracking: 'SERIAL' } }, [known[1]], known[0], false],
  ['a warehouse for a new row, beside partly used batches', out, [], entry('', 0), true],
  ['a new number without a quantity yet', out, [], entry('NEW', 0), true],
  ['a new number beyond the stock', out, [], entry('NEW', 1), false],
  ['a receipt of more than the batch holds', coming, [], entry('NEW', 0, { qtyToFulfil: 5 }), true],
  ['a receipt of more than the line', coming, [], entry('NEW', 9, { qtyToFulfil: 6 }), false],
  ['a line that commits 0', { ...coming, fulfillment: { ...line, fulfilledQuantity: 0, receiptQuantity: 5 } }, [], entry('NEW', 9, { qtyToFulfil: 1 }), false],
])('a change: %s', (_, params, others, row, taken) => {
  // The changed row has to be in the candidate rows too, since the sum and the search for repeats
  // run over those. Only whether there is a refusal is compared, not its wording.
  expect(refusalOf([...others, row] as TrackingEntry[], row as TrackingEntry, known, stock, params) === undefined).toBe(taken);
});

// NONE has no quantity and is dropped, while the 0 of NEW counts as one. The outdated size 99
// gives way to the 3 that W2 has, and the assigned 2 stays.
test('earlier rows stay when they have a quantity, also 0, and take the figures of their own warehouse', () => {
  const advancedTrackingMetaData = [entry('A', 99, { warehouseCode: 'W2', qtyToFulfil: 2 }), entry('NEW', 0, { qtyToFulfil: 0 }), entry('NONE', 1)];
  expect(withKnownFigures(earlierRows({ ...line, advancedTrackingMetaData }), known)).toEqual([
    entry('A', 3, { warehouseCode: 'W2', qtyToFulfil: 2 }),
    entry('NEW', 0, { qtyToFulfil: 0 }),
  ]);
  // A isn't known in W3, so its figures come from W1's entry, but for goods that come in the row's
  // own warehouse wins.
  expect(withKnownFigures([entry('A', 0, { warehouseCode: 'W3' })], known, true)[0]?.warehouseCode).toBe('W3');
});

test('stock that leaves a warehouse in an adjustment can only be its own', () => {
  const adjustment = { isFromInventoryAudit: true, selectedWarehouse: { code: 'W2' } };
  expect(entriesInReach(known, { ...out, ...adjustment })).toEqual([known[1]]);
  // Without `isTypeFulfill` the adjustment brings stock in, so the list isn't narrowed to the
  // chosen warehouse.
  expect(entriesInReach(known, { ...coming, ...adjustment })).toEqual(known);
});

test('a used row that moves to another warehouse is emptied, and the change is taken', () => {
  const moved = movedTo(entry('A', 10, { batchSizeFulfilled: 6, qtyToFulfil: 2 }), 'W2');
  expect(moved).toMatchObject({ serialBatchNumber: '', warehouseCode: 'W2' });
  // An unnumbered row is passed over by the checks for stock and for repeats, and its quantity has
  // been cleared with its number.
  expect(refusalOf([moved], moved, known, stock, out)).toBeUndefined();
});

test('goods that come in stay in the warehouse that was chosen for them, whichever way a batch is named', () => {
  const row = entry('A', 10, { qtyToFulfil: '2', expiryDate: '10-01-2027' });
  const moved = movedTo(row, 'W3', true);
  expect(moved).toEqual({ ...row, warehouseCode: 'W3' });
  const typed = (number: string, before: TrackingEntry) => rowOfOption(buildSerialBatchSelectItem(number, 'W3', true, true), known, 'BATCH', before);
  // The known entry supplies the figures, and the row before supplies the warehouse and the
  // quantity.
  expect(typed('A', { ...moved, serialBatchNumber: 'a' })).toMatchObject({ serialBatchNumber: 'A', warehouseCode: 'W3', qtyToFulfil: '2' });
  // Neither number is known, so this is a corrected spelling and the rest of the row stays, its
  // expiry date included.
  expect(typed('NEW', { ...moved, serialBatchNumber: 'NWE' })).toEqual({ ...moved, serialBatchNumber: 'NEW' });
  // Here the number before was the known A, whose dates don't belong to NEW, so they are cleared.
  expect(typed('NEW', moved)).toMatchObject({ expiryDate: '', warehouseCode: 'W3', qtyToFulfil: '2' });
});

test('the picker offers the warehouse’s numbers, and a typed one only for stock that comes in', () => {
  expect(numbers(numberOptions(entry('', 0), known, true))).toEqual(['A', 'GONE']);
  // 7 less the 2 reserved gives the 5 that the picker shows. B expires before C, A has no expiry
  // date and follows them, and GONE comes last because nothing of it is free.
  const kept = entry('B', 7, { expiryDate: '10-01-2027', reservedQuantity: 2 });
  const later = entry('C', 3, { expiryDate: '09-02-2027' });
  expect(numberOptions(entry('', 0), [...known, later, kept], true).map(({ detail }) => detail)).toEqual([
    '5 left · Expires 10 Jan 2027',
    '3 left · Expires 09 Feb 2027',
    '4 left',
    'No longer in stock',
  ]);
  // The empty number at the end is the option for typing one, offered because this stock isn't
  // going out.
  expect(numbers(numberOptions(entry('', 0, { warehouseCode: 'W2' }), known, false))).toEqual(['A', '']);
});

test('scanned numbers join the rows once, and a serial deleted in the scanner is gone', () => {
  const rows = [entry('A', 1, { qtyToFulfil: 1 }), entry('B', 1, { qtyToFulfil: 1 })];
  // A is missing from the scanner's list and goes, B keeps its earlier row, and C joins with a
  // quantity of 1.
  expect(withScanned(rows, [entry('B', 1), entry('C', 1)], 'SERIAL')).toEqual([rows[1], entry('C', 1, { qtyToFulfil: 1 })]);
  // Batches missing from the scanner's list stay, and an added one starts at 0 whatever its size.
  expect(withScanned(rows, [entry('C', 4)], 'BATCH')).toEqual([...rows, entry('C', 4, { qtyToFulfil: 0 })]);
});

const two = [
  { code: 'W1', name: 'One' },
  { code: 'W2', name: 'Two' },
];

// An unnumbered row is a fault only where there is more than one warehouse to choose from. In the
// audit 4 of 5 leaves 1 unassigned; with all 5 assigned the check moves on to the new batch name,
// where a blank counts as empty.
test.each([
  [{ warehousesData: two }, [entry('', 0)], 'msg_empty_fields'],
  [{ warehousesData: two.slice(1) }, [entry('', 0)], undefined],
  [{ isFromInventoryAudit: true }, [entry('A', 9, { qtyToFulfil: 4 })], 'msg_err_enter_quantity'],
  [{ isFromInventoryAudit: true, isStockTransfer: true }, [entry('A', 9, { qtyToFulfil: 5, newBatchName: ' ' })], 'missing_new_batch_name'],
])('done with %j', (params, rows, fault) => {
  expect(faultOf(rows, { ...out, ...params })).toBe(fault);
});

// The line requires 2: X and Y fill it, but X twice is one number and leaves room. Stock going out
// is looked up first and compared in its stored spelling, so a scanned "a" counts as A.
test.each([
  ['a new serial comes in', true, 'N', [], expect.objectContaining({ serialBatchNumber: 'N', qtyToFulfil: 1, acquiredCost: 7, warehouseCode: 'W2' })],
  ['a known one does not', true, ' A ', [], 'msg_serial_number_exists'],
  ['nor one too many', true, 'N', ['X', 'Y'], 'msg_warn_fulfill_qty'],
  ['a doubled one counts once', true, 'N', ['X', 'X'], expect.objectContaining({ serialBatchNumber: 'N' })],
  ['a known one goes out, from the chosen warehouse', false, 'A', [], known[1]],
  ['but not twice', false, 'A', ['A'], 'msg_serial_number_exists'],
  ['also in small letters', false, 'a', [], known[1]],
  ['but not twice in them', false, 'a', ['A'], 'msg_serial_number_exists'],
  ['nor one that has left', false, 'GONE', [], 'no_adv_tracking_prod_found'],
])('scanning: %s', (_, isBuyModule, text, scanned, answer) => {
  const params = { data: { ...line, quantityRequired: 2, unitPrice: 7 }, isBuyModule, selectedWarehouse: { code: 'W2' } };
  expect(
    readSerial(
      text,
      scanned.map((number) => entry(number, 1)),
      known,
      params,
    ),
  ).toEqual(answer);
});

test('any batch can come in, and only one in stock go out', () => {
  // The size that GONE has on record isn't taken over: a batch that comes in starts at 0.
  expect(readBatch('GONE', known, { data: line, isBuyModule: true })).toEqual({ serialBatchNumber: 'GONE', batchSize: 0, qtyToFulfil: 0 });
  expect(readBatch('GONE', known, { data: line })).toBe('no_adv_tracking_prod_found');
});
