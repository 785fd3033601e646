/*
 * Fetches a plain list of exemption reasons from whatever path the caller names.
 */
import { BaseApiClient } from '@/core/network/BaseApiClient';

export interface ExemptionReason {
  reason: string;
}

export class TaxExemptionReasonAPIClient extends BaseApiClient {
  getTaxExemptionReasons(path: string) {
    return this.get<ExemptionReason[]>(path, { list: true });
  }
}
