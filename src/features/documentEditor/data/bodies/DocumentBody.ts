import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { DocumentContact } from '@/features/documents/data/embeddedRecords';
import type { DocumentEditorState } from '../DocumentEditorState';

/**
 * What one type sends besides what all six do. A key whose value is undefined matters: an update is merged over the
 * stored document, and such a key takes the stored value out of it.
 */
export interface DocumentBody {
  /** On create and on update. */
  shared(state: DocumentEditorState): BusinessDocument;
  /** `opened` is what the editor started from: a copy, a conversion or a draft. */
  create(state: DocumentEditorState, opened: BusinessDocument): BusinessDocument;
  update(state: DocumentEditorState): BusinessDocument;
  line(line: DocumentLine, position: number): DocumentLine;
}

/** All of these keys, also those that the record lacks. */
export function pick<Source extends object, Key extends keyof Source>(source: Source, ...keys: Key[]) {
  return Object.fromEntries(keys.map((key) => [key, source[key]])) as Pick<Source, Key>;
}

export const nameAndTerm = (contact: DocumentContact = {}) => pick(contact, 'name', 'paymentTermCode');

export const links = ({ linkedDocuments }: DocumentEditorState) => linkedDocuments && [linkedDocuments];

export const roundOff = (state: DocumentEditorState) => pick(state, 'roundOffAmountInDocumentCurrency');

export const tcsAsGiven = (state: DocumentEditorState) => pick(state, 'tcsAmount', 'tcsRateId', 'tcsPercentage');

export const tcs = (state: DocumentEditorState) => ({ ...tcsAsGiven(state), tcsAmount: state.tcsAmount ?? 0 });

export const totalTds = ({ documentSummary }: DocumentEditorState) => ({ totalTdsAmount: documentSummary?.totalTdsAmount ?? 0 });

export function anyLine(line: DocumentLine, position: number): DocumentLine {
  return { lineNumber: position + 1, ...pick(line, 'taxCode', 'taxName', 'taxDetails', 'discount', 'discountInPercent', 'taxAmount', 'totalAmount') };
}

export function productLine(line: DocumentLine, position: number): DocumentLine {
  return {
    ...anyLine(line, position),
    ...pick(line, 'productCode', 'productName', 'productDescription', 'unitPrice', 'productQuantity', 'customField'),
    ...pick(line, 'documentUOMSchemaDefinition', 'documentUom', 'uomUnitPrice'),
    uomQuantity: line.uomQuantity || line.productQuantity,
    productOrder: position,
  };
}
