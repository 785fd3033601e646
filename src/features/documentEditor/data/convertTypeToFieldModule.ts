/*
 * Maps a document type to the module of its custom fields through one fixed table.
 */
import { CustomFieldModule } from '@/component/customFields/data/records';
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import { isDocumentType } from '@/features/documents/data/DocumentDesign';

/**
 * Both kinds of bill share one module. The `Record` type makes a new document type fail to compile
 * until it has an entry.
 */
const fieldModules: Record<DocumentType, CustomFieldModule> = {
  [AppModules.Quotation]: CustomFieldModule.QUOTATION,
  [AppModules.SalesOrder]: CustomFieldModule.SALESORDER,
  [AppModules.SalesInvoice]: CustomFieldModule.INVOICE,
  [AppModules.PurchaseOrder]: CustomFieldModule.ORDER,
  [AppModules.PurchaseInvoiceProduct]: CustomFieldModule.PURCHASE_INVOICE,
  [AppModules.PurchaseInvoiceExpense]: CustomFieldModule.PURCHASE_INVOICE,
};

/** The module under which the custom fields of a type of document are kept. */
export function convertTypeToFieldModule(type: DocumentType): CustomFieldModule;
/**
 * For text that may not be a document type; callers must then handle undefined.
 */
export function convertTypeToFieldModule(type: string): CustomFieldModule | undefined;
export function convertTypeToFieldModule(type: string) {
  return isDocumentType(type) ? fieldModules[type] : undefined;
}
