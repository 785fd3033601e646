import { cleanData, sumQuantities, toAmount } from '@/core/format/quantity';
import type { ScannedLineItem } from '../data/reading/lineItems';

/** The percentage that the vendor charges on a line, printed or not; none where the page doesn't tell. The column of amounts may include the tax. */
export function gstRateOf({ igst, cgst, sgst, itemTax = '', taxAmount, quantity, unitPrice }: ScannedLineItem) {
  // "5.00" may be the tax itself.
  const isRate = !taxAmount && !/[.,]\d\d$/.test(itemTax);
  const printed = sumQuantities([igst, cgst, sgst]) || (isRate && toAmount(cleanData(itemTax)));
  return printed || Math.round((1000 * (taxAmount ?? 0)) / (quantity * unitPrice)) / 10 || undefined;
}
