/*
 * Turns barcodes that are read into priced document lines, and keeps them in a store that the
 * screen draws. A read that passes the guard is looked up, and then raises the line that holds the
 * product, adds a new one, or asks the user to choose or create a product. Corrections work on
 * `last.line`, which must be the very object that stands in `lines`. `resting`, `asking` and
 * `editingQuantity` hold further reads back.
 */
import { AppConstants } from '@/core/constants/AppConstants';
import type { BaseException } from '@/core/errors/BaseException';
import { showAlertDialog, showApiError, showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { mapped, type Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { Store } from '@/core/screen/Store';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { LineContext } from '@/features/documents/data/lines/LineContext';
import { newLine, recompute, taxed } from '@/features/documents/data/lines/lines';
import { DocBarcodeScannerRepo } from '@/features/product/data/DocBarcodeScannerRepo';
import type { Product } from '@/features/product/data/Product';

export interface ScanState {
  /** The newest first. */
  lines: DocumentLine[];
  /** What the last scan did, and to which line. */
  last?: { did: 'added' | 'raised'; line: DocumentLine };
  /** A code has just been taken, and is probably still in view. */
  resting?: boolean;
  /** Products that share the code that was read: the user says which is meant. */
  choices?: Product[];
  /** The user has an alert, a choice or the product form to deal with. */
  asking?: boolean;
  editingQuantity?: boolean;
}

export interface ScanView {
  createProduct(barcode: string, onCreated: (productId: string) => void): void;
}

/**
 * In milliseconds.
 */
const restAfterScan = 3000;

export class DocBarcodeScannerPresenter extends Presenter<ScanView> {
  readonly state = new Store<ScanState>({ lines: [] });
  private readonly repository = new DocBarcodeScannerRepo();
  private rest?: ReturnType<typeof setTimeout>;

  constructor(
    view: ScanView,
    private readonly context: LineContext,
  ) {
    super(view);
  }

  /**
   * Ends what the user was asked. It is an arrow property because it is handed over bare, as an
   * alert's handler and as the screen's `onDismiss`.
   */
  readonly resume = () => this.state.set({ asking: false, choices: undefined });

  readonly choose = ({ productId }: Product) => {
    this.resume();
    return this.getProductWithTaxAndAccount(productId);
  };

  getProductDetailsByBarcode(barcode: string) {
    const { resting, asking, editingQuantity } = this.state.get();
    if (resting || asking || editingQuantity) return;
    // For a context of side SALES this asks for "SALES,BOTH".
    const query = `&productTransactionType=${this.context.side},BOTH`;
    return this.add(
      () => this.repository.getProductDetailByBarcode(barcode, query),
      () => this.offerToCreate(barcode),
    );
  }

  /** Adds a product that has just been created or chosen. */
  getProductWithTaxAndAccount(productId: string) {
    return this.add(async () => mapped(await this.repository.getProductWithTaxAndAccount(productId), (product) => [product]));
  }

  editQuantity(editingQuantity: boolean) {
    this.state.set({ editingQuantity });
  }

  /** Of the line that was added last. */
  updateDocumentWithQuantity(quantity: number) {
    // `last` is emptied only once the new price has come, which also takes the bar away. If
    // pricing fails, the line keeps its old quantity.
    const line = this.state.get().last?.line;
    this.editQuantity(false);
    if (!line) return;
    const show = (changed: DocumentLine) => this.state.set({ lines: this.replaced(line, changed), last: undefined });
    return this.send(() => this.withQuantity(line, quantity), show, { onError: this.showError });
  }

  /** Takes the last scan off the line that it raised, and gives it a line of its own. */
  addAsNewDocument() {
    const line = this.state.get().last?.line;
    if (!line) return;
    // Runs after the lowered line has been priced. The list changes only when both halves have
    // succeeded, so a failure leaves the raised line whole: 3 becomes 2 and a new line of 1, or
    // stays 3.
    const split = async (lowered: DocumentLine) => {
      const own = await this.withQuantity(line, 1);
      if (own.success) this.state.set({ lines: [own.data, ...this.replaced(line, lowered)], last: undefined });
      return own;
    };
    return this.send(() => this.withQuantity(line, plus(line, -1)), split, { onError: this.showError });
  }

  private add(lookUp: () => Promise<Result<Product[]>>, onUnknown?: () => void) {
    // Set once the lookup has answered. A "product not found" that comes later, from pricing, is
    // then shown as an error and does not offer to create a product that exists.
    let found = false;
    const take = async ([product, ...others]: Product[]) => {
      found = true;
      if (!product) return;
      // Nothing is added yet: `choose` looks the chosen product up by its id and comes through
      // here again with that one alone.
      if (others.length) return this.state.set({ asking: true, choices: [product, ...others] });
      const { lines } = this.state.get();
      // The newest line of the product is the one raised. With 1 Tea above 2 Tea after a split,
      // the next scan gives 2 and 2.
      const held = lines.find(({ productCode }) => productCode === product.productId);
      const answer = await (held ? this.withQuantity(held, plus(held, 1)) : taxed(newLine(product, this.context)));
      if (!answer.success) return answer;
      const line = answer.data;
      this.state.set({ lines: held ? this.replaced(held, line) : [line, ...lines], last: { did: held ? 'raised' : 'added', line }, resting: true });
      // An earlier timer left running would end this rest before its time.
      clearTimeout(this.rest);
      this.rest = setTimeout(() => this.state.set({ resting: false }), restAfterScan);
    };
    const onError = (error: BaseException) => (onUnknown && !found && error.code === AppConstants.ProductNotFound ? onUnknown() : this.showError(error));
    return this.send(lookUp, take, { onError });
  }

  private offerToCreate(barcode: string) {
    // Set before the request, so that no other code is taken while the reason is being fetched.
    // After a yes it stays set, until the screen has the focus again and calls `resume`.
    this.state.set({ asking: true });
    const create = () => this.view.createProduct(barcode, (productId) => this.getProductWithTaxAndAccount(productId));
    const offer = (reason?: string) => {
      if (reason) showMessage(reason, this.resume);
      else showAlertDialog(strings('alert'), strings('msg_create_new_barcode_product'), strings('yes'), strings('no'), create, this.resume);
    };
    void this.send(() => this.repository.whyUnknown(barcode), offer, { onError: this.showError });
  }

  private readonly showError = ({ title, message }: BaseException) => {
    this.state.set({ asking: true });
    showApiError(title, message, undefined, this.resume);
  };

  private withQuantity(line: DocumentLine, quantity: number) {
    return taxed(recompute(line, { quantity }, this.context));
  }

  /**
   * Compares the objects and not the product, as a split leaves two lines of one product.
   */
  private replaced(line: DocumentLine, changed: DocumentLine) {
    return this.state.get().lines.map((each) => (each === line ? changed : each));
  }
}

/** 1.1 less 1 is 0.1, not 0.10000000000000009. */
const plus = ({ productQuantity = 1 }: DocumentLine, more: number) => Number((productQuantity + more).toFixed(10));
