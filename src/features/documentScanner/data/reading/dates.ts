import { AppDateFormat } from '@/core/constants/dateFormats';
import { getDateFromString, getDateInDDMMYYYYFormat, getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { RegexUtils } from '@/core/format/RegexUtils';
import { TokenManager } from '@/core/session/TokenManager';
import type { AnalysisBlock } from './records';

/** In English, Indonesian, Malay and French. */
const months = [
  ...['january januari janvier', 'february februari février', 'march maret mac mars', 'april avril', 'may mei mai', 'june juni jun juin'],
  ...['july juli julai juillet', 'august agustus ogos août', 'september septembre', 'october oktober octobre', 'november novembre'],
  'december desember disember décembre',
].map((names) => names.split(' ').flatMap((name) => [name, name.slice(0, 3)]));

/** From 1; 0 for what is neither a month's name nor its first three letters. */
const monthOf = (name: string) => months.findIndex((names) => names.includes(name.toLowerCase())) + 1;

const formatNames = ['MM/dd/yyyy', 'dd/MM/yyyy', 'yyyy/MM/dd', 'dd/MMM/yyyy'].flatMap((name) => ['/', '-', ' '].map((mark) => name.replaceAll('/', mark)));

/** Reorders the pieces of a date as they are written, without looking whether the day exists. */
export const DateUtils = {
  checkIfStringHasOnlyWhiteSpaces: (text: string) => RegexUtils.getWhiteSpacesRegex().test(text),

  splitDateComponents(text: string): string[] {
    const separator = ['/', '-', ' '].find((mark) => text.includes(mark));
    return separator ? text.split(separator).filter((piece) => !DateUtils.checkIfStringHasOnlyWhiteSpaces(piece)) : [];
  },

  convertMonthToNumberMonth(text: string) {
    return text.length === 3 && monthOf(text) ? String(monthOf(text)).padStart(2, '0') : undefined;
  },

  getDateComponents(text: string, format: string): string {
    if (!formatNames.includes(format)) return '';
    const order = DateUtils.splitDateComponents(format);
    const pieces = DateUtils.splitDateComponents(text);
    const piece = (name: string) => pieces[order.indexOf(name)];
    const month = piece('MM') ?? DateUtils.convertMonthToNumberMonth(piece('MMM') ?? '');
    return [piece('yyyy'), month, piece('dd')].filter(Boolean).join('-');
  },

  convertDatetoYYYYMMDD: (text: string, format: string): string => (formatNames.includes(format) ? DateUtils.getDateComponents(text, format) : text),
};

function dayOf(year: string, month: string | number, day: string) {
  const date = new Date(Number(year.length === 2 ? `20${year}` : year), Number(month) - 1, Number(day));
  return date.getMonth() === Number(month) - 1 && date.getDate() === Number(day) ? date : undefined;
}

function prefersMonth(separator: string) {
  const { country, dateFormat } = TokenManager.shared().getSelectedTenant() ?? {};
  // Americans and Filipinos print it so, whatever their organisation's format is.
  return ['US', 'PH'].includes(country ?? '') || (separator === '/' && /^m/i.test(dateFormat ?? ''));
}

function dayOfNumbers(first: string, separator: string, second: string, year: string) {
  const dayFirst = dayOf(year, second, first);
  const monthFirst = dayOf(year, first, second);
  return prefersMonth(separator) ? (monthFirst ?? dayFirst) : (dayFirst ?? monthFirst);
}

/** Neither the sort code 20-11-43 nor a part of a longer number. */
const numericDates = /(?<![-/.\d])(\d\d?)([-/.])(\d\d?)\2(20\d\d|(?<=\/)\d\d)(?![-/.]?\d)/g;
const isDayOnly = (piece = '') => Number(piece) > 12 && Number(piece) < 32;
const states =
  'AL AK AZ AR CA CO CT DC DE FL GA HI IA IL IN KS KY LA MA MD ME MI MN MO MS MT NC ND NE NH NJ NM NV NY OH OK OR PA RI SC SD TN TX UT VA VT WA WI WV WY';
/** "San Jose, CA 95112", but neither "Petaling Jaya, MY 47500" nor "DO 10071, PO 45321" */
const americanAddress = new RegExp(`, (?:${states.replaceAll(' ', '|')}) \\d{5}\\b`);
/** Elsewhere, goods may be sent to America. */
const isAmerican = (page: string) => americanAddress.test(page) && !/\b(?:gst|vat|sst|ppn)/i.test(page);

/**
 * The dates of a page that are written alike have one order of day and month, which one of them or an American address may tell. Turns a date
 * into the organisation's order. "13/12/26" may be a batch, and tells nothing of "1/12/2026".
 */
export function dateTurner(blocks: AnalysisBlock[]) {
  const page = blocks.map(({ text }) => text).join('\n');
  const dates = [...page.matchAll(numericDates)];
  return (text: string) =>
    text.replace(numericDates, (date, first, separator, second, year) => {
      const alike = dates.filter(([, , mark, , other]) => mark === separator && other?.length === year.length);
      const isDayFirst = alike.some(([, piece]) => isDayOnly(piece));
      const isMonthFirst = alike.some(([, , , piece]) => isDayOnly(piece)) || (!isDayFirst && isAmerican(page));
      return isDayFirst === isMonthFirst || isMonthFirst === prefersMonth(separator) ? date : [second, first, year].join(separator);
    });
}

const usualForms: [RegExp, (...pieces: string[]) => Date | undefined][] = [
  [/^(\d{4})-(\d\d)-(\d\d)$/, dayOf],
  [/^(\d\d?)([-/.])(\d\d?)\2(\d\d|\d{4})$/, dayOfNumbers],
  [/^(\d\d?)[-/. ]*(\p{L}+)[-/., ]*(\d\d|\d{4})$/u, (day, month, year) => dayOf(year, monthOf(month), day)],
  [/^(\p{L}+)[-/. ]*(\d\d?)[-/., ]+(\d\d|\d{4})$/u, (month, day, year) => dayOf(year, monthOf(month), day)],
];

/** Never left to the engine, whose readings differ from phone to phone. */
function readUsualForm(text: string) {
  for (const [form, read] of usualForms) {
    const found = form.exec(text);
    if (found) return read(...found.slice(1));
  }
}

const patterns = [
  [RegexUtils.getDateddmmyyyyRegex(), 'dd/MM/yyyy'],
  [RegexUtils.getDatemmddyyyyRegex(), 'MM/dd/yyyy'],
  [RegexUtils.getDateyyyymmddRegex(), 'yyyy/MM/dd'],
  [RegexUtils.getDateddmonyyRegex(), 'dd/MMM/yyyy'],
] as const;

function readDate(text: string) {
  const date = readUsualForm(text);
  if (date && date.getFullYear() >= 2010) return getDateInYYYYMMDDFormat(date);
  const format = patterns.find(([pattern]) => pattern.test(text))?.[1];
  return format ? DateUtils.convertDatetoYYYYMMDD(text, format) : '';
}

export const timeOfDay = /(?:\bat |T|-)?\d\d?(?::\d\d){1,2}(?: ?[ap]m| [+-]\d{4})?|\b\d\d? ?[ap]m\b/i;

/** Without the time, the day of the week, and what stands between the pieces, as in "Sun 18th May '25, 10:47 am". */
const bareDate = (text: string) =>
  text
    .replace(timeOfDay, '')
    .replace(/(?<=\d)(?:st|nd|rd|th)\b/g, '')
    .replace(/^\p{L}+[, ]+(?=\d+(?:\/\w+\/| ?\p{L})|\p{L}+ \d)/u, '')
    .replace(/['’]/g, ' ')
    .replace(/^[\s,]+|[\s,/]+$/g, '');

/** A printed date as year, month and day; empty when it is none. */
export function getDocumentDateData(text: string | null | undefined) {
  const whole = text?.trim() ?? '';
  return readDate(whole.split(' ')[0] ?? '') || readDate(bareDate(whole));
}

/** An invalid date when it can't be read. */
export const buildZelkDocumentDate = (text: string | null | undefined) => getDateFromString(getDocumentDateData(text), AppDateFormat.Format_YYYY_MM_DD);

/** A printed date as documents hold it; empty when it is none. */
export const dateStringToZelkDocumentDate = (text: string | null | undefined) => getDateInDDMMYYYYFormat(buildZelkDocumentDate(text));
