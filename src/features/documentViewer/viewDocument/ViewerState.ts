import type { BusinessDocument, LinkedDocument } from '@/features/documents/data/BusinessDocument';
import type { PrintTemplate } from '../data/templates';
import type { ActionDetails, PaymentInfo, ViewData } from '../data/ViewDataProvider';

/** A loaded document, with all that follows from it. */
export interface ShownDocument {
  document: BusinessDocument;
  viewData: ViewData;
  actionDetails: ActionDetails;
  paymentInfo: PaymentInfo | null;
  /** What it was made from. */
  linkedDocument: LinkedDocument | null;
}

export interface TemplateEntry {
  name: string;
  data: PrintTemplate;
  pdfFilePath?: string;
}

export type Output = 'print' | 'share';

export type SheetName = Output | 'preview' | 'more' | 'picture' | 'generateSalesOrder' | 'generateInvoice' | 'fulfilment';

export interface ViewerState {
  shown?: ShownDocument;
  /** Other arrays with every load: the preview fetches its file anew only then. */
  templates?: { docPrintSequence: string; pages: TemplateEntry[]; receipts: TemplateEntry[] };
  /** One at a time. */
  sheet?: SheetName;
  /** What the preview was last opened for. It isn't made before. */
  previewFor?: Output;
  uploading: boolean;
  /** How many files the user has attached here. */
  added: number;
  /** Whoever opened the viewer is told on leaving. */
  changed: boolean;
}
