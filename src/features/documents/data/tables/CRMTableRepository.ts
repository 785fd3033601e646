import { CRMTableApiClient, type NewRecord, type StoredRecord } from './CRMTableApiClient';
import type { DraftQuery } from './draftRows';

export class CRMTableRepository {
  private readonly client = new CRMTableApiClient();

  getTableConfig(databaseName: string) {
    return this.client.getTableConfig(databaseName);
  }

  getCRMTableInfo(objectTypes: string) {
    return this.client.getCRMTableInfo(objectTypes);
  }

  getContactTableInfo() {
    return this.client.getCRMTableInfo('CONTACT');
  }

  saveContact(record: NewRecord) {
    return this.client.addRecord(record);
  }

  getPagedRecordForDraft(query: DraftQuery) {
    return this.client.getPagedRecordForDraft(query);
  }

  saveNewDraftObject(record: NewRecord) {
    return this.client.addRecord(record);
  }

  updateDraftObject(record: NewRecord & StoredRecord) {
    return this.client.updateDraftObject(record);
  }

  deleteDraftObject(record: StoredRecord) {
    return this.client.deleteDraftObject(record);
  }
}
