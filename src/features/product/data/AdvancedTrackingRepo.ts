import { answered, type Result } from '@/core/network/result';
import { AdvancedTrackingApiClient } from './AdvancedTrackingApiClient';

export class AdvancedTrackingRepo {
  readonly apiClient = new AdvancedTrackingApiClient();

  searchByProductCode(code: string, options?: { mayLackContent?: boolean }) {
    return this.apiClient.search(code, options);
  }

  serialBatchCount<Count = number>(code: string) {
    return this.apiClient.serialBatchCount<Count>(code);
  }

  /** As a source of the item search it offers the numbers that it was given. */
  async searchByData({ data = [] }: { data?: string[] }): Promise<Result<string[]>> {
    return answered(data);
  }
}
