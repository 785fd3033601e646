import type { Page } from '@/core/lists/PagedList';
import { mapped } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { FixedAssetRepository } from '../data/fixedAssets/FixedAssetRepository';
import type { AssetGroup, FixedAsset, FixedAssetBody } from '../data/fixedAssets/fixedAssets';
import { assetBody, assetLimits, assetValuesOf } from './assetValues';
import { methodKeys } from './method';

interface FixedAssetView {
  showGroups(page: Page<AssetGroup>): void;
  /** A stored asset may know its group by name alone. */
  lacksGroup(): boolean;
  onSaved(): void;
}

export class AddFixedAssetItemPresenter extends Presenter<FixedAssetView> {
  private readonly repository = new FixedAssetRepository();
  private groups: AssetGroup[] = [];

  fetchAssetGroups() {
    const show = (page: Page<AssetGroup>) => {
      this.groups = page.content;
      this.view.showGroups(page);
    };
    this.load(() => this.repository.fetchAssetGroups(), show, { key: 'groups', loader: 'never', needed: () => this.view.lacksGroup() });
  }

  create(asset: FixedAssetBody) {
    return this.send(() => this.repository.createFixedAssets(asset), this.view.onSaved, { creates: true });
  }

  /** What else a colleague has changed in the asset stays. */
  change(stored: FixedAsset, changed: FixedAssetBody) {
    const unchanged = (asset: FixedAsset) => {
      const values = assetValuesOf(asset);
      const group = values.group?.id == null ? this.groups.find(({ name }) => name === values.group?.name) : values.group;
      return assetBody({ ...values, group }, asset);
    };
    const read = async () => mapped(await this.repository.getFixedAsset(stored), (asset) => asset && unchanged(asset));
    const update = (body: FixedAssetBody) => this.repository.updateFixedAsset(body);
    return this.sendChange({ opened: unchanged(stored), changed, read, update, together: methodKeys, limits: assetLimits }, this.view.onSaved);
  }
}
