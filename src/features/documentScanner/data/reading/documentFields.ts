import { getDateFromDDMMYYString, getDateInDDMMYYYYFormat, getDatePlusDays } from '@/core/format/dates';
import { sumQuantities } from '@/core/format/quantity';
import { dateStringToZelkDocumentDate } from './dates';
import type { ItemTotals } from './lineItems';
import { dueDates, laterDates, namesDate, namesMerchant, namesNumber, namesTerms, numberNames, otherDates, ownDates, plainName } from './names';
import type { KeyValueItem } from './records';
import { readSums } from './sums';

/** The keys but the first are also those of their labels. */
export interface ScannedDocumentFields {
  docNumber: string;
  /** DD-MM-YYYY, or empty. */
  document_date: string;
  /** DD-MM-YYYY, or empty. */
  Due: string;
  /** How many days after the document's date it is due, where no day is printed. */
  termDays?: number;
  sub_total: string;
  Discount: string;
  tax_amount: string;
  total_amount: string;
}

type Text = Record<'key' | 'value', string>;

/** Unless the page calls it a number, neither an amount nor a date, nor a text with a number in it. */
const isNumber = ({ key, value }: Text) =>
  /\d/.test(value) &&
  namesNumber(key) &&
  (/(?:\bno|number|#)\W*$/i.test(key) || (!/[.,]\d\d\D*$|\p{L}{4} |^\d+ \p{L}{3}\D*$/u.test(value) && !dateStringToZelkDocumentDate(value)));

function findNumber(texts: Text[]) {
  const numbers = texts.map(({ key, value }) => ({ key: plainName(key), value: value.replace(/^(?:no|nomor|#)\W+/i, '') })).filter(isNumber);
  // By the name that comes first in the list, not on the page.
  return numberNames.flatMap((names) => numbers.find(({ key }) => names.test(key)) ?? [])[0]?.value ?? '';
}

/** One without a name comes last, such as at the foot of a till's receipt. */
function findDate(texts: Text[]) {
  const dates = texts
    .filter(({ key }) => !otherDates.test(key))
    .map(({ key, value }) => ({ key, date: dateStringToZelkDocumentDate(value) || dateStringToZelkDocumentDate(key) }))
    .filter(({ date }) => date);
  const usual = dates.filter(({ key }) => !laterDates.test(key));
  const found = usual.length ? usual : dates;
  const named = found.filter(({ key }) => namesDate(key));
  return (named.find(({ key }) => ownDates.test(key)) ?? named[0] ?? found[0])?.date ?? '';
}

const dueOf = ({ key, value }: Text) => (dueDates.test(key) && !/next/i.test(key) ? dateStringToZelkDocumentDate(value) : '');

/** "Net 15", "14 hari", "2% 10 days, net 30" or "30 Days, 2% interest after 60 days"; a word for what is payable at once */
const terms =
  /(?<=\bnet )\d{1,3}(?: days?)?|(?<=^\D*)\d{1,3}(?: ?d(?:ays?)?\b| ?hari|(?=th\b)|$)|on (?:receipt|presentation)|immediate|^(?:strictly )?(?:cod|cash|tunai)\b(?!.*(?:\d|[ck]redit))/i;

/** "30 days EOM" and "20th of month following" begin when the bill's month is over. */
const afterMonth = /\b(?:eom|end of month|prox)\b|\d(?:st|nd|rd|th)\b/i;

/** How many days after the bill's it is due. */
function termsOf({ key, value }: Text) {
  const found = (terms.exec(plainName(value)) ?? terms.exec(key))?.[0];
  // "Amount due" and "Payment mode" may tell a sum or a number, but for "14 days".
  const isTold = found && (namesTerms.test(key) || ((dueDates.test(key) || /payment mode|^payment\W*$/i.test(key)) && /\p{L}/u.test(found)));
  return isTold ? Number.parseInt(found, 10) || 0 : undefined;
}

function findDue(texts: Text[], documentDate: string): Pick<ScannedDocumentFields, 'Due' | 'termDays'> {
  const issued = getDateFromDDMMYYString(documentDate);
  // An earlier day is that of another bill.
  const printed = texts.map(dueOf).find((due) => due && !(getDateFromDDMMYYString(due) < issued));
  // "Payable within 7 days" may be the condition of a discount.
  const found = [...texts.filter(({ key }) => /term/i.test(key)), ...texts].find((text) => termsOf(text) !== undefined);
  const days = found && termsOf(found);
  if (printed || days === undefined) return { Due: printed ?? '' };
  if (afterMonth.test(`${found?.key} ${found?.value}`)) return { Due: getDateInDDMMYYYYFormat(new Date(issued.getFullYear(), issued.getMonth() + 1, days)) };
  return { Due: documentDate && getDateInDDMMYYYYFormat(getDatePlusDays(issued, days)), termDays: days };
}

/** Whether it tells the number, a date, the terms or the vendor. */
export const isOfHead = ({ key, value }: Text) =>
  /[\p{L}#]/u.test(key) &&
  ([namesDate, namesNumber, namesMerchant].some((names) => names(key)) || !!dueOf({ key, value }) || termsOf({ key, value }) !== undefined);

/** The totals of the items stand in for those that the page doesn't tell. */
export function processKeyMappingDocument(keyMapping: KeyValueItem[], ofItems?: ItemTotals): ScannedDocumentFields {
  const pairs = keyMapping.map(({ key, value }) => ({ key: key ?? '', value }));
  const sums = readSums(pairs, ofItems?.subTotal);
  const texts = pairs.map(({ key, value }) => ({ key, value: String(value ?? '').replace(/^[\s:.]+/, '') }));
  const sub_total = sums.subTotal || String(ofItems?.subTotal ?? '');
  const tax_amount = sums.tax || String(ofItems?.totalTaxAmount ?? '');
  const document_date = findDate(texts);
  return {
    docNumber: findNumber(texts),
    document_date,
    ...findDue(texts, document_date),
    sub_total,
    Discount: sums.discount,
    tax_amount,
    total_amount: sums.total || (sub_total && String(sumQuantities([sub_total, tax_amount]))),
  };
}
