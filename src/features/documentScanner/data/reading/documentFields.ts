import { getDateFromDDMMYYString, getDateInDDMMYYYYFormat, getDatePlusDays } from '@/core/format/dates';
import { sumQuantities } from '@/core/format/quantity';
import { wholeWords } from '@/core/format/text';
import { dateStringToZelkDocumentDate } from './dates';
import type { ItemTotals } from './lineItems';
import type { KeyValueItem } from './records';
import { plainName } from './sumNames';
import { readSums } from './sums';

/** The keys but the first are also those of their labels. */
export interface ScannedDocumentFields {
  docNumber: string;
  /** DD-MM-YYYY, or empty. */
  document_date: string;
  /** DD-MM-YYYY, or empty. */
  Due: string;
  sub_total: string;
  Discount: string;
  tax_amount: string;
  total_amount: string;
}

type Text = Record<'key' | 'value', string>;

/** The vendor's own number, also one without a name, comes before that of the order which it answers. */
const numberNames = [
  wholeWords('inv|invoice|invois|facture|faktur|bill?|nota'),
  wholeWords('receipt|rcpt|resit|struk|memo|slip|doc|document|folio|ticket|ch(?:ec)?k|trans|txn|trx|crn|[os]i|or(?= no|\\W*$)|ro|nomor'),
  /^\W*(?:no|number)?[.:#\s]*$/i,
  wholeWords('(?:purchase |sales )?order|po|commande'),
];
const otherNumbers = wholeWords('date|dates|due|to|total|amount|value|reg|gst no|period|month|way|page|items?|uuid|irn|account|a/c|client|version|details');

export const namesNumber = (key: string) => !otherNumbers.test(key) && numberNames.some((names) => names.test(key));

export const namesMerchant = (key = '') => /^(?:(?:merchant|company|store|vendor)(?: name)?|shop|seller|supplier|sold by)\W*$/i.test(key);

/** Unless the page calls it a number, neither an amount nor a date, nor a text with a number in it. */
const isNumber = ({ key, value }: Text) =>
  /\d/.test(value) &&
  !otherNumbers.test(key) &&
  (/(?:\bno|number|#)\W*$/i.test(key) || (!/[.,]\d\d\D*$|\p{L}{4} |^\d+ \p{L}{3}\D*$/u.test(value) && !dateStringToZelkDocumentDate(value)));

function findNumber(texts: Text[]) {
  const numbers = texts.map(({ key, value }) => ({ key: plainName(key), value: value.replace(/^(?:no|nomor|#)\W+/i, '') })).filter(isNumber);
  return numberNames.flatMap((names) => numbers.find(({ key }) => names.test(key)) ?? [])[0]?.value ?? '';
}

/** That of the invoice comes before any other. One without a name comes last, such as at the foot of a till's receipt. */
const dateNames = [
  wholeWords('(?:inv|invoice|bill|tax|faktur)(?: date|/tax date|/? ?point)|date (?:of issue|issued)'),
  wholeWords('date|dated|dt|issued|tarikh|tanggal|tgl|التاريخ'),
  /^/,
];
/** These count only where the page tells no other. */
const laterDates = wholeWords('order|delivery|ship|service|departure|out');
/** The last day to pay. Services and deposits may be due, too. */
const dueNames = '(?<=^|(?:payment|amount|balance|total|invoice|bill|date|is) )due(?! to)|pay (?:by|before)|bayar sebelum|tarikh akhir|jatuh tempo|échéance';
const otherDates = wholeWords(`your|from|period|arrival|arrive|expiry|exp|reg|in|next|if|after|until|valid|akhir|due(?! to)|${dueNames}`);

export const namesDate = (key: string) => !otherDates.test(key) && dateNames.slice(0, -1).some((names) => names.test(key));

function findDate(texts: Text[]) {
  const dates = texts
    .filter(({ key }) => !otherDates.test(key))
    .flatMap(({ key, value }) => {
      const date = dateStringToZelkDocumentDate(value) || dateStringToZelkDocumentDate(key);
      return date ? [{ key, date }] : [];
    });
  const usual = dates.filter(({ key }) => !laterDates.test(key));
  return (dateNames.flatMap((names) => usual.find(({ key }) => names.test(key)) ?? [])[0] ?? dates[0])?.date ?? '';
}

const dueDates = wholeWords(dueNames);
const dueOf = ({ key, value }: Text) => (dueDates.test(key) && !/next/i.test(key) ? dateStringToZelkDocumentDate(value) : '');

const namesTerms =
  /^(?:terms?\W*$|(?:payment|credit) (?:terms?|days|period)|(?:term(?:a|in)|tempoh?|syarat)(?: bayaran| pembayaran| kredit)?\W*$|(?:pay|due).* within\W*$)|terms? of payment/i;
/** The days of "Net 15", "14 hari", "2% 10 days, net 30" or "30 Days, 2% interest after 60 days" */
const termDays = /(?<=\bnet )\d{1,3}|(?<=^\D*)\d{1,3}(?= days?| hari|$)/i;

/** How many days after the bill's it is due. */
function termsOf({ key, value }: Text) {
  // "Amount due" is a sum, but for "14 days".
  if (!namesTerms.test(key) && !(dueDates.test(key) && /days?|hari|on receipt/i.test(`${key} ${value}`))) return undefined;
  return /on receipt/i.test(`${key} ${value}`) ? 0 : termDays.exec(value)?.[0];
}

function findDue(texts: Text[], documentDate: string) {
  const issued = getDateFromDDMMYYString(documentDate);
  // An earlier day is that of another bill.
  const printed = texts.map(dueOf).find((due) => due && !(getDateFromDDMMYYString(due) < issued));
  const days = texts.map(termsOf).find((terms) => terms !== undefined);
  return printed ?? (documentDate && days !== undefined ? getDateInDDMMYYYYFormat(getDatePlusDays(issued, Number(days))) : '');
}

/** Whether it tells the number, a date, the terms or the vendor. */
export const isOfHead = ({ key, value }: Text) =>
  /\p{L}/u.test(key) &&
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
    Due: findDue(texts, document_date),
    sub_total,
    Discount: sums.discount,
    tax_amount,
    total_amount: sums.total || (sub_total && String(sumQuantities([sub_total, tax_amount]))),
  };
}
