import type { Page } from '@/core/lists/PagedList';
import type { ListParams } from '../data/apiClients';
import { MRPListPresenter } from '../data/MRPListPresenter';
import type { WorkOrder } from '../data/records';

export class WorkOrdersPresenter extends MRPListPresenter<WorkOrder, { openAllotment(workOrder: WorkOrder, onSave: () => void): void }> {
  protected request(params: ListParams, showCached?: (page: Page<WorkOrder>) => void) {
    return this.repository.getWorkOrders(params, showCached);
  }

  /** A cached row would overwrite what has been allotted since, so it waits for the server's record. */
  allocate(id: number) {
    const openFrom = (rows: WorkOrder[]) => {
      const workOrder = rows.find((row) => row.id === id);
      if (workOrder) this.view.openAllotment(workOrder, this.reloadCovered);
    };
    if (this.server.get().hasAnswered) return openFrom(this.held);
    if (!this.list.get().waiting) this.refresh();
    void this.send(
      () => this.firstPage,
      ({ content }) => openFrom(content),
      { onError: 'silent' },
    );
  }
}
