/*
 * Turns a scanned barcode into one of three results on the view: products, an offer to create one,
 * or an alert. A lookup without a product, be it an empty answer or the service's not-found error,
 * leads to a second request for the reason. A reason is shown as a message; without one, creation
 * is offered. The view is held before these alerts and reads again only through its `resume`.
 */
import { AppConstants } from '@/core/constants/AppConstants';
import { AppModules } from '@/core/constants/AppModules';
import type { BaseException } from '@/core/errors/BaseException';
import { showApiError, showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { hasReadAccess, PRODUCT_GROUP } from '@/core/permissions/roles';
import { Presenter } from '@/core/screen/Presenter';
import { TokenManager } from '@/core/session/TokenManager';
import { DocBarcodeScannerRepo } from '@/features/product/data/DocBarcodeScannerRepo';
import type { Product } from '@/features/product/data/Product';
import { device } from '@/platform/device';

interface ScannerView {
  showProducts(products: Product[]): void;
  offerCreation(barcode: string, onAddProduct: (product: Product) => void): void;
  hold(): void;
  resume(): void;
}

/** A tablet hands those with a `webType` back to the web page. */
const stockActions = [
  { action: AppModules.StockAdjustment, record: 'Stock Adjustment', form: 'SaveStockAdjustment', webType: 'STOCK_ADJUSTMENT' },
  { action: AppModules.StockTransfer, record: 'Stock Transfer', form: 'SaveStockTransfer', webType: 'STOCK_TRANSFER' },
  { action: AppModules.CycleCount, record: 'inventory_audit', form: 'InventoryAudit', webType: undefined },
] as const;

/**
 * An empty `action` marks the cancel entry, so testing `action` also tells the compiler that
 * `form` and `webType` exist.
 */
export type ScannerAction = { name: string; isCancel?: boolean } & ((typeof stockActions)[number] | { action: '' });

export class GlobalBarcodeScannerPresenter extends Presenter<ScannerView> {
  private readonly repository = new DocBarcodeScannerRepo();

  getProductWithBarcode(barcode: string) {
    const offer = (reason?: string) => {
      // Only this branch passes `resume` on; when creation is offered, the view decides whether
      // reading continues or a form opens.
      if (reason) showMessage(reason, this.view.resume);
      else this.view.offerCreation(barcode, ({ productId }) => productId && this.getProductWithTaxAndAccount(productId));
    };
    const offerCreation = () => {
      // The hold comes before the request, so it already stands when the answer brings up its
      // alert.
      this.view.hold();
      void this.send(() => this.repository.whyUnknown(barcode), offer, { key: 'unknown', onError: this.showError });
    };
    void this.send(
      () => this.repository.getProductWithBarcode(barcode),
      (products) => (products?.length ? this.view.showProducts(products) : offerCreation()),
      { onError: (error) => (error.code === AppConstants.ProductNotFound ? offerCreation() : this.showError(error)) },
    );
  }

  /**
   * A product that was just created is loaded again by its id, then takes the same path as a
   * scanned one.
   */
  getProductWithTaxAndAccount(productId: string) {
    void this.send(
      () => this.repository.getProductWithTaxAndAccount(productId),
      (product) => this.view.showProducts([product]),
      { onError: this.showError },
    );
  }

  getGlobalBarcodeScannerActions(): ScannerAction[] {
    // A tablet gets the stock actions without a look at the user's roles. Elsewhere, lacking read
    // access to the product group leaves cancel as the only entry.
    const mayAct = device.tablet || hasReadAccess(TokenManager.shared().getZelkUser()?.appUserRoleXrefs, PRODUCT_GROUP);
    const offered = mayAct ? stockActions.map((entry) => ({ ...entry, name: strings('scanned_create', { record: strings(entry.record) }) })) : [];
    return [...offered, { action: '', name: strings('cancel'), isCancel: true }];
  }

  /** Reads go on only once the alert is closed: the code is still in view. */
  private readonly showError = ({ title, message }: BaseException) => {
    this.view.hold();
    showApiError(title, message, undefined, this.view.resume);
  };
}
