import type { ListOnView } from '@/core/lists/usePagedList';
import { useStore } from '@/core/screen/Store';
import { SearchField, type SearchFieldProps } from './SearchField';

export type SearchedList = Pick<ListOnView<unknown>, 'typed' | 'search'>;

/** The field that searches a paged list. Typing draws nothing else anew. */
export function ListSearchField({ list, ...field }: { list: SearchedList } & Omit<SearchFieldProps, 'value' | 'onChange'>) {
  const { text } = useStore(list.typed);
  return <SearchField {...field} value={text} onChange={list.search} />;
}
