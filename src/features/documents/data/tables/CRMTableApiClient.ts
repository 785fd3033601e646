import { isRefusal } from '@/core/errors/BaseException';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { answered, type Result } from '@/core/network/result';
import type { TableConfiguration } from '@/core/session/records';
import type { Cells, TableRow } from './columns';
import type { DraftQuery } from './draftRows';
import { type Draft, decodeDraft, draftOf } from './payload';

export interface NewRecord {
  tableId: string;
  request: { cells: Cells };
}

export interface StoredRecord {
  tableId: string;
  recordId: string;
}

const pageSize = 50;

/** The suite's generic tables. */
export class CRMTableApiClient extends BaseApiClient {
  getPath() {
    return 'crm/core/table';
  }

  getTableConfig(databaseName: string) {
    return this.get<{ data?: TableConfiguration[] }>(`?databaseName=${databaseName}`);
  }

  getCRMTableInfo(objectTypes: string) {
    return this.get<{ data?: TableConfiguration[] }>(`?objectTypes=${objectTypes}`);
  }

  addRecord({ tableId, request }: NewRecord) {
    return this.post<unknown>(`/${tableId}/record`, request, { mayBeEmpty: true });
  }

  updateDraftObject({ tableId, recordId, request }: NewRecord & StoredRecord) {
    return this.put<unknown>(`/${tableId}/record/${recordId}`, request, { mayBeEmpty: true });
  }

  deleteDraftObject({ tableId, recordId }: StoredRecord) {
    return this.remove<unknown>(`/${tableId}/record/${recordId}`);
  }

  /** All drafts that are not approved yet. */
  async getPagedRecordForDraft(query: DraftQuery): Promise<Result<Draft[]>> {
    const drafts = await this.getAllDrafts(query);
    return drafts.success ? { ...drafts, data: drafts.data.filter(({ approvalStatus }) => approvalStatus !== 'APPROVED') } : drafts;
  }

  /** Also those that have been approved. A row that can't be read hides no other. Whoever looks for one draft gets no more pages than that takes. */
  async getAllDrafts(query: DraftQuery, wanted?: string): Promise<Result<Draft[]>> {
    const rows = await this.getAllRows(query, wanted);
    if (!rows.success) return rows;
    const drafts = rows.data.flatMap(({ _id, cells }) => {
      const document = decodeDraft(cells?.[query.payloadId]);
      return document ? [draftOf(document, _id, cells)] : [];
    });
    return { ...rows, data: drafts };
  }

  /** Approved rows stay in the table for ever, so those that wait can be on any page. */
  private async getAllRows(query: DraftQuery, wanted?: string): Promise<Result<TableRow[]>> {
    const rows = new Map<string, TableRow>();
    for (let pageNo = 1; ; pageNo++) {
      const path = `/${query.tableId}/paged-record?SearchTerm=&pageSize=${pageSize}&pageNo=${pageNo}&_allowRetry=true`;
      const page = await this.post<TableRow[]>(path, query, { field: 'data', list: true, looksUp: true });
      // A service may give the first page alone. Then nobody knows whether it has what isn't on that.
      if (!page.success) return rows.size && !wanted && isRefusal(page.error) ? answered([...rows.values()]) : page;
      const known = rows.size;
      for (const row of page.data) rows.set(row._id, row);
      if (page.data.length < pageSize || rows.size === known || (wanted && rows.has(wanted))) return { ...page, data: [...rows.values()] };
    }
  }
}
