import { getCountryData } from '@/core/constants/countries';
import { firmWords, noticeWords, occupations, phraseWords, streetWords } from '../data/cardKeywords';
import { weigh } from './cardLine';

/** As at the end of "Dover 4410", "Chennai - 600 004, India", "50250 Kuala Lumpur", "Kent CT16 1AB" and "Toronto M4M 1Z3". */
const postcode = /\b(?:(?<=[a-z] )\d{4}$|(?:\d{5,6}|\d{3} \d{3}|[A-Z]{1,2}\d[A-Z\d]? ?\d[A-Z]{2}|[A-Z]\d[A-Z] ?\d[A-Z]\d)\b)\D*$/i;
const label = /^[\p{L}. ]+:\s*/u;

/** Whether a line ends an address. "15300 Mill Road" begins one. */
const isTown = (line = '') => postcode.test(line) && !(/^\d+ \D*$/.test(line) && streetWords.test(line));

/** How much a line looks like a part of an address: a street has 2 or more, and 0 is as good as nothing. */
function rate(line: string) {
  const town = isTown(line);
  return weigh([
    [-1, true],
    [2, /\b\d{1,5}(?![\d%])/.test(town ? line.replace(postcode, '') : line)],
    [1, line.includes(',')],
    [2, streetWords.test(line)],
    [3, town],
    [-1, town && /\D\d{4}$/.test(line)],
    [-2, [occupations, phraseWords, / & |•/].some((others) => others.test(line))],
    [-1, firmWords.test(line)],
    [1, /\b(?:street|road|lane)\b/i.test(line)],
    // It is a licence, as "REN 38417" is.
    [-2, /^\p{Lu}{2,4}\b\W*\d\S*$/u.test(line)],
    [-5, noticeWords.test(line) || line.startsWith('(')],
  ]);
}

/** Without "Office:", and without the firm of "Clinic: Mill Practice, 5 Mill Lane". */
function withoutLabel(line: string) {
  const text = line.replace(label, '');
  const [first = '', second = '', ...rest] = text.split(/, */);
  return text !== line && rate(first) < 0 && rate(second) > 0 ? [second, ...rest].join(', ') : text;
}

/** The lines in a row that look most like an address. Behind a whole one no other is looked for. */
export function addressAmong(lines: string[]): string[] {
  let run = { start: 0, rating: 0 };
  let best = { start: 0, end: 0, rating: 2 };
  for (const [index, line] of lines.entries()) {
    const last = lines[index - 1] ?? '';
    const isLedOn = last.endsWith(',') || getCountryData().some(({ name }) => line.includes(name));
    const isApart = label.test(line) || (isTown(last) && !isLedOn);
    if (isApart && best.rating > 2 && isTown(lines[best.end - 1])) break;
    if (isApart || run.rating <= 0) run = { start: index, rating: 0 };
    const rating = rate(withoutLabel(line));
    run.rating += isLedOn ? Math.max(0, rating) : rating;
    if (run.rating >= best.rating) best = { ...run, end: index + 1 };
  }
  return lines.slice(best.start, best.end).map(withoutLabel);
}
