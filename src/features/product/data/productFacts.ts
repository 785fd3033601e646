/*
 * Turns a possibly partial product into one line of text: a price, then the available quantity.
 */
import { convertCurrency } from '@/core/format/money';
import { roundQuantity, toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import type { Product } from './Product';

/** Price and stock, which tell products of one name apart. */
export function productFacts({ salesPrice, purchasePrice, inventory }: Partial<Product>, side: 'SALES' | 'PURCHASE' = 'SALES') {
  const price = convertCurrency(side === 'SALES' ? salesPrice : purchasePrice);
  // Without an inventory record the price stands alone, with no separator after it.
  return inventory ? `${price} · ${strings('product_quantity', { quantity: roundQuantity(toAmount(inventory.availableQuantity)) })}` : price;
}
