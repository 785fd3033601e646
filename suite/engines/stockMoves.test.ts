/*
 * Checks on an empty store which stock a move may draw on, first by place and then by reservation.
 */
import { expect, test } from 'vitest';
import { StockMoves } from './stockMoves';
import { Store } from './store';

const lot = (quantity: number) => ({ productCode: 'P', quantity, entries: [] });

test('what was received without a place can be transferred from any, and what is reserved stays', () => {
  const stock = new StockMoves(new Store(), 1);
  const rowA = { warehouseCode: 'A', rowCode: 'A-ROW-1' };
  stock.put('P', { warehouseCode: 'A' }, 30);
  stock.put('P', rowA, 6);
  stock.put('P', { warehouseCode: 'A', rowCode: 'A-ROW-2' }, 4);
  // The row's 6 and the 30 without a place make 36, one too few; the 4 in the other row do not
  // count.
  expect(() => stock.transfer(lot(37), rowA, { warehouseCode: 'B' })).toThrow('does not hold enough');
  stock.transfer(lot(25), rowA, { warehouseCode: 'B' });
  // The row gave its 6 first and the unplaced stock the other 19, leaving 11.
  expect(stock.holdingsOf('P').map(({ quantity }) => quantity)).toEqual([25, 4, 0, 11]);

  stock.reserve('P', 'A', 10);
  const leaving = [
    () => stock.transfer(lot(6), { warehouseCode: 'A' }, { warehouseCode: 'B' }),
    () => stock.adjust(lot(6), { warehouseCode: 'A' }, 'STOCK_OUT'),
    () => stock.fulfil({ productCode: 'P', warehouseCode: 'A', quantity: 6 }),
  ];
  for (const leave of leaving) expect(leave).toThrow('Only 5 of this product can leave the warehouse: 10 are reserved.');
  // The last argument lifts the limit: 16 leave although only 15 are there.
  stock.fulfil({ productCode: 'P', warehouseCode: 'A', quantity: 16 }, true);
  expect(stock.quantity('P', 'A')).toBe(-1);
});
