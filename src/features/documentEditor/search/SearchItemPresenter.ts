/*
 * Loads, filters and groups the rows of an item search. The type in the params selects a kind,
 * whose `search` is called by `getPage`; `read` then turns the answer into rows, and `arranged`
 * puts found rows back into sections. When filtering happens on the device, one successful answer
 * is kept and serves later searches until `onCreated` drops it.
 */
import { AppConstants } from '@/core/constants/AppConstants';
import type { BaseException } from '@/core/errors/BaseException';
import { displayError } from '@/core/errors/showErrors';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { PageQuery } from '@/core/lists/PagedList';
import { strings } from '@/core/localisation/strings';
import { answered, type Result } from '@/core/network/result';
import { NetworkConstants } from '@/features/contacts/data/NetworkConstants';
import { alert } from '@/platform/alert';
import type { SearchItemParams } from '../data/itemSearch';
import { type ItemKind, type Items, itemsOf } from './ItemKind';
import { itemKinds } from './itemKinds';
import { inSections } from './sections';

export interface ItemRow {
  key: string;
  title: string;
  /** The section's name, in a list that has sections. */
  group?: string;
  /** The record as its source delivered it. */
  item: unknown;
}

/**
 * The message text decides, not a status field: "Request failed with status 403" gives the
 * permission alert.
 */
function showError(error: BaseException) {
  if (error.message?.includes('403')) alert('', strings('no_access_add_contact'));
  else displayError(error);
}

/** Lists the items of one kind: all at once, or `byPages`, ten at a time and never from the cache. */
export class SearchItemPresenter extends ListPresenter<ItemRow, { search: string }, Items<unknown>> {
  readonly kind?: ItemKind;
  protected readonly options: ListOptions;
  /** The answer that is filtered on the device. */
  private lastApiResponse?: Result<Items<unknown>>;

  constructor(
    private readonly params: SearchItemParams,
    private readonly byPages: boolean,
  ) {
    super({});
    this.kind = itemKinds[params.type];
    // Needs both the opener's wish and the kind's consent. Only titles are compared, not
    // descriptions.
    if (params.localFilterOnly && this.kind?.filtersLocally) this.searchedTexts = ({ title }) => [title];
    // Must follow the line above, because the delay depends on whether `searchedTexts` is set.
    this.options = {
      limit: byPages ? NetworkConstants.defaultLimit : NetworkConstants.pageLimitMaxEnough,
      fixedLimit: true,
      searchDelay: this.searchedTexts ? 0 : AppConstants.DebounceTimeout,
      onError: showError,
    };
  }

  async getPage({ search, page, limit }: { search: string } & PageQuery, showCached: (items: Items<unknown>) => void): Promise<Result<Items<unknown>>> {
    const { kind, byPages } = this;
    // An unknown kind, or a code search without text, gives an empty success and sends no request.
    if (!kind || (kind.showDataOnSearch && !search)) return answered([]);
    if (this.lastApiResponse) return this.lastApiResponse;
    const { filterType, fromDocument, data, url } = this.params;
    const answer = await kind.search({ query: search, page, limit, filterType, fromDocument, data, url, cacheCallback: byPages ? undefined : showCached });
    // A failed answer isn't kept, so the next call asks again.
    if (answer.success && this.searchedTexts && !byPages) this.lastApiResponse = answer;
    return answer;
  }

  /** An item was created, which the answer at hand can't hold. */
  readonly onCreated = () => {
    // Has to come before the refresh, which would otherwise get the old answer back.
    this.lastApiResponse = undefined;
    this.refresh();
  };

  protected arranged(found: ItemRow[]) {
    return this.params.useSectionList ? inSections(found) : found;
  }

  protected read(answer: Items<unknown>) {
    const { kind, params } = this;
    const group = params.useSectionList ? kind?.group : undefined;
    // The record with this code is left out, but only in a sectioned list.
    const left = group && params.filterData?.code;
    const rows = itemsOf(answer).flatMap((item): ItemRow[] => {
      // An item can be a plain string, which has neither id nor code; its title then tells the
      // keys apart.
      const { id, code } = (item ?? {}) as { id?: number; code?: string };
      if (!item || (left && code === left)) return [];
      const title = String(kind?.title(item) ?? '');
      // A record without a group name gets '' in a sectioned list, while undefined means there are
      // no sections.
      return [{ key: `${id} ${code} ${title}`, title, group: group && (group(item) ?? ''), item }];
    });
    if (group) return { rows: inSections(rows, params.sortPriority), last: true };
    // A paged answer that is a bare array has no `last` flag and counts as the final page.
    return { rows, last: !this.byPages || !('content' in answer) || answer.last };
  }
}
