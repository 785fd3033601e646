import { mapped } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { FixedAssetRepository } from '../data/fixedAssets/FixedAssetRepository';
import type { AssetGroup, AssetGroupBody } from '../data/fixedAssets/fixedAssets';
import type { NamedAccount } from '../routes';
import { type AddAssetGroupType, groupBody, groupValuesOf } from './groupValues';
import { methodKeys } from './method';

const comparable = (name: string) => name.trim().toLowerCase();

export class AddAssetGroupPresenter extends Presenter<{ onNameTaken(): void; onSaved(): void }> {
  private readonly repository = new FixedAssetRepository();

  save(group: AssetGroupBody, stored?: AssetGroup) {
    return this.send(
      () => this.repository.checkName(group.name),
      async ({ content }) => {
        if (content.some(({ id, name }) => id !== group.id && comparable(name) === comparable(group.name))) return this.view.onNameTaken();
        if (stored) return void (await this.change(stored, group));
        const result = await this.repository.createGroupAsset(group);
        return result.success ? this.view.onSaved() : result;
      },
      { creates: stored ? false : 'afterwards' },
    );
  }

  /** What else a colleague has changed in the group stays. */
  private change(stored: AssetGroup, changed: AssetGroupBody) {
    const unchanged = (group: AssetGroup) => groupBody(groupValuesOf(group), group.id);
    const read = async () => mapped(await this.repository.getAssetGroup(stored.id), (group) => group && unchanged(group));
    const update = (body: AssetGroupBody) => this.repository.updateGroupAsset(body);
    return this.sendChange({ opened: unchanged(stored), changed, read, update, together: methodKeys }, this.view.onSaved, { key: 'change' });
  }
}

export class SearchAssetGroupPresenter extends Presenter<{ showAccounts(accounts: NamedAccount[]): void }> {
  private readonly repository = new FixedAssetRepository();

  open(type: AddAssetGroupType) {
    this.load<NamedAccount[]>(
      () => (type === 'depreciationExpense' ? this.repository.fetchExpensesList() : this.repository.fetchAssetList()),
      this.view.showAccounts,
    );
  }
}
