/*
 * Fetches a product's serials or batches in two steps and hands them to the view in one piece. The
 * first request asks for the product's numbers; only if there are some does the second ask what
 * each warehouse holds. The view therefore gets either showRecorded with both lists or
 * onNothingRecorded.
 */
import { Presenter } from '@/core/screen/Presenter';
import { AdvancedTrackingRepo } from '@/features/product/data/AdvancedTrackingRepo';
import { ProductRepository } from '@/features/product/data/ProductRepository';
import type { TrackingEntry } from '@/features/product/data/tracking';
import type { Recorded } from './readNumber';

/** Loads the numbers that reads are checked against. */
export class InventoryAuditScannerPresenter extends Presenter<{ showRecorded(recorded: Recorded): void; onNothingRecorded(): void }> {
  private readonly products = new ProductRepository();
  private readonly tracking = new AdvancedTrackingRepo();

  search(productCode: string, warehouseCode: string) {
    this.load(
      () => this.tracking.searchByProductCode(productCode),
      ({ content }) => (content?.length ? this.getAdvanceTrackingData(productCode, warehouseCode, content) : this.view.onNothingRecorded()),
      { key: 'known' },
    );
  }

  /**
   * The known entries are passed along rather than stored. A warehouse that is not in the answer
   * counts as holding nothing, so held is then an empty list.
   */
  private getAdvanceTrackingData(productCode: string, warehouseCode: string, known: TrackingEntry[]) {
    this.load(
      () => this.products.getAdvanceTrackingData(productCode),
      (warehouses) => this.view.showRecorded({ known, held: warehouses.find(({ code }) => code === warehouseCode)?.advancedTrackingMeta ?? [] }),
      { key: 'held' },
    );
  }
}
