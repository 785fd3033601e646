import type { FoundNumber, PhoneNumberFinder, PlacedNumber } from '@/core/format/phoneNumber';
import { phoneLabels } from '../data/cardKeywords';

export type CardLine = ReturnType<typeof readLine>;

const { mobile, direct, fax, other } = phoneLabels;
const labelsAtEnd = new RegExp(`[^\\p{L}\\d]*(?:(?<!\\p{L})(?:${[...mobile, ...direct, ...fax, ...other].join('|')})(?!\\p{L})[^\\p{L}\\d]*)*$`, 'iu');

/** The numbers of a line, and the text that stands before them and before e-mail addresses. */
export function readLine(printed: string, findNumbers: PhoneNumberFinder) {
  const numbers = numbersIn(printed.replace(/O(?=\d)/g, '0'), findNumbers);
  const before = printed.slice(0, numbers[0]?.startsAt);
  const [text = ''] = before.split(/\S+@/);
  // Labels stand before their numbers, or behind them where the line begins with a number.
  const labelOf = ({ startsAt, endsAt }: PlacedNumber) =>
    (/\p{L}/u.test(before) ? wordsIn(printed.slice(0, startsAt)).at(-1) : wordsIn(printed.slice(endsAt))[0]) ?? '';
  return { text: text === printed ? text : text.replace(labelsAtEnd, ''), numbers: numbers.map((number) => ({ ...number, label: labelOf(number) })) };
}

/** Brackets may hold a calling code without its plus, "(60) 3 2161 2345", but as often an area code. */
function numbersIn(text: string, findNumbers: PhoneNumberFinder) {
  const plain = findNumbers(text);
  if (plain.some(({ isValid }) => isValid)) return plain;
  const coded = findNumbers(text.replace(/\((\d{1,3})\)/g, '+$1 ')).filter(({ countryCallingCode }) => text.includes(`(${countryCallingCode})`));
  return coded.length ? coded : plain;
}

/** All but the "no" of "Fax No." */
const wordsIn = (text: string) => text.toLowerCase().match(/(?<!\p{L})(?!no\b)[\p{L}/]+/gu) ?? [];

/** Mobiles, direct lines, then all others but faxes. */
export function bestFirst(numbers: CardLine['numbers']): FoundNumber[] {
  const rankOf = ({ label, isMobile }: (typeof numbers)[0]) => (isMobile || mobile.includes(label) ? 0 : direct.includes(label) ? 1 : 2);
  return numbers
    .filter(({ label }) => !fax.includes(label))
    .sort((one, other) => rankOf(one) - rankOf(other))
    .map(({ number, nationalNumber, countryCallingCode }) => ({ number, nationalNumber, countryCallingCode }));
}
