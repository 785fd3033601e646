/*
 * Builds the requests for CRM activities under one base path and hands them to the inherited
 * request methods. The lists for a deal or a contact ask for one big page in ascending order,
 * while the paged list takes the shared newest-first query. Where a read names a cache key,
 * CRMRepository loads the copy under that same key, so the two must change together.
 */
import { CacheConstants } from '@/core/cache/CacheConstants';
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { queryOf } from '@/core/network/requests';
import { activitiesKey, crmPageSize, isFirstPage, newestPage } from './queries';
import type { Activity, ActivityBody, CrmPage, DoneFlag, Rows } from './records';

const unread = { mayBeEmpty: true };

/**
 * Sends the limit and the sort field under two names each, as `newestPage` does, but ascending and
 * with page 0, where the paged lists count from 1.
 */
const oldestFirst = (limit: number, query: string, field: string) =>
  queryOf({ limit, pageSize: limit, page: 0, query, sortBy: field, orderBy: field, order: 'asc', sortDir: 'asc' });

export class ActivityApiClient extends BaseApiClient {
  getPath() {
    return 'crm/activities';
  }

  getUpComingActivities() {
    const query = oldestFirst(4, `start>=${getDateInYYYYMMDDFormat()},is_status=false`, 'updated_at');
    return this.getByQuery<Rows<Activity>>(query, { cacheAs: CacheConstants.CrmClient.getUpcomingActivities });
  }

  getDealActivity(dealId: number) {
    return this.getByQuery<Rows<Activity>>(oldestFirst(1000, `deal_id=${dealId}`, 'date'));
  }

  getContactActivity(contactId: number) {
    return this.getByQuery<Rows<Activity>>(oldestFirst(1000, `contact_id=${contactId}`, 'date'));
  }

  updateContactActivity(body: DoneFlag) {
    return this.patch<unknown>('/bulkUpdate', body, unread);
  }

  deleteActivity(id: number) {
    return this.remove<unknown>(`/${id}`);
  }

  /** Of all types, between two times in milliseconds. */
  getActivitiesByDate(from: number, to: number) {
    // Milliseconds become whole seconds, and both bounds are exclusive: 1500 to 4400 gives
    // `date>2,date<4`, which matches only 3.
    return this.getByQuery<Rows<Activity>>(queryOf({ query: `date>${Math.round(from / 1000)},date<${Math.round(to / 1000)}` }));
  }

  createActivity(body: ActivityBody) {
    return this.post<unknown>('', body, unread);
  }

  updateExistingActivityNew(id: number, body: ActivityBody) {
    return this.put<unknown>(`/${id}`, body, unread);
  }

  /** The pair `query` is sent also when it is empty. */
  getActivityList(page: number, type: string) {
    // `slice(1)` cuts the question mark that `queryOf` puts in front, so that `&` can join the
    // parts: type "call" begins with `?query=activityType=call&`, "all" with `?query=&`.
    const query = `?query=${type === 'all' ? '' : `activityType=${type}`}&${queryOf(newestPage(crmPageSize, page)).slice(1)}`;
    return this.getByQuery<CrmPage<Activity>>(query, { cacheAs: activitiesKey(page, type), cacheIf: isFirstPage });
  }
}
