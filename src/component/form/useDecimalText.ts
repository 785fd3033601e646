import { useRef } from 'react';
import { separatorOf } from '@/core/format/numberForm';
import { plainDigits } from '@/core/format/plainDigits';
import { readNumber } from '@/core/format/typedNumber';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { TokenManager } from '@/core/session/TokenManager';
import { getValidDecimalInputValues } from './getValidDecimalInputValues';

/** A number as the user writes it, such as 1.033,5, and what the field made of it: whether its first point or comma groups digits shows only by what follows. */
interface Written {
  keys: string;
  text: string;
  /** What the organisation wrote between thousands then, which an administrator may change meanwhile. */
  separator: string;
}

/** How much of the text before has stayed at its start and its end; nothing where the whole text was put in anew. */
function keptOf(typed: string, previous: string) {
  if (typed.startsWith(previous)) return { start: previous.length, end: 0 };
  let start = 0;
  while (start < typed.length && typed[start] === previous[start]) start++;
  let end = 0;
  while (end < typed.length - start && typed.at(-1 - end) === previous.at(-1 - end)) end++;
  return typed.length - start - end < 2 ? { start, end } : undefined;
}

/** The point in a field's text is its own decimal point. */
const isOwnPoint = (typed: string, previous: string) => previous.includes('.') && !!keptOf(typed, previous);

/** A change to the text as it shows, made to the text as it is held: its decimal point is "." there, and may show as a comma. */
function asHeld(typed: string, held: string) {
  const shown = withOwnPoint(held);
  const kept = shown === held ? undefined : keptOf(typed, shown);
  if (!kept) return typed;
  const place = held.indexOf('.');
  if (place >= kept.start && place < shown.length - kept.end) return typed;
  const now = place < kept.start ? place : place + typed.length - shown.length;
  return `${typed.slice(0, now)}.${typed.slice(now + 1)}`;
}

/** The number as the user has written it by now; nothing where the change was made to a text of the field's own. */
function keysAfter(typed: string, previous: string, written?: Written) {
  if (written && typed.startsWith(previous)) return written.keys + typed.slice(previous.length);
  if (written && previous.startsWith(typed)) return typed.replace('.', written.keys.replace(/[^.,]/g, '').slice(-1));
  return isOwnPoint(typed, previous) ? undefined : typed;
}

/** "Rs. 12" and "1 250 €" without what is no part of the number. */
const bare = (keys: string) => keys.replace(/\p{L}+\.?|[^\d.,-]/gu, '');

/**
 * What one field for a number holds after each change, by its own rule for what it may hold, which answers nothing to refuse the change.
 * The field shows what it holds by `withOwnPoint`.
 */
export function useTypedNumber() {
  const last = useRef<Written>(undefined);
  return <Text extends string | undefined>(change: string, previous: string, valid: (text: string) => Text, places?: number): Text => {
    const typed = asHeld(plainDigits(change), previous);
    const separator = separatorOf(TokenManager.shared().getSelectedTenant()?.numberFormat);
    const written = last.current?.text === previous && last.current.separator === separator ? last.current : undefined;
    const keys = keysAfter(typed, previous, written);
    if (keys === undefined) return valid(typed);
    const meant = readNumber(bare(keys), places ?? TokenManager.shared().getDecimalScale());
    if (meant === undefined && written) return valid(previous);
    const text = valid(meant ?? typed);
    if (text !== undefined) last.current = text && /^-?[1-9]\d{0,2}[.,]/.test(bare(keys)) ? { keys: bare(keys), text, separator } : undefined;
    return text;
  };
}

/** What one decimal field may hold after each change. */
export function useDecimalText() {
  const read = useTypedNumber();
  return (typed: string, previous?: string | number | null, places?: number, allowNegative?: boolean) =>
    read(typed, String(previous || ''), (text) => getValidDecimalInputValues(text, 'decimal-pad', previous, places, allowNegative), places);
}
