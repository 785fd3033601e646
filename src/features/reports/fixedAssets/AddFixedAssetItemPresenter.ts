/*
 * Loads the groups an asset can go into and saves the asset, reporting both to the view through
 * its callbacks.
 */
import type { Page } from '@/core/lists/PagedList';
import { Presenter } from '@/core/screen/Presenter';
import { FixedAssetRepository } from '../data/fixedAssets/FixedAssetRepository';
import type { AssetGroup, FixedAssetBody } from '../data/fixedAssets/fixedAssets';

interface FixedAssetView {
  showGroups(page: Page<AssetGroup>): void;
  /** A stored asset may know its group by name alone. */
  lacksGroup(): boolean;
  onSaved(): void;
}

export class AddFixedAssetItemPresenter extends Presenter<FixedAssetView> {
  private readonly repository = new FixedAssetRepository();

  fetchAssetGroups() {
    // The view is asked through a function, so the answer can follow the form as it stands when
    // the question comes up.
    this.load(() => this.repository.fetchAssetGroups(), this.view.showGroups, { loader: 'never', needed: () => this.view.lacksGroup() });
  }

  save(asset: FixedAssetBody) {
    // An asset without an id is created, one with an id updated; `creates` tells the send which of
    // the two it is.
    const isNew = asset.id === undefined;
    const save = () => (isNew ? this.repository.createFixedAssets(asset) : this.repository.updateFixedAsset(asset));
    return this.send<unknown>(save, this.view.onSaved, { creates: isNew });
  }
}
