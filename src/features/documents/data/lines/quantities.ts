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
export const toBaseUnits = (quantity: number, unit?: LineUnit | null) => (quantity * (unit?.sourceConversionFactor || 1)) / (unit?.sinkConversionFactor || 1);

export const toBaseUnitPrice = (price: number, unit?: LineUnit | null) => (price * (unit?.sinkConversionFactor || 1)) / (unit?.sourceConversionFactor || 1);
