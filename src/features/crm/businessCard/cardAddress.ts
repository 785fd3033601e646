import { noticeWords, streetWords } from '../data/cardKeywords';

/** As at the end of "Dover 4410", "Chennai - 600 004, India", "50250 Kuala Lumpur", "Kent CT16 1AB" and "Toronto M4M 1Z3". */
const postcode = String.raw`\b(?:\d{4}$|(?:\d{5,6}|\d{3} \d{3}|[A-Z]{1,2}\d[A-Z\d]? ?\d[A-Z]{2}|[A-Z]\d[A-Z] ?\d[A-Z]\d)\b)\D*$`;
const endsInPostcode = new RegExp(postcode);
/** A licence, such as "REN 38417", has no small letters. */
const town = new RegExp(`^(?=.*[a-z])\\D*${postcode}`);
const cityAndCountry = /^[^,\d]+, [^,\d]+$/;

/** Two of these: a number, a comma, a word such as "road", and a town below. */
const isStreet = (line: string, next = '') => [/\b\d/.test(line), line.includes(','), streetWords.test(line), town.test(next)].filter(Boolean).length > 1;

/** Up to five lines, from the first street to the postal code, or without one to the last street or city. A comma at the end leads on. */
export function addressAmong(lines: string[]): string[] {
  const places = lines.filter((line) => !noticeWords.test(line)).map((line) => line.replace(/^[\p{L}. ]+:\s*/u, ''));
  const start = places.findIndex((line, index) => isStreet(line, places[index + 1]));
  const address = start < 0 ? [] : places.slice(start, start + 5);
  // Above a town, what looks like a postal code is the number of a house.
  const coded = address.findIndex((line, index) => endsInPostcode.test(line) && !town.test(address[index + 1] ?? ''));
  const last = coded < 0 ? address.findLastIndex((line) => isStreet(line) || cityAndCountry.test(line)) : coded;
  return address.slice(0, address[last]?.endsWith(',') ? last + 2 : last + 1);
}
