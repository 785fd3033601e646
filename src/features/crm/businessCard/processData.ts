import type { FoundNumber, PhoneNumberFinder } from '@/core/format/phoneNumber';
import { getCompanyKeywords, occupations } from '../data/cardKeywords';
import { addressAmong } from './cardAddress';
import { bestFirst, readLine } from './cardLine';
import { isLike, nameAmong, wordCase } from './cardName';

export interface ContactModel {
  name?: string;
  occupation?: string;
  company?: string;
  website?: string;
  /** The person's own first. */
  email: string[];
  /** The mobile first. */
  phoneNo: FoundNumber[];
  /** The lines that are none of the above. */
  others: string[];
  address: string[];
}

/** What the text of a business card says. Nothing where it holds no number, e-mail address, occupation, company or website. */
export function processData(text: string, findNumbers: PhoneNumberFinder): ContactModel | undefined {
  const lines = text.split(/\s*\n\s*| {3,}(?=\p{L})/u).flatMap((printed) => readLine(printed, findNumbers));
  const texts = lines.map((line) => line.text.replace(/\s*\|\s*/g, ' ')).filter(Boolean);
  const address = addressAmong(texts);
  // One may be misread, with blanks, a comma or another sign.
  const emails = emailsIn(text) ?? emailsIn(text.replace(/ *[@©] */g, '@').replace(/(?<=@\S+),/g, '.')) ?? [];
  const name = nameAmong(lines, emails) ?? partOf(emails, nameInEmail);
  const email = emails.sort((one, other) => Number(isLike(other, name)) - Number(isLike(one, name)));
  const phoneNo = bestFirst(lines.flatMap(({ numbers }) => numbers));

  const work = workAmong(texts.filter((line) => !address.includes(line)));
  const found = Object.values(work).flatMap((part) => part?.toLowerCase() ?? []);
  if (![...email, ...phoneNo, ...found].length) return undefined;
  const others = texts.filter((line) => !found.some((part) => line.toLowerCase().includes(part)));
  return { name, ...work, company: work.company ?? partOf(email, companyInEmail), email, phoneNo, others, address };
}

const emailsIn = (text: string) => text.toLowerCase().match(/[\w.+-]+@[\w.-]+\.[a-z]{2,}/g);

const workAmong = (lines: string[]) => ({
  occupation: lines.findLast((line) => occupations.test(line)),
  company: lines.findLast((line) => getCompanyKeywords().some((keyword) => line.toLowerCase().includes(keyword))),
  website: /\S*(?:www\.|http|\.(?:com|net|org|co)\b)\S*/.exec(lines.join('\n').toLowerCase())?.[0],
});

const nameInEmail = /(?<!\S)([a-z]+)[._]([a-z]+)@/;
const companyInEmail = /@(?!(?:gmail|yahoo|hotmail|outlook|live|icloud|aol)\.)([^.]+)/;
/** "Ann Lee" or "Acme" of "ann.lee@acme.com". */
const partOf = (emails: string[], part: RegExp) => wordCase(part.exec(emails.join(' '))?.slice(1).join(' ') ?? '') || undefined;
