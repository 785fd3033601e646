import type { ReactElement } from 'react';
import { FlatList, type FlatListProps, StyleSheet } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { pageColumn } from '@/component/styles/baseStyles';
import { strings } from '@/core/localisation/strings';
import { SearchField } from './SearchField';

interface SearchableListProps<Row> extends Omit<FlatListProps<Row>, 'ListEmptyComponent'> {
  /** The owner keeps the text, and the rows that it finds. */
  searchText: string;
  onSearch(text: string): void;
  searchPlaceholder?: string;
  notFound?: string;
  /** Stands in place of rows that have not arrived. */
  awaited?: ReactElement;
}

/** A list below the field that searches it. It says when nothing was found. */
export function SearchableList<Row>({
  searchText,
  onSearch,
  searchPlaceholder,
  notFound = strings('no_records_found'),
  awaited,
  ...list
}: SearchableListProps<Row>) {
  return (
    <>
      <SearchField value={searchText} onChange={onSearch} placeholder={searchPlaceholder} aboveRows />
      <FlatList
        {...list}
        ListEmptyComponent={awaited ?? <EmptyView message={notFound} />}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[pageColumn, !list.data?.length && styles.empty]}
      />
    </>
  );
}

const styles = StyleSheet.create({
  empty: { flexGrow: 1 },
});
