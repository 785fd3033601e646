import type { AppModules, DocumentType } from '@/core/constants/AppModules';
import type { Address } from '@/core/session/records';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { DocumentContact, LineTax } from '@/features/documents/data/embeddedRecords';
import type { Cells } from '@/features/documents/data/tables/columns';
import type { Tax } from '@/features/documents/data/tax/Tax';
import type { DocumentModuleName } from '@/features/product/data/sequenceFormats';
import type { DraftParams } from './saveDocument';

export interface OpenedDocument extends BusinessDocument {
  /** Only a draft has them. */
  cells?: Cells;
  /** The number that the document scanner has read. */
  scanDocSeqNumber?: string;
}

/** What the editor is opened with. Only `type` is needed; everything is read once. */
export interface AddDocumentParams extends DraftParams {
  type: DocumentType;
  /** The one to change, or to start from: a draft, or one prepared from another document, a product or a scan. */
  document?: OpenedDocument;
  /** After every save. */
  callBackCreateNew?(): void;
  /** After a save that made or changed a document; not after one that ended as a draft or waits for approval. */
  callBackCreateNewWithId?(document: BusinessDocument): void;
  /** After a save that leads to no viewer, before the other two. */
  listCallBack?(): void;
  /** The new document is fulfilled, or received, in full. */
  isAutoFulfilled?: boolean;
  isDropShip?: boolean;
  isFromDocumentScanner?: boolean;
}

/** What the screens that make lines are told of their document. */
export interface LineParams {
  documentType: DocumentType;
  contact?: DocumentContact;
  shippingAddressOrg?: Address;
  isDocumentInclusiveTax?: boolean;
  currencyCode?: string;
  currencySymbol?: string;
  /** Units of the document's currency for one of the organisation's. */
  exchangeRate?: number;
  docDate?: Date;
  /** Canada and the United Kingdom: the contact's default tax. */
  taxDetails?: LineTax;
  /** Singapore: the taxes of this side that are valid on the document's date. */
  allFilteredTaxes?: Tax[];
}

export interface AddProductParams extends LineParams {
  type: typeof AppModules.Product | typeof AppModules.Accounts;
  /** The line to change. The editor puts the answer in its place, and gives a new line its key. */
  documentItem?: DocumentLine;
  moduleName?: DocumentModuleName;
  isFromDocumentScanner?: boolean;
  callback(line: DocumentLine): void;
}

export interface DocBarcodeScannerParams extends LineParams {
  /** The editor appends these lines, and gives them their keys. */
  callback?(lines: DocumentLine[]): void;
}
