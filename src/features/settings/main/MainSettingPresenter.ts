import { Presenter } from '@/core/screen/Presenter';
import { rememberSession } from '@/core/session/rememberSession';
import { PreferenceKeys } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { SaveTenantRepository } from '@/features/organisation/data/SaveTenantRepository';
import { preferences } from '@/platform/preferences';
import type { SettingSwitch } from '../data/settingItems';
import { settingSwitches } from './settingSwitches';

export interface MainSettingView {
  showUpdating?(updating: boolean): void;
  onAllowed?(): void;
}

/** Changes the settings that hold for the whole organisation. The answer becomes the session's organisation. */
export class MainSettingPresenter extends Presenter<MainSettingView> {
  private readonly repository = new SaveTenantRepository();

  /** From the list, which stays usable meanwhile. */
  update(setting: SettingSwitch, on: boolean) {
    const request = async () => {
      this.view.showUpdating?.(true);
      const result = await this.repository.updateTenantData(settingSwitches[setting].body(on));
      this.view.showUpdating?.(false);
      return result;
    };
    return this.send(request, undefined, { loader: 'never' });
  }

  /** From the setting's own screen, which also keeps the organisation for the next start. */
  allowNegativeInventory() {
    const isSameSession = rememberSession();
    return this.send(
      () => this.repository.updateTenantData(settingSwitches.NEGATIVE_INVENTORY.body(true)),
      () => {
        if (isSameSession()) void preferences.set(PreferenceKeys.SELECTED_TENANT, JSON.stringify(TokenManager.shared().getSelectedTenant()));
        this.view.onAllowed?.();
      },
    );
  }
}
