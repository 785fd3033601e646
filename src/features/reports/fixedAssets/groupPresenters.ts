/*
 * Saves an asset group once its name has been checked against those on the server, and fetches the
 * accounts its pickers offer. A save has two steps: the answer to the name check leads either to
 * the view's complaint or to the write, which creates or updates.
 */
import { noneIfRefused } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { FixedAssetRepository } from '../data/fixedAssets/FixedAssetRepository';
import type { AssetGroupBody } from '../data/fixedAssets/fixedAssets';
import type { NamedAccount } from '../routes';
import type { AddAssetGroupType } from './groupValues';

const comparable = (name: string) => name.trim().toLowerCase();

export class AddAssetGroupPresenter extends Presenter<{ onNameTaken(): void; onSaved(): void }> {
  private readonly repository = new FixedAssetRepository();

  save(group: AssetGroupBody) {
    return this.send(
      async () => noneIfRefused(await this.repository.checkName(group.name), { content: [] }),
      ({ content }) => {
        // Skipping the group's own id lets 'Office' be saved again as ' office', which compares as
        // equal, without clashing with itself.
        const isTaken = content.some(({ id, name }) => id !== group.id && comparable(name) === comparable(group.name));
        return isTaken ? this.view.onNameTaken() : this.write(group);
      },
    );
  }

  private write(group: AssetGroupBody) {
    const isNew = group.id === undefined;
    const save = () => (isNew ? this.repository.createGroupAsset(group) : this.repository.updateGroupAsset(group));
    // A group without an id is created, one with an id updated; `creates` passes that difference
    // on to the base presenter.
    return this.send<unknown>(save, this.view.onSaved, { key: 'group', creates: isNew });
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
