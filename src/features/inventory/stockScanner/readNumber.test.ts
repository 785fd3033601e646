/*
 * Checks readNumber for batches and serials in adjustments, transfers and audits. Short strings of
 * letters stand for lists of entries, and each outcome is turned back into such a string, so a
 * case fits on one row. A, B and C lie in the form's own warehouse, X in another one, and N is
 * recorded nowhere.
 */
import { expect, test } from 'vitest';
import { newLine } from '../stockLine/lineRules';
import { readNumber, type Scanning } from './readNumber';

/**
 * An empty string splits into one empty part, which flatMap drops, so '' gives an empty list.
 */
const entries = (numbers: string, warehouseCode = 'here') =>
  numbers.split(' ').flatMap((serialBatchNumber) => (serialBatchNumber ? { serialBatchNumber, batchSize: 1, warehouseCode } : []));
const recorded = { held: entries('A B C'), known: [...entries('A B C'), ...entries('X', 'there')] };

test('a count takes the batch as it lies in its own warehouse, although another has it too', () => {
  const productData = newLine({ advancedTracking: 'BATCH', availableQuantity: 2 });
  // Neither form flag is set, so kindOf takes this for an audit.
  const scanning: Scanning = { type: 'STOCK_IN', productData, selectedWarehouse: { id: 1, code: 'here', name: 'Here' } };
  // The other warehouse's A comes first on purpose: a plain search through known would find that
  // one.
  const known = [...entries('A X', 'there'), ...entries('A')];
  const scan = (text: string) => readNumber(text, [], { known, held: [] }, scanning);
  expect(scan('A')).toMatchObject({ assign: [{ warehouseCode: 'here' }] });
  expect(scan('X')).toMatchObject({ assign: [{ warehouseCode: 'there' }] });
});

// The columns are form, direction, tracking, numbers already in the list, scanned text and
// outcome. The line's quantity is 2, so "A B" is a full list: a transfer then refuses C, while an
// audit takes the unknown N as a surplus. Spaces around a number must not matter, and a repeated
// outgoing number must leave the list as it is.
test.each([
  ['adjustment', 'STOCK_IN', 'SERIAL', '', 'N', 'take N'],
  ['adjustment', 'STOCK_IN', 'SERIAL', '', 'X', 'msg_serial_number_exists'],
  ['adjustment', 'STOCK_IN', 'SERIAL', 'N', ' N ', 'msg_serial_number_exists'],
  ['adjustment', 'STOCK_IN', 'BATCH', 'A', 'N', 'assign A N'],
  ['adjustment', 'STOCK_IN', 'BATCH', 'N', 'N', 'assign N'],
  ['transfer', 'STOCK_OUT', 'SERIAL', '', ' A ', 'take A'],
  ['transfer', 'STOCK_OUT', 'SERIAL', 'A', 'A', 'take A'],
  ['transfer', 'STOCK_OUT', 'SERIAL', 'A', 'a', 'take A'],
  ['transfer', 'STOCK_OUT', 'SERIAL', '', 'X', 'serial_number_not_exists'],
  ['transfer', 'STOCK_OUT', 'SERIAL', 'A B', 'C', 'msg_warn_fulfill_qty'],
  ['audit', 'STOCK_OUT', 'SERIAL', 'A B', 'N', 'take A B N'],
  ['audit', 'STOCK_OUT', 'SERIAL', 'A B', 'C', 'msg_serial_number_exists'],
  ['transfer', 'STOCK_OUT', 'BATCH', 'A', 'B', 'assign A B'],
  ['transfer', 'STOCK_OUT', 'BATCH', '', 'X', 'batch_not_exists'],
] as const)('%s, %s, %s with "%s" scanned: "%s" gives %s', (form, type, advancedTracking, list, text, expected) => {
  const scanning: Scanning = {
    type,
    productData: newLine({ advancedTracking, availableQuantity: 2 }),
    selectedWarehouse: { id: 1, code: 'here', name: 'Here' },
    isStockAdjustment: form === 'adjustment',
    isStockTransfer: form === 'transfer',
  };
  // The expected text holds all numbers in order, so a lost or doubled entry fails as well.
  const outcome = readNumber(text, entries(list), recorded, scanning);
  const numbers = (rows: { serialBatchNumber: string }[]) => rows.map(({ serialBatchNumber }) => serialBatchNumber).join(' ');
  if ('refuse' in outcome) expect(outcome.refuse).toBe(expected);
  else expect('take' in outcome ? `take ${numbers(outcome.take)}` : `assign ${numbers(outcome.assign)}`).toBe(expected);
});
