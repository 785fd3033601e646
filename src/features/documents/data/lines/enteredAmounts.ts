import { CurrencyUtils } from '@/core/format/money';

/** A document's currency, and its units for one of the organisation's. */
export interface Rated {
  currencyCode: string;
  exchangeRate: number;
}

/** An amount at the rate by which it is converted, and what it has been converted to since. */
export interface EnteredAmount {
  amount: number;
  rate: number;
  shown: number;
  /** What it was in the currency in which it was entered or opened. */
  own: Rated & { amount: number };
}

const isSame = (one: number, other: number) => Math.abs(one - other) < 1e-9;

const ofBase = (amount: number, rate: number) => ({ amount, rate: 1, shown: CurrencyUtils.convertFromBase(amount, rate) });

/** A price in the organisation's currency keeps its decimals on the way to another. */
function converted(amount: number, from: number, to: number) {
  if (from === to) return amount;
  return from === 1 ? CurrencyUtils.convertFromBase(amount, to) : CurrencyUtils.convert(amount, from, to);
}

/**
 * Converts what shows in one currency to another, always from the figure that was entered: there and back, every amount is as
 * before, whatever the rate is by then. A corrected rate leaves it alone, and what shows counts as entered at the new one. What is
 * known of an amount, or what it may be `inBase`, the organisation's currency, counts only as long as it still shows.
 */
export function convertEntered(shown: number, from: Rated, to: Rated, known?: EnteredAmount, ...inBase: number[]): EnteredAmount {
  const still = known && isSame(known.shown, shown) ? known : undefined;
  const own = (from.currencyCode !== to.currencyCode && still?.own) || { ...from, amount: shown };
  const isBack = own.currencyCode === to.currencyCode;
  const { amount } = own;
  if (isBack && own.exchangeRate !== to.exchangeRate) return { amount, rate: to.exchangeRate, shown: amount, own: { ...to, amount } };
  const origin = still ?? inBase.map((price) => ofBase(price, from.exchangeRate)).find((price) => isSame(price.shown, shown));
  const { amount: entered, rate } = origin ?? { amount: shown, rate: from.exchangeRate };
  return { amount: entered, rate, shown: isBack ? amount : converted(entered, rate, to.exchangeRate), own };
}

/** A price in the organisation's currency: a known one, if it converts to the price, or else what that comes to. One that is in it already keeps all its decimals. */
export function priceInBase(price: number, exchangeRate: number, ...known: (number | undefined)[]) {
  const rate = exchangeRate || 1;
  if (rate === 1) return price;
  return known.find((amount) => amount && isSame(CurrencyUtils.convertFromBase(amount, rate), price)) ?? CurrencyUtils.convertToBase(price, rate);
}
