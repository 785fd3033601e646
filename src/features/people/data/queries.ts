/*
 * Reads rows and page counts out of paged answers, taking a missing count as 0.
 */
import type { LeavePage } from './leaveRecords';
import type { PeoplePaging } from './peopleRecords';

/** For a `ListPresenter`'s `read`. */
export const readLeavePage = <Row>({ data, totalPages }: LeavePage<Row>, { page }: { page: number }) => ({ rows: data ?? [], last: page >= (totalPages ?? 0) });

/**
 * The count may come as text: "3" gives 3, while null, an absent config or text that is no number
 * gives 0.
 */
export const totalPagesOf = ({ filterConfig }: PeoplePaging) => Number(filterConfig?.totalPage) || 0;
