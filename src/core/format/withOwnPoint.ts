import { TokenManager } from '@/core/session/TokenManager';
import { pointOf } from './numberForm';
import { withoutNoise } from './quantity';

/** A number as it is, with the decimal point that the organisation writes, and nothing between thousands: 1234,5. */
export function withOwnPoint(number: number | string): string {
  const text = String(typeof number === 'number' ? withoutNoise(number) : number);
  return /^-?\d*\.\d*$/.test(text) ? text.replace('.', pointOf(TokenManager.shared().getSelectedTenant()?.numberFormat)) : text;
}
