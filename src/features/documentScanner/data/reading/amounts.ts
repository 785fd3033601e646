import { COUNTRY_CODE_INDONESIA } from '@/core/constants/gridItems';
import { amountTextToNumber, cleanData } from '@/core/format/quantity';
import { TokenManager } from '@/core/session/TokenManager';
import type { Label, Row } from './records';

/** Indonesia prints 1.250.000,00 and 250.000: there the last mark is the decimal one only before one or two digits. */
export function withPlainAmounts(text: string) {
  if (TokenManager.shared().getSelectedTenant()?.country !== COUNTRY_CODE_INDONESIA) return text;
  return text.replace(/[\d.,]*\d/g, (amount) => amount.replace(/[.,](?!\d{1,2}$)/g, '').replace(',', '.'));
}

/** The digits and points of a printed amount. */
export const readAmountText = (text: string) => cleanData(withPlainAmounts(text));

export const readAmount = (label: Label) => amountTextToNumber(typeof label === 'string' ? withPlainAmounts(label) : label) || 0;

export const isContainsNumber = (value: unknown) => typeof value === 'string' && /\d/.test(value);
export const isOnlyLetters = (value: unknown) => typeof value === 'string' && /^[a-zA-Z]+$/.test(value);
export const isContainNumberInRow = (row: Row | null | undefined) => !!row?.some((cell) => isContainsNumber(cell?.label));
