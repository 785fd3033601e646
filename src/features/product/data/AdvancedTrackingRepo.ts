import { forwarded } from '@/core/network/forwarded';
import { answered, type Result } from '@/core/network/result';
import { AdvancedTrackingApiClient } from './AdvancedTrackingApiClient';

export class AdvancedTrackingRepo {
  readonly apiClient = new AdvancedTrackingApiClient();

  readonly searchByProductCode = forwarded(this.apiClient, 'search');
  readonly serialBatchCount = forwarded(this.apiClient, 'serialBatchCount');

  /** As a source of the item search it offers the numbers that it was given. */
  async searchByData({ data = [] }: { data?: string[] }): Promise<Result<string[]>> {
    return answered(data);
  }
}
