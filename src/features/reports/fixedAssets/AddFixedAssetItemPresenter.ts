import type { Page } from '@/core/lists/PagedList';
import { Presenter } from '@/core/screen/Presenter';
import { FixedAssetRepository } from '../data/fixedAssets/FixedAssetRepository';
import type { AssetGroup, FixedAssetBody } from '../data/fixedAssets/fixedAssets';

export class AddFixedAssetItemPresenter extends Presenter<{ showGroups(page: Page<AssetGroup>): void; onSaved(): void }> {
  private readonly repository = new FixedAssetRepository();

  fetchAssetGroups() {
    this.load(() => this.repository.fetchAssetGroups(), this.view.showGroups, { loader: 'never' });
  }

  saveFixedAssets(asset: FixedAssetBody) {
    return this.send(() => (asset.id === undefined ? this.repository.createFixedAssets(asset) : this.repository.updateFixedAsset(asset)), this.view.onSaved);
  }
}
