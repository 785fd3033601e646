import { getCountryData } from '@/core/constants/countries';
import { sumQuantities, toAmount } from '@/core/format/quantity';
import { withPlainPrint } from './amounts';
import type { KeyValueItem, Label } from './records';
import { isTax, kindOfSum, plainName, type SumKind } from './sumNames';

/** As in "Rs. 400", "$157.66 USD" or "98.50V". */
const currencyMarks = new RegExp(
  `(?<!\\p{L})(?:${getCountryData()
    .map(({ currencyCode }) => currencyCode)
    .join('|')}|\\p{L}{1,2})(?!\\p{L})`,
  'giu',
);

/** "(400.00)", "9% 45.00" or "Dhs. 45.00 only", but neither "INV-88" nor "14 Dec 2024". */
export function amountsIn(value: Label): string[] {
  const text = String(value ?? '').replace(/[\d.,]+\s*%/g, '');
  const hasDecimals = /\d[.,]\d\d(?: only)?\W*$/i.test(text);
  if (/\d[/-]\d/.test(text) || (!hasDecimals && (/\p{L}-\d/u.test(text) || /\p{L}/u.test(text.replace(currencyMarks, ''))))) return [];
  return withPlainPrint(text).match(/\d*\.?\d+/g) ?? [];
}

/** But for what is rounded. */
const isSame = (one: number, other: number) => Math.abs(one - other) < Math.min(1, one / 100);
function readSum({ key, value }: KeyValueItem) {
  const amounts = amountsIn(value);
  const text = amounts.pop() ?? '';
  // Below the columns of goods, one row tells what each of them comes to.
  return { name: plainName(key), kind: kindOfSum(key), text, amount: toAmount(text), ofColumns: amounts.map(toAmount) };
}

const notCharged: (SumKind | undefined)[] = ['tax', 'other', 'owed'];

function readPage(pairs: KeyValueItem[], ofGoods: number) {
  const sums = pairs.map(readSum).filter(({ amount }) => amount);
  const amountsOf = (kind: SumKind) => sums.filter((sum) => sum.kind === kind).map(({ amount }) => amount);
  const ofColumns = sums.flatMap((sum) => (sum.kind === 'total' ? sum.ofColumns : []));
  const charges = [...sums.flatMap(({ kind, amount }) => (notCharged.includes(kind) ? [] : amount)), ...ofColumns, ofGoods];
  const [subTotal = 0] = amountsOf('subTotal');
  const [discount = 0] = amountsOf('discount');
  return {
    sums,
    amountsOf,
    ofColumns,
    subTotal,
    discount,
    taxes: sums.filter(({ kind }) => kind === 'tax'),
    findCharge: (wanted: number) => charges.find((amount) => isSame(wanted, amount)),
  };
}
type Page = ReturnType<typeof readPage>;

/** All that may be the total, without what is still owed from earlier bills. */
function totalsOf({ amountsOf, findCharge }: Page) {
  return amountsOf('total').map((total) => amountsOf('owed').flatMap((owed) => findCharge(total - owed) ?? [])[0] ?? total);
}

/** The totals to which a tax was added. */
function totalsWith(tax: number, totals: number[], { discount, findCharge }: Page) {
  return tax ? totals.filter((total) => findCharge(total - tax) || (discount && findCharge(total - tax + discount))) : [];
}

/** Taxes may be told twice, or beside their parts. */
function taxOf(page: Page, totals: number[]) {
  const { taxes, ofColumns, findCharge } = page;
  const different = new Map(taxes.map(({ name, amount }) => [`${isTax.exec(name)?.[0]} ${amount}`, amount]));
  const amounts = taxes.map(({ amount }) => amount);
  const [all, each, most] = [sumQuantities(amounts), sumQuantities([...different.values()]), Math.max(0, ...amounts)];
  const agreeing = [all, each, most].find((tax) => totalsWith(tax, totals, page).length);
  if (agreeing) return agreeing;
  if (!each) return ofColumns.filter((amount) => amount && findCharge(Math.max(0, ...totals) - amount)).sort((one, other) => one - other)[0] ?? 0;
  return amounts.length > 2 && isSame(each, 2 * most) ? most : each;
}

function totalOf(page: Page, totals: number[], tax: number) {
  const { amountsOf, discount, subTotal, findCharge } = page;
  const charged = totalsWith(tax, totals, page).at(-1) ?? Math.max(0, ...totals);
  const lessened = totals.find((total) => discount && isSame(charged - discount, total));
  const rounded = totals.findLast((total) => isSame(total, lessened ?? charged));
  const total = rounded ?? (amountsOf('balance')[0] || (subTotal && subTotal + tax) || amountsOf('paid')[0] || amountsOf('fare')[0] || 0);
  const tip = amountsOf('tip').find((amount) => findCharge(total + amount));
  return sumQuantities([total, tip]);
}

/**
 * What a page charges. Words alone mislead, since every vendor has its own. So of all that may be the total, the one counts with which the
 * tax agrees: what it was added to stands on the page, too.
 */
export function readSums(pairs: KeyValueItem[], ofGoods = 0) {
  const page = readPage(pairs, ofGoods);
  const totals = totalsOf(page);
  const tax = taxOf(page, totals);
  // As it is printed, where it is.
  const written = (amount: number) => page.sums.find((sum) => sum.amount === amount)?.text ?? (amount ? String(amount) : '');
  return { subTotal: written(page.subTotal), discount: written(page.discount), tax: written(tax), total: written(totalOf(page, totals, tax)) };
}
