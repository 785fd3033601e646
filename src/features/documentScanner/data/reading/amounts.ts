import { offersIn } from '@/core/constants/countryRules';
import { amountTextToNumber, cleanData } from '@/core/format/quantity';
import { TokenManager } from '@/core/session/TokenManager';
import type { Label, Row } from './records';

/** Where 1.250.000,00 and 250.000 are printed, the last mark is the decimal one only before one or two digits. */
export function withPlainAmounts(text: string) {
  if (offersIn(TokenManager.shared().getSelectedTenant()?.country).amounts !== 'commas') return text;
  return text.replace(/[\d.,]*\d/g, (amount) => amount.replace(/[.,](?!\d{1,2}$)/g, '').replace(',', '.'));
}

/** Leaves a number its own points: not that of an abbreviation, as in "Rs.850.00", nor one after a sign before another, as in "₹.850.00". */
export function withoutStrayPoints(text: string) {
  return text
    .replace(/\.(?!\d)/g, '')
    .replace(/([a-z\u00c0-\u1fff])\./gi, '$1')
    .replace(/([$£¥\u20a0-\u20cf])\.(?=[\d,]*\.)/g, '$1');
}

const printed = (text: string) => withPlainAmounts(withoutStrayPoints(text));

/** The digits and points of a printed amount. */
export const readAmountText = (text: string) => cleanData(printed(text));

export const readAmount = (label: Label) => amountTextToNumber(typeof label === 'string' ? printed(label) : label) || 0;

export const isContainsNumber = (value: unknown) => typeof value === 'string' && /\d/.test(value);
export const isOnlyLetters = (value: unknown) => typeof value === 'string' && /^[a-zA-Z]+$/.test(value);
export const isContainNumberInRow = (row: Row | null | undefined) => !!row?.some((cell) => isContainsNumber(cell?.label));
