import { outdated } from '@/core/errors/conflicts';
import { mapped, noneIfRefused, type Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { AdvancedTrackingRepo, type KnownEntries } from '../data/AdvancedTrackingRepo';
import type { Product } from '../data/Product';
import { ProductRepository } from '../data/ProductRepository';
import { type AdvancedTrackingType, prepareCreatingData, type TrackingEntry } from '../data/tracking';
import type { Warehouse } from '../data/Warehouse';
import { WarehouseApiClient } from '../data/WarehouseApiClient';
import { newEntriesOf, type TrackingRow, unassignedOf } from './trackingRows';

const recordedRows = (entries: TrackingEntry[]): TrackingRow[] => entries.map((entry, key) => ({ ...entry, key, recorded: true }));

interface View {
  showRows(rows: TrackingRow[], coverStock: boolean): void;
  /** How many were ever recorded, where the rows aren't all of them. */
  showCount(recorded: number): void;
  showWarehouses(warehouses: Warehouse[]): void;
  showUnassigned(): void;
  /** Colleagues have recorded or moved some of the stock meanwhile, so the entries leave so much of it out, or are for more than there is. */
  showChanged(product: Product, rows: TrackingRow[], unassigned: number): void;
  /** With the product as it is stored now. */
  finish(product: Product): void;
}

export class AddAdvancedTrackingPresenter extends Presenter<View> {
  private readonly productRepository = new ProductRepository();
  private readonly trackingRepository = new AdvancedTrackingRepo();

  searchByProductCode(code: string) {
    const show = ({ content, coversStock, last }: KnownEntries) => {
      this.view.showRows(recordedRows(content), coversStock);
      if (!last) this.load(() => this.trackingRepository.serialBatchCount(code), this.view.showCount, { loader: 'never', onError: 'silent' });
      const places = new Set(content.map(({ warehouseCode }) => warehouseCode));
      if (places.size > 1) this.load(() => new WarehouseApiClient().getList(), this.view.showWarehouses, { loader: 'never', onError: 'silent' });
    };
    const none = { content: [], last: true, coversStock: true };
    this.load(async () => noneIfRefused(await this.trackingRepository.searchByProductCode(code), none), show, { key: 'recorded' });
  }

  /** Only what is recorded or will be sent covers the stock: any other row would vanish with the screen. */
  save(product: Product, kind: AdvancedTrackingType, rows: TrackingRow[]) {
    const entries = newEntriesOf(rows);
    if (unassignedOf(product, [...rows.filter(({ recorded }) => recorded), ...entries]) > 0) return this.view.showUnassigned();
    if (!entries.length) return this.view.finish(product);

    const known = rows.filter(({ recorded }) => recorded);
    const tracked = { ...product, advancedTracking: kind };
    let lacking = entries;
    const read = async () => {
      const [stored, found] = await Promise.all([this.productRepository.getStoredProduct(product.productId), this.readRecorded(product.productId)]);
      const recorded = noneIfRefused(found, known);
      if (!recorded.success) return recorded;
      // An earlier try may have been taken, although its answer was lost.
      const own = rows.filter((row) => !row.recorded && !recorded.data.some((entry) => entry.serialBatchNumber === row.serialBatchNumber.trim()));
      lacking = newEntriesOf([...recorded.data, ...own]);
      const newest = stored.data;
      const unassigned = lacking.length && newest ? unassignedOf(newest, [...recorded.data, ...lacking]) : 0;
      if (!newest || !unassigned) return stored;
      const all = [...recorded.data, ...own].map((row, key) => ({ ...row, key }));
      return outdated(() => this.view.showChanged(newest, all, unassigned));
    };
    const update = (body: Product) =>
      this.productRepository.updateProduct({ id: product.id, request: { ...body, advancedTrackingMetaData: prepareCreatingData(kind, lacking) } });
    return this.sendChange(
      { stored: product, unchanged: (record) => record, changed: tracked, read, update },
      // The entries stay behind, or the product's next update would add them again.
      (saved) => this.view.finish({ ...tracked, ...saved, advancedTrackingMetaData: undefined }),
    );
  }

  private async readRecorded(code: string): Promise<Result<TrackingRow[]>> {
    return mapped(await this.trackingRepository.searchByProductCode(code), ({ content }) => recordedRows(content));
  }
}
