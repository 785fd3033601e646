import { isRefusal } from '@/core/errors/BaseException';
import type { Page } from '@/core/lists/PagedList';
import { readPages } from '@/core/lists/readPages';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { typed } from '@/core/network/requests';
import { answered, type Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import type { TrackingEntry } from './tracking';

/** The serial numbers and batches of products. */
export class AdvancedTrackingApiClient extends BaseApiClient {
  getPath() {
    return 'inventories/advanced-tracking';
  }

  /** All entries of a product as one page: those left out would pass for stock without a number. Where the service gives only some, it isn't the last. */
  async search(code: string, { mayLackContent = false } = {}): Promise<Result<Page<TrackingEntry>>> {
    const content: TrackingEntry[] = [];
    let before: TrackingEntry[] = [];
    let last = false;
    const failure = await readPages(
      (page) =>
        this.get<Page<TrackingEntry>>(
          `/search?query=productVariantCode=${typed(code)}&isCombined=true&limit=100${page ? `&page=${page}` : ''}`,
          mayLackContent ? {} : { needs: 'content' },
        ),
      (answer) => {
        const found = answer.content ?? [];
        // A server that doesn't count pages sends the first one again. Single entries can be equal: a batch can be there in several parts.
        const isRepeated = isSameInput(found, before);
        before = found;
        if (!isRepeated) content.push(...found);
        // It may not say whether there are more.
        last = answer.last ?? found.length < 100;
        return last || isRepeated;
      },
    );
    return failure && !(content.length && isRefusal(failure.error)) ? failure : answered({ content, last });
  }

  serialBatchCount<Count = number>(code: string) {
    return this.get<Count>(`/serial-batch-count?productVariantCode=${typed(code)}`);
  }
}
