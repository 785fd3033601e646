import { forwarded } from '@/core/network/forwarded';
import { answered, noneIfRefused, type Result } from '@/core/network/result';
import { AdvancedTrackingApiClient, identity } from './AdvancedTrackingApiClient';
import { ProductApiClient } from './ProductApiClient';

export class AdvancedTrackingRepo {
  readonly apiClient = new AdvancedTrackingApiClient();

  readonly serialBatchCount = forwarded(this.apiClient, 'serialBatchCount');

  /** Where the service tells only some of the entries, all that are in stock join them. */
  async searchByProductCode(code: string, options?: { mayLackContent: boolean }) {
    const found = await this.apiClient.search(code, options);
    if (!found.success || found.data.last) return found;
    const { content } = found.data;
    const known = new Set(content.map(identity));
    const held = noneIfRefused(await new ProductApiClient().getAdvanceTrackingData(code), []);
    if (!held.success) return held;
    const others = held.data.flatMap(({ advancedTrackingMeta }) => advancedTrackingMeta ?? []).filter((entry) => !known.has(identity(entry)));
    return answered({ ...found.data, content: [...content, ...others] });
  }

  /** As a source of the item search it offers the numbers that it was given. */
  async searchByData({ data = [] }: { data?: string[] }): Promise<Result<string[]>> {
    return answered(data);
  }
}
