import { getCountryData } from '@/core/constants/countries';
import { sumQuantities, toAmount } from '@/core/format/quantity';
import { numbersIn } from './amounts';
import type { KeyValueItem, Label } from './records';
import { isTax, kindOfSum, plainName, type SumKind } from './sumNames';

/** As in "Rs. 400", "$157.66 USD" or "98.50V", but not "15.20 km". */
export const currencyMarks = new RegExp(
  `(?<!\\p{L})(?:${getCountryData()
    .map(({ currencyCode }) => currencyCode)
    .join('|')}|(?!k[gm]|m[il]|lb|hr)\\p{L}{1,2})(?!\\p{L})`,
  'giu',
);

/** "(400.00)", "9% 45.00" or "Dhs. 45.00 only", but neither "INV-88" nor "14 Dec 2024", nor the number of a registration. */
export function amountsIn(value: Label): string[] {
  const text = String(value ?? '').replace(/[\d.,]+\s*%/g, '');
  const hasDecimals = /\d[.,]\d\d(?: only)?\W*$/i.test(text);
  const isOther = /\p{L}-\d/u.test(text) || /\p{L}|\d{10}/u.test(text.replace(currencyMarks, ''));
  if (/\d(?:[/-]|\.\d\d?\.)\d/.test(text) || (isOther && !hasDecimals)) return [];
  const amounts = numbersIn(text);
  return hasDecimals || amounts.length < 2 ? amounts : [];
}

/** But for what is rounded. */
const isSame = (one: number, other: number) => Math.abs(one - other) < Math.min(1, one / 100);

const closest = (wanted: number, amounts: number[]) =>
  amounts.filter((amount) => isSame(wanted, amount)).sort((one, other) => Math.abs(one - wanted) - Math.abs(other - wanted))[0];

/** A statement may list hundreds of payments, too many to be tried together. */
const few = (amounts: number[]) => amounts.slice(0, 8);

/** What the amounts come to, taken together in every way. */
const allSums = (amounts: number[]) => few(amounts).reduce((sums, amount) => sums.flatMap((sum) => [sum, sumQuantities([sum, amount])]), [0]);

/** Whether an amount was read as another one: without its point, or with its currency's sign as a digit. Another digit may as well be a charge that wasn't read. */
function isMisread(read: number, amount: number) {
  const [digits, own] = [read, amount].map((each) => each.toFixed(2).replace('.', '').replace(/0+$/, '')) as [string, string];
  return own.length > 2 && [digits, digits.slice(1)].includes(own);
}

/** "DPP=54,054 PPN=5,946" in one text are two sums. */
function partsOf(pair: KeyValueItem): KeyValueItem[] {
  const parts = [...`${pair.key}=${pair.value}`.matchAll(/(\p{L}+)= ?(\d[\d.,]*)/gu)];
  return parts.length > 1 ? parts.map(([, key = '', value]) => ({ key, value })) : [pair];
}

function readSum({ key, value }: KeyValueItem) {
  const text = amountsIn(value).at(-1) ?? '';
  const kind = kindOfSum(key);
  // Too much may have been paid before.
  const sign = kind === 'owed' && /^\W*-/.test(String(value)) ? -1 : 1;
  return { name: plainName(key), kind, text, amount: sign * toAmount(text) };
}

function readPage(pairs: KeyValueItem[], ofGoods: number) {
  const sums = pairs
    .flatMap(partsOf)
    .map(readSum)
    .filter(({ text }) => text);
  const amountsOf = (...kinds: (SumKind | undefined)[]) => sums.flatMap(({ kind, amount }) => (amount && kinds.includes(kind) ? amount : []));
  const [subTotal = 0] = amountsOf('subTotal');
  const [discount = 0] = amountsOf('discount');
  const charges = [...amountsOf('subTotal', 'total', 'discount', 'tip', 'fare', undefined), ofGoods];
  // What is only rounded makes no other sum.
  const extras = allSums([...amountsOf('tip', 'fare', undefined), ...amountsOf('discount').map((amount) => -amount)]).filter((extra) => Math.abs(extra) > 0.02);
  /** Whether it is what the goods come to with some of the other charges. */
  const isMade = (wanted: number) => [subTotal, ofGoods].some((goods) => goods && extras.some((extra) => Math.abs(goods + extra - wanted) < 0.02));
  const findCharge = (wanted: number) => closest(wanted, charges) ?? (isMade(wanted) ? wanted : undefined);

  const owed = few(amountsOf('owed'));
  const payments = few(amountsOf('paid'));
  const unpaid = [...owed, ...owed.flatMap((old) => payments.map((paid) => old - paid))].filter(Boolean);
  const [tax = 0] = amountsOf('tax');
  const printed = new Set(amountsOf('total', 'balance'));
  /** What was paid of earlier bills is part of a total only if another one is printed without it. */
  const isIn = (total: number, old: number) => !payments.includes(old) || printed.has(sumQuantities([total, -old]));
  /** Without what is still owed from earlier bills. */
  const ownPart = (total: number) =>
    unpaid.filter((old) => isIn(total, old)).flatMap((old) => findCharge(total - old) ?? (tax && findCharge(total - old - tax) ? total - old : []))[0];
  const [named, balances] = [amountsOf('total'), amountsOf('balance')];
  // What is due may be the only one that has the tax.
  const due = few(balances).filter((balance) => balance > Math.max(0, ...named) && allSums(amountsOf('tax')).some((taxes) => findCharge(balance - taxes)));
  const totals = [...due, ...named.map((total) => ownPart(total) ?? total), ...balances.flatMap((balance) => ownPart(balance) ?? [])];
  return { sums, amountsOf, payments, subTotal, discount, totals, findCharge, isMade };
}
type Page = ReturnType<typeof readPage>;

