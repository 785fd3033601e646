import { answered, type Result } from '@/core/network/result';
import type { Page } from './PagedList';

/** A row as the server has it now, where a record can't be asked for by itself. Nothing if no page holds it. */
export async function findInPages<Row>(
  getPage: (page: number) => Promise<Result<Page<Row>>>,
  isWanted: (row: Row) => boolean,
): Promise<Result<Row | undefined>> {
  for (let page = 0; ; page++) {
    const answer = await getPage(page);
    if (!answer.success) return answer;
    const { content, last } = answer.data;
    const row = content?.find(isWanted);
    if (row || last !== false || !content?.length) return answered(row);
  }
}
