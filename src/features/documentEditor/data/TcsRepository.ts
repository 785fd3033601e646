/*
 * Puts the TCS requests and the lookup of their payable and receivable accounts behind one
 * repository for the screens.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import { forwarded } from '@/core/network/forwarded';
import { COAApiClient } from '@/features/accounting/data/COAApiClient';
import { tcsAccountGroups } from './indiaTaxes';
import { TcsApiClient } from './TcsApiClient';

export class TcsRepository extends BaseRepository {
  /**
   * Must stay above the forwarded fields: class fields are set in order, and those three read it
   * while the object is being built.
   */
  private readonly client = new TcsApiClient();

  readonly saveTcs = forwarded(this.client, 'saveTcs');
  readonly updateTcs = forwarded(this.client, 'updateTcs');
  readonly getTcsTaxById = forwarded(this.client, 'getTcsTaxById');

  /** The rates and the natures of collection; either can fail by itself. */
  getTcsSetup() {
    // Both requests start at once, and the answer is a pair in this order: rates, then natures.
    return Promise.all([this.client.getTcsSetup(), this.client.getTcsNatures()]);
  }

  getAccountGroups() {
    return new COAApiClient().getAccountsByAccountGroupNames({ data: [tcsAccountGroups.payable, tcsAccountGroups.receivable] });
  }
}
