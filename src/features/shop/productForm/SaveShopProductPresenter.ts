import { BaseException } from '@/core/errors/BaseException';
import { earlierTry } from '@/core/errors/conflicts';
import { AttachmentApiClient } from '@/core/files/AttachmentApiClient';
import { FILE_SIZE_1MB, getCompressedImagePromise } from '@/core/files/images';
import { strings } from '@/core/localisation/strings';
import { failed, mapped } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { TokenManager } from '@/core/session/TokenManager';
import type { Picture } from '@/platform/pictures';
import { pause } from '../data/pause';
import type { ShopProduct, WrittenProduct } from '../data/records';
import { ShopDataManager } from '../data/ShopDataManager';
import { CategoryRepository, ShopProductRepository } from '../data/ShopRepositories';
import { type ProductValues, productRecord, startValues } from './productValues';
import { CELLS, type Cell } from './strip';

/** A price means little in another currency. */
const priced = ['salesPrice', 'purchasePrice', 'currency', 'country'] as const;

/** The form's one price is stored as both. */
const nameOf = (name: string) => (name === 'salesPrice' || name === 'purchasePrice' ? strings('price') : undefined);

/** It remembers what the server has taken, so that a second save repeats only what has failed. */
export class SaveShopProductPresenter extends Presenter<{ close(): void }> {
  private readonly products = new ShopProductRepository();
  private readonly attachments = new AttachmentApiClient();
  private id?: number;
  private opened?: ShopProduct;
  /** What was last sent to be made. */
  private tried?: WrittenProduct;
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
    this.opened = product;
    for (const { attachmentId } of product?.images?.slice(0, CELLS) ?? []) this.stored.add(attachmentId);
  }

  saveProduct(values: ProductValues, refreshProduct?: () => void) {
    const record = (given: ProductValues) => productRecord(given, ShopDataManager.getInstance().getShopCategories(), this.id);
    const update = (changed: WrittenProduct) => this.products.saveProduct(changed);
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
    const { opened } = this;
    if (!opened) {
      const create = () => {
        this.tried = record(values);
        return update(this.tried);
      };
      return this.send(create, complete, { creates: !this.id, onKept: () => this.resume(values, refreshProduct) });
    }

    const unchanged = (product: ShopProduct) => record(startValues({ product }, TokenManager.shared().getSelectedTenant()?.country));
    const read = async () => mapped(await this.products.getOwnProduct(opened.id), (product) => product && unchanged(product));
    return this.sendChange({ opened: unchanged(opened), changed: record(values), read, update, together: priced, nameOf }, complete);
  }

  /** The pictures go out after the product's answer, and that was lost. What was changed since then goes with them. */
  private async resume(values: ProductValues, refreshProduct?: () => void) {
    const { tried } = this;
    if (!tried) return;
    const find = async () => earlierTry(await this.products.findCreated(tried));
    const keep = ({ id }: ShopProduct) => {
      this.id = id;
    };
    if (await this.send(find, keep)) await this.saveProduct(values, refreshProduct);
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
