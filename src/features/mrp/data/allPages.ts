/*
 * Collects the rows of a paged list into one array by reading page after page until the end or a
 * failure.
 */
import type { Page } from '@/core/lists/PagedList';
import { readPages } from '@/core/lists/readPages';
import { answered, type Result } from '@/core/network/result';
import type { ListParams } from './apiClients';

/** The rows of all pages, or the first failure. */
export async function allPages<Row>(getPage: (params: ListParams) => Promise<Result<Page<Row>>>): Promise<Result<Row[]>> {
  const rows: Row[] = [];
  // Only an explicit last of false asks for more, and an empty page ends the reading even then, so
  // it can't go on endlessly.
  const failure = await readPages(
    (pageNumber) => getPage({ pageNumber }),
    ({ content, last }) => {
      rows.push(...content);
      return last !== false || !content.length;
    },
  );
  return failure ?? answered(rows);
}
