import { roundToScale } from '@/core/format/money';
import type { DocumentLine } from '../DocumentLine';
import { toNumber } from '../tax/amounts';
import type { LineChange } from './ItemDataProvider';

// A quotation or a sales order can be taken further in parts. What a line has as one amount, each part has by its quantity.

const typedTaxes = ['taxAmount', 'igstAmount', 'cgstAmount', 'sgstAmount', 'cessAmount'] as const;

/** What a line had in all, when its document was opened. */
export type WholeLine = Pick<DocumentLine, 'productQuantity' | 'discount' | (typeof typedTaxes)[number]>;

function wholeOf(line: DocumentLine): WholeLine {
  const { productQuantity, discount, discountInPercent, userSetTaxes } = line;
  const taxes = userSetTaxes ? Object.fromEntries(typedTaxes.map((key) => [key, line[key]])) : {};
  return { productQuantity, ...(!discountInPercent && { discount }), ...taxes };
}

/** The amounts of so many base units of it. */
function partOf({ productQuantity: all, ...amounts }: WholeLine, productQuantity: number): DocumentLine {
  const share = Math.min(1, productQuantity / (toNumber(all) || productQuantity));
  const parts = Object.entries(amounts).flatMap(([key, amount]) => (amount ? [[key, roundToScale(amount * share)]] : []));
  return { ...Object.fromEntries(parts), productQuantity };
}

export const partOfLine = (line: DocumentLine, productQuantity: number): DocumentLine => ({ ...line, ...partOf(wholeOf(line), productQuantity) });

/** After a change of a line that comes from another document's, the rest of which may follow later. A discount that was typed here stays as typed. */
export function keepingToItsPart(before: DocumentLine, after: DocumentLine, { discount, discountInPercent }: LineChange): DocumentLine {
  if (!(before._itemId ?? before.linkedQuoteItem)) return after;
  const whole = before.whole ?? wholeOf(before);
  if (discount !== undefined || discountInPercent !== undefined) return { ...after, whole: { ...whole, discount: undefined } };
  return after.productQuantity === before.productQuantity ? after : { ...after, ...partOf(whole, toNumber(after.productQuantity)), whole };
}
