import type { User } from '@/core/session/records';

type Measured = { length: number } | null | undefined;
type Name = Pick<User, 'firstName' | 'lastName'>;

export const isEmpty = (value: Measured) => value == null || value.length === 0;
export const isNotEmpty = (value: Measured) => value != null && value.length > 0;
export const isEmptyWithTrim = (text?: string | null) => !text?.trim();
export const isNotEmptyWithTrim = (text?: string | null) => !isEmptyWithTrim(text);

/** Capitals and accents don't count in a search, nor does the blank that keyboards put behind a word. */
const searchForm = (text?: string | null) =>
  (text ?? '')
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .normalize('NFC')
    .toLowerCase();

/** A number finds others however it is grouped: "415 555" stands in "+14155550123". */
const ungrouped = (typed: string) => (/^\+?[\d\s().-]*\d$/.test(typed) ? typed.replace(/[\s().-]/g, '') : typed);
const isPlainNumber = (text: string) => /^\+?\d{5,}$/.test(text);

/** The rows found by what was typed: first those that begin with it, then those with a word that does. */
export function findRows<Row>(rows: readonly Row[], typed: string, textsOf: (row: Row) => (string | null | undefined)[]): Row[] {
  const wanted = searchForm(typed.trim());
  if (!wanted) return [...rows];
  const number = ungrouped(wanted);
  const rankOf = (texts: string[]) => {
    if (texts.some((text) => text.startsWith(wanted))) return 0;
    if (texts.some((text) => text.split(/[^\p{L}\p{M}\p{N}]+/u).some((word) => word.startsWith(wanted)))) return 1;
    return texts.some((text) => text.includes(wanted) || (isPlainNumber(text) && text.includes(number))) ? 2 : 3;
  };
  const ranked = rows.map((row) => ({ row, rank: rankOf(textsOf(row).map(searchForm)) }));
  return ranked
    .filter(({ rank }) => rank < 3)
    .sort((one, other) => one.rank - other.rank)
    .map(({ row }) => row);
}

/** Whether the value can be read as a number. The empty text and null count as 0, so they can. */
export const isNumber = (value: unknown) => !Number.isNaN(Number(value));
/** Whether the value is a number and finite. */
export const isValidNum = (value: unknown): value is number => Number.isFinite(value);

export const capitalize = (text: unknown) => (typeof text === 'string' ? text.charAt(0).toUpperCase() + text.slice(1) : '');
export const camelCase = (text: unknown) => (typeof text === 'string' ? capitalize(text.toLowerCase()) : '');

/** One letter of the first and one of the last word; a word is of plain letters and digits. */
export function getInitials(name?: string | null) {
  const words = name?.match(/\w+/g) ?? [];
  const ends = words.length > 1 ? [words[0], words.at(-1)] : words;
  return ends.map((word) => word?.charAt(0).toUpperCase()).join('');
}

export const getZelkUserResolvedName = (user?: Name | null) => `${user?.firstName ?? ''} ${user?.lastName ?? ''}`.trim();
export const getResolvedName = (record: { name?: string | null; user?: Name | null }) => record.name || getZelkUserResolvedName(record.user);

/** India's ten digits, however they were grouped, where the number is one of that country. Any other stays as it was typed. */
export function ungroupedNumber(text: string, country?: string) {
  const digits = text.replace(/[\s()\u2010-\u2015-]/g, '');
  return country?.toUpperCase() === 'IN' && /^\d{10}$/.test(digits) ? digits : text;
}

/** A long mail address then goes on below at one of its signs, and not within a word. */
export const breakable = (address?: string | null) => address?.replace(/(?=[@.])/g, '\u200b');

export const getFileExtension = (name: string) => name.slice(name.lastIndexOf('.') + 1);
export const getFileName = (path?: string) => path?.slice(path.lastIndexOf('/') + 1);

/** Base64 of the text's UTF-8 bytes. */
export function getBase64EncStr(text: string) {
  return btoa(Array.from(new TextEncoder().encode(text), (byte) => String.fromCharCode(byte)).join(''));
}

/** Nothing for a text that isn't Base64 of UTF-8. */
export function getBase64DecStr(text: string) {
  if (text.length % 4 || !/^[A-Za-z0-9+/]*={0,2}$/.test(text)) return undefined;
  try {
    return decodeURIComponent(Array.from(atob(text), (byte) => `%${byte.charCodeAt(0).toString(16).padStart(2, '0')}`).join(''));
  } catch {
    return undefined;
  }
}

const entities: Record<string, string> = { nbsp: ' ', amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", '#39': "'" };

const blockTag = /<\/?(?:html|body|div|p|h[1-6]|hr|ul|ol|li|blockquote|pre|table|tbody|tr|t[dh])\b[^<>]*>/i;
/** What mails say of their looks. Without its end it reaches to that of the text. */
const hiddenParts = /<(style|script|title)\b.*?(?:<\/\1>|$)|<!--.*?(?:-->|$)/gis;

/** "<500 g" is a text, too. */
const tag = /<[a-z/!?][^>]*(>|$)/gi;

/** The plain text of an HTML fragment, with a blank between its paragraphs. */
export function getHtmlTagRemoved(fragment?: string | null) {
  return (fragment ?? '')
    .replace(hiddenParts, '')
    .split(blockTag)
    .filter((paragraph) => paragraph.trim())
    .join(' ')
    .replace(/<br\s*\/?>/gi, ' ')
    .replace(tag, '')
    .replace(/&(nbsp|amp|lt|gt|quot|apos|#39);/g, (entity, name) => entities[name] ?? entity);
}

/** Finds any of the words, which may be patterns, where it stands as a whole, in whatever alphabet. */
export const wholeWords = (words: string) => new RegExp(`(?<!\\p{L})(?:${words})(?!\\p{L})`, 'iu');
