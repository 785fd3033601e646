import { AppConstants, ROUNDING_METHOD } from '@/core/constants/AppConstants';
import { offersIn } from '@/core/constants/countryRules';
import { CurrencyManager } from '@/core/session/CurrencyManager';
import { TokenManager } from '@/core/session/TokenManager';
import { countDecimals } from './decimals';
import { writeNumber } from './numberForm';

/** What servers send and fields hold. An absent amount counts as 0. */
export type Amount = number | string | null | undefined;

const session = () => TokenManager.shared();
const organisation = () => session().getSelectedTenant();

// Symbols

const currencies = () => CurrencyManager.getCurrencyInstance().currencyConfig();

export const getCurrencyCode = () => organisation()?.currency ?? '';

export function getCurrencySymbolByCode(code: string): string {
  return currencies().find(({ currencyCode }) => currencyCode === code)?.currencySymbol ?? code;
}

/** The symbol of the organisation's own currency. */
export const getCurrencySymbol = () => getCurrencySymbolByCode(getCurrencyCode());

/** The symbol of a currency, whatever the case of its code; without a code, that of the organisation's own. */
export function currencyCodeToSymbol(code?: string | null): string {
  if (!code) return getCurrencySymbol();
  const wanted = code.toUpperCase();
  return currencies().find(({ currencyCode }) => currencyCode.toUpperCase() === wanted)?.currencySymbol ?? wanted;
}

/** Whether documents can be in it. */
export const isActiveCurrency = (code: string) => currencies().some(({ currencyCode }) => currencyCode === code);

export const isMultiCurrencyEnabled = () => !!organisation()?.multicurrencyEnabled;

// Amounts for the screen

/** Large amounts are shortened: from `from` on they are divided by it and carry the suffix. */
interface Step {
  from: number;
  suffix: string;
}

const crore: Step = { from: 1e7, suffix: 'Cr' };
const billion: Step = { from: 1e9, suffix: 'B' };
const steps = { india: [crore], elsewhere: [billion] };
const chartSteps = {
  india: [crore, { from: 1e5, suffix: 'L' }, { from: 1e3, suffix: 'K' }],
  elsewhere: [billion, { from: 1e6, suffix: 'M' }, { from: 1e3, suffix: 'K' }],
};

/** The amount as the organisation writes numbers. */
export function setNumberFormat(amount: Amount): string {
  return writeNumber(Number(amount ?? 0), session().getDecimalScale(), organisation()?.numberFormat);
}
export const currencyFormat = setNumberFormat;

function shortened(amount: Amount, symbol: string, write: (size: number) => string, by: Record<keyof typeof steps, Step[]> = steps): string {
  const value = Number(amount ?? 0);
  const size = Math.abs(value);
  const step = by[offersIn(organisation()?.country).amounts === 'crores' ? 'india' : 'elsewhere'].find(({ from }) => size >= from);
  const number = step ? write(size / step.from) + step.suffix : write(size);
  // What is left of a sum, such as -0.0000001, is no debt.
  return `${symbol} ${value < 0 && /[1-9]/.test(number) ? '-' : ''}${number}`;
}

export function convertCurrencyWithSymbol(amount: Amount, symbol: string, showSymbol = true): string {
  return shortened(amount, showSymbol ? symbol : '', setNumberFormat);
}

/** With its own decimals, though amounts have fewer: 500 x 0.184 comes to 92. More than five are the rest of a division, of which three digits count. */
function priceWriter(price: Amount) {
  const value = Number(price ?? 0);
  const own = countDecimals(value.toPrecision(14));
  const decimals = Math.max(session().getDecimalScale(), own > 5 ? countDecimals(value.toPrecision(3)) : own);
  return (size: number) => writeNumber(size, decimals, organisation()?.numberFormat);
}

/** The price of one, as it stands beside a quantity. */
export const priceFormat = (price: Amount) => priceWriter(price)(Number(price ?? 0));

export const priceWithSymbol = (price: Amount, symbol: string) => shortened(price, symbol, priceWriter(price));

/** In full, where it has to be met exactly. */
export function wholeAmountWithSymbol(amount: Amount, symbol: string): string {
  return shortened(amount, symbol, setNumberFormat, { india: [], elsewhere: [] });
}

export function convertCurrency(amount: Amount, showSymbol = true): string {
  return convertCurrencyWithSymbol(amount, getCurrencySymbol(), showSymbol);
}

/** An amount of the HR services, in their organisation's currency. */
export function convertPeopleCurrency(amount: Amount, showSymbol = true): string {
  return convertCurrencyWithSymbol(amount, peopleCurrencySymbol(), showSymbol);
}

const peopleCurrencySymbol = () => getCurrencySymbolByCode(session().getPeopleTenantCurrency() ?? '');

