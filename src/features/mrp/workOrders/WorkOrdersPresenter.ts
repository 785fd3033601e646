import type { Page } from '@/core/lists/PagedList';
import { allPages } from '../data/allPages';
import type { ListParams } from '../data/apiClients';
import { MRPListPresenter } from '../data/MRPListPresenter';
import type { WorkOrder } from '../data/records';

export class WorkOrdersPresenter extends MRPListPresenter<WorkOrder, { openAllotment(workOrder: WorkOrder, onSave: () => void): void }> {
  protected request(params: ListParams, showCached?: (page: Page<WorkOrder>) => void) {
    return this.repository.getWorkOrders(params, showCached);
  }

  /** A row may be old, and saving it would overwrite what colleagues have allotted since: the work order is read anew. */
  allocate({ id, documentSequenceCode: search }: WorkOrder) {
    return this.send(
      () => allPages((params) => this.repository.getWorkOrders({ ...params, search, noCache: true })),
      (found) => {
        const workOrder = found.find((row) => row.id === id);
        if (workOrder) this.view.openAllotment(workOrder, this.reloadCovered);
        else void this.reloadCovered();
      },
    );
  }
}
