import { getCurrencyCode } from '@/core/format/money';
import { toAmount } from '@/core/format/quantity';
import { wholeWords } from '@/core/format/text';
import { creditNote, isSumName, kindOfSum } from './names';
import type { DataFrame, KeyValueItem, Label, Row } from './records';
import { amountsIn } from './sums';

/** Those in which vendors bill other countries. Some of the others are words, such as KGS. */
const codes = 'USD EUR GBP CHF AUD NZD CAD SGD HKD CNY JPY INR MYR IDR THB PHP AED SAR'.split(' ');
const dollarSigns = { US$: 'USD', S$: 'SGD', A$: 'AUD', NZ$: 'NZD', C$: 'CAD', CA$: 'CAD', HK$: 'HKD', $: 'USD' };
const signs: Record<string, string> = { ...dollarSigns, '€': 'EUR', '£': 'GBP', '₹': 'INR', '₱': 'PHP', RM: 'MYR', Rp: 'IDR' };
/** Of which "$" may tell. */
const dollars = 'USD AUD NZD CAD SGD HKD TWD BND FJD SBD NAD LRD JMD TTD BBD BMD BSD BZD GYD KYD SRD XCD MXN COP CLP ARS UYU DOP CUP'.split(' ');
const currencyNames = new RegExp(`(?<![\\p{L}$])(?:${[...codes, ...Object.keys(signs)].join('|').replaceAll('$', '\\$')})(?=\\W*(?:\\d|$))`, 'gu');

function currenciesIn(texts: Label[]) {
  const found = new Set(texts.flatMap((text) => String(text).match(currencyNames) ?? []));
  // "$157.66 USD", or dollars of which nobody knows whose they are.
  if (found.size > 1 || dollars.includes(getCurrencyCode())) found.delete('$');
  return new Set([...found].map((name) => signs[name] ?? name));
}

const labelsOf = (row?: Row | null) => row?.map((cell) => cell?.label) ?? [];

const tells = (label: Label, total: number) => amountsIn(label).some((amount) => toAmount(amount) === total);

/** The currency of the total, as in "Total (USD)", "480.00 USD" and "US$ 480.00"; else the one that the page names beside other sums. */
export function currencyOf({ keyMapping, tableMapping }: DataFrame, total: number): string | undefined {
  const textsOf = (pairs: KeyValueItem[]) => pairs.flatMap(({ key, value }) => [key, value]);
  const sums = keyMapping.filter(({ key }) => isSumName(key));
  const titles = tableMapping.flatMap(([first]) => labelsOf(first));
  const ofAmount = sums.filter(({ value }) => tells(value, total));
  const isTotal = ({ key }: KeyValueItem) => kindOfSum(key) === 'total';
  // Beside a printed total, another one tells what it comes to in another currency.
  const others = ofAmount.some(isTotal) ? sums.filter((sum) => !isTotal(sum)) : sums;
  const ofTotal = currenciesIn(textsOf(ofAmount));
  const ofPage = currenciesIn([...textsOf([...others, ...keyMapping.filter(({ key }) => /currency/i.test(key))]), ...titles]);
  const found = ofTotal.size ? ofTotal : ofPage;
  return found.size === 1 ? [...found][0] : undefined;
}

/** Whether the vendor gives the total back. */
export function isCredit({ keyMapping, tableMapping }: DataFrame, total: number) {
  // Beside an amount, it is what was taken off.
  const isNote = (labels: Label[]) => creditNote.test(labels.join(';')) && !labels.some((label) => /\d[.,]\d\d\D*$/.test(String(label)));
  // Neither "Total :- 56.90" nor "Total (RM) 56.90"
  const isBelowZero = (value: Label) => /^\W*(?:(?<!:)-(?![ -])|\(.*\)\W*$)/.test(String(value)) && tells(value, total);
  return (
    tableMapping.flat().some((row) => isNote(labelsOf(row))) ||
    keyMapping.some(({ key, value }) => isNote([key, value]) || (kindOfSum(key ?? '') === 'total' && isBelowZero(value)))
  );
}

/** Whether no total was found, neither among the sums nor in the last row of the goods. */
export function lacksTotal({ keyMapping, tableMapping }: DataFrame, total: number) {
  const isTotal = (label: Label) => ['total', 'balance'].includes(kindOfSum(String(label ?? '')) ?? '');
  return !(
    keyMapping.some(({ key, value }) => isTotal(key) && amountsIn(value).length) ||
    tableMapping.flat().some((row) => labelsOf(row).some(isTotal) && labelsOf(row).some((label) => tells(label, total)))
  );
}

/** The kind of GST, where the page charges one alone: that between states, or that within one. Many forms name both. */
export function gstOf({ keyMapping, tableMapping }: DataFrame) {
  const isCharged = (label: Label) => /[1-9]/.test(String(label));
  const labels = tableMapping.map((table) => table.map(labelsOf));
  const charged = [
    ...keyMapping.flatMap(({ key, value }) => (isCharged(value) ? key : [])),
    ...labels.flatMap(([titles = [], ...rows]) => titles.filter((_, column) => rows.some((row) => isCharged(row[column])))),
    // A column may tell the type of tax.
    ...labels.flat().flatMap((row) => (isCharged(row.at(-1)) ? row.filter((label) => /^[csi]gst$/i.test(String(label))) : [])),
  ].join(' ');
  const [isBetween, isWithin] = ['igst', '[cs]gst'].map((name) => wholeWords(name).test(charged));
  return isBetween === isWithin ? undefined : isBetween ? 'IGST' : 'CGST';
}
