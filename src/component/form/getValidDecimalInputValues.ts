import type { KeyboardTypeOptions } from 'react-native';
import { AppConstants } from '@/core/constants/AppConstants';
import { validateDecimal } from '@/core/format/decimals';
import { TokenManager } from '@/core/session/TokenManager';

/** What a field may hold after a change, by its keyboard: keyboards can be switched, and texts pasted. */
export function getValidDecimalInputValues(
  typed: string,
  keyboardType?: KeyboardTypeOptions,
  previous?: string | number | null,
  precision = TokenManager.shared().getDecimalScale(),
  allowNegative = false,
): string {
  const before = String(previous ?? '');
  if (keyboardType === 'decimal-pad') return validateDecimal(typed, precision, before, allowNegative);
  if (keyboardType === 'number-pad' && typed !== '' && !AppConstants.RegexNumber.test(typed)) return before;
  return typed;
}