/** The totals to which a tax was added. Some vendors print only what is left to be paid. */
function totalsWith(tax: number, { totals, payments, subTotal, findCharge, isMade }: Page) {
  if (!tax) return [];
  const found = totals.filter((total) => findCharge(total - tax));
  if (found.length) return found;
  return totals
    .flatMap((total) => payments.map((paid) => sumQuantities([total, paid])))
    .filter((total) => isMade(total - tax) || sumQuantities([total, -tax]) === subTotal);
}

/** Taxes may be told twice, or beside their parts. */
function taxOf(page: Page) {
  const { sums, totals, subTotal } = page;
  const most = Math.max(0, ...totals);
  const missing = sumQuantities([most, -subTotal]);
  const named = sums.filter(({ name, kind, amount }) => kind === 'tax' || (kind === 'total' && isTax.test(name) && amount < most / 4));
  // "Less VAT" tells what somebody need not pay, or what is added again.
  const added = named.filter(({ name }) => !/^less/i.test(name));
  const printed = added.length ? added : named;
  // The number of a registration is no tax, nor is what was taxed.
  const taxes = printed.filter(({ amount }) => amount && (!most || amount < most / 2));
  const amounts = taxes.map(({ amount }) => amount);
  const different = new Map(taxes.map(({ name, amount }) => [`${isTax.exec(name)?.[0]} ${amount}`, amount]));
  const each = sumQuantities([...different.values()]);
  const agreeing = allSums(amounts)
    .sort((one, other) => other - one)
    .find((tax) => totalsWith(tax, page).length);
  if (agreeing) return agreeing;
  if (subTotal && [each, ...printed.map(({ amount }) => amount)].some((tax) => isMisread(tax, missing))) return missing;
  const largest = Math.max(0, ...amounts);
  return different.size > 2 && isSame(each, 2 * largest) ? largest : each;
}

function totalOf(page: Page, tax: number) {
  const { sums, amountsOf, totals, discount, subTotal, isMade } = page;
  const most = Math.max(0, ...totals);
  const sum = sumQuantities([subTotal, -discount, tax]);
  const charged = totalsWith(tax, page).at(-1) ?? totals.findLast(isMade) ?? (tax && subTotal && isMisread(most, sum) ? sum : most);
  const discounts = allSums(sums.flatMap(({ name, kind, amount }) => (kind === 'discount' || /^less vat/i.test(name) ? amount : []))).filter(Boolean);
  const lessened = totals.find((total) => discounts.some((off) => isSame(charged - off, total)));
  const rounded = totals.findLast((total) => isSame(total, lessened ?? charged));
  const change = sums.find(({ name }) => /^(?:(?:your |cash )?change(?! fee)|kembali|baki|balance$)/i.test(name))?.amount ?? 0;
  const spent = Math.max(0, sumQuantities([amountsOf('paid')[0], -change]));
  const total = (rounded ?? charged) || (subTotal && sumQuantities([subTotal, tax])) || amountsOf('balance')[0] || spent || amountsOf('fare')[0] || 0;
  const tips = allSums([...amountsOf('tip', 'fare'), tax]).filter((amount) => amount > 0.02);
  const tip = tips.find((amount) => [spent, ...amountsOf('total', undefined)].some((paid) => Math.abs(paid - total - amount) < 0.02));
  // Cash is rounded below the total.
  const roundings = sums.flatMap(({ name, amount }) => (/^(?:rounding|pembulatan)/i.test(name) ? [amount, -amount] : []));
  const rounding = roundings.find((amount) => [...amountsOf('paid'), spent].includes(sumQuantities([total, amount])));
  return sumQuantities([total, tip, rounding]);
}

/**
 * What a page charges. Words alone mislead, since every vendor has its own. So of all that may be the total, the one counts with which the
 * tax agrees: what it was added to stands on the page, too.
 */
export function readSums(pairs: KeyValueItem[], ofGoods = 0) {
  const page = readPage(pairs, ofGoods);
  const tax = taxOf(page);
  // As it is printed, where it is.
  const written = (amount: number) => (amount ? (page.sums.find((sum) => sum.amount === amount)?.text ?? String(amount)) : '');
  return { subTotal: written(page.subTotal), discount: written(page.discount), tax: written(tax), total: written(totalOf(page, tax)) };
}
