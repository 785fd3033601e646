import { getCountryData } from '@/core/constants/countries';
import { roundQuantity, sumQuantities, toAmount } from '@/core/format/quantity';
import { allTaxes, numbersIn } from './amounts';
import { isTax, kindOfSum, plainName, type SumKind } from './names';
import type { KeyValueItem, Label } from './records';

/** As in "Rs. 400", "$157.66 USD" or "98.50V", but not "15.20 km". */
const currencyMarks = new RegExp(
  `(?<!\\p{L})(?:${getCountryData()
    .map(({ currencyCode }) => currencyCode)
    .join('|')}|(?!k[gm]|m[il]|lb|hr)\\p{L}{1,2})(?!\\p{L})`,
  'giu',
);

/** "(400.00)", "9% 45.00" or "Dhs. 45.00 only", but neither "INV-88" nor "14 Dec 2024", nor the number of a card or a registration. */
export function amountsIn(value: Label): string[] {
  const text = String(value ?? '').replace(/[\d.,]+\s*%/g, '');
  const hasDecimals = /\d[.,]\d\d(?: only)?\W*$/i.test(text);
  const isOther = /\p{L}-\d|\*\*/u.test(text) || /\p{L}|\d{10}/u.test(text.replace(currencyMarks, ''));
  if (/\d(?:[/-]|\.\d\d?\.)\d/.test(text) || (isOther && !hasDecimals)) return [];
  const amounts = numbersIn(text);
  return hasDecimals || amounts.length < 2 ? amounts : [];
}

/** But for what is rounded. */
const isSame = (one: number, other: number) => Math.abs(one - other) < Math.min(1, one / 100);

/** A statement may list hundreds of payments, too many to be tried together. */
const few = (amounts: number[]) => amounts.slice(0, 6);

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
  const isLess = kind === 'discount' || (kind === 'owed' && /^\W*-/.test(String(value)));
  return { name: plainName(key), kind, text, amount: isLess ? -toAmount(text) : toAmount(text) };
}

/** The sums of a page, and which of them may be its total: without what earlier bills have left unpaid. */
function readPage(pairs: KeyValueItem[], ofGoods: number) {
  const sums = pairs.flatMap(partsOf).map(readSum);
  const amountsOf = (...kinds: (SumKind | undefined)[]) => sums.flatMap(({ kind, amount }) => (amount && kinds.includes(kind) ? amount : []));
  const [subTotal = 0] = amountsOf('subTotal');
  const payments = few(amountsOf('paid', 'withheld'));

  const goods = subTotal || ofGoods;
  // A deposit may be charged, as for bottles, and not paid.
  const deposits = sums.flatMap(({ name, kind, amount }) => (kind === 'paid' && /deposit/i.test(name) ? amount : []));
  // What is only rounded makes no other sum.
  const extras = allSums([...amountsOf('discount', 'tip', 'fare', undefined), ...deposits]).filter((extra) => Math.abs(extra) > 0.02);
  /** Whether it is what the goods come to with some of the other charges. */
  const isMade = (wanted: number) => extras.some((extra) => Math.abs(goods + extra - wanted) < 0.02);
  const charges = [ofGoods, ...amountsOf('subTotal', 'total', 'fare', undefined)];
  const findCharge = (wanted: number) => charges.findLast((charge) => isSame(wanted, charge)) ?? (isMade(wanted) ? wanted : undefined);

  const tax = sumQuantities(amountsOf('tax'));
  const [named, balances] = [amountsOf('total'), amountsOf('balance')];
  // What was paid of earlier bills is part of a total only if a balance is printed without it.
  const owed = allSums([...amountsOf('owed'), ...payments.map((paid) => -paid)]).filter((old) => old > 0);
  const isIn = (total: number, old: number) => !payments.includes(old) || balances.includes(sumQuantities([total, -old]));
  const ownPart = (total: number) =>
    owed.filter((old) => isIn(total, old)).flatMap((old) => findCharge(total - old) ?? (findCharge(total - old - tax) ? total - old : []))[0];
  // A balance may be the only total that has the tax.
  const totals = [...balances, ...named].flatMap((total) => ownPart(total) ?? (named.includes(total) || findCharge(total - tax) ? total : []));
  return { sums, amountsOf, payments, goods, subTotal, totals, findCharge, isMade };
}
type Page = ReturnType<typeof readPage>;

