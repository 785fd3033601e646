import type { FoundNumber, PhoneNumberFinder } from '@/core/format/phoneNumber';
import { camelCase } from '@/core/format/text';
import { isValidEmail } from '@/core/format/validation';
import { getAddressKeywords, getCompanyKeywords, getOccupationKeywords, getOtherKeywords, getWebsiteKeywords } from '../data/cardKeywords';
import { containsNonCharacters } from '../data/common';

export interface ContactModel {
  name?: string;
  occupation?: string;
  company?: string;
  website?: string;
  email: string[];
  phoneNo: FoundNumber[];
  /** The lines that are none of the above. */
  others: string[];
  address: string[];
}

/** What the text of a business card says. Nothing where it holds no number, e-mail address, occupation, company or website. */
export function processData(text: string, findNumbers: PhoneNumberFinder): ContactModel | undefined {
  const card: ContactModel = { email: [], phoneNo: [], others: [], address: [] };
  const lines = text.split('\n');

  for (const [index, printed] of lines.entries()) {
    const line = printed.replace('|', ' ');
    const numbers = numbersIn(line, findNumbers);
    const email = emailIn(line);
    const website = websiteIn(line);
    card.phoneNo.push(...numbers);

    if (email) {
      card.email.push(email);
      card.website = website ?? card.website;
    } else if (isOccupation(line)) {
      card.occupation = line;
      card.name = [lines[index - 1], lines[index - 2]].find(mayBeName) ?? card.name;
    } else if (holdsAny(line, getCompanyKeywords())) card.company = line;
    else if (website && !card.website) card.website = website;
    else if (!numbers.length) card.others.push(line);
  }

  // A number may run over two lines.
  if (!card.phoneNo.length) card.phoneNo = numbersIn(text, findNumbers);
  const [email] = card.email;
  if (!(email || card.phoneNo.length || card.occupation || card.company || card.website)) return;

  card.company ??= wordCase(email?.split('@').at(-1)?.split('.')[0]);
  card.name ??= wordCase(email?.split('@')[0]?.replace('.', ' ').replace('_', ' '));
  const excluded = card.name ? [...getOtherKeywords(), card.name] : getOtherKeywords();
  card.address = addressAmong(card.others.filter((line) => !holdsAny(line, excluded)));
  return card;
}

const holdsAny = (text: string, keywords: string[]) => keywords.some((keyword) => text.toLowerCase().includes(keyword.toLowerCase()));
const isOccupation = (line: string) => holdsAny(line, getOccupationKeywords());
/** A full stop ends an initial, "R. Kumar"; between letters it is one of a degree, "B.Sc.". */
const mayBeName = (line?: string) => line !== undefined && !containsNonCharacters(line) && !/\.(?! )/.test(line) && !isOccupation(line);
const wordCase = (text?: string) => (text ? text.split(' ').map(camelCase).join(' ') : undefined);

/** Brackets may hold a calling code without its plus, "(65) 6123 4567", but as often an area code, which must not be taken for one. */
function numbersIn(printed: string, findNumbers: PhoneNumberFinder) {
  if (!/\d/.test(printed)) return [];
  const text = printed.replaceAll('.', ' ');
  const plain = findNumbers(text);
  if (plain.length) return plain;
  const bracketed = [...text.matchAll(/\([\s+]*(\d+)\s*\)/g)].map(([, digits]) => digits);
  return findNumbers(text.replaceAll('(', '+').replaceAll(')', '')).filter(({ countryCallingCode }) => bracketed.includes(countryCallingCode));
}

function emailIn(line: string) {
  const pieces = line.toLowerCase().split(' ');
  return pieces.map((piece) => piece.replace(/\s/g, '')).findLast(isValidEmail);
}

function websiteIn(line: string) {
  const words = line.toLowerCase().split(/\s/);
  return words.find((word) => !word.includes('@') && holdsAny(word, getWebsiteKeywords()));
}

/** The lines with a word of an address, up to one that has a postal code and no such word. */
function addressAmong(lines: string[]) {
  const address: string[] = [];
  for (const line of lines) {
    if (holdsAny(line, getAddressKeywords())) address.push(line);
    else if (address.length && /\d{4}/.test(line)) return [...address, line];
  }
  return address;
}
