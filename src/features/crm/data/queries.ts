import { CacheConstants } from '@/core/cache/CacheConstants';
import { cacheKey } from '@/core/cache/cacheKey';
import type { CrmContactType } from './CrmContact';
import type { CrmPage } from './records';

const { getContacts, getActivities } = CacheConstants.CrmClient;

/** Contacts and activities come in pages of this size. */
export const crmPageSize = 15;

/** A page of what was changed last. The services read different names for the same thing, so both are sent. */
export const newestPage = (limit: number, page: number, field = 'updated_at') => ({
  pageSize: limit,
  limit,
  page,
  sortBy: field,
  orderBy: field,
  sortDir: 'DESC',
  order: 'desc',
});

export const isFirstPage = (answer: unknown) => Number((answer as CrmPage<unknown>).paginationInfo?.page) === 1;

// The first page of each type has a copy of its own, so that offline no filter shows another one's rows.

export const contactsKey = (page: number, type?: CrmContactType) => cacheKey(getContacts, { page, type }, { firstPage: 1 });
export const activitiesKey = (page: number, type: string) => cacheKey(getActivities, { page, type }, { firstPage: 1, plain: { type: 'all' } });
