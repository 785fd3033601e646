import { isRefusal } from '@/core/errors/BaseException';
import type { Page } from '@/core/lists/PagedList';
import { readPages } from '@/core/lists/readPages';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { typed } from '@/core/network/requests';
import { answered, type Result } from '@/core/network/result';
import type { TrackingEntry } from './tracking';

/** A batch can lie in two warehouses. */
export const identity = ({ warehouseCode, serialBatchNumber }: TrackingEntry) => `${warehouseCode} ${serialBatchNumber}`;

/** The serial numbers and batches of products. */
export class AdvancedTrackingApiClient extends BaseApiClient {
  getPath() {
    return 'inventories/advanced-tracking';
  }

  /** All entries of a product as one page: those left out would pass for stock without a number. Where the service gives only some, it isn't the last. */
  async search(code: string, { mayLackContent = false } = {}): Promise<Result<Page<TrackingEntry>>> {
    const entries = new Map<string, TrackingEntry>();
    let last = false;
    const failure = await readPages(
      (page) =>
        this.get<Page<TrackingEntry>>(
          `/search?query=productVariantCode=${typed(code)}&isCombined=true&limit=100${page ? `&page=${page}` : ''}`,
          mayLackContent ? {} : { needs: 'content' },
        ),
      (answer) => {
        const known = entries.size;
        const content = answer.content ?? [];
        for (const entry of content) entries.set(identity(entry), entries.get(identity(entry)) ?? entry);
        // It may not say whether there are more. A server that doesn't count pages sends the first one again.
        last = answer.last ?? content.length < 100;
        return last || entries.size === known;
      },
    );
    return failure && !(entries.size && isRefusal(failure.error)) ? failure : answered({ content: [...entries.values()], last });
  }

  serialBatchCount<Count = number>(code: string) {
    return this.get<Count>(`/serial-batch-count?productVariantCode=${typed(code)}`);
  }
}
