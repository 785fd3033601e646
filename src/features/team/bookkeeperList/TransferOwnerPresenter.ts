/*
 * Loads the teammates who may become owner and sends the transfer. The view gets the filtered list
 * first, and later a call once the chosen record's transfer has succeeded; failures of either go
 * to displayError.
 */
import { displayError } from '@/core/errors/showErrors';
import { Presenter } from '@/core/screen/Presenter';
import { BookKeeperRepository } from '../data/BookKeeperRepository';
import { type BookKeeperRecord, isActive } from '../data/bookKeeperRecords';

export class TransferOwnerPresenter extends Presenter<{ showTeammates(teammates: BookKeeperRecord[]): void; onTransferred(): void }> {
  private readonly repository = new BookKeeperRepository();

  /** Those who could take the firm over. */
  getTeammates() {
    this.load(
      () => this.repository.getBookKeeperList('TEAM', 0),
      ({ content }) => this.view.showTeammates(content.filter((one) => isActive(one) && !one.isDefaultUser)),
      { key: 'team', onError: displayError },
    );
  }

  transferOwner({ id, bkTeamId }: BookKeeperRecord) {
    // The id stands in only when bkTeamId is null or undefined.
    return this.send(() => this.repository.transferOwner(bkTeamId ?? id), this.view.onTransferred, { onError: displayError });
  }
}
