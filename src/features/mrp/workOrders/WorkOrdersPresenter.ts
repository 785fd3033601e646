/*
 * Supplies pages of work orders to a list. For a chosen row it fetches the work order again, then
 * has the view open its allotment with `reloadCovered` as the callback for a save.
 */
import type { Page } from '@/core/lists/PagedList';
import type { ListParams } from '../data/apiClients';
import { MRPListPresenter } from '../data/MRPListPresenter';
import type { WorkOrder } from '../data/records';

export class WorkOrdersPresenter extends MRPListPresenter<WorkOrder, { openAllotment(workOrder: WorkOrder, onSave: () => void): void }> {
  protected request(params: ListParams, showCached?: (page: Page<WorkOrder>) => void) {
    return this.repository.getWorkOrders(params, showCached);
  }

  /** A row may be old: the work order is read anew. */
  allocate(row: WorkOrder) {
    return this.send(
      () => this.repository.getWorkOrder(row),
      (workOrder) => this.view.openAllotment(workOrder, this.reloadCovered),
    );
  }
}
