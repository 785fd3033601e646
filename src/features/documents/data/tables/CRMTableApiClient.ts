import { isRefusal } from '@/core/errors/BaseException';
import { readPages } from '@/core/lists/readPages';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { answered, noneIfRefused, type Result } from '@/core/network/result';
import { forgetWith } from '@/core/session/leftovers';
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
/** Where each row was last. */
const pageOf = new Map<string, number>();
forgetWith('organisation', () => pageOf.clear());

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

  /** Approved rows stay in the table for ever, so those that wait can be on any page. One that was read before is first looked for where it was. */
  private async getAllRows(query: DraftQuery, wanted = ''): Promise<Result<TableRow[]>> {
    const lastPage = pageOf.get(wanted);
    const there = lastPage ? noneIfRefused(await this.getRows(query, lastPage), []) : answered([]);
    if (!there.success || there.data.some(({ _id }) => _id === wanted)) return there;

    const rows = new Map<string, TableRow>();
    const failure = await readPages(
      (page) => this.getRows(query, page + 1),
      (page) => {
        const known = rows.size;
        for (const row of page) rows.set(row._id, row);
        return page.length < pageSize || rows.size === known || rows.has(wanted);
      },
    );
    // A service may give the first page alone. Then nobody knows whether it has what isn't on that.
    return failure && !(rows.size && !wanted && isRefusal(failure.error)) ? failure : answered([...rows.values()]);
  }

  private async getRows(query: DraftQuery, pageNo: number) {
    const path = `/${query.tableId}/paged-record?SearchTerm=&pageSize=${pageSize}&pageNo=${pageNo}&_allowRetry=true`;
    const page = await this.post<TableRow[]>(path, query, { field: 'data', list: true, looksUp: true });
    for (const { _id } of page.data ?? []) pageOf.set(_id, pageNo);
    return page;
  }
}
