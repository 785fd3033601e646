import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { raise } from '@/core/events';
import { strings } from '@/core/localisation/strings';
import { Presenter } from '@/core/screen/Presenter';
import type { UpdateOrCreateAccountRequest } from '../data/accounts';
import { COARepository } from '../data/COARepository';
import { COACreateAccountEvents } from '../data/events';
import { tellUnfinished, type Unfinished } from '../data/unfinished';

const refresh = () => raise('RefreshCOA');

export class COAEntryFormScreenPresenter extends Presenter<{ displaySuccess(): void }> {
  private readonly repository = new COARepository();

  createAccount(request: UpdateOrCreateAccountRequest) {
    let unfinished: Unfinished | undefined;
    const create = async () => {
      const created = await this.repository.createAccount(request);
      unfinished = created.unfinished;
      return created;
    };
    return this.send(create, () => {
      this.saved(COACreateAccountEvents.Name.createAccount);
      tellUnfinished(unfinished, strings('account_saved_without_balance'), refresh);
    });
  }

  updateAccount(request: UpdateOrCreateAccountRequest, cdType: string) {
    const balance = { accountCode: request.code, openingBalance: request.openingBalance, cdType, exchangerate: null };
    const open = async () => {
      const opened = await this.repository.addOpeningBalance([balance]);
      if (opened.success) this.saved(COACreateAccountEvents.Name.updateAccount);
      return opened;
    };
    return this.send(() => this.repository.update(request), open);
  }

  private saved(event: string) {
    FirebaseAnalyticsUtil.trackEvent(event);
    refresh();
    this.view.displaySuccess();
  }
}
