import type { Page, PageQuery } from '@/core/lists/PagedList';
import type { Result } from '@/core/network/result';
import type { SearchItemParams } from '../data/itemSearch';

/** A page of items, all of them, or a cached copy of either. */
export type Items<Item> = Page<Item> | Item[] | { data: Item[] };

export interface ItemQuestion<Item> extends PageQuery, Pick<SearchItemParams, 'filterType' | 'fromDocument' | 'data' | 'url'> {
  /** The text as it was typed. */
  query: string;
  cacheCallback?(items: Items<Item>): void;
}

/** All that the item search knows of one kind of item. */
export interface ItemKind<Item = unknown> {
  search(question: ItemQuestion<Item>): Promise<Result<Items<Item>>>;
  /** What an item is called. */
  title(item: Item): string | null | undefined;
  /** What stands before the title in the test id of its row. */
  testID?: string;
  /** A line below the title. */
  description?(item: Item): string | null | undefined;
  /** The row shows a product's picture and type. */
  product?(item: Item): { id: number; type?: string | null };
  /** The section that an item stands in. */
  group?(item: Item): string | null | undefined;
  /** The titles can be searched on the device. */
  filtersLocally?: true;
  /** There are too many to list: nothing is asked without a text. */
  showDataOnSearch?: true;
}

export function itemsOf<Item>(answer?: Items<Item> | null): Item[] {
  if (!answer) return [];
  if (Array.isArray(answer)) return answer;
  return 'data' in answer ? itemsOf(answer.data) : (answer.content ?? []);
}
