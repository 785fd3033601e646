/*
 * Puts the API clients for work orders, job cards and their related lists behind one class. A list
 * method can deliver twice: a cached page goes to showCached, while the returned promise carries
 * the answer to the request. Both sides use the key that the client derives from the same params,
 * so a page is looked up under the key it is cached by. The remaining calls are mostly forwarded
 * to a client as they are.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import type { Page } from '@/core/lists/PagedList';
import { forwarded } from '@/core/network/forwarded';
import { firstFound, mapped, type Result } from '@/core/network/result';
import { UserApiClient } from '@/features/landing/data/UserApiClient';
import { ProductApiClient } from '@/features/product/data/ProductApiClient';
import { WarehouseApiClient } from '@/features/product/data/WarehouseApiClient';
import { JobCardsApiClient, type ListParams, OperationApiClient, OperatorsApiClient, WorkOrdersApiClient, WorkStationApiClient } from './apiClients';
import type { JobCard, Operation, Operator, WorkOrder, Workstation } from './records';

type ShowCached<Row> = (page: Page<Row>) => void;

export class MRPRepository extends BaseRepository {
  /**
   * The clients must stay above the forwarded methods: fields are initialised from top to bottom,
   * and forwarded is handed the client at that moment.
   */
  private readonly workOrders = new WorkOrdersApiClient();
  private readonly jobCards = new JobCardsApiClient();
  private readonly workstations = new WorkStationApiClient();
  private readonly operations = new OperationApiClient();
  private readonly operators = new OperatorsApiClient();
  private readonly warehouses = new WarehouseApiClient();
  private readonly products = new ProductApiClient();
  private readonly users = new UserApiClient();

  readonly updateWorkOrder = forwarded(this.workOrders, 'updateWorkOrder');
  readonly updateJobCard = forwarded(this.jobCards, 'updateJobCard');
  readonly updateBulkJobCards = forwarded(this.jobCards, 'updateBulkJobCards');
  readonly getJobCardByWOCode = forwarded(this.jobCards, 'getJobCardByWOCode');
  readonly getWarehouseProducts = forwarded(this.warehouses, 'getWarehouseProducts');
  readonly getUsersRole = forwarded(this.users, 'getUsersRole');
  readonly getUserDetails = forwarded(this.users, 'getUserDetails');

  /** A work order as it is now, or as it was known where neither a search for its number nor the first page tells of it. */
  async getWorkOrder(known: WorkOrder): Promise<Result<WorkOrder>> {
    // The search can also return other orders, so the match is made by id. With noCache the answer
    // can't come from a stored page, which might show the order as it was before a change.
    const find = async (search?: string) =>
      mapped(await this.getWorkOrders({ search, noCache: true }), ({ content }) => content.find(({ id }) => id === known.id));
    // The empty text searches without a filter and so stands for the first page. A search that
    // succeeds without finding the order falls back to the known one, while a failure stays a
    // failure.
    return mapped(await firstFound([known.documentSequenceCode, ''], find), (newest) => newest ?? known);
  }

  getWorkOrders(params: ListParams, showCached?: ShowCached<WorkOrder>) {
    // This result is not waited for or returned. Without showCached the cache is not read at all.
    this.loadPage(this.workOrders.cacheKeyOf(params), showCached);
    return this.workOrders.getWorkOrders(params);
  }

  getJobCards(params: ListParams, showCached?: ShowCached<JobCard>) {
    this.loadPage(this.jobCards.cacheKeyOf(params), showCached);
    return this.jobCards.getJobCards(params);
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

  /** One answer for each product, in their order. */
  getAllAdvanceTrackingData(products: { pid: string }[]) {
    // Promise.all keeps the order of its input whichever request ends first, and
    // getTrackingRecords relies on it to pair answers with products by position.
    return Promise.all(products.map(({ pid }) => this.products.getAdvanceTrackingData(pid)));
  }

  /** An empty copy tells nothing worth showing. */
  private loadPage<Row>(key: string | undefined, showCached?: ShowCached<Row>) {
    if (showCached) this.loadCache<Page<Row>>(key, (page) => page.content?.length && showCached(page));
  }
}
