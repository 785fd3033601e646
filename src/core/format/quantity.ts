import { countDecimals } from './decimals';
import type { Amount } from './money';

/** Sums and differences of quantities are rounded so before they are compared, shown or sent: 0.1 and 0.2 make 0.3. */
export function roundQuantity(quantity: Amount): number {
  // Adding 0 turns the -0 of a tiny negative rest into 0.
  return Number(Number(quantity ?? 0).toFixed(6)) + 0;
}

/** The number that was meant: 4.8 times 6 comes to 28.799999999999997. All other digits stay, as of a third. */
export const withoutNoise = (number: number) => Number(number.toPrecision(15));

/** What is no number counts as 0. */
export function toAmount(value: Amount): number {
  return Number(value) || 0;
}

/** Nothing counts as 0, but a text that is no number makes the sum none. */
export const sumOf = <Item>(items: readonly Item[], amountOf: (item: Item) => Amount) => items.reduce((sum, item) => sum + Number(amountOf(item) ?? 0), 0);

export const sumQuantities = (quantities: Amount[]) => roundQuantity(quantities.reduce<number>((sum, quantity) => sum + toAmount(quantity), 0));

/** The digits and points of a text. The point of an abbreviation, as in "Rs. 12", is none. */
export function cleanData(text: string): string {
  return text.replace(/\.[^\d.]/g, '').replace(/[^\d.]/g, '');
}

/** The amount in a loose text, such as "Rs. 1,234.50 (incl. tax)" or "100-200". Nothing gives the empty text, which leaves a field empty. */
export function amountTextToNumber(value: number | string): number;
export function amountTextToNumber(value: Amount): number | '';
export function amountTextToNumber(value: Amount): number | '' {
  if (typeof value !== 'string') return value ?? '';
  const end = value.lastIndexOf(value.includes('(') ? '(' : '-');
  return toAmount(cleanData(end < 0 ? value : value.slice(0, end)));
}

/** A quantity for the screen: as it is, or with two decimals when it has more. */
export function getFormattedDecimalVal<Value extends Amount>(value: Value): Value | string {
  return countDecimals(value) > 2 ? Number(value).toFixed(2) : value;
}
