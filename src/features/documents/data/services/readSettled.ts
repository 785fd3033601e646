import type { BusinessDocument } from '../BusinessDocument';
import type { MoneySide } from '../MoneySide';
import { InvoiceRepository, PurchaseInvoiceRepository } from './documentRepositories';

/** The invoice or bill that is being settled, as the server has it now. */
export function readSettled({ documentType, codeKey }: Pick<MoneySide['settles'], 'documentType' | 'codeKey'>, document: BusinessDocument) {
  const documents = documentType === 'SALES_INVOICE' ? new InvoiceRepository() : new PurchaseInvoiceRepository();
  return documents.getNewest(document[codeKey] ?? '');
}
