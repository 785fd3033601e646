/*
 * Declares the parameters of the screens for notes, opening balances, returns and goods records,
 * and ties the screen names to the modules that show them. The types are merged into AppRoutes,
 * the table that the rest of the app navigates by. For run time, three tables of screens are each
 * wrapped as a nested stack, and the remaining screens stand beside those stacks in noteScreens.
 * The tables hold functions that import a module, so a screen's module is asked for only when its
 * function is called.
 */
import type { DocumentType } from '@/core/constants/AppModules';
import { screens } from '@/core/navigation/routes';
import { nestedStack } from '@/core/navigation/ScreenStack';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import type { GoodsRecord } from '@/features/documents/data/GoodsSide';
import type { NoteListRow, NoteType } from './data/notes';
import type { CreationLine, ReturnEntry, ReturnWarehouse } from './data/returns/returns';
import type { EntryChoice } from './returns/entryChoice';

export interface NoteEditorParams {
  type: NoteType;
  /** Absent for a new note. */
  document?: NoteListRow;
  callBackCreateNew?(): void;
}

export interface ReturnsParams {
  documentType: DocumentType;
  documentCode: string;
  document: BusinessDocument;
}

/**
 * Only these three fields of the document are needed, so a caller can pass them on without holding
 * a whole BusinessDocument.
 */
export interface GoodsRecordsParams extends Pick<BusinessDocument, 'documentSequenceCode' | 'billTo' | 'shipTo'> {
  documentType: DocumentType;
  documentCode: string;
  onUpdate?(): void;
}

/**
 * TypeScript merges this interface with the AppRoutes of that module. It exists for type checking
 * alone: a new name also needs an entry in one of the tables below before there is a screen behind
 * it.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes {
    CreditDebitNoteStack: { type: NoteType };
    CreditDebitNotesListScreen: { type: NoteType };
    ViewCreditDebitNoteScreen: { type: NoteType; document: NoteListRow; callBackEditDelete(): void };
    AddCreditDebitNoteScreen: NoteEditorParams;
    /** `type` is that of the invoice or bill in `data`. */
    ApplyNoteScreen: { type: string; data: BusinessDocument; callbackPayment(): void };

    OBContactsScreen: undefined;
    CreateOpeningInvoiceScreen: { onCreated(): void };
    CreateOpeningBillScreen: { onCreated(): void };

    ReturnsStack: ReturnsParams;
    ReturnListScreen: ReturnsParams;
    CreateReturnScreen: ReturnsParams & { createData: CreationLine[]; warehouse: ReturnWarehouse[]; callback(): void };
    /** `marked` are all entries as they were left, for the next time that the screen opens. */
    AdvancedTrackingReturnScreen: { data: CreationLine; documentType: DocumentType; onSave?(choice: EntryChoice, marked: ReturnEntry[]): void };

    FRGDetailsStack: GoodsRecordsParams;
    FRGListScreen: GoodsRecordsParams;
    FRGDetailsScreen: Pick<GoodsRecordsParams, 'documentType' | 'billTo' | 'shipTo'> & { data: GoodsRecord };
  }
}

/**
 * Shared by the note and the return stack, so the editor can be opened within either of them.
 */
const editor = () => import('./noteEditor/AddCreditDebitNoteScreen');
/**
 * Invoices and bills load the same module, so a change to that form shows under both routes.
 */
const openingForm = () => import('./openingBalances/CreateOpeningDocumentScreen');

export const noteStackScreens = screens({
  CreditDebitNotesListScreen: () => import('./noteList/CreditDebitNotesListScreen'),
  ViewCreditDebitNoteScreen: () => import('./noteView/ViewCreditDebitNoteScreen'),
  AddCreditDebitNoteScreen: editor,
});

export const returnStackScreens = screens({
  ReturnListScreen: () => import('./returns/ReturnListScreen'),
  CreateReturnScreen: () => import('./returns/CreateReturnScreen'),
  AdvancedTrackingReturnScreen: () => import('./returns/AdvancedTrackingReturnScreen'),
  AddCreditDebitNoteScreen: editor,
});

export const goodsRecordScreens = screens({
  FRGListScreen: () => import('./goodsRecords/FRGListScreen'),
  FRGDetailsScreen: () => import('./goodsRecords/FRGDetailsScreen'),
});

/**
 * The screen named beside each table has the same parameters as the stack itself, as with
 * ReturnsStack and ReturnListScreen, so what the stack is opened with also suits that screen. Keep
 * the two declarations alike when one of them changes.
 */
export const noteScreens = {
  CreditDebitNoteStack: nestedStack(noteStackScreens, 'CreditDebitNotesListScreen'),
  ReturnsStack: nestedStack(returnStackScreens, 'ReturnListScreen'),
  FRGDetailsStack: nestedStack(goodsRecordScreens, 'FRGListScreen'),
  ...screens({
    ApplyNoteScreen: () => import('./applyNote/ApplyNoteScreen'),
    OBContactsScreen: () => import('./openingBalances/OpeningBalanceContactsScreen'),
    CreateOpeningInvoiceScreen: openingForm,
    CreateOpeningBillScreen: openingForm,
  }),
};