/** The total and the tax within it: those that agree with each other come first. */
function chargedOn(page: Page) {
  const { sums, amountsOf, payments, totals, goods, subTotal, findCharge, isMade } = page;
  const most = Math.max(0, ...totals);
  // "Total includes VAT" may tell either.
  const printed = sums.flatMap(({ name, kind, amount }) => (kind === 'tax' || (kind === 'total' && isTax.test(name)) ? amount : []));
  // The number of a registration is no tax, nor is what was taxed.
  const taxes = printed.filter((amount) => !most || amount < most / 2);
  // Some vendors print only what is left to be paid. With change, that is nothing; what was paid in full would double the goods.
  const rests = amountsOf('change').length ? [] : few(totals.filter((total) => !taxes.includes(total)));
  const unpaid = rests.flatMap((rest) => payments.map((paid) => sumQuantities([rest, paid]))).filter((sum) => !goods || sum < 2 * goods);
  // "GST return filing" may be a service, so what was added to the goods comes first.
  const isAdded = (tax: number) => totals.some((total) => isSame(total - tax, goods));
  const mostFirst = allSums(taxes).sort((one, other) => Number(isAdded(other)) - Number(isAdded(one)) || other - one);
  // CGST and SGST are equal, and one of them may not be read.
  const halves = few(sums.flatMap(({ name, amount }) => (/[cs]gst/i.test(name) ? amount : [])));
  for (const tax of [...mostFirst, ...halves.map((half) => 2 * half)].filter(Boolean)) {
    const total = totals.findLast((each) => findCharge(each - tax)) ?? unpaid.findLast((each) => isMade(each - tax) || isSame(each - tax, goods));
    if (total) return { tax, total };
  }
  const missing = sumQuantities([most, -subTotal]);
  if (subTotal && isMisread(sumQuantities(printed), missing)) return { tax: missing, total: most };
  const tax = allTaxes(taxes);
  const sum = sumQuantities([subTotal, tax]);
  return { tax, total: Math.max(0, ...totals.filter(isMade)) || (subTotal && isMisread(most, sum) ? sum : most) };
}

/** Without a printed total, other sums tell it. The tax, a discount, a tip or a rounding may come after it. */
function totalOf({ sums, amountsOf, totals, subTotal, findCharge }: Page, charged: number, tax: number) {
  const spent = Math.max(0, (amountsOf('paid')[0] ?? 0) - (amountsOf('change', 'balance')[0] ?? 0));
  // Less may be left on a card, or after a deposit.
  const due = Math.max(subTotal && sumQuantities([subTotal, tax]), ...amountsOf('balance'));
  const total = charged || due || spent || amountsOf('fare')[0] || 0;
  const extras = allSums([tax, ...amountsOf('discount', 'tip', 'fare')]);
  // Cash is rounded by what the page tells. What was paid for the last bill may be nearly the same.
  const isTold = extras.some((extra) => [0, ...amountsOf(undefined)].includes(Math.abs(sumQuantities([spent, -total, -extra]))));
  // Other sums may be nearly the same, so only what comes off a total that lacks its tax may be rounded.
  const isTaxed = tax > 0 && !!findCharge(total - tax);
  const isEnd = (end: number, sum: number) => isSame(end, sum) && (isSame(end, total) || Math.abs(end - sum) < 0.02 || (end < total && !isTaxed));
  const ends = [...totals, ...(isTold ? [spent] : [])].filter((end) => extras.some((extra) => isEnd(end, total + extra)));
  // Of two totals, the whole one may come by the printed rounding.
  const roundings = sums.flatMap(({ name, amount }) => (amount && /round/i.test(name) ? [amount, -amount] : []));
  const isRounded = (end: number) => Number.isInteger(end) && roundings.some((rest) => totals.includes(sumQuantities([end, rest])));
  // What was added counts more than what was rounded.
  return ends.findLast((end) => !isSame(end, total)) ?? ends.findLast(isRounded) ?? ends.at(-1) ?? total;
}

/**
 * What a page charges. Words alone mislead, since every vendor has its own. So of all that may be the total, the one counts with which the
 * tax agrees: what it was added to stands on the page, too.
 */
export function readSums(pairs: KeyValueItem[], ofGoods = 0) {
  const page = readPage(pairs, ofGoods);
  const { tax, total } = chargedOn(page);
  // As it is printed, where it is.
  const written = (amount = 0) => (amount ? (page.sums.find((sum) => sum.amount === amount)?.text ?? String(amount)) : '');
  return {
    subTotal: written(page.subTotal),
    discount: written(page.amountsOf('discount')[0]),
    tax: written(tax),
    total: written(roundQuantity(totalOf(page, total, tax))),
  };
}
