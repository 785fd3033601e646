import { offersIn } from '@/core/constants/countryRules';
import { separatorOf } from '@/core/format/numberForm';
import { amountTextToNumber, cleanData, sumQuantities } from '@/core/format/quantity';
import { TokenManager } from '@/core/session/TokenManager';
import type { Label, Row } from './records';

/** 1,234,567 or 1.234.567 or 1,23,456 */
const grouped = /^\d{1,3}(?:(?:\.\d{3})+|(?:,\d{2,3})*,\d{3})$/;

/** The decimal point of the page's prices, where they agree on what stands before exactly two digits. */
export function pointOfPrices(labels: Label[]) {
  const points = new Set(labels.flatMap((label) => /([.,])\d\d(?!.*\d)/.exec(String(label ?? ''))?.[1] ?? []));
  return points.size === 1 ? [...points][0] : undefined;
}

/** 1.234 and 1,234 can be read in two ways. Unless the page tells, they are what the organisation writes so; in some countries nobody prints three decimals. */
function partsThousands(mark: string, point?: string) {
  if (point) return mark !== point;
  const { country, numberFormat } = TokenManager.shared().getSelectedTenant() ?? {};
  return mark === separatorOf(numberFormat) || offersIn(country).amounts === 'commas';
}

function plain(amount: string, point?: string) {
  const [, whole = '', mark = '', last = ''] = /^(.*)([.,])(\d+)$/.exec(amount) ?? [];
  const digits = whole.replace(/\D/g, '');
  const isGrouped = digits === whole ? last.length > 2 && Number(whole) > 0 && partsThousands(mark, point) : grouped.test(amount);
  if (isGrouped) return digits + last;
  return digits === whole || !whole.includes(mark) || grouped.test(whole) ? `${digits}.${last}` : amount;
}

/** With a point for the decimals and nothing between thousands, whichever way the page prints them: 1.234,50 and 1 234,50 and 1,234.50 are 1234.50. */
export function withPlainAmounts(text: string, point?: string) {
  return text
    .replace(/(?<![\d.,])\d{1,3}(?:\s\d{3})+,\d\d?(?![\d.,])/g, (amount) => amount.replace(/\s/g, ''))
    .replace(/\d[\d.,]*[.,]\d+/g, (amount) => plain(amount, point));
}

/** Leaves a number its own points: not that of an abbreviation, as in "Rs.850.00", nor one after a sign before another, as in "₹.850.00". */
export function withoutStrayPoints(text: string) {
  return text
    .replace(/\.(?!\d)/g, '')
    .replace(/([a-z\u00c0-\u1fff])\./gi, '$1')
    .replace(/([$£¥\u20a0-\u20cf])\.(?=\d[\d.,]*[.,]\d)/g, '$1');
}

/** "2O,79O.OO", "l.49" and "4l1.26", but not "45.5l" */
const withDigits = (text: string) => text.replace(/(?<=\d[\d.,O]*)O(?![A-NP-Z])/gi, '0').replace(/(?<![\p{L}.])[lI](?=[.,]?\d)|(?<=[.,])[lI](?!\p{L})/gu, '1');

export const withPlainPrint = (text: string, point?: string) => withPlainAmounts(withoutStrayPoints(withDigits(text)), point);

export const numbersIn = (text: string, point?: string) => withPlainPrint(text, point).match(/\d*\.?\d+/g) ?? [];

/** The digits and points of a printed amount. */
export const readAmountText = (text: string) => cleanData(withPlainPrint(text));

export const readAmount = (label: Label, point?: string) => amountTextToNumber(typeof label === 'string' ? withPlainPrint(label, point) : label) || 0;

export const isNear = (one: number, other: number) => Math.abs(one - other) < 0.02 + Math.abs(other) / 1000;

/** What they come to. The whole tax may stand beside its parts. */
export function allTaxes(taxes: number[]) {
  const [all, most] = [sumQuantities(taxes), Math.max(0, ...taxes)];
  return taxes.filter(Boolean).length > 2 && isNear(all, 2 * most) ? most : all;
}

export const isContainsNumber = (value: unknown) => typeof value === 'string' && /\d/.test(value);
export const isContainNumberInRow = (row: Row | null | undefined) => !!row?.some((cell) => isContainsNumber(cell?.label));
