import { groupBy } from '@/core/format/collections';
import type { Page } from '@/core/lists/PagedList';
import { forwarded } from '@/core/network/forwarded';
import { answered, noneIfRefused, type Result } from '@/core/network/result';
import { AdvancedTrackingApiClient } from './AdvancedTrackingApiClient';
import { ProductApiClient } from './ProductApiClient';
import { batchKey, leftInRows, type TrackingEntry } from './tracking';

export interface KnownEntries extends Page<TrackingEntry> {
  /** All that are in stock are among them, though not all that were ever recorded may be: that is what `last` tells. */
  coversStock: boolean;
}

export class AdvancedTrackingRepo {
  readonly apiClient = new AdvancedTrackingApiClient();

  readonly serialBatchCount = forwarded(this.apiClient, 'serialBatchCount');

  /** Where the service tells only some of the entries, all that are in stock join them: the others hold none of it. */
  async searchByProductCode(code: string, options?: { mayLackContent: boolean }): Promise<Result<KnownEntries>> {
    const found = await this.apiClient.search(code, options);
    if (!found.success) return found;
    const { content, last } = found.data;
    const held = last ? answered([]) : noneIfRefused(await new ProductApiClient().getAdvanceTrackingData(code), undefined);
    if (!held.success) return held;
    const entries = groupBy(content, batchKey);
    const inStock = (held.data ?? []).flatMap(({ advancedTrackingMeta }) => advancedTrackingMeta ?? []);
    // Of a batch in several parts, only some may have been found.
    for (const [name, parts] of groupBy(inStock, batchKey)) if (leftInRows(parts) > leftInRows(entries.get(name) ?? [])) entries.set(name, parts);
    return answered({ ...found.data, content: [...entries.values()].flat(), coversStock: !!held.data });
  }

  /** As a source of the item search it offers the numbers that it was given. */
  async searchByData({ data = [] }: { data?: string[] }): Promise<Result<string[]>> {
    return answered(data);
  }
}
