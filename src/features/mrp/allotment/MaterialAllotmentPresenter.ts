import { Presenter } from '@/core/screen/Presenter';
import { MRPRepository } from '../data/MRPRepository';
import type { WorkOrder } from '../data/records';

export class MaterialAllotmentPresenter extends Presenter<{ saved(): void }> {
  private readonly repository = new MRPRepository();

  updateWorkOrder(request: WorkOrder) {
    return this.send(() => this.repository.updateWorkOrder({ id: request.id, request }), this.view.saved);
  }
}
