import { TokenManager } from '@/core/session/TokenManager';
import { separatorOf } from './numberForm';

/**
 * The number that a typed or pasted text stands for, with a point for its decimals and nothing between thousands.
 * Where it can be read in two ways, as 1.033 can, it is what the organisation writes so. Nothing for what is no number, such as "1.5,".
 */
export function readNumber(text: string, places: number): string | undefined {
  const marks = text.match(/[.,]/g) ?? [];
  const [mark, second] = marks;
  if (!mark) return text;

  const isSeparator = mark === separatorOf(TokenManager.shared().getSelectedTenant()?.numberFormat);
  const [whole = '', ...parts] = text.split(/[.,]/);
  const last = parts.pop() ?? '';
  const mayBeGrouped = /^-?[1-9]\d{0,2}$/.test(whole);
  /** A fourth digit shows that these are decimals, if the field takes so many. */
  const isThousand = ({ length }: string) => length === 3 || (length > 3 && isSeparator && places < 3);
  if (!second) return mayBeGrouped && isSeparator && isThousand(last) ? whole + last : `${whole}.${last}`;

  const isGroup = (part: string) => isThousand(part) || (mark === ',' && part.length === 2);
  const isGrouped = mayBeGrouped && parts.every(isGroup) && marks.slice(0, -1).every((each) => each === mark);
  const digits = [whole, ...parts].join('');
  if (!isGrouped) return undefined;
  if (marks.at(-1) === mark) return isSeparator || last.length === 3 ? digits + last : undefined;
  return isThousand(parts.at(-1) ?? '') ? `${digits}.${last}` : undefined;
}
