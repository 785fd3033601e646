import type { DocumentType } from '@/core/constants/AppModules';
import { BaseException, isMissing } from '@/core/errors/BaseException';
import { strings } from '@/core/localisation/strings';
import { forwarded } from '@/core/network/forwarded';
import { answered, failed, noneIfRefused, type Result } from '@/core/network/result';
import type { TableConfiguration } from '@/core/session/records';
import { rememberSession } from '@/core/session/rememberSession';
import { TokenManager } from '@/core/session/TokenManager';
import { CRMTableApiClient } from './CRMTableApiClient';
import { getTableData } from './columns';
import { draftQuery } from './draftRows';
import type { Draft } from './payload';

/** What a write to a draft's row fails with once a colleague has deleted that. */
export class DraftDeleted extends BaseException {
  constructor() {
    super(404, strings('changed_meanwhile'), strings('deleted_meanwhile'));
  }
}

export class CRMTableRepository {
  private readonly client = new CRMTableApiClient();

  readonly getTableConfig = forwarded(this.client, 'getTableConfig');
  readonly getCRMTableInfo = forwarded(this.client, 'getCRMTableInfo');
  readonly saveContact = forwarded(this.client, 'addRecord');
  readonly getPagedRecordForDraft = forwarded(this.client, 'getPagedRecordForDraft');
  readonly getAllDrafts = forwarded(this.client, 'getAllDrafts');
  readonly saveNewDraftObject = forwarded(this.client, 'addRecord');
  readonly deleteDraftObject = forwarded(this.client, 'deleteDraftObject');

  /** Keeps the tables of the books for the session. Where the server refuses there are none; after any other failure the former ones hold. */
  async loadTables() {
    const isSameSession = rememberSession();
    const answer = await this.getTableConfig('books');
    const known = noneIfRefused(answer, undefined);
    if (isSameSession() && known.success) TokenManager.shared().setTableConfiguration(known.data?.data);
    return answer;
  }

  /** The one that a screen was handed, or the session's: the home loads the tables without a word when that fails, so they are asked for again here. */
  async getDraftTable(known?: TableConfiguration): Promise<Result<TableConfiguration | undefined>> {
    if (known) return answered(known);
    if (!TokenManager.shared().getTableConfiguration()) {
      const answer = await this.loadTables();
      if (!answer.success) return answer;
    }
    return answered(getTableData('DRAFT'));
  }

  async updateDraftObject(record: Parameters<CRMTableApiClient['updateDraftObject']>[0]): Promise<Result<unknown>> {
    const answer = await this.client.updateDraftObject(record);
    return !answer.success && isMissing(answer.error) ? failed(new DraftDeleted()) : answer;
  }

  getContactTableInfo() {
    return this.client.getCRMTableInfo('CONTACT');
  }

  /** As it is now, which may be approved; nothing where the table doesn't tell of it. */
  async readDraft(table: TableConfiguration, type: DocumentType, recordId: string): Promise<Result<Draft | undefined>> {
    const drafts = await this.getAllDrafts(draftQuery(table, type), recordId);
    return drafts.success ? { ...drafts, data: drafts.data.find(({ _id }) => _id === recordId) } : drafts;
  }
}
