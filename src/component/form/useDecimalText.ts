import { useRef } from 'react';
import { separatorOf } from '@/core/format/numberForm';
import { TokenManager } from '@/core/session/TokenManager';
import { getValidDecimalInputValues } from './getValidDecimalInputValues';

/** A comma that was typed into a decimal field. Whether it is the decimal point or groups digits shows only by what follows it. */
interface TypedComma {
  /** What the field has held since. */
  text: string;
  groups: boolean;
}

/** Three digits, or two and another comma, after one to three: 1,250 or 1,00,000, but not 0,125. */
const grouped = /^(-?[1-9]\d{0,2})\.(?:(\d{3,})|(\d{2}),(\d*))$/;

/** The text without its grouping commas; nothing where the comma is still the point, or is gone. */
function ungrouped(typed: string, { text, groups }: TypedComma) {
  if (groups) return typed.startsWith(text) ? typed.replaceAll(',', '') : undefined;
  return typed.match(grouped)?.slice(1).join('');
}

/** What a field makes of a text. Nothing refuses the change. */
type Clean<Text> = (text: string) => Text;

/** What the field holds after a change, as `valid` cleans it, and what is to be remembered until the next one. */
function withTypedComma<Text extends string | undefined>(typed: string, previous: string, comma: TypedComma | undefined, valid: Clean<Text>) {
  const held = comma?.text === previous ? comma : undefined;
  const meant = held && ungrouped(typed, held);
  const text = valid(meant ?? typed);
  if (text === undefined) return { text, comma };
  const isNew = typed.length === previous.length + 1 && typed.includes(',') && !previous.includes('.');
  const isPoint = text.includes('.') && (isNew || held?.groups === false);
  return { text, comma: meant !== undefined || isPoint ? { text, groups: meant !== undefined } : undefined };
}

/** Where decimals can have three digits, 1,250 stays open to both. */
const mayGroup = (places = TokenManager.shared().getDecimalScale()) =>
  places < 3 && separatorOf(TokenManager.shared().getSelectedTenant()?.numberFormat) === ',';

/** What one field for a number holds after each change, by its own rule for what it may hold. */
export function useTypedComma() {
  const comma = useRef<TypedComma>(undefined);
  return <Text extends string | undefined>(typed: string, previous: string, valid: Clean<Text>, places?: number): Text => {
    if (!mayGroup(places)) return valid(typed);
    const taken = withTypedComma(typed, previous, comma.current, valid);
    comma.current = taken.comma;
    return taken.text;
  };
}

/** What one decimal field may hold after each change. */
export function useDecimalText() {
  const withComma = useTypedComma();
  return (typed: string, previous?: string | number | null, places?: number, allowNegative?: boolean) =>
    withComma(typed, String(previous || ''), (text) => getValidDecimalInputValues(text, 'decimal-pad', previous, places, allowNegative), places);
}
