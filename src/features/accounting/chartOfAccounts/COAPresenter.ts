/*
 * Loads the chart in one request, page 0 with up to 1000 active accounts, and hands it to the
 * view.
 */
import type { Page } from '@/core/lists/PagedList';
import { Presenter } from '@/core/screen/Presenter';
import type { Account } from '../data/accounts';
import { wholeChart } from '../data/COAApiClient';
import { COARepository } from '../data/COARepository';

export class COAPresenter extends Presenter<{ showCOA(page: Page<Account>): void }> {
  private readonly repository = new COARepository();

  /**
   * An arrow property keeps its this when COAScreen passes it bare as a listener.
   */
  readonly getCOA = () =>
    this.load((showCached) => this.repository.getCOA(wholeChart.query, 0, wholeChart.limit, showCached), this.view.showCOA, { catchesUp: true });
}
