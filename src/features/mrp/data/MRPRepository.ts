import { BaseRepository } from '@/core/cache/BaseRepository';
import type { Page } from '@/core/lists/PagedList';
import { UserApiClient } from '@/features/landing/data/UserApiClient';
import { ProductApiClient } from '@/features/product/data/ProductApiClient';
import { WarehouseApiClient } from '@/features/product/data/WarehouseApiClient';
import { JobCardsApiClient, type ListParams, OperationApiClient, OperatorsApiClient, WorkOrdersApiClient, WorkStationApiClient } from './apiClients';
import type { Id, JobCard, Operation, Operator, WorkOrder, Workstation } from './records';

type ShowCached<Row> = (page: Page<Row>) => void;

export class MRPRepository extends BaseRepository {
  private readonly workOrders = new WorkOrdersApiClient();
  private readonly jobCards = new JobCardsApiClient();
  private readonly workstations = new WorkStationApiClient();
  private readonly operations = new OperationApiClient();
  private readonly operators = new OperatorsApiClient();
  private readonly warehouses = new WarehouseApiClient();
  private readonly products = new ProductApiClient();
  private readonly users = new UserApiClient();

  getWorkOrders(params: ListParams, showCached?: ShowCached<WorkOrder>) {
    this.loadPage(this.workOrders.cacheKeyOf(params), showCached);
    return this.workOrders.getWorkOrders(params);
  }

  updateWorkOrder(update: { id: Id; request: WorkOrder }) {
    return this.workOrders.updateWorkOrder(update);
  }

  getJobCards(params: ListParams, showCached?: ShowCached<JobCard>) {
    this.loadPage(this.jobCards.cacheKeyOf(params), showCached);
    return this.jobCards.getJobCards(params);
  }

  updateJobCard(id: Id, card: JobCard) {
    return this.jobCards.updateJobCard(id, card);
  }

  updateBulkJobCards(cards: JobCard[]) {
    return this.jobCards.updateBulkJobCards(cards);
  }

  getJobCardByWOCode(code: string) {
    return this.jobCards.getJobCardByWOCode(code);
  }

  getWorkStations(params: ListParams, showCached?: ShowCached<Workstation>) {
    this.loadPage(this.workstations.cacheKeyOf(params), showCached);
    return this.workstations.getWorkStation(params);
  }

  getOperationList(params: ListParams, showCached?: ShowCached<Operation>) {
    this.loadPage(this.operations.cacheKeyOf(params), showCached);
    return this.operations.getOperationList(params);
  }

  getOperatorsList(params: ListParams, showCached?: ShowCached<Operator>) {
    this.loadPage(this.operators.cacheKeyOf(params), showCached);
    return this.operators.getOperatorsList(params);
  }

  getWarehouseProducts() {
    return this.warehouses.getWarehouseProducts();
  }

  /** One answer for each product, in their order. */
  getAllAdvanceTrackingData(products: { pid: string }[]) {
    return Promise.all(products.map(({ pid }) => this.products.getAdvanceTrackingData(pid)));
  }

  getUsersRole() {
    return this.users.getUsersRole();
  }

  getUserDetails() {
    return this.users.getUserDetails();
  }

  /** An empty copy tells nothing worth showing. */
  private loadPage<Row>(key: string | undefined, showCached?: ShowCached<Row>) {
    if (showCached) this.loadCache<Page<Row>>(key, (page) => page.content?.length && showCached(page));
  }
}
