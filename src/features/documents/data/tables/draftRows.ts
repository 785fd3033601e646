import type { DocumentType } from '@/core/constants/AppModules';
import type { TableConfiguration } from '@/core/session/records';
import { type DocumentDesign, documentDesigns, getDesignByServerType } from '../DocumentDesign';
import { type Cells, COLUMN_CODE, getColumnId } from './columns';
import { type AddedCells, type Draft, decodeDraft, draftOf, encodeDraft } from './payload';

export interface DraftQuery {
  logicalOperator: 'and';
  conditions: { colId: string; opr: 'is'; value: unknown }[];
  tableId: string;
  payloadId: string;
}

const cellKey = (table: TableConfiguration, column: keyof typeof COLUMN_CODE.DRAFTS) => String(getColumnId(COLUMN_CODE.DRAFTS[column], table));

/** Asks for the saved drafts of one type. */
export function draftQuery(table: TableConfiguration, type: DocumentType): DraftQuery {
  return {
    logicalOperator: 'and',
    conditions: [
      { colId: cellKey(table, 'isSaved'), opr: 'is', value: true },
      { colId: cellKey(table, 'Type'), opr: 'is', value: documentDesigns[type].draftText },
    ],
    tableId: table._id,
    payloadId: cellKey(table, 'Payload'),
  };
}

export function cellsOfNewDraft(table: TableConfiguration, type: DocumentType, document: Partial<Draft>): Cells {
  const { draftText, serverType } = documentDesigns[type];
  return {
    [cellKey(table, 'Name')]: 'Draft',
    [cellKey(table, 'Type')]: draftText,
    [cellKey(table, 'isSaved')]: true,
    [cellKey(table, 'isMaximized')]: true,
    [cellKey(table, 'isCenterAlign')]: true,
    [cellKey(table, 'Payload')]: encodeDraft(document),
    documentType: serverType,
  };
}

/** The cells of a row with another document in them. An update always sends all of them. */
export function cellsWithPayload(table: TableConfiguration, cells: Cells, ...[document, form]: Parameters<typeof encodeDraft>): Cells {
  const { creation, picture, sourceTerms, keptTaxes, chosenTaxes }: AddedCells = cells;
  return { ...cells, [cellKey(table, 'Payload')]: encodeDraft({ ...document, creation, picture, sourceTerms, keptTaxes, chosenTaxes }, form) };
}

export const payloadCell = (table: TableConfiguration, cells: Cells = {}) => cells[cellKey(table, 'Payload')];

/** The row that holds these cells. */
export const draftIn = (table: TableConfiguration, _id: string, cells: Cells): Draft => draftOf(decodeDraft(payloadCell(table, cells)), _id, cells);

/** What is no part of the document that a row's approvers decide about. The web application leaves copies of the row's own fields there. */
const besidesContent = { cells: undefined, documentType: undefined, approvalStatus: undefined, multiApprovalDetails: undefined };

/** What a row's approvers decide about, for comparison. A save may leave out what is empty, or put it in. */
export const contentOf = (table: TableConfiguration, cells: Cells) =>
  JSON.stringify({ ...draftIn(table, '', cells), ...besidesContent }, (_, value) => value || undefined);

/** Rows that the web application wrote may name their type only by its text. */
export function designOfDraft(table: TableConfiguration | undefined, { cells = {}, documentType }: Partial<Draft>): DocumentDesign | undefined {
  const text = table && cells[cellKey(table, 'Type')];
  const byText = text ? Object.values(documentDesigns).find(({ draftText }) => draftText === text) : undefined;
  return getDesignByServerType(cells.documentType) ?? byText ?? getDesignByServerType(documentType);
}
