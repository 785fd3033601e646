/*
 * Does the network work of the stock forms. Loads hand their answer to a show function given by
 * the caller, while saved records and renewed stock are reported to the view. There are three ways
 * to save: save checks the warehouses first, change sends straight away, and saveCount first reads
 * the held stock again. Each of them returns false and sends nothing while a loader shows.
 */
import { outdated } from '@/core/errors/conflicts';
import { getDateInDDMMYYYYFormat } from '@/core/format/dates';
import { noneIfRefused, type Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { checkWarehouses } from '@/features/product/data/checkWarehouses';
import type { Warehouse, WarehouseStock } from '@/features/product/data/Warehouse';
import { WarehouseApiClient } from '@/features/product/data/WarehouseApiClient';
import type { StockManagementApiClient } from '../data/StockManagementApiClient';
import type { PricedProduct, StockProductEntry } from '../data/StockProductEntry';
import { getProductList, StockTransfersRepository } from '../data/StockTransfersRepository';
import type { AuditDetails } from '../data/stockRecords';
import { isSerialTracking, recounted } from '../stockLine/lineRules';

/**
 * The form builds the call and the presenter supplies the client, so one save path serves
 * different kinds of record.
 */
export type SaveRequest = (client: StockManagementApiClient) => Promise<Result<unknown>>;

export interface Stock {
  /** The active ones, with their quantities. */
  warehouses: WarehouseStock[];
  /** How many the stock service knows. */
  known: number;
  products: PricedProduct[];
}

interface View {
  onStockSaved(): void;
  onStockRenewed(warehouses: WarehouseStock[]): void;
  /** Some of what was counted has moved meanwhile, so nothing was saved. */
  onCountsRenewed(lines: StockProductEntry[], moved: StockProductEntry[]): void;
}

/** Loads and saves for the three stock forms. */
export class StockManagementPresenter extends Presenter<View> {
  private readonly repository = new StockTransfersRepository();
  private readonly warehouseClient = new WarehouseApiClient();

  getWarehouses(show: (warehouses: Warehouse[]) => void) {
    this.load(
      () => this.warehouseClient.getAllActiveWarehouses(),
      ({ content }) => show(content ?? []),
      { key: 'warehouses' },
    );
  }

  getWarehouseAndProducts(active: Warehouse[], show: (stock: Stock) => void) {
    // Joins held quantities to the active warehouses by id. A held warehouse that isn't active
    // yields [], which flatMap drops: with 1, 2 and 3 held and 1 and 3 active, two remain.
    const stocked = (held: Pick<WarehouseStock, 'id' | 'productAvailableQuantity'>[]) =>
      held.flatMap(({ id, productAvailableQuantity }) => {
        const warehouse = active.find((candidate) => candidate.id === id);
        return warehouse ? { ...warehouse, productAvailableQuantity } : [];
      });
    this.load(
      () => this.repository.getWarehouseAndProducts(),
      ({ held, products }) => {
        // known is counted before inactive warehouses are dropped, so in that example it is 3
        // beside two warehouses. The caller can thus tell no stock at all from stock in inactive
        // warehouses alone.
        if (this.isOpen) show({ warehouses: stocked(held.warehouses), known: held.warehouses.length, products });
      },
      { key: 'stock' },
    );
    // Has its own key beside the load above and renews the warehouses alone; the products stay as
    // they were shown.
    this.load(
      () => this.repository.getFreeStock(),
      ({ warehouses }) => this.view.onStockRenewed(stocked(warehouses)),
      { key: 'newest stock', loader: 'never', catchesUp: 'only' },
    );
  }

  /** Shows no warehouse when it holds nothing. Only the one that was asked for last counts. */
  getWarehouseAndProductsCycleCount(warehouse: Warehouse, show: (stocked: WarehouseStock | undefined, products: PricedProduct[]) => void) {
    this.load(
      () => this.repository.getWarehouseAndProductsCycleCount(warehouse.code),
      ({ held, products }) => {
        // Null content and an empty list both leave found undefined. The products are still passed
        // on in that case, so show has to cope with products and no warehouse.
        const found = held.content?.[0];
        if (this.isOpen) show(found && { ...warehouse, productAvailableQuantity: found.productAvailableQuantity }, products);
      },
      { key: 'stock', loader: 'never' },
    );
  }

  /**
   * Merges the valuation of the given day into the products. show runs with the merged list when
   * the prices have arrived, which lets the caller set day and prices in one step.
   */
  getProductsValuation(products: PricedProduct[], date: Date, show: (products: PricedProduct[]) => void) {
    return this.send(
      () => this.repository.apiClient.getProductValuation(getDateInDDMMYYYYFormat(date)),
      (valuation) => show(getProductList(products, valuation)),
    );
  }

  getAuditDetails(code: string, show: (audit: AuditDetails) => void) {
    this.load(() => this.repository.apiClient.getAuditDetails(code), show, { key: 'audit' });
  }

  /** Saves a new record, but does nothing while a loader shows. */
  save(request: SaveRequest, warehouses: (Warehouse | undefined)[]) {
    // Reads the state at this moment and not a rendered copy, so a second tap before the next
    // redraw is caught as well.
    if (this.work.get().loading) return false;
    const save = async () => {
      // A transfer can pass both its ends. A missing warehouse is passed on as an undefined code,
      // and a failed check is returned as the outcome, so the request isn't made.
      const checked = await checkWarehouses(warehouses.map((warehouse) => warehouse?.code));
      return checked.success ? request(this.repository.apiClient) : checked;
    };
    return this.send(save, this.view.onStockSaved, { creates: true });
  }

  /**
   * Sends a change to a stored record without the warehouse check that save does.
   */
  change(request: SaveRequest) {
    if (this.work.get().loading) return false;
    return this.send(() => request(this.repository.apiClient), this.view.onStockSaved, { creates: false });
  }

  /** A count is the difference from what is held, which is read right before: a sale meanwhile would turn a loss into a gain. */
  saveCount(lines: StockProductEntry[], warehouseCode: string, request: SaveRequest) {
    if (this.work.get().loading) return false;
    const save = async () => {
      // Serial-tracked lines with a product are asked for by id; the others add nothing to the
      // list.
      const serialProducts = lines.flatMap((line) => (line.pid && isSerialTracking(line) ? line.pid : []));
      const held = noneIfRefused(await this.repository.getCountedStock(warehouseCode, serialProducts), undefined);
      if (!held.success) return held;
      // Without data the lines are taken as they are, so nothing counts as moved and the request
      // goes out. A failed read has already ended the save above.
      const renewed = lines.map((line) => (held.data ? recounted(line, held.data) : line));
      // Compares by identity, so recounted has to return the same object for a line whose stock
      // hasn't changed; a mere copy would count as moved. If the second of three lines comes back
      // new, moved holds that one and renewed holds all three.
      const moved = renewed.filter((line) => !lines.includes(line));
      // One moved line is enough to hold back the whole count. The view gets the renewed lines,
      // and sending them takes another save.
      return moved.length ? outdated(() => this.view.onCountsRenewed(renewed, moved)) : request(this.repository.apiClient);
    };
    return this.send(save, this.view.onStockSaved);
  }
}
