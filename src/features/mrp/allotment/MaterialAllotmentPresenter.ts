import { outdated, toldIfDeleted } from '@/core/errors/conflicts';
import { answered, mapped } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { prepared } from '../allotmentScanner/scans';
import { MRPRepository } from '../data/MRPRepository';
import { getTrackingRecords } from '../data/offers';
import type { StockData, Versions } from '../data/records';
import { allottedOnto } from './allottedOnto';
import { reservationRequest } from './reservationRequest';

interface View {
  saved(): void;
  /** Nothing was saved: the work order as it is now, with what the user has allotted. */
  showNewest(versions: Versions): void;
  /** Somebody else has allotted these materials too. */
  tellOfRefused(codes: string[]): void;
  showStock(stock: StockData): void;
}

export class MaterialAllotmentPresenter extends Presenter<View> {
  private readonly repository = new MRPRepository();

  /** Reads the work order right before, or what a colleague has allotted would be undone, and what is reserved would be reserved again. */
  reserve(versions: Versions, stock: StockData) {
    const { productShortInfo, warehouseProducts } = stock;
    const save = async () => {
      const found = await this.repository.getWorkOrder(versions.opened);
      if (!found.success) return found;
      const newest = prepared(found.data, warehouseProducts);
      const { merged, refused } = allottedOnto(newest, versions);
      const showNewest = () => {
        this.view.showNewest({ opened: newest, changed: merged });
        this.loadStock(stock);
      };
      if (refused.length) {
        showNewest();
        return outdated(() => this.view.tellOfRefused(refused));
      }

      const { request, remaining } = reservationRequest(merged, productShortInfo);
      // Nothing remains if an earlier try was saved, and only its answer was lost.
      if (remaining <= 0) return answered(null);
      const result = await this.repository.updateWorkOrder({ id: request.id, request });
      if (result.error && !result.error.mayBeDone) showNewest();
      return toldIfDeleted(result, found.data !== versions.opened);
    };
    return this.send<unknown>(save, this.view.saved);
  }

  /** A refusal means that colleagues have taken of the stock that is shown. */
  private loadStock(shown: StockData) {
    const read = async () => {
      const [warehouses, tracking] = await Promise.all([this.repository.getWarehouseProducts(), getTrackingRecords(this.repository, shown.productShortInfo)]);
      if (!warehouses.success) return warehouses;
      return mapped(tracking, (advanceTrackingData) => ({ ...shown, warehouseProducts: warehouses.data.warehouses, advanceTrackingData }));
    };
    this.load(read, this.view.showStock, { loader: 'never', onError: 'silent' });
  }
}
