import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { raise } from '@/core/events';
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
      tellUnfinished(unfinished, refresh);
    });
  }

  updateAccount(request: UpdateOrCreateAccountRequest, cdType: string) {
    const balance = { accountCode: request.code, openingBalance: request.openingBalance, cdType, exchangerate: null };
    const update = async () => {
      const [updated, opened] = await Promise.all([this.repository.update(request), this.repository.addOpeningBalance([balance])]);
      return updated.success ? opened : updated;
    };
    return this.send(update, () => this.saved(COACreateAccountEvents.Name.updateAccount));
  }

  private saved(event: string) {
    FirebaseAnalyticsUtil.trackEvent(event);
    refresh();
    this.view.displaySuccess();
  }
}
