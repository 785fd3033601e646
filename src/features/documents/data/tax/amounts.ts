import type { Amount } from '@/core/format/money';

export const toNumber = (amount: Amount) => Number(amount ?? 0);

export const sumOf = <Line>(lines: Line[], amountOf: (line: Line) => Amount) => lines.reduce((sum, line) => sum + toNumber(amountOf(line)), 0);

/** What every summary has. */
export function summaryOf(lines: Partial<Record<'totalDiscount' | 'subTotal' | 'taxAmount' | 'totalAmount', Amount>>[]) {
  return {
    totalDiscount: sumOf(lines, (line) => line.totalDiscount),
    subTotal: sumOf(lines, (line) => line.subTotal),
    taxAmount: sumOf(lines, (line) => line.taxAmount),
    totalAmount: sumOf(lines, (line) => line.totalAmount),
  };
}
