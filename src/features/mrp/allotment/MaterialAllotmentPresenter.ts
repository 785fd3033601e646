import { getFallbackErrorMessageByCode } from '@/core/errors/BaseException';
import { outdated } from '@/core/errors/conflicts';
import { answered, failed } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { prepared } from '../allotmentScanner/scans';
import { MRPRepository } from '../data/MRPRepository';
import type { StockData, Versions } from '../data/records';
import { allottedOnto } from './allottedOnto';
import { reservationRequest } from './reservationRequest';

interface View {
  saved(): void;
  /** Somebody else has allotted these materials, so nothing was saved. */
  showNewest(versions: Versions, refused: string[]): void;
}

export class MaterialAllotmentPresenter extends Presenter<View> {
  private readonly repository = new MRPRepository();

  /** Reads the work order right before, or what a colleague has allotted would be undone, and what is reserved would be reserved again. */
  reserve(versions: Versions, { productShortInfo, warehouseProducts }: StockData) {
    const save = async () => {
      const found = await this.repository.getWorkOrder(versions.changed);
      if (!found.success) return found;
      if (!found.data) return failed(getFallbackErrorMessageByCode(404));
      const newest = prepared(found.data, warehouseProducts);
      const { merged, refused } = allottedOnto(newest, versions);
      if (refused.length) return outdated(() => this.view.showNewest({ opened: newest, changed: merged }, refused));

      const { request, remaining } = reservationRequest(merged, productShortInfo);
      // Nothing remains if an earlier try was saved, and only its answer was lost.
      return remaining > 0 ? this.repository.updateWorkOrder({ id: request.id, request }) : answered(null);
    };
    return this.send<unknown>(save, this.view.saved);
  }
}
