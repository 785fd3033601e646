/*
 * Fills in the names that a stored line leaves to its linked product, account and tax, then passes
 * each copy to the `prepare` function that viewDesigns holds for the document's type.
 */
import type { DocumentType } from '@/core/constants/AppModules';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { getDocumentLines } from '@/features/documents/data/DocumentDesign';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { viewDesigns } from './viewDesigns';

/** Copies of a stored document's lines, with the sub-totals and discounts that the server doesn't send. */
export function printedLines(type: DocumentType, document: BusinessDocument): DocumentLine[] {
  const { prepare } = viewDesigns[type];
  return getDocumentLines(type, document).map((line) => {
    const named = {
      productName: line.productName ?? line.product?.name,
      accountName: line.accountName ?? line.account?.name,
      hsnOrSacCode: line.hsnOrSacCode ?? line.product?.hsnOrSacCode,
      taxName: line.taxName ?? line.tax?.name,
    };
    // Later keys win in a spread, so the filled-in names replace the line's empty ones.
    return prepare({ ...line, ...named }, document.unitPriceGstInclusive, document.exchangeRate);
  });
}
