import { useRef } from 'react';
import { readNumber } from '@/core/format/typedNumber';
import { TokenManager } from '@/core/session/TokenManager';
import { getValidDecimalInputValues } from './getValidDecimalInputValues';

/** A number as the user writes it, such as 1.033,5, and what the field made of it: whether its first point or comma groups digits shows only by what follows. */
interface Written {
  keys: string;
  text: string;
}

/** The point in a field's text is its own decimal point, unless the whole text was put in anew. */
function isOwnPoint(typed: string, previous: string) {
  if (!previous.includes('.')) return false;
  if (typed.startsWith(previous)) return true;
  let start = 0;
  while (start < typed.length && typed[start] === previous[start]) start++;
  let end = 0;
  while (end < typed.length - start && typed.at(-1 - end) === previous.at(-1 - end)) end++;
  return typed.length - start - end < 2;
}

/** The number as the user has written it by now; nothing where the change was made to a text of the field's own. */
function keysAfter(typed: string, previous: string, written?: Written) {
  if (written && typed.startsWith(previous)) return written.keys + typed.slice(previous.length);
  if (written && previous.startsWith(typed)) return typed.replace('.', written.keys.replace(/[^.,]/g, '').slice(-1));
  return isOwnPoint(typed, previous) ? undefined : typed;
}

/** "Rs. 12" and "1 250 €" without what is no part of the number. */
const bare = (keys: string) => keys.replace(/\p{L}+\.?|[^\d.,-]/gu, '');

/** What one field for a number holds after each change, by its own rule for what it may hold, which answers nothing to refuse the change. */
export function useTypedNumber() {
  const last = useRef<Written>(undefined);
  return <Text extends string | undefined>(typed: string, previous: string, valid: (text: string) => Text, places?: number): Text => {
    const written = last.current?.text === previous ? last.current : undefined;
    const keys = keysAfter(typed, previous, written);
    if (keys === undefined) return valid(typed);
    const meant = readNumber(bare(keys), places ?? TokenManager.shared().getDecimalScale());
    if (meant === undefined && written) return valid(previous);
    const text = valid(meant ?? typed);
    if (text !== undefined) last.current = text && /^-?[1-9]\d{0,2}[.,]/.test(bare(keys)) ? { keys: bare(keys), text } : undefined;
    return text;
  };
}

/** What one decimal field may hold after each change. */
export function useDecimalText() {
  const read = useTypedNumber();
  return (typed: string, previous?: string | number | null, places?: number, allowNegative?: boolean) =>
    read(typed, String(previous || ''), (text) => getValidDecimalInputValues(text, 'decimal-pad', previous, places, allowNegative), places);
}
