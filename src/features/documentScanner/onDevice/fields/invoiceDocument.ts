/*
 * Turns the texts of a scan into a sales invoice document. Amounts and dates are still text in the
 * header of the result and are converted here, while the line items are mapped one by one and get
 * their numbering from their place in the list. The result itself is not changed.
 */
import { AppModules } from '@/core/constants/AppModules';
import { toAmount } from '@/core/format/quantity';
import { dateStringToZelkDocumentDate } from '@/features/documentScanner/data/reading/dates';
import type { DocumentItemDetail, ScanResult } from '@/features/documentScanner/data/ScanResult';
import { buildScannedDocument } from '@/features/documentScanner/data/scannedDocument';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';

/**
 * Typed as a bare object, so that the spread adds these nulls at run time without the compiler
 * holding them against DocumentLine.
 */
const withoutProduct: object = {
  id: null,
  salesInvoiceItemCode: null,
  type: null,
  availableQuantity: null,
  product: null,
  tax: null,
  taxCode: null,
  customField: null,
};

function toDocumentItem(line: DocumentItemDetail, index: number): DocumentLine {
  // Numbering starts at 0 and follows the order of the scan: the second item gets
  // documentSequenceCode '1' and invoiceLineNumber 1.
  const place = { documentSequenceCode: String(index), productOrder: index, invoiceLineNumber: index };
  return {
    ...withoutProduct,
    ...place,
    productCode: line.productCode,
    // Without a product the editor would show a line without a name.
    productName: line.productDescription,
    productDescription: line.productDescription,
    productQuantity: toAmount(line.productQuantity),
    unitPrice: toAmount(line.unitPrice),
    discount: toAmount(line.discountAmount),
    discountInPercent: false,
    taxAmount: toAmount(line.taxAmount),
    totalAmount: toAmount(line.amount),
    printed: true,
  };
}

export const convertToInvoiceDocument = (result: ScanResult) =>
  buildScannedDocument(AppModules.SalesInvoice, {
    number: result.documentNumber,
    documentDate: dateStringToZelkDocumentDate(result.documentDate),
    dueDate: dateStringToZelkDocumentDate(result.documentEndDate),
    totalAmount: toAmount(result.total),
    taxAmount: toAmount(result.taxAmount),
    lines: result.lineItem.map(toDocumentItem),
  });
