import { getCompanyKeywords } from '@/features/crm/data/cardKeywords';
import { ScannerKeywordLists as lists, productFields } from '@/features/documentScanner/data/reading/keywords';

export const DocumentScanKeywords = {
  /** The titles of an item table's columns. */
  keyword: [...new Set(productFields.flatMap((field) => lists[field]))],
  documentItemDetail: {
    productDescription: [...lists.productDescription, ...lists.productName],
    productQuantity: lists.quantity,
    unitPrice: lists.unitPrice,
    amount: lists.amount,
  },
  company_keyword: getCompanyKeywords(),
  // A label is paired once for each of these words that it contains, so none may be part of another.
  header_keyword: ['invoice no', 'bill no', 'order no', 'number', 'date'],
  total_section: ['total', 'discount', 'tax'],
  document_header: { documentNumber: lists.documentNumber, documentDate: lists.documentDate, documentEndDate: ['due date'] },
  document_total: { subtotal: lists.subTotal, discount: lists.discount, tax: lists.tax, total: lists.amount },
} as const;

export type FieldWords<Field extends string> = Record<Field, readonly string[]>;

/** The first field that has the label among its words, in any letter case. */
export function fieldNamed<Field extends string>(label: string, fields: FieldWords<Field>) {
  return (Object.keys(fields) as Field[]).find((field) => fields[field].includes(label.toLowerCase()));
}
