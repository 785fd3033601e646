import { buildQueryParam } from '@/core/network/requests';
import type { LeavePage } from './leaveRecords';
import type { PeoplePaging } from './peopleRecords';

/** "?key=value&…" in the given order, without the empty ones. */
export const queryOf = (values: Record<string, string | number>) =>
  buildQueryParam(Object.entries(values).map(([key, value]) => ({ key, value: String(value) })));

/** For a `ListPresenter`'s `read`. */
export const readLeavePage = <Row>({ data, totalPages }: LeavePage<Row>, { page }: { page: number }) => ({ rows: data ?? [], last: page >= (totalPages ?? 0) });

export const totalPagesOf = ({ filterConfig }: PeoplePaging) => Number(filterConfig?.totalPage) || 0;
