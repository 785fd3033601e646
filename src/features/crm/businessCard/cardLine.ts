import type { FoundNumber, PhoneNumberFinder, PlacedNumber } from '@/core/format/phoneNumber';
import { phoneLabels, postAndAddress, registrations } from '../data/cardKeywords';

export interface CardLine {
  text: string;
  numbers: (PlacedNumber & { label: string })[];
}

const { mobile, direct, fax, other } = phoneLabels;
const labels = `(?:(?<!\\p{L})(?:${[...mobile, ...direct, ...fax, ...other].join('|')})(?!\\p{L})[^\\p{L}\\d#]*)*`;
const labelsAtEnd = new RegExp(`[^\\p{L}\\d]*${labels}$`, 'iu');
/** Behind a number, also "ext. 12", "to 08" and "(3 lines)". */
const labelsAtStart = new RegExp(`^(?:\\W*(?:ext|x|loc|poste|to)\\W*\\d+)?(?:\\s*\\([^)]*\\))?[^\\p{L}\\d#]*${labels}`, 'iu');
/** "#02-18" and "12212-3908" belong to addresses. */
const addressNumbers = /(?<!\S)#\d\S*|\b\d{5} ?- ?\d{4}\b/g;

/**
 * The numbers of a line, and the texts around them and around e-mail addresses. There are several where two columns were read as one:
 * "Sales Manager 5 Mill Lane" and "6123 4567 Dover 4410".
 */
export function readLine(printed: string, findNumbers: PhoneNumberFinder): CardLine[] {
  const digits = printed
    .replace(addressNumbers, (text) => 'x'.repeat(text.length))
    .replace(/(?<=\d)O|O(?=\d)/g, '0')
    .replace(/(?<=\d)[lI](?=\d)/g, '1')
    .replace(/(?<=\d)B(?=\d)/g, '8');
  const numbers = numbersIn(digits, findNumbers);
  const emails = [...printed.matchAll(/\S+@\S+/g)].map(({ index, 0: email }) => ({ startsAt: index, endsAt: index + email.length }));
  const contacts = [...numbers, ...emails];
  const before = printed.slice(0, Math.min(...contacts.map(({ startsAt }) => startsAt)));
  const after = contacts.length ? printed.slice(Math.max(...contacts.map(({ endsAt }) => endsAt))) : '';
  // Labels stand before their numbers, or behind them where the line begins with a number.
  const labelOf = ({ startsAt, endsAt }: PlacedNumber) =>
    (/\p{L}/u.test(before) ? wordsIn(printed.slice(0, startsAt)).at(-1) : wordsIn(printed.slice(endsAt))[0]) ?? '';
  const texts = [before === printed ? before : before.replace(labelsAtEnd, ''), after.replace(labelsAtStart, '')];
  const [text = '', ...columns] = texts.flatMap((part) => part.replace(postAndAddress, '$1\n$2').split('\n')).filter((part) => /\p{L}{2}|#\d/u.test(part));
  return [{ text, numbers: numbers.map((number) => ({ ...number, label: labelOf(number) })) }, ...columns.map((column) => ({ text: column, numbers: [] }))];
}

/** Beside a number may stand that of a house, "12 6123 4567" or "6123 4567 12 Mill Lane", or of another line, "6123 4567 / 68". */
function numbersIn(printed: string, findNumbers: PhoneNumberFinder) {
  const text = printed.replace(/[/,](?= )/g, '|');
  const found = [text, text.replace(/ (?=\d{1,5} \p{L}|0\d)/gu, '|')].map(findNumbers);
  const valid = found.find((numbers) => numbers.some(({ isValid }) => isValid));
  if (valid) return valid;
  // Brackets may hold a calling code without its plus, "(60) 3 2161 2345", but as often an area code.
  const coded = findNumbers(text.replace(/\((\d{1,3})\)/g, '+$1 ')).filter(({ countryCallingCode }) => text.includes(`(${countryCallingCode})`));
  return coded.length ? coded : (found[0] ?? []);
}

/** All but the "no" of "Fax No." What is joined is one: "h/p" and "tel & fax". */
const wordsIn = (text: string) => text.toLowerCase().match(/(?<!\p{L})(?!no\b)\p{L}+(?: ?[/&] ?\p{L}+)*/gu) ?? [];

/** Of a range that the library doesn't know. A 0 is left of a number that is dialled so in another country. */
const mayBeDialled = /^[1-9]\d{8,10}$/;

/** Mobiles, direct lines, then all others but faxes. */
export function bestFirst(numbers: CardLine['numbers']): FoundNumber[] {
  const isMobileToo = (label: string) => [label, ...label.split(/\W+/)].some((word) => mobile.includes(word));
  const rankOf = ({ label, isMobile }: (typeof numbers)[0]) => (isMobile || isMobileToo(label) ? 0 : direct.includes(label) ? 1 : 2);
  return numbers
    .filter(({ label, isValid, nationalNumber }) => !fax.includes(label) && !registrations.test(label) && (isValid || mayBeDialled.test(nationalNumber)))
    .sort((one, other) => rankOf(one) - rankOf(other) || Number(other.isValid) - Number(one.isValid))
    .map(({ number, nationalNumber, countryCallingCode }) => ({ number, nationalNumber, countryCallingCode }));
}

/** The sum of the weights of all signs that hold. */
export const weigh = (signs: [weight: number, holds: unknown][]) => signs.reduce((sum, [weight, holds]) => sum + (holds ? weight : 0), 0);
