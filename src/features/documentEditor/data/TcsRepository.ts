import { BaseRepository } from '@/core/cache/BaseRepository';
import { COAApiClient } from '@/features/accounting/data/COAApiClient';
import { type TcsRateBody, tcsAccountGroups } from './indiaTaxes';
import { TcsApiClient } from './TcsApiClient';

export class TcsRepository extends BaseRepository {
  private readonly client = new TcsApiClient();

  /** The rates and the natures of collection; either can fail by itself. */
  getTcsSetup() {
    return Promise.all([this.client.getTcsSetup(), this.client.getTcsNatures()]);
  }

  getAccountGroups() {
    return new COAApiClient().getAccountsByAccountGroupNames({ data: [tcsAccountGroups.payable, tcsAccountGroups.receivable] });
  }

  saveTcs(body: TcsRateBody) {
    return this.client.saveTcs(body);
  }

  updateTcs(id: number, body: TcsRateBody) {
    return this.client.updateTcs(id, body);
  }

  getTcsTaxById(id: number) {
    return this.client.getTcsTaxById(id);
  }
}
