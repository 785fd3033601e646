import { answered } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import type { GetSalesOrderRequest, UnsavedPickList, WarehouseProducts } from '../data/PickPackShip';
import { PickPackShipRepo } from '../data/PickPackShipRepo';

export interface PickListDraft {
  details: UnsavedPickList;
  warehouses: WarehouseProducts[];
}

interface GeneratePickListView {
  populateGeneratePickListData(draft: PickListDraft): void;
  showError(retry: () => void): void;
  pickListGeneratedSuccessfully(): void;
  failedToGeneratePickList(): void;
}

export class GeneratePickListPresenter extends Presenter<GeneratePickListView> {
  private readonly repository = new PickPackShipRepo();

  getGeneratePickListData(requests: GetSalesOrderRequest[]) {
    const retry = () => this.getGeneratePickListData(requests);
    this.load(
      async () => answered(await this.draftOf(requests)),
      (draft) => (draft ? this.view.populateGeneratePickListData(draft) : this.view.showError(retry)),
      { key: 'draft', loader: 'always' },
    );
  }

  generatePickList(pickList: UnsavedPickList) {
    return this.send(() => this.repository.generatePickList(pickList), this.view.pickListGeneratedSuccessfully, {
      onError: this.view.failedToGeneratePickList,
      creates: true,
    });
  }

  private async draftOf(requests: GetSalesOrderRequest[]): Promise<PickListDraft | undefined> {
    const details = (await this.repository.getGeneratePickListData(requests)).data?.salesOrderDetails;
    const items = details?.ppsDocuments?.[0]?.ppsDocumentItems;
    if (!details || !items) return undefined;
    const warehouses = (await this.repository.getWarehousesByProducts(items.map(({ productCode }) => productCode))).data?.warehouseProductsList?.filter(
      Boolean,
    );
    return warehouses?.length ? { details, warehouses } : undefined;
  }
}
