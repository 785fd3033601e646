import type { DocumentType } from '@/core/constants/AppModules';
import { screens } from '@/core/navigation/routes';
import type { ApprovalRules } from '@/features/documents/data/approval/ApprovalRule';
import type { BusinessDocument, LinkedDocument } from '@/features/documents/data/BusinessDocument';
import type { PrintTemplate } from './data/templates';

export interface ViewDocumentParams {
  type: DocumentType;
  /** The server's code, not the number that people know the document by. */
  code: string;
  /** After a deletion, and once on leaving when the document was changed from the viewer. */
  listCallBack?(): void;
  /** The list's row. Where the document looks otherwise by now, the list hears of it on leaving. */
  linkedDoc?: BusinessDocument;
  /** Of a sales order. They stand in only where its record names none. */
  linkedSalesInvoices?: LinkedDocument[] | null;
  /** The rules of the list's own type; the viewer doesn't read them. */
  approvalConditions?: ApprovalRules;
  /** The rules of all types. Without them the viewer asks when it makes the next document. */
  approvalAllConditions?: ApprovalRules;
}

export interface ThermalPrinterParams {
  /** The receipt templates. */
  dataSource: { name: string; data: PrintTemplate }[];
  type: DocumentType;
  code: string;
  /** The print code. */
  docPrintSequence: string;
  itemCount: number;
}

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    /** Open it with `push`: a document can lead to another one. */
    ViewDocumentScreen: ViewDocumentParams;
    ThermalPrinter: ThermalPrinterParams;
    /** The designer reads what it is to show from the preferences. */
    DocumentDesignerStack: undefined;
    DocumentDesigner: undefined;
  }
}

export const documentViewerScreens = screens({
  ViewDocumentScreen: () => import('./viewDocument/ViewDocumentScreen'),
  ThermalPrinter: () => import('./thermalPrinter/ThermalPrinter'),
  // One screen under two names: it opens no other, so it needs no stack of its own.
  DocumentDesignerStack: () => import('./documentDesigner/DocumentDesignerScreen'),
  DocumentDesigner: () => import('./documentDesigner/DocumentDesignerScreen'),
});
