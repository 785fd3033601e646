import type { Page } from '@/core/lists/PagedList';
import { answered, type Result } from '@/core/network/result';
import type { ListParams } from './apiClients';

/** The rows of all pages, or the first failure. */
export async function allPages<Row>(getPage: (params: ListParams) => Promise<Result<Page<Row>>>): Promise<Result<Row[]>> {
  const rows: Row[] = [];
  for (let pageNumber = 0; ; pageNumber++) {
    const result = await getPage({ pageNumber });
    if (!result.success) return result;
    rows.push(...result.data.content);
    if (result.data.last !== false || !result.data.content.length) return answered(rows);
  }
}
