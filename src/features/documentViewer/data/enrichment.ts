/*
 * Completes a document with details that were looked up separately, and picks the repository of
 * the documents it was made from. The functions that fill in lines share one matcher, which pairs
 * a line with a record by a key and writes a few fields onto it. Where a lookup brought no data or
 * no match, the document stays as it was.
 */
import { type DocumentType, isBillDocument, natureOf } from '@/core/constants/AppModules';
import type { Result } from '@/core/network/result';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { DocumentContact, LineAccount, LineProduct, LineTax } from '@/features/documents/data/embeddedRecords';
import { PurchaseOrderRepository, QuotationRepository } from '@/features/documents/data/services/documentRepositories';

/** The repository of the documents that those of this type are made from. */
export function getViewLinkedDocumentRepository(type: DocumentType) {
  // The stage is tested first, so it wins over the bill test; a type that passes neither gets
  // undefined, which callers must expect.
  if (natureOf(type).stage === 'invoice') return new QuotationRepository();
  return isBillDocument(type) ? new PurchaseOrderRepository() : undefined;
}

// For documents that name their contact, products, taxes and accounts only by code. Each changes what it is given.

export function appendContactInfoInDocument(document: BusinessDocument, { data }: Result<DocumentContact>) {
  if (!data) return;
  const { taxExemptionNo, taxExempted, paymentTermCode } = data;
  document.contact = { ...document.contact, taxExemptionNo, taxExempted, paymentTermCode };
}

/**
 * A line without a key is skipped, or it would match a record that lacks one too. Keys are
 * compared strictly, the first match wins, and its fields replace the line's, even with undefined.
 */
function append<Known>(lines: DocumentLine[], known: Known[] | null, key: keyof DocumentLine, by: keyof Known, fieldsOf: (match: Known) => DocumentLine) {
  for (const line of lines) {
    const match = line[key] == null ? undefined : known?.find((entry) => entry[by] === line[key]);
    if (match) Object.assign(line, fieldsOf(match));
  }
}

export function appendProductDetailsInItemDTO(lines: DocumentLine[], { data }: Result<(LineProduct & { pid?: string })[]>) {
  append(lines, data, 'productCode', 'pid', ({ name, type, advancedTracking }) => ({ productName: name, productType: type, advancedTracking }));
}

export function appendTaxInfoInItemDTO(lines: DocumentLine[], { data }: Result<LineTax[]>) {
  append(lines, data, 'taxCode', 'code', ({ name, percent }) => ({ taxName: name, taxRate: percent ?? undefined }));
}

export function appendAccountInfoInItemDTO(lines: DocumentLine[], { data }: Result<LineAccount[]>) {
  append(lines, data, 'accountCode', 'code', ({ name }) => ({ productName: name, accountName: name }));
}

/**
 * Matches by line id, not by code. Both lists then share the same taxDetails, so a change made
 * inside them through one shows in the other.
 */
export function appendTaxGroupsInfoInItemDTO(lines: DocumentLine[], detailed: DocumentLine[]) {
  append(lines, detailed, 'id', 'id', ({ tax, taxDetails }) => ({ tax, taxDetails }));
}
