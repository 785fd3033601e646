import type { ReactElement } from 'react';
import { FlatList, type FlatListProps, StyleSheet } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { SearchField } from './SearchField';

interface SearchableListProps<Row> extends Omit<FlatListProps<Row>, 'ListEmptyComponent'> {
  /** The owner keeps the text, and the rows that it finds. */
  searchText: string;
  onSearch(text: string): void;
  searchPlaceholder?: string;
  /** Stands in place of rows that have not arrived. */
  awaited?: ReactElement;
}

/** A list below the field that searches it. It says when nothing was found. */
export function SearchableList<Row>({ searchText, onSearch, searchPlaceholder, awaited, ...list }: SearchableListProps<Row>) {
  return (
    <>
      <SearchField value={searchText} onChange={onSearch} placeholder={searchPlaceholder} style={searchFieldAbove} />
      <FlatList
        {...list}
        ListEmptyComponent={awaited ?? <EmptyView message={strings('no_records_found')} />}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={!list.data?.length && styles.empty}
      />
    </>
  );
}

/** The search field on a screen's panel, above its rows. */
export const searchFieldAbove = { margin: dimension.verticalDefault, backgroundColor: colors.background };

const styles = StyleSheet.create({
  empty: { flexGrow: 1 },
});
