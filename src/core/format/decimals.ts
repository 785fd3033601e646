/** Many keyboards only offer the comma as decimal point. Taken out like other characters it would make 1,5 a 15. */
export const withPoint = (typed: string, previous: string) => (typed === `${previous},` ? `${previous}.` : typed);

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
  const text = String(Math.abs(Number(value ?? 0)));
  const exponent = text.match(/e-(\d+)$/)?.[1];
  return exponent ? Number(exponent) : (text.split('.')[1]?.length ?? 0);
}
