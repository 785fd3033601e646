import { CurrencyUtils } from '@/core/format/money';
import { withoutNoise } from '@/core/format/quantity';
import type { DocumentLine, LineUnit } from '../DocumentLine';
import { toNumber } from '../tax/amounts';

// Price and quantity in the unit that the user chose

export const getDocumentItemPrice = ({ uomUnitPrice, unitPrice }: DocumentLine) => toNumber(toNumber(uomUnitPrice) > 0 ? uomUnitPrice : unitPrice);

export function getDocumentItemQuantity({ uomQuantity, productQuantity }: DocumentLine) {
  return toNumber(uomQuantity) > 0 ? toNumber(uomQuantity) : toNumber(productQuantity) || 1;
}

export const getDocumentItemPendingQuantity = ({ uomPendingQuantity, pendingQuantity }: DocumentLine) =>
  toNumber(uomPendingQuantity) || toNumber(pendingQuantity);

export const getUomFactoredQty = (quantity?: number | null, unit?: LineUnit | null) => (quantity || 1) * (unit?.sinkConversionFactor || 1);

/** The quantity in base units, to follow one in another unit: " (12 PCS)". */
export const getUOMSchemaDisplayData = ({ productQuantity, product }: DocumentLine) =>
  ` (${productQuantity || 1} ${product?.uomSchemaDto?.baseUOM?.name ?? ''})`;

/** So many of a unit, in base units. Just so a price for one base unit becomes the price for one of it. */
export const toBaseUnits = (quantity: number, unit?: LineUnit | null) =>
  withoutNoise((quantity * (unit?.sourceConversionFactor || 1)) / (unit?.sinkConversionFactor || 1));

export const toBaseUnitPrice = (price: number, unit?: LineUnit | null) => (price * (unit?.sinkConversionFactor || 1)) / (unit?.sourceConversionFactor || 1);

/** Of the chosen unit's price and that of the base unit, the one for more goods. Amounts are rounded there, and the other follows, or the rounding would be multiplied. */
export const leadingPrice = (unit?: LineUnit | null) => (toBaseUnits(1, unit) > 1 ? 'uomUnitPrice' : 'unitPrice');

interface Movements {
  /** What has moved since the quantity was entered, and what is left to move. */
  since: number;
  left: number;
  /** Nobody heard how an own try ended, so that this is what it has moved. */
  isOwn: boolean;
}

/** An entered quantity once goods have moved: what an own try has moved must not go again; beside a colleague's it stays, as far as so much is left. */
export const stillEntered = (entered: number, { since, left, isOwn }: Movements) => Math.min(isOwn ? entered - Math.max(since, 0) : entered, left);

/** What a product costs in a document's currency, by its price for one base unit in the organisation's. */
export function pricesIn(exchangeRate: number | undefined, price: number, unit?: LineUnit | null) {
  const converted = (amount: number) => ((exchangeRate || 1) === 1 ? amount : CurrencyUtils.convertFromBase(amount, exchangeRate || 1));
  if (leadingPrice(unit) === 'unitPrice') {
    const unitPrice = converted(price);
    return { unitPrice, uomUnitPrice: toBaseUnits(unitPrice, unit) };
  }
  const uomUnitPrice = converted(toBaseUnits(price, unit));
  return { unitPrice: toBaseUnitPrice(uomUnitPrice, unit), uomUnitPrice };
}