/** In full and without a sign, for printed documents. */
export function convertCurrencyWithSymbolForPrint(amount: Amount, currencyCode?: string | null, showSymbol = true): string {
  const symbol = currencyCode ? getCurrencySymbolByCode(currencyCode) : peopleCurrencySymbol();
  return `${showSymbol ? symbol : ''} ${setNumberFormat(Math.abs(Number(amount ?? 0)))}`;
}

/** In whole numbers. */
export function convertCurrencyForDashboard(amount: Amount, showSymbol = true): string {
  return shortened(amount, showSymbol ? getCurrencySymbol() : '', (size) => writeNumber(size, 0, 'us'));
}

/** Shortened from a thousand on. */
export function convertCurrencyForChart(amount: Amount, showSymbol = true): string {
  return shortened(amount, showSymbol ? getCurrencySymbol() : '', (size) => writeNumber(size, 2, 'us'), chartSteps);
}

/** For fields that hold a rate or an amount to convert: decimals, but no groups. */
export function currencyFormatForConversion(amount: Amount): string {
  const value = Number(amount ?? 0);
  return Number.isFinite(value) ? value.toFixed(session().getDecimalScale()) : '';
}

/** A tax's rate, or an amount in a field, with all its decimals, and no fewer than an amount has: 14.975, but 20.00. */
export function rateText(rate: Amount): string {
  const value = Number(rate ?? 0);
  return Number.isFinite(value) ? value.toFixed(Math.max(session().getDecimalScale(), countDecimals(value.toPrecision(12)))) : '';
}

// Rounding

/** An amount with no more decimals than the organisation's scale. Sums are rounded so before they are compared, shown or sent. */
export function roundToScale(amount: number): number {
  return Number(amount.toFixed(session().getDecimalScale()));
}

/** Lifts what is stored as slightly less than a half over it: 1.005 gives 1.01. */
export function roundingOff(value: Amount, places: number = AppConstants.DecimalPlaces): number {
  const factor = 10 ** places;
  return Math.round((Number(value ?? 0) + 10 ** -(places + 10)) * factor) / factor;
}

const wholeTotal: Record<string, (total: number) => number> = {
  [ROUNDING_METHOD.ROUND_OFF]: Math.round,
  [ROUNDING_METHOD.ROUND_UP]: Math.ceil,
  [ROUNDING_METHOD.ROUND_DOWN]: Math.floor,
};

/** What a document's total becomes by the organisation's rule, and the difference; nothing when it stays. */
export function getRoundOffValue(total: number): { roundOff: number; total: number } | undefined {
  const rounded = wholeTotal[session().getDocumentRoundOffMethod() ?? '']?.(total) ?? total;
  const roundOff = roundingOff(rounded - total, session().getDecimalScale());
  return roundOff === 0 ? undefined : { roundOff, total: rounded };
}

/**
 * Amounts in other currencies. A stored rate is the number of that currency's units for one unit of the organisation's
 * own; screens show its reciprocal.
 */
export class CurrencyUtils {
  /** The decimals of a rate's field. */
  static readonly decimalPlaces = 8;

  static convertFromBase(amount: number, rate: number) {
    return roundToScale(amount * rate);
  }

  static convertToBase(amount: number, rate: number) {
    return roundToScale(amount / rate);
  }

  /** From one currency to another by way of the organisation's own, rounded at both steps. */
  static convert(amount: number, from: number, to: number) {
    return CurrencyUtils.convertFromBase(CurrencyUtils.convertToBase(amount, from), to);
  }

  /** What one unit of a currency is worth, as an amount. */
  static relativeExchangeRate(rate: number) {
    return roundToScale(1 / rate);
  }

  /** The same for the screen. That of a small currency keeps three digits that count, or a rupiah would be worth nothing. */
  static rateOnScreen(rate: number, fewestDecimals = 0) {
    const worth = 1 / rate;
    const shown = worth < 0.1 ? Number(worth.toPrecision(3)) : CurrencyUtils.relativeExchangeRate(rate);
    return shown.toFixed(Math.max(fewestDecimals, Math.min(countDecimals(shown), CurrencyUtils.decimalPlaces)));
  }

  /** The same for the field that changes it: the shortest number that this rate can come from, which is the one that was typed. */
  static rateInField(exact: number) {
    // One that was turned over for a request and back is off behind these digits.
    const rate = Number(exact.toPrecision(11));
    const digits = rate.toExponential().replace(/e.*|\D/g, '').length;
    const candidates = [4, 5, 6, 7, 8, 9, 10, 11, 12].map((kept) => Number((1 / rate).toPrecision(kept)));
    const typed = candidates.find((worth) => Number((1 / worth).toPrecision(digits)) === rate) ?? 1 / rate;
    return typed.toFixed(CurrencyUtils.decimalPlaces).replace(/\.?0+$/, '');
  }

  /** The same for a request, with all the digits that count. */
  static worthOfOne(rate: number) {
    return Number((1 / rate).toPrecision(12));
  }

  /** Units of the second currency for one of the first, with all its decimals. */
  static convertExchangeRate(from: number, to: number) {
    return (1 / from) * to;
  }
}
