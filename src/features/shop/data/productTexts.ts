/*
 * Turns a product's optional fields into text for display, with a substitute where a value is
 * missing.
 */
import { getCurrencySymbolByCode, priceFormat } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import type { ShopProduct } from './records';

/**
 * A price of 0 counts as missing and reads "NA" after the symbol.
 */
export const priceText = ({ currency, salesPrice }: ShopProduct) => `${getCurrencySymbolByCode(currency ?? '')} ${salesPrice ? priceFormat(salesPrice) : 'NA'}`;

export const categoryText = ({ categories }: ShopProduct) => categories?.[0]?.description ?? strings('no_category');

export function dimensionsText({ dimensions }: Pick<ShopProduct, 'dimensions'>) {
  if (!dimensions) return 'NA';
  // Only null and undefined drop out, along with their separator: length 10, height 5 and uom "cm"
  // give "10 x 5 cm".
  const part = (value: number | string | null | undefined, after: string) => (value == null ? '' : value + after);
  return part(dimensions.length, ' x ') + part(dimensions.width, ' x ') + part(dimensions.height, ' ') + part(dimensions.uom, '');
}

export const weightText = ({ weight }: Pick<ShopProduct, 'weight'>) => (weight ? `${weight.amount ?? ''} ${weight.uom ?? ''}` : 'NA');
