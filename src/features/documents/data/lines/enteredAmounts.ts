import { CurrencyUtils } from '@/core/format/money';

/** An amount at the rate at which it was entered or opened, and what it has been converted to since. */
export interface EnteredAmount {
  amount: number;
  rate: number;
  shown: number;
}

const isSame = (one: number, other: number) => Math.abs(one - other) < 1e-9;

const ofBase = (amount: number, rate: number): EnteredAmount => ({ amount, rate: 1, shown: CurrencyUtils.convertFromBase(amount, rate) });

/**
 * Converts what shows at one rate to another, always from the figure that was entered: there and back, every amount is as
 * before. What is known of an amount, or what it may be `inBase`, the organisation's currency, counts only as long as it still shows.
 */
export function convertEntered(shown: number, fromRate: number, toRate: number, known?: EnteredAmount, ...inBase: number[]): EnteredAmount {
  const origins = [known, ...inBase.map((amount) => ofBase(amount, fromRate))];
  const { amount, rate } = origins.find((origin) => origin && isSame(origin.shown, shown)) ?? { amount: shown, rate: fromRate };
  return { amount, rate, shown: rate === toRate ? amount : CurrencyUtils.convert(amount, rate, toRate) };
}

/** A price in the organisation's currency: a known one, if it converts to the price, or else what that comes to. */
export function priceInBase(price: number, exchangeRate: number, ...known: (number | undefined)[]) {
  const rate = exchangeRate || 1;
  return known.find((amount) => amount && isSame(CurrencyUtils.convertFromBase(amount, rate), price)) ?? CurrencyUtils.convertToBase(price, rate);
}
