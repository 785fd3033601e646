import { roundToScale } from '@/core/format/money';
import type { DocumentLine } from '../DocumentLine';
import { toNumber } from '../tax/amounts';
import type { LineChange } from './ItemDataProvider';

// A quotation or a sales order can be taken further in parts. What a line has as one amount, each part has by its quantity.

const typedTaxes = ['taxAmount', 'igstAmount', 'cgstAmount', 'sgstAmount', 'cessAmount'] as const;

/**
 * What a line had in all, when its document was opened, and how much of it has gone into earlier parts. Of a part that was saved
 * before nobody knows that: it `isPart` itself, and may grow.
 */
export type WholeLine = Pick<DocumentLine, 'productQuantity' | 'discount' | (typeof typedTaxes)[number]> & { taken?: number; isPart?: boolean };

/** A part of a quotation's or an order's line. */
export const isPartialLine = ({ isPartialInvoice, isPartialSalesOrder }: DocumentLine) => !!(isPartialInvoice || isPartialSalesOrder);

function wholeOf(line: DocumentLine): WholeLine {
  const { productQuantity, discount, discountInPercent, userSetTaxes } = line;
  const taxes = userSetTaxes ? Object.fromEntries(typedTaxes.map((key) => [key, line[key]])) : {};
  return { productQuantity, ...(!discountInPercent && { discount }), ...taxes };
}

/**
 * The amounts of the next so many base units of it. Each part ends where the next begins, so that however many there are, they add up.
 * More than the whole bears more tax, but has no more than the whole discount.
 */
function partOf({ productQuantity: all, taken = 0, isPart, ...amounts }: WholeLine, productQuantity: number): DocumentLine {
  const part = (key: string, amount: number) => {
    const most = key === 'discount' && !isPart ? 1 : Number.POSITIVE_INFINITY;
    const upTo = (quantity: number) => roundToScale(amount * Math.min(most, quantity / (toNumber(all) || productQuantity || 1)));
    return roundToScale(upTo(taken + productQuantity) - upTo(taken));
  };
  return { ...Object.fromEntries(Object.entries(amounts).flatMap(([key, amount]) => (amount ? [[key, part(key, amount)]] : []))), productQuantity };
}

/** What is left of a line. */
export function restOfLine(line: DocumentLine, pendingQuantity: number): DocumentLine {
  const whole = { ...wholeOf(line), taken: Math.max(0, toNumber(line.productQuantity) - pendingQuantity) };
  return { ...line, ...partOf(whole, pendingQuantity), whole };
}

/** After a change of a line that comes from another document's, the rest of which may follow later. A discount that was typed here stays as typed. */
export function keepingToItsPart(before: DocumentLine, after: DocumentLine, { discount, discountInPercent }: LineChange): DocumentLine {
  if (!(before._itemId ?? before.linkedQuoteItem)) return after;
  const whole = before.whole ?? { ...wholeOf(before), isPart: !before._itemId && isPartialLine(before) };
  if (discount !== undefined || discountInPercent !== undefined) return { ...after, whole: { ...whole, discount: undefined } };
  return after.productQuantity === before.productQuantity ? after : { ...after, ...partOf(whole, toNumber(after.productQuantity)), whole };
}
