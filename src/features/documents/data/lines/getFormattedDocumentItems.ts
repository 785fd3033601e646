/*
 * Wraps a single calculated line into the document from which an editor starts. The type picks the
 * field names from its design and, from a table, the days until it is due and the amounts its line
 * needs.
 */
import { AppModules, type ByDocumentType } from '@/core/constants/AppModules';
import { getDateInDDMMYYYYFormat, getDatePlusDays, getMaxOfTodayOrBBDate } from '@/core/format/dates';
import type { BusinessDocument } from '../BusinessDocument';
import { getDocumentDesign } from '../DocumentDesign';
import type { DocumentLine } from '../DocumentLine';

/**
 * Meant for a line of one unit: the quantity is 1 whatever the line holds.
 */
const pending = ({ totalAmount, unitPrice }: DocumentLine) => ({ amount: totalAmount, pendingAmount: unitPrice, pendingQuantity: 1 });

/** An expense bill has no products to start from. */
const starts: ByDocumentType<{ daysUntilDue: number; fields(line: DocumentLine): DocumentLine } | undefined> = {
  [AppModules.Quotation]: { daysUntilDue: 0, fields: pending },
  [AppModules.PurchaseOrder]: { daysUntilDue: 30, fields: pending },
  [AppModules.SalesOrder]: { daysUntilDue: 30, fields: (line) => ({ amount: line.totalAmount }) },
  [AppModules.SalesInvoice]: { daysUntilDue: 30, fields: (line) => ({ amount: line.unitPrice }) },
  [AppModules.PurchaseInvoiceProduct]: { daysUntilDue: 30, fields: (line) => ({ amount: line.unitPrice }) },
  [AppModules.PurchaseInvoiceExpense]: undefined,
};

/** A document of one line for the editor to start from, dated today or when the books begin. */
export function getFormattedDocumentItems(type: string, line: DocumentLine): BusinessDocument | undefined {
  const design = getDocumentDesign(type);
  const start = starts[type];
  // An unknown type ends here too, since it has no entry in `starts`.
  if (!design || !start) return undefined;
  const date = getMaxOfTodayOrBBDate();
  // Both tax fields get this figure. The type's own fields are spread last, so their `amount`
  // replaces one that the line brought.
  const taxAmount = line.taxAmount ?? 0;
  return {
    [design.linesKey]: [{ ...line, taxAmount, otherTaxAmount: taxAmount, ...start.fields(line) }],
    [design.dateKey]: getDateInDDMMYYYYFormat(date),
    [design.dueDateKey]: getDateInDDMMYYYYFormat(getDatePlusDays(date, start.daysUntilDue)),
  };
}
