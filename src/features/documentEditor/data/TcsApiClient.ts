/*
 * Requests for reading and saving TCS rates and natures, each sent below one settings path that is
 * built anew per call, so it follows the organisation selected at that moment.
 */
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { TokenManager } from '@/core/session/TokenManager';
import type { TcsNature, TcsRate, TcsRateBody } from './indiaTaxes';

const rates = () => `tenants/${TokenManager.shared().getSelectedTenant()?.id ?? ''}/settings/tcs`;

/** The organisation's rates of the tax that is collected at source. */
export class TcsApiClient extends BaseApiClient {
  getTcsSetup() {
    return this.get<TcsRate[]>(rates(), { list: true });
  }

  getTcsNatures() {
    return this.get<TcsNature[]>(`${rates()}/nature`, { list: true });
  }

  /**
   * The answer may have no body, hence the null in its type; `updateTcs` allows the same.
   */
  saveTcs(body: TcsRateBody) {
    return this.post<TcsRate | null>(rates(), body, { mayBeEmpty: true });
  }

  updateTcs(id: number, body: TcsRateBody) {
    return this.put<TcsRate | null>(`${rates()}/${id}`, body, { mayBeEmpty: true });
  }

  getTcsTaxById(id: number) {
    return this.get<TcsRate>(`${rates()}/${id}`);
  }
}
