/*
 * Asks the server for the table configurations of one database name, through the `get` that it
 * inherits from `BaseApiClient`.
 */
import { BaseApiClient } from '@/core/network/BaseApiClient';
import type { TableConfiguration } from '@/core/session/records';

/** The suite's generic tables. */
export class CRMTableApiClient extends BaseApiClient {
  getPath() {
    return 'crm/core/table';
  }

  getTableConfig(databaseName: string) {
    return this.get<{ data?: TableConfiguration[] }>(`?databaseName=${databaseName}`);
  }
}
