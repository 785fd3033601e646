/*
 * Reads amounts that may be text or missing as numbers, and adds up lines into the amounts a
 * summary shares.
 */
import type { Amount } from '@/core/format/money';
import { sumOf } from '@/core/format/quantity';

/**
 * Null and undefined count as 0, but text that is no number gives NaN.
 */
export const toNumber = (amount: Amount) => Number(amount ?? 0);

/** What every summary has. */
export function summaryOf(lines: Partial<Record<'totalDiscount' | 'subTotal' | 'taxAmount' | 'totalAmount', Amount>>[]) {
  return {
    totalDiscount: sumOf(lines, (line) => line.totalDiscount),
    subTotal: sumOf(lines, (line) => line.subTotal),
    taxAmount: sumOf(lines, (line) => line.taxAmount),
    totalAmount: sumOf(lines, (line) => line.totalAmount),
  };
}
