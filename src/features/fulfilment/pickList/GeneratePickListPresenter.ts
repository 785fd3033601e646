/*
 * Loads what the pick list form shows and creates the pick list from it. A save reads the sale
 * again and goes on only if its goods are still those on the form and no linked document is
 * drop-shipped. The flag isUnheard lives between tries: it is set when an attempt may have been
 * stored without an answer, and the next save then takes a refused sale as proof that it was. Thus
 * a repeated save does not create a second pick list for a sale that already has one.
 */
import { isRefusal } from '@/core/errors/BaseException';
import { outdated } from '@/core/errors/conflicts';
import { roundQuantity } from '@/core/format/quantity';
import { answered, noneIfRefused, type Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import { Presenter } from '@/core/screen/Presenter';
import { wayOfLinked } from '@/features/documents/data/lines/goodsWay';
import type { GetSalesOrderRequest, UnsavedPickList, WarehouseProducts } from '../data/PickPackShip';
import { PickPackShipRepo } from '../data/PickPackShipRepo';
import { linesOf } from '../data/picking';

/**
 * What one successful load yields. Both parts come together or not at all, and draftOf lets no
 * empty list of warehouses through.
 */
export interface PickListDraft {
  details: UnsavedPickList;
  warehouses: WarehouseProducts[];
}

interface GeneratePickListView {
  /**
   * Called again after a reload, so the view must cope with a draft it already has.
   */
  populateGeneratePickListData(draft: PickListDraft): void;
  showError(retry: () => void): void;
  /** The sale has been changed since it was shown, so nothing was saved. */
  tellChanged(): void;
  /** Nor was it where a vendor delivers the goods by now. */
  tellDropShipped(): void;
  /**
   * Also called when the answer was lost but the sale shows that its pick list exists.
   */
  pickListGeneratedSuccessfully(): void;
  failedToGeneratePickList(): void;
}

/**
 * Reduces the lines to product and rounded quantity for the comparison, so a change elsewhere in
 * the details, such as an item name, does not stop a save.
 */
const goodsIn = (details: UnsavedPickList) => linesOf(details).map(({ productCode, quantity }) => [productCode, roundQuantity(quantity)]);

export class GeneratePickListPresenter extends Presenter<GeneratePickListView> {
  private readonly repository = new PickPackShipRepo();
  /** Nobody heard whether the last try was saved. */
  private isUnheard = false;

  getGeneratePickListData(requests: GetSalesOrderRequest[]) {
    const retry = () => this.getGeneratePickListData(requests);
    // A failed request and a sale without warehouses both arrive here as an undefined draft, which
    // leads to showError with a retry for the same requests.
    this.load(
      async () => answered(await this.draftOf(requests)),
      (draft) => (draft ? this.view.populateGeneratePickListData(draft) : this.view.showError(retry)),
      { key: 'draft', loader: 'always' },
    );
  }

  /** If the sale asks for other goods by now than are shown, nothing is sent, and the form shows them. */
  generatePickList(requests: GetSalesOrderRequest[], shown: UnsavedPickList, pickListOf: (details: UnsavedPickList) => UnsavedPickList) {
    // The order matters: the sale is read first, then its links are checked, then its goods are
    // compared, and creating comes last, so each earlier exit leaves nothing sent.
    const request = async () => {
      const details = await this.repository.getSalesOrderDetails(requests);
      // The last try may have been stored. If the sale is refused now, it was, and the save ends
      // as a success without another creation.
      if (this.isUnheard && details.error && isRefusal(details.error)) return answered(undefined);
      const newest = noneIfRefused(details, shown);
      if (!newest.success) return newest;
      for (const sale of requests) {
        // The sales are asked one after the other; the first failed lookup or drop shipment ends
        // the save.
        const way = await wayOfLinked(sale);
        if (!way.success) return way;
        if (way.data === 'DROP_SHIP') return outdated(this.view.tellDropShipped);
      }
      // The newest details are sent rather than the shown ones, so changes that goodsIn leaves out
      // are still taken along.
      if (isSameInput(goodsIn(newest.data), goodsIn(shown))) return this.created(requests, pickListOf(newest.data));
      // The user is told and sees the new quantities, and has to press save again.
      return outdated(() => {
        this.view.tellChanged();
        this.getGeneratePickListData(requests);
      });
    };
    return this.send(request, this.view.pickListGeneratedSuccessfully, { onError: this.view.failedToGeneratePickList, creates: true });
  }

  /** If no answer came, the sale tells whether it has its pick list: it then no longer waits for one. */
  private async created(requests: GetSalesOrderRequest[], pickList: UnsavedPickList): Promise<Result<unknown>> {
    const result = await this.repository.generatePickList(pickList);
    // Set anew by each attempt, so a clear answer, good or bad, also clears an earlier doubt.
    this.isUnheard = !!result.error?.mayBeDone;
    if (!this.isUnheard) return result;
    const { error } = await this.repository.getSalesOrderDetails(requests);
    // A sale that is still open, or a second read that fails too, gives back the first result. The
    // flag stays set then, and the next save looks again.
    return error && isRefusal(error) ? answered(undefined) : result;
  }

  private async draftOf(requests: GetSalesOrderRequest[]): Promise<PickListDraft | undefined> {
    const details = (await this.repository.getGeneratePickListData(requests)).data?.salesOrderDetails;
    const items = details?.ppsDocuments?.[0]?.ppsDocumentItems;
    if (!details || !items) return undefined;
    // The stock request needs the product codes from the details, so the two cannot run side by
    // side. Null entries in the answer are dropped before they reach the form.
    const warehouses = (await this.repository.getWarehousesByProducts(items.map(({ productCode }) => productCode))).data?.warehouseProductsList?.filter(
      Boolean,
    );
    return warehouses?.length ? { details, warehouses } : undefined;
  }
}
