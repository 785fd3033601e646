import type { Page } from '@/core/lists/PagedList';

export const isFirstPage = (answer: unknown) => (answer as Page<unknown> | null)?.pageable?.pageNumber === 0;

/** Lists keep their bare rows under some of the same keys; a reader of pages takes only pages. */
export function onlyPages<Row>(callback?: (page: Page<Row>) => void) {
  return callback && ((page: Page<Row>) => Array.isArray(page.content) && callback(page));
}
