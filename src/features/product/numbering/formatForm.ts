import { type NewSequenceFormat, type SequenceFormat, sequenceKind } from '../data/sequenceFormats';

export type FormatForm = ReturnType<typeof formOf>;

export const separators = ['-', '/', '\\', '#'];

export function formOf(stored?: SequenceFormat) {
  return {
    prefix: stored?.prefix ?? '',
    prefixSeparator: stored?.prefixSeparator ?? '-',
    digits: String(stored?.sequenceLength ?? 1),
    suffix: stored?.suffix ?? '',
    suffixSeparator: stored?.suffixSeparator ?? '-',
    isDefault: stored?.isDefault ?? false,
  };
}

/** What the field holds after an edit: a whole number up to 10, or nothing. Any other edit is not taken. */
export function digitsAfter(typed: string, before: string) {
  const digits = typed.replace('.', '');
  return /^\d*$/.test(digits) && Number(digits) <= 10 ? digits : before;
}

/** The first number that the format gives. */
export function previewOf({ prefix, prefixSeparator, digits, suffix, suffixSeparator }: FormatForm) {
  return (prefix && prefix + prefixSeparator) + '1'.padStart(Number(digits), '0') + (suffix && suffixSeparator + suffix);
}

export function bodyOf(module: string, { prefix, prefixSeparator, digits, suffix, suffixSeparator, isDefault }: FormatForm): NewSequenceFormat {
  return {
    ...sequenceKind(module),
    isDefault,
    sequenceLength: digits ? Number(digits) : 1,
    ...(prefix && { prefix, prefixSeparator }),
    ...(suffix && { suffix, suffixSeparator }),
  };
}
