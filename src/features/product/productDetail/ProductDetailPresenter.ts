/*
 * Holds what the form of one product shows and carries out its edits, saves and removals. A save
 * sends the form as a creation or a change, keeps the answer in the state, then settles the
 * picture, and at the end either opens the tracking screen or tells the opener and closes. A
 * repeated save goes by the kept answer, so that has to be in the state before the picture is
 * sent. Picture choices take effect in the same way: they are noted first and sent with the save.
 */
import { MixPanelAnalyticsConstant } from '@/core/analytics/events';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import { displayError } from '@/core/errors/showErrors';
import { FILE_SIZE_1MB, getCompressedImagePromise } from '@/core/files/images';
import { strings } from '@/core/localisation/strings';
import type { RouteParams } from '@/core/navigation/routes';
import { answered, type Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { Store } from '@/core/screen/Store';
import { getFormattedDocumentItems } from '@/features/documents/data/lines/getFormattedDocumentItems';
import { sideOf } from '@/features/documents/data/lines/LineContext';
import { newLine, taxed } from '@/features/documents/data/lines/lines';
import { files } from '@/platform/files';
import type { Picture } from '@/platform/pictures';
import { checkTrackableStock } from '../data/checkTrackableStock';
import type { ChosenNumber } from '../data/NumberPickerPresenter';
import type { Product } from '../data/Product';
import { ProductAnalytics } from '../data/ProductAnalytics';
import { ProductRepository } from '../data/ProductRepository';
import type { ViewType } from '../data/productEnums';
import { type AdvancedTrackingType, isInDisableMode, isValidTrackingType } from '../data/tracking';
import { formToProduct, getUpdatedProductRequestData, type ProductForm, unchangedRequest } from './ProductForm';
import type { Country } from './productCountries';

interface Shown {
  viewType: ViewType;
  /** The record that the form was opened with. */
  product?: Product;
  /** The answer to the last save: once there is one, no second product is made. */
  saved?: Product;
  localImage?: Picture;
}

interface ProductDetailView {
  close(): void;
  openTracking(params: RouteParams<'AddAdvancedTrackingScreen'>): void;
  openEditor(params: RouteParams<'AddDocumentScreen'>): void;
}

const titles = { VIEW: 'view_product', EDIT: 'edit_product', CREATE: 'new_product' } as const;
export const getTitle = (viewType: ViewType) => strings(titles[viewType]);

/**
 * Any formatId but undefined wins over a typed code, so a request never carries both. An empty
 * code becomes undefined: { code: '' } gives { documentSequenceCode: undefined }.
 */
function numberOf({ formatId, code }: ChosenNumber) {
  return formatId === undefined ? { documentSequenceCode: code || undefined } : { sequenceFormat: formatId };
}

/** Saves, de-lists and deletes a product, with its picture. */
export class ProductDetailPresenter extends Presenter<ProductDetailView> {
  readonly state: Store<Shown>;
  private readonly repository = new ProductRepository();
  /** The stored picture that goes at the next save. */
  private deleteAttachmentId?: number;

  constructor(
    view: ProductDetailView,
    private readonly opener: RouteParams<'ProductDetailScreen'>,
    private readonly country: Country,
  ) {
    super(view);
    // A product counts only together with VIEW, and a VIEW without a product falls back to CREATE,
    // so the view type and the record agree from the start.
    const product = opener.viewType === 'VIEW' ? opener.product : undefined;
    this.state = new Store<Shown>({ viewType: product ? 'VIEW' : 'CREATE', product, localImage: undefined });
  }

  readonly edit = () => this.state.set({ viewType: 'EDIT' });

  readonly setLocalImage = (localImage?: Picture) => {
    const earlier = this.state.get().localImage;
    // Once replaced, the earlier file has no reference left in the state, so it is removed here. A
    // failed removal is ignored and doesn't hold up the new picture.
    if (earlier) files.remove(earlier.uri).catch(() => {});
    this.state.set({ localImage });
  };

  readonly onImageDelete = (attachmentId: number | undefined, removed: boolean) => {
    // Undefined is stored too, and so calls off a deletion noted earlier. Nothing is sent before
    // savePicture runs.
    this.deleteAttachmentId = attachmentId;
    if (removed) this.setLocalImage(undefined);
  };

  saveProduct(form: ProductForm, number: ChosenNumber) {
    MixPanelManager.shared().trackWithInfo(MixPanelAnalyticsConstant.FinishProductCreation, {
      ProductType: form.productType,
      ProductHSNCode: form.hsnSACValue,
    });
    const { product, saved: made } = this.state.get();
    // This goes by the record that the form was opened with. A retry after a failed upload
    // therefore still builds its request as for a new product, although it is sent as an update.
    const request = formToProduct(form, this.country, !product);
    const stored = product ?? made;
    const finish = (saved: Product) => {
      // Has to come before the picture: if the upload fails, the next save finds this product and
      // changes it instead of creating another.
      this.state.set({ saved });
      return this.savePicture(saved);
    };
    if (!stored) {
      return this.send(() => this.repository.createProduct({ request: { ...request, ...numberOf(number) } }), finish, { creates: true });
    }
    const { id, productId } = stored;
    const read = async () => {
      // A failed check is handed on in place of the record, so the stored product isn't even read
      // when tracking can't begin.
      const checked = await this.checkTracking(stored, request.advancedTracking, request.inventory?.warehouseCode);
      return checked.success ? this.repository.getStoredProduct(productId) : checked;
    };
    return this.sendChange(
      {
        stored,
        unchanged: (record) => unchangedRequest(record, this.country),
        changed: getUpdatedProductRequestData(stored, request),
        read,
        update: (body) => this.repository.updateProduct({ id, request: body }),
      },
      finish,
    );
  }

  removeProduct({ id }: Product) {
    void this.send(() => this.repository.removeProduct({ productId: id }), this.leave);
  }

  deListProduct({ productId }: Product) {
    void this.send(() => this.repository.listDelistProduct(false, [productId]), this.leave);
  }

  /** Saving entries there stores their kind with the product. */
  goToTracking(advancedTracking: AdvancedTrackingType) {
    const { product, saved, viewType } = this.state.get();
    if (!product) return;
    const open = () =>
      this.view.openTracking({
        product: saved ?? product,
        advancedTracking,
        isViewMode: viewType === 'VIEW',
        callBack: (stored) => {
          // An answer without a valid kind leaves the record as it was. A valid one goes into
          // product, so the next checkTracking takes tracking as begun and asks nothing.
          if (isValidTrackingType(stored?.advancedTracking)) this.state.set({ product: { ...product, advancedTracking: stored.advancedTracking } });
        },
      });
    void this.send(() => this.checkTracking(product, advancedTracking, product.inventory?.warehouseCode), open);
  }

  private async checkTracking(stored: Product, wanted: unknown, warehouseCode?: string | null): Promise<Result<unknown>> {
    // Only the step from untracked to tracked needs the stock check. An unchanged kind, a change
    // from one kind to another, or none at all is answered at once.
    const begins = isValidTrackingType(wanted) && !isValidTrackingType(stored.advancedTracking);
    return begins ? checkTrackableStock(stored, warehouseCode) : answered(undefined);
  }

  createDocumentFromProduct(product: Product, type: RouteParams<'AddDocumentScreen'>['type']) {
    void this.send(
      () => taxed(newLine(product, { side: sideOf(type), exchangeRate: 1, interState: true })),
      (line) => this.view.openEditor({ type, document: getFormattedDocumentItems(type, line) }),
    );
  }

  /** Answers a failed request, which is then all that a retry repeats. */
  private async savePicture(saved: Product) {
    const { localImage } = this.state.get();
    // Undefined means that no picture was chosen, null that compressing failed. The two must stay
    // apart, because undefined lets the save go on while null ends it with a message.
    const image = localImage && (await getCompressedImagePromise(localImage, FILE_SIZE_1MB).catch(() => null));
    const result = image === null ? undefined : await this.sendPicture(saved.id, image);
    if (result?.success) return this.saveAndClose(saved);
    // The product is there all the same, and who goes back must find it.
    this.opener.callback?.();
    return result ?? displayError({ message: strings('picture_unreadable') });
  }

  private async sendPicture(productId: number, image?: Picture): Promise<Result<unknown>> {
    const old = this.deleteAttachmentId;
    // The upload takes the number of the old picture along, so a replacement sends no deletion of
    // its own. With neither a picture nor a number the step succeeds without a request.
    if (image) return this.repository.uploadFile(image, productId, old);
    return old ? this.repository.deleteImage(old) : answered(undefined);
  }

  /** Opening stock that has just become tracked gets its serials or batches first. */
  private saveAndClose(saved: Product) {
    const { product } = this.state.get();
    const { advancedTracking, inventory } = saved;
    ProductAnalytics.createUpdateProduct(!!product);
    // Runs at once or as the callback of the tracking screen. If that screen hands back no record,
    // the opener gets the answer to the save.
    const finish = (stored?: Product) => {
      this.opener.onAddProduct?.(stored ?? saved);
      this.leave();
    };
    // Here product is the record from before the save, while the quantity comes from the answer. A
    // missing quantity counts as 0 and leads straight to finish.
    const unassigned = !isInDisableMode(!!product, product?.advancedTracking) && (inventory?.availableQuantity ?? 0) > 0;
    if (unassigned && isValidTrackingType(advancedTracking) && this.isOpen) this.view.openTracking({ product: saved, advancedTracking, callBack: finish });
    else finish();
  }

  /**
   * An arrow field keeps its `this` when it is passed to send as a callback.
   */
  private readonly leave = () => {
    this.opener.callback?.();
    this.view.close();
  };
}
