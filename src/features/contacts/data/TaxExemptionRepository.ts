/*
 * Hands the caller's path on to the client to fetch exemption reasons; nothing is read from the
 * cache here.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import { forwarded } from '@/core/network/forwarded';
import { TaxExemptionReasonAPIClient } from './TaxExemptionReasonAPIClient';

export class TaxExemptionRepository extends BaseRepository {
  private readonly client = new TaxExemptionReasonAPIClient();

  readonly getTaxExemptionList = forwarded(this.client, 'getTaxExemptionReasons');
}
