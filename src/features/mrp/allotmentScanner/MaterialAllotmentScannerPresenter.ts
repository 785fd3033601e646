/*
 * Turns the codes that are read into allotted pieces on a work order, all kept in one store.
 * `read` puts a code in hand, which blocks further reads until `resume` clears it; the look-up
 * then leads through `offer` to `choose`, which allots at once or has the view open the
 * allocation. `loadStock` fills in the stock piece by piece, and `finish` hands the result to the
 * review and takes its changes back.
 */
import { showApiError, showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { answered } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { Store } from '@/core/screen/Store';
import { DocBarcodeScannerRepo } from '@/features/product/data/DocBarcodeScannerRepo';
import type { Product } from '@/features/product/data/Product';
import { ProductRepository } from '@/features/product/data/ProductRepository';
import { MRPRepository } from '../data/MRPRepository';
import { getTrackingRecords, type Offer } from '../data/offers';
import { getProductInfoByCode, toQuantity } from '../data/quantities';
import type { AllocationResult, AllotmentData, StockData, WorkOrder } from '../data/records';
import { getUpdatedWorkOrderAdvanceTrackingObj } from '../data/reservations';
import { outcomeOf, prepared, productsWithNumber } from './scans';

export interface ScannerView {
  openAllocation(offer: Offer, barcode: string, onAllocated: (result: AllocationResult) => void): void;
  openAllotment(data: AllotmentData, onChange: (data: AllotmentData) => void): void;
}

interface Choice {
  id: string;
  documentSequenceCode?: string;
  name?: string | null;
}

/** A part of the stock data is missing until it has arrived. */
interface State extends Partial<StockData> {
  /**
   * Carries the user's allotments and is replaced with every piece.
   */
  workOrder: WorkOrder;
  /** As it was read from the server. */
  opened: WorkOrder;
  /**
   * The bill of materials of the work order's own product, from which `stockOf` takes the
   * substitutes.
   */
  bill?: Product['bomProductsConfiguration'];
  /** The code that is being dealt with. No other is read meanwhile. */
  code?: string;
  /**
   * Set only when more than one product fits the code.
   */
  choices?: Choice[];
}

/**
 * Parts that haven't arrived become empty lists, so the callers needn't check. The substitutes
 * come from the bill alone: a product that isn't in it gets undefined, whatever it carried before.
 */
export function stockOf({ warehouseProducts = [], productShortInfo = [], advanceTrackingData = [], bill }: State): StockData {
  const substitutesOf = (code: string) => bill?.find(({ productCode }) => productCode === code)?.bomProductSubstitutesDetails;
  return {
    warehouseProducts,
    advanceTrackingData,
    productShortInfo: productShortInfo.map((product) => ({ ...product, bomProductSubstitutesDetails: substitutesOf(product.pid) })),
  };
}

/**
 * Milliseconds between a read and its look-up, during which `resume` can still call the look-up
 * off.
 */
const beforeLookUp = 700;
/** Time to take the piece out of view, or it would count again. */
const afterPiece = 1000;
const withLoader = (key: string) => ({ key, loader: 'always' }) as const;

export class MaterialAllotmentScannerPresenter extends Presenter<ScannerView> {
  readonly state: Store<State>;
  private readonly repository = new MRPRepository();
  private readonly products = new ProductRepository();
  private readonly barcodes = new DocBarcodeScannerRepo();
  private timer?: ReturnType<typeof setTimeout>;

  constructor(view: ScannerView, workOrder: WorkOrder) {
    super(view);
    // Both start as the same object, so an allotment has to replace `workOrder` and not alter it
    // in place, or `opened` would change with it.
    this.state = new Store<State>({ workOrder, opened: workOrder });
  }

  /**
   * Read afresh at each use, so an answer that comes late builds on the current work order.
   */
  private get workOrder() {
    return this.state.get().workOrder;
  }

  private get stock() {
    return stockOf(this.state.get());
  }

  /**
   * Starts two independent chains: the summaries, followed by the bill and the tracking records,
   * and the warehouses. `read` and `finish` call it again when something they need is missing.
   */
  loadStock() {
    const asked = (this.workOrder.workOrderItems ?? []).map(({ productCode, plannedQuantity }) => ({ productCode, quantity: toQuantity(plannedQuantity) }));
    // A work order without items is answered with an empty list and no request, so the steps that
    // follow still run.
    this.load(
      async () => (asked.length ? this.products.getProductShortInfo(asked) : answered([])),
      (productShortInfo) => {
        this.state.set({ productShortInfo });
        if (productShortInfo.length && this.workOrder.productCode) this.getWOProductDetails();
        this.load(
          () => getTrackingRecords(this.repository, productShortInfo),
          (advanceTrackingData) => this.state.set({ advanceTrackingData }),
          withLoader('tracking'),
        );
      },
      withLoader('summaries'),
    );
    this.load(
      () => this.repository.getWarehouseProducts(),
      ({ warehouses: warehouseProducts }) => this.state.set({ warehouseProducts, workOrder: prepared(this.workOrder, warehouseProducts) }),
      withLoader('warehouses'),
    );
  }

  read(text: string) {
    const { code: inHand, warehouseProducts, advanceTrackingData } = this.state.get();
    // The camera can report the same code many times; all but the first are dropped here.
    if (inHand) return;
    const code = text.trim();
    this.state.set({ code });
    // Tests for arrival, not for content: empty lists pass.
    if (warehouseProducts && advanceTrackingData) return this.later(() => this.getProductWithBarcode(code), beforeLookUp);
    // Without the stock the code can't be judged. It is let go after a pause and has to be read
    // again.
    this.loadStock();
    this.later(this.resume, afterPiece);
  }

  choose(productCode: string) {
    const { code = '' } = this.state.get();
    // Only the choices go; the code stays in hand, so the scanner remains blocked until `resume`.
    this.state.set({ choices: undefined });
    const outcome = outcomeOf(this.workOrder, this.stock, productCode, code);
    if ('refusal' in outcome) return this.refuse(outcome.refusal);
    // `position` tells apart lines with the same product. The work order is read when the result
    // arrives, which may be long after this call.
    const allot = (result: AllocationResult) =>
      this.state.set({ workOrder: getUpdatedWorkOrderAdvanceTrackingObj(this.workOrder, productCode, result, outcome.position) });
    // An outcome with selected items is complete and needs no screen; otherwise the user
    // allocates, starting from the code.
    if (outcome.selectedItems) allot(outcome);
    else this.view.openAllocation(outcome.offer, code, allot);
    this.later(this.resume, afterPiece);
  }

  /** On to the review, which can't do without the products and their stock. */
  finish() {
    // Comes first, so that a look-up still waiting on the timer doesn't run behind the review.
    this.resume();
    const { warehouseProducts, productShortInfo, workOrder, opened } = this.state.get();
    // `opened` is taken over too, so that later comparisons start from the version that the review
    // ended with.
    const showChange = ({ versions, warehouseProducts, advanceTrackingData }: AllotmentData) =>
      this.state.set({ workOrder: versions.changed, opened: versions.opened, warehouseProducts, advanceTrackingData });
    if (warehouseProducts && productShortInfo) this.view.openAllotment({ ...this.stock, versions: { changed: workOrder, opened } }, showChange);
    else this.loadStock();
  }

  /**
   * An arrow function, because it is handed over bare as a callback to the timer, the messages and
   * the choice dialog.
   */
  readonly resume = () => {
    clearTimeout(this.timer);
    this.state.set({ code: undefined, choices: undefined });
  };

  private getWOProductDetails() {
    this.load(
      () => this.products.getWOProductDetails([this.workOrder.productCode]),
      ([product]) => this.state.set({ bill: product?.bomProductsConfiguration }),
      withLoader('details'),
    );
  }

  /**
   * The answer may come after the screen has closed, hence the test of `isOpen`. After an error
   * `resume` frees the scanner.
   */
  private getProductWithBarcode(code: string) {
    void this.send(
      () => this.barcodes.getProductWithBarcode(code),
      (found) => this.isOpen && this.offer(found, code),
      { onError: ({ title, message }) => showApiError(title, message, undefined, this.resume) },
    );
  }

  private offer(found: Product[], code: string) {
    const { workOrder, stock } = this;
    // Products found for the code are narrowed to those on the work order. Only when none is found
    // is the code tried as a number in the stock. If three are found and one is on the work order,
    // that one is chosen without asking.
    const choices: Choice[] = found.length
      ? found
          .map(({ productId: id, name, documentSequenceCode }) => ({ id, name, documentSequenceCode }))
          .filter(({ id }) => workOrder.workOrderItems?.some(({ productCode }) => productCode === id))
      : productsWithNumber(workOrder, stock, code).map((id) => ({ id, name: getProductInfoByCode(id, stock.productShortInfo)?.name }));
    if (choices.length > 1) this.state.set({ choices });
    else if (choices[0]) this.choose(choices[0].id);
    else this.refuse(strings(found.length ? 'msg_wo_product_not_found' : 'err_barcode_item_not_found'));
  }

  private refuse(message: string) {
    showMessage(message, this.resume);
  }

  /**
   * `isOpen` is tested when the time is up, not when the timer is set.
   */
  private later(step: () => void, delay: number) {
    this.timer = setTimeout(() => this.isOpen && step(), delay);
  }
}
