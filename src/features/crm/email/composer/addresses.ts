import { isValidEmail } from '@/core/format/validation';

/** The addresses of a text that holds nothing else; none of any other text. */
export function addressesIn(text: string) {
  const pieces = text.split(/[,;\s]+/).filter(Boolean);
  return pieces.every(isValidEmail) ? pieces : [];
}

export const withAddresses = (held: string[], text: string) => [...new Set([...held, ...addressesIn(text)])];
