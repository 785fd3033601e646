import type { TableConfiguration } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';

export const COLUMN_CODE = {
  CONTACT: { NAME: 'name', EMAIL: 'email', ADDRESS: 'address', STATUS: 'status', PHONE: 'phone' },
  DRAFTS: { Name: 'name', Type: 'type', Payload: 'payload', isMaximized: 'is_maximized', isCenterAlign: 'is_center_align', isSaved: 'is_saved', Id: 'id' },
} as const;

/** What the status cell of a contact's record holds. */
export const RECORD_STATUS = { ACTIVE: [1], IN_ACTIVE: [2] };

/** Values by the id of their column; a few have a name for a key. */
export type Cells = Record<string, unknown>;

export interface TableRow {
  _id: string;
  cells: Cells;
}

/** Nothing while the home hasn't loaded the tables. */
export function getTableData(objectType: string) {
  return TokenManager.shared()
    .getTableConfiguration()
    ?.find((table) => table.objectType === objectType);
}

export function getKeyOfColumn(table: TableConfiguration | undefined, code: string) {
  return table?.columnsMetaData?.find(({ columnCode }) => columnCode === code);
}

export const getColumnId = (code: string, table: TableConfiguration | undefined) => getKeyOfColumn(table, code)?.id;

export function getKeysForDraftColumns(table: TableConfiguration | undefined) {
  const { Type, Payload, isMaximized, isCenterAlign, isSaved } = COLUMN_CODE.DRAFTS;
  return {
    type: getKeyOfColumn(table, Type),
    payload: getKeyOfColumn(table, Payload),
    isMaximized: getKeyOfColumn(table, isMaximized),
    isCenterAlign: getKeyOfColumn(table, isCenterAlign),
    isSaved: getKeyOfColumn(table, isSaved),
  };
}
