import { BaseRepository } from '@/core/cache/BaseRepository';
import { TaxExemptionReasonAPIClient } from './TaxExemptionReasonAPIClient';

export class TaxExemptionRepository extends BaseRepository {
  private readonly client = new TaxExemptionReasonAPIClient();

  getTaxExemptionList(path: string) {
    return this.client.getTaxExemptionReasons(path);
  }
}
