/*
 * Loads the goods records of one document, deletes single ones and leaves the screen once none
 * remain. A deletion is followed by a fresh load, and an empty answer leads to `leave`, which
 * tells the opener if anything was deleted.
 */
import { answered } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { documentDesigns } from '@/features/documents/data/DocumentDesign';
import { type GoodsRecord, goodsSideOf, goodsSides } from '@/features/documents/data/GoodsSide';
import { getViewDocumentRepository } from '@/features/documents/data/services/documentRepositories';
import { getDeleteRequest } from '../data/goodsRecords';
import type { GoodsRecordsParams } from '../routes';

export interface FRGListView {
  showRecords(records: GoodsRecord[]): void;
  close(): void;
}

export class FRGListPresenter extends Presenter<FRGListView> {
  /**
   * Set after a successful deletion and never reset, so that `leave` calls `onUpdate` only when
   * there is something to renew.
   */
  private isUpdated = false;

  constructor(
    view: FRGListView,
    private readonly params: GoodsRecordsParams,
  ) {
    super(view);
  }

  private get repository() {
    return getViewDocumentRepository(this.params.documentType);
  }

  getFRGList() {
    const show = (records: GoodsRecord[]) => (records.length ? this.view.showRecords(records) : this.leave());
    this.load(() => this.getOwnRecords(), show, { key: 'records', loader: 'always', catchesUp: true });
  }

  deleteItem(record: GoodsRecord) {
    const query = getDeleteRequest(record, goodsSides[goodsSideOf(this.params.documentType)], this.params.documentSequenceCode);
    const showRest = () => {
      // Clears the old rows first, so the deleted record is not on show while the rest loads.
      this.view.showRecords([]);
      // Has to come before the reload: if the last record is gone, that ends in `leave`, which
      // reads this flag.
      this.isUpdated = true;
      this.getFRGList();
    };
    return this.send(() => this.repository.deleteFRGRecord(query), showRest);
  }

  leave() {
    if (this.isUpdated) this.params.onUpdate?.();
    this.view.close();
  }

  /**
   * The answer is narrowed to records whose type is this document's `serverType`. If none match,
   * that counts as an empty list. A failed answer is passed on as it is.
   */
  private async getOwnRecords() {
    const { documentType, documentCode } = this.params;
    const answer = await this.repository.getFRGList(documentCode);
    return answer.success ? answered(answer.data.filter((record) => record.documentType === documentDesigns[documentType].serverType)) : answer;
  }
}
