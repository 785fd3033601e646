/*
 * Builds the requests for the MRP lists and for changes to work orders and job cards. A shared
 * base class turns ListParams into a search path and a cache key, and each client supplies its
 * path, page size and key through the field list. The named methods of the clients mostly just
 * give search its row type. The repository calls cacheKeyOf as well, so reading and writing a
 * cached page depend on this one derivation.
 */
import { CacheConstants } from '@/core/cache/CacheConstants';
import { cacheKey } from '@/core/cache/cacheKey';
import type { Page } from '@/core/lists/PagedList';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import type { Id, JobCard, Operation, Operator, WorkOrder, Workstation } from './records';

export interface ListParams {
  pageNumber?: number;
  search?: string;
  /** One condition, such as "operatorId=7". */
  query?: string;
  /** For look-ups: no cached copy is read or written. */
  noCache?: boolean;
}

const keys = CacheConstants.MRP;

/**
 * The limit belongs to the list and not to the caller, because a page number only has a meaning
 * together with it: with 500 job cards to a page, page 2 starts after 1000 rows, counting pages
 * from 0.
 */
const mrpLists = {
  workOrders: { path: 'mrp/workorder', limit: 150, key: keys.getWorkOrders },
  jobCards: { path: 'mrp/jobcard', limit: 500, key: keys.getJobCards },
  workstations: { path: 'mrp/master/workstation', limit: 100, key: keys.getWorkStations },
  operations: { path: 'mrp/operation', limit: 100, key: keys.getOperationList },
  operators: { path: 'mrp/operator', limit: 100, key: keys.getOperatorsList },
};

abstract class MRPListApiClient<Row> extends BaseApiClient {
  protected abstract readonly list: { path: string; limit: number; key: string };

  getPath() {
    return this.list.path;
  }

  /**
   * No key means no caching. Otherwise page, search and condition are all part of the key, so that
   * one search never shows the rows of another.
   */
  cacheKeyOf({ pageNumber: page, search, query, noCache }: ListParams) {
    return noCache ? undefined : cacheKey(this.list.key, { page, search, query: query?.trim() });
  }

  protected search(params: ListParams) {
    const { pageNumber = 0, search = '', query } = params;
    // A blank condition is left out altogether. "operatorId=7" becomes "&query=operatorId%3D7":
    // unencoded, its signs could be read as part of the URL.
    const condition = query?.trim() ? `&query=${encodeURIComponent(query)}` : '';
    const path = `/search?limit=${this.list.limit}&page=${pageNumber}&search=${encodeURIComponent(search)}&sort=createdOn&sortDir=DESC${condition}`;
    return this.get<Page<Row>>(path, { cacheAs: this.cacheKeyOf(params), needs: 'content' });
  }
}

export class WorkOrdersApiClient extends MRPListApiClient<WorkOrder> {
  protected readonly list = mrpLists.workOrders;

  getWorkOrders(params: ListParams) {
    return this.search(params);
  }

  updateWorkOrder({ id, request }: { id: Id; request: WorkOrder }) {
    // An empty answer counts as success here, hence the null in the type.
    return this.put<WorkOrder | null>(`/${id}`, request, { mayBeEmpty: true });
  }
}

export class JobCardsApiClient extends MRPListApiClient<JobCard> {
  protected readonly list = mrpLists.jobCards;

  getJobCards(params: ListParams) {
    return this.search(params);
  }

  updateJobCard(id: Id, card: JobCard) {
    // Unlike the bulk update, this one needs a card with an id in the answer.
    return this.put<JobCard>(`/${id}`, card, { needs: 'id' });
  }

  getJobCardByWOCode(code: string) {
    return this.get<JobCard[]>(`/workorder/${encodeURIComponent(code)}`, { list: true });
  }

  updateBulkJobCards(cards: JobCard[]) {
    return this.put<unknown>('/bulk', cards, { mayBeEmpty: true });
  }
}

export class WorkStationApiClient extends MRPListApiClient<Workstation> {
  protected readonly list = mrpLists.workstations;

  getWorkStation(params: ListParams) {
    return this.search(params);
  }
}

export class OperationApiClient extends MRPListApiClient<Operation> {
  protected readonly list = mrpLists.operations;

  getOperationList(params: ListParams) {
    return this.search(params);
  }
}

export class OperatorsApiClient extends MRPListApiClient<Operator> {
  protected readonly list = mrpLists.operators;

  getOperatorsList(params: ListParams) {
    return this.search(params);
  }
}
