import { displayError } from '@/core/errors/showErrors';
import { mapped } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import type { ClosingSettings } from '../data/yearClosing/closings';
import { FinancialYearLogRepository } from '../data/yearClosing/FinancialYearLogRepository';

interface SettingsView {
  showSettings(settings: ClosingSettings): void;
  showAccounts(accounts: AccountName[]): void;
  /** The settings that were to be made are there already. */
  onNotNeeded(): void;
  onSaved(): void;
}

export class FinancialYearLogSettingPresenter extends Presenter<SettingsView> {
  private readonly repository = new FinancialYearLogRepository();

  open(createNewClosing: boolean) {
    const show = (settings: ClosingSettings) => {
      if (createNewClosing && settings.id != null) return this.view.onNotNeeded();
      this.view.showSettings(settings);
      this.load<AccountName[]>((showCached) => this.repository.getEquityOptions(showCached), this.view.showAccounts, { onError: displayError });
    };
    this.load(() => this.repository.reportsApiClient.getClosingSettings(), show, { key: 'settings', onError: displayError });
  }

  /** An organisation has them once, and a colleague or a try whose answer was lost may have made them: the id that they have by now is merged, too. */
  save(changed: ClosingSettings, opened: ClosingSettings) {
    const { reportsApiClient } = this.repository;
    const unchanged = ({ settings: { id, retainedEarningAccount, closingPeriod } }: { settings: ClosingSettings }): ClosingSettings => ({
      id: id ?? undefined,
      retainedEarningAccount,
      closingPeriod,
    });
    const read = async () => mapped(await reportsApiClient.getClosingSettings(), (settings) => ({ settings }));
    const update = (settings: ClosingSettings) => reportsApiClient.updateclosingsettings(settings);
    return this.sendChange({ stored: { settings: opened }, unchanged, changed, read, update }, this.view.onSaved, { onError: displayError });
  }
}
