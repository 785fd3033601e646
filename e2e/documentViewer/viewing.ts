/*
 * Opens the document viewer on a record that is looked up by its type and any further values.
 */
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import type { signedIn } from '../guide/way';

const kinds: Partial<Record<DocumentType, string>> = {
  [AppModules.Quotation]: 'QUOTATION',
  [AppModules.SalesOrder]: 'SALES_ORDER',
  [AppModules.SalesInvoice]: 'SALES_INVOICE',
  [AppModules.PurchaseOrder]: 'PURCHASE_ORDER',
};

/** Opens the newest document of the type that has these values. */
export function viewing(way: ReturnType<typeof signedIn>, type: DocumentType, values: object = {}) {
  // A type that the table lacks counts as a purchase invoice. The given values are spread last, so
  // they win over the type.
  const wanted = { documentType: kinds[type] ?? 'PURCHASE_INVOICE', ...values };
  return way.open('ViewDocumentScreen', ({ first }) => ({ type, code: first<{ code: string; documentType: string }>('documents', wanted).code }));
}
