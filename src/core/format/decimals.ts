import { TokenManager } from '@/core/session/TokenManager';
import { separatorOf } from './numberForm';

/** A number with a comma as its decimal point: 2,5 or € 1.234,50. */
const withComma = /^([^\d.,]*)(\d{1,3}(?:[.\s]\d{3})+|\d*),(\d*)[^\d.,]*$/;

/**
 * A text with a point where its comma is the decimal point. Taken out like other characters it would make 2,5 a 25.
 * Only 1,234 can be read in two ways: put in at once, it is what the organisation writes so.
 */
export function withPoint(typed: string, previous: string): string {
  if (typed === `${previous},`) return `${previous}.`;
  const [, before, whole = '', fraction = ''] = typed.match(withComma) ?? [];
  if (before === undefined) return typed;
  const mayBeThousands = /^[1-9]\d{0,2}$/.test(whole) && fraction.length === 3;
  if (mayBeThousands && separatorOf(TokenManager.shared().getSelectedTenant()?.numberFormat) === ',') return typed;
  return `${before}${whole.replace(/\D/g, '')}.${fraction}`;
}

/**
 * The text to put into a decimal field after a change by the user: what is no part of a number is taken out, and
 * decimals beyond the given places are cut off, not rounded.
 */
export function validateDecimal(typed: string, places?: number, previous = '', allowNegative = false): string {
  const text = withPoint(typed, previous);
  const digits = (part = '') => (allowNegative && part.startsWith('-') ? '-' : '') + part.replace(/\D/g, '');
  if (text.trim() === '.' && previous !== '0.') return '0.';
  if (text === '--') return '-0.';
  if (text.lastIndexOf('-') > 0) return previous;
  if (!text.includes('.')) return digits(text);

  const [whole, fraction, ...more] = text.split('.');
  if (more.length && previous.includes('.')) return previous;
  const result = digits(whole) + (places === 0 ? '' : '.') + digits(fraction).slice(0, places);
  return result === '.' && previous !== '0.' ? '0.' : result;
}

/** How many decimals the number has when written out. */
export function countDecimals(value?: number | string | null): number {
  const [digits = '', exponent = 0] = String(Math.abs(Number(value ?? 0))).split('e');
  return Math.max(0, (digits.split('.')[1]?.length ?? 0) - Number(exponent));
}
