/*
 * Loads the account groups for a view: the base class's load runs the repository request, passing
 * it showCached, and the page goes to displayAccountGroupList.
 */
import type { Page } from '@/core/lists/PagedList';
import { Presenter } from '@/core/screen/Presenter';
import type { AccountGroup } from '../data/accounts';
import { COARepository } from '../data/COARepository';

export class AccountGroupScreenPresenter extends Presenter<{ displayAccountGroupList(page: Page<AccountGroup>): void }> {
  private readonly repository = new COARepository();

  getAccountGroupList() {
    this.load((showCached) => this.repository.getAccountGroupList(showCached), this.view.displayAccountGroupList);
  }
}
