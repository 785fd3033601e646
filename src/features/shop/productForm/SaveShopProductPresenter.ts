import { BaseException } from '@/core/errors/BaseException';
import { AttachmentApiClient } from '@/core/files/AttachmentApiClient';
import { FILE_SIZE_1MB, getCompressedImagePromise } from '@/core/files/images';
import { strings } from '@/core/localisation/strings';
import { failed } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import type { Picture } from '@/platform/pictures';
import { pause } from '../data/pause';
import type { ShopProduct } from '../data/records';
import { ShopDataManager } from '../data/ShopDataManager';
import { CategoryRepository, ShopProductRepository } from '../data/ShopRepositories';
import { type ProductValues, productRecord } from './productValues';
import { CELLS, type Cell } from './strip';

/** It remembers what the server has taken, so that a second save repeats only what has failed. */
export class SaveShopProductPresenter extends Presenter<{ close(): void }> {
  private readonly products = new ShopProductRepository();
  private readonly attachments = new AttachmentApiClient();
  private id?: number;
  /** The stored pictures that have had a cell: no other can have been removed. */
  private readonly stored = new Set<number>();
  private readonly uploaded = new Map<Picture, number>();

  /** A product that was given no category goes into the last one. */
  open(product: ShopProduct | undefined, lacksCategory: () => boolean) {
    this.load(
      () => new CategoryRepository().confirmCategories(),
      () => {},
      { key: 'categories', loader: 'never', needed: lacksCategory, refusable: false, onError: 'silent' },
    );
    this.id = product?.id;
    for (const { attachmentId } of product?.images?.slice(0, CELLS) ?? []) this.stored.add(attachmentId);
  }

  saveProduct(values: ProductValues, refreshProduct?: () => void) {
    const save = () => this.products.saveProduct(productRecord(values, ShopDataManager.getInstance().getShopCategories(), this.id));
    const complete = async ({ id }: { id: number }) => {
      this.id = id;
      const hasPictures = await this.updateImages(id, values.strip);
      // The store's search needs a moment to know of it.
      if (hasPictures) await pause(1000);
      // The product is there in either case, and who goes back must find it.
      ShopDataManager.fireLandingPageRefreshCallback();
      refreshProduct?.();
      if (!hasPictures) return failed(new BaseException('PICTURES', '', strings('shop_pictures_not_updated')));
      this.view.close();
    };
    return this.send(save, complete, { creates: this.id === undefined });
  }

  private async updateImages(id: number, strip: Cell[]) {
    const held = strip.map((cell) => (cell?.picked ? this.uploaded.get(cell.picked) : cell?.attachmentId));
    const removed = [...this.stored].filter((attachmentId) => !held.includes(attachmentId));
    const outcomes = await Promise.all([this.uploadImages(id, strip), ...removed.map((attachmentId) => this.deleteImage(attachmentId))]);
    return outcomes.every(Boolean);
  }

  /** The server orders them by their arrival, so none goes before the one in front of it is there. */
  private async uploadImages(id: number, strip: Cell[]) {
    for (const cell of strip) {
      if (!cell?.picked || this.uploaded.has(cell.picked)) continue;
      const small = await getCompressedImagePromise(cell.picked, FILE_SIZE_1MB).catch(() => undefined);
      const answer = small && (await this.attachments.uploadImage(small, id, 'SHOP_PRODUCT', [...this.stored]));
      if (!answer?.success) return false;
      const { attachmentId } = answer.data;
      this.uploaded.set(cell.picked, attachmentId);
      if (attachmentId) this.stored.add(attachmentId);
    }
    return true;
  }

  private async deleteImage(attachmentId: number) {
    const { success } = await this.attachments.deleteAttachment(attachmentId, 'SHOP_PRODUCT');
    if (success) this.stored.delete(attachmentId);
    return success;
  }
}
