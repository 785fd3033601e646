/*
 * Hands each request for table configurations to its own client and returns that answer unchanged.
 */
import { CRMTableApiClient } from './CRMTableApiClient';

export class CRMTableRepository {
  private readonly client = new CRMTableApiClient();

  getTableConfig(databaseName: string) {
    return this.client.getTableConfig(databaseName);
  }
}
