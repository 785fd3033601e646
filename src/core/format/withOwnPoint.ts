import { TokenManager } from '@/core/session/TokenManager';
import type { Amount } from './money';
import { pointOf } from './numberForm';
import { getFormattedDecimalVal, withoutNoise } from './quantity';

/** A number as it is, with the decimal point that the organisation writes, and nothing between thousands: 1234,5. */
export function withOwnPoint(number: number | string): string {
  const text = String(typeof number === 'number' ? withoutNoise(number) : number);
  return /^-?\d*\.\d*$/.test(text) ? text.replace('.', pointOf(TokenManager.shared().getSelectedTenant()?.numberFormat)) : text;
}

/** A quantity for the screen, with two decimals at most. */
export const quantityText = (quantity: Amount) => withOwnPoint(getFormattedDecimalVal(quantity) ?? '');
